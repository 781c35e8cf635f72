import { assets, build, Label, Node, Skeleton, type SkeletonData, whole, withPicture } from '../../engine';
import { entry, type GalleryPage } from '../page';

function paths(): string[] {
  return assets.bundle('Spine')?.paths('skeletons') ?? [];
}

/** A figure that goes to its next animation at every tap. */
function tryOut(path: string): Node {
  const node = build(
    <button
      w={158}
      h={200}
      transition="none"
      click={() => {
        const { animations, animation } = skeleton;
        play(animations[(animations.indexOf(animation) + 1) % animations.length]!);
      }}
    >
      <shape color="#CDE7C4" radius={14} margins={whole} />
      <label name="animation" size={17} color="#3F7D45" y={-86} />
      <skeleton y={-62} scale={0.62} />
    </button>,
  );
  const skeleton = node.first(Skeleton)!;
  const play = (animation: string) => {
    skeleton.play(animation, true, 0.1);
    node.find('animation')!.get(Label)!.text = animation;
  };
  void skeleton.load(`Spine/${path}`).then(shown => shown && play(skeleton.animations[0]!));
  return node;
}

/** A figure beside what was done to it. */
function figure(text: string, change: (skeleton: Skeleton) => void): Node {
  const node = build(
    <node w={150} h={210}>
      <skeleton src={`Spine/${paths()[0]}`} play="idle" y={-60} scale={0.6} />
      <label text={text} size={18} color="#8D562C" y={-92} />
    </node>,
  );
  change(node.first(Skeleton)!);
  return node;
}

function button(text: string, click: () => void) {
  return (
    <button w={150} h={64} click={click}>
      <sprite src="ui/button_blue" margins={whole} />
      <label text={text} size={24} y={4} outline={{ color: '#5A2E12', width: 3 }} />
    </button>
  );
}

export default {
  title: 'Skeletons',
  bundles: ['Spine'],
  entries: [
    entry('faster, grey, tinted, mirrored', () => {
      const node = build(<row gap={10} />);
      node.addChild(
        figure('timeScale 3', skeleton => {
          skeleton.timeScale = 3;
        }),
      );
      node.addChild(
        figure('grey', skeleton => {
          skeleton.grey = true;
        }),
      );
      node.addChild(
        figure('color', skeleton => {
          skeleton.color = '#9AD4FF';
        }),
      );
      node.addChild(figure('scaleX -1', skeleton => skeleton.node.setScale(-0.6, 0.6)));
      return node;
    }),
    entry('a node on the bone "hand_f"; one picture replaced', () => {
      const node = build(<row gap={60} />);
      node.addChild(
        figure('follow', skeleton => {
          skeleton.play('run', true);
          const star = build(<sprite src="ui/star_on" w={50} h={48} />);
          skeleton.follow('hand_f', star);
        }),
      );
      node.addChild(
        figure('withPicture', async skeleton => {
          const data = await assets.findSkeleton(`Spine/${paths()[0]}`);
          if (data) skeleton.data = withPicture(data, 'ui/star_on', weaponOf(data));
          skeleton.play('idle', true);
        }),
      );
      return node;
    }),
    entry('one after the other: blending, once, stopped in its pose, back to how it was built', () => {
      const node = build(
        <row gap={30}>
          <node w={200} h={210}>
            <skeleton src={`Spine/${paths()[0]}`} play="idle" y={-80} scale={0.8} />
          </node>
          <column gap={12}>
            <grid columns={2} gap={12}>
              {button('run', () => skeleton.play('run', true, 0.3))}
              {button('attack', async () => {
                tell(JSON.stringify(skeleton.eventsOf('attack')));
                if (await skeleton.playOnce('attack', 0.1)) skeleton.play('idle', true, 0.2);
              })}
              {button('stop', () => skeleton.stop())}
              {button('reset', () => skeleton.reset())}
            </grid>
            <label name="told" text="…" size={20} color="#8D562C" w={330} h={50} />
          </column>
        </row>,
      );
      const skeleton = node.first(Skeleton)!;
      const tell = (text: string) => {
        node.find('told')!.get(Label)!.text = text;
      };
      skeleton.events.on('event', (moment, animation) => tell(`${animation}: ${moment}`));
      return node;
    }),
    entry('fifty at once', () => {
      const crowd = new Node();
      crowd.setSize(670, 420);
      for (let i = 0; i < 50; i++) {
        const one = build(
          <skeleton
            src={`Spine/${paths()[i % paths().length]}`}
            play="run"
            scale={0.3}
            x={-300 + (i % 10) * 66}
            y={130 - Math.floor(i / 10) * 78}
          />,
        );
        crowd.addChild(one);
      }
      return crowd;
    }),
    entry('figures: tap one for its next animation', () => {
      const node = build(<grid columns={4} gap={8} />);
      for (const path of paths()) node.addChild(tryOut(path));
      return node;
    }),
  ],
} satisfies GalleryPage;

function weaponOf(data: SkeletonData): string | undefined {
  return data.slots.find(slot => slot.bone === 'weapon')?.sprite;
}
