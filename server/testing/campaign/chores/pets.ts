import { EGlobalId, EItemId, EUnlockId } from '../../../../src/core/Enums';
import { serverproto } from '../../../../src/net/schema';
import { BattleOpt, HELP_POSITIONS, RefreshStyle } from '../../../../src/pet/petRules';
import { amounts } from '../../../features/items';
import type { Chore, Player } from '../Player';
import { Seconds } from '../pace';
import { best } from '../power';

const { TaskEvent } = serverproto;
type Pet = serverproto.PetData;

/** Soul stones above which new offers are paid for: enough for a legendary pet is kept. */
const STONES_KEPT = 320;

const kindOf = ({ tables }: Player, { configId }: Pick<Pet, 'configId'>) => tables.row('PetCfg', configId)!;
const fighterOf = ({ records: { rolePet } }: Player): Pet | undefined => rolePet.pet[rolePet.battlePet];

/** The player's pets, the best first. An awakened one always comes before the others. */
function ranked(player: Player): Pet[] {
  const worth = (pet: Pet) => 1e7 * pet.wakeLv + 1e6 * kindOf(player, pet).Quality + 1e3 * pet.starLevel + pet.level;
  return Object.values(player.records.rolePet.pet).sort((a, b) => worth(b) - worth(a));
}

/** Feeds twins to the better one, and lets the worst pet go when the slots are full. */
async function makeRoom(player: Player): Promise<void> {
  const { battlePet, helpLineup } = player.records.rolePet;
  const isFree = ({ petId }: Pet) => petId !== battlePet && !helpLineup.includes(petId);
  for (const twin of ranked(player).filter(isFree)) {
    const kept = ranked(player).find(({ configId }) => configId === twin.configId)!;
    if (kept.petId === twin.petId || kept.starLevel >= player.tables.globalNumber(EGlobalId.maxPetStars)) continue;
    await player.ask('PET_GOBBLE', { petId: kept.petId, targetId: twin.petId }, Seconds.compare);
  }
  const worst = ranked(player).findLast(isFree);
  if (!worst || ranked(player).length < player.records.rolePet.posUnlock) return;
  await player.ask('PET_FREE', { petId: worst.petId }, Seconds.claim);
}

/** Buys what the main task asks for, twins of the fighter, and pets that are better or of the best qualities. */
async function shop(player: Player): Promise<void> {
  for (;;) {
    const { refreshPet, refreshPetBuy, freeRefreshCount, posUnlock } = player.records.rolePet;
    const fighter = fighterOf(player);
    const least = fighter ? Math.min(4, kindOf(player, fighter).Quality + 1) : 0;
    const isAsked = player.isAsked(TaskEvent.Summon_Pet_Count, TaskEvent.Summon_Pet_No_Acc);
    const offers = refreshPet
      .map((configId, pos) => ({ pos, ...kindOf(player, { configId }) }))
      .filter(({ pos, Buy }) => !refreshPetBuy.includes(pos) && player.canPay(Buy))
      .filter(({ Id, Quality }) => isAsked || Quality >= least || Id === fighter?.configId);
    const offer = best(offers, ({ Quality }) => (isAsked && fighter ? -Quality : Quality));
    const stones = player.owned(EItemId.petrune);
    if (offer && ranked(player).length < posUnlock) {
      await player.ask('PET_BUY', { pos: offer.pos }, Seconds.claim);
      await makeRoom(player);
      if (!fighter) return;
    } else if (player.habits.videos && freeRefreshCount && (isAsked || stones >= STONES_KEPT / 2)) {
      await player.ask('PET_REFRESH', { style: RefreshStyle.free }, player.videoSeconds);
    } else if (stones > (isAsked ? STONES_KEPT / 8 : STONES_KEPT)) {
      await player.ask('PET_REFRESH', { style: RefreshStyle.paid }, Seconds.claim);
    } else return;
  }
}

async function lineUp(player: Player): Promise<void> {
  const [first, ...others] = ranked(player);
  const former = fighterOf(player);
  if (first && first.petId !== former?.petId) {
    await player.ask('PET_BATTLE', { petId: first.petId, opt: BattleOpt.on });
    const isWorthIt = former && former.level > 10 && player.canPay(player.tables.global(EGlobalId.petResetPrice));
    if (isWorthIt) await player.ask('PET_RESET', { petId: former.petId }, Seconds.claim);
  }
  if (!player.isOpen(EUnlockId.petHelp)) return;
  const { helpPosCount, helpLineup } = player.records.rolePet;
  const helpers = others.filter((pet, place) => others.findIndex(one => one.configId === pet.configId) === place);
  const petId = Array.from(
    { length: HELP_POSITIONS },
    (_, place) => (place < helpPosCount && helpers[place]?.petId) || 0,
  );
  if (petId.join() !== helpLineup.join()) await player.ask('PET_HELP', { petId }, Seconds.compare);
}

async function train(player: Player): Promise<void> {
  const { tables } = player;
  for (let pet = fighterOf(player); pet; pet = fighterOf(player)) {
    const { petId, level, starLevel, wakeLv, wakePassiveArr } = pet;
    const { Quality, AwakeGroup } = kindOf(player, pet);
    const potions = amounts(tables.row('PetLvCfg', level)!.Cost).find(({ key }) => key === Quality)?.value;
    const canWake =
      player.isOpen(EUnlockId.petAwakening) && starLevel >= tables.globalNumber(EGlobalId.minPetAwakenStars);
    if (potions && player.owned(EItemId.petexp) >= potions) await player.ask('PET_LEVEL_UP', { petId });
    else if (wakePassiveArr.length) await player.ask('PET_WAKE_CHOSE_ATT', { petId, idx: 0 }, Seconds.compare);
    else if (canWake && player.canPay(tables.find('PetAwakeCfg', { Group: AwakeGroup, Rank: wakeLv + 1 })?.Cost)) {
      await player.ask('PET_WAKE', { petId }, Seconds.claim);
    } else return;
  }
}

/** Everything goes into the one pet that fights. */
export const pets: Chore = async player => {
  if (!player.isOpen(EUnlockId.pets)) return;
  await makeRoom(player);
  if (player.isOpen(EUnlockId.petSummon)) await shop(player);
  await lineUp(player);
  if (!player.mainTask?.done) await train(player);
};
