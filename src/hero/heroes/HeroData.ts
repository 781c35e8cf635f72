import type { KeyVal } from '../../core/cellText';
import { registerData } from '../../core/DataMgr';
import { EItemId, EItemType, HERO_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf, RowOf } from '../../core/tables';
import { supplyItemType } from '../../data/counts';
import { player, supplyPlayer } from '../../data/player';
import { CardsData } from '../../mount_card/card/CardsData';
import { request } from '../../net/request';
import { CMD, serverproto } from '../../net/schema';
import { GameMgr, type Reward } from '../../ui/GameMgr';
import { supplyRedPoints, type Waiting } from '../../ui/redpoint/checks';
import { heroSkills } from './heroSkills';

/** The hero that every role begins with. */
const firstHero = 110001;

/** Draw tickets from which on the summon shows its red point. */
const enoughTickets = 5;

/** The heroes' pool in the summon request, and its row of the summon table. */
const heroPool = 2;
const heroPoolRow = 4;

/** Colours of names and of their backgrounds, by quality from 1 to 5. */
const nameColors = ['#02c173', '#5a90ff', '#de53e7', '#ff9000', '#ee0404'];
const backgroundColors = ['#57d054', '#66abed', '#d866ed', '#fc9957', '#f15d5d'];

type HeroRow = RowOf<'HeroCfg'>;

/** The player's heroes: which are owned, their levels and stages, and what can be done with them. */
export class HeroData {
  static readonly Instance = new HeroData();

  /** Absent until a role is there. Each notice replaces it whole. */
  hero: serverproto.RoleHero | undefined;
  /** How often heroes were drawn. */
  roleSummonhero: serverproto.SummonHero | undefined;
  /** What surplus pieces became, until it is shown. */
  rewardList: readonly Reward[] = [];

