import type { Children, Element } from '../../engine';
import { Column, Panel, Popup, type PopupProps, Scroll } from '../../ui/kit';

/** Widest line of a long text. */
export const textWidth = 574;

/** A window with a text to scroll through. */
export function LongText({ children, ...props }: Omit<PopupProps, 'children'> & { children: Children }): Element {
  return (
    <Popup {...props}>
      <Panel padding={{ left: 22, right: 22, top: 14, bottom: 14 }}>
        <Scroll maxHeight={900}>
          <Column align="start" gap={6} w={textWidth}>
            {children}
          </Column>
        </Scroll>
      </Panel>
    </Popup>
  );
}
