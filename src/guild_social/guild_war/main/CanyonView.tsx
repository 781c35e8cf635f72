import { type Element, type NodeProps, whole } from '../../../engine';
import { space } from '../../../ui/kit';

/** The canyon in a frame, behind its children. */
export function CanyonView({ children, ...props }: NodeProps): Element {
  return (
    <node w={space.inner} h={480} {...props}>
      <sprite src="UIMainWin/UI_HerosCanyon/canyon" w={626} h={468} />
      <sprite src="ui/view" margins={whole} />
      {children}
    </node>
  );
}

/** Two heroes face to face, for the days before there is an opponent. */
export function Standoff(): Element {
  return (
    <node>
      <skeleton src="Spine/Hero/aye" play="idle" x={-170} y={-200} />
      <skeleton src="Spine/Hero/xiaoman" play="idle" x={170} y={-200} scaleX={-1} />
      <sprite src="UIMainWin/UI_Arena/versus" w={130} h={130} fit="inside" y={-70} />
    </node>
  );
}
