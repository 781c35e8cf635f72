import type { Attention } from '../../engine';
import { type PageName, pageFolders, seeThroughPages } from './pageTable';

/** The layers of pages. A higher one is drawn above a lower one. */
export enum E_PAGE_LAYER {
  /** All screens and popups of the game. */
  NORMAL = 0,
  /** Login, choice of server and what belongs to them. */
  LOGIN = 1,
  /** Floating tips and the power change. */
  EFFECT = 2,
  /** Agreements, notices and other long texts. */
  TIPS = 3,
  TUTORIAL = 4,
  STORY = 5,
  GUIDE = 6,
  ERROR_MSG = 7,
  /** The waiting overlay. */
  WAIT = 8,
  /** Debug commands. */
  GM = 9,
}

/** What a page does to those below it while it is on top. */
export enum E_PAGE_APPEARANCE {
  /** They stay visible. */
  TRANSPARENT = 0,
  /** They are hidden. */
  SOLID = 1,
}

/** What becomes of a closed page. */
export enum E_PAGE_OP {
  /** It is kept for the next time. */
  HIDE = 0,
  /** It is destroyed after its `clearTime`. */
  DESTROY = 1,
}

/** Groups of pages that can be closed together. The names are those of the group nodes. */
export enum E_FUNCTION {
  NONE = 0,
  MAIN = 1,
  BATTLE = 2,
  PVE = 3,
  TOWER = 4,
  GUILD = 5,
  TRANSFER = 6,
  BAG = 7,
  CHARGE = 8,
  EQUIP = 9,
  TERRITORY = 10,
  PET = 11,
  HERO_HIRE = 12,
  HERO_SELECT = 13,
  ARENA = 14,
  MOUNT = 15,
  CARD = 16,
  BRIGADE = 17,
  FISH = 18,
  GUIDE = 19,
  WAIT = 20,
  EFFECT = 21,
  TIPS = 22,
  SEASON = 23,
  MINE = 24,
  HEROSCAYON = 25,
  CROSS_PVP_ARENA = 26,
}

/** Milliseconds from the closing of a page to its destruction. Opened again in time, it need not be built anew. */
export const UICLEARTIME = 5000;

/** All that the page manager knows about a page. */
export interface PageConfig {
  /** The window's registered name, too. */
  readonly name: PageName;
  /** The layout below the bundle "Prefabs". */
  readonly resPath: string;
  readonly layer: E_PAGE_LAYER;
  readonly appearance: E_PAGE_APPEARANCE;
  readonly onPop: E_PAGE_OP;
  readonly function: E_FUNCTION;
  /** One page of the name at a time, found again when it is opened again. */
  readonly singleton: boolean;
  /** Seconds for which a page that has opened takes no touches. */
  readonly minCloseTime: number;
  /** Milliseconds from closing to destruction; 0: the page manager's own delay. */
  clearTime: number;
  /** The page waits for its turn in the queue of popups. Stays as the last opening set it. */
  team: boolean;
  /** In that queue it passes those that wait. */
  isFirst: boolean;
  /** How much the player still sees of it in the darkness behind a window that stands still. */
  readonly inShade: Attention;
}

type Exception = Partial<Omit<PageConfig, 'name'>>;

const { HIDE } = E_PAGE_OP;
const { SOLID } = E_PAGE_APPEARANCE;

/** Where a page differs from the usual one: a popup over the main screen, destroyed after it was closed. */
const exceptions: { readonly [name in PageName]?: Exception } = {
  // Destroyed at once: a new account must not find the former one's main screen.
  Scene_main: { clearTime: 0.1, inShade: 'frozen' },
  UI_Main: { clearTime: 0.1 },
  // The same: each opening needs a window that has shown nothing yet.
  UI_RoleInfo: { clearTime: 0.1 },
  UI_RolePetInfo: { clearTime: 0.1 },
  UI_DrawHero: { clearTime: 0.1 },
  UI_Transfer_Animation: { clearTime: 0.1, appearance: SOLID },
  UI_guide: { layer: E_PAGE_LAYER.GUIDE },
  UI_Wait: { layer: E_PAGE_LAYER.WAIT },
  UI_TopEffect: { layer: E_PAGE_LAYER.EFFECT },
  // A message that goes by itself is on a layer of its own, so that no page has to wait for its end.
  UI_Toast: { layer: E_PAGE_LAYER.TUTORIAL },
  UI_GetItem: { onPop: HIDE, minCloseTime: 0.3 },
  UI_LootDropExtra: { minCloseTime: 0.3 },
  UI_GetItemBoss: { minCloseTime: 0.3 },
  UI_NetTipDialog: { layer: E_PAGE_LAYER.ERROR_MSG, onPop: HIDE },
  UI_Login: { layer: E_PAGE_LAYER.LOGIN, appearance: SOLID, onPop: HIDE },
  // It opens over the login page, which covers everything below its layer.
  UI_CreateRole: { layer: E_PAGE_LAYER.LOGIN },
  UI_ChooseServer: { layer: E_PAGE_LAYER.LOGIN },
  UI_CadpaAge: { layer: E_PAGE_LAYER.LOGIN },
  UI_ConfirmDialog_Login: { layer: E_PAGE_LAYER.LOGIN },
  UI_Equip_Wear: { onPop: HIDE, minCloseTime: 0.3 },
  UI_Equip_Info: { onPop: HIDE },
  UI_PetSummon: { appearance: SOLID },
  UI_CardSummon: { appearance: SOLID },
  UI_Fish: { appearance: SOLID },
  UI_Story: { layer: E_PAGE_LAYER.STORY },
  Scene_Tower: { appearance: SOLID },
  // A fight goes on behind whatever opens over it.
  Scene_Fight: { inShade: 'live' },
  UI_Battle: { inShade: 'live' },
  UI_GM: { layer: E_PAGE_LAYER.GM },
  UI_Accelerte: { resPath: 'UI/mainPage/window/anvil/UI_Accelerate' },
  UI_Agreement: { layer: E_PAGE_LAYER.TIPS },
  UI_Privacy: { layer: E_PAGE_LAYER.TIPS },
  UI_Notice: { layer: E_PAGE_LAYER.TIPS },
  UI_NotifySetting: { layer: E_PAGE_LAYER.TIPS },
  UI_DramaStory: { layer: E_PAGE_LAYER.GUIDE, resPath: 'UI/mainPage/window/story/UI_Story' },
  UI_Drama: { layer: E_PAGE_LAYER.GUIDE },
  UI_Season_Box_Probability: { layer: E_PAGE_LAYER.TIPS },
};

/** The registry of all pages. */
export class PageConfigs {
  static readonly pages: PageConfig[] = [];
  /** The pages that occlude nothing. */
  static readonly occludes = seeThroughPages;

  /** Fills the registry. `clearTime` is what pages without a delay of their own get. */
  static init(clearTime = UICLEARTIME): void {
    if (PageConfigs.pages.length) return;
    for (const [folder, group, names] of pageFolders) {
      for (const name of names) {
        PageConfigs.pages.push({
          name,
          resPath: `${folder}/${name}`,
          layer: E_PAGE_LAYER.NORMAL,
          appearance: E_PAGE_APPEARANCE.TRANSPARENT,
          onPop: E_PAGE_OP.DESTROY,
          function: E_FUNCTION[group],
          singleton: true,
          minCloseTime: 0.2,
          clearTime,
          team: false,
          isFirst: false,
          inShade: 'idle',
          ...exceptions[name],
        });
      }
    }
  }
}
