import { beforeEach, describe, expect, it } from 'vitest';
import { assets, build, escapeText, game, Label, type Node, RichText, setErrorSink } from '../index';
import type { Element } from '../jsx/element';
import { glyphs } from './glyphs';
import { parseMarkup } from './markup';

const errors: string[] = [];

function show(element: Element): Node {
  const node = build(element);
  game.root.addChild(node);
  return node;
}

/** The characters of each line. */
function lines(node: Node): string[] {
  const text = node.get(Label) ?? node.get(RichText)!;
  const found: string[] = Array.from({ length: text.lineCount }, () => '');
  for (const piece of text.pieces) found[piece.line] += piece.src ? '#' : piece.letters.join('');
  return found;
}

beforeEach(() => {
  game.root.clear();
  errors.length = 0;
  setErrorSink(message => errors.push(message));
});

describe('labels', () => {
  it('know their size at once', () => {
    const node = show(<label text="星野" size={20} />);
    expect([node.width, node.height]).toEqual([40, 26]);
    node.get(Label)!.text = '星野冒险\n好';
    expect([node.width, node.height]).toEqual([80, 52]);
    node.get(Label)!.letterSpacing = 5;
    expect(node.width).toBe(95);
    node.get(Label)!.text = '';
    expect(node.width).toBe(0);
  });

  it.each([
    ['no comma begins a line', 100, '一二三四五，六七', ['一二三四', '五，六七']],
    ['no bracket ends one', 100, '一二三四（五）', ['一二三四', '（五）']],
    ['words stay whole, blanks go', 110, 'one two three', ['one two ', 'three']],
    ['a word longer than the line breaks anywhere', 60, 'abcdefghij', ['abcde', 'fghij']],
    ['no character stands alone on the last line', 160, '一二三四五六七八九。', ['一二三四五六七', '八九。']],
    ['no-break spaces hold', 100, '一二三 四\u00a0五', ['一二三 ', '四\u00a0五']],
    ['joined letters stay together', 40, '👨‍👩‍👧👨‍👩‍👧好', ['👨‍👩‍👧👨‍👩‍👧', '好']],
  ])('wrap so that %s', (_what, width, text, expected) => {
    expect(lines(show(<label text={text} size={20} w={width} />))).toEqual(expected);
  });

  it('are centred by what is seen: blanks where a line wraps take no room', () => {
    const label = show(<label text="一二三 四五六" size={20} w={80} />).get(Label)!;
    expect(label.pieces.map(piece => piece.x)).toEqual([0, 0]);
  });

  it('even out their lines when told to, but take no further line for it', () => {
    const text = '一二三四五六七八九十一二';
    expect(lines(show(<label text={text} size={20} w={210} balanced />))).toEqual(['一二三四五六', '七八九十一二']);
    expect(lines(show(<label text="一二三" size={20} w={210} balanced />))).toEqual(['一二三']);
  });

  it('shrink into their box, on more lines where there is room', () => {
    const label = show(<label text="一二三四五六七八九十" size={40} w={200} h={40} />).get(Label)!;
    expect(label.sizeInUse).toBe(20);
    label.node.height = 80;
    expect([label.sizeInUse > 20, label.lineCount]).toEqual([true, 2]);
    label.text = '一二';
    expect(label.sizeInUse).toBe(40);
  });

  it('grow in one line, and shrink only beyond its greatest width', () => {
    const label = show(<label text="一二" size={40} fit="line" maxWidth={200} />).get(Label)!;
    expect([label.sizeInUse, label.node.width]).toEqual([40, 80]);
    label.text = '一二三四五六七八九十';
    expect([label.sizeInUse, label.lineCount, label.node.width]).toEqual([20, 1, 200]);
  });
});

it('glyphs fill few images, however many sizes a text goes through', () => {
  let images = 0;
  const box = { actualBoundingBoxLeft: 0, actualBoundingBoxRight: 30, actualBoundingBoxAscent: 30 };
  glyphs.createContext = () => {
    images++;
    const measureText = () => ({ ...box, width: 30, actualBoundingBoxDescent: 5 });
    return { measureText, fillText: () => {}, clearRect: () => {} } as never;
  };
  const font = { family: 'x', bold: false, italic: false };
  for (let size = 20; size < 80; size += 0.01) {
    game.step(1 / 60);
    for (const digit of '0123456789') glyphs.glyph(glyphs.set(font, size, 0), digit, font, size, 0);
  }
  glyphs.createContext = undefined;
  expect(images).toBeLessThan(20);
});

