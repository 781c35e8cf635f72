import { headlessHost, setHost } from '../../engine';
import { median, openGame } from '../../engine/bench/scene';
import { countNodes, openAndClose, setUp, watchTextures } from './openings';

const openings = 100;
const manyOpenings = 1000;

/** Opening a popup of 300 nodes through the page manager, and what a thousand openings leave behind. */
export default async function bench() {
  const textures = watchTextures();
  setHost(headlessHost());
  await openGame();
  const root = setUp();

  // The page has its own work to do between two openings.
  const open = async () => {
    await new Promise(resolve => setTimeout(resolve));
    return openAndClose();
  };
  for (let i = 0; i < 10; i++) await open();
  const before = { nodes: countNodes(root), textures: textures.count };
  const times: number[] = [];
  for (let i = 0; i < openings; i++) times.push(await open());
  for (let i = openings + 10; i < manyOpenings; i++) await open();
  return [
    { name: 'window_open_ms', value: median(times), unit: 'ms' },
    { name: 'window_left_nodes', value: countNodes(root) - before.nodes, unit: 'after 1000 openings' },
    { name: 'window_left_textures', value: textures.count - before.textures, unit: 'after 1000 openings' },
  ];
}
