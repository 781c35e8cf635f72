import { serverproto } from '../../../src/net/schema';
import { adventure, treasure } from './chores/adventure';
import { anvil } from './chores/anvil';
import { arena, crossArena } from './chores/arena';
import { bag } from './chores/bag';
import { bossLadder } from './chores/bossLadder';
import { cards } from './chores/cards';
import { kill, passField, suits } from './chores/field';
import { fishing } from './chores/fishing';
import { guild } from './chores/guild';
import { heroes } from './chores/heroes';
import { mine } from './chores/mine';
import { mounts } from './chores/mounts';
import { partners } from './chores/partners';
import { pets } from './chores/pets';
import { purchases } from './chores/purchases';
import { activities, gifts, mail } from './chores/rewards';
import { shops } from './chores/shops';
import { talents } from './chores/talents';
import { canBePromoted, mainLine, otherTasks, promotion } from './chores/tasks';
import { territory } from './chores/territory';
import { tower } from './chores/tower';
import { worldBoss } from './chores/worldBoss';
import { type Chore, type Player, TimeIsUp } from './Player';
import { Seconds } from './pace';

const { TaskEvent: Ask } = serverproto;

/** In the order in which they are seen to: collecting, growing, fighting. With each, what main tasks ask for there. */
const chores: [chore: Chore, ...asked: serverproto.TaskEvent[]][] = [
  [purchases],
  [mail],
  [treasure],
  [gifts],
  [guild, Ask.Guild_Create_Or_Join],
  [otherTasks],
  [activities],
  [shops],
  [bag],
  [territory, Ask.Home_Gather_Res_Count, Ask.Home_Gather_Count, Ask.Home_Get_Other_Res],
  [anvil, Ask.Chest_Level],
  [promotion, Ask.Level_Stage],
  [suits],
  [heroes],
  [pets, Ask.Summon_Pet_Count, Ask.Pet_Battle, Ask.Pet_Upgrade_Count],
  [
    cards,
    Ask.Card_Summon_Count,
    Ask.Card_Activation_Count,
    Ask.Card_Battle_Number,
    Ask.Card_Level_Count,
    Ask.Card_Stage_Count,
  ],
  [mounts, Ask.Mount_Level_Count],
  [partners, Ask.Partner_Level, Ask.Feast_Total_Count],
  [talents, Ask.Talent_Summon, Ask.Talent_Upgrade],
  [adventure, Ask.Risk_Battle_Level],
  [bossLadder],
  [arena, Ask.Arena_Battle],
  [worldBoss, Ask.World_Boss_Battle],
  [mine],
  [fishing, Ask.Fishing_Count],
  [tower, Ask.Tower_Level_Id],
  [crossArena],
];

/** Seconds on the field before the next look through the game, unless the main task or a promotion calls earlier. */
const STRETCH = 300;
/** Seconds to wait when there is nothing to do. */
const PAUSE = 20;
/** An absent-minded player forgets two features of five, and others after this many days. */
const FORGETS_FOR = 3;

/** What is remembered today. An absent-minded player begins anywhere. Nobody forgets the promotion at the level cap. */
function remembered({ habits, diary, random }: Player): Chore[] {
  const all = chores.map(([chore]) => chore);
  if (!habits.absentMinded) return all;
  const period = Math.floor(diary.days.length / FORGETS_FOR);
  const isForgotten = (place: number) => (place + 2 * period) % 5 < 2;
  const first = Math.floor(random() * all.length);
  const kept = all.filter((chore, place) => chore === promotion || !isForgotten(place));
  return [...kept.slice(first), ...kept.slice(0, first)];
}

/** Looks through the game: first where the main line points, then everywhere. */
async function lookAround(player: Player): Promise<void> {
  const looks = () => !player.habits.absentMinded || player.random() < 0.5;
  player.followsMainLine = looks();
  await mainLine(player);
  const asked = chores.flatMap(([chore, ...events]) => (player.isAsked(...events) ? [chore] : []));
  for (const chore of new Set([...asked, ...remembered(player)])) {
    player.detour = 0;
    await passField(player);
    player.followsMainLine = asked.includes(chore) || looks();
    await mainLine(player);
    player.detour = Seconds.visit;
    await chore(player);
  }
  player.detour = 0;
  player.followsMainLine = true;
}

/** Plays until the visit is over. */
export async function playVisit(player: Player): Promise<void> {
  try {
    for (;;) {
      const begin = player.played;
      await lookAround(player);
      const until = player.played + STRETCH;
      while (player.played < until && !player.mainTask?.done && !canBePromoted(player) && (await kill(player)));
      if (player.played > begin || player.mainTask?.done) continue;
      await player.wait(PAUSE);
      player.diary.idleSeconds += PAUSE;
    }
  } catch (error) {
    if (!(error instanceof TimeIsUp)) throw error;
  }
  player.detour = 0;
  player.followsMainLine = true;
}
