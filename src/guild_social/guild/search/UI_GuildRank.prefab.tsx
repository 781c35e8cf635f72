import { prefab } from '../../../engine';
import { Column, ListWell, Popup } from '../../../ui/kit';
import { GuildItemType } from './GuildItem';
import { GuildRow, SearchBar } from './GuildRow';
import { UI_GuildRank } from './UI_GuildRank';

export default prefab(() => (
  <Popup name="UI_GuildRank" use={UI_GuildRank} title="UI_Title_GuildRank" height="screen">
    <SearchBar />
    <ListWell empty="txt_no_guild" gap={6}>
      <GuildRow type={GuildItemType.ranking} />
    </ListWell>
    <Column name="root_self">
      <GuildRow name="self_guild_item" src="ui/row_on" type={GuildItemType.ranking} />
    </Column>
  </Popup>
));
