import type { Connection } from '../net/Connection';
import type { Game } from './Game';

/** A request of a connection that may have no role yet. */
export interface RequestContext {
  game: Game;
  connection: Connection;
  /** Runs once the reply is on its way. */
  afterReply(work: () => void): void;
}
