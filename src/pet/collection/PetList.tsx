import { EGlobalId, PET_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { type Cost, PetCFGUtils } from '../../data/access/PetCFGUtils';
import { type Element, Label, prefab, register, Sprite, whole } from '../../engine';
import { showItemIcon } from '../../ui/items/icons';
import { Badge, Chosen, List, Panel, Text } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { inRows } from '../../ui/lists/inRows';
import { RedPoint } from '../../ui/redpoint/RedPoint';
import { UIbase } from '../../ui/window/UIbase';
import { G_PetData } from '../PetData';
import { canPay, confirmed, fill, followPets } from '../widgets/helpers';
import { HEAD_SIZE, headLayout, PetHeadItem } from '../widgets/PetHeadItem';

const COLUMNS = 5;

/** One slot of the grid: a pet, empty, for sale, or locked. */
export class PetListGrid extends UIbase {
  static {
    register(PetListGrid, 'PetListGrid');
  }

  private index = 0;
  /** Made when the slot first shows a pet. */
  private head: PetHeadItem | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_click', this.onTap);
  }

  override async Show(index: number): Promise<void> {
    this.index = index;
    const open = G_PetData.getPetGridUnlockCount();
    const pet = G_PetData.getPetDataByGridIndex(index);
    const price = this.price;
    this.part('root_pet').active = pet !== undefined;
    this.part('root_pet_empty').active = !pet && index < open;
    this.part('root_unlock_cost').active = !pet && index === open;
    this.part('root_lock').active = !pet && index > open;
    this.part('sp_selected').active = pet !== undefined && pet.petId === G_PetData.petChoosedId;
    this.part('txt_cost', Label).text = price ? String(price.num) : '';
    if (price) showItemIcon(price.Id, this.part('sp_cost', Sprite));
    if (pet) {
      this.head ??= this.part('root_pet').addChild(headLayout.create()).get(PetHeadItem)!;
      this.head.UpdateContent(pet);
      this.head.EnableBtnClick(false);
    }
    this.part('badge', RedPoint).rdpCheck(pet ?? {});
  }

  /** Only the first slot that is not open has one. */
  private get price(): Cost | undefined {
    const forSale = this.index === G_PetData.getPetGridUnlockCount();
    return forSale ? PetCFGUtils.getCFGPetGridUnlockCost(this.index) : undefined;
  }

  private async onTap(): Promise<void> {
    const { index, price } = this;
    if (G_PetData.getPetDataByGridIndex(index)) return this.emit(PET_MSG.ON_SWITCH_PET, index);
    if (!price || this.asking || !(await confirmed(i18nLanguage('Pet_Unlock_Tips', { num: price.num })))) return;
    if (canPay([price])) await this.ask(() => G_PetData.requestPetPosUnlock(index));
  }
}

/** A row of slots. */
export class PetListCell extends InfiniteCell {
  static {
    register(PetListCell, 'PetListCell');
  }

  override UpdateContent(indexes: number[]): void {
    fill(this.part('root'), gridLayout, indexes, (node, index) => node.get(PetListGrid)!.Show(index));
  }
}

/** All slots of the collection in a recycling list. */
export class PetList extends UIbase {
  static {
    register(PetList, 'PetList');
  }

  override InitUI(): void {
    followPets(
      this,
      () => this.refresh(),
      PET_MSG.ON_PET_POS_UNLOCK_SUCCESS,
      PET_MSG.ON_PET_LOCK_STATUS_UPDATE,
      PET_MSG.ON_PET_LEVEL_UP_SUCCESS,
      PET_MSG.ON_PET_RESET_SUCCESS,
      PET_MSG.ON_PET_HELPLINE_UPDATE,
      PET_MSG.ON_PET_AWAKEN,
    );
  }

  /** From the top. */
  override async Show(): Promise<void> {
    const slots = Array.from({ length: GlobalCFGUtils.get(EGlobalId.petSlotCounts).gridLimit }, (_, index) => index);
    this.part('root_list', InfiniteList).setRows(inRows(slots, COLUMNS));
  }

  /** Redraws the rows in view. */
  refresh(): void {
    this.part('root_list', InfiniteList).Refresh();
  }
}

const gridLayout = prefab(() => (
  <node name="pet_list_grid" w={HEAD_SIZE} h={HEAD_SIZE} use={PetListGrid}>
    <button name="btn_click" margins={whole}>
      <sprite name="root_pet_empty" src="ui/tile_empty" margins={whole} />
      <sprite name="root_lock" src="ui/tile_empty" margins={whole}>
        <sprite src="ui/lock" w={50} h={50} fit="inside" opacity={170} />
      </sprite>
      <sprite name="root_unlock_cost" src="ui/tile_empty" margins={whole}>
        <sprite src="ui/plus" w={44} h={44} y={17} fit="inside" />
        <row y={-26} gap={2}>
          <sprite name="sp_cost" w={30} h={30} fit="inside" />
          <Text size={23} name="txt_cost" />
        </row>
      </sprite>
      <Chosen name="sp_selected" />
      <node name="root_pet" />
      <Badge name="badge" of="PET_GRID" right={0} top={86} />
    </button>
  </node>
));

export function PetListPanel(): Element {
  return (
    <Panel name="pet_list" kind="well" grow padding={{ left: 6, right: 6, top: 6, bottom: 4 }} use={PetList}>
      <List name="root_list" gap={6} ends={6}>
        <row name="pet_list_cell" h={110} justify="center" use={PetListCell}>
          <row name="root" w={COLUMNS * (HEAD_SIZE + 18) - 18} h={110} gap={18} />
        </row>
      </List>
    </Panel>
  );
}
