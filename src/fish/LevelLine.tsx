import { type Element, Label, register, whole } from '../engine';
import { Text } from '../ui/kit';
import { InfiniteCell } from '../ui/lists/InfiniteCell';

export interface Level {
  level: number;
  text: string;
  gain: string;
  reached: boolean;
}

const reachedColors = { level: '#8D562C', text: '#93683E', gain: '#39A762' };
const grey = '#8d8d8d';

/** A level of the tank or the collection with what it grants; grey until it is reached. */
export class LevelCell extends InfiniteCell {
  static {
    register(LevelCell, 'FishLevelCell');
  }

  override UpdateContent({ level, text, gain, reached }: Level): void {
    const texts = { level: `${level}级`, text, gain };
    for (const name of ['level', 'text', 'gain'] as const)
      Object.assign(this.part(name, Label), { text: texts[name], color: reached ? reachedColors[name] : grey });
  }
}

export function LevelLine({ name }: { name: string }): Element {
  return (
    <node name={name} w={610} h={66} use={LevelCell}>
      <sprite src="ui/card" margins={whole} />
      <node margins={{ x: 0, y: 0 }}>
        <Text name="level" x={-250} />
        <Text name="text" size={25} x={-56} />
        <Text name="gain" size={25} maxWidth={196} x={192} />
      </node>
    </node>
  );
}
