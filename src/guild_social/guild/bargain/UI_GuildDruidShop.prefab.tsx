import { type Element, type LayoutProps, prefab } from '../../../engine';
import { RulesButton } from '../../../ui/dialogs/RulesButton';
import {
  colors,
  GoButton,
  LabelledButton,
  ListWell,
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

function CutRow(props: LayoutProps): Element {
  return (
    <row w={618} h={40} gap={10} padding={{ left: 16, right: 12 }} {...props} use={GuildDruidBargainLogItem}>
      <Line size={25} name="txt_name" w={10} grow />
      <Tag name="root_bought" tone="green" text="txt_has_buy" h={36} active={false} />
      <Text role="note" name="txt_cut" text="txt_guild_gruidshop_bargin_price" />
      <Text role="gain" name="txt_price" align="right" w={72} h={36} />
    </row>
  );
}

export default prefab(() => (
  <Popup name="UI_GuildDruidShop" use={UI_GuildDruidShop} title="砍价商店" height="screen" gap={12}>
    <Vista scene="BattleBG/scene_meadow" h={280}>
      <skeleton name="spine_keeper" src="Spine/Others/xiaodeku" play="idle" scale={0.9} x={-200} y={-114} />
      <row src="ui/bubble_left" x={100} y={40} w={390} h={130} padding={{ left: 34, right: 18 }}>
        <Text size={25} name="txt_chat" align="left" w={338} h={110} />
      </row>
    </Vista>
    <Panel gap={6}>
      <RewardRow name="root_items" iconScale={0.95} />
      <Row justify="center" gap={10}>
        <Text role="note" size={26} text="原价" />
        <node w={76} h={36}>
          <Text role="note" size={28} name="txt_origin_price" />
          <shape color={colors.red} radius={2} w={76} h={3} angle={10} />
        </node>
        <sprite src="ui/arrow_next" w={60} h={30} fit="inside" />
        <Text text="现价" />
        <sprite name="sp_currency" w={42} h={42} fit="inside" />
        <Text role="price" size={40} name="txt_new_price" />
      </Row>
    </Panel>
    <CutRow name="summary" />
    <ListWell empty="还没有人砍价" gap={4}>
      <CutRow name="guild_druidshop_bargain_log_item" />
    </ListWell>
    <Row justify="center" gap={30}>
      <RulesButton name="btn_rules" rule="UI_Rule_GuildDruidShop" w={148} />
      <PrimaryButton name="btn_bargain" w={250} text="砍一刀" />
      <GoButton name="btn_buy" w={250} text="购买" active={false} />
      <LabelledButton name="btn_has_buy" tone="grey" w={250} text="txt_has_buy" active={false} />
      <SmallButton name="btn_unbargain_members" tone="blue" text="未砍价" />
    </Row>
  </Popup>
));
