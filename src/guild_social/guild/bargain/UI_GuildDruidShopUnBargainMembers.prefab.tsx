import { prefab } from '../../../engine';
import { ListWell, PlaceHead, Popup, Row, Text } from '../../../ui/kit';
import { PlayerRow } from '../members/MemberRow';
import { Line, Power } from '../parts';
import {
  GuildDruidShopUnBargainMembersItem,
  UI_GuildDruidShopUnBargainMembers,
} from './UI_GuildDruidShopUnBargainMembers';

export default prefab(() => (
  <Popup
    name="UI_GuildDruidShopUnBargainMembers"
    use={UI_GuildDruidShopUnBargainMembers}
    title="UI_Tilte_GuildDruidShop_UnBargin_Members"
    height="screen"
    gap={4}
  >
    <PlaceHead place="scenery/band_forest" keeper="Spine/Others/xiaodeku" size={0.5} says="砍的人越多，价格越低" />
    <Row padding={{ left: 24, right: 32 }}>
      <Text role="note" text="txt_guild_member" align="left" grow w={10} h={32} />
      <Text role="note" text="离线时间" align="right" w={150} h={32} />
    </Row>
    <ListWell empty="大家都砍过价了" gap={6}>
      <PlayerRow name="guild_druidshop_unbargain_members_item" use={GuildDruidShopUnBargainMembersItem}>
        <column grow w={10} gap={4} padding={{ left: 4 }}>
          <Line size={28} name="txt_name" />
          <Power stretch />
        </column>
        <Text size={25} name="txt_status" align="right" w={150} h={36} />
      </PlayerRow>
    </ListWell>
  </Popup>
));
