import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { type Element, type LayoutProps, register, Sprite } from '../../engine';
import { List } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { UIbase } from '../../ui/window/UIbase';

export type Emoji = CellsOf<'EmojiCfg'>;

const perRow = 4;

/** One emoji. `CallBack` hears its row at a tap. */
export class ChatEmojiChooseItem extends UIbase {
  static {
    register(ChatEmojiChooseItem, 'ChatEmojiChooseItem');
  }

  private emoji: Emoji | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_emoji_choose', () => this.CallBack(this.emoji));
  }

  override async Show(emoji: Emoji): Promise<void> {
    this.emoji = emoji;
    this.part('sp_emoji', Sprite).path = emoji.Icon;
  }
}

/** A row of emoji. */
export class ChatEmojiChooseCell extends InfiniteCell {
  static {
    register(ChatEmojiChooseCell, 'ChatEmojiChooseCell');
  }

  override UpdateContent(row: readonly Emoji[]): void {
    this.node.children.forEach((node, i) => {
      const emoji = row[i];
      const item = node.get(ChatEmojiChooseItem)!;
      node.active = Boolean(emoji);
      item.CallBack = chosen => this.CallBack(chosen);
      if (emoji) void item.Show(emoji);
    });
  }
}

/** The drawer with all emoji. `CallBack` hears the chosen one. */
export class ChatEmojiChoose extends UIbase {
  static {
    register(ChatEmojiChoose, 'ChatEmojiChoose');
  }

  override async Show(): Promise<void> {
    const all = TableHelper.getAllConfigs('EmojiCfg');
    const rows = [];
    while (all.length) rows.push(all.splice(0, perRow));
    const list = this.part('root_emoji_list', InfiniteList);
    list.CallBack = emoji => this.CallBack(emoji);
    list.setRows(rows, true);
  }
}

export function EmojiDrawer(props: LayoutProps): Element {
  return (
    <column
      name="chat_emoji_choose"
      src="ui/sheet"
      w={580}
      h={480}
      padding={{ left: 18, right: 18, top: 10, bottom: 18 }}
      {...props}
      use={ChatEmojiChoose}
    >
      <List name="root_emoji_list" gap={0}>
        <row name="chat_emoji_choose_cell" use={ChatEmojiChooseCell} w={544} h={130}>
          {Array.from({ length: perRow }, () => (
            <node name="chat_emoji_choose_item" use={ChatEmojiChooseItem} w={136} h={130}>
              <button name="btn_emoji_choose" w={124} h={124}>
                <sprite name="sp_emoji" w={96} h={96} />
              </button>
            </node>
          ))}
        </row>
      </List>
    </column>
  );
}
