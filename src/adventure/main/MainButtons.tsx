import type { Element, NodeProps, Use } from '../../engine';
import { Text } from '../../ui/kit';
import type { E_REDPOINT } from '../../ui/redpoint/E_REDPOINT';
import { RedPoint } from '../../ui/redpoint/RedPoint';
import { item_funUnlockCtr } from '../item_funUnlockCtr';
import type { UI_Main } from './UI_Main';

/** A method of the main screen that a button calls. */
export type Handler = {
  [K in keyof UI_Main]: UI_Main[K] extends (...args: never[]) => unknown ? K : never;
}[keyof UI_Main] &
  string;

export interface FeatureProps extends NodeProps {
  does: Handler;
  /** The function that must be open (`EUnlockId`). */
  unlock?: number;
  points?: readonly E_REDPOINT[];
}

/** What a button of the main screen needs beside its look: its tap, its lock and its badge. */
export function feature({ does, unlock, points }: FeatureProps) {
  const use: Use[] = [];
  if (unlock) use.push([item_funUnlockCtr, { unlockId: unlock }]);
  if (points) use.push([RedPoint, { redPointType: points }]);
  return { use, click: { component: 'UI_Main', handler: 'onClickBtn', data: does } };
}

/** The padlock of a closed function. `item_funUnlockCtr` shows and hides it. */
export function Padlock(props: NodeProps): Element {
  return <sprite name="lock" src="ui/lock" w={34} h={34} active={false} {...props} />;
}

/** A picture with its name below, over the field or in the dock. */
export function FeatureButton({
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
      <sprite src={icon} w={size} h={size} y={11} fit="inside" />
      <Text role="sceneSmall" text={text} margins={{ x: 0, bottom: -4 }} />
      <Padlock margins={{ right: 0, bottom: 24 }} />
      {children}
    </button>
  );
}
