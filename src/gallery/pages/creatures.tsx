import { assets, build, Label, type Node, Skeleton, type SkeletonData, tween } from '../../engine';
import { colors, SmallButton, Text } from '../../ui/kit';
import { entry, type GalleryPage } from '../page';

const spine = await assets.open('Spine');
const groups = ['Hero', 'Pet', 'Monster', 'Boss', 'Partner', 'NPC'];
const everybody = spine.paths('skeletons').filter(path => groups.includes(path.split('/')[0]!));
const [hero, boss] = [
  await assets.findSkeleton('Spine/Hero/aye'),
  await assets.findSkeleton('Spine/Boss/black_dragon'),
];
/** What all of them can do. On a mount they sit, and the mount moves. */
const acts = 'idle run attack attack2 attack3 finish skill hurt stun die ui_idle2 ui_show sit_eat cryidle'.split(' ');

function creature(path: string, act: string, size = 0.62): Node {
  return build(
    <node w={126} h={170}>
      <skeleton src={`Spine/${path}`} play={act} y={-62} scale={size} />
      <Text role="note" size={17} text={path.split('/')[1]!} y={-80} />
    </node>,
  );
}

/** Everybody does the same, one movement after the other; a tap on a name stays with it. */
function crowd(paths: string[]): Node {
  const node = build(
    <column gap={16}>
      <grid name="acts" columns={5} gap={8} />
      <grid name="figures" columns={5} gap={4} />
    </column>,
  );
  const figures = node.find('figures')!;
  for (const path of paths) figures.addChild(creature(path, acts[0]!));
  const play = (act: string) => {
    for (const figure of figures.all(Skeleton)) figure.play(act, true, 0.1);
    for (const label of node.find('acts')!.all(Label)) label.color = label.text === act ? colors.shine : '#FFFFFF';
  };
  const buttons = node.find('acts')!;
  let chosen = false;
  for (const act of acts) {
    const choose = () => {
      chosen = true;
      play(act);
    };
    buttons.addChild(build(<SmallButton tone="blue" w={126} h={48} text={act} click={choose} />));
  }
  for (const label of buttons.all(Label)) label.size = 19;
  let next = 0;
  tween(node).forever(t => t.call(() => void (chosen || play(acts[next++ % acts.length]!))).delay(2.4));
  return node;
}

/** One creature in everything it can do, all at once. */
function alone(path: string, data: SkeletonData | null): Node {
  const node = build(<grid columns={5} gap={4} />);
  for (const act of Object.keys(data?.animations ?? {})) {
    const cell = creature(path, act);
    cell.first(Label)!.text = act;
    node.addChild(cell);
  }
  return node;
}

const of = (group: string) => everybody.filter(path => path.startsWith(`${group}/`));

export default {
  title: 'Creatures',
  entries: [
    entry('heroes and pets: every movement in turn', () => crowd([...of('Hero'), ...of('Pet')])),
    entry('monsters, bosses, partners and others', () =>
      crowd([...of('Monster'), ...of('Boss'), ...of('Partner'), ...of('NPC')]),
    ),
    entry('a hero in all movements, on foot and on a mount', () => alone('Hero/aye', hero)),
    entry('a boss in all movements', () => alone('Boss/black_dragon', boss)),
  ],
} satisfies GalleryPage;
