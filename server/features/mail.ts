import { EGlobalId, EUnlockId } from '../../src/core/Enums';
import { canClaim, isDone, MailState } from '../../src/guild_social/mail/mailRules';
import { CMD, type Properties, serverproto } from '../../src/net/schema';
import { DAY } from '../game/calendar';
import { wholeNumber } from '../game/commands';
import type { Feature } from '../game/Feature';
import { part, zoneOf } from '../game/Role';
import { alwaysOpen, refuse, request } from '../game/requests';
import { shared } from '../game/shared';
import type { Turn } from '../game/Turn';
import type { World } from '../game/World';
import { type Amount, checkAmounts, give, hasRoom, isItem, listOf, summed } from './items';

const { ErrorCode } = serverproto;

const WELCOME: Letter = { template: 1, items: listOf({ spar: 50, stamina: 30, renameTicket: 1 }) };

/** A mail to be sent: a row of `MailCfg` with the values of its placeholders, or a title and text of its own. */
export interface Letter {
  template?: number;
  args?: readonly (string | number)[];
  title?: string;
  content?: string;
  items?: readonly Amount[];
  /** Its `beginTime`; by default the time of the work that sends it. */
  time?: number;
}

/** In the form in which clients get it. */
interface Mail {
  id: number;
  configId: number;
  title: string;
  content: string;
  paramList: string[];
  state: number;
  /** Milliseconds since 1970. The days until it expires begin then. 0 while it waits for its player to come. */
  beginTime: number;
  rewardList: Amount[];
}

/** By role id, oldest mail first. Apart from the role, which is read and compared at every request. */
const mailboxes = shared<{ mails: Mail[]; lastId: number }>('mailboxes', () => ({ mails: [], lastId: 0 }));
const welcomed = part('mail', () => ({ welcomed: false }));

function expiryOf({ game: { tables }, now }: World, { configId, beginTime }: Mail): number {
  const days = tables.row('MailCfg', configId)?.Time || tables.globalNumber(EGlobalId.mailExpiryDays);
  return (beginTime || now) + days * DAY;
}

/** Tells the client of a change, and sets the job for the mail that now expires first. */
function announce(world: World, uid: string, change: Properties<serverproto.SCMailChangeNtf>): void {
  const { mails } = mailboxes.edit(world, uid);
  world.tellAll([uid], CMD.SC_MAIL_CHANGE_NTF, { ...change, totalMailCount: mails.length });
  if (mails.length) world.schedule('mailExpires', uid, Math.min(...mails.map(mail => expiryOf(world, mail))));
  else world.cancel('mailExpires', uid);
}

/** Takes mails out of a mailbox and gives their ids. */
function remove(world: World, uid: string, goes: (mail: Mail) => boolean): number[] {
  const box = mailboxes.edit(world, uid);
  const gone = box.mails.filter(goes);
  box.mails = box.mails.filter(mail => !gone.includes(mail));
  return gone.map(({ id }) => id);
}

/**
 * Sends a mail to a role of any zone, online or not. Mail for anybody else, such as a resident, is dropped.
 * A full mailbox gives up the oldest mails that the player is done with. All others stay until the date that they show,
 * also beyond the mailbox's size.
 */
export function sendMail(from: World, uid: string, letter: Letter): void {
  const { template = 0, args = [], title = '', content = '', items = [], time = from.now } = letter;
  const { tables, roles } = from.game;
  checkAmounts(items);
  // A template that has left the tables keeps nobody from what comes with it.
  if (!template && !title) refuse(ErrorCode.ERROR_MAIL_NO_MAIL);
  // Such a mail could never be claimed, and would block a claim of all.
  if (!items.every(({ key }) => isItem(tables, key))) refuse(ErrorCode.ERROR_ITEM_NOT_FOUND);
  if (!roles.json(uid)) return;
  const world = from.inZone(zoneOf(uid));
  const box = mailboxes.edit(world, uid);
  const surplus = box.mails.length + 1 - tables.globalNumber(EGlobalId.mailboxSize);
  const oldest = box.mails.filter(isDone).slice(0, Math.max(0, surplus));
  const delMailList = remove(world, uid, mail => oldest.includes(mail));
  const mail: Mail = {
    id: ++box.lastId,
    configId: template,
    title,
    content,
    paramList: args.map(String),
    state: MailState.unread,
    beginTime: time,
    rewardList: summed(items).filter(({ value }) => value > 0),
  };
  box.mails.push(mail);
  announce(world, uid, { addMailList: [{ ...mail }], delMailList });
}

