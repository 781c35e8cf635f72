import { describe, expect, it, vi } from 'vitest';
import { COMMON_MSG, EForward, ELootDropNPCType, ETransmitDataKey } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { UserTransmitData } from '../../core/UserTransmitData';
import type { DramaActRecord } from '../../data/store/cells';
import { game, Node, Skeleton } from '../../engine';
import { fitToScreen } from '../../game/fitToScreen';
import { closed, opened, page, part, pass, screen, shows, startPlay, tap, tapAt, until } from '../../game/testing/play';
import { UIFramework } from '../../ui/page/UIFramework';
import { LootDropAdventureCtrl } from '../field/LootDropAdventureCtrl';
import { G_LootDropNpcMgr } from '../field/LootDropNpcMgr';
import { GuideData } from '../guide/GuideData';
import { DRAMA_EXEC_MODE, DramaAct } from './DramaAct';
import { DramaContext } from './DramaContext';

const { HERO, MONSETR } = ELootDropNPCType;
const { PARALLEL, SEQUENCE, RACE } = DRAMA_EXEC_MODE;

const stage = () => game.root.find('drama');

/** Whether the field is as it is without a drama. */
function fieldState(): unknown[] {
  const hero = G_LootDropNpcMgr.getNpcRoot(HERO, EForward.LEFT)!;
  const monster = G_LootDropNpcMgr.getNpcRoot(MONSETR, EForward.RIGHT)!;
  return [hero.active, Boolean(stage()), monster.active, LootDropAdventureCtrl.instance!.enabled];
}

describe('the opening drama', () => {
  const play = startPlay();

  it('is skipped by one tap, gives the field back, hands over to the guide and does not come again', async () => {
    await play.signIn();
    await shows('UI_DramaStory', '星野草原');
    expect([fieldState(), part('UI_Main', 'btn_dragon_summon')]).toEqual([[false, true, false, false], undefined]);
    // The hero's double is made while the hero still hops in.
    const hero = G_LootDropNpcMgr.getNpcRoot(HERO, EForward.LEFT)!;
    const double = stage()!.child(hero.name)!;
    expect(double.first(Skeleton)!.node.opacity).toBe(255);
    const { x, y } = screen.centre(game.root.find('BtnSkip')!);
    await pass(1);
    await tapAt(x, y);
    await pass(5);
    expect([page('UI_Drama'), fieldState()]).toEqual([undefined, [true, false, true, true]]);
    expect([!!part('UI_Main', 'btn_dragon_summon'), GuideData.Instance.nowGroup]).toEqual([true, 104]);

    await play.signIn();
    await pass(2);
    expect([page('UI_Drama'), UserTransmitData.get(ETransmitDataKey.WATCHED_DRAMA)]).toEqual([undefined, '1001']);
  });

  it('keeps everybody on the ground of the field and whole, also when the phone is turned or folded', async () => {
    await play.signIn();
    await opened('UI_DramaStory');
    while (!game.root.find('angle')!.active) {
      await tapAt(375, 300);
      await pass(0.2);
    }
    await pass(1);
    const { screenSize, policy, designSize } = game;
    const fallen = stage()!.first(Skeleton)!;
    for (const [width, height] of [
      [1024, 768],
      [768, 1024],
      [320, 480],
      [344, 882],
    ] as const) {
      game.resize({ width, height });
      fitToScreen();
      const ground = G_LootDropNpcMgr.getNpcRoot(HERO, EForward.LEFT)!.worldPosition.y;
      const above = (name: string) => (game.root.find(name)!.worldPosition.y - ground) / stage()!.worldScale.y;
      expect(above('chest')).toBeCloseTo(52, 0);
      expect(above('long')).toBeCloseTo(2, 0);
      const { x, y } = fallen.boneAt('top_point')!;
      expect(fallen.node.toWorld(x, y).x, 'his head').toBeGreaterThan(10);
    }
    game.fit(designSize, policy);
    game.resize(screenSize);
  });

  it('begins when the login page has given way to the main screen', async () => {
    const { push } = UIFramework;
    const covered: boolean[] = [];
    const spy = vi.spyOn(UIFramework, 'push').mockImplementation((name, ...args) => {
      if (name === 'UI_Drama') covered.push(Boolean(page('UI_Login')));
      return push.call(UIFramework, name, ...args);
    });
    await play.signIn();
    await opened('UI_DramaStory');
    spy.mockRestore();
    expect(covered).toEqual([false]);
  });

  it('is covered by no window when the player taps the portrait between two dialogues', async () => {
    await play.signIn();
    await opened('UI_DramaStory');
    while (page('UI_DramaStory')) {
      await tapAt(375, 300);
      await pass(0.1);
    }
    await tap('UI_Main', 'item_role_head');
    await opened('UI_DramaStory');
    expect(Boolean(page('UI_Settings'))).toBe(false);
  });

  it('waits for its flag, which is read again when the connection is back', async () => {
    await play.signIn();
    await opened('UI_DramaStory');
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.RE_LOGIN);
    await opened('UI_Login');
    const { transmit } = UserTransmitData;
    const lost = vi.spyOn(UserTransmitData, 'transmit').mockRejectedValue(0);
    await play.enter();
    await pass(3);
    expect(page('UI_Drama')).toBeUndefined();
    lost.mockImplementation(transmit);
    play.controls.cut(play.roleId);
    await shows('UI_DramaStory', '星野草原', 30);
  });

  it('is undone when the player has to log in again, and then plays anew', async () => {
    await play.signIn();
    await opened('UI_DramaStory');
    await pass(1);
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.RE_LOGIN);
    await closed('UI_Drama');
    expect([page('UI_DramaStory'), fieldState()]).toEqual([undefined, [true, false, true, true]]);
    await opened('UI_Login');
    await play.enter();
    await shows('UI_DramaStory', '星野草原');
  });
});

