import type { EditBox, game as Game } from '../../src/engine';
import type { Inspector } from '../../src/game/testing/inspector';

/**
 * A player inside the page, where every frame is drawn as for any other, for measurements; self-contained, since it
 * gets there as source text. All times are milliseconds.
 */
export function visitor(game: typeof Game, screen: Inspector) {
  const shown = (path: string) => screen.findAll(path)[0];
  const until = async (met: () => unknown) => {
    const end = game.time + 60_000;
    while (!met()) {
      if (game.time > end) throw new Error(`Waited in vain for ${met}`);
      await game.nextFrame();
    }
  };
  /** Gives the time at which the finger is lifted. */
  const tap = async (path: string) => {
    await until(() => shown(path) && !screen.obstacle(shown(path)!) && !screen.isUnseen(shown(path)!));
    const { x, y } = screen.centre(shown(path)!);
    game.touch.start(1, x, y);
    const time = game.time;
    game.touch.end(1, x, y);
    return time;
  };

  return {
    tap,
    /** Writes into the login form and sends it off. */
    async signIn(account: string): Promise<void> {
      for (const [name, text] of Object.entries({ account, password: 'secret' })) {
        shown(`loginFrom/${name}`)!.get<EditBox>('EditBox')!.enter(text);
      }
      await tap('btn_sdkUser');
    },
    /** Until nothing is missing on the screen any more; `arrivals` are those of the engine. */
    complete: (arrivals: { lacking: number }) => until(() => !arrivals.lacking && !screen.lackingPictures().length),
    /** From the tap on "enter", after a glance at the login screen, until that has faded from the main screen. */
    async enter(glance: number): Promise<number> {
      await until(() => shown('UI_Notice'));
      await game.wait(glance);
      await tap('UI_Notice/btn_close');
      const login = shown('UI_Login')!;
      const tapped = await tap('loginBtn');
      await until(() => !login.activeInHierarchy);
      if (!shown('UI_Main')) throw new Error('The main screen is not shown');
      return game.time - tapped;
    },
    /** From the tap on a button until there is something of the window's page to see, and until there is the window. */
    async open(button: string, window: string): Promise<{ answered: number; opened: number }> {
      const tapped = await tap(button);
      await until(() => shown(`Page_${window}`)?.children.some(part => part.active));
      const answered = game.time - tapped;
      await until(() => shown(window));
      return { answered, opened: game.time - tapped };
    },
    /** Closes all windows, the topmost first. */
    async close(): Promise<void> {
      while (shown('btn_close')) {
        const button = screen.findAll('btn_close').at(-1)!;
        await until(() => !button.activeInHierarchy || !screen.obstacle(button));
        const { x, y } = screen.centre(button);
        game.touch.start(1, x, y);
        game.touch.end(1, x, y);
        await game.wait(400);
      }
    },
  };
}
