import { describe, expect, it } from 'vitest';
import { openEntrance, takeReward } from '../../game/testing/activities';
import { answered, closed, page, part, parts, pass, startPlay, tap, text } from '../../game/testing/play';
import { request } from '../../net/request';

const WINDOW = 'UI_ActivityCardCall';
const Pool = { cards: 1, heroes: 2 };

async function summonTen(poolId: number): Promise<void> {
  const summon = () => request('ROLE_SUMMON_ACTION', { poolId, count: 5 });
  await answered(Promise.all([summon(), summon()]));
  await pass(0.2);
}

describe('the card call', () => {
  const play = startPlay();
  const items = { runeCard: 50, heroDrawTicket: 50 };

  it('moves its ladder with summoned cards only, and pays all reached milestones in one tap', async () => {
    await play.newPlayer({ unlocked: ['cards', 'heroSummon', 'cardBattles'], items });
    await openEntrance(1018, WINDOW);
    await summonTen(Pool.heroes);
    expect([text(WINDOW, 'txt_count'), part(WINDOW, 'tab_1/item_redpoint'), part(WINDOW, 'tab_2')]).toEqual([
      '0',
      undefined,
      undefined,
    ]);
    for (const _ten of [1, 2, 3]) await summonTen(Pool.cards);
    expect([text(WINDOW, 'txt_count'), parts(WINDOW, 'btn_reward').length]).toEqual(['30', 2]);
    expect(part(WINDOW, 'tab_1/item_redpoint')).toBeDefined();

    play.controls.refuse('CS_GET_TASK_REWARD_REQ');
    await tap(WINDOW, 'btn_reward');
    await pass(1);
    expect(page('UI_GetItem')).toBeUndefined();
    await tap(WINDOW, 'btn_reward');
    expect(await takeReward()).toEqual(expect.arrayContaining(['3', '300']));
    expect([parts(WINDOW, 'root_has_completed').length, part(WINDOW, 'tab_1/item_redpoint')]).toEqual([2, undefined]);
  });

  it('counts heroes in the hero call, which has gifts and ends by its own clock', async () => {
    await play.newPlayer({ unlocked: ['heroSummon', 'seasons'], items, commands: ['activity 9002 1 2'] });
    await openEntrance(3002, WINDOW);
    expect(text(WINDOW, 'txt_window_title'), 'the name under which it was opened').toBe('英雄百抽');
    await summonTen(Pool.heroes);
    expect([text(WINDOW, 'txt_count'), parts(WINDOW, 'btn_reward').length]).toEqual(['10', 1]);
    await tap(WINDOW, 'tab_2');
    play.controls.swallow('SC_ACTIVITIES_BUY_INFO_CHANGE_NTF');
    play.controls.swallow('SC_PAY_INFO_GET_ACK');
    await tap(WINDOW, 'btn_free');
    await takeReward();
    await play.reconnected();
    await pass(1);
    expect([part(WINDOW, 'btn_free'), part(WINDOW, 'tab_2/item_redpoint')]).toEqual([undefined, undefined]);
    await tap(WINDOW, 'btn_purchase');
    await takeReward();
    expect(text(WINDOW, 'txt_buy_limit')).toBe('每日限购：1');
    await pass(7200);
    await closed(WINDOW);
  });
});
