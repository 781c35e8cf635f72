import { COMMON_MSG, DATA_CHANGE, EConfirmType, type GUILD_MSG } from '../../core/Enums';
import { escapeText, Label } from '../../engine';
import type { Price } from '../../ui/items/showAffordable';
import { setTone } from '../../ui/kit';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { openUI } from '../../ui/page/opening';
import { E_FUNCTION } from '../../ui/page/PageConfigs';
import { UIFramework } from '../../ui/page/UIFramework';
import type { GuiWindow } from '../../ui/window/GuiWindow';
import { PopWindow } from '../../ui/window/PopWindow';
import type { Member } from './GuildCache';
import { G_GuildData, type GuildData } from './GuildData';

/** The base of the guild's windows. */
export abstract class GuildPopup extends PopWindow {
  protected get guilds(): GuildData {
    return G_GuildData;
  }

  protected get ownId(): string | undefined {
    return G_GuildData.__selfGuildId__;
  }

  /** Listens only while the window is open: a closed one lives on for a while. */
  protected whileOpen(event: GUILD_MSG | COMMON_MSG, handler: (...args: never[]) => unknown): void {
    this.on(event, (...args: unknown[]) => this.__hasShowed__ && handler.apply(this, args as never[]));
  }

  /** Hears every read of the player's guild, for changes that raise no event of their own, such as a member leaving. */
  protected onGuildData(handler: () => unknown): void {
    this.whileOpen(
      COMMON_MSG.DATA_CHANGE,
      (kind: DATA_CHANGE) => kind === DATA_CHANGE.GUILD_DATA && handler.call(this),
    );
  }

  /** Asks the player, and runs `confirmed` after a yes. `loses`: it cannot be undone. `price` is what a yes costs. */
  protected confirm(
    question: string | (() => string),
    confirmed: () => unknown,
    loses = false,
    price?: Price,
  ): Promise<void> {
    return ask(question, () => this.__hasShowed__ && confirmed(), loses, price);
  }

  /** What it asks about may end meanwhile: a member leaves, a shop closes. */
  override OnDisable(): void {
    super.OnDisable();
    endQuestion();
  }
}

async function ask(
  question: string | (() => string),
  confirmed: () => unknown,
  loses: boolean,
  price?: Price,
): Promise<void> {
  const dialog = await openUI('UI_ConfirmDialog', EConfirmType.cancel_and_confirm, question);
  if (!dialog) return;
  if (loses) setTone(dialog.part('btn_confirm'), 'red');
  if (price) dialog.showPrice(price);
  dialog.CallBack = yes => yes && confirmed();
}

const endQuestion = () => UIFramework.instance.getOpen('UI_ConfirmDialog')?.close();

/** Asks before a member is expelled, which is final. */
export function askToExpel({ base }: Member, confirmed: () => unknown): Promise<void> {
  return ask(`确定将${escapeText(base?.playerInfo?.nickName ?? '')}踢出公会吗？`, confirmed, true);
}

/** Closes all windows of the guild and opens this one. */
export async function replaceGuildPages(page: 'UI_Guild' | 'UI_GuildSearch'): Promise<void> {
  // Rows of members ask, too.
  endQuestion();
  await UIFramework.popGroup(E_FUNCTION.GUILD);
  await openUI(page);
}

/** Writes plain labels by their names. */
export function writeLabels(owner: GuiWindow, texts: Record<string, string | number>): void {
  for (const [name, text] of Object.entries(texts)) owner.part(name, Label).text = String(text);
}

/** What an officer wrote in lines, for a place that is two lines high. */
export const inOneLine = (text: string): string => text.replace(/\s*\n\s*/g, ' ');

/** Such as "12/20". */
export function memberCountText(guildId: string | undefined): string {
  const { num, limit } = G_GuildData.getGuildMemberCount(guildId);
  return `${num}/${limit}`;
}

/** Fills a `ListWell` that has a text for when it is empty. */
export function showRows(owner: GuiWindow, rows: readonly unknown[]): void {
  owner.part('root_empty').active = rows.length === 0;
  owner.part('root_list').active = rows.length > 0;
  owner.part('root_list', InfiniteList).setRows(rows, true);
}
