import type { Element, NodeProps } from '../../engine';
import { RoundButton } from '../../ui/kit';

/** A small round button that explains what stands beside it. */
export function InfoButton(props: NodeProps): Element {
  return <RoundButton tone="blue" icon="ui/question" w={46} {...props} />;
}
