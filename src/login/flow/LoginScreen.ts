import type { Progress } from '../../engine';
import type { Notice } from '../notices/notices';

/** Where the player stands on the flow. The login page shows what belongs to it. */
export type LoginStage =
  /** Nothing but the background. */
  | 'hidden'
  /** The platform or the account service is being asked who the player is. */
  | 'signingIn'
  /** The form for account and password is open; see `LoginFlow.form`. */
  | 'form'
  /** Nobody could be signed in: a button starts again. */
  | 'signInFailed'
  /** The tables or the list of servers are on their way. */
  | 'loadingTables'
  /** The chosen server and the button that enters it. */
  | 'servers'
  | 'connecting'
  /** The loading bar. */
  | 'loading'
  /** The role is on its way. */
  | 'waiting'
  | 'entered';

/** What the flow needs of the login page. Every promise has to end, even when the player closes something. */
export interface LoginScreen {
  show(stage: LoginStage): void;
  progress(percent: number, text: string): void;
  /** A message with one button; ends when it is closed. */
  confirm(text: string): Promise<void>;
  showNotices(notices: Notice[]): void;
  /** What the main screen needs, in two steps. */
  preloads: readonly [(progress: Progress) => Promise<unknown>, (progress: Progress) => Promise<unknown>];
  /** Opens the guide overlay, the adventure field and the main screen, and closes the login page. */
  openGame(): Promise<unknown>;
}
