import type { catalogue, TableName } from '../src/data/store/catalogue';

/** What a column's cells name: rows of other tables, pictures or texts. The check and the list of pictures use it. */
export interface Meaning {
  /** Tables of which one must hold the row, or the kind of thing. */
  of: readonly TableName[] | 'picture' | 'text';
  /** The column by which the rows are found. */
  by?: string;
  /** What one cell names. Empty cells and 0 name nothing. */
  names(cell: string): string[];
  /** What its cells look like, and how to say so. */
  form?: readonly [pattern: RegExp, words: string];
}

/** Joined by ":", ";" and "_". */
const numbers = [/^[\d:;_.-]*$/, 'numbers'] as const;

const split = (cell: string, separator: string) => cell.split(separator).filter(Boolean);

/** The cell is the id itself. */
const row = (of: TableName, by = 'Id'): Meaning => ({ of: [of], by, names: cell => [cell] });
/** Ids joined by ";". */
const rows = (of: TableName, by = 'Id'): Meaning => ({ of: [of], by, names: cell => split(cell, ';') });
/** Records joined by ";" that hold the id at one place between the ":". */
const records = (of: TableName | readonly TableName[], place = 0, by = 'Id'): Meaning => ({
  of: typeof of === 'string' ? [of] : of,
  by,
  names: cell => split(cell, ';').map(record => record.split(':')[place] ?? ''),
  form: numbers,
});
/** Items without counts. Equipment can be given away like items. */
const itemIds = records(['ItemCfg', 'EquipCfg']);
/** Items with their counts. */
export const items: Meaning = {
  ...itemIds,
  form: [/^\d+:\d+(;\d+:\d+)*$/, 'items with their counts, like "1:100;2:50"'],
};
/** Attributes with their values. */
const attributes = records('AttributeCfg');
/** Skills are written as base and level. */
const skills: Meaning = {
  of: ['SkillCfg'],
  form: numbers,
  names: cell =>
    split(cell, ';').map(record => {
      const [base, level] = record.split(':').map(Number);
      return `${(base ?? 0) * 100 + (level ?? 0)}`;
    }),
};
/** Functions at the end of each record, joined by "_" or ":". */
const functionsAfter = (place: number): Meaning => ({
  of: ['FunctionCfg'],
  names: cell =>
    split(cell, ';').flatMap(record => record.split(':').slice(place).join('_').split('_').filter(Boolean)),
  form: numbers,
});
/** The rest of a picture's path after the folder that the game adds. */
const picture = (folder = '', endings = ['']): Meaning => ({
  of: 'picture',
  names: cell => split(cell, ';').flatMap(path => endings.map(ending => folder + path + ending)),
});
/** Records of a number and a picture, joined by ";". */
const numberedPictures = (folder: string): Meaning => ({
  of: 'picture',
  names: cell => split(cell, ';').map(record => folder + record.split(':')[1]),
});
/** Numbers that name no row: counts, ranks, weights, kinds and the like. */
const plain: Meaning = { of: [], names: () => [], form: numbers };
const date = String.raw`\d{4}-(0[1-9]|1[0-2])-(0[1-9]|[12]\d|3[01]) ([01]\d|2[0-3])(:[0-5]\d){2}`;
const time: Meaning = { ...plain, form: [new RegExp(`^${date}$`), 'a time like "2027-01-31 05:00:00"'] };
/** When a gift bag is sold: with a function (kind 1), between two times (2), or on some days after the zone's first (3). */
const whenSold: Meaning = {
  of: ['FunUnlockCfg'],
  names: cell => (cell.startsWith('1') ? [cell.slice(2)] : []),
  form: [
    new RegExp(`^(1[:;]\\d+|2;${date};${date}|3;\\d+;[\\d:]+;\\d+;[\\d:]+)$`),
    'a function like "1:8", or times like "2;2027-01-31 05:00:00;2027-02-07 05:00:00"',
  ],
};
/** What it names depends on its row: the check has rules of its own for it. */
const mixed: Meaning = { of: [], names: () => [] };
/** A language key. */
const text: Meaning = { of: 'text', names: cell => [cell] };

