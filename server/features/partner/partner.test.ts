import { afterAll, beforeAll, expect, it } from 'vitest';
import { CMD, serverproto } from '../../../src/net/schema';
import { prepareRole } from '../../testing/prepareRole';
import type { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { caughtUp, moveToMorning, withRole } from '../../testing/work';
import { attributesOf } from '../base';
import { chestOf } from '../chest';
import { amounts } from '../items';
import { makePiece, piecesOf } from '../pieces';

let server: TestServer;
beforeAll(async () => {
  server = await testServer({ residents: false });
});
afterAll(() => server.stop());

type Ask = (client: TestClient) => Promise<{ error: number }>;
const invite =
  (partnerId: number): Ask =>
  c =>
    c.ask(CMD.CS_PARTNER_UNLOCK_REQ, CMD.SC_PARTNER_UNLOCK_ACK, { partnerId });
const gift =
  (partnerId: number, count: number): Ask =>
  c =>
    c.ask(CMD.CS_PARTNER_LEVEL_UP_REQ, CMD.SC_PARTNER_LEVEL_UP_ACK, { partnerId, count });
const seat =
  (...partnerId: number[]): Ask =>
  c =>
    c.ask(CMD.CS_TEAM_FEAST_LINEUP_REQ, CMD.SC_TEAM_FEAST_LINEUP_ACK, { partnerId });
const start: Ask = c => c.ask(CMD.CS_TEAM_FEAST_START_REQ, CMD.SC_TEAM_FEAST_START_ACK);
const claim: Ask = c => c.ask(CMD.CS_TEAM_FEAST_REWARD_REQ, CMD.SC_TEAM_FEAST_REWARD_ACK);
const team = (client: TestClient) => client.last(CMD.SC_TEAM_CHANGE_NTF)!.data!;
const host = (account: string, commands: string[]) =>
  prepareRole(server, account, {
    unlocked: ['bossChallenge', 'partners', 'partnerFeast'],
    items: { 110: 9 },
    commands,
  });

it.each<[string, Ask[]]>([
  ['an unknown partner', [invite(109)]],
  ['a partner twice', [invite(101)]],
  ['a partner before the job stage', [invite(108)]],
  ['a negative count', [gift(101, -5)]],
  ['more than the level takes', [gift(101, 6)]],
  ['gifts that are not owned', [gift(102, 1)]],
  [
    'a gift that is not ready',
    [c => c.ask(CMD.CS_PARTNER_GIFT_REWARD_REQ, CMD.SC_PARTNER_GIFT_REWARD_ACK, { partnerId: 101 })],
  ],
  [
    'a stage reward that is not reached',
    [c => c.ask(CMD.CS_PARTNER_LV_EXTRA_REWARD_REQ, CMD.SC_PARTNER_LV_EXTRA_REWARD_ACK, { partnerId: 101 })],
  ],
  ['a team level that the partners have not earned', [c => c.ask(CMD.CS_TEAM_LEVEL_UP_REQ, CMD.SC_TEAM_LEVEL_UP_ACK)]],
  ['a locked guest', [seat(104)]],
  ['a guest twice', [seat(101, 101)]],
  ['more guests than seats', [seat(101, 102, 103)]],
  ['a feast without guests', [start]],
  ['a second feast at once', [seat(101), start, start]],
  ['other guests during a feast', [seat(101), start, seat(101, 102)]],
  ['the reward before the end', [seat(101), start, claim]],
])('refuses %s', async (account, asks) => {
  const client = await host(account, ['setpartner 101 0', 'setpartner 102 0', 'setpartner 103 0', 'setteam 40']);
  for (const ask of asks.slice(0, -1)) expect((await ask(client)).error).toBe(0);
  const before = team(client);
  expect((await asks.at(-1)!(client)).error).not.toBe(0);
  expect(team(client)).toBe(before);
});

it('team level 120 gives five feasts a day of six minutes each', async () => {
  moveToMorning(server, 'nextDay');
  const client = await host('glutton', ['setpartner 101 0', 'setteam 120']);
  await seat(101)(client);
  for (let feast = 0; feast < 5; feast++) {
    expect((await start(client)).error).toBe(0);
    expect(team(client).feastEnd - team(client).feastStart).toBe(360);
    server.controls!.moveClock(360);
    expect((await claim(client)).error).toBe(0);
  }
  expect([(await claim(client)).error, (await start(client)).error]).not.toContain(0);
  server.controls!.moveClock(86_400);
  await caughtUp(client);
  expect(team(client).feastCount).toBe(5);
});

it('levels add up, but only the highest bonus counts', async () => {
  const [plain, friend] = [await host('plain', []), await host('friend', ['setpartner 101 30', 'setteam 4'])];
  const [before, after] = [plain, friend].map(({ roleId }) => withRole(server, roleId, attributesOf));
  const { BaseMaxHp, MultMaxHp, Vamp } = serverproto.Attr;
  expect([BaseMaxHp, MultMaxHp, Vamp].map(id => after![id]! - (before![id] ?? 0))).toEqual([11 * 40, 10, 40]);
});

it('partners’ privileges raise what pieces and sweeps give, and bring boss keys', async () => {
  const client = await host(
    'patron',
    [103, 105, 106, 107].map(id => `setpartner ${id} 60`),
  );
  const { equipId, worth, keys } = withRole(server, client.roleId, turn => {
    const piece = makePiece(turn, Number(turn.game.tables.rows('EquipCfg')[0]!.Id), 1);
    piecesOf(turn.role).fallen.push(piece);
    return {
      equipId: piece.id,
      worth: amounts(turn.game.tables.row('RoleLvCfg', 1)!.EquipResolve),
      keys: chestOf(turn.role).bossKey,
    };
  });
  const { itemList } = await client.ask(CMD.CS_EQUIP_DECOMPOSE_REQ, CMD.SC_EQUIP_DECOMPOSE_ACK, { equipId });
  expect(itemList.map(({ value }) => value)).toEqual(worth.map(({ value }) => Math.round(value * 1.15)));

  const other = await host('nobody', []);
  expect(keys - withRole(server, other.roleId, ({ role }) => chestOf(role).bossKey)).toBe(3);
  const sweep = async (one: TestClient) => {
    await one.ask(CMD.CS_BOSS_CHALLENGE_REQ, CMD.SC_BOSS_CHALLENGE_ACK);
    await one.ask(CMD.CS_BOSS_CHALLENGE_REWARD_REQ, CMD.SC_BOSS_CHALLENGE_REWARD_ACK, { battleResult: true });
    const reply = await one.ask(CMD.CS_BOSS_SWAP_REQ, CMD.SC_BOSS_SWAP_ACK);
    return reply.itemList.find(({ key }) => key === 4)?.value ?? 0;
  };
  expect((await sweep(client)) - (await sweep(other))).toBe(6);
});
