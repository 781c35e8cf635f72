import { EItemId } from '../../core/Enums';
import { prefab } from '../../engine';
import { ListWell, PlaceHead, Popup, PrimaryButton, Row, Text } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { PricePill, ResIcon } from '../parts';
import { UI_Territory_manage } from './UI_Territory_manage';

export default prefab(() => (
  <Popup name="UI_Territory_manage" use={UI_Territory_manage} title="领地管理" height="screen">
    <Row padding={{ left: 10, right: 6 }}>
      <Text role="heading" name="level" />
      <node grow h={10} />
      <PricePill icon={<ResIcon resId={EItemId.homematerials} />} textName="resNum" />
    </Row>
    <PlaceHead
      place="scenery/band_meadow"
      keeper="Spine/NPC/kugong"
      says="采集、抢夺资源，可提升领地等级，获得更多特权。"
    />
    <ListWell name="list" cell="item_territory_manage" gap={8} />
    <Row name="levelUpNode" justify="center" gap={24}>
      <PricePill icon={<ResIcon resId={EItemId.homematerials} />} textName="levelUpNum" />
      <PrimaryButton name="levelUpBtn" text="升级" click={calls('stageUp')} />
    </Row>
  </Popup>
));
