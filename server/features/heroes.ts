import { EUnlockId } from '../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import { part, type Role } from '../game/Role';
import { refuse, request } from '../game/requests';
import type { Tables } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { showBase } from './base';
import { unlockHeroHead } from './heads';
import { type Amount, amounts, counts, give, lacking, pay, summed } from './items';

const { ErrorCode, ResType } = serverproto;

const FIRST_HERO = 110001;
/** Points for a new hero and for every breakthrough, by the hero's quality. */
const points: Record<number, number> = { 2: 10, 3: 10, 4: 20, 5: 20 };

/** What a piece that is no longer needed becomes, by its hero's quality. */
const coinsForPiece: Record<number, Amount> = {
  2: { key: ResType.Res_Hero_base, value: 1 },
  3: { key: ResType.Res_Hero_base, value: 3 },
  4: { key: ResType.Res_Hero_High, value: 1 },
  5: { key: ResType.Res_Hero_High, value: 3 },
};

interface Hero {
  id: number;
  configId: number;
  level: number;
  stage: number;
}

interface Heroes {
  owned: Record<number, Hero>;
  battle: number;
  /** Point rewards that were claimed, in order. */
  claimed: number[];
}

export const heroesOf = part<Heroes>('heroes', () => ({
  owned: { [FIRST_HERO]: { id: 1, configId: FIRST_HERO, level: 1, stage: 1 } },
  battle: FIRST_HERO,
  claimed: [],
}));

const stageRow = (tables: Tables, { configId, stage }: Hero) =>
  tables.find('HeroStageCfg', { HeroId: configId, StageLv: stage });

const levelRow = (tables: Tables, { configId, level }: Hero) => {
  const quality = tables.row('HeroCfg', configId)?.Quality;
  return tables.find('HeroLvCfg', { Quality: quality, Level: level });
};

/** All points that the role has earned. Getting its first hero earned none. */
function pointsOf(role: Role, tables: Tables): number {
  return Object.values(heroesOf(role).owned).reduce((sum, { configId, stage }) => {
    const each = points[tables.row('HeroCfg', configId)?.Quality ?? 0] ?? 0;
    return sum + each * (configId === FIRST_HERO ? stage - 1 : stage);
  }, 0);
}

function record(role: Role, tables: Tables): Properties<serverproto.RoleHero> {
  const { owned, battle, claimed } = heroesOf(role);
  const pieces = Object.entries(counts(role)).filter(
    ([id]) => tables.row('ItemCfg', Number(id))?.ResType === ResType.Res_Hero_Chip,
  );
  return {
    heroData: owned,
    chipData: Object.fromEntries(pieces.map(([id, count]) => [id, { id: Number(id), count }])),
    battleHero: battle,
    point: pointsOf(role, tables),
    drawReward: claimed,
  };
}

function showHeroes(turn: Turn): void {
  turn.changed(CMD.SC_ROLE_HERO_CHANGE_NTF, () => ({ hero: record(turn.role, turn.game.tables) }));
}

const pieceOf = (tables: Tables, { configId }: Hero) =>
  Number.parseInt(tables.row('HeroCfg', configId)?.CardPiece ?? '', 10);

/** How many more of an item the role has use for: of a hero's pieces, what the hero and breakthroughs still take. */
export function usefulPieces(turn: Turn, itemId: number): number {
  const { tables } = turn.game;
  const hero = tables.row('HeroCfg', tables.row('ItemCfg', itemId)?.Objective ?? 0);
  if (!hero) return Number.POSITIVE_INFINITY;
  const stage = heroesOf(turn.role).owned[hero.Id]?.stage ?? 0;
  const ahead = tables.rows('HeroStageCfg').filter(row => row.HeroId === hero.Id && row.StageLv >= stage);
  const costs = ahead.map(({ Cost }) => Cost);
  if (!stage) costs.push(hero.CardPiece);
  return lacking(turn, itemId, costs.flatMap(amounts));
}

/** Pieces of heroes at their top stage become hero coins. One notice tells of all: the client keeps only the last. */
function resolveSurplus(turn: Turn): void {
  const { tables } = turn.game;
  const coins = Object.values(heroesOf(turn.role).owned).flatMap(hero => {
    const row = tables.row('HeroCfg', hero.configId);
    const piece = pieceOf(tables, hero);
    const count = counts(turn.role)[piece];
    const rate = row && coinsForPiece[row.Quality];
    if (!count || !rate || stageRow(tables, hero)?.Cost) return [];
    pay(turn, [{ key: piece, value: count }]);
    return [{ key: rate.key, value: rate.value * count }];
  });
  if (coins.length) turn.tell(CMD.SC_CHIP_RESOLVE_NTF, { rewardList: give(turn, summed(coins)) });
}