const pay = row('PayGoodCfg');
const season = row('SeasonCfg');
const offerPicture = picture('UIMainWin/UI_Pay_Res_Atlas/');
const activityPictures = {
  TitlePic: picture('UIMainWin/UI_Activity/title/'),
  Banner: picture('UIMainWin/UI_Activity/banner/'),
};
const opponent = {
  NpcID: row('NpcCfg'),
  AttributePackID: row('AttributePackCfg'),
  Pet: records('PetCfg'),
  card: records('CardCfg'),
};

export const meanings: { [T in TableName]?: { [C in keyof (typeof catalogue)[T]]?: Meaning } } = {
  ActivityCfg: activityPictures,
  ActivityDayRechargeCfg: { Reward: items, DayReward: items },
  ActivityDiceCfg: { Reward: items },
  ActivityDiceRewardCfg: { Reward: items },
  ActivityEntCfg: { Icon: picture('UIMain/'), FunUnlockId: row('FunUnlockCfg') },
  ActivityExchangeCfg: { NeedItem: items, RewardItem: items },
  ActivityGiftCfg: {
    Cost: items,
    BuyReward: items,
    OptionalReward: records('ActivityOptionalGiftCfg', 1),
    GiftBanner: picture('UIMainWin/UI_ActivityGift/'),
    GiftBG: picture('UIMainWin/UI_ActivityGift/'),
    PayGoodId: pay,
    Limit: plain,
  },
  ActivityGiftRateCfg: { RateReward: items },
  ActivityHerosCanyonCfg: { WinReward: items, BuffIcon: picture('Buff/'), Buff: attributes },
  ActivityNewCfg: activityPictures,
  ActivityNumRechargeCfg: { Reward: items, DayReward: items },
  ActivityOptionalGiftCfg: { Reward: items },
  ActivityPassCfg: { Free: items, Luxury: items, PayGoodId: pay },
  ActivityRankCfg: { RankReward: items, Rank: plain },
  ActivitySignCfg: { Free: items, Luxury: items, PayGoodId: pay },
  ActivityTaskCfg: { TaskId: rows('TaskCfg') },
  AdvertisementCfg: { Behavior: plain },
  ArenaCfg: { DayReward: items, WeekReward: items, ArenaLevelScore: plain },
  BattleCfg: { Self_RolePoint: plain, Self_PetPoint: plain, Target_RolePoint: plain, Target_PetPoint: plain },
  BossLvCfg: {
    ...opponent,
    Head: picture('NpcBody/'),
    TransferStage: row('TransferCfg', 'TransferStage'),
    LevelReward: items,
    SwapReward: items,
    SwapCost: items,
    label: plain,
  },
  BuffCfg: { Icon: picture('Buff/'), Function: rows('FunctionCfg') },
  CardCfg: {
    CardPiece: row('ItemCfg'),
    CardHead: picture(),
    CardImg: picture(),
    LvAttribute: attributes,
    StageAttribute: attributes,
  },
  CardLvCfg: { Attribute: plain },
  CardProCfg: { HeroShow: records(['CardCfg', 'ItemCfg']) },
  CardComboCfg: { ComboCard: records('CardCfg'), Attribute: attributes },
  CardStageCfg: { CardID: row('CardCfg'), Cost: items, Skill: row('SkillCfg'), Attribute: plain },
  ChallengebossCfg: {
    BOSSID: row('NpcCfg'),
    PreBossID: row('ChallengebossCfg'),
    ShowReward: itemIds,
    DropShow: text,
    InPath: picture('UIMain/'),
    Path: picture('UIMain/'),
    UnlockCond: plain,
  },
  ChestLvCfg: {
    CostItem: items,
    ExtraItem: itemIds,
    EquipDrop: records('DropCfg', 2),
    BOSSExtraDrop: records('DropCfg', 2),
  },
  ConditionCfg: { ConditionForce: row('ForceGuideCfg', 'Group'), FunUnlock: row('FunUnlockCfg') },
  DropCfg: { Drop1: records(['ItemCfg', 'EquipCfg', 'FishItemCfg'], 1) },
  EmojiCfg: { Icon: picture() },
  EquipCfg: {
    Quality: row('EquipQualityCfg'),
    Icon: picture(),
    BaseAttrValue: attributes,
    AddAttrValue: attributes,
    SuitId: row('SuitCfg', 'SUitID'),
  },
  EquipQualityCfg: { Bg: picture('UIMain/') },
  FishBaitCfg: { ItemId: row('ItemCfg'), FishingAttr: plain },
  FishBoxCfg: { Seat: plain, SeatNum: plain, LvAttr: attributes },
  FishIdentificationCfg: { Condition: plain, Attr: attributes },
  FishItemCfg: { Icon: picture('Fish/'), Resolve: items, Size: plain },
  FishOrderCfg: { Rewards: items, Condition: plain },
  FishPondLvCfg: { Exp: items, FishLv: plain },
  FishRodCfg: { Drop: records('DropCfg', 2), Icon: picture('UIMainWin/UI_Fish_Res/') },
  FishWeatherCfg: {
    Icon: picture('UIMainWin/UI_Fish_Res/weather_icon/'),
    Image: picture('UIMainWin/UI_Fish_Res/weather_bg/'),
    Effect: plain,
  },
  ForceGuideCfg: { FrontStory: row('StoryCfg', 'StoryId'), AfterStory: row('StoryCfg', 'StoryId') },
  FunHeraldCfg: { FunUnloeckID: row('FunUnlockCfg'), Reward: items },
  FunUnlockCfg: { FunIcon: picture(), GuideId: row('ForceGuideCfg', 'Group'), UnlockCond: mixed },
  FunctionCfg: { MappingFunc: functionsAfter(1), FuncParam: mixed, Mark: plain, MappingMark: plain },
  FundCfg: {
    Free: items,
    Reward: items,
    PayGoodId: pay,
    Des: text,
    Title: offerPicture,
    TitleBG: offerPicture,
    Bannerbg: offerPicture,
    Condition: plain,
  },
  GlobalCfg: { Value: mixed },
  GlyphsCfg: { Attribute: attributes },
  GuildActiveCfg: { Reward: items, BoxIcon: picture('UIMainWin/UI_Guild/') },
  GuildDruidShopCfg: { NowPrice: plain, CutPrice: plain },
  GuildDruidShopItemCfg: { Item: items },
  GuildFlagCfg: { GuildFlagIcon: picture('UIMainWin/UI_Guild/') },
  GuildTaskCfg: { GuildTaskId: row('TaskCfg') },
  HeadCfg: { Icon: picture(), Resolve: items, Unlock: mixed },
  HeadFrameCfg: { Attribute: attributes, Unlock: row('ItemCfg'), Icon: picture(), Resolve: items },
  HeroBuffCfg: { HeroId: rows('HeroCfg'), AttrPack: row('AttributePackCfg') },
  HeroCfg: {
    CardPiece: items,
    HeadId: row('HeadCfg'),
    NPCID: row('NpcCfg'),
    Passive: rows('AttributePackCfg'),
    PassiveIcon: picture(),
    PassiveSkillForMark: records('SkillCfg'),
    HeroDraw: picture('HeroDrawIcon/'),
  },
  HeroLvCfg: { Cost: items, PassiveLvUp: plain },
  HeroPointRewardCfg: { Rewards: items },
  HeroProCfg: { HeroShow: records(['HeroCfg', 'ItemCfg']) },
  HeroStageCfg: { HeroId: row('HeroCfg'), Cost: items, Skill: skills },
  HomeCornucopiaCfg: { Icon: picture(), RewardIcon: picture(), Reward: items, PayGoodId: pay },
  HomeGatherCfg: { Reward: items, FunUnlock: row('FunUnlockCfg') },
  HomeLvCfg: { Cost: items, Icon: picture('UIMainWin/UI_Territory_RES/') },
  ItemCfg: {
    Costitem: items,
    Icon: picture(),
    MiniIcon: picture(),
    DropId: row('DropCfg'),
    ComposeItem: items,
    ItemJump: rows('ItemJump'),
  },
  ItemJump: { Guide: row('ForceGuideCfg', 'Group'), FunUnlock: row('FunUnlockCfg'), ItemId: rows('ItemCfg') },
  LevelCfg: {
    ...opponent,
    UIBg: picture('BattleBG/'),
    LevelReward: items,
    LevelStartStory: row('StoryCfg', 'StoryId'),
    LevelendStory: row('StoryCfg', 'StoryId'),
    ChapReward: items,
    HeroBuffId: row('HeroBuffCfg'),
    HangingEfficiency: items,
    label: plain,
  },
  MainTaskCfg: { TaskId: row('TaskCfg'), FollowTask: row('MainTaskCfg') },
  MineCfg: {
    Robot: row('RobotCfg'),
    Reward: items,
    Icon: picture('UIMainWin/UI_Mine/', ['', '_on', '_off']),
    Unlock: items,
    Efficiency: items,
  },
  MineGuildRankCfg: { Reward: items, Rank: plain },
  MineRankCfg: { Reward: items, Rank: plain },
  MineWeekTaskCfg: { TaskId: rows('TaskCfg') },
  MountCfg: {
    UnlockAttr: attributes,
    StageUpAttr: records('AttributeCfg', 1),
    MountIcon: picture(),
    UnlockType: mixed,
  },
  NpcCfg: {
    Head: picture('Heads/'),
    Attack: skills,
    MappingAttack: skills,
    AttackCombo: { of: ['SkillCfg'], names: cell => split(cell, ':') },
    Skill: skills,
  },
  PayGoodCfg: { PayId: row('PayCfg') },
  PetAwakeCfg: { Cost: items, Attr: attributes, Reset: items },
  PetCfg: {
    Resolve: items,
    Buy: items,
    PetImg: row('NpcCfg'),
    Label: { of: ['PetLabelCfg'], by: 'Label', names: cell => split(cell, ':') },
    LvAttribute: attributes,
    PassiveDrop: records('SysAttrBuffCfg', 1),
    AwakeGroup: row('PetAwakeCfg', 'Group'),
    AwakePassive: records('SysAttrBuffCfg', 1),
  },
  PetComboCfg: { ComboPet: rows('PetCfg'), Attribute: attributes },
  PetLabelCfg: { Attribute: attributes },
  PetLvCfg: { Cost: plain, Resolve: plain },
  PetSkillCfg: { PetID: row('PetCfg'), Skill: row('SkillCfg'), Awakeskill: records('SkillCfg', 1) },
  PetSummonCfg: { Cost: items, TotalDrop: records('PetCfg'), Probability: plain },
  PetstoryCfg: { PetId: row('PetCfg') },
  PrivilegeCardCfg: {
    EntIcon: picture(),
    Title: picture(),
    Icon: picture(),
    BG: picture(),
    RoundIcon: picture(),
    PayGoodId: pay,
    Fun: row('FunUnlockCfg'),
    BuyCondition: plain,
  },
  PrivilegeCardDetailCfg: { Unlock: plain, Privilege: plain },
  PvpArenaCfg: { WinReward: items, FailReward: items },
  PvpArenaRankCfg: { Reward: items, Rank: plain },
  RechargeCfg: {
    Bannerbg: offerPicture,
    BannerIcon: offerPicture,
  },
  RechargeFirstCfg: {
    BuyRewardOne: items,
    BuyRewardTwo: items,
    BuyRewardThree: items,
    PayGoodId: pay,
    Icon: picture('UIMainWin/UI_Pay_Res/'),
    BG: picture('UIMainWin/UI_Pay_Res/'),
    GiftId: plain,
  },
  RechargeGiftCfg: { BuyReward: items, PayGoodId: pay, Condition1: whenSold, Condition2: whenSold, Limit: plain },
  RechargeGoldCfg: { Icon: picture('RechargeIcon/'), GetItem: items, FirstRewards: items, PayGoodId: pay },
  RechargeLimitCfg: {
    Reward: items,
    PayGoodId: pay,
    banner: picture('UIMainWin/UI_ConditionPackGift/'),
    TriggeringCondition: plain,
  },
  RechargeMonthCfg: { BuyReward: items, DayReward: items, MailId: row('MailCfg'), PayGoodId: pay },
  RidingCfg: {
    LvUpCost: items,
    LvUpAttr: attributes,
    StageUpCost: items,
    StageUpAttr: attributes,
    UnlockMount: row('MountCfg'),
  },
  RobotCfg: {
    RobotAvatar: row('NpcCfg'),
    RobotAttribute: row('AttributePackCfg'),
    Pet: records('PetCfg'),
    Mount: row('MountCfg'),
    RobotCardSkill: records('CardCfg'),
    FightPower: plain,
  },
  RoleLvCfg: { EquipResolve: items, EquipLv: plain },
  SeasonCardCfg: { CardHead: picture(), CardImg: picture(), BattleDrop: records('ItemCfg', 1), DefeatReward: items },
  SeasonCardWeakCfg: { Icon: picture('UIMainWin/UI_Season/'), DoubleDmg: rows('CardCfg') },
  SeasonCfg: { Banner: picture('UIMain/'), BGImage: numberedPictures('UIMainWin/UI_Season/'), Privilege: plain },
  SeasonPetBossCfg: { NpcId: row('NpcCfg'), SeasonId: season, BossUnLock: items, PositionUnLock: items },
  SeasonPetDrawCfg: { Reward: items, SeasonId: season },
  SeasonPetGiftCfg: { BuyReward: items, SeasonId: season, PayGoodId: pay, Limit: plain },
  SeasonPetPriceCfg: { Num: plain },
  SeasonPetRankCfg: { Reward: items, SeasonId: season, Rank: plain },
  SeasonPetTaskCfg: { TaskList: rows('TaskCfg'), SeasonId: season },
  SeasonScheduleCfg: { Reward: items, SeasonId: season, Limit: plain, SpecialReward: items },
  SevendayCfg: { Reward: items },
  ShopCfg: { Currency: rows('ItemCfg'), RefreshTime: plain, PayForRefresh: items, Unlock: plain },
  ShopGoodsCfg: {
    ShopId: row('ShopCfg'),
    GoodsItem: items,
    PayForType: row('ItemCfg'),
    RestrictedType: { ...plain, form: [/^\d+:\d+$/, 'a limit like "2:5"'] },
    Condition: plain,
    BuyCondition: plain,
    BeginTime: time,
    EndTime: time,
  },
  SkillCfg: {
    Icon: picture('Skill/'),
    NameSprite: picture(),
    Function: records('FunctionCfg', 1),
    PassiveTrigger: functionsAfter(2),
    SourceVal: plain,
  },
  StoryCfg: { Img: picture('Herodraw/') },
  SuitCfg: {
    SuitAtt: attributes,
    TypeAtt: attributes,
    SuitSkill: rows('SkillCfg'),
    TypeIcon: rows('EquipCfg'),
    SuitIcon: picture('Suit/'),
  },
  SummonCfg: { Cost: items, Method: plain, Guaranteed: plain },
  SysAttrBuffCfg: { BuffAttributePack: row('AttributePackCfg') },
  TalentCfg: { Id: row('ItemCfg'), TalentPiece: row('ItemCfg'), Attribute: attributes },
  TalentComboCfg: { ComboTalent: records('TalentCfg'), Attribute: attributes },
  TalentLvCfg: { TalentId: row('TalentCfg'), Skill: row('SkillCfg'), Effect: plain },
  TaskCfg: {
    TaskCondition: { of: ['ConditionCfg'], names: cell => [cell.split(':')[0]!] },
    Reward: items,
    Ad: row('AdvertisementCfg'),
  },
  TeamLvCfg: { LvAttribute: attributes, ExtraPrivilege: plain },
  TeamMemberCfg: {
    NPCID: row('NpcCfg'),
    HeadID: row('HeadCfg'),
    CostItem: row('ItemCfg'),
    LvAttribute: attributes,
    ExtraAttribute: attributes,
    ExtraReward: items,
    ExtraPrivilege: plain,
  },
  TowerBuffCfg: { BuffAttributePack: row('AttributePackCfg') },
  TowerCfg: {
    EnemyID: row('NpcCfg'),
    AttributePackID: opponent.AttributePackID,
    Pet: opponent.Pet,
    card: opponent.card,
    FirstReward: items,
    LevelReward: items,
    label: plain,
    BuffRandom: records('TowerBuffCfg', 0, 'BuffType'),
    QualityRandom1: plain,
    QualityRandom2: plain,
    QualityRandom3: plain,
  },
  TransferCfg: {
    TaskList: rows('TaskCfg'),
    Reward: items,
    RewardPreview: items,
    Icon: picture('UIMainWin/UI_Transfer/'),
    VerticalBg: picture('UIMainWin/UI_Transfer/'),
    RowBg: picture('UIMainWin/UI_Transfer/'),
  },
  WBossCfg: {
    NpcId: row('NpcCfg'),
    AttributePack: row('AttributePackCfg'),
    Pet: records('PetCfg'),
    Card: records('CardCfg'),
  },
  WBossDmgRankCfg: { Reward: items, Rank: plain },
  WBossDmgRewardCfg: { Reward: items },
};
