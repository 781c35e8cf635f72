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

const K = GUIDE_KEY;

/** The ways that the guide leads, by group. Groups 1 to 99 also serve tasks and item sources. */
const groups: Record<number, Step[]> = {
  // The finger stays for a few blows.
  1: [{ key: K.mainBtnStakequick }, { key: K.mainBtnStakequick }, { key: K.mainBtnStakequick }],
  2: [{ key: K.mainVenture }, { key: K.ventureChallenge }],
  3: [{ key: K.mainFransfer }, { key: K.fransferTransfer }],
  // Shown when a player has not touched anything for a while.
  4: [{ key: K.mainTask }],
  // What a defeat advises beside group 1: the anvil and the pet.
  5: [{ key: K.mainStakelv }, { key: K.stakelvLvup }],
  18: [{ key: K.mainPet }, { key: K.petLvup }],
  6: [{ key: K.mainChallenge }, { key: K.challengeJjc }],
  7: [{ key: K.mainStakelv }, { key: K.stakelvLvup }],
  // The territory: a cart, a new worker, other homes.
  8: [{ key: K.mainHome }, { key: K.homeTerritory }, { key: K.territoryMaterial }, { key: K.materialCollect }],
  25: [{ key: K.mainHome }, { key: K.homeTerritory }, { key: K.territoryPeon }, { key: K.peonBuy }],
  26: [{ key: K.mainHome }, { key: K.homeTerritory }, { key: K.territoryExplore }],
  9: [{ key: K.mainPet }, { key: K.petSummon }, { key: K.petBuy }],
  10: [{ key: K.mainCard }, { key: K.cardSummon }, { key: K.summonSingle }],
  11: [{ key: K.mainMount }, { key: K.mountLvup }],
  13: [{ key: K.mainChallenge }, { key: K.challengeTower }, { key: K.towerChallenge }],
  15: [{ key: K.mainChallenge }, { key: K.challengeBoss }],
  22: [{ key: K.mainFish }, { key: K.fishFishbtn }],
  24: [{ key: K.homeBoss }, { key: K.bossSummon }],
  // The team: a gift for a partner, the feast, and the first partner and first feast step by step.
  27: [{ key: K.mainHome }, { key: K.homeBrigade }, { key: K.brigadePartner }, { key: K.partnerGift }],
  28: [{ key: K.mainHome }, { key: K.homeBrigade }, { key: K.brigadeParty }],
  42: [{ key: K.mainHome }, { key: K.homeBrigade }, { key: K.brigadePartner }, { key: K.partnerUnlock }],
  44: [K.mainHome, K.homeBrigade, K.brigadeParty, K.partyChoose, K.chooseFirst, K.chooseClose, K.partyStart].map(
    key => ({ key }),
  ),
  29: [{ key: K.mainGuild }],
  31: [{ key: K.mainCard }, { key: K.cardFirst }, { key: K.cardActive }],
  32: [{ key: K.mainChallenge }, { key: K.challengeWorldboss }, { key: K.worldbossChallenge }],
  33: [{ key: K.mainPet }, { key: K.petUp }],
  35: [{ key: K.mainPet }, { key: K.petLvup }],
  38: [{ key: K.mainAuto }],
  50: [{ key: K.mainHome }, { key: K.homePub }, { key: K.pubSinglesummon }],
  // From the hub to a place in the mine's ruin.
  63: [K.mainChallenge, K.challengeStorm, K.stormBtnruins, K.stormRuins, K.ruinsOccupy].map(key => ({ key })),
  // The season's entrance, and the quick crusade while the pet crusade runs.
  61: [{ key: K.mainSeason }, { key: K.season1Quick }],
  62: [{ key: K.mainSeason }],
  // Talents: the summon, the first book from its draw into battle, and the books.
  70: [{ key: K.mainTalent }, { key: K.talentSummon }],
  72: [K.mainTalent, K.talentSummon, K.talentAward, K.summonExit, K.summonOut, K.choiceTalent, K.talentFight].map(
    key => ({ key }),
  ),
  74: [{ key: K.mainTalent }, { key: K.choiceTalent }],
  77: [{ key: K.mainCard }, { key: K.cardJihuo }],
  // A new player's first blow, first piece of equipment and first reward.
  104: [
    { key: K.mainBtnStake, forced: true, before: 100001 },
    { key: K.equipWear, forced: true, before: 100002 },
    { key: K.mainTask, forced: true, before: 100003 },
    { key: K.taskClose, forced: true, unshaded: true, after: 100004 },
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
