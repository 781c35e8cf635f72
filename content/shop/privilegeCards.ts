import { EUnlockId } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import type { Content, ContentRow } from '../content';
import { give, range } from '../write';
import { payGood } from './prices';

const { EPayType_PrivilegeRight } = serverproto.PayGoodsType;
const { Equip_Decompose_Privi, Partner_Chest_TimeCut } = serverproto.Privilege;

/** Levels of the two privilege cards: fights needed, privilege and daily limit. */
const privilegeLevels: ContentRow<'PrivilegeCardDetailCfg'>[] = [
  { type: 1, fights: [0, 500, 1000, 2000, 3000, 5000, 7000, 10000, 13000, 16000] },
  { type: 2, fights: [0, 1000, 2000, 4000, 6000, 10000, 14000, 20000, 26000, 32000] },
].flatMap(({ type, fights }) =>
  range(1, 10).map(level => ({
    Id: type * 1000 + level,
    Type: type,
    Level: level,
    Unlock: fights[level - 1] ? give([3, fights[level - 1]!]) : '',
    Privilege:
      type === 1
        ? give([Equip_Decompose_Privi, level < 4 ? 10 : level < 7 ? 20 : 30])
        : give([Partner_Chest_TimeCut, 2 * level]),
    Limit: type === 1 ? 500 + 50 * level : 0,
  })),
);

/** The two cards that grow with the monsters beaten. */
export const privilegeCards: Content = {
  PayGoodCfg: [
    payGood(4001, '晋升等级权益卡', EPayType_PrivilegeRight, 6),
    payGood(4002, '切磋等级加速卡', EPayType_PrivilegeRight, 30),
  ],
  PrivilegeCardCfg: [
    {
      Id: 1,
      Name: '晋升等级权益卡',
      Type: 1,
      EntIcon: 'UIMain/ic_quanyika',
      Title: 'UIMainWin/UI_LvRights/title_1',
      Icon: 'UIMainWin/UI_LvRights/card_1',
      BG: 'UIMainWin/UI_LvRights/bg_ygcjb_2',
      DescTitle: '远古传家宝\n<color=#ffd409>切磋越多，升级越快</color>',
      SortId: 1,
      RMB: 6,
      PayGoodId: 4001,
      Fun: EUnlockId.experienceCard,
    },
    {
      Id: 2,
      Name: '切磋等级加速卡',
      Type: 2,
      EntIcon: 'UIMain/ic_jiasuka',
      Title: 'UIMainWin/UI_LvRights/title_2',
      Icon: 'UIMainWin/UI_LvRights/card_2',
      BG: 'UIMainWin/UI_LvRights/bg_sgsl_2',
      DescTitle: '铁砧升级时间\n<color=#ffd409>大幅缩短</color>',
      SortId: 2,
      RMB: 30,
      BuyCondition: '1:5',
      PayGoodId: 4002,
      Fun: EUnlockId.anvilCard,
    },
  ],
  PrivilegeCardDetailCfg: privilegeLevels,
};
