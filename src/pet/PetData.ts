import { supplyBattle } from '../battle/battleSources';
import { App, E_APP_ABILITY } from '../core/App';
import { makeData } from '../core/DataMgr';
import { ConditionBagType, EFreeUse, EItemId, EUnlockId, PET_MSG } from '../core/Enums';
import { type Cost, PetCFGUtils } from '../data/access/PetCFGUtils';
import { supplyCurrency } from '../data/counts';
import { player } from '../data/player';
import { ShareRegister } from '../guild_social/share/ShareRegister';
import { request, requestById } from '../net/request';
import { CMD } from '../net/schema';
import { PayData } from '../shop/pay/PayData';
import { showTips } from '../ui/feedback/tips';
import { GameMgr, type Reward } from '../ui/GameMgr';
import { supplyRedPoints, type Waiting } from '../ui/redpoint/checks';
import { PetGrowth } from './PetGrowth';
import { type BattleOpt, RefreshStyle, WashChoice } from './petRules';

export { configsOf, type Offer, type OtherRole, type Pet, qualityOf, stageOf } from './PetCollection';
export type { Refund } from './PetGrowth';

const isHeld = (cost: Cost | undefined) => cost !== undefined && GameMgr.Instance.checkItemEnough(cost.Id, cost.num);

function showReturned(items: readonly Reward[]): void {
  if (items.length) GameMgr.Instance.showReward(items);
}

/**
 * The player's pets. Every request rejects with a `Refusal`; after a success it raises its `PET_MSG` event.
 * Only the server's notices change the record, and they come before the replies.
 */
export class PetData extends PetGrowth {
  private lastHelpChange: Promise<unknown> = Promise.resolve();

  // Requests

  /** False when nothing was sent: the pet is at the highest level, or the potions are short. */
  async requestPetLevelUp(petId: number): Promise<boolean> {
    const cost = this.levelUpCost(petId);
    if (!cost) {
      void showTips('Pet_Tips05');
      return false;
    }
    if (!GameMgr.Instance.checkItemEnough(cost.Id, cost.num, true)) {
      PayData.Instance.checkConditionBag(ConditionBagType.Type_PetLevelUp, petId);
      return false;
    }
    await request('PET_LEVEL_UP', { petId });
    this.raise(PET_MSG.ON_PET_LEVEL_UP_SUCCESS, petId);
    return true;
  }

  async requestPetReset(petId: number): Promise<void> {
    showReturned((await request('PET_RESET', { petId })).reward);
    this.raise(PET_MSG.ON_PET_RESET_SUCCESS, petId);
  }

  /** Dismisses a pet. */
  async requestPetFree(petId: number): Promise<void> {
    showReturned((await request('PET_FREE', { petId })).reward);
    this.raise(PET_MSG.ON_PET_FREE_SUCCESS);
  }

  async requestPetBattle(petId: number, opt: BattleOpt): Promise<void> {
    await request('PET_BATTLE', { petId, opt });
    this.raise(PET_MSG.ON_PET_ON_BATTLE_UPDATE, petId);
  }

  async requestPetlockSwitch(petId: number, lock: boolean): Promise<void> {
    await request('PET_LOCK_OPT', { petId, lock });
    this.raise(PET_MSG.ON_PET_LOCK_STATUS_UPDATE, petId);
  }

  /** Gives the id of the new pet. */
  async requestPetBuy(pos: number): Promise<number> {
    const { petId } = await request('PET_BUY', { pos });
    this.raise(PET_MSG.ON_PET_BUY_SUCCESS, { pos, petId });
    return petId;
  }

  async requestPetSummonRefresh(free: boolean): Promise<void> {
    await request('PET_REFRESH', { style: free ? RefreshStyle.free : RefreshStyle.paid });
    this.raise(PET_MSG.ON_PET_REFRESH_SUCCESS);
  }

  async requestPetSummonTotalChoose(configId: number): Promise<true> {
    await request('PET_CHOOSE', { configId });
    this.raise(PET_MSG.ON_PET_SUMMON_TOTAL_CHOOSE_UPDATE);
    return true;
  }

  /** The server opens the next slot; `gridIndex` only tells the grid which one that was. */
  async requestPetPosUnlock(gridIndex: number): Promise<void> {
    await requestById(CMD.CS_PET_POS_UNLOCK_REQ, null, CMD.SC_PET_POS_UN_LOCK_ACK);
    this.raise(PET_MSG.ON_PET_POS_UNLOCK_SUCCESS, gridIndex);
  }

  /** `targetId` is the pet that is consumed. Gives what it returns. */
  async requestPetBreakThrough(petId: number, targetId: number): Promise<Reward[]> {
    const { reward } = await request('PET_GOBBLE', { petId, targetId });
    this.raise(PET_MSG.ON_PET_BREAK_THROUGH_SUCCESS, petId);
    return reward;
  }

  /** With `opt` 1 the pet takes the position, with any other the position is emptied. */
  requestPetHelp(pos: number, petId: number, opt: number): Promise<void> {
    // The request names the whole lineup, so it waits for the answer to the one before.
    const change = this.lastHelpChange.then(() => this.changeHelp(pos, petId, opt));
    this.lastHelpChange = change.catch(() => {});
    return change;
  }

