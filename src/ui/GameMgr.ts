import type { KeyVal } from '../core/cellText';
import { COMMON_MSG, EItemId, EItemType, ItemUseType } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { logger } from '../core/Logger';
import { i18nLanguage } from '../core/language';
import { neighbour } from '../core/neighbour';
import { pricesHold } from '../core/newVersion';
import { currentRequest, hasNavigatedAway } from '../core/pendingRequests';
import { TableHelper } from '../core/TableHelper';
import { AttributeCFGUtils, attrName, attrNumString } from '../data/access/attributes';
import { player } from '../data/player';
import type { Row_ItemCfg } from '../data/rows/items';
import { showErrorTip } from './feedback/failure';
import { addPowerAni, showTips } from './feedback/tips';
import { checkForbiddenWords } from './forbiddenWords';
import { showSpine } from './heroFigure';
import type { Joy } from './kit/joy';
import { openUI, openUINoTeam } from './page/opening';
import { UIFramework } from './page/UIFramework';
import { payToWin } from './payToWin';
import { displayLength, truncateString } from './text/displayLength';

/** A reward as the server lists it: item id and count. */
export interface Reward {
  key: number;
  value: number;
}

/** What the common dialog shows and does. What is absent is not shown, or has the usual words. */
export interface DialogData {
  title?: string;
  desc?: string;
  /** With colours and pictures; in place of `desc`. Names that players wrote go through `escapeText`. */
  rich_desc?: string;
  /** A line of two texts with the small icon of an item between them. */
  desObj?: { des1?: string; des_icon?: number; des2?: string };
  /** The item that it costs, and how many; without a number the player's own count shows. */
  costId?: number;
  costNum?: number;
  /** What the text says that a yes costs. */
  price?: { Id: number; num: number };
  propNum?: number;
  confimText?: string;
  cancelText?: string;
  /** Hears the count where there is one to choose. */
  confimCallback?: (count?: number) => void;
  /** Without it there is only the button to confirm. */
  cancelCallback?: (cancelled?: number) => void;
  /** A count to choose, from 1 to `maxNum`. `currNum` follows the choice; one costs `ratio`. */
  slider?: { maxNum: number; currNum: number; ratio: number };
}

const starFrames =
  'green blue purple yellow red gold tehran pinkpurple green_02 blue_02 purple_02 yellow_02 red_02 gold_02 tehran_02 pinkpurple_02'.split(
    ' ',
  );

/** What every feature tells the player with: tips, rewards, dialogs, names and values of attributes. */
export class GameMgr {
  static readonly Instance = new GameMgr();

  init(): void {}

  i18nLanguage = i18nLanguage;
  /** A floating tip with a text or that of a key. Errors of the server are shown by "ErrorCode_" and their code. */
  showTips = showTips;
  addPowerAni = addPowerAni;
  checkForbiddenWords = checkForbiddenWords;
  payToWin = payToWin;
  truncateString = truncateString;
  attrName = attrName;
  attrNumString = attrNumString;
  showSpine = showSpine;

  /** What a refused request means, by its code. */
  showErrorTip = showErrorTip;

  /** One message in the middle that fades out. */
  showError(text: string): void {
    void openUI('UI_Toast', text);
  }

  showUIExpain(textKey: string, titleKey?: string): void {
    void openUI('UI_Explain', textKey, titleKey);
  }

  showCommonDialog(data: DialogData): void {
    void openUI('UI_BuyDialog', data);
  }

  /** Tells where to get an item. */
  showPropsGetWays(itemId: number, needed = 0): void {
    void openUI('UI_PropsGetWays', itemId, needed);
  }

  /** Shows rewards at once, whatever popups wait. Equal items are counted together. An empty list opens no popup. */
  showReward(rewards: readonly Reward[], closed?: () => void, joy?: Joy): void {
    // Players who sign out during an animation leave nothing for the next one.
    const user = neighbour('UserData');
    if (user && !user.userBase.id) return;
    if (rewards.length) void openUINoTeam('UI_GetItem', mergeRewards(rewards), closed, joy);
    else closed?.();
  }