  init(): void {
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_ROLE_HERO_CHANGE_NTF, this.onHeroChange, this);
    NetEvent.Register(CMD.SC_ROLE_SUMMON_HERO_CHANGE_NTF, this.onSummonChange, this);
    NetEvent.Register(CMD.SC_CHIP_RESOLVE_NTF, this.onChipResolve, this);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.hero = undefined;
    this.roleSummonhero = undefined;
    this.rewardList = [];
  }

  // Look-ups

  /** The hero that fights. */
  get nowHero(): serverproto.HeroData {
    const fighting = this.getHeroInfo(this.hero?.battleHero || firstHero);
    return fighting ?? new serverproto.HeroData({ configId: firstHero, id: 0, level: 1, stage: 1 });
  }

  getHeroInfo(heroId: number): serverproto.HeroData | undefined {
    return this.hero?.heroData[heroId];
  }

  isActive(heroId: number): boolean {
    return this.getHeroInfo(heroId) !== undefined;
  }

  pieceNum(itemId: number): number {
    return this.hero?.chipData[itemId]?.count ?? 0;
  }

  heroId2NpcId(heroId: number): number | undefined {
    return this.row(heroId)?.config.NPCID;
  }

  getHeroIcon(heroId: number): string {
    return TableHelper.getConfig('HeadCfg', this.row(heroId)?.config.HeadId)?.Icon ?? '';
  }

  getNpcIcon(npcId: number): string {
    return `Heads/${TableHelper.getConfig('NpcCfg', npcId)?.Head ?? ''}`;
  }

  /** The highest level in a stage, 0 for a stage that does not exist. */
  getMaxLevel(heroId: number, stage: number): number {
    return this.stageRow(heroId, stage)?.config.MaxLv ?? 0;
  }

  getMaxStage(heroId: number): number {
    return heroSkills.stages(heroId).findLast(({ config }) => config.StageLv)?.config.StageLv ?? 0;
  }

  /** Five stages are one colour of up to five stars. */
  starInfo(stage = 1): { num: number; color: string } {
    return { num: stage % 5 || 5, color: `UIMainWin/UI_Hero/frame_stars_${Math.ceil(stage / 5)}` };
  }

  getNameColorByQuality(quality: number): string {
    return nameColors[quality - 1] ?? nameColors[0]!;
  }

  getBgColorByQuality(quality: number): string {
    return backgroundColors[quality - 1] ?? backgroundColors[0]!;
  }

  // Skills

  /** The skills with which a hero fights; by default the one in battle. */
  heroSkill(heroId = this.nowHero.configId, stage = this.nowHero.stage): (RowOf<'SkillCfg'> | undefined)[] {
    const own = [...(this.stageRow(heroId, stage)?.skills ?? []), ...(this.row(heroId)?.skills ?? [])];
    return own.map(({ val }) => val);
  }

  isSkillSameGroup = heroSkills.sameGroup;
  skillMinStage = heroSkills.minStage;
  skillMinLV = heroSkills.minLevel;
  skillMaxLV = heroSkills.maxLevel;
  skillNextLV = heroSkills.nextLevel;

  // Passive attributes

  /** What all owned heroes, or one of them, add to the role. */
  attrs(heroId?: number): KeyVal[] {
    const sums = new Map<number, number>();
    for (const { configId, level } of Object.values(this.hero?.heroData ?? {})) {
      const hero = heroId === undefined || heroId === configId ? this.row(configId) : undefined;
      const factors = hero && this.levelRow(hero, level)?.passiveLvUp;
      hero?.passive.forEach(({ key, val }, position) => {
        const value = val * (factors?.[position]?.val ?? 0);
        if (value) sums.set(key, (sums.get(key) ?? 0) + value);
      });
    }
    return [...sums].map(([key, val]) => ({ key, val }));
  }

  /** The first level at which a passive counts. */
  buffUnlockLv(heroId: number, passive: number): RowOf<'HeroLvCfg'> | null {
    return this.levelRows(heroId).find(row => (row.passiveLvUp[passive]?.val ?? 0) > 0) ?? null;
  }

  /** The factor of a passive after its next rise. */
  buffNextLv(heroId: number, passive: number, factor: number): number {
    const higher = this.levelRows(heroId).find(row => (row.passiveLvUp[passive]?.val ?? 0) > factor);
    return higher?.passiveLvUp[passive]?.val ?? factor;
  }

  // What can be done. The server checks again.

  canActive(hero: HeroRow): boolean {
    return this.pieceNum(hero.activeCost.key) >= hero.activeCost.val;
  }

  canLvUp(hero: HeroRow): boolean {
    const owned = this.getHeroInfo(hero.config.Id);
    if (!owned || owned.level >= this.getMaxLevel(owned.configId, owned.stage)) return false;
    return player.ownNum(EItemId.fame) >= (this.levelRow(hero, owned.level)?.cost?.val ?? 0);
  }

  canStageUp(hero: HeroRow): boolean {
    const owned = this.getHeroInfo(hero.config.Id);
    const cost = owned && this.stageRow(owned.configId, owned.stage)?.cost;
    return cost !== undefined && this.pieceNum(cost.key) >= cost.val;
  }

  /** Point rewards are claimed one after the other. */
  nextScoreReward(): RowOf<'HeroPointRewardCfg'> | undefined {
    return TableHelper.getTableRow('HeroPointRewardCfg', (this.hero?.drawReward.at(-1) ?? 0) + 1);
  }

  canGetScoreReward(): boolean {
    const next = this.nextScoreReward();
    return next !== undefined && (this.hero?.point ?? 0) >= next.config.PointNum;
  }

  havaHeroCanActive(): boolean {
    return TableHelper.getAllRows('HeroCfg').some(hero =>
      this.isActive(hero.config.Id) ? this.canStageUp(hero) || this.canLvUp(hero) : this.canActive(hero),
    );
  }

  showRedPoint(): Waiting {
    return this.canGetScoreReward() || (this.havaHeroCanActive() && 'hint');
  }

  /** The rules of the hero summon. */
  get pool(): CellsOf<'SummonCfg'> | undefined {
    return TableHelper.getConfig('SummonCfg', heroPoolRow);
  }

  isHaveExtraReward(): boolean {
    const needed = this.pool?.Total;
    return this.roleSummonhero !== undefined && needed !== undefined && this.roleSummonhero.baseCount >= needed;
  }

  isHaveDrawHeroRed(): boolean {
    return player.ownNum(EItemId.heroDrawTicket) >= enoughTickets || this.isHaveExtraReward();
  }

  // Requests: each rejects with a `Refusal`.

  /** Raises a hero's level. A hero that is not owned yet joins the player. */
  heroLevelUp(configId: number): Promise<serverproto.SCHeroLevelUpAck> {
    return request('HERO_LEVEL_UP', { configId });
  }

  heroStageUp(configId: number): Promise<serverproto.SCHeroStageUpAck> {
    return request('HERO_STAGE_UP', { configId });
  }

  changeHero(configId: number): Promise<serverproto.SCHeroBattleAck> {
    return request('HERO_BATTLE', { configId, opt: true });
  }

  /** Changes the battle hero and tells the screens that show it. */
  async useHero(configId: number): Promise<serverproto.SCHeroBattleAck> {
    const reply = await this.changeHero(configId);
    EventMgr.Instance.GameEvent.Dispatch(HERO_MSG.CHANGEHERO);
    return reply;
  }

  /** Draws heroes for as many tickets. */
  summon(count: number): Promise<serverproto.SCRoleSummonActionAck> {
    return CardsData.Instance.summon(count, heroPool);
  }

  /** Claims the reward for many draws. */
  sendReceiveExtraReward(): Promise<serverproto.SCRoleSummonRewardAck> {
    return CardsData.Instance.sendReceiveExtraReward();
  }

  getScoreReward(configId: number): Promise<serverproto.SCHeroPointRewardAck> {
    return request('HERO_POINT_REWARD', { configId });
  }

  /** Shows what surplus pieces became, once. */
  showChipResolve(): void {
    if (this.rewardList.length > 0) GameMgr.Instance.showReward(this.rewardList);
    this.rewardList = [];
  }

  // Notices

  private onStartup({ roleHero, roleSummonhero }: serverproto.SCStartupInfoNtf): void {
    this.onHeroChange({ hero: roleHero });
    this.onSummonChange({ roleSummonhero });
  }

  private onHeroChange({ hero }: Pick<serverproto.SCRoleHeroChangeNtf, 'hero'>): void {
    this.hero = hero ?? undefined;
    EventMgr.Instance.GameEvent.Dispatch(HERO_MSG.CHANGE);
  }

  private onSummonChange({ roleSummonhero }: Pick<serverproto.SCRoleSummonHeroChangeNtf, 'roleSummonhero'>): void {
    this.roleSummonhero = roleSummonhero ?? undefined;
    EventMgr.Instance.GameEvent.Dispatch(HERO_MSG.SUMMON_CHANGE);
  }

  private onChipResolve({ rewardList }: serverproto.SCChipResolveNtf): void {
    this.rewardList = rewardList;
  }

  // Rows

  private row(heroId: number): HeroRow | undefined {
    return TableHelper.getTableRow('HeroCfg', heroId);
  }

  stageRow(heroId: number, stage: number): RowOf<'HeroStageCfg'> | undefined {
    return TableHelper.getTableRow('HeroStageCfg', [heroId, stage], ['HeroId', 'StageLv']);
  }

  levelRow(hero: HeroRow, level: number): RowOf<'HeroLvCfg'> | undefined {
    return TableHelper.getTableRow('HeroLvCfg', [hero.config.Quality, level], ['Quality', 'Level']);
  }

  private levelRows(heroId: number): RowOf<'HeroLvCfg'>[] {
    return TableHelper.getTableRows('HeroLvCfg', this.row(heroId)?.config.Quality, 'Quality');
  }
}

registerData('HeroData', () => HeroData.Instance);
supplyRedPoints({ DRAWHERO: () => HeroData.Instance.isHaveDrawHeroRed() });
supplyPlayer({ nowHero: () => HeroData.Instance.nowHero.configId });
supplyItemType({ [EItemType.hero_piece]: itemId => HeroData.Instance.pieceNum(itemId) });
