import { isAvatarUrl } from '../../src/hero/heads/avatars';
import { CMD, type Properties, serverproto } from '../../src/net/schema';
import { HOUR } from '../game/calendar';
import type { Feature } from '../game/Feature';
import { part, type Role } from '../game/Role';
import { refuse, request } from '../game/requests';
import { numberGroups, type Tables } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { showBase } from './base';
import { amounts, give, owned, pay } from './items';

const { ERROR_HEAD_ACTIVATE, ERROR_HEAD_NO_ACTIVATE, ERROR_HEAD_NOT } = serverproto.ErrorCode;

const FOR_EVER = -1;
const DEFAULT_HEAD = 401;
const DEFAULT_FRAME = 300;
/** How a head is unlocked: with its hero, or by spending an item. */
const Unlock = { hero: 1, item: 2 } as const;
const Kind = { head: 1, frame: 2 } as const;

/** End times in milliseconds by id; -1 is for ever. */
type Owned = Record<number, number>;

interface Heads {
  headId: number;
  frameId: number;
  heads: Owned;
  frames: Owned;
  /** The platform's picture of the player. */
  picture: string;
  usesPicture: boolean;
}

export const headOf = part<Heads>('heads', () => ({
  headId: DEFAULT_HEAD,
  frameId: DEFAULT_FRAME,
  heads: { [DEFAULT_HEAD]: FOR_EVER },
  frames: { [DEFAULT_FRAME]: FOR_EVER },
  picture: '',
  usesPicture: false,
}));

function record(role: Role): Properties<serverproto.RoleHead> {
  const { headId, frameId, heads, frames, picture, usesPicture } = headOf(role);
  const headList = Object.entries(heads).map(([id, endTime]) => ({ headId: Number(id), endTime }));
  const frameList = Object.entries(frames).map(([id, endTime]) => ({ frameId: Number(id), endTime }));
  return {
    headInfo: { headId, headUrl: usesPicture ? picture : '', headList },
    frameInfo: { headFrameId: frameId, frameList },
  };
}

function show(turn: Turn): void {
  turn.changed(CMD.SC_HEAD_INFO_CHANGE_NTF, () => ({ roleHead: record(turn.role) }));
}

/** Unlocks a head or frame, or extends the time of one that is only lent. */
function lend(turn: Turn, list: Owned, id: number, hours: number): void {
  const until = Math.max(list[id] ?? 0, turn.now);
  list[id] = hours ? until + hours * HOUR : FOR_EVER;
  show(turn);
}

/** The head or frame that an item unlocks, and where the role keeps those that it has. */
function unlockedBy({ game: { tables }, role }: Turn, itemId: number) {
  const { heads, frames } = headOf(role);
  const head = tables.rows('HeadCfg').find(({ Unlock: how }) => how === `${Unlock.item}:${itemId}`);
  const row = head ?? tables.rows('HeadFrameCfg').find(({ Unlock: item }) => item === itemId);
  return row && { row, list: head ? heads : frames };
}

/** Whether an item can only unlock a head or frame that the role has for good, or can unlock already. */
export function isSpareHead(turn: Turn, itemId: number): boolean {
  const { row, list } = unlockedBy(turn, itemId) ?? {};
  if (!row || row.Time) return false;
  return list?.[row.Id] === FOR_EVER || owned(turn.game.tables, turn.role, itemId) > 0;
}

/** Items of a head or frame that is only lent keep it for longer. */
export function renewHead(turn: Turn, itemId: number, times: number): void {
  const { row, list } = unlockedBy(turn, itemId) ?? {};
  if (!row?.Time || !list?.[row.Id]) refuse(ERROR_HEAD_NO_ACTIVATE);
  lend(turn, list, row.Id, row.Time * times);
}

/** The head that comes with a hero. */
export function unlockHeroHead(turn: Turn, heroId: number): void {
  const rule = `${Unlock.hero}:${heroId}`;
  const row = turn.game.tables.rows('HeadCfg').find(({ Unlock: how }) => how === rule);
  if (row) lend(turn, headOf(turn.role).heads, row.Id, row.Time);
}

