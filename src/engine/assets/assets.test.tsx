import { beforeEach, describe, expect, it, vi } from 'vitest';
import {
  type AssetSource,
  assets,
  build,
  game,
  prefab,
  prefabs,
  RichText,
  Skeleton,
  Sprite,
  setErrorSink,
} from '../index';
import { Atlas, arrivals } from './Atlas';

const errors: string[] = [];
const fetched: string[] = [];
let run = 0;

const sheet = { file: 'shared.webp', width: 128, height: 64, scale: 2 };
const files: Record<string, unknown> = {
  heads: {
    atlases: [sheet],
    sprites: {
      'big/one': { a: 0, x: 0, y: 0, w: 64, h: 32, trim: { w: 80, h: 40, x: 10, y: 4 } },
    },
  },
  frames: { atlases: [sheet, { ...sheet, file: 'own.webp' }], sprites: { f: { a: 1, x: 0, y: 0, w: 20, h: 20 } } },
  damaged: { atlases: [sheet], sprites: { x: { a: 7, x: 0, y: 0, w: 1, h: 1 } } },
};

/** Every test has bundles of its own: "heads1", "heads2"… */
function source(): AssetSource {
  return {
    address: file => `bundles/${file}`,
    json: async file => {
      fetched.push(file);
      const data = files[file.replace(/\d*\.json$/, '')];
      if (!data) throw new Error('status 404');
      return structuredClone(data);
    },
    image: async file => {
      fetched.push(file);
      return null;
    },
  };
}

const settle = () => new Promise(resolve => setTimeout(resolve));

beforeEach(() => {
  game.root.clear();
  run++;
  errors.length = fetched.length = 0;
  setErrorSink(message => errors.push(message));
  assets.source = source();
});

describe('bundles', () => {
  it('load once, side by side, with shared images and progress', async () => {
    const progress: string[] = [];
    const names = [`heads${run}`, `frames${run}`];
    await Promise.all([assets.load(names, (done, total) => progress.push(`${done}/${total}`)), assets.load(names)]);
    expect([...fetched].sort()).toEqual([`frames${run}.json`, `heads${run}.json`, 'own.webp', 'shared.webp']);
    expect(progress.at(-1)).toBe('5/5');
    const picture = assets.picture(`heads${run}/big/one`)!;
    expect([picture.width, picture.height, picture.x, picture.w, picture.u1]).toEqual([40, 20, 5, 32, 0.5]);
    expect(assets.bundle(names[0]!)!.paths('sprites', 'big')).toEqual(['big/one']);
  });

  it('that are missing or damaged fail for the caller, and can be asked for again', async () => {
    await expect(assets.load('nowhere')).rejects.toThrow('404');
    await expect(assets.load('nowhere')).rejects.toThrow('404');
    await expect(assets.load('damaged')).rejects.toThrow('Bundle "damaged" is damaged: sprite "x" has no place');
    expect(fetched).toHaveLength(3);
    expect(errors).toEqual([]);
  });
});

describe('skeletons', () => {
  it('come with the bundle that holds them, even when the network fails at first', async () => {
    const data = { bones: [{ name: 'root' }], slots: [], animations: { idle: { duration: 1 } } };
    let offline = true;
    assets.source.json = async file => {
      fetched.push(file);
      if (file === `crowd${run}.json`) return { skeletonsIn: { 'hero/a': `crowd${run}_a`, 'hero/b': `crowd${run}_b` } };
      if (offline) throw new Error('offline');
      return { skeletons: { 'hero/a': data } };
    };
    const node = game.root.addChild(build(<skeleton src={`crowd${run}/hero/a`} play="idle" />));
    await settle();
    offline = false;
    for (let i = 0; i < 6; i++) game.step(1);
    await settle();
    expect(node.get(Skeleton)!.has('idle')).toBe(true);
    expect(assets.bundle(`crowd${run}`)!.paths('skeletons')).toEqual(['hero/a', 'hero/b']);
    expect(fetched).toEqual([`crowd${run}.json`, `crowd${run}_a.json`, `crowd${run}_a.json`]);
  });
});

describe('sprites', () => {
  it('take a picture that comes later, and only the one asked for last', async () => {
    const node = build(<sprite src={`heads${run}/big/one`} />);
    game.root.addChild(node);
    expect(node.width).toBe(0);
    await settle();
    expect([node.width, node.height]).toEqual([40, 20]);
    const sprite = node.get(Sprite)!;
    sprite.path = `frames${run}/f`;
    sprite.path = `heads${run}/big/one`;
    await settle();
    expect(sprite.picture!.path).toBe(`heads${run}/big/one`);
    // The image of the picture that it shows no longer may leave the memory.
    const { atlas } = sprite.picture!;
    const users = atlas['users'];
    sprite.path = '';
    expect(atlas['users']).toBe(users - 1);
  });

  it('tell once of a picture that does not exist, and never throw', async () => {
    for (let i = 0; i < 3; i++) build(<sprite src={`lost${run}/x`} w={10} h={10} />);
    const node = build(<sprite src={`lost${run}/x`} w={10} h={10} />);
    game.root.addChild(node);
    await settle();
    node.destroy();
    expect(errors).toEqual([`Bundle "lost${run}" cannot be loaded (for "lost${run}/x")`]);
  });
});

