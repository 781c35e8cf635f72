import { expect, it } from 'vitest';
import type { Items } from '../../../server/features/items';
import { BattleData } from '../../battle/BattleData';
import { BASE_ATTR } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { Sprite } from '../../engine';
import {
  answered,
  closed,
  dismiss,
  opened,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  tipped,
  until,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { openUI } from '../../ui/page/opening';
import { RoleData } from '../RoleData';
import { HeroData } from './HeroData';
import { item_hero_chose } from './item_hero_chose';

const play = startPlay();
const heroes = HeroData.Instance;
const listedHero = (place: number) => parts('UI_Hero', 'item_hero_chose')[place]!.get(item_hero_chose)!.row;
const listed = () => parts('UI_Hero', 'item_hero_chose').map(cell => cell.get(item_hero_chose)!.row.config.Id % 100);

async function enter(items: Items): Promise<void> {
  await play.newPlayer({ level: 9, unlocked: ['heroes'], items });
  await tap('UI_Main', 'Btn_hero');
  await opened('UI_Hero');
}

it('a hero is activated, raised to its cap, broken through and sent into battle', async () => {
  await enter({ 11007: 20, 11002: 9, fame: 500 });
  expect(listed().slice(0, 4)).toEqual([7, 1, 2, 3]);
  await tap('UI_Hero', 'item_hero_chose[2]');
  await tap('UI_Hero', 'btn_active');
  await dismiss('UI_PropsGetWays');
  expect(play.sent(CMD.CS_HERO_LEVEL_UP_REQ)).toBe(0);

  const power = RoleData.Instance.getPower();
  await tap('UI_Hero', 'item_hero_chose[0]');
  await tap('UI_Hero', 'btn_active');
  await tipped('激活成功！');
  for (let taps = 0; taps < 5; taps++) await tap('UI_Hero', 'btn_renown');
  await tipped('等级已满,请先突破');
  // No level is left to gain.
  expect(heroes.canLvUp(listedHero(0))).toBe(false);
  expect([text('UI_Hero', 'roleName'), text('UI_Hero', 'mwNum')]).toEqual(['夜雨', '5/5']);
  expect(RoleData.Instance.getPower()).toBeGreaterThan(power);

  await tap('UI_Hero', 'btn_stageUp');
  await tap('UI_Hero_BreakThrough', 'btn');
  await tipped('突破成功！');
  await tap('UI_Hero_BreakThrough', 'btn_close');
  expect(text('UI_Hero', 'mwNum')).toBe('5/10');
  // At the sixth level the first passive gains its second.
  const attack = () => Number(BattleData.Instance.attrs.find(({ key }) => key === BASE_ATTR.baseAtk)!.value);
  const before = attack();
  await tap('UI_Hero', 'btn_renown');
  await pass(0.5);
  expect(attack() - before).toBe(4 * TableHelper.getConfig('HeroCfg', 110007)!.Quality);

  await tap('UI_Hero', 'item_hero_skill[2]');
  await shows('UI_Hero', '(3星解锁)');
  expect(texts('UI_Hero')).not.toContain('使用中');
  await tap('UI_Hero', 'btn_use');
  await shows('UI_Hero', '使用中');
  expect([RoleData.Instance.npcId, part('UI_Hero', 'item_skillInfo')]).toEqual([110007, undefined]);

  // Forty points pay four rewards, one after the other.
  await tap('UI_Hero', 'btn_score');
  for (const progress of ['40/10', '40/20', '40/30', '40/40']) {
    await shows('UI_Hero_ScoreReward', progress);
    await tap('UI_Hero_ScoreReward', 'btn_reward');
    await dismiss('UI_GetItem');
  }
  await tap('UI_Hero_ScoreReward', 'btn_reward');
  await tipped('积分不足');
  expect(RoleData.Instance.heroTicket).toBe(4);
});

it('the effect of a new hero plays neither over another one, before the answer or after it, nor at the next opening', async () => {
  await enter({ 11002: 20, 11003: 20, 11004: 20 });
  const plays = () => part('UI_Hero', 'effect')!.children.some(effect => effect.active);
  await tap('UI_Hero', 'item_hero_chose[0]');
  play.line.silence(2);
  await tap('UI_Hero', 'btn_active');
  await tap('UI_Hero', 'item_hero_chose[3]');
  await tipped('激活成功！');
  expect(plays()).toBe(false);

  await tap('UI_Hero', 'item_hero_chose[0]');
  await tap('UI_Hero', 'btn_active');
  await until(plays);
  await tap('UI_Hero', 'item_hero_chose[1]');
  expect(plays()).toBe(false);

  await tap('UI_Hero', 'item_hero_chose[0]');
  await tap('UI_Hero', 'btn_active');
  await until(plays);
  await tap('UI_Hero', 'btn_close');
  await closed('UI_Hero');
  await tap('UI_Main', 'Btn_hero');
  await opened('UI_Hero');
  expect(plays()).toBe(false);
});

it('the next hero joins, too, when the answer about the last one is slow', async () => {
  await enter({ 11002: 20, 11003: 20 });
  play.line.silence(3);
  for (const place of [0, 1]) {
    await tap('UI_Hero', `item_hero_chose[${place}]`);
    await tap('UI_Hero', 'btn_active');
    await pass(1);
  }
  await pass(5);
  expect([110002, 110003].map(id => heroes.isActive(id))).toEqual([true, true]);
});

it('the last breakthrough closes its window and turns the pieces that are left into hero coins', async () => {
  await enter({ 11001: 57, fame: 8 });
  const grey = () => ['btn_stageUp', 'btn_renown'].map(name => part('UI_Hero', name)!.first(Sprite)!.grey);
  expect(grey()).toEqual([false, false]);
  await tap('UI_Hero', 'btn_stageUp');
  for (let stage = 1; stage < 5; stage++) await tap('UI_Hero_BreakThrough', 'btn');
  await closed('UI_Hero_BreakThrough');
  await shows('UI_GetItem', '7');
  await dismiss('UI_GetItem');
  expect([text('UI_Hero', 'res_1'), heroes.pieceNum(11001), RoleData.Instance.heroCoin]).toEqual(['已满级', 0, 7]);
  expect(grey()).toEqual([true, false]);
});

it('a refused request says so; one whose reply was lost is done once, and the button stays usable', async () => {
  await enter({ fame: 8 });
  // The client believes in renown that the server does not have.
  await tap('UI_Hero', 'btn_renown');
  await pass(3);
  RoleData.Instance.rolebase.resList.find(({ key }) => key === 21)!.value = 99;
  await tap('UI_Hero', 'btn_renown');
  await tipped('提升失败');
  await pass(3);

  await play.grant({ fame: 500 });
  play.controls.swallow('SC_HERO_LEVEL_UP_ACK');
  await tap('UI_Hero', 'btn_renown');
  await tipped('提升成功！', 30);
  await pass(8);
  await tap('UI_Hero', 'btn_renown');
  await tipped('提升成功！');
  expect(heroes.nowHero.level).toBe(4);
});

it('the quick change lists the favoured hero before a better one, and changes to it', async () => {
  await play.newPlayer({ unlocked: ['heroes'], items: { 11002: 10, 11011: 10 } });
  void heroes.heroLevelUp(110002);
  void heroes.heroLevelUp(110011);
  await answered();
  void openUI('UI_RoleSelect', 1002);
  await shows('UI_RoleSelect', '使用中');
  await tap('UI_RoleSelect', 'idx1');
  expect([1, 2, 3].map(slot => part('UI_RoleSelect', `Up${slot}`) !== undefined)).toEqual([true, false, false]);
  await tap('UI_RoleSelect', 'apply');
  await tipped('上阵成功');
  await closed('UI_RoleSelect');
  expect(heroes.nowHero.configId).toBe(110002);
});

it('the attribute sheet derives the base values of a pack without writing into it', async () => {
  await play.newPlayer();
  void openUI('UI_Attribute', Object.freeze({ baseAtk: 1000, multAtk: 250, critRate: 150 }));
  await opened('UI_Attribute');
  expect(texts('UI_Attribute', 'baseAttr/num')).toEqual(['1250', '0', '0', '0']);
  expect(texts('UI_Attribute', 'warAttr/num')).toEqual(['0%', '15.0%', '0%', '0%', '0%', '0%']);
  await dismiss('UI_Attribute');
  void openUI('UI_AttributePackage', [
    { key: 2, val: 0 },
    { key: 102, val: 150 },
  ]);
  await opened('UI_AttributePackage');
  expect(texts('UI_AttributePackage', 'list')).toEqual(['暴击', '+15%']);
});
