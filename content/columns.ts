import type { catalogue, TableName } from '../src/data/store/catalogue';

/** What a column's cells name: rows of other tables, pictures or texts. The check and the list of pictures use it. */
export interface Meaning {
  /** Tables of which one must hold the row, or the kind of thing. */
  of: readonly TableName[] | 'picture' | 'text';
  /** The column by which the rows are found. */
  by?: string;
  /** What one cell names. Empty cells and 0 name nothing. */
  names(cell: string): string[];
  /** The cell holds numbers only, joined by ":", ";" and "_". */
  numbers?: boolean;
}

const split = (cell: string, separator: string) => cell.split(separator).filter(Boolean);

/** The cell is the id itself. */
const row = (of: TableName, by = 'Id'): Meaning => ({ of: [of], by, names: cell => [cell] });
/** Ids joined by ";". */
const rows = (of: TableName, by = 'Id'): Meaning => ({ of: [of], by, names: cell => split(cell, ';') });
/** Records joined by ";", whose ids stand at a place between the ":". */
const records = (of: TableName | readonly TableName[], place = 0, by = 'Id'): Meaning => ({
  of: typeof of === 'string' ? [of] : of,
  by,
  names: cell => split(cell, ';').map(record => record.split(':')[place] ?? ''),
  numbers: true,
});
/** Items with their counts. Equipment can be given away like items. */
const items = records(['ItemCfg', 'EquipCfg']);
/** Attributes with their values. */
const attributes = records('AttributeCfg');
/** Skills are written as base and level. */
const skills: Meaning = {
  of: ['SkillCfg'],
  numbers: true,
  names: cell =>
    split(cell, ';').map(record => {
      const [base, level] = record.split(':').map(Number);
      return `${(base ?? 0) * 100 + (level ?? 0)}`;
    }),
};
/** Functions that stand last in each record, joined by "_" or ":". */
const functionsAfter = (place: number): Meaning => ({
  of: ['FunctionCfg'],
  names: cell =>
    split(cell, ';').flatMap(record => record.split(':').slice(place).join('_').split('_').filter(Boolean)),
  numbers: true,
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
  },
  ActivityGiftRateCfg: { RateReward: items },
  ActivityHerosCanyonCfg: { WinReward: items, BuffIcon: picture('Buff/') },
  ActivityNewCfg: activityPictures,
  ActivityNumRechargeCfg: { Reward: items, DayReward: items },
  ActivityOptionalGiftCfg: { Reward: items },
  ActivityPassCfg: { Free: items, Luxury: items, PayGoodId: pay },
  ActivityRankCfg: { RankReward: items },
  ActivitySignCfg: { Free: items, Luxury: items, PayGoodId: pay },
  ActivityTaskCfg: { TaskId: rows('TaskCfg') },
  ArenaCfg: { DayReward: items, WeekReward: items },
  BossLvCfg: {
    ...opponent,
    Head: picture('NpcBody/'),
    TransferStage: row('TransferCfg', 'TransferStage'),
    LevelReward: items,
    SwapReward: items,
    SwapCost: items,
  },
  BuffCfg: { Icon: picture('Buff/'), Function: rows('FunctionCfg') },
  CardCfg: {
    CardPiece: row('ItemCfg'),
    CardHead: picture(),
    CardImg: picture(),
    LvAttribute: attributes,
    StageAttribute: attributes,
  },
  CardProCfg: { HeroShow: records(['CardCfg', 'ItemCfg']) },
  CardComboCfg: { ComboCard: records('CardCfg'), Attribute: attributes },
  CardStageCfg: { CardID: row('CardCfg'), Cost: items, Skill: row('SkillCfg') },
  ChallengebossCfg: {
    BOSSID: row('NpcCfg'),
    PreBossID: row('ChallengebossCfg'),
    ShowReward: items,
    DropShow: text,
    InPath: picture('UIMain/'),
    Path: picture('UIMain/'),
  },
  ChestLvCfg: {
    CostItem: items,
    ExtraItem: items,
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
  FishBaitCfg: { ItemId: row('ItemCfg') },
  FishItemCfg: { Icon: picture('Fish/'), Resolve: items },
  FishOrderCfg: { Rewards: items },
  FishPondLvCfg: { Exp: items },
  FishRodCfg: { Drop: records('DropCfg', 2), Icon: picture('UIMainWin/UI_Fish_Res/') },
  FishWeatherCfg: {
    Icon: picture('UIMainWin/UI_Fish_Res/weather_icon/'),
    Image: picture('UIMainWin/UI_Fish_Res/weather_bg/'),
  },
  ForceGuideCfg: { FrontStory: row('StoryCfg', 'StoryId'), AfterStory: row('StoryCfg', 'StoryId') },
  FunHeraldCfg: { FunUnloeckID: row('FunUnlockCfg'), Reward: items },
  FunUnlockCfg: { FunIcon: picture(), GuideId: row('ForceGuideCfg', 'Group') },
  FunctionCfg: { MappingFunc: functionsAfter(1) },
  FundCfg: {
    Free: items,
    Reward: items,
    PayGoodId: pay,
    Des: text,
    Title: offerPicture,
    TitleBG: offerPicture,
    Bannerbg: offerPicture,
  },
  GlyphsCfg: { Attribute: attributes },
  GuildActiveCfg: { Reward: items, BoxIcon: picture('UIMainWin/UI_Guild/') },
  GuildDruidShopItemCfg: { Item: items },
  GuildFlagCfg: { GuildFlagIcon: picture('UIMainWin/UI_Guild/') },
  GuildTaskCfg: { GuildTaskId: row('TaskCfg') },
  HeadCfg: { Icon: picture(), Resolve: items },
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
  HeroLvCfg: { Cost: items },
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
  },
  MainTaskCfg: { TaskId: row('TaskCfg'), FollowTask: row('MainTaskCfg') },
  MineCfg: { Robot: row('RobotCfg'), Reward: items, Icon: picture('UIMainWin/UI_Mine/', ['', '_on', '_off']) },
  MineGuildRankCfg: { Reward: items },
  MineRankCfg: { Reward: items },
  MineWeekTaskCfg: { TaskId: rows('TaskCfg') },
  MountCfg: { UnlockAttr: attributes, StageUpAttr: records('AttributeCfg', 1), MountIcon: picture() },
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
  PetSkillCfg: { PetID: row('PetCfg'), Skill: row('SkillCfg'), Awakeskill: records('SkillCfg', 1) },
  PetSummonCfg: { Cost: items, TotalDrop: records('PetCfg') },
  PetstoryCfg: { PetId: row('PetCfg') },
  PrivilegeCardCfg: {
    EntIcon: picture(),
    Title: picture(),
    Icon: picture(),
    BG: picture(),
    RoundIcon: picture(),
    PayGoodId: pay,
    Fun: row('FunUnlockCfg'),
  },
  PvpArenaCfg: { WinReward: items, FailReward: items },
  PvpArenaRankCfg: { Reward: items },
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
  },
  RechargeGiftCfg: { BuyReward: items, PayGoodId: pay },
  RechargeGoldCfg: { Icon: picture('RechargeIcon/'), GetItem: items, FirstRewards: items, PayGoodId: pay },
  RechargeLimitCfg: { Reward: items, PayGoodId: pay, banner: picture('UIMainWin/UI_ConditionPackGift/') },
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
  },
  RoleLvCfg: { EquipResolve: items },
  SeasonCardCfg: { CardHead: picture(), CardImg: picture() },
  SeasonCardWeakCfg: { Icon: picture('UIMainWin/UI_Season/') },
  SeasonCfg: { Banner: picture('UIMain/'), BGImage: numberedPictures('UIMainWin/UI_Season/') },
  SeasonPetBossCfg: { NpcId: row('NpcCfg'), SeasonId: season },
  SeasonPetDrawCfg: { Reward: items, SeasonId: season },
  SeasonPetGiftCfg: { BuyReward: items, SeasonId: season, PayGoodId: pay },
  SeasonPetRankCfg: { Reward: items, SeasonId: season },
  SeasonPetTaskCfg: { TaskList: rows('TaskCfg'), SeasonId: season },
  SeasonScheduleCfg: { Reward: items, SeasonId: season },
  SevendayCfg: { Reward: items },
  ShopGoodsCfg: { ShopId: row('ShopCfg'), GoodsItem: items, PayForType: row('ItemCfg') },
  SkillCfg: {
    Icon: picture('Skill/'),
    NameSprite: picture(),
    Function: records('FunctionCfg', 1),
    PassiveTrigger: functionsAfter(2),
  },
  StoryCfg: { Img: picture('Herodraw/') },
  SuitCfg: {
    SuitAtt: attributes,
    TypeAtt: attributes,
    SuitSkill: rows('SkillCfg'),
    TypeIcon: rows('EquipCfg'),
    SuitIcon: picture('Suit/'),
  },
  SummonCfg: { Cost: items },
  SysAttrBuffCfg: { BuffAttributePack: row('AttributePackCfg') },
  TalentCfg: { Id: row('ItemCfg'), TalentPiece: row('ItemCfg'), Attribute: attributes },
  TalentComboCfg: { ComboTalent: records('TalentCfg'), Attribute: attributes },
  TalentLvCfg: { TalentId: row('TalentCfg'), Skill: row('SkillCfg') },
  TaskCfg: {
    TaskCondition: { of: ['ConditionCfg'], names: cell => [cell.split(':')[0]!] },
    Reward: items,
    Ad: row('AdvertisementCfg'),
  },
  TeamLvCfg: { LvAttribute: attributes },
  TeamMemberCfg: {
    NPCID: row('NpcCfg'),
    HeadID: row('HeadCfg'),
    CostItem: row('ItemCfg'),
    LvAttribute: attributes,
    ExtraAttribute: attributes,
    ExtraReward: items,
  },
  TowerBuffCfg: { BuffAttributePack: row('AttributePackCfg') },
  TowerCfg: {
    EnemyID: row('NpcCfg'),
    AttributePackID: opponent.AttributePackID,
    Pet: opponent.Pet,
    card: opponent.card,
    FirstReward: items,
    LevelReward: items,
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
  WBossDmgRankCfg: { Reward: items },
  WBossDmgRewardCfg: { Reward: items },
};