describe('images', () => {
  it('are in memory only for what is shown, whether sprite, text or figure', async () => {
    const path = `frames${run}/f`;
    const [bundle] = await assets.load(`frames${run}`);
    const { atlas } = bundle!.picture('f')!;
    const held = vi.spyOn(atlas, 'hold');
    const dropped = vi.spyOn(atlas, 'drop');
    const users = () => held.mock.calls.length - dropped.mock.calls.length;
    const figure = { bones: [{ name: 'root' }], slots: [{ name: 'a', bone: 'root', sprite: path }], animations: {} };
    const make = () => {
      const all = build(
        <node active={false}>
          <sprite src={path} />
          <rich text={`<img src='${path}'/>`} />
          <skeleton />
        </node>,
      );
      all.children[2]!.get(Skeleton)!.data = figure;
      return game.root.addChild(all);
    };
    make().destroy();
    const all = make();
    expect(users()).toBe(0);
    all.active = true;
    expect(users()).toBe(3);
    all.active = false;
    expect(users()).toBe(0);
    all.active = true;
    all.destroy();
    expect(users()).toBe(0);
  });
});

it('a device that is short of memory keeps only the images that are seen', async () => {
  const [seen, unseen] = (await assets.load([`frames${run}`, `heads${run}`])).map(({ atlases }) => atlases.at(-1)!);
  seen!.hold();
  Atlas.unloadIdle();
  expect([seen!.loaded, unseen!.loaded]).toEqual([true, false]);
  seen!.drop();
  await unseen!.load();
  expect(unseen!.loaded).toBe(true);
});

describe('what could not be fetched', () => {
  it('shows up when the network is back; what the server refused is not asked for again', async () => {
    const { json } = assets.source;
    assets.source.json = async file => {
      fetched.push(file);
      throw new Error(file.startsWith('frames') ? 'Failed to fetch' : 'status 404');
    };
    const [late, never] = [`frames${run}/f`, `lost${run}/x`].map(src => {
      return game.root.addChild(build(<sprite src={src} />)).get(Sprite)!;
    });
    const text = game.root.addChild(build(<rich text={`<img src='frames${run}/f'/>`} />)).get(RichText)!;
    await settle();
    const laidOut = vi.spyOn(text, 'relayout');
    assets.source.json = json;
    game.step(6);
    await settle();
    expect([late!.picture?.path, laidOut.mock.calls.length, never!.picture]).toEqual([`frames${run}/f`, 1, null]);
    expect(fetched).toEqual([`frames${run}.json`, `lost${run}.json`, `frames${run}.json`]);
  });
});

it('nobody waits for an image that cannot be had', async () => {
  assets.source.json = async () => ({
    atlases: [{ ...sheet, file: 'lost.webp' }],
    sprites: { f: { a: 0, x: 0, y: 0, w: 20, h: 20 } },
  });
  assets.source.image = async () => Promise.reject(new Error('status 404'));
  game.root.addChild(build(<sprite src={`frames${run}/f`} />));
  await settle();
  expect(errors).toEqual(['Image lost.webp cannot be loaded']);
  expect(arrivals.lacking).toBe(0);
});

describe('layouts by name', () => {
  it('load on demand and are then built at once; broken ones give an empty node and a line', async () => {
    const good = { default: prefab(() => <node name="good" w={7} />) };
    prefabs.add({
      '../a/UI_Good.prefab.tsx': async () => good,
      '../a/UI_Empty.prefab.tsx': async () => ({}),
      '../a/UI_Bad.prefab.tsx': async () => ({
        default: prefab(() => {
          throw new Error('no');
        }),
      }),
    });
    expect(prefabs.create('UI/x/UI_Good').width).toBe(0);
    await prefabs.load('UI/x/UI_Good');
    expect(prefabs.create('UI/x/UI_Good').width).toBe(7);
    await expect(prefabs.load('UI_Empty')).rejects.toThrow('exports no layout');
    await expect(prefabs.load('UI_Nowhere')).rejects.toThrow('There is no layout "UI_Nowhere"');
    await prefabs.load('UI_Bad');
    expect(prefabs.create('UI_Bad').valid).toBe(true);
    expect(errors).toEqual(['Layout "UI/x/UI_Good" cannot be built', 'Layout "UI_Bad" cannot be built']);
  });
});
