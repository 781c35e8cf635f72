import { makeData } from '../../core/DataMgr';
import { ELocalStorage } from '../../core/ELocalStorage';
import {
  CHAT_MSG,
  COMMON_MSG,
  Common_Quality_Frame_Color,
  DATA_CHANGE,
  EChatChannel,
  EChatContentType,
  EChatSettingAutoPop,
  EGlobalId,
} from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { LocalStorage } from '../../core/LocalStorage';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { SingleBase } from '../../core/SingleFactory';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import { fonts } from '../../engine';
import { request } from '../../net/request';
import { CMD, serverproto } from '../../net/schema';
import { G_PetData } from '../../pet/PetData';
import { showFailure } from '../../ui/feedback/failure';
import { Tip } from '../../ui/feedback/Tip';
import { showTips } from '../../ui/feedback/tips';
import { supplyRedPoints } from '../../ui/redpoint/checks';
import { truncateString } from '../../ui/text/displayLength';
import { G_GuildData } from '../guild/GuildData';
import { isTooLong, type PetShare, petShareText, TEXT_LIMIT } from './chatRules';

/** A stored message. The text of a pet share is our own markup; every other text is as the player wrote it. */
export interface ChatRecord {
  uniqueId: string;
  message: serverproto.ChatMessageDetail;
  petShare?: PetShare;
}

/** The recent messages of both channels, their unread counts and cooldowns, and sending. */
export class ChatData extends SingleBase {
  readonly __chatStringLenLimit__ = TEXT_LIMIT;

  /** Oldest first. */
  private readonly m_chatData = new Map<EChatChannel, ChatRecord[]>();
  /** Heights of cells by `uniqueId`. */
  private readonly m_chatContentSize = new Map<string, number>();
  /** The version of the fonts that those sizes are for. */
  private measuredWith = 0;
  private m_uniqueId = 0;
  /** Server milliseconds at which a channel takes the next message. */
  private readonly m_chatCD = new Map<EChatChannel, number>();
  private readonly m_messageUnReadCount = new Map<EChatChannel, number>();
  /** The guild whose channel was last asked for. */
  private guildId: string | undefined;

  get __chatMessageLimit__(): number {
    return Number(TableHelper.getGlobalValue(EGlobalId.chatMessagesPerChannel));
  }

  /** Seconds. */
  get __chatCD__(): number {
    return Number(TableHelper.getGlobalValue(EGlobalId.chatPauseSeconds));
  }

  override init(): void {
    const { NetEvent, GameEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_CHAT_MESSAGE_NTF, this.onMessage, this);
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    GameEvent.Register(COMMON_MSG.DATA_CHANGE, this.onDataChange, this);
  }

  override clear(): void {
    this.clearChatData();
    this.m_chatCD.clear();
    this.m_messageUnReadCount.clear();
    this.guildId = undefined;
  }

  // The setting

  getSettingAutoPop(): EChatSettingAutoPop {
    const stored = LocalStorage.get(ELocalStorage.STORAGE_CHAT_AUTO_POP);
    if (stored === EChatSettingAutoPop.OFF || stored === EChatSettingAutoPop.ON) return stored;
    this.setSettingAutoPop(EChatSettingAutoPop.ON);
    return EChatSettingAutoPop.ON;
  }

  setSettingAutoPop(setting: EChatSettingAutoPop): void {
    LocalStorage.set(ELocalStorage.STORAGE_CHAT_AUTO_POP, setting);
  }

  // Messages

  /** Without a channel, all of them. */
  clearChatData(channel?: EChatChannel): void {
    for (const one of channel ? [channel] : [...this.m_chatData.keys()]) {
      for (const { uniqueId } of this.getChatData(one)) this.m_chatContentSize.delete(uniqueId);
      this.m_chatData.delete(one);
    }
  }

  getChatData(channel: EChatChannel): readonly ChatRecord[] {
    return this.m_chatData.get(channel) ?? [];
  }

  /** Whether the channel's messages have come. */
  isKnown(channel: EChatChannel): boolean {
    return this.m_chatData.has(channel);
  }

  getLastChatData(channel: EChatChannel): ChatRecord | undefined {
    return this.getChatData(channel).at(-1);
  }

  /** Stores a message. Gives nothing for a pet share that cannot be read, which is dropped. */
  setChatData(channel: EChatChannel, message: serverproto.ChatMessageDetail): ChatRecord | undefined {
    const record: ChatRecord = { uniqueId: String(++this.m_uniqueId), message };
    if (message.info?.style === EChatContentType.PET_SHARE) {
      const share = this.parsePetShareContent(message.info.message);
      const kind = share && TableHelper.getConfig('PetCfg', share.rolePet.pet?.[share.id]?.configId);
      if (!kind) return undefined;
      record.petShare = share;
      // The link names the record: received text never becomes markup.
      message.info.message = i18nLanguage('txt_chat_content_type_pet_share', {
        name: kind.Name,
        color: Common_Quality_Frame_Color[kind.Quality] ?? Common_Quality_Frame_Color[5]!,
        param: record.uniqueId,
      });
    }
    const records = [...this.getChatData(channel), record];
    for (const { uniqueId } of records.splice(0, records.length - this.__chatMessageLimit__)) {
      this.m_chatContentSize.delete(uniqueId);
    }
    this.m_chatData.set(channel, records);
    return record;
  }

