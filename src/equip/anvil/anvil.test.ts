import { expect, it } from 'vitest';
import { Scene_main } from '../../adventure/main/Scene_main';
import { EItemId } from '../../core/Enums';
import { player } from '../../data/player';
import {
  closed,
  crystals,
  dismiss,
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
} from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { AnvilDta } from './AnvilDta';

const play = startPlay();
const anvil = AnvilDta.Instance;

it('an upgrade costs coins and five minutes, which one crystal ends; the popup marks what is new', async () => {
  await play.newPlayer({ unlocked: ['anvil'], items: { speedcrystal: 3 } });
  await tap('UI_Main', 'anvilBtn');
  await tap('UI_Anvil', 'upBtn');
  await shows('UI_PropsGetWays', '0/150');
  await dismiss('UI_PropsGetWays');
  await play.grant({ coin: 200 });
  expect([anvil.judgeShowRedPoint(), text('UI_Anvil', 'needTime')]).toEqual([true, '00:05:00']);
  expect(texts('UI_Anvil', 'listNode').slice(0, 2)).toEqual(['普通', '70%']);

  await tap('UI_Anvil', 'upBtn');
  await shows('UI_Anvil', '00:04:5');
  await tap('UI_Anvil', 'accBtn');
  await shows('UI_Accelerte', '1/1');
  await tap('UI_Accelerte', 'confirm');
  await tipped('5分钟');
  await opened('UI_AnvilLevelUp');
  await shows('UI_AnvilLevelUp', '传说');
  expect([
    player.ownNum(EItemId.coin),
    player.ownNum(EItemId.speedcrystal),
    anvil.lv,
    parts('UI_AnvilLevelUp', 'sp_new').length,
  ]).toEqual([50, 2, 2, 1]);
  expect(parts('UI_AnvilLevelUp', 'sp_up')).toHaveLength(3);
  expect(part('UI_AnvilLevelUp', 'root_rewards_unlock')).toBeUndefined();
  expect(Scene_main.Instance!.makeEquipPause).toBe(true);
  await dismiss('UI_AnvilLevelUp');
  await closed('UI_Anvil');
  expect(Scene_main.Instance!.makeEquipPause).toBe(false);
});

it('a video shortens the wait and begins a cool-down; crystals do so too; the rest passes by itself', async () => {
  await play.newPlayer({
    host: 'wechat',
    unlocked: ['anvil'],
    items: { coin: 1e6, spar: 49 },
    commands: ['anvillevel 6'],
  });
  await tap('UI_Main', 'anvilBtn');
  await tap('UI_Anvil', 'upBtn');
  const end = anvil.upEndTime;
  await tap('UI_Anvil', 'reduceBtn');
  await tap('UI_ReduceTime', 'btn_share');
  await closed('UI_ReduceTime');
  await shows('UI_Anvil', '冷却中');
  await tap('UI_Anvil', 'reduceBtn');
  await tipped('冷却中');
  expect(end - anvil.upEndTime).toBe(1800);

  await pass(1801);
  await tap('UI_Anvil', 'reduceBtn');
  await shows('UI_ReduceTime', '今日剩余7次');
  await tap('UI_ReduceTime', 'reduce');
  await shows('UI_PropsGetWays', '49/50');
  await dismiss('UI_PropsGetWays');
  await play.grant({ spar: 1 });
  await tap('UI_ReduceTime', 'reduce');
  await closed('UI_ReduceTime');
  expect([end - anvil.upEndTime, crystals()]).toEqual([3600, 0]);

  await pass(anvil.secondsLeft + 10);
  await shows('UI_AnvilLevelUp', '解锁额外掉落');
  expect(anvil.lv).toBe(7);
});

it('players who come back before the answer do not pay for the same time again', async () => {
  await play.newPlayer({ unlocked: ['anvil'], items: { coin: 1e6, speedcrystal: 3 }, commands: ['anvillevel 6'] });
  await tap('UI_Main', 'anvilBtn');
  await tap('UI_Anvil', 'upBtn');
  for (const answer of [3, 0]) {
    await tap('UI_Anvil', 'accBtn');
    await shows('UI_Accelerte', '3/3');
    for (const _ of [1, 2]) await tap('UI_Accelerte', 'leftNode');
    if (answer) play.line.silence(answer);
    await tap('UI_Accelerte', 'confirm');
  }
  await pass(4);
  expect([player.ownNum(EItemId.speedcrystal), text('UI_Accelerte', 'numLbl')]).toEqual([2, '1/2']);
  await play.grant({ speedcrystal: -2 });
  await closed('UI_Accelerte');
});

it('after a lost reply the window shows the upgrade that did begin', async () => {
  await play.newPlayer({ unlocked: ['anvil'], items: { coin: 1000 } });
  await tap('UI_Main', 'anvilBtn');
  play.controls.swallow('SC_CHEST_LEVEL_UP_ACK');
  await tap('UI_Anvil', 'upBtn');
  await play.reconnected();
  await shows('UI_Anvil', '升级中');
  expect([player.ownNum(EItemId.coin), play.sent(CMD.CS_CHEST_LEVEL_UP_REQ)]).toEqual([850, 1]);
});

it('at the top there is one column of chances, up to the highest quality, and nothing to buy', async () => {
  await play.newPlayer({ unlocked: ['anvil'], items: { coin: 1e9, speedcrystal: 5 }, commands: ['anvillevel 36'] });
  await tap('UI_Main', 'anvilBtn');
  await shows('UI_Anvil', '已满级');
  const table = texts('UI_Anvil', 'listNode');
  expect([table.length, table[1], table.at(-2)]).toEqual([18, '0%', '4★泰坦']);
  expect([anvil.judgeShowRedPoint(), part('UI_Anvil', 'upBtn')]).toEqual([false, undefined]);
});

it('the privilege card shortens the wait, and level 5 leads to the training fund and its story', async () => {
  await play.newPlayer({
    level: 20,
    unlocked: 'all',
    items: { coin: 1e6 },
    commands: ['anvillevel 4', 'setpricount 2 0'],
  });
  await tap('UI_Main', 'anvilBtn');
  await shows('UI_Anvil', '00:44:06');
  await tap('UI_Anvil', 'upBtn');
  expect(anvil.secondsLeft).toBeCloseTo(2700 * 0.98, -1);
  await pass(anvil.secondsLeft + 10);
  await opened('UI_AnvilLevelUp');
  await pass(1.5);
  await dismiss('UI_AnvilLevelUp');
  await shows('UI_Fund', '切磋基金');
  await opened('UI_Story');
  for (let taps = 0; taps < 30 && page('UI_Story'); taps++) {
    await pass(1);
    await tapAt(375, 300);
  }
  await pass(1);
  expect(Scene_main.Instance!.makeEquipPause).toBe(false);
});
