import {
  build,
  Clips,
  Component,
  Label,
  type Node,
  type Point,
  type Prefab,
  ProgressBar,
  register,
  Skeleton,
  tween,
} from '../../engine';
import { arrivals } from '../../engine/assets/Atlas';
import blunt from '../../ui/effects/blunt.prefab';
import { popped } from '../../ui/effects/clips';
import magic from '../../ui/effects/magic.prefab';
import slash from '../../ui/effects/slash.prefab';
import { Text, type TextRole } from '../../ui/kit';

/** Seconds from the beginning of a movement to its effect. */
const impact = { attack: 0.3, skill: 0.5 };

interface Blow {
  by: string;
  at: string;
  act: keyof typeof impact;
  /** Runs to its target first. */
  near?: boolean;
  effect: Prefab;
  amount: number;
  critical?: boolean;
  /** Name of the skill for the banner. */
  skill?: string;
}

const round: Blow[] = [
  {
    by: 'self',
    at: 'enemy',
    act: 'skill',
    near: true,
    effect: slash,
    amount: 8960,
    critical: true,
    skill: '烈焰斩！',
  },
  { by: 'selfPet', at: 'enemy', act: 'attack', near: true, effect: blunt, amount: 640 },
  { by: 'enemy', at: 'self', act: 'attack', near: true, effect: blunt, amount: 2310 },
  { by: 'enemy', at: 'self', act: 'skill', effect: magic, amount: 3480, skill: '噬星龙息！' },
];

const full = 24000;

/** Fights the same round again and again, to show how a battle looks. */
export class BattleShow extends Component {
  static {
    register(BattleShow, 'BattleShow');
  }

  private begin = () => {};
  /** Resolves when everybody is there and the fight begins. */
  readonly begun = new Promise<void>(resolve => {
    this.begin = resolve;
  });
  private readonly health: Record<string, number> = {};
  private round = 0;

  override start(): void {
    void this.fight();
  }

  /** The bars hang over the heads, wherever those are. */
  override update(): void {
    for (const name of ['self', 'enemy']) {
      const fighter = this.node.find(name)!;
      const figure = fighter.first(Skeleton)!;
      const head = figure.animation === 'idle' && figure.boneAt('top_point');
      if (head) fighter.find('bars')!.y = head.y * figure.node.scaleY + 30;
    }
  }

  private async fight(): Promise<void> {
    const figures = this.node.all(Skeleton);
    while (arrivals.awaited || !figures.every(figure => figure.has('idle'))) await this.rest(0.1);
    this.begin();
    while (this.valid) {
      if (this.round++ % 5 === 0) for (const name of ['self', 'enemy']) this.setHealth(name, full);
      this.node.find('round')!.get(Label)!.text = `第 ${((this.round - 1) % 15) + 1}/15 回合`;
      for (const blow of round) {
        await this.strike(blow);
        await this.rest(0.25);
        if (!this.valid) return;
      }
      this.heal('self', 420 * 8);
      await this.rest(0.9);
    }
  }

  private async strike({ by, at, act, near, effect, amount, critical, skill }: Blow): Promise<void> {
    const fighter = this.node.find(by)!;
    const figure = fighter.first(Skeleton)!;
    const target = this.node.find(at)!;
    const home = { x: fighter.x, y: fighter.y };
    if (skill) this.announce(by === 'self' ? 'banner' : 'enemyBanner', skill);
    fighter.z = 10;
    if (near) await this.run(fighter, { x: target.x + (by.startsWith('self') ? -190 : 190), y: target.y });
    const end = figure.playOnce(act);
    await this.rest(impact[act]);
    if (!this.valid) return;
    this.showEffect(effect, target);
    void target
      .first(Skeleton)!
      .playOnce('hurt')
      .then(done => done && target.valid && target.first(Skeleton)!.play('idle', true, 0.1));
    this.setHealth(at, this.health[at]! - amount);
    this.pop(target, critical ? 'critical' : 'hit', `${critical ? '暴击' : ''}-${amount.toLocaleString('en')}`);
    await end;
    if (!this.valid) return;
    if (near) await this.run(fighter, home);
    fighter.z = by.endsWith('Pet') ? 2 : 1;
    figure.play('idle', true, 0.1);
  }

  private async rest(seconds: number): Promise<void> {
    await tween(this.node).delay(seconds).done;
  }

  private async run(fighter: Node, { x, y }: Point): Promise<void> {
    const figure = fighter.first(Skeleton)!;
    figure.play('run', true, 0.1);
    await tween(fighter).to(0.3, { x, y }, 'sineInOut').done;
  }

  private announce(name: string, skill: string): void {
    const banner = this.node.find(name)!;
    banner.first(Label)!.text = skill;
    banner.active = true;
    banner.get(Clips)!.play();
  }

  private heal(name: string, amount: number): void {
    this.setHealth(name, this.health[name]! + amount);
    this.pop(this.node.find(name)!, 'heal', `+${amount.toLocaleString('en')}`);
  }

  private setHealth(name: string, amount: number): void {
    this.health[name] = Math.max(full * 0.08, Math.min(full, amount));
    const progress = this.health[name]! / full;
    for (const bar of [this.node.find(name)!.find('Hp')!, this.node.find(`${name}Health`)!]) {
      tween(bar.get(ProgressBar)!).to(0.25, { progress }, 'cubicOut');
    }
  }

  private pop(fighter: Node, role: TextRole, text: string): void {
    const number = build(<Text role={role} text={text} />);
    number.add(Clips, { clips: { popped } });
    fighter.find('Pop')!.addChild(number);
    void number
      .get(Clips)!
      .playOnce()
      .then(() => number.destroy());
  }

  private showEffect(layout: Prefab, target: Node): void {
    const figure = target.first(Skeleton)!;
    const point = figure.boneAt('hurtpoint') ?? { x: 0, y: 100 };
    const world = figure.node.toWorld(point.x, point.y);
    const effect = layout.create();
    const { x, y } = target.toLocal(world.x, world.y);
    effect.setPosition(x, y);
    target.addChild(effect);
    void effect
      .first(Clips)!
      .playOnce()
      .then(() => effect.destroy());
  }
}
