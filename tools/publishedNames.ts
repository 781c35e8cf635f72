import { createHash } from 'node:crypto';
import { copyFileSync, existsSync, mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import type { Plugin } from 'vite';

const PUBLIC = 'out/public';

/** Folders with files whose own names tell nothing of what is in them. */
const FOLDERS = ['bundles', 'font'];

function plainFiles(): { folder: string; file: string; name: string }[] {
  return FOLDERS.filter(folder => existsSync(`${PUBLIC}/${folder}`)).flatMap(folder =>
    readdirSync(`${PUBLIC}/${folder}`)
      .filter(file => /\.(json|woff2)$/.test(file))
      .map(file => {
        const hash = createHash('sha1')
          .update(readFileSync(`${PUBLIC}/${folder}/${file}`))
          .digest('hex')
          .slice(0, 8);
        return { folder, file, name: file.replace('.', `-${hash}.`) };
      }),
  );
}

/** What `published` of the engine answers. */
export function publishedNames(): Record<string, string> {
  return Object.fromEntries(plainFiles().map(({ file, name }) => [file, name]));
}

/** Lists and fonts keep their names from one build to the next. Players get them under names that tell their content. */
export function nameByContent(): Plugin {
  let isPage = true;
  return {
    name: 'name-by-content',
    config({ build }) {
      isPage = !build?.lib;
      if (!isPage) return { define: { 'globalThis.publishedNames': JSON.stringify(publishedNames()) } };
    },
    transformIndexHtml(page) {
      const html = plainFiles().reduce((text, { folder, file, name }) => {
        return text.replaceAll(`${folder}/${file}`, `${folder}/${name}`);
      }, page);
      const children = `publishedNames=${JSON.stringify(publishedNames())}`;
      return { html, tags: [{ tag: 'script', children, injectTo: 'head-prepend' }] };
    },
    writeBundle({ dir }) {
      if (!isPage) return;
      for (const { folder, file, name } of plainFiles()) {
        mkdirSync(`${dir}/${folder}`, { recursive: true });
        copyFileSync(`${PUBLIC}/${folder}/${file}`, `${dir}/${folder}/${name}`);
        rmSync(`${dir}/${folder}/${file}`, { force: true });
      }
    },
  };
}
