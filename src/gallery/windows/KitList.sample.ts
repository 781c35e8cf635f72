import { InfiniteList } from '../../ui/lists/InfiniteList';
import type { Sample } from '../sample';
import type { Rank } from './KitList.prefab';

const names = '星野旅人 青禾 夜雨听风 小满 苍蓝 铃兰 墩墩 赤豆 银霜 烟花三月 摇天 月下独酌'.split(' ');
const heads = [110001, 110002, 110003, 110004, 110005, 110006, 110007, 110008, 110009, 110010, 110011, 110012];
const guilds = ['晨星公会', '远山旅团', '未加入公会', '麦田守望'];

const rows = Array.from(
  { length: 40 },
  (_, i): Rank => ({
    place: i + 1,
    name: names[i % names.length]! + (i >= names.length ? `${i}` : ''),
    head: `Heads/head_${heads[i % heads.length]}`,
    level: 160 - i * 2,
    power: `${(98.6 - i * 1.7).toFixed(1)}万`,
    guild: guilds[i % guilds.length]!,
  }),
);

export default { after: node => node.find('list')!.get(InfiniteList)!.setRows(rows) } satisfies Sample;
