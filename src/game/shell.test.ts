import { expect, it, vi } from 'vitest';
import { item_funUnlockCtr } from '../adventure/item_funUnlockCtr';
import { item_task } from '../adventure/task/item_task';
import { SdkHelper } from '../ChannelSdk/SdkHelper';
import { App } from '../core/App';
import { COMMON_MSG, EPAUSEREASON } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { safeArea } from '../core/safeArea';
import { TableHelper } from '../core/TableHelper';
import { game, host, Node, Skeleton } from '../engine';
import { BundleMgr } from '../ui/assets/BundleMgr';
import { showSpine } from '../ui/heroFigure';
import { openWindow } from '../ui/neighbours';
import { openUI } from '../ui/page/opening';
import { UICLEARTIME } from '../ui/page/PageConfigs';
import { UIFramework } from '../ui/page/UIFramework';
import { CheckCanBuy } from '../ui/playerRules';
import { opened, page, pass, startPlay, tap, tipped, until } from './testing/play';

// What the main scene and the shared helpers owe to every feature, tried in the running game.

const play = startPlay();

const newSkeleton = () => page('UI_Main')!.addChild(new Node()).add(Skeleton);

it('shows a monster, a hero and a hero between the two layers of a mount', async () => {
  await play.newPlayer();
  const hero = TableHelper.getAllConfigs('HeroCfg')[0]!.NPCID;
  const show = async (npcId: number, mountId = 0) => {
    const skeleton = newSkeleton();
    let figure: Skeleton | undefined;
    void showSpine(skeleton, npcId, mountId, shown => (figure = shown));
    await until(() => figure?.data, `the figure of ${npcId}`);
    return skeleton;
  };
  expect((await show(200001)).data).not.toBe((await show(hero)).data);
  const riders: Skeleton[] = [];
  for (const { Id } of TableHelper.getAllConfigs('MountCfg')) riders.push(await show(hero, Id));
  const layered = riders.find(({ node }) => node.child('frontMount')?.active)!;
  expect(layered.node.children.map(({ name }) => name)).toEqual(['ridePoint', 'frontMount']);
});

it('leaves a skeleton empty that was cleared while it loaded', async () => {
  await play.newPlayer();
  const skeleton = newSkeleton();
  void BundleMgr.loadSpine(TableHelper.getConfig('NpcCfg', 200001)!.spinePath, skeleton);
  BundleMgr.setSpine(skeleton);
  await pass(0.5);
  expect(skeleton.data).toBeNull();
});

it('says why something cannot be bought', async () => {
  await play.newPlayer();
  expect(CheckCanBuy('1:7', 2)).toBe(false);
  await tipped('7级后可购买');
});

it('keeps the screen awake after every return, and gives closed pages their delay back', async () => {
  await play.newPlayer({ host: 'wechat' });
  const keepScreenOn = vi.spyOn(host().miniGame!, 'keepScreenOn');
  game.events.emit('show', host().launchOptions());
  expect([keepScreenOn.mock.calls.length, safeArea.Instance?.valid]).toEqual([1, true]);
  expect(UIFramework.clearTime).toBe(UICLEARTIME);
});

it('windows tidy up when they are closed from outside', async () => {
  await play.newPlayer({ host: 'wechat' });
  const { buttons } = play.platform!.simulator;
  SdkHelper.GetSDK()!.avatarUrl = 'data:,';
  void openUI('UI_Settings');
  await until(() => buttons.size, "the platform's avatar button");
  UIFramework.instance.closeAllPop();
  expect(buttons.size).toBe(0);

  const pause = vi.spyOn(openWindow('Scene_main')!, 'changeEquipPause');
  EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.ROLE_LEVEL_UP, 3, 2);
  await opened('UI_LevelUp');
  UIFramework.instance.closeAllPop();
  expect(pause).toHaveBeenLastCalledWith(EPAUSEREASON.LVUP, false);
});

it('has no debug button unless the build asks for one', async () => {
  await play.newPlayer();
  expect(game.root.find('GMBtn')!.active).toBe(false);
});

it('lifts the pause of a level-up whose window cannot be loaded', async () => {
  await play.newPlayer();
  const load = vi.spyOn(BundleMgr, 'loadPrefeb').mockRejectedValue(new Error('offline'));
  const pause = vi.spyOn(openWindow('Scene_main')!, 'changeEquipPause');
  EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.ROLE_LEVEL_UP, 3, 2);
  await pass(2);
  load.mockRestore();
  play.takeErrors();
  expect([page('UI_LevelUp'), pause.mock.calls]).toEqual([
    undefined,
    [[EPAUSEREASON.LVUP], [EPAUSEREASON.LVUP, false]],
  ]);
});

it('lets queued popups go on when the reply to a claim is lost', async () => {
  await play.newPlayer();
  const card = item_task.Instance!;
  card.canGetPrize = true;
  play.controls.swallow('SC_GET_TASK_REWARD_ACK');
  card.onTap();
  let ran = false;
  void UIFramework.addTeamFun('meanwhile', async () => (ran = true));
  await pass(1);
  expect(ran).toBe(false);
  await until(() => ran, 'the queued step', 40);
});

it('leaves nothing of a player over the login page, whenever the shell signs them out', async () => {
  const next = async (account: string) => {
    SdkHelper.logout(() => EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.LOGOUT));
    await play.fillForm(account);
    await play.reachServers();
  };
  await play.newPlayer();
  play.controls.kick(play.roleId);
  await opened('UI_NetTipDialog');
  await next('second');
  await tap('UI_Login', 'choseServerBtn');
  await opened('UI_ChooseServer');
  await next('third');
  expect(page('UI_ChooseServer')).toBeUndefined();
});

it('keeps the button of a function hidden that the review mode blocks', async () => {
  await play.newPlayer();
  const blocked = vi.spyOn(App.instance, 'isBlockFunc').mockImplementation(id => id === 18);
  const button = new Node();
  button.add(item_funUnlockCtr, { unlockId: 18 });
  page('UI_Main')!.addChild(button);
  EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.FUN_UNLOCK, 18);
  expect(button.active).toBe(false);
  blocked.mockRestore();
});
