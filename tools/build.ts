// `npm run build`: the static production build in `dist` and what it weighs.
// With `-- wechat` or `-- alipay`: the mini-game in a folder of that name there.
import { readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { build } from 'vite';
import { buildAssets } from './assets';
import { filesBelow, isMain } from './files';
import { buildMiniGame, MINI_GAMES, packageProblems, startPackageSize } from './miniGame';

export async function buildSite(outDir = 'dist'): Promise<void> {
  await buildAssets();
  await build({ build: { outDir, emptyOutDir: true }, logLevel: 'warn' });
}

function report(folder: string): void {
  const kinds = new Map<string, { files: number; bytes: number; packed: number }>();
  for (const file of filesBelow(folder)) {
    const kind = file.slice(file.lastIndexOf('.') + 1);
    const bytes = readFileSync(file);
    const sum = kinds.get(kind) ?? { files: 0, bytes: 0, packed: 0 };
    sum.files++;
    sum.bytes += bytes.length;
    sum.packed += gzipSync(bytes).length;
    kinds.set(kind, sum);
  }
  const kb = (bytes: number) => `${Math.round(bytes / 1024)} KB`.padStart(10);
  console.log(`\n${folder}`);
  for (const [kind, { files, bytes, packed }] of [...kinds].sort((a, b) => b[1].packed - a[1].packed)) {
    console.log(`${kind.padEnd(8)}${String(files).padStart(5)} files${kb(bytes)}${kb(packed)} compressed`);
  }
}

if (isMain(import.meta.url)) {
  const [platform] = process.argv.slice(2);
  if (platform && !MINI_GAMES.includes(platform)) {
    console.error(`There is no build for "${platform}", only for ${MINI_GAMES.join(' and ')}`);
    process.exit(1);
  }
  if (!platform) {
    await buildSite();
    report('dist');
  } else {
    const folder = `dist/${platform}`;
    await buildMiniGame(platform, folder);
    report(folder);
    console.log(`\nStart package: ${startPackageSize(folder)} KB`);
    const problems = packageProblems(folder);
    if (process.env['VITE_PACK_ASSETS_URL']) {
      const { addressProblems, domainsToEnter } = await import('./publishing');
      problems.push(...addressProblems());
      if (!problems.length) console.log(await domainsToEnter());
    } else console.log('For trying it beside `npm start`. docs/publishing.md tells what to set for players.');
    if (problems.length) {
      console.error(`\nThe platform would refuse it:\n  ${problems.join('\n  ')}`);
      process.exit(1);
    }
  }
}
