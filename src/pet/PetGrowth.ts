import { strToKv, strToObj } from '../core/cellText';
import { filterNumberZero } from '../core/common/numbers';
import { CommonValueType, EGlobalId, EPrivilege, EUnlockId } from '../core/Enums';
import { i18nLanguage } from '../core/language';
import { TableHelper } from '../core/TableHelper';
import { AttributeCFGUtils } from '../data/access/attributes';
import { GlobalCFGUtils } from '../data/access/GlobalCFGUtils';
import { type Attribute, type Cost, type PassiveAttribute, PetCFGUtils, usable } from '../data/access/PetCFGUtils';
import { player } from '../data/player';
import { RoleData } from '../hero/RoleData';
import type { serverproto } from '../net/schema';
import { showTips } from '../ui/feedback/tips';
import { configsOf, type OtherRole, type Pet, PetCollection, qualityOf } from './PetCollection';
import { BASE_PASSIVES, helpLabels, starLimit, summedLines, tagsOf } from './petRules';

/** Items that come back at a percentage. */
export interface Refund {
  reward: Cost;
  percent: number;
}

const STARS_IN_ROW = 5;

/** The part of `PetData` that turns a pet and the tables into attributes, skills, limits, prices and refunds. */
export class PetGrowth extends PetCollection {
  // Values

  convertValueByValueType(attributeId: number, value: number): number {
    return usable(attributeId, value);
  }

  calcuAwakenAttr(attributeId: number, value: number): number {
    return this.convertValueByValueType(attributeId, value);
  }

  calcuPassiveAttr(attributeId: number, value: number, level: number): number {
    return this.convertValueByValueType(attributeId, value * Math.max(1, level));
  }

  /** The name of an attribute and a converted value as players read it, such as "12.5%". */
  describe({ type, value }: Attribute): { name: string; valuestr: string } {
    const rate = PetCFGUtils.getCFGAttributeValueType(type) === CommonValueType.kpercent;
    return {
      name: AttributeCFGUtils.getCFGAttribute(type)?.NameCn ?? '',
      valuestr: rate ? `${filterNumberZero(value * 100, 1)}%` : filterNumberZero(value, 1),
    };
  }

  // Stars, skill and title

  /** Five stars fill a row; the next one begins a row of a better colour. */
  calShowStar(starLevel: number): { num: number; quality: number } {
    if (!(starLevel > 0)) return { num: 0, quality: 1 };
    return { num: starLevel % STARS_IN_ROW || STARS_IN_ROW, quality: Math.ceil(starLevel / STARS_IN_ROW) };
  }

  getPetStartLevelLimit(petId: number): number {
    const raised = GlobalCFGUtils.get(EGlobalId.maxAwakenedPetStars).map(({ num }) => num);
    return starLimit(this.getPetPassiveUnlockCount(petId), GlobalCFGUtils.get(EGlobalId.maxPetStars), raised);
  }

  isPetStarLevelMax(petId: number): boolean {
    return (this.getPetDataByPetId(petId)?.starLevel ?? 0) >= this.getPetStartLevelLimit(petId);
  }

  /** The skill that the pet fights with: the latest of its awakening, else that of its level. */
  getPetCertainSkill(petId: number, other?: OtherRole, pet = this.getPetDataByPetId(petId, other)): number | undefined {
    if (!pet) return undefined;
    const { configId, level, wakeLv } = pet;
    return (
      PetCFGUtils.getCFGAwakeSkillId(configId, level, wakeLv) ?? PetCFGUtils.getCFGPetSkillById(configId, level)?.Skill
    );
  }

  getPetLevelTitle(petId: number, other?: OtherRole, pet = this.getPetDataByPetId(petId, other)): string {
    if (!pet) return '';
    const level = i18nLanguage('txt_level', { level: pet.level });
    if (!pet.wakeLv) return level;
    const name = PetCFGUtils.getCFGAwakeByRank(pet.wakeLv, pet.configId)?.Name ?? '';
    return [level, i18nLanguage('txt_pet_03', { level: pet.wakeLv }), name].join('.');
  }

  // Passives

  /** Each line holds the value of one level. */
  calPetAttribute(entries: readonly serverproto.PetAtt[] = []): PassiveAttribute[] {
    return entries.flatMap(({ attId, level }) => {
      const row = PetCFGUtils.getCFGSysAttrBuffById(attId);
      const lines = row && PetCFGUtils.getCFGAttributePackAttributes(row.BuffAttributePack);
      return (lines ?? []).map(line => ({ ...line, level, quality: row?.BuffQuality || 1 }));
    });
  }

  getPetPassiveAttributes(petId: number, record?: Pet, other?: OtherRole): PassiveAttribute[] {
    return this.calPetAttribute((record ?? this.getPetDataByPetId(petId, other))?.passiveAtt);
  }

