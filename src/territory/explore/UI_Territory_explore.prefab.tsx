import { prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { GoButton, LabelledButton, Panel, Popup, Scroll, Section } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { UI_Territory_explore } from './UI_Territory_explore';

const refreshIcon = 'UIMainWin/UI_Territory/ic_refresh';

export default prefab(() => (
  <Popup name="UI_Territory_explore" use={UI_Territory_explore} title="探索">
    <Panel kind="well" padding={10}>
      <Scroll name="scView" maxHeight={940}>
        <column w={618} gap={10} padding={{ top: 4, bottom: 4 }}>
          <Section name="title_near" text="周围领地" onTray />
          <column name="list_near" gap={8} />
          <Section name="title_enemy" text="敌人领地" onTray />
          <column name="list_enemy" gap={8} />
        </column>
      </Scroll>
    </Panel>
    <node w={638} h={76}>
      <RulesButton name="btn_info" rule="HomeSearchRule" margins={{ left: 6, y: 0 }} />
      <GoButton name="refreshNode" w={240} icon={refreshIcon} text="刷新" click={calls('refresh')} />
      <LabelledButton name="coldownNode" tone="grey" w={240} textName="coldownTime" click={calls('coldown')} />
    </node>
  </Popup>
));
