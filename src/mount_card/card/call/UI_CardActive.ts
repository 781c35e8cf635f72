import { TableHelper } from '../../../core/TableHelper';
import { attrName, gainText } from '../../../data/access/attributes';
import { Label, register, Sprite } from '../../../engine';
import { itemLooks } from '../../../ui/items/itemLooks';
import { Festivity, Joy } from '../../../ui/kit';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { CardsData } from '../CardsData';
import { item_card_summon } from './item_card_summon';

const SHOW_TIME = 2;

/** Shows a card that has just been activated and what it gives. It closes by itself, or with a tap. */
export class UI_CardActive extends MiddleWindow {
  static {
    register(UI_CardActive, 'UI_CardActive');
  }

  override init(pieceId: number, over?: () => void): void {
    playSound(Effect_Enum.getitem);
    const quality = TableHelper.getConfig('CardCfg', pieceId, 'CardPiece')?.Quality ?? 1;
    const color = itemLooks.getLight(quality);
    void this.node.all(Festivity)[0]!.celebrate(quality >= 5 ? Joy.huge : Joy.large, color);
    for (const ray of this.part('turning_light').all(Sprite)) ray.color = color;
    this.part('card', item_card_summon).init(pieceId, 0, { x: 0, y: 0 }, 0, 2);
    const card = CardsData.Instance.rows.find(({ config }) => config.CardPiece === pieceId);
    this.part('gains', Label).text = (card?.attrs ?? []).map(gain => attrName(gain.key) + gainText(gain)).join('  ');
    const end = () => {
      if (this.isClose) return;
      this.close();
      over?.();
    };
    this.bindTouchEnd('btn_over', end);
    this.unscheduleAll();
    this.scheduleOnce(end, SHOW_TIME);
  }
}
