import { neighbour } from '../../core/neighbour';
import { type ClipData, Clips, Component, type Element, type NodeProps, register, Skeleton } from '../../engine';
import { TurningLight } from '../effects/shine';
import { showSpine } from '../heroFigure';

import { Festivity } from './festivity';
import { Text } from './text';

const ribbonHeight = 170;
/** Whoever is celebrated is larger than anywhere else. He takes so much room above the ribbon on which he stands. */
const figureScale = 1.75;
const figureRoom = 330;
const standsAt = 50;
/** The moment in which he touches the ribbon. */
const landsAt = 0.26;

/** He falls into the light, and he and the ribbon feel his weight. */
const landing: ClipData['tracks'] = {
  who: {
    y: [
      [0, standsAt + 420, 'quadIn'],
      [landsAt, standsAt],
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
  },
  ribbon: {
    y: [
      [0, 0],
      [landsAt, 0, 'quadOut'],
      [landsAt + 0.06, -18, 'quadOut'],
      [landsAt + 0.2, 0],
    ],
  },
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

const withLanding = ({ duration, tracks }: ClipData): ClipData => ({
  duration,
  tracks: { ...tracks, ...landing, ribbon: { ...tracks['ribbon'], ...landing['ribbon'] } },
});

const clips = { open, fall };
const clipsWithLanding = { open: withLanding(open), fall: withLanding(fall) };

/** Cheers when he has landed on the ribbon. */
class Celebrated extends Component {
  static {
    register(Celebrated, 'Celebrated');
  }

  /** The player's own hero; of all others the window says who it is. */
  isHero = false;

  override onLoad(): void {
    this.node.parent!.parent!.parent!.get(Clips)!.events.on('complete', () => void this.cheer());
  }

  override onEnable(): void {
    const npcId = this.isHero && neighbour('RoleData')?.npcId;
    if (npcId) void showSpine(this.node.get(Skeleton)!, npcId);
  }

  private async cheer(): Promise<void> {
    const figure = this.node.get(Skeleton)!;
    if ((await figure.playOnce('ui_show', 0.1)) && this.valid) figure.play('idle', true, 0.15);
  }
}

export interface CelebrationProps extends NodeProps {
  /** On the ribbon: a language key or the words. */
  title?: string;
  titleName?: string;
  /** False where the window has a turning light of its own. */
  light?: boolean;
  /** Who is celebrated: the player's "hero", or the name of a skeleton that the window fills. */
  who?: string;
}

/**
 * The head of windows that have something to celebrate: a ribbon before turning light, and on it whoever is celebrated.
 * Its clip opens it. Its origin is the middle of the ribbon.
 */
export function Celebration({ title = '', titleName = '', light = true, who, ...props }: CelebrationProps): Element {
  const h = ribbonHeight + (who ? figureRoom : 0);
  const uses = [[Clips, { clips: who ? clipsWithLanding : clips, playOnShow: true }], Festivity] as const;
  return (
    <node w={560} h={h} ay={ribbonHeight / 2 / h} {...props} use={uses}>
      <node name="light" y={who ? 90 : -40}>
        {light && <TurningLight size={who ? 940 : 720} />}
      </node>
      {who && (
        <node name="who" y={standsAt}>
          <node scale={figureScale}>
            <skeleton name={who} use={[[Celebrated, { isHero: who === 'hero' }]]} />
          </node>
        </node>
      )}
      <node name="ribbon">
        <row name="board" src="ui/ribbon" padding={{ left: 90, right: 84, top: 16, bottom: 30 }}>
          <Text role="title" size={52} name={titleName} text={title} />
          <sprite src="ui/star_on" w={64} h={64} margins={{ left: -16, top: -18 }} angle={14} />
          <sprite src="ui/star_on" w={64} h={64} margins={{ right: -16, top: -18 }} angle={-14} />
        </row>
        {!who && <sprite src="ui/star_on" w={88} h={88} y={78} />}
      </node>
    </node>
  );
}
