import { prefab } from '../../../engine';
import { GoButton, ListWell, OpenButton, Popup, Row } from '../../../ui/kit';
import { GuildItemType } from './GuildItem';
import { GuildRow, SearchBar } from './GuildRow';
import { UI_GuildSearch } from './UI_GuildSearch';

export default prefab(() => (
  <Popup name="UI_GuildSearch" use={UI_GuildSearch} title="UI_Title_Guild" height="screen">
    <SearchBar />
    <ListWell empty="txt_no_guild" gap={6}>
      <GuildRow type={GuildItemType.search} />
    </ListWell>
    <Row justify="center" gap={40}>
      <GoButton name="btn_join_random" w={230} text="txt_guild_join_random" />
      <OpenButton name="btn_create" w={230} text="txt_guild_create" />
    </Row>
  </Popup>
));
