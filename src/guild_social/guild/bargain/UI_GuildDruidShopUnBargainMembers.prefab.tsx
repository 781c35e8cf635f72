import { prefab } from '../../../engine';
import { ListWell, Popup, Row, Text } from '../../../ui/kit';
import {
  GuildDruidShopUnBargainMembersItem,
  UI_GuildDruidShopUnBargainMembers,
} from './UI_GuildDruidShopUnBargainMembers';

const column = { grow: true, w: 10, h: 36 };

export default prefab(() => (
  <Popup
    name="UI_GuildDruidShopUnBargainMembers"
    use={UI_GuildDruidShopUnBargainMembers}
    title="UI_Tilte_GuildDruidShop_UnBargin_Members"
    w={580}
    height={700}
    gap={6}
  >
    <Row gap={0} padding={{ left: 10, right: 10 }}>
      <Text role="note" size={25} text="txt_guild_member" {...column} />
      <Text role="note" size={25} text="离线时间" {...column} />
    </Row>
    <ListWell empty="大家都砍过价了" gap={10}>
      <row name="guild_druidshop_unbargain_members_item" use={GuildDruidShopUnBargainMembersItem} w={508} h={38}>
        <Text name="txt_name" {...column} />
        <Text size={25} name="txt_status" {...column} />
      </row>
    </ListWell>
  </Popup>
));
