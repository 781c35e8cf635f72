import { EItemId, EItemType, EUnlockId } from '../../src/core/Enums';
import { qualityOf } from '../../src/mount_card/card/cardRules';
import { fromLevel } from '../adventure/unlocks';
import { cards, heroes, pets } from '../battle/cast';
import { talents } from '../battle/talents';
import type { ContentRow } from '../content';
import { worthOf } from '../shop/prices';
import { drops, give, range } from '../write';

type Item = ContentRow<'ItemCfg'>;

/** `Items/item_NAME` is the picture, `Common/ic_res_NAME` the small one beside prices and in texts. */
function item(
  Id: number,
  name: string,
  Quality: number,
  Name: string,
  Describe: string,
  more: Partial<Item> = {},
): Item {
  const ResType = Id < 100 ? Id : EItemType.normal;
  const small = Id < 100 || more.MiniIcon === 'small';
  return {
    Id,
    Name,
    ResType,
    Quality,
    Icon: `Items/item_${name}`,
    Describe,
    ...more,
    MiniIcon: small ? `Common/ic_res_${name}` : `Items/item_${name}`,
  };
}

const small = { MiniIcon: 'small' };
/** For a box: the bag shows a red point until it is opened. */
const unopened = { NeedRP: '1' };
/** For what the player gains but does not own: its details name no count. */
const uncounted = { OwnNum: 1 };