  parsePetShareContent(text: string): PetShare | undefined {
    try {
      const { id, rolePet } = JSON.parse(text);
      if (!Number.isInteger(id) || !Number.isInteger(rolePet?.pet?.[id]?.configId)) return undefined;
      // Through the wire format, which fails on a field of the wrong type and fills in the missing ones.
      const { RolePet } = serverproto;
      return { id, rolePet: RolePet.decode(RolePet.encode(RolePet.create(rolePet)).finish()) };
    } catch (error) {
      logger.warn('A shared pet cannot be read', error);
      return undefined;
    }
  }

  getChatCellSize(uniqueId: string): number | undefined {
    if (this.measuredWith !== fonts.version) this.m_chatContentSize.clear();
    this.measuredWith = fonts.version;
    return this.m_chatContentSize.get(uniqueId);
  }

  setChatCellSize(uniqueId: string, height: number): void {
    this.m_chatContentSize.set(uniqueId, height);
  }

  /** The text cut to its limit; nothing when it is short enough. */
  checkChatContent(text: string): string | undefined {
    return isTooLong(text.trim()) ? truncateString(text.trim(), TEXT_LIMIT) : undefined;
  }

  // Cooldowns

  /** Milliseconds left. Negative once the end has passed, until `tickChatCD` clears it. */
  getChatCD(channel: EChatChannel): number | undefined {
    const end = this.m_chatCD.get(channel);
    return (end && end - TimeMgr.Instance.serverTime) || undefined;
  }

  startChatCD(channel: EChatChannel): void {
    this.m_chatCD.set(channel, TimeMgr.Instance.serverTime + 1000 * this.__chatCD__);
  }

  tickChatCD(): void {
    for (const [channel, end] of this.m_chatCD) if (end < TimeMgr.Instance.serverTime) this.m_chatCD.delete(channel);
  }

  // Unread messages

  getMessageUnReadCount(channel: EChatChannel): number | undefined {
    return this.m_messageUnReadCount.get(channel);
  }

  /** Adds to the count; without a number, all is read. */
  setMessageUnReadCount(channel: EChatChannel, more?: number): void {
    if (more === undefined) this.m_messageUnReadCount.delete(channel);
    else this.m_messageUnReadCount.set(channel, (this.getMessageUnReadCount(channel) ?? 0) + more);
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.CHAT_MESSAGE);
  }

  rdpCheckChatChannelWorld(): boolean {
    return this.m_messageUnReadCount.has(EChatChannel.WORLD);
  }

  rdpCheckChatChannelGuild(): boolean {
    return this.m_messageUnReadCount.has(EChatChannel.GUILD);
  }

  // Requests

  /** Replaces the channel's messages. Rejects with a `Refusal`. */
  async requestChatMessages(channel: EChatChannel): Promise<void> {
    if (channel === EChatChannel.GUILD) this.guildId = G_GuildData.__selfGuildId__;
    const { message } = await request('CHAT_MESSAGE_LIST', { channel });
    this.clearChatData(channel);
    this.m_chatData.set(channel, []);
    for (const one of message.slice(-this.__chatMessageLimit__)) this.setChatData(channel, one);
    EventMgr.Instance.GameEvent.Dispatch(CHAT_MSG.ON_CHAT_LIST, channel);
  }

  /** Rejects with a `Refusal`, or with a `Tip` during the cooldown. The message comes back as a notice. */
  async requestSendChat(channel: EChatChannel, style: EChatContentType, text: string): Promise<void> {
    if ((this.getChatCD(channel) ?? -1) >= 0) throw new Tip('txt_chat_cd_tips');
    await request('SEND_CHAT_MESSAGE', { channel, message: { style, message: text } });
    this.startChatCD(channel);
  }

  /** Shows one of the player's pets in the world channel. A tip tells how it went; never rejects. */
  async sharePet(petId: number): Promise<void> {
    const rolePet = G_PetData.getRolePet();
    if (!rolePet?.pet[petId]) return;
    try {
      await this.requestSendChat(EChatChannel.WORLD, EChatContentType.PET_SHARE, petShareText(petId, rolePet));
      void showTips('txt_share_success');
    } catch (error) {
      showFailure(error);
    }
  }

  // Notices

  private onMessage({ channel, message }: serverproto.SCChatMessageNtf): void {
    const record = message && this.setChatData(channel, message);
    if (!record) return;
    this.setMessageUnReadCount(channel, 1);
    EventMgr.Instance.GameEvent.Dispatch(CHAT_MSG.ON_NEW_CHAT, channel, record);
  }

  /** The role comes again after a lost connection, which may have taken messages with it. */
  private onStartup(): void {
    if (!this.m_chatData.size) return;
    this.fetchAgain(EChatChannel.WORLD);
    this.fetchAgain(EChatChannel.GUILD);
  }

  /** Another guild has another channel. */
  private onDataChange(kind: DATA_CHANGE): void {
    if (kind !== DATA_CHANGE.GUILD_DATA || this.guildId === G_GuildData.__selfGuildId__) return;
    this.clearChatData(EChatChannel.GUILD);
    this.setMessageUnReadCount(EChatChannel.GUILD);
    this.fetchAgain(EChatChannel.GUILD);
  }

  private fetchAgain(channel: EChatChannel): void {
    this.requestChatMessages(channel).catch(error => logger.warn('The chat was not fetched again', error));
  }
}

export const G_ChatData = makeData('ChatData', ChatData);

supplyRedPoints({
  CHAT: () => G_ChatData.rdpCheckChatChannelWorld() || G_ChatData.rdpCheckChatChannelGuild(),
  CHAT_CHANNEL_WORLD: () => G_ChatData.rdpCheckChatChannelWorld(),
  CHAT_CHANNEL_GUILD: () => G_ChatData.rdpCheckChatChannelGuild(),
});
