import { countdownTime } from '../../../core/common/durations';
import { type Element, prefab, whole } from '../../../engine';
import { CostLine } from '../../../ui/items/CostLine';
import { ItemIcon } from '../../../ui/items/ItemIcon';
import { GoButton, ListWell, OpenButton, PrimaryButton, Row, SmallButton, Text } from '../../../ui/kit';
import { Countdown } from '../../../ui/widgets/Countdown';
import { DoubleTag } from '../../pets/PetChoice';
import { item_season_page_1 } from './item_season_page_1';
import { item_season_pet, item_season_petSeat } from './item_season_pet';

function Seat({ x }: { x: number }): Element {
  return (
    <node name="item_season_petSeat" w={140} h={150} x={x} use={item_season_petSeat}>
      <sprite src="UIMainWin/UI_Season/seat" w={128} h={44} y={-50} />
      <node y={-48} scale={0.44}>
        <skeleton name="pet" />
      </node>
      <sprite name="add" src="ui/round_green" w={64} h={64} y={-4}>
        <sprite src="ui/plus" w={36} h={36} y={3} />
      </sprite>
      <DoubleTag name="double" x={40} y={-56} />
      <button name="B_add" margins={whole} transition="none" />
      <button name="unLockBtn" margins={whole}>
        <sprite src="ui/lock" w={52} h={52} y={14} />
        <CostLine name="res" pill y={-42} scale={0.9} />
      </button>
    </node>
  );
}

function BossCard(): Element {
  return (
    <node name="item_season_pet" w={618} h={252} use={item_season_pet}>
      <node name="cell" margins={whole}>
        <sprite src="ui/card" margins={whole} />
        <sprite name="sp_boss" w={80} h={80} fit="inside" margins={{ left: 14, top: 10 }} />
        <Text name="title" margins={{ left: 104, top: 10 }} />
        <row gap={6} margins={{ left: 104, top: 46 }}>
          <Text role="note" text="弱点" />
          <row name="skillTags" />
        </row>
        <Text role="gain" size={25} name="clock" margins={{ right: 96, top: 50 }} />
        <ItemIcon x={260} y={76} />
        <sprite name="sp_lair" w={602} h={148} margins={{ x: 0, bottom: 8 }} />
        <node name="pets" y={-42}>
          {[0, 1, 2, 3].map(i => (
            <Seat x={(i - 1.5) * 148} />
          ))}
        </node>
        <block name="lock" margins={{ left: 8, right: 8, top: 96, bottom: 8 }}>
          <shape color="#12343B99" radius={14} margins={whole} />
          <sprite name="sp_lock" src="ui/lock" w={76} h={76} x={-190} />
          <CostLine name="res_unlock" pill x={-40} />
          <PrimaryButton name="btn_unlock" text="解锁" w={180} x={160} />
        </block>
      </node>
    </node>
  );
}

export default prefab(() => (
  <node name="item_season_page_1" w={638} h={860} use={item_season_page_1}>
    <column w={10} h={10} margins={whole} gap={8}>
      <ListWell name="list">
        <BossCard />
      </ListWell>
      <Row h={56}>
        <Countdown
          name="txt_next_reward"
          rich
          role="body"
          format={seconds => countdownTime(seconds, true)}
          template="<color=#00ab65>{time}</color>后结算讨伐奖励"
        />
        <node grow h={10} />
        <SmallButton name="btn_income" tone="blue" text="讨伐收益" w={170} />
      </Row>
      <Row justify="center" gap={10}>
        <OpenButton name="btn_season_battle" text="快速讨伐" w={206} />
        <GoButton name="btn_getPrize" text="领取" w={206} />
        <PrimaryButton name="btn_season_rsupply" text="上交补给" w={206} />
      </Row>
    </column>
  </node>
));
