import { describe, expect, it, vi } from 'vitest';
import { chaptersOf } from '../../server/features/chapters';
import { withRole } from '../../server/testing/work';
import { AdventureData } from '../adventure/chapter/AdventureData';
import { StoryMgr } from '../adventure/story/StoryMgr';
import { ELocalStorage } from '../core/ELocalStorage';
import { BASE_ATTR, COMMON_MSG, EItemId, ERechargeMonthId, PayGoodsType } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { LocalStorage } from '../core/LocalStorage';
import { player } from '../data/player';
import { game, host } from '../engine';
import {
  dismiss,
  opened,
  openPages,
  page,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  text,
  tipped,
  until,
} from '../game/testing/play';
import { CMD } from '../net/schema';
import { PayData } from '../shop/pay/PayData';
import { BundleMgr } from '../ui/assets/BundleMgr';
import { UIFramework } from '../ui/page/UIFramework';
import { BattleData } from './BattleData';
import { BattleMode, EBattleMode } from './BattleMode';
import { BattlePlayer } from './replay/BattlePlayer';
import { attributes } from './testing/duels';

const play = startPlay();

const paused = () =>
  (UIFramework.instance.getOpen('Scene_main') as unknown as { makeEquipPause: boolean }).makeEquipPause;

/** The battle is over and has left nothing behind. */
async function expectBackOn(name: string): Promise<void> {
  await until(() => !BattleMode.manager, 'the battle to be left', 60);
  expect(UIFramework.getTop()?.config.name).toBe(name);
  expect(openPages()).not.toContain('Scene_Fight');
}

