import { beforeEach, describe, expect, it } from 'vitest';
import { COMMON_MSG, DATA_CHANGE, EUnlockId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { nodeChildrenBackToPool } from '../../core/pool/ObjectPool';
import { supplyPlayer } from '../../data/player';
import { arrangeNow, build, game, type Node, prefab, prefabs } from '../../engine';
import { Badge } from '../kit';
import { supplyRedPoints, type Waiting } from './checks';
import { E_REDPOINT } from './E_REDPOINT';
import { E_REDPOINT_TYPE } from './item_redpoint';
import badgeLayout from './item_redpoint.prefab';
import { RedPoint } from './RedPoint';
import { RedPointMgr } from './RedPointMgr';

prefabs.define('item_redpoint', badgeLayout);
for (const look of ['point', 'new', 'peon', 'fish', 'new_label', 'hint']) {
  prefabs.define(
    `item_redpoint_${look}`,
    prefab(() => <node name={look} w={34} h={34} />),
  );
}

const mgr = RedPointMgr.Instance;
const settle = () => new Promise(resolve => setImmediate(resolve));

function target(): Node {
  return game.root.addChild(build(<row x={300} y={300} w={200} h={80} />));
}

/** The badges on a node that can be seen, by their look. */
const badges = (node: Node) => node.children.filter(child => child.active).map(child => child.children[0]?.name);

beforeEach(() => {
  game.root.clear();
  mgr.clearAll();
});

describe('badges', () => {
  it('show once, follow the last wish, and are where the last call wants them', async () => {
    const node = target();
    mgr.show(node);
    mgr.hide(node);
    await settle();
    expect([node.children.length, badges(node)]).toEqual([1, []]);
    mgr.show(node);
    mgr.show(node, E_REDPOINT_TYPE.PEON, -12, -16);
    mgr.show(node, E_REDPOINT_TYPE.NEW, -12, -16);
    await settle();
    arrangeNow();
    const [badge] = node.children;
    expect([node.children.length, badges(node)]).toEqual([1, ['new']]);
    expect([badge!.x + badge!.width / 2, badge!.y + badge!.height / 2]).toEqual([112, 56]);
  });

  it('come back after the node lost all it held, and leave a node that went meanwhile', async () => {
    const node = target();
    mgr.show(node);
    await settle();
    node.clear();
    mgr.show(node);
    await settle();
    expect(badges(node)).toEqual(['point']);
    nodeChildrenBackToPool(node);
    const other = target();
    mgr.show(other);
    await settle();
    mgr.hide(node);
    expect(badges(other)).toEqual(['point']);
    mgr.show(node);
    node.destroy();
    await settle();
  });

  it('all go when the player signs out, those on their way too', async () => {
    const [one, two] = [target(), target()];
    mgr.show(one);
    await settle();
    mgr.SetOnceFlag('seen');
    mgr.show(two);
    mgr.clearAll();
    await settle();
    expect([one.children.length, two.children.length, mgr.IsOnceFlag('seen')]).toEqual([0, 0, false]);
    mgr.show(one);
    await settle();
    expect(badges(one)).toEqual(['point']);
  });
});

describe('keys', () => {
  const on = new Set<string>();
  const open = new Set<number>();
  const asked: unknown[] = [];
  supplyPlayer({ isFunUnlock: id => open.has(id) });
  for (const key of Object.values(E_REDPOINT)) {
    supplyRedPoints({
      [key]: (...args: unknown[]) => {
        asked.push([key, ...args]);
        return on.has(key);
      },
    });
  }
  supplyRedPoints({ ROLE_HEAD_CHOOSE_ITEM: (id: number) => id === 7 });

  async function shown(keys: E_REDPOINT[], ...lit: E_REDPOINT[]): Promise<boolean> {
    on.clear();
    for (const key of lit) on.add(key);
    const node = game.root.addChild(build(<Badge of={keys} />));
    await settle();
    return badges(node).length > 0;
  }

  it.each<[boolean, E_REDPOINT[], E_REDPOINT[]]>([
    [true, ['ANVIL', 'MOUNT_LVUP'], ['ANVIL']],
    [true, ['ANVIL', 'MOUNT_LVUP'], ['MOUNT_LVUP']],
    [false, ['GUILD_SHOP', 'GUILD_TASK'], ['GUILD_SHOP']],
    [true, ['GUILD_TASK', 'ANVIL'], ['GUILD_TASK']],
    [false, ['ANVIL', 'GUILD_TASK'], ['ANVIL']],
    [false, ['BAG'], ['BAG']],
    [false, ['LOOTDROP_BOSS_SUMMON'], ['LOOTDROP_BOSS_SUMMON']],
  ])('%s for %s with %s lit', async (expected, keys, lit) => {
    expect(await shown(keys, ...lit)).toBe(expected);
  });

  it.each<[string, E_REDPOINT[], Waiting]>([
    ['hint', ['PET_HELP'], true],
    ['hint', ['GUILD_ENTRACE'], 'hint'],
    ['point', ['GUILD_ENTRACE'], true],
    ['point', ['GUILD_ENTRACE', 'ANVIL'], true],
    ['hint', ['GUILD_ENTRACE', 'ANVIL'], 'hint'],
  ])('are a %s for %s with the answer %s: red only where something can be taken', async (look, keys, answer) => {
    on.clear();
    on.add('ANVIL');
    supplyRedPoints({ [keys[0]!]: () => answer });
    const node = game.root.addChild(build(<Badge of={keys} />));
    await settle();
    expect(badges(node)).toEqual([look]);
  });

  it('stay silent until their function is open', async () => {
    open.add(EUnlockId.bossSummon);
    expect(await shown(['LOOTDROP_BOSS_SUMMON'], 'LOOTDROP_BOSS_SUMMON')).toBe(true);
  });

  it('answer windows only where windows ask', () => {
    on.add('BAG').add('ANVIL');
    expect([mgr.redPointData('BAG'), mgr.redPointData('ANVIL'), mgr.redPointData('TRANSFER')]).toEqual([
      true,
      false,
      false,
    ]);
  });

  it('are looked at again after the changes that concern them, while their node can be seen', async () => {
    const node = game.root.addChild(build(<Badge of="PET_AWAKEN" />));
    const other = game.root.addChild(build(<Badge of={['PET_ENTRACE', 'TIME_LIMITED_GIFT']} />));
    const task = game.root.addChild(build(<Badge of="GUILD_TASK" />));
    asked.length = 0;
    const { GameEvent } = EventMgr.Instance;
    const change = (kind: DATA_CHANGE) => {
      GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, kind);
      game.step(0.11);
    };
    change(DATA_CHANGE.ROLE);
    expect(asked).toEqual([['PET_AWAKEN']]);
    asked.length = 0;
    node.active = false;
    change(DATA_CHANGE.PET_DATA);
    GameEvent.Dispatch(COMMON_MSG.REDPOINT_UPDATE, 'PET_AWAKEN');
    GameEvent.Dispatch(COMMON_MSG.TASK_CHANGE);
    game.step(0.11);
    expect(asked).toEqual([['PET_ENTRACE'], ['TIME_LIMITED_GIFT'], ['GUILD_TASK']]);
    asked.length = 0;
    node.active = true;
    expect(asked).toEqual([['PET_AWAKEN']]);
    for (const gone of [node, other, task]) gone.destroy();
    asked.length = 0;
    change(DATA_CHANGE.PET_DATA);
    expect(asked).toEqual([]);
  });

  it('of cells wait for their row', async () => {
    const node = game.root.addChild(build(<Badge of="ROLE_HEAD_CHOOSE_ITEM" />));
    const point = node.get(RedPoint)!;
    await settle();
    expect(badges(node)).toEqual([]);
    point.rdpCheck(7);
    await settle();
    expect(badges(node)).toEqual(['hint']);
    point.rdpCheck(8);
    expect(badges(node)).toEqual([]);
  });
});
