import { expect, it } from 'vitest';
import { EItemId } from '../../core/Enums';
import { game, Sprite } from '../../engine';
import {
  answered,
  closed,
  dismiss,
  page,
  part,
  parts,
  pass,
  screen,
  shows,
  startPlay,
  tap,
  text,
  tipped,
  touch,
} from '../../game/testing/play';
import { G_RoleHeadData } from '../../hero/heads/RoleHeadData';
import { CMD } from '../../net/schema';
import { BagData } from '../BagData';
import { EquipData } from '../EquipData';

const play = startPlay();
const bag = BagData.Instance;

async function tapStack(itemId: number): Promise<void> {
  if (!page('UI_Bag')) {
    await tap('UI_Main', 'homeBtn');
    await tap('UI_Home_list', '=背包');
  }
  await tap('UI_Bag', `item_bag[${bag.items!.findIndex(({ configId }) => configId === itemId)}]`);
}

it('45 pieces of twenty compose twice, into boxes that appear in the open bag and hold equipment', async () => {
  await play.newPlayer({ unlocked: ['bag'], items: { 801: 45 } });
  await tapStack(801);
  expect(parts('UI_Bag', 'item_bag')).toHaveLength(30);
  await shows('UI_Bag_Compose', '45/40');
  await tap('UI_Bag_Compose', 'confirmBtn');
  await dismiss('UI_GetItem');
  expect([bag.ownNum(801), bag.ownNum(803), bag.isRowRed(bag.findConfig(801)!)]).toEqual([5, 2, false]);
  await tapStack(801);
  await tap('UI_Bag_Compose', 'confirmBtn');
  await dismiss('UI_Bag_Compose');
  expect(play.sent(CMD.CS_USE_ITEM_REQ)).toBe(1);

  for (const option of [0, 4]) {
    if (!option) await tapStack(803);
    await tap('UI_Bag_Choose', `item_bag_choose[${option}]/add`);
    await tap('UI_Bag_Choose', 'btn');
    await dismiss('UI_GetItem');
  }
  await closed('UI_Bag_Choose');
  expect(EquipData.Instance.dropArea.map(({ configId }) => configId)).toEqual([200101, 200105]);
});

it('five boxes become three of one option and two of another, never six; a held button runs to the limit', async () => {
  await play.newPlayer({ unlocked: ['bag'], items: { 804: 5 } });
  await tapStack(804);
  for (const option of [0, 0, 0, 2, 2, 2]) await tap('UI_Bag_Choose', `item_bag_choose_big[${option}]/add`);
  expect(text('UI_Bag_Choose', 'useNum')).toBe('5/5');
  expect(parts('UI_Bag_Choose', 'add').map(plus => plus.first(Sprite)!.grey)).toEqual([true, true, true]);
  await tap('UI_Bag_Choose', 'btn');
  await dismiss('UI_GetItem');
  await closed('UI_Bag_Choose');
  expect([804, 100, 801].map(id => bag.ownNum(id))).toEqual([0, 18, 10]);

  await play.grant({ 804: 100 });
  await tapStack(804);
  await pass(1);
  const { x, y } = screen.centre(part('UI_Bag_Choose', 'add')!);
  game.touch.start(1, x, y);
  await pass(3);
  game.touch.end(1, x, y);
  await touch(part('UI_Bag_Choose', 'sub')!);
  await pass(2);
  expect(text('UI_Bag_Choose', 'useNum')).toBe('99/100');
});

it('a box for level 40 stays shut at level 39', async () => {
  await play.newPlayer({ level: 39, unlocked: ['bag'], items: { 802: 1 } });
  await tapStack(802);
  await tap('UI_Bag_Use', 'confirmBtn');
  await tipped('角色达到40级');
  expect([page('UI_Bag_Use') !== undefined, play.sent(CMD.CS_USE_ITEM_REQ)]).toEqual([true, 0]);
});

it('a box whose reply was lost is opened once, and its reward shown', async () => {
  await play.newPlayer({ unlocked: ['bag'], items: { 151: 3 } });
  await tapStack(151);
  play.controls.swallow('SC_USE_ITEM_ACK');
  await tap('UI_Bag_Use', 'confirmBtn');
  await play.reconnected();
  await dismiss('UI_GetItem');
  expect(text('UI_Bag', 'item_bag/num')).toBe('2');
  await tapStack(151);
  await tap('UI_Bag_Use', 'rightBtn');
  await tap('UI_Bag_Use', 'confirmBtn');
  await dismiss('UI_GetItem');
  expect(bag.items).toEqual([]);
});

it('copies of an unlocked head prolong it, or are broken down when it is for good', async () => {
  await play.newPlayer({ unlocked: 'all', items: { 500: 4, 501: 3 } });
  for (const id of [500, 501]) await answered(G_RoleHeadData.requestRoleHeadUnlock(id));
  const end = G_RoleHeadData.getHeadEndTime(500)!;
  await tapStack(500);
  await tap('UI_Bag_Renewals', 'rightBtn');
  await shows('UI_Bag_Renewals', '14天');
  await tap('UI_Bag_Renewals', 'btn_confirm');
  await tipped('续时成功');
  expect(G_RoleHeadData.getHeadEndTime(500)! - end).toBe(14 * 86_400_000);
  await tap('UI_Bag_Renewals', 'btn_confirm');
  await closed('UI_Bag_Renewals');

  const crystals = bag.ownNum(EItemId.spar);
  await tapStack(501);
  await shows('UI_Bag_Resolve', '200');
  await tap('UI_Bag_Resolve', 'btn_resolve');
  await dismiss('UI_GetItem');
  expect([bag.ownNum(500), bag.ownNum(501), bag.ownNum(EItemId.spar) - crystals]).toEqual([0, 0, 200]);
});
