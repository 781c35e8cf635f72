import { arrangeNow, Component, game, host, register, whole } from '../engine';

/** Phones with a notch, as their makers name them; "iPhone unknown" is a newer one than the platform knows. */
const notched = /iphone\s(x|1[1-5])/i;

/** How far the picture reaches below the edge that the platform keeps free on such phones. */
const overhang = -65;

/** Keeps the screen awake on WeChat and lets the node reach to the lower edge of phones with a notch. */
export class safeArea extends Component {
  static {
    register(safeArea, 'safeArea');
  }

  /** The last one that loaded. */
  static Instance: safeArea | undefined;

  /** The lower margin in use, one frame after loading. */
  bottom_w = 0;

  override onLoad(): void {
    safeArea.Instance = this;
    const { platform, miniGame } = host();
    if (platform === 'wechat') {
      miniGame?.keepScreenOn();
      // The platform forgets it while the game is hidden.
      game.events.on('show', () => miniGame?.keepScreenOn(), this);
      void host()
        .device()
        .then(
          ({ model }) => this.apply(hasNotch(model) ? overhang : 0),
          () => {},
        );
    }
    if (platform === 'alipay') this.apply(overhang);
  }

  override onDestroy(): void {
    game.events.offTarget(this);
  }

  private apply(bottom: number): void {
    if (!this.valid) return;
    if (this.node.margins) this.node.margins = { ...this.node.margins, top: 0, bottom };
    this.scheduleOnce(() => {
      this.bottom_w = bottom;
    });
  }
}

export function hasNotch(model: string): boolean {
  return notched.test(model) || (/iphone/i.test(model) && model.includes('unknown'));
}

/** Height that Alipay's own bars take from the free rectangle, half of it at each end. */
const alipayBars = 176;

/** Keeps a node with margins inside the part of the screen that no notch covers. */
export class enginesafeArea extends Component {
  static {
    register(enginesafeArea, 'enginesafeArea');
  }

  /** The last one that was enabled. */
  static Instance: enginesafeArea | undefined;

  /** Whether the lower edge is kept free, too. */
  IsAdapterBottom = false;

  override onEnable(): void {
    enginesafeArea.Instance = this;
    const { node } = this;
    if (!node.margins) return;
    const { platform } = host();
    if (platform !== 'wechat' && platform !== 'alipay') {
      node.margins = whole;
      return;
    }
    arrangeNow();
    const { x, y } = node;
    const free = freeArea();
    const above = game.visibleSize.height - free.y - free.height;
    if (platform === 'alipay') {
      // The node keeps the edges that it is bound to.
      const { top, bottom } = node.margins;
      node.margins = {
        ...node.margins,
        ...(top !== undefined && { top: above }),
        ...(bottom !== undefined && this.IsAdapterBottom && { bottom: free.y }),
      };
    } else {
      const right = game.visibleSize.width - free.x - free.width;
      const bottom = this.IsAdapterBottom ? free.y : (node.margins.bottom ?? 0);
      node.margins = { left: free.x, right, top: above, bottom };
    }
    arrangeNow();
    // The content keeps its place: the node's origin goes back to where it was.
    const across = platform === 'alipay' || !node.width ? 0 : (node.x - x) / node.width;
    const up = node.height ? (node.y - y) / node.height : 0;
    node.setAnchor(node.anchorX - across, node.anchorY - up);
  }
}

/** The free rectangle in design units, y up from the lower edge of the screen. */
function freeArea(): { x: number; y: number; width: number; height: number } {
  const { area, screen } = host().safeArea();
  const scale = game.visibleSize.width / screen.width;
  const free = {
    x: area.x * scale,
    y: (screen.height - area.y - area.height) * scale,
    width: area.width * scale,
    height: area.height * scale,
  };
  return host().platform === 'alipay' ? { ...free, y: alipayBars / 2, height: free.height - alipayBars } : free;
}
