import type { Properties, serverproto } from '../../src/net/schema';
import type { Request } from '../game/requests';

/** What clients ask for when they enter the game, for features that have nothing yet: a success without content. */
export const stubRequests: Request[] = [];

/** The start-up records of features that nobody can play yet. A field that a feature fills is not taken from here. */
export function stubStartup(): Properties<serverproto.SCStartupInfoNtf> {
  return {};
}
