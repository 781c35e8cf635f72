import { prefab } from '../../../engine';
import { ListWell, Popup } from '../../../ui/kit';
import { MemberView } from '../members/GuildMemberItem';
import { MemberRow } from '../members/MemberRow';
import { GuildDetails, Written } from './GuildDetails';
import { UI_GuildInfo } from './UI_GuildInfo';

export default prefab(() => (
  <Popup name="UI_GuildInfo" use={UI_GuildInfo} title="UI_Title_GuildInfo" height="screen">
    <GuildDetails>
      <Written caption="Guild_Tips15" name="txt_announce" />
    </GuildDetails>
    <ListWell gap={6}>
      <MemberRow view={MemberView.info} />
    </ListWell>
  </Popup>
));
