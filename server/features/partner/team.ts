import { EGlobalId } from '../../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import { dailyUses } from '../../game/limits';
import { part, type Role } from '../../game/Role';
import { refuse } from '../../game/requests';
import type { Tables } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { showBase } from '../base';
import { type Amount, amounts } from '../items';
import { privilege, showPrivileges } from '../privileges';

export interface Partner {
  configId: number;
  level: number;
  exp: number;
  giftReward: Amount[];
  levelExtra: Amount[];
  /** When the next gift is ready, in milliseconds. */
  giftAt: number;
}

export const teamOf = part('team', () => ({
  partners: {} as Record<number, Partner>,
  level: 0,
  lineup: [] as number[],
  /** In seconds, as the record has them. */
  feastStart: 0,
  feastEnd: 0,
}));

export const feasts = dailyUses('feasts');

export const levelRow = (tables: Tables, partnerId: number, level: number) =>
  tables.row('TeamMemberCfg', partnerId * 1000 + level);

export const ownPartner = (role: Role, partnerId: number): Partner => teamOf(role).partners[partnerId] ?? refuse();

export const totalLevel = (role: Role): number =>
  Object.values(teamOf(role).partners).reduce((sum, { level }) => sum + level, 0);

export function newPartner(configId: number, level = 0, giftAt = 0): Partner {
  return { configId, level, exp: 0, giftReward: [], levelExtra: [], giftAt };
}

export function feastsADay(turn: Turn): number {
  const extra = privilege(turn, serverproto.Privilege.Partner_Feast_Count);
  return turn.game.tables.globalNumber(EGlobalId.feastsPerDay) + extra;
}

export const feastsLeft = (turn: Turn): number => Math.max(0, feastsADay(turn) - feasts.made(turn));

export function record(turn: Turn): Properties<serverproto.RolePartner> {
  const { partners, level, lineup, feastStart, feastEnd } = teamOf(turn.role);
  return {
    partner: partners,
    teamLevel: level,
    feastCount: feastsLeft(turn),
    feastStart,
    feastEnd,
    feastLineup: lineup,
  };
}

export function showTeam(turn: Turn): undefined {
  turn.changed(CMD.SC_TEAM_CHANGE_NTF, () => ({ data: record(turn) }));
}

/** Levels have changed, and with them attributes and privileges. */
export function showGrowth(turn: Turn): undefined {
  showBase(turn);
  showPrivileges(turn);
  showTeam(turn);
}

/** Raises a partner's affection; the stage rewards of the levels passed wait to be collected. */
export function addAffection(tables: Tables, partner: Partner, points: number): void {
  const needed = () => levelRow(tables, partner.configId, partner.level)?.NeedExp ?? 0;
  partner.exp += points;
  while (needed() && partner.exp >= needed()) {
    partner.exp -= needed();
    partner.level++;
    partner.levelExtra.push(...amounts(levelRow(tables, partner.configId, partner.level)?.ExtraReward ?? ''));
  }
  if (!needed()) partner.exp = 0;
}

/** The cell of the highest level up to a partner's that has one. */
function highest(tables: Tables, { configId, level }: Partner, column: 'ExtraAttribute' | 'ExtraPrivilege'): string {
  for (let at = level; at > 0; at--) {
    const cell = levelRow(tables, configId, at)?.[column];
    if (cell) return cell;
  }
  return '';
}

const pairs = (cells: string[]) => cells.flatMap(amounts).map(({ key, value }) => [key, value] as const);
const teamRows = (role: Role, tables: Tables) => tables.rows('TeamLvCfg').slice(0, teamOf(role).level);

/** Every level of the partners and of the team adds up; of a partner's bonuses only the highest counts. */
export function teamAttributes(role: Role, tables: Tables) {
  const cells = teamRows(role, tables).map(({ LvAttribute }) => LvAttribute);
  for (const partner of Object.values(teamOf(role).partners)) {
    for (let at = 0; at <= partner.level; at++) cells.push(levelRow(tables, partner.configId, at)?.LvAttribute ?? '');
    cells.push(highest(tables, partner, 'ExtraAttribute'));
  }
  return pairs(cells);
}

export function teamPrivileges(role: Role, tables: Tables) {
  return pairs([
    ...teamRows(role, tables).flatMap(({ ExtraPrivilege }) => ExtraPrivilege || []),
    ...Object.values(teamOf(role).partners).map(partner => highest(tables, partner, 'ExtraPrivilege')),
  ]);
}
