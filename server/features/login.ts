import { EServerState } from '../../src/core/Enums';
import { TABLES_VERSION } from '../../src/data/access/globalDescriptors';
import { CMD, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import type { Member } from '../game/Game';
import type { RequestContext } from '../game/RequestContext';
import { accountRequest, openRequest, refuse } from '../game/requests';
import type { Session } from '../game/Sessions';
import { createRole } from './createRole';
import { showRole } from './startup';

const {
  ERROR_OK,
  ERROR_RELOGIN,
  ERROR_ROLE_NOT_FOUND,
  ERROR_SDK_LOGIN_EXPIRE,
  ERROR_SDK_LOGIN_FAILED,
  ERROR_SERVER_ERROR,
  ERROR_SERVER_MAINTAIN,
  ERROR_ROLE_CAN_NOT_REGISTER,
  ERROR_ROLE_HAS_CREATE,
} = serverproto.ErrorCode;

/** Texts that a client may keep here, and how long one may be. */
const FLAGS = new Set([
  'SKIP_ANIM',
  'WATCHED_STORYID',
  'WATCHED_DRAMA',
  'WATCHED_TRACK',
  'WATCHED_LABOR',
  'NO_DAILY_POPUPS',
]);
const FLAG_LIMIT = 4096;
/** Letters of the longest account id. */
const ID_LIMIT = 64;
const READ = 1;
const WRITE = 2;

/** Heartbeat and clock, who may come in, and what an account has before its first role. */
export const login: Feature = {
  requests: [
    openRequest(CMD.CS_PING_REQ, CMD.SC_PING_ACK, ({ game, connection }) => {
      const roleId = connection.session?.roleId;
      if (++connection.heartbeats === connection.settlesAt && roleId) game.act(roleId, () => {});
      return { curServerTime: game.clock.now() };
    }),

    openRequest(CMD.CS_GET_SERVER_TIME_REQ, CMD.SC_GET_SERVER_TIME_ACK, ({ game: { clock } }) => ({
      serverTime: clock.now(),
      timeOffset: clock.zoneOffset,
    })),

    openRequest(CMD.CS_LOGIN_REQ, CMD.SC_LOGIN_ACK, (context, message) => {
      const { openId, platformToken, selectZone, client, restores, tables } = message;
      const { game, connection } = context;
      const zone = game.zones.get(selectZone) ?? refuse(ERROR_SERVER_ERROR);
      const check =
        openId.length > ID_LIMIT ? 'invalid' : game.accounts.checkLogin(openId, platformToken, connection.mayDebug);
      if (check !== 'ok') refuse(check === 'expired' ? ERROR_SDK_LOGIN_EXPIRE : ERROR_SDK_LOGIN_FAILED);
      if (zone.state === EServerState.MAINTAIN) refuse(ERROR_SERVER_MAINTAIN);
      const key = `${zone.id}/${openId}`;
      const member: Member = game.members.get(key) ?? { flags: {}, lastLogin: 0 };
      if (!member.roleId && zone.state !== EServerState.NONE) refuse(ERROR_ROLE_CAN_NOT_REGISTER);
      const current = game.sessions.ofRole(member.roleId ?? '');
      if (restores && current?.connection && current.client !== client) {
        connection.push(CMD.SC_KICK_OUT_NTF, { error: ERROR_RELOGIN });
        refuse(ERROR_RELOGIN);
      }
      game.members.set(key, { ...member, lastLogin: game.clock.now() });
      const session = game.sessions.open(connection, openId, zone.id, client, tables);
      if (member.roleId) enter(context, session, member.roleId);
      return {
        error: member.roleId ? ERROR_OK : ERROR_ROLE_NOT_FOUND,
        session: session.secret,
        remembers: game.replies.welcome(session, client),
        numbered: true,
        tables: game.tables.global(TABLES_VERSION),
      };
    }),

    openRequest(CMD.CS_RECONNECT_REQ, CMD.SC_RECONNECT_ACK, (context, { openId, uid, session: secret }) => {
      const { game, connection } = context;
      const roleId = String(uid);
      const session = game.sessions.ofRole(roleId);
      if (game.faults?.refuseResumes || session?.openId !== openId || session.secret !== secret) refuse(ERROR_RELOGIN);
      game.sessions.move(session, connection);
      // Notices may have been lost with the old connection.
      context.afterReply(() => showRole(game, connection, roleId));
      return { remembers: true, numbered: true, tables: game.tables.global(TABLES_VERSION) };
    }),

    accountRequest(CMD.CS_CREATE_ROLE_REQ, CMD.SC_CREATE_ROLE_ACK, (context, { jobId, invitationCode }) => {
      const { session } = context.connection;
      if (!session || session.roleId) refuse(ERROR_ROLE_HAS_CREATE);
      enter(context, session, createRole(context.game, session, jobId, invitationCode));
      return undefined;
    }),

    accountRequest(CMD.CS_TRANSMIT_DATA_REQ, CMD.SC_TRANSMIT_DATA_ACK, ({ game, connection }, { key, value, opt }) => {
      if (!FLAGS.has(key) || (opt !== READ && opt !== WRITE) || value.length > FLAG_LIMIT) refuse();
      const { zone, openId } = connection.session!;
      return game.members.change(`${zone}/${openId}`, ({ flags }) => {
        if (opt === READ) return { value: flags[key] ?? '' };
        flags[key] = value;
        return undefined;
      });
    }),
  ],
};

function enter(context: RequestContext, session: Session, roleId: string): void {
  context.game.sessions.enter(session, roleId);
  context.afterReply(() => showRole(context.game, context.connection, roleId));
}
