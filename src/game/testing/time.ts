import { vi } from 'vitest';
import { WebSocket } from 'ws';
import type { RunningServer } from '../../../server';
import { game, type HostSocket } from '../../engine';
import { type StandardSocket, wrapSocket } from '../../engine/host/sockets';

// One clock for client and server. It moves only while a test waits, and between two frames everything that is
// on the network or the disk arrives: a slow machine makes a test slower and nothing else.

/** Seconds of a frame. */
export const FRAME = 0.05;
/** Seconds between two times at which the server looks at the roles that are online, as in a real one. */
const SETTLE_INTERVAL = 5;
/** Waits of up to this many seconds are played frame by frame; longer ones are slept through. */
const LONGEST_PLAYED = 120;
/** The most times that the client wakes during a long wait. */
const WAKE_UPS = 60;
/** Frames between two looks at code that is being imported; each look takes a millisecond. */
const IMPORT_INTERVAL = 10;

const pending = new Set<Promise<unknown>>();
const sockets = new Set<WebSocket>();
/** Counts what was sent and received, to tell when nothing moves any more. */
let traffic = 0;
/** The traffic when nothing moved last. */
let flushed = -1;
let inLockstep = false;
let frames = 0;
/** Milliseconds since 1970 at the zero of the game's clock. */
let origin = 0;
let settledAt = 0;
let server: RunningServer | undefined;

interface Arrival {
  /** On the game's clock. */
  due: number;
  arrive: () => void;
}

/** What is under way on a line that takes its time. */
let underWay: Arrival[] = [];
/** Until then nothing arrives. */
let silentUntil = 0;
/** A long wait is slept through: between two frames of it everything comes and goes. */
let napping = false;

/** From now on `Date`, which the server and the device read, follows the game's clock. */
export function setClock(time: number): void {
  vi.useFakeTimers({ toFake: ['Date'], now: time });
  origin = time - game.time;
  settledAt = game.time;
  underWay = [];
  silentUntil = 0;
}

/** Lets something arrive between two frames, at a time on the game's clock. */
export function arriveAt(due: number, arrive: () => void): void {
  underWay.push({ due: napping ? game.time : due, arrive });
}

/** Whatever is under way in the next seconds arrives at their end, in its order. */
export function silence(seconds: number): void {
  silentUntil = Math.max(silentUntil, game.time + seconds * 1000);
}

export const isSilent = (): boolean => game.time < silentUntil;

/**
 * Plays on until nothing is under way: the answers have come, and what they led to. Gives what `work` gives, which a
 * test has asked the program for. It does not wait for the end of a `silence`.
 */
export async function answered<T = void>(work?: Promise<T>): Promise<T> {
  await flush();
  while (underWay.length && !isSilent()) await nextFrame();
  return work as Promise<T>;
}

/** The server that lives by this clock. Its time goes on by a millisecond with each request, and no further than a frame. */
export function useServer(running: RunningServer | undefined): void {
  server = running;
  inLockstep = false;
  const faults = running?.game.faults;
  if (!faults) return;
  const { beforeRequest } = faults;
  faults.beforeRequest = (...request) => {
    const frameEnd = Math.round(origin + game.time + FRAME * 1000);
    vi.setSystemTime(Math.min(Date.now() + 1, frameEnd - 1));
    beforeRequest?.(...request);
  };
}

/** Whether the test itself is about to have something refused or lost. */
export const faultPending = (): boolean => server?.game.faults?.isPending ?? false;

/**
 * For long runs: frames in which nothing was sent cost no round trip. The client must be the server's only one, and
 * anything that cuts its connection tells `track`.
 */
export function runInLockstep(): void {
  const faults = server!.game.faults!;
  const send = faults.send.bind(faults);
  faults.send = (...message) => {
    traffic++;
    send(...message);
  };
  inLockstep = true;
}

/** No frame passes until this has ended. */
export function track<T>(work: Promise<T>): Promise<T> {
  const ended: Promise<unknown> = Promise.allSettled([work]).then(() => pending.delete(ended));
  pending.add(ended);
  traffic++;
  return work;
}

