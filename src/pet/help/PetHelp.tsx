import { PET_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { Button, type Element, Label, type NodeProps, RichText as RichLabel, register, whole } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { showTips } from '../../ui/feedback/tips';
import {
  Column,
  EmptyState,
  InfoButton,
  OpenButton,
  Panel,
  Popup,
  RichText,
  Row,
  Scroll,
  SmallButton,
  Stars,
  setUsable,
  Text,
  Vista,
} from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { item_skillTag } from '../../ui/widgets/item_skillTag';
import { skillTagLayout } from '../../ui/widgets/SkillTag';
import { UIbase } from '../../ui/window/UIbase';
import { G_PetData, stageOf } from '../PetData';
import { PassiveLine, PetPassive } from '../passives/PetPassive';
import { passiveTips } from '../passives/PetPassiveTips';
import { HELP_POSITIONS } from '../petRules';
import { lineLayouts, showLines } from '../widgets/attributeLines';
import { fill, followPets } from '../widgets/helpers';
import { levelText, ownAttributes, showName, showStars, showTags } from '../widgets/looks';
import { type Lineup, recordLineup, totalsOf } from './lineups';
import { HelpRing, helpLevel, PetHelpRing } from './PetHelpGrid';

/** An assist lineup: the ring, the pet at its front, and what all of them pass on. */
export class PetHelp extends UIbase {
  static {
    register(PetHelp, 'PetHelp');
  }

  private lineup = recordLineup();
  /** The position at the front. */
  private pos = 0;

  override InitUI(): void {
    this.part('pet_passive', PetPassive).CallBack = passiveTips(this);
    for (const [pos, grid] of this.ring.grids.entries()) grid.CallBack = () => this.onGrid(pos);
    this.bindTouchEnd('btn_switch_0', () => this.turnTo((this.pos + HELP_POSITIONS - 1) % HELP_POSITIONS));
    this.bindTouchEnd('btn_switch_1', () => this.turnTo((this.pos + 1) % HELP_POSITIONS));
    this.bindTouchEnd('btn_replace', this.openChooser);
    this.bindTouchEnd('btn_offline', () => {
      const { pos } = this;
      void this.ask(() => G_PetData.requestPetHelp(pos, G_PetData.getPetHelpLine(pos), 0), { key: pos });
    });
    this.bindTouchEnd('btn_tips_stage', () => openUI('UI_PetHelpStageLevelInfo'));
    this.bindTouchEnd('btn_tips_label', () => openUI('UI_PetHelpLabelInfo'));
    followPets(this, () => this.lineup.own && this.redraw(), PET_MSG.ON_PET_HELPLINE_UPDATE);
  }

  override async Show(lineup: Lineup): Promise<void> {
    this.lineup = lineup;
    this.pos = 0;
    this.ring.reset();
    this.part('UI_Mask').active = false;
    this.redraw();
  }

  private get ring(): PetHelpRing {
    return this.part('root_help_pos', PetHelpRing);
  }

  /** Tapping an empty position, or the one at the front, goes on to the chooser. */
  private async onGrid(pos: number): Promise<void> {
    const atFront = pos === this.pos;
    if (!atFront && !(await this.turnTo(pos))) return;
    if (this.lineup.own && (atFront || !this.lineup.pets()[pos])) this.openChooser();
  }

  private async turnTo(pos: number): Promise<boolean> {
    const blocker = this.part('UI_Mask');
    if (blocker.active) return false;
    blocker.active = true;
    if (!(await this.ring.turnTo(pos))) return false;
    blocker.active = false;
    this.pos = pos;
    this.showFront();
    return true;
  }

  private openChooser(): void {
    if (this.lineup.isOpen(this.pos)) void openUI('UI_PetHelpChoose', this.pos);
    else void showTips('Pet_Tips07', { level: helpLevel(this.pos) });
  }

  private redraw(): void {
    const { lineup } = this;
    const pets = lineup.pets();
    for (const [pos, grid] of this.ring.grids.entries()) void grid.Show(pos, pets[pos], lineup.isOpen(pos), lineup.own);
    this.showFront();

    const stage = stageOf(pets);
    this.part('txt_stage_level', Label).text = i18nLanguage('txt_total_stage_level_1', { level: stage?.Id ?? 0 });
    this.part('txt_help_pet_tips', RichLabel).text = i18nLanguage('Pet_Tips11', { nun: `${stage?.Attribute ?? 0}%` });
    const labels = G_PetData.getPetHelpLabelByData(pets);
    this.part('txt_help_label_empty').active = !labels.length;
    this.part('root_label').active = labels.length > 0;
    fill(this.part('root_label'), skillTagLayout, labels, (node, { id, label }) => {
      const tag = node.get(item_skillTag)!;
      tag.init(label);
      tag.setName(TableHelper.getConfig('PetLabelCfg', id)?.Name ?? '');
    });
    showLines(this.part('root_total_attributes_content'), lineLayouts.total, totalsOf(lineup));
    this.part('root_total_attributes').active = pets.some(Boolean);
    this.part('root_total_empty').active = !pets.some(Boolean);
    for (const name of ['btn_replace', 'btn_tips_stage', 'btn_tips_label']) this.part(name).active = lineup.own;
  }

  private showFront(): void {
    const pet = this.lineup.pets()[this.pos];
    this.part('root_help_pos_empty').active = !pet;
    this.part('root_help_pos_pet').active = pet !== undefined;
    this.part('btn_offline').active = pet !== undefined && this.lineup.own;
    const open = this.lineup.isOpen(this.pos);
    this.part('txt_empty', Label).text = open
      ? '这个位置还没有随从助战'
      : i18nLanguage('Pet_Tips07', { level: helpLevel(this.pos) });
    const choose = this.part('btn_replace', Button);
    setUsable(choose, open);
    // A tap on the grey button still tells why.
    choose.interactable = true;
    if (!pet) return;
    showName(this.part('txt_name', Label), pet);
    showStars(this.part('root_star'), pet.starLevel);
    showTags(this.part('root_skill_tag'), pet, true);
    this.part('txt_level', Label).text = levelText(pet.level);
    showLines(this.part('root_attributes'), lineLayouts.panel, ownAttributes(pet));
    void this.part('pet_passive', PetPassive).Show(pet.petId, undefined, pet);
  }
}

function Arrow({ name, side }: { name: string; side: number }): Element {
  return (
    <button name={name} w={70} h={70} x={side * 272} y={-132}>
      <sprite src="UIMainWin/UI_Pet/arrow" w={60} h={52} fit="inside" angle={side < 0 ? 180 : 0} />
    </button>
  );
}

const card = { h: 204, gap: 8, padding: { left: 16, right: 16, top: 12, bottom: 14 } };

/** The popup of all three assist windows; only the one for the player's own lineup has rules. */
export function HelpPopup({ name = '', use, rules = false }: NodeProps & { rules?: boolean }): Element {
  return (
    <Popup name={name} {...(use && { use })} title="UI_Title_PetHelp" gap={8}>
      {rules && (
        <Row justify="end">
          <RulesButton name="btn_rules" rule="UI_Rule_PetHelp" h={40} />
        </Row>
      )}
      <Column name="pet_help" stretch gap={10} use={PetHelp}>
        <Vista scene="" h={390}>
          <mask margins={{ left: 6, right: 6, top: 6, bottom: 6 }} z={-1}>
            <sprite src="scenery/pet_glade" w={640} h={1039} y={-10} />
          </mask>
          <HelpRing y={-140} />
          <SmallButton name="btn_offline" tone="red" text="txt_off_battle" w={110} margins={{ right: 16, top: 16 }} />
          <Arrow name="btn_switch_0" side={-1} />
          <Arrow name="btn_switch_1" side={1} />
        </Vista>
        <Panel name="root_help_pos_empty" {...card} justify="center" gap={20}>
          <Text role="note" size={27} name="txt_empty" />
          <OpenButton name="btn_replace" text="选择随从" w={240} />
        </Panel>
        <Panel name="root_help_pos_pet" {...card}>
          <Row h={40}>
            <Text role="heading" name="txt_name" />
            <Text role="note" size={25} name="txt_level" />
            <Stars name="root_star" size={28} gap={0} />
            <node grow h={10} />
            <row name="root_skill_tag" gap={6} />
          </Row>
          <Row name="root_attributes" gap={9} justify="center" />
          <Row name="root_passive" justify="center">
            <PassiveLine size={73} gap={3} columns={8} />
          </Row>
        </Panel>
        <Panel gap={8} padding={{ left: 18, right: 18, top: 12, bottom: 12 }}>
          <Row h={46}>
            <Text role="heading" name="txt_stage_level" />
            <InfoButton name="btn_tips_stage" />
          </Row>
          <Row name="root_help_pet_tips">
            <RichText role="note" size={24} name="txt_help_pet_tips" />
          </Row>
          <Row>
            <Text role="note" size={24} name="txt_help_label_empty" text="Pet_Tips09" />
            <grid name="root_label" columns={3} gap={6} />
            <InfoButton name="btn_tips_label" />
          </Row>
          <Scroll name="root_total_attributes" maxHeight={370}>
            <grid
              name="root_total_attributes_content"
              src="ui/inset"
              w={602}
              columns={3}
              gap={18}
              rowGap={2}
              padding={{ left: 16, right: 16, top: 12, bottom: 10 }}
            />
          </Scroll>
          <EmptyState name="root_total_empty" text="还没有随从助战" />
        </Panel>
        <block name="UI_Mask" margins={whole} active={false} />
      </Column>
    </Popup>
  );
}
