import { expect, it } from 'vitest';
import { closed, dismiss, opened, pass, shows, startPlay, tap, tipped, until } from '../game/testing/play';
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
