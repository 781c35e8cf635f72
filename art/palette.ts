/** Colours and measures shared by everything that is drawn for the game. Measures are design units (screen width 750). */
export const ink = { brown: '#8D562C', soft: '#BB7736', dark: '#6b3a17', deep: '#3d1f0c', night: '#12343b' } as const;

export const paper = {
  light: '#FFF6D8',
  warm: '#FBE6B4',
  line: '#fffbe9',
  inset: '#E8C78B',
  card: '#FFFBEA',
  edge: '#D9A862',
} as const;

export const shade = { hard: 'rgba(52,25,8,.35)', soft: 'rgba(52,25,8,.22)' } as const;

/** A raised surface: body from light to full colour, the lip below, the light line above. */
export interface Tone {
  light: string;
  full: string;
  lip: string;
  shine: string;
}

export const tones = {
  gold: { light: '#FFD75E', full: '#FAAC3D', lip: '#D97F1B', shine: '#FFF0B0' },
  green: { light: '#5FDB8E', full: '#1DB96B', lip: '#0E8C50', shine: '#B4F7CC' },
  blue: { light: '#7CC7FF', full: '#4798EA', lip: '#2F6FBF', shine: '#CDEBFF' },
  red: { light: '#FF9A83', full: '#E4553D', lip: '#AE3524', shine: '#FFD0C4' },
  grey: { light: '#CFC3A8', full: '#B3A58A', lip: '#8F8268', shine: '#EAE1CC' },
  purple: { light: '#C79BF2', full: '#9B62D9', lip: '#7340AE', shine: '#ECD9FF' },
} as const satisfies Record<string, Tone>;
export type ToneName = keyof typeof tones;

/** A quality's tile: light to full colour, with a darker edge. `glow` is the colour of its light effects. */
export interface TierColours {
  light: string;
  full: string;
  edge: string;
  glow: string;
}

/** The twelve colour tiers of equipment, from the plainest to the rarest. */
export const tiers = {
  gray: { light: '#F1ECE2', full: '#B9AE9C', edge: '#84796A', glow: '#FFFFFF' },
  green: { light: '#C9F5D3', full: '#49B86B', edge: '#2C8A4A', glow: '#9CFFB9' },
  blue: { light: '#D2EBFF', full: '#4A9BE8', edge: '#2F6FBF', glow: '#8FD0FF' },
  purple: { light: '#ECD9FF', full: '#A667E0', edge: '#7A3FB5', glow: '#D9A6FF' },
  orange: { light: '#FFF0C3', full: '#F0A92E', edge: '#BF7A12', glow: '#FFE08A' },
  red: { light: '#FFD9D0', full: '#E5533F', edge: '#AE3524', glow: '#FF9B85' },
  gold: { light: '#FFFBD1', full: '#FFD21F', edge: '#C28A00', glow: '#FFF59A' },
  tehran: { light: '#E6FFFC', full: '#4FD9D2', edge: '#1B928F', glow: '#A8FFF8' },
  pinkpurple: { light: '#FFE0FB', full: '#DE5FD0', edge: '#9A2F93', glow: '#FFB0F6' },
  pink: { light: '#FFE3EC', full: '#FF7DA6', edge: '#C93C6C', glow: '#FFC0D6' },
  yellow: { light: '#FFFFE0', full: '#F4E03A', edge: '#A89A00', glow: '#FFFFA8' },
  lightgreen: { light: '#F3FFD6', full: '#A5E23B', edge: '#5F9A12', glow: '#DCFF9A' },
} as const satisfies Record<string, TierColours>;
export type Tier = keyof typeof tiers;
