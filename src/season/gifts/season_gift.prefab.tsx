import { prefab, whole } from '../../engine';
import { Dot, List, Panel, Row, SmallButton, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { SeasonGift } from './SeasonGift';
import { SeasonGiftCell } from './SeasonGiftCell';

const button = { w: 156, h: 60 };

export default prefab(() => (
  <node name="season_gift" w={638} h={915} use={SeasonGift}>
    <column name="frame" w={10} h={10} margins={whole} gap={10}>
      <node w={638} h={162}>
        <sprite name="bg_image_6" src="UIMainWin/UI_Season/img_season_banner_pack" w={626} h={150} />
        <sprite src="ui/view" margins={whole} />
        <column align="start" gap={4} margins={{ left: 36, y: 0 }}>
          <Text role="sceneLarge" text="txt_season_gift_title" />
          <Text role="sceneSmall" text="txt_season_gift_tips" />
        </column>
      </node>
      <Panel kind="well" h={10} grow padding={10}>
        <List name="root_list">
          <Row
            name="season_gift_cell"
            src="ui/row"
            w={618}
            h={150}
            padding={{ left: 20, right: 14, bottom: 4 }}
            use={SeasonGiftCell}
          >
            <column w={10} grow gap={4}>
              <Text name="txt_title" size={28} align="left" w={10} h={38} stretch />
              <RewardRow name="root_reward" align="start" />
            </column>
            <column w={176} gap={6}>
              <Text role="note" name="txt_buy_limit" />
              <SmallButton name="btn_free" text="txt_free" {...button}>
                <Dot floating />
              </SmallButton>
              <node name="root_purchase" {...button} active={false}>
                <SmallButton name="btn_purchase" tone="blue" textName="txt_price" {...button} />
              </node>
              <row
                name="root_soldout"
                src="ui/small_grey"
                {...button}
                justify="center"
                padding={{ bottom: 8 }}
                active={false}
              >
                <Text role="smallButton" name="txt_soldout" />
              </row>
            </column>
          </Row>
        </List>
      </Panel>
    </column>
  </node>
));
