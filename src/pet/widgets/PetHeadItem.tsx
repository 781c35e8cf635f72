import { Quality_Frame_Pet, Quality_FrameBG_Pet } from '../../core/Enums';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import { type Element, Label, type Node, type NodeProps, prefab, register, Sprite, whole } from '../../engine';
import { Chosen, Stars, Tag, Text } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { G_PetData } from '../PetData';
import { fill } from './helpers';
import { kindOf, levelText, shownQuality, showStars } from './looks';

/** A pet, or just a kind, with how its head is shown. */
export interface HeadRecord {
  configId: number;
  petId?: number;
  level?: number;
  starLevel?: number;
  lock?: boolean;
  hideTags?: boolean;
  scale?: number;
  /** False makes it grey. */
  isOwn?: boolean;
  isChoosed?: boolean;
}

export const HEAD_SIZE = 104;

const tagNames = ['root_tag_battle', 'root_tag_help', 'root_tag_lock'];

/** A pet's head on the tile of its quality, with stars, level and one state. `CallBack` hears a tap with the record. */
export class PetHeadItem extends InfiniteCell {
  static {
    register(PetHeadItem, 'PetHeadItem');
  }

  private record: HeadRecord | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_click', () => this.CallBack(this.record));
  }

  override async Show(record: HeadRecord): Promise<void> {
    this.UpdateContent(record);
  }

  override UpdateContent(record: HeadRecord): void {
    this.record = record;
    const { petId = 0, level = 0, scale = 1 } = record;
    const head = PetCFGUtils.getCFGPetNPCById(kindOf(record)?.PetImg ?? 0)?.Head;
    const pictures = {
      sp_icon: head ? `Heads/${head}` : '',
      sp_frame: `frame/frame_bg_${Quality_FrameBG_Pet[shownQuality(record)]}`,
      sp_border: `frame/frame_card_${Quality_Frame_Pet[shownQuality(record)]}`,
    };
    for (const [name, path] of Object.entries(pictures)) {
      Object.assign(this.part(name, Sprite), { path, grey: record.isOwn === false });
    }
    showStars(this.part('root_star'), record.starLevel);
    this.part('txt_level', Label).text = level > 0 ? levelText(level) : '';
    const state = [G_PetData.isPetOnBattle(petId), G_PetData.isPetOnHelp(petId), record.lock].indexOf(true);
    for (const [i, name] of tagNames.entries()) this.part(name).active = i === state && !record.hideTags;
    this.part('sp_selected').active = record.isChoosed === true;
    this.part('root').setScale(scale);
    this.node.setSize(HEAD_SIZE * scale, HEAD_SIZE * scale);
  }

  EnableBtnClick(on: boolean): void {
    this.part('btn_click').active = on;
  }

  /** Shows or hides all state tags, whatever the pet's state. */
  EnableFlage(on: boolean): void {
    for (const name of tagNames) this.part(name).active = on;
  }
}

export function PetHead(props: NodeProps): Element {
  const corner = { h: 34, active: false, padding: { left: 7, right: 7, bottom: 2 }, margins: { left: -5, top: -6 } };
  return (
    <node name="pet_head_item" w={HEAD_SIZE} h={HEAD_SIZE} {...props} use={PetHeadItem}>
      <node name="root" w={HEAD_SIZE} h={HEAD_SIZE}>
        <sprite name="sp_frame" margins={whole} />
        <sprite name="sp_icon" w={84} h={84} y={-1} fit="inside" />
        <sprite name="sp_border" margins={whole} />
        <Chosen name="sp_selected" active={false} />
        <Stars name="root_star" size={22} gap={-3} y={-41} />
        <Text role="count" size={21} name="txt_level" margins={{ right: 6, top: 3 }} />
        <Tag name="root_tag_battle" tone="green" text="阵" {...corner} />
        <Tag name="root_tag_help" tone="blue" text="助" {...corner} />
        <Tag name="root_tag_lock" tone="grey" text="锁" {...corner} />
        <button name="btn_click" margins={whole} transition="none" />
      </node>
    </node>
  );
}

export const headLayout = prefab(() => <PetHead />);

/** Fills a row or grid with heads. */
export function showHeads<T extends HeadRecord>(
  container: Node,
  records: readonly T[],
  tapped: (record: T) => unknown,
): void {
  fill(container, headLayout, records, (node, record) => {
    const head = node.get(PetHeadItem)!;
    head.CallBack = () => tapped(record);
    head.UpdateContent(record);
  });
}
