/** The name records that tell a font from others, by kind. Other records stay as they are. */
const names: Record<number, (name: string) => string> = {
  /** Family. */
  1: name => name,
  /** Unique name. */
  3: name => name,
  /** Whole name. */
  4: name => name,
  /** PostScript name. */
  6: name => name.replaceAll(' ', '-'),
};

const utf16 = (text: string) =>
  Uint8Array.from([...text].flatMap(letter => [letter.charCodeAt(0) >> 8, letter.charCodeAt(0)]));

/** Sum of the four-byte numbers, as fonts have it for each table. */
function checksum(data: Uint8Array): number {
  const view = new DataView(data.buffer, data.byteOffset, data.byteLength);
  let sum = 0;
  for (let at = 0; at < data.length; at += 4) sum = (sum + view.getUint32(at)) >>> 0;
  return sum;
}

/** A TrueType font under another name, in Latin letters. iPhones know only one font of each name. */
export function renamed(font: Uint8Array, name: string): Uint8Array {
  const old = new DataView(font.buffer, font.byteOffset, font.byteLength);
  const entries = new Map<string, number>();
  for (let at = 12; at < 12 + old.getUint16(4) * 16; at += 16) {
    entries.set(String.fromCharCode(...font.subarray(at, at + 4)), at);
  }
  const entry = entries.get('name')!;
  const table = old.getUint32(entry + 8);
  const texts = table + old.getUint16(table + 4);
  const records = Array.from({ length: old.getUint16(table + 2) }, (_, i) => {
    const at = table + 6 + i * 12;
    const begin = texts + old.getUint16(at + 10);
    const write = names[old.getUint16(at + 6)];
    const text = write ? utf16(write(name)) : font.subarray(begin, begin + old.getUint16(at + 8));
    return { head: font.subarray(at, at + 8), text };
  });

  // The new table goes to the end of the file, and the old one is left where nobody looks.
  const begin = Math.ceil(font.length / 4) * 4;
  const heads = 6 + records.length * 12;
  const length = records.reduce((sum, { text }) => sum + text.length, heads);
  const file = new Uint8Array(begin + Math.ceil(length / 4) * 4);
  const view = new DataView(file.buffer);
  file.set(font);
  view.setUint16(begin + 2, records.length);
  view.setUint16(begin + 4, heads);
  let offset = 0;
  for (const [i, { head, text }] of records.entries()) {
    const at = begin + 6 + i * 12;
    file.set(head, at);
    view.setUint16(at + 8, text.length);
    view.setUint16(at + 10, offset);
    file.set(text, begin + heads + offset);
    offset += text.length;
  }
  view.setUint32(entry + 4, checksum(file.subarray(begin)));
  view.setUint32(entry + 8, begin);
  view.setUint32(entry + 12, length);
  const whole = view.getUint32(entries.get('head')! + 8) + 8;
  view.setUint32(whole, 0);
  view.setUint32(whole, 0xb1b0afba - checksum(file));
  return file;
}
