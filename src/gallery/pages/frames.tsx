import { assets, build, type Node, whole } from '../../engine';
import { Text } from '../../ui/kit';
import { entry, type GalleryPage } from '../page';

const ui = await assets.open('ui');
await Promise.allSettled(['frame', 'Heads', 'UIMain'].map(name => assets.open(name)));

interface Group {
  title: string;
  names: RegExp;
  w: number;
  h: number;
  /** Light pictures need a dark ground. */
  dark?: boolean;
}

/** Pictures of the kit by what they are; each belongs to the first group that fits. */
const groups: Group[] = [
  {
    title: 'lights and white shapes, which take any colour',
    names: /^(glow|spark|ring|beam|gleam|slash|edge|halo|rays|mask|banner|strip|tile_(glow|ring))/,
    w: 104,
    h: 84,
    dark: true,
  },
  {
    title: 'panels, ribbons, tabs, rows, fields, bubbles',
    names: /^(panel|sheet|inset|card|view|ribbon|tab_|row|input|bubble|dock)/,
    w: 126,
    h: 96,
  },
  { title: 'buttons', names: /^(button|small|round)_/, w: 126, h: 76 },
  { title: 'tiles', names: /^(tile|chosen)/, w: 104, h: 104 },
  { title: 'pills, tags and bars', names: /^(pill|tag|bar)_/, w: 126, h: 46 },
  { title: 'digits', names: /^digits\//, w: 60, h: 60 },
  { title: 'marks and signs', names: /./, w: 76, h: 76 },
];

/** Never stretched. */
const round = /round_|_close/;

function sheet(paths: string[], { w, h, dark = false }: Pick<Group, 'w' | 'h' | 'dark'>): Node {
  const width = Math.max(w, 84);
  return build(
    <grid columns={Math.floor(670 / (width + 8))} gap={8} rowGap={14}>
      {paths.map(path => (
        <column w={width} gap={4}>
          <node w={w} h={h}>
            {dark && <shape color="#2A5B4E" radius={10} margins={whole} />}
            <sprite src={path} w={w} h={h} {...((w < 100 || dark || round.test(path)) && { fit: 'inside' })} />
          </node>
          <Text role="note" size={14} text={path.split('/').at(-1)!} maxWidth={width} />
        </column>
      ))}
    </grid>,
  );
}

const rest = new Set(ui.paths('sprites'));
const kit = groups.map(group => {
  const names = [...rest].filter(name => group.names.test(name));
  for (const name of names) rest.delete(name);
  const paths = names.map(name => `ui/${name}`);
  return entry(group.title, () => sheet(paths, group));
});

const of = (bundle: string, names: RegExp) =>
  (assets.bundle(bundle)?.paths('sprites') ?? []).filter(name => names.test(name)).map(name => `${bundle}/${name}`);

export default {
  title: 'Frames, tiles and buttons',
  entries: [
    ...kit,
    entry('frames by quality', () => sheet(of('frame', /^(frame|bg)_/), { w: 104, h: 104 })),
    entry('stars', () => sheet(of('frame', /^ic_/), { w: 60, h: 60 })),
    entry('grounds of tiles', () => sheet(of('UIMain', /^frame_bg/), { w: 104, h: 104 })),
    entry('frames of heads', () => sheet(of('Heads', /^HeadFrame/), { w: 126, h: 126 })),
  ],
} satisfies GalleryPage;
