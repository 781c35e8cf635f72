import { prefab, whole } from '../../engine';
import { StruckPrice } from '../../shop/parts';
import { List, Panel, Tag, Text } from '../../ui/kit';
import { PriceButton } from '../../ui/widgets/PriceButton';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { SeasonScene } from '../window/SeasonWindow';
import { goblin_page_shop, item_goblin_exchange } from './goblin_page_shop';

export default prefab(() => (
  <node name="goblin_page_shop" w={638} h={915} use={goblin_page_shop}>
    <column w={10} h={10} margins={whole} gap={10}>
      <SeasonScene scene="BattleBG/scene_mine">
        <sprite
          src="UIMainWin/UI_Season/goblin_trader"
          w={340}
          h={340}
          fit="inside"
          margins={{ right: 20, bottom: 14 }}
        />
        <Panel kind="sheet" w={280} stretch={false} gap={6} margins={{ left: 26, y: 30 }}>
          <Text role="heading" text="地精黑市" />
          <Text role="note" text={'嘘——都是好货！\n在这里花的晶石\n也算至宝进度哦'} />
        </Panel>
      </SeasonScene>
      <Panel kind="well" h={400} padding={10}>
        <List name="list" horizontal>
          <node name="item_goblin_exchange" w={224} h={380} use={item_goblin_exchange}>
            <node name="cell" margins={whole}>
              <sprite src="ui/card" margins={whole} />
              <Text name="lb_name" y={146} />
              <RewardRow name="items" w={200} iconScale={1.1} y={50} />
              <Text role="note" name="lb_limit_title" y={-42} />
              <row name="layout_original" gap={8} y={-80}>
                <sprite name="icon_original" w={28} h={28} fit="inside" />
                <StruckPrice textName="lb_price_original" />
              </row>
              <PriceButton name="btn_pay" small w={180} y={-136} />
              <Tag name="sell" textName="txt_soldout" tone="grey" y={-110} angle={10} scale={1.4} active={false} />
            </node>
          </node>
        </List>
      </Panel>
    </column>
  </node>
));
