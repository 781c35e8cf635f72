import { describe, expect, it } from 'vitest';
import { BattleData } from '../../battle/BattleData';
import { ownAttributes } from '../../challenge/testing/fights';
import { host } from '../../engine';
import {
  answered,
  closed,
  crystals,
  dismiss,
  golden,
  opened,
  type PlayerOptions,
  part,
  pass,
  shows,
  startPlay,
  tap,
  text,
  tipped,
  tips,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';

const unlocked = ['bossChallenge', 'challenges'] as const;

describe('the boss ladder', () => {
  const play = startPlay();

  async function openLadder(): Promise<void> {
    await tap('UI_Main', 'challengeBtn');
    await tap('UI_LeaderList', 'btnBossChallenge');
  }

  async function fightFirstBoss(options: PlayerOptions = {}): Promise<void> {
    await play.newPlayer({ level: 60, unlocked, ...options });
    await openLadder();
    await shows('UI_Leader', '挑战前一首领后解锁');
    await tap('UI_Leader', 'btnBattle');
  }

  async function beatFirstBoss(options: PlayerOptions = {}): Promise<void> {
    await fightFirstBoss(options);
    await opened('UI_Win', 120);
    await dismiss('UI_Win');
  }

  it('sweeps a beaten boss once a day for free, then for more and more crystals', async () => {
    await beatFirstBoss({ items: { spar: 200 } });
    const before = crystals();
    await tap('UI_Leader', 'freeBtn');
    await dismiss('UI_GetItem');
    expect([crystals(), text('UI_Leader', 'lb_cost')]).toEqual([before, '8']);

    await tap('UI_Leader', 'wipeBtn');
    await shows('UI_LeaderConfirm', '8扫荡关卡');
    play.line.silence(2);
    await tap('UI_LeaderConfirm', 'btn_confirm');
    await tap('UI_Leader', 'wipeBtn');
    await shows('UI_LeaderConfirm', '8扫荡关卡');
    await dismiss('UI_GetItem');
    await shows('UI_LeaderConfirm', '16扫荡关卡');
    await tap('UI_LeaderConfirm', 'ignoreToggle');
    await tap('UI_LeaderConfirm', 'btn_confirm');
    await dismiss('UI_GetItem');
    for (let sweep = 0; sweep < 3; sweep++) {
      await tap('UI_Leader', 'wipeBtn');
      await dismiss('UI_GetItem');
    }
    expect([crystals(), part('UI_Leader', 'wipeBtn')]).toEqual([before - 120, undefined]);
    expect(part('UI_Leader', 'btn_month_card')).toBeDefined();

    await pass(86_400);
    await shows('UI_Leader', '今日扫荡次数：6');

    // What has become free in the meantime is not asked for.
    BattleData.Instance.ignoreLeaderConfirm = false;
    await tap('UI_Leader', 'freeBtn');
    await dismiss('UI_GetItem');
    await tap('UI_Leader', 'wipeBtn');
    await shows('UI_LeaderConfirm', '8扫荡关卡');
    await pass(86_400);
    await closed('UI_LeaderConfirm');
    await shows('UI_Leader', '今日扫荡次数：6');
  });

  it('offers no golden button to a player who has lost, also after another login', async () => {
    await play.newPlayer({ level: 60, unlocked });
    ownAttributes('hopeless');
    await openLadder();
    await shows('UI_Leader', '挑战前一首领后解锁');
    expect(golden('UI_Leader')).toEqual(['btnBattle']);
    await tap('UI_Leader', 'btnBattle');
    await opened('UI_Lost', 120);
    await dismiss('UI_Lost');
    await closed('UI_Lost');
    expect(golden('UI_Leader')).toEqual([]);
    await tap('UI_Leader', 'btn_close');
    await tap('UI_Main', 'item_role_head');
    await tap('UI_Settings', 'btn_logout');
    await play.fillForm('player');
    await play.enter();
    await openLadder();
    await shows('UI_Leader', '挑战前一首领后解锁');
    expect(golden('UI_Leader')).toEqual([]);
  });

  it('counts a win also when the game ends during the replay', async () => {
    await fightFirstBoss();
    await opened('Scene_Fight');
    await play.start({ storage: host().storage });
    await play.enter();
    await tipped('结果已计入');
    await openLadder();
    await shows('UI_Leader', '今日扫荡次数：6');

    await play.start({ storage: host().storage });
    await play.enter();
    await pass(0.5);
    expect(tips()).toEqual([]);
  });

  it('says what a role still lacks for its next boss, and offers no fight', async () => {
    await play.newPlayer({ level: 10, unlocked });
    await answered(BattleData.Instance.reqBossChallenge());
    await answered(BattleData.Instance.reqBossChallengeReward(true));
    await tap('UI_Main', 'challengeBtn');
    await tap('UI_LeaderList', 'btnBossChallenge');
    await shows('UI_Leader', '晋升到');
    expect(part('UI_Leader', 'btnBattle')).toBeUndefined();
  });

  it('sweeps twice a day for a video', async () => {
    await beatFirstBoss({ host: 'wechat' });
    for (const left of [2, 1]) {
      await shows('UI_Leader', `剩余: ${left}`);
      await tap('UI_Leader', 'btn_ad');
      await dismiss('UI_GetItem');
    }
    expect([part('UI_Leader', 'btn_ad'), text('UI_Leader', 'rich_last')]).toEqual([undefined, '今日扫荡次数：6']);
    // Five o'clock passes.
    await pass(86_400);
    await shows('UI_Leader', '剩余: 2');
  });

  it('shows what a sweep brought also when the reply is lost, and counts it once', async () => {
    await beatFirstBoss();
    play.controls.swallow('SC_BOSS_SWAP_ACK');
    await tap('UI_Leader', 'freeBtn');
    await tap('UI_Leader', 'freeBtn');
    await play.reconnected();
    await dismiss('UI_GetItem');
    await shows('UI_Leader', '今日扫荡次数：5');
    expect(play.sent(CMD.CS_BOSS_SWAP_REQ)).toBe(1);
  });
});

describe('the hubs', () => {
  const play = startPlay();

  it('count for open entries; locked ones say so, and stay', async () => {
    await play.newPlayer({ unlocked: [...unlocked, 'bag', 'heroSummon'], items: { heroDrawTicket: 3 } });
    await tap('UI_Main', 'challengeBtn');
    await shows('UI_LeaderList', '扫荡次数:6');
    expect(text('UI_LeaderList', 'lbArenaNum')).toBe('未解锁');
    await tap('UI_LeaderList', 'btn_mine');
    await tap('UI_LeaderList', 'btn_close');

    await tap('UI_Main', 'homeBtn');
    await shows('UI_Home_list', '招募券：3');
    await tap('UI_Home_list', 'Territory');
    await tipped('级可解锁');
    await tap('UI_Home_list', 'btn_drawHero');
    await opened('UI_DrawHero');
    await closed('UI_Home_list');
  });
});
