import { G_TimerData } from '../core/TimerData';
import { UserTransmitData } from '../core/UserTransmitData';
import { CMD, serverproto } from './schema';
import { WsMgr } from './WsMgr';

/** The connection to the game server. */
export const WS = WsMgr.Instance;

/**
 * Reads (`opt` 1) or writes (`opt` 2) a short text that the server keeps for the role. Gives the reply's text;
 * rejects with the server's code, or with 0 when no answer came.
 */
export async function transmitData(key: string, value: string, opt: 1 | 2): Promise<string> {
  const request = serverproto.CSTransmitDataReq.create({ key, value, opt });
  const reply = await WS.sendMsg(CMD.CS_TRANSMIT_DATA_REQ, request, CMD.SC_TRANSMIT_DATA_ACK, () => {});
  if (reply?.error !== serverproto.ErrorCode.ERROR_OK) return Promise.reject(reply?.error ?? 0);
  return reply.value;
}

UserTransmitData.transmit = transmitData;
G_TimerData.fetchClock = () => WS.sendMsg(CMD.CS_GET_SERVER_TIME_REQ, null, CMD.SC_GET_SERVER_TIME_ACK, () => {});
