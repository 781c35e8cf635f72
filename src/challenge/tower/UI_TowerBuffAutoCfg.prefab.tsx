import { clickOf, prefab } from '../../engine';
import { Check, Panel, Popup, PrimaryButton, Row, Text } from '../../ui/kit';
import { Dropdown } from '../../ui/widgets/Dropdown';
import { PREFERENCES } from './AutoTowerMgr';
import { UI_TowerBuffAutoCfg } from './UI_TowerBuffAutoCfg';

export default prefab(() => (
  <Popup name="UI_TowerBuffAutoCfg" use={UI_TowerBuffAutoCfg} title="一键选择" w={620}>
    <Panel name="node_selections" kind="inset" padding={{ left: 34, right: 28, top: 22, bottom: 22 }}>
      {Array.from({ length: PREFERENCES }, (_, i) => (
        <Row name={`select${i + 1}`}>
          <Text role="heading" size={30} text={`属性偏好${i + 1}`} />
          <node grow h={10} />
          <Dropdown name="item_ul_sc" w={300} />
        </Row>
      ))}
    </Panel>
    <Text role="note" size={25} text={'确认后会优先选择偏好的加成\n偏好1的优先级高于偏好2\n其次优先选择高品质的加成'} />
    <Row padding={{ left: 98 }}>
      <Check name="checkAuto" text="取消勾选，停止自动选取" />
    </Row>
    <PrimaryButton name="start" text="开始" click={clickOf(UI_TowerBuffAutoCfg, 'onClickBtn', 'save')} />
    <node name="node_listRoot" floating />
  </Popup>
));
