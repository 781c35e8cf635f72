import { ConditionBagType, EFreeUse, EUnlockId, PayGoodsType } from '../../../src/core/Enums';
import type { RawCells } from '../../../src/data/store/cells';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import { SECOND } from '../../game/calendar';
import type { Feature } from '../../game/Feature';
import { part, type Role } from '../../game/Role';
import { refuse, request } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts, give } from '../items';
import { payGood } from '../orders';
import { videoUse } from '../share';
import { canUseUp } from '../spares';
import { roleLevel } from './progress';

const { ERROR_PAY_ITEM_NO, ERROR_PAY_NOT_OPEN, ERROR_SHOP_MAX_BUY_NUM } = serverproto.ErrorCode;
const PACKS = PayGoodsType.EPayType_ConditionBag;

type Pack = RawCells<'RechargeLimitCfg'>;

interface Offer {
  /** `isBuy` by pack id. */
  packs: Record<number, number>;
  /** Milliseconds. */
  endTime: number;
  popUpTime: number;
}

interface Group {
  open?: Offer;
  /** When its last offer closed. */
  closed: number;
  /** Offers from which something was bought. Each one moves the next offer up to a dearer `Level`. */
  taken: number;
}

const stateOf = part('conditionPacks', () => ({ groups: {} as Record<number, Group>, muted: false }));

/** Keeps offers from interrupting a role, for tests of other features. The command `giftpacks 1` undoes it. */
export function mutePacks(role: Role): void {
  stateOf(role).muted = true;
}

function record(role: Role): Properties<serverproto.ConditionBag> {
  const bagGroupList = Object.entries(stateOf(role).groups).flatMap(([groupId, { open }]) => {
    if (!open) return [];
    const bagList = Object.entries(open.packs).map(([bagId, isBuy]) => ({ bagId: Number(bagId), isBuy }));
    return { groupId: Number(groupId), popUpTime: open.popUpTime, bagTypeList: [{ endTime: open.endTime, bagList }] };
  });
  return { bagGroupList };
}

function show(turn: Turn): void {
  turn.changed(CMD.SC_PAY_CONDITION_BAG_CHANGE_NTF, () => ({ conditionBag: record(turn.role) }));
}

/** Whether a reported moment is that of a pack. The client is believed: a pack is an offer, not a gift. */
function answers(turn: Turn, pack: Pack, moment: number, argument: number): boolean {
  const [[type, value = 0] = []] = numberGroups(pack.TriggeringCondition);
  if (type !== moment) return false;
  if (type === ConditionBagType.Type_PartnerUnlock) return value === argument;
  return type !== ConditionBagType.Type_LevelUp || roleLevel(turn) >= value;
}

/** A group comes again `Interval` seconds after it has closed; without an interval it comes once. */
function isDue(turn: Turn, { GroupId, Interval }: Pack): boolean {
  const group = stateOf(turn.role).groups[GroupId];
  return !group || (!group.open && Interval > 0 && turn.now >= group.closed + Interval * SECOND);
}

function openPacks(turn: Turn, moment: number, argument: number): void {
  const { groups, muted } = stateOf(turn.role);
  const packs = turn.game.tables
    .rows('RechargeLimitCfg')
    .filter(pack => answers(turn, pack, moment, argument) && canUseUp(turn, pack.Reward));
  const first = packs.find(pack => isDue(turn, pack));
  if (!first || muted) return;
  const group = groups[first.GroupId] ?? { closed: 0, taken: 0 };
  const ladder = packs.filter(({ GroupId }) => GroupId === first.GroupId);
  const level = Math.min(first.TacitLevel + group.taken, Math.max(...ladder.map(({ Level }) => Level)));
  const offered = ladder.filter(({ Level }) => Level === level).map(({ Id }) => [Id, 0]);
  const open = { packs: Object.fromEntries(offered), endTime: turn.now + first.Time * SECOND, popUpTime: turn.now };
  groups[first.GroupId] = { ...group, open };
  show(turn);
}

