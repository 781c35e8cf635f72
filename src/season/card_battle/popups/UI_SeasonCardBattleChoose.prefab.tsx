import { prefab, whole } from '../../../engine';
import { EmptyState, List, OpenButton, Panel, Popup, Tag } from '../../../ui/kit';
import { BattleHead } from '../widgets/SeasonCardBattleHead';
import { CARDS_A_ROW, SeasonCardBattleChooseCell, UI_SeasonCardBattleChoose } from './UI_SeasonCardBattleChoose';

export default prefab(() => (
  <Popup name="UI_SeasonCardBattleChoose" title="txt_season_cardbattle_14" gap={24} use={UI_SeasonCardBattleChoose}>
    <Panel kind="well" h={520} padding={8}>
      <List name="root_list" gap={0} ends={8}>
        <node name="season_cardbattle_choose_cell" w={622} h={124} use={SeasonCardBattleChooseCell}>
          <node name="root" margins={whole}>
            {Array.from({ length: CARDS_A_ROW }, (_, i) => (
              <BattleHead x={(i - 2) * 122} />
            ))}
          </node>
        </node>
      </List>
      <EmptyState name="root_card_empty" text="txt_season_cardbattle_16" floating active={false} />
    </Panel>
    <OpenButton name="btn_card_draw" text="txt_season_cardbattle_08" w={240}>
      <Tag name="ic_bubble_red" text="txt_season_cardbattle_10" floating margins={{ right: -64, top: -20 }} />
    </OpenButton>
  </Popup>
));
