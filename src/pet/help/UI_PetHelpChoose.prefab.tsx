import { prefab, whole } from '../../engine';
import { Chosen, Column, EmptyState, List, Panel, Popup, PrimaryButton, Row, Text } from '../../ui/kit';
import { PassiveLine } from '../passives/PetPassive';
import { PetHead } from '../widgets/PetHeadItem';
import { PetHelpChooseItem, UI_PetHelpChoose } from './UI_PetHelpChoose';

export default prefab(() => (
  <Popup name="UI_PetHelpChoose" use={UI_PetHelpChoose} title="UI_Title_PetHelpChoose" height="screen">
    <Panel kind="well" grow padding={6}>
      <List name="root_list" sides={8} ends={8} gap={12}>
        <row
          name="pet_help_choose_item"
          src="ui/card"
          h={166}
          gap={16}
          padding={{ left: 20, right: 14 }}
          use={PetHelpChooseItem}
        >
          <button name="btn_click" margins={whole} transition="none" />
          <Chosen name="sp_selected" />
          <PetHead />
          <Column grow align="start" gap={8}>
            <Row h={44} gap={6}>
              <Text name="txt_name" w={200} h={36} grow align="left" fit="shrink" />
              <row name="root_skill_tag" gap={6} />
            </Row>
            <PassiveLine size={82} gap={7} />
          </Column>
        </row>
      </List>
      <EmptyState name="root_empty" text="Pet_Tips08" floating />
    </Panel>
    <PrimaryButton name="btn_confirm" text="txt_confirm" w={260} />
  </Popup>
));
