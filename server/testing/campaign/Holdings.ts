import { EItemId } from '../../../src/core/Enums';
import { CMD, type MessageOf, type serverproto } from '../../../src/net/schema';

type Startup = serverproto.SCStartupInfoNtf;
type Records = { [Name in keyof Startup]: NonNullable<Startup[Name]> };

/** The notices that replace a record of the start-up notice: the record, and the notice's field that carries it. */
const replacing: Partial<Record<CMD, [record: keyof Startup, field?: string]>> = {
  [CMD.SC_ROLE_BASE_INFO_NTF]: ['roleBase', 'roleBase'],
  [CMD.SC_ROLE_CHEST_NTF]: ['roleChest', 'chest'],
  [CMD.SC_PRIVILEGE_CHANGE_NTF]: ['rolePrivilege', 'data'],
  [CMD.SC_MAIN_TASK_CHANGE_NTF]: ['roleMainTask'],
  [CMD.SC_ROLE_RISK_BATTLE_NTF]: ['roleRiskBattle', 'riskBattle'],
  [CMD.SC_HANGING_BOX_NTF]: ['roleHanging'],
  [CMD.SC_ROLE_HERO_CHANGE_NTF]: ['roleHero', 'hero'],
  [CMD.SC_ROLE_SUMMON_HERO_CHANGE_NTF]: ['roleSummonhero', 'roleSummonhero'],
  [CMD.SC_PET_CHANGE_NTF]: ['rolePet', 'data'],
  [CMD.SC_ROLE_RIDING_CHANGE_NTF]: ['roleRiding', 'data'],
  [CMD.SC_TEAM_CHANGE_NTF]: ['rolePartner', 'data'],
  [CMD.SC_TALENT_INFO_CHANGE_NTF]: ['roleTalent', 'roleTalent'],
  [CMD.SC_FISHING_INFO_CHANGE_NTF]: ['roleFishing', 'fishing'],
  [CMD.SC_ARENA_CHANGE_NTF]: ['roleArena', 'data'],
  [CMD.SC_BATTLE_STORM_ROLE_DATA_CHANG_NTF]: ['roleBattleStorm', 'ntfData'],
  [CMD.SC_FUND_INFO_CHANGE_NTF]: ['roleFund'],
  [CMD.SC_HERALD_CHANGE_NTF]: ['roleHerald', 'data'],
  [CMD.SC_SEVEN_DAY_NTF]: ['roleSevenDay'],
  [CMD.SC_ONLINE_REWARDS_CHANGE_NTF]: ['roleOnlineReward', 'data'],
  [CMD.SC_BATTLE_PASS_SIGN_CHANGE_NTF]: ['roleBpSignIn', 'sign'],
};

/** All that the server has told a client about its role since the login. The scripted player knows nothing else. */
export class Holdings {
  records!: Records;
  cards!: serverproto.RoleCard;
  worn: serverproto.EquipData[] = [];
  usedSuit = 0;
  readonly suits = new Map<number, serverproto.SuitData>();
  /** By stack id. */
  readonly bag = new Map<number, serverproto.ItemData>();
  /** By type and id. */
  readonly tasks = new Map<string, serverproto.TaskData>();
  readonly functions = new Set<number>();
  /** What has come in and gone out, by item id. */
  readonly flows = new Map<number, [income: number, outlay: number]>();
  /** Counts by item id, from whichever record has named them last. */
  private readonly counts = new Map<number, number>();

  owned(itemId: number): number {
    return this.counts.get(itemId) ?? 0;
  }

  private set(itemId: number, count: number): this {
    const change = count - this.owned(itemId);
    const [income, outlay] = this.flows.get(itemId) ?? [0, 0];
    if (change) this.flows.set(itemId, change > 0 ? [income + change, outlay] : [income, outlay - change]);
    this.counts.set(itemId, count);
    return this;
  }

  /** A count that is not told at the start: hearing of it is not a gain. */
  private learn(itemId: number, count: number): void {
    if (this.counts.has(itemId)) this.set(itemId, count);
    else this.counts.set(itemId, count);
  }

