import {
  Component,
  type Element,
  game,
  host,
  type LayoutProps,
  type Node,
  register,
  type Use,
  whole,
} from '../../engine';
import { LabelledButton } from './buttons';
import { Text } from './text';

/** Points that the chat platforms' own buttons take below the notch. */
const platformButtons = 40;
const designWidth = 750;
/** All scenery is drawn in this size. */
const scenery = { width: 1000, height: 1624 };

/** What notch, platform buttons and home indicator take from the screen, in design units. */
export function safeInsets(): { top: number; bottom: number } {
  const { area, screen } = host().safeArea();
  const scale = game.visibleSize.width / screen.width;
  return {
    top: (area.y + (host().miniGame ? platformButtons : 0)) * scale,
    bottom: Math.max(0, screen.height - area.y - area.height) * scale,
  };
}

/**
 * Keeps its node inside the safe area and no wider than the scenery is drawn: on a wide screen, controls in the corners
 * stay near the middle.
 */
export class SafeArea extends Component {
  static {
    register(SafeArea, 'SafeArea');
  }

  override onLoad(): void {
    game.events.on('resize', this.fit, this);
    this.fit();
  }

  override onDestroy(): void {
    game.events.offTarget(this);
  }

  protected fit(): void {
    fitSafeArea(this.node, scenery.width);
  }
}

function fitSafeArea(node: Node, widest: number): void {
  const { width, height } = game.visibleSize;
  const { top, bottom } = safeInsets();
  node.setSize(Math.min(width, widest), height - top - bottom);
  node.setPosition(0, (bottom - top) / 2);
}

/** Lets the child "scene" cover the screen, and keeps the child "root" inside the safe area. */
class ScreenFrame extends SafeArea {
  static {
    register(ScreenFrame, 'ScreenFrame');
  }

  protected override fit(): void {
    const { width, height } = game.visibleSize;
    this.node.child('scene')!.setScale(Math.max(1, width / scenery.width, height / scenery.height));
    fitSafeArea(this.node.child('root')!, designWidth);
  }
}

/** Grows when the screen is wider than it. */
class CoversWidth extends Component {
  static {
    register(CoversWidth, 'CoversWidth');
  }

  override onLoad(): void {
    game.events.on('resize', this.fit, this);
    this.fit();
  }

  override onDestroy(): void {
    game.events.offTarget(this);
  }

  private fit(): void {
    this.node.setScale(Math.max(1, game.visibleSize.width / this.node.width));
  }
}

/** Scenery behind a show that fills the screen. `ground` is the height at which its figures stand, on any screen. */
export function ShowPlace({ src, ground }: { src: string; ground: number }): Element {
  const [w, h] = [1.1 * scenery.width, 1.1 * scenery.height];
  return (
    <node w={w} h={h} y={ground} use={CoversWidth}>
      <sprite src={src} w={w} h={h} y={-ground} />
    </node>
  );
}

export interface FullPageProps extends Omit<LayoutProps, 'use'> {
  /** The window's class. */
  use?: Use;
  /** A large scenery picture, such as "BattleBG/scene_meadow". */
  scene?: string;
  sceneName?: string;
  title?: string;
  /** At the upper right: currencies, a rules button. */
  header?: Element;
  /** At the bottom, right of the back button: the page's actions. */
  footer?: Element;
}

/**
 * A page that fills the screen: scenery to all edges, and inside the safe area a header, the children in a column
 * and a footer with the back button "btn_close". A child with `grow` takes the room that is left.
 */
export function FullPage({
  name = '',
  use,
  scene = '',
  sceneName = '',
  title,
  header,
  footer,
  children,
  ...props
}: FullPageProps): Element {
  const uses: Use[] = use ? [use, ScreenFrame] : [ScreenFrame];
  return (
    <node name={name} use={uses}>
      <block margins={whole} />
      <node name="scene">
        <sprite name={sceneName} src={scene} w={scenery.width} h={scenery.height} />
      </node>
      <column name="root" w={designWidth} h={1334} gap={12} padding={{ left: 16, right: 16, top: 16, bottom: 20 }}>
        <row stretch h={96} gap={12}>
          {title !== undefined && (
            <row src="ui/board" padding={{ left: 44, right: 38, top: 10, bottom: 22 }}>
              <Text role="title" size={38} text={title} />
            </row>
          )}
          <node grow h={10} />
          {header}
        </row>
        <column w={10} h={10} grow stretch gap={12} {...props}>
          {children}
        </column>
        <row stretch h={96} gap={16} justify="end" padding={{ left: 166 }}>
          {footer}
        </row>
        <LabelledButton name="btn_close" tone="red" text="返回" w={150} margins={{ left: 16, bottom: 30 }} />
      </column>
    </node>
  );
}
