import { Component, type Element, register, Skeleton } from '../../engine';
import { Vista } from './windows';

/** So often it breathes after its greeting. Then it stands still, and the window has nothing more to draw. */
const breaths = 3;

/** Somebody who greets the player when the window opens. */
class Keeper extends Component {
  static {
    register(Keeper, 'Keeper');
  }

  override onEnable(): void {
    void this.greet();
  }

  private async greet(): Promise<void> {
    const figure = this.node.get(Skeleton)!;
    if (!(await figure.load(figure.path))) return;
    for (const act of ['ui_show', ...Array.from({ length: breaths }, () => 'idle')])
      if (!(await figure.playOnce(act, 0.15)) || !this.valid) return;
  }
}

export interface PlaceHeadProps {
  /** One of the pictures "scenery/band_…", 640 × 150. */
  place: string;
  /** The figure of whoever keeps it, such as "Spine/Partner/keeper". */
  keeper: string;
  size?: number;
  children?: Element | Element[];
}

/** The head of a window that is only a list: its place, and its keeper at the left. Children stand over it. */
export function PlaceHead({ place, keeper, size = 0.6, children }: PlaceHeadProps): Element {
  return (
    <Vista picture={place} h={150}>
      <skeleton src={keeper} play="idle" scale={size} x={-230} y={-58} use={Keeper} />
      {children}
    </Vista>
  );
}
