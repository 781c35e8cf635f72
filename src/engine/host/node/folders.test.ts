import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { assets } from '../../index';
import { folderSource, layoutsBelow } from './folders';

it('finds bundles and layouts on disk', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'folders-'));
  const sprites = { a: { a: 0, x: 0, y: 0, w: 8, h: 4 } };
  writeFileSync(
    join(folder, 'disk.json'),
    JSON.stringify({ atlases: [{ file: 'x', width: 8, height: 8, scale: 1 }], sprites }),
  );
  writeFileSync(join(folder, 'Thing.prefab.tsx'), 'export default { create: () => null };');
  writeFileSync(join(folder, 'Other.tsx'), '');
  assets.source = folderSource(folder);
  expect((await assets.findPicture('disk/a'))?.width).toBe(8);
  const layouts = layoutsBelow(folder);
  expect(Object.keys(layouts)).toEqual(['Thing.prefab.tsx']);
});
