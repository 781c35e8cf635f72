import {
  G_PACK_CDN_VERSION_URL,
  G_PACK_CHANNEL,
  G_PACK_GM,
  G_PACK_NOTICE_URL,
  G_PACK_SERVER_LISTURL,
  G_PACK_SHARE_URL,
} from './PackDefine';

/** Whether the debug button is there. */
export const GMtools = G_PACK_GM;

export const IS_DEVELOP = G_PACK_CHANNEL === 'Develop';

/** Version of the client, shown to the player and sent with the request for the server list. */
export const GAME_VERSION = '1.7.0.6';

export const serverListUrl = G_PACK_SERVER_LISTURL;

/** Readers append further query pairs directly. */
export const noticeUrl = `${G_PACK_NOTICE_URL}?platform=Wx&sub_platform=Game_test&`;
export const shareurl = `${G_PACK_SHARE_URL}?channel=android`;
export const cdnVersionURL = G_PACK_CDN_VERSION_URL;

/** Seconds from a request to the deadline of its reply. */
export const msgTimeout = 15;

/** Seconds for which one reconnect may find no way to the server: long enough for a lift or a tunnel. */
export const tryReconnectOffLineMax = 60;

/** How many connections one reconnect may open, or wait for, in vain. */
export const tryReconnectOnLineMax = 5;

/** Seconds between two looks at the network while the host is offline. */
export const networkInterval = 1;

/** Seconds between two attempts to connect. */
export const socketInterval = 3;

/** Frames per second. */
export const FrameRate = { high: 60, middle: 45, low: 30 } as const;

/** Seconds from the end of an adventure round to the picking of dropped equipment, at adventure speed 1. */
export const equipWaitTime = 0.7;

/** Login platforms; the third possible value is the channel code. */
export const EPlatform = { VCHECK: 'VCHECK', WX: 'wx' } as const;
