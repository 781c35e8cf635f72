import { supplyBattle } from '../../battle/battleSources';
import { strToKv } from '../../core/cellText';
import { registerData } from '../../core/DataMgr';
import { ELocalStorage } from '../../core/ELocalStorage';
import {
  COMMON_MSG,
  ConditionBagType,
  DATA_CHANGE,
  EFreeUse,
  EGlobalId,
  EItemId,
  EItemType,
  TALENT_MSG,
} from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { LocalStorage } from '../../core/LocalStorage';
import { TableHelper } from '../../core/TableHelper';
import { supplyCurrency, supplyItemType } from '../../data/counts';
import { player, supplyPlayer } from '../../data/player';
import type { Row_SkillCfg } from '../../data/rows/battle';
import {
  glyphStar,
  type Row_GlyphsCfg,
  type Row_TalentCfg,
  type Row_TalentComboCfg,
  type Row_TalentLvCfg,
} from '../../data/rows/talents';
import { ShareRegister } from '../../guild_social/share/ShareRegister';
import { request } from '../../net/request';
import { CMD, type serverproto } from '../../net/schema';
import { PayData } from '../../shop/pay/PayData';
import { GLYPH_SLOTS, SUMMON_ROW, TALENT_POOL, type TALENT_TYPE, TALENT_TYPES } from './talentRules';

/** How many books of a combo have the level that it asks for. */
export interface ComboProgress {
  now: number;
  target: number;
}

/** Book ids with their levels. */
type BookLevels = readonly { key: number; value?: number }[];

/** The talent books, glyphs and combos, as the server last reported them. */
class Talents {
  static readonly Instance = new Talents();

  roleTalent: serverproto.RoleTalent | undefined;
  /** The books owned, in the order of their ids. */
  books: readonly serverproto.TalentBook[] = [];
  /** The books owned when the last draw was sent: what it brings beyond them is new. */
  beforeSummon: readonly serverproto.TalentBook[] = [];
  /** Ask before missing ink is paid with crystals. */
  _buySummon = true;

  typeLabel: Record<number, string> = {};
  talentList: Row_TalentCfg[] = [];
  /** Level rows by book id and level. */
  TalentLvCfgCache: Record<number, Record<number, Row_TalentLvCfg>> = {};
  /** The price of one draw: an item and its number, or else crystals. */
  summonItemId = 0;
  summonItemNum = 0;
  summonSparNum = 0;

