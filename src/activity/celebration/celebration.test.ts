import { describe, expect, it, vi } from 'vitest';
import { happen } from '../../../server/game/events';
import { withRole } from '../../../server/testing/work';
import { openEntrance, takeReward } from '../../game/testing/activities';
import { closed, opened, page, part, pass, startPlay, tap, text, texts, tips, until } from '../../game/testing/play';
import { CMD, serverproto } from '../../net/schema';
import { GameMgr } from '../../ui/GameMgr';
import { openUI } from '../../ui/page/opening';
import { G_CelebrationData } from './CelebrationData';

const WINDOW = 'UI_Celebration';
const CONFIRM = 'UI_CelebrationBuyConfim';
/** The exchange row with 50 stamina for 40 points. */
const STAMINA = 12;

describe('the celebration', () => {
  const play = startPlay();

  async function open(points: number): Promise<void> {
    await play.newPlayer({ unlocked: ['activities'], items: { galacoin: points } });
    await openEntrance(1010, WINDOW);
  }

  async function choose(amount: number): Promise<void> {
    await pass(0.5);
    void openUI(CONFIRM, STAMINA);
    for (let count = 1; count < amount; count++) await tap(CONFIRM, 'rightBtn');
  }

  it('pays all done tasks in one tap; at 2000 points the first milestone can be claimed once', async () => {
    await open(1700);
    expect(part(WINDOW, 'btn_claim')).toBeUndefined();
    withRole(play.server, play.roleId, turn => happen(turn, serverproto.TaskEvent.Open_Chest_Count, 100));
    await until(() => part(WINDOW, 'tab_1/item_redpoint'), 'the red point of the tasks');
    await tap(WINDOW, 'tab_1');
    await tap(WINDOW, 'btn_reward');
    expect(await takeReward()).toEqual(['300']);
    expect([text(WINDOW, 'lb_total'), text(WINDOW, 'lb_own')]).toEqual(['2000', '2000']);
    await tap(WINDOW, 'reward_0/btn_claim');
    expect(await takeReward()).toEqual(['500']);
    expect([part(WINDOW, 'btn_claim'), text(WINDOW, 'lb_own')]).toEqual([undefined, '2000']);
  });

  it('sells goods for points, and says where to get more', async () => {
    await open(100);
    const ways = vi.spyOn(GameMgr.Instance, 'showPropsGetWays');
    await choose(3);
    expect(text(CONFIRM, 'lb_costnum')).toBe('120');
    await tap(CONFIRM, 'btn_confim');
    await opened('UI_PropsGetWays');
    expect([ways.mock.calls, play.sent(CMD.CS_OPERATION_ACTIVITY_EXCHANGE_REQ)]).toEqual([[[29, 120]], 0]);
    await tap('UI_PropsGetWays', 'item_propsGetWays/=前往');
    await until(() => part(WINDOW, 'celebration_task') && !page(CONFIRM) && !page('UI_PropsGetWays'), 'the tasks');

    play.controls.refuse('CS_OPERATION_ACTIVITY_EXCHANGE_REQ');
    await choose(2);
    await tap(CONFIRM, 'btn_confim');
    await until(() => tips().length && !page(CONFIRM), 'the refusal');
    await choose(2);
    await tap(CONFIRM, 'btn_confim');
    expect(await takeReward()).toEqual(['100']);
    expect([text(WINDOW, 'lb_total'), text(WINDOW, 'lb_own')]).toEqual(['100', '20']);

    play.controls.swallow('SC_OPERATION_ACTIVITY_EXCHANGE_ACK');
    await play.grant({ galacoin: 20 });
    await choose(1);
    await tap(CONFIRM, 'btn_confim');
    await play.reconnected();
    await takeReward();
    expect([page(CONFIRM), text(WINDOW, 'lb_own')]).toEqual([undefined, '0']);
    const row = G_CelebrationData.goods.find(({ Id }) => Id === STAMINA)!;
    expect(row.Num - G_CelebrationData.getLeftNum(row)).toBe(3);
  });

  it('gives the free gift at once and moves it to the end; the window and its popup close with the activity', async () => {
    await open(0);
    await tap(WINDOW, 'tab_2');
    await tap(WINDOW, 'btn_free');
    await takeReward();
    expect([texts(WINDOW, 'txt_title')[0], part(WINDOW, 'tab_2/item_redpoint')]).toEqual(['气球礼包', undefined]);
    await tap(WINDOW, 'tab_0');
    await tap(WINDOW, 'btn_exchange');
    await opened(CONFIRM);
    await pass(0.5);
    await play.command('activity 4001 0');
    await closed(WINDOW);
    await closed(CONFIRM);
  });
});
