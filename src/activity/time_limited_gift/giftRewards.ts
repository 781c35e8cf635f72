import { EAcitivityGiftType } from '../../core/Enums';
import { ActivityGiftCFGUtils } from '../registry/ActivityGiftUtils';
import { ActivityOptionalGiftCFGUtils } from './ActivityOptionalGiftCFGUtils';

const { NORMAL, OPTIONAL } = EAcitivityGiftType;

export interface GiftItem {
  Id: number;
  num: number;
}

/** One place among the rewards of a pack. */
export interface RewardEntry {
  giftType: EAcitivityGiftType;
  /** Nothing while a group has no choice. */
  reward: GiftItem | undefined;
  optionalId?: number;
}

/** By the id of a choice group, the index of the chosen item. */
export type Choices = Map<number, number>;

export const optionsOf = (groupId: number): GiftItem[] =>
  ActivityOptionalGiftCFGUtils.getCFGById(groupId)?.Reward ?? [];

/** The fixed rewards of a pack, with its choice groups at their places. */
export function rewardEntries(giftId: number, choices: Choices): RewardEntry[] {
  const entries = ActivityGiftCFGUtils.getCFGGiftBuyReward(giftId).map(
    (reward): RewardEntry => ({ giftType: NORMAL, reward }),
  );
  if (ActivityGiftCFGUtils.getCFGGiftType(giftId) !== OPTIONAL) return entries;
  for (const { pos, Id } of ActivityGiftCFGUtils.getCFGGiftOptionalReward(giftId)) {
    entries.splice(pos - 1, 0, { giftType: OPTIONAL, optionalId: Id, reward: optionsOf(Id)[choices.get(Id) ?? -1] });
  }
  return entries;
}
