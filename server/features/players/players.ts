import { playerOpponent } from '../../../src/battle/sim/opponents';
import { type BattleOutcome, simulate } from '../../../src/battle/sim/simulate';
import { BattleTables, type TableReader } from '../../../src/battle/sim/tables';
import { BASE_ATTR } from '../../../src/core/Enums';
import { type Properties, serverproto } from '../../../src/net/schema';
import { HOUR } from '../../game/calendar';
import { shuffled } from '../../game/chance';
import { part, type Role, uidOf } from '../../game/Role';
import { refuse } from '../../game/requests';
import type { Tables } from '../../game/Tables';
import type { World } from '../../game/World';
import { attributesOf, powerOf } from '../base';
import { growth } from '../growth';
import { headOf } from '../heads';
import { heroesOf } from '../heroes';
import { piecesOf } from '../pieces';
import { isUnlocked } from '../unlocks';
import { residentOf, residentRole, residentsOf } from './residents';

/** Real roles that one search for opponents looks at: the newest of the zone. */
const ROLES_SEARCHED = 100;

export const presenceOf = part('presence', () => ({ lastSeen: 0 }));

function find(world: World, uid: string): Role | undefined {
  const resident = residentOf(world, uid);
  if (resident) return residentRole(world, resident);
  return world.unit.loaded(world.game.roles, uid) ?? world.game.roles.get(uid);
}

function roleOf(world: World, uid: string): Role {
  return find(world, uid) ?? refuse(serverproto.ErrorCode.ERROR_ROLE_NOT_FOUND);
}

type Strength = { attributes: { key: number; value: number }[]; power: number };

/** Residents' roles never change, so theirs is computed once. */
const strengths = new WeakMap<Role, Strength>();

function strengthOf({ game }: World, role: Role): Strength {
  const known = strengths.get(role);
  if (known) return known;
  const sum = attributesOf({ game, role });
  const attributes = Object.entries(sum).map(([key, value]) => ({ key: Number(key), value }));
  const strength = { attributes, power: powerOf(game.tables, sum) };
  if (!role.openId) strengths.set(role, strength);
  return strength;
}

function headFields(role: Role) {
  const { headId, frameId, picture, usesPicture } = headOf(role);
  return { headId, headFrameId: frameId, headUrl: usesPicture ? picture : '' };
}

/** A record with the fields that all features add to it. */
function withFeatures<T extends object>(world: World, role: Role, hook: 'brief' | 'fight' | 'detail', record: T): T {
  const home = world.inZone(role.zone);
  for (const feature of world.game.features) Object.assign(record, feature[hook]?.(role, home));
  return record;
}

const battleTables = new WeakMap<Tables, BattleTables>();

/** The tables as `simulate` takes them. */
export function battleTablesOf(tables: Tables): BattleTables {
  const known = battleTables.get(tables) ?? new BattleTables((name => tables.values(name)) as TableReader);
  battleTables.set(tables, known);
  return known;
}

/** Amounts by attribute for the attacker, and the hit points that a wounded defender begins with. */
interface Handicap {
  buff?: Readonly<Record<number, number>>;
  defenderHp?: number;
}

