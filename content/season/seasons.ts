import { ESeasonType } from '../../src/core/Enums';

const { PET_BATTLE, CARD_BATTLE, GOBLIN, PET_SCHEDULE, SEASON5, SEASON6, SEASON7 } = ESeasonType;

/** What seasons of one name have in common. `look` is the word in the names of their pictures. */
const themes = {
  expedition: { name: '随从远征', rule: 'SeasonPet_1001' },
  card: { name: '卡片激斗', rule: 'SeasonCard_1002' },
  goblin: { name: '地精消耗', rule: 'Season3_1003' },
  silver: { name: '银月远征', rule: 'Season4_1004' },
  shadow: { name: '暗影神殿', rule: 'Season5_1006' },
  naga: { name: '娜迦神殿', rule: 'Season5_1006' },
  noah: { name: '诺阿神庙', rule: 'Season5_1006' },
  training: { name: '训练季', rule: 'Season6_1012' },
};

export type SeasonLook = keyof typeof themes;

/** In the order in which they run, one a week. The first seven weeks show every type. */
const calendar: [id: number, type: ESeasonType, look: SeasonLook][] = [
  [1001, PET_BATTLE, 'expedition'],
  [1002, CARD_BATTLE, 'card'],
  [1003, GOBLIN, 'goblin'],
  [1004, PET_SCHEDULE, 'silver'],
  [1012, SEASON6, 'training'],
  [1006, SEASON5, 'shadow'],
  [1013, SEASON7, 'training'],
  [1005, PET_SCHEDULE, 'silver'],
  [1007, SEASON5, 'naga'],
  [1015, GOBLIN, 'goblin'],
  [1010, SEASON5, 'noah'],
  [1008, PET_SCHEDULE, 'silver'],
  [1018, CARD_BATTLE, 'card'],
  [1016, GOBLIN, 'goblin'],
  [1011, SEASON5, 'shadow'],
  [1009, PET_SCHEDULE, 'silver'],
  [1019, SEASON5, 'naga'],
  [1014, SEASON7, 'training'],
  [1020, SEASON5, 'noah'],
  [1017, GOBLIN, 'goblin'],
];

export const seasons = calendar
  .map(([id, type, look], index) => ({
    id,
    type,
    look,
    ...themes[look],
    next: (calendar[index + 1] ?? calendar[0]!)[0],
  }))
  .sort((a, b) => a.id - b.id);

export type SeasonEntry = (typeof seasons)[number];

export const seasonsOfType = (...types: ESeasonType[]): SeasonEntry[] =>
  seasons.filter(({ type }) => types.includes(type));
