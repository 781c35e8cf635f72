import { EChatContentType } from '../../core/Enums';
import { EmojiCFGUtils } from '../../data/access/tableUtils';
import { type Element, Label, type Node, type NodeProps, register, Sprite } from '../../engine';
import { item_role_head } from '../../hero/heads/item_role_head';
import { RoleHead } from '../../hero/heads/RoleHead';
import { UserData } from '../../login/UserData';
import { RichText, Text } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { openUI } from '../../ui/page/opening';
import { i18nRichText } from '../../ui/text/i18nRichText';
import type { ChatRecord } from './ChatData';

/** The content's distance from the sender's edge of the cell and from its top. */
const inset = { side: 108, top: 42 };
/** Room between a bubble's edges and its text; the tail takes more. */
const padding = { x: 18, tail: 14, y: 14 };
const textWidth = 380;
const emojiSide = 110;
const leastBubbleHeight = 64;

/** One message: the player's own at the right, those of others at the left. */
export class ChatItem extends InfiniteCell {
  static {
    register(ChatItem, 'ChatItem');
  }

  private contentHeight = 0;

  override UpdateContent({ message: { info, playerInfo: sender }, petShare }: ChatRecord): void {
    const uid = String(sender?.uid ?? UserData.Instance.id);
    const own = uid === UserData.Instance.id;
    this.part('root_left').active = !own;
    this.part('root_right').active = own;
    const side = this.part(own ? 'root_right' : 'root_left');
    const part = (name: string) => side.find(name)!;

    void part('item_role_head').get(item_role_head)!.Show(uid, sender?.headId, sender?.headUrl, sender?.headFrameId);
    part('rtxt_name').get(Label)!.text = sender?.nickName ?? '';
    part('txt_level').get(Label)!.text = `LV.${sender?.baseLevel || ''}`;

    const { style, message = '' } = info ?? {};
    const isEmoji = style === EChatContentType.EMOJI;
    const [plain, rich] = [part('txt_content'), part('rtxt_content')];
    part('sp_emoji').active = isEmoji;
    part('frame_content').active = !isEmoji;
    if (isEmoji) {
      part('sp_emoji').get(Sprite)!.path = EmojiCFGUtils.getCFGById(Number(message))?.Icon ?? '';
      this.contentHeight = emojiSide;
      return;
    }
    // Only the line of a pet share, which is our own, is read as markup.
    plain.active = !petShare;
    rich.active = Boolean(petShare);
    plain.get(Label)!.text = style === EChatContentType.NORMAL ? message : '';
    if (petShare) {
      const line = rich.get(i18nRichText)!;
      line.text = message;
      line.setClickHandler(() => void openUI('UI_RolePet', uid, petShare.id, petShare.rolePet));
    }
    this.fitBubble(part('frame_content'), petShare ? rich : plain, own);
  }

  /** The height that the cell needs for what it shows. */
  GetItemSize(): number {
    return inset.top + this.contentHeight + 12;
  }

  private fitBubble(bubble: Node, text: Node, own: boolean): void {
    this.contentHeight = Math.max(leastBubbleHeight, text.height + 2 * padding.y);
    bubble.setSize(Math.max(text.width, 24) + 2 * padding.x + padding.tail, this.contentHeight);
    text.setPosition(own ? padding.x - bubble.width : padding.x + padding.tail, -this.contentHeight / 2);
  }
}

function Side({ own }: { own: boolean }): Element {
  const sign = own ? -1 : 1;
  const corner = { ax: own ? 1 : 0, ay: 1 };
  const text = { size: 26, align: 'left', maxWidth: textWidth, ax: 0 } as const;
  return (
    <node name={own ? 'root_right' : 'root_left'} margins={own ? { right: 0, top: 0 } : { left: 0, top: 0 }}>
      <RoleHead scale={0.8} x={sign * 56} y={-54} />
      <row {...corner} x={sign * (inset.side + 16)} y={-6} gap={10} fromRight={own}>
        <Text size={24} name="rtxt_name" />
        <Text role="price" size={21} name="txt_level" />
      </row>
      <sprite
        name="frame_content"
        src={own ? 'ui/bubble_right' : 'ui/bubble_left'}
        {...corner}
        x={sign * inset.side}
        y={-inset.top}
        w={100}
        h={leastBubbleHeight}
      >
        <Text name="txt_content" {...text} />
        <RichText name="rtxt_content" {...text} />
      </sprite>
      <sprite name="sp_emoji" {...corner} x={sign * (inset.side + 14)} y={-inset.top} w={emojiSide} h={emojiSide} />
    </node>
  );
}

export function ChatCell(props: NodeProps): Element {
  return (
    <node name="chat_item" w={618} h={130} {...props} use={ChatItem}>
      <Side own={false} />
      <Side own />
    </node>
  );
}
