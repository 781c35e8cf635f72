import { describe, expect, it, vi } from 'vitest';
import { EItemId } from '../../core/Enums';
import { player } from '../../data/player';
import {
  answered,
  closed,
  crystals,
  dismiss,
  golden,
  opened,
  part,
  pass,
  screen,
  shows,
  startPlay,
  tap,
  tapAt,
  text,
  texts,
  tipped,
  until,
} from '../../game/testing/play';
import { CMD, serverproto } from '../../net/schema';
import { UI_guide } from '../guide/UI_guide';
import { StoryMgr } from '../story/StoryMgr';
import { AdventureCtrl } from './AdventureCtrl';
import { AdventureData } from './AdventureData';

const title = () => text('UI_Chapter', 'lbTitle');

describe('the chapters', () => {
  const play = startPlay();

  async function openChapter(passed: number, level = 1): Promise<void> {
    await play.newPlayer({ level, unlocked: ['chapters'], commands: [`skiprl ${passed}`] });
    await tap('UI_Main', 'nav_4');
    await opened('UI_Chapter');
  }

  it.each([
    ['won', 10002, 60, 'UI_Win', '蘑菇森林1-4', 480, ['btnBattle']],
    ['lost', 50002, 1, 'UI_Lost', '金沙荒漠5-3', 0, []],
  ] as const)('a %s battle', async (_end, passed, level, result, next, coins, leadsOn) => {
    await openChapter(passed, level);
    const before = player.ownNum(EItemId.coin);
    await tap('UI_Chapter', 'btnBattle');
    await opened(result, 120);
    await dismiss(result);
    expect(player.ownNum(EItemId.coin) - before).toBe(coins);
    await closed('UI_Battle');
    await pass(0.5);
    expect([title(), golden('UI_Chapter')]).toEqual([next, leadsOn]);
  });

  it('is over before a finger points anywhere: a tap on the main task while it begins does not lead into the next', async () => {
    await play.newPlayer({ level: 60, unlocked: ['chapters'], commands: ['skiprl 10003', 'setmtask 100'] });
    await tap('UI_Main', 'nav_4');
    await opened('UI_Chapter');
    await pass(1);
    // What has been won shows wherever the player is by then.
    let claims = 0;
    play.line.onSend = id => {
      if (id !== CMD.CS_RISK_BAT_LEVEL_REW_REQ) return;
      claims++;
      play.line.silence(1);
    };
    await tap('UI_Chapter', 'btnBattle');
    await until(() => claims, 'the claim');
    for (const [at, button] of [
      ['UI_Chapter', 'btn_close'],
      ['UI_Main', 'item_task'],
    ] as const) {
      const { x, y } = screen.centre(part(at, button)!);
      await tapAt(x, y);
      await pass(0.4);
    }
    await opened('UI_Win', 120);
    await dismiss('UI_Win');
    await closed('UI_Battle');
    await pass(0.5);
    expect(UI_guide.Instance!.hand.active).toBe(false);
  });

  it('tells the story of a level at the first attempt only', async () => {
    await openChapter(20004);
    const told = vi.spyOn(StoryMgr.Instance, 'runStory').mockResolvedValue();
    for (let attempt = 0; attempt < 2; attempt++) {
      await tap('UI_Chapter', 'btnBattle');
      await opened('UI_Lost', 120);
      await dismiss('UI_Lost');
      await closed('UI_Battle');
      await pass(0.5);
    }
    expect(told.mock.calls).toEqual([[300005]]);
    told.mockRestore();
  });

  it('shows the place in the group of five, and hides the battle after the last level', async () => {
    await openChapter(10007);
    expect([1, 2, 3, 4].map(step => !!part('UI_Chapter', `idx${step}_enable`))).toEqual([true, true, true, false]);
    await tap('UI_Chapter', 'Idx_1');
    await tipped('关卡已通关');
    await tap('UI_Chapter', 'Idx_4');
    await tipped('通关上一关卡后解锁');

    await tap('UI_Chapter', 'btn_close');
    await play.command('skiprl 100010');
    await tap('UI_Main', 'nav_4');
    await shows('UI_Chapter', '星陨之地10-10');
    expect(part('UI_Chapter', 'btnBattle')).toBeUndefined();
  });

  it('pays the earliest reward from the box, the others from the list, and each once', async () => {
    await openChapter(20005);
    const before = crystals();
    await tap('UI_Chapter', 'BgReward');
    await dismiss('UI_GetItem');
    expect([AdventureData.Instance.chapterRewards, crystals()]).toEqual([[10005], before + 50]);

    await tap('UI_Chapter', 'btnChapterReward');
    await shows('UI_ChapterAward', '通关');
    const rows = () => texts('UI_ChapterAward', 'chapterName').slice(0, 2);
    await tap('UI_ChapterAward', 'btnGet[1]');
    await pass(0.5);
    expect(rows()).toEqual(['通关蘑菇森林1-10', '通关野猪丘陵2-10']);
    for (const level of [20005, 20010, 10001]) {
      await answered(expect(AdventureCtrl.instance.sendGetChapterReward(level)).rejects.toBeDefined());
    }
    expect(crystals()).toBe(before + 100);
  });

  it('marks its button on the main screen while a reward waits', async () => {
    const marked = () => part('UI_Main', 'nav_4/item_redpoint') !== undefined;
    await openChapter(10005);
    expect(marked()).toBe(true);
    await tap('UI_Chapter', 'BgReward');
    await dismiss('UI_GetItem');
    await until(() => !marked(), 'the end of the mark');
  });

  it('shows the reward also when the reply is lost, and then the true state', async () => {
    await openChapter(10005);
    play.controls.swallow('SC_RISK_BAT_CHAPT_REW_ACK');
    await tap('UI_Chapter', 'BgReward');
    await play.reconnected();
    await dismiss('UI_GetItem');
    await shows('UI_Chapter', '通关1-10可领取');
  });

  it('joins all pages of the rank list only when asked to', async () => {
    await openChapter(10005);
    const got = vi.fn((list: serverproto.SCPlayerRankAck) => list);
    for (const all of [false, true])
      await answered(AdventureData.Instance.reqRankList(serverproto.RankType.Risk_Battle, all, got));
    const [first, whole] = got.mock.calls.map(([list]) => list);
    expect(whole!.rank.length).toBeGreaterThan(first!.rank.length);
    expect(play.sent(CMD.CS_PLAYER_RANK_REQ)).toBe(1 + whole!.total);
  });
});
