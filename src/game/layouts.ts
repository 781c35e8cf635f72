import { host, persist, prefabs } from '../engine';

let asked = false;

/** A page that stood open while a new version came misses the code that it has not fetched yet, for ever. */
async function offerNewVersion(): Promise<void> {
  if (asked || !(await host().isReplaced?.())) return;
  asked = true;
  const content = '游戏已更新，请重新进入';
  await host().showModal({ title: '提示', content, showCancel: false, confirmText: '重新进入' });
  host().restart();
}

async function load(file: () => Promise<unknown>): Promise<unknown> {
  try {
    return await persist(file);
  } catch (error) {
    offerNewVersion().catch(() => {});
    throw error;
  }
}

// Every layout is a file of its own, fetched when it is first needed.
const files = Object.entries(import.meta.glob(['../**/*.prefab.tsx', '!../gallery/**']));
prefabs.add(Object.fromEntries(files.map(([file, fetch]) => [file, () => load(fetch)])));
