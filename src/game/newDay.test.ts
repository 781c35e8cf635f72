import { describe, expect, it } from 'vitest';
import { showChest } from '../../server/features/chest';
import { todayOf as mineToday, showRole } from '../../server/features/mine/state';
import { videoUse } from '../../server/features/share';
import { showHome } from '../../server/features/territory/records';
import type { Turn } from '../../server/game/Turn';
import { withRole } from '../../server/testing/work';
import { TowerData } from '../challenge/tower/TowerData';
import { EFreeUse } from '../core/Enums';
import { AnvilDta } from '../equip/anvil/AnvilDta';
import { ShopData } from '../shop/items/ShopData';
import { openUI } from '../ui/page/opening';
import type { PageName } from '../ui/page/pageTable';
import { opened, part, pass, startPlay, text, texts } from './testing/play';

interface Case {
  page: PageName;
  /** Uses something up before the window opens. */
  use(turn: Turn): unknown;
  shown(): unknown;
  /** What that is until five o'clock, and after it. */
  turns: [unknown, unknown];
}

const cases: Case[] = [
  {
    page: 'UI_ShopMain',
    use: () => ShopData.Instance.sendShopBuyItemReq(10001, 2, 1),
    shown: () => text('UI_ShopMain', 'item_shop[0]/lb_limit'),
    turns: ['日限购:3', '日限购:5'],
  },
  {
    page: 'UI_LeaderList',
    use(turn) {
      mineToday(turn).freeLeft = 0;
      showRole(turn);
    },
    shown: () => texts('UI_LeaderList', 'btn_mine')[1],
    turns: ['挑战次数: 0', '挑战次数: 5'],
  },
  {
    page: 'UI_ReduceTime',
    use(turn) {
      for (let i = 0; i < 8; i++) videoUse(turn, AnvilDta.Instance.reduceFuncId);
      showChest(turn);
    },
    shown: () => [text('UI_ReduceTime', 'lb_left'), part('UI_ReduceTime', 'greyMask') ? 'grey' : 'free'],
    turns: [
      ['今日剩余0次', 'grey'],
      ['今日剩余8次', 'free'],
    ],
  },
  {
    page: 'UI_Territory_refresh_ad',
    use(turn) {
      videoUse(turn, EFreeUse.cartRefresh);
      showHome(turn);
    },
    shown: () => text('UI_Territory_refresh_ad', 'num'),
    turns: ['1', '2'],
  },
];

describe('a player who is online at five o’clock', () => {
  const play = startPlay({ at: '2026-03-04T23:00:00+08:00' });

  it.each(cases)('sees the new day in an open $page', async ({ page, use, shown, turns }) => {
    await play.newPlayer({ level: 60, unlocked: 'all', items: { spar: 100_000 } });
    withRole(play.server, play.roleId, turn => void use(turn));
    await pass(1);
    void openUI(page);
    await opened(page);
    await pass(2);
    expect(shown()).toEqual(turns[0]);
    await pass(6 * 3600);
    await pass(10);
    expect(shown()).toEqual(turns[1]);
  });

  it('finds the tower begun anew, without a look at it', async () => {
    await play.newPlayer({ unlocked: ['tower'], commands: ['towerlevel 42 41'] });
    const tower = TowerData.Instance;
    expect([tower.floor, tower.hasRedPoint()]).toEqual([42, false]);
    await pass(6 * 3600);
    await pass(10);
    expect([tower.floor, tower.hasRedPoint()]).toEqual([1, true]);
  });

  it('finds last week’s best guilds gone from the open mine, even when the reply was lost', async () => {
    await play.newPlayer({ level: 60, unlocked: 'all' });
    play.controls.moveClock(4 * 86_400);
    void openUI('UI_Mine');
    await opened('UI_Mine');
    await pass(10);
    const best = () => texts('UI_Mine', 'mine_rank_guild_top3');
    expect(best()).not.toContain('暂无公会上榜');
    play.controls.swallow('SC_BATTLE_STORM_GUILD_RANK_ACK');
    await pass(6 * 3600);
    await pass(40);
    expect(best()).toContain('暂无公会上榜');
  });
});
