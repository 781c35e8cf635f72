/**
 * Requests outlive the page from which the player made them. While an answer is handled, windows and fights that would
 * open ask here whether the player has navigated away since.
 */

let rememberPlace: (requestId: number) => () => boolean = () => () => true;
let lastId = 0;
/** The answer that is being handled. */
let answer: { requestId: number; navigatedAway: boolean } | undefined;

/**
 * `remember` notes which page the player is on, and what it gives tells later whether they are still there. A page that
 * an earlier request opens meanwhile does not count as navigation.
 */
export function supplyNavigation(remember: (requestId: number) => () => boolean): void {
  rememberPlace = remember;
}

/** Notes which page the player is on. The result tells later whether they are still there. */
export const rememberPage = (): (() => boolean) => rememberPlace(currentRequest());

/** The id of the request whose answer is being handled, or else of a new one: ids rise with time. */
export const currentRequest = (): number => answer?.requestId ?? ++lastId;

/** While an answer is handled: whether the player had left the page of its request before it came. */
export const hasNavigatedAway = (): boolean => answer?.navigatedAway ?? false;

/** Begins a request that the player makes on the present page. Call the result right before its answer is handled. */
export function startRequest(): () => void {
  const requestId = currentRequest();
  const wasAway = hasNavigatedAway();
  let isStillHere = () => true;
  // The caller may close its own window right after the request.
  queueMicrotask(() => (isStillHere = rememberPlace(requestId)));
  return async () => {
    const arrived = { requestId, navigatedAway: wasAway || !isStillHere() };
    answer = arrived;
    await allPromises();
    if (answer === arrived) answer = undefined;
  };
}

/** Ends after everything that follows through promises, and before the next event, such as a tap. */
async function allPromises(): Promise<void> {
  // More than ever lie between an answer and the window that it opens.
  for (let i = 0; i < 100; i++) await undefined;
}

/** Marks a promise, such as that of an answer or of an animation, as a request of the player that is pending until then. */
export function trackRequest<T>(pending: Promise<T>): Promise<T> {
  const arrive = startRequest();
  pending.then(arrive, arrive);
  return pending;
}
