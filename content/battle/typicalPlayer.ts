import type { BattleSide } from '../../src/battle/sim';
import { BASE_ATTR } from '../../src/core/Enums';
import { cards, heroes, pets } from './cast';
import { stageLevels } from './heroes';
import { playerAt } from './strength';

/** The steps by which pets and cards have opened. */
const FIRST_PET = 5;
const FIRST_CARD = 11;
/** Three cards of each quality stand for all. */
const usualCards = cards.filter(({ id }) => id % 100 <= 3);

/** What a player who neither hurries nor dawdles brings to a step of the adventure. Enemies are tuned against it. */
export function typicalPlayer(step: number, heroId = 110001): BattleSide {
  const { rate, ...base } = playerAt(step);
  const { vampRate, critRate, avoidRate, comboRate, counterRate, stunRate } = BASE_ATTR;
  const attributes = [
    ...Object.entries(base).map(([name, value]) => ({ key: BASE_ATTR[name as keyof typeof base], value })),
    ...[critRate, avoidRate, comboRate, counterRate].map(key => ({ key, value: rate })),
    ...[vampRate, stunRate].map(key => ({ key, value: Math.round(rate / 3) })),
    { key: BASE_ATTR.maxMp, value: 1 },
  ];
  // By step 100 the player has everything, however many chapters follow.
  const progress = Math.min(1, step / 100);
  const { quality } = heroes.find(({ id }) => id === heroId)!;
  const stage = Math.ceil(progress * 5 * (quality - 1));
  const group = 23000 + (heroId % 100) * 10;
  const heroSkills = stageLevels(quality, stage).flatMap((level, place) =>
    level > 0 ? [(group + place + 1) * 100 + level] : [],
  );
  const pet = pets[Math.min(pets.length - 1, Math.floor(progress * pets.length))]!;
  const slots = step < FIRST_CARD ? 0 : step < 45 ? 1 : step < 55 ? 2 : 3;
  const best = Math.min(usualCards.length, 3 + Math.floor(progress * 12));
  const lineup = usualCards
    .slice(Math.max(0, best - slots), best)
    .map(({ id }) => ({ key: id, val: 1 + Math.floor(progress * 4) }));
  return {
    npcId: heroId,
    attributes,
    skills: { heroSkills, cards: lineup },
    pet: step < FIRST_PET ? undefined : { configId: pet.id, level: 1 + step },
  };
}
