import { COMMON_MSG, EUnlockId, TALENT_MSG } from '../../core/Enums';
import { player } from '../../data/player';
import { type Element, register, whole } from '../../engine';
import { showCornerHint } from '../../ui/redpoint/showRedPoint';
import { UIbase } from '../../ui/window/UIbase';
import { TalentData } from './TalentData';

/** The red point on the main screen's talent button: it sums up all that can be done. */
export class item_talent_MainUI extends UIbase {
  static {
    register(item_talent_MainUI, 'item_talent_MainUI');
  }

  override start(): void {
    for (const event of [TALENT_MSG.CHANGE, COMMON_MSG.FUN_UNLOCK]) this.on(event, this.init);
    this.init();
  }

  override init(): void {
    const root = this.part('root');
    root.active = player.isFunUnlock(EUnlockId.talents);
    if (!root.active) return;
    const data = TalentData;
    showCornerHint(
      root,
      data.canSummon() || data.canBookLvUp() || data.canBookBattle() || data.canBookSlotUp() || data.canComboLvUp(),
    );
  }
}

export function TalentBadge(): Element {
  return (
    <node name="item_talent_MainUI" margins={whole} use={item_talent_MainUI}>
      <node name="root" margins={{ left: 0, right: 8, top: 8, bottom: 0 }} />
    </node>
  );
}
