import { expect, it } from 'vitest';
import { closed, dismiss, opened, part, pass, shows, startPlay, tap, tipped, until } from '../game/testing/play';
import { TerritoryData } from './TerritoryData';

const play = startPlay();
const data = TerritoryData.Instance;

it('hires a worker, gathers a cart after a refusal, and visits another home', async () => {
  await play.newPlayer({ level: 30, unlocked: 'all', items: { 108: 30 } });
  await tap('UI_Main', 'homeBtn');
  await tap('UI_Home_list', 'Territory');
  await shows('UI_Territory', '我的领地');
  await tap('UI_Territory', 'btn_peon');
  await tap('UI_Territory_peon', 'addBtn');
  await shows('UI_Territory_peon', '总数：2');
  await tap('UI_Territory_peon', 'btn_close');

  await tap('UI_Territory', 'car');
  await tap('UI_Territory_res', 'btn_add');
  play.controls.refuse('CS_ROLE_HOME_GATHER_RES_REQ');
  await tap('UI_Territory_res', 'btn_get');
  await tipped('采集失败');
  await tap('UI_Territory_res', 'btn_get');
  await closed('UI_Territory_res');
  expect(data.idlePeonNum).toBe(0);
  const { gatherStart, gatherEnd } = data.homeInfo.homeRes[0]!;
  await pass(Number(gatherEnd) - Number(gatherStart));
  await dismiss('UI_GetItem');
  await until(() => data.idlePeonNum === 2, 'the workers to come home');

  await tap('UI_Territory', 'btn_explore');
  await tap('UI_Territory_explore', 'btn_goto');
  await shows('UI_Territory', '返回');
  await tap('UI_Territory', 'btn_back');
  await opened('UI_Territory');
  await shows('UI_Territory', '我的领地');
});

async function enterHome(commands: string[]): Promise<void> {
  await play.newPlayer({ level: 30, unlocked: 'all', commands });
  await tap('UI_Main', 'homeBtn');
  await tap('UI_Home_list', 'Territory');
  await shows('UI_Territory', '我的领地');
}

it('turns the cart round for a stronger visitor, and keeps count of the workers over a lost reply', async () => {
  await enterHome(['homeworkers 3']);
  await tap('UI_Territory', 'car');
  play.controls.swallow('SC_ROLE_HOME_GATHER_RES_ACK');
  await tap('UI_Territory_res', 'btn_get');
  await play.reconnected();
  await until(() => data.idlePeonNum === 2, 'one worker to be out');
  expect(data.homeInfo.homeRes[0]!.win).toBe(0);
  await play.command('homeraid 0 2');
  await until(() => data.homeInfo.homeRes[0]!.win === 1, 'the visitor to lead');
});

it('pays the first tier of the gold mine once', async () => {
  await enterHome(['cornucopia 100']);
  await tap('UI_Territory', 'btn_goldmine');
  await tap('UI_Territory_goldmine', 'btn_prize');
  await dismiss('UI_GetItem');
  await shows('UI_Territory_goldmine', '已领取');
  expect(part('UI_Territory_goldmine', 'btn_prize')).toBeUndefined();
});

it('lets the foreman send workers on trial, until five o’clock', async () => {
  await enterHome(['homeworkers 3']);
  await tap('UI_Territory', 'btn_autoMode');
  await tap('UI_Territory_autoMode', 'btn_free');
  await tap('UI_ConfirmDialog', '=确定');
  for (let row = 0; row < 6; row++) await tap('UI_Territory_autoMode', `btn_check[${row}]`);
  await tap('UI_Territory_autoMode', 'btn_start');
  await until(() => data.idlePeonNum === 0, 'the workers to leave');
  expect(data.autoModeStart).toBe(true);
  await tap('UI_Territory', 'btn_close');
  await pass(18 * 3600);
  expect(data.autoModeStart).toBe(false);
});
