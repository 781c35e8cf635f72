import { describe, expect, it } from 'vitest';
import type { Items } from '../../../server/features/items';
import { EItemId } from '../../core/Enums';
import { player } from '../../data/player';
import { Label } from '../../engine';
import { openEntrance, takeReward } from '../../game/testing/activities';
import { opened, part, parts, pass, shows, startPlay, tap, text, texts, tips, until } from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { colors } from '../../ui/kit';
import { levelFill } from './FearlessRoadPassCell';
import { G_FearlessRoadSignInData } from './FearlessRoadSignInData';

const WINDOW = 'UI_FearlessRoad';
const claimable = () => parts(WINDOW, 'btn_claim').length;

it.each([
  [0, 0, undefined, 100, 0.5],
  [0, 100, 0, 200, 0],
  [100, 100, 0, 200, 0.5],
  [1000, 1000, 900, 1200, 1 / 3],
  [2500, 2400, 2200, undefined, 1],
])('%i points fill the bar of level %i', (points, need, previous, next, fill) => {
  expect(levelFill(points, need, previous, next)).toBeCloseTo(fill);
});

describe('the battle pass', () => {
  const play = startPlay();

  async function open(tab: number, items: Items = {}): Promise<void> {
    await play.newPlayer({ unlocked: ['activities'], items });
    await openEntrance(1005, WINDOW);
    await tap(WINDOW, `activity_tab_${tab}`);
    await pass(1);
  }

  it('gets its points from tasks; the luxury track opens all reached levels, and one tap claims them', async () => {
    await open(2, { passExp: 30 });
    expect(text(WINDOW, 'txt_timer'), 'the tasks begin anew every day').toMatch(/^任务.*后重置$/);
    await tap(WINDOW, 'button_shareTask');
    const taskDot = () => part(WINDOW, 'activity_tab_2/item_redpoint') !== undefined;
    await until(taskDot, 'the point of what can be claimed');
    await tap(WINDOW, 'btn_reward');
    await takeReward();
    expect(taskDot()).toBe(false);
    await tap(WINDOW, 'activity_tab_1');
    await pass(1);
    expect([text(WINDOW, 'txt_points'), claimable()]).toEqual(['40', 2]);
    const hasDot = () => part(WINDOW, 'activity_tab_1/item_redpoint') !== undefined;
    await tap(WINDOW, 'btn_claim');
    await takeReward();
    expect([claimable(), hasDot()]).toEqual([0, false]);
    await tap(WINDOW, 'btn_purchase');
    await shows(WINDOW, '已激活');
    expect([claimable(), parts(WINDOW, 'root_luxury_lock').length, hasDot()]).toEqual([4, 0, true]);

    play.controls.refuse('CS_BP_ORDER_REWARD_REQ');
    await tap(WINDOW, 'btn_claim');
    await until(() => tips().length, 'the refusal');
    expect(claimable()).toBe(4);
    await tap(WINDOW, 'btn_claim');
    await takeReward();
    expect([claimable(), hasDot()]).toEqual([0, false]);
    expect(player.ownNum(EItemId.petrune)).toBeGreaterThan(0);
  });

  it('begins at the reward that waits each time it is opened', async () => {
    await open(0, { passExp: 1200 });
    await tap(WINDOW, 'btn_claim');
    await takeReward();
    await play.grant({ passExp: 200 });
    for (const _ of [1, 2]) {
      await tap(WINDOW, 'btn_close');
      await openEntrance(1005, WINDOW);
      await until(claimable, 'the reward in view');
    }
  });

  it('offers a missed day for crystals, in red while there are too few, and the luxury reward after its purchase', async () => {
    await open(3, { spar: 19 });
    await pass(86_400);
    const price = part(WINDOW, 'btn_signin_fix/price_text')!.get(Label)!;
    expect([price.text, price.color]).toEqual(['20', colors.lackOnButton]);
    const firstToDo = () => G_FearlessRoadSignInData.getCurrentSignInEnabledId()!;
    const today = firstToDo();
    await tap(WINDOW, 'btn_signin_fix');
    await opened('UI_PropsGetWays');
    expect(play.sent(CMD.CS_BATTLE_PASS_SIGN_HISTORY_CLAIM_REQ)).toBe(0);
    await tap('UI_PropsGetWays', 'btn_close');
    await play.grant({ spar: 1 });
    expect(firstToDo(), 'the missed day, now that it can be paid').toBe(today - 1);
    const badges = [today - 1, today].map(day => G_FearlessRoadSignInData.rdpCheckSignInItem(day));
    expect(badges, 'what costs something is golden').toEqual(['hint', true]);
    await tap(WINDOW, 'btn_signin_fix');
    await takeReward();
    expect([player.ownNum(EItemId.spar), text(WINDOW, 'txt_tips_signin_days')]).toEqual([0, '1']);

    expect(G_FearlessRoadSignInData.rdpCheckSignInItem(today - 1), 'only to be bought').toBe(false);
    await tap(WINDOW, 'btn_signin_2');
    await shows(WINDOW, '已激活');
    expect(G_FearlessRoadSignInData.rdpCheckSignInItem(today - 1), 'bought, and waits').toBe(true);
    await tap(WINDOW, 'btn_signin_2');
    expect(await takeReward()).toHaveLength(1);
    await tap(WINDOW, 'btn_signin');
    expect(await takeReward()).toHaveLength(2);
    expect(parts(WINDOW, 'root_signed')).toHaveLength(2);
  });

  it('sells each bag once a day and counts it; a gift whose reply was lost is shown', async () => {
    await open(4);
    play.controls.swallow('SC_BATTLE_PASS_BAG_DAY_REWARD_GET_ACK');
    await tap(WINDOW, 'btn_daily_refresh_reward');
    await play.reconnected();
    await takeReward();
    expect(part(WINDOW, 'root_daily_refresh_reward_complete')).toBeDefined();
    for (const _bag of [1, 2]) {
      await tap(WINDOW, 'btn_purchase');
      await takeReward();
    }
    expect(texts(WINDOW, 'txt_buy_limit')).toEqual(['每日限购：0', '每日限购：0']);
    await pass(86_400);
    await tap(WINDOW, 'btn_purchase');
    await takeReward();
    await tap(WINDOW, 'btn_gift_purchase_pb_reward');
    await takeReward();
    expect(text(WINDOW, 'txt_pb_gift_purchase')).toBe('0/5');
  });
});
