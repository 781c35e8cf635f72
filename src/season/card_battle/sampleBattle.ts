import './SeasonDataCardBattleData';
import './season5/Season5Data';
import { RoleData } from '../../hero/RoleData';
import { CardsData } from '../../mount_card/card/CardsData';
import { serverproto } from '../../net/schema';
import { enterSampleSeason, sampleNow } from '../core/sampleSeason';

const owned = [
  10001, 10002, 10003, 20001, 20002, 20004, 20005, 30001, 30002, 30005, 30007, 40001, 40004, 40007, 50002, 50004,
];

const battle = () => ({
  nextRecoverTime: sampleNow + 3_725_000,
  lineup: [50004, 40001, 0],
  cardInfo: { 10001: { Hp: 0, HpMax: 100 }, 30002: { Hp: 0, HpMax: 175 }, 20002: { Hp: 36, HpMax: 130 } },
});

function giveCards(): void {
  const cardData = Object.fromEntries(owned.map((configId, i) => [configId, { configId, level: 18 - i, stage: 2 }]));
  CardsData.Instance.roleCardInfo = new serverproto.RoleCard({ cardData });
  RoleData.Instance.rolebase.resList.push(...[30, 37].map(key => new serverproto.KeyValueType({ key, value: 7 })));
}

/** For pictures: the middle of a card battle. */
export function enterSampleBattle(): void {
  enterSampleSeason(1002, { cardVersus: { ...battle(), round: 5, bossHp: 310, score: 2480 } });
  giveCards();
}

/** For pictures: a temple season with two rewards claimed and two waiting. */
export function enterSampleTemple(): void {
  const rewardLevel = { 100701: true, 100702: true };
  enterSampleSeason(1007, { medusa: { ...battle(), round: 1, bossHp: 9_998_599, score: 1400, rewardLevel } });
  giveCards();
}
