import type { Element, NodeProps } from '../../engine';
import { button_task_share } from './button_task_share';
import { ShareButton } from './ShareButton';

/** The button of a free task in a task cell. Its component is `button_task_share`. */
export function TaskShareButton({ name = 'button_task_share', ...props }: NodeProps): Element {
  return (
    <node w={148} h={56} {...props} name={name} use={button_task_share}>
      <ShareButton small remains={false} text="完成" />
    </node>
  );
}
