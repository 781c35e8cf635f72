import { prefab } from '../../engine';
import { OpenButton, Panel, Popup, RichText, Row, Text } from '../../ui/kit';
import { effectTitles } from './effectText';
import { SuitHeading } from './SuitHeading';
import { UI_Equipsuit_Desc } from './UI_Equipsuit_Desc';

export default prefab(() => (
  <Popup name="UI_Equipsuit_Desc" use={UI_Equipsuit_Desc} title="当前套装" closeOutside w={620}>
    <SuitHeading names={['badge', 'title', 'num']} />
    <Panel gap={16}>
      {effectTitles.map((text, i) => (
        <Row gap={18} align="start">
          <Text name={`label_${i}`} text={text} lineHeight={36} />
          <RichText name={`desc_${i}`} size={25} w={424} align="left" lineHeight={36} />
        </Row>
      ))}
    </Panel>
    <OpenButton name="btn_change" text="换装" />
  </Popup>
));
