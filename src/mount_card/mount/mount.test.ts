import { expect, it } from 'vitest';
import type { Items } from '../../../server/features/items';
import { G_LootDropNpcMgr } from '../../adventure/field/LootDropNpcMgr';
import { EItemId, ELootDropNPCType } from '../../core/Enums';
import { player } from '../../data/player';
import { type Node, Skeleton, Sprite, Toggle } from '../../engine';
import {
  closed,
  dismiss,
  opened,
  page,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  tipped,
  until,
} from '../../game/testing/play';
import { RoleData } from '../../hero/RoleData';
import { CMD } from '../../net/schema';
import { item_Mount } from './item_Mount';
import { MountData } from './MountData';

const play = startPlay();

async function enter(items: Items, commands: string[] = []): Promise<void> {
  await play.newPlayer({ level: 20, unlocked: ['chapters', 'mounts'], items, commands });
  await tap('UI_Main', 'mountBtn');
  await opened('UI_MountInfo');
}

const stable = () =>
  part('UI_MountList', 'content')!
    .children.filter(cell => cell.active)
    .map(cell => cell.get(item_Mount)!.mountCfg!.config.Id);
const riders = (node: Node) => node.all(Skeleton).filter(({ animation }) => animation.startsWith('ride_'));
const fieldHero = () => G_LootDropNpcMgr.getNpcRole(ELootDropNPCType.HERO);

async function unlockAndRide(): Promise<void> {
  await tap('UI_MountList', 'btn_unlock');
  await shows('UI_MountUnlock', '新坐骑·');
  await dismiss('UI_MountUnlock');
  await tap('UI_MountList', 'btn_using');
  await until(() => !part('UI_MountList', 'btn_using'));
}

it('the first mount is free; the hero rides it on the field and, after a change, another into battle', async () => {
  await enter({ spar: 450 });
  await tap('UI_MountInfo', 'btn_majiu');
  await shows('UI_MountList', '初级骑术(1阶1级)解锁');
  await unlockAndRide();
  await tap('UI_MountList', 'item_Mount[2]');
  await shows('UI_MountList', '骑乘属性:抗闪避 +12.0%');
  await tap('UI_MountList', 'btn_unlock');
  await dismiss('UI_MountUnlock');
  // The crystals are gone, and with them the offer of the other mounts.
  expect([text('UI_MountList', 'lb_own'), parts('UI_MountList', 'lb_can_unlock')]).toEqual(['已拥有: 2/7', []]);
  await tap('UI_MountList', 'item_Mount[1]');
  await tap('UI_MountList', 'btn_unlock');
  await tipped('解锁条件不满足');
  await tap('UI_MountList', 'btn_close');
  await tap('UI_MountInfo', 'btn_close');
  await shows('UI_Main', '1阶1级');

  await until(() => fieldHero()?.isRiding);
  const stones = RoleData.Instance.roleChest.chestKey;
  await tap('UI_Main', 'Btn_Stake');
  await opened('UI_Equip_Wear');
  expect(RoleData.Instance.roleChest.chestKey).toBe(stones - 1);
  await tap('UI_Equip_Wear', 'Btn_wear');

  await tap('UI_Main', 'nav_4');
  await tap('UI_Chapter', 'btn_mount');
  await tap('UI_MountSelect', 'item_Mount[1]');
  await tap('UI_MountSelect', 'btn_change');
  await tipped('更换坐骑成功');
  expect([texts('UI_MountSelect', 'item_Mount[1]'), MountData.Instance.curMount]).toEqual([['抗闪避', '已骑乘'], 103]);
  await tap('UI_MountSelect', 'btn_close');
  await tap('UI_Chapter', 'btnBattle');
  const field = await opened('Scene_Fight');
  await until(() => field.find('Mount_rabbit') && riders(field).length >= 2);
});