  /** The result of a wash that waits for a decision. */
  getPetPassiveWashAttributes(petId: number, record?: Pet, other?: OtherRole): PassiveAttribute[] {
    return this.calPetAttribute((record ?? this.getPetDataByPetId(petId, other))?.washPassiveAtt);
  }

  getPetPassiveUnlockCount(petId: number, pet = this.getPetDataByPetId(petId)): number {
    return pet ? Math.max(BASE_PASSIVES, pet.passiveAtt.length) : 0;
  }

  getPetPassivePosIndexShow(petId: number, slotIndex: number, record?: Pet): boolean {
    return slotIndex < BASE_PASSIVES || (this.passivePosExpand && this.getPetAwakenBtnEnable(petId, record));
  }

  getPetPassiveWashBtnEnable(petId: number): boolean {
    const quality = qualityOf(this.getPetDataByPetId(petId));
    return player.isFunUnlock(EUnlockId.petReroll) && quality >= GlobalCFGUtils.get(EGlobalId.minPetWashQuality);
  }

  getPetPassiveWashStartLevelNeed(): number {
    return GlobalCFGUtils.get(EGlobalId.minPetWashStars);
  }

  getPetPassiveWashEnable(petId: number): boolean {
    const stars = this.getPetDataByPetId(petId)?.starLevel ?? 0;
    return this.getPetPassiveWashBtnEnable(petId) && stars >= this.getPetPassiveWashStartLevelNeed();
  }

  getPetPassiveWashCost(lockCount: number): Cost[] {
    const locks = GlobalCFGUtils.get(EGlobalId.petWashLockPrices)[lockCount - 1];
    return [...GlobalCFGUtils.get(EGlobalId.petWashPrice), ...(locks ? [locks] : [])];
  }

  // Awakening

  getPetAwakenBtnEnable(petId: number | undefined, pet = this.getPetDataByPetId(petId)): boolean {
    const least = GlobalCFGUtils.get(EGlobalId.minPetAwakenQuality);
    return player.isFunUnlock(EUnlockId.petAwakening) && qualityOf(pet) >= least;
  }

  getPetAwakenStarLevelNeed(): number {
    return GlobalCFGUtils.get(EGlobalId.minPetAwakenStars);
  }

  getPetAwakenEnable(petId: number, showTip = false): boolean {
    if (!this.getPetAwakenBtnEnable(petId)) return false;
    const missing = this.getPetAwakenStarLevelNeed() - this.getPetDataByPetId(petId)!.starLevel;
    if (missing > 0 && showTip) void showTips('txt_pet_13', { num: missing });
    return missing <= 0;
  }

  getPetAwakeLevel(petId: number, pet = this.getPetDataByPetId(petId)): number {
    return pet?.wakeLv ?? 0;
  }

  /** The `PetAwakeCfg` rows of one of the player's pets, lowest first. */
  getAwakeRanks(petId: number) {
    const ids = PetCFGUtils.getCFGPetAwakeIdList(this.getPetDataByPetId(petId)?.configId ?? 0) ?? [];
    return ids.flatMap(id => PetCFGUtils.getCFGAwakeById(id) ?? []);
  }

  isPetAwakeLevelMax(petId: number, showTip = false): boolean {
    const highest = this.getPetAwakeLevel(petId) >= this.getAwakeRanks(petId).length;
    if (highest && showTip) void showTips('txt_pet_06');
    return highest;
  }

  /** The price of the next rank. */
  getAwakeCost(petId: number, showTip = false): Cost | undefined {
    if (this.isPetAwakeLevelMax(petId, showTip)) return undefined;
    return PetCFGUtils.getCFGAwakeCost(this.getAwakeRanks(petId)[this.getPetAwakeLevel(petId)]!.Id);
  }

  getAwakeResetCost(petId: number, showTip = false): Cost | undefined {
    const row = this.getAwakeRanks(petId)[this.getPetAwakeLevel(petId) - 1];
    if (!row && showTip) void showTips('txt_pet_04');
    return row && PetCFGUtils.getCFGAwakeResetCost(row.Id);
  }

  getAwakeIdActive(petId: number, awakeId: number): boolean {
    const row = PetCFGUtils.getCFGAwakeById(awakeId);
    return row !== undefined && this.getPetAwakeLevel(petId) >= row.Rank;
  }

  private reachedRanks(petId: number) {
    return this.getAwakeRanks(petId).slice(0, this.getPetAwakeLevel(petId));
  }

  /** How many passive slots awakening has opened. */
  getPetAwakePassivePos(petId: number): number {
    return this.reachedRanks(petId).findLast(({ Passive }) => Passive > 0)?.Passive ?? 0;
  }

  /** The skill that a rank's index stands for at the pet's level. */
  getAwakeSkillByIndex(petId: number, index: number): number | undefined {
    const pet = this.getPetDataByPetId(petId);
    return pet && PetCFGUtils.getCFGAwakeSkill(pet.configId, pet.level).find(({ Id }) => Id === index)?.skillId;
  }

