import { between } from '../../core/common/values';
import { build, Component, Label, type Node, register, Sprite, tween } from '../../engine';
import { burst, Effect, sparks } from '../effects/lights';
import { Joy } from './joy';
import { outlines } from './theme';

const looks = {
  usual: { ribbon: 'ui/ribbon', color: '#FFFFFF', outline: outlines.brown },
  golden: { ribbon: 'ui/ribbon_gold', color: '#6B3A17', outline: { color: '#FFF6CC', width: 3 } },
};

/** Seconds in which the paper falls. */
const fallTime = 1.6;
const strips = 40;
const paper = ['#E4553D', '#FFC83B', '#4A9BE8', '#FFFFFF'];

/** Stands on a `Celebration` and makes it as loud as its reason. Without a word from the window it is a large one. */
export class Festivity extends Component {
  static {
    register(Festivity, 'Festivity');
  }

  private joy: Joy | undefined;

  /** Before the window shows, or for something new in an open one. */
  celebrate(joy: Joy): void {
    this.joy = joy;
    const { ribbon, color, outline } = joy === Joy.huge ? looks.golden : looks.usual;
    this.node.child('light')!.active = joy !== Joy.small;
    const board = this.node.find('board')!;
    board.get(Sprite)!.path = ribbon;
    Object.assign(board.children[0]!.get(Label)!, { color, outline });
    if (this.node.activeInHierarchy) this.cheer();
  }

  override onEnable(): void {
    if (this.joy !== undefined) this.cheer();
  }

  private cheer(): void {
    if (this.joy === Joy.small) return;
    const huge = this.joy === Joy.huge;
    this.play(
      <Effect
        name="sparks"
        duration={0.9}
        lights={[
          ...(huge ? [burst({ src: 'ui/glow', size: 1500, time: 0.3, from: 0.7 })] : []),
          ...sparks({ count: 14, reach: 260, size: 30, at: 0.12, time: 0.6, color: '#FFE27A' }),
        ]}
      />,
      0.9,
    );
    if (!huge) return;
    this.shake();
    this.play(<node name="paper" />, fallTime * 1.5, sky => {
      for (let i = 0; i < strips; i++) {
        const strip = sky.addChild(build(<shape color={paper[i % paper.length]!} w={14} h={8} radius={1} />));
        strip.setPosition(between(-380, 380), between(420, 900));
        strip.angle = between(0, 180);
        const [sideways, turn] = [between(-90, 90), between(-540, 540)];
        void tween(strip).by(fallTime, { x: sideways, y: -1500, angle: turn }, 'linear');
      }
    });
  }

  /** Puts something over the ribbon for some seconds. */
  private play(element: Parameters<typeof build>[0], seconds: number, fill?: (node: Node) => void): void {
    const node = this.node.addChild(build(element));
    fill?.(node);
    this.scheduleOnce(() => node.valid && node.destroy(), seconds);
  }

  private shake(): void {
    const { node } = this;
    const swing = 0.25 / 6;
    let left = tween(node).delay(0.28);
    for (const by of [8, -16, 16, -16, 16, -8]) left = left.by(swing, { x: by }, 'sineInOut');
  }
}
