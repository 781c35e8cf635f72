import { type Element, Label, type NodeProps, register, whole } from '../../../engine';
import { Tag, Text } from '../../../ui/kit';
import type { GuiWindow } from '../../../ui/window/GuiWindow';
import { UIbase } from '../../../ui/window/UIbase';
import { BookIcon, item_talent_star } from '../item_talent_star';
import { TalentData } from '../TalentData';

export interface Drawn {
  key: number;
  value: number;
}

/** Whether a draw of a list brought a book that the player did not have: the same book again is only pieces. */
export function isNewBook(list: readonly Drawn[], index: number): boolean {
  const { key } = list[index]!;
  return (
    list.findIndex(other => other.key === key) === index &&
    !TalentData.beforeSummon.some(({ bookId }) => bookId === key)
  );
}

/** What one draw has brought: a new book, or pieces. */
export class item_talent_summon extends UIbase {
  static {
    register(item_talent_summon, 'item_talent_summon');
  }

  override init({ key, value }: Drawn, isNew = false): void {
    const row = TalentData.getTalentById(key);
    this.part('isNew').active = isNew;
    this.part('piece').active = this.part('num').active = !isNew;
    this.part('num', Label).text = `X${value}`;
    this.part('nameLab', Label).text = row?.item?.name ?? '';
    this.part('typeLab', Label).text = row?.typeLab ?? '';
    if (row) this.part('item_talent_star', item_talent_star).init(row);
  }
}

/** Says how much ink has come in place of pages of complete books. */
export const ConvertedNote = (props: NodeProps): Element => <Text role="sceneSmall" name="converted" {...props} />;

export function showConverted(owner: GuiWindow, ink: number): void {
  const note = owner.part('converted', Label);
  note.node.active = ink > 0;
  note.text = `满级专精的书页已转化为星空墨水×${ink}`;
}

/** `times` makes it larger where it stands alone. Its words are drawn at that size: `scale` would blur them. */
export function DrawnCard({ times = 1, ...props }: NodeProps & { times?: number }): Element {
  return (
    <node name="item_talent_summon" w={134 * times} h={206 * times} {...props} use={item_talent_summon}>
      <sprite src="ui/card" margins={whole} />
      <BookIcon size={110 * times} y={34 * times} />
      <sprite name="piece" src="ui/piece" w={34 * times} h={34 * times} x={-38 * times} y={70 * times} />
      <Text role="count" size={24 * times} name="num" ax={1} x={50 * times} y={2 * times} />
      <Text size={27 * times} name="nameLab" y={-50 * times} />
      <Text role="note" size={21 * times} name="typeLab" y={-80 * times} />
      <Tag name="isNew" text="新" size={23 * times} h={40 * times} x={44 * times} y={92 * times} />
    </node>
  );
}
