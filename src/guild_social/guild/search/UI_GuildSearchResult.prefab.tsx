import { prefab } from '../../../engine';
import { GoButton, LabelledButton, ListWell, Popup } from '../../../ui/kit';
import { MemberView } from '../members/GuildMemberItem';
import { MemberRow } from '../members/MemberRow';
import { GuildDetails, Written } from './GuildDetails';
import { UI_GuildSearchResult } from './UI_GuildSearchResult';

export default prefab(() => (
  <Popup name="UI_GuildSearchResult" use={UI_GuildSearchResult} title="UI_Title_GuildInfo" height="screen">
    <GuildDetails>
      <Written caption="Guild_Tips15" name="txt_announce" />
    </GuildDetails>
    <ListWell gap={6}>
      <MemberRow view={MemberView.info} />
    </ListWell>
    <GoButton name="btn_apply" w={260} text="txt_apply" />
    <LabelledButton name="btn_has_applied" tone="grey" w={260} text="txt_has_applied" />
  </Popup>
));
