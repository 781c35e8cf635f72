import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { CHAT_MSG, EChatChannel, EChatContentType, EChatSettingAutoPop, EUnlockId } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { player } from '../../data/player';
import { EditBox, Label, register, Sprite, type TouchInfo } from '../../engine';
import { Tip } from '../../ui/feedback/Tip';
import { showTips } from '../../ui/feedback/tips';
import { checkForbiddenWords } from '../../ui/forbiddenWords';
import { InfiniteList, type InfiniteListDelegate } from '../../ui/lists/InfiniteList';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_GuildData } from '../guild/GuildData';
import { filterInput } from '../guild/textFields';
import { isWithin } from '../touches';
import { ChatChannel } from './ChatChannel';
import { type ChatRecord, G_ChatData } from './ChatData';
import { ChatEmojiChoose, type Emoji } from './ChatEmojiChoose';
import { ChatItem } from './ChatItem';
import { chatText } from './chatRules';

const tabs = [
  { channel: EChatChannel.WORLD, node: 'chat_channel_world', title: 'txt_chat_tab_world' },
  { channel: EChatChannel.GUILD, node: 'chat_channel_guild', title: 'txt_chat_tab_guild' },
] as const;

/** The messages of one channel, and the field to write in. */
export class UI_Chat extends PopWindow implements InfiniteListDelegate {
  static {
    register(UI_Chat, 'UI_Chat');
  }

  private m_choosedChannel: EChatChannel | undefined;
  private m_chatList: readonly ChatRecord[] = [];
  /** What the send button shows: seconds of the cooldown, or nothing. */
  private secondsShown: number | undefined;

  private get input(): EditBox {
    return this.part('editbox_content', EditBox);
  }

  override InitUI(): void {
    super.InitUI();

    const send = () => this.ask(() => this.sendText());
    this.bindTouchEnd('btn_send', send);
    // On an empty line the key only puts a phone's keyboard away.
    this.input.events.on('returned', text => {
      if (text) void send();
    });
    this.bindTouchEnd('btn_emoji', this.showEmoji);
    this.bindTouchEnd('btn_setting_auto_pop_on', () => this.setAutoPop(EChatSettingAutoPop.ON));
    this.bindTouchEnd('btn_setting_auto_pop_off', () => this.setAutoPop(EChatSettingAutoPop.OFF));
    filterInput(this.input, text => G_ChatData.checkChatContent(text));
    this.node.capture('touch-end', ({ target }: TouchInfo) => {
      if (!isWithin(target, 'root_emoji_list')) this.part('root_emoji_choose').active = false;
    });
    const redraw = (channel: EChatChannel) =>
      this.__hasShowed__ && channel === this.m_choosedChannel && this.showContent();
    this.on(CHAT_MSG.ON_NEW_CHAT, redraw);
    this.on(CHAT_MSG.ON_CHAT_LIST, redraw);
    this.part('root_list', InfiniteList).Init(this);
  }

  override async Show(channel = EChatChannel.WORLD): Promise<void> {
    await super.Show(channel);
    if (!this.valid) return;
    this.m_choosedChannel = undefined;
    this.part('root_emoji_choose').active = false;
    this.showAutoPop();
    for (const tab of tabs) {
      const widget = this.part(tab.node, ChatChannel);
      widget.CallBack = () => this.switchTo(tab.channel);
      void widget.Show(tab.channel);
    }
    this.switchTo(channel);
    if (!this.m_choosedChannel) this.switchTo(EChatChannel.WORLD);
  }

  override update(seconds: number): void {
    super.update(seconds);
    G_ChatData.tickChatCD();
    const left = this.m_choosedChannel && G_ChatData.getChatCD(this.m_choosedChannel);
    const shown = left && Math.max(0, Math.ceil(left / 1000));
    const cooling = shown !== undefined;
    const ready = !cooling && player.isFunUnlock(EUnlockId.chat) && this.input.text.trim();
    this.part('btn_send').first(Sprite)!.grey = !ready;
    if (shown === this.secondsShown) return;
    this.secondsShown = shown;
    this.part('txt_send', Label).text = i18nLanguage('txt_chat_send') + (cooling ? `(${shown})` : '');
  }

  // The list

  GetCellNumber(): number {
    return this.m_chatList.length;
  }

  GetCellData(index: number): ChatRecord | undefined {
    return this.m_chatList[index];
  }

  /** Each record is measured once, on a cell that nobody sees. */
  GetCellSize(index: number): number {
    const record = this.m_chatList[index]!;
    const known = G_ChatData.getChatCellSize(record.uniqueId);
    if (known) return known;
    const template = this.part('template', ChatItem);
    template.UpdateContent(record);
    G_ChatData.setChatCellSize(record.uniqueId, template.GetItemSize());
    return template.GetItemSize();
  }

  private switchTo(channel: EChatChannel): void {
    if (channel === EChatChannel.GUILD && !G_GuildData.__selfGuildId__) {
      void showTips('txt_chat_channel_no_guild');
      return;
    }
    if (channel === this.m_choosedChannel) return;
    this.m_choosedChannel = channel;
    for (const tab of tabs) {
      this.part(tab.node, ChatChannel).OnSwitch(channel);
      if (tab.channel === channel) this.part('txt_title', Label).text = i18nLanguage(tab.title);
    }
    this.showContent();
  }

  private showContent(): void {
    const channel = this.m_choosedChannel!;
    const list = this.part('root_list', InfiniteList);
    this.m_chatList = G_ChatData.getChatData(channel);
    this.part('root_empty').active = G_ChatData.isKnown(channel) && this.m_chatList.length === 0;
    list.node.active = this.m_chatList.length > 0;
    list.Reload(true);
    list.ScrollToCell(0, 0);
    G_ChatData.setMessageUnReadCount(channel);
  }

  // Sending

  private async sendText(): Promise<void> {
    if (!G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.chat)) return;
    const { input } = this;
    const line = input.text;
    const typed = chatText(line);
    if (!typed) throw new Tip('txt_chat_content_empty');
    const text = G_ChatData.checkChatContent(typed) ?? typed;
    const channel = this.m_choosedChannel!;
    if (!(await checkForbiddenWords(text))) return;
    await send(channel, EChatContentType.NORMAL, text);
    // The next line may have been begun meanwhile.
    if (this.valid && input.text === line) input.text = '';
  }

  private showEmoji(): void {
    const holder = this.part('root_emoji_choose');
    const chooser = this.part('chat_emoji_choose', ChatEmojiChoose);
    holder.active = true;
    chooser.CallBack = emoji => {
      holder.active = false;
      const { Id } = emoji as Emoji;
      void this.ask(() => send(this.m_choosedChannel!, EChatContentType.EMOJI, String(Id)), { key: Id });
    };
    void chooser.Show();
  }

  // The setting

  private setAutoPop(setting: EChatSettingAutoPop): void {
    G_ChatData.setSettingAutoPop(setting);
    this.showAutoPop();
  }

  private showAutoPop(): void {
    const on = G_ChatData.getSettingAutoPop() === EChatSettingAutoPop.ON;
    this.part('btn_setting_auto_pop_on').active = !on;
    this.part('btn_setting_auto_pop_off').active = on;
  }
}

async function send(channel: EChatChannel, style: EChatContentType, text: string): Promise<void> {
  await G_ChatData.requestSendChat(channel, style, text);
  void showTips('txt_chat_send_success');
}
