import {
  BlockInput,
  type ButtonProps,
  type ClickEvent,
  type Element,
  type LayoutProps,
  type NodeProps,
  Opaque,
  type ScrollProps,
  type Use,
  whole,
} from '../../engine';
import { deepShadeColor, shadeColor } from '../window/shade';
import { CloseButton } from './buttons';
import { WindowTitle } from './headline';
import { ContentHeight, ScreenHeight, WithinScreen } from './heights';
import { Text } from './text';
import { space } from './theme';

/** What a button does that closes its window. By name: the kit is there before the windows' code. */
export const closing: ClickEvent = { component: 'UIbase', handler: 'onClickBtn', data: 'close' };
/** The same, by a tap beside the panel. */
export const closingBeside: ClickEvent = { ...closing };

/** The whole screen as a button that closes the window, dark or unseen. */
export function TapToClose({ shade = false, children, ...props }: ButtonProps & { shade?: boolean | 'deep' }): Element {
  return (
    <button click={closing} {...props} margins={whole} transition="none">
      {shade && <shape color={shade === 'deep' ? deepShadeColor : shadeColor} margins={whole} />}
      {children}
    </button>
  );
}

export interface PopupProps extends Omit<LayoutProps, 'use'> {
  /** The window's class, alone or with other components. */
  use?: Use | readonly Use[];
  /** On the ribbon: a language key or the words. */
  title?: string;
  /** Name of the title's label, for windows that change it. */
  titleName?: string;
  /** False for windows that are closed by their own buttons or a tap beside them. */
  close?: boolean;
  /** A tap beside the panel closes the window: for windows that only tell something. */
  closeOutside?: boolean;
  /**
   * The most, or "screen", for windows with a list that takes the room that is left: they end where its rows end.
   * Without it the content decides.
   */
  height?: number | 'screen';
  /** Somebody looks over the edge. By default only on small windows, which ask or tell something. */
  companion?: boolean;
  /** Lies below the panel, over the darkness. */
  footer?: Element;
}

/**
 * A window: parchment with a ribbon and a close button, its children in a column. The panel is "root/frame",
 * the button "root/btn_close", as the window bases expect.
 */
export function Popup({
  name,
  use,
  title,
  titleName = '',
  close = true,
  closeOutside = false,
  height,
  footer,
  w = space.popup,
  gap = space.gap,
  padding,
  companion = w < space.popup && close,
  children,
  ...props
}: PopupProps): Element {
  const titled = title !== undefined || titleName !== '';
  const inner = padding ?? { left: space.panel, right: space.panel, top: titled ? 64 : 40, bottom: 44 };
  // What juts over the edges of the panel: the ribbon, and the footer or the shadow.
  const above = titled ? 46 : 34;
  const below = footer ? 130 : 18;
  const fixed = height === undefined ? {} : { h: height === 'screen' ? 1200 : height };
  const uses: Use[] = [Opaque];
  if (height === 'screen') uses.push([ScreenHeight, { less: above + below + 100, maxHeight: 1330 }]);
  else if (height) uses.push([ScreenHeight, { maxHeight: height }]);
  if (closeOutside) uses.push(BlockInput);
  return (
    <node name={name ?? ''} {...(use && { use })}>
      {closeOutside && <TapToClose name="bg" shade click={closingBeside} />}
      <column name="root" y={(below - above) / 2} use={[WithinScreen, { beyond: above + below + 16 }]}>
        <column name="frame" src="ui/panel" w={w} gap={gap} padding={inner} use={uses} {...fixed} {...props}>
          {children}
        </column>
        {titled && (
          <row
            src="ui/ribbon"
            padding={{ left: 92, right: 86, top: 10, bottom: 22 }}
            margins={{ top: -38, x: 0 }}
            use={[WindowTitle, BlockInput]}
          >
            <Text role="title" name={titleName} text={title ?? ''} fit="line" maxWidth={400} />
          </row>
        )}
        {companion && (
          // Before the ribbon, whose folded end would hide half of the face where the window is narrow.
          <mask w={132} h={104} margins={{ top: -104, left: 4 }}>
            <sprite src="ui/peek" w={132} h={132} y={-14} />
          </mask>
        )}
        {companion && <sprite src="ui/paws" w={116} h={35} margins={{ top: -13, left: 12 }} />}
        {close && <CloseButton margins={{ top: -26, right: -10 }} />}
        {footer && (
          <row gap={24} margins={{ bottom: -118, x: 0 }} h={90}>
            {footer}
          </row>
        )}
      </column>
    </node>
  );
}

