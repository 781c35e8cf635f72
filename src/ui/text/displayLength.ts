/** Chinese characters count as two, everything else as one. */
function widthOf(unit: number): number {
  return unit >= 0x4e00 && unit <= 0x9fa5 ? 2 : 1;
}

/** How long a text is for the rules about names. */
export function displayLength(text: string): number {
  let length = 0;
  for (let i = 0; i < text.length; i++) length += widthOf(text.charCodeAt(i));
  return length;
}

/** The longest beginning of the text that is no longer than the limit. A character is never cut in two. */
export function truncateString(text: string, limit: number): string {
  let length = 0;
  let kept = '';
  for (const letter of text) {
    length += displayLength(letter);
    if (length > limit) break;
    kept += letter;
  }
  return kept;
}
