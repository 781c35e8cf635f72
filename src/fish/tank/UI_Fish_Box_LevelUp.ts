import { COMMON_MSG, FISH_MSG, SMALL_EFFECT } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import { Label, register } from '../../engine';
import { playEffect } from '../../ui/effects/effects';
import { GameMgr } from '../../ui/GameMgr';
import { showAffordable } from '../../ui/items/showAffordable';
import { showCornerHint } from '../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { FishData } from '../FishData';
import { FishPopup, showCost } from '../FishPopup';
import { E_FISH_UPGRADE_TYPE, tankTypes } from '../fishRules';

/** What the next tank level brings, and its price. */
export class UI_Fish_Box_LevelUp extends FishPopup {
  static {
    register(UI_Fish_Box_LevelUp, 'UI_Fish_Box_LevelUp');
  }

  override _onLoad(): void {
    this.on(FISH_MSG.CHANGE, this.init);
    this.on(COMMON_MSG.RES_CHANGE, this.initRes);
    this.bindTouchEnd('Btn_levelUp', this.confirm);
  }

  override init(): void {
    const data = FishData.Instance;
    const next = TableHelper.getTableRow('FishBoxCfg', data.tankLevel + 1);
    this.part('nowLevel', Label).text = String(data.tankLevel);
    this.part('canLevelUp').active = this.part('next').active = next !== undefined;
    this.part('maxNode').active = !next;
    for (const type of tankTypes) {
      const added = next?.Seat.find(({ key }) => key === type)?.value;
      this.part(`now_${type}`, Label).text = String(data.seats(type));
      this.part(`add_${type}`, Label).text = added ? `+${added}` : '';
    }
    this.part('nextLevel', Label).text = GameMgr.Instance.attrsToStr(next?.LvAttr ?? []);
    this.initRes();
  }

  private initRes(): void {
    const data = FishData.Instance;
    showCost(this.part('lb_costnum', Label), data.tankRow?.config.Cost ?? 0, player.ownNum(data.boxRes));
    showCornerHint(this.part('Btn_levelUp'), data.canRaiseTank);
    showAffordable(this.part('Btn_levelUp'), data.boxRes, data.tankRow?.config.Cost ?? 0);
  }

  private async confirm(): Promise<void> {
    const data = FishData.Instance;
    if (!data.canRaiseTank) GameMgr.Instance.showPropsGetWays(data.boxRes, data.tankRow?.config.Cost);
    else if (await this.ask(() => data.fish_levelUp(E_FISH_UPGRADE_TYPE.BOX), { refused: 'quiet' })) {
      playSound(Effect_Enum.levelup);
      void playEffect(this.part('effectNode'), SMALL_EFFECT.item_UIeffect_levelUp);
    }
  }
}
