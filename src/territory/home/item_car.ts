import { secToClock } from '../../core/common/durations';
import { GUIDE_KEY, SMALL_PREFEB } from '../../core/Enums';
import { TimeMgr } from '../../core/TimeMgr';
import { Label, register, Sprite } from '../../engine';
import { fillCells } from '../../ui/items/cells';
import { showItemIcon } from '../../ui/items/icons';
import { guideOpenUI } from '../../ui/page/opening';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { raceColors, showFrame, showLevel } from '../looks';
import { MIDDLE, OWNER, positionAt, VISITOR } from '../raceRules';
import { type HomeRes, isSomebody, now, raceOf } from '../records';
import { TerritoryData } from '../TerritoryData';
import { item_car_gather } from './item_car_gather';

/** Half of a cart's way, in layout units. */
const L = 225;

/** One track of a home, with its cart and the workers who pull at both ends of it. */
export class item_car extends GuiWindow {
  static {
    register(item_car, 'item_car');
  }

  /** Opens the popup of the cart in a slot of the home on screen. */
  static open(index: number): void {
    void guideOpenUI(GUIDE_KEY.territoryMaterial, 'UI_Territory_res', index);
  }

  res: HomeRes | undefined;
  private index = 0;
  private shownSecond = 0;

  init(res: HomeRes, index: number): void {
    const row = TerritoryData.Instance.getGatherRow(res.itemId);
    this.res = row && res;
    this.index = index;
    this.part('root').active = row !== undefined;
    if (!row) return;
    showLevel(this.part('lv', Label), row.config.ResLv);
    showFrame(this.part('effect'), row.config.ResLv);
    showItemIcon(row.item.key, this.part('icon', Sprite));
    this.part('down').active = res.win === OWNER;
    this.part('up').active = res.win === VISITOR;
    this.showCrew('node_down', SMALL_PREFEB.item_car_down, OWNER);
    this.showCrew('node_up', SMALL_PREFEB.item_car_up, VISITOR);
    this.clock();
    this.update();
  }

  private showCrew(holder: string, layout: string, side: number): void {
    const crew = () => (this.res?.gather ?? []).filter(({ homeId }, i) => i === side && isSomebody(homeId));
    void fillCells(this.part(holder), layout, item_car_gather, crew, (cell, info) =>
      cell.init(info, this.res?.win === side),
    );
  }

  /** The cart follows the server's clock, so that it is in its place also after the game was in the background. */
  override update(): void {
    if (!this.res) return;
    this.part('root').y = (positionAt(raceOf(this.res), TimeMgr.Instance.serverTime / 1000) - MIDDLE) * L;
    if (this.shownSecond !== now()) this.clock();
  }

  /** A cart whose time is up is hidden until the server sends the next. */
  clock(): void {
    const { res } = this;
    if (!res) return;
    this.shownSecond = now();
    const racing = res.win >= 0;
    const end = Number(racing ? res.gatherEnd : res.validTime);
    this.part('root').active = !end || end > now();
    this.part('timeNode').active = racing;
    this.part('keepNode').active = !racing && end > 0;
    const label = this.part(racing ? 'time' : 'keepTime', Label);
    label.text = secToClock(Math.max(end - now(), 0));
    if (racing)
      label.color = TerritoryData.Instance.isMe(res.gather[res.win]?.homeId) ? raceColors.winning : raceColors.losing;
  }

  click(): void {
    playSound(Effect_Enum.click);
    item_car.open(this.index);
  }
}
