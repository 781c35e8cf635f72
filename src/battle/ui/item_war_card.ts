import { COMMON_MSG } from '../../core/Enums';
import type { Row_CardCfg } from '../../data/rows/cards';
import { Clips, Label, type Point, RichText, register, Sprite } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';

/** Frames by quality, from 1. */
const frames = [
  'frame/frame_card_green',
  'frame/frame_card_blue',
  'frame/frame_card_purple',
  'frame/frame_card_yellow',
  'frame/frame_card_red',
];

/** A card that somebody carries into battle. A tap explains its skill. */
export class item_war_card extends UIbase {
  static {
    register(item_war_card, 'item_war_card');
  }

  row: Row_CardCfg | undefined;

  override _onLoad(): void {
    this.on(COMMON_MSG.CLICK_START, this.hideSkill);
  }

  /**
   * @param tip where the top of the skill's description hangs, from the middle of the card
   * @param stage by default the stage at which the player owns the card
   */
  override init(row: Row_CardCfg, tip: Point = { x: 0, y: -50 }, stage?: number): void {
    this.row = row;
    this.part('icon', Sprite).path = row.config.CardHead;
    this.part('frame', Sprite).path = frames[row.config.Quality - 1] ?? frames[0]!;
    const stars = stage ? stage % 5 || 5 : row.star;
    for (const [index, star] of this.part('stars').children.entries()) {
      star.active = index < stars;
      star.get(Sprite)!.path = stage ? row.getStarColorByStage(stage) : row.starColor;
    }
    const { name = '', lv = 1, desc = '' } = stage ? row.getSkill(stage) : row.skill;
    this.part('card_name', Label).text = name;
    this.part('skillName', Label).text = `${name} ${lv}级`;
    this.part('skillDesc', RichText).text = `<color=#BB7736>${desc}</color>`;
    this.part('skillNode').setPosition(tip.x, tip.y);
    this.hideSkill();
  }

  showSkill(): void {
    this.part('skillNode').active = true;
    // The description lies over the cards beside this one.
    this.node.z = 1;
  }

  private hideSkill(): void {
    this.part('skillNode').active = false;
    this.node.z = 0;
  }

  /** Flashes when it is this card whose skill acts. */
  light(cardId: number): void {
    if (cardId === this.row?.config.Id) this.node.get(Clips)!.play();
  }
}
