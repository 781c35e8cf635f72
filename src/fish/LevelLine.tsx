import { type Element, Label, register } from '../engine';
import { InfiniteCell } from '../ui/lists/InfiniteCell';
import type { InfiniteList } from '../ui/lists/InfiniteList';
import { LevelRow, levelState, showLevel } from '../ui/widgets/LevelRow';

export interface Level {
  level: number;
  text: string;
  gain: string;
  /** The level of the player. */
  current: number;
}

const reachedColors = { level: '#8D562C', text: '#93683E', gain: '#39A762' };
const grey = '#8d8d8d';

/** A level of the tank or the collection with what it grants; grey until it is reached. */
export class LevelCell extends InfiniteCell {
  static {
    register(LevelCell, 'FishLevelCell');
  }

  override UpdateContent({ level, text, gain, current }: Level): void {
    const texts = { level: `${level}级`, text, gain };
    showLevel(this, levelState(level, current));
    for (const name of ['text', 'gain'] as const)
      Object.assign(this.part(name, Label), {
        text: texts[name],
        color: level <= current ? reachedColors[name] : grey,
      });
    this.part('level', Label).text = texts.level;
  }
}

export function LevelLine({ name }: { name: string }): Element {
  return <LevelRow name={name} use={LevelCell} level="level" condition="text" bonus="gain" h={84} />;
}

/** Shows the levels with the next one in view, or where the player has scrolled to. */
export function showLevels(list: InfiniteList, levels: readonly Level[], keepPosition = false): void {
  list.setRows(levels, keepPosition);
  if (keepPosition) return;
  const next = levels.findIndex(({ level, current }) => level > current);
  list.ShowRow(next < 0 ? levels.length - 1 : next);
}
