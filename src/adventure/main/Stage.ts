import { Component, game, register } from '../../engine';
import { safeInsets } from '../../ui/kit';
import {
  chatLine,
  dock,
  fieldWidth,
  lowerHeight,
  panelScale,
  sideLength,
  sideTop,
  skyRow,
  skyTop,
  topBar,
  widest,
} from './measures';

/** Fits its node to the screen now and after every change. */
abstract class Fitting extends Component {
  override onLoad(): void {
    game.events.on('resize', this.fit, this);
    this.fit();
  }

  override onDestroy(): void {
    game.events.offTarget(this);
  }

  abstract fit(): void;
}

/** Keeps a node of the main screen as large as the screen, but no wider than the scenery. */
export class Stage extends Fitting {
  static {
    register(Stage, 'Stage');
  }

  fit(): void {
    const { width, height } = game.visibleSize;
    this.node.setSize(Math.min(width, widest), height);
  }
}

/** Keeps the top bar below the notch. */
export class TopEdge extends Fitting {
  static {
    register(TopEdge, 'TopEdge');
  }

  fit(): void {
    this.node.margins = { ...this.node.margins, top: safeInsets().top };
  }
}

/** Keeps the dock above the phone's own bar. */
export class LowerEdge extends Fitting {
  static {
    register(LowerEdge, 'LowerEdge');
  }

  fit(): void {
    this.node.margins = { ...this.node.margins, bottom: safeInsets().bottom };
  }
}

/** What notch, platform buttons and home indicator leave of the screen's height. */
const freeHeight = (): number => {
  const { top, bottom } = safeInsets();
  return game.visibleSize.height - top - bottom;
};

/** How much the panels above the dock shrink on this screen. */
export const panelsScale = (): number => panelScale(freeHeight());

/** From the lower edge of this screen up to where the field can be seen. */
const lowerPart = (): number => safeInsets().bottom + lowerHeight(freeHeight());

/** Keeps the panels above the dock, and shrinks them where the screen is short. */
export class Panels extends Fitting {
  static {
    register(Panels, 'Panels');
  }

  fit(): void {
    this.node.margins = { ...this.node.margins, bottom: dock + safeInsets().bottom };
    this.node.setScale(panelsScale());
  }
}

/** Shrinks a column of side buttons where the screen is short, so that it ends above the chat and the herald. */
export class SideColumn extends Fitting {
  static {
    register(SideColumn, 'SideColumn');
  }

  fit(): void {
    const { height } = game.visibleSize;
    const room = height - lowerPart() - chatLine - sideTop - safeInsets().top;
    this.node.setScale(Math.min(1, room / sideLength));
  }
}

/** How far the scenery reaches below its ground, and the sky above it. */
export const ground = 794;
const sky = 830;

/** Distance of the feet from the panels below, and how much of any further room lies below the feet. */
const leastGround = 40;
const groundShare = 0.12;

/** Height of a boss with its name, and the size of all figures where there is room. */
const tallest = 400;
const figureScale = 1.15;

/** How high above the lower edge of the screen the top bar begins. */
const topBarHeight = (): number => game.visibleSize.height - safeInsets().top - topBar;

const feetHeight = () => lowerPart() + leastGround + Math.max(0, topBarHeight() - lowerPart() - 300) * groundShare;

const figureSize = () => Math.min(figureScale, (topBarHeight() - feetHeight()) / tallest);

/** How high above the lower edge of the screen the field can be seen, below the row of activities. */
export const fieldTop = (): number => game.visibleSize.height - safeInsets().top - skyTop - skyRow;

/** How high the field begins, above the panels and the line of the chat. */
export const fieldBottom = (): number => lowerPart() + chatLine * panelsScale();

/** Puts the ground of the field where the panels of the main screen leave it to be seen. */
export class FieldFrame extends Fitting {
  static {
    register(FieldFrame, 'FieldFrame');
  }

  fit(): void {
    const { width, height } = game.visibleSize;
    const feet = feetHeight();
    this.node.setPosition(0, feet - height / 2);
    const scale = Math.max(1, (height - feet) / sky, feet / ground);
    this.node.setScale(scale);
    this.node.find('sides')!.active = width > fieldWidth * scale;
    this.node.find('figures')!.setScale(figureSize() / scale);
  }
}
