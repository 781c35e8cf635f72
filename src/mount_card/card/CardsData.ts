import { type BattleCard, supplyBattle } from '../../battle/battleSources';
import { strToKv } from '../../core/cellText';
import { registerData } from '../../core/DataMgr';
import { CARD_MSG, EFreeUse, EGlobalId, EItemId, EItemType, EUnlockId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { supplyCurrency, supplyItemType } from '../../data/counts';
import { player, supplyPlayer } from '../../data/player';
import type { Row_CardCfg, Row_CardComboCfg, Row_CardProCfg } from '../../data/rows/cards';
import { ShareRegister } from '../../guild_social/share/ShareRegister';
import { RoleData } from '../../hero/RoleData';
import { OptimisticValue } from '../../net/OptimisticValue';
import { request } from '../../net/request';
import { CMD, serverproto } from '../../net/schema';
import type { Waiting } from '../../ui/redpoint/checks';
import { CARD_POOL, LINEUP, openSlots } from './cardRules';

/** How one call has moved the guarantee counter and the pool's level. An `after` not above `before` met the guarantee. */
export interface SummonProgress {
  before: number;
  after: number;
  beforeLv: number;
  afterLv: number;
}

/** By quality from 1 to 5. */
const looks = [
  { frame: 'green', light: 5, background: 'blue', color: '#1da16b' },
  { frame: 'blue', light: 4, background: 'blue', color: '#588fba' },
  { frame: 'purple', light: 1, background: 'purple', color: '#c154c8' },
  { frame: 'yellow', light: 2, background: 'orange', color: '#faac3d' },
  { frame: 'red', light: 3, background: 'red', color: '#d95831' },
];

const lookOf = (quality: number) => looks[quality - 1] ?? looks[0]!;

/** This many tickets are worth a red point. */
const FIVE_CALL = 5;

/** The player's rune cards. The rows of the card table are bound to the server's record and shared by all windows. */
export class CardsData {
  static readonly Instance = new CardsData();

  roleCardInfo: serverproto.RoleCard | undefined;
  private readonly chosenLineup = new OptimisticValue<number[]>(() =>
    EventMgr.Instance.GameEvent.Dispatch(CARD_MSG.CHANGE),
  );
  /** What the result window has yet to show, oldest first. */
  team: SummonProgress[] = [];
  /** The highest level of each combo, in table order. */
  maxLevelGroup = new Map<number, number>();
  /** A card call is under way, or its result is still moving. */
  calling = false;
  /** The role levels at which the lineup's slots open. */
  unlockGlobalCfg: string[] = [];
  /** A slot has opened, and the player has not touched the lineup since. */
  onceRed = false;
  /** The collection as it was last sorted. */
  list: Row_CardCfg[] = [];
  /** Whether to ask before missing tickets are bought with crystals. */
  _buySummon = true;

  init(): void {
    this.team = [];
    this.calling = false;
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_CARD_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_CARD_CHANGE_NTF, this.onChange, this);
    NetEvent.Register(CMD.SC_BASE_LEVEL_UP_NTF, this.onLevelUp, this);
    this.unlockGlobalCfg = String(TableHelper.getGlobalValue(EGlobalId.cardSlotRoleLevels)).split(';').filter(Boolean);
    this.maxLevelGroup.clear();
    for (const config of TableHelper.getAllConfigs('CardComboCfg')) {
      this.maxLevelGroup.set(config.ComboId, Math.max(config.ComboLv, this.getCarryMaxLevel(config.ComboId)));
    }
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.roleCardInfo = undefined;
    this.chosenLineup.clear();
    this.team = [];
    this.list = [];
    this.calling = this.onceRed = false;
    this.rowBind();
  }

  // The collection

  /** All cards in table order. */
  get rows(): Row_CardCfg[] {
    return TableHelper.getAllRows('CardCfg');
  }

  get ownedCards(): serverproto.CardData[] {
    return Object.values(this.roleCardInfo?.cardData ?? {});
  }

  /** The cards that wait for the player first, then the best. Without `refresh` in the order of the last time. */
  cardList(refresh = true): Row_CardCfg[] {
    if (!refresh) return this.list;
    const ranked = this.rows.map(row => {
      const flags = [this.canCardActive(row), row.canLevelUp, this.isCardActive(row)].map(Number);
      return { row, keys: [...flags, row.config.Quality, row.stage, row.level, row.config.Id] };
    });
    ranked.sort((a, b) => b.keys.map((key, i) => key - a.keys[i]!).find(Boolean) ?? 0);
    this.list = ranked.map(({ row }) => row);
    return this.list;
  }

  canCardActive(row: Row_CardCfg): boolean {
    return !row.stage && !row.level && (row.pb?.count ?? 0) >= row.config.Num;
  }

  isCardActive(row: Row_CardCfg): boolean {
    return row.level > 0;
  }

  canCardLvUp(cardId: number, row = TableHelper.getTableRow('CardCfg', cardId)): boolean {
    return row?.canLevelUp ?? false;
  }

  canCardStageUp(cardId: number): boolean {
    return TableHelper.getTableRow('CardCfg', cardId)?.canStageUp ?? false;
  }

  /** Some card can be activated or raised. */
  canLevelUp(): boolean {
    return this.rows.some(row => row.canLevelUp);
  }

  stageLevel(cardId: number): number {
    return this.roleCardInfo?.cardData[cardId]?.stage ?? 0;
  }

  pieceNum(itemId: number): number {
    return this.roleCardInfo?.chipData.find(({ id }) => id === itemId)?.count ?? 0;
  }

  isHaveFullLevelCard(): boolean {
    return this.rows.some(row => this.isCardActive(row) && row.level >= row.maxLv);
  }

  // The lineup

  /** Card ids in the order of the slots. */
  get nowLineUp(): readonly number[] {
    const record = this.roleCardInfo;
    return this.chosenLineup.value ?? record?.lineups[record.curLineup]?.lineup ?? [];
  }

  unlockNum(level = RoleData.Instance.rolebase.baseLevel): number {
    return openSlots(this.unlockGlobalCfg, level);
  }

  haveCardIdle(): boolean {
    return this.ownedCards.some(({ configId }) => !this.nowLineUp.includes(configId));
  }

  canAddCard(): boolean {
    return this.unlockNum() > this.nowLineUp.length && this.haveCardIdle();
  }

  roleBattleCards(): BattleCard[] {
    return this.nowLineUp.map(key => ({ key, val: this.stageLevel(key) }));
  }

  /** Reads an opponent's cards with their stages: "10001:1;20002:5". */
  config2Cards(text: string): BattleCard[] {
    const entries = text.split(';').map(entry => entry.split(':'));
    return entries.filter(parts => parts.length > 1).map(([id, stage]) => ({ key: Number(id), val: Number(stage) }));
  }

  // Combos

  getCarryLevel(comboId: number): number {
    return this.roleCardInfo?.comboData.find(({ id }) => id === comboId)?.level ?? 0;
  }

  getCarryMaxLevel(comboId: number): number {
    return this.maxLevelGroup.get(comboId) ?? 0;
  }

  carryRow(comboId: number, level: number): Row_CardComboCfg | undefined {
    return TableHelper.getTableRow('CardComboCfg', [comboId, level], ['ComboId', 'ComboLv']);
  }

  canCarryLevelUp(): boolean {
    return [...this.maxLevelGroup.keys()].some(id => this.carryRow(id, this.getCarryLevel(id) + 1)?.canLevelUp);
  }

  // The summon

  get freeCallTime(): number {
    return ShareRegister.getFuncFreeTime(EFreeUse.cardSummon);
  }

  /** Seconds; 0 when no cool-down is running. */
  get freeCallCD(): number {
    return Math.max(0, ShareRegister.remainADCD(EFreeUse.cardSummon));
  }

  haveFree(): boolean {
    return this.freeCallTime > 0 && !this.freeCallCD;
  }

  canCall(): Waiting {
    if (!player.isFunUnlock(EUnlockId.cardBattles)) return false;
    return this.haveFree() || (player.ownNum(EItemId.runeCard) >= FIVE_CALL && 'hint');
  }

  /** The card pool's row of the summon table. */
  poolRow(level = this.roleCardInfo?.summonLevel ?? 1) {
    return TableHelper.getTableRow('SummonCfg', [level, CARD_POOL], ['Level', 'PoolId'])?.config;
  }

  /** Crystals for one missing ticket. */
  getSparCost(): number {
    return strToKv(this.poolRow()?.Cost ?? '')[1]?.val ?? 0;
  }

  getCardPro(level: number): Row_CardProCfg[] {
    return TableHelper.getTableRows('CardProCfg', level, 'Level');
  }

  get CardProMaxLv(): number {
    const rows = TableHelper.getAllRows('CardProCfg');
    return Math.max(0, ...rows.map(({ config }) => config.Level));
  }

  // Looks by quality

  getColor(quality: number): string {
    return lookOf(quality).color;
  }

  getColorImg(quality: number): string {
    return `frame/frame_card_${lookOf(quality).frame}`;
  }

  getColorLight(quality: number): string {
    const look = looks[quality - 1];
    return look ? `UIMainWin/UI_Card_RES/effect_cardzhlv${look.light}` : '';
  }

  getBgByQuality(quality: number): string {
    return `frame/frame_pub_${lookOf(quality).background}_bg`;
  }

  // Requests: each rejects with a `Refusal`, and what it changes arrives in a notice.

  /** Also activates a card that the player does not own yet. */
  levelUp(cardId: number): Promise<serverproto.SCCardLevelUpAck> {
    return request('CARD_LEVEL_UP', { cardId });
  }

  stageUp(cardId: number): Promise<serverproto.SCCardStageUpAck> {
    return request('CARD_STAGE_UP', { cardId });
  }

  /** Takes the whole new lineup. */
  battleToggle(lineup: number[]): Promise<serverproto.SCCardEditLineupAck> {
    return this.chosenLineup.send(lineup, lineup => {
      const data = new serverproto.CardLineup({ lineup });
      return request('CARD_EDIT_LINEUP', { lineupId: LINEUP, data });
    });
  }

  carryLvUp(comboId: number): Promise<serverproto.SCCardComboUpAck> {
    return request('CARD_COMBO_UP', { comboId });
  }

  /** Draws from any pool: heroes use it too. */
  summon(count: number, poolId = CARD_POOL, free = false): Promise<serverproto.SCRoleSummonActionAck> {
    // A call whose reply was lost has left its entry behind, which would be shown for this one.
    if (poolId === CARD_POOL) this.team = [];
    return request('ROLE_SUMMON_ACTION', { count, poolId, free });
  }

  /** Claims the hero pool's reward for many draws. */
  sendReceiveExtraReward(): Promise<serverproto.SCRoleSummonRewardAck> {
    return request('ROLE_SUMMON_REWARD');
  }

  // Notices

  private onStartup({ roleCardInfo }: serverproto.SCStartupInfoCardNtf): void {
    // Over a new connection it tells what a call has changed whose notice was lost.
    this.onChange({ card: roleCardInfo });
  }

  private onChange({ card }: serverproto.SCCardChangeNtf): void {
    const held = this.roleCardInfo;
    if (held && card && (held.guardCount !== card.guardCount || held.summonLevel !== card.summonLevel)) {
      this.team.push({
        before: held.guardCount,
        after: card.guardCount,
        beforeLv: held.summonLevel,
        afterLv: card.summonLevel,
      });
    }
    this.take(card);
  }

  private onLevelUp({ newLevel, oldLevel }: serverproto.SCBaseLevelUpNtf): void {
    if (this.unlockNum(newLevel) <= this.unlockNum(oldLevel)) return;
    this.onceRed = true;
    EventMgr.Instance.GameEvent.Dispatch(CARD_MSG.CHANGE);
  }

  private take(record: serverproto.RoleCard | null | undefined): void {
    this.roleCardInfo = record ?? undefined;
    this.rowBind();
    EventMgr.Instance.GameEvent.Dispatch(CARD_MSG.CHANGE);
  }

  rowBind(): void {
    const record = this.roleCardInfo;
    for (const row of this.rows) {
      const { Id, CardPiece } = row.config;
      const pieces = record?.chipData.find(({ id }) => id === CardPiece);
      row.bind(pieces, record?.cardData[Id]);
    }
  }
}

registerData('CardsData', () => CardsData.Instance);
supplyBattle({ cards: () => CardsData.Instance.roleBattleCards() });
supplyPlayer({
  cards: () => CardsData.Instance.ownedCards,
  nowLineUp: () => CardsData.Instance.nowLineUp,
  getCarryLevel: comboId => CardsData.Instance.getCarryLevel(comboId),
});
supplyCurrency({ [EItemId.runeCard]: () => CardsData.Instance.roleCardInfo?.summonKey });
supplyItemType({ [EItemType.card_piece]: itemId => CardsData.Instance.pieceNum(itemId) });
ShareRegister.register(EFreeUse.cardSummon, () => CardsData.Instance.roleCardInfo?.freeSummon, CARD_MSG.CHANGE);
