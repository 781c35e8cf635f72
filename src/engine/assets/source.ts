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

const underWay = new Set<AbortController>();

/** Milliseconds without any answer after which a file is asked for again; each attempt waits longer than the last. */
const SILENCE = 15_000;

/** Fetches a file and reads it to its end. Browsers may ask over a connection that has died without a word. */
export async function download<T>(
  address: string,
  read: (response: Response) => Promise<T>,
  attempt: number,
  options?: RequestInit,
): Promise<T> {
  const controller = new AbortController();
  underWay.add(controller);
  const limit = setTimeout(() => controller.abort(), attempt * SILENCE);
  try {
    const response = await fetchFile(address, { ...options, signal: controller.signal });
    clearTimeout(limit);
    return await read(response);
  } finally {
    clearTimeout(limit);
    underWay.delete(controller);
  }
}

/**
 * Ends all downloads, so that those that persist ask again. A phone that changes its network leaves connections behind
 * that stay silent, and browsers wait for them for minutes.
 */
export function abandonDownloads(): void {
  for (const controller of underWay) controller.abort();
}

/** What the player waits for, and when the last of it ended. */
const needed = { count: 0, end: Number.NEGATIVE_INFINITY };

/** Milliseconds between two needed loads of which one follows from the other, and the longest wait for a pause. */
const PAUSE = 300;
const LONGEST_WAIT = 60_000;

/** Keeps the line free for work of several loads, also in the pauses between them. */
export async function keepLine<T>(work: Promise<T>): Promise<T> {
  needed.count++;
  try {
    return await work;
  } finally {
    needed.count--;
    needed.end = performance.now();
  }
}

async function attempts<T>(load: (attempt: number) => Promise<T>): Promise<T> {
  for (let attempt = 1; ; attempt++) {
    try {
      return await load(attempt);
    } catch (error) {
      if (attempt === 5 || isRefusal(error)) throw error;
      await new Promise(resolve => setTimeout(resolve, 500 * attempt));
    }
  }
}

/** Loads with several attempts, for about as long as a phone loses its network on the way. What a server refuses is final. */
export const persist = <T>(load: (attempt: number) => Promise<T>): Promise<T> => keepLine(attempts(load));

/**
 * For music, sounds and the like: a slow line first brings what the player waits for. Of those who wait, the one that is
 * content with a shorter pause comes first.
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
  const get = <T>(file: string, read: (response: Response) => Promise<T>, options?: RequestInit): Promise<T> =>
    persist(attempt => download(address(file), read, attempt, options));
  return {
    address,
    json: file => get(file, response => response.json() as Promise<unknown>),
    async image(file) {
      const begun = early[file];
      early[file] = undefined;
      const image = await begun?.catch(() => undefined);
      if (image) return image;
      const read = async (response: Response) => {
        // Chromium fails to give the blob of a file that the page is still preloading.
        const blob = new Blob([await response.arrayBuffer()]);
        return createImageBitmap(blob, { premultiplyAlpha: 'premultiply' });
      };
      // Windows can open without their pictures, but not without their code.
      return get(file, read, { priority: 'low' });
    },
  };
}
