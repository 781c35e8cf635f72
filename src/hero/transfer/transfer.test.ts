import { expect, it, vi } from 'vitest';
import { happen } from '../../../server/game/events';
import { withRole } from '../../../server/testing/work';
import { findGuideTarget } from '../../adventure/guide/targets';
import type { Scene_main } from '../../adventure/main/Scene_main';
import { EItemId, GUIDE_KEY } from '../../core/Enums';
import { game, Label } from '../../engine';
import {
  closed,
  dismiss,
  golden,
  opened,
  openPages,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  until,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { GameMgr } from '../../ui/GameMgr';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { RoleData } from '../RoleData';

vi.mock(import('../../ui/page/opening'), { spy: true });

const play = startPlay();
const role = RoleData.Instance;
const fights = 3;

/** A role at its first level cap with the adventure task done, and the fights too unless that is declined. */
async function candidate(fought = true): Promise<void> {
  await play.newPlayer({ level: 10, unlocked: ['jobTransfer'], commands: ['skiprl 10008'] });
  if (fought) withRole(play.server, play.roleId, turn => happen(turn, fights, 999));
  await pass(1);
  await tap('UI_Main', 'turnBtn');
}

/** Whether dropped equipment is picked up. */
const fieldRuns = () => !UIFramework.instance.getOpen<Scene_main>('Scene_main')!.makeEquipPause;

it('a promotion pays gifts and unclaimed task rewards, plays its show and lets the field go on', async () => {
  await candidate();
  const spar = role.rolebase.spar;
  await tap('UI_Transfer', 'btn');
  await closed('UI_Transfer');
  expect([role.stage, role.rolebase.spar - spar, fieldRuns()]).toEqual([2, 70 + 3 * 25, false]);
  await dismiss('UI_GetItem');
  await opened('UI_Transfer_Animation');
  vi.mocked(openUI).mockImplementationOnce(async (...page) => {
    await game.wait(1000);
    return openUI(...page);
  });
  await until(fieldRuns, () => 'the field to go on');
  expect(openPages()).toContain('UI_Transfer_Success');
  await shows('UI_Transfer_Success', '新叶旅人Ⅱ');
  await dismiss('UI_Transfer_Success');
  await closed('UI_Transfer_Animation');
  expect([fieldRuns(), role.Transfering, role.showPowerChange]).toEqual([true, false, true]);
  await shows('UI_Main', '10级·新叶旅人Ⅱ');
});

it('the field also goes on when another reward has taken the place of the gifts', async () => {
  await candidate();
  await tap('UI_Transfer', 'btn');
  await closed('UI_Transfer');
  GameMgr.Instance.showReward([{ key: EItemId.coin, value: 5 }]);
  await pass(5);
  expect(fieldRuns()).toBe(false);
  await dismiss('UI_GetItem');
  await pass(4);
  expect(fieldRuns()).toBe(true);
});

it('with a task still running the button claims what waits, and then leads to the task', async () => {
  await candidate(false);
  expect(golden('UI_Transfer')).toEqual([]);
  expect(findGuideTarget(GUIDE_KEY.fransferTransfer)?.node.find('lb_state')?.get(Label)?.text).toBe('前往');
  await tap('UI_Transfer', 'btn');
  await shows('UI_GetItem', '50');
  await dismiss('UI_GetItem');
  expect(texts('UI_Transfer', 'lb_state')).toEqual(['已领取', '已领取', '前往']);
  await tap('UI_Transfer', 'btn');
  await closed('UI_Transfer');
  expect([play.sent(CMD.CS_TRANSFER_JOB_REQ), role.stage]).toEqual([0, 1]);
});

it('a promotion whose reply was lost is celebrated all the same', async () => {
  await candidate();
  play.controls.swallow('SC_TRANSFER_JOB_ACK');
  await tap('UI_Transfer', 'btn');
  await play.reconnected();
  await dismiss('UI_GetItem');
  await shows('UI_Transfer_Success', '新叶旅人Ⅱ');
  await dismiss('UI_Transfer_Success');
  await closed('UI_Transfer_Animation');
  expect([fieldRuns(), role.Transfering, role.showPowerChange]).toEqual([true, false, true]);
});

it('after the last promotion its button shows what has been reached', async () => {
  await play.newPlayer({ level: 520, unlocked: ['jobTransfer'] });
  await tap('UI_Main', 'turnBtn');
  await shows('UI_Transfer_Max', '等级已达上限');
  expect(text('UI_Transfer_Max', 'nowName')).toBe(role.getTransferName(role.stage));
});
