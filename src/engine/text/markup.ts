import { isColor, opacityOf, parseColor } from '../display/color';
import type { Run, TextStyle } from './layout';

/** What a tag changes about the style of the text inside it. */
type Change = (style: TextStyle, scale: number) => TextStyle;

/** A text cut at its tags. */
export type Token =
  | { kind: 'text'; text: string; changes: readonly Change[] }
  | { kind: 'image'; src: string; width: number; height: number; changes: readonly Change[] }
  | { kind: 'break'; changes: readonly Change[] };

interface Tag {
  name: string;
  value: string;
  attributes: Record<string, string>;
}

const BLANK = '[\\s\\u00a0]';
const VALUE = `"[^"]*"|'[^']*'|[^\\s\\u00a0>"']+?`;
const TAG = new RegExp(`^<([a-z]+)(?:=(${VALUE}))?((?:${BLANK}+[a-z]+=(?:${VALUE}))*)${BLANK}*/?>`, 'i');
const ATTRIBUTE = new RegExp(`([a-z]+)=(${VALUE})(?=${BLANK}|$)`, 'gi');
const CLOSING = /^<\/([a-z]+)>/i;
const ENTITIES: Record<string, string> = { '&lt;': '<', '&gt;': '>', '&amp;': '&', '&nbsp;': '\u00a0' };

/** Makes outside text (names, chat, notices) safe inside rich text: it shows exactly as it was written. */
export function escapeText(text: string): string {
  return text.replace(/[&<>]/g, sign => ({ '&': '&amp;', '<': '&lt;', '>': '&gt;' })[sign]!);
}

function unquote(value: string): string {
  return /^["']/.test(value) ? value.slice(1, -1) : value;
}

function readTag(text: string): { tag: Tag; length: number } | null {
  const match = TAG.exec(text);
  if (!match) return null;
  const attributes: Record<string, string> = {};
  for (const [, key, value] of (match[3] ?? '').matchAll(ATTRIBUTE)) attributes[key!.toLowerCase()] = unquote(value!);
  return {
    tag: { name: match[1]!.toLowerCase(), value: unquote(match[2] ?? ''), attributes },
    length: match[0].length,
  };
}

/** The change that a tag makes; null for one that is not known or lacks what it needs. */
function changeOf({ name, value, attributes }: Tag): Change | null {
  const { click, param } = attributes;
  const link: Change = click === undefined ? style => style : style => ({ ...style, link: `${click}:${param ?? ''}` });
  const change = plainChange(name, value, attributes);
  return change && ((style, scale) => change(link(style, scale), scale));
}

function plainChange(name: string, value: string, { color, width, size }: Tag['attributes']): Change | null {
  switch (name) {
    case 'color':
      if (!value) return null;
      // A misspelt colour leaves the text as it was.
      if (!isColor(value)) return style => style;
      return style => ({ ...style, color: parseColor(value), opacity: opacityOf(value) });
    case 'size': {
      const wanted = Number(value);
      return wanted > 0 ? (style, scale) => ({ ...style, size: wanted * scale }) : null;
    }
    case 'b':
      return style => ({ ...style, font: { ...style.font, bold: true } });
    case 'i':
      return style => ({ ...style, font: { ...style.font, italic: true } });
    case 'u':
      return style => ({ ...style, underline: true });
    case 'on':
      return style => style;
    case 'outline': {
      const thick = Number(width ?? size ?? 1);
      if (!(thick >= 0)) return null;
      const outline = { color: parseColor(color ?? '#000000'), opacity: opacityOf(color ?? ''), width: thick };
      return style => ({ ...style, outline });
    }
    default:
      return null;
  }
}

/**
 * Reads rich text: `<color=#rrggbb>`, `<size=24>`, `<b>`, `<i>`, `<u>`, `<outline color=#rrggbbaa width=2>`,
 * `<img src='name' width=40 height=40/>`, `<br/>`, and `<on click='handler' param='text'>` for what can be tapped;
 * `click` and `param` may be on the others, too. What is no such tag shows as it is written; `broken` hears of what
 * was probably meant as one.
 */
export function parseMarkup(text: string, broken: (tag: string) => void = () => {}): Token[] {
  const tokens: Token[] = [];
  const open: { name: string; change: Change }[] = [];
  let changes: readonly Change[] = [];
  let plain = '';
  const flush = () => {
    if (plain) tokens.push({ kind: 'text', text: plain, changes });
    plain = '';
  };
  const restyle = () => {
    changes = open.map(entry => entry.change);
  };

  for (let at = 0; at < text.length; ) {
    const sign = text[at]!;
    if (sign === '&') {
      const entity = /^&(?:lt|gt|amp|nbsp);/.exec(text.slice(at, at + 6))?.[0];
      plain += entity ? ENTITIES[entity] : sign;
      at += entity?.length ?? 1;
      continue;
    }
    if (sign !== '<') {
      let end = at + 1;
      while (end < text.length && text[end] !== '<' && text[end] !== '&') end++;
      plain += text.slice(at, end);
      at = end;
      continue;
    }
    const end = text.indexOf('>', at);
    const piece = end < 0 ? '' : text.slice(at, end + 1);
    const closing = CLOSING.exec(piece);
    if (closing) {
      const index = open.findLastIndex(entry => entry.name === closing[1]!.toLowerCase());
      if (index >= 0) {
        flush();
        open.length = index;
        restyle();
        at += piece.length;
        continue;
      }
    }
    const found = closing ? null : readTag(piece);
    const name = found?.tag.name;
    if (found && (name === 'br' || name === 'img')) {
      const { src = '', width, height } = found.tag.attributes;
      if (name === 'br' || src) {
        flush();
        const size = { width: Number(width) || 0, height: Number(height) || 0 };
        tokens.push(name === 'br' ? { kind: 'break', changes } : { kind: 'image', src, ...size, changes });
        at += found.length;
        continue;
      }
    }
    const change = found && changeOf(found.tag);
    if (found && change) {
      flush();
      open.push({ name: name!, change });
      restyle();
      at += found.length;
      continue;
    }
    if (/^<\/?[a-z]/i.test(text.slice(at, at + 3))) broken(text.slice(at, end < 0 ? undefined : end + 1));
    plain += sign;
    at++;
  }
  flush();
  return tokens;
}

/** The tokens in their styles, starting from a base. `scale` shrinks the sizes that tags set. */
export function toRuns(tokens: readonly Token[], base: TextStyle, scale: number): Run[] {
  return tokens.map((token): Run => {
    const style = token.changes.reduce((now, change) => change(now, scale), base);
    if (token.kind === 'text') return { kind: 'text', text: token.text, style };
    if (token.kind === 'break') return { kind: 'break', style };
    const natural = Math.round(style.size * 1.25);
    const width = token.width * scale || token.height * scale || natural;
    return { kind: 'image', src: token.src, width, height: token.height * scale || width, style };
  });
}
