import { build, type ClipData, Clips, type EasingName, easings, Label, type Node, tween, whole } from '../../engine';
import { gain, gained } from '../../ui/effects/clips';
import { appear, flyTo, rollNumber } from '../../ui/effects/movements';
import { Gleam, TurningLight } from '../../ui/effects/shine';
import { entry, type GalleryPage } from '../page';

const EDGE = { color: '#5A2E12', width: 3 };
const BALL = 'ui/radio_on';

/** A button that plays something each time it is tapped. */
function trigger(text: string, click: () => void) {
  return (
    <button w={150} h={70} click={click}>
      <sprite src="ui/button_green" margins={whole} />
      <label text={text} size={28} y={4} outline={EDGE} />
    </button>
  );
}

function ball(name: string, x: number, y: number) {
  return <sprite name={name} src={BALL} w={36} h={36} x={x} y={y} />;
}

const CLIPS = {
  hop: {
    duration: 1.2,
    tracks: {
      ball: {
        x: [
          [0, -270],
          [1.2, 270],
        ],
        y: [
          [0, -30, 'quadOut'],
          [0.3, 40, 'quadIn'],
          [0.6, -30, 'quadOut'],
          [0.9, 40, 'quadIn'],
          [1.2, -30],
        ],
      },
    },
    events: [{ time: 0.6, name: 'ground' }],
  },
  roll: {
    duration: 2,
    tracks: {
      ball: {
        x: [
          [0, -270, 'smooth'],
          [1, 270, 'smooth'],
          [2, -270],
        ],
      },
    },
  },
} satisfies Record<string, ClipData>;

export default {
  title: 'Movement',
  bundles: ['ui'],
  entries: [
    entry('easings', () => {
      const node = build(
        <grid columns={3} gap={10}>
          {Object.keys(easings).map(name => (
            <node w={210} h={58}>
              <label text={name} size={20} color="#8D562C" y={16} />
              <shape color="#EADFC4" radius={2} w={180} h={4} y={-14} />
              <sprite name={name} src={BALL} w={26} h={26} x={-90} y={-14} />
            </node>
          ))}
        </grid>,
      );
      for (const name of Object.keys(easings) as EasingName[]) {
        tween(node.find(name)!).forever(t => t.to(1.4, { x: 90 }, name).delay(0.3).set({ x: -90 }).delay(0.3));
      }
      return node;
    }),
    entry('curve, side by side, relative, at double speed', () => {
      const node = build(
        <node w={660} h={170}>
          {[ball('curve', -300, -50), ball('both', 60, 0), ball('by', 180, 0)]}
          {ball('fast', 280, 0)}
        </node>,
      );
      const at = (name: string) => node.find(name)!;
      tween(at('curve')).forever(t =>
        t.curve(1, { x: -300, y: 100 }, { x: -180, y: 100 }, { x: -180, y: -50 }, 'smooth').set({ x: -300 }),
      );
      tween(at('both')).forever(t =>
        t
          .parallel(
            part => part.to(0.5, { scale: 2 }, 'backOut').to(0.5, { scale: 1 }),
            part => part.to(1, { opacity: 90 }),
          )
          .to(0.3, { opacity: 255 }),
      );
      const circle = (name: string) =>
        tween(at(name)).forever(t =>
          t.by(0.4, { y: 40 }).by(0.4, { x: 40 }).by(0.4, { y: -40 }).by(0.4, { x: -40, angle: 90 }),
        );
      circle('by');
      circle('fast').speed(2);
      return node;
    }),
    entry('clips: by name, faster, from the middle, stopped, and what they tell', () => {
      const node = build(
        <column gap={14}>
          <clips name="clips" of={CLIPS} w={640} h={120}>
            {ball('ball', -270, 0)}
          </clips>
          <row gap={12}>
            {trigger('hop', () => clips.play('hop'))}
            {trigger('roll', () => clips.play('roll', true))}
            {trigger('×2', () => {
              clips.speed *= 2;
            })}
            {trigger('½', () => {
              clips.time = clips.length(clips.playing) / 2;
            })}
          </row>
          <row gap={12}>
            {trigger('停', () => clips.stop())}
            <label name="told" text="…" size={24} color="#8D562C" w={400} h={50} />
          </row>
        </column>,
      );
      const clips = node.find('clips')!.get(Clips)!;
      const tell = (text: string) => {
        node.find('told')!.get(Label)!.text = text;
      };
      clips.events.on('event', (moment, name) => tell(`${name}: ${moment}`));
      clips.events.on('complete', name => tell(`${name}: complete`));
      return node;
    }),
    entry('numbers that roll, gains that rise', () => {
      let coins = 1234;
      const node: Node = build(
        <row gap={40} h={110}>
          <label name="coins" text="1234" size={44} color="#FAAC3D" outline={EDGE} w={170} h={60} />
          <node name="gained" w={120} h={60} opacity={0}>
            <label text="+777" size={36} color="#5FDB8E" outline={EDGE} />
          </node>
          {trigger('加金币', () => {
            rollNumber(node.find('coins')!.get(Label)!, coins, (coins += 777));
            node.find('coins')!.get(Clips)!.play();
            node.find('gained')!.get(Clips)!.play();
          })}
        </row>,
      );
      node.find('coins')!.add(Clips, { clips: { gain } });
      node.find('gained')!.add(Clips, { clips: { gained } });
      return node;
    }),
    entry('rewards spring up and fly to their counter', () => {
      const node: Node = build(
        <row gap={14} h={130}>
          {Array.from({ length: 5 }, (_, i) => (
            <node w={70} h={70}>
              <sprite name={`reward${i}`} src="ui/star_on" w={64} h={64} />
            </node>
          ))}
          <sprite name="counter" src="ui/pill_night" w={110} h={56} />
          {trigger('领取', async () => {
            const rewards = Array.from({ length: 5 }, (_, i) => node.find(`reward${i}`)!);
            for (const reward of rewards) reward.setPosition(0, 0);
            await appear(rewards);
            const goal = node.find('counter')?.worldPosition;
            if (goal) await Promise.all(rewards.map((reward, i) => flyTo(reward, goal, 0.4 + i * 0.08).done));
          })}
        </row>,
      );
      return node;
    }),
    entry('turning light, and a gleam over a button', () => (
      <row gap={60}>
        <node w={280} h={280}>
          {TurningLight({ size: 280 })}
          <sprite src="ui/star_on" w={90} h={86} />
        </node>
        <sprite src="ui/button_gold" w={260} h={96}>
          <Gleam w={260} h={96} every={2} />
          <label text="召唤" size={36} y={4} outline={EDGE} />
        </sprite>
      </row>
    )),
  ],
} satisfies GalleryPage;