/**
 * Mails a role what is its own, if there is anything. Jobs and others' work on the role also bring such mail while its
 * player is away: then it waits for the next login.
 */
export function mailEarned(turn: Turn, items: readonly Amount[], letter: Letter): void {
  const time = turn.isConnected(turn.role.id) ? turn.game.clock.now() : 0;
  if (items.length) sendMail(turn, turn.role.id, { ...letter, items, time });
}

/**
 * Mails a role what it has earned and not claimed before it lapses, if there is anything: with a template, or with a
 * text that names what it is from.
 */
export function mailUnclaimed(turn: Turn, items: readonly Amount[], from: number | string, ...args: number[]): void {
  const text = { title: `${from}奖励补发`, content: `您有未领取的${from}奖励，现已为您补发。` };
  mailEarned(turn, items, typeof from === 'number' ? { template: from, args } : text);
}

/** The sender's mails with these ids. One that has expired meanwhile is left out; none at all is refused. */
function named(turn: Turn, ids: readonly number[]): Mail[] {
  const mails = mailboxes.edit(turn, turn.role.id).mails.filter(({ id }) => ids.includes(id));
  return mails.length ? mails : refuse(ErrorCode.ERROR_MAIL_NO_MAIL);
}

function setState(turn: Turn, mails: readonly Mail[], state: number): void {
  if (!mails.length) return;
  for (const mail of mails) mail.state = state;
  announce(turn, turn.role.id, { mailStateList: mails.map(({ id }) => ({ key: id, value: state })) });
}

/** System messages, and the rewards that other features settle while the player may be away. */
export const mail: Feature = {
  unlock: EUnlockId.mail,

  requests: [
    alwaysOpen(
      request(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK, turn => {
        const { mails } = mailboxes.edit(turn, turn.role.id);
        return { mailList: mails, totalMailCount: mails.length };
      }),
    ),

    request(CMD.CS_MAIL_READ_REQ, CMD.SC_MAIL_READ_ACK, (turn, { mailIdList }) => {
      const unread = named(turn, mailIdList).filter(({ state }) => state === MailState.unread);
      setState(turn, unread, MailState.read);
      return undefined;
    }),

    request(CMD.CS_MAIL_REWARD_REQ, CMD.SC_MAIL_REWARD_ACK, (turn, { mailIdList }) => {
      const mails = named(turn, mailIdList).filter(canClaim);
      if (!mails.length) refuse(ErrorCode.ERROR_MAIL_NO_REWARD_MAIL);
      const items = summed(mails.flatMap(({ rewardList }) => rewardList));
      if (!hasRoom(turn, items)) refuse(ErrorCode.ERROR_DRAWSYSTEM_PET_BAG_FULL);
      setState(turn, mails, MailState.claimed);
      return { rewardList: give(turn, items) };
    }),

    request(CMD.CS_MAIL_DEL_READ_REQ, CMD.SC_MAIL_DEL_READ_ACK, turn => {
      const delMailList = remove(turn, turn.role.id, isDone);
      if (delMailList.length) announce(turn, turn.role.id, { delMailList });
      return undefined;
    }),
  ],

  textCommands: {
    // "addmail 1 1:100 2:50": the template and the attachments.
    addmail(turn, [template, ...attachments]) {
      const items = attachments.map(pair => pair.split(':').map(wholeNumber));
      sendMail(turn, turn.role.id, {
        template: wholeNumber(template),
        items: items.map(([key = 0, value = 1]) => ({ key, value })),
      });
    },
  },

  online(turn) {
    const state = welcomed(turn.role);
    if (!state.welcomed) sendMail(turn, turn.role.id, WELCOME);
    state.welcomed = true;
    for (const mail of mailboxes.edit(turn, turn.role.id).mails) mail.beginTime ||= turn.now;
  },

  jobs: {
    mailExpires: {
      run(world, uid) {
        announce(world, uid, { delMailList: remove(world, uid, mail => expiryOf(world, mail) <= world.now) });
      },
    },
  },
};
