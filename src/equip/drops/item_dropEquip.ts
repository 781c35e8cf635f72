import { fieldBottom } from '../../adventure/main/Stage';
import { between } from '../../core/common/values';
import { EItemId } from '../../core/Enums';
import { nodeBackToPool } from '../../core/pool/ObjectPool';
import { game, type Point, register } from '../../engine';
import { item_LevelUp } from '../../hero/level/item_LevelUp';
import { RoleData } from '../../hero/RoleData';
import { Refusal } from '../../net/Refusal';
import { EquipData } from '../EquipData';
import type { Piece } from '../worn/WornEquipment';
import { bounce, bounceReach } from './bounce';
import { dropNodeOf, field, mainScreen } from './field';
import { amountOf, announceRewards, flyRewards, flyToSlot, playBreakdownSound } from './flights';
import { PieceIcon } from './PieceIcon';

/** Pieces jump this far to either side of the stake, but stay this far from the edge of the screen. */
const spread = 150;
const edge = 56;
/** Of this many random places, a piece takes the one where it covers the others least. */
const places = 60;

/** A piece of the drop area as it lies on the field. */
export class item_dropEquip extends PieceIcon {
  static {
    register(item_dropEquip, 'item_dropEquip');
  }

  /** Where the piece comes to rest, across the screen. */
  private restX = 0;

  /** Jumps out of the stake, by `offset` to the side or to some place nearby. */
  dropAni(offset?: number): void {
    const from = field()?.dropOrigin();
    if (!from) return;
    const dx = offset ?? this.freePlace(from.x);
    this.restX = from.x + dx * bounceReach;
    this.layInRow();
    const height = between(150, 200);
    // The whole icon lies where a finger reaches it.
    const dy = Math.max(between(-60, -50), this.floor() + this.node.height / 2 - from.y);
    bounce(this.node, { from, dx, dy, height, times: [0.55, 0.25, 0.15], easing: 'linear' });
  }

  private others(): item_dropEquip[] {
    return (field()?.dropNodes ?? []).filter(other => other !== this);
  }

  /** Each piece lies over the next one to its left, so that none is covered from both sides. */
  private layInRow(): void {
    const right = this.others().filter(({ restX }) => restX > this.restX);
    if (right.length) this.node.siblingIndex = Math.min(...right.map(({ node }) => node.siblingIndex));
  }

  private freePlace(from: number): number {
    const others = this.others().map(({ restX }) => restX);
    const right = Math.min(spread, (game.visibleSize.width - edge - from) / bounceReach);
    const distance = (dx: number) => Math.min(...others.map(x => Math.abs(x - from - dx * bounceReach)));
    return Array.from({ length: places }, () => between(-spread, right)).reduce((best, dx) =>
      distance(dx) > distance(best) ? dx : best,
    );
  }

  /** The upper edge of what covers the field here: the line of the chat, or the card of the next function. */
  private floor(): number {
    const card = mainScreen()?.node.find('btn_herald');
    const { x, y, height } = card?.activeInHierarchy
      ? card.worldRect()
      : { x: Number.POSITIVE_INFINITY, y: 0, height: 0 };
    return Math.max(fieldBottom(), this.restX + this.node.width / 2 > x ? y + height : 0);
  }

  /** The piece, when the automatic mode keeps it. */
  autoCheck(): Piece | undefined {
    return this.item && EquipData.Instance.autoCheck(this.item) ? this.item : undefined;
  }

  /**
   * Breaks the piece down where it lies, with fewer coins for a larger `divisor`. Ends after a new level was shown;
   * rejects when the request fails. The icon leaves the field unless no answer came: then the piece may still be there.
   */
  async decompare(divisor = 1): Promise<void> {
    const piece = this.item;
    if (!piece) return;
    RoleData.Instance.startDecompare();
    try {
      const { itemList } = await EquipData.Instance.decompareEquip(piece.id);
      const coin = amountOf(itemList, EItemId.coin);
      playBreakdownSound();
      // The field may have been laid out anew before the reply came, and another icon then shows the piece.
      const icon = dropNodeOf(piece.id);
      if (icon) icon.dropRes(coin, divisor);
      else announceRewards(coin);
      icon?.hide();
    } catch (failure) {
      RoleData.Instance.stopDecompare();
      if (failure instanceof Refusal && failure.code) dropNodeOf(piece.id)?.hide();
      throw failure;
    }
    await item_LevelUp.Instance?.checkLevelUp();
  }

  /** Throws coins and experience from here. The role's panel knows by itself how much experience it was. */
  dropRes(coin: number, divisor = 1): void {
    flyRewards(this.node.worldPosition, coin, divisor);
  }

  createFlyEquip(slot: number, from: Point = this.node.worldPosition): Promise<void> {
    return flyToSlot(slot, from);
  }

  /** The piece is worn now: it leaves the field for its slot, and the fight power follows. */
  async wearAni(): Promise<void> {
    if (!this.item) return;
    const flight = this.createFlyEquip(this.item.equipType);
    this.hide();
    await flight;
    mainScreen()?.showAddPower();
  }

  /** Takes the icon off the field. */
  hide(): void {
    const drops = field()?.dropNodes ?? [];
    const index = drops.indexOf(this);
    if (index >= 0) drops.splice(index, 1);
    nodeBackToPool(this.node);
  }

  /** A tap ends the automatic mode and offers this piece first. */
  getEquip(): void {
    field()?.setEquipPauseEnd();
    if (!this.item) {
      this.hide();
      return;
    }
    mainScreen()?.stopAutoMode();
    void field()?.teamPickEquip(this.item);
  }
}
