import type { arrangeNow, Display, game as Game } from '../../src/engine';
import type { Inspector } from '../../src/game/testing/inspector';

/**
 * The driver's end inside the page; self-contained, since it gets there as source text. Software graphics are slow,
 * so the game is drawn only for pictures, and stands still while one is taken.
 */
export function remote(game: typeof Game, screen: Inspector, arrange: typeof arrangeNow) {
  const display = game.display as Display;
  game.display = null;
  const step = game.step.bind(game);
  let frozen = false;
  game.step = seconds => {
    if (!frozen) step(seconds);
  };
  // The game's clock stands still with it. Its waits would otherwise be over after a few pictures of a film.
  const clock = Object.getOwnPropertyDescriptor(Object.getPrototypeOf(game), 'time')!.get!.bind(game);
  let stoodFor = 0;
  let frozenTime = 0;
  Object.defineProperty(game, 'time', { get: () => (frozen ? frozenTime : clock() - stoodFor) });
  const scale = () => innerWidth / game.visibleSize.width;

  return {
    /** Where a finger reaches a path, in pixels from the top left; otherwise why it does not. */
    place(path: string): { x: number; y: number } | string {
      const nodes = screen.findAll(path);
      for (const node of nodes) {
        if (screen.obstacle(node)) screen.reveal(node);
        if (screen.obstacle(node)) continue;
        if (screen.isUnseen(node)) return 'it has only just come under the finger';
        const { x, y } = screen.centre(node);
        return { x: x * scale(), y: innerHeight - y * scale() };
      }
      return nodes.map(screen.obstacle)[0] ?? 'it is not shown';
    },
    /** Presses a button of a dialog over the game, such as the stand-in cashier's. */
    press(words: string): true | string {
      const button = [...document.querySelectorAll<HTMLElement>('dialog button')].find(b => b.textContent === words);
      button?.click();
      return Boolean(button) || `no dialog has a button "${words}"`;
    },
    isShown: (path: string) => screen.findAll(path).length > 0,
    lackingPictures: screen.lackingPictures,
    /** As a frame does: what has come meanwhile is not seen before it has found its place. */
    draw(): void {
      game.startNow();
      arrange();
      display.render(game.root);
    },
    freeze(on: boolean): void {
      if (on) frozenTime = game.time;
      else stoodFor = clock() - frozenTime;
      frozen = on;
    },
    /** One frame of a frozen game. */
    step(seconds: number): void {
      frozenTime += 1000 * seconds;
      step(seconds);
    },
    /** Moves a frozen game on. */
    async advance(milliseconds: number): Promise<void> {
      for (let left = milliseconds; left > 0; left -= 20) {
        this.step(Math.min(left, 20) / 1000);
        await new Promise(resolve => setTimeout(resolve));
      }
    },
    describe(): string {
      const controls = screen.controls().map(node => {
        const path = screen.pathOf(node).split('/');
        const words = screen.texts(node).slice(0, 3).join(' ');
        const page = path.find(name => /^(UI|Scene)_/.test(name));
        return `${[...new Set([page, ...path.slice(-2)])].join('/')}${words && ` "${words}"`}`;
      });
      const hand = screen.findAll('UI_guide/hand').find(({ opacity }) => opacity);
      const { x = 0, y = 0 } = hand?.toWorld(0, 0) ?? {};
      const finger = hand && `\nfinger: ${Math.round(x * scale())} ${Math.round(innerHeight - y * scale())}`;
      const dialog = document.querySelector('dialog');
      const above = dialog && `dialog over all: ${Array.from(dialog.children, part => part.textContent).join(' | ')}\n`;
      return `${above ?? ''}texts: ${screen.texts().join(' | ')}\ncontrols: ${controls.join(', ')}${finger ?? ''}`;
    },
  };
}

export type Remote = ReturnType<typeof remote>;
