import { item_funUnlockCtr } from '../../../adventure/item_funUnlockCtr';
import { Padlock } from '../../../adventure/main/MainButtons';
import { secToClock2 } from '../../../core/common/durations';
import { EUnlockId } from '../../../core/Enums';
import { type ClipData, type Element, prefab, whole } from '../../../engine';
import { Effect, pulse, sparks } from '../../../ui/effects/lights';
import { TurningLight } from '../../../ui/effects/shine';
import { Column, Panel, Popup, RoundButton, Row, SmallButton, space, Text } from '../../../ui/kit';
import { Countdown } from '../../../ui/widgets/Countdown';
import { calls } from '../../../ui/window/buttons';
import { rowOfHeads } from '../cells/item_PartnerHead';
import { CampFigure } from '../cells/item_spinePartner';
import { CAMP, FIRE, partnerHomes } from './campSpots';
import { UI_BrigadeMain } from './UI_BrigadeMain';

const flicker: ClipData = {
  duration: 0.9,
  loop: true,
  tracks: {
    '': {
      scaleY: [
        [0, 1, 'sineInOut'],
        [0.25, 1.14, 'sineInOut'],
        [0.5, 0.94, 'sineInOut'],
        [0.7, 1.08, 'sineInOut'],
        [0.9, 1],
      ],
      angle: [
        [0, -3, 'sineInOut'],
        [0.45, 3, 'sineInOut'],
        [0.9, -3],
      ],
    },
  },
};

const Flame = ({ size }: { size: number }): Element => (
  <clips of={{ flicker }} play>
    <sprite src="UIMainWin/UI_Brigade/flame" w={size} h={size * 1.09} ay={0} />
  </clips>
);

/** It smoulders, and blazes during a feast. */
const Bonfire = (): Element => (
  <node name="fire" {...FIRE} z={-FIRE.y}>
    <Flame size={50} />
    <node name="eff_fire">
      {Effect({
        name: 'glow',
        duration: 1.6,
        loop: true,
        lights: [
          pulse({ src: 'ui/glow', size: 340, time: 1.6, low: 70, high: 130, grow: 1.08, color: '#FFB04A' }),
          ...sparks({ count: 6, reach: 170, towards: 90, spread: 50, y: 50, time: 1.5, size: 22, color: '#FFD75E' }),
        ],
      })}
      <Flame size={104} />
    </node>
  </node>
);

const FeastButton = (): Element => (
  <button
    name="btn_feast"
    w={150}
    h={150}
    margins={{ right: 22, top: 22 }}
    click={calls('feast')}
    use={[item_funUnlockCtr, { unlockId: EUnlockId.partnerFeast }]}
  >
    <node name="feast_reward_anim" y={14}>
      <TurningLight size={230} />
    </node>
    <sprite name="feast_face" src="ui/round_gold" w={116} h={116} y={14} />
    <sprite src="FunUnlock/feast" w={76} h={76} y={22} />
    <node name="feasting_anim" y={-26}>
      <Flame size={36} />
    </node>
    <Text role="scene" name="lb_feast" y={-54} />
    <Countdown name="lb_dt" role="scene" format={secToClock2} y={-90} />
    <node name="badge" w={44} h={44} x={-48} y={52}>
      <sprite src="ui/pill_night" margins={whole} />
      <Text role="pill" name="lb_feast_num" />
    </node>
    <Padlock x={44} y={-16} />
  </button>
);

export default prefab(() => (
  <Popup name="UI_BrigadeMain" title="伙伴团" use={UI_BrigadeMain} gap={18}>
    <node w={space.inner} h={CAMP.height + 12}>
      <scroll name="scrollView" horizontal elastic={false} w={space.inner - 12} h={CAMP.height}>
        <node name="content" w={CAMP.width} h={CAMP.height} ax={0}>
          <sprite name="bg" src="scenery/camp" w={CAMP.width} h={CAMP.height} ax={0} />
          <node name="partnerList">
            {partnerHomes.map(home => (
              <CampFigure {...home} />
            ))}
            <CampFigure name="role_node" />
            <Bonfire />
          </node>
        </node>
      </scroll>
      <sprite src="ui/view" margins={whole} />
      <RoundButton
        name="btn_info"
        tone="blue"
        icon="ui/question"
        w={64}
        margins={{ left: 22, top: 22 }}
        click={calls('info')}
      />
      <FeastButton />
      <row
        name="feast_tip"
        src="ui/pill_night"
        h={46}
        padding={{ left: 18, right: 18 }}
        margins={{ right: 22, top: 178 }}
      >
        <Text role="pill" size={23} text="今日开盛宴次数已用光，请明日再来" />
      </row>
      <RoundButton
        name="btn_arrow"
        icon="ui/arrow_right"
        w={68}
        margins={{ right: 18, bottom: 22 }}
        active={false}
        click={calls('arrow')}
      >
        <sprite src="UIMainWin/UI_Brigade/gift" w={40} h={40} x={-24} y={30} />
      </RoundButton>
    </node>
    <Row name="toggleContainer" gap={6} h={84} justify="center">
      {rowOfHeads(74)}
    </Row>
    <Panel gap={10}>
      <Row gap={16}>
        <button name="btn_team_info" w={120} h={104} click={calls('team_info')}>
          <sprite src="ui/inset" margins={whole} />
          <Text role="note" text="队伍等级" y={28} />
          <Text role="price" size={36} name="lb_team_lv" y={-14} maxWidth={108} />
          <sprite src="ui/info" w={32} h={32} margins={{ right: -10, top: -10 }} />
        </button>
        <Column grow w={10} gap={6} align="start">
          <Text role="gain" name="lb_attri1" />
          <Text role="price" size={23} name="lb_attri2" maxWidth={300} />
        </Column>
        <SmallButton name="btn_teamlv" tone="gold" text="升级" click={calls('teamlvup')} />
      </Row>
      <row gap={8}>
        <Text name="lb_nextlv" />
        <Text name="lb_progress" />
      </row>
    </Panel>
  </Popup>
));
