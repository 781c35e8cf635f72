import { type Element, prefab, whole } from '../../engine';
import { TurningLight } from '../../ui/effects/shine';
import {
  Column,
  GoButton,
  LabelledButton,
  OpenButton,
  Panel,
  Popup,
  RichText,
  Row,
  SmallButton,
  Tag,
  Text,
} from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { calls } from '../../ui/window/buttons';
import { BuyButton, Hovering, Poster } from '../parts';
import { TableTabs } from '../TabStrip';
import { BundleBadge } from './BundleBadge';
import { UI_FirstPay } from './UI_FirstPay';

const stages = [
  ['UIMainWin/UI_Pay_Res/img_firstbuy_1_bg', 'UIMainWin/UI_Pay_Res/img_firstbuy_1_gift'],
  ['UIMainWin/UI_Pay_Res/img_firstbuy_2_bg', 'UIMainWin/UI_Pay_Res/img_firstbuy_2_gift'],
  ['UIMainWin/UI_Pay_Res/img_firstbuy_3_bg', 'UIMainWin/UI_Pay_Res/img_firstbuy_3_gift'],
] as const;

function Day({ day, text }: { day: number; text: string }): Element {
  return (
    <shape name={`bg${day}`} w={196} h={226} radius={18}>
      <shape name="top" w={184} h={40} y={87} radius={14}>
        <Text role="sceneSmall" text={text} />
      </shape>
      <RewardRow name={`rewards${day}`} w={180} y={-22} wrap />
    </shape>
  );
}

export default prefab(() => (
  <Popup name="UI_FirstPay" use={UI_FirstPay} title="首充豪礼" gap={0}>
    <TableTabs name="toggleContainer" tabWidth={196} justify="center" />
    <node w={638} h={310}>
      <node name="stages">
        {stages.map(([scene, gift], i) => (
          <Poster name={`item_firstPay_${i + 1}`} src={scene} h={310}>
            <node x={160}>
              <TurningLight size={290} />
            </node>
            <Hovering name="root_icon" x={160}>
              <sprite src={gift} w={240} h={240} fit="inside" />
            </Hovering>
          </Poster>
        ))}
      </node>
      <Column align="start" gap={2} margins={{ left: 30, top: 22 }}>
        <Text role="scene" text="超值返利" />
        <Text role="critical" size={80} name="lb_fanli" />
        <Text role="scene" name="desc" />
        <Text role="sceneLarge" size={34} color="#FFC94B" name="giftName" />
      </Column>
      <RichText role="sceneSmall" name="lb_buytips" ax={0} x={-288} y={-124} />
    </node>
    <node h={12} w={10} />
    <Column stretch gap={12} padding={{ top: 14, bottom: 16 }}>
      <shape name="back" radius={22} margins={whole} />
      <Text size={25} ink={null} name="lb_tip" text="购买后连续三天，每天都能领取奖励" />
      <Row name="reward_content" justify="center" gap={10}>
        <Day day={1} text="第一天" />
        <Day day={2} text="第二天" />
        <Day day={3} text="第三天" />
      </Row>
      <Tag name="clickTips" tone="green" text="点击查看" h={32} small margins={{ left: 20, top: 110 }} />
      <Row justify="center" h={104} align="end">
        <Row name="layout_recharge" stretch={false} gap={22}>
          <BuyButton name="btn_pay" w={210} textName="lb_price" click={calls('pay')} />
          <OpenButton name="btn_pay_discount" w={340} h={84} textName="lb_priceAll" click={calls('payAll')}>
            <Text role="smallButton" text="txt_rechargefirst_buy" />
            <BundleBadge />
          </OpenButton>
        </Row>
        <GoButton name="btn_receive" w={260} h={84} text="领取" click={calls('receive')} />
        <LabelledButton name="btn_receive_tip" tone="grey" w={260} h={84} text="明日可领" interactable={false} />
      </Row>
      <Text size={23} ink={null} name="lb_tip2" text="txt_rechargefirst_tips02" />
    </Column>
    <Column name="layout_oneRMBPay" stretch padding={{ top: 12 }}>
      <Panel padding={{ left: 16, right: 18, top: 10, bottom: 12 }}>
        <Row gap={12}>
          <sprite src="Items/item_bag_pet" w={76} h={76} fit="inside" />
          <Text size={24} align="left" text="txt_firstpay_tips02" />
          <Column grow gap={2}>
            <Text role="price" size={24} text="txt_firstpay_tips03" />
            <Countdown name="lb_time" size={23} />
          </Column>
          <SmallButton name="btn_oneRMBPay" tone="blue" w={116} text="查看" click={calls('openOneRMBPay')} />
        </Row>
      </Panel>
    </Column>
    <button name="layout_head" w={638} h={96} active={false} click={calls('onClickReceiveHeadFrame')}>
      <shape name="head_bg" radius={18} margins={whole} />
      <RichText role="sceneSmall" name="lb_tips" />
    </button>
  </Popup>
));
