import { assets, game, headlessHost, setErrorSink, setHost } from '../../engine';
import { openAndClose, setUp } from './openings';

/** Bytes in use once everything that can be collected has gone. */
function used(): number {
  globalThis.gc!();
  return process.memoryUsage().heapUsed;
}

/** What an opened and closed popup leaves in memory, over a thousand openings. */
export default async function bench() {
  setHost(headlessHost());
  // No pictures are needed here.
  setErrorSink(() => {});
  assets.source = { json: async () => ({}), image: async () => null, address: file => file };
  game.root.clear();
  setUp();
  for (let i = 0; i < 100; i++) await openAndClose();
  const before = used();
  for (let i = 0; i < 1000; i++) await openAndClose();
  return [{ name: 'window_left_bytes', value: (used() - before) / 1000, unit: 'per opening' }];
}
