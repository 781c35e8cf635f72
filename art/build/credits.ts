import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import { usedIllustrations } from '../library';

/** Somebody whose work is part of the game, as the settings window names them. */
export interface Credit {
  what: string;
  name: string;
  author: string;
  licence: string;
  address: string;
}

interface IconSetInfo {
  name: string;
  author: { name: string; url: string };
  license: { title: string };
}

async function iconSet(packageName: string, what: string, author?: string): Promise<Credit> {
  const file = fileURLToPath(import.meta.resolve(`@iconify-json/${packageName}/info.json`));
  const info = JSON.parse(await readFile(file, 'utf8')) as IconSetInfo;
  return {
    what,
    name: info.name,
    author: author ?? info.author.name,
    licence: info.license.title,
    address: info.author.url,
  };
}

/** Names the makers of everything that is not drawn by this project, as far as the game uses it. */
export async function writeCredits(): Promise<Credit[]> {
  const used = usedIllustrations();
  const credits: Credit[] = [];
  if (used.emoji.length) credits.push(await iconSet('fluent-emoji-flat', '部分物品与表情插画'));
  if (used.glyph.length) {
    credits.push(
      await iconSet(
        'game-icons',
        '技能、符文与印记的图案（已着色）',
        'Lorc, Delapouite & contributors (game-icons.net)',
      ),
    );
  }
  credits.push({
    what: '字体',
    name: 'ZCOOL KuaiLe 站酷快乐体',
    author: 'The ZCOOL KuaiLe Project Authors',
    licence: 'SIL Open Font License 1.1',
    address: 'https://github.com/googlefonts/zcool-kuaile',
  });
  credits.push({
    what: '数字与拉丁字母字体',
    name: 'Fredoka',
    author: 'The Fredoka Project Authors',
    licence: 'SIL Open Font License 1.1',
    address: 'https://github.com/hafontia/Fredoka-One',
  });
  await write('out/public/credits.json', JSON.stringify(credits, null, 2));
  const rows = credits.map(
    ({ what, name, author, licence, address }) => `- ${what}: [${name}](${address}) by ${author}, ${licence}`,
  );
  const intro = 'Written by the art step from what the game uses. Everything else is drawn and played by this project.';
  await write('art/CREDITS.md', `# Credits\n\n${intro}\n\n${rows.join('\n')}\n`);
  return credits;
}

async function write(file: string, text: string): Promise<void> {
  await mkdir(dirname(file), { recursive: true });
  const before = await readFile(file, 'utf8').catch(() => '');
  if (before !== text) await writeFile(file, text);
}
