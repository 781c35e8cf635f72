import { afterEach, expect, it } from 'vitest';
import { CMD, serverproto } from '../../../src/net/schema';
import { prepareRole } from '../../testing/prepareRole';
import type { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { caughtUp, withWorld } from '../../testing/work';
import { attributesOf } from '../base';
import { guilds } from '../guild';
import { players } from '../players';
import { fighterOf, hitPoints, roomOf } from './rooms';

const { Attr, ErrorCode: E } = serverproto;

let server: TestServer;
afterEach(() => server.stop());

async function skipTo(who: TestClient, state: number): Promise<void> {
  who.command(`guildwar ${state}`);
  await caughtUp(who);
}

it('takes a sign-up only from officers and in time, and gives a guild without an opponent the victory', async () => {
  server = await testServer({ residents: false });
  const player = (account: string) =>
    prepareRole(server, account, { level: 70, unlocked: ['guild', 'guildWar'], items: { spar: 100 } });
  const [leader, stranger] = [await player('leader'), await player('stranger')];
  const charter = { guildName: '星火', banner: 1, slogan: '来', joinType: 2, joinLevel: 1 };
  await leader.ask(CMD.CS_CREATE_GUILD_REQ, CMD.SC_CREATE_GUILD_ACK, charter);
  const members = await Promise.all([...'abcdefghi'].map(player));
  for (const one of members) await one.ask(CMD.CS_GUILD_APPLY_REQ, CMD.SC_GUILD_APPLY_ACK, {});
  const id = withWorld(server, world => guilds.of(world, leader.roleId)!.id);
  const signUp = async (who: TestClient, guildId = id) =>
    (await who.ask(CMD.CS_CROSS_GUILD_BATTLE_SIGNUP_REQ, CMD.SC_CROSS_GUILD_BATTLE_SIGNUP_ACK, { guildId })).errcode;

  expect(await signUp(leader)).toBe(E.ERROR_CROSSBATTLE_STATUE_ERROR);
  await skipTo(leader, 1);
  expect([await signUp(stranger), await signUp(members[0]!), await signUp(leader, '7'), await signUp(leader)]).toEqual([
    E.ERROR_GUILD_NOT_IN_GUILD,
    E.ERROR_GUILD_NO_AUTHORITY,
    E.ERROR_CROSSBATTLE_UNKNOW_GUILD,
    0,
  ]);

  await skipTo(leader, 4);
  const { data } = await leader.ask(CMD.CS_CROSS_GUILD_BATTLE_INFO_REQ, CMD.SC_CROSS_GUILD_BATTLE_INFO_ACK);
  expect(data!.rooms.map(room => room.guildData.map(({ guildName }) => guildName))).toEqual([['星火']]);
  await skipTo(leader, 5);
  const { mailList } = await members[0]!.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK);
  expect(mailList.filter(({ configId }) => configId === 21)).toHaveLength(1);
});

it('keeps the wounds that one attacker has dealt when another, who began before, reports fewer', async () => {
  server = await testServer();
  const player = (account: string) =>
    prepareRole(server, account, { level: 70, unlocked: ['guild', 'guildWar'], commands: ['joinguild 2'] });
  const attackers = [await player('first'), await player('second')];
  server.controls!.moveClock(60);
  await skipTo(attackers[0]!, 4);
  const enemy = () =>
    withWorld(server, world => {
      const room = roomOf(world, attackers[0]!.roleId)!;
      const fighter = room.sides.find(side => !fighterOf(side, attackers[0]!.roleId))!.fighters[0]!;
      return { ...fighter, ...hitPoints(world, fighter), roomId: room.id };
    });
  const { uid, area: slotId, maxhp, roomId } = enemy();
  const attributes = withWorld(server, world => attributesOf({ game: world.game, role: players.role(world, uid) }));
  expect(maxhp).toBe(attributes[Attr.Life]);
  for (const [i, share] of [0.3, 0.8].entries()) {
    const report = { roomId, slotId, defender: { uid, hp: Math.round(maxhp * share) } };
    const reply = await attackers[i]!.ask(
      CMD.CS_CROSS_GUILD_BATTLE_FIGHT_REQ,
      CMD.SC_CROSS_GUILD_BATTLE_FIGHT_ACK,
      report,
    );
    expect(reply.errcode).toBe(0);
  }
  const { health, lives } = enemy();
  expect(health).toBeCloseTo(0.3, 2);
  await attackers[0]!.ask(CMD.CS_CROSS_GUILD_BATTLE_FIGHT_REQ, CMD.SC_CROSS_GUILD_BATTLE_FIGHT_ACK, {
    roomId,
    slotId,
    defender: { uid, hp: 0 },
  });
  expect(enemy()).toMatchObject({ lives: lives - 1, health: 1 });
});
