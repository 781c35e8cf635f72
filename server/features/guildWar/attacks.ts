import { CMD, serverproto } from '../../../src/net/schema';
import { MINUTE, SECOND } from '../../game/calendar';
import { drawBy, pick, randomInt } from '../../game/chance';
import { numberGroups } from '../../game/Tables';
import type { World } from '../../game/World';
import { amounts } from '../items';
import { players } from '../players';
import { type Fighter, guildData, hitPoints, living, type Room, rooms, type Side } from './rooms';
import { eventOf } from './schedule';

export interface Attack {
  own: Side;
  enemy: Side;
  attacker: Fighter;
  defender: Fighter;
}

/** Records a fight that has left the defender `hp` hit points, and tells the room. True when the attacker won. */
export function recordAttack(
  world: World,
  room: Room,
  { own, enemy, attacker, defender }: Attack,
  hp: number,
): boolean {
  const won = hp <= 0;
  attacker.challenges--;
  if (won) {
    defender.lives--;
    defender.health = defender.lives ? 1 : 0;
    attacker.flag += amounts(world.game.tables.row('ActivityHerosCanyonCfg', defender.area)!.WinReward)[0]!.value;
  } else {
    // Others may have wounded the defender while this fight went on.
    defender.health = Math.min(defender.health, hp / hitPoints(world, defender).maxhp);
  }
  room.history.push({
    AttackTime: Math.floor(world.now / SECOND),
    AttackGuildName: own.name,
    AttackUserName: players.role(world, attacker.uid).name,
    DefendGuildName: enemy.name,
    DefendUserName: players.role(world, defender.uid).name,
    Succ: won,
  });
  const watching = room.sides
    .flatMap(({ fighters }) => fighters.map(({ uid }) => uid))
    .filter(uid => world.isConnected(uid));
  if (watching.length) {
    const notice = { roomId: room.id, guildData: guildData(world, room, false) };
    world.tellAll(watching, CMD.SC_CROSS_GUILD_BATTLE_FIGHT_NTF, notice);
  }
  return won;
}

/** What the enemy's cleared areas give, by attribute. */
function bonusAgainst({ game }: World, enemy: Side): Record<number, number> {
  const cleared = game.tables
    .rows('ActivityHerosCanyonCfg')
    .filter(({ Id }) => !living(enemy).some(({ area }) => area === Id));
  return Object.fromEntries(cleared.flatMap(({ Buff }) => numberGroups(Buff)));
}

/** The residents' first attack comes soon, the others spread over both days. */
export function planAttack(world: World, room: Room): void {
  const minutes = room.history.length ? randomInt(world.game.random, 10, 40) : 2;
  world.schedule('guildWarAttack', String(room.id), world.now + minutes * MINUTE);
}

/** One resident of a room attacks, most likely somebody weaker. */
export function residentAttacks(world: World, roomId: string): void {
  const room = rooms.read(world, roomId);
  if (!room || eventOf(world).state !== serverproto.CrossGuildBattleState.CGBS_Fight) return;
  if (room.sides.length < 2 || room.sides.some(side => !living(side).length)) return;
  const { random } = world.game;
  const ready = room.sides.flatMap((own, i) =>
    own.fighters
      .filter(({ uid, challenges }) => challenges > 0 && players.isResident(world, uid))
      .map(attacker => ({ own, enemy: room.sides[1 - i]!, attacker })),
  );
  const next = pick(random, ready);
  if (!next) return;
  const { attacker, enemy } = next;
  const power = players.power(world, attacker.uid);
  const defender = drawBy(random, living(enemy), ({ uid, health }) =>
    players.power(world, uid) * health < power ? 5 : 1,
  )!;
  const { win, resultHp } = players.battle(world, attacker.uid, defender.uid, {
    buff: bonusAgainst(world, enemy),
    defenderHp: hitPoints(world, defender).hp,
  });
  recordAttack(world, room, { ...next, defender }, win ? 0 : Math.max(1, resultHp.target));
  planAttack(world, room);
}
