import type { Element, Node, NodeProps } from '../../engine';

const width = 14;

/** A cell's stretch of an upright bar that runs through a list; it fills from the top. */
export function ProgressLine({ h, ...props }: NodeProps & { h: number }): Element {
  return (
    <node w={width + 8} h={h} {...props}>
      <shape name="back" color="#5A3418" w={width + 8} h={h} ay={1} y={h / 2} />
      <shape name="pb_bar" color="#FFC93B" w={width} h={h} ay={1} y={h / 2} />
    </node>
  );
}

/** The stretch runs `from` and `to` shares of the line's height, and is filled by a share of that. */
export function fillLine(line: Node, filled: number, from = 0, to = 1): void {
  const length = line.height * (to - from);
  for (const [name, share] of [
    ['back', 1],
    ['pb_bar', filled],
  ] as const) {
    Object.assign(line.child(name)!, { y: line.height * (0.5 - from), height: length * share, active: share > 0 });
  }
}

/** How far a value has come from `lower` to `upper`, between 0 and 1. */
export function shareBetween(value: number, lower: number, upper: number): number {
  return value >= upper ? 1 : Math.max(0, (value - lower) / (upper - lower));
}
