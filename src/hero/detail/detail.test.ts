import { expect, it } from 'vitest';
import { residentsOf } from '../../../server/features/players';
import { withWorld } from '../../../server/testing/work';
import {
  closed,
  dismiss,
  opened,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  tipped,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { errorText } from '../../ui/feedback/failure';
import { openUI } from '../../ui/page/opening';
import { sampleAnswer } from './sampleDetail';

const play = startPlay();

async function look(...args: unknown[]): Promise<void> {
  void openUI('UI_RoleInfo', ...args);
  await opened('UI_RoleInfo');
  await pass(0.5);
}

async function leave(): Promise<void> {
  await tap('UI_RoleInfo', 'btn_close');
  await closed('UI_RoleInfo');
  await pass(0.5);
}

it('shows a resident with worn equipment, and a new player without guild, pet and mount', async () => {
  await play.newPlayer();
  const resident = withWorld(play.server, world => residentsOf(world).find(({ level }) => level > 10)!);
  await look(resident.uid);
  expect(text('UI_RoleInfo', 'lb_name')).toBe(resident.name);
  await tap('UI_RoleInfo', 'item_equip');
  await dismiss('UI_Equip_Info');
  await leave();

  const other = await play.otherPlayer('neighbour', { level: 12 });
  await look(other.roleId);
  expect([text('UI_RoleInfo', 'lb_job'), parts('UI_RoleInfo', 'palce').length]).toEqual(['12级.新叶旅人Ⅱ', 12]);
  expect(['btn_guild_info', 'root_mount', 'root_pet'].filter(name => part('UI_RoleInfo', name))).toEqual([]);
  await tap('UI_RoleInfo', 'btn_mount');
  await tipped('玩家未解锁该功能');
  await tap('UI_RoleInfo', 'btn_pet');
  await tipped('未上阵该类型');
  await tap('UI_RoleInfo', 'btn_attr');
  await opened('UI_Attribute');
  expect(texts('UI_Attribute', 'baseAttr/num')).not.toContain('0');
});

it('a record that the opener holds is shown without a request, with its mount, pet and cards', async () => {
  await play.newPlayer({ unlocked: ['pets'] });
  await look(7, sampleAnswer().detail);
  await tap('UI_RoleInfo', 'btn_mount');
  await shows('UI_RoleMount', '8.0%');
  await tap('UI_RoleMount', 'btn_close');
  await tap('UI_RoleInfo', 'btn_pet');
  await shows('UI_RolePetInfo', '45级');
  await tap('UI_RolePetInfo', 'btn_close');
  await tap('UI_RoleInfo', 'btn_card');
  await shows('UI_RoleCard', ' 7级');
  await tap('UI_RoleCard', 'cards/battle[1]');
  await shows('UI_RoleCard', ' 3级');
  expect(play.sent(CMD.CS_GET_PLAYER_DETAIL_REQ)).toBe(0);
});

it('an unknown id leaves the window empty instead of showing the player before; a lost reply comes again', async () => {
  await play.newPlayer();
  await look(7, sampleAnswer().detail);
  await leave();
  await look('99');
  await tipped(errorText('ErrorCode_3')!);
  expect(texts('UI_RoleInfo')).not.toContain('听潮声的沧澜');
  await leave();
  play.controls.swallow('SC_GET_PLAYER_DETAIL_ACK');
  await look((await play.otherPlayer('neighbour')).roleId);
  await play.reconnected();
  expect(text('UI_RoleInfo', 'lb_job')).not.toBe('');
  await leave();
});
