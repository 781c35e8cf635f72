import { prefab } from '../../engine';
import { Panel, Popup, RichText } from '../kit';
import { UI_Explain } from './UI_Explain';

const text = { size: 27, lineHeight: 42, align: 'left' } as const;

export default prefab(() => (
  <Popup name="UI_Explain" use={UI_Explain} titleName="title" closeOutside w={660}>
    <Panel name="short">
      <RichText name="richText" {...text} w={568} />
    </Panel>
    <Panel name="long">
      <scroll name="scrollviewNode" stretch h={760}>
        <RichText name="richText2" {...text} w={568} />
      </scroll>
    </Panel>
  </Popup>
));
