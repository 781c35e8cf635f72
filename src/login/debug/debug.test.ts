import { expect, it } from 'vitest';
import { GMTool } from '../../../content/base/services';
import { withRole } from '../../../server/testing/work';
import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { seededRandom } from '../../battle/sim/random';
import { EUnlockId } from '../../core/Enums';
import { page, pass, startPlay, tap } from '../../game/testing/play';
import { RandomPlayer } from '../../game/testing/random/RandomPlayer';
import { RoleData } from '../../hero/RoleData';
import { openUI } from '../../ui/page/opening';

const play = startPlay();

it('the server takes every prepared command from a new role', async () => {
  await play.newPlayer();
  const orders = [...GMTool.GMOrder.filter(({ IsClOrder }) => !IsClOrder), ...GMTool.Sets.flatMap(set => set.Orders)];
  const refused = orders.filter(({ Order, Param }) => {
    if (Order === 'custom') return false;
    try {
      withRole(play.server, play.roleId, turn => turn.game.commands[Order]!(turn, Param.split(' ').filter(Boolean)));
      return false;
    } catch {
      return true;
    }
  });
  expect(refused).toEqual([]);
  await pass(5);
});

it('a few taps take a visitor to the late game', async () => {
  await play.newPlayer();
  for (const { Des } of GMTool.Sets) {
    if (!page('UI_GM')) void openUI('UI_GM');
    await tap('UI_GM', `=${Des}`);
    await pass(1);
  }
  if (!page('UI_GM')) void openUI('UI_GM');
  await tap('UI_GM', '=常用指令');
  await tap('UI_GM', '=8.跳过解锁和引导');
  await tap('UI_GM', '=发送');
  await tap('UI_GM', 'btn_close');
  await pass(5);
  // The level-up and some offers come first.
  expect(await new RandomPlayer(play, seededRandom(1)).goHome()).toBe(true);
  expect(RoleData.Instance.rolebase.baseLevel).toBeGreaterThan(100);
  expect(G_FunUnlockMgr.isFunUnlock(EUnlockId.talents)).toBe(true);
});
