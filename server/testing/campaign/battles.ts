import {
  type BattleInput,
  type BattleOutcome,
  type BattleSide,
  type BattleTables,
  type KeyValue,
  playerOpponent,
  seededRandom,
  simulate,
} from '../../../src/battle/sim';
import { BASE_ATTR, EGlobalId } from '../../../src/core/Enums';
import { LINEUP, qualityOf } from '../../../src/mount_card/card/cardRules';
import { serverproto } from '../../../src/net/schema';
import { battleTablesOf } from '../../features/players';
import { pick } from '../../game/chance';
import { numberGroups, type Tables } from '../../game/Tables';
import type { Player } from './Player';
import { Seconds } from './pace';

/** The player gives up after this many defeats, until the next visit or until power has grown by this factor. */
const Patience = { defeats: 3, growth: 1.05 };

export const battleTables = (player: Player): BattleTables => battleTablesOf(player.tables);

/** The player with all that the server has reported. */
export function ownSide(player: Player): BattleSide {
  const { roleBase, roleHero, rolePet, roleTalent, roleFishing } = player.records;
  const { cards, suits, usedSuit, worn } = player.has;
  return playerOpponent(battleTables(player), {
    fashionId: roleHero.battleHero,
    heroId: roleHero.battleHero,
    stage: roleHero.heroData[roleHero.battleHero]!.stage,
    battleAttrList: roleBase.battleAttrList.map(({ key, value }) => ({ key, value: Number(value) })),
    card: cards.lineups[LINEUP]?.lineup.map(id => cards.cardData[id]!),
    fishSkillList: roleFishing.fishShow?.areaList.flatMap(area => area.fishList.flatMap(fish => fish.skillList)),
    equipList: worn.map(({ configId }) => configId),
    suitData: suits.get(usedSuit),
    talentList: Object.values(roleTalent.battleTalent).map(key => ({
      key,
      value: roleTalent.talentBookList[key]!.bookLevel,
    })),
    battlePet: rolePet.pet[rolePet.battlePet],
  });
}

/** Attribute packs with their factors, and the `HeroBuffCfg` row of the level or day, as a battle's buff. */
export function buffOf(player: Player, heroBuffId: number, packs: [id: number, factor: number][] = []) {
  const row = player.tables.row('HeroBuffCfg', heroBuffId);
  const isFavoured = row && numberGroups(row.HeroId).flat().includes(player.records.roleHero.battleHero);
  const buff: Record<number, number> = {};
  for (const [id, factor] of isFavoured ? [...packs, [row.AttrPack, 1] as const] : packs) {
    for (const [attribute, amount] of battleTables(player).attributePack(id) ?? []) {
      buff[attribute] = (buff[attribute] ?? 0) + amount * factor;
    }
  }
  return buff;
}

type Options = Pick<BattleSide, 'buff'> & Pick<BattleInput, 'record' | 'targetNeverFalls' | 'targetUsesMappedAttack'>;

/** Fights one battle and watches its replay until it can be skipped. `name` is the opponent's in the diary. */
export function fight(
  player: Player,
  name: string,
  target: BattleSide,
  { buff, ...rules }: Options = {},
): BattleOutcome {
  const self = { ...ownSide(player), buff };
  const outcome = simulate({ tables: battleTables(player), random: player.random, self, target, ...rules });
  const speed = player.records.rolePrivilege.privilege[serverproto.Privilege.Battle_Accelerate] || 1;
  const watched = Math.min(outcome.rounds, player.tables.globalNumber(EGlobalId.firstSkippableRound));
  player.spend(Seconds.battle + (Seconds.round * watched) / speed);
  if (rules.targetNeverFalls) return outcome;
  player.diary.noteBattle(player, name, outcome);
  const known = defeats.get(player) ?? new Map();
  const { count = 0, power = 0 } = known.get(name) ?? {};
  const isAnew = player.power >= power * Patience.growth;
  if (!outcome.win) known.set(name, isAnew ? { count: 1, power: player.power } : { count: count + 1, power });
  defeats.set(player, known);
  return outcome;
}

const defeats = new WeakMap<Player, Map<string, { count: number; power: number }>>();

/** Whether the player still thinks that an opponent is worth a try. */
export function dares(player: Player, name: string): boolean {
  const { count = 0, power = 0 } = defeats.get(player)?.get(name) ?? {};
  return count < Patience.defeats || player.power >= power * Patience.growth;
}

const DUELS = 200;
const { agi, atk, maxHp } = BASE_ATTR;

/** How fights of equals go: rounds, uses of a hero's own skill by each, and the share that the quicker one wins. */
export interface Duels {
  rounds: number;
  skills: number;
  quickerWins: number;
}

/**
 * Lets a fighter meet equals. They are a trace quicker or slower, have up to a tenth more life and as much less attack,
 * or the other way round, and other cards of the same qualities.
 */
export function duels(tables: Tables, self: BattleSide, seed: number): Duels {
  const battleTables = battleTablesOf(tables);
  const random = seededRandom(seed);
  const own = battleTables.npc(self.npcId)!.skillId;
  const ids = tables.rows('CardCfg').map(({ Id }) => Id);
  const rivalsOf = (card: number) => ids.filter(id => qualityOf(id) === qualityOf(card));
  const sum: Duels = { rounds: 0, skills: 0, quickerWins: 0 };
  for (let duel = 0; duel < DUELS; duel++) {
    const isQuicker = duel % 2 > 0;
    const tougher = 0.9 + 0.2 * random();
    const factors: Record<number, number> = { [agi]: isQuicker ? 0.99 : 1.01, [maxHp]: tougher, [atk]: 1 / tougher };
    const attributes = (self.attributes as KeyValue[]).map(({ key, value }) => ({
      key,
      value: value * (factors[key] ?? 1),
    }));
    const cards = self.skills?.cards?.map(({ key, val }) => ({ key: pick(random, rivalsOf(key))!, val }));
    const target = { ...self, attributes, skills: { ...self.skills, cards } };
    const { win, rounds, record } = simulate({ tables: battleTables, random, self, target, record: true });
    const actions = record!.rounds.flatMap(round => round.actions);
    sum.rounds += rounds / DUELS;
    sum.skills += actions.filter(({ skillId }) => skillId === own).length / 2 / DUELS;
    sum.quickerWins += Number(win === isQuicker) / DUELS;
  }
  return sum;
}
