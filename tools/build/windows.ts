import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { join, relative } from 'node:path/posix';
import { filesBelow } from '../files';
import type { BuildStep } from './step';

const output = 'src/ui/page/generated';

/** Lists the window of each page, so that the compiler knows what `openUI` takes and gives. */
const step: BuildStep = {
  name: 'windows',
  inputs: ['src', 'tools/build/windows.ts'],
  outputs: [output],
  async run() {
    const windows: string[] = [];
    for (const file of filesBelow('src').filter(name => /^[^.]+\.tsx?$/.test(name))) {
      for (const [, name] of (await readFile(file, 'utf8')).matchAll(/^export class ((?:UI|Scene)_\w+)/gm)) {
        windows.push(`${name}: import('${relative(output, file).replace(/\.tsx?$/, '')}').${name};`);
      }
    }
    await mkdir(output, { recursive: true });
    const list = `interface PageWindows {\n${windows.join('\n')}\n}`;
    await writeFile(join(output, 'windows.d.ts'), `import '../opening';\ndeclare module '../opening' {\n${list}\n}\n`);
  },
};

export default step;
