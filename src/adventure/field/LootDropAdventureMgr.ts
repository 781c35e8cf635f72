import { makeData } from '../../core/DataMgr';
import { equipWaitTime } from '../../core/Define';
import {
  COMMON_MSG,
  ConditionBagType,
  DATA_CHANGE,
  EGlobalId,
  ELootDropAdventureStatus,
  ELootDropMonsterType,
  ELootDropNPCType,
  EShopId,
  HERO_MSG,
  LOOTDROP_ADVENTURE_MSG,
  MOUNT_MSG,
  SDK_REPORT_MSG,
} from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { SingleBase } from '../../core/SingleFactory';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { supplyPlayer } from '../../data/player';
import { game } from '../../engine';
import { EquipData } from '../../equip/EquipData';
import { HeroData } from '../../hero/heroes/HeroData';
import { RoleData } from '../../hero/RoleData';
import { UserData } from '../../login/UserData';
import { MountData } from '../../mount_card/mount/MountData';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';
import { G_PetData } from '../../pet/PetData';
import { ShopData } from '../../shop/items/ShopData';
import { PayData } from '../../shop/pay/PayData';
import { showFailure } from '../../ui/feedback/failure';
import { GameMgr, type Reward } from '../../ui/GameMgr';
import type { ItemEntry } from '../../ui/items/bindItems';
import { supplyRedPoints } from '../../ui/redpoint/checks';
import {
  checkBossChallenged,
  checkBossIsUnlock,
  getUnlockBossList,
  rdpCheckLootDropBossSummon,
} from '../bossSummon/summonableBosses';
import { affordableChests, type MonsterRecord, type NpcRecord, restored } from './records';
import { checkNpcDataFromLocal, getNpcDataFromLocal, saveNpcDataToLocal } from './storedMonster';

const { HERO, MONSETR, HERO_PET } = ELootDropNPCType;
const { NORMAL, BOSS } = ELootDropMonsterType;
const { NONE, ROUND_START, ROUND_WAITING_CHEST, ROUND_END } = ELootDropAdventureStatus;

/** How often the chest of one kill is asked for before the monster gets up again. */
const chestAttempts = 2;

interface Records {
  [HERO]?: NpcRecord | undefined;
  [MONSETR]?: MonsterRecord | undefined;
  [HERO_PET]?: NpcRecord | undefined;
}

/** A kill on its way to being settled. */
interface Kill {
  chest: 'asked' | 'opened' | 'failed';
  attempts: number;
  /** The death animation is over. */
  fallen: boolean;
  /** The server's count of stones before it charged the kill. */
  stonesBefore: number;
}

/**
 * Runs the rounds of the idle adventure: one monster a round, whose killing hit opens a chest on the server.
 * It holds who stands on the field and how fast time runs there, and draws nothing.
 */
export class LootDropAdventureMgr extends SingleBase {
  /** What the last boss left: its equipment, best first, then its items. Its popup empties the list. */
  m_drop: ItemEntry[] = [];
  /** What the last chest held besides equipment. Its popup empties the list. */
  m_extraRewardList: Reward[] = [];

  private m_npc: Records = {};
  private m_status = NONE;
  private m_speed = 1;
  /** Real seconds that are left of the slow motion. */
  private m_speedDuration: number | undefined;
  /** The number of stones in the last reply, until the round changes: the server has counted the hits by then. */
  private m_tmpStoneNum: number | undefined;
  private kill: Kill | undefined;
  private cancelPicking: (() => void) | undefined;

  override init(): void {
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Register(COMMON_MSG.ROLE_DATA_STARTUP, this.onStartup, this);
    GameEvent.Register(COMMON_MSG.DATA_CHANGE, this.onDataChange, this);
    GameEvent.Register(HERO_MSG.CHANGEHERO, this.followHero, this);
    GameEvent.Register(MOUNT_MSG.ON_RIDING_CHANGE, this.followMount, this);
    game.events.on('hide', this.onHide, this);
  }

  override clear(): void {
    this.m_npc = {};
    this.m_status = NONE;
    this.m_speed = 1;
    this.m_speedDuration = undefined;
    this.m_tmpStoneNum = undefined;
    this.m_drop = [];
    this.m_extraRewardList = [];
    this.kill = undefined;
    this.cancelPicking?.();
  }

  // Records

  get __npc__(): Readonly<Records> {
    return this.m_npc;
  }

  get __status__(): ELootDropAdventureStatus {
    return this.m_status;
  }

