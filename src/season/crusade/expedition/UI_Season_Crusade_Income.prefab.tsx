import { prefab, whole } from '../../../engine';
import { ItemIcon } from '../../../ui/items/ItemIcon';
import { EmptyState, GoButton, List, Panel, Popup, Text } from '../../../ui/kit';
import { Countdown } from '../../../ui/widgets/Countdown';
import { item_season_crusade_income, UI_Season_Crusade_Income } from './UI_Season_Crusade_Income';

export default prefab(() => (
  <Popup name="UI_Season_Crusade_Income" title="当前讨伐收益" w={620} height={700} use={UI_Season_Crusade_Income}>
    <Panel kind="well" h={10} grow padding={10}>
      <List name="list">
        <node name="item_season_crusade_income" w={548} h={112} use={item_season_crusade_income}>
          <node name="cell" margins={whole}>
            <sprite src="ui/card" margins={whole} />
            <ItemIcon x={-212} y={1} />
            <Text role="heading" name="title" margins={{ left: 124, y: 0 }} />
            <Text role="gain" size={32} name="num" margins={{ right: 26, y: 0 }} />
          </node>
        </node>
      </List>
      <EmptyState name="empty" text="暂时没有任何掉落..." floating active={false} />
    </Panel>
    <Countdown name="clock" rich role="body" template="<color=#00ab65>{time}</color>后结算下次奖励" />
    <GoButton name="getBtn" text="领取" />
  </Popup>
));
