import { expect, it, vi } from 'vitest';
import { chestOf } from '../../../server/features/chest';
import { withRole } from '../../../server/testing/work';
import { TableHelper } from '../../core/TableHelper';
import { opened, part, pass, screen, startPlay, tap, tapAt, until } from '../../game/testing/play';
import { WS } from '../../net/WS';
import { TerritoryData } from '../../territory/TerritoryData';
import { openUI } from '../../ui/page/opening';
import type { PageName } from '../../ui/page/pageTable';
import { UIFramework } from '../../ui/page/UIFramework';
import { ShareMgr } from './ShareMgr';
import { ShareRegister } from './ShareRegister';

const play = startPlay();

/**
 * The player is in the list of friends, or watches a video, and the platform closes the connection of the hidden game.
 * Until the platform has the video, the player may close the window.
 */
async function shareFor(seconds: number, page: PageName, closes: boolean): Promise<void> {
  let back = () => {};
  play.platform!.simulator.busy = new Promise<void>(resolve => (back = resolve));
  await tap(page, 'btn_share');
  if (closes) UIFramework.instance.closeAllPop();
  await pass(closes ? 20 : 0.5);
  await play.line.leave(seconds, true);
  expect(WS.isConnected()).toBe(false);
  back();
}

it.each<[PageName, number]>([
  ['UI_ReduceTime', 501],
  ['UI_CardCall', 10],
  ['UI_PetSummon', 8],
  ['UI_Territory_refresh_ad', 4],
  ['UI_Talent_Get', 50],
])('%s gives the free uses of row %i in its order of videos and shares, and again the next day', async (page, id) => {
  await play.newPlayer({ host: 'wechat', level: 60, unlocked: 'all' });
  await until(() => TerritoryData.Instance.homeInfo.homeBase, 'the territory');
  const { config, behaviors } = TableHelper.getTableRow('AdvertisementCfg', id)!;
  const left = () => ShareRegister.getFuncFreeTime(id);
  const counted = vi.spyOn(ShareMgr, 'fakeShareSucc').mockReturnValue(true);
  const succeeded = vi.spyOn(ShareMgr, 'shareSucc');
  withRole(play.server, play.roleId, ({ role, now }) => {
    chestOf(role).upEndTime = Math.floor(now / 1000) + 1_000_000;
  });

  for (let uses = config.Count; uses > 0; uses--) {
    expect(left()).toBe(uses);
    // The game would ask whether a rare one may be left behind.
    await play.command('petoffers 2101 2102 2103');
    void openUI(page);
    await opened(page);
    await pass(1);
    await shareFor(8, page, uses % 2 === 1);
    await until(() => left() < uses, 'the use to be counted');
    await pass(8);
    UIFramework.instance.closeAllPop();
    await pass(1);
    await pass(Math.max(0, ShareRegister.remainADCD(id)));
  }
  const order = Array.from({ length: config.Count }, (_, use) => behaviors[use % behaviors.length]);
  expect([left(), succeeded.mock.calls.map(([, way]) => way)]).toEqual([0, order]);
  counted.mockRestore();
  succeeded.mockRestore();
  await pass(86_400);
  await until(() => left() === config.Count, "the next day's uses");
});

it.each<PageName>(['UI_PetSummon', 'UI_Talent_Get'])(
  '%s asks for no second video while nobody can see yet what the first has brought',
  async page => {
    await play.newPlayer({ host: 'wechat', level: 60, unlocked: 'all', commands: ['petoffers 2101 2102 2103'] });
    void openUI(page);
    await opened(page);
    await pass(1);
    play.line.silence(3);
    const { x, y } = screen.centre(part(page, 'btn_share')!);
    for (const reopened of [false, false, true]) {
      if (reopened) {
        UIFramework.instance.closeAllPop();
        void openUI(page);
        await pass(1);
      }
      await tapAt(x, y);
      await pass(0.5);
    }
    expect(play.platform!.simulator.of('showRewardedVideo')).toHaveLength(1);
  },
);
