import { build, buildAgain, Component, game, host, Label, type Node, type TouchInfo, tween, whole } from '../../engine';
import { entry, type GalleryPage } from '../page';

const EDGE = { color: '#5A2E12', width: 3 };
const COLORS = ['#49B86B', '#4A9BE8', '#A667E0', '#F0A92E', '#E5533F'];

function press(text: string, click: () => void) {
  return (
    <button w={150} h={70} click={click}>
      <sprite src="ui/button_blue" margins={whole} />
      <label text={text} size={26} y={4} w={134} h={50} outline={EDGE} />
    </button>
  );
}

function plate(color: string, w = 110, h = 110) {
  return <shape w={w} h={h} color={color} radius={16} border={{ color: '#FFFBEA', width: 4 }} />;
}

const line = (name: string, text = '') => (
  <label name={name} text={text} size={22} color="#8D562C" w={650} h={32} align="left" />
);

const write = (node: Node, name: string, text: string) => {
  node.find(name)!.get(Label)!.text = text;
};

/** Tells the clock, the frames of the last second and the screen. */
class Clock extends Component {
  private frames = 0;

  override onLoad(): void {
    const { width, height } = game.visibleSize;
    const { area } = host().safeArea();
    write(this.node, 'screen', `${game.policy}: ${width} × ${Math.round(height)}; ${JSON.stringify(area)}`);
    this.schedule(() => {
      write(this.node, 'time', `${(game.time / 1000).toFixed(1)} s, ${this.frames} frames/s`);
      this.frames = 0;
    }, 1);
    for (const type of ['hide', 'show'] as const) {
      game.events.on(type, () => write(this.node, 'seen', `${type} ${(game.time / 1000).toFixed(1)} s`), this);
    }
  }

  override update(): void {
    this.frames++;
  }

  override onDestroy(): void {
    game.events.offTarget(this);
  }
}

export default {
  title: 'Game, nodes and touches',
  entries: [
    entry('the clock, which goes on while the page is hidden; 60 or 30 frames a second; the screen', () => (
      <column gap={10} use={Clock}>
        {line('time', '…')}
        {line('screen')}
        {line('seen', 'hide, show: …')}
        <row gap={16}>
          {[60, 30].map(rate =>
            press(`${rate}`, () => {
              game.frameRate = rate;
            }),
          )}
        </row>
      </column>
    )),
    entry('drawn by z, clear together with the parent, a layer left out, a live copy', () => {
      const node = build(
        <row gap={24} h={180}>
          <node name="pile" w={200} h={160}>
            {COLORS.map((color, i) => (
              <node x={i * 24 - 50} y={20 - i * 10} z={i === 1 ? 9 : 0}>
                {plate(color, 80, 80)}
              </node>
            ))}
          </node>
          <node w={120} h={120} opacity={110}>
            {plate(COLORS[0]!)}
            <label text="一半" size={36} outline={EDGE} />
          </node>
          <node w={120} h={120} layer="gallery">
            {plate(COLORS[1]!)}
            <label text="图层" size={36} outline={EDGE} />
          </node>
          <column gap={12}>
            {press('图层', () => {
              shown = !shown;
              game.showLayer('gallery', shown);
            })}
            {press('复制', () => {
              const pile = node.child('pile')!;
              const copy = node.addChild(buildAgain(pile));
              copy.floating = true;
              tween(copy)
                .to(1, { y: copy.y + 60, scale: 0.5, opacity: 0 })
                .call(() => copy.destroy());
            })}
          </column>
        </row>,
      );
      let shown = true;
      return node;
    }),
    entry('touches: the frame hears them first; the left plate passes them on, the right one swallows them', () => {
      const node = build(
        <column gap={12}>
          {line('heard', '…')}
          <shape name="frame" w={620} h={190} color="#F3D9A0" radius={16}>
            <node name="passing" x={-150} w={240} h={150}>
              {plate(COLORS[0]!, 240, 150)}
            </node>
            <block name="block" x={150} w={240} h={150}>
              {plate(COLORS[4]!, 240, 150)}
            </block>
          </shape>
        </column>,
      );
      let heard: string[] = [];
      const hear = (who: string) => (touch: TouchInfo) => {
        heard.push(`${who} ${Math.round(touch.x)}, ${Math.round(touch.y)}`);
        write(node, 'heard', heard.join(' → '));
      };
      const frame = node.child('frame')!;
      frame.capture('touch-start', () => {
        heard = [];
      });
      frame.capture('touch-start', touch => hear(`capture "${touch.target.name}"`)(touch));
      frame.on('touch-start', hear('frame'));
      frame.child('passing')!.on('touch-start', hear('plate'));
      return node;
    }),
  ],
} satisfies GalleryPage;
