import { EUnlockId } from '../../core/Enums';
import { type ClipData, Clips, type Element, Opaque, prefab, whole } from '../../engine';
import { EquipGrid } from '../../equip/worn/EquipGrid';
import { RoleHead } from '../../hero/heads/RoleHead';
import { RolePanel } from '../../hero/level/RolePanel';
import { gain, gained } from '../../ui/effects/clips';
import { Gleam } from '../../ui/effects/shine';
import { Bar, colors, Text } from '../../ui/kit';
import { RedPoint } from '../../ui/redpoint/RedPoint';
import { SummonEntrance } from '../bossSummon/SummonEntrance';
import { DramaMgr } from '../drama/DramaMgr';
import { item_task } from '../task/item_task';
import { dockEntrances, leftEntrances, rightEntrances } from './entrances';
import { entrance, feature, Padlock, turning } from './MainButtons';
import { MainWidgets } from './MainWidgets';
import { chatLine, dock, panel, sideTop, skyRow, skySide, skyTop, topBar, tracker } from './measures';
import { NextWindows } from './NextWindows';
import { LowerEdge, Panels, SideColumn, Stage, TopEdge } from './Stage';
import { UI_Main } from './UI_Main';
import { UI_MainPages } from './UI_MainPages';

/** The swords of the stake button cross. */
const blow: ClipData = {
  duration: 0.32,
  tracks: {
    'face/left': {
      angle: [
        [0, 0, 'cubicOut'],
        [0.1, 34, 'cubicIn'],
        [0.18, -10, 'cubicOut'],
        [0.32, 0],
      ],
    },
    'face/right': {
      angle: [
        [0, 0, 'cubicOut'],
        [0.1, -34, 'cubicIn'],
        [0.18, 10, 'cubicOut'],
        [0.32, 0],
      ],
    },
    'face/flash': {
      opacity: [
        [0, 0],
        [0.16, 0],
        [0.18, 255, 'quadIn'],
        [0.32, 0],
      ],
      scale: [
        [0.16, 0.4, 'cubicOut'],
        [0.32, 1.2],
      ],
    },
  },
};

/** The stake button while there is strength for a blow. */
const breath: ClipData = {
  duration: 1.6,
  loop: true,
  tracks: {
    Btn_Stake: {
      scale: [
        [0, 1, 'sineInOut'],
        [0.8, 1.025, 'sineInOut'],
        [1.6, 1],
      ],
    },
  },
};

/** Something can be claimed. */
const swell: ClipData = {
  duration: 1.1,
  tracks: {
    '': {
      scale: [
        [0, 1, 'sineInOut'],
        [0.3, 1.035, 'sineInOut'],
        [0.6, 1],
        [1.1, 1],
      ],
    },
  },
};

/** Money over scenery, with room for its gain below. */
function Money({ name, icon, children }: { name: string; icon: string; children: Element[] }): Element {
  return (
    <clips name={name} of={{ gain }} w={216} h={48}>
      <sprite src="ui/pill_night" margins={whole} />
      <sprite src={icon} w={44} h={44} margins={{ left: 4, y: 0 }} />
      {children}
    </clips>
  );
}

function TopBar(): Element {
  return (
    <node name="root_top" h={topBar} margins={{ left: 0, right: 0, top: 0 }} use={TopEdge}>
      <node margins={{ left: 16, top: 14 }} w={112} h={112} use={[RedPoint, { redPointType: ['SETTING_ENTRACE'] }]}>
        <RoleHead scale={0.94} />
      </node>
      <column align="start" gap={8} margins={{ left: 142, top: 22 }}>
        <Text role="scene" size={30} name="nickName" w={218} h={39} align="left" />
        <row src="ui/pill_night" h={44} gap={6} padding={{ left: 10, right: 20 }}>
          <sprite src="ui/power" w={36} h={36} />
          <Text role="scene" name="powerNum" color={colors.shine} />
        </row>
      </column>
      <column align="end" gap={10} margins={{ right: 16, top: 20 }}>
        <Money name="coin" icon="Common/ic_res_coin">
          <Text role="pill" name="golds" align="left" w={150} h={34} x={22} />
          <Text role="heal" size={26} name="goldsAdd" x={62} y={-24} use={[Clips, { clips: { gained } }]} />
        </Money>
        <Money name="spar" icon="Common/ic_res_spar">
          <Text role="pill" name="diamond" align="left" w={110} h={34} x={2} />
          <button name="btn_spar_add" w={56} h={48} margins={{ right: 0, y: 0 }} {...feature({ does: 'B_spar' })}>
            <sprite src="ui/plus" w={32} h={32} />
          </button>
        </Money>
      </column>
      <row name="btn_group" gap={8} h={84} ax={1} margins={{ right: 244, top: 30 }} />
      {Sides()}
      <node name="root_notice" margins={{ x: 0, top: 42 }} />
    </node>
  );
}

/** Features that stand over the field, below the top bar. */
function Sides(): Element[] {
  return [
    // `MainWidgets` fetches the season's button. It stands below the first activity, over the hero's side: monsters need
    // the sky for their names.
    <column name="root_season" ax={0} ay={1} scale={0.8} margins={{ left: skySide - 5, top: skyTop + skyRow + 6 }} />,
    <column gap={12} ay={1} margins={{ left: 14, top: sideTop }} use={SideColumn}>
      {leftEntrances.map(entrance)}
    </column>,
    <column name="item_other" gap={12} ay={1} margins={{ right: 14, top: sideTop }} use={SideColumn}>
      {rightEntrances.map(entrance)}
    </column>,
  ];
}

