import { EAcitivityType } from '../../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import type { ActivityRun } from '../../game/events';
import type { Feature } from '../../game/Feature';
import { part } from '../../game/Role';
import { refuse } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts } from '../items';
import { isSpare } from '../spares';
import { boughtGifts, offerGift, takeGift } from './gifts';
import { activityRuns } from './registry';

const { TIME_LIMITED_GIFT, CARD_CALL_NEW } = EAcitivityType;
const kinds: readonly number[] = [TIME_LIMITED_GIFT, CARD_CALL_NEW];

/** Summons in the latest run of each card call, by activity id. */
export const summonCounts = part<Record<number, number>>('activitySummons', () => ({}));

function entries(turn: Turn): Properties<serverproto.ActivitiesData>[] {
  return kinds
    .flatMap(kind => activityRuns(turn, kind))
    .map(({ type, id, start, end }) => ({
      activitiesType: type,
      activitiesId: id,
      startTime: start,
      endTime: end,
      ...(type === CARD_CALL_NEW && { summonCard: { summonCount: summonCounts(turn.role)[id] ?? 0 } }),
    }));
}

export function showRoleActivities(turn: Turn): void {
  turn.changed(CMD.SC_ACTIVITIES_CHANGE_NTF, () => ({ activityDataList: entries(turn) }));
}

function showPurchases(turn: Turn): void {
  turn.changed(CMD.SC_ACTIVITIES_BUY_INFO_CHANGE_NTF, () => ({ buyList: boughtGifts(turn, kinds) }));
}

function onRunChange(turn: Turn, { type }: ActivityRun): void {
  if (!kinds.includes(type)) return;
  showPurchases(turn);
  showRoleActivities(turn);
}

/** The chosen rewards of a gift. Refuses unless `choices` holds one option (from 0) for each of its groups. */
function chosenRewards({ game: { tables } }: Turn, giftId: number, choices: readonly Amount[]): Amount[] {
  const groups = numberGroups(tables.row('ActivityGiftCfg', giftId)?.OptionalReward ?? '');
  if (choices.length !== groups.length) refuse();
  return groups.map(([, group = 0]) => {
    const options = amounts(tables.row('ActivityOptionalGiftCfg', group)?.Reward ?? '');
    return options[choices.find(({ key }) => key === group)?.value ?? -1] ?? refuse();
  });
}

/** The activities that travel as a list with their own times, and the gifts that they sell. */
export const roleActivities: Feature = {
  goods: {
    [serverproto.PayGoodsType.EPayType_NewActivityGift]: {
      offer(turn, giftId, choices) {
        const offer = offerGift(turn, giftId, kinds);
        return { ...offer, choices, brings: [...chosenRewards(turn, giftId, choices), ...(offer.brings ?? [])] };
      },
      deliver(turn, { goodsId, choices, time }) {
        showPurchases(turn);
        return [...chosenRewards(turn, goodsId, choices), ...takeGift(turn, goodsId, time)];
      },
    },
  },

  afterStartup(turn, connection) {
    const activity = { activityDataList: entries(turn), buyList: boughtGifts(turn, kinds) };
    connection.push(CMD.SC_ACTIVITIES_STARTUP_NTF, { activity });
  },

  on: {
    activityBegan: onRunChange,
    activityEnded: onRunChange,
    /** Gifts with a prize like that are sold out now. */
    gained: (turn, itemId) => isSpare(turn, itemId) && showPurchases(turn),
  },
  newDay: showPurchases,
};
