import { build, Label, ScrollView, tween, whole } from '../../engine';
import { entry, type GalleryPage } from '../page';

const COLORS = ['#49B86B', '#4A9BE8', '#A667E0', '#F0A92E', '#E5533F'];

function tile(i: number, w = 60, h = 60) {
  return (
    <shape w={w} h={h} color={COLORS[i % 5]!} radius={10}>
      <label text={`${i + 1}`} size={24} />
    </shape>
  );
}

const tiles = (count: number) => Array.from({ length: count }, (_, i) => tile(i));

function frame(children: ReturnType<typeof tile>, w?: number, h?: number) {
  return (
    <column src="ui/inset" {...(w && { w })} {...(h && { h })} padding={10} justify="center">
      {children}
    </column>
  );
}

export default {
  title: 'Layouts and scrolling',
  entries: [
    entry('rows: from the left, the right, the middle, spread out, with one that grows', () => (
      <column gap={8}>
        {frame(
          <row w={600} gap={8}>
            {tiles(4)}
          </row>,
        )}
        {frame(
          <row w={600} gap={8} fromRight>
            {tiles(4)}
          </row>,
        )}
        {frame(
          <row w={600} gap={8} justify="center">
            {tiles(4)}
          </row>,
        )}
        {frame(
          <row w={600} gap={8} justify="between">
            {tiles(4)}
          </row>,
        )}
        {frame(
          <row w={600} gap={8}>
            {tile(0)}
            <shape grow h={60} color="#D9A862" radius={10} />
            {tile(1)}
          </row>,
        )}
      </column>
    )),
    entry('grids fill from any corner', () => (
      <row gap={20}>
        {frame(
          <grid columns={4} gap={8}>
            {tiles(7)}
          </grid>,
        )}
        {frame(
          <grid columns={4} gap={8} fromRight fromBottom>
            {tiles(7)}
          </grid>,
        )}
      </row>
    )),
    entry('a panel that follows its content', () => {
      const text = '一行文字。';
      const node = build(
        <column src="ui/panel" w={420} padding={30} gap={12}>
          <label name="text" stretch fit="wrap" size={26} color="#8D562C" text={text} />
          {tile(3, 200, 50)}
        </column>,
      );
      let count = 1;
      const label = node.child('text')!.get('Label') as unknown as { text: string };
      tween(node).forever(t =>
        t.delay(0.8).call(() => {
          count = (count % 8) + 1;
          label.text = text.repeat(count);
        }),
      );
      return node;
    }),
    entry('scroll views: a list, a row inside it, and one that runs both ways', () => (
      <row gap={20}>
        <scroll w={310} h={320}>
          <column w={310} gap={8}>
            <scroll horizontal w={310} h={80}>
              <row gap={8}>{tiles(9)}</row>
            </scroll>
            {Array.from({ length: 14 }, (_, i) => (
              <button w={300} h={64}>
                {tile(i, 300, 64)}
              </button>
            ))}
          </column>
        </scroll>
        <scroll horizontal vertical w={310} h={320}>
          <grid columns={10} gap={8}>
            {tiles(100)}
          </grid>
        </scroll>
      </row>
    )),
    entry('scrolled by code: over a time, to a share of the way, to a node', () => {
      const node = build(
        <row gap={20}>
          <scroll w={310} h={260}>
            <column w={310} gap={8}>
              {Array.from({ length: 30 }, (_, i) => (
                <node name={`row${i + 1}`} w={300} h={60}>
                  {tile(i, 300, 60)}
                </node>
              ))}
            </column>
          </scroll>
          <column gap={10}>
            {(
              [
                ['顶部', view => view.scrollToTop(0.4)],
                ['一半', view => view.scrollToFraction({ y: 0.5 }, 0.4)],
                ['第 20 行', view => view.reveal(node.find('row20')!, 0.4)],
              ] as [string, (view: ScrollView) => void][]
            ).map(([text, scroll]) => (
              <button w={180} h={64} click={() => scroll(node.first(ScrollView)!)}>
                <shape color="#FAAC3D" radius={16} margins={whole} />
                <label text={text} size={26} />
              </button>
            ))}
            <label name="offset" text="0" size={26} color="#8D562C" w={180} h={40} />
          </column>
        </row>,
      );
      const view = node.first(ScrollView)!;
      view.events.on('scroll', () => {
        node.find('offset')!.get(Label)!.text = `${Math.round(view.offset.y)} / ${view.maxOffset.y}`;
      });
      return node;
    }),
    entry('a mask whose width moves', () => {
      const node = build(<mask w={500} h={70} />);
      node.addChild(build(<row gap={8}>{tiles(8)}</row>));
      tween(node).forever(t => t.to(2, { width: 60 }, 'smooth').to(2, { width: 500 }, 'smooth'));
      return node;
    }),
    entry('kept at the edges of a plate that changes', () => {
      const node = build(
        <shape w={500} h={160} color="#F3D9A0" radius={16}>
          <shape w={50} h={50} color={COLORS[0]!} margins={{ left: 10, top: 10 }} />
          <shape w={50} h={50} color={COLORS[1]!} margins={{ right: -12, top: -12 }} />
          <shape h={40} color={COLORS[2]!} margins={{ left: 80, right: 80, bottom: 10 }} />
          <shape w={50} h={50} color={COLORS[3]!} margins={{ x: 0, y: 10 }} />
        </shape>,
      );
      tween(node).forever(t => t.to(2, { width: 300 }, 'smooth').to(2, { width: 560 }, 'smooth'));
      return node;
    }),
  ],
} satisfies GalleryPage;
