import { fetchFirstPictures } from '../../adventure/main/firstPictures';
import { assets, type Progress, prefabs } from '../../engine';
import { openUI } from '../../ui/page/opening';
import type { PageName } from '../../ui/page/pageTable';
import type { UIbase } from '../../ui/window/UIbase';

/** What stands there when the login page is gone, and what the first taps open. */
const firstPages: readonly PageName[] = ['UI_guide', 'Scene_main', 'UI_Main'];
const nextPages: readonly PageName[] = ['UI_Home_list', 'UI_LeaderList'];

/** Bundles with the main screen's figures and pictures. Only their lists: the images come as they are shown. */
const lists = ['UIMain', 'Spine', 'Heads'];

/** Layouts and bundles that the main screen asks for as it opens. It does not wait for them. */
const widgets = [
  'item_redpoint',
  'item_redpoint_point',
  'item_redpoint_hint',
  'item_dropEquip',
  'npc_role',
  'UI_MainActivity',
  'item_season_UImain',
  'item_herald',
  'item_notice',
  'chat_entrace',
  'pet_head_item',
  'textBubble_lootdrop_boss',
  'item_privilegeCard',
  'item_powerChange',
];
const widgetLists = ['UIMainWin', 'Items', 'frame'];

/** Loads layouts with the code of their windows. */
async function loadLayouts(pages: readonly PageName[], progress: Progress): Promise<void> {
  let finished = 0;
  await Promise.all(pages.map(page => prefabs.load(page).then(() => progress(++finished, pages.length))));
}

/** The two steps of the loading bar. */
export const preloads = [
  (progress: Progress) => Promise.all([loadLayouts(firstPages, progress), ...lists.map(name => assets.open(name))]),
  (progress: Progress) => loadLayouts(nextPages, progress),
] as const;

/** Fetches the same, and then the widgets, while the player still looks at the servers. */
export function loadAhead(): void {
  void preloads[0](() => {})
    .then(() => Promise.all([fetchFirstPictures(firstPages), preloads[1](() => {})]))
    .then(() =>
      Promise.all([...widgets.map(name => prefabs.load(name)), ...widgetLists.map(name => assets.open(name))]),
    )
    .catch(() => {});
}

/** Opens the guide overlay, the adventure field and the main screen, in this order. */
export async function enterMainScreen(): Promise<void> {
  await openUI('UI_guide');
  const scene = await openUI<UIbase & { showBg(): unknown }>('Scene_main');
  if (!scene) throw new Error('There is no field');
  await scene.showBg();
  if (!(await openUI('UI_Main'))) throw new Error('There is no UI_Main');
}
