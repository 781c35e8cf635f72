import { type ClipData, Clips, Component, type Element, game, type NodeProps, register, Sprite } from '../../engine';
import { GuiWindow } from '../../ui/window/GuiWindow';
import type { Roll } from './ActivityLuckData';

const face = (pips: number) => `animation/UI/luckydice/summonresult/ui_sltz_dan_${pips}`;

/** Seconds for which the dice tumble, and for which they lie before the token sets off. */
const TUMBLE = 0.7;
const REST = 0.4;

/** The dice in the middle of the board: they tumble, and then show what was thrown. */
export class DiceResult extends GuiWindow {
  static {
    register(DiceResult, 'DiceResult');
  }

  /** They tumble once, and turn on until their points show. Ends by the game's clock, also while the board is gone. */
  tumble(count: number): Promise<unknown> {
    this.showOnly(count > 1 ? 'tensummon' : 'singlesummon');
    return game.wait(TUMBLE * 1000);
  }

  async playDiceEffect(posList: readonly Roll[]): Promise<void> {
    this.showDicePoint(posList);
    await game.wait(REST * 1000);
  }

  showDicePoint(posList: readonly Roll[]): void {
    const several = posList.length > 1;
    const dice = several ? this.part('layout_point').children : [this.part('single_point')];
    dice.forEach((die, index) => {
      const step = posList[index]?.step ?? 0;
      die.get(Sprite)!.path = step >= 1 && step <= 6 ? face(step) : '';
    });
    this.showOnly(several ? 'layout_point' : 'single_point');
  }

  hideDicePoint(): void {
    this.showOnly('sp_idle');
  }

  private showOnly(shown: string): void {
    for (const child of this.node.children) child.active = child.name === shown;
  }
}

/** A die falls in from the side and bounces twice; `turn` is its direction. */
const tumble = (turn: number): ClipData => ({
  duration: TUMBLE,
  tracks: {
    '': {
      dx: [
        [0, -70 * turn, 'cubicOut'],
        [TUMBLE, 0],
      ],
      dy: [
        [0, 90, 'sineIn'],
        [0.2, 0, 'sineOut'],
        [0.36, 44, 'sineIn'],
        [0.52, 0, 'sineOut'],
        [0.61, 12, 'sineIn'],
        [TUMBLE, 0],
      ],
      angle: [
        [0, 720 * turn, 'sineOut'],
        [TUMBLE, 0],
      ],
    },
  },
});

/** Turns the die on its node to another face every few frames. */
class Flicker extends Component {
  static {
    register(Flicker, 'DieFlicker');
  }

  override update(): void {
    this.node.get(Sprite)!.path = face(1 + ((Math.floor(game.time / 70) + this.node.parent!.siblingIndex) % 6));
  }
}

function Tumbling(size: number, turn: number): Element {
  return (
    <node w={size} h={size}>
      <sprite
        src={face(5)}
        w={size}
        h={size}
        use={[Flicker, [Clips, { clips: { tumble: tumble(turn) }, playOnShow: true }]]}
      />
    </node>
  );
}

const ten = Array.from({ length: 10 }, (_, index) => index);

export function Dice(props: NodeProps): Element {
  return (
    <node {...props} use={DiceResult}>
      <node name="sp_idle">
        <sprite src={face(5)} w={96} h={96} x={-44} y={-4} angle={14} />
        <sprite src={face(1)} w={84} h={84} x={50} y={-14} angle={-12} />
      </node>
      <node name="singlesummon" active={false}>
        {Tumbling(120, 1)}
      </node>
      <grid name="tensummon" columns={5} gap={8} active={false}>
        {ten.map(index => Tumbling(58, index % 2 ? 1 : -1))}
      </grid>
      <sprite name="single_point" w={120} h={120} active={false} />
      <grid name="layout_point" columns={5} gap={8} active={false}>
        {ten.map(index => (
          <sprite name={`icon${index + 1}`} w={58} h={58} />
        ))}
      </grid>
    </node>
  );
}