it('manuals fill a level one by one or at once; the last level of a stage takes credentials', async () => {
  await enter({ mountManual: 7, ridingCredential: 9 }, ['setriding 8']);
  const power = Number(RoleData.Instance.rolebase.fightPower);
  await shows('UI_MountInfo', '再升2级可进阶');
  await tap('UI_MountInfo', 'confirm');
  await shows('UI_MountInfo', '1/3');
  await tap('UI_MountInfo', 'toggle_fast');
  expect(text('UI_MountInfo', 'lb_up_cost')).toBe('6/2');
  await tap('UI_MountInfo', 'confirm');
  await shows('UI_MountInfo', '初级骑术·1阶9级');
  await tap('UI_MountInfo', 'confirm');
  await shows('UI_MountInfo', '9/10');
  expect(Number(RoleData.Instance.rolebase.fightPower)).toBeGreaterThan(power);

  await tap('UI_MountInfo', 'confirm');
  await dismiss('UI_PropsGetWays');
  await play.grant({ ridingCredential: 1 });
  await shows('UI_MountInfo', '10/10');
  await tap('UI_MountInfo', 'confirm');
  await shows('UI_MountInfo', '中级骑术·2阶1级');
  expect([play.sent(CMD.CS_ROLE_RIDING_UP_REQ), player.ownNum(EItemId.mountManual)]).toEqual([4, 1]);
  await tap('UI_MountInfo', 'btn_majiu');
  await tap('UI_MountList', 'item_Mount[2]');
  await shows('UI_MountList', '骑乘属性:抗闪避 +33.6%');
  await tap('UI_MountList', 'btn_close');

  await play.command('setriding 410');
  await shows('UI_MountInfo', '已满级');
  expect([text('UI_MountInfo', 'lb_progress'), part('UI_MountInfo', 'confirm')]).toEqual(['满级', undefined]);
  expect(texts('UI_MountInfo').join()).not.toContain('可以进阶');

  await tap('UI_MountInfo', 'btn_close');
  await (await play.otherPlayer('sibling', { unlocked: ['mounts'] })).close();
  await tap('UI_Main', 'item_role_head');
  await tap('UI_Settings', 'btn_logout');
  await until(() => part('UI_Login', 'loginFrom'));
  expect(MountData.Instance.roleRiding).toBeUndefined();
  await play.fillForm('sibling');
  await play.enter();
  await tap('UI_Main', 'mountBtn');
  await opened('UI_MountInfo');
  expect(MountData.Instance.level).toBe(1);
  expect(part('UI_MountInfo', 'toggle_fast')!.get(Toggle)!.checked).toBe(true);
});

it('an illusion changes the figure but not the badge, and can be taken off', async () => {
  await enter({ 202: 1 });
  await tap('UI_MountInfo', 'btn_majiu');
  await unlockAndRide();
  await tap('UI_MountList', 'toggle_Illusion');
  await shows('UI_MountList', '魔法扫帚');
  expect(stable().slice(0, 3)).toEqual([202, 108, 200]);
  await tap('UI_MountList', 'item_Mount[0]');
  await unlockAndRide();
  await until(() => fieldHero()?.__npcData__.mountId === 202);
  expect(page('UI_Main')!.find('item_Mount_MainUI')!.find('mount')!.get(Sprite)!.path).toBe('Mount/ic_mount_pony');

  await tap('UI_MountList', 'btn_attr');
  await opened('UI_Attribute');
  expect(texts('UI_Attribute').slice(0, 4)).toEqual(['攻强', '3.0%', '生命', '0']);
  expect(texts('UI_Attribute').join()).not.toContain('NaN');
  await tap('UI_Attribute', 'btn_close');
  await tap('UI_MountList', 'btn_unMount');
  await until(() => fieldHero()?.__npcData__.mountId === 101);

  await play.signIn();
  await until(() => fieldHero()?.isRiding);
});

it('a refused request celebrates nothing, one whose reply was lost does; the stable stays usable', async () => {
  await enter({});
  await tap('UI_MountInfo', 'btn_majiu');
  await opened('UI_MountList');
  // The client believes in crystals that the server does not know.
  RoleData.Instance.rolebase.spar = 450;
  await tap('UI_MountList', 'item_Mount[1]');
  await tap('UI_MountList', 'btn_unlock');
  await pass(1);
  expect([play.sent(CMD.CS_ROLE_MOUNT_LOCK_REQ), text('UI_MountList', 'lb_own')]).toEqual([1, '已拥有: 0/7']);

  play.controls.swallow('SC_ROLE_MOUNT_LOC_ACK');
  await tap('UI_MountList', 'item_Mount[0]');
  await tap('UI_MountList', 'btn_unlock');
  await play.reconnected();
  await dismiss('UI_MountUnlock');
  expect(part('UI_MountList', 'item_Mount[0]/lock_mask')).toBeUndefined();
  await tap('UI_MountList', 'btn_using');
  await shows('UI_MountList', '骑乘中');
  await tap('UI_MountList', 'btn_close');
  await closed('UI_MountList');
});
