import { type Element, prefab } from '../../../engine';
import { burst, Effect, sparks } from '../../../ui/effects/lights';
import { Column, colors, Panel, Popup, PrimaryButton, RichText, Row, Stars, Tag, Text, Vista } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { AttrLine, CardPicture } from '../cardFace';
import { UI_CardStageUp } from './UI_CardStageUp';

const w = 262;

/** A line that has become better. */
const flash = () =>
  Effect({
    name: 'flash',
    duration: 0.9,
    lights: [
      burst({ src: 'ui/glow', size: 340, flat: 0.3, time: 0.8, color: '#FFE58A' }),
      ...sparks({ count: 6, reach: 130, time: 0.8, size: 30, color: colors.shine }),
    ],
  });

function Line({ marked }: { marked: boolean }): Element {
  return (
    <node w={w} h={50}>
      <AttrLine name="line" w={w} />
      <node name="effect" active={false}>
        {flash()}
      </node>
      {marked && <Tag name="new" text="新" small x={14 - w / 2} y={22} />}
    </node>
  );
}

/** One stage of the card. Its nodes end with "now" or "next". */
function Stage({ side, title }: { side: 'now' | 'next'; title: string }): Element {
  return (
    <Panel
      name={`column_${side}`}
      stretch={false}
      w={w + 30}
      gap={8}
      padding={{ left: 15, right: 15, top: 14, bottom: 14 }}
    >
      <Text role="heading" size={29} text={title} />
      <Stars name={`stars_${side}`} size={32} />
      <Text role="note" text="属性" stretch align="left" />
      <Column name={`attr_${side}`} gap={8}>
        <Line marked={side === 'next'} />
        <Line marked={side === 'next'} />
      </Column>
      <Text role="note" text="技能" stretch align="left" />
      <Row gap={0}>
        <Text name={`skills_${side}`} />
        <node w={10} h={10} />
        <Text role="price" numbers={null} name={`skills_lv_${side}`} />
        <Text role="price" text="级" />
      </Row>
      <RichText role="note" name={`skills_desc_${side}`} w={w} h={96} fit="shrink" align="left" valign="top" />
    </Panel>
  );
}

export default prefab(() => (
  <Popup name="UI_CardStageUp" title="卡片突破" use={UI_CardStageUp} gap={14}>
    {/* The light that bursts from the card shines over the panels below. */}
    <Vista picture="scenery/altar" h={290} z={1}>
      <CardPicture w={190} y={-2} />
      <node name="bg_window" y={-10} />
    </Vista>
    <Row justify="center" gap={6}>
      <Stage side="now" title="当前属性加成" />
      <sprite name="arrow" src="ui/arrow_next" w={42} h={36} />
      <Stage side="next" title="突破属性加成" />
    </Row>
    <row name="material" gap={8}>
      <sprite name="itemSp" w={52} h={52} fit="inside" />
      <Text name="itemNum" />
    </row>
    <PrimaryButton name="levelUpBtn" text="突破" w={230} click={calls('stageUp')} />
    <Text role="price" size={34} name="maxStage" text="突破已满级" />
  </Popup>
));
