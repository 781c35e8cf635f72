import { prefab } from '../../engine';
import { ListWell, Popup, Text } from '../../ui/kit';
import { TaskRow } from '../../ui/widgets/TaskRow';
import { Banner } from './parts';
import { item_inviteFriend, UI_InviteFriend } from './UI_InviteFriend';

export default prefab(() => (
  <Popup name="UI_InviteFriend" use={UI_InviteFriend} title="邀请好友" height={1130}>
    <Banner of="UI_InviteFriend" />
    <row gap={8}>
      <Text text="已邀请:" />
      <Text role="price" size={32} name="txt_count" />
      <Text text="名" />
    </row>
    <ListWell gap={4}>
      <TaskRow name="item_inviteFriend" use={item_inviteFriend} />
    </ListWell>
  </Popup>
));
