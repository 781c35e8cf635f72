import { prefab } from '../../engine';
import { Panel, Popup, RichText, Scroll } from '../kit';
import { UI_Explain } from './UI_Explain';

export default prefab(() => (
  <Popup name="UI_Explain" use={UI_Explain} titleName="title" closeOutside w={660}>
    <Panel>
      <Scroll name="scrollviewNode" maxHeight={760}>
        <RichText name="richText" lineHeight={42} align="left" w={568} />
      </Scroll>
    </Panel>
  </Popup>
));
