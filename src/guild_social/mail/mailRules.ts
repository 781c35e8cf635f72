import { TableHelper } from '../../core/TableHelper';
import { serverproto } from '../../net/schema';

export type Mail = serverproto.MailContent;

export enum MailState {
  unread = 0,
  read = 1,
  claimed = 3,
}

/** Templates that the client treats specially: attachments that are pets, and a text that names a season. */
export const PET_MAIL = 6;
export const SEASON_RANK_MAIL = 17;

/** How many pets are attached. They may also come in a letter without that template. */
export function petsIn({ configId, rewardList }: Mail): number {
  const isPet = (id: number) =>
    configId === PET_MAIL || TableHelper.getConfig('ItemCfg', id)?.ResType === serverproto.ResType.Res_Pet;
  return rewardList.reduce((sum, { key, value }) => sum + (isPet(key) ? Number(value) : 0), 0);
}

/** What decides about claiming and deleting, for client and server. */
interface Contents {
  state: number;
  rewardList: readonly unknown[];
}

export function canClaim({ state, rewardList }: Contents): boolean {
  return rewardList.length > 0 && state !== MailState.claimed;
}

/** Read, with nothing left to claim: such mails may be deleted. */
export function isDone(mail: Contents): boolean {
  return mail.state !== MailState.unread && !canClaim(mail);
}

/** Unread, read, claimed; the newest first within each. */
export function listOrder(a: Mail, b: Mail): number {
  return a.state - b.state || Number(b.beginTime) - Number(a.beginTime) || b.id - a.id;
}

/** What "claim all" takes: every mail with attachments, and of the pet mails those that fit, first to expire first. */
export function mailsToClaim(mails: readonly Mail[], freePetSlots: number): Mail[] {
  const waiting = mails.filter(canClaim);
  const taken = waiting.filter(mail => !petsIn(mail));
  // All pet mails have one lifetime, so the oldest expires first.
  const petMails = waiting.filter(petsIn).sort((a, b) => Number(a.beginTime) - Number(b.beginTime));
  let room = freePetSlots;
  for (const mail of petMails) {
    const pets = petsIn(mail);
    if (room <= 0 || pets > room) continue;
    room -= pets;
    taken.push(mail);
  }
  return taken;
}
