import type { Element, LayoutProps } from '../../engine';
import { Celebration, Text } from '../../ui/kit';
import { WithinScreen } from '../../ui/kit/heights';

interface ResultPopupProps extends LayoutProps {
  title: string;
}

/** A popup that celebrates: the pet between a ribbon in turning light and a panel. A tap beside it closes it. */
export function ResultPopup({ name = '', use, title, children }: ResultPopupProps): Element {
  return (
    <node name={name} {...(use && { use })}>
      <column name="root" use={[WithinScreen, { beyond: 60 }]}>
        <Celebration title={title} who="root_avatar" />
        <column name="frame" src="ui/panel" w={620} gap={14} padding={{ left: 30, right: 30, top: 34, bottom: 44 }}>
          <Text role="heading" size={38} name="txt_name" />
          {children}
        </column>
        <Text role="scene" text="txt_close_click_tips" h={70} />
      </column>
    </node>
  );
}
