import { prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { Badge, PlaceBar, PlaceButton, Popup, Row } from '../../ui/kit';
import { CurrencyCounter } from '../../ui/widgets/CurrencyCounter';
import { MineMap } from './MineLayout';
import { OccupyPanel } from './MineOccupyInfo';
import { GuildTop3 } from './MineRankGuildTop3';
import { ChallengesLeft } from './parts';
import { UI_Mine } from './UI_Mine';

const footer = (
  <PlaceBar>
    <PlaceButton name="btn_shop" icon="UIMainWin/UI_Arena/ic_shop" text="txt_shop" size={70}>
      <Badge of="MINE_STORM_SHOP" />
    </PlaceButton>
    <PlaceButton name="btn_rank" icon="UIMainWin/UI_Arena/ic_rank" text="txt_mine_tips_01" size={70} />
    <PlaceButton name="btn_task" icon="UIMainWin/UI_Mine/ic_task" text="txt_task" size={70}>
      <Badge of="MINE_STORM_TASK" />
    </PlaceButton>
    <PlaceButton name="btn_challenge_log" icon="UIMainWin/UI_Arena/ic_log" text="txt_mine_tips_02" size={70}>
      <Badge of="MINE_STORM_CHALLENGE_LOG" />
    </PlaceButton>
  </PlaceBar>
);

export default prefab(() => (
  <Popup
    name="UI_Mine"
    use={UI_Mine}
    title="UI_Title_Mine"
    w={716}
    gap={8}
    padding={{ left: 24, right: 24, top: 54, bottom: 32 }}
    footer={footer}
  >
    <Row gap={0}>
      <CurrencyCounter />
      <node grow h={10} />
      <ChallengesLeft />
      <node grow h={10} />
      <RulesButton name="btn_rules" rule="txt_mine_rule" />
    </Row>
    <MineMap w={668}>
      <GuildTop3 />
    </MineMap>
    <OccupyPanel />
  </Popup>
));
