import { E_FundType, EGlobalId, EItemId, ERewardStatus, EUnlockId } from '../../../../src/core/Enums';
import { serverproto } from '../../../../src/net/schema';
import { amounts } from '../../../features/items';
import type { Chore, Player } from '../Player';
import { Seconds } from '../pace';

const { ActivityStatus, PayGoodsType } = serverproto;
/** Seconds between two looks at rewards that pile up. */
const LOOK_EVERY = 900;
/** The functions that open the tabs of the funds, by the fund's type. */
const FUNDS: Record<number, number> = {
  [E_FundType.fund_level]: EUnlockId.levelFund,
  [E_FundType.fund_adventure]: EUnlockId.levelFund,
  [E_FundType.fund_train]: EUnlockId.trainingFund,
  [E_FundType.fund_tower]: EUnlockId.tower,
  [E_FundType.fund_fish]: EUnlockId.fishingFund,
};

const isRunning = (base: serverproto.ActivityBase | null | undefined) => base?.status === ActivityStatus.Starting;

export const mail: Chore = async player => {
  if (!player.isOpen(EUnlockId.mail) || !player.isDue('mail')) return;
  const { mailList } = await player.ask('MAIL_LIST');
  if (!mailList.length) return;
  await player.attempt('MAIL_REWARD', { mailIdList: mailList.map(({ id }) => id) }, Seconds.claim);
  await player.ask('MAIL_DEL_READ');
};

/** What is given for being there. */
export const gifts: Chore = async player => {
  const { tables, records } = player;
  const index = records.roleSevenDay.sevenDay.indexOf(ERewardStatus.CAN_RECIEVE);
  if (player.isOpen(EUnlockId.signIn) && index >= 0) await player.ask('SEVEN_DAY_REWARD', { index }, Seconds.claim);
  if (player.isOpen(EUnlockId.valuePacks) && player.isDue('free gift')) {
    const goodsId = tables.find('RechargeGiftCfg', { RMB: 0 })!.Id;
    await player.ask('PAY_INFO_GET', { shopType: PayGoodsType.EPayType_GiftBag, goodsId, count: 1 }, Seconds.claim);
  }
  const { curCnt, nextTime } = records.roleOnlineReward;
  const isPrizeDue = curCnt < tables.globalNumber(EGlobalId.onlinePrizeTurnsPerDay) && player.now >= Number(nextTime);
  if (player.habits.videos && player.isOpen(EUnlockId.onlinePrize) && isPrizeDue) {
    await player.ask('ONLINE_REWARD_CLAIM', {}, player.videoSeconds);
  }
  for (const { Id, FunUnloeckID } of player.isOpen(EUnlockId.functionHerald) ? tables.rows('FunHeraldCfg') : []) {
    if (!player.isOpen(FunUnloeckID) || records.roleHerald.claimedList.some(({ id }) => id === Id)) continue;
    await player.ask('HERALD_CLAIM_REWARDS', { heraldClaimId: Id }, Seconds.claim);
  }
  for (const { fundType, fundLevel, rewardBase } of records.roleFund.fundList) {
    if (fundLevel > rewardBase && player.isOpen(FUNDS[fundType]!)) {
      await player.ask('FUND_REWARD_GET', { fundType }, Seconds.claim);
    }
  }
};

async function passes(player: Player): Promise<void> {
  const { tables, records } = player;
  const { activityBase, signInData } = records.roleBpSignIn;
  const today = tables.find('ActivitySignCfg', { ActivityId: activityBase?.id, Day: signInData?.curDay });
  if (today && !signInData!.dayFreeAwardIds.includes(today.Id)) {
    await player.ask('BATTLE_PASS_SIGN_DAY_CLAIM', { SignId: today.Id }, Seconds.claim);
  }
  const { roleBpWeekOrder: week, roleBpMonthOrder: month } = records;
  for (const [orderType, base, state] of [
    [1, week.activityBase, week.weekData],
    [2, month.activityBase, month.monthData],
  ] as const) {
    const next = tables.rows('ActivityPassCfg').find(row => row.ActivityId === base?.id && row.Id > state!.baseLevel);
    if (isRunning(base) && next && next.Point <= state!.point)
      await player.ask('BP_ORDER_REWARD', { orderType }, Seconds.claim);
  }
}

/** Milestones, and of the goods the stamina and the speed crystals. */
async function celebration(player: Player): Promise<void> {
  const { base, exchange } = player.records.roleOperaActivity.serverOpening ?? {};
  if (!isRunning(base)) return;
  for (const { Id, ActivityId, Type, NeedItem, RewardItem, Num } of player.tables
    .rows('ActivityExchangeCfg')
    .toReversed()) {
    const { key, value } = amounts(NeedItem)[0]!;
    const isLiked = [EItemId.stamina, EItemId.speedcrystal, EItemId.runeCard].includes(amounts(RewardItem)[0]!.key);
    const points = Type === 1 ? (exchange!.exchangeTotalCnt[key] ?? 0) : isLiked ? player.owned(key) : 0;
    const count = Math.min(Num - (exchange!.exchange[Id] ?? 0), Math.floor(points / value));
    if (ActivityId !== base!.id || count < 1) continue;
    await player.ask('OPERATION_ACTIVITY_EXCHANGE', { exchangeId: Id, count }, Seconds.compare);
  }
}

/** The free side of the passes, the celebration and the dice. */
export const activities: Chore = async player => {
  if (!player.isOpen(EUnlockId.activities) || !player.isDue('activities', LOOK_EVERY)) return;
  await passes(player);
  await celebration(player);
  const dice = () => player.records.roleOperaActivity.luckDice;
  while (isRunning(dice()?.base) && dice()!.rollCount) {
    await player.ask('OPERATION_ACTIVITY_ROLL_DICE', { activityId: dice()!.base!.id }, Seconds.summon);
  }
};
