import { sec2Time } from '../../../core/common/durations';
import { type Element, prefab, whole } from '../../../engine';
import { Badge, type BadgeProps, Panel, Popup, Row, SmallButton, space, Text } from '../../../ui/kit';
import { Countdown } from '../../../ui/widgets/Countdown';
import { ChatStrip } from '../../chat/ChatStrip';
import { GuildFlag } from '../flag/GuildFlag';
import { GuildRules, Line } from '../parts';
import { UI_Guild } from './UI_Guild';

const yardHeight = 800;
/** The scenery is 1000 by 1624. The view shows all of its width, around this height from the top. */
const scenery = { scale: space.inner / 1000, middle: 880 };

interface DoorProps {
  name: string;
  text: string;
  icon: string;
  /** Where it stands in the scenery, from the upper left corner. */
  at: [x: number, y: number];
  points?: BadgeProps['of'];
}

function placed([x, y]: DoorProps['at']): { x: number; y: number } {
  return { x: (x - 500) * scenery.scale, y: (scenery.middle - y) * scenery.scale };
}

/** A sign in the yard. The room around it takes taps as well, so that the building behind it seems to. */
function Door({ name, text, icon, at, points }: DoorProps): Element {
  return (
    <button name={name} w={160} h={170} {...placed(at)}>
      <node w={96} h={96} y={22}>
        <sprite src={icon} w={96} h={96} />
        {points && <Badge of={points} right={12} top={12} />}
      </node>
      <row src="ui/pill_brown" h={44} y={-42} padding={{ left: 18, right: 18, bottom: 2 }}>
        <Text role="pill" text={text} />
      </row>
    </button>
  );
}

function Druid(): Element {
  return (
    <button name="btn_druid_shop" w={190} h={250} {...placed([760, 1270])}>
      <skeleton src="Spine/Others/xiaodeku" play="idle" scale={0.72} scaleX={-0.72} y={-66} />
      <column src="ui/card" y={-92} padding={{ left: 16, right: 16, top: 6, bottom: 8 }}>
        <Text size={24} text="砍价商店" />
        <Countdown name="txt_druid_time" size={24} w={120} h={28} format={sec2Time} />
        <Badge of="GUILD_DRUID_SHOP" />
      </column>
    </button>
  );
}

export default prefab(() => (
  <Popup name="UI_Guild" use={UI_Guild} title="UI_Title_Guild" gap={12}>
    <Panel padding={{ left: 8, right: 18, top: 6, bottom: 8 }}>
      <Row gap={4}>
        <GuildFlag scale={0.6} />
        <column grow w={10} gap={6}>
          <Line role="heading" size={36} name="txt_name" h={48} />
          <Row gap={8}>
            <Text role="note" size={26} text="txt_guild_member" />
            <Text name="txt_member" />
          </Row>
        </column>
        <column gap={2} align="end">
          <GuildRules />
          <SmallButton name="btn_guild_info" tone="blue" text="txt_guild" w={160} />
        </column>
      </Row>
    </Panel>
    <node w={space.inner} h={yardHeight}>
      <mask margins={{ left: 6, right: 6, top: 6, bottom: 6 }}>
        <sprite src="scenery/guild" w={space.inner} h={1624 * scenery.scale} {...placed([500, 812])} />
      </mask>
      <sprite src="ui/view" margins={whole} />
      <Door name="btn_lounge" text="txt_guild_lounge" icon="UIMainWin/UI_Guild/door_hall" at={[500, 590]} />
      <Door name="btn_task" text="txt_task" icon="UIMainWin/UI_Guild/door_task" at={[140, 800]} points="GUILD_TASK" />
      <Door name="btn_shop" text="txt_shop" icon="UIMainWin/UI_Guild/door_shop" at={[870, 780]} points="GUILD_SHOP" />
      <Door name="btn_rank" text="txt_rank" icon="UIMainWin/UI_Guild/door_rank" at={[230, 1330]} />
      <Door
        name="btn_apply"
        text="txt_apply"
        icon="UIMainWin/UI_Guild/door_apply"
        at={[880, 400]}
        points="GUILD_APPLYLIST"
      />
      <Druid />
    </node>
    <node w={space.inner} h={52}>
      <button name="btn_channel" w={110} h={52} margins={{ left: 70, y: 0 }}>
        <Text role="note" size={25} text="公会频道" />
      </button>
      <ChatStrip w={space.inner} />
    </node>
  </Popup>
));
