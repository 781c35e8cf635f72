/** 0xrrggbb, "#rrggbb", "rrggbb", "#rgb", or eight digits with the opacity last. */
export type Color = number | string;

/** The colour as 0xrrggbb. What is no colour is white. */
export function parseColor(color: Color): number {
  if (typeof color === 'number') return color & 0xffffff;
  const digits = digitsOf(color);
  return digits ? Number.parseInt(digits.slice(0, 6), 16) : 0xffffff;
}

/** The opacity in a colour of eight digits, 0 to 1; 1 without one. */
export function opacityOf(color: Color): number {
  const digits = typeof color === 'string' ? digitsOf(color) : null;
  return digits?.length === 8 ? Number.parseInt(digits.slice(6), 16) / 255 : 1;
}

export function isColor(text: string): boolean {
  return digitsOf(text) !== null;
}

function digitsOf(text: string): string | null {
  const digits = text.trim().replace(/^#/, '');
  if (!/^[0-9a-f]+$/i.test(digits)) return null;
  if (digits.length === 3) return digits.replace(/./g, '$&$&');
  return digits.length === 6 || digits.length === 8 ? digits : null;
}
