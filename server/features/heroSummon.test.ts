import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { seededRandom } from '../../src/battle/sim/random';
import { ERechargeMonthId, PayGoodsType } from '../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../src/net/schema';
import { prepareRole } from '../testing/prepareRole';
import type { TestClient } from '../testing/TestClient';
import { type TestServer, testServer } from '../testing/testServer';
import { withRole } from '../testing/work';
import { heroesOf } from './heroes';
import { drawsOf } from './heroSummon';
import { holding } from './items';
import { editPurchase } from './shop/purchases';

const { ERROR_FAIL, ERROR_RES_NOT_ENOUGH } = serverproto.ErrorCode;

let server: TestServer;
beforeAll(async () => {
  server = await testServer({ random: seededRandom(3) });
});
afterAll(() => server.stop());

const summon = (client: TestClient, fields: Properties<serverproto.CSRoleSummonActionReq>) =>
  client.ask(CMD.CS_ROLE_SUMMON_ACTION_REQ, CMD.SC_ROLE_SUMMON_ACTION_ACK, { poolId: 2, ...fields });

it.each([
  ['a count that is not offered', ['heroSummon'], { count: 3 }, ERROR_FAIL],
  ['a negative count', ['heroSummon'], { count: -1 }, ERROR_FAIL],
  ['a free draw', ['heroSummon'], { count: 1, free: true }, ERROR_FAIL],
  ['an unknown pool', ['heroSummon'], { count: 1, poolId: 9 }, ERROR_FAIL],
  ['a closed tavern', [], { count: 1 }, ERROR_FAIL],
  ['too few tickets, whatever the crystals', ['heroSummon'], { count: 5 }, ERROR_RES_NOT_ENOUGH],
] as const)('refuses %s', async (account, unlocked, fields, error) => {
  const client = await prepareRole(server, account, { unlocked, items: { heroDrawTicket: 4, spar: 9999 } });
  expect((await summon(client, fields)).error).toBe(error);
  expect((await client.ask(CMD.CS_ROLE_SUMMON_REWARD_REQ, CMD.SC_ROLE_SUMMON_REWARD_ACK)).error).toBe(ERROR_FAIL);
  expect(client.last(CMD.SC_ROLE_SUMMON_HERO_CHANGE_NTF)).toBeUndefined();
});

it('draws follow the odds that players see, and an orange hero comes within forty', async () => {
  const draws = 4000;
  const client = await prepareRole(server, 'regular', { unlocked: ['heroSummon'], items: { heroDrawTicket: draws } });
  const { tables } = server.game;
  const replies = await Promise.all(Array.from({ length: draws / 5 }, () => summon(client, { count: 5 })));
  // Ten pieces of a hero, or thirty renown.
  const values = replies.flatMap(({ reward }) => reward.map(({ value }) => value));
  expect(new Set(values)).toEqual(new Set([10, 30]));
  expect(replies[0]!.exReward, 'five coins for each draw').toMatchObject([
    { key: serverproto.ResType.Res_Hero_base, value: 25 },
  ]);
  // 0 for what is not a hero.
  const qualities = replies
    .flatMap(({ reward }) => reward)
    .map(({ key }) => tables.row('HeroCfg', tables.row('ItemCfg', key)!.Objective)?.Quality ?? 0);
  const share = (quality: number) => qualities.filter(drawn => drawn === quality).length / draws;
  for (const [quality, odds, margin] of [
    [5, 0.008, 0.005],
    [3, 0.18, 0.02],
    [2, 0.382, 0.025],
    [0, 0.4, 0.025],
  ] as const) {
    expect(Math.abs(share(quality) - odds)).toBeLessThan(margin);
  }
  const dryRuns = qualities.join('').split('4');
  expect(Math.max(...dryRuns.map(run => run.length))).toBe(39);
  // An orange hero starts the count anew, also one who comes early.
  const shown = client.received.filter(({ id }) => id === CMD.SC_ROLE_SUMMON_HERO_CHANGE_NTF);
  const counts = shown.map(({ message }) => (message as serverproto.SCRoleSummonHeroChangeNtf).roleSummonhero!);
  const since = (last: number) => last - qualities.lastIndexOf(4, last);
  expect(counts.map(({ exCount }) => exCount)).toEqual(replies.map((_, index) => since(5 * index + 4)));
  expect(counts.at(-1)!.baseCount).toBe(draws);
});

