import type { ClipData, Element, NodeProps, Use } from '../../engine';
import { colors, Text } from '../../ui/kit';
import { guideOpenUI } from '../../ui/page/opening';
import type { PageName } from '../../ui/page/pageTable';
import type { E_REDPOINT } from '../../ui/redpoint/E_REDPOINT';
import { RedPoint } from '../../ui/redpoint/RedPoint';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { item_funUnlockCtr } from '../item_funUnlockCtr';
import type { UI_Main } from './UI_Main';

/** A method of the main screen that a button calls. */
export type Handler = {
  [K in keyof UI_Main]: UI_Main[K] extends (...args: never[]) => unknown ? K : never;
}[keyof UI_Main] &
  string;

export interface FeatureProps extends NodeProps {
  /** What a tap does: a method of the main screen, or a function of its own. */
  does: Handler | (() => void);
  /** The function that must be open (`EUnlockId`). */
  unlock?: number;
  points?: readonly E_REDPOINT[];
}

/** What a button of the main screen needs beside its look: its tap, its lock and its badge. */
export function feature({ does, unlock, points }: FeatureProps) {
  const use: Use[] = [];
  if (unlock) use.push([item_funUnlockCtr, { unlockId: unlock }]);
  if (points) use.push([RedPoint, { redPointType: points }]);
  if (typeof does === 'function') return { use, click: { handler: does } };
  return { use, click: { component: 'UI_Main', handler: 'onClickBtn', data: does } };
}

/** The padlock of a closed function. `item_funUnlockCtr` shows and hides it. */
export function Padlock(props: NodeProps): Element {
  return <sprite name="lock" src="ui/lock" w={34} h={34} active={false} {...props} />;
}

/** A picture with its name below, over the field or in the dock. */
function FeatureButton({
  does,
  unlock,
  points,
  icon,
  text,
  size = 78,
  children,
  ...props
}: FeatureProps & { icon: string; text: string; size?: number }): Element {
  return (
    <button w={size + 14} h={size + 22} {...props} {...feature({ does, unlock, points })}>
      <sprite name="palce" src={icon} w={size} h={size} y={11} fit="inside" />
      <Text role="sceneSmall" text={text} margins={{ x: 0, bottom: -4 }} />
      <Padlock margins={{ right: 0, bottom: 24 }} />
      {children}
    </button>
  );
}

export const turning: ClipData = {
  duration: 2.4,
  loop: true,
  tracks: {
    '': {
      angle: [
        [0, 0],
        [2.4, -360],
      ],
    },
  },
};

interface EntranceButton extends Pick<FeatureProps, 'unlock' | 'points'> {
  name: string;
  text: string;
  icon: string;
  size?: number;
  /** Name of a turning light behind the picture. */
  rays?: string;
  /** Name of a hidden node over the picture, for a widget that takes the picture's place. */
  slot?: string;
  /** A widget that hides the picture "palce" while it has something better to show. */
  badge?: () => Element;
}

/** A line of `entrances.ts`. */
export type Entrance =
  | (EntranceButton & { does: Handler })
  | (EntranceButton & { page: PageName; guide?: readonly string[] })
  | (() => Element);

export function entrance(line: Entrance): Element {
  if (typeof line === 'function') return line();
  const { name, text, icon, size, unlock, points, rays, slot, badge } = line;
  const does =
    'does' in line
      ? line.does
      : () => {
          playSound(Effect_Enum.click);
          void guideOpenUI(line.guide ?? [], line.page);
        };
  return (
    <FeatureButton {...{ name, text, icon, size, unlock, points, does }}>
      {rays && (
        <clips name={rays} of={{ turning }} play z={-1} y={11} active={false}>
          <sprite src="ui/rays_small" w={118} h={118} color={colors.shine} />
        </clips>
      )}
      {slot && <node name={slot} y={11} scale={0.7} active={false} />}
      {badge?.()}
    </FeatureButton>
  );
}
