import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { GuideData } from '../../adventure/guide/GuideData';
import { findGuideTarget } from '../../adventure/guide/targets';
import { BattleData } from '../../battle/BattleData';
import { BattleMode } from '../../battle/BattleMode';
import { ELocalStorage } from '../../core/ELocalStorage';
import { BASE_ATTR, EItemId, GUIDE_KEY } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { host } from '../../engine';
import {
  closed,
  dismiss,
  golden,
  opened,
  openPages,
  page,
  part,
  pass,
  screen,
  shows,
  startPlay,
  tap,
  tapAt,
  text,
  texts,
  tipped,
  touch,
  until,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { GameMgr } from '../../ui/GameMgr';
import { toneOf } from '../../ui/kit';
import { UIFramework } from '../../ui/page/UIFramework';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { ownAttributes } from '../testing/fights';
import { AutoTowerMgr } from './AutoTowerMgr';
import { Scene_Tower } from './Scene_Tower';
import { towerRecord } from './sampleTower';
import { TowerData } from './TowerData';
import { BuffChoice } from './towerRules';

const play = startPlay();
const tower = TowerData.Instance;

async function openTower(): Promise<void> {
  await tap('UI_Main', 'challengeBtn');
  await tap('UI_LeaderList', 'btnTower');
  await opened('UI_Tower');
  await pass(1.5);
}

async function enter(floor = 1, best = floor - 1): Promise<void> {
  await play.newPlayer({
    level: 28,
    unlocked: ['challenges', 'arena', 'tower'],
    commands: [`towerlevel ${floor} ${best}`],
  });
  await openTower();
}

const standsOn = (floor: number) =>
  until(() => text('Scene_Tower', 'floor') === `${floor}`, `floor ${floor}`).then(() => pass(1.5));
const actions = () => ['battle', 'openbox', 'clean', 'chooseBuff'].filter(name => part('UI_Tower', name));

async function win(): Promise<void> {
  ownAttributes('overwhelming');
  await tap('UI_Tower', 'battle');
  await opened('UI_Win', 60);
}

async function leave(): Promise<void> {
  await tap('UI_Tower', 'closeBtn');
  await closed('Scene_Tower');
  expect(BattleMode.manager).toBeUndefined();
}

describe('the climb', () => {
  it('goes on by itself through a box, until the player closes a win screen', async () => {
    await enter(4);
    await win();
    await shows('UI_Win', '倒计时: 5秒');
    await opened('UI_GetItem', 12);
    await pass(0.3);
    ownAttributes('overwhelming');
    await until(() => page('UI_Win') && tower.floor === 7, 'the win of floor 6', 60);
    await dismiss('UI_Win');
    await standsOn(7);
    await pass(8);
    expect([play.sent(CMD.CS_CLIMBING_TOWER_END_REQ), actions()]).toEqual([3, ['battle']]);
    await leave();
  });

  it('goes on for a player who taps twice a second', async () => {
    await enter();
    const { x, y } = screen.centre(part('UI_Tower', 'battle')!);
    for (let i = 0; i < 120; i++) {
      ownAttributes('overwhelming');
      await tapAt(x, y);
      await pass(0.5);
    }
    expect(tower.floor).toBeGreaterThan(3);
  });

  it('does not go on by itself while an offer lies over the win', async () => {
    await enter(6);
    await win();
    void UIFramework.push('UI_FirstPay');
    await pass(8);
    expect([tower.floor, openPages()]).toEqual([7, expect.arrayContaining(['UI_Win', 'UI_FirstPay'])]);
    UIFramework.instance.getOpen('UI_FirstPay')!.close();
    await closed('UI_Win');
    await until(() => Scene_Tower.Instance?.battling, 'the next fight', 15);
  });

  it('goes on by itself when the day ends on the way to a box', async () => {
    await enter(4);
    await win();
    void UIFramework.push('UI_FirstPay');
    await pass(tower.secondsLeft - 1);
    UIFramework.instance.getOpen('UI_FirstPay')!.close();
    await tap('UI_Win', 'nextLevel');
    await standsOn(1);
    await until(() => Scene_Tower.Instance?.battling, 'the first fight of the day', 15);
  });

  it('shows what was bought from the offer of more speed, then the win, and climbs on', async () => {
    await play.newPlayer({ level: 28, unlocked: ['challenges', 'battleSpeed'], commands: ['towerlevel 6 5'] });
    await openTower();
    await win();
    await tap('UI_Win', 'nextLevel');
    ownAttributes('overwhelming');
    await until(() => Scene_Tower.Instance?.battling, 'the next fight', 15);
    await tap('UI_Tower', 'changeSpeed');
    await tap('UI_ValuePack_MonthLife', 'item_valuePack_month_double/btn_purchase');
    await opened('UI_GetItem');
    expect(toneOf(part('UI_Tower', 'changeSpeed')!)).toBe('green');
    await pass(20);
    expect(openPages()).toContain('UI_GetItem');
    expect(page('UI_Win')).toBeUndefined();
    await dismiss('UI_GetItem');
    await opened('UI_Win');
    await closed('UI_Win');
    await until(() => Scene_Tower.Instance?.battling, 'the fight after that', 15);
  });

  it('tells the speed that was chosen on another day before the first fight', async () => {
    const most = vi.spyOn(BattleData.Instance, 'allowMaxBattleSpd', 'get').mockReturnValue(3);
    onTestFinished(() => most.mockRestore());
    await enter(6);
    LocalStorage.set(ELocalStorage.battleSpeed, 3);
    await play.start({ storage: host().storage });
    await play.enter();
    await openTower();
    expect(text('UI_Tower', 'changeSpeed')).toBe('X3');
  });

  it('offers three buffs after floor 10, which stop the climb and then count in fights', async () => {
    await enter(10);
    await win();
    await tap('UI_Win', 'nextLevel');
    await standsOn(11);
    expect(actions()).toEqual(['chooseBuff']);
    await tap('UI_Tower', 'chooseBuff');
    await tap('UI_ChoseBuff', 'item_towerChooseBuff[1]');
    play.controls.cut();
    await play.reconnected();
    const { cfgId } = tower.offers[1]!;
    const [name] = texts('UI_ChoseBuff', 'item_towerChooseBuff[1]');
    expect(tower.offers).toHaveLength(3);
    await tap('UI_ChoseBuff', 'confirm');
    await closed('UI_ChoseBuff');
    await pass(0.5);
    expect([tower.buffs[0]?.buffCfgId, actions()]).toEqual([cfgId, ['battle']]);
    expect(texts('UI_Tower', 'item_towerBuff[2]')).toEqual(['31层']);
    await tap('UI_Tower', 'item_towerBuff[0]');
    await shows('UI_Tower', `${name}1级`);

    tower.roleTower = towerRecord(11, [11, 61], []);
    expect(BattleMode.manager!.getBuff()).toMatchObject({
      [BASE_ATTR.multAtk]: expect.any(Number),
      [BASE_ATTR.critRate]: 20,
    });
    await leave();
  });

  it('can be skipped from round 4, and a loss builds the same floor again', async () => {
    await enter(22);
    ownAttributes('stubborn');
    await tap('UI_Tower', 'battle');
    await shows('UI_Tower', '第3/15回合', 60);
    expect([text('UI_Tower', 'jumpRound/num'), part('UI_Tower', 'skipBattle')]).toEqual(['1', undefined]);
    await tap('UI_Tower', 'skipBattle');
    await dismiss('UI_Lost');
    await standsOn(22);
    expect(golden('UI_Tower'), 'a player who has lost is to grow stronger before fighting on').toEqual([]);
    await win();
  });

  it('sweeps to 20 floors below the record, and works off the choices by hand and by preference', async () => {
    await enter(1, 81);
    play.controls.refuse('CS_CLIMBING_TOWER_SWAP_REQ');
    await tap('UI_Tower', 'clean');
    await tipped('扫荡失败,错误码1');
    await pass(1);
    await tap('UI_Tower', 'clean');
    await dismiss('UI_GetItem');
    await standsOn(61);
    await tap('UI_Tower', 'chooseBuff');
    await shows('UI_ChoseBuff', '剩余选择次数');
    expect(text('UI_ChoseBuff', 'chanceNum')).toBe('6');
    await tap('UI_ChoseBuff', 'cancel');
    await tap('UI_CheckboxTips', 'btn_confirm');
    await until(() => text('UI_ChoseBuff', 'chanceNum') === '5');
    await tap('UI_ChoseBuff', 'btn_close');

    await tap('UI_Tower', 'auto');
    for (const dropdown of ['select2', 'select1']) {
      await tap('UI_TowerBuffAutoCfg', `${dropdown}/item_ul_sc`);
      await tap('UI_TowerBuffAutoCfg', 'li_list/=暴击');
      await pass(0.3);
    }
    await tap('UI_TowerBuffAutoCfg', 'checkAuto');
    await tap('UI_TowerBuffAutoCfg', 'start');
    await until(() => !tower.canSelectBuff() && actions()[0] === 'battle', 'all choices to be made');
    expect(tower.buffs.length).toBeGreaterThan(1);

    // The settings belong to the role.
    AutoTowerMgr.clear();
    AutoTowerMgr.init();
    expect([AutoTowerMgr.curSettings, AutoTowerMgr.autoBufSelect]).toEqual([[6, 0, 0, 0, 0], true]);
  });

  it('asks which buff to replace when the slots are full', async () => {
    await enter(1, 120);
    await tap('UI_Tower', 'clean');
    await dismiss('UI_GetItem');
    await standsOn(100);
    await tap('UI_Tower', 'chooseBuff');
    let offer = tower.offers[0]!;
    while (!page('UI_ConfirmBuff')) {
      const index = tower.offers.findIndex(one => !tower.getBuffLevel(one));
      offer = tower.offers[index]!;
      await tap('UI_ChoseBuff', `item_towerChooseBuff[${index}]`);
      await tap('UI_ChoseBuff', 'confirm');
      await pass(0.5);
    }
    await tap('UI_ConfirmBuff', 'item_towerBuff[2]');
    await tap('UI_ConfirmBuff', 'confirm');
    await closed('UI_ConfirmBuff');
    expect([tower.buffs.length, tower.buffs[2]?.buffCfgId, text('UI_ChoseBuff', 'chanceNum')]).toEqual([
      4,
      offer.cfgId,
      '4',
    ]);
  });

  it('catches up after a box whose reply was lost, and begins anew with the day', async () => {
    await enter(5);
    expect([text('UI_Tower', 'enemyName'), actions()]).toEqual(['宝箱', ['openbox']]);
    play.controls.swallow('SC_CLIMBING_TOWER_END_ACK');
    await tap('UI_Tower', 'openbox');
    await play.reconnected();
    await dismiss('UI_GetItem');
    await standsOn(6);
    expect(actions()).toEqual(['battle']);

    // An automatic climb that goes on as the day ends.
    await pass(tower.secondsLeft);
    ownAttributes('overwhelming');
    AutoTowerMgr.autoFight = true;
    AutoTowerMgr.nextClimb()!();
    await opened('UI_Win', 30);
    expect([tower.floor, text('Scene_Tower', 'floor')]).toEqual([2, '1']);
  });

  it('pays a box that was opening as the phone went into a pocket until after five o’clock', async () => {
    await enter(5);
    await pass(tower.secondsLeft - 60);
    await tap('UI_Tower', 'openbox');
    await play.line.leave(3 * 3600, false);
    await dismiss('UI_GetItem');
    await standsOn(1);
    expect([tower.floor, tower.best]).toEqual([1, 5]);
  });

  it.each([false, true])(
    'goes on when another reward has taken the place of those of a box; automatic: %s',
    async isAutomatic => {
      await enter(5);
      await tap('UI_Tower', 'openbox');
      await opened('UI_GetItem');
      GameMgr.Instance.showReward([{ key: EItemId.spar, value: 300 }]);
      await shows('UI_GetItem', '300');
      AutoTowerMgr.autoFight = isAutomatic;
      await dismiss('UI_GetItem');
      await standsOn(6);
      if (isAutomatic) await until(() => Scene_Tower.Instance?.battling, 'the next fight');
      else await leave();
    },
  );

  it.each([
    ['clean', 1, 60],
    ['openbox', 5, 4],
  ])('tells what "%s" has brought also to a player who has left before the answer', async (button, floor, best) => {
    await enter(floor, best);
    play.line.silence(3);
    await tap('UI_Tower', button);
    await pass(1);
    await leave();
    await opened('UI_GetItem');
  });

  it('is where the guide leads, up to the first fight', async () => {
    await play.newPlayer({ level: 28, unlocked: ['challenges', 'tower'] });
    const guide = GuideData.Instance;
    guide.run(13);
    for (const key of [GUIDE_KEY.mainChallenge, GUIDE_KEY.challengeTower, GUIDE_KEY.towerChallenge]) {
      await pass(2);
      expect(guide.nowStepKey).toBe(key);
      await touch(findGuideTarget(key)!.node);
    }
    await shows('UI_Tower', '第2/15回合');
    expect(guide.nowStepKey).toBeFalsy();
  });

  it('ends at the top, from where the player can leave', async () => {
    await enter(210);
    await win();
    await tipped('恭喜你通过了最高层', 10);
    await pass(1);
    expect([text('UI_Tower', 'enemyName'), text('Scene_Tower', 'floor'), actions()]).toEqual(['最高层', '210', []]);
    expect(part('UI_Tower', 'passPrize')!.get(RewardIcons)!.icons, 'the rewards of the last floor').not.toEqual([]);
    await leave();
    // The floor's experience is worth some levels.
    await dismiss('UI_LevelUp');
    await tap('UI_Main', 'challengeBtn');
    await shows('UI_LeaderList', '当前层数:210');
  });
});

it('chooses by preference, then by quality', async () => {
  await play.newPlayer();
  const { take, replace, giveUp } = BuffChoice;
  // Buff ids are type × 10 + quality; type 6 is the critical hit. Two slots are open.
  const cases = [
    { wanted: 6, held: [], offers: [15, 62, 23], decision: { op: take, index: 1 } },
    { wanted: 0, held: [], offers: [12, 62, 23], decision: { op: take, index: 2 } },
    { wanted: 0, held: [34, 41], offers: [12, 23], decision: { op: replace, index: 1, slot: 2 } },
    { wanted: 0, held: [34, 44], offers: [12, 23], decision: { op: giveUp, index: 1 } },
    { wanted: 6, held: [61, 62], offers: [15], decision: { op: giveUp, index: 0 } },
    { wanted: 0, held: [35, 21], offers: [21], decision: { op: take, index: 0 } },
    { wanted: 6, held: [], offers: [], decision: undefined },
  ];
  for (const { wanted, held, offers, decision } of cases) {
    AutoTowerMgr.curSettings = [wanted, 0, 0, 0, 0];
    tower.roleTower = towerRecord(21, held, offers);
    expect(AutoTowerMgr.decide(), JSON.stringify({ held, offers })).toEqual(decision);
  }
});
