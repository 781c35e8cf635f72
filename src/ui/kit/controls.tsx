import { i18nLanguage } from '../../core/language';
import {
  ControlPart,
  type EditProps,
  type Element,
  type LayoutProps,
  type NodeProps,
  ToggleGroup,
  type ToggleProps,
  whole,
} from '../../engine';
import { Badge, type BadgeProps } from './lists';
import { Text } from './text';
import { colors, space } from './theme';

export interface CheckProps extends ToggleProps {
  text?: string;
  /** `box`: any number. `radio`: one of a group. `switch`: on and off. */
  kind?: 'box' | 'radio' | 'switch';
  /** Over scenery instead of parchment. */
  dark?: boolean;
}

/** A checkbox with its text; a tap on either toggles it. */
export function Check({ text, kind = 'box', dark = false, ...props }: CheckProps): Element {
  const name = { box: 'check', radio: 'radio', switch: 'switch' }[kind];
  const [w, h] = kind === 'switch' ? [104, 52] : [52, 52];
  return (
    <toggle w={w} h={h} transition="none" {...props}>
      <sprite name="Off" src={`ui/${name}_off`} w={w} h={h} />
      <sprite name="Checkmark" src={`ui/${name}_on`} w={w} h={h} active={false} />
      {text && <Text role={dark ? 'sceneSmall' : 'body'} text={text} ax={0} x={w / 2 + 12} use={ControlPart} />}
    </toggle>
  );
}

export interface Tab {
  /** Name of the toggle. */
  name: string;
  text: string;
  /** Its red-point keys. */
  points?: BadgeProps['of'];
}

/** Where a tab's red point is, clear of its text. */
export const tabBadge = { right: 6, top: -6 } as const;

export interface TabsProps extends Omit<LayoutProps, 'children'> {
  tabs: readonly Tab[];
}

/** Tabs above an inset; the first one is on. When they need more than a popup's width, they share what there is. */
export function Tabs({ tabs, ...props }: TabsProps): Element {
  const gap = 8;
  const widths = tabs.map(({ text }) => Math.max(112, 44 + i18nLanguage(text).length * 34));
  const tight = widths.reduce((sum, width) => sum + width + gap, -gap) > space.inner;
  return (
    <row stretch gap={tight ? 4 : gap} align="end" h={74} use={ToggleGroup} {...props}>
      {tabs.map(({ name, text, points }, i) => (
        <toggle name={name} w={widths[i]!} h={68} grow={tight && widths[i]!} transition="none" checked={i === 0}>
          <TabOff name="Off" />
          <TabOn name="Checkmark" active={false} />
          <Text role="smallButton" size={tight ? 26 : 28} text={text} y={2} />
          {points && <Badge of={points} {...tabBadge} />}
        </toggle>
      ))}
    </row>
  );
}

/** The face of a tab that is not chosen, for tabs that a window switches itself. It fills its parent. */
export function TabOff(props: NodeProps): Element {
  return <sprite src="ui/tab_off" margins={{ ...whole, top: 8 }} {...props} />;
}

/** The face of the chosen tab, which stands a little higher. */
export function TabOn(props: NodeProps): Element {
  return <sprite src="ui/tab_on" margins={whole} {...props} />;
}

/** A field to write in. */
export function Input(props: EditProps): Element {
  return (
    <edit w={420} h={72} size={28} color={colors.ink} hintColor="#A8713F" padding={20} {...props}>
      <sprite src="ui/input" margins={whole} z={-1} />
    </edit>
  );
}
