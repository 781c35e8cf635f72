import { prefab } from '../../../engine';
import { Column, Popup, Section, StatLine, Text } from '../../../ui/kit';
import { UI_PartnerAttri } from './UI_PartnerAttri';

export default prefab(() => (
  <Popup name="UI_PartnerAttri" title="伙伴属性" use={UI_PartnerAttri} w={620} closeOutside>
    <Section text="属性加成" />
    <Column name="layout_attr" gap={8}>
      {Array.from({ length: 4 }, () => (
        <StatLine w={560} textName="label" valueName="num" />
      ))}
    </Column>
    <Section text="天赋详情" />
    <Column name="layout_talent" gap={8}>
      {Array.from({ length: 2 }, () => (
        <row src="ui/inset" w={560} h={54} justify="center">
          <Text role="gain" name="label" maxWidth={530} />
        </row>
      ))}
    </Column>
    <Text role="note" name="lb_none" text="提升好感度即可解锁天赋" />
  </Popup>
));
