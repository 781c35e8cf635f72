import { prefab } from '../../engine';
import { Column, colors, ListWell, Popup, Tag, Text } from '../../ui/kit';
import { PetHelpLabelInfoCell, UI_PetHelpLabelInfo } from './UI_PetHelpLabelInfo';

export default prefab(() => (
  <Popup name="UI_PetHelpLabelInfo" use={UI_PetHelpLabelInfo} title="UI_Title_PetHelpLabel" height="screen">
    <ListWell>
      <row
        name="pet_help_label_info_cell"
        src="ui/card"
        h={160}
        gap={18}
        padding={{ left: 20 }}
        use={PetHelpLabelInfoCell}
      >
        <Column w={110} gap={8}>
          <shape name="frame_name" radius={16} w={104} h={64} border={{ color: colors.ink, width: 3 }}>
            <Text role="count" size={30} name="txt_name" />
          </shape>
          <Tag name="root_actived" tone="green" text="已激活" />
        </Column>
        <column name="root_label_attributes" />
      </row>
    </ListWell>
  </Popup>
));
