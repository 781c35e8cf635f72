import { ESeasonType } from '../../core/Enums';
import type { serverproto } from '../../net/schema';
import type { Waiting } from '../../ui/redpoint/checks';

/** The fields of the season notice that belong to a game, in the order in which they are handed over. */
export const recordFields = ['cardVersus', 'silver', 'spar', 'pet', 'medusa', 'talent'] as const;
export type RecordField = (typeof recordFields)[number];
export type SeasonRecord<F extends RecordField> = NonNullable<serverproto.RoleSeasonData[F]>;

export const fieldOfType: Record<ESeasonType, RecordField> = {
  [ESeasonType.PET_BATTLE]: 'pet',
  [ESeasonType.CARD_BATTLE]: 'cardVersus',
  [ESeasonType.GOBLIN]: 'spar',
  [ESeasonType.PET_SCHEDULE]: 'silver',
  [ESeasonType.SEASON5]: 'medusa',
  [ESeasonType.SEASON6]: 'talent',
  [ESeasonType.SEASON7]: 'talent',
};

/** What `SeasonIns` asks of the data object of a season's game. */
export interface SeasonGame<Record = unknown> {
  /** At each login, once the tables are loaded. */
  initAfterConfig?(): void;
  setData(record: Record | undefined): void;
  /** Takes the place of `setData` for the notices after the start-up notice. */
  changeeData?(record: Record | undefined): void;
  getGiftShopData(): serverproto.GiftShopData | undefined;
  getTaskData?(): readonly serverproto.StageTaskData[] | undefined;
  /** Whether something of the game itself lights the entrance. Asked only while its season runs. */
  rdpCheckEntrance(type: ESeasonType): Waiting;
}

export const seasonGames = new Map<RecordField, SeasonGame>();

/** A game's data object hands itself in at the end of its module, so that `SeasonIns` imports none of them. */
export function supplySeasonGame<F extends RecordField>(field: F, game: SeasonGame<SeasonRecord<F>>): void {
  seasonGames.set(field, game);
}
