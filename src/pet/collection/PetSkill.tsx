import { GuideData } from '../../adventure/guide/GuideData';
import { ConditionBagType, GUIDE_KEY, PET_MSG } from '../../core/Enums';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import { type Element, type NodeProps, RichText as RichLabel, register, Sprite, whole } from '../../engine';
import type { DetailAnswer } from '../../hero/detail/RoleDetailData';
import { PayData } from '../../shop/pay/PayData';
import { GameMgr } from '../../ui/GameMgr';
import { CostLine } from '../../ui/items/CostLine';
import { item_cost } from '../../ui/items/item_cost';
import { showAffordable } from '../../ui/items/showAffordable';
import { Badge, colors, Panel, PrimaryButton, RichText, Row, Text } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { UIbase } from '../../ui/window/UIbase';
import { G_PetData, type OtherRole, type Pet } from '../PetData';
import { lineLayouts, showLines } from '../widgets/attributeLines';
import { followPets } from '../widgets/helpers';
import { ownAttributes, skillText } from '../widgets/looks';

/** The pet's skill and own attributes, with the button that raises its level. */
export class PetSkill extends UIbase {
  static {
    register(PetSkill, 'PetSkill');
  }

  private petId = 0;
  private roleId: OtherRole;

  override InitUI(): void {
    this.bindTouchEnd('btn_tips', () => openUI('UI_PetSkillsInfo', this.petId));
    this.bindTouchEnd('btn_level_up', () => {
      GuideData.Instance.doGuide(GUIDE_KEY.petLvup);
      void this.ask(() => G_PetData.requestPetLevelUp(this.petId), { key: this.petId });
    });
    followPets(this, () => this.redraw());
    this.on(PET_MSG.ON_PET_LEVEL_UP_SUCCESS, (petId: number) => {
      if (!this.roleId) playSound(Effect_Enum.levelup);
      this.onGrown(petId);
    });
    for (const event of [PET_MSG.ON_PET_RESET_SUCCESS, PET_MSG.ON_PET_AWAKEN]) this.on(event, this.onGrown);
  }

  override async Show(petId: number, roleId?: OtherRole): Promise<void> {
    this.petId = petId;
    this.roleId = roleId;
    this.redraw();
  }

  /** A gift pack is offered when the next level cannot be paid after a change, never on just looking at a pet. */
  private onGrown(petId: number): void {
    if (petId !== this.petId || this.roleId) return;
    this.redraw();
    const cost = G_PetData.levelUpCost(petId);
    if (cost && !GameMgr.Instance.checkItemEnough(cost.Id, cost.num)) {
      PayData.Instance.checkConditionBag(ConditionBagType.Type_PetLevelUp, petId);
    }
  }

  private redraw(): void {
    drawSkill(this, G_PetData.getPetDataByPetId(this.petId, this.roleId), !this.roleId);
  }
}

/** The same panel for the battle pet in another player's details. */
export class pet_roleskill extends UIbase {
  static {
    register(pet_roleskill, 'pet_roleskill');
  }

  override async Show({ detail }: DetailAnswer): Promise<void> {
    drawSkill(this, detail.battlePet ?? undefined, false);
  }
}

function drawSkill(panel: UIbase, pet: Pet | undefined, own: boolean): void {
  const skillId = G_PetData.getPetCertainSkill(0, undefined, pet);
  const icon = PetCFGUtils.getCFGSkillBySkillId(skillId ?? 0)?.Icon;
  panel.part('sp_skill', Sprite).path = icon ? `Skill/${icon}` : '';
  panel.part('rtxt_des', RichLabel).text = skillText(skillId, colors.ink, colors.soft);
  showLines(panel.part('root_attributes'), lineLayouts.panel, ownAttributes(pet));
  const cost = own ? G_PetData.levelUpCost(pet?.petId) : undefined;
  panel.part('btn_tips').active = own;
  panel.part('root_level_up').active = cost !== undefined;
  panel.part('root_level_max').active = own && !cost;
  if (!cost) return;
  void panel.part('item_cost', item_cost).Show(cost);
  showAffordable(panel.part('btn_level_up'), cost.Id, cost.num);
}

export function PetSkillPanel({ name = 'pet_skill', use = PetSkill }: NodeProps): Element {
  return (
    <Panel name={name} use={use} gap={6} padding={{ left: 16, right: 16, top: 12, bottom: 14 }}>
      <Row h={112}>
        <node w={88} h={88}>
          <sprite name="sp_skill" margins={whole} />
          <button name="btn_tips" margins={whole}>
            <sprite src="ui/info" w={34} h={34} x={34} y={-34} />
          </button>
        </node>
        <RichText name="rtxt_des" size={24} w={300} h={108} grow align="left" fit="shrink" />
        <column name="root_level_up" w={164}>
          <PrimaryButton name="btn_level_up" text="txt_level_up" w={164} h={70}>
            <Badge of="PET_ON_BATTLE_LEVEL_UP" />
          </PrimaryButton>
          <row name="root_cost_item">
            <CostLine h={40} />
          </row>
        </column>
        <Text role="price" name="root_level_max" text="txt_manji" w={130} />
      </Row>
      <Row name="root_attributes" gap={9} justify="center" />
    </Panel>
  );
}
