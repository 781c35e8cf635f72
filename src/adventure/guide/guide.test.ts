import { describe, expect, it, vi } from 'vitest';
import { happen } from '../../../server/game/events';
import { withRole } from '../../../server/testing/work';
import { COMMON_MSG, EPAUSEREASON, EUnlockId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { game } from '../../engine';
import { EquipData } from '../../equip/EquipData';
import {
  answered,
  closed,
  dismiss,
  opened,
  page,
  part,
  pass,
  screen,
  startPlay,
  tap,
  tapAt,
  text,
  tipped,
  until,
} from '../../game/testing/play';
import { RoleData } from '../../hero/RoleData';
import { serverproto } from '../../net/schema';
import { openUI, openUITeam } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { Scene_main } from '../main/Scene_main';
import { GuideData } from './GuideData';
import { UI_guide } from './UI_guide';

const guide = GuideData.Instance;
const pointedAt = () => UI_guide.Instance?.targetNode?.name;
const pointsAt = (name: string) =>
  until(
    () => pointedAt() === name,
    () => `the finger on ${name}, not ${pointedAt()}`,
  );

async function tapFinger(): Promise<void> {
  await pass(0.4);
  const { x, y } = UI_guide.Instance!.hand.worldPosition;
  await tapAt(x, y);
}

async function tapOn(x: number, y: number): Promise<void> {
  for (let i = 0; i < 3; i++) {
    await tapAt(x, y);
    await pass(0.1);
  }
}

/** Makes a group of the table a forced one for this test. */
function force(group: number): void {
  for (const { config } of TableHelper.getTableRows('ForceGuideCfg', group, 'Group'))
    Object.assign(config, { Type: 1 });
}

const ladderOpen = { unlocked: ['chapters', 'bossChallenge', 'challenges', 'bag'] } as const;

describe('the guide', () => {
  const play = startPlay();

  it('points at the task after three idle seconds, from there at where it is done, and back at its reward', async () => {
    await play.newPlayer();
    await tapAt(8, 8);
    await pass(2.5);
    expect(pointedAt()).toBeUndefined();
    await pointsAt('item_task');
    await tapFinger();
    await pointsAt('Btn_Stake');
    await tapFinger();
    await pointsAt('item_task');
  });

  it('does not point at a function whose notice comes after that of its task', async () => {
    await play.newPlayer({ commands: ['setmtask 30'] });
    withRole(play.server, play.roleId, turn => happen(turn, serverproto.TaskEvent.Open_Chest_Count, 5));
    await pass(1);
    play.controls.delay('SC_FUN_UNLOCK_NTF', 2000);
    await tap('UI_Main', 'item_task');
    await until(() => text('UI_Main', 'item_task/title') === '通关1-1', 'the next task');
    const { x, y } = screen.centre(part('UI_Main', 'item_task')!);
    await tapAt(x, y);
    await pass(0.5);
    expect(pointedAt()).toBeUndefined();
    play.controls.delay('SC_FUN_UNLOCK_NTF', 0);
    await dismiss('UI_GetItem');
    await dismiss('UI_Story');
    await pointsAt('nav_4');
  });

  it('leaves the automatic mode alone', async () => {
    await play.newPlayer();
    await tapAt(8, 8);
    // Without strikes, which would find a piece to show.
    Object.assign(EquipData.Instance, { autoModeStart: true, autoClick: false });
    await tap('UI_Main', 'item_task');
    await tipped('完成任务后，点这里领取奖励');
    await pass(5);
    expect(pointedAt()).toBeUndefined();
  });

  it('does not return to the task after it has introduced the automatic mode', async () => {
    await play.newPlayer();
    await pointsAt('item_task');
    await play.command(`fununlock ${EUnlockId.automaticFight}`);
    await dismiss('UI_Story');
    await pointsAt('autoModeBtn');
    await tapFinger();
    await tap('UI_AutoMode', '=开始');
    await pass(1.2);
    expect([pointedAt(), EquipData.Instance.autoModeStart]).toEqual([undefined, true]);
  });

  it('leads a soft group through windows and tells its starter of the end', async () => {
    await play.newPlayer(ladderOpen);
    const [end, error] = [vi.fn(), vi.fn()];
    void guide.run(15, undefined, end, error);
    await pointsAt('challengeBtn');
    await tapFinger();
    await pointsAt('btnBossChallenge');
    await tapFinger();
    await opened('UI_Leader');
    await until(() => guide.nowGroup === 0, 'the end of the group');
    expect([end.mock.calls.length, error.mock.calls.length]).toEqual([1, 0]);
  });

  it('drops a soft step at any other tap, which still does its work', async () => {
    await play.newPlayer(ladderOpen);
    void guide.run(15);
    await pointsAt('challengeBtn');
    await tap('UI_Main', 'homeBtn');
    await opened('UI_Home_list');
    expect([pointedAt(), guide.nowGroup]).toEqual([undefined, 0]);
  });

  it('keeps a soft step at a tap that is held back while a page opens', async () => {
    await play.newPlayer(ladderOpen);
    void guide.run(15);
    await pointsAt('challengeBtn');
    await tapFinger();
    await tapAt(8, 8);
    await pointsAt('btnBossChallenge');
  });

  it('stays for a finger that taps on where it has asked for the way, and on what it points at', async () => {
    await play.newPlayer({ level: 60, unlocked: 'all', commands: ['joinguild 1'] });
    void openUI('UI_GuildTask');
    await opened('UI_GuildTask');
    await pass(1);
    // The first task asks for a duel. Behind the right half of its button lies an entrance of the main screen.
    const { x, y } = screen.centre(part('UI_GuildTask', 'btn_goto')!);
    await tapOn(x + 30, y);
    if (page('UI_FunUnlockReward')) await tap('UI_FunUnlockReward', 'btn_close');
    await pointsAt('challengeBtn');
    const { hand } = UI_guide.Instance!;
    await tapOn(hand.worldPosition.x, hand.worldPosition.y);
    await pointsAt('btnArena');
  });

  it('does not blink between the blows that it asks for', async () => {
    await play.newPlayer();
    void guide.run(1);
    await pointsAt('Btn_Stake');
    const blinks = vi.fn();
    const { hand } = UI_guide.Instance!;
    const stop = game.touch.observe(() => queueMicrotask(() => hand.active || blinks()));
    await tapFinger();
    stop();
    expect([guide.nowStep, blinks.mock.calls.length]).toEqual([1, 0]);
  });

  it('stays on the attack button for a tap that comes before the next monster', async () => {
    await play.newPlayer();
    play.line.silence(8);
    const { x, y } = screen.centre(part('UI_Main', 'Btn_Stake')!);
    await tapOn(x, y);
    await pass(3);
    void guide.run(1);
    await pointsAt('Btn_Stake');
    await tapFinger();
    await pass(0.1);
    expect(pointedAt()).toBe('Btn_Stake');
  });

  it('leads back to a window that has closed, and on to the end when an answer is lost', async () => {
    await play.newPlayer(ladderOpen);
    void guide.run(15);
    for (const closes of [true, false]) {
      await pointsAt('challengeBtn');
      await tapFinger();
      await pointsAt('btnBossChallenge');
      if (closes) UIFramework.instance.closeAllPop();
    }
    play.controls.swallow('SC_BOSS_CHALLENGE_INFO_GET_ACK');
    await tapFinger();
    await play.reconnected();
    await opened('UI_Leader');
    expect(guide.nowGroup).toBe(0);
  });

  it('points at nothing covered while the connection comes back, and stays for a player who taps on', async () => {
    await play.newPlayer(ladderOpen);
    void guide.run(15);
    await pointsAt('challengeBtn');
    play.line.roam('event', 3);
    await pass(1);
    expect(UI_guide.Instance!.hand.opacity).toBe(0);
    await tapFinger();
    await pass(1);
    await tapFinger();
    await play.reconnected();
    await pointsAt('challengeBtn');
    await tapFinger();
    await pointsAt('btnBossChallenge');
    play.line.silence(5);
    await tapFinger();
    await pass(4);
    expect(pointedAt(), 'while it waits for the answer').toBeUndefined();
    await opened('UI_Leader');
    expect(guide.nowGroup).toBe(0);
  });

  it('keeps a soft step while the player deals with a popup that came over it', async () => {
    await play.newPlayer(ladderOpen);
    void guide.run(15);
    await pointsAt('challengeBtn');
    void UIFramework.push('UI_GetItem', [{ key: 1, value: 1 }]);
    await dismiss('UI_GetItem');
    await tapFinger();
    await pointsAt('btnBossChallenge');
  });

  it('introduces functions that opened under a popup one after the other, each to the end of its way', async () => {
    await play.newPlayer(ladderOpen);
    void UIFramework.push('UI_GetItem', [{ key: 1, value: 1 }]);
    await opened('UI_GetItem');
    for (const id of [EUnlockId.automaticFight, EUnlockId.anvil]) await play.command(`fununlock ${id}`);
    await dismiss('UI_GetItem');
    await opened('UI_FunUnlock', 2);
    await dismiss('UI_Story');
    await pointsAt('autoModeBtn');
    await pass(2);
    expect([pointedAt(), page('UI_FunUnlock')]).toEqual(['autoModeBtn', undefined]);
    await tapFinger();
    await tap('UI_AutoMode', 'btn_close');
    await dismiss('UI_Story');
    await pointsAt('anvilBtn');
  });

  it('tells of a new function after the new level that opened it has been celebrated', async () => {
    await play.newPlayer(ladderOpen);
    await play.command(`fununlock ${EUnlockId.automaticFight}`);
    await opened('UI_FunUnlock', 2);
    void openUITeam('UI_LevelUp', 12, 11);
    await opened('UI_LevelUp');
    await pass(1);
    expect(page('UI_Story')).toBeUndefined();
    await dismiss('UI_LevelUp');
    await opened('UI_Story');
  });

  it('waits with a new function for the player who has gone to a window after its popup', async () => {
    await play.newPlayer(ladderOpen);
    await play.command(`fununlock ${EUnlockId.automaticFight}`);
    await opened('UI_FunUnlock', 2);
    await closed('UI_FunUnlock');
    await tap('UI_Main', 'homeBtn');
    await opened('UI_Home_list');
    await pass(2);
    expect(page('UI_Story')).toBeUndefined();
    await tap('UI_Home_list', 'btn_close');
    await dismiss('UI_Story');
    await pointsAt('autoModeBtn');
  });

  it.each([
    { stones: 200, button: 'btn_refresh' },
    { stones: 40, button: 'btn_buy' },
  ])('leads a newcomer with $stones stones, who can pay for none of the pets, to $button', async pets => {
    const commands = ['setmtask 130', 'petoffers 2401 2402 2501'];
    await play.newPlayer({ unlocked: ['pets', 'petSummon'], items: { petrune: pets.stones }, commands });
    await tap('UI_Main', 'btn_task');
    for (const way of ['btn_pet', 'btn_summon']) {
      await pointsAt(way);
      await tapFinger();
    }
    await pointsAt(pets.button);
  });

  it('takes taps of a forced step only in the hole, keeps other groups out, and lets go at its end', async () => {
    await play.newPlayer(ladderOpen);
    force(15);
    guide.runInTeam(15);
    await pointsAt('challengeBtn');
    const stones = RoleData.Instance.stoneNum;
    const { x, y } = screen.centre(part('UI_Main', 'Btn_Stake')!);
    await tapAt(x, y);
    void guide.run(2);
    await pass(1);
    expect([RoleData.Instance.stoneNum, pointedAt(), UIFramework.teamRun]).toEqual([stones, 'challengeBtn', true]);
    expect(Scene_main.Instance!.makeEquipPause).toBe(true);

    await tapFinger();
    await pointsAt('btnBossChallenge');
    await tapFinger();
    await tap('UI_Leader', 'btn_close');
    await closed('UI_Leader');
    expect([Scene_main.Instance!.makeEquipPause, UIFramework.teamRun]).toEqual([false, false]);
  });

  it('offers a forced step again when its tap led nowhere', async () => {
    await play.newPlayer(ladderOpen);
    force(15);
    guide.runInTeam(15);
    await pointsAt('challengeBtn');
    await tapFinger();
    await pointsAt('btnBossChallenge');
    await pass(1);
    play.controls.swallow('SC_BOSS_CHALLENGE_INFO_GET_ACK');
    await tapFinger();
    expect(pointedAt()).toBeUndefined();
    await pointsAt('btnBossChallenge');
  });

  it('ends a forced group whose target is missing, with its pause and its place in the queue', async () => {
    await play.newPlayer();
    // The button of the mounts is hidden while their function is closed.
    force(11);
    guide.runInTeam(11);
    await pass(0.5);
    expect([guide.nowGroup, Scene_main.Instance!.makeEquipPause, UIFramework.teamRun]).toEqual([0, false, false]);
    expect(UI_guide.Instance!.clickMask.active).toBe(false);
  });

  it('leads the first group through the reward to its last dialogue, while it holds the queue of popups', async () => {
    await play.newPlayer();
    guide.runInTeam(104);
    for (const target of ['Btn_Stake', 'Btn_wear', 'item_task']) {
      await dismiss('UI_Story');
      await pointsAt(target);
      await tapFinger();
      if (target !== 'Btn_wear') continue;
      // What it brings is seen before anybody speaks again.
      const rising = () => page('UI_TopEffect')!.first('item_powerChange');
      await until(rising, 'the fight power to rise', 3);
      expect(page('UI_Story')).toBeUndefined();
      await opened('UI_Story');
      expect(rising()).toBeNull();
    }
    await answered();
    await opened('UI_GetItem', 1);
    await pointsAt('closeBtn');
    await tapFinger();
    await dismiss('UI_Story');
    await until(() => !guide.nowGroup && !UIFramework.teamRun, 'the end of the group', 1);
  });

  it('goes on in the first group after a claim whose reply was lost', async () => {
    await play.newPlayer();
    const paused = vi.spyOn(Scene_main.Instance!, 'changeEquipPause');
    guide.runInTeam(104);
    for (const target of ['Btn_Stake', 'Btn_wear', 'item_task']) {
      await dismiss('UI_Story');
      await pointsAt(target);
      if (target === 'item_task') play.controls.swallow('SC_GET_TASK_REWARD_ACK');
      await tapFinger();
    }
    expect(paused).not.toHaveBeenCalledWith(EPAUSEREASON.GUIDE);
    await play.reconnected();
    await pointsAt('closeBtn');
    await tapFinger();
    await dismiss('UI_Story');
    await until(() => !guide.nowGroup && !UIFramework.teamRun, 'the end of the group');
    expect([guide.isForce(), UI_guide.Instance!.clickMask.active]).toEqual([false, false]);
  });
});

// On a slow line the piece would be offered before the test's command has opened the function.
describe('a new function while a piece lies on the field', () => {
  const play = startPlay({ quickLine: true });

  it.each(['on the field', 'under a celebration'])(
    'tells of a new function before a piece that dropped %s',
    async place => {
      await play.newPlayer(ladderOpen);
      await tap('UI_Main', 'Btn_Stake');
      await until(
        () => EquipData.Instance.dropArea.length > 0,
        () => 'a dropped piece',
      );
      if (place === 'under a celebration') {
        void UIFramework.push('UI_GetItem', [{ key: 1, value: 1 }]);
        await opened('UI_GetItem');
        await pass(2);
        await play.command(`fununlock ${EUnlockId.automaticFight}`);
        await dismiss('UI_GetItem');
      } else await play.command(`fununlock ${EUnlockId.automaticFight}`);
      await opened('UI_Story');
      expect(page('UI_Equip_Wear')).toBeUndefined();
      await dismiss('UI_Story');
      await opened('UI_Equip_Wear');
      await tap('UI_Equip_Wear', 'Btn_wear');
      await pointsAt('autoModeBtn');
    },
  );

  /** A piece lies on the field, and the popup of a new function has just closed. */
  async function functionOverDrop(): Promise<void> {
    await play.newPlayer(ladderOpen);
    await tap('UI_Main', 'Btn_Stake');
    await until(
      () => EquipData.Instance.dropArea.length > 0,
      () => 'a dropped piece',
    );
    await play.command(`fununlock ${EUnlockId.automaticFight}`);
    await opened('UI_FunUnlock', 2);
    await closed('UI_FunUnlock');
  }

  it.each([0, 0.1, 0.2, 0.25])(
    'celebrates a new level that comes %s s after a new function, before a piece that dropped',
    async delay => {
      await functionOverDrop();
      await pass(delay);
      EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.ROLE_LEVEL_UP, 12, 11);
      await dismiss('UI_LevelUp');
      await dismiss('UI_Story');
      await opened('UI_Equip_Wear');
    },
  );

  it('is not hurried by somebody who goes on tapping after the popup of a new function', async () => {
    await functionOverDrop();
    await pass(0.1);
    await tap('UI_Main', 'Btn_Stake');
    await opened('UI_Story');
    expect(page('UI_Equip_Wear')).toBeUndefined();
    await dismiss('UI_Story');
    await opened('UI_Equip_Wear');
  });

  it('is announced after the piece, when that was offered before the function opened', async () => {
    await play.newPlayer(ladderOpen);
    await tap('UI_Main', 'Btn_Stake');
    await opened('UI_Equip_Wear');
    await play.command(`fununlock ${EUnlockId.automaticFight}`);
    await pass(2);
    expect(page('UI_FunUnlock')).toBeUndefined();
    await tap('UI_Equip_Wear', 'Btn_wear');
    await opened('UI_FunUnlock');
    await dismiss('UI_Story');
    await pointsAt('autoModeBtn');
  });
});
