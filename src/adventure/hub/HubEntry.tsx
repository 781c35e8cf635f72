import { i18nLanguage } from '../../core/language';
import { type Element, Label, type Node, type NodeProps, whole } from '../../engine';
import { Text } from '../../ui/kit';
import { type BadgeLook, showRedPoint } from '../../ui/redpoint/showRedPoint';
import { calls } from '../../ui/window/buttons';

export interface HubEntryProps extends NodeProps {
  text: string;
  icon: string;
  scene: string;
  /** The method of the hub that a tap calls. */
  does: string;
  /** Name of the label of its counter line. */
  counterName?: string;
}

/** A wide tile of a hub: a place with somebody in it, the feature's name, and a line that counts something. */
export function HubEntry({
  text,
  icon,
  scene,
  does,
  counterName = 'lb_tip',
  children,
  ...props
}: HubEntryProps): Element {
  return (
    <button w={638} h={144} {...props} click={calls(does)}>
      <sprite name="scene" src={scene} w={630} h={136} />
      <sprite name="icon" src={icon} w={96} h={96} margins={{ left: 22, y: 0 }} />
      <shape
        name="veil"
        color="#FFF0C38C"
        radius={18}
        margins={{ left: 5, right: 5, top: 5, bottom: 5 }}
        active={false}
      />
      <sprite src="ui/view" margins={whole} />
      <sprite name="lock" src="ui/lock" w={56} h={56} margins={{ x: 0, y: 0 }} active={false} />
      <column align="start" gap={6} margins={{ left: 138, y: 0 }}>
        <Text role="sceneLarge" text={text} />
        <row name="counter" src="ui/pill_light" h={40} padding={{ left: 16, right: 16 }} active={false}>
          <Text name={counterName} size={24} />
        </row>
      </column>
      <node name="Node" margins={whole} />
      {children}
    </button>
  );
}

const openColor = '#2F784C';
const lockedColor = '#ee0404';

/** What an entry shows. While it is locked, it says so and has no badge. */
export interface EntryState {
  open: boolean;
  counter?: string | undefined;
  badge?: BadgeLook;
}

export function showEntry(entry: Node, { open, counter = '', badge = false }: EntryState): void {
  const line = entry.find('counter')!;
  const label = line.first(Label)!;
  label.text = open ? counter : i18nLanguage('txt_func_lock');
  label.color = open ? openColor : lockedColor;
  line.active = label.text !== '';
  for (const sign of ['veil', 'lock']) entry.child(sign)!.active = !open;
  const corner = entry.child('Node')!;
  showRedPoint(corner, open && badge, -6, -7);
}
