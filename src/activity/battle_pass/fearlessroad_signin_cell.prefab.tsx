import { prefab, whole } from '../../engine';
import { Badge, SmallButton, Tag, Text } from '../../ui/kit';
import { PriceButton } from '../../ui/widgets/PriceButton';
import { Slot } from '../shared/RewardSlot';
import { FearlessRoadSignInCell, signInColumns } from './FearlessRoadSignIn';

const button = { w: 176, h: 60 };

export default prefab(() => (
  <node name="fearlessroad_signin_cell" use={FearlessRoadSignInCell} w={618} h={122}>
    <node margins={whole}>
      <sprite src="ui/row" margins={whole} />
      <Text size={28} name="txt_title" ax={0} x={-288} y={2} />
      <Slot name="root_reward_0" x={signInColumns.free} y={2} />
      <Slot name="root_reward_1" x={signInColumns.luxury} y={2} />
      <node x={202} y={2}>
        <SmallButton name="btn_signin" text="txt_signin_tips_03" {...button}>
          <Badge name="point_signin" of="ACTIVITY_SIGNIN_ITEM" right={-5} top={-5} />
        </SmallButton>
        <SmallButton name="btn_signin_2" tone="gold" textName="txt_signin_2" {...button}>
          <Badge name="point_signin_2" of="ACTIVITY_SIGNIN_ITEM" right={-5} top={-5} />
        </SmallButton>
        <PriceButton small name="btn_signin_fix" tone="blue" text="txt_signin_tips_05" {...button}>
          <Badge name="point_signin_fix" of="ACTIVITY_SIGNIN_ITEM" right={-5} top={-5} />
        </PriceButton>
        <Tag name="root_signed" tone="grey" text="txt_signin_tips_07" />
        <Text role="note" size={26} name="txt_signin_disable" text="txt_signin_tips_06" />
      </node>
    </node>
  </node>
));
