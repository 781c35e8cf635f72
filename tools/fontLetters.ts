/** The characters of the basic plane that a TrueType font has glyphs for. */
export function lettersOfFont(font: Uint8Array): Set<string> {
  const file = new DataView(font.buffer, font.byteOffset, font.byteLength);
  const letters = new Set<string>();
  const heads = Array.from({ length: file.getUint16(4) }, (_, i) => 12 + i * 16);
  const begin = file.getUint32(heads.find(at => file.getUint32(at) === 0x636d6170 /* cmap */)! + 8);
  for (let i = 0; i < file.getUint16(begin + 2); i++) {
    const table = begin + file.getUint32(begin + 8 + i * 8);
    if (file.getUint16(table) !== 4) continue;
    // Four columns of numbers, one row for each range of characters.
    const column = file.getUint16(table + 6);
    for (let range = table + 14; range < table + 14 + column; range += 2) {
      const first = file.getUint16(range + 2 + column);
      const shift = file.getUint16(range + 2 + column * 2);
      const place = range + 2 + column * 3;
      const offset = file.getUint16(place);
      for (let code = first; code <= file.getUint16(range); code++) {
        const glyph = offset ? file.getUint16(place + offset + (code - first) * 2) : (code + shift) & 0xffff;
        if (glyph) letters.add(String.fromCharCode(code));
      }
    }
  }
  return letters;
}
