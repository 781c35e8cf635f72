import {
  Button,
  build,
  Component,
  type Element,
  game,
  host,
  type Node,
  type Prefab,
  prefab,
  register,
  Skeleton,
  stopTweens,
  tween,
  whole,
} from '../../engine';

/** The picture behind the loading and login screens. */
const picture = { w: 1000, h: 1624 };

/** Where the party stands, above the lower edge of the screen: high enough for the buttons below it. */
const ground = 456;

/** The form for account and password: from the free upper edge of the screen to its head, and its height. */
export const form = { top: 474, h: 452 };

/** Height of the party with its hats. */
const partyHeight = 350;

/** A strip at the picture's edges that is repeated, mirrored in turn, on screens wider than the picture. */
const strip = 200;

/** Clouds by place, size, opacity and units a second. */
const clouds = [
  { x: -420, y: 1010, scale: 1.1, opacity: 235, speed: 9 },
  { x: 250, y: 930, scale: 0.95, opacity: 235, speed: 7 },
  { x: -130, y: 1150, scale: 0.55, opacity: 150, speed: 4 },
  { x: 380, y: 1135, scale: 0.64, opacity: 170, speed: 5 },
  { x: 620, y: 1060, scale: 0.8, opacity: 200, speed: 6 },
] as const;

const petals = 9;

/** How a petal falls: where it begins, its way down and to the left, and the degrees that it turns meanwhile. */
const fall = { top: 1150, way: 900, drift: 260, turn: 500 };

/** From the free upper edge of the screen to the middle of the title: the buttons at the corners are above it. */
const titleRoom = 262;

/** Height of the chat platforms' own button in the upper right corner. */
const platformButton = 72;

/** What a notch and the platform's own buttons take of the upper edge. */
export function roomAbove(): number {
  const { area, screen } = host().safeArea();
  return (area.y * game.visibleSize.width) / screen.width + (host().miniGame ? platformButton : 0);
}

/** What the bar at the lower edge takes. */
export function roomBelow(): number {
  const { area, screen } = host().safeArea();
  return (Math.max(0, screen.height - area.y - area.height) * game.visibleSize.width) / screen.width;
}

/** A member of the party: breathes, moves now and then, and answers a tap with a greeting. */
class Greeter extends Component {
  static {
    register(Greeter, 'Greeter');
  }

  private rest = 3;

  override onLoad(): void {
    this.node.parent!.get(Button)!.clickEvents = [{ handler: () => void this.act('ui_show') }];
    this.rest = 2 + Math.random() * 6;
  }

  override update(seconds: number): void {
    this.rest -= seconds;
    if (this.rest > 0) return;
    this.rest = 6 + Math.random() * 6;
    void this.act('ui_idle2');
  }

  private async act(animation: string): Promise<void> {
    const figure = this.node.get(Skeleton)!;
    if (figure.animation !== 'idle') return;
    await figure.playOnce(animation, 0.15);
    if (this.valid) figure.play('idle', true, 0.15);
  }
}

/**
 * The living picture that players see first. The loading screen shows it and the login screen takes the very same
 * tree over, so that nothing moves when one follows the other.
 */
export class Welcome extends Component {
  static {
    register(Welcome, 'Welcome');
  }

  private static standing: Node | undefined;

  private asideForm = false;
  /** Seconds that each petal takes. */
  private readonly falls = new Map<Node, number>();

  /** Puts the picture into a node as large as the screen, wherever it was before. */
  static moveTo(parent: Node): void {
    if (!Welcome.standing?.valid) Welcome.standing = welcomeLayout.create();
    const { standing } = Welcome;
    parent.addChild(standing, 0);
    standing.margins = whole;
  }

  /** The party walks out from behind the form for account and password, and back when it is gone. */
  static stepAside(form: boolean): void {
    const welcome = Welcome.standing?.get(Welcome);
    if (!welcome || welcome.asideForm === form) return;
    welcome.asideForm = form;
    const party = welcome.node.child('scene/party')!;
    stopTweens(party);
    tween(party).to(0.45, { y: welcome.partyPlace() }, 'sineInOut');
  }

  /** Height of the party's ground above its usual one. */
  private partyPlace(): number {
    const { scaleY } = this.node.child('scene')!;
    if (!this.asideForm) return roomBelow() / scaleY;
    const room = this.node.height - roomAbove() - form.top - form.h;
    return Math.min(0, room / scaleY - partyHeight - ground);
  }

