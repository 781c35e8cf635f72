import { CHAT_MSG, type EChatChannel, EChatContentType, EChatSettingAutoPop } from '../../core/Enums';
import { EmojiCFGUtils } from '../../data/access/tableUtils';
import { escapeText, Mask, prefab, RichText as Rich, register, stopTweens, tween } from '../../engine';
import { colors, RichText } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { displayLength, truncateString } from '../../ui/text/displayLength';
import { UIbase } from '../../ui/window/UIbase';
import { type ChatRecord, G_ChatData } from './ChatData';

/** The height of the strip, and so of each bubble. */
export const stripHeight = 40;
/** Seconds: a slide, and how long a bubble stays at least. */
const slideTime = 0.3;
const stayTime = 1;
/** Between a bubble and each end of the strip. */
export const bubbleMargin = 6;
/** Length units of a bubble with its sender's name. What is wider than that many letters, such as emoji, shrinks. */
const bubbleLimit = 38;
/** Of a flood, only the newest messages wait for their turn. */
const queueLimit = 10;

function plainText({ message: { info }, petShare }: ChatRecord): string {
  const text = info?.message ?? '';
  if (info?.style === EChatContentType.EMOJI) return EmojiCFGUtils.getCFGById(Number(text))?.Dec ?? '';
  return petShare ? text.replace(/<[^>]*>/g, '') : text;
}

/** One message as a short line. */
export class ChatAutoPopItem extends UIbase {
  static {
    register(ChatAutoPopItem, 'ChatAutoPopItem');
  }

  /** Seconds that it has been in view; nothing before that. */
  private m_timer: number | undefined;

  get hasStayed(): boolean {
    return (this.m_timer ?? 0) > stayTime;
  }

  override async Show(record: ChatRecord): Promise<void> {
    const name = `【${record.message.playerInfo?.nickName ?? ''}】`;
    const room = bubbleLimit - displayLength(name);
    const text = plainText(record);
    const content = displayLength(text) > room ? `${truncateString(text, room)}...` : text;
    this.node.get(Rich)!.text = `<color=#008aff>${escapeText(name)}</color>${escapeText(content)}`;
  }

  StartTickTimer(): void {
    this.m_timer ??= 0;
  }

  MoveUp(): Promise<boolean> {
    return tween(this.node).by(slideTime, { y: stripHeight }, 'cubicOut').done;
  }

  override update(seconds: number): void {
    if (this.m_timer !== undefined) this.m_timer += seconds;
  }
}

const bubbleLayout = prefab(() => (
  <RichText
    name="chat_autopop_item"
    use={ChatAutoPopItem}
    size={22}
    color={colors.ink}
    ax={0}
    h={30}
    fit="shrink"
    align="left"
  />
));

/** The button that opens the chat, beside a strip through which new messages of both channels roll. */
export class ChatEntrace extends UIbase {
  static {
    register(ChatEntrace, 'ChatEntrace');
  }

  private m_defaultChatChannel: EChatChannel | undefined;
  private m_chatList: ChatRecord[] = [];
  private m_isAnim = false;

  override InitUI(): void {
    this.bindTouchEnd('btn_entrace', this.openChat);
    this.bindTouchEnd('root_chat', this.openChat);
    this.on(CHAT_MSG.ON_NEW_CHAT, (_channel: EChatChannel, record: ChatRecord) => this.queue(record));
    this.on(
      CHAT_MSG.ON_CHAT_LIST,
      (channel: EChatChannel) => channel === this.m_defaultChatChannel && this.Show(channel),
    );
  }

  /** Begins anew with the channel's newest message. */
  override async Show(channel: EChatChannel): Promise<void> {
    if (!this.valid) return;
    this.m_defaultChatChannel = channel;
    this.reset();
    this.queue(G_ChatData.getLastChatData(channel));
  }

  override update(): void {
    if (this.m_isAnim || !this.m_chatList.length) return;
    const shown = this.part('root_content').first(ChatAutoPopItem);
    if (!shown || shown.hasStayed) void this.popUp(this.m_chatList.shift()!, shown);
  }

  private queue(record: ChatRecord | undefined): void {
    if (!record) return;
    if (G_ChatData.getSettingAutoPop() === EChatSettingAutoPop.OFF) this.reset();
    else this.m_chatList = [...this.m_chatList, record].slice(-queueLimit);
  }

  private reset(): void {
    const strip = this.part('root_chat');
    stopTweens(strip);
    strip.active = false;
    strip.y = -stripHeight;
    this.part('root_content').clear();
    this.m_chatList = [];
    this.setSliding(false);
  }

  /** The mask costs two draw calls, and only a bubble that slides sticks out. */
  private setSliding(on: boolean): void {
    this.m_isAnim = this.part('strip_mask', Mask).enabled = on;
  }

  /** The first bubble slides in with the strip; a later one pushes the one before it out. */
  private async popUp(record: ChatRecord, before: ChatAutoPopItem | null): Promise<void> {
    const strip = this.part('root_chat');
    strip.active = true;
    this.setSliding(true);
    const node = this.part('root_content').addChild(bubbleLayout.create());
    const bubble = node.get(ChatAutoPopItem)!;
    node.width = strip.width - 2 * bubbleMargin;
    node.y = before ? -stripHeight : 0;
    void bubble.Show(record);
    void before?.MoveUp();
    const arrived = await (before ? bubble.MoveUp() : tween(strip).to(slideTime, { y: 0 }, 'cubicOut').done);
    if (!arrived || !bubble.valid) return;
    before?.node.destroy();
    bubble.StartTickTimer();
    this.setSliding(false);
  }

  async openChat(): Promise<void> {
    const chat = await openUI('UI_Chat', this.m_defaultChatChannel);
    if (!chat) return;
    // The player may have switched the bubbles off.
    chat.CallBack = () => this.valid && G_ChatData.getSettingAutoPop() === EChatSettingAutoPop.OFF && this.reset();
  }
}
