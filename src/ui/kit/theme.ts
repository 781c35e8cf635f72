import type { NumberLook, Outline, Shadow } from '../../engine';
import { inkOnPaper, inkOnPlate } from './inks';

/** Colours of texts and plain surfaces. Pictures carry their own. */
export const colors = {
  /** Ink on parchment. */
  ink: '#8D562C',
  soft: '#BB7736',
  /** Gain, go, free. */
  green: '#00AB65',
  /** Lack and warning. */
  red: '#EE0404',
  /** Lack in outlined letters on a button, where full red cannot be read. */
  lackOnButton: '#FF7B6B',
  /** Rewards and levels. */
  gold: '#E58A00',
  white: '#FFFFFF',
  /** Light gold of big numbers over pictures. */
  shine: '#FFE27A',
  night: '#12343B',
} as const;

/** Dark edge of white letters on buttons and ribbons, and over scenery. */
export const outlines = {
  brown: { color: '#5A2E12', width: 3 },
  night: { color: '#12343B', width: 2.5 },
  struck: { color: '#7A1F14', width: 4 },
  /** Light edge of red letters on dark plates. */
  light: { color: '#FFF0E0', width: 3 },
} as const satisfies Record<string, Outline>;

export interface TextStyle {
  size: number;
  color: string;
  outline?: Outline;
  shadow?: Shadow;
  letterSpacing?: number;
  ink?: (color: number) => number;
  numbers?: NumberLook;
}

/** Power, scores and prices on paper shine. */
const goldNumbers: NumberLook = {
  of: colors.gold,
  color: '#FFC83B',
  outline: { color: '#5A2E12', width: 2 },
  letterSpacing: 2,
  from: 30,
};

/** Texts by what they are for. A window names the role, and a size only where this one does not fit. */
export const textStyles = {
  /** Names and the main line of a row. */
  heading: { size: 32, color: colors.ink, ink: inkOnPaper },
  body: { size: 27, color: colors.ink, ink: inkOnPaper },
  note: { size: 23, color: colors.soft, ink: inkOnPaper },
  gain: { size: 27, color: colors.green, ink: inkOnPaper },
  lack: { size: 27, color: colors.red, ink: inkOnPaper },
  price: { size: 27, color: colors.gold, ink: inkOnPaper, numbers: goldNumbers },
  /** On the ribbon of a window. */
  title: { size: 44, color: colors.white, outline: outlines.brown, letterSpacing: 6 },
  button: { size: 32, color: colors.white, outline: outlines.brown, letterSpacing: 2 },
  smallButton: { size: 26, color: colors.white, outline: outlines.brown },
  /** Counts and levels on icons. */
  count: { size: 24, color: colors.white, outline: outlines.brown },
  /** Over scenery and dark plates. */
  scene: { size: 28, color: colors.white, outline: outlines.night },
  sceneSmall: { size: 24, color: colors.white, outline: outlines.night },
  sceneLarge: { size: 40, color: colors.white, outline: outlines.night },
  /** Numbers that rise from a fighter who is struck or healed. */
  hit: { size: 60, color: '#FFF3E0', outline: outlines.struck },
  critical: { size: 70, color: colors.shine, outline: outlines.struck },
  heal: { size: 50, color: '#8CF5B0', outline: outlines.night },
  /** On dark pills, which need no edge. */
  pill: { size: 26, color: colors.white, ink: inkOnPlate },
  /** On the small coloured labels of corners. */
  tag: { size: 23, color: colors.white, outline: { color: '#5A2E12', width: 2.5 } },
} as const satisfies Record<string, TextStyle>;

export type TextRole = keyof typeof textStyles;

/** Distances that keep windows alike. */
export const space = {
  /** Between the parts of a window. */
  gap: 16,
  /** Between a panel's edge and what it holds. */
  panel: 26,
  /** Widths: a popup, and what it holds. */
  popup: 690,
  inner: 638,
} as const;
