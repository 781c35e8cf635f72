import { E_LOG_LEVEL } from './Logger';

/**
 * What differs from one build of the game to the next. Every value can be set in the build's environment,
 * under the name given beside it; without any setting the game runs against the local game server.
 * Vite passes only names that begin with "VITE_" into the client.
 */

const environment: Record<string, unknown> = {
  ...(typeof process === 'object' ? process.env : undefined),
  ...import.meta.env,
};

/** An empty setting is none. */
function text(name: string, fallback: string): string {
  return String(environment[name] || fallback);
}

/** A text of which every character counts; an ill-formed one ends the program, since no player may get such a build. */
function checked(name: string, fallback: string, expected: string, pattern: RegExp): string {
  const value = text(name, fallback);
  // The value itself may be a key and belongs in no log.
  if (!pattern.test(value)) throw new Error(`${name} must be ${expected}, but has ${value.length} other characters`);
  return value;
}

/** Address of the local game server, which answers for every service that a build does not name. */
export const localServer = text('VITE_LOCAL_SERVER', 'http://127.0.0.1:8788');

/** Version of the installed package: four numbers. */
export const G_PACK_VERSION = checked('VITE_PACK_VERSION', '1.0.0.1', 'four numbers like "1.0.0.1"', /^\d+(\.\d+){3}$/);

/** Name of a log level. "Info" lets the socket client trace what it sends. */
export const G_PACK_LOGLV = checked(
  'VITE_PACK_LOGLV',
  'Error',
  `one of ${Object.keys(E_LOG_LEVEL).join(', ')}`,
  new RegExp(`^(${Object.keys(E_LOG_LEVEL).join('|')})$`),
) as keyof typeof E_LOG_LEVEL;

/** The publisher build that this is. "Develop" signs in with an open id and needs no publisher. */
export const G_PACK_CHANNEL = text('VITE_PACK_CHANNEL', 'Develop');

/** Only builds other than "main" enter the game by themselves once the server list is there. */
export const G_PACK_SUBCHANNEL = text('VITE_PACK_SUBCHANNEL', 'main');

/** Shows the debug button. Off unless it is set, as `npm start` does. */
export const G_PACK_GM = text('VITE_PACK_GM', 'false') === 'true';

/**
 * Where the mini-games find the bundles that have no room in their package: the folder `bundles` of the page's build.
 * Without it, the page of `npm start` has them.
 */
export const G_PACK_ASSETS_URL = text('VITE_PACK_ASSETS_URL', 'http://127.0.0.1:8787/bundles').replace(/\/*$/, '/');

export const G_PACK_SERVER_LISTURL = text('VITE_PACK_SERVER_LISTURL', `${localServer}/serverlist`);
export const G_PACK_NOTICE_URL = text('VITE_PACK_NOTICE_URL', `${localServer}/v3/notice`);

/**
 * Base addresses of the publisher's account service, the preferred one first, with spaces between them.
 * When one does not answer, the next is asked.
 */
export const G_PACK_ACCOUNT_URLS = text('VITE_PACK_ACCOUNT_URLS', localServer).split(/\s+/).filter(Boolean);

/** The publisher and the approval of the game, in two lines; shown on the login screen. */
export const G_PACK_PUBLICATION = text('VITE_PACK_PUBLICATION', '').split('\\n').join('\n');

/** Number under which the Android app was filed; shown on the login screen with a link to the register. */
export const G_PACK_FILING = text('VITE_PACK_FILING', '');

/** Address of a square picture with the QR code of the game's official account. Without it only the name is shown. */
export const G_PACK_OFFICIAL_QR_URL = text('VITE_PACK_OFFICIAL_QR_URL', '');

/** The game's number among the publisher's customers. */
export const G_PACK_CPID = text('VITE_PACK_CPID', '');

/** Unit of the rewarded videos on the chat platforms. */
export const G_PACK_AD_UNIT = text('VITE_PACK_AD_UNIT', 'None');

/**
 * Ids of the message templates by which WeChat reminds players: of the arena, the territory and the feast, with spaces
 * between them.
 */
export const G_PACK_NOTIFY_TEMPLATES = text('VITE_PACK_NOTIFY_TEMPLATES', '').split(/\s+/);

/** Handed to the platform's payment; told there when an order was paid. */
export const G_PACK_PAY_URL = text('VITE_PACK_PAY_URL', '');
export const G_PACK_SHARE_URL = text('VITE_PACK_SHARE_URL', `${localServer}/share`);

/** Base of the content server: the version record and the files of the hot update. */
export const G_PACK_CDN_VERSION_URL = text('VITE_PACK_CDN_VERSION_URL', `${localServer}/main`).replace(/\/+$/, '');

/**
 * Passphrase of the local record: 32 lower-case hexadecimal digits, the same in every build that must read
 * the records of earlier ones. A build without it makes a key of its own on each device.
 */
export const G_PACK_STORE_KEY = checked(
  'VITE_PACK_STORE_KEY',
  '',
  '32 lower-case hexadecimal digits',
  /^([0-9a-f]{32})?$/,
);

/**
 * Ed25519 public key of the hot update, 64 hexadecimal digits. With it, only updates signed by its owner are installed.
 */
export const G_PACK_UPDATE_KEY = checked('VITE_PACK_UPDATE_KEY', '', '64 hexadecimal digits', /^([0-9a-fA-F]{64})?$/);
