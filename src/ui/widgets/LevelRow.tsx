import { type Element, type LayoutProps, ProgressBar, Sprite } from '../../engine';
import { Bar, Text } from '../kit';
import type { GuiWindow } from '../window/GuiWindow';

export interface LevelRowProps extends LayoutProps {
  /** Names of the texts: the level on its medal, what it takes, how far the player is, and what it gives. */
  level?: string;
  condition?: string;
  progress?: string;
  bonus?: string;
  /** Small words over the bonus, such as "属性加成:". */
  caption?: string;
}

/**
 * The cell of a table of levels: the level on a medal, what it takes, what it gives. Children go below the
 * condition. The cell writes the texts, and `showLevel` the rest.
 */
export function LevelRow({
  level = 'txt_level',
  condition = 'txt_condition',
  progress = 'txt_progress',
  bonus = 'txt_bonus',
  caption,
  children,
  ...props
}: LevelRowProps): Element {
  return (
    <row src="ui/card" w={618} h={96} gap={12} padding={{ left: 12, right: 20, bottom: 2 }} {...props}>
      <node w={84} h={64}>
        <sprite name="sp_medal" src="ui/medal_reached" w={84} h={64} />
        <Text role="count" name={level} maxWidth={72} y={2} />
        <sprite name="sp_mark" src="ui/got" w={30} h={30} x={36} y={-24} />
      </node>
      <column w={10} grow align="start" gap={2}>
        <Text size={25} name={condition} />
        <row gap={10}>
          <Bar name="pb_level" w={200} h={20} active={false} />
          <Text size={23} name={progress} />
        </row>
        {children}
      </column>
      <column align="end" gap={0}>
        {caption && <Text role="note" size={21} text={caption} />}
        <Text role="gain" size={30} name={bonus} />
      </column>
    </row>
  );
}

export type LevelState = 'reached' | 'next' | 'later';

const looks = {
  reached: { ground: 'ui/card', mark: 'ui/got' },
  next: { ground: 'ui/row_on', mark: '' },
  later: { ground: 'ui/card_off', mark: 'ui/lock' },
} as const;

/** `fraction`: how much of the next level's condition is met. Without it there is no bar. */
export function showLevel(cell: GuiWindow, state: LevelState, fraction?: number): void {
  const { ground, mark } = looks[state];
  cell.node.get(Sprite)!.path = ground;
  cell.part('sp_medal', Sprite).path = `ui/medal_${state}`;
  cell.part('sp_mark').active = mark !== '';
  if (mark) cell.part('sp_mark', Sprite).path = mark;
  cell.part('pb_level').active = state === 'next' && fraction !== undefined;
  cell.part('pb_level', ProgressBar).progress = Math.min(1, fraction ?? 0);
}

/** The state of a level by the one that the player has reached. */
export const levelState = (level: number, reached: number): LevelState =>
  level <= reached ? 'reached' : level === reached + 1 ? 'next' : 'later';
