import { prefab } from '../../engine';
import { Badge, Bar, RichText, Row, SmallButton, Tag, Text } from '../../ui/kit';
import { bannerText, ListPage, OverBanner } from '../shared/ActivityWindow';
import { Slot } from '../shared/RewardSlot';
import { FearlessRoadGift } from './FearlessRoadGift';

const card = { src: 'ui/card', h: 132, gap: 10, padding: { left: 14, right: 14, bottom: 2 } };
const claim = { text: 'txt_receive', w: 116, h: 52 };

export default prefab(() => (
  <ListPage name="fearlessroad_gift" use={FearlessRoadGift} cell="fearlessroad_gift_cell">
    <OverBanner>
      <RichText
        {...bannerText}
        name="txt_daily_refresh_reward_tips"
        size={23}
        text="txt_gift_tips_01"
        margins={{ left: 20, bottom: 22 }}
      />
    </OverBanner>
    <Row gap={8}>
      <row w={244} {...card}>
        <Slot name="root_daily_refresh_reward" />
        <column gap={6}>
          <Text size={24} text="每日免费" />
          <node w={claim.w} h={claim.h}>
            <SmallButton name="btn_daily_refresh_reward" {...claim}>
              <Badge of="ACTIVITY_GIFT_DAILY_REWARD" right={-7} top={-7} />
            </SmallButton>
            <Tag name="root_daily_refresh_reward_complete" tone="grey" text="txt_got" />
          </node>
        </column>
      </row>
      <row name="root_gift_purchase" w={10} grow {...card}>
        <column gap={8} w={10} grow>
          <Bar name="pb_gift_purchase" textName="txt_pb_gift_purchase" tone="gold" w={250} />
          <Text role="note" size={22} name="txt_gift_purchase_pb_reward_tips" w={230} h={58} />
          <SmallButton name="btn_gift_purchase_pb_reward" {...claim}>
            <Badge of="ACTIVITY_GIFT_DAILY_PURCHASE" right={-7} top={-7} />
          </SmallButton>
        </column>
        <Slot name="root_gift_purchase_pb_reward" />
      </row>
    </Row>
  </ListPage>
));
