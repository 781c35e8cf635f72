import { adventure, treasure } from './chores/adventure';
import { anvil } from './chores/anvil';
import { arena, crossArena } from './chores/arena';
import { bag } from './chores/bag';
import { bossLadder } from './chores/bossLadder';
import { cards } from './chores/cards';
import { kill, suits } from './chores/field';
import { fishing } from './chores/fishing';
import { guild } from './chores/guild';
import { heroes } from './chores/heroes';
import { mine } from './chores/mine';
import { mounts } from './chores/mounts';
import { partners } from './chores/partners';
import { pets } from './chores/pets';
import { activities, gifts, mail } from './chores/rewards';
import { shops } from './chores/shops';
import { talents } from './chores/talents';
import { canBePromoted, mainLine, otherTasks, promotion } from './chores/tasks';
import { territory } from './chores/territory';
import { tower } from './chores/tower';
import { worldBoss } from './chores/worldBoss';
import { type Chore, type Player, TimeIsUp } from './Player';
import { Seconds } from './pace';

/** In the order in which he sees to them: collecting, growing, fighting. */
const chores: Chore[] = [
  ...[mail, treasure, gifts, guild, otherTasks, activities, shops, bag, territory, anvil],
  ...[promotion, suits, heroes, pets, cards, mounts, partners, talents],
  ...[adventure, bossLadder, arena, worldBoss, mine, fishing, tower, crossArena],
];

/** Seconds on the field after which he looks through the game again, unless the main task or a promotion calls him before. */
const STRETCH = 300;
/** Seconds that he waits when there is nothing to do. */
const PAUSE = 20;

/** Plays until the hour is over. The field stands still while he is elsewhere, though the real one would go on. */
export async function playDay(player: Player): Promise<void> {
  try {
    for (;;) {
      const begin = player.played;
      for (const chore of chores) {
        player.detour = 0;
        await mainLine(player);
        player.detour = Seconds.visit;
        await chore(player);
      }
      player.detour = 0;
      const until = player.played + STRETCH;
      while (player.played < until && !player.mainTask?.done && !canBePromoted(player) && (await kill(player)));
      if (player.played > begin || player.mainTask?.done) continue;
      await player.wait(PAUSE);
      player.diary.idleSeconds += PAUSE;
    }
  } catch (error) {
    if (!(error instanceof TimeIsUp)) throw error;
  }
}
