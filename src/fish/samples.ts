import { enterSampleRole } from '../adventure/main/sampleRole';
import { fishAutoMode } from '../core/autoMode';
import { BASE_ATTR, EItemId } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { EquipData } from '../equip/EquipData';
import { RoleData } from '../hero/RoleData';
import { CMD, serverproto } from '../net/schema';
import { FishData } from './FishData';
import type { FishInfo } from './FishRecord';

const { baseMaxHp, baseDef, baseAtk, baseAgi, critRate, reStunRate, critDamAddRate } = BASE_ATTR;

export function sampleFish(cfgId: number, level: number, key: number, value: number, variation = false): FishInfo {
  const lines = level > 10 ? 3 : level > 5 ? 2 : 1;
  return new serverproto.FishBaseInfo({
    id: cfgId,
    cfgId,
    level,
    variation,
    fishSize: 3 + level * 1.05,
    attrList: [{ key, value }],
    exAttrList: [critRate, reStunRate, critDamAddRate]
      .slice(0, lines)
      .map((id, i) => ({ key: id, value: 5 + i + (cfgId % 10) })),
    skillList: variation ? [81005] : [],
  });
}

export const sampleCatch = (): FishInfo => sampleFish(500505, 12, baseMaxHp, 4200, true);

/** For pictures: an angler with a tank that is half full. */
export function enterSampleAngler(): void {
  enterSampleRole(true);
  const role = RoleData.Instance;
  Object.assign(role.heroConfig, { baseAtk: 18452, baseMaxHp: 123456, baseDef: 9360, baseAgi: 2071 });
  role.rolebase.fightPower = EquipData.Instance.getPower();
  FishData.Instance.autoMode = fishAutoMode();
  const tank = [
    [
      sampleFish(500303, 7, baseMaxHp, 2100),
      sampleFish(501004, 11, baseMaxHp, 3300),
      sampleFish(500602, 5, baseMaxHp, 1500),
    ],
    [sampleFish(501605, 10, baseDef, 260, true)],
    [sampleFish(502703, 9, baseAtk, 540)],
    [sampleFish(504404, 12, baseAgi, 88)],
  ];
  const caught = [1, 2, 3, 5, 6, 10, 13, 14, 16, 18, 27, 37, 44, 49, 50, 53];
  const fishing = {
    base: {
      pondLevel: 12,
      rodLevel: 30,
      curBaitId: 158,
      curFishInfo: [],
      baitList: [46, 12, 8, 0, 20, 0, 3, 5].map((value, i) => ({ key: EItemId.bait01 + i, value })),
    },
    fishShow: { level: 31, areaList: tank.map(fishList => ({ fishList })) },
    collectList: [
      {
        fishList: caught.map(fishBreed => ({
          fishBreed,
          fishSize: 5.62,
          quality: fishBreed > 48 ? 1 : 1 + (fishBreed % 5),
        })),
      },
    ],
    fishTask: {
      taskList: [
        { id: 1, taskId: 10501, state: 0, countList: [{ key: 2, value: 10 }] },
        { id: 2, taskId: 10101, state: 1, countList: [{ key: 1, value: 2 }] },
        { id: 3, taskId: 10203, state: 2, countList: [{ key: 1, value: 4 }] },
        { id: 4, taskId: 10401, state: 0, countList: [{ key: 1, value: 3 }] },
      ],
    },
    curWeatherId: 3,
  };
  EventMgr.Instance.NetEvent.Dispatch(
    CMD.SC_FISHING_INFO_CHANGE_NTF,
    new serverproto.SCFishingInfoChangeNtf({ fishing }),
  );
}