/** The first of some events of a socket. */
function firstOf(socket: WebSocket, ...events: string[]): Promise<void> {
  return new Promise(resolve => {
    const done = () => {
      for (const event of events) socket.off(event, done);
      resolve();
    };
    for (const event of events) socket.on(event, done);
  });
}

/** A socket whose messages arrive between two frames. */
export function trackedSocket(url: string): HostSocket {
  const socket = new WebSocket(url);
  const wrapped = wrapSocket(socket as unknown as StandardSocket);
  sockets.add(socket);
  socket.on('message', () => traffic++);
  socket.on('close', () => {
    sockets.delete(socket);
    traffic++;
  });
  void track(firstOf(socket, 'open', 'close'));
  const { send } = wrapped;
  wrapped.send = data => {
    traffic++;
    send(data);
  };
  return wrapped;
}

const nextTurn = () => new Promise(resolve => setImmediate(resolve));

function roundTrip(socket: WebSocket): Promise<void> {
  if (socket.readyState === WebSocket.OPEN) socket.ping();
  return firstOf(socket, 'pong', 'open', 'close');
}

/** Lets everything arrive that is under way, without moving the clock. */
export async function flush(): Promise<void> {
  await quiet();
  for (let arrivals = takeArrivals(); arrivals.length; arrivals = takeArrivals()) {
    for (const { arrive } of arrivals) {
      arrive();
      await nextTurn();
    }
    await quiet();
  }
}

function takeArrivals(): Arrival[] {
  if (isSilent()) return [];
  const arrivals = underWay.filter(({ due }) => due <= game.time);
  underWay = underWay.filter(({ due }) => due > game.time);
  return arrivals.sort((a, b) => a.due - b.due);
}

/** Ends when nothing moves on the network or the disk. */
async function quiet(): Promise<void> {
  if (inLockstep) await nextTurn();
  for (let before = inLockstep ? flushed : -1; before !== traffic || pending.size; ) {
    before = flushed = traffic;
    await Promise.all(pending);
    // The server answers a ping at once and requests a turn later: the second ping follows their replies.
    for (let i = 0; i < 2; i++) {
      await Promise.all([...sockets].map(roundTrip));
      await nextTurn();
    }
  }
}

/** One frame, after the device has slept for some seconds. */
export async function nextFrame(slept = 0): Promise<void> {
  if (frames++ % IMPORT_INTERVAL === 0) await vi.dynamicImportSettled();
  await flush();
  game.skip(slept);
  vi.setSystemTime(Math.round(origin + game.time + FRAME * 1000));
  game.step(FRAME);
  if (game.time - settledAt >= SETTLE_INTERVAL * 1000) {
    settledAt = game.time;
    server?.game.settle();
  }
  server?.game.runJobs();
  await flush();
}

/** Moves client and server on together. Up to two minutes are played frame by frame; of longer waits, the last second. */
export async function pass(seconds: number): Promise<void> {
  const played = seconds > LONGEST_PLAYED ? 1 : seconds;
  const wakeUps = Math.min(WAKE_UPS, Math.floor((seconds - played) / 60));
  napping = true;
  for (let i = 0; i < wakeUps; i++) await nextFrame((seconds - played) / wakeUps - FRAME);
  napping = false;
  if (wakeUps) settledAt = Number.NEGATIVE_INFINITY;
  for (let left = played; left > 1e-9; left -= FRAME) await nextFrame();
}

/** Plays frames until `look` gives something, and gives that. Fails after `seconds` of the game. */
export async function until<T>(
  look: () => T,
  what: string | (() => string) = String(look),
  seconds = 30,
): Promise<NonNullable<Exclude<T, false>>> {
  await flush();
  for (let left = seconds; ; left -= FRAME) {
    const found = look();
    if (found) return found as NonNullable<Exclude<T, false>>;
    if (left <= 0) throw new Error(`After ${seconds} s still waiting for: ${typeof what === 'string' ? what : what()}`);
    await nextFrame();
  }
}
