import { afterEach, expect, it, vi } from 'vitest';
import { BASE_ATTR, BATTLE_REPLAY_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { game, Label, Skeleton } from '../../engine';
import { flush, opened, page, pass, shows, startPlay, texts, until } from '../../game/testing/play';
import { countNodes } from '../../ui/bench/counts';
import { UIFramework } from '../../ui/page/UIFramework';
import { BattleData } from '../BattleData';
import { BattleMode, EBattleMode } from '../BattleMode';
import { battleSources, supplyBattle } from '../battleSources';
import { E_ACTION_TYPE, E_ACTOR_STATE } from '../sim';
import { attributes, plainRival, prepareRandomDuel } from '../testing/duels';
import { viewOf } from '../view/ActorView';
import { ModelBase } from '../view/models';
import { BattlePlayer } from './BattlePlayer';

const play = startPlay();
const plain = { ...battleSources };
afterEach(() => {
  supplyBattle(plain);
  vi.restoreAllMocks();
});

type Values = Parameters<typeof attributes>[0];

async function duel(own: Values, other: Values): Promise<void> {
  await play.newPlayer();
  await fight(own, other);
}

async function fight(own: Values, other: Values): Promise<void> {
  BattleData.Instance.attrs = attributes({ agi: 10, ...own });
  supplyBattle({ arena: { rival: () => plainRival(other) } });
  await BattleMode.Enter(EBattleMode.ARENA);
  await shows('UI_Battle', '1/15');
}

it.each<[string, Values, Values, RegExp[]]>([
  ['damage', {}, {}, [/^-7\d$/]],
  ['a critical hit and life steal', { critRate: 1000, vampRate: 500 }, {}, [/^暴击-1[45]\d$/, /^\+7\d$/]],
  ['a dodge and a counterattack', {}, { avoidRate: 800, counterRate: 1000 }, [/^闪避$/, /^反击$/]],
  ['a combo', { comboRate: 1000 }, { maxHp: 5000 }, [/^连击$/]],
])('shows %s over the fighters', async (_, own, other, expected) => {
  await duel(own, other);
  for (const words of expected) await until(() => texts('Scene_Fight').some(text => words.test(text)), `${words}`);
});

it('shows an answer to a blow when the blow has landed, not before', async () => {
  await play.newPlayer();
  BattleData.Instance.attrs = attributes({ agi: 10 });
  const { snapshot } = plainRival();
  // The thorns of this card strike back at every second blow.
  supplyBattle({ arena: { rival: () => ({ snapshot: { ...snapshot, card: [{ configId: 20001, stage: 5 }] } }) } });
  await BattleMode.Enter(EBattleMode.ARENA);
  const hits = () => texts('Scene_Fight').filter(text => /^-\d+$/.test(text));
  await until(() => hits().includes('-30'), 'the thorns');
  expect(hits().length).toBe(2);
});

it('the number of a blow waits for those of other blows, but not for those of reactions', async () => {
  await duel({}, {});
  const { hud } = viewOf(BattlePlayer.instance.context!.target)!;
  hud!.showPopText(-1001, true);
  hud!.showPopText(-1002);
  hud!.showPopText(-1003);
  const isSeen = (number: string) =>
    hud!.node.all(Label).some(({ text, node }) => text === number && node.parent!.opacity > 0);
  await until(() => isSeen('-1001') && isSeen('-1002'), 'the first numbers', 0.1);
  expect(isSeen('-1003')).toBe(false);
  await until(() => isSeen('-1003'), 'the number of the second blow', 0.4);
});

it('a struck fighter lights up, recoils even when stunned, and then stands in place again', async () => {
  await duel({}, { maxHp: 5000 });
  const { target } = BattlePlayer.instance.context!;
  target.states.addState(E_ACTOR_STATE.STUN);
  const { node } = await until(() => viewOf(target));
  const body = node.child('body')!;
  const isWhite = () =>
    node.all(Skeleton).some(skeleton => {
      skeleton.paint();
      return skeleton.parts.some(({ roundPixels }) => roundPixels >= 1024);
    });
  await until(isWhite, 'the flash');
  await until(() => body.x > 10, 'the recoil', 0.2);
  await until(() => !isWhite() && body.x === 0, 'the stance', 0.4);
});

it.each([1, 2, 3])(
  'a skip at the moment of a blow at speed %i leaves nobody white, held or out of place',
  async speed => {
    vi.spyOn(BattleData.Instance, 'allowMaxBattleSpd', 'get').mockReturnValue(3);
    await play.newPlayer();
    BattleData.Instance.battleSpeed = speed;
    await fight({ atk: 20 }, { atk: 20 });
    const { self, target } = BattlePlayer.instance.context!;
    const skeletons = () => [self, target].flatMap(actor => viewOf(actor)!.node.all(Skeleton));
    const isWhite = (skeleton: Skeleton) => {
      skeleton.paint();
      return skeleton.parts.some(({ roundPixels }) => roundPixels >= 1024);
    };
    await until(() => skeletons().some(isWhite), 'a blow');
    EventMgr.Instance.GameEvent.Dispatch(BATTLE_REPLAY_MSG.BATTLE_SKIP);
    await pass(1.5);
    for (const actor of [self, target]) {
      const { node, originPos, isFallen } = viewOf(actor)!;
      expect([node.x, isFallen || node.child('body')!.x]).toEqual([originPos.x, isFallen || 0]);
    }
    expect(skeletons().map(isWhite)).not.toContain(true);
    const poses = () => skeletons().map(skeleton => skeleton.boneAt('top_point'));
    const before = poses();
    game.step(0.3);
    if (!viewOf(self)!.isFallen) expect(poses()[0]).not.toEqual(before[0]);
  },
);

it('a fighter steps out of the way of a blow that misses, and back into place', async () => {
  await duel({}, { avoidRate: 1000, maxHp: 5000 });
  const { node } = await until(() => viewOf(BattlePlayer.instance.context!.target));
  const body = node.child('body')!;
  await until(() => body.x > 30, 'the step back');
  await until(() => body.x === 0, 'the stance', 0.4);
});

it('the result waits until the loser lies on the ground, however fast the battle is', async () => {
  vi.spyOn(BattleData.Instance, 'allowMaxBattleSpd', 'get').mockReturnValue(4);
  await play.newPlayer();
  BattleData.Instance.battleSpeed = 4;
  await fight({ atk: 2000 }, {});
  const view = await until(() => viewOf(BattlePlayer.instance.context!.target));
  const { spine } = await until(() => view.roleModel);
  let lies = false;
  spine.events.on('complete', animation => {
    lies ||= animation === 'die';
  });
  await opened('UI_Win');
  expect([BattleData.Instance.battleSpeed, lies]).toEqual([4, true]);
});

it('announces a skill and lets its effect play', async () => {
  await duel({}, {});
  await shows('UI_Battle', '星野斩');
  await until(() => page('Scene_Fight')?.find('skill_starslash'), 'the effect', 1);
});

it('plays to its end without figures that cannot be loaded', async () => {
  vi.spyOn(ModelBase, 'create').mockRejectedValue(new Error('offline'));
  await duel({ atk: 400 }, {});
  await opened('UI_Win');
});

it('lets a hero run to the target and come back only after the last hit of a combo', async () => {
  await duel({ comboRate: 1000, maxHp: 5000 }, { maxHp: 5000 });
  const { self, target } = BattlePlayer.instance.context!;
  const { node, originPos } = await until(() => viewOf(self));
  const hits = BattlePlayer.replayData!.rounds[0]!.actions.filter(
    ({ type, actorId }) => type === E_ACTION_TYPE.USE_SKILL && actorId === self.instanceId,
  );
  await until(() => node.x !== originPos.x);
  const places: number[] = [];
  let health = 5000;
  await until(() => {
    if (target.getPropVal(BASE_ATTR.hp) < health) places.push(node.x);
    health = target.getPropVal(BASE_ATTR.hp);
    return node.x === originPos.x;
  });
  expect(hits.length).toBeGreaterThan(1);
  // A normal attack may land two blows.
  expect(places.length).toBeGreaterThanOrEqual(hits.length);
  expect([...new Set(places)]).toEqual([viewOf(target)!.node.x - 220]);
});

it('shows exactly what was simulated in 200 battles of the real content, at any speed and after a skip', {
  timeout: 600_000,
}, async () => {
  await play.newPlayer();
  vi.spyOn(BattleData.Instance, 'allowMaxBattleSpd', 'get').mockReturnValue(4);
  /** Frames without a look at the network, which a replay does not need; the heartbeat gets one now and then. */
  const playFrames = async (done: () => unknown) => {
    for (let frame = 1; !done(); frame++) {
      expect(frame, 'frames of one battle').toBeLessThan(5000);
      game.step(0.1);
      await (frame % 20 ? new Promise(resolve => setImmediate(resolve)) : flush());
    }
  };
  const nodes: number[] = [];
  for (let battle = 1; battle <= 200; battle++) {
    prepareRandomDuel();
    BattleData.Instance.battleSpeed = 1 + (battle % 4);
    await BattleMode.Enter(EBattleMode.ARENA);
    if (battle % 5 === 0) {
      const skipAt = game.time + 1500 + Math.random() * 5000;
      await playFrames(() => game.time > skipAt);
      EventMgr.Instance.GameEvent.Dispatch(BATTLE_REPLAY_MSG.BATTLE_SKIP);
    }
    await playFrames(() => !BattlePlayer.instance.isPlaying);

    const { win, resultHp } = BattlePlayer.replayData!.result;
    const context = BattlePlayer.instance.context!;
    for (const side of ['self', 'target'] as const) {
      const { hud, isFallen, node, originPos } = viewOf(context[side])!;
      const share = resultHp[side] / context[side].getPropVal(BASE_ATTR.maxHp);
      expect(hud!.hpBar.progress, `bar of ${side} in battle ${battle}`).toBeCloseTo(Math.min(1, share), 6);
      expect(isFallen, `fall of ${side} in battle ${battle}`).toBe(share === 0);
      if (!isFallen) expect(node.x).toBe(originPos.x);
    }
    await opened(win ? 'UI_Win' : 'UI_Lost');
    UIFramework.getTop()!.ui!.close();
    expect([BattleMode.manager, UIFramework.getTop()?.config.name]).toEqual([undefined, 'UI_Main']);
    if (battle !== 3 && battle !== 200) continue;
    await pass(10);
    // The main screen below has a life of its own.
    nodes.push(countNodes(game.root) - countNodes(game.root.find('group_MAIN')!));
  }
  expect(nodes[1]).toBe(nodes[0]);
});
