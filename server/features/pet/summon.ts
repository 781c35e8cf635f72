import { EFreeUse, ERechargeMonthId, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { MYTHIC, OFFERS, RefreshStyle } from '../../../src/pet/petRules';
import { drawBy, pick } from '../../game/chance';
import { happen } from '../../game/events';
import { type Request, refuse, request, whenOpen } from '../../game/requests';
import type { Tables } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { amounts, pay } from '../items';
import { videoUse } from '../share';
import { holdsCard } from '../shop/cards';
import { addPet, freeSlots, kindOf, petsOf, showGrowth, showPets } from './state';

const { ErrorCode, TaskEvent } = serverproto;

const shopRow = (tables: Tables) => tables.row('PetSummonCfg', 1) ?? refuse();

/** Meets a pet. The life card makes a mythic one sure after some pets, and the wished kind after some mythic ones. */
function meet(turn: Turn): number {
  const { tables, random } = turn.game;
  const { Probability, PrivilegeTotal, Total } = shopRow(tables);
  const state = petsOf(turn.role);
  let quality = drawBy(random, amounts(Probability), ({ value }) => value)?.key;
  if (holdsCard(turn, ERechargeMonthId.LIFE)) {
    if (++state.met >= PrivilegeTotal) {
      state.met = 0;
      quality = MYTHIC;
    }
    if (quality === MYTHIC) {
      if (state.wish && state.mythicsMet + 1 >= Total) {
        state.mythicsMet = 0;
        return state.wish;
      }
      // Without a wish the guarantee waits, one step before its end.
      state.mythicsMet = Math.min(state.mythicsMet + 1, Total - 1);
    }
  }
  const kinds = tables.rows('PetCfg').filter(({ Quality }) => Quality === quality);
  return pick(random, kinds)?.Id ?? 0;
}

export function drawOffers(turn: Turn): void {
  const state = petsOf(turn.role);
  state.offers = Array.from({ length: OFFERS }, () => meet(turn));
  state.boughtOffers = [];
  showPets(turn);
}

/** The summon shop. */
export const summonRequests: Request[] = [
  request(CMD.CS_PET_BUY_REQ, CMD.SC_PET_BUY_ACK, (turn, { pos }) => {
    const state = petsOf(turn.role);
    const configId = state.offers[pos];
    if (!configId || state.boughtOffers.includes(pos)) return refuse();
    if (!freeSlots(turn)) refuse(ErrorCode.ERROR_DRAWSYSTEM_PET_BAG_FULL);
    pay(turn, amounts(kindOf(turn.game.tables, { configId }).Buy).slice(0, 1));
    state.boughtOffers.push(pos);
    const { petId } = addPet(turn.role, configId);
    happen(turn, TaskEvent.Summon_Pet_No_Acc);
    showGrowth(turn);
    return { petId };
  }),

  request(CMD.CS_PET_REFRESH_REQ, CMD.SC_PET_REFRESH_ACK, (turn, { style }) => {
    if (style === RefreshStyle.free) videoUse(turn, EFreeUse.petRefresh);
    else if (style === RefreshStyle.paid) pay(turn, amounts(shopRow(turn.game.tables).Cost));
    else refuse();
    drawOffers(turn);
    return {};
  }),

  request(CMD.CS_PET_CHOOSE_REQ, CMD.SC_PET_CHOOSE_ACK, (turn, { configId }) => {
    if (!amounts(shopRow(turn.game.tables).TotalDrop).some(({ key }) => key === configId)) refuse();
    petsOf(turn.role).wish = configId;
    showPets(turn);
    return {};
  }),
].map(handler => whenOpen(EUnlockId.petSummon, handler));
