import { describe, expect, it } from 'vitest';
import { openEntrance, takeReward } from '../../game/testing/activities';
import {
  answered,
  closed,
  opened,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  tips,
  until,
} from '../../game/testing/play';
import { PayData } from '../../shop/pay/PayData';
import { G_RecgargeAccumulateData } from './RecgargeAccumulateData';

const WINDOW = 'UI_RechargeAccumulate';
const titles = () => texts(WINDOW, 'txt_title');

describe('the recharge rewards', () => {
  const play = startPlay();

  it('make the tiers of a payment claimable, and move a claimed one away', async () => {
    await play.newPlayer({ unlocked: ['valuePacks', 'recharge'] });
    await openEntrance(1004, WINDOW);
    expect(parts(WINDOW, 'btn_reward')).toHaveLength(0);
    await tap(WINDOW, 'btn_goto');
    await opened('UI_ValuePack_Spar');
    const pack = [...PayData.Instance.rechargeGoldCfg!.table.values()].find(({ config }) => config.Quality === 68)!;
    await answered(PayData.Instance.getPayInfo(pack.config.Id, pack.config.Type));
    await takeReward();
    await tap('UI_ValuePack_Spar', 'btn_close');
    expect([text(WINDOW, 'txt_recharge_num'), parts(WINDOW, 'btn_reward').length]).toEqual(['68', 2]);
    expect(texts(WINDOW, 'txt_progress').slice(0, 3)).toEqual(['30/30', '68/68', '68/198']);

    await tap(WINDOW, 'btn_reward');
    await takeReward();
    expect(titles().slice(0, 2)).toEqual(['累计充值金额达到68元', '累计充值金额达到198元']);
    await tap(WINDOW, 'activity_tab_1');
    await shows(WINDOW, '累计充值天数达到1天');
    expect(parts(WINDOW, 'btn_reward')).toHaveLength(1);
  });

  it('bear a refusal and a lost reply of the daily reward, which returns the next day', async () => {
    await play.newPlayer({ unlocked: ['recharge'] });
    await openEntrance(1004, WINDOW);
    play.controls.refuse('CS_OPERATION_ACTIVITY_REWARD_REQ');
    await tap(WINDOW, 'btn_rewards');
    await until(() => tips().length, 'the refusal');
    play.controls.swallow('SC_OPERATION_ACTIVITY_NTF');
    play.controls.swallow('SC_OPERATION_ACTIVITY_REWARD_ACK');
    await tap(WINDOW, 'btn_rewards');
    await play.reconnected();
    await takeReward();
    await until(() => part(WINDOW, 'root_reward_complete'), 'the true state');
    const waits = () => G_RecgargeAccumulateData.rdpCheckAccumulateTotalDailyReward();
    expect(waits()).toBe(false);
    await pass(86_400);
    expect(waits()).toBe(true);
    await tap(WINDOW, 'btn_rewards');
    expect(await takeReward()).toEqual(['20']);
  });

  it('move to the other tab when the shown activity stops, and close with the last', async () => {
    await play.newPlayer({ unlocked: ['recharge'] });
    await openEntrance(1004, WINDOW);
    await play.command('activity 2001 0');
    await shows(WINDOW, '累计充值天数');
    expect(part(WINDOW, 'activity_tab_0')).toBeUndefined();
    await play.command('activity 2003 0');
    await closed(WINDOW);
  });
});
