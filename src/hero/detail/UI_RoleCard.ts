import { UI_MSG } from '../../core/Enums';
import type { Row_CardCfg } from '../../data/rows/cards';
import { Label, RichText, register } from '../../engine';
import { CardsData } from '../../mount_card/card/CardsData';
import { showAttributeLines, sortedAttributes } from '../../ui/items/attributeLines';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { item_battle_card_roleinfo } from './item_battle_card_roleinfo';
import type { DetailAnswer } from './RoleDetailData';

/** The battle cards of another player, and what all cards of that player add up to. */
export class UI_RoleCard extends MiddleWindow {
  static {
    register(UI_RoleCard, 'UI_RoleCard');
  }

  override InitUI(): void {
    this.on(UI_MSG.ROLECARD_CHANGECARD, this.showCard);
    this.on(UI_MSG.ROLECARD_SELECTCARD, this.select);
  }

  override init({ detail }: DetailAnswer): void {
    const slots = this.part('cards').children.map(slot => slot.get(item_battle_card_roleinfo)!);
    for (const [i, slot] of slots.entries()) slot.init(i, detail.battleCard[i]);
    const attributes = sortedAttributes(detail.cardAttr).filter(({ val }) => val);
    showAttributeLines(this.part('attrs'), attributes);
    this.part('attrs').active = attributes.length > 0;
    this.part('noAttrs').active = attributes.length === 0;
    slots[0]?.choose();
  }

  private select(index: number): void {
    const marker = this.part('select');
    this.part('cards').children[index]?.addChild(marker);
    marker.setPosition(0, 0);
    marker.active = true;
  }

  private showCard({ config, skill }: Row_CardCfg): void {
    this.part('skill').active = true;
    Object.assign(this.part('nameLbl', Label), {
      text: config.Name,
      color: CardsData.Instance.getColor(config.Quality),
    });
    this.part('infoLbl', Label).text = `·${skill.name ?? ''} ${skill.lv ?? 0}级`;
    this.part('desLbl', RichText).text = skill.desc ?? '';
    showAttributeLines(this.part('attrAdd'), skill.attrs.slice(0, 2));
  }
}