describe('an act', () => {
  const play = startPlay();
  const delay = (time: number) => ({ action: 'Delay', params: { delay: `${time}` } });

  function start(actions: DramaActRecord['actions'], execMode?: number) {
    const context = new DramaContext({ id: 1, name: '', resources: [], scripts: [] });
    const box = game.root.addChild(new Node('box'));
    context.addObject('box', box);
    const act = new DramaAct(context, { name: '', actions, ...(execMode !== undefined && { execMode }) });
    const ended = vi.fn();
    void act.play().then(() => ended(game.time));
    return { act, box, context, ended };
  }

  it.each([
    [undefined, 2000],
    [PARALLEL, 2000],
    [SEQUENCE, 3000],
    [RACE, 1000],
  ])('in mode %s lasts %d ms', async (mode, expected) => {
    await play.newPlayer();
    const begin = game.time;
    const { context, ended } = start([delay(1000), delay(2000)], mode);
    await until(() => ended.mock.calls.length, 'the end of the act');
    expect(Math.abs(ended.mock.calls[0]![0] - begin - expected)).toBeLessThan(200);
    context.destroy();
  });

  it('goes on after broken actions and after a skip, so that a sequence still tidies up', async () => {
    await play.newPlayer();
    const { act, box, context, ended } = start(
      [
        { action: 'Explode', params: {} },
        { action: 'Show', params: { objName: 'nobody' } },
        { action: 'PlaySpine', params: { objName: 'box', aniName: 'run', loop: true } },
        { action: 'Click', params: { objName: 'box' } },
        { action: 'Move', params: { objName: 'box', end: '100, 200', dura: 0.2 } },
        delay(60_000),
        { action: 'Hide', params: { objName: 'box' } },
      ],
      SEQUENCE,
    );
    await pass(1);
    expect([box.worldPosition, box.active, play.takeErrors().length]).toEqual([{ x: 100, y: 200 }, true, 2]);
    act.skip();
    await pass(0.3);
    expect([box.active, ended.mock.calls.length]).toEqual([false, 1]);
    context.destroy();
  });
});