  private async changeHelp(pos: number, petId: number, opt: number): Promise<void> {
    const lineup = this.getHelpPets().map(pet => pet?.petId ?? 0);
    const replaced = lineup[pos];
    lineup[pos] = opt === 1 ? petId : 0;
    await request('PET_HELP', { petId: lineup });
    this.raise(PET_MSG.ON_PET_HELPLINE_UPDATE, petId);
    if (replaced) this.raise(PET_MSG.ON_PET_HELPLINE_UPDATE, replaced);
  }

  async requestPetPassiveWashReq(petId: number, lockIdx: number[]): Promise<void> {
    await request('PET_WASH', { petId, lockIdx });
  }

  async requestPetPassiveWashConfirm(petId: number, typ: WashChoice): Promise<void> {
    await request('PET_WASH_CONFIRM', { petId, typ });
    if (typ === WashChoice.keep) this.raise(PET_MSG.ON_PET_PASSIVE_WASH, petId);
  }

  async requestPetAwaken(petId: number): Promise<void> {
    await request('PET_WAKE', { petId });
    this.raise(PET_MSG.ON_PET_AWAKEN, petId);
  }

  async requestPetAwakenAttributeChoose(petId: number, idx: number): Promise<void> {
    await request('PET_WAKE_CHOSE_ATT', { petId, idx });
    this.raise(PET_MSG.ON_PET_AWAKEN, petId);
  }

  async requestPetAwakenReset(petId: number): Promise<void> {
    showReturned((await request('PET_WAKE_RESET', { petId })).rewardList);
    this.raise(PET_MSG.ON_PET_AWAKEN, petId);
  }

  /** What the next level of one of the player's pets costs; nothing at the highest. */
  levelUpCost(petId: number | undefined): Cost | undefined {
    const pet = this.getPetDataByPetId(petId);
    if (!pet || pet.level >= PetCFGUtils.getCFGPetLevelUpLimit()) return undefined;
    return PetCFGUtils.getCFGPetLevelUpCost(pet.configId, pet.level);
  }

  // Red points. Without a pet id they speak of the chosen pet.

  rdpCheckPetLevelUp(_key?: string, petId = this.petChoosedId): boolean {
    return isHeld(this.levelUpCost(petId));
  }

  rdpCheckPetBreakThrough(petId = this.petChoosedId ?? 0): boolean {
    return Boolean(this.getPetBeGobbleUpChooseList(petId)?.length) && !this.isPetStarLevelMax(petId);
  }

  rdpCheckPetPassiveWash(petId = this.petChoosedId ?? 0): boolean {
    return this.getPetPassiveWashEnable(petId) && this.getPetPassiveWashCost(0).every(isHeld);
  }

  rdpCheckPetAwaken(petId = this.petChoosedId ?? 0): boolean {
    return this.getPetAwakenEnable(petId) && isHeld(this.getAwakeCost(petId));
  }

  rdpCheckPetHelp(): boolean {
    if (!player.isFunUnlock(EUnlockId.petHelp)) return false;
    const room = this.getHelpPets().some((pet, pos) => !pet && this.isPetHelpPosUnlock(pos));
    return room && this.getPetHelpChooseList().length > 0;
  }

  /** Free refreshes cannot be taken on a platform without sharing. */
  rdpCheckPetSummonFree(): boolean {
    if (!App.instance.hasAbility(E_APP_ABILITY.SHARE)) return false;
    return player.isFunUnlock(EUnlockId.petSummon) && this.getPetSummonRefreshFreeCount().left > 0;
  }

  /** A break-through alone does not light the entrance. */
  rdpCheckPetEntrace(): Waiting {
    return this.rdpCheckPetSummonFree() || ((this.rdpCheckPetHelp() || this.canGrow(this.getBattlePetId())) && 'hint');
  }

  rdpCheckPetGrid(record?: { petId: number }): boolean {
    const petId = record?.petId ?? 0;
    if (!this.isPetOnBattle(petId) && !this.isPetOnHelp(petId)) return false;
    return this.canGrow(petId) || this.rdpCheckPetBreakThrough(petId);
  }

  private canGrow(petId: number): boolean {
    return this.rdpCheckPetLevelUp('', petId) || this.rdpCheckPetPassiveWash(petId) || this.rdpCheckPetAwaken(petId);
  }
}

export const G_PetData = makeData('PetData', PetData);

supplyBattle({ pet: () => G_PetData.battlePet });
supplyRedPoints({
  PET_ENTRACE: () => G_PetData.rdpCheckPetEntrace(),
  PET_GRID: (pet?: { petId: number }) => G_PetData.rdpCheckPetGrid(pet),
  PET_ON_BATTLE_LEVEL_UP: () => G_PetData.rdpCheckPetLevelUp(),
  PET_ON_HELP_LEVEL_UP: () => G_PetData.rdpCheckPetLevelUp(),
  PET_BREAK_THROUGH: () => G_PetData.rdpCheckPetBreakThrough(),
  PET_PASSIVE_WASH: () => G_PetData.rdpCheckPetPassiveWash(),
  PET_HELP: () => G_PetData.rdpCheckPetHelp(),
  PET_SUMMON_FREE: () => G_PetData.rdpCheckPetSummonFree(),
  PET_AWAKEN: () => G_PetData.rdpCheckPetAwaken(),
});
supplyCurrency({ [EItemId.petexp]: () => G_PetData.petexp, [EItemId.petrune]: () => G_PetData.petrune });
ShareRegister.register(
  EFreeUse.petRefresh,
  () => G_PetData.getPetSummonRefreshFreeCount().left,
  PET_MSG.ON_PET_REFRESH_SUCCESS,
);
