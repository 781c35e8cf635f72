import { type EditProps, type Element, type LayoutProps, ToggleGroup, type ToggleProps, whole } from '../../engine';
import { Text } from './text';
import { colors } from './theme';

export interface CheckProps extends ToggleProps {
  text?: string;
  textName?: string;
  /** `box`: any number. `radio`: one of a group. `switch`: on and off. */
  kind?: 'box' | 'radio' | 'switch';
  /** Over scenery instead of parchment. */
  dark?: boolean;
}

/** A tick with its text; a tap on either turns it over. */
export function Check({ text, textName = '', kind = 'box', dark = false, ...props }: CheckProps): Element {
  const name = { box: 'check', radio: 'radio', switch: 'switch' }[kind];
  const [w, h] = kind === 'switch' ? [104, 52] : [52, 52];
  return (
    <toggle w={w} h={h} transition="none" {...props}>
      <sprite name="Off" src={`ui/${name}_off`} w={w} h={h} />
      <sprite name="Checkmark" src={`ui/${name}_on`} w={w} h={h} active={false} />
      {(text || textName) && (
        <Text role={dark ? 'sceneSmall' : 'body'} name={textName} text={text ?? ''} ax={0} x={w / 2 + 12} />
      )}
    </toggle>
  );
}

export interface TabsProps extends Omit<LayoutProps, 'children'> {
  /** Names of the toggles with their texts. */
  tabs: readonly { name: string; text: string }[];
}

/** Tabs above an inset; the first one is on. */
export function Tabs({ tabs, ...props }: TabsProps): Element {
  return (
    <row stretch gap={8} align="end" h={74} use={ToggleGroup} {...props}>
      {tabs.map(({ name, text }, i) => (
        <toggle name={name} w={Math.max(112, 44 + text.length * 34)} h={68} transition="none" checked={i === 0}>
          <sprite name="Off" src="ui/tab_off" margins={{ left: 0, right: 0, top: 8, bottom: 0 }} />
          <sprite name="Checkmark" src="ui/tab_on" margins={whole} active={false} />
          <Text role="smallButton" size={28} text={text} y={2} />
        </toggle>
      ))}
    </row>
  );
}

/** A field to write in. */
export function Input(props: EditProps): Element {
  return (
    <edit
      w={420}
      h={72}
      size={28}
      color={colors.ink}
      hintColor="#BB773699"
      padding={20}
      {...props}
      setup={node => {
        props.setup?.(node);
      }}
    >
      <sprite src="ui/input" margins={whole} z={-1} />
    </edit>
  );
}
