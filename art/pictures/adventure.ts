import { emoji } from '../library';
import type { PictureTable } from '../picture';
import { ellipse, group, solid } from '../svg/draw';
import { edgedSign } from '../svg/marks';
import * as thing from '../svg/things';
import { banner } from './windows';

/** Pictures of the hubs and of the idle rewards. */
export const adventurePictures: PictureTable = {};

const hubs: Record<string, [place: string, who: string]> = {
  boss: ['volcano', 'Monster/ogre'],
  arena: ['arena', 'Hero/chidou'],
  tower: ['temple', 'NPC/skeleton'],
  world_boss: ['cave', 'Boss/ancient_dragon'],
  mine: ['mine', 'NPC/goblin'],
  cross_arena: ['stars', 'Hero/xingyu'],
  bag: ['meadow', 'Partner/keeper'],
  territory: ['hills', 'NPC/kugong'],
  brigade: ['coast', 'Partner/cook'],
  tavern: ['lanterns', 'Hero/linglan'],
  suit: ['castle', 'Partner/tailor'],
};
for (const [name, [place, who]] of Object.entries(hubs)) {
  adventurePictures[`UIMainWin/Hub/${name}`] = () => banner(630, 136, place, [who], { size: 124, x: 470 });
}

const at = (x: number, y: number, scale: number, drawing: string) =>
  group(`translate(${x} ${y}) scale(${scale})`, drawing);
const coins = (places: [number, number][]) => places.map(([x, y]) => at(x, y, 0.42, thing.coin('#FFC93B'))).join('');

/** What each stage adds to the heap of treasure: behind what is there, and in front of it. */
const heap: [behind: () => string, inFront: () => string][] = [
  [() => at(68, 62, 0.86, thing.bag('#C98B4E')), () => coins([[132, 108]])],
  [
    () => at(22, 80, 0.64, thing.bag('#8FBF5B')),
    () =>
      coins([
        [58, 112],
        [156, 114],
      ]),
  ],
  [() => at(122, 46, 0.9, thing.chest('#B5723A')), () => at(96, 114, 0.42, thing.gem('#4FC3F7'))],
  [
    () => at(34, 6, 1.05, thing.chest('#E5533F')) + emoji('sparkles', 150, 4, 48),
    () => at(4, 104, 0.5, thing.crystals('#A56BDB')) + coins([[180, 110]]),
  ],
];
heap.forEach((_, stage) => {
  adventurePictures[`UIMainWin/AdventureAFK/idle_rewards_${stage + 1}`] = () => {
    const parts = heap.slice(0, stage + 1);
    const behind = parts.map(([draw]) => draw()).reverse();
    const treasure = solid([...behind, ...parts.map(([, draw]) => draw())].join(''), 2.6);
    const body = ellipse(110, 142, 70 + stage * 12, 14, '#00000022') + treasure;
    return { width: 220, height: 160, body, sheet: 'more' };
  };
});

adventurePictures['UIMain/ic_bag'] = () => ({
  width: 96,
  height: 96,
  body: edgedSign('backpack'),
  sheet: 'icons',
});
adventurePictures['UIMain/ic_rank'] = () => ({
  width: 96,
  height: 96,
  body: edgedSign('trophy'),
  sheet: 'icons',
});
