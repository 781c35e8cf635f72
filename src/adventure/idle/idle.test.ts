import { describe, expect, it } from 'vitest';
import { EItemId } from '../../core/Enums';
import { player } from '../../data/player';
import {
  answered,
  crystals,
  dismiss,
  opened,
  page,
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
import { G_AdventureAFKData } from './AdventureAFKData';

const AFK = 'UI_AdventureAFK';

describe('the idle rewards', () => {
  const play = startPlay();

  async function open(crystals = 1): Promise<void> {
    await play.newPlayer({ unlocked: ['chapters'], items: { spar: crystals } });
    await tap('UI_Main', 'adventureAFK_entrace/btn_click');
    await opened(AFK);
    await pass(1);
  }

  it('are refused before five minutes have passed, and paid by the rate then', async () => {
    await open();
    await pass(290 - G_AdventureAFKData.getIdleTotalTime().time);
    await tap(AFK, 'btn_rewards');
    await tipped('寻宝才刚刚开始');
    expect(play.sent(CMD.CS_HANGING_REWARD_REQ)).toBe(0);

    await pass(12);
    const before = player.ownNum(EItemId.coin);
    await tap(AFK, 'btn_rewards');
    await dismiss('UI_GetItem');
    expect(player.ownNum(EItemId.coin) - before).toBe(3);
    expect(G_AdventureAFKData.getIdleTotalTime().time).toBeLessThan(10);
    // The treasure has no check of its own: the server refuses.
    await tap(AFK, 'btn_idleReward');
    await pass(0.5);
    expect([page('UI_GetItem'), play.sent(CMD.CS_HANGING_REWARD_REQ)]).toEqual([undefined, 2]);
  });

  it('stop at their limits, and the chests can be claimed alone', async () => {
    await open();
    await pass(30 * 3600);
    await pass(6);
    expect([text(AFK, 'txt_boxNum'), text(AFK, 'txt_idleTime')]).toEqual(['8', '1天00小时']);
    expect([part(AFK, 'rtxt_time'), text('UI_Main', 'adventureAFK_entrace/root_is_max')]).toEqual([undefined, '满']);
    await tap(AFK, 'btn_getBoxNum');
    await dismiss('UI_GetItem');
    await shows(AFK, '空空如也');
    await shows(AFK, '00:59');
    expect(text(AFK, 'txt_idleTime')).toBe('1天00小时');
  });

  it('are claimed once when the next button is tapped before the answer', async () => {
    await open();
    await pass(2 * 3600);
    play.line.silence(0.5);
    await tap(AFK, 'btn_rewards');
    await tap(AFK, 'btn_getBoxNum');
    await dismiss('UI_GetItem');
    expect([play.sent(CMD.CS_HANGING_REWARD_REQ), tips()]).toEqual([1, []]);
  });

  it('sell three fast idles a day at rising prices, also when a reply is lost', async () => {
    await open(1000);
    for (const price of [100, 200, 300]) {
      const before = crystals();
      await tap(AFK, 'btn_fastIdle');
      await shows('UI_ConfirmDialog', `*${price}`);
      if (price === 200) play.controls.swallow('SC_HANGING_FIND_SPD_UP_ACK');
      await tap('UI_ConfirmDialog', 'btn_confirm');
      if (price === 200) await play.reconnected();
      await dismiss('UI_GetItem');
      expect(before - crystals()).toBe(price);
    }
    await tap(AFK, 'btn_fastIdle');
    await tipped('今日次数已用完');
    await pass(86_400);
    await shows(AFK, '今日剩余次数：3');
  });

  it('take what the question says, also when the last fast idle was paid while it stood there', async () => {
    await open(1000);
    await tap(AFK, 'btn_fastIdle');
    await shows('UI_ConfirmDialog', '*100');
    await answered(G_AdventureAFKData.requestSpeedUpIdleReward());
    await dismiss('UI_GetItem');
    await shows('UI_ConfirmDialog', '*200');
    await tap('UI_ConfirmDialog', 'btn_confirm');
    await dismiss('UI_GetItem');
    expect(crystals()).toBe(700);
  });
});