  getNpcData<T extends ELootDropNPCType>(type: T): Records[T] {
    return this.m_npc[type];
  }

  getNpcHero(): NpcRecord | undefined {
    return this.m_npc[HERO];
  }

  getNpcPet(): NpcRecord | undefined {
    return this.m_npc[HERO_PET];
  }

  getNpcMonster(): MonsterRecord | undefined {
    return this.m_npc[MONSETR]?.monsterType === NORMAL ? this.m_npc[MONSETR] : undefined;
  }

  getNpcBoss(): MonsterRecord | undefined {
    return this.m_npc[MONSETR]?.monsterType === BOSS ? this.m_npc[MONSETR] : undefined;
  }

  /** With `restore` a monster comes back as hurt as it was when the player left. */
  setNpcData<T extends ELootDropNPCType>(type: T, record: Records[T], restore = false): void {
    if (record && record.id === this.m_npc[type]?.id) return;
    this.m_npc[type] = record;
    if (type === MONSETR) {
      const fresh = this.m_npc[MONSETR];
      const stored = restore ? this.getNpcDataFromLocal(type) : undefined;
      if (this.checkNpcDataFromLocal(stored, fresh)) this.m_npc[MONSETR] = restored(fresh!, stored!);
      this.saveNpcDataToLocal(this.m_npc[MONSETR]);
    }
    if (record) EventMgr.Instance.GameEvent.Dispatch(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_ADVENTURE_NPC_UPDATE, type);
  }

  /** Stores the monster when it matters: at its killing hit (`force`) and when it is gone. */
  logNpcData(type: ELootDropNPCType, record: NpcRecord | undefined, force = false): void {
    if (type === MONSETR && (force || !record)) this.saveNpcDataToLocal(record);
  }

  saveNpcDataToLocal = saveNpcDataToLocal;
  getNpcDataFromLocal = getNpcDataFromLocal;
  checkNpcDataFromLocal = checkNpcDataFromLocal;

  /** Hits that have been shown and that the server has not charged yet. */
  getLootDropDamageCount(): number {
    if (this.m_tmpStoneNum) return 0;
    const hits = this.m_npc[MONSETR]?.damageTimes ?? 0;
    // The notice with the new count of stones comes before the reply.
    const charged = this.kill ? Math.max(this.kill.stonesBefore - RoleData.Instance.serverStoneNum, 0) : 0;
    return Math.max(hits - charged, 0);
  }

  /** The killing hit has begun, and the round is not over yet. */
  get isFinishing(): boolean {
    const monster = this.m_npc[MONSETR];
    return monster !== undefined && (monster.damageTimes ?? 0) >= monster.attackCount;
  }

  checkExtraRewardList(): boolean {
    return this.m_extraRewardList.length > 0;
  }

  getExtraRewardList(): Reward[] {
    return this.m_extraRewardList;
  }

  clearExtraRewardList(): void {
    this.m_extraRewardList = [];
  }

  // Speed

  /** How fast time runs on the field: 2 is twice as fast as for the player. */
  get __speed__(): number {
    if (this.m_speedDuration !== undefined) return this.m_speed;
    if (!EquipData.Instance.autoModeStart) return this.m_speed * (GlobalCFGUtils.get(EGlobalId.manualFightSpeed) || 1);
    const { attackSpeed } = RoleData.Instance;
    return attackSpeed === 1 ? this.m_speed : attackSpeed;
  }

  get __speedDuration__(): number | undefined {
    return this.m_speedDuration;
  }

  /** A boss falls in slow motion. */
  updateLootDropSpeed(): void {
    const { speedFact, timer } = GlobalCFGUtils.get(EGlobalId.bossSlowMotion);
    this.m_speed *= speedFact;
    this.m_speedDuration = timer;
  }

  tickSpeedTimer(seconds: number): void {
    if (this.m_speedDuration === undefined) return;
    this.m_speedDuration -= seconds;
    if (this.m_speedDuration > 0) return;
    this.m_speedDuration = undefined;
    this.m_speed = 1;
  }

  // Following the server

