import { type Element, type Node, prefab, whole } from '../../engine';
import { showCells } from '../items/cells';
import { Text } from '../kit';
import { item_skillTag } from './item_skillTag';

function SkillTag(): Element {
  return (
    <row name="item_skillTag" src="ui/pill_night" h={42} gap={6} padding={{ left: 8, right: 16 }} use={item_skillTag}>
      <sprite name="bgTag" w={30} h={30} />
      <Text role="pill" size={24} name="nameLbl" />
      <button name="btn_click" floating margins={whole} transition="none" />
    </row>
  );
}

export const skillTagLayout = prefab(SkillTag);

/** Fills a row or column with the traits of a table cell such as "1:3". */
export function showSkillTags(container: Node, label: string, tapped: () => void = () => {}): void {
  const tags = label.split(':').filter(Boolean).map(Number);
  for (const [i, widget] of showCells(container, tags.length, skillTagLayout, item_skillTag).entries()) {
    widget.init(tags[i]!);
    widget.CallBack = tapped;
  }
}
