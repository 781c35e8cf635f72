import { seededRandom } from '../../../src/battle/sim';
import { DAY, HOUR } from '../../game/calendar';
import type { Tables } from '../../game/Tables';
import { zoneGroups } from '../../game/Zones';
import { TestClient } from '../TestClient';
import { testServer } from '../testServer';
import { Diary } from './Diary';
import { Player } from './Player';
import { playDay } from './playDay';

/** A Monday at seven in the evening. Each seed begins on another day of the week. */
const FIRST_EVENING = Date.parse('2027-01-04T19:00:00+08:00');

export interface CampaignOptions {
  /** The same seed plays the same campaign. */
  seed: number;
  /** Is asked after each day. */
  goesOn(diary: Diary, tables: Tables): boolean;
}

/** A new player on a new server plays an hour every evening, on a clock that moves only with what he does. */
export async function playCampaign({ seed, goesOn }: CampaignOptions): Promise<{ diary: Diary; tables: Tables }> {
  const server = await testServer({ random: seededRandom(seed) });
  const { tables, clock } = server.game;
  const first = FIRST_EVENING + (seed % 7) * DAY;
  const setClock = (time: number) => {
    clock.now = () => time;
  };
  const diary = new Diary();
  const random = seededRandom(seed + 1_000_000);
  try {
    for (const { id, openDays } of zoneGroups.flatMap(({ zones }) => zones)) {
      server.controls!.setZone(id, { openTime: first - openDays * DAY });
    }
    do {
      const begin = first + diary.days.length * DAY;
      setClock(begin);
      const client = await TestClient.enter(server.port, 'campaign');
      const player = new Player({ client, tables, diary, random, begin, end: begin + HOUR, setClock });
      await playDay(player).catch(cause => {
        const { day, minute } = diary.moment(player);
        throw new Error(`Day ${day}, minute ${minute.toFixed(1)}: ${cause.message}`, { cause });
      });
      diary.endDay(player);
      await client.close();
      // The server must have seen him leave before the night begins.
      while (server.controls!.online().some(({ connected }) => connected)) await new Promise(setImmediate);
    } while (goesOn(diary, tables));
    return { diary, tables };
  } finally {
    await server.stop();
  }
}
