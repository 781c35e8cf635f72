/** Most pixels that the screen's width is drawn with; more would only cost time. */
export const MAX_PIXELS = 1200;

/** How the game wants its context of WebGL. */
export const CONTEXT: WebGLContextAttributes = {
  alpha: false,
  antialias: false,
  stencil: true,
  powerPreference: 'high-performance',
};

/** What the page fetches while the program is on its way. */
export interface FirstFiles {
  /** Unpacked, by the names that the bundles give them. */
  firstImages?: Record<string, Promise<ImageBitmap> | undefined>;
  /** The part of the program that comes next. */
  nextCode?: { address: string; coming: Promise<unknown> };
}

/** Files for the page, relative to it. */
export interface PageFiles {
  /** The loading screen's images, each with the one of half its size. */
  images: [file: string, half?: string][];
  /** The one of them that is a whole picture: it shows behind the title until the game draws. */
  scene: string | undefined;
  nextCode: string | undefined;
}

/**
 * What the page does before the program is there: the build puts the source of this function into its head, so it is
 * self-contained, and browsers that cannot read the program can read this.
 */
export function openPage(files: PageFiles, maxPixels: number, wishes: object): void {
  // Whatever is missing or fails before the first picture, only the page can say. The game's picture lies over it.
  const tell = (text: string) => {
    const button = document.querySelector<HTMLElement>('.retry');
    if (!button) return;
    button.textContent = text;
    button.hidden = false;
    // While files were missing, the browser may have kept something else under their names.
    button.onclick = () => {
      const files = document.querySelectorAll<HTMLScriptElement | HTMLLinkElement>(
        '[type=module][src],[rel=modulepreload]',
      );
      const renewed = [...files].map(file => fetch('src' in file ? file.src : file.href, { cache: 'reload' }));
      const patience = new Promise(resolve => setTimeout(resolve, 5000));
      void Promise.race([Promise.all(renewed).catch(() => {}), patience]).then(() => location.reload());
    };
  };
  const offerReload = () => tell('加载失败，点此重试');
  addEventListener(
    'error',
    ({ target, error }) => {
      if (error instanceof SyntaxError) tell('浏览器版本过低，请更新后重试');
      else if (target === window || target instanceof HTMLScriptElement) offerReload();
    },
    true,
  );
  addEventListener('unhandledrejection', offerReload);

  // Images of half the size are for slow networks, and for screens that show less than 0.7 pixels for a unit of the
  // design: whole desktop monitors, while phones show 1 or more.
  const { connection } = navigator as { connection?: { effectiveType?: string } };
  const isSlow = /2g|3g/.test(connection?.effectiveType ?? '');
  const few = isSlow || Math.min(screen.width / 750, screen.height / 1624) * devicePixelRatio < 0.7;
  const show = (scene: Blob) => {
    if (innerWidth > innerHeight) return;
    const { style } = document.body;
    // The page's colours stay below it: while browsers unpack a background, they show what lies there.
    const colours = getComputedStyle(document.body).backgroundImage;
    style.background = `url(${URL.createObjectURL(scene)}) bottom / auto max(100%, 216.5vw), ${colours}`;
    performance.mark('page-picture');
  };
  // Some hosts answer with the page when a file is missing.
  const read = (answer: Response) => {
    const isFile = answer.ok && !/html/.test(answer.headers.get('Content-Type') ?? '');
    return isFile ? answer.blob() : Promise.reject(new Error(`status ${answer.status}`));
  };
  const firstImages: FirstFiles['firstImages'] = {};
  for (const [file, half] of files.images) {
    const image = fetch(`./bundles/${few && half ? half : file}`)
      .then(read)
      .then(blob => {
        if (file === files.scene) show(blob);
        return createImageBitmap(blob, { premultiplyAlpha: 'premultiply' });
      });
    // The engine asks again.
    image.catch(() => {});
    firstImages[file] = image;
  }
  Object.assign(globalThis, { firstImages } satisfies FirstFiles);

  // While the program is being read, the line brings its next part.
  if (files.nextCode) {
    const address = new URL(files.nextCode, location.href).href;
    const coming = Promise.all(Object.values(firstImages))
      .then(() => fetch(address))
      .then(read);
    coming.catch(() => {});
    Object.assign(globalThis, { nextCode: { address, coming } } satisfies FirstFiles);
  }

  // Opening WebGL takes a while: it begins behind the first picture of the page. The size is the one that the program
  // will want.
  requestAnimationFrame(() =>
    setTimeout(() => {
      const canvas = document.querySelector('canvas');
      if (!canvas) return;
      const density = Math.min(devicePixelRatio, Math.max(1, maxPixels / innerWidth));
      canvas.width = Math.round(innerWidth * density);
      canvas.height = Math.round(innerHeight * density);
      canvas.getContext('webgl2', wishes);
    }),
  );
}
