/**
 * Whether the player is still where he was when he asked for what an answer brings. The page manager leaves out the
 * windows to which an answer leads that comes after he has gone elsewhere.
 */

/** Promises that may lie between an answer and the window that it opens. All of them end before anything else happens. */
const steps = 100;

let look: () => () => boolean = () => () => true;
let gone = false;
let latest = 0;

/** `note` remembers where the player is, and what it gives tells later whether he is still there. */
export function supplyPlace(note: () => () => boolean): void {
  look = note;
}

/** Notes where the player is now. The result tells later whether he is still there. */
export const notePlace = (): (() => boolean) => look();

/** Whether what runs now follows an answer that came after the player had gone elsewhere. */
export const hasGone = (): boolean => gone;

/** An answer for which a tap may wait. Whoever awaits it, also within other promises, can ask `hasGone` then. */
export function answerTo<T>(asked: Promise<T>): Promise<T> {
  // Whoever has gone does not wait for what follows either.
  let isHere = () => true;
  if (gone) isHere = () => false;
  // The caller may close his own window in the same breath.
  else queueMicrotask(() => (isHere = look()));
  const arrive = async () => {
    const answer = ++latest;
    gone = !isHere();
    for (let step = 0; step < steps && answer === latest; step++) await undefined;
    if (answer === latest) gone = false;
  };
  asked.then(arrive, arrive);
  return asked;
}
