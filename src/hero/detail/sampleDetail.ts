import { TableHelper } from '../../core/TableHelper';
import { serverproto } from '../../net/schema';
import { createEquipRow } from '../../ui/items/equipRows';
import type { DetailAnswer } from './RoleDetailData';

const attributes = (values: Record<number, number>) =>
  Object.entries(values).map(([key, value]) => ({ key: Number(key), value }));

/** For pictures: a player who has something of everything, and two empty slots. */
export function sampleAnswer(): DetailAnswer {
  const equip = [5, 4, 6, 4, 3, 5, 3, 5, 4, 2].map((quality, i) => {
    const row = TableHelper.getTableRows('EquipCfg', [quality, i + 1], ['Quality', 'EquipType'])[0]!.config;
    const piece = createEquipRow(row.Id)?.pb;
    // Of all that it may have, a piece has one chance and one resistance.
    const exAttrList = piece?.exAttrList.filter((_, place) => place % 6 === i % 6);
    return [i + 1, { equip: { ...piece, exAttrList, equipLevel: 60 + i } }];
  });
  const cards = TableHelper.getAllRows('CardCfg').slice(-2);
  const pet = TableHelper.getAllRows('PetCfg').at(-1)!;
  const detail = new serverproto.OtherPlayerDetailInfo({
    uid: '7',
    headId: 408,
    headFrameId: 304,
    nickName: '听潮声的沧澜',
    baseLevel: 76,
    stage: 8,
    guildName: '星夜旅团',
    guildNumber: 24,
    guildLevel: 5,
    guildBanner: 3,
    serverName: '星野1区',
    region: '浙江',
    curFightPower: 286400,
    heroId: 110008,
    equip: Object.fromEntries(equip),
    curMount: 101,
    ridingId: 32,
    mountAttr: attributes({ 102: 80, 2: 300, 1: 2400, 3: 60, 111: 0 }),
    battlePet: new serverproto.PetData({
      petId: 1,
      configId: pet.config.Id,
      level: 45,
      starLevel: 8,
      passiveAtt: [1024, 1063, 1012, 1115].map(attId => ({ attId, level: 2 })),
    }),
    battleCard: cards.map(({ config }, i) => ({ configId: config.Id, level: 21 - i * 9, stage: 7 - i * 4 })),
    cardAttr: attributes({ 1: 5200, 2: 640, 3: 0, 4: 85, 121: 35 }),
    battleAttr: attributes({ 1: 184000, 2: 12400, 3: 2300, 4: 1800, 102: 150 }),
  });
  return { error: 0, uid: '7', detail };
}