it('the first draw of all brings a purple hero, and only that one', async () => {
  const draw = async (_: unknown, index: number) => {
    const client = await prepareRole(server, `beginner ${index}`, {
      unlocked: ['heroSummon'],
      items: { heroDrawTicket: 2 },
    });
    const drawn = [await summon(client, { count: 1 }), await summon(client, { count: 1 })];
    return drawn.map(({ reward }) => {
      const { tables } = server.game;
      return tables.row('HeroCfg', tables.row('ItemCfg', reward[0]!.key)!.Objective)?.Quality;
    });
  };
  const drawn = await Promise.all(Array.from({ length: 8 }, draw));
  expect(new Set(drawn.map(([first]) => first))).toEqual(new Set([3]));
  expect(new Set(drawn.map(([, second]) => second)).size).toBeGreaterThan(1);
});

it('luck in the first request brings no second purple hero for sure', async () => {
  const client = await prepareRole(server, 'lucky beginner', {
    unlocked: ['heroSummon'],
    items: { heroDrawTicket: 5 },
  });
  const { tables } = server.game;
  const orange = vi.spyOn(server.game, 'random').mockReturnValue(0.02);
  const { reward } = await summon(client, { count: 5 });
  orange.mockRestore();
  const heroes = reward.map(({ key }) => tables.row('HeroCfg', tables.row('ItemCfg', key)!.Objective)?.Quality);
  expect(heroes).toEqual([3, 4, 4, 4, 4]);
});

it.each([false, true])('the hero of the lifetime card is drawn only with the card: %s', async holdsCard => {
  const client = await prepareRole(server, `collector ${holdsCard}`, { unlocked: ['heroSummon'] });
  const { tables } = server.game;
  const claims = 60;
  withRole(server, client.roleId, turn => {
    drawsOf(turn.role).sinceExtra = 150 * claims;
    if (holdsCard) editPurchase(turn, PayGoodsType.EPayType_MonthCard, ERechargeMonthId.LIFE);
  });
  const replies = await Promise.all(
    Array.from({ length: claims }, () => client.ask(CMD.CS_ROLE_SUMMON_REWARD_REQ, CMD.SC_ROLE_SUMMON_REWARD_ACK)),
  );
  const drawn = replies.map(({ rewardList }) => tables.row('ItemCfg', rewardList[0]!.key)!.Objective);
  expect(drawn.includes(Number(tables.row('HeroProCfg', 1)!.LifeCard))).toBe(holdsCard);
});

it.each([
  [110001, serverproto.ResType.Res_Hero_base, 1],
  [110004, serverproto.ResType.Res_Hero_base, 3],
  [110007, serverproto.ResType.Res_Hero_High, 1],
  [110012, serverproto.ResType.Res_Hero_High, 3],
])('a piece that hero %i no longer needs becomes coins by the hero’s quality', async (configId, coin, rate) => {
  const client = await prepareRole(server, `complete ${configId}`, { unlocked: ['heroes'] });
  const { HeroId, StageLv } = server.game.tables.rows('HeroStageCfg').findLast(row => row.HeroId === configId)!;
  const before = withRole(server, client.roleId, turn => {
    heroesOf(turn.role).owned[HeroId] = { id: 9, configId, level: 1, stage: StageLv };
    return holding(turn, coin);
  });
  server.controls!.grant(client.roleId, [{ key: 11000 + (configId % 100), value: 5 }]);
  expect(withRole(server, client.roleId, turn => holding(turn, coin)) - before).toBe(5 * rate);
});

it('a player with every hero at the last stage has earned every point reward', async () => {
  const client = await prepareRole(server, 'collector', { unlocked: 'all' });
  const { tables } = server.game;
  const last = tables.rows('HeroPointRewardCfg').at(-1)!.Id;
  withRole(server, client.roleId, ({ role }) => {
    const state = heroesOf(role);
    for (const { HeroId: configId, StageLv: stage } of tables.rows('HeroStageCfg'))
      state.owned[configId] = { id: configId, configId, level: 1, stage };
    state.claimed = [last - 1];
  });
  const claim = () => client.ask(CMD.CS_HERO_POINT_REWARD_REQ, CMD.SC_HERO_POINT_REWARD_ACK, { configId: last });
  expect([(await claim()).error, (await claim()).error]).toEqual([0, ERROR_FAIL]);
});
