import type { FirstImages } from '../display/page';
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

/** Loads with several attempts, for about as long as a phone loses its network on the way. What a server refuses is final. */
export async function persist<T>(load: () => Promise<T>): Promise<T> {
  for (let attempt = 1; ; attempt++) {
    try {
      return await load();
    } catch (error) {
      if (attempt === 5 || isRefusal(error)) throw error;
      await new Promise(resolve => setTimeout(resolve, 500 * attempt));
    }
  }
}

/** What the page itself began to unpack while the program was on its way. */
const early = (globalThis as FirstImages).firstImages ?? {};

/** Bundles beside the page, by the standard `fetch`. */
export function webSource(folder = 'bundles/'): AssetSource {
  const address = (file: string) => (/^(https?:|data:|blob:|\/)/.test(file) ? file : folder + published(file));
  const get = <T>(file: string, read: (response: Response) => Promise<T>): Promise<T> =>
    persist(async () => {
      const response = await fetch(address(file));
      if (!response.ok) throw new Error(`${address(file)}: status ${response.status}`);
      return read(response);
    });
  return {
    address,
    json: file => get(file, response => response.json() as Promise<unknown>),
    async image(file) {
      const begun = early[file];
      early[file] = undefined;
      const image = await begun?.catch(() => undefined);
      if (image) return image;
      return get(file, async response => {
        // Chromium fails to give the blob of a file that the page is still preloading.
        const blob = new Blob([await response.arrayBuffer()]);
        return createImageBitmap(blob, { premultiplyAlpha: 'premultiply' });
      });
    },
  };
}
