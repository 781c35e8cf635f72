import {
  type ButtonProps,
  type Children,
  type Element,
  type LayoutProps,
  type Node,
  Sprite,
  whole,
} from '../../engine';
import { Text } from './text';

export type ButtonTone = 'gold' | 'green' | 'blue' | 'red' | 'grey' | 'purple';

export interface LabelledButtonProps extends ButtonProps {
  text?: string;
  /** A picture before the text. */
  icon?: string;
  /** Name of the label, for windows that change the text. */
  textName?: string;
  iconName?: string;
  tone?: ButtonTone;
}

/** A thick button and a small one, with the room that their faces leave around what is on them. */
const thickSize = { w: 210, h: 76, gap: 8, side: 20, bottom: 10, icon: 40, role: 'button' } as const;
const smallSize = { w: 148, h: 56, gap: 6, side: 12, bottom: 8, icon: 32, role: 'smallButton' } as const;

function labelled(
  { w, h, gap, side, bottom, icon: iconSize, role }: typeof thickSize | typeof smallSize,
  face: string,
  { text, icon, textName = '', iconName = '', children, ...props }: Omit<LabelledButtonProps, 'tone'>,
): Element {
  return (
    <button w={w} h={h} {...props}>
      <row
        src={face}
        justify="center"
        gap={gap}
        padding={{ left: side, right: side, bottom }}
        w={10}
        h={10}
        margins={whole}
      >
        {(icon || iconName) && <sprite name={iconName} src={icon ?? ''} w={iconSize} h={iconSize} fit="inside" />}
        {(text || textName) && <Text role={role} name={textName} text={text ?? ''} />}
        {children}
      </row>
    </button>
  );
}

/** The thick button of the game. Its tone says what it does: see the shorthands below. */
export const LabelledButton = ({ tone = 'gold', ...props }: LabelledButtonProps): Element =>
  labelled(thickSize, `ui/button_${tone}`, props);

/** For rows and cards. */
export const SmallButton = ({ tone = 'green', ...props }: LabelledButtonProps): Element =>
  labelled(smallSize, `ui/small_${tone}`, props);

const faceOf = (button: Node): Sprite => button.children[0]!.get(Sprite)!;

export const toneOf = (button: Node): ButtonTone => /_([a-z]+)$/.exec(faceOf(button).path)![1] as ButtonTone;

/** Repaints a thick or small button whose meaning changes with what the window shows. */
export function setTone(button: Node, tone: ButtonTone): void {
  const face = faceOf(button);
  face.path = face.path.replace(/_[a-z]+$/, `_${tone}`);
}

/** The one main action of a window. */
export const PrimaryButton = (props: LabelledButtonProps): Element => <LabelledButton tone="gold" {...props} />;

/** Goes, claims, takes what is free. */
export const GoButton = (props: LabelledButtonProps): Element => <LabelledButton tone="green" {...props} />;

/** Opens something else. */
export const OpenButton = (props: LabelledButtonProps): Element => <LabelledButton tone="blue" {...props} />;

/** Gives something up. */
export const DangerButton = (props: LabelledButtonProps): Element => <LabelledButton tone="red" {...props} />;

/** Takes the place of a button whose work is done: "in use". */
export function DoneMark({ text, small = false, ...props }: LayoutProps & { text: string; small?: boolean }): Element {
  const { w, h, bottom, role } = small ? smallSize : thickSize;
  const icon = small ? 28 : 38;
  return (
    <row
      src={small ? 'ui/small_grey' : 'ui/button_grey'}
      justify="center"
      gap={6}
      padding={{ bottom }}
      w={w}
      h={h}
      {...props}
    >
      <sprite src="ui/got" w={icon} h={icon} />
      <Text role={role} text={text} />
    </row>
  );
}

export interface IconButtonProps extends ButtonProps {
  icon?: string;
  tone?: ButtonTone;
}

/** A round button with a picture only. */
export function RoundButton({ icon, tone = 'gold', children, ...props }: IconButtonProps): Element {
  const size = props.w ?? 76;
  return (
    <button w={size} h={size} {...props}>
      <sprite src={`ui/round_${tone}`} margins={whole} />
      <sprite src={icon ?? ''} w={size * 0.56} h={size * 0.56} y={size * 0.05} fit="inside" />
      {children}
    </button>
  );
}

/** A small button that explains what is beside it. */
export function InfoButton(props: ButtonProps): Element {
  return (
    <button w={46} h={46} {...props}>
      <sprite src="ui/info" w={40} h={40} />
    </button>
  );
}

export interface PlaceButtonProps extends ButtonProps {
  icon?: string;
  text?: string;
  /** Side of the picture. */
  size?: number;
}

/** A picture with its name below, as around the main screen and over scenery. */
export function PlaceButton({ icon, text, size = 76, children, ...props }: PlaceButtonProps): Element {
  return (
    <button w={size + 24} h={size + 26} {...props}>
      <sprite src={icon ?? ''} w={size} h={size} y={13} fit="inside" />
      <Text role="sceneSmall" text={text ?? ''} margins={{ bottom: -4, x: 0 }} />
      {children}
    </button>
  );
}

/** The red cross at the corner of a window. */
export function CloseButton(props: ButtonProps): Element {
  return (
    <button name="btn_close" w={74} h={76} {...props}>
      <sprite src="ui/button_close" margins={whole} />
    </button>
  );
}

/** Holds the buttons below a popup, so that they do not mix with the screen behind. */
export function PlaceBar({ children }: { children?: Children }): Element {
  return (
    <row gap={40} padding={{ left: 40, right: 40, top: 4, bottom: 12 }}>
      <shape color="#12343B" radius={30} margins={whole} />
      {children}
    </row>
  );
}
