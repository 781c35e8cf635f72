import { EItemId, ESeasonType, EShopId, PayGoodsQuota } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import type { Content, ContentRow } from '../content';
import { packFor, payGood, worthOf } from '../shop/prices';
import { give, neat, range } from '../write';
import { type SeasonEntry, seasons, seasonsOfType } from './seasons';

const { PET_BATTLE, CARD_BATTLE, GOBLIN, PET_SCHEDULE, SEASON5, SEASON6, SEASON7 } = ESeasonType;
const { spar, runeCard, petexp, petrune, starInk, heroDrawTicket, mountManual, speedcrystal } = EItemId;

/** Card calls cost 80 percent during a card battle. */
const CARD_DISCOUNT = give([serverproto.Privilege.Season_Card_Discount, 80]);

/**
 * What the rewards of each type mostly consist of. Cards and talents fight once a season: new ones bring further fights,
 * and `main` draws them. Tokens come back faster than anybody can use them, so no offer holds any.
 */
const goods: Record<ESeasonType, { main: number; side: number }> = {
  [PET_BATTLE]: { main: petrune, side: petexp },
  [CARD_BATTLE]: { main: runeCard, side: speedcrystal },
  [GOBLIN]: { main: heroDrawTicket, side: mountManual },
  [PET_SCHEDULE]: { main: petrune, side: petexp },
  [SEASON5]: { main: runeCard, side: speedcrystal },
  [SEASON6]: { main: starInk, side: speedcrystal },
  [SEASON7]: { main: starInk, side: speedcrystal },
};

/** Slot 1 is the scenery of the season's own pages, slot 6 the banner of the gift page. */
function backgrounds({ type, look }: SeasonEntry): string {
  const plain = type === PET_BATTLE || type === CARD_BATTLE || type === GOBLIN;
  return plain ? '' : `1:bg_season_${look};6:img_season_banner_${look}`;
}

const SeasonCfg = seasons.map(
  (season): ContentRow<'SeasonCfg'> => ({
    Id: season.id,
    Name: season.name,
    Type: season.type,
    Banner: `ic_main_event_${season.look}`,
    Preview: `img_season_preview_${season.look}`,
    NextActivityId: season.next,
    BGImage: backgrounds(season),
    Rule: season.rule,
    Privilege: season.type === CARD_BATTLE ? CARD_DISCOUNT : '',
    ShopType: season.type === GOBLIN ? EShopId.goblin : 0,
  }),
);

// Gift packs

const { day, life } = PayGoodsQuota;
/** The crusade buys its supplies with `badges`. Purchases and open orders are kept by the id, which never changes. */
const packs: [id: number, name: string, yuan: number, quota: number, limit: number, badges: number][] = [
  [1, '每日补给', 0, day, 1, 100],
  [2, '启程礼包', 6, day, 1, 200],
  [3, '助力礼包', 18, day, 3, 300],
  [4, '进阶礼包', 30, day, 3, 500],
  [5, '精英礼包', 68, day, 3, 1000],
  [6, '豪华礼包', 128, life, 5, 1800],
  [7, '至尊礼包', 328, life, 5, 4000],
  [8, '传奇礼包', 648, life, 5, 8000],
];
/** Before the ids of their `PayGoodCfg` rows. */
const PAY_GOODS = 7099;

const SeasonPetGiftCfg = seasons.flatMap(({ id, type }) =>
  packs.map(([pack, Name, RMB, quota, limit, badges], index): ContentRow<'SeasonPetGiftCfg'> => {
    const { main, side } = goods[type];
    const contents = [
      RMB ? packFor(RMB, [main, 3], [side, 1]) : give({ spar: 20 }, worthOf(40, [side, 1])),
      type === PET_BATTLE && give({ season1_badge: badges }),
    ];
    return {
      Id: id * 100 + pack,
      SeasonId: id,
      SortId: index + 1,
      Name,
      RMB,
      Limit: give([quota, limit]),
      BuyReward: contents.filter(Boolean).join(';'),
      PayGoodId: RMB && PAY_GOODS + pack,
    };
  }),
);

const PayGoodCfg = packs.flatMap(([pack, name, yuan]) =>
  yuan ? payGood(PAY_GOODS + pack, `赛季${name}`, serverproto.PayGoodsType.EPayType_SeasonGift, yuan) : [],
);

// Rank rewards

const tiers: [first: number, last: number, crystals: number][] = [
  [1, 1, 9000],
  [2, 2, 7000],
  [3, 3, 5600],
  [4, 5, 4400],
  [6, 10, 3400],
  [11, 20, 2600],
  [21, 50, 1900],
  [51, 100, 1300],
  [101, 200, 900],
  [201, 2000, 500],
];
/** The first goblin season is no contest. */
const UNRANKED = 1003;

const SeasonPetRankCfg = seasons
  .filter(({ id }) => id !== UNRANKED)
  .flatMap(({ id, type }) =>
    tiers.map(([first, last, crystals], index) => ({
      Id: id * 100 + index + 1,
      SeasonId: id,
      Rank: give([first, last]),
      Reward: worthOf(crystals, { spar: 2 }, [goods[type].main, 4], [goods[type].side, 1]),
    })),
  );

// Schedule rewards

const TABS = 8;
const ROWS = 6;

/** From `first` to `last`, ever further apart. `step` counts from 0. */
const curve = (first: number, last: number) => (step: number) =>
  Math.round((first * (step + 1) + (last - first * TABS * ROWS) * (step / (TABS * ROWS - 1)) ** 2.6) / 50) * 50;

const crystalSteps = [500, 1500, 3000, 5000, 7500, 10000];

/** The item that stands for the score, and the score of each row. */
const ladders: [type: ESeasonType, scoreItem: number, limit: (step: number) => number][] = [
  [GOBLIN, spar, step => 10000 * Math.floor(step / ROWS) + crystalSteps[step % ROWS]!],
  [PET_SCHEDULE, 32, curve(500, 300_000)],
  [SEASON5, EItemId.seasonCardBattleScore, curve(300, 150_000)],
  [SEASON7, 39, curve(1000, 480_000)],
];

const SeasonScheduleCfg = ladders.flatMap(([type, scoreItem, limit]) =>
  seasonsOfType(type).flatMap(({ id }) =>
    range(0, TABS * ROWS - 1).map((step): ContentRow<'SeasonScheduleCfg'> => {
      const { main, side } = goods[type];
      const Tab = Math.floor(step / ROWS) + 1;
      const crystals = neat(160 + 60 * Tab + 20 * (step % ROWS));
      // Players who are rewarded for spending crystals get none back.
      const common = type === GOBLIN ? speedcrystal : spar;
      const isLast = step % ROWS === ROWS - 1;
      return {
        Id: id * 100 + step + 1,
        SeasonId: id,
        Tab,
        Limit: give([scoreItem, limit(step)]),
        Reward: step % 2 ? worthOf(crystals, [main, 3], { stamina: 1 }) : worthOf(crystals / 2, [common, 1], [side, 1]),
        SpecialReward: isLast ? worthOf(900 + 400 * Tab, [main, 5], [common, 2], [side, 1], { coin: 1 }) : '',
      };
    }),
  ),
);

export default { SeasonCfg, SeasonPetGiftCfg, PayGoodCfg, SeasonPetRankCfg, SeasonScheduleCfg } satisfies Content;
