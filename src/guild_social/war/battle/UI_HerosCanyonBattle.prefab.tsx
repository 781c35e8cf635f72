import { BuffTips } from '../../../challenge/tower/item_buffTips';
import { type Element, prefab, whole } from '../../../engine';
import { Popup, Row, space } from '../../../ui/kit';
import { BuffIcon } from '../../../ui/widgets/CurrencyCounter';
import { Challenges, GuildInfo, Rules } from '../parts';
import { GuildArea } from './areaWidgets';
import { UI_HerosCanyonBattle } from './UI_HerosCanyonBattle';

/** The outposts face each other across the river, and the commanders stand farthest from it. */
function Half({ enemy = false }): Element {
  const rows = [
    <row gap={10}>
      <node w={300} h={150}>
        <GuildInfo name="heros_canyon_guild_info" />
      </node>
      <GuildArea area={1} enemy={enemy} />
    </row>,
    <row gap={10}>
      <GuildArea area={2} enemy={enemy} />
      <GuildArea area={3} enemy={enemy} />
    </row>,
    <GuildArea area={4} enemy={enemy} />,
  ];
  return (
    <column name={enemy ? 'root_target' : 'root_self'} gap={8} y={enemy ? 277 : -277}>
      {enemy ? rows : rows.reverse()}
    </column>
  );
}

export default prefab(() => (
  <Popup
    name="UI_HerosCanyonBattle"
    use={UI_HerosCanyonBattle}
    title="UI_Title_HerosCanyon"
    gap={10}
    padding={{ left: 26, right: 26, top: 60, bottom: 34 }}
  >
    <Row>
      <Challenges />
      <node grow h={10} />
      <Rules />
    </Row>
    <node w={space.inner} h={1050}>
      <sprite src="UIMainWin/UI_HerosCanyon/field" w={626} h={1038} />
      <sprite src="ui/view" margins={whole} />
      <Half enemy />
      <Half />
      <sprite src="UIMainWin/UI_Arena/versus" w={88} h={88} fit="inside" />
      <row name="root_buffs" gap={4} ax={0} x={-250}>
        <BuffIcon />
        <BuffIcon />
        <BuffIcon />
      </row>
      <BuffTips />
    </node>
  </Popup>
));
