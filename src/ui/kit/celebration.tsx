import { neighbour } from '../../core/neighbour';
import { type ClipData, Clips, Component, type Element, type NodeProps, register, Skeleton } from '../../engine';
import { burst, goldenLight, sparks } from '../effects/lights';
import { TurningLight } from '../effects/shine';
import { showSpine } from '../heroFigure';

import { Festivity } from './festivity';
import { Text } from './text';

const ribbonHeight = 170;
const figureScale = 1.75;
/** Room that a figure takes above the ribbon on which it stands. */
const figureRoom = 330;
const standsAt = 50;
/** How far it reaches above the middle of the ribbon. */
const reach = 440;
/** The moment in which it lands there. */
const landsAt = 0.26;

/** The track of a `Champion` that falls into the light and lands with all its weight at `y`. */
export const landing = (y: number): ClipData['tracks'][string] => ({
  y: [
    [0, y + 420, 'quadIn'],
    [landsAt, y],
  ],
  scaleX: [
    [0, 0.9],
    [landsAt, 0.9, 'quadOut'],
    [landsAt + 0.07, 1.16, 'quadOut'],
    [landsAt + 0.2, 1],
  ],
  scaleY: [
    [0, 1.12],
    [landsAt, 1.12, 'quadOut'],
    [landsAt + 0.07, 0.78, 'quadOut'],
    [landsAt + 0.2, 1],
  ],
  opacity: [
    [0, 0],
    [0.08, 255],
  ],
});

/** What it lands on gives way. */
const yielding: ClipData['tracks'][string] = {
  y: [
    [0, 0],
    [landsAt, 0, 'quadOut'],
    [landsAt + 0.06, -18, 'quadOut'],
    [landsAt + 0.2, 0],
  ],
};

const open: ClipData = {
  duration: 0.5,
  tracks: {
    ribbon: {
      scale: [
        [0, 0.3, 'backOut'],
        [0.25, 1],
      ],
    },
    light: {
      scale: [
        [0, 0.2, 'cubicOut'],
        [0.45, 1],
      ],
      opacity: [
        [0, 0],
        [0.3, 255],
      ],
    },
  },
};

/** Something huge falls from above. */
const fall: ClipData = {
  duration: 0.5,
  tracks: {
    ...open.tracks,
    ribbon: {
      scale: [
        [0, 2.2, 'backOut'],
        [0.28, 1],
      ],
    },
  },
};

/** Light and sparks that its weight throws up from the ribbon. */
const impact = [
  burst({ src: 'ui/halo', at: landsAt, time: 0.36, size: 640, flat: 0.34, from: 0.3, y: standsAt }),
  ...sparks({ count: 12, at: landsAt, time: 0.36, reach: 330, size: 60, color: goldenLight, y: standsAt, spread: 190 }),
].map((light, i) => ({ ...light, name: `impact${i}` }));

const withLanding = ({ tracks }: ClipData): ClipData => ({
  duration: landsAt + 0.36,
  tracks: {
    ...tracks,
    who: landing(standsAt),
    ribbon: { ...tracks['ribbon'], ...yielding },
    ...Object.fromEntries(impact.map(({ name, track }) => [name, track])),
  },
});

const clips = { open, fall };
const clipsWithLanding = { open: withLanding(open), fall: withLanding(fall) };

class Cheering extends Component {
  static {
    register(Cheering, 'Cheering');
  }

  /** The player's own hero. Any other figure is chosen by the window. */
  isHero = false;

  private get figure(): Skeleton {
    return this.node.all(Skeleton)[0]!;
  }

  override onLoad(): void {
    this.node.parent!.get(Clips)!.events.on('complete', () => void this.cheer());
  }

  override onEnable(): void {
    const npcId = this.isHero && neighbour('RoleData')?.npcId;
    if (npcId) void showSpine(this.figure, npcId);
  }

  private async cheer(): Promise<void> {
    const { figure } = this;
    if ((await figure.playOnce('ui_show', 0.1)) && this.valid) figure.play('idle', true, 0.15);
  }
}

/**
 * The figure that is celebrated, larger than anywhere else: the player's "hero", or the name of a skeleton that the
 * window fills. Its parent has `Clips`, which move it as "who"; it cheers when a clip has ended.
 */
export function Champion({ who, ...props }: NodeProps & { who: string }): Element {
  return (
    <node name="who" {...props} use={[[Cheering, { isHero: who === 'hero' }]]}>
      <node scale={figureScale}>
        <skeleton name={who} />
      </node>
    </node>
  );
}

export interface CelebrationProps extends NodeProps {
  /** On the ribbon: a language key or the words. */
  title?: string;
  /** False where the window has a turning light of its own. */
  light?: boolean;
  /** Its middle, above that of the ribbon. */
  lightY?: number;
  /** The figure that is celebrated: the player's "hero", or the name of a skeleton that the window fills. */
  who?: string;
}

/**
 * The head of windows that have something to celebrate: a ribbon before turning light, and on it the figure that is
 * celebrated. Its clip opens it. Its origin is the middle of the ribbon.
 */
export function Celebration({
  title = '',
  light = true,
  who,
  lightY = who ? 90 : -40,
  ...props
}: CelebrationProps): Element {
  const h = ribbonHeight + (who ? figureRoom : 0);
  const entrance = { clips: who ? clipsWithLanding : clips, playOnShow: true };
  return (
    <node
      w={560}
      h={h}
      ay={ribbonHeight / 2 / h}
      {...props}
      use={[[Clips, entrance], who ? [Festivity, { up: reach }] : Festivity]}
    >
      <node name="light" y={lightY}>
        {light && <TurningLight size={who ? 940 : 720} />}
      </node>
      {who && impact.map(({ name, element }) => ({ ...element, props: { ...element.props, name } }))}
      {who && <Champion who={who} y={standsAt} />}
      <node name="ribbon">
        <row name="board" src="ui/ribbon" padding={{ left: 90, right: 84, top: 16, bottom: 30 }}>
          <Text role="title" size={52} text={title} />
          <sprite src="ui/star_on" w={64} h={64} margins={{ left: -16, top: -18 }} angle={14} />
          <sprite src="ui/star_on" w={64} h={64} margins={{ right: -16, top: -18 }} angle={-14} />
        </row>
        {!who && <sprite src="ui/star_on" w={88} h={88} y={78} />}
      </node>
    </node>
  );
}