  hear(id: CMD, message: object): void {
    const on = <Id extends CMD>(wanted: Id, take: (message: MessageOf<Id>) => void) => {
      if (id === wanted) take(message as MessageOf<Id>);
    };
    const [record, field] = replacing[id] ?? [];
    if (record) {
      Object.assign(this.records, { [record]: field ? (message as Record<string, unknown>)[field] : message });
      this.count(record);
    }
    on(CMD.SC_STARTUP_INFO_NTF, startup => {
      this.records = startup as Records;
      this.count('roleBase');
      this.takeStacks(this.records.roleBag.itemList);
      this.takeTasks(this.records.roleTask.taskList);
      for (const open of Object.keys(this.records.roleBase.funUnlock)) this.functions.add(Number(open));
    });
    on(CMD.SC_STARTUP_INFO_EQUIP_NTF, ({ roleEquipInfo: equip }) => this.takeWorn(equip!.equipSlotList, equip!));
    on(CMD.SC_EQUIP_CHANGE_NTF, equip => this.takeWorn(equip.equipList, equip));
    on(CMD.SC_STARTUP_INFO_CARD_NTF, ({ roleCardInfo }) => this.takeCards(roleCardInfo!));
    on(CMD.SC_CARD_CHANGE_NTF, ({ card }) => this.takeCards(card!));
    on(CMD.SC_ITEM_CHANGE_NTF, ({ itemList }) => this.takeStacks(itemList));
    on(CMD.SC_TASK_CHANGE_NTF, ({ taskChangeList }) => this.takeTasks(taskChangeList));
    on(CMD.SC_FUN_UNLOCK_NTF, ({ data }) => this.functions.add(data));
    on(CMD.SC_SELF_GUILD_INFO_NTF, ({ roleGuild }) => this.learn(EItemId.guildCoin, Number(roleGuild!.guildMoney)));
    on(CMD.SC_ROLE_HOME_INFO_NTF, ({ homeBase }) => this.learn(EItemId.homematerials, homeBase!.upgradeItem));
    on(CMD.SC_BP_ORDER_INFO_CHANGE_NTF, ({ roleBpWeekOrder, roleBpMonthOrder }) =>
      Object.assign(this.records, roleBpWeekOrder ? { roleBpWeekOrder } : { roleBpMonthOrder }),
    );
    on(CMD.SC_OPERATION_ACTIVITY_NTF, ({ serverOpening, luckDice }) => {
      Object.assign(this.records.roleOperaActivity, serverOpening && { serverOpening }, luckDice && { luckDice });
    });
  }

  /** Takes the counts that travel in a record. */
  private count(record: keyof Startup): void {
    const { roleBase, roleChest, rolePet, roleHero, roleTalent, roleArena, roleBattleStorm } = this.records;
    if (record === 'roleBase') {
      this.set(EItemId.coin, Number(roleBase.coin)).set(EItemId.spar, Number(roleBase.spar));
      for (const { key, value } of roleBase.resList) this.set(key, Number(value));
    } else if (record === 'roleChest') {
      this.set(EItemId.stamina, roleChest.chestKey).set(EItemId.luckyCoin, roleChest.bossExchangeMoney);
    } else if (record === 'rolePet') {
      this.set(EItemId.petexp, rolePet.upgradeItem).set(EItemId.petrune, rolePet.costItem);
    } else if (record === 'roleHero') {
      for (const { id, count } of Object.values(roleHero.chipData)) this.set(id, count);
    } else if (record === 'roleTalent') {
      this.set(EItemId.starInk, roleTalent.summonItemCount);
    } else if (record === 'roleArena') {
      this.set(EItemId.ticket, roleArena.challengeCount);
    } else if (record === 'roleBattleStorm') {
      this.set(EItemId.mineBattleScore, roleBattleStorm.battleStormMoney);
    }
  }

  private takeCards(cards: serverproto.RoleCard): void {
    this.cards = cards;
    this.set(EItemId.runeCard, cards.summonKey);
  }

  private takeWorn(slots: serverproto.EquipSlotData[], suits: Pick<serverproto.RoleEquip, 'suitData' | 'usedSuitId'>) {
    this.worn = slots.flatMap(({ equip }) => equip ?? []);
    this.usedSuit = suits.usedSuitId;
    for (const suit of suits.suitData) this.suits.set(suit.suitId, suit);
  }

  private takeStacks(stacks: serverproto.ItemData[]): void {
    for (const stack of stacks) {
      this.set(stack.configId, stack.num);
      if (stack.num) this.bag.set(stack.id, stack);
      else this.bag.delete(stack.id);
    }
  }

  private takeTasks(tasks: serverproto.TaskData[]): void {
    for (const task of tasks) this.tasks.set(`${task.taskType}/${task.taskId}`, task);
  }
}
