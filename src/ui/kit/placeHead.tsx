import { Component, type Element, register, Skeleton } from '../../engine';
import { Text } from './text';
import { Vista } from './windows';

/** How often it breathes after its greeting. Then it stands still, and the window has nothing more to draw. */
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
  /** The figure of its keeper, such as "Spine/Partner/keeper". */
  keeper: string;
  size?: number;
  /** What the keeper tells, in a bubble: a language key, the words, or a text that the window writes. */
  says?: string | Element;
  /** The keeper's opponent, at the right: for the lists of fights. */
  foe?: string;
  children?: Element | Element[];
}

const stand = { x: -230, y: -58 };

/** The head of a window that is only a list: its place, and its keeper at the left. Children lie over it. */
export function PlaceHead({ place, keeper, size = 0.6, says, foe, children }: PlaceHeadProps): Element {
  return (
    <Vista picture={place} h={150}>
      <skeleton src={keeper} play="idle" scale={size} {...stand} use={Keeper} />
      {foe && <skeleton src={foe} play="idle" scale={size} scaleX={-size} x={-stand.x} y={stand.y} use={Keeper} />}
      {foe && <sprite src="UIMainWin/UI_Arena/versus" w={100} h={100} fit="inside" />}
      {says && (
        <row src="ui/bubble_left" padding={{ left: 36, right: 24, top: 16, bottom: 18 }} margins={{ left: 156, y: 6 }}>
          {typeof says === 'string' ? <Text text={says} size={25} maxWidth={390} align="left" /> : says}
        </row>
      )}
      {children}
    </Vista>
  );
}
