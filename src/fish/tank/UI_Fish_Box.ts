import { COMMON_MSG, FISH_MSG } from '../../core/Enums';
import { player } from '../../data/player';
import { Label, register } from '../../engine';
import { setTone } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { showCornerHint } from '../../ui/redpoint/showRedPoint';
import { FishData } from '../FishData';
import { FishPopup } from '../FishPopup';
import { tankTypes } from '../fishRules';
import { item_fish_tank } from './item_fish_tank';

/** The tank, with a row of seats for each type of fish. */
export class UI_Fish_Box extends FishPopup {
  static {
    register(UI_Fish_Box, 'UI_Fish_Box');
  }

  override _onLoad(): void {
    this.on(FISH_MSG.CHANGE, this.init);
    this.on(COMMON_MSG.RES_CHANGE, this.initRes);
    this.bindTouchEnd('Btn_levelUp', this.B_levelUp);
    this.bindTouchEnd('btn_levelAdd', this.levelAdd);
  }

  override init(): void {
    this.initRes();
    for (const type of tankTypes) {
      const fishes = FishData.Instance.getFishesByType(type);
      for (const [i, seat] of this.part(`list_${type}`).children.entries())
        seat.get(item_fish_tank)!.init(type, i, fishes[i]);
    }
  }

  private B_levelUp(): void {
    void openUI('UI_Fish_Box_LevelUp');
  }

  private levelAdd(): void {
    void openUI('UI_Fish_Box_Levels');
  }

  private initRes(): void {
    const data = FishData.Instance;
    this.part('resNum', Label).text = String(player.ownNum(data.boxRes));
    showCornerHint(this.part('Btn_levelUp'), data.canRaiseTank);
    setTone(this.part('Btn_levelUp'), data.canRaiseTank ? 'gold' : 'blue');
  }
}