  private onStartup(): void {
    this.followHero();
    this.followPet();
    if (this.kill) {
      // What became of the chest is known now, whatever became of its request.
      this.kill.attempts = 0;
      this.roundEnd();
    } else {
      this.followMonster(true);
    }
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.LOOTDROP_ADVENTURE);
  }

  private onDataChange(kind: DATA_CHANGE): void {
    // Changes are delivered late, so one may outlast its player.
    if (!this.m_npc[HERO]) return;
    if (kind === DATA_CHANGE.PET_DATA) this.followPet();
    if (kind !== DATA_CHANGE.ROLE_CHEST) return;
    // A round that is being settled looks for the next monster when it ends.
    if (!this.kill) this.followMonster();
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.LOOTDROP_ADVENTURE);
  }

  private onHide(): void {
    // Before the role has arrived there is nothing to store, and what is stored is still needed.
    if (this.m_npc[HERO]) this.saveNpcDataToLocal(this.m_npc[MONSETR]);
  }

  private followHero(): void {
    const { heroId = 0 } = UserData.Instance.userBase;
    const npcId = HeroData.Instance.heroId2NpcId(heroId);
    if (npcId) this.cast(HERO, npcId, MountData.Instance.curMount);
    else logger.error(`[LootDropAdventureMgr] - ${heroId} heroId2NpcId error`);
  }

  private followMount(): void {
    if (this.m_npc[HERO]) this.followHero();
  }

  private followPet(): void {
    this.cast(HERO_PET, G_PetData.getBattlePetNpcId);
  }

  private cast(type: typeof HERO | typeof HERO_PET, npcId: number | undefined, mountId = 0): void {
    const standing = this.m_npc[type];
    if (standing?.configId === npcId && (standing?.mountId ?? 0) === mountId) return;
    this.freePlace(type);
    // On another mount the same hero is a new actor.
    this.m_npc[type] = undefined;
    this.setNpcData(type, npcId ? { id: npcId, configId: npcId, ...(mountId && { mountId }) } : undefined);
  }

  /** The monster that the server names; a summoned boss comes before the common one. */
  private namedMonster(): MonsterRecord | undefined {
    const { boss, npc } = RoleData.Instance.roleChest;
    const named = boss ?? npc;
    if (!named) return undefined;
    return { id: named.id, configId: named.configId, monsterType: boss ? BOSS : NORMAL, attackCount: named.cost || 1 };
  }

  /** The next monster waits until all equipment has been picked up. */
  private followMonster(restore = false): void {
    if (EquipData.Instance.getDropAreaEquip()) {
      logger.log('[LootDropAdventureMgr] dropAreaEquip exist');
      return;
    }
    const named = this.namedMonster();
    const standing = this.m_npc[MONSETR];
    if (standing && standing.id !== named?.id) this.roundEnd(true);
    if (named) this.setNpcData(MONSETR, named, restore);
    else void this.requestChestSumMonsterReq(NORMAL);
  }

  // The round

  roundStart(): void {
    if (this.m_status !== NONE) return;
    this.m_status = ROUND_START;
    this.m_tmpStoneNum = undefined;
    logger.log('[LootDropAdventureMgr] !!! roundStart !!!');
    EventMgr.Instance.GameEvent.Dispatch(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_ADVENTURE_ROUND_START);
  }

  /** The killing hit has landed. */
  roundTargetHpZero({ monsterType }: MonsterRecord): void {
    if (this.m_status >= ROUND_WAITING_CHEST) return;
    this.m_status = ROUND_WAITING_CHEST;
    this.kill = { chest: 'asked', attempts: 0, fallen: false, stonesBefore: RoleData.Instance.serverStoneNum };
    void this.requestChest(this.kill, monsterType);
  }

  /**
   * The monster has fallen. The round ends as soon as its chest is open; a request that failed is made again.
   * With `force` it ends at once.
   */
  roundEnd(force = false): void {
    const { kill } = this;
    const monster = this.m_npc[MONSETR];
    if (force) {
      this.finishRound();
      return;
    }
    if (!kill || !monster) return;
    kill.fallen = true;
    if (kill.chest === 'asked') return;
    // A reply may be lost after the server has opened the chest; its notice tells.
    const paid =
      kill.chest === 'opened' || EquipData.Instance.getDropAreaEquip() || this.namedMonster()?.id !== monster.id;
    if (!paid && kill.attempts < chestAttempts) {
      logger.log('[LootDropAdventure] !!! dropAreaEquip is empty');
      void this.requestChest(kill, monster.monsterType);
      return;
    }
    this.finishRound();
    if (paid) {
      this.followMonster();
      return;
    }
    // The server still has the monster, so it gets up with one hit left.
    this.setNpcData(MONSETR, restored(this.namedMonster()!, monster));
    EventMgr.Instance.GameEvent.Dispatch(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_DAMAGE_COUNT_CHANGE);
  }

  private finishRound(): void {
    if (this.m_status === ROUND_END) return;
    const monster = this.m_npc[MONSETR];
    const dropped = EquipData.Instance.getDropAreaEquip() !== undefined;
    this.m_status = ROUND_END;
    EventMgr.Instance.GameEvent.Dispatch(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_ADVENTURE_ROUND_END);
    // Rewards that stayed unshown would keep the stake button dead.
    if (monster && (dropped || (this.kill && (this.m_drop.length || this.checkExtraRewardList())))) {
      EventMgr.Instance.GameEvent.Dispatch(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_EXTRA_REWARDS, monster.configId);
    }
    if (dropped) {
      this.cancelPicking?.();
      this.cancelPicking = game.after((equipWaitTime * 1000) / this.__speed__, () => {
        EquipData.Instance.autoClick = true;
        EventMgr.Instance.GameEvent.Dispatch(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_EQUIP_PICKING);
      });
    }
    this.roundClear();
    this.kill = undefined;
    this.m_status = NONE;
    this.m_tmpStoneNum = undefined;
  }

  /** Takes the monster off the field, dead or alive. */
  roundClear(): void {
    this.setNpcData(MONSETR, undefined);
    this.freePlace(MONSETR);
  }

  private freePlace(type: ELootDropNPCType): void {
    EventMgr.Instance.GameEvent.Dispatch(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_NPC_GONE, type);
  }

  // Requests

  private async requestChest(kill: Kill, style: ELootDropMonsterType): Promise<void> {
    EventMgr.Instance.GameEvent.Dispatch(SDK_REPORT_MSG.track_battle_5);
    const equipment = EquipData.Instance;
    equipment.autoClick = false;
    kill.chest = 'asked';
    kill.attempts++;
    const cost = this.m_npc[MONSETR]?.attackCount ?? 1;
    const ladder = [...equipment.powerNumLv.keys()];
    const count = affordableChests(equipment.autoModeCount, cost, RoleData.Instance.serverStoneNum, ladder);
    const reply = await equipment.makeEquip(style, count).catch(() => undefined);
    kill.chest = reply ? 'opened' : 'failed';
    if (reply) this.takeChest(reply, style);
    else equipment.autoClick = true;
    if (kill.fallen) this.roundEnd();
  }

  private takeChest({ chestKey, equip, extraReward, item }: serverproto.SCOpenChestAck, style: ELootDropMonsterType) {
    this.m_tmpStoneNum = chestKey;
    // The notice before the reply has the same count. A reply that is repeated over a new connection has an old one.
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.STONE_CHANGE);
    this.m_extraRewardList = extraReward;
    const pieces = [...equip].sort(
      (a, b) => b.quality - a.quality || b.equipLevel - a.equipLevel || b.configId - a.configId,
    );
    this.m_drop = style === BOSS ? [...pieces, ...GameMgr.Instance.packKVRewards(item)] : [];
  }

  /** Asks for a monster, or for the boss of a `ChallengebossCfg` row. It comes with the role's chest. */
  async requestChestSumMonsterReq(
    style: ELootDropMonsterType,
    configId?: number,
    done?: (success: boolean) => void,
  ): Promise<void> {
    try {
      await request('CHEST_SUM_MONSTER', { style, configId });
    } catch (error) {
      showFailure(error);
      done?.(false);
      return;
    }
    done?.(true);
    // The hits on a monster that gives way cost nothing. A late reply finds the new round running already.
    if (this.m_npc[MONSETR]?.id !== this.namedMonster()?.id) this.m_tmpStoneNum = RoleData.Instance.roleChest.chestKey;
    EventMgr.Instance.GameEvent.Dispatch(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_DAMAGE_COUNT_CHANGE);
    void PayData.Instance.checkConditionBag(ConditionBagType.Type_Labor);
  }

  // Bosses that can be summoned

  checkBossChallenged = checkBossChallenged;
  checkBossIsUnlock = checkBossIsUnlock;
  getUnlockBossList = getUnlockBossList;
  rdpCheckLootDropBossSummon = rdpCheckLootDropBossSummon;
}

export const G_LootDropAdventureMgr = makeData('LootDropAdventureMgr', LootDropAdventureMgr);

supplyRedPoints({
  LOOTDROP_BOSS_SUMMON: () =>
    G_LootDropAdventureMgr.rdpCheckLootDropBossSummon() || ShopData.Instance.rdpCheckShop(EShopId.boss),
});
supplyPlayer({
  unchargedHits: () => G_LootDropAdventureMgr.getLootDropDamageCount(),
  fieldSpeed: () => G_LootDropAdventureMgr.__speed__,
});
