import { BASE_ATTR } from '../../../src/core/Enums';
import { baseAttributes } from '../../../src/equip/power';
import type { Properties, serverproto } from '../../../src/net/schema';
import { refuse } from '../../game/requests';
import type { Tables } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { powerOf } from '../base';
import { guilds } from '../guild';
import { players } from '../players';
import { endOf, holdingOf, timeLeft } from './holdings';
import type { Holding, MineMap } from './state';

const NO_SUCH_POSITION: serverproto.ErrorCode = 3650;

export const positionRow = (tables: Tables, id: number) => tables.row('MineCfg', id) ?? refuse(NO_SUCH_POSITION);

export type PositionRow = ReturnType<typeof positionRow>;

/** The holder of a position that takes only one. Without a holder its guard is there, if it has one. */
export function holderOf(map: MineMap, { Id, Num }: PositionRow): Holding | undefined {
  return Num ? map.holdings.find(({ position }) => position === Id) : undefined;
}

/**
 * A player who is a match for a guard has this many times its power: the formula also counts resistances and much else
 * that guards lack.
 */
const GUARD_WORTH = 1.5;

/** By the formula for players. */
export function guardPower(tables: Tables, robotId: number): number {
  const pack = tables.row('AttributePackCfg', tables.row('RobotCfg', robotId)!.RobotAttribute)!;
  const attributes: Record<number, number> = Object.fromEntries(
    Object.entries(pack).flatMap(([name, value]) =>
      name in BASE_ATTR && value ? [[BASE_ATTR[name as keyof typeof BASE_ATTR], Number(value)]] : [],
    ),
  );
  // A pack holds final values; the formula reads their flat parts.
  for (const { final, flat } of baseAttributes) attributes[flat] = attributes[final] ?? 0;
  return powerOf(tables, attributes);
}

/** A position as one player sees it: on the shared ruin, that player or nobody. */
export function positionRecord(
  turn: Turn,
  map: MineMap,
  row: PositionRow,
): Properties<serverproto.BattleStormPosIdxData> {
  const here = map.holdings.filter(({ position }) => position === row.Id);
  const holding = row.Num ? here[0] : here.find(({ uid }) => uid === turn.role.id);
  const place = { posIdx: row.Id, playerCount: row.Num ? 0 : here.length, totalScore: row.Unlock ? map.totalScore : 0 };
  if (!holding) {
    return row.Robot
      ? {
          ...place,
          ownerRobotId: row.Robot,
          robotFightPower: Math.round(GUARD_WORTH * guardPower(turn.game.tables, row.Robot)),
        }
      : place;
  }
  const guild = guilds.of(turn, holding.uid);
  return {
    ...place,
    ...(guild && guilds.badge(guild)),
    ownerBrief: players.brief(turn, holding.uid),
    ownerStartTime: holding.start,
    ownerEndTime: endOf(turn, map, holding),
    ownerProtectEndTime: holding.protectedUntil,
  };
}

/** The notice of the role's own position and reward time. */
export function ownPosition(turn: Turn, map: MineMap): Properties<serverproto.SCBattleStormDataChangNtf> {
  const holding = holdingOf(map, turn.role.id);
  const leftTime = timeLeft(turn, map, turn.role.id);
  if (!holding || !leftTime) return { leftTime };
  return { leftTime, selfPosData: positionRecord(turn, map, positionRow(turn.game.tables, holding.position)) };
}
