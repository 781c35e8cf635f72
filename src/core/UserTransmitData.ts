import { ETransmitDataKey, SDK_REPORT_MSG } from './Enums';
import { EventMgr } from './EventMgr';
import { logger } from './Logger';

/** What the player has already seen: short texts that the server keeps, so that they follow the role to any device. */
export class UserTransmitData {
  /**
   * Reads (`opt` 1) or writes (`opt` 2) one text on the server. Gives the reply's text;
   * rejects with the server's code, or with 0 when no answer came. Set by the socket client.
   */
  static transmit: (key: string, value: string, opt: 1 | 2) => Promise<string> = () => Promise.reject(0);

  static datas = new Map<string, string>();

  /** Not empty once the first breakdown of a piece of equipment was reported to the analytics. */
  static s_IsDecompareEqiupFirst: string | undefined;

  /** Keys for which no answer has come. */
  private static readonly missing = new Set<string>();

  /** Keys of texts that were written into a lost connection. */
  private static readonly unsaved = new Set<string>();

  /** Reads the texts of the role that enters the game. Ends in any case; a text that could not be read is absent. */
  static async init(): Promise<void> {
    const { datas, missing, unsaved } = UserTransmitData;
    const { WATCHED_STORYID, WATCHED_DRAMA, WATCHED_TRACK, WATCHED_DAYLABOR } = ETransmitDataKey;
    datas.clear();
    missing.clear();
    unsaved.clear();
    for (const key of [WATCHED_STORYID, WATCHED_DRAMA, WATCHED_TRACK, WATCHED_DAYLABOR]) missing.add(key);
    await UserTransmitData.catchUp();
    logger.log('UserTransmitData inited');
  }

  /** Writes and reads again what was lost with the connection. Called when it is back. */
  static async catchUp(): Promise<void> {
    const { datas, missing, unsaved } = UserTransmitData;
    for (const key of unsaved) UserTransmitData.save(key, datas.get(key)!);
    await Promise.all([...missing].map(UserTransmitData.request));
    UserTransmitData.s_IsDecompareEqiupFirst = UserTransmitData.get(ETransmitDataKey.WATCHED_TRACK);
  }

  /** Reads one text again. */
  static async request(key: string): Promise<void> {
    try {
      UserTransmitData.datas.set(key, await UserTransmitData.transmit(key, '', 1));
      UserTransmitData.missing.delete(key);
    } catch (code) {
      logger.warn(`The server refused to give ${key}`, code);
      if (typeof code === 'number' && code !== 0) UserTransmitData.missing.delete(key);
    }
  }

  /** False while the server has not answered for the key: then an absent text does not mean "not seen yet". */
  static known(key: string): boolean {
    return !UserTransmitData.missing.has(key);
  }

  /** The text, or nothing when the server refused it. */
  static get(key: string): string | undefined {
    return UserTransmitData.datas.get(key);
  }

  /** Keeps the text here at once and on the server soon. */
  static save(key: string, value: string): void {
    UserTransmitData.datas.set(key, value);
    UserTransmitData.missing.delete(key);
    UserTransmitData.unsaved.delete(key);
    UserTransmitData.transmit(key, value, 2).catch(code => {
      logger.warn(`The server did not keep ${key}`, code);
      if (!code) UserTransmitData.unsaved.add(key);
    });
  }

  /** Reports the first breakdown of a piece of equipment, once for each role. */
  static DecompareEqiupFirst(): void {
    if (UserTransmitData.s_IsDecompareEqiupFirst || !UserTransmitData.known(ETransmitDataKey.WATCHED_TRACK)) return;
    UserTransmitData.s_IsDecompareEqiupFirst = 'false';
    EventMgr.Instance.GameEvent.Dispatch(SDK_REPORT_MSG.track_play, true);
    UserTransmitData.save(ETransmitDataKey.WATCHED_TRACK, 'false');
  }
}
