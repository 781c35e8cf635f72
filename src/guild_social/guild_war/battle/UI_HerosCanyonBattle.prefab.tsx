import { BuffTips } from '../../../challenge/tower/item_buffTips';
import { type Element, prefab } from '../../../engine';
import { Popup, Row, space } from '../../../ui/kit';
import { BuffIcon } from '../../../ui/widgets/CurrencyCounter';
import { Challenges, GuildInfo, Rules } from '../parts';
import { GuildArea } from './areaWidgets';
import { UI_HerosCanyonBattle } from './UI_HerosCanyonBattle';

/** The outposts face each other across the river, and the commanders stand farthest from it. */
function Half({ enemy = false }): Element {
  const y = enemy ? 160 : -322;
  const rows = [
    <GuildArea area={1} enemy={enemy} />,
    <row gap={10}>
      <GuildArea area={2} enemy={enemy} />
      <GuildArea area={3} enemy={enemy} />
    </row>,
    <GuildArea area={4} enemy={enemy} />,
  ];
  return (
    <column name={enemy ? 'root_target' : 'root_self'} gap={8} y={y}>
      {enemy ? rows : rows.reverse()}
      {/* Side by side above the map. */}
      <GuildInfo name="heros_canyon_guild_info" floating x={enemy ? 182 : -168} y={452 - y} />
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
      <sprite src="UIMainWin/UI_HerosCanyon/field" w={626} h={878} y={-80} />
      <sprite src="ui/view" w={space.inner} h={890} y={-80} />
      <shape color="#3E7FB8" w={312} h={140} x={-156} y={452} />
      <shape color="#B8573A" w={312} h={140} x={156} y={452} />
      <sprite src="ui/view" w={space.inner} h={152} y={452} />
      <Half enemy />
      <Half />
      <sprite src="UIMainWin/UI_Arena/versus" w={104} h={104} y={452} />
      <row name="root_buffs" gap={4} ax={0} x={-250} y={-80}>
        <BuffIcon />
        <BuffIcon />
        <BuffIcon />
      </row>
      <BuffTips />
    </node>
  </Popup>
));