  init(): void {
    const [ink, spar] = strToKv(TableHelper.getTableRow('SummonCfg', SUMMON_ROW)?.config.Cost ?? '');
    this.summonItemId = ink?.key ?? 0;
    this.summonItemNum = ink?.val ?? 0;
    this.summonSparNum = spar?.val ?? 0;
    const labels = String(TableHelper.getGlobalValue(EGlobalId.talentTypeNames)).split(';').filter(Boolean);
    this.typeLabel = Object.fromEntries(labels.map(label => label.split(':')));
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_TALENT_INFO_CHANGE_NTF, this.onChange, this);
    this.talentList = TableHelper.getAllRows('TalentCfg');
    this.TalentLvCfgCache = {};
    for (const row of TableHelper.getAllRows('TalentLvCfg')) {
      this.TalentLvCfgCache[row.config.TalentId] ??= {};
      this.TalentLvCfgCache[row.config.TalentId]![row.config.Level] = row;
    }
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.keep(undefined);
    this.beforeSummon = [];
  }

  // Books

  /** The books of a type: owned ones first, then by quality. */
  getTalentList(type: TALENT_TYPE): Row_TalentCfg[] {
    const owned = (row: Row_TalentCfg) => Number(this.book(row.config.Id) !== undefined);
    const quality = (row: Row_TalentCfg) => row.item?.config.Quality ?? 0;
    return this.talentList
      .filter(({ config }) => config.Type === type)
      .sort((a, b) => owned(b) - owned(a) || quality(b) - quality(a) || a.config.Id - b.config.Id);
  }

  /** The place of a book in the list of its type. It changes when a new book arrives. */
  indexOf(row: Row_TalentCfg): number {
    return Math.max(0, this.getTalentList(row.config.Type).indexOf(row));
  }

  getTalentById(bookId: number | undefined): Row_TalentCfg | undefined {
    return TableHelper.getTableRow('TalentCfg', bookId);
  }

  getLvCfg(bookId: number, level: number): Row_TalentLvCfg | undefined {
    return this.TalentLvCfgCache[bookId]?.[level];
  }

  nextLvRow({ config }: Row_TalentLvCfg): Row_TalentLvCfg | undefined {
    return this.getLvCfg(config.TalentId, config.Level + 1);
  }

  battleTalent(type: TALENT_TYPE): Row_TalentCfg | undefined {
    return this.getTalentById(this.roleTalent?.battleTalent[type]);
  }

  isBattle(bookId: number): boolean {
    return Object.values(this.roleTalent?.battleTalent ?? {}).includes(bookId);
  }

  /** The pieces of a book. */
  talentNum(bookId: number): number {
    return this.book(bookId)?.pieces ?? 0;
  }

  /** The level at which a slot opens; for one that never does, the level after the last. */
  slotUnlockLv({ config }: Row_TalentCfg, slot: number): number {
    const levels = Object.values(this.TalentLvCfgCache[config.Id] ?? {}).map(row => row.config);
    return levels.find(({ SlotNum }) => SlotNum >= slot)?.Level ?? (levels.at(-1)?.Level ?? 0) + 1;
  }

  isSlotOpen(row: Row_TalentCfg, slot: number): boolean {
    return row.realLv >= this.slotUnlockLv(row, slot);
  }

  /** The glyph in a slot, or 0. */
  getGlyph(bookId: number, slot: number): number {
    return this.book(bookId)?.bookSlot[slot] ?? 0;
  }

  // Glyphs

  glyphNum(glyphId: number): number {
    return this.roleTalent?.glyphsList[glyphId] ?? 0;
  }

  /** The kinds of glyph that the player has loose, by id. */
  glyphsList(type?: TALENT_TYPE): Row_GlyphsCfg[] {
    return this.glyphIds
      .flatMap(id => TableHelper.getTableRow('GlyphsCfg', id) ?? [])
      .filter(({ config }) => !type || config.Type === type);
  }

  glyphsNum(type?: TALENT_TYPE): number {
    return (type ? this.glyphsList(type) : this.glyphIds).length;
  }

  starIcon(glyphLevel: number): string | undefined {
    return glyphStar(glyphLevel);
  }

  // Combos

  /** Each combo's present level, or its first while it is locked. Those whose books are ready come first. */
  comboList(): Row_TalentComboCfg[] {
    const ready = (row: Row_TalentComboCfg) => {
      const { now, target } = this.comboProgressShown(row);
      return Number(now >= target);
    };
    return TableHelper.getAllRows('TalentComboCfg')
      .filter(row => row.config.ComboLv === (row.lv || 1))
      .map(row => ({ row, ready: ready(row) }))
      .sort((a, b) => b.ready - a.ready)
      .map(({ row }) => row);
  }

  comboLvList(comboId: number): Row_TalentComboCfg[] {
    return TableHelper.getTableRows('TalentComboCfg', comboId, 'ComboId');
  }

  comboProgress({ talentList }: Row_TalentComboCfg): ComboProgress {
    const reached = talentList.filter(({ row, targetLv }) => (row?.realLv ?? 0) >= targetLv);
    return { now: reached.length, target: talentList.length };
  }

  comboProgressNext({ nextLvRow }: Row_TalentComboCfg): ComboProgress | undefined {
    return nextLvRow && this.comboProgress(nextLvRow);
  }

  /** Of a row of `comboList`: towards the unlock or the next level; at the last level its own. */
  comboProgressShown(row: Row_TalentComboCfg): ComboProgress {
    return (row.lv > 0 && this.comboProgressNext(row)) || this.comboProgress(row);
  }

  /** A row of `comboList` can be unlocked or raised. */
  canRaiseCombo(row: Row_TalentComboCfg): boolean {
    const progress = row.lv ? this.comboProgressNext(row) : this.comboProgress(row);
    return progress !== undefined && progress.now > 0 && progress.now >= progress.target;
  }

  // Summon

  /** Draws left until the guaranteed book. */
  get minTime(): number {
    const { poolId = TALENT_POOL, exCount = 0 } = this.roleTalent?.summonData ?? {};
    const [guarantee] = strToKv(TableHelper.getTableRow('SummonCfg', poolId, 'PoolId')?.config.Guaranteed ?? '');
    return (guarantee?.key ?? 0) - exCount;
  }

  /** How many books the player has chosen to draw at once. */
  get drawSize(): number {
    return LocalStorage.get(ELocalStorage.talentSummonTen) ? 10 : 1;
  }

  /** Crystals that the server takes for the ink that a draw lacks. */
  sparPrice(): number {
    const missing = Math.max(0, this.drawSize * this.summonItemNum - player.ownNum(this.summonItemId));
    return missing * Math.floor(this.summonSparNum / this.summonItemNum);
  }

  checkConditionBag(): void {
    PayData.Instance.checkConditionBag(ConditionBagType.Type_Talent);
  }

  // Red points

  canBookLvUp(type?: TALENT_TYPE): boolean {
    return this.ownedRows.some(row => (!type || row.config.Type === type) && row.canLvUp);
  }

  canBookBattle(types: readonly TALENT_TYPE[] = TALENT_TYPES): boolean {
    return this.ownedRows.some(({ config }) => types.includes(config.Type) && !this.battleTalent(config.Type));
  }

  /** The slot is open and empty, and a glyph for it is at hand. */
  canFillSlot(row: Row_TalentCfg, slot: number): boolean {
    return !this.getGlyph(row.config.Id, slot) && this.isSlotOpen(row, slot) && this.glyphsNum(row.config.Type) > 0;
  }

  canBookSlotUp(type?: TALENT_TYPE): boolean {
    return (type ? [type] : TALENT_TYPES)
      .flatMap(one => this.battleTalent(one) ?? [])
      .some(row => GLYPH_SLOTS.some(slot => this.canFillSlot(row, slot)));
  }

  canComboLvUp(): boolean {
    return this.comboList().some(row => this.canRaiseCombo(row));
  }

  canSummon(): boolean {
    return player.ownNum(this.summonItemId) >= this.drawSize * this.summonItemNum;
  }

  canMerge(type?: TALENT_TYPE): boolean {
    return this.glyphsList(type).some(({ config }) => config.Cost > 0 && this.glyphNum(config.Id) >= config.Cost);
  }

  // Battle

  /** The battle books with their levels, by type. */
  get battleBooks(): { key: number; value: number }[] {
    return TALENT_TYPES.flatMap(type => this.battleTalent(type) ?? []).map(row => ({
      key: row.config.Id,
      value: row.Lv,
    }));
  }

  talentPassiveSkill(): Row_SkillCfg[] {
    return this.config2PassiveSkill(this.battleBooks);
  }

  talentActiveSkill(): Row_SkillCfg[] {
    return this.config2ActiveSkill(this.battleBooks);
  }

  config2PassiveSkill(list: BookLevels): Row_SkillCfg[] {
    return this.skillsOf(list).filter(skill => skill.isPassive);
  }

  config2ActiveSkill(list: BookLevels): Row_SkillCfg[] {
    return this.skillsOf(list).filter(skill => !skill.isPassive);
  }

  // Requests: each rejects with a `Refusal`, and what it changes arrives in a notice.

  talentBookUpgrade(talentBookId: number): Promise<serverproto.SCTalentBookUpgradeAck> {
    return request('TALENT_BOOK_UPGRADE', { talentBookId });
  }

  talentBookUseGlyph(
    talentBookId: number,
    slotId: number,
    glyphsId: number,
  ): Promise<serverproto.SCTalentBookUseGlyphAck> {
    return request('TALENT_BOOK_USE_GLYPH', { talentBookId, slotId, glyphsId });
  }

  talentBookDownGlyph(talentBookId: number, slotId: number): Promise<serverproto.SCTalentBookDownGlyphAck> {
    return request('TALENT_BOOK_DOWN_GLYPH', { talentBookId, slotId });
  }

  talentBookOnBattle(talentBookId: number): Promise<serverproto.SCTalentBookOnBattleAck> {
    return request('TALENT_BOOK_ON_BATTLE', { talentBookId });
  }

  talentBookComboUnlock(comboId: number): Promise<serverproto.SCTalentBookComboUnlockAck> {
    return request('TALENT_BOOK_COMBO_UNLOCK', { comboId });
  }

  talentBookComboUpgrade(comboId: number): Promise<serverproto.SCTalentBookComboUpgradeAck> {
    return request('TALENT_BOOK_COMBO_UPGRADE', { comboId });
  }

  talentBookGlyphCompose(): Promise<serverproto.SCTalentBookGlyphComposeAck> {
    return request('TALENT_BOOK_GLYPH_COMPOSE');
  }

  summon(count = 1, free = false): Promise<serverproto.SCRoleSummonActionAck> {
    this.beforeSummon = this.books;
    const poolId = this.roleTalent?.summonData?.poolId ?? TALENT_POOL;
    return request('ROLE_SUMMON_ACTION', { count, poolId, free });
  }

  // Notices

  /** The role comes again after a lost connection, which may have taken a change notice with it. */
  private onStartup({ roleTalent }: serverproto.SCStartupInfoNtf): void {
    const again = this.roleTalent !== undefined;
    this.keep(roleTalent);
    if (again) this.changed();
  }

  private onChange({ roleTalent }: serverproto.SCTalentInfoChangeNtf): void {
    this.keep(roleTalent);
    this.changed();
  }

  private keep(record: serverproto.RoleTalent | null | undefined): void {
    this.roleTalent = record ?? undefined;
    this.books = Object.values(record?.talentBookList ?? {});
  }

  private changed(): void {
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Dispatch(TALENT_MSG.CHANGE);
    GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.ROLE);
  }

  private book(bookId: number): serverproto.TalentBook | undefined {
    return this.roleTalent?.talentBookList[bookId];
  }

  private get ownedRows(): Row_TalentCfg[] {
    return this.books.flatMap(({ bookId }) => this.getTalentById(bookId) ?? []);
  }

  private get glyphIds(): number[] {
    return Object.keys(this.roleTalent?.glyphsList ?? {})
      .map(Number)
      .filter(id => this.glyphNum(id) > 0);
  }

  private skillsOf(list: BookLevels): Row_SkillCfg[] {
    return list.flatMap(({ key, value }) => this.getLvCfg(key, value || 1)?.skill ?? []);
  }
}

export const TalentData = Talents.Instance;

registerData('TalentData', () => TalentData);
supplyPlayer({
  talentBooks: () => TalentData.books,
  talentComboLevel: comboId => TalentData.roleTalent?.comboLevel[comboId] ?? 0,
});
supplyBattle({ talents: () => TalentData.battleBooks });
supplyCurrency({ [EItemId.starInk]: () => TalentData.roleTalent?.summonItemCount });
supplyItemType({
  [EItemType.talent]: itemId => TalentData.talentNum(itemId),
  [EItemType.glyph]: itemId => TalentData.glyphNum(itemId),
});
ShareRegister.register(EFreeUse.talentSummon, () => TalentData.roleTalent?.freeCount, TALENT_MSG.CHANGE);
