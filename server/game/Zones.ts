import { EServerState } from '../../src/core/Enums';
import type { Records, Store } from '../store/Store';
import { DAY, HOUR } from './calendar';

/** One of the servers that a player can choose. All of them live in this process. */
export interface Zone {
  id: number;
  name: string;
  state: number;
  /** Milliseconds since 1970. */
  openTime: number;
  /** Listed for everyone. Others still find the players who have a role there. */
  visible: boolean;
  /** Used by the platforms to review the game. */
  review: boolean;
}

export interface ZoneGroup {
  id: number;
  name: string;
  zones: readonly { id: number; name: string; state?: number; openDays: number }[];
}

/** Days are counted from the first start of the server. */
export const zoneGroups: readonly ZoneGroup[] = [
  {
    id: 2,
    name: '星海',
    zones: [
      { id: 12, name: '萤火湖畔', openDays: 0 },
      { id: 11, name: '繁星渡口', openDays: 12 },
    ],
  },
  {
    id: 1,
    name: '晨曦',
    zones: [
      { id: 4, name: '落霞山谷', state: EServerState.MAINTAIN, openDays: 60 },
      { id: 3, name: '橡果小镇', state: EServerState.FULL, openDays: 75 },
      { id: 2, name: '微风平原', openDays: 90 },
      { id: 1, name: '初见森林', openDays: 120 },
    ],
  },
];

/** The zones and their states. */
export class Zones {
  /** What differs from the definition above. */
  private readonly records: Records<Partial<Zone>>;
  /** Every request asks for its zone's age. */
  private readonly cache = new Map<number, Readonly<Zone>>();

  constructor(store: Store) {
    this.records = store.records('zones');
    store.transaction(() => {
      const hour = Date.now() - (Date.now() % HOUR);
      for (const { id, openDays } of zoneGroups.flatMap(group => group.zones)) {
        if (!this.records.get(String(id))) this.records.set(String(id), { openTime: hour - openDays * DAY });
      }
    });
  }

  get(id: number): Readonly<Zone> | undefined {
    const cached = this.cache.get(id);
    if (cached) return cached;
    const defined = zoneGroups.flatMap(group => group.zones).find(zone => zone.id === id);
    if (!defined) return undefined;
    const { name, state = EServerState.NONE } = defined;
    const zone = { id, name, state, openTime: 0, visible: true, review: false, ...this.records.get(String(id)) };
    this.cache.set(id, zone);
    return zone;
  }

  /** Changes a zone, within a `commit` of the game. */
  set(id: number, changes: Partial<Zone>): void {
    this.cache.delete(id);
    this.records.change(String(id), zone => Object.assign(zone, changes));
  }
}
