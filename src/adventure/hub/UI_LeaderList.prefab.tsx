import { prefab } from '../../engine';
import { Badge, Popup } from '../../ui/kit';
import { HubEntry } from './HubEntry';
import { UI_LeaderList } from './UI_LeaderList';

export default prefab(() => (
  <Popup name="UI_LeaderList" title="挑战" use={UI_LeaderList} gap={12}>
    <HubEntry
      name="btnBossChallenge"
      counterName="lbTip"
      text="首领战"
      icon="FunUnlock/boss"
      scene="UIMainWin/Hub/boss"
      does="leader"
    />
    <HubEntry
      name="btnArena"
      counterName="lbArenaNum"
      text="竞技场"
      icon="FunUnlock/arena"
      scene="UIMainWin/Hub/arena"
      does="arena"
    />
    <HubEntry
      name="btnTower"
      counterName="lbTowerNum"
      text="试炼塔"
      icon="FunUnlock/tower"
      scene="UIMainWin/Hub/tower"
      does="tower"
    />
    <HubEntry
      name="btn_worldBoss"
      text="龙巢争霸"
      icon="FunUnlock/world_boss"
      scene="UIMainWin/Hub/world_boss"
      does="worldBoss"
    >
      <Badge of="WORLD_BOSS_ENTRACE" right={-6} top={-7} />
    </HubEntry>
    <HubEntry name="btn_mine" text="风暴战场" icon="FunUnlock/mine" scene="UIMainWin/Hub/mine" does="mine">
      <Badge of="MINE_STORM_ENTRACE" right={-6} top={-7} />
    </HubEntry>
    <HubEntry
      name="btn_pvp_arena"
      text="比斗场"
      icon="FunUnlock/cross_arena"
      scene="UIMainWin/Hub/cross_arena"
      does="crossArena"
    />
  </Popup>
));
