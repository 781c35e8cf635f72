import { prefab } from '../../engine';
import { Popup } from '../../ui/kit';
import { HubEntry } from './HubEntry';
import { UI_Home_list } from './UI_Home_list';

export default prefab(() => (
  <Popup name="UI_Home_list" title="家园" use={UI_Home_list} gap={12}>
    <HubEntry name="btn_bag" text="背包" icon="UIMain/ic_bag" scene="UIMainWin/Hub/bag" does="bag" />
    <HubEntry
      name="btn_drawHero"
      counterName="lb_drawnum"
      text="酒馆"
      icon="FunUnlock/hero_draw"
      scene="UIMainWin/Hub/tavern"
      does="draw_hero"
    />
    <HubEntry
      name="btn_teampartner"
      counterName="lb_feastnum"
      text="伙伴团"
      icon="FunUnlock/brigade"
      scene="UIMainWin/Hub/brigade"
      does="brigade"
    />
    <HubEntry
      name="Territory"
      counterName="gatherNum"
      text="领地"
      icon="FunUnlock/territory"
      scene="UIMainWin/Hub/territory"
      does="territory"
    />
    <HubEntry
      name="btn_suit"
      counterName="lb_suit_lock"
      text="套装"
      icon="FunUnlock/suit"
      scene="UIMainWin/Hub/suit"
      does="B_suit"
    />
  </Popup>
));
