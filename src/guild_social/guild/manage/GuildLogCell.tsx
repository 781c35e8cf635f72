import { i18nLanguage } from '../../../core/language';
import { G_TimerData } from '../../../core/TimerData';
import { type Element, escapeText, type NodeProps, prefab, RichText as Rich, register } from '../../../engine';
import { colors, RichText, Section, Text } from '../../../ui/kit';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { UIbase } from '../../../ui/window/UIbase';
import { writeLabels } from '../GuildPopup';
import type { LogDay, LogLine } from './logDays';

const dateHeight = 50;
const lineGap = 10;

const highlighted = (name: string) => `<color=${colors.green}>${escapeText(name)}</color>`;

/** One event of the log with its time. */
export class GuildLogItem extends UIbase {
  static {
    register(GuildLogItem, 'GuildLogItem');
  }

  override async Show({ time, eventType, name_1, name_2 }: LogLine): Promise<void> {
    const { hour, minute } = G_TimerData.convertTimestampToTimeZone(time);
    writeLabels(this, { txt_time: `${hour}:${minute}` });
    const names = { name_1: highlighted(name_1), name_2: highlighted(name_2) };
    this.part('rtxt_desc', Rich).text = i18nLanguage(`Guild_Log_${eventType}`, names);
  }

  /** The height of the description. */
  GetItemSize(): number {
    return this.part('rtxt_desc').height;
  }
}

const lineLayout = prefab(() => (
  <node name="guild_log_item" use={GuildLogItem}>
    <Text role="note" size={25} name="txt_time" ax={0} ay={1} x={20} />
    <RichText size={25} name="rtxt_desc" align="left" ax={0} ay={1} x={104} w={500} />
  </node>
));

/** The events of one day. */
export class GuildLogCell extends InfiniteCell {
  static {
    register(GuildLogCell, 'GuildLogCell');
  }

  private height = dateHeight;

  override UpdateContent({ date, list }: LogDay): void {
    writeLabels(this, { txt_date: date });
    const root = this.part('root_lines');
    this.height = dateHeight;
    list.forEach((line, i) => {
      const node = root.children[i] ?? root.addChild(lineLayout.create());
      const item = node.get(GuildLogItem)!;
      node.active = true;
      node.y = -this.height;
      void item.Show(line);
      this.height += item.GetItemSize() + lineGap;
    });
    for (const spare of root.children.slice(list.length)) spare.active = false;
  }

  /** The height that its content needs. */
  GetCellSize(): number {
    return this.height;
  }
}

export function LogCell(props: NodeProps): Element {
  return (
    <node name="guild_log_cell" w={618} h={100} {...props} use={GuildLogCell}>
      <Section textName="txt_date" text="" w={590} margins={{ x: 0, top: 2 }} />
      <node name="root_lines" margins={{ left: 0, top: 0 }} />
    </node>
  );
}
