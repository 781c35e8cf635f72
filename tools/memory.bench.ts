import type { Page } from 'playwright-core';
import type { PageTour } from '../src/gallery/pageTour';
import type { Figure } from './bench';
import { withBenchPage } from './browser/benchPage';

/** How often every page is opened: as much as a busy player opens in an hour. */
const ROUNDS = 3;
const MB = 1e6;

type Memory = { bytes: number; copies: number };

async function measure(page: Page): Promise<Figure[]> {
  const call = <T>(step: keyof PageTour, ...words: string[]) =>
    page.evaluate<T>(`tour.${step}(${words.map(word => `'${word}'`).join()})`);
  const open = async (name: string) => {
    await call('prepare', name);
    await call('open', name);
    return call<Awaited<ReturnType<PageTour['settle']>>>('settle', name);
  };
  /** Megabytes of what the main screen shows, and of everything on the GPU and beside it while it is open. */
  const mainScreen = async () => {
    const { shown } = await open('UI_Main');
    const { bytes, copies } = await page.evaluate<Memory>('tour.textures');
    await call('close', 'UI_Main');
    return { shown: shown / MB, all: (bytes + copies) / MB };
  };

  const names = await call<string[]>('start', 'all');
  const first = await mainScreen();
  const windows: { name: string; shown: number; drawCalls: number; pictures: number }[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    for (const name of names) {
      const { shown, drawCalls } = await open(name);
      if (!round) windows.push({ name, shown: shown / MB, drawCalls, pictures: await call<number>('watch') });
      await call('close', name);
    }
  }
  const last = await mainScreen();

  windows.sort((a, b) => a.shown - b.shown);
  const largest = windows.at(-1)!;
  const busiest = windows.reduce((most, next) => (next.drawCalls > most.drawCalls ? next : most));
  return [
    { name: 'images_main_screen_mb', value: first.shown, unit: `MB, of ${first.all.toFixed(0)} in memory`, limit: 25 },
    { name: 'images_window_median_mb', value: windows[windows.length >> 1]!.shown, unit: 'MB', limit: 10 },
    { name: 'images_window_largest_mb', value: largest.shown, unit: `MB (${largest.name})`, limit: 35 },
    {
      name: 'images_after_an_hour_mb',
      value: last.all,
      unit: `MB in memory after ${ROUNDS * names.length} openings`,
      limit: 200,
    },
    { name: 'most_draw_calls', value: busiest.drawCalls, unit: `(${busiest.name})`, limit: 8 },
    {
      name: 'pictures_a_second',
      value: windows.reduce((sum, { pictures }) => sum + pictures, 0) / windows.length,
      unit: `that a page draws on average; ${windows.filter(({ pictures }) => pictures < 2).length} of ${windows.length} stand still`,
      limit: 22,
    },
  ];
}

/**
 * How much memory images take, all of them or those that a window shows, and how many pictures are drawn while nobody
 * touches it.
 */
export default () => withBenchPage('memory', `import '/src/gallery/pageTour.ts';`, measure);
