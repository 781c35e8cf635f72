import { PET_MSG } from '../../core/Enums';
import { type Element, type NodeProps, register } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';
import { G_PetData, type OtherRole, type Pet } from '../PetData';
import { BASE_PASSIVES, MAX_PASSIVES } from '../petRules';
import { followPets } from '../widgets/helpers';
import { PassiveSlot, PetPassiveItem, SLOT_SIZE } from './PetPassiveItem';

/** The passive slots of a pet. `CallBack` hears a tap on a filled one with its line and node. */
export class PetPassive extends UIbase {
  static {
    register(PetPassive, 'PetPassive');
  }

  private petId = 0;
  private roleId: OtherRole;
  private record: Pet | undefined;

  override InitUI(): void {
    const { ON_PET_RESET_SUCCESS, ON_PET_PASSIVE_WASH, ON_PET_AWAKEN, ON_PET_PASSIVE_EXPAND_UPDATE } = PET_MSG;
    followPets(
      this,
      () => this.redraw(),
      ON_PET_RESET_SUCCESS,
      ON_PET_PASSIVE_WASH,
      ON_PET_AWAKEN,
      ON_PET_PASSIVE_EXPAND_UPDATE,
    );
  }

  override async Show(petId: number, roleId?: OtherRole, record?: Pet): Promise<void> {
    this.petId = petId;
    this.roleId = roleId;
    this.record = record;
    this.redraw();
  }

  private redraw(): void {
    const pet = this.record ?? G_PetData.getPetDataByPetId(this.petId, this.roleId);
    const lines = G_PetData.calPetAttribute(pet?.passiveAtt);
    const open = pet ? G_PetData.getPetPassiveUnlockCount(0, pet) : BASE_PASSIVES;
    for (const [pos, node] of this.part('root_list').children.entries()) {
      // The pet id is left out: that of another player's pet may be one of the player's own, too.
      node.active = G_PetData.getPetPassivePosIndexShow(0, pos, pet);
      const slot = node.get(PetPassiveItem)!;
      slot.CallBack = (...args) => this.CallBack(...args);
      void slot.Show(lines[pos], pos < open);
    }
  }
}

interface PassiveLineProps extends NodeProps {
  /** Side of a slot. */
  size?: number;
  columns?: number;
  gap?: number;
}

export function PassiveLine({
  size = SLOT_SIZE,
  columns = BASE_PASSIVES,
  gap = 8,
  ...props
}: PassiveLineProps): Element {
  return (
    <column name="pet_passive" {...props} use={PetPassive}>
      <grid name="root_list" columns={columns} gap={gap}>
        {Array.from({ length: MAX_PASSIVES }, () => (
          <PassiveSlot size={size} />
        ))}
      </grid>
    </column>
  );
}