describe('a level of a chapter', () => {
  /** The chapter screen of a player who has passed the levels up to the one given. */
  async function atChapter(passed: number, level = 30): Promise<void> {
    await play.newPlayer({ level, unlocked: ['chapters'], commands: passed ? [`skiprl ${passed}`] : [] });
    await tap('UI_Main', 'nav_4');
    await opened('UI_Chapter');
  }

  it('is watched, skipped from round 4 on, and paid', async () => {
    await atChapter(10002);
    void PayData.Instance.getPayInfo(ERechargeMonthId.MONTH, PayGoodsType.EPayType_MonthCard);
    await dismiss('UI_GetItem');
    // Wins after about ten rounds.
    BattleData.Instance.attrs = attributes({ maxHp: 90_000, atk: 120 });
    const coins = player.ownNum(EItemId.coin);
    await tap('UI_Chapter', 'btnBattle');
    await shows('UI_Battle', '3回合后可跳过战斗');
    // The server has moved on by now.
    expect([AdventureData.Instance.currentLevel, text('UI_Battle', 'sceneName')]).toEqual([10004, '蘑菇森林1-3']);
    await tap('UI_Battle', 'skip');
    await tap('UI_Battle', 'changeSpeed');
    expect(text('UI_Battle', 'speed')).toBe('X2');
    await shows('UI_Battle', '3/15');
    await tap('UI_Battle', 'skip');
    await shows('UI_Battle', '4/15');
    expect(page('UI_Win')).toBeUndefined();
    await tap('UI_Battle', 'skip');
    await opened('UI_Win', 1);
    expect(Number.parseInt(text('UI_Battle', 'round')!, 10)).toBeGreaterThan(5);
    await until(() => parts('UI_Win', 'item_tools').length === 3);
    expect(player.ownNum(EItemId.coin)).toBeGreaterThan(coins);
    await dismiss('UI_Win');
    await expectBackOn('UI_Chapter');
    await tap('UI_Chapter', 'btn_close');
    await until(() => !paused(), 'the idle field to go on');

    await play.start({ storage: host().storage });
    await play.enter();
    await BattleMode.Enter(EBattleMode.PVE);
    await shows('UI_Battle', 'X2');
  });

  it('keeps the idle field paused while it waits for the server', async () => {
    await atChapter(10002);
    play.controls.swallow('SC_RISK_BAT_START_ACK');
    await tap('UI_Chapter', 'btnBattle');
    await until(() => play.sent(CMD.CS_RISK_BAT_START_REQ) > 0, 'the request');
    await tap('UI_Chapter', 'btn_close');
    await tap('UI_Main', 'Btn_Stake');
    expect(paused()).toBe(true);
  });

  it('is seen although another window opened while its field was loading', async () => {
    await atChapter(10002);
    const load = BundleMgr.loadPrefeb.bind(BundleMgr);
    vi.spyOn(BundleMgr, 'loadPrefeb').mockImplementation(async path => {
      if (path.endsWith('Scene_Fight')) await game.wait(1500);
      return load(path);
    });
    await tap('UI_Chapter', 'btnBattle');
    await pass(0.5);
    void UIFramework.push('UI_ChapterAward');
    await opened('UI_Battle');
    expect(openPages()).toContain('Scene_Fight');
    expect(page('Scene_Fight')!.active).toBe(true);
  });

  it('tells how to get more speed when there is only one', async () => {
    await atChapter(10002);
    // From a card that has ended.
    LocalStorage.set(ELocalStorage.battleSpeed, 3);
    await tap('UI_Chapter', 'btnBattle');
    await shows('UI_Battle', 'X1');
    await tap('UI_Battle', 'changeSpeed');
    await tipped('即可加速战斗');
    expect(text('UI_Battle', 'speed')).toBe('X1');
  });

  it('shows its result when the player has closed the offer of more speed', async () => {
    await play.newPlayer({ level: 30, unlocked: ['chapters', 'battleSpeed'], commands: ['skiprl 10002'] });
    await tap('UI_Main', 'nav_4');
    await tap('UI_Chapter', 'btnBattle');
    await shows('UI_Battle', '1/15');
    await tap('UI_Battle', 'changeSpeed');
    await opened('UI_ValuePack_MonthLife');
    await until(() => !BattlePlayer.instance.isPlaying, 'the end of the replay', 60);
    await pass(2);
    expect(UIFramework.getTop()?.config.name).toBe('UI_ValuePack_MonthLife');
    await tap('UI_ValuePack_MonthLife', 'btn_close');
    await dismiss('UI_Win');
    await expectBackOn('UI_Chapter');
  });

  it('tells its opening story once, and after a defeat leads to the way to grow', async () => {
    await atChapter(0);
    const stories = vi.spyOn(StoryMgr.Instance, 'runStory').mockResolvedValue();
    BattleData.Instance.attrs = attributes({ maxHp: 1 });
    await tap('UI_Chapter', 'btnBattle');
    await opened('UI_Lost');
    expect(part('UI_Lost', 'pet')).toBeUndefined();
    await dismiss('UI_Lost');
    await tap('UI_Chapter', 'btnBattle');
    await tap('UI_Lost', '=提升装备');
    await expectBackOn('UI_Main');
    expect(stories.mock.calls).toEqual([[300001]]);
    expect([play.sent(CMD.CS_RISK_BAT_LEVEL_REW_REQ), AdventureData.Instance.currentLevel]).toEqual([0, 10001]);
    stories.mockRestore();
  });

  it('is not shown as won when the server refuses', async () => {
    await atChapter(10002);
    withRole(play.server, play.roleId, turn => Object.assign(chaptersOf(turn.role), { levelId: 10004 }));
    await tap('UI_Chapter', 'btnBattle');
    await until(() => play.sent(CMD.CS_RISK_BAT_LEVEL_REW_REQ));
    await expectBackOn('UI_Chapter');
    await tipped('关卡');
  });

  it.each(['SC_RISK_BAT_START_ACK', 'SC_RISK_BAT_LEVEL_REW_ACK'] as const)(
    'is won although %s was lost',
    async reply => {
      await atChapter(10001);
      play.controls.swallow(reply);
      await tap('UI_Chapter', 'btnBattle');
      await opened('UI_Win', 60);
      expect(play.sent(CMD.CS_RISK_BAT_LEVEL_REW_REQ)).toBe(1);
    },
  );

  it('strengthens the heroes that it names', async () => {
    await atChapter(10004);
    await tap('UI_Chapter', 'btnBattle');
    await opened('UI_Battle');
    expect(BattleMode.manager!.getBuff()).toMatchObject({ [BASE_ATTR.multAtk]: 100 });
  });

  it('ends without a result when the player signs out in the middle', async () => {
    await atChapter(10002);
    BattleData.Instance.attrs = attributes({ maxHp: 90_000, atk: 120 });
    await tap('UI_Chapter', 'btnBattle');
    await shows('UI_Battle', '2/15');
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.LOGOUT);
    await opened('UI_Login');
    await pass(40);
    expect([BattleMode.manager, page('UI_Win'), page('Scene_Fight')]).toEqual([undefined, undefined, undefined]);
    expect(BattleData.Instance.attrs).toEqual([]);
  });
});

describe('the boss ladder', () => {
  async function challenge(): Promise<void> {
    const data = BattleData.Instance;
    void data.reqBossChallengeInfo(() => data.reqBossChallenge(() => BattleMode.Enter(EBattleMode.BOSS_CHALLENGE)));
    await shows('UI_Battle', '首领战');
  }

  it('claims a win after the replay, also when the reply is lost', async () => {
    await play.newPlayer({ level: 60, unlocked: ['bossChallenge'] });
    await challenge();
    expect([paused(), play.sent(CMD.CS_BOSS_CHALLENGE_REWARD_REQ)]).toEqual([true, 0]);
    await until(() => part('UI_Win', 'item_tools'), 'the rewards', 60);
    expect([BattleData.Instance.bossChallengeInfo?.curLevel, BattleData.Instance.isBossChallengeRed()]).toEqual([
      2,
      true,
    ]);
    await dismiss('UI_Win');

    play.controls.swallow('SC_BOSS_CHALLENGE_REWARD_ACK');
    await challenge();
    await opened('UI_Win', 90);
    await dismiss('UI_Win');
    await expectBackOn('UI_Main');
    expect(paused()).toBe(false);
  });
});
