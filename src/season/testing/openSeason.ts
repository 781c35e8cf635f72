import { opened, type Play, type PlayerOptions, pass, tap } from '../../game/testing/play';
import type { PageName } from '../../ui/page/pageTable';

/** Begins a season, by its type or its id, for a new player, who opens its window from the main screen. */
export async function openSeason(
  play: Play,
  season: number,
  window: PageName,
  setup: PlayerOptions = {},
): Promise<void> {
  await play.newPlayer({
    unlocked: ['cards', 'cardBattles', 'mail'],
    ...setup,
    commands: [...(setup.commands ?? []), `season ${season}`],
  });
  await tap('UI_Main', 'item_season_UImain/root');
  await opened(window);
  await pass(1);
}
