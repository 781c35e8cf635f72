import { type ClipData, type Element, prefab, whole } from '../../engine';
import { Effect, pulse } from '../../ui/effects/lights';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Bar, Column, OpenButton, Panel, Popup, PrimaryButton, RichText, Row, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { item_transfer_task } from './item_transfer_task';
import { RankCard } from './parts';
import { UI_Transfer } from './UI_Transfer';

const beckon: ClipData = {
  duration: 1,
  loop: true,
  tracks: {
    '': {
      scale: [
        [0, 1, 'sineInOut'],
        [0.5, 1.08, 'sineInOut'],
        [1, 1],
      ],
    },
  },
};

function Task(): Element {
  const light = pulse({ src: 'ui/glow', size: 104, color: '#FFD75E', time: 1.2 });
  return (
    <button w={520} h={88} use={item_transfer_task}>
      <sprite name="bg" margins={whole} />
      <sprite
        name="receive_border"
        src="ui/edge"
        color="#FFC93B"
        margins={{ left: -6, right: -6, top: -6, bottom: -6 }}
      />
      <node x={-212} scale={0.66}>
        <ItemIcon />
        <shape name="mask" color="#1B100880" radius={20} w={106} h={106} />
      </node>
      <Text name="title" size={25} ax={0} x={-164} y={18} maxWidth={316} />
      <Bar name="progress" textName="progressLabel" w={312} h={26} x={-8} y={-19} />
      <node x={206} y={21}>
        <node name="finishBgSpine">
          <Effect name="glow" duration={1.2} loop lights={[light]} />
        </node>
        <sprite name="finishBg" src="ui/star_on" w={36} h={36} />
      </node>
      <Text role="note" name="lb_state" x={206} y={-23} />
      <row name="claim" src="ui/small_green" w={96} h={46} x={207} y={-20} justify="center" padding={{ bottom: 7 }}>
        <Text role="smallButton" text="领取" />
      </row>
    </button>
  );
}

/** An attribute today and after the promotion. */
function Growth({ name }: { name: string }): Element {
  return (
    <sprite name={name} src="ui/inset" w={312} h={48}>
      <node name="now">
        <Text name="key" size={23} ax={0} x={-142} />
        <Text name="val" ax={1} x={41} fit="line" maxWidth={82} />
      </node>
      <sprite src="ui/arrow_next" w={22} h={19} x={53} />
      <node name="after">
        <Text name="key" active={false} />
        <Text role="gain" name="val" ax={0} x={66} fit="line" maxWidth={82} />
      </node>
    </sprite>
  );
}

export default prefab(() => (
  <Popup
    name="UI_Transfer"
    title="军衔晋升手册"
    use={UI_Transfer}
    gap={14}
    padding={{ left: 26, right: 26, top: 62, bottom: 34 }}
  >
    <Row justify="center" gap={12}>
      <RankCard name="nowInfo" />
      <sprite src="ui/arrow_next" w={44} h={37} />
      <RankCard name="afterInfo" aim />
    </Row>
    <grid name="attrList" columns={2} gap={14} rowGap={6}>
      {[0, 1, 2, 3].map(i => (
        <Growth name={`item_${i}`} />
      ))}
    </grid>
    <Text role="note" text="晋升后的属性按新的等级上限计算" />
    <Row gap={0}>
      <sprite name="center" w={118} h={118} fit="inside" />
      <Column name="taskList" gap={8}>
        <Task />
        <Task />
        <Task />
      </Column>
    </Row>
    <Text role="note" text="达成以上条件时方可晋升" />
    <Panel kind="inset" gap={0} padding={{ left: 18, right: 18, top: 8, bottom: 8 }}>
      <Row>
        <Text text="晋升贺礼" />
        <RewardRow name="scrollView" iconScale={0.9} align="start" stretch={false} grow />
      </Row>
      <Row name="preview_node" h={84}>
        <RichText role="note" name="lb_tips" />
        <RewardRow name="list" iconScale={0.7} align="start" stretch={false} grow />
      </Row>
    </Panel>
    <Row justify="center" gap={16} h={86}>
      <OpenButton name="btn_skin" text="形象预览" w={190} />
      <clips name="attention" of={{ beckon }} w={210} h={76}>
        <PrimaryButton name="btn" text="晋升" />
      </clips>
      <OpenButton name="btn_reward" text="贺礼总览" w={190} />
    </Row>
  </Popup>
));