  /** The awakened skills so far; the last is in use. */
  getPetAwakeSkill(petId: number): number[] {
    return this.reachedRanks(petId).flatMap(({ Skill }) => this.getAwakeSkillByIndex(petId, Skill) ?? []);
  }

  /** With a rank: what it alone adds, per mille. Without: the converted totals of all ranks that the pet has. */
  getPetAwakeAttributes(petId: number, rank?: number, pet = this.getPetDataByPetId(petId)): Attribute[] | undefined {
    if (!pet) return undefined;
    if (rank !== undefined) {
      const row = PetCFGUtils.getCFGAwakeByRank(rank, pet.configId);
      return row && PetCFGUtils.getCFGAwakeAttr(row.Id);
    }
    if (!pet.wakeLv) return undefined;
    return PetCFGUtils.getCFGAwakeAttrByRank(pet.wakeLv, pet.configId).map(({ type, value }) => ({
      type,
      value: this.calcuAwakenAttr(type, value),
    }));
  }

  getPetAwakeAttrDesc(petId: number, rank: number): { name: string; valuestr: string }[] {
    return (this.getPetAwakeAttributes(petId, rank) ?? []).map(({ type, value }) =>
      this.describe({ type, value: this.calcuAwakenAttr(type, value) }),
    );
  }

  /** The share of its awakening that a pet passes on when it assists. */
  getPetAwakeAttrPercent(petId: number, other?: OtherRole): number {
    const quality = qualityOf(this.getPetDataByPetId(petId, other));
    return GlobalCFGUtils.get(EGlobalId.petHelpAwakenPercents).find(share => share.quality === quality)?.percent ?? 100;
  }

  /** The passives that a new slot offers. */
  getPetAwakePassiveAttributeChooseList(petId: number, pet = this.getPetDataByPetId(petId)): PassiveAttribute[] {
    return this.calPetAttribute(pet?.wakePassiveArr);
  }

  // Reset and dismissal

  getPetResetCost(petId: number): Cost[] {
    const levelled = (this.getPetDataByPetId(petId)?.level ?? 0) > 1;
    const prices = [levelled ? GlobalCFGUtils.get(EGlobalId.petResetPrice) : undefined, this.getAwakeResetCost(petId)];
    const lines = prices.flatMap(price => (price ? { type: price.Id, value: price.num } : []));
    return summedLines(lines).map(({ type, value }) => ({ Id: type, num: value }));
  }

  getPetResetReward(petId: number): Refund[] | undefined {
    const pet = this.getPetDataByPetId(petId);
    if (!pet) return undefined;
    const spent = strToKv(TableHelper.getConfig('PetLvCfg', pet.level)?.Resolve);
    const num = spent.find(({ key }) => key === (qualityOf(pet) || 1))?.val ?? 0;
    const potions = num > 0 ? [{ Id: GlobalCFGUtils.get(EGlobalId.petLevelPriceItem), num }] : [];
    return refunds([...potions, ...awakenMaterials(pet)], GlobalCFGUtils.get(EGlobalId.petResetRefundPercent));
  }

  /** Also what a consumed pet returns. */
  getPetDismissReward(petId: number): Refund[] | undefined {
    const pet = this.getPetDataByPetId(petId);
    if (!pet) return undefined;
    const percent = GlobalCFGUtils.get(EGlobalId.petDismissRefundPercent);
    const { id, num } = strToObj(PetCFGUtils.getCFGPetById(pet.configId)?.Resolve);
    const ofPrice = RoleData.Instance.getPrivilegeVal(EPrivilege.petRefund) ?? 0;
    return [
      ...refunds(num > 0 ? [{ Id: id, num }] : [], percent),
      ...refunds((ofPrice > 0 && PetCFGUtils.getCFGPetBuyCost(pet.configId)) || [], ofPrice),
      ...refunds(awakenMaterials(pet), percent),
    ];
  }

  // Traits of the assisting pets

  /** `id` is the `PetLabelCfg` row that the lineup reaches with a trait. */
  getPetHelpLabel(other?: OtherRole): { id: number; label: number }[] {
    return this.getPetHelpLabelByData(this.getHelpPets(other));
  }

  getPetHelpLabelByData(pets: readonly (Pet | undefined)[]): { id: number; label: number }[] {
    const tags = pets.flatMap(pet => tagsOf(pet && PetCFGUtils.getCFGPetById(pet.configId)?.Label));
    const tiers = helpLabels(configsOf(PetCFGUtils.getCFGPetLabelInfo()), tags);
    return tiers.map(({ Id, Label }) => ({ id: Id, label: Label }));
  }
}

function awakenMaterials({ wakeLv, configId }: Pet): Cost[] {
  return PetCFGUtils.getCFGAwakeCostByRank(wakeLv, configId) ?? [];
}

function refunds(items: readonly Cost[], percent: number): Refund[] {
  return items.map(reward => ({ reward, percent }));
}
