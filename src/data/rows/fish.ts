import { type KeyVal, pieces, strToKv, strToPair, strToServerKv, toNumber } from '../../core/cellText';
import type { Cells } from '../store/cells';
import { getTableRow } from '../store/lookups';
import { Row_Base } from '../store/Row_Base';

interface KeyValue {
  key: number;
  value: number;
}

const fishTypes: Readonly<Record<number, string>> = { 1: '小型鱼', 2: '中型鱼', 3: '大型鱼', 4: '水生物', 5: '杂物' };

export function fishTypeLabel(type: number): string | undefined {
  return fishTypes[type];
}

/** A level of the fish tank. */
export class Row_FishBoxCfg extends Row_Base<Cells<'FishBoxCfg'>> {
  /** Seats that this level adds, by fish type. */
  get Seat(): KeyValue[] {
    return this.once('Seat', () => strToServerKv(this.config.Seat));
  }

  /** Seats at this level, by fish type. */
  get SeatNum(): KeyValue[] {
    return this.once('SeatNum', () => strToServerKv(this.config.SeatNum));
  }

  /** Attributes that this level adds. */
  get LvAttr(): KeyVal[] {
    return this.once('LvAttr', () => strToKv(this.config.LvAttr));
  }
}

/** A level of the fish collection. */
export class Row_FishIdentificationCfg extends Row_Base<Cells<'FishIdentificationCfg'>> {
  /** Fish type and how many breeds of it must have been caught. */
  get condition(): KeyVal {
    return this.once('condition', () => strToPair(this.config.Condition));
  }

  get attr(): KeyVal[] {
    return this.once('attr', () => strToKv(this.config.Attr));
  }
}

export class Row_FishItemCfg extends Row_Base<Cells<'FishItemCfg'>> {
  get type(): string | undefined {
    return fishTypeLabel(this.config.Type);
  }
}

/** A level of the rod, with the odds of what bites. */
export class Row_FishRodCfg extends Row_Base<Cells<'FishRodCfg'>> {
  /** The odds of junk: the first entry. */
  get drop_sundries(): KeyVal[] {
    return this.once('drop_sundries', () => this.drops.slice(0, 1));
  }

  /** The odds of fish by their quality. */
  get drop_fish(): KeyVal[] {
    return this.once('drop_fish', () => this.drops.slice(1));
  }

  get weightSundries(): number {
    return sum(this.drop_sundries);
  }

  get weightFish(): number {
    return sum(this.drop_fish);
  }

  private get drops(): KeyVal[] {
    return strToKv(this.config.Drop);
  }
}

function sum(entries: KeyVal[]): number {
  return entries.reduce((total, { val }) => total + val, 0);
}

export class Row_FishPondLvCfg extends Row_Base<Cells<'FishPondLvCfg'>> {
  /** Pond experience that the next level needs, null on the last. */
  levelUpNeed(): KeyVal | null {
    return this.config.Exp ? strToPair(this.config.Exp) : null;
  }
}

export interface FishOrderTask {
  desc: string;
  target: number;
}

export class Row_FishOrderCfg extends Row_Base<Cells<'FishOrderCfg'>> {
  get tasks(): FishOrderTask[] {
    return this.once('tasks', () => pieces(this.config.Condition).map(orderTask));
  }
}

/** One wish of an order: its kind, a `FishTaskType`, says which of breed, quality, type and count follow. */
function orderTask(text: string): FishOrderTask {
  const [kind, a = Number.NaN, b = Number.NaN, c = Number.NaN] = text.split(':').map(toNumber);
  const catchOf = (count: number, what: string): FishOrderTask => ({ desc: `钓上${count}条${what}`, target: count });
  const quality = (id: number) => `${getTableRow('EquipQualityCfg', id)?.config.Des ?? ''}品质及以上的`;
  const breed = (id: number) => getTableRow('FishItemCfg', id, 'Breed')?.config.Name ?? '';
  switch (kind) {
    case 1:
      return catchOf(c, quality(b) + breed(a));
    case 2:
      return catchOf(b, breed(a));
    case 3:
      return catchOf(b, `${quality(a)}任意品种鱼`);
    case 4:
      return catchOf(b, fishTypeLabel(a) ?? '');
    case 5:
      return catchOf(c, quality(b) + (fishTypeLabel(a) ?? ''));
    default:
      return { desc: '', target: 0 };
  }
}
