import { Button, Component, type Element, Label, type LayoutProps, type Node, register } from '../engine';
import { showChildren } from '../ui/items/cells';
import { TabOff, TabOn, Text } from '../ui/kit';
import { Effect_Enum, playSound } from '../ui/sound/SoundMgr';

/** Tabs whose number and titles come from a table: copies of the first child, of which the window ticks one. */
export class TabStrip extends Component {
  static {
    register(TabStrip, 'TabStrip');
  }

  /** Makes a tab for each title. `tapped` hears its place and decides whether it gets ticked. */
  show(titles: readonly string[], tapped: (index: number) => void): void {
    showChildren(this.node, titles.length).forEach((tab, index) => {
      const title = tab.find('lb_title')?.get(Label);
      if (title) title.text = titles[index]!;
      const handler = () => {
        playSound(Effect_Enum.click);
        tapped(index);
      };
      tab.get(Button)!.clickEvents = [{ handler }];
    });
  }

  /** -1 ticks none. */
  tick(index: number): void {
    this.node.children.forEach((tab, i) => {
      tab.child('Checkmark')!.active = i === index;
    });
  }

  tab(index: number): Node {
    return this.node.children[index]!;
  }
}

/** Tabs above an inset. */
export function TableTabs({ tabWidth = 170, ...props }: LayoutProps & { tabWidth?: number }): Element {
  return (
    <row stretch gap={8} align="end" h={68} {...props} use={TabStrip}>
      <button name="tab" w={tabWidth} h={68} transition="none" active={false}>
        <TabOff />
        <TabOn name="Checkmark" active={false} />
        <Text role="smallButton" size={28} name="lb_title" y={2} />
      </button>
    </row>
  );
}

/** A dot for each page. */
export function PageDots(props: LayoutProps): Element {
  return (
    <row gap={4} h={40} {...props} use={TabStrip}>
      <button name="dot" w={40} h={40} transition="none">
        <shape color="#FFFFFF66" radius={9} w={18} h={18} />
        <shape name="Checkmark" color="#FAAC3D" radius={12} w={24} h={24} />
      </button>
    </row>
  );
}
