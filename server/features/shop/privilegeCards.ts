import { EItemId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { EXPERIENCE_CARD, hastensLevels } from '../../../src/shop/privilege/privilegeRules';
import type { Feature } from '../../game/Feature';
import { part, type Role } from '../../game/Role';
import { daily } from '../../game/renewing';
import { message, refuse } from '../../game/requests';
import { numberGroups, type Tables } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { shortenUpgrade } from '../anvil';
import { chestOf } from '../chest';
import { amounts, give } from '../items';
import { payGood } from '../orders';
import { privilege, showPrivileges } from '../privileges';
import { isUnlocked } from '../unlocks';
import { roleLevel } from './progress';

const { ErrorCode, PayGoodsType, Privilege, TaskEvent } = serverproto;

/** By card type. Monsters count from the purchase on. */
const cardsOf = part<Record<number, { curLevel: number; killCount: number }>>('privilegeCards', () => ({}));
const today = daily('privilegeCardsToday', () => ({ benefits: 0 }));

const levelRow = (tables: Tables, type: number, level: number) =>
  tables.rows('PrivilegeCardDetailCfg').find(({ Type, Level }) => Type === type && Level === level);

function presentLevel(tables: Tables, role: Role, type: number) {
  const card = cardsOf(role)[type];
  return card && levelRow(tables, type, card.curLevel);
}

const cardOfGoods = ({ game }: Turn, goodsId: number) =>
  game.tables.rows('PrivilegeCardCfg').find(({ PayGoodId }) => PayGoodId === goodsId) ??
  refuse(ErrorCode.ERROR_PAY_ITEM_NO);

function setCard(turn: Turn, type: number, curLevel: number, killCount: number): void {
  const before = privilege(turn, Privilege.Partner_Chest_TimeCut);
  cardsOf(turn.role)[type] = { curLevel, killCount };
  shortenUpgrade(turn, privilege(turn, Privilege.Partner_Chest_TimeCut) - before);
  showPrivileges(turn);
}

function addExperience(turn: Turn, pieces: number): void {
  const { tables } = turn.game;
  const level = presentLevel(tables, turn.role, EXPERIENCE_CARD);
  const times = level ? Math.min(pieces, level.Limit - today(turn).benefits) : 0;
  if (!level || times < 1) return;
  const percent = amounts(level.Privilege).find(({ key }) => key === Privilege.Equip_Decompose_Privi)?.value ?? 0;
  const yields = amounts(tables.row('RoleLvCfg', roleLevel(turn))?.EquipResolve ?? '');
  const experience = yields.find(({ key }) => key === EItemId.exp)?.value ?? 0;
  today(turn).benefits += times;
  give(turn, [{ key: EItemId.exp, value: Math.ceil((experience * percent) / 100) * times }]);
  showPrivileges(turn);
}

function showIfOwned(turn: Turn): void {
  if (Object.keys(cardsOf(turn.role)).length) showPrivileges(turn);
}

/** Cards that are bought once and then rise with the number of monsters beaten on the field. */
export const privilegeCards: Feature = {
  requests: [
    // The player taps any earned level, and only the card is named: it rises to the highest of them.
    message(CMD.CS_PRIVILEGE_RIGHT_UPGRADE_REQ, (turn, { pCardType }) => {
      const card = cardsOf(turn.role)[pCardType];
      const levels = turn.game.tables.rows('PrivilegeCardDetailCfg').filter(({ Type }) => Type === pCardType);
      const earned = levels.findLast(({ Unlock }) =>
        numberGroups(Unlock).every(([, count = 0]) => card && card.killCount >= count),
      );
      const rises = card && earned && earned.Level > card.curLevel;
      if (rises) setCard(turn, pCardType, earned.Level, card.killCount);
      turn.tell(CMD.SC_PRIVILEGE_RIGHT_UPGRADE_ACK, { error: rises ? 0 : ErrorCode.ERROR_PAY_NOT_OPEN });
    }),
  ],

  commands: {
    /** A role that does not have the card gets it. */
    setpricount(turn, [type = 1, killCount = 0]) {
      const cards = cardsOf(turn.role);
      const { Level } = levelRow(turn.game.tables, type, cards[type]?.curLevel ?? 1) ?? refuse();
      setCard(turn, type, Level, killCount);
    },
  },

  goods: {
    [PayGoodsType.EPayType_PrivilegeRight]: {
      offer(turn, goodsId) {
        const { Type, Fun, BuyCondition } = cardOfGoods(turn, goodsId);
        const cards = cardsOf(turn.role);
        const met = numberGroups(BuyCondition).every(([type = 0, level = 0]) => (cards[type]?.curLevel ?? 0) >= level);
        if (!met || (Fun && !isUnlocked(turn.role, Fun))) refuse(ErrorCode.ERROR_PAY_NOT_OPEN);
        const role = Boolean(turn.game.tables.row('RoleLvCfg', roleLevel(turn) + 1));
        const anvil = Boolean(turn.game.tables.row('ChestLvCfg', chestOf(turn.role).level + 1));
        if (cards[Type] || !hastensLevels(Type, { role, anvil })) refuse(ErrorCode.ERROR_SHOP_MAX_BUY_NUM);
        return payGood(turn.game.tables, goodsId);
      },
      deliver(turn, { goodsId }) {
        setCard(turn, cardOfGoods(turn, goodsId).Type, 1, 0);
        return [];
      },
    },
  },

  *privileges(role, tables) {
    for (const type of Object.keys(cardsOf(role))) {
      const level = presentLevel(tables, role, Number(type));
      for (const { key, value } of amounts(level?.Privilege ?? '')) yield [key, value];
    }
  },

  privilegeCards: turn =>
    Object.entries(cardsOf(turn.role)).map(([type, card]) => ({
      ...card,
      pCardType: Number(type),
      benefitCount: Number(type) === EXPERIENCE_CARD ? today(turn).benefits : 0,
      isActive: true,
    })),

  on: {
    [TaskEvent.Open_Chest_Count](turn, times) {
      for (const card of Object.values(cardsOf(turn.role))) card.killCount += times;
      showIfOwned(turn);
    },
    [TaskEvent.Decompose_Equip_Count]: addExperience,
  },

  newDay: showIfOwned,
};
