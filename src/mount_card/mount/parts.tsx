import { attrName } from '../../data/access/attributes';
import { type Element, Label, type LayoutProps, type Node } from '../../engine';
import { space, Text } from '../../ui/kit';

/** `count` attribute lines, named "item_0" and on: the name, the value, and the value that comes next. */
export function ridingLines(count: number, w: number = space.inner): Element[] {
  return Array.from({ length: count }, (_, i) => (
    <node name={`item_${i}`} w={w} h={52}>
      <row name="layout" src="ui/inset" w={w} h={52} gap={0} padding={{ left: 16, right: 16, top: 2 }}>
        <row name="now" grow w={10} h={44} justify="between">
          <Text name="key" />
          <Text name="val" />
        </row>
        <row name="next" w={190} h={44} justify="between" padding={{ left: 26 }} active={false}>
          <sprite src="ui/arrow_next" w={32} h={28} />
          <Text role="gain" name="val" />
        </row>
      </row>
    </node>
  ));
}

export interface RidingLine {
  attr: number;
  now: string;
  next?: string | undefined;
}

/** Fills the lines of `ridingLines`, and hides those that are left. */
export function showRidingLines(list: Node, lines: readonly RidingLine[]): void {
  for (const [i, node] of list.children.entries()) {
    const line = lines[i];
    node.active = line !== undefined;
    if (!line) continue;
    const label = (path: string) => node.child(`layout/${path}`)!.get(Label)!;
    label('now/key').text = attrName(line.attr);
    label('now/val').text = line.now;
    label('next/val').text = line.next ?? '';
    node.child('layout/next')!.active = line.next !== undefined;
  }
}

/** An item's icon with what is owned and needed of it, in a pill. */
export function CostPill({
  iconName,
  textName,
  ...props
}: LayoutProps & { iconName: string; textName: string }): Element {
  return (
    <row src="ui/pill_brown" h={46} gap={8} padding={{ left: 8, right: 20 }} {...props}>
      <sprite name={iconName} w={40} h={40} fit="inside" />
      <Text role="pill" name={textName} />
    </row>
  );
}
