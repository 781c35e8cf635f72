import { afterEach, describe, expect, it, vi } from 'vitest';
import { chestOf } from '../../../server/features/chest';
import { ANVIL_ACC_TYPE, EFreeUse, SHARE_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { G_TimerData } from '../../core/TimerData';
import { build, type Element, type Node } from '../../engine';
import { AnvilDta } from '../../equip/anvil/AnvilDta';
import { page, pass, startPlay, texts, tipped, touch, until } from '../../game/testing/play';
import { RoleData } from '../../hero/RoleData';
import { CMD } from '../../net/schema';
import { ButtonShare } from './ButtonShare';
import { button_task_share } from './button_task_share';
import { ShareButton } from './ShareButton';
import { ShareMgr } from './ShareMgr';
import { ShareRegister } from './ShareRegister';
import { TaskShareButton } from './TaskShareButton';

const play = startPlay();
const listener = {};
const outcomes: unknown[][] = [];

afterEach(() => {
  EventMgr.Instance.GameEvent.UnRegisterAll(listener);
  outcomes.length = 0;
  ShareMgr.shares.clear();
  ShareRegister.init();
  vi.restoreAllMocks();
});

/** Puts a button in the middle of the main screen, above everything else there. */
async function place(element: Element): Promise<Node> {
  EventMgr.Instance.GameEvent.Register(SHARE_MSG.ON_SHARE, (...args: unknown[]) => outcomes.push(args), listener);
  const node = page('UI_Main')!.addChild(build(element));
  await pass(0.1);
  return node;
}

const shown = (button: Node) =>
  ['adsNode', 'shareNode', 'adcdNode', 'greyMask'].filter(name => button.find(name)!.activeInHierarchy).join(' ');

/** The player stays in the platform's friend list for `seconds`. */
async function share(button: Node, seconds: number): Promise<void> {
  let comeBack = (_: string) => {};
  const ask = vi
    .spyOn(play.platform!.simulator, 'ask')
    .mockReturnValueOnce(new Promise(resolve => (comeBack = resolve)));
  await touch(button);
  await pass(seconds);
  comeBack('back in the game');
  await pass(0.5);
  ask.mockRestore();
}

describe('on a chat platform', () => {
  it('a video and a share each pay once, broken-off ones pay nothing, and the free uses fall', async () => {
    await play.newPlayer({ host: 'wechat', unlocked: ['anvil'], items: { coin: 5000 } });
    const anvil = AnvilDta.Instance;
    void anvil.upgradeAnvil();
    await until(() => anvil.secondsLeft, 'the upgrade to begin');
    const { game } = play.server;
    game.commit(() => game.act(play.roleId, ({ role }) => (chestOf(role).upEndTime += 20_000_000)));
    const button = await place(<ShareButton funcId={EFreeUse.anvilTime} />);
    const pay = (_id: number, _way: number, ok: boolean) => ok && anvil.acclerateAnvil(ANVIL_ACC_TYPE.TYPE_AD, 0);
    EventMgr.Instance.GameEvent.Register(SHARE_MSG.ON_SHARE, pay, button);
    const free = ShareRegister.getFuncFreeTime(501);
    const state = () => [play.sent(CMD.CS_CHEST_TIME_REDUCE_REQ), free - ShareRegister.getFuncFreeTime(501)];

    play.platform!.simulator.answers['showRewardedVideo'] = 'left early';
    await touch(button);
    await tipped('视频未能完整播放');
    expect(state()).toEqual([0, 0]);
    play.platform!.simulator.answers['showRewardedVideo'] = 'finished';
    await touch(button);
    await pass(1);
    expect(state()).toEqual([1, 1]);

    await pass(Math.max(0, ShareRegister.remainADCD(602)) + 1);
    button.get(ButtonShare)!.setFuncId(602);
    await share(button, 1);
    expect([shown(button), state(), outcomes.at(-1)]).toEqual(['shareNode', [1, 1], [602, 2, false, undefined]]);
    expect(ShareMgr.shareFailContent).toContain(texts('UI_TopEffect').at(-1));
    vi.spyOn(Math, 'random').mockReturnValue(0.5);
    await share(button, 6);
    expect(state()).toEqual([2, 2]);
    EventMgr.Instance.GameEvent.UnRegisterAll(button);
  });

  it.each([
    [1, 0, [false, false, false, true, false]],
    [3, 0.39, [true]],
    [3, 0.41, [false]],
    [5, 0.79, [true]],
    [5, 0.81, [false, false, false, true]],
  ])('shares of %d seconds with the roll %d count as %j', async (seconds, roll, verdicts) => {
    await play.newPlayer({ host: 'wechat' });
    const button = await place(<ShareButton funcId={EFreeUse.celebration} />);
    vi.spyOn(Math, 'random').mockReturnValue(roll);
    for (const _ of verdicts) await share(button, seconds);
    expect(outcomes.map(([, , ok]) => ok)).toEqual(verdicts);
  });

  it.each([
    ['video', 8],
    ['share', 602],
  ])(
    'further taps until the platform covers the game ask for no second %s, but a later one does',
    async (_, funcId) => {
      await play.newPlayer({ host: 'wechat', unlocked: 'all' });
      const ends: ((end: string) => void)[] = [];
      const ask = vi
        .spyOn(play.platform!.simulator, 'ask')
        .mockImplementation(() => new Promise(end => ends.push(end)));
      const button = await place(<ShareButton funcId={funcId} />);
      for (let tap = 0; tap < 3; tap++) {
        await touch(button);
        await pass(0.8);
      }
      expect(ends).toHaveLength(1);
      vi.spyOn(Math, 'random').mockReturnValue(0);
      await pass(10);
      ends[0]!('finished');
      await pass(0.5);
      expect(outcomes.map(([, , ok]) => ok)).toEqual([true]);
      await touch(button);
      expect(ends).toHaveLength(2);
      ends[1]!('finished');
      await pass(0.5);
      ask.mockRestore();
    },
  );

  it('a task button completes its own task only', async () => {
    await play.newPlayer({ host: 'wechat' });
    const done: number[] = [];
    const buttons: Node[] = [];
    for (const Id of [1, 2]) {
      const button = await place(<TaskShareButton y={Id * 100} />);
      const task = { ...TableHelper.getConfig('TaskCfg', 20004)!, Id, Ad: 501 };
      button.get(button_task_share)!.init(task, () => done.push(Id));
      buttons.push(button);
    }
    await touch(buttons[1]!);
    await pass(1);
    expect([done, play.sent(CMD.CS_ROLE_FREE_TASK_FINISH_REQ)]).toEqual([[2], 1]);
  });
});

it('the face follows the row as uses are spent, and a cool-down holds taps back', async () => {
  await play.newPlayer({ host: 'wechat' });
  let free = 3;
  let cooldownEnd = 0;
  ShareRegister.register(
    8,
    () => free,
    'test refresh',
    () => cooldownEnd,
  );
  const button = await place(<ShareButton funcId={EFreeUse.petRefresh} grey />);
  const faceAt = (uses: number) => {
    free = uses;
    EventMgr.Instance.GameEvent.Dispatch('test refresh');
    return shown(button);
  };
  expect([3, 2, 1, 0, 5].map(faceAt)).toEqual(['adsNode', 'shareNode', 'adsNode', 'adsNode greyMask', 'shareNode']);

  cooldownEnd = Math.floor(G_TimerData.__time__! / 1000) + 90;
  expect([faceAt(3), button.get(ButtonShare)!.lable_adcd!.text]).toEqual(['adsNode adcdNode', '00:01:30']);
  await touch(button);
  await pass(91);
  expect([shown(button), outcomes]).toEqual(['adsNode', []]);

  // Both cards spare the video, and the second one the cool-down, too.
  const paid = [8, 1, true, undefined];
  vi.spyOn(RoleData.Instance, 'monthCard', 'get').mockReturnValue(true);
  await touch(button);
  expect(outcomes).toEqual([paid]);
  vi.spyOn(RoleData.Instance, 'lifeCard', 'get').mockReturnValue(true);
  cooldownEnd += 1000;
  expect(faceAt(3)).toBe('adsNode');
  await touch(button);
  expect([outcomes, play.platform!.simulator.of('showRewardedVideo')]).toEqual([[paid, paid], []]);
});
