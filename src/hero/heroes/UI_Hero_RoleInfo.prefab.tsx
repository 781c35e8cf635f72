import { prefab } from '../../engine';
import { NamePlate, Popup, Stars, Vista } from '../../ui/kit';
import { Captioned, Fame, SkillStrip } from './parts';
import { UI_Hero_RoleInfo } from './UI_Hero_RoleInfo';

export default prefab(() => (
  <Popup name="UI_Hero_RoleInfo" title="满级展示" use={UI_Hero_RoleInfo} closeOutside>
    <Vista scene="BattleBG/scene_castle" h={420}>
      <node y={-170} scale={1.4}>
        <skeleton name="role" />
      </node>
      <column align="start" gap={8} margins={{ left: 22, top: 18 }}>
        <NamePlate textName="roleName" />
        <Stars name="stars" src="ui/pill_night" size={30} h={38} padding={{ left: 12, right: 12 }} />
        <Fame />
      </column>
    </Vista>
    <Captioned text="技能">
      <SkillStrip />
    </Captioned>
    <Captioned text="被动">
      <row name="buffList" gap={10} h={92} />
    </Captioned>
  </Popup>
));
