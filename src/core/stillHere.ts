/**
 * Whether the player is still where he was when he asked for what an answer brings. The page manager leaves out the
 * windows to which an answer leads that comes after he has gone elsewhere.
 */

/** Promises that may lie between an answer and the window that it opens. All of them end before anything else happens. */
const steps = 100;

let look: (wish: number) => () => boolean = () => () => true;
let gone = false;
let latest = 0;
/** Counts what the player asks for: windows and answers. */
let wishes = 0;
/** The wish whose answer is being followed. */
let answered: number | undefined;

/**
 * `note` remembers where the player is, and what it gives tells later whether he is still there. What he has wished for
 * before this wish, and comes only now, is no place to which he has gone.
 */
export function supplyPlace(note: (wish: number) => () => boolean): void {
  look = note;
}

/** Notes where the player is now. The result tells later whether he is still there. */
export const notePlace = (): (() => boolean) => look(wishNow());

/** The number of the wish that is fulfilled now: that of the answer which is being followed, or else a new one. */
export const wishNow = (): number => answered ?? ++wishes;

/** Whether what runs now follows an answer that came after the player had gone elsewhere. */
export const hasGone = (): boolean => gone;

/**
 * Notes what the player asks for, and where. Whoever has the answer calls the result: what follows at once, also through
 * promises, can ask `hasGone` then.
 */
export function noteWish(): () => void {
  // Whoever has gone does not wait for what follows either.
  const wish = wishNow();
  let isHere = () => true;
  if (gone) isHere = () => false;
  // The caller may close his own window in the same breath.
  else queueMicrotask(() => (isHere = look(wish)));
  return async () => {
    const answer = ++latest;
    gone = !isHere();
    answered = wish;
    for (let step = 0; step < steps && answer === latest; step++) await undefined;
    if (answer !== latest) return;
    gone = false;
    answered = undefined;
  };
}

/** An answer for which a tap may wait. Whoever awaits it, also within other promises, can ask `hasGone` then. */
export function answerTo<T>(asked: Promise<T>): Promise<T> {
  const arrive = noteWish();
  asked.then(arrive, arrive);
  return asked;
}
