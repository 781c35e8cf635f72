/** The speakers: name, portrait under "Herodraw/", and the side of the screen. */
export const speakers = {
  ling: ['星灵小铃', 'hd_star_spirit', 2],
  hero: ['旅人', 'hd_hero', 1],
  dragon: ['噬星黑龙', 'hd_black_dragon', 2],
  king: ['菇菇大王', 'hd_mushroom_king', 2],
  fu: ['掌勺阿福', 'hd_cook', 2],
} as const;

export type Line = [who: keyof typeof speakers, text: string];

export const gold = (text: string) => `<color=#ff9000>${text}</color>`;
