import type { FirstFiles } from '../display/page';
import { published } from './published';

/** A decoded image that the GPU takes; null where nothing is drawn. */
export type LoadedImage = ImageBitmap | HTMLImageElement | HTMLCanvasElement | null;

/** Where bundles come from. Names are relative to the `bundles` folder; images may also have a full address. */
export interface AssetSource {
  json(file: string): Promise<unknown>;
  image(file: string): Promise<LoadedImage>;
  /** The address under which a player for sounds or the like finds a file. */
  address(file: string): string;
}

/** Milliseconds after which what is on screen asks again for a file that could not be had. */
export const RETRY_MILLISECONDS = 5000;

/** Whether a server said that there is no such file: asking again would not help. */
export function isRefusal(error: unknown): boolean {
  return /\bstatus 4\d\d$/.test((error as Error).message);
}

/** Some hosts answer with their page when a file is missing. The game itself asks for no pages here. */
const isPage = ({ headers }: Response) => headers.get('Content-Type')?.startsWith('text/html') ?? false;

/** The answer with a file that the build has published. Rejects when there is none. */
export async function fetchFile(address: string, options?: RequestInit): Promise<Response> {
  let response = await fetch(address, options);
  // The browser may have kept the page under this name, and would show it for as long as the host has allowed.
  if (isPage(response)) response = await fetch(address, { ...options, cache: 'reload' });
  if (!response.ok || isPage(response)) {
    throw new Error(`${address}: status ${response.ok ? 404 : response.status}`);
  }
  return response;
}

/** Milliseconds after which a line that brings nothing at all counts as dead. */
const SILENCE = 15_000;
/** When any of the downloads that share a line last brought something. */
let line = { lastNews: 0 };

/** The phone may have changed its network: what is asked for from now on tells nothing of the connections before. */
export function beginLine(): void {
  line = { lastNews: 0 };
}

/**
 * Fetches a file. A phone that changes its network leaves connections behind that stay silent, and browsers wait for them
 * for minutes. On a slow line one file waits behind the others: so it is given up only when none of them moves.
 */
export async function download(address: string, options?: RequestInit): Promise<Blob> {
  const controller = new AbortController();
  const begun = performance.now();
  const shared = line;
  const watch = setInterval(() => {
    if (performance.now() - Math.max(begun, shared.lastNews) > SILENCE) controller.abort();
  }, 1000);
  try {
    const reader = (await fetchFile(address, { ...options, signal: controller.signal })).body!.getReader();
    const parts: BlobPart[] = [];
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      shared.lastNews = performance.now();
      parts.push(part.value);
    }
    return new Blob(parts);
  } finally {
    clearInterval(watch);
  }
}

/** What the player waits for, and when the last of it ended. */
const needed = { count: 0, end: Number.NEGATIVE_INFINITY };

/** Milliseconds between two needed loads of which one follows from the other, and the longest wait for a pause. */
const PAUSE = 300;
const LONGEST_WAIT = 60_000;

/** Keeps the line free for work of several loads, even in the pauses between them. */
export async function keepLine<T>(work: Promise<T>): Promise<T> {
  needed.count++;
  try {
    return await work;
  } finally {
    needed.count--;
    needed.end = performance.now();
  }
}

async function attempts<T>(load: () => Promise<T>): Promise<T> {
  for (let attempt = 1; ; attempt++) {
    try {
      return await load();
    } catch (error) {
      if (attempt === 5 || isRefusal(error)) throw error;
      await new Promise(resolve => setTimeout(resolve, 500 * attempt));
    }
  }
}

/** Loads with several attempts, for about as long as a phone loses its network on the way. What a server refuses is final. */
export const persist = <T>(load: () => Promise<T>): Promise<T> => keepLine(attempts(load));

/**
 * For music, sounds and the like: a slow line first brings what the player waits for. Of the loads that wait, the one
 * that needs only a shorter pause comes first.
 */
export async function lineAtRest(pause = PAUSE): Promise<void> {
  const limit = performance.now() + LONGEST_WAIT;
  const isBusy = () => needed.count > 0 || performance.now() - needed.end < pause;
  while (isBusy() && performance.now() < limit) await new Promise(resolve => setTimeout(resolve, PAUSE / 3));
}

/** What the page itself began to unpack while the program was on its way. */
const early = (globalThis as FirstFiles).firstImages ?? {};

/** Bundles beside the page, by the standard `fetch`. */
export function webSource(folder = 'bundles/'): AssetSource {
  const address = (file: string) => (/^(https?:|data:|blob:|\/)/.test(file) ? file : folder + published(file));
  return {
    address,
    json: file => persist(async () => JSON.parse(await (await download(address(file))).text())),
    async image(file) {
      const begun = early[file];
      early[file] = undefined;
      const image = await begun?.catch(() => undefined);
      if (image) return image;
      // Windows can open without their pictures, but not without their code.
      const load = () => download(address(file), { priority: 'low' });
      return persist(async () => createImageBitmap(await load(), { premultiplyAlpha: 'premultiply' }));
    },
  };
}
