import { describe, expect, it } from 'vitest';
import { players } from '../../server/features/players';
import { residentRole, residentsOf } from '../../server/features/players/residents';
import { suitsOf } from '../../server/features/worn';
import { withRole, withWorld } from '../../server/testing/work';
import { UI_guide } from '../adventure/guide/UI_guide';
import { TableHelper } from '../core/TableHelper';
import { dismiss, opened, page, part, pass, shows, startPlay, tap, tapAt, until } from '../game/testing/play';
import { RoleData } from '../hero/RoleData';
import { serverproto } from '../net/schema';
import { BattleData } from './BattleData';
import { BattleMode, EBattleMode } from './BattleMode';
import { battleTables } from './battleTables';
import { ownSide } from './modes/ownSide';
import { playerOpponent } from './sim';
import { attributes } from './testing/duels';

// Where battles meet the other features.

const play = startPlay();

it('a player fights with the same attributes, skills, pet and mount that opponents meet', async () => {
  await play.newPlayer({ unlocked: 'all' });
  withRole(play.server, play.roleId, turn => {
    const veteran = residentRole(turn, { ...residentsOf(turn)[0]!, level: 200 });
    Object.assign(turn.role.parts, structuredClone(veteran.parts));
    const suitId = turn.game.tables.rows('SuitCfg')[0]!.SUitID;
    Object.assign(suitsOf(turn.role), {
      used: suitId,
      suits: { [suitId]: { suitId, suitList: [], suitActive: [3, 5] } },
    });
  });
  await play.signIn();

  const { PlayerFightInfo } = serverproto;
  const [fight, brief] = withWorld(
    play.server,
    world => [players.fight(world, play.roleId), players.brief(world, play.roleId)] as const,
  );
  const snapshot = PlayerFightInfo.decode(PlayerFightInfo.encode(PlayerFightInfo.create(fight)).finish());
  const own = ownSide(battleTables());
  const battleAttrList = snapshot.battleAttrList.map(({ key, value }) => ({ key, value }));
  expect(own).toEqual(playerOpponent(battleTables(), { ...snapshot, battleAttrList }, brief.curMountId ?? 0));
  expect(RoleData.Instance.getPower()).toBe(Number(snapshot.curFightPower));

  const { talentActives, talentPassives, cards, fishSkills, heroSkills, suitSkills } = own.skills!;
  const sources = { talentActives, talentPassives, cards, fishSkills, heroSkills, suitSkills };
  expect(Object.entries(sources).filter(([, list]) => !list?.length)).toEqual([]);
  expect([own.pet?.configId, own.mountId].map(Boolean)).toEqual([true, true]);
});

describe('after a level of a chapter', () => {
  it.each([
    ['培养随从', 'UI_Pet'],
    ['提升铁砧等级', 'UI_Anvil'],
  ] as const)('the advice %s of a defeat leads to %s', async (advice, window) => {
    await play.newPlayer({ level: 40, unlocked: 'all', commands: ['skiprl 10002'] });
    BattleData.Instance.attrs = attributes({ maxHp: 1 });
    await BattleMode.Enter(EBattleMode.PVE);
    await opened('UI_Lost');
    await pass(3);
    expect(page('UI_FirstPay')).toBeUndefined();
    await tap('UI_Lost', `=${advice}`);
    const hand = await until(() => UI_guide.Instance?.hand.active && UI_guide.Instance.hand, 'the finger');
    await pass(1);
    await tapAt(hand.worldPosition.x, hand.worldPosition.y);
    await opened(window);
  });

  it('a defeat does not advise raising an anvil that is at its top', async () => {
    await play.newPlayer({ level: 40, unlocked: 'all', commands: ['skiprl 10002', 'anvillevel 36'] });
    BattleData.Instance.attrs = attributes({ maxHp: 1 });
    await BattleMode.Enter(EBattleMode.PVE);
    await opened('UI_Lost');
    expect(part('UI_Lost', 'train')).toBeUndefined();
  });

  it.each([
    ['a function with a guide of its own', 18, 'challengeBtn'],
    ['an offer', 15, undefined],
  ])('the advice waits for a new level that opens %s', async (_, level, introduced) => {
    const unlocked = ['chapters', 'pets', 'challenges'] as const;
    await play.newPlayer({ level: level - 1, unlocked, commands: ['skiprl 10002', 'anvillevel 5'] });
    BattleData.Instance.attrs = attributes({ maxHp: 1 });
    await BattleMode.Enter(EBattleMode.PVE);
    await opened('UI_Lost');
    await play.grant({ exp: TableHelper.getConfig('RoleLvCfg', level - 1)!.Exp });
    await tap('UI_Lost', '=培养随从');
    await dismiss('UI_LevelUp');
    const pointsAt = (name: string) =>
      until(() => UI_guide.Instance?.targetNode?.name === name, `the finger on ${name}`);
    if (introduced) {
      await opened('UI_FunUnlock');
      await dismiss('UI_Story');
      await pointsAt(introduced);
      await tap('UI_Main', introduced);
      await dismiss('UI_Story');
      // A quick further tap at the same place would not turn away from the finger.
      await pass(1);
      await dismiss('UI_LeaderList');
    } else {
      await opened('UI_Fund');
      await dismiss('UI_Story');
      await tap('UI_Fund', 'btn_close');
    }
    await pointsAt('btn_pet');
    expect(UI_guide.Instance?.hand.opacity).toBe(255);
  });

  it('the offer of a defeat comes when its window has been closed', async () => {
    await play.newPlayer({ level: 40, unlocked: 'all', commands: ['skiprl 10002'] });
    BattleData.Instance.attrs = attributes({ maxHp: 1 });
    await BattleMode.Enter(EBattleMode.PVE);
    await opened('UI_Lost');
    await pass(1);
    await dismiss('UI_Lost');
    await opened('UI_FirstPay');
  });

  it('the speed button offers the double month card, and the win that opens chapter 3 the first pack', async () => {
    await play.newPlayer({ level: 40, unlocked: 'all', commands: ['skiprl 20009'] });
    BattleData.Instance.attrs = attributes({ maxHp: 1e8, atk: 1e7 });
    await BattleMode.Enter(EBattleMode.PVE);
    await tap('UI_Battle', 'changeSpeed');
    await shows('UI_ValuePack_MonthLife', '双月卡');
    await dismiss('UI_ValuePack_MonthLife');
    await opened('UI_Win', 60);
    await opened('UI_FirstPay');
  });
});