/** The collection of heroes, and the one who fights. */
export const heroes: Feature = {
  unlock: EUnlockId.heroes,

  requests: [
    // The same request brings a new hero in and raises one who is there.
    request(CMD.CS_HERO_LEVEL_UP_REQ, CMD.SC_HERO_LEVEL_UP_ACK, (turn, { configId }) => {
      const { tables } = turn.game;
      const state = heroesOf(turn.role);
      const row = tables.row('HeroCfg', configId) ?? refuse(ErrorCode.ERROR_HERO_CONFIG_NOT_FOUND);
      const hero = state.owned[configId];
      if (!hero) {
        pay(turn, amounts(row.CardPiece));
        const id = 1 + Math.max(...Object.values(state.owned).map(other => other.id));
        state.owned[configId] = { id, configId, level: 1, stage: 1 };
        unlockHeroHead(turn, configId);
      } else {
        if (!levelRow(tables, hero)?.Cost) refuse(ErrorCode.ERROR_HERO_LEVEL_MAX);
        if (hero.level >= (stageRow(tables, hero)?.MaxLv ?? 0)) refuse(ErrorCode.ERROR_HERO_NEED_ADVANCE);
        pay(turn, amounts(levelRow(tables, hero)?.Cost ?? ''));
        hero.level++;
      }
      showHeroes(turn);
      showBase(turn);
      return undefined;
    }),

    request(CMD.CS_HERO_STAGE_UP_REQ, CMD.SC_HERO_STAGE_UP_ACK, (turn, { configId }) => {
      const { tables } = turn.game;
      const state = heroesOf(turn.role);
      const hero = state.owned[configId] ?? refuse(ErrorCode.ERROR_HERO_NO_FOUND);
      const cost = stageRow(tables, hero)?.Cost;
      if (!cost) refuse(ErrorCode.ERROR_HERO_ADVANCE_MAX);
      pay(turn, amounts(cost));
      hero.stage++;
      showHeroes(turn);
      showBase(turn);
      return undefined;
    }),

    request(CMD.CS_HERO_BATTLE_REQ, CMD.SC_HERO_BATTLE_ACK, (turn, { configId }) => {
      const state = heroesOf(turn.role);
      if (!state.owned[configId]) refuse(ErrorCode.ERROR_HERO_NO_FOUND);
      state.battle = configId;
      showHeroes(turn);
      showBase(turn);
      return undefined;
    }),

    request(CMD.CS_HERO_POINT_REWARD_REQ, CMD.SC_HERO_POINT_REWARD_ACK, (turn, { configId }) => {
      const state = heroesOf(turn.role);
      const { tables } = turn.game;
      const row = tables.row('HeroPointRewardCfg', configId);
      const isNext = configId === (state.claimed.at(-1) ?? 0) + 1;
      if (!row || !isNext || pointsOf(turn.role, tables) < row.PointNum) refuse();
      state.claimed.push(configId);
      showHeroes(turn);
      const reward: Amount[] = give(turn, amounts(row.Rewards));
      return { reward };
    }),
  ],

  holds: { [ResType.Res_Hero_Chip]: { show: showHeroes } },

  conclude: resolveSurplus,

  startup: ({ role, game }) => ({ roleHero: record(role, game.tables) }),

  // The model on the screen and the fighter are the same.
  base: ({ role }) => ({ heroId: heroesOf(role).battle, fashionId: heroesOf(role).battle }),

  /** Every hero adds its passives, each as strong as its level says. */
  *attributes(role, tables) {
    for (const hero of Object.values(heroesOf(role).owned)) {
      const factors = amounts(levelRow(tables, hero)?.PassiveLvUp ?? '');
      const packs = String(tables.row('HeroCfg', hero.configId)?.Passive ?? '').split(';');
      const passives = packs.flatMap(pack => packAttributes(tables, Number(pack)));
      for (const [place, [attribute, value]] of passives.entries())
        yield [attribute, value * (factors[place]?.value ?? 0)];
    }
  },
};

const packs = new WeakMap<object, [number, number][]>();

/** The attributes of a pack that are not 0, in the order of its columns. Cached: every change of the role asks. */
function packAttributes(tables: Tables, id: number): [number, number][] {
  const row = tables.row('AttributePackCfg', id);
  if (!row) return [];
  const attributes =
    packs.get(row) ??
    Object.entries(row).flatMap(([Name, value]): [number, number][] => {
      const attribute = tables.find('AttributeCfg', { Name })?.Id;
      return attribute && value ? [[attribute, Number(value)]] : [];
    });
  packs.set(row, attributes);
  return attributes;
}
