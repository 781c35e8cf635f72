import { strToServerKv } from '../../core/cellText';
import { Component, type Element, Mask, type Node, type NodeProps, register, ScrollView } from '../../engine';
import { bindItems, type ItemEntry } from '../items/bindItems';

/** Side of an unscaled icon, with the room that it leaves around its tile. */
const side = 116;
const gap = 4;
/** Height of the name below an unscaled icon. */
const nameHeight = 32;

export interface RewardLook {
  /** Ticks them as claimed. */
  got?: boolean;
  showCount?: boolean;
  showName?: boolean;
}

/** Shows item icons within the width of its node, whatever their number. */
export class RewardIcons extends Component {
  static {
    register(RewardIcons, 'RewardIcons');
  }

  iconScale = 0.7;
  /** What does not fit goes into further lines, and the node grows. Otherwise the one line scrolls. */
  wrap = false;
  align: 'start' | 'center' = 'center';

  private count = 0;
  private named = false;
  private listening = false;

  /** The nodes of the icons, in the order of the list. They are there once `show` has ended. */
  get icons(): Node[] {
    return this.content.children.slice(0, this.count);
  }

  private get content(): Node {
    return this.node.children[0]!;
  }

  /** Takes a reward list of the server, a parsed table cell, or a text such as "33:800;195:20". */
  show(items: string | readonly ItemEntry[] | undefined, look: RewardLook = {}): Promise<void> {
    const { got = false, showCount = true, showName = false } = look;
    const entries = typeof items === 'string' ? strToServerKv(items) : (items ?? []);
    this.count = entries.length;
    this.named = showName;
    // Not at load: cells are filled before they load.
    if (!this.listening) {
      this.listening = true;
      this.node.on('size', this.arrange, this);
      this.content.on('child-added', this.arrange, this);
    }
    this.arrange();
    this.node.get(ScrollView)?.scrollToLeft();
    return bindItems(this.content, entries, this.iconScale, showCount, showName, got);
  }

  private arrange(): void {
    const { node, content, count } = this;
    const size = side * this.iconScale;
    const step = size + gap;
    const lineHeight = step + (this.named ? nameHeight * this.iconScale : 0);
    const fitting = Math.max(1, Math.floor((node.width + gap) / step));
    const lines = this.wrap ? Math.max(1, Math.ceil(count / fitting)) : 1;
    // Lines of about equal length: seven icons become four and three, not as six and one.
    const columns = Math.max(1, Math.ceil(count / lines));
    const width = Math.max(node.width, columns * step - gap);
    const height = lines * lineHeight - gap;
    node.height = height;
    content.setSize(width, height);
    this.setScrolling(width > node.width);
    content.children.forEach((icon, i) => {
      const line = Math.floor(i / columns);
      const used = Math.min(columns, count - line * columns) * step - gap;
      const left = -(this.align === 'center' ? used : width) / 2;
      icon.setPosition(left + (i % columns) * step + size / 2, height / 2 - line * lineHeight - size / 2);
    });
  }

  /** Only a row that overflows pays for a mask and a scroll view; most rows are in the cells of long lists. */
  private setScrolling(on: boolean): void {
    const { node } = this;
    if (on && !node.get(ScrollView)) {
      node.add(ScrollView, { horizontal: true, vertical: false });
      node.add(Mask);
    }
    const view = node.get(ScrollView);
    if (view) view.movable = on;
    if (on) view!.scrollToLeft();
    else this.content.setPosition(0, 0);
  }
}

export interface RewardRowProps extends Omit<NodeProps, 'use' | 'h' | 'children' | 'ax' | 'ay'> {
  iconScale?: number;
  wrap?: boolean;
  align?: 'start' | 'center';
}

/**
 * Rewards as icons: `this.part('root_rewards', RewardIcons).show(rewardList)`. Without `w` or `grow` it is as wide as
 * the column that holds it.
 */
export function RewardRow({ iconScale = 0.7, wrap = false, align = 'center', ...props }: RewardRowProps): Element {
  const size = side * iconScale;
  const stretch = props.w === undefined && !props.grow;
  return (
    <node w={size} h={size} stretch={stretch} {...props} use={[RewardIcons, { iconScale, wrap, align }]}>
      <node />
    </node>
  );
}
