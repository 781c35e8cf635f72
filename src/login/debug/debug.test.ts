import { expect, it } from 'vitest';
import { GMTool } from '../../../content/base/services';
import { withRole } from '../../../server/testing/work';
import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { GuideData } from '../../adventure/guide/GuideData';
import { seededRandom } from '../../battle/sim/random';
import { EUnlockId } from '../../core/Enums';
import { opened, page, pass, startPlay, tap } from '../../game/testing/play';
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
  await play.signIn();
  await opened('UI_Drama');
  // In the order of the README.
  for (const name of ['一键解锁', '全卡片', '全英雄', '全神技专精', '一键升级', '一键全套装备', '货币宝箱全满']) {
    if (!page('UI_GM')) void openUI('UI_GM');
    await tap('UI_GM', `=${GMTool.Sets.find(({ Des }) => Des.endsWith(name))!.Des}`);
    await pass(1);
  }
  await pass(5);
  if (page('UI_GM')) await tap('UI_GM', 'btn_close');
  const introductions = ['UI_Drama', 'UI_DramaStory', 'UI_Story', 'UI_FunUnlock'] as const;
  expect(introductions.filter(page)).toEqual([]);
  expect(GuideData.Instance.isForce()).toBe(false);
  // The level-up and some offers come first.
  expect(await new RandomPlayer(play, seededRandom(1)).goHome()).toBe(true);
  expect(RoleData.Instance.rolebase.baseLevel).toBeGreaterThan(100);
  expect(G_FunUnlockMgr.isFunUnlock(EUnlockId.talents)).toBe(true);
});
