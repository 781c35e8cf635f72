import { type Element, prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { Badge, Column, InfoButton, OpenButton, Popup, Row, SmallButton, Text } from '../../ui/kit';
import { CurrencyCounter } from '../../ui/widgets/CurrencyCounter';
import { PassiveLine } from '../passives/PetPassive';
import { leaving } from '../widgets/helpers';
import { PetInfoPanel } from './PetInfo';
import { PetListPanel } from './PetList';
import { PetSkillPanel } from './PetSkill';
import { UI_Pet } from './UI_Pet';

function Ways(): Element {
  return (
    <Row gap={20} stretch={false}>
      <OpenButton name="btn_battle_help" text="txt_battle_help" w={170}>
        <Badge of="PET_HELP" />
      </OpenButton>
      <OpenButton name="btn_combo" text="txt_combo" w={170} />
      <OpenButton name="btn_summon" text="txt_summon" w={240}>
        <Badge of="PET_SUMMON_FREE" />
      </OpenButton>
    </Row>
  );
}

export default prefab(() => (
  <Popup
    name="UI_Pet"
    use={UI_Pet}
    title="UI_Title_Pet"
    height="screen"
    gap={10}
    footer={<Ways />}
    setup={leaving(196)}
  >
    {/* Above the pets: the ears of some reach up here. */}
    <Row name="root_currency" h={46} z={1}>
      <CurrencyCounter name="currency_spar" />
      <CurrencyCounter name="currency_exp" />
      <node grow h={10} />
      <RulesButton name="btn_rules" rule="UI_Rule_Pet" h={46} />
    </Row>
    <column name="root_pet_info">
      <PetInfoPanel />
      <column name="root_pet_empty" floating gap={10}>
        <sprite src="Common/empty" w={170} h={160} fit="inside" />
        <Text role="scene" text="txt_pet_empty" />
      </column>
    </column>
    <Column name="root_pet_skill" stretch>
      <PetSkillPanel />
    </Column>
    <Row name="root_pet_passive" gap={10}>
      <row name="root_pet_passive_list">
        <PassiveLine />
      </row>
      <column w={50} gap={10}>
        <InfoButton name="btn_passive_tips" />
        <button name="btn_passive_expand" w={46} h={46}>
          <sprite name="sp_expand" src="UIMainWin/UI_Pet/arrow" w={44} h={40} fit="inside" />
        </button>
      </column>
      <column name="root_btns" grow gap={4}>
        <SmallButton name="btn_break_through" tone="blue" text="txt_break_through" w={140} h={54}>
          <Badge of="PET_BREAK_THROUGH" />
        </SmallButton>
        <SmallButton name="btn_passive_skills_wash" tone="blue" text="txt_passive_skills_wash" w={140} h={54}>
          <Badge of="PET_PASSIVE_WASH" />
        </SmallButton>
      </column>
    </Row>
    <PetListPanel />
  </Popup>
));