function Tracker(): Element {
  return (
    <row h={tracker} w={722} justify="between" padding={{ bottom: 10 }}>
      <clips name="item_task" of={{ swell }} w={552} h={86} use={item_task}>
        <button name="btn_task" margins={whole} transition="none" click={{ component: 'item_task', handler: 'onTap' }}>
          <sprite src="ui/sheet" margins={whole} />
          <node name="claimable" margins={whole} active={false}>
            <sprite src="ui/sheet" margins={whole} color="#FFE58F" />
            <Gleam w={552} h={86} />
          </node>
          <sprite name="icon" w={60} h={60} margins={{ left: 14, y: 3 }} />
          <Text role="count" size={22} name="num" margins={{ right: 474, bottom: 9 }} />
          <Text role="body" name="title" size={25} align="left" ax={0} x={-190} y={17} maxWidth={330} />
          <Text role="body" name="progress" size={25} margins={{ right: 20, top: 10 }} />
          <Bar name="pb" w={440} h={20} x={32} y={-17} />
          <Text role="body" name="txt_all_done" size={25} text="txt_task_all_done" y={3} active={false} />
        </button>
      </clips>
      <SummonEntrance />
    </row>
  );
}

/** A thick button of the lower panel with its name below. */
function Tool({
  name,
  tone,
  icon,
  text,
  children,
  ...props
}: Parameters<typeof feature>[0] & { tone: string; icon: string; text: Element }): Element {
  return (
    <column gap={4}>
      <button name={name ?? ''} w={138} h={96} {...feature(props)}>
        <sprite src={`ui/button_${tone}`} margins={whole} />
        <sprite src={icon} w={64} h={64} y={6} fit="inside" />
        <Padlock margins={{ right: 8, bottom: 14 }} />
        {children}
      </button>
      {text}
    </column>
  );
}

function Fight(): Element {
  return (
    <row stretch h={158} justify="between" padding={{ left: 14, right: 14 }} align="start">
      <Tool
        does="B_anvil"
        name="anvilBtn"
        tone="blue"
        icon="FunUnlock/anvil"
        unlock={EUnlockId.anvil}
        points={['ANVIL']}
        text={
          <row gap={2}>
            <Text role="note" size={25} text="铁砧" />
            <Text role="note" size={25} name="anvilLbl" />
            <Text role="note" size={25} text="级" />
          </row>
        }
      />
      <clips name="breath" of={{ breath }} w={300} h={140}>
        <clips name="Btn_Stake" of={{ blow }} w={300} h={140}>
          <button name="face" margins={whole} {...feature({ does: 'attackStake' })}>
            <sprite src="ui/button_gold" margins={whole} />
            <sprite name="flash" src="ui/halo" w={220} h={220} opacity={0} />
            <sprite name="left" src="Equip/ic_equip04_01" w={92} h={92} x={-13} y={40} />
            <sprite name="right" src="Equip/ic_equip04_01" w={92} h={92} x={13} y={40} scaleX={-1} />
            <Text role="title" size={42} text="攻击" y={-19} />
          </button>
          <row src="ui/pill_brown" h={46} gap={6} padding={{ left: 8, right: 18 }} margins={{ x: 0, bottom: -18 }}>
            <sprite src="Common/ic_res_stamina" w={36} h={36} />
            <Text role="pill" name="canCut" />
          </row>
          <node name="tick_origin" x={50} y={-56} />
        </clips>
      </clips>
      <Tool
        does="B_autoMode"
        name="autoModeBtn"
        tone="green"
        icon="FunUnlock/auto"
        unlock={EUnlockId.automaticFight}
        text={<Text role="note" size={25} text="自动" />}
      >
        <clips name="effect" of={{ turning }} play active={false}>
          <sprite src="ui/ring" w={92} h={92} color="#FFF3A0" />
        </clips>
      </Tool>
    </row>
  );
}

function Dock(): Element {
  return (
    <node h={dock} margins={{ left: 0, right: 0, bottom: 0 }} use={LowerEdge}>
      <sprite src="ui/dock" margins={{ left: 0, right: 0, top: 8, bottom: -80 }} />
      <row margins={{ left: 20, right: 20, top: 0, bottom: 8 }} justify="between" align="end">
        {dockEntrances.map(entrance)}
      </row>
    </node>
  );
}

export default prefab(() => (
  <node name="UI_Main" use={[UI_Main, UI_MainPages, NextWindows, MainWidgets, DramaMgr]}>
    <node name="stage" use={Stage}>
      <TopBar />
      <node margins={{ left: 0, right: 0, top: 0 }} use={TopEdge}>
        <node name="airNode" margins={{ x: 0, top: topBar + 334 }} />
      </node>
      <column name="panels" ay={0} margins={{ x: 0, bottom: dock }} use={Panels}>
        <row name="root_chat" floating h={chatLine} margins={{ left: 8, top: -chatLine }} />
        <row name="root_herald" floating ax={1} h={78} margins={{ right: 0, top: -86 }} />
        <Tracker />
        <column
          src="ui/panel"
          use={Opaque}
          w={730}
          h={panel}
          gap={12}
          padding={{ left: 20, right: 20, top: 20, bottom: 22 }}
        >
          <RolePanel />
          <EquipGrid />
          <Fight />
        </column>
      </column>
      <Dock />
      <node name="layout_bubble" />
      {/* Above all else, which the drawer of the activity column covers. */}
      <node h={topBar} margins={{ left: 0, right: 0, top: 0 }} use={TopEdge}>
        <node name="root_activities" margins={{ left: skySide, top: skyTop }} />
      </node>
      <node name="root_flying" apart>
        <node name="root_lootdrop_damage_ticks" />
        <node name="MiddleSection" />
      </node>
    </node>
  </node>
));