  override onLoad(): void {
    this.place();
    for (const petal of this.node.child('scene/petals')!.children) this.release(petal, Math.random());
  }

  override onSize(): void {
    if (this.life.loaded) this.place();
  }

  /** The party keeps its distance from the lower edge; on high screens the whole picture grows. */
  private place(): void {
    const { width, height } = this.node;
    const scene = this.node.child('scene')!;
    const scale = Math.max(1, height / picture.h);
    scene.setPosition(0, -height / 2);
    scene.setScale(scale);
    const party = scene.child('party')!;
    stopTweens(party);
    party.y = this.partyPlace();
    this.node.child('title')!.y = height / 2 - titleRoom - roomAbove();
    this.widen(scene.child('sides')!, (width / scale - picture.w) / 2);
  }

  /** Lets the land go on beside the picture. */
  private widen(sides: Node, missing: number): void {
    const count = Math.max(0, Math.ceil(missing / strip));
    while (sides.children.length > count * 2) sides.children.at(-1)!.destroy();
    for (let i = sides.children.length / 2; i < count; i++) {
      for (const side of [-1, 1]) {
        // Every other strip is mirrored; each begins where the one before it ends.
        const mirrored = i % 2 === 0;
        const middle = side * (picture.w / 2 + i * strip + (mirrored ? picture.w / 2 : strip - picture.w / 2));
        sides.addChild(
          build(
            <sprite
              src="start/scene"
              {...picture}
              ay={0}
              x={middle}
              scaleX={mirrored ? -1 : 1}
              fill={side < 0 ? 'left' : 'right'}
              amount={strip / picture.w}
            />,
          ),
        );
      }
    }
  }

  override update(seconds: number): void {
    const half = Math.max(picture.w, this.node.width) / 2 + 140;
    this.node.child('scene/clouds')!.children.forEach((cloud, i) => {
      cloud.x += clouds[i]!.speed * seconds;
      if (cloud.x > half) cloud.x -= 2 * half;
    });
    for (const petal of this.node.child('scene/petals')!.children) {
      const share = seconds / this.falls.get(petal)!;
      petal.setPosition(petal.x - fall.drift * share, petal.y - fall.way * share);
      petal.angle += fall.turn * share;
      if (petal.y < fall.top - fall.way) this.release(petal);
    }
  }

  /** Lets a petal fall from a new place, or from a share of the way down. */
  private release(petal: Node, share = 0): void {
    const from = (Math.random() - 0.3) * picture.w;
    this.falls.set(petal, 9 + Math.random() * 8);
    petal.setPosition(from - fall.drift * share, fall.top - fall.way * share);
    petal.setScale(0.6 + Math.random() * 0.6);
    petal.angle = Math.random() * 360;
  }
}

function Friend({ name, x, y, scale }: { name: string; x: number; y: number; scale: number }): Element {
  return (
    <button x={x} y={ground + y} w={190 * scale} h={260 * scale} ay={0} transition="none">
      <skeleton src={`start/${name}`} play="idle" scale={scale} use={Greeter} />
    </button>
  );
}

const welcomeLayout: Prefab = prefab(() => (
  <node name="Welcome" use={Welcome}>
    {/* Sky and meadow for as long as the picture is on its way. */}
    <shape color="#5AA2D8" margins={whole} />
    <shape color="#4FAB5D" h={0.38 * picture.h} margins={{ left: 0, right: 0, bottom: 0 }} />
    <node name="scene">
      <node name="sides" />
      <sprite src="start/scene" {...picture} ay={0} />
      <node name="clouds">
        {clouds.map(({ speed: _, ...place }) => (
          <sprite src="start/cloud" {...place} />
        ))}
      </node>
      <node name="party">
        <Friend name="fox" x={-265} y={-30} scale={0.78} />
        <Friend name="hero" x={-125} y={6} scale={1.15} />
        <Friend name="mage" x={125} y={0} scale={1.12} />
      </node>
      <node name="petals">
        {Array.from({ length: petals }, () => (
          <sprite src="start/petal" opacity={220} />
        ))}
      </node>
    </node>
    <node name="title">
      <sprite src="start/title" />
      <label
        text="挂机也能变强的奇幻旅程"
        size={34}
        y={-122}
        letterSpacing={2}
        outline={{ color: '#12343B', width: 4 }}
      />
    </node>
  </node>
));