describe('rich text', () => {
  const plain = (text: string) =>
    parseMarkup(text)
      .map(token => (token.kind === 'text' ? token.text : token.kind === 'image' ? `[${token.src}]` : '/'))
      .join('');

  it.each([
    ['<color=#0fe263>绿</color>的', '绿的'],
    ['<outline width=3 color=#000000CC>边</outline>', '边'],
    ["<img src='ic_res_spar'\u00a0\u00a0width=40\u00a0\u00a0height=40/>", '[ic_res_spar]'],
    ['一<br/>二<br>三', '一/二/三'],
    ['a &lt;b&gt; &amp; &nbsp;c &copy;', 'a <b> & \u00a0c &copy;'],
    ['1 < 2 > 0', '1 < 2 > 0'],
    ['<color>x</color>', '<color>x</color>'],
    ['</b>x<b', '</b>x<b'],
    ['<script src=x>y</script>', '<script src=x>y</script>'],
    ['<size=-3>x<size=big>', '<size=-3>x<size=big>'],
    ['<<b>x</b>>', '<x>'],
    ['<color=#alfd7d>misspelt</color>', 'misspelt'],
    [escapeText('<b>&amp;</b>'), '<b>&amp;</b>'],
  ])('reads %s', (text, expected) => {
    expect(plain(text)).toBe(expected);
  });

  it('tells of a broken tag once, not of other signs', () => {
    const text = '1 < 2 <colour=red>红</color> <b>粗';
    for (const end of ['', '！']) expect(lines(show(<rich name="t" text={text + end} />))).toHaveLength(1);
    expect(errors).toEqual([
      'The text of "t" has a broken tag: <colour=red>',
      'The text of "t" has a broken tag: </color>',
    ]);
  });

  it('gets through long broken tags', () => {
    const broken = [`<color=#fff${' a=b'.repeat(50_000)} =>`, '<'.repeat(50_000), `<img ${' '.repeat(50_000)}=>`];
    for (const text of broken) expect(plain(text) === text).toBe(true);
  });

  it('gives each piece its style, and the closing of an outer tag ends the inner ones', () => {
    const node = show(<rich size={20} color="#111111" text="a<color=#222222><b>b</color>c" />);
    const styles = node.get(RichText)!.pieces.map(({ letters, style }) => [letters[0], style.color, style.font.bold]);
    expect(styles).toEqual([
      ['a', 0x111111, false],
      ['b', 0x222222, true],
      ['c', 0x111111, false],
    ]);
  });

  it('lets links be tapped and everything else through', () => {
    const heard: string[] = [];
    const below = show(<node x={100} y={100} w={400} h={100} />);
    below.on('touch-end', () => heard.push('below'));
    const node = show(<rich x={100} y={100} size={20} text="读<on click='open' param='terms'>协议</on>吧" />);
    node.get(RichText)!.tapped = (param, handler) => heard.push(`${handler} ${param}`);
    for (const x of [110, 70]) {
      game.touch.start(1, x, 100);
      game.touch.end(1, x, 100);
    }
    expect(heard).toEqual(['open terms', 'below']);
  });

  it('shows pictures as soon as they are there and reports missing ones once', async () => {
    assets.source = {
      address: file => file,
      json: async () => ({
        atlases: [{ file: 'a', width: 64, height: 64, scale: 1 }],
        sprites: { gem: { a: 0, x: 0, y: 0, w: 32, h: 32 } },
      }),
      image: async () => null,
    };
    const node = show(<rich size={20} text="<img src='icons/gem' width=50 height=30/>x<img src='icons/none'/>" />);
    expect([node.width, node.height]).toEqual([50 + 0.56 * 20 + 25, 30]);
    await new Promise(resolve => setTimeout(resolve));
    node.get(RichText)!.text += '!';
    await new Promise(resolve => setTimeout(resolve));
    expect(errors).toEqual(['There is no "none" in bundle "icons"']);
  });
});
