import { describe, expect, it, vi } from 'vitest';
import { heroesOf } from '../../../server/features/heroes';
import { withRole } from '../../../server/testing/work';
import { SdkHelper } from '../../ChannelSdk/SdkHelper';
import { EItemId } from '../../core/Enums';
import { player } from '../../data/player';
import { type HeadlessHost, host } from '../../engine';
import { openEntrance, takeReward } from '../../game/testing/activities';
import {
  closed,
  opened,
  page,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  tapAt,
  text,
  texts,
  tipped,
  until,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';

const FESTIVAL = 'UI_TimeLimitedGift_04';
const CHOOSER = 'UI_TimeLimitedGiftChoose';

describe('time-limited gift packs', () => {
  const play = startPlay();

  const begin = (activity: string, dailyPopups = false) =>
    play.newPlayer({ unlocked: ['timeLimitedGifts'], commands: [`activity ${activity}`], dailyPopups });

  async function choose(group: number, option: number, button = 'btn_confirm'): Promise<void> {
    await tap(FESTIVAL, `btn_optional_choose[${group}]`);
    await tap(CHOOSER, `btn_choose[${option}]`);
    await tap(CHOOSER, button);
    await closed(CHOOSER);
  }

  it('sells an optional pack once every group has a choice, and delivers what was chosen', async () => {
    await begin('8006 1');
    await openEntrance(2006, FESTIVAL);
    expect(texts(FESTIVAL, 'root_tabs')).toEqual(['￥198', '￥328', '￥648']);
    await tap(FESTIVAL, 'btn_optional_choose');
    await tap(CHOOSER, 'btn_confirm');
    await tipped('请先选择一个道具');
    await tap(CHOOSER, 'btn_close');
    await choose(0, 2);
    await tap(FESTIVAL, 'btn_buy');
    await tipped('请先选好全部自选道具');
    expect(play.sent(CMD.CS_PAY_INFO_GET_REQ)).toBe(0);

    await choose(1, 0);
    await choose(0, 1, 'btn_close');
    await tap(FESTIVAL, 'btn_choose[1]');
    expect([text(FESTIVAL, '_GiftPercent'), parts(FESTIVAL, 'root_optional').length]).toEqual(['2600%', 2]);
    await tap(FESTIVAL, 'btn_choose[0]');
    await tap(FESTIVAL, 'btn_buy');
    expect((await takeReward()).slice(0, 2)).toEqual(['700', '60']);
    expect([player.ownNum(EItemId.petrune), player.ownNum(EItemId.awakenFeather)]).toEqual([700, 60]);
    expect([texts(FESTIVAL, 'root_tabs'), text(FESTIVAL, 'btn_buy')]).toEqual([['￥328', '￥648'], '￥328']);
  });

  it.each([
    [8001, 'UI_TimeLimitedGift_01', 211],
    [8003, 'UI_TimeLimitedGift_03', 502],
  ] as const)('closes the window and takes the icon away after the last pack of %i', async (id, window, prize) => {
    await begin(`${id} 1`);
    const icon = `item_activity_${id - 6000}`;
    await openEntrance(id - 6000, window);
    expect([part(window, 'root_tabs'), part('UI_Main', `${icon}/item_redpoint`)]).toEqual([undefined, undefined]);
    await tap(window, 'btn_buy');
    await takeReward();
    expect([page(window), part('UI_Main', icon), player.ownNum(prize)]).toEqual([undefined, undefined, 1]);
  });

  it('counts only purchases that were made, and closes when the time is up', async () => {
    await begin('8007 1 1');
    await openEntrance(2007, FESTIVAL);
    play.controls.refuse('CS_PAY_INFO_GET_REQ');
    await tap(FESTIVAL, 'btn_buy');
    await pass(3);
    play.controls.swallow('SC_PAY_INFO_GET_ACK');
    await tap(FESTIVAL, 'btn_buy');
    await play.reconnected();
    await takeReward();
    expect(text(FESTIVAL, '_GiftLimit')).toBe('活动期间限购：65');
    await pass(3600);
    await closed(FESTIVAL);
  });

  it('shows what pieces became when their hero reached the top stage while they were paid for', async () => {
    await begin('8002 1');
    await openEntrance(2002, 'UI_TimeLimitedGift_02');
    const cashier = vi.spyOn(SdkHelper, 'PaySDK').mockReturnValueOnce(true);
    await tap('UI_TimeLimitedGift_02', 'btn_buy');
    const [, orderId] = await until(() => cashier.mock.lastCall);
    withRole(play.server, play.roleId, ({ role }) => {
      heroesOf(role).owned[110020] = { id: 2, configId: 110020, level: 1, stage: 20 };
    });
    play.controls.confirmPayment(orderId!);
    await shows('UI_GetItem', '6480');
    await pass(1);
    await tapAt(8, 8);
    await shows('UI_GetItem', '90');
  });

  it('asks for the pack that shows when another price is still on its way', async () => {
    await play.newPlayer({ unlocked: ['timeLimitedGifts'], commands: ['activity 8006 1'] });
    await openEntrance(2006, FESTIVAL);
    for (const tab of [0, 1]) {
      await tap(FESTIVAL, `btn_choose[${tab}]`);
      for (const group of parts(FESTIVAL, 'btn_optional_choose').keys()) await choose(group, 0);
    }
    play.line.silence(2);
    await tap(FESTIVAL, 'btn_buy');
    await tap(FESTIVAL, 'btn_choose[0]');
    await tap(FESTIVAL, 'btn_buy');
    await pass(4);
    expect((host() as HeadlessHost).modals.map(({ content }) => content)).toEqual(['六一狂欢自选 ￥198']);
  });

  it('opens by itself when a pack begins', async () => {
    await play.newPlayer({ unlocked: ['timeLimitedGifts'], dailyPopups: true });
    await play.command('activity 8002 1');
    await opened('UI_TimeLimitedGift_02');
    expect(text('UI_TimeLimitedGift_02', 'btn_buy')).toBe('￥648');
  });
});
