import { prefab, whole } from '../../engine';
import { GoButton, Panel, Popup, RichText, Row, Text } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { CardPanel, cardSize } from './CardPanel';
import { item_valuePackLife, item_valuePackMonth, item_valuePackMonthDouble } from './item_valuePackMonthLife';
import { UI_ValuePack_MonthLife, widths } from './UI_ValuePack_MonthLife';

export default prefab(() => (
  <Popup
    name="UI_ValuePack_MonthLife"
    use={UI_ValuePack_MonthLife}
    title="双卡特权"
    w={widths.all.frame}
    padding={{ left: 20, right: 20, top: 64, bottom: 36 }}
  >
    <node name="scrollview" w={widths.all.well} h={cardSize.h + 24}>
      <sprite src="ui/inset" margins={whole} />
      <node name="root_content" margins={whole}>
        <CardPanel
          name="item_valuePack_month"
          use={item_valuePackMonth}
          title="月卡"
          picture="UIMainWin/UI_Pay_Res/card_month"
          renewable
        >
          <Countdown name="txt_valid_left_time" role="body" />
        </CardPanel>
        <CardPanel
          name="item_valuePack_life"
          use={item_valuePackLife}
          title="终身卡"
          picture="UIMainWin/UI_Pay_Res/card_life"
        >
          <Text text="value_pack_tips08" />
        </CardPanel>
        <CardPanel
          name="item_valuePack_month_double"
          use={item_valuePackMonthDouble}
          title="双月卡"
          picture="UIMainWin/UI_Pay_Res/card_double"
        >
          <Text size={25} text="value_pack_tips11" />
          <RichText size={23} text="value_pack_tips12" />
        </CardPanel>
        <shape name="item_mask" color="#4A2A1070" radius={20} margins={whole} />
      </node>
    </node>
    <Panel name="root_purchase_extra_rewards">
      <Row gap={14}>
        <Text size={25} w={240} align="left" text="value_pack_tips13" />
        <RewardRow name="root_extra_rewards" grow />
        <GoButton name="btn_extra_rewards" w={170} text="领取" />
      </Row>
    </Panel>
  </Popup>
));
