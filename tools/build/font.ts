import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { copyFile, mkdir, readdir, readFile, rm, stat, writeFile } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import subsetFont from 'subset-font';
import { common } from '../../content/texts/common';
import { withStandIns } from '../../src/engine/text/layout';
import { STAR } from '../../src/engine/text/star';
import { filesBelow } from '../files';
import { lettersOfFont } from '../fontLetters';
import { renamed } from '../fontName';
import type { BuildStep } from './step';

const chinese = fileURLToPath(
  import.meta.resolve('@expo-google-fonts/zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf'),
);
/** Digits and Latin letters: the Chinese face draws a zero that reads as a missing character. */
const latin = fileURLToPath(import.meta.resolve('@expo-google-fonts/fredoka/500Medium/Fredoka_500Medium.ttf'));
const folder = 'out/public/font';
/** The chat platforms read no compressed fonts. */
const plainFolder = 'out/font';
const cacheFolder = 'out/cache/font';

const ascii = String.fromCharCode(...Array.from({ length: 95 }, (_, i) => 32 + i));
const latinSigns = '¥‹›';
const punctuation = '，。！？、；：“”‘’（）《》〈〉【】「」『』…—·～￥¥％＋－×÷＝／°';

/** Players read nothing of this: logs, the pages for developers, and the words that no name may hold. */
const unread = /^src\/(net|gallery|data\/words)\//;
/** Texts of these files are seen before the main font has arrived. */
const early = /^(src\/(login\/flow\/(UI_Login|LoginFlow)|game\/Launcher|ui\/feedback\/)|server\/game\/Zones)/;
const everywhere = ['content', 'src', 'server'];
const earlyWords =
  '星野冒险挂机也能变强的奇幻旅程进入游戏加载中正在登录服务器点击换区公告适龄提示已阅读并同意用户协议隐私政策和退出重试确定取消网络错误连接失败更新版本账号密码首充请稍候推荐新火爆维护流畅请竖屏游玩' +
  // Texts are centred by the measures of this character.
  '国';

/** Stands at the foot of the login screen. */
const loginNotes = common.txt_codeinfo_01 + common.txt_codeinfo_02;

/** The 3755 characters of everyday Chinese, for names and chat. */
function everyday(): string {
  const decoder = new TextDecoder('gb2312');
  let text = '';
  for (let row = 0xb0; row <= 0xd7; row++) {
    for (let cell = 0xa1; cell <= 0xfe; cell++)
      text += decoder.decode(new Uint8Array([row, cell])).replace('\ufffd', '');
  }
  return text;
}

/** All characters outside ASCII in the quoted texts of the sources, comments aside. */
function charactersIn(code: string): string {
  const text = code.replace(/\/\*[\s\S]*?\*\//g, '').replace(/(^|[^:'"`])\/\/.*$/gm, '$1');
  return [...new Set(text.match(/[^\p{ASCII}\p{Cc}\p{Emoji_Presentation}]/gu) ?? [])].sort().join('');
}

function sourcesIn(places: string[]): string[] {
  return places.flatMap(filesBelow).filter(file => /\.(ts|tsx|json)$/.test(file) && !file.includes('.test.'));
}

function lettersOf(places: string[], which = /./): string {
  const files = sourcesIn(places).filter(file => which.test(file));
  return charactersIn(files.map(file => readFileSync(file, 'utf8')).join('\n'));
}

/** The characters in quoted texts that the game cannot draw. Each phone would draw them as it likes, after a long search. */
export function undrawable(code: string): string[] {
  drawn ??= new Set([...ascii, ...latinSigns, STAR, ...lettersOfFont(readFileSync(chinese))]);
  return [...withStandIns(charactersIn(code))].filter(letter => !drawn!.has(letter));
}
let drawn: Set<string> | undefined;

/** The files whose texts hold such characters. */
export function undrawableTexts(): string[] {
  return sourcesIn(everywhere).flatMap(file => {
    const letters = unread.test(file) ? [] : undrawable(readFileSync(file, 'utf8'));
    return letters.length ? [`${file}: the game's fonts have no ${letters.join(' ')}`] : [];
  });
}

async function write(name: string, source: string, letters: string): Promise<number> {
  const unique = [...new Set(letters)].sort().join('');
  const font = await readFile(source);
  const hash = createHash('sha1').update(font).update(unique).update(String(renamed)).digest('hex').slice(0, 12);
  const cached = `${cacheFolder}/${name}-${hash}`;
  if (!existsSync(`${cached}.ttf`)) {
    await mkdir(cacheFolder, { recursive: true });
    for (const old of await readdir(cacheFolder)) if (old.startsWith(`${name}-`)) await rm(`${cacheFolder}/${old}`);
    await writeFile(`${cached}.woff2`, await subsetFont(font, unique, { targetFormat: 'woff2' }));
    const plain = await subsetFont(font, unique, { targetFormat: 'sfnt' });
    await writeFile(`${cached}.ttf`, renamed(plain, `Xingye ${name.replace('_', ' ')}`));
  }
  await mkdir(folder, { recursive: true });
  await mkdir(plainFolder, { recursive: true });
  await copyFile(`${cached}.ttf`, `${plainFolder}/${name}.ttf`);
  await copyFile(`${cached}.woff2`, `${folder}/${name}.woff2`);
  return (await stat(`${cached}.woff2`)).size;
}

/**
 * The display font in three parts: `latin.woff2` holds digits and Latin letters, `start.woff2` the Chinese ones of the
 * loading and login screens, `main_font.woff2` those of all texts and of everyday Chinese. Rarer characters show in the
 * system's font.
 */
const step: BuildStep = {
  name: 'font',
  inputs: [...everywhere, 'tools/build/font.ts', 'tools/fontName.ts', 'tools/fontLetters.ts'],
  outputs: ['latin', 'start', 'main_font'].flatMap(name => [`${folder}/${name}.woff2`, `${plainFolder}/${name}.ttf`]),
  async run() {
    const faults = undrawableTexts();
    if (faults.length) throw new Error(faults.join('\n'));
    const sizes = {
      latin: await write('latin', latin, ascii + latinSigns),
      start: await write('start', chinese, earlyWords + loginNotes + lettersOf(['src', 'server'], early)),
      main_font: await write('main_font', chinese, punctuation + everyday() + lettersOf(everywhere)),
    };
    const told = Object.entries(sizes).map(([name, bytes]) => `${name} ${(bytes / 1024).toFixed(0)} KB`);
    console.log(`font: ${told.join(', ')}`);
  },
};

export default step;

if (import.meta.filename === process.argv[1]) await step.run();
