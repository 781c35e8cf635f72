import { type Element, prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { GoButton, List, Panel, Popup, Row, Section, SmallButton, Tag, Text, Vista } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { item_resType } from '../../ui/widgets/item_resType';
import { PriceButton } from '../../ui/widgets/PriceButton';
import { AdventureAFKBoxNum } from './AdventureAFKBoxNum';
import { AdventureAFKIdleTime } from './AdventureAFKIdleTime';
import { AdventureAFKReward, AdventureAFKRewardCell, rateRowHeight, ratesPerRow } from './AdventureAFKReward';
import { UI_AdventureAFK } from './UI_AdventureAFK';

const card = { src: 'ui/card', h: 240, gap: 8, padding: { left: 14, right: 14, bottom: 4 } };

/** Where the treasure lies, in a golden light. */
function Site({ scene }: { scene: string }): Element {
  return (
    <Vista scene={scene} w={270} h={210}>
      <sprite src="ui/halo" w={200} h={190} color="#FFD75E" />
    </Vista>
  );
}

function Chests(): Element {
  return (
    <Row name="adventureAFK_boxNum" use={AdventureAFKBoxNum} {...card}>
      <button name="btn_getBoxNum" w={270} h={210}>
        <Site scene="BattleBG/scene_forest" />
        <sprite name="root_box" w={140} h={140} y={-16} />
        <column name="root_box_empty">
          <sprite src="UIMain/item_box_1" w={120} h={120} grey />
          <Text role="sceneSmall" text="adventureAFK_tips_11" />
        </column>
      </button>
      <column grow w={10} gap={12}>
        <row gap={4}>
          <Text text="adventureAFK_tips_02" />
          <Text role="price" size={44} name="txt_boxNum" />
          <Text name="txt_limit" />
        </row>
        <Countdown name="rtxt_time" rich role="note" template="adventureAFK_tips_01" />
        <Tag name="root_is_max" text="txt_common_max" />
        <SmallButton name="btn_update_limit" tone="blue" text="adventureAFK_tips_03" w={190} h={60} />
      </column>
    </Row>
  );
}

function Treasure(): Element {
  return (
    <Row name="adventureAFK_idleTime" use={AdventureAFKIdleTime} {...card}>
      <button name="btn_idleReward" w={270} h={210}>
        <Site scene="BattleBG/scene_cave" />
        <sprite name="root_idle_rewards" w={220} h={160} y={-12} />
      </button>
      <column grow w={10} gap={6}>
        <Text text="adventureAFK_tips_04" />
        <row gap={8}>
          <Text role="price" size={40} name="txt_idleTime" />
          <Tag name="root_is_max" text="txt_common_max" />
        </row>
        <PriceButton small name="btn_fastIdle" tone="blue" text="快速挂机" w={256} h={60} />
        <Text role="note" name="txt_fastIdle_num" />
      </column>
    </Row>
  );
}

function Rates(): Element {
  return (
    <Panel name="adventureAFK_reward" kind="inset" use={AdventureAFKReward} gap={4}>
      <Section text="adventureAFK_tips_08" />
      <List name="root_list" h={rateRowHeight} grow={false} gap={0} ends={0}>
        <row
          name="adventureAFK_reward_cell"
          use={AdventureAFKRewardCell}
          w={600}
          h={rateRowHeight}
          gap={8}
          justify="center"
        >
          {Array.from({ length: ratesPerRow }, (_, i) => (
            <row name={`root_${i + 1}`} src="ui/pill_light" w={192} h={50} gap={4} padding={{ left: 8 }}>
              <sprite name="sp_icon" w={38} h={38} use={item_resType} />
              <Text name="txt_num" size={25} maxWidth={134} />
            </row>
          ))}
        </row>
      </List>
    </Panel>
  );
}

export default prefab(() => (
  <Popup name="UI_AdventureAFK" titleName="txt_title_adventure_chapter" use={UI_AdventureAFK}>
    <Row justify="between">
      <Text role="heading" text="挂机寻宝" />
      <RulesButton name="btn_rules" rule="UI_Rule_AdventureAFK" />
    </Row>
    <Chests />
    <Treasure />
    <Rates />
    <GoButton name="btn_rewards" text="txt_receive" w={260} h={84} />
  </Popup>
));
