import { describe, expect, it } from 'vitest';
import { announce } from '../../../server/features/activity/marquee';
import { withWorld } from '../../../server/testing/work';
import { ERechargeMonthId, PayGoodsType } from '../../core/Enums';
import { RichText } from '../../engine';
import { takeReward } from '../../game/testing/activities';
import { opened, page, part, parts, pass, startPlay, tap, text, texts, until } from '../../game/testing/play';
import { PayData } from '../../shop/pay/PayData';

const WINDOW = 'UI_FunUnlockReward';

describe('the herald', () => {
  const play = startPlay();

  it('lights up for a new function; a claimed row goes to the end, and a lost reply pays once', async () => {
    await play.newPlayer({ unlocked: ['functionHerald'] });
    const lit = () => part('UI_Main', 'item_herald/item_redpoint') !== undefined;
    expect([text('UI_Main', 'item_herald/lb_tips'), lit()]).toEqual(['任务解锁', false]);
    await play.command('fununlock 23');
    await until(lit, 'the red point');
    await tap('UI_Main', 'btn_herald');
    await opened(WINDOW);
    await pass(1);
    expect(texts(WINDOW, 'lb_title').slice(0, 2)).toEqual(['英雄', '英雄招募']);
    play.controls.refuse('CS_HERALD_CLAIM_REWARDS_REQ');
    await tap(WINDOW, 'btn_receive');
    await pass(1);
    await tap(WINDOW, 'btn_receive');
    expect(await takeReward()).toEqual(['50']);
    expect([texts(WINDOW, 'lb_title').includes('英雄'), lit()]).toEqual([false, false]);

    await play.command('fununlock 2');
    play.controls.swallow('SC_HERALD_CHANGE_NTF');
    play.controls.swallow('SC_HERALD_CLAIM_REWARDS_ACK');
    await tap(WINDOW, 'btn_receive');
    await play.reconnected();
    await takeReward();
    await until(() => !parts(WINDOW, 'btn_receive').length, 'the true state');
  });
});

describe('the marquee', () => {
  const play = startPlay();
  const band = () => page('UI_Main')!.find('band')!;
  const line = () => (band().opacity ? band().first(RichText)!.text : '');

  it('plays one line after the other with its passes, skips one without a text, and shows a name as it is', async () => {
    await play.newPlayer();
    withWorld(play.server, world => {
      for (const notice of [{ typ: 999 }, { typ: 4, name: '<b>阿星', noticeCount: 9 }, { noticeColor: '维护通知' }]) {
        announce(world, notice);
      }
    });
    const seen = [''];
    for (let second = 0; second < 30; second += 0.5) {
      await pass(0.5);
      if (line() !== seen.at(-1)) seen.push(line());
    }
    const fund = expect.stringMatching(/^恭喜<color=#ffd409>[^<]*阿星<\/color>购买等级基金/);
    expect(seen).toEqual(['', fund, '', fund, '维护通知', '']);
  });

  it('congratulates on a bought card', async () => {
    await play.newPlayer({ unlocked: ['valuePacks'] });
    void PayData.Instance.getPayInfo(ERechargeMonthId.MONTH, PayGoodsType.EPayType_MonthCard);
    await until(line, 'the congratulation');
    expect(line()).toContain(`${text('UI_Main', 'nickName')}</color>激活月卡`);
  });
});
