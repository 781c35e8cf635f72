import { type Element, prefab, whole } from '../../../engine';
import { RoleHead } from '../../../hero/heads/RoleHead';
import { RulesButton } from '../../../ui/dialogs/RulesButton';
import {
  colors,
  EmptyState,
  LabelledButton,
  List,
  Panel,
  Popup,
  PrimaryButton,
  Row,
  SmallButton,
  Tag,
  Text,
  Vista,
} from '../../../ui/kit';
import { RewardRow } from '../../../ui/widgets/RewardRow';
import { Line } from '../parts';
import { GuildDruidBargainLogItem } from './GuildDruidBargainLogItem';
import { UI_GuildDruidShop } from './UI_GuildDruidShop';

/** A member who has cut the price, and by how much. */
function Cutter(): Element {
  return (
    <column name="guild_druidshop_bargain_log_item" w={142} h={180} gap={2} use={GuildDruidBargainLogItem}>
      <node w={96} h={96}>
        <RoleHead scale={0.8} />
        <Tag name="root_bought" tone="green" text="txt_has_buy" small margins={{ bottom: -8, x: 0 }} active={false} />
      </node>
      <Text size={22} name="txt_name" w={138} h={34} fit="shrink" />
      <row gap={2}>
        <Text role="note" text="txt_guild_gruidshop_bargin_price" />
        <Text role="gain" name="txt_price" />
      </row>
    </column>
  );
}

export default prefab(() => (
  <Popup name="UI_GuildDruidShop" use={UI_GuildDruidShop} title="砍价商店">
    <Vista scene="BattleBG/scene_meadow" h={280}>
      <skeleton name="spine_keeper" src="Spine/Others/xiaodeku" play="idle" scale={0.9} x={-200} y={-114} />
      <row src="ui/bubble_left" x={100} y={40} w={390} h={130} padding={{ left: 34, right: 18 }}>
        <Text size={25} name="txt_chat" align="left" w={338} h={110} />
      </row>
    </Vista>
    <Panel gap={14}>
      <RewardRow name="root_items" />
      <Row justify="center" gap={18}>
        <Text role="note" size={26} text="原价" />
        <node w={90} h={40}>
          <Text role="note" size={32} name="txt_origin_price" />
          <shape color={colors.red} radius={2} w={90} h={4} angle={10} />
        </node>
        <row name="price_tag" h={92} gap={10} padding={{ left: 24, right: 28 }}>
          <shape color="#C23A2A" radius={20} border={{ color: '#FFF0C3', width: 4 }} floating margins={whole} />
          <Text role="scene" text="现价" />
          <sprite name="sp_currency" w={56} h={56} fit="inside" />
          <Text role="price" size={64} name="txt_new_price" />
        </row>
      </Row>
    </Panel>
    <Panel kind="inset" gap={6} padding={{ left: 12, right: 12, top: 12, bottom: 10 }}>
      <Row name="summary" padding={{ left: 8, right: 8 }} use={GuildDruidBargainLogItem}>
        <Line size={25} name="txt_name" w={10} grow />
        <Text role="gain" name="txt_price" />
      </Row>
      <node stretch w={10} h={188}>
        <List name="root_list" horizontal gap={4} margins={whole}>
          <Cutter />
        </List>
        <EmptyState name="root_empty" text="还没有人砍价" active={false} />
      </node>
    </Panel>
    <Row justify="center" gap={30}>
      <RulesButton name="btn_rules" rule="UI_Rule_GuildDruidShop" w={148} />
      <PrimaryButton name="btn_bargain" w={250} text="砍一刀" />
      <PrimaryButton name="btn_buy" w={250} text="购买" active={false} />
      <LabelledButton name="btn_has_buy" tone="grey" w={250} text="txt_has_buy" active={false} />
      <SmallButton name="btn_unbargain_members" tone="blue" text="未砍价" />
    </Row>
  </Popup>
));