/** Currencies, points and counters. Their class is their own id, except for the two kinds of battle tickets. */
const currencies: Item[] = [
  item(EItemId.coin, 'gold', 2, '金币', '星野大陆通用的货币，打造与升级都离不开它', { ItemJump: '1;2' }),
  item(EItemId.spar, 'spar', 4, '晶石', '凝结着星光的珍贵结晶，商人们都很喜欢', { ItemJump: '3' }),
  item(EItemId.exp, 'exp', 2, '经验', '冒险中积累的经验，可提升角色等级', { ...uncounted, ItemJump: '1;2' }),
  item(EItemId.stamina, 'stamina', 3, '体力', '睡饱了才有的干劲，与魔物切磋时消耗', { ItemJump: '2;7' }),
  item(EItemId.ticket, 'arena_ticket', 3, '挑战券', '在竞技场向其他冒险者发起挑战', { ItemJump: '17' }),
  item(EItemId.runeCard, 'rune_slate', 4, '祈愿石板', '刻着古老祝福的石板，可召唤符文卡'),
  item(EItemId.dust, 'dust', 3, '魔尘', '符文卡化作的闪亮粉尘，可在魔尘商店兑换符文石', { ItemJump: '18' }),
  item(EItemId.homematerials, 'timber', 3, '领地物资', '带着木屑香的木料与石料，可提升领地等级', { ItemJump: '7' }),
  item(EItemId.petexp, 'pet_potion', 3, '随从经验药水', '随从喝下后会精神百倍，可提升随从等级', { ItemJump: '2;8' }),
  item(EItemId.petrune, 'soul_stone', 4, '灵魂石', '能与随从心意相通的石头，可带走心仪的随从', { ItemJump: '2' }),
  item(EItemId.iron, 'iron', 3, '黑铁', '沉甸甸的金属，可升级鱼竿', { ItemJump: '9' }),
  item(EItemId.fishingcoin, 'fish_coin', 3, '渔币', '渔夫们之间流通的贝壳钱，可升级水族箱', { ItemJump: '9' }),
  item(EItemId.fishPondExp, 'fish_exp', 2, '钓鱼经验', '可提升渔场等级', { ...uncounted, ItemJump: '9' }),
  item(EItemId.heroCoin, 'hero_coin', 3, '英雄币', '印着英雄头像的纪念币，可兑换英雄碎片和名望值', { ItemJump: '10' }),
  item(EItemId.heroCoinSenior, 'hero_coin_gold', 5, '高级英雄币', '闪耀的英雄纪念币，可兑换稀有英雄碎片', {
    ItemJump: '10',
  }),
  item(EItemId.heroDrawTicket, 'hero_ticket', 4, '招募券', '写给英雄们的邀请函，可招募英雄', { ItemJump: '13' }),
  item(EItemId.fame, 'fame', 3, '英雄名望值', '英雄的故事被传颂得越广，名望就越高，可提升英雄名望', {
    ItemJump: '4;10',
  }),
  item(EItemId.guildCoin, 'guild_coin', 3, '公会币', '为公会出力的证明，可在公会商店使用', { ItemJump: '11' }),
  item(EItemId.guildExp, 'guild_exp', 3, '公会经验', '可提升公会等级', uncounted),
  item(EItemId.guildActivity, 'guild_activity', 3, '公会活跃度', '大家一起攒下的热闹，可开启活跃度宝箱', uncounted),
  item(EItemId.passExp, 'pass_exp', 3, '挑战经验', '可提升战令进度', uncounted),
  item(EItemId.luckyCoin, 'lucky_coin', 4, '幸运币', '魔王留下的古怪硬币，可在魔王商店使用', { ItemJump: '12' }),
  item(EItemId.season1_point, 'expedition_point', 3, '远征积分', '随从远征中获得的积分，可在宝库抽奖'),
  item(EItemId.season1_badge, 'justice_badge', 4, '公正徽章', '远征队颁发的徽章，可解锁远征首领与栏位'),
  item(EItemId.galacoin, 'gala_coin', 4, '庆典积分', '印着礼花的纪念币，可在开服庆典兑换奖励'),
  item(EItemId.seasonCardBattle, 'battle_token', 4, '对战令牌', '参加卡片激斗的凭证'),
  item(EItemId.seasonCardBattleScore, 'integral', 3, '对战积分', '卡片激斗中获得的积分', uncounted),
  item(EItemId.mineBattleScore, 'storm_point', 3, '风暴积分', '风暴战场中获得的积分，可在风暴商店使用'),
  item(
    EItemId.starInk,
    'star_ink',
    4,
    '星空墨水',
    `用它抄写的书页会在夜里发光，${fromLevel(EUnlockId.talents)}可领悟专精`,
  ),
  item(EItemId.luckDice, 'dice', 4, '幸运骰子', '投出它，看看好运会带你去哪里'),
  item(EItemId.guildWarFlag, 'canyon_flag', 4, '旗帜', '从英歌峡谷夺来的旗帜，多的一方获胜'),
  item(EItemId.seasonCardBattle2, 'battle_token', 4, '对战令牌', '参加卡片激斗的凭证', { ResType: 30 }),
  item(EItemId.seasonTalentBattle, 'invitation', 4, '邀请券', '木桩的请帖：“来打我呀”，可攻击训练木桩', {
    ResType: 30,
  }),
  item(39, 'training_point', 3, '训练积分', '木桩身上的每道印子都算数，决定训练季的排名', uncounted),
  item(EItemId.crossArenaCost, 'cross_ticket', 4, '比斗券', '在比斗场挑战各地高手的凭证'),
];

