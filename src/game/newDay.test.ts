import { describe, expect, it } from 'vitest';
import { showChest } from '../../server/features/chest';
import { todayOf as mineToday, showRole } from '../../server/features/mine/state';
import { videoUse } from '../../server/features/share';
import { showHome } from '../../server/features/territory/records';
import type { Turn } from '../../server/game/Turn';
import { withRole } from '../../server/testing/work';
import { TowerData } from '../challenge/tower/TowerData';
import { EShopShowType, EUnlockId } from '../core/Enums';
import { AnvilDta } from '../equip/anvil/AnvilDta';
import { CMD } from '../net/schema';
import { ShopData } from '../shop/items/ShopData';
import { PayData } from '../shop/pay/PayData';
import { REFRESH_AD } from '../territory/raceRules';
import { TerritoryData } from '../territory/TerritoryData';
import { openUI } from '../ui/page/opening';
import type { PageName } from '../ui/page/pageTable';
import { openEntrance, takeReward } from './testing/activities';
import { opened, part, parts, pass, startPlay, tap, text, texts } from './testing/play';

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
      videoUse(turn, REFRESH_AD);
      showHome(turn);
    },
    shown: () => text('UI_Territory_refresh_ad', 'num'),
    turns: ['1', '2'],
  },
];

const FIVE = '2026-03-05T05:00:00+08:00';

describe('whoever plays at five o’clock', () => {
  const play = startPlay({ at: '2026-03-04T23:00:00+08:00' });

  it.each(cases)('sees the new day in an open $page', async ({ page, use, shown, turns }) => {
    await play.newPlayer({ level: 60, unlocked: 'all', items: { 2: 100_000 } });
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

  it('has signed in on the day on which he tapped, although the line broke until after five', async () => {
    await play.newPlayer({ unlocked: [EUnlockId.activities] });
    await openEntrance(1005, 'UI_FearlessRoad');
    await tap('UI_FearlessRoad', 'activity_tab_3');
    await pass((Date.parse(FIVE) - play.server.game.clock.now()) / 1000 - 1.5);
    play.line.loseNext('request', CMD.CS_BATTLE_PASS_SIGN_DAY_CLAIM_REQ);
    await tap('UI_FearlessRoad', 'btn_signin');
    await takeReward();
    expect(play.server.game.clock.now()).toBeGreaterThan(Date.parse(FIVE));
    const buttons = ['btn_signin', 'btn_signin_fix'].map(name => parts('UI_FearlessRoad', name).length);
    expect(buttons, 'today’s, and none that costs crystals').toEqual([1, 0]);
  });

  it('has looked for new carts on the day on which he tapped, and may do so again for nothing', async () => {
    await play.newPlayer({ level: 30, unlocked: 'all' });
    await tap('UI_Main', 'homeBtn');
    await tap('UI_Home_list', 'Territory');
    await tap('UI_Territory', 'btn_refresh');
    await opened('UI_Territory_refresh');
    await pass((Date.parse(FIVE) - play.server.game.clock.now()) / 1000 - 1.5);
    play.line.loseNext('request', CMD.CS_ROLE_HOME_RES_REFRESH_REQ);
    await tap('UI_Territory_refresh', 'btn_confirm');
    await pass(10);
    expect([play.sent(CMD.CS_ROLE_HOME_RES_REFRESH_REQ), TerritoryData.Instance.base.resRefresh]).toEqual([1, 0]);
  });

  it('is given the shop’s gift of the day before for some moments, and then has the new day’s left', async () => {
    await play.newPlayer({ level: 60, unlocked: 'all' });
    void openUI('UI_ExchangeShop', EShopShowType.LOOTDROP_BOSS_SUMMON);
    await opened('UI_ExchangeShop');
    await pass((Date.parse(FIVE) - play.server.game.clock.now()) / 1000 + 10);
    for (let gifts = 1; gifts <= 2; gifts++) {
      await tap('UI_ExchangeShop', 'item_shop[0]/btn_buy');
      await takeReward();
    }
    await pass(2);
    expect(ShopData.Instance.quotaLeft(100001)).toBe(0);
  });

  it('is given the free gift bag in the same way at midnight, when those begin anew', async () => {
    await play.newPlayer({ level: 60, unlocked: 'all' });
    void openUI('UI_ValuePack_Gift');
    await opened('UI_ValuePack_Gift');
    await pass((Date.parse(FIVE) - play.server.game.clock.now()) / 1000 - 5 * 3600 + 10);
    for (let gifts = 1; gifts <= 2; gifts++) {
      await tap('UI_ValuePack_Gift', '=免费');
      await takeReward();
    }
    await pass(10);
    expect(PayData.Instance.judgeFreeGift()).toBe(false);
  });

  it('finds the tower begun anew, without a look at it', async () => {
    await play.newPlayer({ unlocked: [EUnlockId.tower], commands: ['towerlevel 42 41'] });
    const tower = TowerData.Instance;
    expect([tower.floor, tower.hasRedPoint()]).toEqual([42, false]);
    await pass(6 * 3600);
    await pass(10);
    expect([tower.floor, tower.hasRedPoint()]).toEqual([1, true]);
  });

  it('finds last week’s best guilds gone from the open mine, also when the reply was lost', async () => {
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
