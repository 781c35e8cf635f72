import { type Element, prefab, whole } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { burst, Effect, sparks } from '../../ui/effects/lights';
import {
  Bar,
  Carousel,
  Check,
  Column,
  Currency,
  Popup,
  RichText,
  Row,
  ShowPlace,
  SmallButton,
  Text,
  Vista,
} from '../../ui/kit';
import { DrawButtons } from '../../ui/widgets/DrawButtons';
import { calls } from '../../ui/window/buttons';
import { HeroBox } from './HeroBox';
import { item_drawHero } from './item_drawHero';
import { UI_DrawHero } from './UI_DrawHero';

const itemHero = prefab(() => (
  <button name="item_drawHero" w={222} h={316} transition="none" use={item_drawHero}>
    <sprite name="img_quality_bg" src="UIMainWin/UI_DrawHero/card_plain" margins={whole} />
    <node name="role" y={22}>
      <sprite name="img_hero" w={143} h={188} />
    </node>
    <row name="bg_title" src="ui/pill_light" w={170} h={46} justify="center" y={-126}>
      <Text name="lb_name" />
    </row>
  </button>
));

/** Fireworks where the cannon's star bursts: purple, orange and red, each larger than the one before. */
function Fireworks({ color, grade }: { color: string; grade: number }): Element {
  const at = 1.3;
  const time = 0.1 + grade * 0.25;
  const lights = [
    burst({ src: 'ui/glow', size: 500 + grade * 400, at, time, color }),
    burst({ src: 'ui/ring', size: 300 + grade * 300, at, time, color }),
    ...(grade > 1 ? [burst({ src: 'ui/rays', size: grade * 500, at, time })] : []),
    ...sparks({ count: grade * 8, reach: 160 + grade * 120, at, time, size: 70, color }),
  ];
  return <Effect name="fireworks" duration={at + time} lights={lights} />;
}

export default prefab(() => {
  const popup = (
    <Popup name="UI_DrawHero" title="英雄招募" use={[UI_DrawHero, { itemHero }]} gap={12}>
      <Row>
        <Currency iconName="icon_own" textName="lb_hero_ticket" plus="btn_ticket" />
        <node grow h={10} />
        <RulesButton rule="txt_herosummon_rule" />
      </Row>
      <Vista scene="scenery/summon" h={640}>
        <mask margins={{ left: 6, right: 6, top: 6, bottom: 6 }}>
          <Carousel name="center" y={-70} h={760} />
        </mask>
        <SmallButton name="btn_details" tone="blue" text="召唤详情" margins={{ left: 18, bottom: 84 }} />
        <SmallButton name="btn_shop" tone="blue" text="兑换" margins={{ right: 18, bottom: 84 }} />
        <row src="ui/pill_night" h={48} padding={{ left: 24, right: 24 }} margins={{ x: 0, bottom: 18 }}>
          <RichText role="pill" name="rich_tips" />
        </row>
      </Vista>
      <Row gap={16} justify="center">
        <Column gap={4} align="start">
          <Text role="note" text="txt_herosummon_progress" />
          <Bar name="ProgressBar" tone="gold" textName="progressLbl" w={500} h={32} />
        </Column>
        <button name="btn_box" w={100} h={100}>
          <HeroBox size={100} />
        </button>
      </Row>
      <DrawButtons clicks={[calls('call_1'), calls('call_5')]} />
      <node w={180} h={52}>
        <Check name="toggle" text="跳过动画" x={-62} />
      </node>
    </Popup>
  );
  const shot = (
    <block name="anim_node" margins={whole} active={false}>
      <shape color="#1B2059" margins={whole} />
      <ShowPlace src="scenery/summon" ground={-330} />
      <node name="cannon" x={-190} y={-330} scale={1.2}>
        <node name="lights" x={315} y={600} scale={0.8}>
          {['#DE53E7', '#FF9000', '#FF3B3B'].map((color, i) => (
            <Fireworks color={color} grade={i + 1} />
          ))}
        </node>
        <skeleton name="herodraw_cann" />
      </node>
    </block>
  );
  return { ...popup, children: [...popup.children, shot] };
});
