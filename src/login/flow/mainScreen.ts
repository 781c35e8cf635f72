import { fetchFirstPictures, firstHero } from '../../adventure/main/firstPictures';
import { LocalStorage } from '../../core/LocalStorage';
import { assets, game, type Progress, prefabs, rehearse } from '../../engine';
import { pictured } from '../../engine/assets/Atlas';
import { openUI } from '../../ui/page/opening';
import type { PageName } from '../../ui/page/pageTable';
import { firstPages, widgets } from './mainLayouts';

/** What the first taps open. */
const nextPages: readonly PageName[] = ['UI_Home_list', 'UI_LeaderList'];

/** Bundles with the main screen's figures and pictures. Only their lists: the images come as they are shown. */
const lists = ['UIMain', 'Spine', 'Heads'];

/** Bundles that the main screen asks for as it opens. It does not wait for them. */
const widgetLists = ['UIMainWin', 'Items', 'frame', 'Common', 'FunUnlock', 'Equip'];

/** Fetches all these lists, so that pictures can be asked for as soon as the layouts name them. */
export async function openLists(): Promise<void> {
  await Promise.all([assets.findSkeleton(firstHero), ...[...lists, ...widgetLists].map(name => assets.open(name))]);
}

/** Loads layouts with the code of their windows. */
async function loadLayouts(pages: readonly PageName[], progress: Progress): Promise<void> {
  let finished = 0;
  await Promise.all(pages.map(page => prefabs.load(page).then(() => progress(++finished, pages.length))));
}

/** Milliseconds that the player waits for pictures alone. What is later than that appears on the main screen. */
const longestWait = 12_000;

/** The two steps of the loading bar. */
export const preloads = [
  (progress: Progress) => Promise.all([loadLayouts(firstPages, progress), ...lists.map(name => assets.open(name))]),
  (progress: Progress) => Promise.race([fetchFirstPictures(firstPages, progress), game.wait(longestWait)]),
] as const;

/** Main screens differ by what their players wear and are offered. This device remembers the images of the last one. */
const seenKey = 'mainScreenImages';

async function rememberImages(): Promise<void> {
  // After five frames everything on the screen has asked for its pictures.
  for (let i = 0; i < 5; i++) await game.nextFrame();
  const images = assets.seenImages().join();
  if (images !== LocalStorage.get(seenKey, true)) LocalStorage.set(seenKey, images, true);
}

function rememberedImages(): string[] {
  return String(LocalStorage.get(seenKey, true) || '').match(/[^,]+/g) ?? [];
}

/** Fetches the code of the main screen while the player still types. Its layouts need the tables. */
export async function loadCodeAhead(): Promise<void> {
  // The notices open before the main screen.
  await Promise.all([preloads[0](() => {}), prefabs.load('UI_Notice')]);
  await Promise.all([fetchFirstPictures([]), ...widgets.map(name => prefabs.load(name))]);
  await assets.fetchSeen(rememberedImages());
}

/** Fetches the same with all pictures, and then what follows, while the player still looks at the servers. */
export async function loadAhead(): Promise<void> {
  await preloads[0](() => {});
  await Promise.all([openLists(), ...widgets.map(name => prefabs.load(name))]);
  await fetchFirstPictures([...firstPages, ...widgets]);
  await loadLayouts(nextPages, () => {});
}

/**
 * Gets the letters of the main screen drawn and its code compiled, which would hold up its first picture, for as long as
 * there is time for it.
 */
export async function rehearseMainScreen(hasTime = () => true): Promise<void> {
  for (const layout of [...firstPages, ...widgets]) if (hasTime()) await rehearse(layout);
}

/** Opens the guide overlay, the adventure field and the main screen, in this order. */
export async function enterMainScreen(): Promise<void> {
  await openUI('UI_guide');
  const scene = await openUI('Scene_main');
  if (!scene) throw new Error('There is no field');
  await scene.showBg();
  if (!(await openUI('UI_Main'))) throw new Error('There is no UI_Main');
  const begun = game.time;
  const known = rememberedImages();
  if (known.length) await Promise.race([assets.fetchSeen(known), game.wait(longestWait)]);
  await pictured(begun + longestWait - game.time);
  void rememberImages();
}
