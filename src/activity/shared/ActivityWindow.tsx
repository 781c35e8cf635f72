import { type Element, Label, type LayoutProps, type NodeProps, Sprite, whole } from '../../engine';
import { colors, ListWell, Popup, type PopupProps, space, Tabs, Text, tabBadge } from '../../ui/kit';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { Countdown } from '../../ui/widgets/Countdown';
import { type PageTab, TabPages } from '../../ui/widgets/TabWindow';
import type { GuiWindow } from '../../ui/window/GuiWindow';
import { ActivityCFGUtils } from '../registry/ActivityCFGUtils';

export const bannerSize = { w: space.inner, h: 176 } as const;

const pictures = 'UIMainWin/UI_Activity/';

/** The picture of an activity with its emblem and name; `showBanner` fills it. A figure stands at its right end. */
export function Banner({ children, ...props }: NodeProps): Element {
  return (
    <node {...bannerSize} {...props}>
      <sprite name="sp_banner" {...bannerSize} />
      <sprite src="ui/view" margins={whole} />
      <row gap={6} ax={0} margins={{ left: 12, top: 6 }}>
        <sprite name="sp_title" w={66} h={66} />
        <Text role="sceneLarge" name="txt_activity_name" color={colors.shine} />
      </row>
      {children}
    </node>
  );
}

export function showBanner(owner: GuiWindow, activityId: number): void {
  owner.part('sp_title', Sprite).path = `${pictures}title/${ActivityCFGUtils.getCFGActivityTitle(activityId)}`;
  owner.part('sp_banner', Sprite).path = `${pictures}banner/${ActivityCFGUtils.getCFGActivityBanner(activityId)}`;
  owner.part('txt_activity_name', Label).text = ActivityCFGUtils.getCFGByActivityId(activityId)?.Name ?? '';
}

/** The red point of a tab of a `TabWindow` that decides by itself. */
export function showTabPoint(owner: GuiWindow, index: number, shown: boolean): void {
  showRedPoint(owner.part(`tab_${index}`), shown, tabBadge.right, tabBadge.top);
}

/** A dark line at the foot of a banner. */
export function BannerLine(props: LayoutProps): Element {
  const padding = { left: 16, right: 16 };
  return (
    <row src="ui/pill_night" h={40} gap={2} ax={0} padding={padding} margins={{ left: 14, bottom: 12 }} {...props} />
  );
}

/** The countdown "txt_timer" at the foot of a banner: to the end of the activity, unless the template says otherwise. */
export function BannerTimer({ template = 'txt_activity_tick_time' }: { template?: string }): Element {
  return (
    <BannerLine>
      <Countdown rich role="pill" size={23} name="txt_timer" template={template} />
    </BannerLine>
  );
}

/** Where a banner has room for a line or two between its name and its timer. */
export const bannerText = { role: 'sceneSmall', align: 'left', ax: 0, margins: { left: 20, y: -10 } } as const;

/**
 * The layout of a `UI_Activity`: tabs "activity_tab_0", … above the banner of the chosen one.
 * Its pages begin at the banner's upper edge, so that they can write on it with `OverBanner`.
 */
export function ActivityWindow({ tabs, ...props }: PopupProps & { tabs: readonly PageTab[] }): Element {
  const pages = tabs.map(({ page }) => page);
  return (
    <Popup height="screen" {...props}>
      <column name="root_tabs" w={10} h={10} grow stretch use={[TabPages, { pages }]}>
        <Tabs
          name="tabs"
          padding={{ left: 14, right: 14 }}
          tabs={tabs.map((tab, i) => ({ ...tab, name: `activity_tab_${i}` }))}
        />
        <Banner floating margins={{ x: 0, top: 74 }} />
        <node name="root_content" w={10} h={10} grow stretch />
      </column>
    </Popup>
  );
}

export function OverBanner(props: NodeProps): Element {
  return <node {...bannerSize} {...props} />;
}

/** The layout of an `ActivityPage`: its children, and below them the list of `cell`. */
export function ListPage({
  cell,
  rowGap = 8,
  children,
  ...props
}: LayoutProps & { cell: string; rowGap?: number }): Element {
  return (
    <column w={space.inner} h={900} gap={10} {...props}>
      {children}
      <ListWell cell={cell} gap={rowGap} />
    </column>
  );
}
