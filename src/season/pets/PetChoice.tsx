import { TableHelper } from '../../core/TableHelper';
import { type Element, Label, type NodeProps, register, whole } from '../../engine';
import { tagsOf } from '../../pet/petRules';
import { PetHead, PetHeadItem } from '../../pet/widgets/PetHeadItem';
import { List, Tag, Text } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { inRows } from '../../ui/lists/inRows';
import { showSkillTags } from '../../ui/widgets/SkillTag';
import { UIbase } from '../../ui/window/UIbase';
import type { Candidate } from './SeasonPetCFGUtils';

export const PETS_IN_A_ROW = 5;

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

/** One row of heads. */
export class SeasonPetScheduleChooseCell extends InfiniteCell {
  static {
    register(SeasonPetScheduleChooseCell, 'SeasonPetScheduleChooseCell');
  }

  override UpdateContent(choices: readonly PetChoice[]): void {
    this.part('cell').children.forEach((node, i) => {
      const head = node.get(SeasonPetScheduleHead)!;
      node.active = i < choices.length;
      head.CallBack = choice => this.CallBack(choice);
      if (node.active) void head.Show(choices[i]!);
    });
  }
}

/** The rows of a `PetChoiceList`: the player's own pets stand before all others, and apart from them. */
export function choiceRows(choices: readonly PetChoice[]): PetChoice[][] {
  const groups = [true, false].map(own => choices.filter(({ petId }) => (petId !== undefined) === own));
  return groups.flatMap(group => inRows(group, PETS_IN_A_ROW));
}

/** The list "root_list" of the pet choice popups. Its rows hold `PETS_IN_A_ROW` choices; its `CallBack` hears a tap. */
export function PetChoiceList(): Element {
  return (
    <List name="root_list" ends={12} gap={14}>
      <node name="season_petschedule_choose_cell" w={618} h={146} use={SeasonPetScheduleChooseCell}>
        <node name="cell" margins={whole}>
          {Array.from({ length: PETS_IN_A_ROW }, (_, i) => (
            <ScheduleHead x={(i - 2) * 122} />
          ))}
        </node>
      </node>
    </List>
  );
}
