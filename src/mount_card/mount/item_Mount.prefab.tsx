import { prefab, whole } from '../../engine';
import { Chosen, Tag, Text } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { item_Mount } from './item_Mount';

export default prefab(() => (
  <button name="item_Mount" w={196} h={134} use={item_Mount} click={calls('onClickSelect')}>
    <sprite name="bg" w={10} h={10} margins={whole} />
    <sprite name="icon_mount" w={96} h={96} y={9} scale={1.25} fit="inside" />
    <shape name="lock_mask" color="#3A241233" radius={20} margins={whole} />
    <sprite name="lock" src="ui/lock" w={32} h={36} fit="inside" margins={{ left: 14, top: 12 }} />
    <row name="spAttribute" src="ui/pill_night" h={30} padding={{ left: 14, right: 14 }} margins={{ bottom: 6, x: 0 }}>
      <Text role="pill" size={20} name="label" />
    </row>
    <Text role="count" size={21} name="lb_name" margins={{ bottom: 6, x: 0 }} />
    <Chosen name="select" active={false} />
    <Tag name="lb_can_unlock" tone="gold" text="可解锁" small margins={{ left: -4, top: -6 }} />
    <Tag name="lb_using" tone="green" text="已骑乘" small margins={{ left: -4, top: -6 }} />
  </button>
));
