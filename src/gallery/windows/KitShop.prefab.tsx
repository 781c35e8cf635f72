import { type Element, prefab } from '../../engine';
import {
  Currency,
  Dot,
  GoButton,
  Grid,
  Panel,
  Popup,
  PrimaryButton,
  Row,
  SmallButton,
  Tabs,
  Tag,
  Text,
  Tile,
  type TileTone,
} from '../../ui/kit';

const goods: [name: string, icon: string, tone: TileTone, count: string, price: string, coin: boolean, off: string][] =
  [
    ['改名卡', 'Items/item_rename_card', 'purple', 'x1', '300', false, '7折'],
    ['升级水晶', 'Items/item_spar', 'blue', 'x5', '1.2万', true, ''],
    ['宝箱钥匙', 'Items/item_battle_token', 'orange', 'x1', '80', false, ''],
    ['随从药水', 'Items/item_pass_exp', 'blue', 'x10', '5,000', true, ''],
    ['符文石', 'Items/item_storm_point', 'red', 'x2', '', false, '7折'],
    ['精制鱼竿', 'Items/item_lute_string', 'purple', 'x1', '120', true, ''],
    ['补给礼包', 'Items/item_guild_exp', 'orange', 'x1', '480', false, ''],
    ['巨兽蜜罐', 'Items/item_justice_badge', 'green', 'x20', '3,200', true, ''],
    ['坐骑手册', 'Items/item_integral', 'purple', 'x3', '150', false, '7折'],
  ];

function Goods([name, icon, tone, count, price, coin, off]: (typeof goods)[number]): Element {
  return (
    <Panel w={200} stretch={false} gap={8} padding={{ left: 10, right: 10, top: 14, bottom: 14 }}>
      <Text text={name} />
      <Tile tone={tone} icon={icon} count={count} w={124} />
      <Text role="note" text={price ? '限购 1/3' : '限购 3/3'} />
      {price ? (
        <SmallButton
          tone={coin ? 'green' : 'gold'}
          w={176}
          icon={coin ? 'Common/ic_res_coin' : 'Common/ic_res_spar'}
          text={price}
        />
      ) : (
        <SmallButton tone="grey" w={176} text="已售罄" interactable={false} />
      )}
      {off && <Tag text={off} margins={{ left: -8, top: -10 }} />}
    </Panel>
  );
}

export default prefab(() => (
  <Popup
    name="KitShop"
    title="商店"
    gap={0}
    footer={
      <Row gap={20} stretch={false}>
        <Currency tone="night" icon="Common/ic_res_coin" text="1.28亿" />
        <Currency tone="night" icon="Common/ic_res_spar" text="3,460" />
      </Row>
    }
  >
    <Tabs
      tabs={[
        { name: 'tab_1', text: '杂货' },
        { name: 'tab_2', text: '竞技' },
        { name: 'tab_3', text: '公会' },
        { name: 'tab_4', text: '领地' },
      ]}
    />
    <Panel kind="inset">
      <Grid columns={3} gap={14}>
        {goods.map(Goods)}
      </Grid>
    </Panel>
    <Row padding={{ top: 18 }}>
      <column align="start" gap={4}>
        <Row gap={10} stretch={false}>
          <Text text="刷新倒计时" />
          <Text role="gain" text="03:24:18" />
        </Row>
        <Text role="note" text="今日免费刷新 2/3" />
      </column>
      <node grow h={10} />
      <GoButton text="刷新" />
      <PrimaryButton w={120} text="+">
        <Dot />
      </PrimaryButton>
    </Row>
  </Popup>
));
