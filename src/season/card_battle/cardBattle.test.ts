import { afterEach, describe, expect, it, vi } from 'vitest';
import { give, pay } from '../../../server/features/items';
import { withRole } from '../../../server/testing/work';
import { EItemId, ERewardStatus } from '../../core/Enums';
import { player } from '../../data/player';
import { Sprite } from '../../engine';
import {
  closed,
  crystals,
  dismiss,
  opened,
  page,
  part,
  parts,
  pass,
  screen,
  shows,
  startPlay,
  tap,
  tapAt,
  text,
  texts,
  tipped,
  tips,
  until,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { openSeason } from '../testing/openSeason';
import { G_SeasonDataCardBattleData as data } from './SeasonDataCardBattleData';
import { G_Season5Data } from './season5/Season5Data';

const WINDOW = 'UI_SeasonCardBattle';
const CHOOSE = 'UI_SeasonCardBattleChoose';
const RESULT = 'UI_SeasonCardBattleResult';

/** With 100, 175, 240 and 120 hit points. The first boss has 260 and is weak against 10001 alone. */
const commands = ['setcard 10001 1 1', 'setcard 30002 11 2', 'setcard 50002 1 1', 'setcard 20002 1 1'];
const tokens = () => player.ownNum(EItemId.seasonCardBattle);
const fights = (play: ReturnType<typeof startPlay>) => play.sent(CMD.CS_CARD_VERSUS_FIGHT_REQ);

describe('the card battle', () => {
  const play = startPlay();
  afterEach(() => vi.restoreAllMocks());

  /** Taps cards by their place in the popup. */
  async function choose(window: typeof WINDOW | 'UI_SeasonNaga', ...places: number[]): Promise<void> {
    await tap(window, 'root_card_choose_2/btn_click');
    await opened(CHOOSE);
    for (const place of places) {
      await tap(CHOOSE, `season_cardbattle_head[${place}]/btn_click`);
      await pass(0.3);
    }
  }

  async function lineUp(...places: number[]): Promise<void> {
    await openSeason(play, 2, WINDOW, { commands });
    await choose(WINDOW, ...places);
    await tap(CHOOSE, 'btn_close');
    await closed(CHOOSE);
  }

  it('lines up three cards, replays the fight, and ends where the server does', async () => {
    await openSeason(play, 2, WINDOW, { commands });
    expect(parts(WINDOW, 'root_empty_0/item_redpoint')).toHaveLength(1);

    await choose(WINDOW, 0, 2, 1, 3);
    expect(texts(CHOOSE, 'txt_hp')).toEqual(['100', '240', '175', '120']);
    await tipped('上阵位已满');
    expect(data.getBattleCardLineup()).toEqual([10001, 30002, 50002]);
    await tap(CHOOSE, 'btn_close');
    await closed(CHOOSE);
    expect(text(WINDOW, 'root_battle_score_reward/num')).toBe('260');

    const before = crystals();
    await tap(WINDOW, 'btn_battle');
    await until(() => text(WINDOW, 'txt_boss_hp') === '0', 'the hit');
    // Nothing is sent, and no other tab can be chosen, before the replay is over.
    const { x, y } = screen.centre(part(WINDOW, 'tab_3')!);
    await tapAt(x, y);
    await until(() => text(WINDOW, 'root_card_choose_1/txt_hp') === '115', 'the second card to come back');
    expect(fights(play)).toBe(0);

    await shows(RESULT, '本次击退奖励');
    await dismiss(RESULT);
    expect(crystals()).toBeGreaterThanOrEqual(before + 50);
    expect([tokens(), data.getBattleCardLineup()]).toEqual([9, [0, 30002, 50002]]);
    expect(['txt_score', 'txt_boss_name', 'txt_boss_hp'].map(name => text(WINDOW, name))).toEqual([
      '260',
      '菇菇大王',
      '300',
    ]);
    expect(texts(WINDOW, 'txt_hp')).toEqual(['115', '240']);
    await shows(WINDOW, '后恢复一个对战令牌');

    await tap(WINDOW, 'btn_defeat_rewards');
    await shows('UI_SeasonCardBattleDefeatReward', '已击退');
    expect(parts('UI_SeasonCardBattleDefeatReward', 'root_has_pass')).toHaveLength(1);
    await tap('UI_SeasonCardBattleDefeatReward', 'btn_weakness');
    await shows('UI_SeasonCardBattleDefeatReward', '火焰属性');
    await tap('UI_SeasonCardBattleDefeatReward', 'btn_close');

    await choose(WINDOW, 3);
    await tipped('卡片已死亡');
    await pass(7200);
    expect(tokens()).toBe(10);
  });

  it('fills empty seats with the best cards for a fight, and leads from a new card to its activation', async () => {
    await openSeason(play, 2, WINDOW);
    await tap(WINDOW, 'btn_battle');
    await tipped('没有可出战的卡片');
    await play.grant({ 1102: 20 });
    await tap(WINDOW, 'btn_battle');
    await tap(CHOOSE, 'season_cardbattle_head/btn_click');
    await tap('UI_CardDetail', 'activeBtn');
    await dismiss('UI_CardActive');
    await tap('UI_CardDetail', 'btn_close');
    await until(() => texts(CHOOSE, 'txt_hp').length === 1, 'the new card among those that fight');
    expect(parts(CHOOSE, 'root_new')).toEqual([]);
    await tap(CHOOSE, 'btn_close');
    await closed(CHOOSE);
    await tap(WINDOW, 'btn_battle');
    await until(() => data.getBattleCardLineup()[0] === 10002 && texts(WINDOW, 'txt_hp').length === 1, 'a full seat');
    expect(fights(play)).toBe(0);
  });

  it('offers no further fight once the last boss has fallen', async () => {
    await openSeason(play, 2, WINDOW, { commands });
    const { total } = data.getCurrentRound(1002);
    vi.spyOn(data, 'getCurrentId').mockReturnValue(total + 1);
    await tap(WINDOW, 'tab_1');
    await tap(WINDOW, 'tab_0');
    await shows(WINDOW, '已通关');
    expect([text(WINDOW, 'txt_round'), part(WINDOW, 'btn_battle')!.first(Sprite)!.grey]).toEqual([
      `${total}/${total}`,
      true,
    ]);
    await tap(WINDOW, 'btn_battle');
    await tipped('已通关');
    expect([fights(play), tokens()]).toEqual([0, 10]);
  });

  it('stays usable after a refused fight and after a lost reply', async () => {
    await lineUp(3);
    play.controls.refuse('CS_CARD_VERSUS_FIGHT_REQ');
    await tap(WINDOW, 'btn_battle');
    await until(() => tips().length && !part(WINDOW, 'season_cardbattle/UI_Mask'), 'the refusal');
    expect([page(RESULT), text(WINDOW, 'txt_boss_hp'), texts(WINDOW, 'txt_hp'), tokens()]).toEqual([
      undefined,
      '260',
      ['120'],
      10,
    ]);

    await tap(WINDOW, 'btn_skip_animation');
    play.controls.swallow('SC_CARD_VERSUS_FIGHT_ACK');
    await tap(WINDOW, 'btn_battle');
    await until(() => data.getScore() === 120, 'a fight without its replay', 0.3);
    await play.reconnected();
    await dismiss(RESULT);
    expect([part(WINDOW, 'season_cardbattle/UI_Mask'), text(WINDOW, 'txt_boss_hp')]).toEqual([undefined, '140']);
  });

  it('tells what a fight has brought also to a player who has closed the window meanwhile', async () => {
    await lineUp(0);
    await tap(WINDOW, 'btn_skip_animation');
    play.line.silence(2);
    await tap(WINDOW, 'btn_battle');
    await tap(WINDOW, 'btn_close');
    await shows(RESULT, '本次对战奖励');
    expect([tokens(), page(WINDOW)]).toEqual([9, undefined]);
  });

  it('seats every card that is tapped, however late the answers are', async () => {
    await openSeason(play, 2, WINDOW, { commands });
    play.line.silence(5);
    // The fifth tap takes the second card out again.
    await choose(WINDOW, 0, 1, 2, 3, 1, 3);
    await tap(CHOOSE, 'btn_close');
    await closed(CHOOSE);
    expect(texts(WINDOW, 'txt_hp')).toEqual(['100', '120', '175']);
    await pass(6);
    expect(data.getData()!.lineup).toEqual([10001, 20002, 30002]);
  });

  it('puts a refused lineup back', async () => {
    await lineUp(0);
    play.controls.refuse('CS_CARD_VERSUS_SET_LINEUP_REQ');
    await choose(WINDOW, 1);
    expect([data.getBattleCardLineup(), texts(CHOOSE, 'txt_pos')]).toEqual([[10001, 0, 0], ['1']]);
  });

  it('turns the fight button golden for a player who gets a first card in the window that it leads to', async () => {
    await openSeason(play, 2, WINDOW);
    const isGrey = () => part(WINDOW, 'btn_battle')!.first(Sprite)!.grey;
    expect(isGrey()).toBe(true);
    await tap(WINDOW, 'btn_card_draw');
    await opened('UI_CardCall');
    const card = [{ key: 1101, value: 20 }];
    withRole(play.server, play.roleId, turn => give(turn, card));
    await tap('UI_CardCall', 'btn_close');
    await until(() => !isGrey(), 'the golden button');
  });

  it('offers ways to get a token instead of fighting without one', async () => {
    await lineUp(0);
    withRole(play.server, play.roleId, turn => pay(turn, [{ key: EItemId.seasonCardBattle, value: 10 }]));
    await until(() => tokens() === 0, 'the notice');
    await tap(WINDOW, 'btn_battle');
    await shows('UI_PropsGetWays', '随时间恢复');
    expect(fights(play)).toBe(0);
  });

  it('in a temple season turns damage into schedule rewards, and a full tab into its chest', async () => {
    await openSeason(play, 5, 'UI_SeasonNaga', { commands });
    await tap('UI_SeasonNaga', 'tab_1');
    await choose('UI_SeasonNaga', 0, 1);
    expect(part(CHOOSE, 'ic_bubble_red')).toBeUndefined();
    await tap(CHOOSE, 'btn_close');
    await tap('UI_SeasonNaga', 'btn_battle');
    await dismiss(RESULT);
    expect([G_Season5Data.getScore(), data.getData(), player.ownNum(EItemId.seasonCardBattle2)]).toEqual([
      480,
      undefined,
      9,
    ]);

    await tap('UI_SeasonNaga', 'tab_0');
    await shows('UI_SeasonNaga', '可领取');
    expect(parts('UI_SeasonNaga', 'txt_reward_enable')).toHaveLength(1);
    await play.command('seasonscore 1800');
    for (let slot = 1; slot <= 6; slot++) {
      await tap('UI_SeasonNaga', `root_${slot}/item_tools`);
      await dismiss('UI_GetItem');
    }
    await until(() => part('UI_SeasonNaga', 'sp_chest')!.angle !== 0, 'the chest to shake');
    const badge = () => part('UI_SeasonNaga', 'tab_0/item_redpoint') !== undefined;
    expect(badge()).toBe(true);
    await tap('UI_SeasonNaga', 'btn_special_reward');
    await tap('UI_SeasonScheduleSpecialReward', 'btn_rewards');
    await dismiss('UI_GetItem');
    expect([text('UI_SeasonNaga', 'txt_progress_cur'), G_Season5Data.getScheduleRewardTab(1006)]).toEqual(['0/6', 2]);
    await until(() => !badge(), 'the badge to go');

    const empty = () => part('UI_SeasonNaga', 'sp_chest')!.get(Sprite)!.grey;
    expect(empty()).toBe(false);
    vi.spyOn(G_Season5Data, 'getScheduleRewardStatus').mockReturnValue(ERewardStatus.RECIEVED);
    await tap('UI_SeasonNaga', 'tab_1');
    await tap('UI_SeasonNaga', 'tab_0');
    await until(empty, 'the last chest to look empty');
    vi.restoreAllMocks();
  });
});
