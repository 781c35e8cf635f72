import { type Element, prefab, whole } from '../../engine';
import {
  Badge,
  Bar,
  List,
  OpenButton,
  Panel,
  PlaceButton,
  Popup,
  PrimaryButton,
  RichText,
  Row,
  Text,
  Vista,
} from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { UI_LootDropBossSummon } from './UI_LootDropBossSummon';

function Arrow({ name, side }: { name: string; side: 1 | -1 }): Element {
  return (
    <node w={48} h={100}>
      <button name={name} w={48} h={100}>
        <sprite src="ui/arrow_next" w={44} h={38} scaleX={side} />
      </button>
    </node>
  );
}

export default prefab(() => (
  <Popup name="UI_LootDropBossSummon" title="召唤魔王" use={UI_LootDropBossSummon} gap={12}>
    <Vista sceneName="sp_scene" h={400}>
      <skeleton name="root_boss_avatar" scale={1.15} />
      <row src="ui/pill_night" h={44} padding={{ left: 24, right: 24 }} margins={{ x: 0, bottom: 16 }}>
        <Text role="pill" name="txt_boss_name" />
      </row>
      <column gap={10} margins={{ left: 12, top: 20 }}>
        <PlaceButton name="btn_rules" icon="ui/info" text="玩法" size={52} />
        <PlaceButton name="btn_probability" icon="FunUnlock/anvil" text="概率" size={52} />
      </column>
      <PlaceButton name="btn_shop" icon="Common/ic_res_coin" text="商店" size={68} margins={{ right: 12, top: 20 }}>
        <Badge of="LOOTDROP_BOSS_SUMMON_SHOP" />
      </PlaceButton>
    </Vista>
    <Row name="root_boss_choose" h={124} gap={8}>
      <Arrow name="btn_switch_choose_left" side={-1} />
      <List name="root_boss_choose_list" cell="lootdrop_choose_item" horizontal gap={0} ends={12} />
      <Arrow name="btn_switch_choose_right" side={1} />
    </Row>
    <Panel kind="inset">
      {/* The colours of the qualities need a dark ground. */}
      <row src="ui/pill_brown" h={46} padding={{ left: 24, right: 24 }}>
        <RichText role="pill" name="rtxt_tips_equip" />
      </row>
      <RewardRow name="lootdrop_rewards" iconScale={0.76} />
    </Panel>
    <Row justify="between" padding={{ left: 10, right: 10 }}>
      <RichText role="note" name="rtxt_tips_upgrade_pb" text="LootDropSummon_Tips02" />
      <RichText name="rtxt_tips_summon_num" />
    </Row>
    <Bar name="pb_mask" tone="purple" textName="txt_pb_cost" w={620} h={32} />
    <PrimaryButton name="btn_summon" text="召唤" w={280} h={88} />
    <OpenButton name="btn_month_card" text="激活月卡" w={280} h={88} />
    <node w={620} h={36}>
      <RichText role="note" name="rtxt_tips_privilege">
        <shape name="bg_line" color="#BB7736" h={2} margins={{ left: 0, right: 0, y: -16 }} />
      </RichText>
      <button name="btn_privilege" margins={whole} transition="none" />
    </node>
  </Popup>
));
