import type { BattleOutcome } from '../../../src/battle/sim';
import { BASE_ATTR, EItemId } from '../../../src/core/Enums';
import { type Duels, duels, ownSide } from './battles';
import type { Player } from './Player';

/** A point of the campaign: the day from 1, and the minute of its hour. */
export interface Moment {
  day: number;
  minute: number;
  level: number;
}

/** Where the player stood at the end of a day. */
export interface Day {
  day: number;
  level: number;
  /** Steps of the main line, levels of the adventure, bosses of the ladder and floors of the tower that are done. */
  steps: number;
  levels: number;
  bosses: number;
  floors: number;
  anvil: number;
  power: number;
  /** To set against the curve that enemies are made from. */
  attack: number;
  /** Stamina that is left, and minutes with nothing to do. */
  stamina: number;
  idle: number;
  /** Fights with an equal. */
  duel: Duels;
  /** The title of the task to go on with. */
  task: string;
}

/** The battles against one opponent, or against all of a kind that are met only once each. */
export interface Meeting {
  first: Moment;
  won?: Moment;
  wins: number;
  losses: number;
  rounds: number;
}

/** What happens in a campaign, for the report and the verdict. */
export class Diary {
  readonly days: Day[] = [];
  /** By `FunUnlockCfg` id, and by `MainTaskCfg` id. */
  readonly opened = new Map<number, Moment>();
  readonly steps = new Map<number, Moment>();
  /** By the opponent's name, such as "boss 21". */
  readonly meetings = new Map<string, Meeting>();
  /** Whether the main line has told the player that a kill can bring several pieces. */
  knowsPieces = false;
  hasGuild = false;
  /** Goods that were paid for, by type and id, and the yuan in all. */
  readonly bought = new Set<string>();
  paid = 0;
  /** What has come in and gone out on each day, and what was left, by item id. */
  readonly ledgers: Map<number, [income: number, outlay: number, stock: number]>[] = [];
  /** Of the day that is being played. */
  idleSeconds = 0;
  bosses = 0;
  floors = 0;

  moment({ played, level }: Player): Moment {
    return { day: this.days.length + 1, minute: played / 60, level };
  }

  noteFunctions(player: Player): void {
    if (player.has.functions.size === this.opened.size) return;
    for (const id of player.has.functions) if (!this.opened.has(id)) this.opened.set(id, this.moment(player));
  }

  noteBattle(player: Player, opponent: string, { win, rounds }: BattleOutcome): void {
    const meeting = this.meetings.get(opponent) ?? { first: this.moment(player), wins: 0, losses: 0, rounds: 0 };
    meeting.rounds += rounds;
    meeting[win ? 'wins' : 'losses']++;
    if (win) meeting.won ??= this.moment(player);
    this.meetings.set(opponent, meeting);
  }

  endVisit({ has }: Player): void {
    const ledger = this.ledgers[this.days.length] ?? new Map();
    for (const [itemId, [income, outlay]] of has.flows) {
      const [earlierIncome, earlierOutlay] = ledger.get(itemId) ?? [0, 0];
      ledger.set(itemId, [earlierIncome + income, earlierOutlay + outlay, has.owned(itemId)]);
    }
    this.ledgers[this.days.length] = ledger;
  }

  endDay(player: Player): void {
    const { roleRiskBattle, roleChest, roleBase } = player.records;
    this.days.push({
      day: this.days.length + 1,
      level: player.level,
      steps: this.steps.size,
      levels: player.tables.rows('LevelCfg').filter(({ Id }) => Id <= roleRiskBattle.levelId).length,
      bosses: this.bosses,
      floors: this.floors,
      anvil: roleChest.level,
      power: player.power,
      attack: Number(roleBase.battleAttrList.find(({ key }) => key === BASE_ATTR.atk)?.value),
      stamina: player.owned(EItemId.stamina),
      idle: this.idleSeconds / 60,
      duel: duels(player.tables, ownSide(player), this.days.length),
      task: player.mainTask?.title ?? '',
    });
    this.idleSeconds = 0;
  }
}