/** Roles and residents of all zones, by their ids. Nothing here changes one. An unknown id is refused. */
export const players = {
  exists: (world: World, uid: string): boolean => Boolean(find(world, uid)),

  isResident: (world: World, uid: string): boolean => Boolean(residentOf(world, uid)),

  /** For reading a feature's own `part` of somebody else. To change a role, use `world.other`. */
  role: roleOf,

  level: (world: World, uid: string): number => residentOf(world, uid)?.level ?? growth(roleOf(world, uid)).level,

  power: (world: World, uid: string): number => strengthOf(world, roleOf(world, uid)).power,

  attribute: (world: World, uid: string, id: BASE_ATTR): number =>
    strengthOf(world, roleOf(world, uid)).attributes.find(({ key }) => key === id)?.value ?? 0,

  /** When the player was last in the game; `world.now` for one who is there. */
  lastSeen(world: World, uid: string): number {
    const resident = residentOf(world, uid);
    if (!resident) return world.isOnline(uid) ? world.now : presenceOf(roleOf(world, uid)).lastSeen;
    // Each comes back at intervals of its own and stays for an hour.
    const interval = Math.round((3 + 20 * resident.luck) * HOUR);
    return world.now - Math.max(0, (world.now % interval) - HOUR);
  },

  /** What is shown beside a chat message. Cheaper than `brief`, which computes the fight power. */
  sender(world: World, uid: string) {
    const role = roleOf(world, uid);
    return { uid, nickName: role.name, baseLevel: growth(role).level, ...headFields(role) };
  },

  /** What lists show. */
  brief(world: World, uid: string): Properties<serverproto.PlayerBriefInfo> {
    const role = roleOf(world, uid);
    const { jobId, jobStage, level } = growth(role);
    return withFeatures(world, role, 'brief', {
      uid,
      nickName: role.name,
      jobId,
      jobStage,
      baseLevel: level,
      fashionId: heroesOf(role).battle,
      curFightPower: strengthOf(world, role).power,
      ...headFields(role),
    });
  },

  /** What a battle needs. */
  fight(world: World, uid: string): Properties<serverproto.PlayerFightInfo> {
    const role = roleOf(world, uid);
    const { attributes, power } = strengthOf(world, role);
    const { battle, owned } = heroesOf(role);
    return withFeatures(world, role, 'fight', {
      uid,
      baseLevel: growth(role).level,
      jobId: growth(role).jobId,
      curFightPower: power,
      fashionId: battle,
      heroId: battle,
      stage: owned[battle]?.stage,
      battleAttrList: attributes,
      equipList: Object.values(piecesOf(role).worn).map(({ configId }) => configId),
    });
  },

  /** What the detail popup shows. */
  detail(world: World, uid: string): Properties<serverproto.OtherPlayerDetailInfo> {
    const role = roleOf(world, uid);
    const { attributes, power } = strengthOf(world, role);
    return withFeatures(world, role, 'detail', {
      uid,
      nickName: role.name,
      baseLevel: growth(role).level,
      stage: growth(role).jobStage,
      serverName: world.game.zones.get(role.zone)?.name,
      // A local server cannot tell where an address lies.
      region: '星野',
      curFightPower: power,
      heroId: heroesOf(role).battle,
      equip: Object.fromEntries(Object.entries(piecesOf(role).worn).map(([slot, equip]) => [slot, { equip }])),
      battleAttr: attributes,
      ...headFields(role),
    });
  },

  /**
   * Players of the zone with about this fight power, drawn from the nearest ones, strongest first.
   * With `unlock`, only those who have that function.
   */
  near(world: World, wanted: { power: number; count: number; except?: readonly string[]; unlock?: number }): string[] {
    const { power, count, except = [], unlock = 0 } = wanted;
    const { numbers, random } = world.game;
    const newest = numbers.get(`roles/${world.zone}`) ?? 0;
    const real = Array.from({ length: Math.min(newest, ROLES_SEARCHED) }, (_, i) => uidOf(world.zone, newest - i))
      .map(uid => roleOf(world, uid))
      .filter(role => !unlock || isUnlocked(role, unlock));
    const nearest = [...real, ...residentsOf(world, unlock).map(resident => residentRole(world, resident))]
      .filter(({ id }) => !except.includes(id))
      .map(role => ({ uid: role.id, power: strengthOf(world, role).power }))
      .map(other => ({ ...other, distance: Math.abs(Math.log((other.power + 1) / (power + 1))) }))
      .sort((a, b) => a.distance - b.distance)
      .slice(0, count * 3);
    return shuffled(random, nearest)
      .slice(0, count)
      .sort((a, b) => b.power - a.power)
      .map(({ uid }) => uid);
  },

  /** Fights a battle that no client sees, such as a resident's attack. `win` is the attacker's. */
  battle(world: World, attacker: string, defender: string, { buff, defenderHp }: Handicap = {}): BattleOutcome {
    const tables = battleTablesOf(world.game.tables);
    const { PlayerFightInfo } = serverproto;
    // Through the wire format, which fills in what the features left out.
    const side = (uid: string) =>
      playerOpponent(
        tables,
        PlayerFightInfo.decode(PlayerFightInfo.encode(PlayerFightInfo.create(players.fight(world, uid))).finish()),
      );
    const [self, target] = [{ ...side(attacker), buff }, side(defender)];
    if (defenderHp && typeof target.attributes !== 'number') {
      const others = target.attributes.filter(({ key }) => key !== BASE_ATTR.hp);
      target.attributes = [...others, { key: BASE_ATTR.hp, value: defenderHp }];
    }
    return simulate({ tables, random: world.game.random, self, target });
  },
};
