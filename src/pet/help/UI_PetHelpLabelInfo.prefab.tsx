import { prefab } from '../../engine';
import { Column, ListWell, Popup, Tag, Text } from '../../ui/kit';
import { PetHelpLabelInfoCell, UI_PetHelpLabelInfo } from './UI_PetHelpLabelInfo';

export default prefab(() => (
  <Popup name="UI_PetHelpLabelInfo" use={UI_PetHelpLabelInfo} title="UI_Title_PetHelpLabel" height={1150} companion>
    <ListWell>
      <row
        name="pet_help_label_info_cell"
        src="ui/card"
        h={160}
        gap={12}
        padding={{ left: 16 }}
        use={PetHelpLabelInfoCell}
      >
        <Column w={118} gap={10}>
          <column name="root_skill_tag" />
          <Tag name="root_actived" tone="green" text="已激活" />
        </Column>
        <Column gap={4}>
          <row name="root_label_attributes" gap={8} />
          <row gap={12}>
            <Text name="txt_desc" size={24} />
            <Text name="txt_attribute_add" size={24} />
          </row>
        </Column>
      </row>
    </ListWell>
  </Popup>
));
