import { game } from '../engine';

/** Upright screens always show the design's whole width, wide ones its whole height. */
export function fitToScreen(): void {
  const { width, height } = game.screenSize;
  const policy = width > height ? 'fixed-height' : 'fixed-width';
  if (policy !== game.policy) game.fit(game.designSize, policy);
}
