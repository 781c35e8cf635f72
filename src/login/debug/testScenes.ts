import { type Button, Component, Label, Node, type Prefab, register, type Skeleton } from '../../engine';

// Components of developers' own scenes: the game uses none of them.

const step = 100;

/** Lays a ring of sixteen cells out from the lower left corner of a board. */
export class TestDIce extends Component {
  static {
    register(TestDIce, 'TestDIce');
  }

  leftButtom!: Node;
  dicePrefab!: Prefab;

  override start(): void {
    const root = this.node.addChild(new Node('dice rort'));
    const { x, y } = this.leftButtom.worldPosition;
    const place = { x: x + step / 2, y: y + step / 2 };
    const sides: [number, number][] = [
      [0, step],
      [step, 0],
      [0, -step],
      [-step, 0],
    ];
    for (let i = 0; i < 16; i++) {
      const [dx, dy] = sides[Math.floor(i / 4)]!;
      place.x += dx;
      place.y += dy;
      const cell = root.addChild(this.dicePrefab.create());
      cell.name = `dice_${i}`;
      cell.setWorldPosition(place.x, place.y);
      const label = cell.first(Label);
      if (label) label.text = cell.name;
    }
  }
}

/** Puts a figure into the hand of another: its bone "yinying" lies where the hand is. */
export class TestMount extends Component {
  static {
    register(TestMount, 'TestMount');
  }

  /** The figure that carries. */
  riderSP!: Skeleton;
  /** The figure that is carried. */
  actorSP!: Skeleton;

  override onLoad(): void {
    const hand = this.riderSP.follow('zhixin/shenti/shenti2/shou2');
    const { node } = this.actorSP;
    hand.addChild(node);
    const grip = this.actorSP.boneAt('yinying') ?? { x: 0, y: 0 };
    node.setPosition(-grip.x * node.scaleX, -grip.y * node.scaleY);
  }
}

const speeds = [2, 3, 0.5, 1];

/** Shows the animations of a figure one after the other, at several speeds. */
export class TestSpine extends Component {
  static {
    register(TestSpine, 'TestSpine');
  }

  ActorSpine!: Skeleton;
  IsPlay!: Button;
  AnimChange!: Button;
  btnText!: Label;
  AnimText!: Label;
  private playStage = -1;
  private animation = -1;

  override onLoad(): void {
    this.IsPlay.clickEvents = [{ handler: () => this.changeSpeed() }];
    this.AnimChange.clickEvents = [{ handler: () => this.changeAnimation() }];
  }

  private changeSpeed(): void {
    this.playStage = (this.playStage + 1) % speeds.length;
    const speed = speeds[this.playStage]!;
    this.ActorSpine.timeScale = speed;
    this.btnText.text = `X ${speed}`;
    console.log('playStage:', this.playStage);
  }

  private changeAnimation(): void {
    const { animations } = this.ActorSpine;
    this.animation = (this.animation + 1) % animations.length;
    const name = animations[this.animation];
    if (!name) return;
    this.ActorSpine.play(name, true);
    this.AnimText.text = name;
  }
}
