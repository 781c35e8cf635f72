import { UI_Lost, UI_Win } from '../../../battle/ui/resultWindows';
import { i18nLanguage } from '../../../core/language';
import { type Element, Label, register } from '../../../engine';
import { Text } from '../../../ui/kit';
import { RewardIcons } from '../../../ui/widgets/RewardRow';
import type { UIbase } from '../../../ui/window/UIbase';
import type { ChallengeResult } from '../HerosCanyonData';
import { FlagIcon } from '../parts';
import { hpPercent } from '../sides';

export function FlagsEarned(): Element {
  return (
    <row gap={14}>
      <FlagIcon size={56} />
      <Text role="scene" size={32} text="获得旗帜" />
      <Text role="heal" size={44} name="txt_flag" />
    </row>
  );
}

function showFlags(screen: UIbase, result: ChallengeResult | undefined): void {
  const { origin = 0, now = 0 } = result?.selfFlag ?? {};
  screen.part('txt_flag', Label).text = String(now - origin);
}

/** A defender has lost a life. */
export class UI_WinHerosCanyon extends UI_Win {
  static {
    register(UI_WinHerosCanyon, 'UI_WinHerosCanyon');
  }

  override init(kind: 'init' = 'init', result?: ChallengeResult): void {
    super.init(kind, result?.rewards);
    showFlags(this, result);
  }
}

/** A defender has held out, with the hit points that the next attacker will meet. */
export class UI_LostHerosCanyon extends UI_Lost {
  static {
    register(UI_LostHerosCanyon, 'UI_LostHerosCanyon');
  }

  override init(result?: ChallengeResult): void {
    super.init();
    void this.part('prizeLayout', RewardIcons).show(result?.rewards ?? []);
    showFlags(this, result);
    // Nobody counts them any more when the war ends with the fight.
    this.part('txt_hp').active = Boolean(result?.targetHp);
    this.part('txt_hp', Label).text = i18nLanguage('txt_heros_canyon_41', { hp: `${hpPercent(result?.targetHp)}%` });
  }
}
