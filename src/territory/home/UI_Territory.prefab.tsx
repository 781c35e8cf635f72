import { EItemId } from '../../core/Enums';
import { type ClipData, type Element, prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { colors, OpenButton, PlaceButton, Popup, Row, SmallButton, Text } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { PricePill, ResIcon } from '../parts';
import { UI_Territory } from './UI_Territory';

const turning: ClipData = {
  duration: 2.4,
  loop: true,
  tracks: {
    gear: {
      angle: [
        [0, 0],
        [2.4, -360],
      ],
    },
  },
};

/** The small note of a button hangs below its face, and takes taps like that. */
const face = { left: 0, right: 0, top: 0, bottom: 26 };
const note = { bottom: 0, x: 0 };

function RefreshButton(): Element {
  return (
    <button name="btn_refresh" w={230} h={102} rest={0.5} click={calls('refresh')}>
      <row src="ui/button_green" w={10} h={10} margins={face} justify="center" gap={8} padding={{ bottom: 10 }}>
        <sprite src="UIMainWin/UI_Territory/ic_refresh" w={40} h={40} />
        <Text role="button" text="刷新" />
      </row>
      <row name="free" src="ui/pill_brown" h={38} padding={{ left: 22, right: 22 }} margins={note}>
        <Text role="pill" size={24} color="#7DF0A6" text="免费" />
      </row>
      <PricePill
        name="refreshPrice"
        h={38}
        icon={<ResIcon name="refreshPriceIcon" scale={0.8} />}
        textName="refreshPriceNum"
        margins={note}
      />
    </button>
  );
}

function AdRefreshButton(): Element {
  return (
    <button name="refresh_ad" w={260} h={102} click={calls('refresh_ad')}>
      <row src="ui/button_gold" w={10} h={10} margins={face} justify="center" gap={8} padding={{ bottom: 10 }}>
        <sprite src="ui/video" w={40} h={40} fit="inside" />
        <Text role="button" text="高级刷新" />
      </row>
      <row src="ui/pill_brown" h={38} gap={4} padding={{ left: 20, right: 20 }} margins={note}>
        <Text role="pill" size={24} text="剩余:" />
        <Text role="pill" size={24} name="adNum" />
      </row>
    </button>
  );
}

export default prefab(() => (
  <Popup
    name="UI_Territory"
    use={UI_Territory}
    titleName="title"
    w={716}
    gap={10}
    padding={{ left: 21, right: 21, top: 56, bottom: 30 }}
    footer={
      <row gap={40}>
        <RefreshButton />
        <AdRefreshButton />
        <OpenButton name="btn_back" w={230} text="返回" click={calls('back')} />
      </row>
    }
  >
    <Row h={56}>
      <SmallButton name="btn_level" tone="blue" w={230} text="领地等级" click={calls('level')}>
        <Text role="smallButton" name="level" color={colors.shine} />
      </SmallButton>
      <PricePill icon={<ResIcon resId={EItemId.homematerials} />} textName="materials" />
      <node grow h={10} />
      <RulesButton name="btn_info" rule="HomeRule" />
    </Row>
    <sprite src="UIMainWin/UI_Territory/field" w={674} h={860}>
      <sprite src="ui/view" margins={{ left: -4, right: -4, top: -4, bottom: -4 }} />
      <row name="cars" h={860} gap={0} />
    </sprite>
    <Row justify="center" gap={32} h={126} padding={{ top: 20 }}>
      <PlaceButton name="btn_peon" icon="UIMainWin/UI_Territory/ic_peon" text="苦工" click={calls('peon')}>
        <row name="idle" src="ui/pill_brown" h={36} gap={2} padding={{ left: 12, right: 12 }} y={60}>
          <Text role="pill" size={22} text="空闲:" />
          <Text role="pill" size={22} name="idleNum" />
        </row>
      </PlaceButton>
      <PlaceButton name="btn_explore" icon="UIMainWin/UI_Territory/ic_explore" text="探索" click={calls('explore')} />
      <PlaceButton name="btn_log" icon="UIMainWin/UI_Territory/ic_log" text="记录" click={calls('log')} />
      <PlaceButton
        name="btn_goldmine"
        icon="UIMainWin/UI_Territory_RES/mine_3"
        text="聚宝盆"
        click={calls('goldmine')}
      />
      <PlaceButton name="btn_autoMode" text="自动采集" click={calls('autoMode')}>
        <sprite name="auto_still" src="UIMainWin/UI_Territory/ic_auto" w={72} h={72} y={16} />
        <clips name="auto_running" of={{ turning }} play y={16} active={false}>
          <sprite src="ui/glow" w={130} h={130} color="#3FD67F" />
          <sprite name="gear" src="UIMainWin/UI_Territory/ic_auto" w={72} h={72} color="#8CF5B0" />
        </clips>
      </PlaceButton>
    </Row>
  </Popup>
));
