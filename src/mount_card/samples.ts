import './card/CardsData';
import './mount/MountData';
import { EventMgr } from '../core/EventMgr';
import { TableHelper } from '../core/TableHelper';
import type { Row_CardCfg } from '../data/rows/cards';
import { RoleData } from '../hero/RoleData';
import { enterSampleHeroes } from '../hero/samples';
import { CMD, serverproto } from '../net/schema';

/** Card, level and stage. */
const owned = [
  [10001, 14, 3],
  [10002, 12, 2],
  [10003, 9, 1],
  [10004, 8, 1],
  [20001, 11, 5],
  [20002, 7, 2],
  [20003, 8, 1],
  [20005, 8, 1],
  [30001, 6, 4],
  [30002, 3, 1],
  [30006, 2, 1],
  [40003, 5, 7],
  [40008, 1, 1],
  [50004, 12, 13],
] as const;

export const sampleCard = (id: number): Row_CardCfg => TableHelper.getTableRow('CardCfg', id)!;

/** For pictures: a role in the second riding stage, with a third of the cards. */
export function enterSampleCollector(): void {
  enterSampleHeroes();
  const { NetEvent } = EventMgr.Instance;
  RoleData.Instance.rolebase.baseLevel = 50;
  const items = [
    [102, 36],
    [103, 4],
    [106, 22],
    [202, 1],
  ];
  const itemList = items.map(([configId, num], i) => ({ id: i + 1, configId, num }));
  NetEvent.Dispatch(CMD.SC_ITEM_CHANGE_NTF, new serverproto.SCItemChangeNtf({ itemList }));
  const data = { id: 15, curStageLv: 2, levelItem: 6, curMount: 104, unlockMount: [101, 102, 104, 107, 200] };
  NetEvent.Dispatch(CMD.SC_ROLE_RIDING_CHANGE_NTF, new serverproto.SCRoleRidingChangeNtf({ data }));
  const rows = TableHelper.getAllRows('CardCfg');
  const roleCardInfo = {
    summonKey: 3,
    summonLevel: 1,
    totalSummon: 137,
    guardCount: 37,
    freeSummon: 2,
    chipData: rows.map(({ config }, i) => ({ id: config.CardPiece, count: config.Id === 50004 ? 48 : (i * 7) % 22 })),
    cardData: Object.fromEntries(owned.map(([configId, level, stage]) => [configId, { configId, level, stage }])),
    comboData: [
      { id: 1, level: 7 },
      { id: 2, level: 3 },
    ],
    curLineup: 0,
    lineups: { 0: { lineup: [40003, 30001] } },
    cardAttr: { 21: 1260, 22: 91, 23: 234, 24: 32, 25: 57, 26: 62, 121: 26, 123: 64, 124: 25, 129: 58, 130: 97 },
  };
  NetEvent.Dispatch(CMD.SC_STARTUP_INFO_CARD_NTF, new serverproto.SCStartupInfoCardNtf({ roleCardInfo }));
}