export interface PanelProps extends LayoutProps {
  /** `well`: the tray of a list. `inset`: a recess for a few things. `card`: a light sheet for one thing. `sheet`: a small panel over scenery. */
  kind?: 'inset' | 'well' | 'card' | 'sheet';
}

/** A surface within a window, its children in a column. It is as wide as the window. */
export function Panel({ kind = 'card', ...props }: PanelProps): Element {
  return (
    <column src={`ui/${kind}`} stretch gap={12} padding={{ left: 18, right: 18, top: 16, bottom: 18 }} {...props} />
  );
}

export interface VistaProps extends NodeProps {
  /** A large scenery picture, such as "BattleBG/scene_meadow". */
  scene?: string;
  sceneName?: string;
  /** In place of a scene: a picture drawn for a view of about this shape, such as "scenery/smithy". */
  picture?: string;
}

/** A framed view into scenery. Figures in it stand about a third of its height below the middle. */
export function Vista({
  scene = '',
  sceneName = '',
  picture,
  w = space.inner,
  h = 390,
  children,
  ...props
}: VistaProps): Element {
  // All scenery is drawn 1000 wide and 1624 high, with the place to stand 180 below its middle.
  const scale = w / 1000;
  const edge = { left: 6, right: 6, top: 6, bottom: 6 };
  return (
    <node w={w} h={h} {...props}>
      <mask margins={edge}>
        {picture ? (
          <sprite src={picture} w={w} h={h} />
        ) : (
          <sprite name={sceneName} src={scene} w={w} h={1624 * scale} y={180 * scale - h / 3} />
        )}
      </mask>
      <sprite src="ui/view" margins={whole} />
      {children}
    </node>
  );
}

/** A heading with a line to its sides. `onTray`: among the rows of a list. */
export function Section({
  text,
  textName = '',
  onTray = false,
  ...props
}: NodeProps & { text?: string; textName?: string; onTray?: boolean }): Element {
  return (
    <row stretch gap={14} justify="center" {...props}>
      <shape color="#D9A862" radius={2} w={10} h={3} grow />
      <Text role={onTray ? 'pill' : 'heading'} name={textName} text={text ?? ''} />
      <shape color="#D9A862" radius={2} w={10} h={3} grow />
    </row>
  );
}

/** Something that is only as high as it must be, and scrolls when it would be higher than `maxHeight`. */
export function Scroll({ maxHeight, ...props }: ScrollProps & { maxHeight: number }): Element {
  return <scroll w={10} h={10} stretch {...props} use={[ContentHeight, { maxHeight }]} />;
}

/** Side by side, as wide as the window. */
export function Row(props: LayoutProps): Element {
  return <row stretch gap={12} {...props} />;
}

export function Column(props: LayoutProps): Element {
  return <column gap={12} {...props} />;
}

export function Grid(props: LayoutProps): Element {
  return <grid stretch gap={14} justify="center" {...props} />;
}

/** What an empty list says, on whichever ground it lies. */
export function EmptyState({ text, ...props }: NodeProps & { text: string }): Element {
  return (
    <column gap={14} {...props}>
      <sprite src="Common/empty" w={150} h={150} fit="inside" opacity={170} />
      <row src="ui/pill_brown" padding={{ left: 24, right: 24, top: 8, bottom: 8 }}>
        <Text role="pill" size={23} text={text} />
      </row>
    </column>
  );
}