/** Materials and things to use. */
const goods: Item[] = [
  item(EItemId.speedcrystal, 'speed_crystal', 3, '加速水晶', '缩短铁砧升级所需的时间', {
    ...small,
    ItemJump: '801;4;7',
  }),
  item(EItemId.mountManual, 'riding_manual', 3, '骑术手册', '写满骑手心得的小册子，可提升骑术等级', {
    ...small,
    ItemJump: '4;5',
  }),
  item(EItemId.ridingCredential, 'rider_medal', 4, '骑士凭证', '合格骑手的证明，可让骑术进阶', small),
  item(EItemId.runeStone1, 'rune_shard_1', 2, '初级符文石', '可将符文卡突破至第2至5阶', small),
  item(EItemId.runeStone2, 'rune_shard_2', 3, '中级符文石', '可将史诗及以上的符文卡突破至第6至10阶', small),
  item(EItemId.runeStone3, 'rune_shard_3', 4, '高级符文石', '可将传说及以上的符文卡突破至第11至15阶', small),
  item(EItemId.runeStone4, 'rune_shard_4', 5, '顶级符文石', '可将神话符文卡突破至第16至20阶', small),
  item(EItemId.beastbones, 'bone', 3, '巨兽骨', '苦工们最喜欢的零食，可雇佣苦工', { ...small, ItemJump: '7' }),
  item(EItemId.renameTicket, 'rename_card', 4, '改名卡', '换个心情，点左上角的头像可改名一次', small),
  item(118, 'affection', 3, '伙伴好感度', '和伙伴们一起吃饭聊天增进的感情', uncounted),
  item(EItemId.fishingrefresh, 'fishingrefresh', 3, '刷新券', '盖着渔会印章的小票，可刷新钓鱼订单', small),
  // It falls all the time, so the bag has no red point for it.
  item(EItemId.partnerToken, 'partner_token', 3, '伙伴信物', '打开后可获得一件伙伴喜欢的礼物', {
    ResType: EItemType.random_bag,
    DropId: 153,
  }),
  item(EItemId.partnerGiftBox, 'partner_gift_box', 4, '伙伴礼物自选箱', '可从各位伙伴喜欢的礼物中任选其一', {
    ResType: EItemType.choose_bag,
    ComposeItem: give(...range(110, 117).map(gift => [gift, 1] as const)),
  }),
  item(
    EItemId.washWater,
    'wash_water',
    4,
    '洗练之水',
    `清澈的泉水，${fromLevel(EUnlockId.petReroll)}可洗练随从被动`,
    small,
  ),
  item(
    EItemId.washLock,
    'wash_lock',
    4,
    '洗练之锁',
    `洗练时可锁定不想改变的被动，${fromLevel(EUnlockId.petReroll)}可用`,
    small,
  ),
  item(
    EItemId.awakenFeather,
    'awaken_feather',
    4,
    '苏醒之羽',
    `${fromLevel(EUnlockId.petAwakening)}可觉醒传说随从`,
    small,
  ),
  item(EItemId.awakenFlame, 'awaken_flame', 5, '苏醒之焰', `${fromLevel(EUnlockId.petAwakening)}可觉醒神话随从`, small),
];

/** What each partner likes to be given. */
const gifts: Item[] = [
  ['honey', '星花蜜', '掌勺阿福做甜点时总想着它'],
  ['abacus', '琉璃算珠', '账房算算会把它擦得亮亮的'],
  ['tongs', '精钢火钳', '铁匠老锤用着特别趁手'],
  ['herb', '月露草', '药娘白芷找了很久的草药'],
  ['thread', '七彩丝线', '裁缝针针做新衣的好材料'],
  ['compass', '旧罗盘', '船长老浪一看就想起出海的日子'],
  ['old_book', '孤本古籍', '学者书蠹可以读上一整夜'],
  ['lute_string', '银琴弦', '诗人弦歌拨动它就会唱歌'],
].map(([name, Name, Describe], index) => item(110 + index, name!, 3, Name!, `${Describe}，可提升好感度`, small));

/** Supplies of the pet season, one for each battle trait. */
const scrolls: Item[] = ['吸血', '暴击', '闪避', '连击', '反击', '眩晕'].map((trait, index) =>
  item(177 + index, `scroll_${index + 1}`, 3, `${trait}之卷`, '远征队需要的补给，上交后可获得远征积分', {
    ResType: 162,
  }),
);

/** Pieces that call a hero: 11001 is a piece of hero 110001. */
const heroPieces: Item[] = heroes.map(({ id, name, quality }) => ({
  Id: 11000 + (id % 100),
  Name: `${name}碎片`,
  ResType: EItemType.hero_piece,
  Quality: quality,
  Objective: id,
  Icon: `Heads/head_${id}`,
  MiniIcon: `Heads/head_${id}`,
  Describe: `集齐后可激活英雄${name}，也可用于突破`,
  ItemJump: '10',
}));

