import type { FightSnapshot, KeyValue, PetRecord } from './sim';

/** A card id and its stage. */
export interface BattleCard {
  key: number;
  val: number;
}

/** Another player as described by the server, or a robot of `RobotCfg`. */
export type Rival = { name?: string } & (
  | {
      snapshot: FightSnapshot;
      /** The hero whose figure fights, by default that of the snapshot. */
      heroId?: number;
      mountId?: number;
    }
  | {
      robotId: number;
      /** The figure that fights, by default the robot's own. */
      npcId?: number;
    }
);

/** The arena reports by itself: it enters with a result callback that sets `BattlePlayer.onEndCB`. */
export interface ArenaLink {
  rival(): Rival | undefined;
}

export interface MineLink {
  rival(): Rival | undefined;
  /** Gives the rewards. */
  report(win: boolean): Promise<readonly KeyValue[]>;
}

export interface CanyonLink {
  /** The defender with the hit points that are left; 0 means all. */
  rival(): (Rival & { snapshot: FightSnapshot; hp: number }) | undefined;
  /** What the fallen areas give the player: attribute ids and amounts. */
  getBattleBuff(): readonly { type: number; value: number }[];
  /** Gives what `UI_WinHerosCanyon` and `UI_LostHerosCanyon` show. A refusal is an answer with its code. */
  report(win: boolean, targetHp: number): Promise<{ errorCode: number }>;
  /** No defender of the other guild has a life left. */
  isAllDead(): boolean;
}

export interface CrossArenaLink {
  rival(): Rival | undefined;
  /** Gives what `UI_WinPvpArena` shows. */
  report(win: boolean): Promise<object>;
}

export interface WorldBoss {
  npcId: number;
  /** `AttributePackCfg` id. */
  attributePack: number;
  /** The boss of a guild rides, uses its mapped attack, and brings neither pet nor cards. */
  isGuild: boolean;
  name?: string;
  mountId?: number;
  pet?: PetRecord;
  cards?: readonly { configId: number; level: number }[];
}

export interface WorldBossLink {
  boss(): WorldBoss | undefined;
  /** Sent once the replay has ended. Gives what `UI_WinWorldBoss` shows. */
  report(damage: number, battleId: number, replay: Promise<unknown>): Promise<object>;
}

export interface TowerLink {
  /** `TowerCfg` id of the current floor; nothing above the top. */
  floor(): number | undefined;
  buffs(): readonly { buffCfgId: number; buffLv: number }[];
  /** `HeroBuffCfg` id of the day, 0 for none. */
  dayBuff(): number;
  /** Reports the floor as won and gives its rewards. */
  report(): Promise<readonly KeyValue[]>;
  setAutoFight(on: boolean): void;
  /** Begins the next floor's battle, unless a buff waits that the player wants to choose by hand. */
  continueClimb(): void;
}

/**
 * What battles ask of other features. Each hands in its part with `supplyBattle` in the module of its data object.
 * Every `report` rejects as `request` does; the battle then shows the failure and lets the player leave.
 */
export interface BattleSources {
  // What the player brings. Other players bring the same in their snapshot: see `playerOpponent`.

  /** The battle lineup. */
  cards(): readonly BattleCard[];
  /** `SkillCfg` ids of the fish in the tank. */
  fishSkills(): readonly number[];
  /** The battle talents: book ids and their levels. */
  talents(): readonly KeyValue[];
  pet(): PetRecord | undefined;
  /** `MountCfg` id, 0 on foot. */
  mountId(): number;

  // The modes. The feature chooses its opponent, then calls `BattleMode.Enter`.

  arena: ArenaLink;
  mine: MineLink;
  canyon: CanyonLink;
  crossArena: CrossArenaLink;
  worldBoss: WorldBossLink;
  tower: TowerLink;
}

/** Complete before a player can enter the game, since all data objects are loaded by then. */
export const battleSources = {} as BattleSources;

export function supplyBattle(part: Partial<BattleSources>): void {
  Object.assign(battleSources, part);
}
