import { clickOf, type Element, type NodeProps, type SliderProps } from '../../engine';
import { RoundButton, Text } from '../kit';
import { item_slider } from './item_slider';

/** The track of a slider that chooses a count. The component `Slider` is on its node. */
export function CountTrack({ length, ...props }: SliderProps & { length: number }): Element {
  return (
    <slider {...props} w={length} h={60}>
      <sprite src="ui/bar_back" w={length + 12} h={30} />
      <sprite name="bar" src="ui/bar_gold" ax={0} x={-length / 2} w={length} h={20} />
      <sprite name="handle" src="ui/slider_knob" w={46} h={50} />
    </slider>
  );
}

/** Chooses a count between minus and plus. Its component is `item_slider`. */
export function CountSlider({ name = 'item_slider', ...props }: NodeProps): Element {
  return (
    <row gap={34} {...props} name={name} use={item_slider}>
      <RoundButton name="leftBtn" tone="blue" w={60} icon="ui/minus" click={clickOf(item_slider, 'reduceBtn')} />
      <CountTrack name="slider" length={195} slide={clickOf(item_slider, 'getNumOfSlider')} />
      <RoundButton name="rightBtn" tone="blue" w={60} icon="ui/plus" click={clickOf(item_slider, 'addBtn')} />
      <row src="ui/pill_brown" w={96} h={46} justify="center">
        <Text role="pill" name="useLbl" text="1" />
      </row>
    </row>
  );
}
