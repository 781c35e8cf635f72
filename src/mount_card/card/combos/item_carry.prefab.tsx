import { prefab } from '../../../engine';
import { Row, SmallButton, Tag, Text } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { item_carry } from './item_carry';

export default prefab(() => (
  <column
    name="item_carry"
    src="ui/card"
    w={614}
    h={216}
    gap={8}
    align="start"
    padding={{ left: 18, right: 16, top: 12 }}
    use={item_carry}
  >
    <Row gap={10} h={44}>
      <Text role="heading" name="nameLbl" />
      <Text role="price" name="lvLbl" />
      <node grow h={10} />
      <Text name="addLbl" />
      <button name="btn_tips" w={44} h={44} click={calls('showTips')}>
        <sprite src="ui/info" w={36} h={36} />
      </button>
    </Row>
    <Row justify="between" h={100}>
      <row name="list" gap={6} />
      <column gap={4} w={148}>
        <Text name="active_condition" size={23} />
        <SmallButton name="activeBtn" text="激活" click={calls('active')} />
        <SmallButton name="lvBtn" tone="gold" text="升级" click={calls('levelUp')} />
        <Tag name="maxNode" tone="gold" text="已满级" />
      </column>
    </Row>
    <row name="condition_active" gap={6}>
      <Text role="note" text="集齐组合内所有卡片可激活" />
      <Text role="note" name="condition" />
    </row>
    <row name="condition_levelup" gap={2}>
      <Text role="note" text="组合内所有卡片升到" />
      <Text role="gain" size={23} name="lv" />
      <Text role="note" text="级可升级" />
      <Text role="note" name="condition" />
    </row>
  </column>
));
