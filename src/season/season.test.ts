import { describe, expect, it } from 'vitest';
import { happen } from '../../server/game/events';
import { withRole } from '../../server/testing/work';
import { GuideData } from '../adventure/guide/GuideData';
import { game } from '../engine';
import {
  closed,
  crystals,
  dismiss,
  opened,
  page,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  tipped,
  until,
} from '../game/testing/play';
import { MailData } from '../guild_social/mail/MailData';
import { G_RankData } from '../guild_social/rank/RankData';
import { CMD, serverproto } from '../net/schema';
import { InfiniteList } from '../ui/lists/InfiniteList';
import { SeasonIns } from './core/SeasonIns';
import { openSeason } from './testing/openSeason';

const WINDOW = 'UI_SeasonCardBattle';
const HOUR = 3600;
const banner = () => text('UI_Main', 'item_season_UImain/txt_timer');

describe('a season', () => {
  const play = startPlay();

  it('ends by the calendar: its windows close, its mails come, and the banner counts down to the next', async () => {
    await openSeason(play, 5, 'UI_SeasonNaga');
    expect(banner()).toMatch(/活动时间.*6天16小时/s);
    await play.command('seasonscore 500000');
    await tap('UI_SeasonNaga', 'btn_next_season_activity');
    await shows('UI_SeasonPreview', '训练季');

    await pass(SeasonIns.seasonOverTime + 10);
    expect([page('UI_SeasonNaga'), page('UI_SeasonPreview')]).toEqual([undefined, undefined]);
    expect(banner()).toMatch(/06:59:\d\d.*后开启/s);
    // A player who reaches the seasons' level at this hour is led there, too.
    void GuideData.Instance.run(62);
    await pass(0.5);
    await tap('UI_Main', 'item_season_UImain/root');
    await tipped('赛季尚未开启');
    expect(GuideData.Instance.nowGroup).toBe(0);
    expect(MailData.Instance.items.map(({ configId }) => configId)).toEqual(expect.arrayContaining([16, 17]));

    await pass(7 * HOUR);
    await tap('UI_Main', 'item_season_UImain/root');
    await shows('UI_Season_Talent', '当前积分');
    expect(text('UI_Season_Talent', 'txt_current_score')).toBe('0');
  });

  it('closes its window when another one is switched on', async () => {
    await openSeason(play, 2, WINDOW);
    await tap(WINDOW, 'btn_rules');
    await opened('UI_Explain');
    await play.command('season 6');
    await closed(WINDOW);
    await closed('UI_Explain');
  });

  it('takes an open question away with the crusade', async () => {
    await openSeason(play, 1, 'UI_Season_Pet');
    await tap('UI_Season_Pet', 'btn_unlock');
    await opened('UI_Confirm_Res');
    await play.command('season 2');
    await closed('UI_Confirm_Res');
  });

  it('pages its ranking by 20 and shows the place of the player', async () => {
    await openSeason(play, 2, WINDOW);
    const loaded = () => G_RankData.getData(serverproto.RankType.RankType_SeasonCardVersus)?.rank ?? [];
    await tap(WINDOW, 'tab_1');
    await until(() => loaded().length === 20, 'the first page');
    await shows(WINDOW, '未上榜');

    const list = part(WINDOW, 'content_0')!.first(InfiniteList)!;
    await drag(list);
    await until(() => loaded().length === 40, 'the second page');
    const [, second, , fourth] = loaded().map(({ score }) => Number(score));

    await play.command(`seasonscore ${fourth! + 1}`);
    await until(() => text(WINDOW, 'root_self/txt_rank') === '4', 'the fourth place');
    await play.command(`seasonscore ${second! - fourth! + 1}`);
    await until(() => part(WINDOW, 'root_self/icon_medal'), 'a medal');
    expect(loaded().map(({ rank }) => rank)).toEqual(Array.from({ length: 20 }, (_, i) => i + 1));
    expect(list.GetCurrentScrollOffset()!.y, 'where the player reads').toBeGreaterThan(0);

    await tap(WINDOW, 'season_cardbattle_rank/tab_1/btn_off');
    await shows(WINDOW, '4~5');
  });

  it('claims all finished tasks with one tap', async () => {
    await openSeason(play, 2, WINDOW);
    withRole(play.server, play.roleId, turn => happen(turn, serverproto.TaskEvent.Card_Summon_No_Acc, 10));
    await tap(WINDOW, 'tab_2');
    await until(() => parts(WINDOW, 'btn_reward').length === 2, 'two finished tasks');
    expect(texts(WINDOW, 'season_task/txt_title').slice(0, 2)).toEqual(['召唤符文卡3次', '召唤符文卡10次']);
    expect(SeasonIns.rdbCheckTask(0)).toBe(true);

    await tap(WINDOW, 'btn_reward');
    await dismiss('UI_GetItem');
    expect([page('UI_GetItem'), parts(WINDOW, 'root_has_completed').length, SeasonIns.rdbCheckTask()]).toEqual([
      undefined,
      2,
      false,
    ]);
    expect(play.sent(CMD.CS_GET_TASK_REWARD_REQ)).toBe(1);
    await tap(WINDOW, 'season_task/tab_1/btn_off');
    await shows(WINDOW, '累计充值6元');
    await play.command('seasonscore 1');
    await shows(WINDOW, '累计充值6元');
  });

  it('gives a free pack each day and sells the others up to their limit', async () => {
    await openSeason(play, 2, WINDOW);
    const before = crystals();
    const badge = () => part(WINDOW, 'tabs/tab_3/item_redpoint') !== undefined;
    expect(badge()).toBe(true);
    await tap(WINDOW, 'tab_3');
    await tap(WINDOW, 'btn_free');
    await dismiss('UI_GetItem');
    expect([badge(), text(WINDOW, 'season_gift/txt_title'), crystals()]).toEqual([false, '启程礼包', before + 20]);

    // Without packs and tasks, the banner still points at a card that could fight.
    expect(SeasonIns.rdbCheckEntrace()).toBe(false);
    await play.command('setcard 10002 1 1');
    await until(() => SeasonIns.rdbCheckEntrace() === 'hint', 'the golden point of the game itself');

    await tap(WINDOW, 'btn_purchase');
    await opened('UI_GetItem');
    await dismiss('UI_GetItem');
    expect(['txt_title', 'txt_buy_limit'].map(name => text(WINDOW, `season_gift/${name}`))).toEqual([
      '助力礼包',
      '每日限购：3',
    ]);
    expect(SeasonIns.rdbCheckTask(1)).toBe(true);

    await pass(24 * HOUR);
    expect([badge(), text(WINDOW, 'season_gift/txt_title')]).toEqual([true, '每日补给']);
  });
});

/** Drags a list upwards and lets it come to rest. */
async function drag(list: InfiniteList): Promise<void> {
  const { x, y } = list.node.toWorld(0, 0);
  game.touch.start(1, x, y);
  for (let step = 1; step <= 4; step++) {
    game.touch.move(1, x, y + 50 * step);
    await pass(0.05);
  }
  game.touch.end(1, x, y + 200);
}
