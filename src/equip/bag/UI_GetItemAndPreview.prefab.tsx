import { BlockInput, prefab } from '../../engine';
import { Celebration, closing, OpenButton, Panel, Scroll, Section, TapToClose, Text } from '../../ui/kit';
import { UI_GetItemAndPreview } from './UI_GetItemAndPreview';

export default prefab(() => (
  <node name="UI_GetItemAndPreview" use={UI_GetItemAndPreview}>
    <TapToClose name="closeBtn" />
    <column name="root" gap={18}>
      <Celebration name="aniNode" title="恭喜获得" />
      <grid name="prizeList" columns={5} gap={20} rowGap={20} />
      <node w={10} h={6} />
      <column name="preview" gap={18}>
        <Panel
          kind="sheet"
          w={690}
          stretch={false}
          gap={16}
          padding={{ left: 24, right: 24, top: 24, bottom: 30 }}
          use={BlockInput}
        >
          <Section text="购买基金后可立即领取" />
          <Scroll name="previewView" maxHeight={390}>
            <column w={640}>
              <grid name="previewList" columns={5} gap={10} rowGap={14} />
            </column>
          </Scroll>
          <OpenButton name="btn_pay" w={250} text="购买" textName="" click={{ ...closing, data: 'pay' }}>
            <Text role="button" name="lb_price" />
          </OpenButton>
        </Panel>
      </column>
      <Text role="scene" text="点击空白处关闭" />
    </column>
  </node>
));
