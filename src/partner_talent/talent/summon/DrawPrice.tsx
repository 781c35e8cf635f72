import type { Element } from '../../../engine';
import { CostLine } from '../../../ui/items/CostLine';
import { ECostShow, item_cost } from '../../../ui/items/item_cost';
import { showCrystals } from '../../../ui/items/showAffordable';
import { setTone } from '../../../ui/kit';
import type { GuiWindow } from '../../../ui/window/GuiWindow';
import { TalentData } from '../TalentData';

/** What the next draw takes in ink, and in crystals for missing ink. */
export const DrawPrice = ({ pill = false }: { pill?: boolean }): Element => (
  <row gap={8}>
    <CostLine pill={pill} />
    <CostLine pill={pill} name="item_spar" active={false} />
  </row>
);

/** Its button is golden only while ink pays for it. */
export function showDrawPrice(owner: GuiWindow): void {
  const { summonItemId, summonItemNum, drawSize } = TalentData;
  const ink = { Id: summonItemId, num: drawSize * summonItemNum };
  void owner.part('item_cost', item_cost).Show(ink, ECostShow.both, true);
  setTone(owner.part('btnGet'), TalentData.canSummon() ? 'gold' : 'blue');
  showCrystals(owner.part('btnGet'), owner.part('item_spar', item_cost), TalentData.sparPrice());
}