function close(turn: Turn, group: Group, { packs, endTime }: Offer): void {
  if (Object.values(packs).some(Boolean)) group.taken++;
  group.closed = Math.min(endTime, turn.now);
  group.open = undefined;
  show(turn);
}

/** A pack that is open and not bought, or a refusal. */
function onOffer(turn: Turn, id: number): { pack: Pack; open: Offer } {
  const pack = turn.game.tables.row('RechargeLimitCfg', id) ?? refuse(ERROR_PAY_ITEM_NO);
  const open = stateOf(turn.role).groups[pack.GroupId]?.open;
  if (!open || !(id in open.packs)) return refuse(ERROR_PAY_NOT_OPEN);
  return open.packs[id] ? refuse(ERROR_SHOP_MAX_BUY_NUM) : { pack, open };
}

function take(turn: Turn, id: number): Amount[] {
  const { pack, open } = onOffer(turn, id);
  open.packs[id] = 1;
  show(turn);
  return amounts(pack.Reward);
}

/** Gift packs that open for some hours when a role runs short of something or reaches a step. */
export const conditionPacks: Feature = {
  unlock: EUnlockId.conditionPacks,

  requests: [
    request(CMD.CS_PAY_CONDITION_BAG_CHANGE_REQ, CMD.SC_PAY_CONDITION_BAG_CHANGE_ACK, (turn, { conditionId, arg1 }) => {
      openPacks(turn, conditionId, arg1);
      return undefined;
    }),

    request(CMD.CS_PAY_CONDITION_BAG_POP_UP_TIME_REQ, CMD.SC_PAY_CONDITION_BAG_POP_UP_TIME_ACK, (turn, { groupId }) => {
      const open = stateOf(turn.role).groups[groupId]?.open ?? refuse(ERROR_PAY_NOT_OPEN);
      open.popUpTime = turn.now;
      show(turn);
      return undefined;
    }),

    request(CMD.CS_AD_GIFT_REWARD_REQ, CMD.SC_AD_GIFT_REWARD_ACK, (turn, { goodsId, shopType }) => {
      if (shopType !== PACKS || !onOffer(turn, goodsId).pack.ShareAD) refuse(ERROR_PAY_ITEM_NO);
      videoUse(turn, EFreeUse.gift);
      return { rewardList: give(turn, take(turn, goodsId)) };
    }),
  ],

  commands: {
    /** Closes all offers and forgets which have come. */
    clearconditionbag(turn) {
      stateOf(turn.role).groups = {};
      show(turn);
    },
    giftpacks(turn, [on = 1]) {
      stateOf(turn.role).muted = !on;
    },
  },

  goods: {
    [PACKS]: {
      offer(turn, id) {
        const { pack } = onOffer(turn, id);
        if (pack.ShareAD) refuse(ERROR_PAY_ITEM_NO);
        return { ...payGood(turn.game.tables, pack.PayGoodId), brings: amounts(pack.Reward) };
      },
      deliver: (turn, { goodsId }) => take(turn, goodsId),
    },
  },

  startup: ({ role }) => ({ rolePay: { conditionBag: record(role) } }),

  settle(turn) {
    for (const group of Object.values(stateOf(turn.role).groups)) {
      if (group.open && group.open.endTime <= turn.now) close(turn, group, group.open);
    }
  },

  /** Something else may have brought what the role still needed: packs that it can no longer use up are gone. */
  conclude(turn) {
    for (const group of Object.values(stateOf(turn.role).groups)) {
      const { open } = group;
      if (!open) continue;
      const { packs } = open;
      for (const id of Object.keys(packs).map(Number)) {
        if (packs[id] || canUseUp(turn, turn.game.tables.row('RechargeLimitCfg', id)?.Reward ?? '')) continue;
        delete packs[id];
        show(turn);
      }
      if (Object.values(packs).every(Boolean)) close(turn, group, open);
    }
  },
};
