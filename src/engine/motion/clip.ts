import { Sprite } from '../display/Sprite';
import type { Node } from '../Node';
import type { EasingName } from './easing';
import { type Curve, curveOf, valueAt } from './keys';
import type { Moment, Timeline } from './Playback';

/** Time in seconds, value, and the curve of the way to the next key: linear if absent, "step" to jump. */
export type ClipKey = readonly [time: number, value: number, ease?: EasingName | 'step'];

/** What a clip can change on a node. */
const changes = {
  x: (node: Node, value: number) => {
    node.x = value;
  },
  y: (node: Node, value: number) => {
    node.y = value;
  },
  scale: (node: Node, value: number) => node.setScale(value),
  scaleX: (node: Node, value: number) => {
    node.scaleX = value;
  },
  scaleY: (node: Node, value: number) => {
    node.scaleY = value;
  },
  angle: (node: Node, value: number) => {
    node.angle = value;
  },
  /** 0 to 255. */
  opacity: (node: Node, value: number) => {
    node.opacity = value;
  },
  width: (node: Node, value: number) => {
    node.width = value;
  },
  height: (node: Node, value: number) => {
    node.height = value;
  },
  /** Shows the node at 1, hides it at 0. */
  active: (node: Node, value: number) => {
    node.active = value >= 0.5;
  },
  /** How much is shown of a picture that fills up. */
  amount: (node: Node, value: number) => {
    const sprite = node.get(Sprite);
    if (sprite) sprite.amount = value;
  },
  /** How far a picture has burnt away. */
  dissolved: (node: Node, value: number) => {
    const sprite = node.get(Sprite);
    if (sprite) sprite.dissolved = value;
  },
};

export type ClipChange = keyof typeof changes;

/** Movements of one node. */
export type ClipTrack = { [K in ClipChange]?: readonly ClipKey[] } & {
  /** Way from where the node was when the clip began. */
  dx?: readonly ClipKey[];
  dy?: readonly ClipKey[];
  /** Pictures by time, for drawn sequences. */
  picture?: readonly (readonly [time: number, path: string])[];
};

/** A movement of a whole node tree, as plain data. */
export interface ClipData {
  /** Seconds at speed 1. */
  duration: number;
  loop?: boolean;
  /** A loop with quick movements, which shows in every frame. Others do with fewer. */
  quick?: boolean;
  speed?: number;
  /** By child path; the empty one is the node that holds the clip. */
  tracks: Record<string, ClipTrack>;
  events?: readonly Moment[];
}

type Apply = (node: Node, value: number) => void;

interface Line {
  path: string;
  apply: Apply;
  curve: Curve;
  /** Counts from the place where the node was. */
  way?: 'x' | 'y';
}

interface PictureLine {
  path: string;
  pictures: readonly (readonly [number, string])[];
}

/** A clip prepared for playing; one serves all nodes. */
export class Clip implements Timeline {
  readonly duration: number;
  readonly events: readonly Moment[];
  readonly lines: Line[] = [];
  readonly pictures: PictureLine[] = [];

  /** Throws when something in the data makes no sense. */
  constructor(
    readonly name: string,
    readonly data: ClipData,
  ) {
    if (!(data.duration >= 0)) throw new Error('it has no duration');
    this.duration = data.duration;
    this.events = [...(data.events ?? [])].sort((a, b) => a.time - b.time);
    for (const [path, { dx, dy, picture, ...rest }] of Object.entries(data.tracks)) {
      if (dx) this.lines.push({ path, apply: changes.x, curve: curve(dx), way: 'x' });
      if (dy) this.lines.push({ path, apply: changes.y, curve: curve(dy), way: 'y' });
      if (picture) this.pictures.push({ path, pictures: picture });
      for (const [change, keys] of Object.entries(rest)) {
        if (!Object.hasOwn(changes, change)) throw new Error(`nothing can be done to "${change}"`);
        this.lines.push({ path, apply: changes[change as ClipChange], curve: curve(keys) });
      }
    }
  }
}

function curve(keys: readonly ClipKey[]): Curve {
  return curveOf(keys.map(([time, value, ease]) => ({ time, value, ease })));
}

interface Running {
  node: Node;
  line: Line;
  /** Where the node was, for ways; and where the clip has put it. */
  from: number;
  shown: number;
}

/** A clip at work on the nodes of one tree. */
export class ClipRun {
  private readonly lines: Running[] = [];
  private readonly pictures: { sprite: Sprite; line: PictureLine }[] = [];

  /** `missing` hears of each path that leads nowhere. */
  constructor(
    readonly clip: Clip,
    root: Node,
    missing: (path: string) => void,
  ) {
    const find = (path: string) => {
      const node = path ? root.child(path) : root;
      if (!node) missing(path);
      return node;
    };
    for (const line of clip.lines) {
      const node = find(line.path);
      if (!node) continue;
      const from = line.way ? node[line.way] : 0;
      this.lines.push({ node, line, from, shown: from });
    }
    for (const line of clip.pictures) {
      const node = find(line.path);
      if (node) this.pictures.push({ sprite: node.need(Sprite), line });
    }
  }

  show(time: number): void {
    for (const running of this.lines) {
      if (!running.node.valid) continue;
      running.shown = running.from + valueAt(running.line.curve, time);
      running.line.apply(running.node, running.shown);
    }
    for (const { sprite, line } of this.pictures) {
      let path = line.pictures[0]?.[1] ?? '';
      for (const [from, next] of line.pictures) if (from <= time) path = next;
      if (sprite.valid) sprite.path = path;
    }
  }

  /** Nodes that the clip took a way along go back to where they came from, unless someone else moved them since. */
  release(): void {
    for (const { node, line, from, shown } of this.lines) {
      if (line.way && node.valid && node[line.way] === shown) node[line.way] = from;
    }
  }
}
