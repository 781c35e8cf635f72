import { type Element, prefab } from '../../engine';
import { DialogButtons } from '../../ui/dialogs/parts';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { CostLine } from '../../ui/items/CostLine';
import { Column, Grid, OpenButton, Panel, Popup, PrimaryButton, Row, SmallButton, Text } from '../../ui/kit';
import { PetInfoPanel } from '../collection/PetInfo';
import { MAX_PASSIVES } from '../petRules';
import { PassiveSlot } from './PetPassiveItem';
import { PetPassiveSkillWashItem, UI_PetPassiveWash } from './UI_PetPassiveWash';

function WashSlot(): Element {
  return (
    <node name="pet_passive_skill_wash_item" w={128} h={166} use={PetPassiveSkillWashItem}>
      <PassiveSlot y={31} />
      <sprite name="sp_locked" src="ui/lock" w={42} h={42} x={-44} y={70} fit="inside" />
      <SmallButton name="btn_lock" tone="blue" text="Pet_Tips20" w={112} y={-54} />
      <SmallButton name="btn_unlock" tone="blue" text="Pet_Tips21" w={112} y={-54} />
    </node>
  );
}

function Side({ title, list }: { title: string; list: string }): Element {
  return (
    <Panel stretch={false} w={280}>
      <Text role="heading" text={title} />
      <grid name={list} columns={2} gap={14} />
    </Panel>
  );
}

export default prefab(() => (
  <Popup name="UI_PetPassiveWash" use={UI_PetPassiveWash} title="UI_Title_PetPassiveWash" gap={12}>
    <Row justify="end">
      <RulesButton name="btn_rules" rule="UI_Rule_PetPassiveWash" h={44} />
    </Row>
    <PetInfoPanel />
    <Column name="root_skills" stretch>
      <Panel>
        <Grid name="root_passive_skills" columns={4}>
          {Array.from({ length: MAX_PASSIVES }, WashSlot)}
        </Grid>
      </Panel>
      <Text role="note" text="Pet_Tips18" />
      <Row name="root_wash_cost" justify="center" gap={20}>
        <CostLine pill />
        <CostLine pill />
      </Row>
      <PrimaryButton name="btn_wash" text="txt_passive_skills_wash" w={260} />
    </Column>
    <Column name="root_result_choose" stretch active={false}>
      <Row justify="between">
        <Side title="当前被动" list="root_wash_result_skills_current" />
        <sprite src="UIMainWin/UI_Pet/arrow" w={54} h={44} fit="inside" />
        <Side title="洗练结果" list="root_wash_result_skills_result" />
      </Row>
      <Text role="note" text="Pet_Tips19" />
      <DialogButtons>
        <OpenButton name="btn_passive_cancel" text="txt_cancel" />
        <PrimaryButton name="btn_passive_confirm" text="Pet_Tips22" />
      </DialogButtons>
    </Column>
  </Popup>
));
