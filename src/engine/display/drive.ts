import { type Display, game } from '../game';

/** Milliseconds between frames while the screen gives none: enough for heartbeats and timers. */
const HIDDEN_INTERVAL = 1000;
/** Longest step in seconds, so that a device that slept does not catch up in one frame. */
const LONGEST_STEP = 1;

/**
 * Shows the game on the display from now on, and moves it by the screen's frames. `timeOf` turns what the screen says
 * about a frame's time into the time of `performance`.
 */
export function drive(display: Display, timeOf = (told: number) => told): void {
  game.display = display;
  game.runLive();

  let last = performance.now();
  const step = (now: number) => {
    const seconds = Math.min(LONGEST_STEP, (now - last) / 1000);
    last = now;
    game.step(seconds);
  };
  const frame = (told: number) => {
    requestAnimationFrame(frame);
    const now = timeOf(told);
    // Half a frame of the fastest screens early still counts as in time.
    if (now - last >= 1000 / game.frameRate - 4) step(now);
  };
  requestAnimationFrame(frame);
  setInterval(() => {
    const now = performance.now();
    if (now - last > HIDDEN_INTERVAL / 2) step(now);
  }, HIDDEN_INTERVAL);
}
