import { TableHelper } from '../../core/TableHelper';
import { type Element, Label, type NodeProps, register } from '../../engine';
import { tagsOf } from '../../pet/petRules';
import { PetHead, PetHeadItem } from '../../pet/widgets/PetHeadItem';
import { List, Section, Tag, Text } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import type { InfiniteList } from '../../ui/lists/InfiniteList';
import { inRows } from '../../ui/lists/inRows';
import { showSkillTags } from '../../ui/widgets/SkillTag';
import { UIbase } from '../../ui/window/UIbase';
import type { Candidate } from './SeasonPetCFGUtils';

const PETS_IN_A_ROW = 5;
const rowHeight = 146;
const titleHeight = 52;

/** A candidate with the marks of its head. */
export interface PetChoice extends Candidate {
  /** The boss's weakness: of several traits, this one is shown. */
  weakness: number | undefined;
  onLineup?: boolean;
  selected?: boolean;
}

/** A pet's head with what it would earn and its trait. `CallBack` hears a tap with the record. */
export class SeasonPetScheduleHead extends UIbase {
  static {
    register(SeasonPetScheduleHead, 'SeasonPetScheduleHead');
  }

  override async Show(choice: PetChoice): Promise<void> {
    const { configId, petId, gain, isDoubleDrop, weakness, onLineup = false, selected = false } = choice;
    const isOwn = petId !== undefined;
    // A pet that sits elsewhere stands back behind the idle ones.
    this.node.opacity = onLineup && !selected ? 170 : 255;
    const head = this.part('pet_head_item', PetHeadItem);
    head.CallBack = () => this.CallBack(choice);
    head.UpdateContent({ configId, hideTags: true, isChoosed: selected });
    head.node.opacity = isOwn ? 255 : 100;
    this.part('txt_score', Label).text = `+${gain}`;
    this.part('root_score_double').active = isDoubleDrop;
    this.part('root_tag_battle').active = onLineup;

    const tags = this.part('root_skill_tag');
    showSkillTags(
      tags,
      String((isDoubleDrop ? weakness : tagsOf(TableHelper.getConfig('PetCfg', configId)?.Label)[0]) ?? ''),
      () => this.CallBack(choice),
    );
  }
}

/** The mark of a pet that earns twice as much. */
export function DoubleTag(props: NodeProps): Element {
  return <Tag text="双倍" h={34} padding={{ left: 7, right: 7, bottom: 2 }} active={false} {...props} />;
}

export function ScheduleHead(props: NodeProps): Element {
  const corner = { h: 34, padding: { left: 7, right: 7, bottom: 2 } };
  return (
    <node name="season_petschedule_head" w={112} h={146} {...props} use={SeasonPetScheduleHead}>
      <PetHead y={20} />
      <Text role="count" name="txt_score" color="#8CF5B0" margins={{ right: 11, top: 72 }} />
      <Tag name="root_tag_battle" tone="green" text="阵" {...corner} margins={{ left: -2, top: -5 }} />
      <DoubleTag name="root_score_double" margins={{ right: -3, top: -5 }} />
      <row name="root_skill_tag" y={-55} scale={0.85} />
    </node>
  );
}

interface ChoiceRow {
  /** Over the first row of a group. */
  title: string;
  choices: readonly PetChoice[];
}

/** One row of heads. */
export class SeasonPetScheduleChooseCell extends InfiniteCell {
  static {
    register(SeasonPetScheduleChooseCell, 'SeasonPetScheduleChooseCell');
  }

  override UpdateContent({ title, choices }: ChoiceRow): void {
    this.part('title').active = title !== '';
    this.part('txt_title', Label).text = title;
    this.part('cell').children.forEach((node, i) => {
      const head = node.get(SeasonPetScheduleHead)!;
      node.active = i < choices.length;
      head.CallBack = choice => this.CallBack(choice);
      if (node.active) void head.Show(choices[i]!);
    });
  }
}

/** Fills a `PetChoiceList`: the player's own pets come before all others, and apart from them. */
export function showChoices(list: InfiniteList, choices: readonly PetChoice[], keepPosition: boolean): void {
  const group = (title: string, own: boolean) =>
    inRows(
      choices.filter(({ petId }) => (petId !== undefined) === own),
      PETS_IN_A_ROW,
    ).map((row, i): ChoiceRow => ({ title: i ? '' : title, choices: row }));
  const rows = [...group('已拥有', true), ...group('未拥有', false)];
  list.setRows(rows, keepPosition, ({ title }) => rowHeight + (title ? titleHeight : 0));
}

/** The list "root_list" of the pet choice popups. Its `CallBack` hears a tap. */
export function PetChoiceList(): Element {
  return (
    <List name="root_list" ends={12} gap={14}>
      <node name="season_petschedule_choose_cell" w={618} h={rowHeight} use={SeasonPetScheduleChooseCell}>
        <node name="title" h={titleHeight} margins={{ left: 0, right: 0, top: -6 }}>
          <Section onTray textName="txt_title" margins={{ left: 10, right: 10 }} />
        </node>
        <node name="cell" h={rowHeight} margins={{ left: 0, right: 0, bottom: 0 }}>
          {Array.from({ length: PETS_IN_A_ROW }, (_, i) => (
            <ScheduleHead x={(i - 2) * 122} />
          ))}
        </node>
      </node>
    </List>
  );
}
