import { EChatChannel, EChatContentType, EGlobalId, EUnlockId } from '../../src/core/Enums';
import { ForbiddenWordUtil } from '../../src/data/words/ForbiddenWordUtil';
import { chatText, isTooLong, petShareText } from '../../src/guild_social/chat/chatRules';
import { CMD, serverproto } from '../../src/net/schema';
import { SECOND } from '../game/calendar';
import { pick, shuffled } from '../game/chance';
import { happen } from '../game/events';
import type { Feature } from '../game/Feature';
import { part } from '../game/Role';
import { alwaysOpen, refuse, request } from '../game/requests';
import { shared } from '../game/shared';
import type { Turn } from '../game/Turn';
import type { World } from '../game/World';
import { guildLines, worldLines } from './chatLines';
import { guilds } from './guild';
import { ownPet, record as petsRecord } from './pet/state';
import { players, residentsOf } from './players';
import { isUnlocked } from './unlocks';

const { ErrorCode, TaskEvent } = serverproto;

/** Characters of a pet share as a client sends it. */
const MAX_SHARE = 20_000;
/** The chances that a resident says something on a visit, and that it is an emoji. */
const Chance = { world: 0.15, guild: 0.2, emoji: 0.15 } as const;
const LINES_AT_OPENING = 6;
/** The world channel's key, and the topic that its listeners watch. */
const WORLD = 'worldChat';

interface Content {
  style: number;
  message: string;
}

/** In the form in which clients get it. */
interface Message {
  info: Content;
  playerInfo: object;
  serverName: string;
}

/** The recent messages, oldest first: of the world, or of a guild by its id. */
const channels = shared('chatChannels', () => ({ messages: [] as Message[] }));
/** By channel: when the role may write again. */
const cooldowns = part<Record<number, number>>('chat', () => ({}));

interface Room {
  channel: EChatChannel;
  key: string;
  /** Nothing for the world channel. */
  members?: string[];
}

/** What a channel is for this player; nothing for the guild channel of one who has no guild. */
function roomOf(world: World, uid: string, channel: number): Room | undefined {
  if (channel === EChatChannel.WORLD) return { channel, key: WORLD };
  if (channel !== EChatChannel.GUILD) refuse();
  const guild = guilds.of(world, uid);
  return guild && { channel, key: guild.id, members: guild.members.map(member => member.uid) };
}

function post(world: World, { channel, key, members }: Room, uid: string, info: Content): void {
  const { tables, zones } = world.game;
  const message = { info, playerInfo: players.sender(world, uid), serverName: zones.get(world.zone)!.name };
  const stored = channels.edit(world, key);
  stored.messages = [...stored.messages, message].slice(-tables.globalNumber(EGlobalId.chatMessagesPerChannel));
  if (members) world.tellAll(members, CMD.SC_CHAT_MESSAGE_NTF, { channel, message });
  else world.tellWatchers(WORLD, CMD.SC_CHAT_MESSAGE_NTF, () => ({ channel, message }));
}

/** Of what the client sent, only the pet's id is believed. */
function rebuiltShare(turn: Turn, sent: string): string {
  if (sent.length > MAX_SHARE) refuse(ErrorCode.ERROR_CHAT_MSG_CONTENT_LIMIT);
  let id: unknown;
  try {
    id = JSON.parse(sent).id;
  } catch {
    refuse();
  }
  if (typeof id !== 'number') refuse();
  return petShareText(ownPet(turn.role, id).petId, petsRecord(turn));
}

function checkedText(turn: Turn, { style, message }: Content): string {
  if (style === EChatContentType.PET_SHARE) return rebuiltShare(turn, message);
  if (style === EChatContentType.EMOJI)
    return String((turn.game.tables.row('EmojiCfg', Number(message)) ?? refuse()).Id);
  const text = chatText(message);
  if (style !== EChatContentType.NORMAL || !text) refuse();
  if (isTooLong(text)) refuse(ErrorCode.ERROR_CHAT_MSG_CONTENT_LIMIT);
  if (ForbiddenWordUtil.findWords(text)) refuse(ErrorCode.ERROR_GUILD_NAME_SENSITIVE);
  return text;
}

/** A resident says one of the lines that nobody has said lately, or sends an emoji. */
function chatter(world: World, uid: string, channel: EChatChannel): void {
  const { random, tables } = world.game;
  const room = roomOf(world, uid, channel);
  if (!room) return;
  const lines = channel === EChatChannel.WORLD ? worldLines : guildLines;
  const lately = channels.edit(world, room.key).messages.slice(-lines.length / 2);
  const fresh = lines.filter(line => !lately.some(({ info }) => info.message === line));
  const content =
    random() < Chance.emoji
      ? { style: EChatContentType.EMOJI, message: String(pick(random, tables.rows('EmojiCfg'))!.Id) }
      : { style: EChatContentType.NORMAL, message: pick(random, fresh)! };
  post(world, room, uid, content);
}

/** The world channel of a zone and the channel of each guild. */
export const chat: Feature = {
  unlock: EUnlockId.chat,

  requests: [
    alwaysOpen(
      request(CMD.CS_CHAT_MESSAGE_LIST_REQ, CMD.SC_CHAT_MESSAGE_LIST_ACK, (turn, { channel }) => {
        const room = roomOf(turn, turn.role.id, channel);
        return { channel, message: room && channels.read(turn, room.key)?.messages };
      }),
    ),

    // It checks the function itself, for the sake of an error text that names the reason.
    alwaysOpen(
      request(CMD.CS_SEND_CHAT_MESSAGE_REQ, CMD.SC_SEND_CHAT_MESSAGE_ACK, (turn, { channel, message }) => {
        const { role, game, now } = turn;
        if (!isUnlocked(role, EUnlockId.chat)) refuse(ErrorCode.ERROR_CHAT_WORLD_ROLE_LEVEL_LIMIT);
        const room = roomOf(turn, role.id, channel) ?? refuse(ErrorCode.ERROR_GUILD_NOT_IN_GUILD);
        if (now < (cooldowns(role)[channel] ?? 0)) refuse(ErrorCode.ERROR_CHAT_MSG_INTER_TIME_LIMIT);
        cooldowns(role)[channel] = now + game.tables.globalNumber(EGlobalId.chatPauseSeconds) * SECOND;
        const sent = message ?? refuse();
        post(turn, room, role.id, { style: sent.style, message: checkedText(turn, sent) });
        happen(turn, TaskEvent.Chat_Message_Count);
        return undefined;
      }),
    ),
  ],

  // Not before the role was shown: what was said until then comes with the list.
  afterStartup: turn => turn.watch(WORLD, Number.POSITIVE_INFINITY),

  populate(world) {
    const early = shuffled(world.game.random, residentsOf(world, EUnlockId.chat)).slice(0, LINES_AT_OPENING);
    for (const { uid } of early) chatter(world, uid, EChatChannel.WORLD);
  },

  live(world, { uid }) {
    if (world.game.random() < Chance.world) chatter(world, uid, EChatChannel.WORLD);
    if (world.game.random() < Chance.guild) chatter(world, uid, EChatChannel.GUILD);
  },
};
