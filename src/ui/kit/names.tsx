import { type Element, Label, type LayoutProps, type Node, Sprite } from '../../engine';
import { Text } from './text';

const boards = ['green', 'blue', 'purple', 'orange', 'red'];

/** The name of a hero, pet or mount over scenery, on a board in the colour of its quality. `showNamePlate` fills it. */
export function NamePlate({ textName, ...props }: LayoutProps & { textName: string }): Element {
  return (
    <row
      name="root_name"
      src="frame/frame_name_bg_green"
      w={190}
      h={52}
      justify="center"
      padding={{ bottom: 4 }}
      {...props}
    >
      <Text role="button" size={29} name={textName} maxWidth={166} />
    </row>
  );
}

/** Takes a quality from 1 to 5. */
export function showNamePlate(plate: Node, name: string, quality = 1): void {
  plate.get(Sprite)!.path = `frame/frame_name_bg_${boards[quality - 1] ?? boards[0]}`;
  plate.first(Label)!.text = name;
}
