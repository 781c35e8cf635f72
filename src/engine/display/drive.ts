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
  /** When the next frame is due. */
  let due = last;
  const step = (now: number) => {
    const seconds = Math.min(LONGEST_STEP, (now - last) / 1000);
    last = now;
    game.step(seconds);
  };
  const frame = (told: number) => {
    requestAnimationFrame(frame);
    const heard = performance.now();
    const shown = timeOf(told);
    // A screen whose clock has parted from the timer's, such as over a long sleep, must not hold the game up.
    const now = Math.abs(heard - shown) < HIDDEN_INTERVAL / 2 ? shown : heard;
    // On a busy device a frame comes late and tells the time at which it was ordered; the timer may have been faster.
    if (now <= last) return;
    // Half a frame of the fastest screens early still counts as in time.
    if (now < due - 4) return;
    // A late frame does not put off the next: screens of 90 Hz would show every other one, and no more than 45.
    due = Math.max(now, Math.min(now, due) + 1000 / game.frameRate);
    step(now);
  };
  requestAnimationFrame(frame);
  setInterval(() => {
    const now = performance.now();
    if (now - last > HIDDEN_INTERVAL / 2) step(now);
  }, HIDDEN_INTERVAL);
}
