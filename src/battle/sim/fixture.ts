import type { JsonBattle } from './json';
import { type BattleTableName, BattleTables, type TableReader } from './tables';

type Row = Record<string, number | string>;

/** Rows for tests by table; cells that are left out are empty. */
export type FixtureRows = Partial<Record<BattleTableName, Row[]>>;

/**
 * Two fighters without skills of their own (1 and 2), one with the skill 2001 (3), and a pet (4) whose skill is 3001.
 * A normal attack deals the attacker's `atk` less the target's `def`; a counterattack does the same.
 */
const basics: FixtureRows = {
  NpcCfg: [
    { Id: 1, name: '勇士', Attack: '10:1' },
    { Id: 2, name: '石像', Attack: '10:1', MappingAttack: '11:1' },
    { Id: 3, name: '法师', Attack: '10:1', Skill: '20:1' },
    { Id: 4, name: '小狐', Attack: '10:1' },
  ],
  SkillCfg: [
    { Id: 101, Name: '反击', AttackType: 1, Function: '400:1' },
    { Id: 1001, Name: '普通攻击', AttackType: 1, SourceVal: '0:2000:500', Function: '400:1' },
  ],
  FunctionCfg: [{ Id: 1, FuncType: 1, TargetType: 2, Probability: 100, FuncParam: '1:2:1:0:1' }],
  PetCfg: [{ Id: 50, PetImg: 4 }],
  PetSkillCfg: [{ Id: 1, PetID: 50, PetLv: 1, Skill: 3001 }],
};

/** The tables of a test: the basics and its own rows. Problems end up in `problems`. */
export function fixtureTables(rows: FixtureRows = {}, problems: string[] = []): BattleTables {
  const read = ((table: BattleTableName) => [...(basics[table] ?? []), ...(rows[table] ?? [])]) as TableReader;
  return new BattleTables(read, problem => problems.push(problem));
}

/** Rolls that fail every chance below 99 %, but for the draws (counted from 1) that are to succeed. */
export function scriptedRolls(successes: readonly number[] = []): { random: () => number; count: () => number } {
  let drawn = 0;
  return { random: () => (successes.includes(++drawn) ? 0 : 0.99), count: () => drawn };
}

/** The record as text, with the actors' random ids replaced by their places and every result on a line of its own. */
export function recordText(record: JsonBattle): string {
  const { selfActor, targetActor, selfPet, targetPet } = record.context;
  const places = new Map([
    [selfActor.instanceId, 'self'],
    [targetActor.instanceId, 'target'],
  ]);
  if (selfPet) places.set(selfPet.instanceId, 'selfPet');
  if (targetPet) places.set(targetPet.instanceId, 'targetPet');
  const named = JSON.stringify(record, (_, value) => places.get(value) ?? value);
  return `${lines(JSON.parse(named), '')}\n`;
}

function lines(value: unknown, indent: string): string {
  const short = JSON.stringify(value);
  if (typeof value !== 'object' || value === null || (short.length <= 130 && !short.includes('[{'))) return short;
  const inner = `${indent}  `;
  const members = Array.isArray(value)
    ? value.map(member => inner + lines(member, inner))
    : Object.entries(value).map(([key, member]) => `${inner}"${key}": ${lines(member, inner)}`);
  const [open, close] = Array.isArray(value) ? '[]' : '{}';
  return `${open}\n${members.join(',\n')}\n${indent}${close}`;
}
