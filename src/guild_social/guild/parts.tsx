import type { Element, LayoutProps } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { colors, type RoleTextProps, Text } from '../../ui/kit';

/** One line of text at the left, which shrinks instead of leaving its width. */
export function Line({ w, ...props }: RoleTextProps): Element {
  return <Text align="left" h={38} {...(w === undefined ? { w: 10, stretch: true } : { w })} {...props} />;
}

/** A fight power in the label "txt_power". */
export function Power({ width = 134, ...props }: LayoutProps & { width?: number }): Element {
  return (
    <row gap={6} {...props}>
      <sprite src="ui/power" w={30} h={30} fit="inside" />
      <Line role="price" size={25} name="txt_power" w={width} h={32} />
    </row>
  );
}

export function GuildRules(): Element {
  return <RulesButton name="btn_rules" rule="UI_Rule_Guild" />;
}

/** A field of several lines below its caption. */
export function TextArea({ caption, name }: { caption: string; name: string }): Element {
  return (
    <column stretch gap={6}>
      <Line text={caption} />
      <column src="ui/input" stretch padding={{ top: 12, bottom: 10 }}>
        <edit name={name} lines="many" stretch w={10} h={124} size={27} color={colors.ink} padding={20} />
      </column>
    </column>
  );
}
