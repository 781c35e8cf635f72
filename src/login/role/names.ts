/** Units that a name may take: a letter of the alphabet is one, a Chinese one two. */
const longestName = 12;

/** What of a typed name is allowed: Chinese characters, Latin letters and digits, as many as fit. */
export function allowedName(text: string): string {
  let units = 0;
  let name = '';
  for (const letter of text.replace(/[^\u4e00-\u9fa5a-zA-Z0-9]/g, '')) {
    units += letter.charCodeAt(0) <= 128 ? 1 : 2;
    if (units > longestName) break;
    name += letter;
  }
  return name;
}

/** What of a typed code can be part of one. */
export function allowedCode(text: string): string {
  return text.replace(/[^a-zA-Z0-9]/g, '');
}
