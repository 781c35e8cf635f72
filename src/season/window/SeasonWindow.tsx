import { type Element, type NodeProps, type Use, whole } from '../../engine';
import { Row, SmallButton, Text } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { type PageTab, TabWindow } from '../../ui/widgets/TabWindow';

/** The last tab of every season. */
export const giftTab: PageTab = {
  text: 'txt_season_cardbattle_tab_04',
  page: 'season_gift',
  points: 'SEASON_GIFT_TAB',
};

/** The layout of a `UI_Season`. Its pages are 638 wide and from about 915 to 1075 high. Children are above the tabs. */
export function SeasonWindow({
  children,
  ...props
}: Pick<NodeProps, 'children'> & { name: string; use: Use; tabs: readonly PageTab[] }): Element {
  return (
    <TabWindow titleName="txt_title" gap={10} {...props}>
      <Row h={56} gap={8}>
        <button name="btn_rules" w={104} h={56}>
          <row gap={8}>
            <sprite src="ui/info" w={36} h={36} />
            <Text role="note" size={26} text="玩法" />
          </row>
        </button>
        <row src="ui/pill_brown" w={10} h={46} grow justify="center">
          <Countdown name="txt_activity_timer" rich role="pill" size={23} template="txt_activity_tick_time" />
        </row>
        <SmallButton name="btn_next_season_activity" tone="blue" text="txt_season_01" w={192} />
      </Row>
      {children}
    </TabWindow>
  );
}

/** A framed view into scenery that takes the room left in its column. `showBackground` puts the season's own in. */
export function SeasonScene({ scene, children, ...props }: NodeProps & { scene: string }): Element {
  return (
    <node w={10} h={10} grow stretch {...props}>
      <mask margins={{ left: 6, right: 6, top: 6, bottom: 6 }}>
        <sprite name="bg_image_1" src={scene} w={750} h={1218} />
      </mask>
      <sprite src="ui/view" margins={whole} />
      {children}
    </node>
  );
}
