import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { skyWidth } from '../../adventure/main/measures';
import { App } from '../../core/App';
import { ConditionBagType } from '../../core/Enums';
import { host, Label } from '../../engine';
import { openEntrance, takeReward } from '../../game/testing/activities';
import {
  closed,
  opened,
  openPages,
  page,
  part,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  until,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { PayData } from '../../shop/pay/PayData';
import type { PageName } from '../../ui/page/pageTable';
import { UIFramework } from '../../ui/page/UIFramework';
import { arrangeIcons } from './arrangement';
import { iconSize } from './item_activity';

const DAY = 86_400;

const icons = () =>
  page('UI_Main')!
    .find('root_activity')!
    .children.flatMap(({ active, name }) => (active ? [Number(name.split('_').at(-1))] : []));
const label = (id: number) => page('UI_Main')!.find(`item_activity_${id}`)!.find('txt_name')!.get(Label)!;

it.each([750, 1000, 1400])('any number of icons makes one row on a screen %i wide', width => {
  const room = skyWidth(width);
  for (let count = 1; count <= 28; count++) {
    const { size, places } = arrangeIcons(count, iconSize, room);
    expect([size.height, size.width <= room], `${count} icons`).toEqual([iconSize.height, true]);
    expect(new Set(places.map(({ x }) => x)).size).toBeGreaterThanOrEqual(Math.min(count, 5));
  }
});

describe('the activity column', () => {
  const play = startPlay();

  it('gets its switch with the sixth icon, and keeps five priority icons when folded', async () => {
    await play.newPlayer({ unlocked: ['valuePacks', 'conditionPacks', 'dailyGifts', 'shop', 'signIn'] });
    await pass(1);
    expect([icons(), part('UI_Main', 'btn_switch')]).toEqual([[1002, 1003, 1013, 1014, 1015], undefined]);
    await play.command('fununlock 48');
    await tap('UI_Main', 'btn_switch');
    expect(icons()).toEqual([1002, 1004, 1013]);
    await play.command('fununlock 47');
    await until(() => icons().includes(1011), 'the activities to begin');
    expect(icons()).toEqual([1002, 1004, 1013, 1010, 1011]);
    await tap('UI_Main', 'btn_switch');
    expect(icons()).toHaveLength(4);
    await tap('UI_Main', 'btn_all');
    expect(icons()).toHaveLength(9);
    // A new player looks for one of them in peace: the hint for idle hands does not shut the drawer.
    await pass(8);
    expect(icons()).toHaveLength(9);
  });

  it('shows a green clock during the last day, and no icon afterwards', async () => {
    await play.newPlayer({ unlocked: ['activities'], commands: ['activity 4001 1 25'] });
    await pass(1);
    expect(label(1010).text).toBe('开服庆典');
    await pass(3600);
    expect([label(1010).text, label(1010).color]).toEqual([expect.stringMatching(/^23:59:/), '#0fe263']);
    await pass(DAY + 10);
    expect(icons()).not.toContain(1010);
  });

  it('has a drawer for the icons that have no room, and says when something waits among them', async () => {
    await play.newPlayer({
      level: 60,
      unlocked: 'all',
      host: 'wechat',
      commands: ['activity 9001 1', 'activity 9002 1'],
    });
    await until(() => part('UI_Main', 'btn_all/item_redpoint'), 'the red point of the hidden icons');
    await tap('UI_Main', 'btn_all');
    await pass(1);
    await tap('UI_Main', 'item_activity_1007/btn_click');
    await tap('UI_FunUnlockReward', 'btn_close');
    await tap('UI_Main', 'btn_less');
    expect(icons()).not.toContain(1007);

    await openEntrance(3002, 'UI_ActivityCardCall');
    await tap('UI_ActivityCardCall', 'btn_goto');
    await until(() => !part('UI_Main', 'btn_less'), 'the drawer to make way for the guide');
    await tap('UI_Main', 'root_suit');
  });

  it('leads from each of the 28 icons to its window', async () => {
    const begun = [5001, 8001, 8002, 8003, 8004, 8005, 8006, 8007, 8008, 9001, 9002].map(id => `activity ${id} 1`);
    await play.newPlayer({ level: 60, unlocked: 'all', host: 'wechat', commands: [...begun, 'guildwar 1'] });
    const close = async (name: PageName) => {
      await opened(name);
      UIFramework.instance.getOpen(name)!.close();
      await closed(name);
    };
    const visit = async (id: number, name: PageName) => {
      await openEntrance(id, name);
      await close(name);
    };
    // biome-ignore format: a table
    const windows: [number, PageName][] = [
      [1001, 'UI_FirstPay'], [1002, 'UI_ValuePack'], [1003, 'UI_ShopMain'], [1004, 'UI_RechargeAccumulate'],
      [1005, 'UI_FearlessRoad'], [1007, 'UI_FunUnlockReward'], [1009, 'UI_Welfare'], [1010, 'UI_Celebration'],
      [1011, 'UI_ActivityOpening'], [1012, 'UI_Luck'], [1013, 'UI_OneRMBPay'], [1014, 'UI_SevenDaySignIn'],
      [1015, 'UI_ValuePack_MonthLife'], [1016, 'UI_Moil'], [1017, 'UI_HerosCanyon'], [1018, 'UI_ActivityCardCall'],
      [2001, 'UI_TimeLimitedGift_01'], [2002, 'UI_TimeLimitedGift_02'], [2003, 'UI_TimeLimitedGift_03'],
      [2004, 'UI_TimeLimitedGift_03'], [2005, 'UI_TimeLimitedGift_03'], [2006, 'UI_TimeLimitedGift_04'],
      [2007, 'UI_TimeLimitedGift_04'], [2008, 'UI_TimeLimitedGift_01'],
      [3001, 'UI_ActivityCardCall'], [3002, 'UI_ActivityCardCall'],
    ];
    for (const [id, name] of windows) await visit(id, name);

    // The last two have to be earned: by an offer that comes up, and by the first charge.
    await play.command('giftpacks 1');
    PayData.Instance.checkConditionBag(ConditionBagType.Type_PetBuy);
    await close('UI_ConditionGiftPack');
    await visit(1006, 'UI_ConditionGiftPack');
    expect(label(1006).text).toMatch(/^\d\d:\d\d:\d\d$/);
    await openEntrance(1001, 'UI_FirstPay');
    await tap('UI_FirstPay', 'btn_pay_discount');
    await until(() => PayData.Instance.isBuyAllFirstPay(), 'the bundle');
    await tap('UI_FirstPay', 'btn_close');
    await close('UI_SecondPay');
    await visit(1008, 'UI_SecondPay');
    expect(icons()).toHaveLength(28);
  });

  it('shows a platform that reviews the game no gift for real money', async () => {
    const review = vi.spyOn(App.prototype, 'isAudit', 'get').mockReturnValue(true);
    onTestFinished(() => review.mockRestore());
    await play.newPlayer({ level: 60, unlocked: 'all', commands: ['activity 8001 1', 'activity 9002 1'] });
    await tap('UI_Main', 'btn_all');
    await pass(1);
    expect(part('UI_Main', 'item_activity_2001')).toBeUndefined();
    await openEntrance(3002, 'UI_ActivityCardCall');
    await tap('UI_ActivityCardCall', 'tab_2');
    await shows('UI_ActivityCardCall', '免费礼包');
    expect(texts('UI_ActivityCardCall').filter(words => words.includes('￥'))).toEqual([]);
  });

  it('opens the gift and the offers of the day one after another, and none of them again that day', async () => {
    await play.newPlayer({
      unlocked: ['firstPurchase', 'welfare', 'signIn', 'groupShare', 'giftOffer'],
      host: 'wechat',
      dailyPopups: true,
    });
    const offers = ['UI_SevenDaySignIn', 'UI_ShareToGroup', 'UI_FirstPay', 'UI_Moil'] as const;
    const shown = () => offers.filter(name => page(name));
    for (const name of offers) {
      await opened(name);
      await pass(3);
      expect(shown()).toEqual([name]);
      UIFramework.instance.getOpen(name)!.close();
    }
    const { storage } = host();
    await play.start({ storage, host: 'wechat' });
    await play.enter();
    await pass(5);
    expect(shown()).toEqual([]);
  });

  it('opens the seven days by itself once a day, and drops their icon after the last reward', async () => {
    await play.newPlayer({ unlocked: ['signIn'], dailyPopups: true });
    await opened('UI_SevenDaySignIn');
    expect(text('UI_SevenDaySignIn', 'txt_login_days')).toBe('第1天的奖励可以领取了');
    play.controls.refuse('CS_SEVEN_DAY_REWARD_REQ');
    await tap('UI_SevenDaySignIn', 'sevenDaySignInItem_1/btn_click');
    await pass(1);
    expect(page('UI_GetItem')).toBeUndefined();
    await tap('UI_SevenDaySignIn', 'sevenDaySignInItem_1/btn_click');
    expect(await takeReward()).toEqual(['500']);
    expect([text('UI_SevenDaySignIn', 'txt_login_days'), play.sent(CMD.CS_SEVEN_DAY_REWARD_REQ)]).toEqual([
      '已累计签到1天',
      2,
    ]);

    const { storage } = host();
    await play.start({ storage });
    await play.enter();
    await pass(5);
    expect(openPages()).not.toContain('UI_SevenDaySignIn');

    for (let day = 2; day <= 7; day++) await pass(DAY);
    await play.start({ storage });
    await play.enter();
    await opened('UI_SevenDaySignIn');
    for (let day = 2; day <= 7; day++) {
      await tap('UI_SevenDaySignIn', `sevenDaySignInItem_${day}/btn_click`);
      await takeReward();
    }
    expect(icons()).not.toContain(1014);
  });
});
