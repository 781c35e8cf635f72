import { prefab } from '../../engine';
import { TurningLight } from '../../ui/effects/shine';
import { Column, List, Panel, Popup, RichText, Text } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { BuyButton, Hovering, Poster, StruckPrice } from '../parts';
import { UI_OneRMBPay } from './UI_OneRMBPay';

export default prefab(() => (
  <Popup name="UI_OneRMBPay" use={UI_OneRMBPay} title="一元换购" gap={14}>
    <Poster pictureName="frame_bg" h={360}>
      <node x={184} y={-10}>
        <TurningLight size={310} />
      </node>
      <Hovering x={184} y={-10}>
        <sprite name="frame_icon" w={250} h={250} fit="inside" />
      </Hovering>
      <Column align="start" gap={6} margins={{ left: 30, top: 30 }}>
        <Text role="sceneLarge" name="txt_reward_title_1" />
        <Text role="critical" size={62} name="txt_reward_title_2" />
      </Column>
      <RichText role="sceneSmall" size={27} name="txt_tips" y={-142} />
    </Poster>
    <Panel padding={10}>
      <List name="root_reward_list" cell="item_oneRMBPay_reward_cell" grow={false} gap={0} />
    </Panel>
    <StruckPrice textName="txt_origin_price" />
    <BuyButton name="btn_buy" textName="txt_price" />
    <Countdown name="txt_timer" template="txt_firstpay_tips01" />
  </Popup>
));
