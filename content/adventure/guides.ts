import { GUIDE_KEY } from '../../src/core/Enums';
import type { ContentRow } from '../content';
import { introductionGroup, storiesOf } from './introductions';
import { guidedFunctions } from './unlocks';

interface Step {
  key: GUIDE_KEY;
  /** Only this button can be touched until the step is done. */
  forced?: boolean;
  /** A forced step that leaves the screen as bright as it is. */
  unshaded?: boolean;
  /** Dialogues before and after. */
  before?: number;
  after?: number;
}

const { KEY_1, KEY_2, KEY_3, KEY_4, KEY_5, KEY_6, KEY_7, KEY_8, KEY_9, KEY_10, KEY_11, KEY_12, KEY_13, KEY_14 } =
  GUIDE_KEY;
const { KEY_15, KEY_16, KEY_17, KEY_18, KEY_21, KEY_22, KEY_23, KEY_27, KEY_28, KEY_29, KEY_34 } = GUIDE_KEY;
const { KEY_36, KEY_37, KEY_38, KEY_39, KEY_40, KEY_49, KEY_50, KEY_51, KEY_52, KEY_53, KEY_60, KEY_70, KEY_71 } =
  GUIDE_KEY;

/** The ways that the guide leads, by group. Groups 1 to 99 also serve tasks and item sources. */
const groups: Record<number, Step[]> = {
  // The finger stays for a few blows.
  1: [{ key: KEY_60 }, { key: KEY_60 }, { key: KEY_60 }],
  2: [{ key: KEY_2 }, { key: KEY_3 }],
  3: [{ key: KEY_4 }, { key: KEY_5 }],
  // Shown when a player has not touched anything for a while.
  4: [{ key: KEY_6 }],
  // What a defeat advises beside group 1: the anvil and the pet.
  5: [{ key: KEY_7 }, { key: KEY_8 }],
  18: [{ key: KEY_29 }, { key: GUIDE_KEY.KEY_35 }],
  6: [{ key: KEY_9 }, { key: KEY_10 }],
  7: [{ key: KEY_7 }, { key: KEY_8 }],
  // The territory: a cart, a new worker, other homes.
  8: [{ key: KEY_21 }, { key: KEY_22 }, { key: KEY_23 }, { key: GUIDE_KEY.KEY_30 }],
  25: [{ key: KEY_21 }, { key: KEY_22 }, { key: GUIDE_KEY.KEY_24 }, { key: GUIDE_KEY.KEY_25 }],
  26: [{ key: KEY_21 }, { key: KEY_22 }, { key: GUIDE_KEY.KEY_26 }],
  9: [{ key: KEY_29 }, { key: KEY_34 }],
  10: [{ key: KEY_16 }, { key: KEY_17 }, { key: GUIDE_KEY.KEY_55 }],
  11: [{ key: KEY_11 }, { key: KEY_12 }],
  13: [{ key: KEY_9 }, { key: KEY_13 }, { key: KEY_14 }],
  15: [{ key: KEY_9 }, { key: KEY_15 }],
  22: [{ key: KEY_39 }, { key: KEY_40 }],
  24: [{ key: KEY_37 }, { key: KEY_49 }],
  // The team: a gift for a partner, the feast, and the first partner and first feast step by step.
  27: [{ key: KEY_21 }, { key: KEY_27 }, { key: KEY_28 }, { key: GUIDE_KEY.KEY_43 }],
  28: [{ key: KEY_21 }, { key: KEY_27 }, { key: GUIDE_KEY.KEY_44 }],
  42: [{ key: KEY_21 }, { key: KEY_27 }, { key: KEY_28 }, { key: GUIDE_KEY.KEY_42 }],
  44: [KEY_21, KEY_27, GUIDE_KEY.KEY_44, GUIDE_KEY.KEY_45, GUIDE_KEY.KEY_46, GUIDE_KEY.KEY_47, GUIDE_KEY.KEY_48].map(
    key => ({ key }),
  ),
  29: [{ key: KEY_36 }],
  31: [{ key: KEY_16 }, { key: GUIDE_KEY.KEY_31 }, { key: GUIDE_KEY.KEY_57 }],
  32: [{ key: KEY_9 }, { key: KEY_52 }, { key: KEY_53 }],
  33: [{ key: KEY_29 }, { key: GUIDE_KEY.KEY_33 }],
  35: [{ key: KEY_29 }, { key: GUIDE_KEY.KEY_35 }],
  38: [{ key: KEY_38 }],
  50: [{ key: KEY_21 }, { key: KEY_50 }, { key: KEY_51 }],
  // From the hub to a place in the mine's ruin.
  63: [KEY_9, GUIDE_KEY.KEY_63, GUIDE_KEY.KEY_64, GUIDE_KEY.KEY_65, GUIDE_KEY.KEY_66].map(key => ({ key })),
  // The season's entrance, and the quick crusade while the pet crusade runs.
  61: [{ key: GUIDE_KEY.KEY_61 }, { key: GUIDE_KEY.KEY_62 }],
  // Talents: the summon, the first book from its draw into battle, and the books.
  70: [{ key: KEY_70 }, { key: KEY_71 }],
  72: [KEY_70, KEY_71, GUIDE_KEY.KEY_72, GUIDE_KEY.KEY_73, GUIDE_KEY.KEY_76, GUIDE_KEY.KEY_74, GUIDE_KEY.KEY_75].map(
    key => ({ key }),
  ),
  74: [{ key: KEY_70 }, { key: GUIDE_KEY.KEY_74 }],
  77: [{ key: KEY_16 }, { key: GUIDE_KEY.KEY_77 }],
  // A new player's first blow, first piece of equipment and first reward.
  104: [
    { key: KEY_1, forced: true, before: 100001 },
    { key: KEY_18, forced: true, before: 100002 },
    { key: KEY_6, forced: true, before: 100003 },
    { key: GUIDE_KEY.KEY_54, forced: true, unshaded: true, after: 100004 },
  ],
};

for (const { unlockId, guide } of guidedFunctions) {
  const { first, last } = storiesOf(unlockId);
  if (!first) continue;
  groups[introductionGroup(unlockId)] = groups[guide]!.map((step, index, steps) => ({
    ...step,
    before: index === 0 ? first : index === steps.length - 1 ? last : 0,
  }));
}

export const ForceGuideCfg: ContentRow<'ForceGuideCfg'>[] = Object.entries(groups).flatMap(([group, steps]) =>
  steps.map(({ key, forced, unshaded, before, after }, index) => ({
    Id: Number(group) * 100 + index + 1,
    Group: Number(group),
    PathId: key,
    Type: forced ? 1 : 0,
    FingerType: unshaded ? 1 : 0,
    FrontStory: before ?? 0,
    AfterStory: after ?? 0,
  })),
);