/** The item that unlocks a head or a frame, and for how many hours. */
function offer(tables: Tables, kind: number, id: number): { item: number; hours: number } {
  if (kind === Kind.frame) {
    const row = tables.row('HeadFrameCfg', id);
    if (row?.Unlock) return { item: row.Unlock, hours: row.Time };
  } else if (kind === Kind.head) {
    const row = tables.row('HeadCfg', id);
    const [[how, item] = []] = numberGroups(row?.Unlock ?? '');
    if (row && item && how === Unlock.item) return { item, hours: row.Time };
  }
  return refuse(ERROR_HEAD_NOT);
}

export const heads: Feature = {
  requests: [
    request(CMD.CS_HEAD_INFO_REQ, CMD.SC_HEAD_INFO_ACK, turn => {
      show(turn);
      return undefined;
    }),

    request(CMD.CS_HEAD_UNLOCK_REQ, CMD.SC_HEAD_UNLOCK_ACK, (turn, { unlockType, headId, headFrameId }) => {
      const isHead = unlockType === Kind.head;
      const id = isHead ? headId : headFrameId;
      const { item, hours } = offer(turn.game.tables, unlockType, id);
      const list = headOf(turn.role)[isHead ? 'heads' : 'frames'];
      if (list[id] === FOR_EVER) refuse(ERROR_HEAD_ACTIVATE);
      pay(turn, [{ key: item, value: 1 }]);
      lend(turn, list, id, hours);
      showBase(turn);
      return undefined;
    }),

    request(CMD.CS_HEAD_ID_SET_REQ, CMD.SC_HEAD_ID_SET_ACK, (turn, { headId, isThird }) => {
      const state = headOf(turn.role);
      if (isThird ? !state.picture : !state.heads[headId]) refuse(ERROR_HEAD_NO_ACTIVATE);
      state.usesPicture = Boolean(isThird);
      if (!isThird) state.headId = headId;
      show(turn);
      return undefined;
    }),

    request(CMD.CS_HEAD_FRAME_ID_SET_REQ, CMD.SC_HEAD_FRAME_ID_SET_ACK, (turn, { headFrameId }) => {
      const state = headOf(turn.role);
      if (!state.frames[headFrameId]) refuse(ERROR_HEAD_NO_ACTIVATE);
      state.frameId = headFrameId;
      show(turn);
      return undefined;
    }),

    request(CMD.CS_HEAD_THIRD_PART_INFO_CHANGE_REQ, CMD.SC_HEAD_THIRD_PART_INFO_CHANGE_ACK, (turn, { headUrl }) => {
      if (!isAvatarUrl(headUrl) || headUrl.length > 500) refuse(ERROR_HEAD_NOT);
      const state = headOf(turn.role);
      state.picture = headUrl;
      if (state.usesPicture) show(turn);
      return undefined;
    }),

    request(CMD.CS_HEAD_ITEM_RESOLVE_REQ, CMD.SC_HEAD_ITEM_RESOLVE_ACK, (turn, { itemId }) => {
      const { row, list } = unlockedBy(turn, itemId) ?? {};
      const held = owned(turn.game.tables, turn.role, itemId);
      // Only what can never be used again breaks down.
      if (!row?.Resolve || list?.[row.Id] !== FOR_EVER || !held) refuse(ERROR_HEAD_NOT);
      pay(turn, [{ key: itemId, value: held }]);
      const rewards = amounts(row.Resolve).map(({ key, value }) => ({ key, value: value * held }));
      return { rewardList: give(turn, rewards) };
    }),
  ],

  startup: ({ role }) => ({ roleHead: record(role) }),

  /** Every frame that is unlocked adds its attribute, worn or not. */
  *attributes(role, tables) {
    for (const id of Object.keys(headOf(role).frames)) {
      const [[attribute, value] = []] = numberGroups(tables.row('HeadFrameCfg', Number(id))?.Attribute ?? '');
      if (attribute && value) yield [attribute, value];
    }
  },

  settle(turn) {
    const state = headOf(turn.role);
    for (const list of [state.heads, state.frames]) {
      for (const [id, end] of Object.entries(list)) {
        if (end === FOR_EVER || end > turn.now) continue;
        delete list[Number(id)];
        show(turn);
        showBase(turn);
      }
    }
    if (!state.heads[state.headId]) state.headId = DEFAULT_HEAD;
    if (!state.frames[state.frameId]) state.frameId = DEFAULT_FRAME;
  },
};
