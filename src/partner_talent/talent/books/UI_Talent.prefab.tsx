import { clickOf, prefab } from '../../../engine';
import { Column, OpenButton, Panel, Popup, PrimaryButton, Row, TabOff, TabOn, Text, Vista } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { TALENT_TYPES } from '../talentRules';
import { BattleBookCell } from './item_talent_slot';
import { UI_Talent } from './UI_Talent';

export default prefab(() => (
  <Popup name="UI_Talent" title="专精天赋" use={UI_Talent} height="screen" gap={12}>
    <Vista scene="scenery/summon" h={236}>
      <row name="slots" gap={12}>
        {TALENT_TYPES.map(BattleBookCell)}
      </row>
    </Vista>
    <Column grow stretch h={10} gap={0}>
      <Row name="nav" gap={8} h={68} justify="center">
        {TALENT_TYPES.map(type => (
          <button
            name={`tab_${type}`}
            w={146}
            h={68}
            transition="none"
            click={clickOf(UI_Talent, 'B_nav', String(type))}
          >
            <TabOff name="off" />
            <TabOn name="on" />
            <Text role="smallButton" size={28} name="title" y={2} />
          </button>
        ))}
      </Row>
      <Panel kind="well" grow h={10} padding={4}>
        <scroll name="view" w={10} h={10} grow stretch>
          <grid name="list" w={630} columns={4} gap={10} padding={12} />
        </scroll>
      </Panel>
    </Column>
    <Row gap={40} justify="center">
      <OpenButton name="btn_combination" text="专精组合" w={240} click={calls('B_combination')} />
      <PrimaryButton name="btnGet" text="专精获取" w={240} click={calls('B_get')} />
    </Row>
  </Popup>
));
