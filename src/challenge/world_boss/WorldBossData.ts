import { supplyBattle } from '../../battle/battleSources';
import { reportFight } from '../../battle/fightReport';
import { strToKv } from '../../core/cellText';
import { makeData } from '../../core/DataMgr';
import { COMMON_MSG, DATA_CHANGE, EUnlockId, WORLD_BOSS_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { SingleBase } from '../../core/SingleFactory';
import { player } from '../../data/player';
import { G_GuildData } from '../../guild_social/guild/GuildData';
import { HeroData } from '../../hero/heroes/HeroData';
import { request } from '../../net/request';
import { CMD, type serverproto } from '../../net/schema';
import { read } from '../../ui/feedback/failure';
import { showTips } from '../../ui/feedback/tips';
import { supplyRedPoints } from '../../ui/redpoint/checks';
import { WBossCFGUtils } from './WBossCFGUtils';
import { shareText } from './worldBossRules';

type Boss = serverproto.WorldBossData;
export type DamageEntry = serverproto.WBossDamageRank;
export type GuildEntry = serverproto.WBossGuildRank;

/** The pages of a ranking that have been loaded. */
interface RankCache<Entry> {
  total?: number;
  self?: Entry | null;
  list: Entry[];
}

/** What is used today, of how many. */
export interface Allowance {
  num: number;
  limit: number;
}

/** What the result screen shows. */
export interface BossResult {
  reward: readonly serverproto.KeyValueType[];
  damage: string;
  /** The change of shield and anger, in percent. */
  shield: string;
  score: string;
}

/** The boss of the zone, the player's counters for it, and its two rankings. */
export class WorldBossData extends SingleBase {
  private m_bossData: Boss | undefined;
  private m_battleCount = 0;
  private m_battleCountLimit = 0;
  private m_shieldCount = 0;
  private m_shieldCountLimit = 0;
  private m_damageRankData: RankCache<DamageEntry> = { list: [] };
  private m_guildAngerRankData: RankCache<GuildEntry> = { list: [] };

  override init(): void {
    const { NetEvent } = EventMgr.Instance;
    const onBoss = ({ wBoss }: serverproto.SCWBossChangeNtf) => wBoss && this.readAgain();
    const onRole = ({ roleData }: serverproto.SCRoleWBossChangeNtf) => roleData && this.readAgain();
    NetEvent.Register(CMD.SC_W_BOSS_CHANGE_NTF, onBoss, this);
    NetEvent.Register(CMD.SC_ROLE_W_BOSS_CHANGE_NTF, onRole, this);
    // It comes again after a lost connection, which may have taken notices and replies with it.
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, () => this.m_bossData && this.readAgain(), this);
  }

  override clear(): void {
    this.setBossData(null, null);
    this.resetRankData();
  }

  // The boss

  getCurrentBossId(): number | undefined {
    return this.m_bossData?.bossId;
  }

  getCurrentBossIsGuild(): boolean {
    return Boolean(this.m_bossData?.guildBase && this.m_bossData.guildPre);
  }

  getCurrentGuild(): serverproto.GuildBase | undefined {
    return this.getCurrentBossIsGuild() ? this.m_bossData!.guildBase! : undefined;
  }

  getCurrentGuildBossId(): string | undefined {
    const guild = this.getCurrentGuild();
    return guild && String(guild.guildId);
  }

  getCurrentBossGuildPreInfo(): serverproto.WBossGuildPre | undefined {
    return this.getCurrentBossIsGuild() ? this.m_bossData!.guildPre! : undefined;
  }

  getCurrentBossIsMyGuild(): boolean {
    return this.getCurrentBossIsGuild() && this.getCurrentGuildBossId() === G_GuildData.__selfGuildId__;
  }

  getCurrentBossNpcId(): number | undefined {
    const leader = this.getCurrentBossGuildPreInfo();
    return leader ? HeroData.Instance.heroId2NpcId(leader.heroId) : WBossCFGUtils.getCFGNPCId(this.getCurrentBossId());
  }

  getCurrentBossAttributePackId(): number | undefined {
    return WBossCFGUtils.getCFGBossAttributePack(this.getCurrentBossId());
  }

  getCurrentBossMountId(): number | undefined {
    return this.getCurrentBossGuildPreInfo()?.curMount;
  }

  getCurrentBossPetNpc(): { configId: number; level: number } | undefined {
    const leader = this.getCurrentBossGuildPreInfo();
    if (leader) return leader.curPet ?? undefined;
    const [pet] = strToKv(WBossCFGUtils.getCFGPet(this.getCurrentBossId()));
    return pet && { configId: pet.key, level: pet.val };
  }

  getCurrentBossCards(): readonly { configId: number; level: number; stage: number }[] {
    const configured = strToKv(WBossCFGUtils.getCFGCard(this.getCurrentBossId()));
    return (
      this.getCurrentBossGuildPreInfo()?.curCard ??
      configured.map(({ key, val }) => ({ configId: key, level: val, stage: val }))
    );
  }

  getBossHp(): number {
    return Number(this.m_bossData?.curHp ?? 0);
  }

  getBossHpProgress(): { curHp: number; curShield: number; total: number } {
    const { curShield = 0, initHp = 0 } = this.m_bossData ?? {};
    return { curHp: this.getBossHp(), curShield: Number(curShield), total: Number(initHp) };
  }

  /** Server milliseconds. */
  getBossRewardTime(): number | undefined {
    return this.m_bossData && Number(this.m_bossData.rewardTime);
  }

  /** The guild that will defend tomorrow, once today's has lost. */
  getNextGuildBoss(): GuildEntry | undefined {
    const defender = this.getCurrentGuildBossId();
    if (!defender || this.getBossHp() > 0) return undefined;
    return this.getGuildRankList().find(({ guildBase }) => String(guildBase?.guildId) !== defender);
  }

  // The player

  getBossChallengeCount(): Allowance {
    return { num: this.m_battleCount, limit: this.m_battleCountLimit };
  }

  /** Only for members of the defending guild. */
  getBossEncourageCount(): Allowance | undefined {
    return this.getCurrentBossIsMyGuild() ? { num: this.m_shieldCount, limit: this.m_shieldCountLimit } : undefined;
  }

  checkEncourageEnable(withTips = false): boolean {
    const { num = 0, limit = 0 } = this.getBossEncourageCount() ?? {};
    const obstacle =
      num >= limit ? 'txt_worldboss_encourage_num_not_enough' : this.getBossHp() <= 0 && 'txt_worldboss_hp_zero';
    if (obstacle && withTips) void showTips(obstacle);
    return !obstacle;
  }

  rdpCheckChallenge(): boolean {
    return this.m_battleCount < this.m_battleCountLimit && player.isFunUnlock(EUnlockId.worldBoss);
  }

  setBossData(boss: Boss | null, role: serverproto.RoleWBoss | null): void {
    this.m_bossData = boss ?? undefined;
    this.setBattleCount(role?.battleCount, role?.battleTotal);
    this.setShieldCount(role?.shieldCount, role?.shieldTotal);
  }

  private setBattleCount(used = 0, limit = 0): void {
    this.m_battleCount = used;
    this.m_battleCountLimit = limit;
  }

  private setShieldCount(used = 0, limit = 0): void {
    this.m_shieldCount = used;
    this.m_shieldCountLimit = limit;
  }

  // Rankings

  resetRankData(): void {
    this.m_damageRankData = { list: [] };
    this.m_guildAngerRankData = { list: [] };
  }

  /** Appends a page. */
  updateDamageRankData(total: number, entries: readonly DamageEntry[], self: DamageEntry | null): void {
    Object.assign(this.m_damageRankData, { total, self }).list.push(...entries);
  }

  /** Appends a page. */
  updateGuildRankData(total: number, entries: readonly GuildEntry[], self: GuildEntry | null): void {
    Object.assign(this.m_guildAngerRankData, { total, self }).list.push(...entries);
  }

  getDamageRankTotal(): number | undefined {
    return this.m_damageRankData.total;
  }

  getDamamgeRankList(): readonly DamageEntry[] {
    return this.m_damageRankData.list;
  }

  getDamageRankSelf(): DamageEntry | undefined {
    return this.m_damageRankData.self ?? undefined;
  }

  getGuildRankTotal(): number | undefined {
    return this.m_guildAngerRankData.total;
  }

  getGuildRankList(): readonly GuildEntry[] {
    return this.m_guildAngerRankData.list;
  }

  getGuildRankSelf(): GuildEntry | undefined {
    return this.m_guildAngerRankData.self ?? undefined;
  }

  // Reads give whether they succeeded.

  async requestBossInfo(): Promise<boolean> {
    const reply = await read(request('W_BOSS_INFO'));
    if (reply) this.takeInfo(reply);
    return reply !== undefined;
  }

  /** Asks for notices of the boss's changes during the next seconds. */
  requestSubscribeBossInfo(): void {
    request('W_BOSS_WATCH').catch(() => {});
  }

  /** The first page begins the ranking anew. */
  async requestDamageRank(page = 1): Promise<boolean> {
    if (page === 1) this.m_damageRankData = { list: [] };
    const cache = this.m_damageRankData;
    const reply = await read(request('W_BOSS_DAMAGE_RANK', { page }));
    // The ranking has begun anew meanwhile.
    if (!reply || cache !== this.m_damageRankData) return false;
    this.updateDamageRankData(reply.total, reply.rank, reply.self);
    return true;
  }

  /** The first page begins the ranking anew. */
  async requestGuildRank(page = 1): Promise<boolean> {
    if (page === 1) this.m_guildAngerRankData = { list: [] };
    const cache = this.m_guildAngerRankData;
    const reply = await read(request('W_BOSS_GUILD_RANK', { page }));
    if (!reply || cache !== this.m_guildAngerRankData) return false;
    this.updateGuildRankData(reply.total, reply.rank, reply.self);
    EventMgr.Instance.GameEvent.Dispatch(WORLD_BOSS_MSG.ON_WORLD_BOSS_RANK_UPDATE);
    return true;
  }

  // Actions reject with a `Refusal`.

  async requestBossAddShield(): Promise<void> {
    try {
      await request('W_BOSS_ADD_SHIELD');
    } finally {
      await this.requestBossInfo();
    }
  }

  /** Gives the id with which the battle is entered. The challenge is spent when its damage is reported. */
  async requestBattle(): Promise<number | undefined> {
    const reply = await request('W_BOSS_START_BATTLE');
    this.takeInfo(reply);
    if (!reply.battleId) logger.error('WorldBoss requestBattle: battleId is null');
    return reply.battleId || undefined;
  }

  /** Once the replay has ended. */
  async requestBattleResult(damage: number, battleId: number, replay?: Promise<unknown>): Promise<BossResult> {
    const result = { damage: Math.floor(damage), battleId };
    const reply = await reportFight(CMD.CS_W_BOSS_BATTLE_RESULT_REQ, result, CMD.SC_W_BOSS_BATTLE_RESULT_ACK, replay);
    const shield = shareText(Number(reply.shield), this.getBossHpProgress().total);
    return { reward: reply.reward, damage: String(reply.damage), shield, score: String(reply.score) };
  }

  private takeInfo({ wBoss, roleWBoss }: Pick<serverproto.SCWBossInfoAck, 'wBoss' | 'roleWBoss'>): void {
    this.setBossData(wBoss, roleWBoss);
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.WORLD_BOSS);
  }

  private async readAgain(): Promise<void> {
    if (await this.requestBossInfo()) EventMgr.Instance.GameEvent.Dispatch(WORLD_BOSS_MSG.ON_WORLD_BOSS_DATA_UPDATE);
  }
}

export const G_WorldBossData = makeData('WorldBossData', WorldBossData);

supplyRedPoints({
  WORLD_BOSS_ENTRACE: () => G_WorldBossData.rdpCheckChallenge(),
  WORLD_BOSS_CHALLENGE: () => G_WorldBossData.rdpCheckChallenge(),
});
supplyBattle({
  worldBoss: {
    boss() {
      const data = G_WorldBossData;
      const npcId = data.getCurrentBossNpcId();
      const attributePack = data.getCurrentBossAttributePackId();
      if (!npcId || !attributePack) return undefined;
      return {
        npcId,
        attributePack,
        isGuild: data.getCurrentBossIsGuild(),
        name: data.getCurrentBossGuildPreInfo()?.nickName,
        mountId: data.getCurrentBossMountId(),
        pet: data.getCurrentBossPetNpc(),
        cards: data.getCurrentBossCards(),
      };
    },
    report: (damage, battleId, replay) => G_WorldBossData.requestBattleResult(damage, battleId, replay),
  },
});
