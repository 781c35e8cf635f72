import { SMALL_PREFEB } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { getPoolNodeByUrl, nodeBackToPool, nodeChildrenBackToPool } from '../../core/pool/ObjectPool';
import {
  arrangeNow,
  type Color,
  game,
  Label,
  Layout,
  type Node,
  type Point,
  type Rect,
  register,
  ScrollView,
  Sprite,
  tween,
} from '../../engine';
import { glance } from '../page/SecondTap';
import { Effect_Enum, playSound } from '../sound/SoundMgr';
import { GuiWindow } from '../window/GuiWindow';
import { item_li } from './item_li';

/** What can be chosen. */
export interface Option {
  label: string;
  val: unknown;
  color?: Color;
  /** Called when it is chosen, with the value chosen before. */
  cb?: (former: unknown, ul: item_ul) => void;
  /** Only calls `cb`; what is shown stays, unless the option is marked. */
  noChange?: boolean;
}

/** Values that are marked in the list. */
export type Marks = ReadonlyMap<unknown, unknown>;

/** Where the open list begins, above or below the middle of the box. */
const below = -36;
const above = 36;
/** A finger that moves farther scrolls the list. */
const dragDistance = 30;
/** Room of the list's frame around its entries. */
const frame = 16;

/** A dropdown: a box with the present choice, and a list that closes at the next tap wherever it is. */
export class item_ul extends GuiWindow {
  static {
    register(item_ul, 'item_ul');
  }

  selectNow: Option | undefined;
  data: Marks | undefined;
  private host: Node | undefined;
  private direction = 1;
  private maxHeight = 200;
  private selectCb: (() => void) | undefined;
  /** Counts the fillings: an older one that still waits for its entries gives way. */
  private id = 0;
  private lastPos: Point | undefined;
  /** Where the present touch began. */
  private touched: Point = { x: 0, y: 0 };
  private plain: Color | undefined;
  private stopListening: (() => void) | undefined;
  /** When the list was opened. */
  private opened = 0;

  /**
   * Without options the box is locked. The open list is drawn in `host`, above what is around the box; direction 1
   * opens it downwards, 0 upwards. `left` and `right` are the distances of the texts to the edges of the list.
   * With a `selectCb` a tap calls that instead of opening the list.
   */
  init(
    options?: readonly Option[],
    chosen?: unknown,
    host?: Node,
    direction = 1,
    maxHeight = 400,
    data?: Marks,
    left = 30,
    right = 75,
    selectCb?: () => void,
  ): void {
    this.hideList();
    this.selectCb = selectCb;
    this.host = host;
    this.direction = direction;
    this.maxHeight = maxHeight;
    this.data = data;
    const list = this.part('li_list');
    list.setAnchor(0.5, direction);

    const locked = !options?.length;
    this.part('lock').active = locked;
    this.part('chose').active = !locked;
    this.part('icon', Sprite).grey = locked;
    this.id++;
    if (locked) return;
    // biome-ignore lint/suspicious/noDoubleEquals: settings come back from the store as texts
    const found = chosen ? options.find(({ val }) => val == chosen) : undefined;
    this.showChoose(found ?? options[0]!);
    this.fill(options, left, right).catch(error => logger.error('The entries of a dropdown cannot be shown', error));
  }

  private async fill(options: readonly Option[], left: number, right: number): Promise<void> {
    const { id } = this;
    const layout = this.part('li_layout');
    // The first entry is next to the box.
    const upwards = this.direction === 0;
    layout.get(Layout)!.fromBottom = upwards;
    nodeChildrenBackToPool(layout);
    const nodes = await getPoolNodeByUrl(SMALL_PREFEB.item_li, options.length);
    if (id !== this.id || !layout.valid) {
      nodes.forEach(nodeBackToPool);
      return;
    }
    nodes.forEach((node, i) => {
      node.active = true;
      layout.addChild(node);
      const entry = node.get(item_li)!;
      entry.init(options[i]!, this, this.data, left, right);
      entry.toggleLine(upwards ? i > 0 : i < nodes.length - 1);
    });
  }

  /** A tap on the box. */
  select(): void {
    playSound(Effect_Enum.click);
    if (this.selectCb) {
      this.selectCb();
      return;
    }
    if (this.part('lock').active) return;
    this.showList();
    tween(this.part('icon')).to(0.1, { scaleY: -1 });
  }

  /** An entry was tapped. */
  choseLi(option: Option): void {
    const stays = option.noChange && !this.data?.get(option.val);
    option.cb?.(this.selectNow?.val, this);
    if (!stays) this.showChoose(option);
  }

  /** Makes an option the present choice without telling anyone. */
  showChoose(option: Option): void {
    this.selectNow = option;
    const label = this.part('chose', Label);
    this.plain ??= label.color;
    label.text = option.label;
    label.color = option.color ?? this.plain;
  }

  showList(): void {
    const list = this.part('li_list');
    list.active = true;
    if (this.host) {
      this.host.floating = true;
      this.host.setSize(this.node.width, this.node.height);
      const { x, y } = this.node.worldPosition;
      this.host.setWorldPosition(x, y);
      this.host.addChild(list);
    }
    arrangeNow();
    list.height = Math.min(this.maxHeight, this.part('li_layout').height + frame);
    list.setPosition(0, this.direction ? below : above);
    this.keepOnScreen(list);
    arrangeNow();
    const view = list.first(ScrollView);
    if (this.direction) view?.scrollToTop();
    else view?.scrollToBottom();
    this.lastPos = this.node.worldPosition;
    if (!this.stopListening) this.opened = game.watched;
    this.stopListening ??= game.touch.observe((type, { x, y }) => {
      if (type === 'touch-start') this.touched = { x, y };
      else if (type === 'touch-end') this.hideSelect({ x, y, startX: this.touched.x, startY: this.touched.y });
    });
  }

  /** Near an edge of the screen the list covers its box rather than being cut off. */
  private keepOnScreen(list: Node): void {
    const { y, height } = list.worldRect();
    const over = Math.max(0, y + height - game.visibleSize.height) + Math.min(0, y);
    const place = list.worldPosition;
    if (over) list.setWorldPosition(place.x, place.y - over);
  }

  hideList(): void {
    this.stopListening?.();
    this.stopListening = undefined;
    const list = this.part('li_list');
    if (!list.valid) return;
    list.active = false;
    if (list.parent !== this.node) this.node.addChild(list);
  }

  /** A touch ended somewhere on the screen: the list closes after whatever was tapped has answered. */
  hideSelect({ x, y, startX, startY }: { x: number; y: number; startX: number; startY: number }): void {
    const isIn = ({ x, y, width, height }: Rect) =>
      startX >= x && startX <= x + width && startY >= y && startY <= y + height;
    if (isIn(this.part('li_list').worldRect()) && Math.hypot(x - startX, y - startY) > dragDistance) return;
    // A quick second tap on the box opens it, as the first one did.
    if (game.watched - this.opened < glance && isIn(this.node.worldRect())) return;
    this.scheduleOnce(this.fold);
  }

  private readonly fold = () => {
    this.hideList();
    tween(this.part('icon')).to(0.1, { scaleY: 1 });
  };

  /** The list does not follow a box that scrolls away. */
  override update(): void {
    if (!this.stopListening) return;
    const { x, y } = this.node.worldPosition;
    if (x !== this.lastPos?.x || y !== this.lastPos.y) this.fold();
  }

  override onDisable(): void {
    this.hideList();
    this.part('icon').scaleY = 1;
  }

  override onDestroy(): void {
    // The list may just have been with its host.
    this.part('li_list').destroy();
    super.onDestroy();
  }
}
