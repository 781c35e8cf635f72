// The data objects that hear of the role.
import '../../equip/EquipData';
import '../../hero/RoleData';
import '../../hero/heads/RoleHeadData';
import '../../login/UserData';
import '../FunUnlockMgr';
import '../field/LootDropAdventureMgr';
import { DataMgr } from '../../core/DataMgr';
import { BASE_ATTR, TASK_STATE } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { CMD, type Properties, serverproto } from '../../net/schema';
import { createEquipRow } from '../../ui/items/equipRows';

const { Main } = serverproto.TaskType;

/** Equipment of rising qualities in all slots. */
function worn(): Properties<serverproto.EquipSlotData>[] {
  const qualities = [5, 4, 6, 4, 3, 5, 3, 5, 4, 2, 4, 7];
  return qualities.flatMap((quality, i) => {
    const row = TableHelper.getTableRows('EquipCfg', [quality, i + 1], ['Quality', 'EquipType'])[0]?.config;
    const piece = row && createEquipRow(row.Id)?.pb;
    // Of all that it may have, a piece has one chance and one resistance.
    const exAttrList = piece?.exAttrList.filter((_, place) => place % 6 === i % 6);
    return piece ? { equip: { ...piece, exAttrList, id: i + 1, equipLevel: 50 + ((i * 7) % 11) } } : [];
  });
}

/** For pictures of the main screen: a role signs in, a new one or one that has played for weeks. */
export function enterSampleRole(grown: boolean): void {
  const { NetEvent } = EventMgr.Instance;
  DataMgr.init();
  DataMgr.initAfterConfig();
  const functions = grown ? [1, 2, 3, 4, 5, 6, 8, 9, 10, 11, 18, 19, 20, 21, 23, 28, 34, 35, 44] : [];
  const attributes: [BASE_ATTR, number][] = grown
    ? [
        [BASE_ATTR.atk, 18452],
        [BASE_ATTR.maxHp, 1234567],
        [BASE_ATTR.def, 9360],
        [BASE_ATTR.agi, 2071],
      ]
    : [
        [BASE_ATTR.atk, 24],
        [BASE_ATTR.maxHp, 260],
        [BASE_ATTR.def, 8],
        [BASE_ATTR.agi, 6],
      ];
  const fox = new serverproto.PetData({ petId: 1, configId: 2301, level: 12, starLevel: 1 });
  const notice: Properties<serverproto.SCStartupInfoNtf> = {
    roleBase: {
      id: '12000000000000001',
      nickName: '星野的小旅人',
      heroId: 110001,
      fashionId: 110001,
      baseLevel: grown ? 88 : 1,
      baseExp: Math.floor((TableHelper.getConfig('RoleLvCfg', grown ? 88 : 1)?.Exp ?? 0) * 0.64),
      coin: grown ? 1286400 : 500,
      spar: grown ? 3460 : 60,
      fightPower: grown ? 123400 : 210,
      jobStage: grown ? 4 : 1,
      resList: [],
      battleAttrList: attributes.map(([key, value]) => ({ key, value })),
      funUnlock: Object.fromEntries(functions.map(id => [id, 1])),
    },
    roleChest: {
      level: grown ? 24 : 1,
      chestKey: grown ? 1284 : 50,
      bossKey: grown ? 2 : 0,
      bossKeyMax: 3,
      bossKeyExp: grown ? 640 : 0,
      bossChallengeList: grown ? [1] : [],
      npc: { id: 7, configId: grown ? 200004 : 200001, cost: 3 },
    },
    rolePet: new serverproto.RolePet(grown ? { battlePet: 1, pet: { 1: fox } } : {}),
    roleMainTask: { taskId: 30 },
    roleTask: {
      taskList: [
        {
          taskId: TableHelper.getConfig('MainTaskCfg', 30)?.TaskId ?? 0,
          taskType: Main,
          state: TASK_STATE.TASK_STATE_NONE,
          progress: [{ key: 1, value: 3 }],
        },
      ],
    },
  };
  NetEvent.Dispatch(CMD.SC_STARTUP_INFO_NTF, new serverproto.SCStartupInfoNtf(notice));
  const roleEquipInfo = { equipSlotList: grown ? worn() : [] };
  NetEvent.Dispatch(CMD.SC_STARTUP_INFO_EQUIP_NTF, new serverproto.SCStartupInfoEquipNtf({ roleEquipInfo }));
}
