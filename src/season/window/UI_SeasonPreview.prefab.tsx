import { prefab, whole } from '../../engine';
import { Popup, Section } from '../../ui/kit';
import { UI_SeasonPreview } from './UI_SeasonPreview';

export default prefab(() => (
  <Popup name="UI_SeasonPreview" title="txt_season_01" use={UI_SeasonPreview}>
    <node w={638} h={392}>
      <sprite name="sp_banner" w={626} h={380} />
      <sprite src="ui/view" margins={whole} />
    </node>
    <Section textName="txt_name" />
  </Popup>
));
