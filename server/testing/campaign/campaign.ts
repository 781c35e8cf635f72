import { seededRandom } from '../../../src/battle/sim';
import { DAY, HOUR, MINUTE } from '../../game/calendar';
import type { Tables } from '../../game/Tables';
import { zoneGroups } from '../../game/Zones';
import { TestClient } from '../TestClient';
import { testServer } from '../testServer';
import { Diary } from './Diary';
import type { Habits } from './habits';
import { Player } from './Player';
import { playVisit } from './playVisit';

/** The midnight before a Monday. Each seed begins on another day of the week. */
const FIRST_MIDNIGHT = Date.parse('2027-01-04T00:00:00+08:00');

export interface CampaignOptions {
  habits: Habits;
  /** The same seed plays the same campaign. */
  seed: number;
  /** Is asked after each day. */
  goesOn(diary: Diary, tables: Tables): boolean;
}

/** A new player on a new server, on a clock that moves only with what the player does. */
export async function playCampaign({
  habits,
  seed,
  goesOn,
}: CampaignOptions): Promise<{ diary: Diary; tables: Tables }> {
  // Jobs run before the request after which they are due: timers would run them at random moments.
  const server = await testServer({ random: seededRandom(seed), timers: false });
  const { tables, clock } = server.game;
  const controls = server.controls!;
  const midnight = FIRST_MIDNIGHT + (seed % 7) * DAY;
  const setClock = (time: number) => {
    clock.now = () => time;
  };
  const diary = new Diary();
  const random = seededRandom(seed + 1_000_000);

  async function playDay(): Promise<void> {
    const lastDone = new Map<string, number>();
    let last: Player | undefined;
    for (const [hour, minutes] of habits.visits) {
      const begin = midnight + diary.days.length * DAY + hour * HOUR;
      setClock(begin);
      const client = await TestClient.enter(server.port, 'campaign');
      const player: Player = new Player({
        ...{ habits, client, tables, diary, random, begin, lastDone, setClock },
        end: begin + minutes * MINUTE,
        playedBefore: last?.played ?? 0,
        payFor: orderId => void controls.confirmPayment(orderId),
      });
      await playVisit(player).catch(cause => {
        const { day, minute } = diary.moment(player);
        throw new Error(`Day ${day}, minute ${minute.toFixed(1)}: ${cause.message}`, { cause });
      });
      diary.endVisit(player);
      await client.close();
      // The server must have seen the player leave before time goes on.
      while (controls.online().some(({ connected }) => connected)) await new Promise(setImmediate);
      last = player;
    }
    diary.endDay(last!);
  }

  try {
    const [[firstHour]] = habits.visits as [[number, number]];
    for (const { id, openDays } of zoneGroups.flatMap(({ zones }) => zones)) {
      controls.setZone(id, { openTime: midnight + firstHour * HOUR - openDays * DAY });
    }
    do await playDay();
    while (goesOn(diary, tables));
    return { diary, tables };
  } finally {
    await server.stop();
  }
}
