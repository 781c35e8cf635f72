import { between } from '../../core/common/values';
import { build, Clips, Label, type Node, register, Sprite, tween } from '../../engine';
import { Effect, goldenLight, sparks } from '../effects/lights';
import { Headline } from './headline';
import { Joy } from './joy';
import { outlines } from './theme';

const looks = {
  usual: { ribbon: 'ui/ribbon', color: '#FFFFFF', outline: outlines.brown },
  golden: { ribbon: 'ui/ribbon_gold', color: '#6B3A17', outline: { color: '#FFF6CC', width: 3 } },
};

/** Seconds in which the paper falls out of the screen. */
const fallTime = 2.4;
const strips = 40;
const paper = ['#E4553D', '#FFC83B', '#4A9BE8', '#FFFFFF'];

/** Seconds for which all is dark before something huge, and for which taps do not count then. */
const suspense = 0.35;
const awe = 0.6;

/** Opacity of the light behind what every day brings. */
const calm = 120;

/** Larger than any screen, and left alone by the window's layout. */
const everywhere = { w: 2400, h: 3600, floating: true };

/** Makes a `Celebration` as loud as its reason. Without a word from the window it is a large one. */
export class Festivity extends Headline {
  static {
    register(Festivity, 'Festivity');
  }

  /** What lies over the ribbon or the window for a while. */
  private readonly extras: Node[] = [];

  /**
   * Called while the window shows, also for something new in an open one. The light may have the colour of a quality.
   * Resolves when it is time for what is celebrated to appear.
   */
  celebrate(joy: Joy, color = goldenLight): Promise<void> {
    this.end();
    const look = joy === Joy.huge ? looks.golden : looks.usual;
    const light = this.node.child('light')!;
    for (const ray of light.all(Sprite)) ray.color = color;
    for (const wheel of light.children) wheel.opacity = joy === Joy.small ? calm : 255;
    const board = this.node.find('board')!;
    board.get(Sprite)!.path = look.ribbon;
    Object.assign(board.children[0]!.get(Label)!, { color: look.color, outline: look.outline });
    if (joy === Joy.huge) return new Promise(reveal => this.holdBreath(color, reveal));
    if (joy === Joy.large) this.sparkle(color);
    return Promise.resolve();
  }

  override onDisable(): void {
    this.end();
  }

  /** The window may close, or show something else, before all is over. */
  private end(): void {
    this.unscheduleAll();
    for (const extra of this.extras.splice(0)) extra.destroy();
  }

  /** All darkens, a flash, and the ribbon falls into its place. */
  private holdBreath(color: string, reveal: () => void): void {
    const clips = this.node.get(Clips)!;
    const [light, ribbon] = [this.node.child('light')!, this.node.child('ribbon')!];
    clips.stop();
    light.opacity = 0;
    ribbon.setScale(0);
    const who = this.node.child('who');
    if (who) who.opacity = 0;
    // Over the whole window: what already shows below the ribbon must not shine in the dark.
    const window = this.node.parent!;
    this.play(<block {...everywhere} />, awe);
    this.play(
      <shape name="dark" color="#04090D" {...everywhere} opacity={190} />,
      suspense,
      dark => void tween(dark).to(0.12, { opacity: 235 }, 'quadOut'),
      window,
    );
    this.scheduleOnce(() => {
      clips.play('fall');
      reveal();
      this.sparkle(color);
      this.play(
        <shape name="flash" color="#FFFFFF" {...everywhere} opacity={210} />,
        0.2,
        flash => void tween(flash).delay(0.08).to(0.12, { opacity: 0 }),
        window,
      );
      this.shake();
      this.letPaperFall();
    }, suspense);
  }

  private sparkle(color: string): void {
    const lights = sparks({ count: 14, reach: 260, size: 26, at: 0.12, time: 0.6, color });
    this.play(<Effect name="sparks" duration={0.8} lights={lights} />, 0.8);
  }

  private letPaperFall(): void {
    this.play(<node name="paper" />, fallTime, sky => {
      for (let i = 0; i < strips; i++) {
        const strip = sky.addChild(build(<shape color={paper[i % paper.length]!} w={14} h={8} radius={1} />));
        strip.setPosition(between(-380, 380), between(420, 900));
        strip.angle = between(0, 180);
        const [sideways, turn] = [between(-135, 135), between(-810, 810)];
        void tween(strip).by(fallTime, { x: sideways, y: -2250, angle: turn }, 'linear');
      }
    });
  }

  /** Puts something over the ribbon, or over all that another node holds, for some seconds. */
  private play(
    element: Parameters<typeof build>[0],
    seconds: number,
    fill?: (node: Node) => void,
    holder = this.node,
  ): void {
    const node = holder.addChild(build(element));
    this.extras.push(node);
    fill?.(node);
    this.scheduleOnce(() => node.destroy(), seconds);
  }

  private shake(): void {
    const { node } = this;
    const swing = 0.25 / 6;
    let left = tween(node).delay(0.2);
    for (const by of [8, -16, 16, -16, 16, -8]) left = left.by(swing, { x: by }, 'sineInOut');
  }
}
