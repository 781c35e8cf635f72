import { afterEach, beforeEach, expect, it } from 'vitest';
import { EItemId } from '../../../src/core/Enums';
import { CMD } from '../../../src/net/schema';
import { prepareRole } from '../../testing/prepareRole';
import type { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { held, moveToMorning, withWorld } from '../../testing/work';
import { amounts, summed } from '../items';
import { currentLair } from './lair';

let server: TestServer;

beforeEach(async () => {
  server = await testServer({ residents: false });
  moveToMorning(server, 'nextDay');
});
afterEach(() => server.stop());

async function player(account: string, guildName?: string): Promise<TestClient> {
  const client = await prepareRole(server, account, {
    level: 40,
    unlocked: ['worldBoss', 'guild', 'mail'],
    items: { spar: 1000 },
  });
  const charter = { guildName, banner: 1, slogan: '一起冒险', joinType: 2, joinLevel: 1 };
  if (guildName) await client.ask(CMD.CS_CREATE_GUILD_REQ, CMD.SC_CREATE_GUILD_ACK, charter);
  return client;
}

const begin = (who: TestClient) => who.ask(CMD.CS_W_BOSS_START_BATTLE_REQ, CMD.SC_W_BOSS_START_BATTLE_ACK);
const report = (who: TestClient, battleId: number, damage: number) =>
  who.ask(CMD.CS_W_BOSS_BATTLE_RESULT_REQ, CMD.SC_W_BOSS_BATTLE_RESULT_ACK, { battleId, damage });
const boss = async (who: TestClient) => (await who.ask(CMD.CS_W_BOSS_INFO_REQ, CMD.SC_W_BOSS_INFO_ACK)).wBoss!;
const encourage = async (who: TestClient) =>
  (await who.ask(CMD.CS_W_BOSS_ADD_SHIELD_REQ, CMD.SC_W_BOSS_ADD_SHIELD_ACK)).error;

async function fight(who: TestClient, damage: number): Promise<number[]> {
  const { shield, score } = await report(who, (await begin(who)).battleId, damage);
  return [shield, score].map(Number);
}

it('takes one plausible result for each of three battles a day', async () => {
  const ann = await player('ann');
  // Battles whose page was lost, and which nobody reports.
  for (let i = 0; i < 3; i++) await begin(ann);
  const { battleId } = await begin(ann);
  for (const [id, damage] of [
    [battleId + 1, 100],
    [battleId, -1],
    [battleId, 1e12],
  ] as const) {
    expect((await report(ann, id, damage)).error).not.toBe(0);
  }
  // Enough for the first two stages and a part of the third.
  const paid = await report(ann, battleId, 5000);
  const stages = server.game.tables.rows('WBossDmgRewardCfg').slice(0, 3);
  expect(paid.reward).toMatchObject(summed(stages.flatMap(({ Reward }) => amounts(Reward))));
  expect((await report(ann, battleId, 5000)).error).not.toBe(0);
  const { initHp, curHp } = await boss(ann);
  expect(Number(initHp) - Number(curHp)).toBe(5000);
  expect([await fight(ann, 700), await fight(ann, 0)]).toEqual([
    [-700, 0],
    [0, 0],
  ]);
  expect((await begin(ann)).error).not.toBe(0);
});

it('is the dragon again after three days of one guild, and weaker after each day on which it held out', async () => {
  const ann = await player('ann', '星火');
  await fight(ann, 9000);
  withWorld(server, world => Object.assign(currentLair(world), { level: 5 }));
  const days = [];
  for (let day = 1; day <= 4; day++) {
    moveToMorning(server, 'nextDay');
    const { guildBase, bossId } = await boss(ann);
    days.push([guildBase?.guildName, bossId]);
  }
  expect(days).toEqual([
    ['星火', 100005],
    ['星火', 100004],
    ['星火', 100003],
    [undefined, 100002],
  ]);
});

it('hands the lair to the best guild, which keeps it until its anger is gone', async () => {
  const [ann, bob] = [await player('ann', '星火'), await player('bob', '远山')];
  await fight(ann, 9000);
  await fight(bob, 4000);
  expect(await encourage(ann)).not.toBe(0);
  moveToMorning(server, 'nextDay');
  expect((await boss(bob)).guildBase?.guildName).toBe('星火');
  expect([await encourage(bob), await fight(ann, 2000), await fight(bob, 1500)]).toEqual([
    1,
    [1000, 1000],
    [-1500, 1500],
  ]);
  const defended = await boss(bob);
  expect([Number(defended.curShield), Number(defended.initHp) - Number(defended.curHp)]).toEqual([0, 500]);
  // The shield grows up to the full anger.
  withWorld(server, world => Object.assign(currentLair(world), { shield: Number(defended.initHp) - 100 }));
  expect(await fight(ann, 2000)).toEqual([100, 100]);
  // Nobody pays for what a full shield cannot take.
  const purse = held(server, ann, EItemId.spar);
  expect([await encourage(ann), held(server, ann, EItemId.spar)]).toEqual([1, purse]);

  moveToMorning(server, 'nextDay');
  await fight(ann, 9000);
  withWorld(server, world => Object.assign(currentLair(world), { anger: 100, shield: 0 }));
  expect([await fight(bob, 1500), await fight(bob, 1500), await encourage(ann)]).toEqual([[-100, 100], [0, 0], 1]);
  moveToMorning(server, 'nextDay');
  const next = await boss(ann);
  expect([next.guildBase?.guildName, next.bossId]).toEqual(['远山', 100002]);
  const { mailList } = await ann.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK);
  // Each day's first rank, the lair's conquest and its defence, by their crystals.
  const crystals = [7, 8, 9].map(id =>
    mailList.filter(({ configId }) => configId === id).map(({ rewardList }) => rewardList[0]!.value),
  );
  expect(crystals).toEqual([[300, 300, 300], [100], [60]]);
});
