import { build, Label, type Node, ProgressBar, Slider, ToggleGroup, tween, whole } from '../../engine';
import { entry, type GalleryPage } from '../page';

const EDGE = { color: '#5A2E12', width: 3 };

function say(node: Node, text: string): void {
  node.find('said')!.get(Label)!.text = text;
}

export default {
  title: 'Widgets',
  entries: [
    entry('buttons: plain, resting for 2 seconds after a tap, without an answer', () => {
      let taps = 0;
      const tapped = () => say(node, `${++taps} 次`);
      const node = build(
        <row gap={20}>
          {[
            <button w={150} h={76} click={tapped}>
              <sprite src="ui/button_gold" margins={whole} />
              <label text="点我" size={30} y={4} outline={EDGE} />
            </button>,
            <button w={150} h={76} rest={2} click={tapped}>
              <sprite src="ui/button_blue" margins={whole} />
              <label text="休息" size={30} y={4} outline={EDGE} />
            </button>,
            <button w={150} h={76} interactable={false} click={tapped}>
              <sprite src="ui/button_blue" margins={whole} grey />
              <label text="不行" size={30} y={4} outline={EDGE} />
            </button>,
          ]}
          <label name="said" w={120} h={50} size={30} color="#8D562C" text="0 次" />
        </row>,
      );
      return node;
    }),
    entry('toggles, and a group with one of three', () => (
      <row gap={40}>
        <toggle w={104} h={52} transition="none" checked>
          <sprite name="Off" src="ui/switch_off" w={104} h={52} />
          <sprite name="Checkmark" src="ui/switch_on" w={104} h={52} active={false} />
        </toggle>
        <row gap={16} use={ToggleGroup}>
          {['一', '二', '三'].map((text, i) => (
            <toggle w={70} h={70} checked={i === 0}>
              <shape name="Off" color="#D9A862" radius={16} margins={whole} />
              <shape name="Checkmark" color="#FAAC3D" radius={16} margins={whole} active={false} />
              <label text={text} size={32} />
            </toggle>
          ))}
        </row>
      </row>
    )),
    entry('progress and slider', () => {
      const node = build(
        <column gap={24}>
          <progress w={500} h={26}>
            <shape color="#5B3519" radius={13} margins={{ left: -3, right: -3, top: -3, bottom: -3 }} />
            <shape name="bar" ax={0} x={-250} w={500} h={26} radius={13} color="#1DB96B" />
          </progress>
          <row gap={24}>
            <slider w={420} h={50} progress={0.3} slide={value => say(node, `${Math.round(value * 100)}%`)}>
              <shape color="#5B3519" radius={10} h={20} margins={{ left: 0, right: 0, y: 0 }} />
              <shape name="bar" ax={0} x={-210} w={420} h={20} radius={10} color="#FAAC3D" />
              <shape name="handle" w={44} h={44} radius={22} color="#FFFBEA" border={{ color: '#8D562C', width: 4 }} />
            </slider>
            <label name="said" w={90} h={40} size={28} color="#8D562C" text="30%" />
          </row>
        </column>,
      );
      const bar = node.first(ProgressBar)!;
      if (!(bar instanceof Slider)) tween(bar).forever(t => t.to(2, { progress: 1 }, 'smooth').to(1, { progress: 0 }));
      return node;
    }),
    entry('edit boxes: one line of eight letters, digits, many lines', () => (
      <column gap={14}>
        {(
          [
            { hint: '名字最多八个字', maxLength: 8, h: 64 },
            { hint: '数字', kind: 'number', h: 64 },
            { hint: '多行文字', lines: 'many', h: 130 },
          ] as const
        ).map(props => (
          <shape w={600} h={props.h} color="#FFF6DD" radius={14} border={{ color: '#D9A862', width: 3 }}>
            <edit {...props} w={600} size={28} />
          </shape>
        ))}
      </column>
    )),
  ],
} satisfies GalleryPage;
