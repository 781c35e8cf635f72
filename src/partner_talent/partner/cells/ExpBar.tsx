import { Component, type Element, type NodeProps, ProgressBar, register, stopTweens, tween } from '../../../engine';
import { Bar, type BarProps, Text } from '../../../ui/kit';

const SECONDS = 0.4;

/** A bar of experience with a spark "progress_effect" at the end of its fill. */
export class ExpFill extends Component {
  static {
    register(ExpFill, 'ExpFill');
  }

  /** Where the fill stands once it has come to rest. */
  private target = -1;

  get fill(): number {
    return this.node.child('fill')!.get(ProgressBar)!.progress;
  }

  set fill(value: number) {
    this.node.child('fill')!.get(ProgressBar)!.progress = value;
    const spark = this.node.child('progress_effect')!;
    spark.x = (this.node.width - 8) * (this.fill - 0.5);
    spark.active = value > 0;
  }

  /** At once, unless the bar is already on its way there. */
  show(fraction: number): void {
    if (fraction === this.target) return;
    this.aim(fraction);
    this.fill = Math.min(1, fraction);
  }

  /** With `passesLevel` the bar runs full and begins again. */
  grow(fraction: number, passesLevel: boolean): void {
    this.aim(fraction);
    const steps = tween(this as ExpFill);
    if (passesLevel) steps.to(SECONDS, { fill: 1 }, 'circOut').set({ fill: 0 });
    steps.to(SECONDS, { fill: Math.min(1, fraction) }, 'circOut');
  }

  private aim(fraction: number): void {
    stopTweens(this);
    this.target = fraction;
  }
}

export function ExpBar({ w = 300, h = 30, tone = 'green', ...props }: NodeProps & Pick<BarProps, 'tone'>): Element {
  return (
    <node w={w} h={h} {...props} use={ExpFill}>
      <Bar name="fill" w={w} h={h} tone={tone} />
      <sprite name="progress_effect" src="ui/spark" w={h + 10} h={h + 10} active={false} />
      <Text role="count" name="lb_progress" y={1} />
    </node>
  );
}
