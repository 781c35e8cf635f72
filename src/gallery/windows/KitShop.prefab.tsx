import { type Element, prefab } from '../../engine';
import {
  Currency,
  GoButton,
  Grid,
  Panel,
  Popup,
  Row,
  SmallButton,
  Tabs,
  Tag,
  Text,
  Tile,
  type TileTone,
} from '../../ui/kit';

interface Offer {
  name: string;
  icon: string;
  tone: TileTone;
  count: number;
  price: string;
  /** Paid with coins instead of crystals. */
  coins?: boolean;
  bought: number;
  off?: string;
}

const offers: Offer[] = [
  { name: '改名卡', icon: 'rename_card', tone: 'purple', count: 1, price: '300', bought: 0, off: '7折' },
  { name: '加速水晶', icon: 'speed_crystal', tone: 'blue', count: 5, price: '1.2万', coins: true, bought: 1 },
  { name: '星光墨水', icon: 'star_ink', tone: 'orange', count: 1, price: '80', bought: 2 },
  { name: '随从药水', icon: 'pet_potion', tone: 'blue', count: 10, price: '5,000', coins: true, bought: 0 },
  { name: '符文石板', icon: 'rune_slate', tone: 'red', count: 2, price: '240', bought: 3, off: '7折' },
  { name: '发光鱼饵', icon: 'bait_glow', tone: 'purple', count: 1, price: '120', coins: true, bought: 2 },
  { name: '补给礼包', icon: 'bag_materials', tone: 'orange', count: 1, price: '480', bought: 0 },
  { name: '巨兽蜜罐', icon: 'honey', tone: 'green', count: 20, price: '3,200', coins: true, bought: 1 },
  { name: '坐骑手册', icon: 'riding_manual', tone: 'purple', count: 3, price: '150', bought: 2, off: '7折' },
];

/** How often each may be bought. */
const limit = 3;

function Goods({ name, icon, tone, count, price, coins, bought, off }: Offer): Element {
  return (
    <Panel w={200} stretch={false} gap={8} padding={{ left: 10, right: 10, top: 14, bottom: 14 }}>
      <Text text={name} />
      <Tile tone={tone} icon={`Items/item_${icon}`} count={`x${count}`} w={124} />
      <Text role="note" text={`限购 ${bought}/${limit}`} />
      {bought < limit ? (
        <SmallButton
          tone={coins ? 'green' : 'gold'}
          w={176}
          icon={coins ? 'Common/ic_res_coin' : 'Common/ic_res_spar'}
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
        <Currency tone="night" icon="Common/ic_res_arena_ticket" text="42" />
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
        {offers.map(Goods)}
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
      <GoButton icon="ui/refresh" text="刷新" />
    </Row>
  </Popup>
));
