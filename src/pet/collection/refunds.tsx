import { i18nLanguage } from '../../core/language';
import { neighbour } from '../../core/neighbour';
import { type Element, Label, type LayoutProps, register, Sprite } from '../../engine';
import { showItemIcon } from '../../ui/items/icons';
import { item_cost } from '../../ui/items/item_cost';
import { Column, Panel, Text } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';
import { G_PetData, type Refund } from '../PetData';
import { returned } from '../petRules';

const SLOTS = [1, 2, 3, 4];

/** Content of the confirm dialog: what a pet returns, each item with its percentage. */
class RefundContent extends UIbase {
  protected showRefunds(petId: number, refunds: readonly Refund[] = [], tips: [plain: string, awakened: string]): void {
    this.part('txt_tips', Label).text = i18nLanguage(tips[G_PetData.getPetAwakeLevel(petId) > 0 ? 1 : 0]);
    this.part('root_rewards').active = refunds.length > 0;
    for (const number of SLOTS) {
      const slot = this.part(`root_reward_${number}`);
      const refund = refunds[number - 1];
      slot.active = refund !== undefined;
      if (!refund) continue;
      showItemIcon(refund.reward.Id, slot.find('sp_icon')!.get(Sprite), null, true);
      slot.find('txt_num')!.get(Label)!.text = `x${returned(refund.reward.num, refund.percent)}`;
      slot.find('txt_percent')!.get(Label)!.text = `(${refund.percent}%)`;
    }
  }
}

export class PetResetConfirmContent extends RefundContent {
  static {
    register(PetResetConfirmContent, 'PetResetConfirmContent');
  }

  override async Show(petId: number): Promise<void> {
    this.showRefunds(petId, G_PetData.getPetResetReward(petId), ['txt_pet_reset_confirm_tips_1', 'txt_pet_19']);
    const costs = G_PetData.getPetResetCost(petId);
    for (const number of [1, 2]) {
      const line = this.part(`item_cost_${number}`, item_cost);
      const cost = costs[number - 1];
      line.node.active = cost !== undefined;
      if (cost) void line.Show(cost);
      line.enableIconClick(false);
    }
  }
}

/** For a pet that goes for good. Its potions come back only by a reset before. */
class FarewellContent extends RefundContent {
  protected showFarewell(petId: number, tips: [plain: string, awakened: string]): void {
    this.showRefunds(petId, G_PetData.getPetDismissReward(petId), tips);
    const raised = (G_PetData.getPetDataByPetId(petId)?.level ?? 1) > 1;
    const warning = this.part('txt_warning', Label);
    if (raised) warning.text = i18nLanguage('txt_pet_reset_first');
    const isAway =
      neighbour('SeasonIns')?.pet.isPetBattle(petId) || neighbour('SeasonPetScheduleData')?.getPetLineupPos(petId);
    if (isAway) warning.text += `\n${i18nLanguage('txt_pet_on_expedition')}`;
  }
}

export class PetDismissConfirmContent extends FarewellContent {
  static {
    register(PetDismissConfirmContent, 'PetDismissConfirmContent');
  }

  override async Show(petId: number): Promise<void> {
    this.showFarewell(petId, ['txt_pet_resolve_confirm_tips_1', 'txt_pet_20']);
  }
}

export class PetBreakThroughConfirmContent extends FarewellContent {
  static {
    register(PetBreakThroughConfirmContent, 'PetBreakThroughConfirmContent');
  }

  /** Takes the pet that would be consumed. */
  override async Show(petId: number): Promise<void> {
    this.showFarewell(petId, ['txt_pet_21', 'txt_pet_22']);
  }
}

export function Refunds({ warning, children, ...props }: LayoutProps & { warning: string }): Element {
  return (
    <Column w={540} gap={18} {...props}>
      <Text role="heading" name="txt_tips" />
      <Panel name="root_rewards" kind="inset" gap={8}>
        {SLOTS.map(number => (
          <row name={`root_reward_${number}`} gap={10} h={52}>
            <sprite name="sp_icon" w={50} h={50} fit="inside" />
            <Text role="heading" name="txt_num" />
            <Text role="gain" name="txt_percent" />
          </row>
        ))}
      </Panel>
      <Text role="note" size={25} name="txt_warning" text={warning} />
      {children}
    </Column>
  );
}
