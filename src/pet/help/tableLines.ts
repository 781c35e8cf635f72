import { Label } from '../../engine';
import type { UIbase } from '../../ui/window/UIbase';

/** Writes the labels of a table line. The line that holds now is dark with a green value, all others are pale. */
export function writeLine(line: UIbase, texts: Record<string, string>, valueName: string, current: boolean): void {
  for (const [name, text] of Object.entries(texts)) {
    const color = current ? (name === valueName ? '#00ab65' : '#753611') : '#a2734a';
    Object.assign(line.part(name, Label), { text, color });
  }
}
