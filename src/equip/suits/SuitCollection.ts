import { TableHelper } from '../../core/TableHelper';
import type { RowOf } from '../../core/tables';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';
import { WornEquipment } from '../worn/WornEquipment';

/** The numbers of active pieces at which a suit has its effects. */
const suitSteps = [3, 5, 8] as const;

type SuitRow = RowOf<'SuitCfg'>;
type SuitRecord = Pick<serverproto.SuitData, 'suitId' | 'suitActive'>;

/** The part of `EquipData` that knows the suits: what is collected, active and worn, and the skills that this gives. */
export class SuitCollection extends WornEquipment {
  suitData = new Map<number, serverproto.SuitData>();
  /** 0 while no suit is worn. */
  usedSuitId = 0;
  /** The player has switched off the question before a suit is worn. */
  suitWearConfirm = false;

  /** All suits in the order of the cabinet. */
  get suitIds(): number[] {
    return TableHelper.getTable('SuitCfg')?.keys.map(Number) ?? [];
  }

  /** The effects of a suit, one row for each number of pieces that brings one. */
  getSuitInfo(suitId: number): SuitRow[] {
    return TableHelper.getTable('SuitCfg')?.getSuitsById(suitId) ?? [];
  }

  /** The slots in which the role wears pieces of a suit. */
  getSuitIds(suitId: number): number[] {
    return this.equips.filter(piece => piece.suitId === suitId).map(({ equipType }) => equipType);
  }

  /** How many pieces of its suit the role would wear with this one. */
  suitCountWith({ suitId = 0, equipType }: { suitId?: number; equipType: number }): number {
    return new Set([...this.getSuitIds(suitId), equipType]).size;
  }

  getSuitIcon(name: string): string {
    return `Suit/${name}`;
  }

  getSuit(suitId: number): serverproto.SuitData | undefined {
    return this.suitData.get(suitId);
  }

  /** Nothing while the piece of that slot is not collected. */
  getSuitPos(suitId: number, slot: number): serverproto.EquipSuit | undefined {
    return this.getSuit(suitId)?.suitList.find(({ equipType }) => equipType === slot);
  }

  getSuitAciveNum(suitId: number): number {
    return this.getSuit(suitId)?.suitList.filter(({ active }) => active).length ?? 0;
  }

  /** Whether no suit is worn although this one, or any, has an active effect. */
  canWearSuit(suitId?: number): boolean {
    if (this.usedSuitId) return false;
    const suits = suitId ? [this.getSuit(suitId)] : [...this.suitData.values()];
    return suits.some(suit => Boolean(suit?.suitActive.length));
  }

  // Requests

  activeSuitEquip(suitId: number, slot: number): Promise<serverproto.SCEquipSuitActiveAck> {
    return request('EQUIP_SUIT_ACTIVE', { suitId, suitType: slot });
  }

  activeSuit(suitId: number, suitCount: number): Promise<serverproto.SCEquipSuitCountActiveAck> {
    return request('EQUIP_SUIT_COUNT_ACTIVE', { suitId, suitCount });
  }

  /** 0 takes the worn suit off. */
  wearSuit(suitId: number): Promise<serverproto.SCEquipSuitUseAck> {
    return request('EQUIP_SUIT_USE', { suitId });
  }

  // Skills for battles

  /** Those of the worn suit, or else all that the worn pieces reach. An opponent's: `suitSkillByIds`. */
  suitSkill(): RowOf<'SkillCfg'>[] {
    const worn = this.getSuit(this.usedSuitId);
    if (worn) return skillsOf(this.activeEffects(worn));
    const suits = new Set(this.equips.flatMap(({ suitId }) => suitId || []));
    return skillsOf([...suits].flatMap(suitId => this.reachedEffects(suitId, this.getSuitIds(suitId).length)));
  }

  private activeEffects({ suitId, suitActive }: SuitRecord): SuitRow[] {
    return suitActive.flatMap(count => this.getSuitInfo(suitId).filter(({ config }) => config.SuitNum === count));
  }

  private reachedEffects(suitId: number, pieces: number): SuitRow[] {
    return this.getSuitInfo(suitId).filter(({ config }) => config.SuitNum <= pieces);
  }

  // Red points

  suitRedPoint(): boolean {
    return [...this.suitData.keys()].some(this.suitWaits, this);
  }

  /** Whether something waits in the suits before a place of the cabinet, */
  suitWearPrev(index: number): boolean {
    return this.suitIds.slice(0, index).some(this.suitWaits, this);
  }

  /** and after it. */
  suitWearNext(index: number): boolean {
    return this.suitIds.slice(index + 1).some(this.suitWaits, this);
  }

  /** A piece or an effect can be activated, or the suit can be put on. */
  private suitWaits(suitId: number): boolean {
    const suit = this.getSuit(suitId);
    if (!suit) return false;
    const next = suitSteps[suit.suitActive.length] ?? Number.POSITIVE_INFINITY;
    return (
      suit.suitList.some(({ active }) => !active) || this.getSuitAciveNum(suitId) >= next || this.canWearSuit(suitId)
    );
  }
}

function skillsOf(effects: readonly SuitRow[]): RowOf<'SkillCfg'>[] {
  return effects.flatMap(({ suitSkills }) => suitSkills.flatMap(skill => skill ?? []));
}