/** Pieces of the rune cards: 1101 is a piece of card 10001. */
const cardPieces: Item[] = cards.map(({ id, name }) => ({
  Id: cardPieceOf(id),
  Name: `${name}碎片`,
  ResType: EItemType.card_piece,
  Quality: qualityOf(id),
  Objective: id,
  Icon: `Cards_ic/card_${id}`,
  MiniIcon: `Cards_ic/card_${id}`,
  Describe: `集齐后可激活符文卡${name}，也可用于升级`,
  ItemJump: '6',
}));

export function cardPieceOf(cardId: number): number {
  return 1000 + qualityOf(cardId) * 100 + (cardId % 100);
}

/** Gifts that hold something else. */
const bags: Item[] = [
  item(151, 'bag_coins', 3, '金币福袋', '摇一摇哗啦响，打开后可获得一些金币', {
    ...unopened,
    ResType: EItemType.random_bag,
    DropId: 151,
  }),
  item(EItemId.supplyBox, 'bag_materials', 4, '冒险自选箱', '可从中任选一种冒险物资', {
    ...unopened,
    ResType: EItemType.choose_bag,
    ComposeItem: [EItemId.petexp, EItemId.mountManual, EItemId.speedcrystal, EItemId.heroDrawTicket]
      .map(choice => worthOf(300, [choice, 1]))
      .join(';'),
  }),
  item(154, 'bag_pet_food', 3, '随从补给包', '打开后可获得一份随从养成物资', {
    ...unopened,
    ResType: EItemType.random_bag,
    DropId: 154,
  }),
  item(EItemId.petBox, 'bag_pet', 5, '传说随从自选包', '可从传说随从中任选一位', {
    ...unopened,
    ResType: EItemType.choose_bag,
    ComposeItem: give(...pets.filter(({ id }) => petQuality(id) === 4).map(({ id }) => [id, 1] as const)),
  }),
  item(
    EItemId.talentBox,
    'bag_talent',
    5,
    '传说专精自选箱',
    `可从传说专精中任选一种，${fromLevel(EUnlockId.talents)}可用`,
    {
      ...unopened,
      ResType: EItemType.choose_bag,
      ComposeItem: give(...talents.filter(({ quality }) => quality === 4).map(({ id }) => [id, 50] as const)),
    },
  ),
];

/** Pets as gifts: the item has the pet's id. */
const petItems: Item[] = pets.map(({ id, name }) => ({
  Id: id,
  Name: name,
  ResType: EItemType.pet,
  Quality: petQuality(id),
  Objective: id,
  Icon: `Heads/head_${id}`,
  MiniIcon: `Heads/head_${id}`,
  Describe: `${name}会成为你的随从`,
  OwnNum: 1,
}));

/** The second digit of a pet's id. */
function petQuality(petId: number): number {
  return Math.floor(petId / 100) % 10;
}

export const ItemCfg: Item[] = [
  ...currencies,
  ...goods,
  ...gifts,
  ...scrolls,
  ...bags,
  ...heroPieces,
  ...cardPieces,
  ...petItems,
];

const { coin, spar, stamina, petexp, petrune, heroDrawTicket, speedcrystal, mountManual } = EItemId;

/** What bags and the prize wheel can hold: weight, item, least and greatest count. */
export const DropCfg: ContentRow<'DropCfg'>[] = [
  { Id: 151, Drop1: drops([6000, coin, 500, 1000], [3000, coin, 1000, 2000], [1000, coin, 3000, 5000]) },
  { Id: 153, Drop1: drops(...range(110, 117).map(gift => [100, gift, 1, 1] as const)) },
  { Id: 154, Drop1: drops([5000, petexp, 300, 600], [3000, petrune, 10, 30], [2000, petexp, 1000, 1000]) },
  // The eight slots of the online prize wheel.
  {
    Id: 10001,
    Drop1: drops(
      [2000, coin, 1000, 1000],
      [1500, petexp, 500, 500],
      [1500, stamina, 100, 100],
      [1500, speedcrystal, 2, 2],
      [1500, mountManual, 2, 2],
      [1000, spar, 50, 50],
      [700, heroDrawTicket, 1, 1],
      [300, spar, 200, 200],
    ),
  },
];
