import type { ButtonProps, Element, LayoutProps, NodeProps } from '../../engine';
import { Text } from './text';
import { colors } from './theme';

export interface CurrencyProps extends LayoutProps {
  icon?: string;
  iconName?: string;
  textName?: string;
  text?: string;
  /** `night` over scenery, `brown` on parchment. */
  tone?: 'night' | 'brown';
  /** Name of a plus sign for buying more. */
  plus?: string;
}

/** An amount of something the player owns, in a pill. */
export function Currency({
  icon,
  iconName = '',
  text = '',
  textName = 'txt_num',
  tone = 'brown',
  plus,
  ...props
}: CurrencyProps): Element {
  return (
    <row src={`ui/pill_${tone}`} h={46} gap={8} padding={{ left: 6, right: 18 }} {...props}>
      <sprite name={iconName} src={icon ?? ''} w={38} h={38} fit="inside" />
      <Text role="pill" name={textName} text={text} />
      {plus && (
        <button name={plus} w={44} h={46}>
          <sprite src="ui/plus" w={30} h={30} />
        </button>
      )}
    </row>
  );
}

export interface StatLineProps extends LayoutProps {
  text?: string;
  textName?: string;
  valueName?: string;
  /** Name of the green text that tells what would be gained. */
  gainName?: string;
  value?: string;
  gain?: string;
}

/** An attribute with its value, in a well of its own. */
export function StatLine({
  text = '',
  textName = '',
  value = '',
  valueName = '',
  gain = '',
  gainName,
  ...props
}: StatLineProps): Element {
  return (
    <row src="ui/inset" h={54} w={312} gap={8} padding={{ left: 18, right: 16, top: 2 }} {...props}>
      <Text name={textName} text={text} />
      <node grow h={10} />
      <Text name={valueName} text={value} />
      {(gain || gainName) && <Text role="gain" name={gainName ?? ''} text={gain} />}
    </row>
  );
}

export interface BarProps extends NodeProps {
  progress?: number;
  tone?: 'green' | 'red' | 'blue' | 'gold' | 'purple';
  /** Name of the text on the bar, such as "15/20". */
  textName?: string;
  text?: string;
}

/** A bar that fills. The component `ProgressBar` is on its node. */
export function Bar({ progress = 0, tone = 'green', textName, text, w = 300, h = 28, ...props }: BarProps): Element {
  return (
    <progress w={w} h={h} progress={progress} {...props}>
      <sprite src="ui/bar_back" w={w} h={h} />
      <sprite name="bar" src={`ui/bar_${tone}`} ax={0} x={4 - w / 2} w={w - 8} h={h - 8} />
      {(textName || text) && (
        <Text
          role="count"
          letterSpacing={1}
          name={textName ?? ''}
          text={text ?? ''}
          size={Math.min(24, Math.max(20, h - 8))}
          y={1}
        />
      )}
    </progress>
  );
}

/** Five stars of which some are lit. */
export function Stars({ lit = 0, size = 36, ...props }: LayoutProps & { lit?: number; size?: number }): Element {
  return (
    <row gap={2} {...props}>
      {Array.from({ length: 5 }, (_, i) => (
        <sprite src={i < lit ? 'ui/star_on' : 'ui/star_off'} w={size} h={size} />
      ))}
    </row>
  );
}

export type TileTone = 'gray' | 'green' | 'blue' | 'purple' | 'orange' | 'red' | 'empty';

export interface TileProps extends ButtonProps {
  tone?: TileTone;
  icon?: string;
  /** In the lower right corner. */
  count?: string;
  iconName?: string;
}

/** A thing on a tile in the colour of its quality, with its count in the corner. */
export function Tile({ tone = 'empty', icon = '', count = '', iconName = '', children, ...props }: TileProps): Element {
  const size = props.w ?? 104;
  return (
    <button w={size} h={size} {...props}>
      <sprite src={`ui/tile_${tone}`} margins={{ left: 0, right: 0, top: 0, bottom: -4 }} />
      <sprite
        name={iconName}
        src={icon}
        w={size * 0.78}
        h={size * 0.78}
        y={1}
        fit="inside"
        opacity={tone === 'empty' ? 150 : 255}
      />
      <Text role="count" text={count} margins={{ right: 9, bottom: 2 }} />
      {children}
    </button>
  );
}

/** The green edge around the chosen one of several tiles; it lies within the tile. */
export function Chosen(props: NodeProps): Element {
  return <sprite src="ui/chosen" margins={{ left: -7, right: -7, top: -7, bottom: -7 }} {...props} />;
}

export interface SkillIconProps extends ButtonProps {
  /** "Skill/…", "Talent/…" or "Glyphs/…": these pictures bring their own tile. */
  icon?: string;
  level?: string;
  iconName?: string;
  levelName?: string;
}

/** A skill with its level in the corner. */
export function SkillIcon({
  icon = '',
  level = '',
  iconName = '',
  levelName = '',
  children,
  ...props
}: SkillIconProps): Element {
  const size = props.w ?? 96;
  return (
    <button w={size} h={size} {...props}>
      <sprite name={iconName} src={icon} w={size} h={size} fit="inside" />
      <Text role="count" name={levelName} text={level} margins={{ right: 7, bottom: 1 }} />
      {children}
    </button>
  );
}

/** What somebody is good at, over scenery: a small picture with a word. */
export function Trait({
  icon = '',
  iconName = '',
  text = '',
  textName = '',
  ...props
}: LayoutProps & { icon?: string; iconName?: string; text?: string; textName?: string }): Element {
  return (
    <row src="ui/pill_night" h={42} gap={6} padding={{ left: 12, right: 16 }} {...props}>
      <sprite name={iconName} src={icon} w={28} h={28} fit="inside" />
      <Text role="pill" size={24} name={textName} text={text} />
    </row>
  );
}

/** A small coloured label on a corner: "7折", "新". */
export function Tag({
  text = '',
  textName = '',
  tone = 'red',
  small = false,
  size = small ? 21 : 23,
  ...props
}: LayoutProps & {
  text?: string;
  textName?: string;
  /** On cells and icons. */
  small?: boolean;
  /** Size of the words. */
  size?: number;
  tone?: 'red' | 'green' | 'blue' | 'gold' | 'purple' | 'grey';
}): Element {
  return (
    <row
      src={`ui/tag_${tone}`}
      h={small ? 34 : 40}
      padding={{ left: small ? 7 : 12, right: small ? 7 : 12, bottom: 2 }}
      {...props}
    >
      <Text role="tag" size={size} name={textName} text={text} />
    </row>
  );
}

/** The red dot at a button's corner. */
export function Dot(props: NodeProps): Element {
  return <sprite src="ui/dot" w={34} h={34} margins={{ top: -8, right: -8 }} {...props} />;
}

/** How a fight ended, stamped askew on its row. */
export function Stamp({ won, ...props }: NodeProps & { won: boolean }): Element {
  return (
    <sprite src={won ? 'ui/stamp_won' : 'ui/stamp_lost'} w={56} h={56} angle={8} {...props}>
      <Text size={34} text={won ? '胜' : '败'} color={won ? colors.green : colors.red} />
    </sprite>
  );
}
