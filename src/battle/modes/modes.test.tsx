import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { BASE_ATTR, BATTLE_REPLAY_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { game, prefab, prefabs, register } from '../../engine';
import { dismiss, opened, page, part, pass, shows, startPlay, tap, tipped, until } from '../../game/testing/play';
import { Refusal } from '../../net/Refusal';
import { serverproto } from '../../net/schema';
import { addPowerAni } from '../../ui/feedback/tips';
import { UIbase } from '../../ui/window/UIbase';
import { BattleData } from '../BattleData';
import { BattleMode, EBattleMode } from '../BattleMode';
import { type BattleSources, battleSources, supplyBattle, type TowerLink } from '../battleSources';
import { BattlePlayer } from '../replay/BattlePlayer';
import { E_FUNC_RESULT_TYPE, recordedResults } from '../sim';
import { attributes, plainRival } from '../testing/duels';
import { UI_Win, WinLayout } from '../ui/resultWindows';
import type { BattleMgr_TOWER } from './BattleMgr_TOWER';
import type { BattleMgr_WorldBoss } from './BattleMgr_WorldBoss';

// The managers with stand-ins for the features that enter them, and for those features' own layouts.

const play = startPlay();
const plain = { ...battleSources };
const coins = [{ key: 1, value: 50 }];

beforeEach(async () => {
  await play.newPlayer();
  BattleData.Instance.attrs = attributes({ atk: 400, agi: 10 });
});
afterEach(() => supplyBattle(plain));

/** The id of a battle with the world boss. */
const battleId = 77;

/** Enters a mode and skips its replay as soon as that can be done. */
async function fight(mode: EBattleMode, links: Partial<BattleSources>): Promise<void> {
  supplyBattle(links);
  if (mode === EBattleMode.WORLD_BOSS) await BattleMode.Enter(mode, undefined, undefined, battleId);
  else await BattleMode.Enter(mode);
  await until(() => page('Scene_Fight')?.find('battle_start'), 'the start banner');
  EventMgr.Instance.GameEvent.Dispatch(BATTLE_REPLAY_MSG.BATTLE_SKIP);
  await until(() => !BattlePlayer.instance.isPlaying);
}

const left = () => until(() => !BattleMode.manager && !page('Scene_Fight'), 'the battle to be left');

it('a result callback takes over the end of the arena, and a second entry is ignored', async () => {
  const ended = vi.fn();
  supplyBattle({ arena: { rival: plainRival } });
  void BattleMode.Enter(EBattleMode.ARENA, undefined, () => {
    BattlePlayer.onEndCB = ended;
  });
  await BattleMode.Enter(EBattleMode.PVE);
  await until(() => ended.mock.calls.length);
  BattlePlayer.instance.Exit();
  await pass(1);
  expect([BattleMode.curMode, ended.mock.calls, page('UI_Win')]).toEqual([EBattleMode.ARENA, [[true]], undefined]);
});

it('a battle that is abandoned, as by signing out, reports no end', async () => {
  const ended = vi.fn();
  supplyBattle({ arena: { rival: plainRival } });
  await BattleMode.Enter(EBattleMode.ARENA, undefined, () => {
    BattlePlayer.onEndCB = ended;
  });
  await until(() => page('Scene_Fight')?.find('battle_start'), 'the start banner');
  BattleMode.abandon();
  await left();
  await pass(1);
  expect(ended).not.toHaveBeenCalled();
});

it('a fight power that rises during a battle is shown when the battle is over', async () => {
  const told = () => page('UI_TopEffect')?.find('item_powerChange');
  await until(() => !told());
  supplyBattle({ arena: { rival: plainRival } });
  await BattleMode.Enter(EBattleMode.ARENA);
  addPowerAni(100, 5);
  await pass(1);
  expect(told()).toBeNull();
  BattleMode.leave(true);
  await until(told, 'the new fight power');
});

it('a boss that won pays nothing', async () => {
  BattleData.Instance.attrs = attributes({ atk: 1, maxHp: 1 });
  BattleData.Instance.bossChallengeInfo = serverproto.SCBossChallengeInfoGetAck.create({ curLevel: 1 });
  const claimed = vi.spyOn(BattleData.Instance, 'reqBossChallengeReward');
  await fight(EBattleMode.BOSS_CHALLENGE, {});
  await opened('UI_Lost');
  expect(claimed).not.toHaveBeenCalled();
  claimed.mockRestore();
});

describe('the mine', () => {
  it('waits for a slow answer before it shows the win', async () => {
    await fight(EBattleMode.MINE, { mine: { rival: plainRival, report: () => game.wait(6000).then(() => coins) } });
    expect(page('UI_Win')).toBeUndefined();
    await until(() => part('UI_Win', 'item_tools'), 'the rewards');
  });

  it('shows no win that was not confirmed', async () => {
    await fight(EBattleMode.MINE, { mine: { rival: plainRival, report: () => Promise.reject(new Refusal(0)) } });
    await tipped('未能确认战斗结果');
    await left();
  });

  it('gives up before a robot without a figure', async () => {
    supplyBattle({ mine: { rival: () => ({ robotId: -7 }), report: async () => coins } });
    await BattleMode.Enter(EBattleMode.MINE);
    await tipped('robotId = -7');
    await left();
  });
});

it('a defender of the canyon starts wounded, and a report that comes too late ends in a dialog', async () => {
  const report = vi.fn(async () => ({ errorCode: 1 }));
  const buffs = [900, 500].map(value => ({ type: BASE_ATTR.multAtk, value }));
  const rival = () => ({ ...plainRival({ maxHp: 9000 }), hp: 500 });
  await fight(EBattleMode.HEROS_CANYON, {
    canyon: { rival, report, getBattleBuff: () => buffs, isAllDead: () => true },
  });
  const { selfActor, targetActor } = BattlePlayer.replayData!.context;
  expect(selfActor.props).toContainEqual({ key: BASE_ATTR.atk, value: 600 });
  expect(targetActor.props).toContainEqual({ key: BASE_ATTR.hp, value: 500 });
  expect(report.mock.calls).toEqual([[true, 0]]);
  await shows('UI_ConfirmDialog', '对方全员已被击败');
  await tap('UI_ConfirmDialog', 'btn_confirm');
  await left();
});

it('the cross-server arena hands its answer to its own win window', async () => {
  prefabs.define(
    'UI_WinPvpArena',
    prefab(() => <WinLayout name="UI_WinPvpArena" use={UI_Win} />),
  );
  await fight(EBattleMode.CROSS_PVP_ARENA, { crossArena: { rival: plainRival, report: async () => coins } });
  await until(() => part('UI_WinPvpArena', 'item_tools'), 'the rewards');
  await dismiss('UI_WinPvpArena');
  await left();
});

it('the world boss reports the sum of the recorded hits, and a refusal lets the player go', async () => {
  prefabs.define(
    'WorldBossStage',
    prefab(() => <node use={UIbase} />),
  );
  let shown = 0;
  const report = vi.fn(async (_damage: number, _battleId: number, replay: Promise<unknown>) => {
    await replay;
    shown = (BattleMode.manager as BattleMgr_WorldBoss).curBossDamage;
    throw new Refusal(1);
  });
  const boss = () => ({ npcId: 20014, attributePack: 310001, isGuild: false });
  await fight(EBattleMode.WORLD_BOSS, { worldBoss: { boss, report } });
  const record = BattlePlayer.replayData!;
  const hits = [...recordedResults(record)].filter(
    ({ type, target, value }) =>
      type === E_FUNC_RESULT_TYPE.HURT && target === record.context.targetActor.instanceId && value! < 0,
  );
  const damage = hits.reduce((sum, { value }) => sum - value!, 0);
  expect(hits.length).toBeGreaterThan(3);
  expect([report.mock.calls, shown]).toEqual([[[damage, battleId, expect.any(Promise)]], damage]);
  await left();
});

describe('the tower', () => {
  class Scene extends UIbase {
    static {
      register(Scene, 'TowerStandIn');
    }

    battleOver = battleOver;
    get field() {
      return this.node;
    }
  }
  const battleOver = vi.fn();

  async function climb(report: TowerLink['report']) {
    battleOver.mockClear();
    prefabs.define(
      'Scene_Tower',
      prefab(() => <node use={Scene} />),
    );
    prefabs.define(
      'UI_Tower',
      prefab(() => <node use={UIbase} />),
    );
    const tower = {
      floor: () => 1,
      buffs: () => [{ buffCfgId: 11, buffLv: 3 }],
      dayBuff: () => 11001,
      report,
      setAutoFight: vi.fn(),
      continueClimb: vi.fn(),
    };
    supplyBattle({ tower, pet: () => ({ configId: 2301, level: 1 }) });
    await BattleMode.Enter(EBattleMode.TOWER);
    const manager = BattleMode.manager as BattleMgr_TOWER;
    await manager.ready(110001, true);
    await manager.ready(TableHelper.getConfig('TowerCfg', 1)!.EnemyID, false);
    await pass(1);
    expect(manager.targetView!.node.x).toBeCloseTo(190);
    void manager.startBattle();
    return { tower, manager };
  }

  it('is fought on its own field, counts down and goes on with the figures of the player', async () => {
    const { tower, manager } = await climb(async () => coins);
    const { selfView, targetView, selfPetView } = manager;
    expect(manager.getBuff()).toMatchObject({ [BASE_ATTR.atk]: 60, [BASE_ATTR.multAtk]: 160 });
    await opened('UI_Win', 60);
    expect([page('Scene_Fight'), tower.setAutoFight.mock.lastCall]).toEqual([undefined, [false]]);
    await shows('UI_Win', '倒计时: 1秒', 5);
    await until(() => tower.continueClimb.mock.calls.length, 'the next floor', 1.2);
    expect([battleOver.mock.calls, tower.setAutoFight.mock.lastCall]).toEqual([[[true]], [true]]);
    expect([selfView, selfPetView, targetView].map(view => view!.node.valid)).toEqual([true, true, false]);
    expect(BattleMode.manager).toBe(manager);
    manager.clearScene(true);
    expect([BattleMode.manager, selfView!.node.valid]).toEqual([undefined, false]);
  });

  it('prepares the same floor again when the server does not confirm the win', async () => {
    await climb(() => Promise.reject(new Refusal(0)));
    await tipped('未能确认战斗结果');
    expect(battleOver.mock.calls).toEqual([[false]]);
  });
});
