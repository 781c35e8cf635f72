import { canBeIn, ForbiddenWordCfg, harmless, spellingsOf } from './ForbiddenWordCfg';

/**
 * A tree of words by their 16-bit units. It is made within a frame, so its nodes are numbers in flat arrays: each names
 * its unit, its first child and the next child of its parent. Few nodes have more than a handful, but for the root,
 * whose children are found by their unit.
 */
export class Trie {
  private readonly starts = new Uint32Array(0x10000);
  private units = new Uint16Array(0x1000);
  private children = new Uint32Array(0x1000);
  private siblings = new Uint32Array(0x1000);
  private ends = new Uint8Array(0x1000);
  /** Node 0 is none. */
  private count = 1;

  insert(word: string): void {
    let node = 0;
    for (let i = 0; i < word.length; i++)
      node = this.child(node, word.charCodeAt(i)) || this.grow(node, word.charCodeAt(i));
    this.ends[node] = 1;
  }

  /** Does a word of the tree occur in the text, where `counts` takes it? Capital characters count as small ones. */
  search(text: string, counts: (text: string, start: number, end: number) => boolean = () => true): boolean {
    const lower = text.toLowerCase();
    for (let start = 0; start < lower.length; start++) {
      let node = this.starts[lower.charCodeAt(start)]!;
      for (let i = start + 1; node; i++) {
        if (this.ends[node] && counts(lower, start, i)) return true;
        node = i < lower.length ? this.child(node, lower.charCodeAt(i)) : 0;
      }
    }
    return false;
  }

  /** The child of a node, or of the root for 0; 0 if there is none. */
  private child(node: number, unit: number): number {
    if (!node) return this.starts[unit]!;
    let child = this.children[node]!;
    while (child && this.units[child] !== unit) child = this.siblings[child]!;
    return child;
  }

  private grow(parent: number, unit: number): number {
    const node = this.count++;
    if (node === this.units.length) {
      this.units = larger(this.units);
      this.children = larger(this.children);
      this.siblings = larger(this.siblings);
      this.ends = larger(this.ends);
    }
    this.units[node] = unit;
    if (parent) {
      this.siblings[node] = this.children[parent]!;
      this.children[parent] = node;
    } else this.starts[unit] = node;
    return node;
  }
}

function larger<T extends Uint8Array | Uint16Array | Uint32Array>(array: T): T {
  const copy = new (array.constructor as new (length: number) => T)(2 * array.length);
  copy.set(array);
  return copy;
}

/** Judges texts that players write for others when the publisher's own check gives no answer. */
export class ForbiddenWordUtil {
  private static readonly wordTire = new Trie();
  /** The words whose spellings are not in the tree yet. All at once would hold up a slow phone for some frames. */
  private static readonly waiting = new Set(ForbiddenWordCfg);

  /** Does the text hold a blocked word? Neither white space between its characters nor their width hides it. */
  static findWords(text: string): boolean {
    const letters = text.normalize('NFKC').replace(/\s+/g, '').toLowerCase();
    for (const word of ForbiddenWordUtil.waiting) {
      if (!canBeIn(letters, word)) continue;
      for (const spelling of spellingsOf(word)) ForbiddenWordUtil.wordTire.insert(spelling);
      ForbiddenWordUtil.waiting.delete(word);
    }
    return ForbiddenWordUtil.wordTire.search(letters, isWhole);
  }
}

/**
 * Whether what was found in a text is a word, and not cut out of others: 毒品 is in 消毒品, "sb" is in "usb", and "this
 * habit", which has lost its space, holds "shabi". Up to three letters stand by themselves, up to five begin or end what
 * is written in letters.
 */
function isWhole(text: string, start: number, end: number): boolean {
  if (isInHarmless(text, start) || isInHarmless(text, end)) return false;
  const cuts = Number(isInLetters(text, start)) + Number(isInLetters(text, end));
  return cuts <= (end - start < 4 ? 0 : end - start < 6 ? 1 : 2);
}

/** Does the place lie between two characters of a harmless word? */
const isInHarmless = (text: string, index: number): boolean =>
  harmless.some(word => text.slice(Math.max(0, index - word.length + 1), index + word.length - 1).includes(word));

const isInLetters = (text: string, index: number): boolean => /^[a-z]{2}$/.test(text.slice(index - 1, index + 1));

export function buildTrie(words: readonly string[]): Trie {
  const trie = new Trie();
  for (const word of words) trie.insert(word.toLowerCase());
  return trie;
}