  /**
   * Shows what was paid for. Players who have opened another window before it came are not interrupted: they see it as
   * soon as nothing covers the main screen.
   */
  showBought(rewards: readonly Reward[], closed?: () => void): void {
    const isElsewhere = hasNavigatedAway() && (UIFramework.getTop()?.requestId ?? 0) > currentRequest();
    const waits = rewards.length > 0 && isElsewhere && !UIFramework.instance.getOpen('UI_GetItem');
    if (waits)
      EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.AUTO_POP_WIN, 'UI_GetItem', mergeRewards(rewards), closed);
    else this.showReward(rewards, closed);
  }

  /** Equal items counted together, in the order of their ids. */
  packKVRewards(rewards: readonly Reward[]): Reward[] {
    return mergeRewards(rewards).sort((a, b) => a.key - b.key);
  }

  /**
   * Whether the player owns that many. `showWays` is for what is about to be paid: a popup tells where to get what is
   * missing, and no crystals are spent at prices that may have changed by now.
   */
  checkItemEnough(itemId: number, count: number, showWays = false): boolean {
    if (showWays && itemId === EItemId.spar && count > 0 && !pricesHold()) return false;
    const enough = player.ownNum(itemId) >= count;
    if (!enough && showWays) this.showPropsGetWays(itemId, count);
    return enough;
  }

  attrKeyName(id: number): string | undefined {
    return AttributeCFGUtils.getCFGAttribute(id)?.Name;
  }

  /** Names and values one after another, such as "攻击+12". */
  attrsToStr(attributes: readonly KeyVal[], newLine = false, sign = '+'): string {
    return attributes
      .map(attribute => `${attrName(attribute.key)}${newLine ? '\n' : ''}${sign}${attrNumString(attribute)}`)
      .join('');
  }

  /** The frame around stars, by quality from 1 to 16. */
  getStarFramePath(quality: number): string {
    return `frame/ic_card_${starFrames[quality - 1]}`;
  }

  /** How long a text counts, Chinese characters twice; with a limit, whether it keeps to it. */
  checkStringLength(text: string): number;
  checkStringLength(text: string, limit: number): boolean;
  checkStringLength(text: string, limit?: number): number | boolean {
    const length = displayLength(text);
    return limit === undefined ? length : length <= limit;
  }

  getCurrencyUnit(): string {
    return '￥';
  }

  /** Opens the popup for what can be done with an item of the bag. */
  useItem(item: Row_ItemCfg, closed?: () => void, source?: string): void {
    const type = item.config.ResType;
    if (type === EItemType.head_frame || type === EItemType.head_img) {
      const offer = neighbour('RoleHeadData')?.headOffer(item.configId, type);
      if (offer === 'renew') void openUI('UI_Bag_Renewals', item, closed);
      else if (offer === 'resolve') void openUI('UI_Bag_Resolve', item, closed);
      else void openUI('UI_Bag_Tips', item, closed, source);
      return;
    }
    const pages = {
      [ItemUseType.piece]: 'UI_Bag_Compose',
      [ItemUseType.random]: 'UI_Bag_Use',
      [ItemUseType.choose]: 'UI_Bag_Choose',
    } as const;
    void openUI(pages[item.useType as keyof typeof pages] ?? 'UI_Bag_Tips', item, closed);
  }

  /** For developers: names the stories that the guide asks for and no table has. */
  checkCfg(): void {
    for (const config of TableHelper.getAllConfigs('ForceGuideCfg')) {
      for (const story of [config.FrontStory, config.AfterStory]) {
        if (story && !TableHelper.getTableRow('StoryCfg', story, 'StoryId')) logger.error(`${story}剧情没配置！！！`);
      }
    }
  }
}

/** Equal items counted together, in the order in which they first appear. */
export function mergeRewards(rewards: readonly Reward[]): Reward[] {
  const sums = new Map<number, number>();
  for (const { key, value } of rewards) sums.set(key, (sums.get(key) ?? 0) + Number(value));
  return [...sums].map(([key, value]) => ({ key, value }));
}
