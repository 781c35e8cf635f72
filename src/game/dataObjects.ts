// The data objects of all features, so that each is there before the first login and finds its place in the order
// in which `DataMgr` starts them. A new feature adds its own here.
import '../adventure/FunUnlockMgr';
import '../adventure/TaskData';
import '../battle/BattleData';
import '../ChannelSdk/SdkHelper';
import '../equip/BagData';
import '../equip/EquipData';
import '../hero/heroes/HeroData';
import '../hero/RoleData';
import '../hero/heads/RoleHeadData';
import '../login/ServerListData';
import '../login/UserData';
