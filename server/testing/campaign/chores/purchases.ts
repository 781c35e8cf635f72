import { ERechargeMonthId, PayGoodsType } from '../../../../src/core/Enums';
import { serverproto } from '../../../../src/net/schema';
import { numberGroups } from '../../../game/Tables';
import type { Chore, Player } from '../Player';
import { Seconds } from '../pace';

const { EPayType_FirstCharge, EPayType_MonthCard, EPayType_ConditionBag } = PayGoodsType;
const { EPayType_GiftBag, EPayType_Gold, EPayType_Fund } = PayGoodsType;
const { EPayType_PrivilegeRight } = serverproto.PayGoodsType;
const CARDS = [ERechargeMonthId.MONTH, ERechargeMonthId.LIFE, ERechargeMonthId.FISH];
const FIRST_CHARGES = [1, 2, 3, 5];
/** Seconds between two looks at what is on sale. */
const LOOK_EVERY = 1800;

type Goods = [type: number, id: number];

const cardsAndFirstCharges: Goods[] = [
  ...CARDS.map((id): Goods => [EPayType_MonthCard, id]),
  ...FIRST_CHARGES.map((id): Goods => [EPayType_FirstCharge, id]),
];

function everything({ tables }: Player): Goods[] {
  const idsOf = (type: number, rows: readonly { Id: number }[]) => rows.map(({ Id }): Goods => [type, Id]);
  return [
    ...cardsAndFirstCharges,
    ...idsOf(EPayType_Gold, tables.rows('RechargeGoldCfg')),
    ...idsOf(
      EPayType_GiftBag,
      tables.rows('RechargeGiftCfg').filter(({ RMB }) => RMB),
    ),
    ...idsOf(
      EPayType_Fund,
      tables.rows('FundCfg').filter(({ PayGoodId }) => PayGoodId),
    ),
    ...tables.rows('PrivilegeCardCfg').map(({ PayGoodId }): Goods => [EPayType_PrivilegeRight, PayGoodId]),
    ...idsOf(EPayType_ConditionBag, tables.rows('RechargeLimitCfg')),
  ];
}

/** Brings about all the moments at which packs pop up. */
async function callPacks(player: Player): Promise<void> {
  const triggers = new Set(
    player.tables.rows('RechargeLimitCfg').map(({ TriggeringCondition }) => TriggeringCondition),
  );
  for (const trigger of triggers) {
    const [[conditionId = 0, arg1 = 0] = []] = numberGroups(trigger);
    await player.attempt('PAY_CONDITION_BAG_CHANGE', { conditionId, arg1 }, 0);
  }
}

/** Buys each thing once, as soon as it is on sale, and claims what the cards and first charges give each day. */
export const purchases: Chore = async player => {
  const { bought } = player.diary;
  if (!player.habits.buys || !player.isDue('purchases', LOOK_EVERY)) return;
  if (player.habits.buys === 'everything') await callPacks(player);
  for (const [type, id] of player.habits.buys === 'everything' ? everything(player) : cardsAndFirstCharges) {
    if (!bought.has(`${type}/${id}`) && (await player.buy(type, id))) bought.add(`${type}/${id}`);
  }
  if (!player.isDue('cards of the day')) return;
  for (const goodsId of CARDS) {
    await player.attempt('DRAW_GOODS_REWARD', { shopId: EPayType_MonthCard, goodsId }, Seconds.claim);
  }
  for (const rechargeFirstId of FIRST_CHARGES) {
    await player.attempt('ROLE_FIRST_CHARGE_DAY_REWARD', { rechargeFirstId }, Seconds.claim);
  }
  await player.attempt('PAY_SPECIAL_REWARD', {}, Seconds.claim);
};
