import { game } from '../engine';

/** The design: as wide as windows are laid out, as high as a common phone. */
const design = { width: 750, height: 1624 };

/** Windows need this share of their width as height. */
const leastHeight = 1.75;

/**
 * Upright screens show the design's whole width. Tablets, which are too short for that, show more to the sides,
 * and screens that lie on their side the design's whole height.
 */
export function fitToScreen(): void {
  const { width, height } = game.screenSize;
  const policy = width > height ? 'fixed-height' : 'fixed-width';
  const wanted = Math.max(design.width, Math.round((design.width * leastHeight * width) / height));
  const shown = policy === 'fixed-width' ? wanted : design.width;
  if (policy === game.policy && shown === game.designSize.width) return;
  game.fit({ ...design, width: shown }, policy);
}
