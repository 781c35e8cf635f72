import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { seededRandom } from '../../../src/battle/sim/random';
import { BASE_ATTR, EItemId, ERechargeMonthId, PayGoodsType } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { Tables } from '../../game/Tables';
import { prepareRole } from '../../testing/prepareRole';
import { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { caughtUp, held, withRole, withWorld } from '../../testing/work';
import { attributesOf } from '../base';
import { holding } from '../items';
import { players } from '../players';
import { editPurchase } from '../shop/purchases';
import { petAttributes } from './attributes';
import { petsOf, record } from './state';

const { ErrorCode: E } = serverproto;
const wallet = { 2: 100_000, 9: 100_000, 10: 10_000, 621: 100, 622: 100, 636: 2000 };

let server: TestServer;
let client: TestClient;

beforeEach(async () => {
  server = await testServer({ random: seededRandom(3), residents: false });
  // Pets 1 to 4 are twins; 5 is of a common kind; 6 is at its limits. Two assist positions are open.
  const pets = ['2405 50 5', '2405', '2405', '2405 1 3', '2104 1 5', '2401 500 40 40'];
  client = await prepareRole(server, 'keeper', {
    unlocked: 'all',
    level: 220,
    items: wallet,
    commands: [...pets.map(pet => `addpet ${pet}`), 'petoffers 2101 0 2102'],
  });
});
afterEach(() => server.stop());

const replies = { POS_UNLOCK: 'POS_UN_LOCK' } as Record<string, string>;

async function ask(name: string, message: object = {}): Promise<number> {
  const ids = CMD as unknown as Record<string, CMD>;
  const reply = await client.ask(
    ids[`CS_PET_${name}_REQ`]!,
    ids[`SC_PET_${replies[name] ?? name}_ACK`]!,
    message as never,
  );
  return (reply as { error: number }).error;
}

const shown = () => client.last(CMD.SC_PET_CHANGE_NTF)!.data!;
const attribute = (id: number) => withRole(server, client.roleId, turn => attributesOf(turn)[id]!);
const everything = () =>
  withRole(server, client.roleId, turn =>
    JSON.stringify([record(turn), Object.keys(wallet).map(id => holding(turn, Number(id)))]),
  );

it('what is not allowed is refused and changes nothing', async () => {
  // A twin of the pet that has all its stars.
  client.command('addpet 2401');
  await ask('BATTLE', { petId: 2, opt: 1 });
  await ask('LOCK_OPT', { petId: 3, lock: true });
  await ask('HELP', { petId: [4, 0, 0, 0, 0] });
  const before = everything();
  const cases: [string, object, number][] = [
    ['FREE', { petId: 2 }, E.ERROR_PET_BATTLE],
    ['FREE', { petId: 3 }, E.ERROR_FAIL],
    ['FREE', { petId: 4 }, E.ERROR_PET_ASSIST_REPEATED],
    ['FREE', { petId: 99 }, E.ERROR_FAIL],
    ['GOBBLE', { petId: 1, targetId: 2 }, E.ERROR_PET_BATTLE],
    ['GOBBLE', { petId: 1, targetId: 3 }, E.ERROR_FAIL],
    ['GOBBLE', { petId: 1, targetId: 4 }, E.ERROR_PET_ASSIST_REPEATED],
    ['GOBBLE', { petId: 1, targetId: 1 }, E.ERROR_FAIL],
    ['GOBBLE', { petId: 1, targetId: 5 }, E.ERROR_FAIL],
    ['GOBBLE', { petId: 6, targetId: 7 }, E.ERROR_PET_ADVANCE_LIMIT],
    ['LEVEL_UP', { petId: 6 }, E.ERROR_FAIL],
    ['RESET', { petId: 5 }, E.ERROR_FAIL],
    ['BATTLE', { petId: 2, opt: 1 }, E.ERROR_PET_BATTLE_REPEATED],
    ['BATTLE', { petId: 1, opt: 2 }, E.ERROR_FAIL],
    ['HELP', { petId: [4, 1, 0, 0, 0] }, E.ERROR_PET_ASSIST_REPEATED],
    ['HELP', { petId: [2, 0, 0, 0, 0] }, E.ERROR_PET_BATTLE],
    ['HELP', { petId: [0, 0, 5, 0, 0] }, E.ERROR_FAIL],
    ['HELP', { petId: [5] }, E.ERROR_FAIL],
    ['BUY', { pos: 0 }, E.ERROR_DRAWSYSTEM_PET_BAG_FULL],
    ['BUY', { pos: 1 }, E.ERROR_FAIL],
    ['BUY', { pos: -1 }, E.ERROR_FAIL],
    ['REFRESH', { style: 3 }, E.ERROR_FAIL],
    ['CHOOSE', { configId: 2401 }, E.ERROR_FAIL],
    ['WASH', { petId: 5 }, E.ERROR_PET_WASH_NOT_OPEN],
    ['WASH', { petId: 4 }, E.ERROR_PET_WASH_NOT_OPEN],
    ['WASH', { petId: 1, lockIdx: [0, 1, 2, 3] }, E.ERROR_PET_WASH_LOCK_OUT_OF_RANGE],
    ['WASH', { petId: 1, lockIdx: [7] }, E.ERROR_PET_WASH_LOCK_OUT_OF_RANGE],
    ['WASH_CONFIRM', { petId: 1, typ: 2 }, E.ERROR_PET_WASH_NOT_HAVE_ATTR],
    ['WAKE', { petId: 4 }, E.ERROR_PET_WAKE_NOT_ALLOWED],
    ['WAKE', { petId: 6 }, E.ERROR_PET_WAKE_LV_MAX],
    ['WAKE_CHOSE_ATT', { petId: 1, idx: 0 }, E.ERROR_PET_WAKE_NOT_HAVE_ATT],
    ['WAKE_RESET', { petId: 1 }, E.ERROR_PET_WAKE_LV_ZERO],
  ];
  for (const [name, message, error] of cases)
    expect([name, message, await ask(name, message)]).toEqual([name, message, error]);
  expect(everything()).toBe(before);
});

it('keeping a wash loses neither the levels nor the slot that came after it; a reset takes the slot back', async () => {
  await ask('WASH', { petId: 1, lockIdx: [1] });
  // Forty stars are four passives at their last level.
  expect(shown().pet[6]!.passiveAtt.map(({ level }) => level)).toEqual([10, 10, 10, 10]);
  expect(await ask('WASH', { petId: 1 })).toBe(E.ERROR_PET_WASH_NOT_OPEN);
  const washed = shown().pet[1]!.washPassiveAtt.map(({ attId }) => attId);
  await ask('GOBBLE', { petId: 1, targetId: 4 });
  for (let rank = 1; rank <= 10; rank++) await ask('WAKE', { petId: 1 });
  expect(await ask('WAKE', { petId: 1 })).toBe(E.ERROR_PET_WAKE_NOT_ALLOWED);
  // One of the attributes to choose from is also among those of the wash.
  const chosen = washed[2]!;
  withRole(server, client.roleId, ({ role }) => {
    petsOf(role).owned[1]!.offered[2] = chosen;
  });
  await ask('WAKE_CHOSE_ATT', { petId: 1, idx: 2 });
  await ask('WASH_CONFIRM', { petId: 1, typ: 2 });
  const { passiveAtt, starLevel } = shown().pet[1]!;
  const ids = passiveAtt.map(({ attId }) => attId);
  expect(ids).toEqual([...washed.with(2, expect.any(Number)), chosen]);
  expect(new Set(ids.map(id => server.game.tables.row('SysAttrBuffCfg', id)!.BuffType)).size).toBe(5);
  expect([starLevel, passiveAtt.reduce((sum, { level }) => sum + level, 0)]).toEqual([9, 10]);

  const potions = held(server, client, EItemId.petexp);
  await ask('RESET', { petId: 1 });
  const pet = shown().pet[1]!;
  expect([pet.level, pet.wakeLv, pet.starLevel, pet.passiveAtt.length]).toEqual([1, 0, 9, 4]);
  expect([
    held(server, client, EItemId.spar),
    held(server, client, EItemId.awakenFeather),
    held(server, client, EItemId.petexp) - potions,
  ]).toEqual([wallet[2] - 5100, wallet[636], 73_500]);

  // Its forty ranks have cost 20 materials more each time.
  const crystals = held(server, client, EItemId.spar);
  await ask('WAKE_RESET', { petId: 6 });
  expect([
    crystals - held(server, client, EItemId.spar),
    held(server, client, EItemId.awakenFeather) - wallet[636],
  ]).toEqual([20_000, 16_400]);
});

it.each([
  { stars: 15, again: 26 },
  { stars: 40, again: 50 },
])('no reset of an awakened pet with $stars stars and ten more costs levels that stars have brought', async pet => {
  client.command(`addpet 2401 2 ${pet.stars} 9`);
  client.command('addpet 2401 1 9');
  const levels = () => shown().pet[7]!.passiveAtt.reduce((sum, { level }) => sum + level, 0);
  const awaken = async () => {
    while ((await ask('WAKE', { petId: 7 })) === E.ERROR_OK && !shown().pet[7]!.wakePassiveArr.length);
    await ask('WAKE_CHOSE_ATT', { petId: 7, idx: 0 });
  };
  await awaken();
  await ask('GOBBLE', { petId: 7, targetId: 8 });
  expect(levels()).toBe(pet.again);
  for (const reset of ['RESET', 'WAKE_RESET']) {
    expect(await ask(reset, { petId: 7 })).toBe(E.ERROR_OK);
    expect([shown().pet[7]!.passiveAtt.length, levels()]).toEqual([4, Math.min(40, pet.stars + 10)]);
    await awaken();
    expect(levels()).toBe(pet.again);
  }
  // A pet that was stored without them gets them back with the next day.
  withRole(server, client.roleId, ({ role }) => {
    for (const passive of petsOf(role).owned[7]!.passives) passive.level = 1;
  });
  server.controls!.moveClock(86_400);
  await caughtUp(client);
  expect(levels()).toBe(pet.again);
});

it('the battle pet, the helpers with their shared trait, and complete combos add to the role', async () => {
  const { multDef, vampRate, critRate } = BASE_ATTR;
  for (const gmCmd of ['addpet 2201', 'addpet 2305']) client.command(gmCmd);
  await caughtUp(client);
  const ids = [multDef, vampRate, critRate];
  const before = ids.map(attribute);
  const gained = () => ids.map((id, i) => attribute(id) - before[i]!);
  await ask('BATTLE', { petId: 2, opt: 1 });
  expect(gained()).toEqual([40, 0, 0]);
  await ask('HELP', { petId: [7, 8, 0, 0, 0] });
  expect(gained()).toEqual([40 + (20 + 30) / 5, 30, 0]);
  client.command('addpet 2503');
  await ask('BATTLE', { petId: 7, opt: 1 });
  expect([gained(), shown().helpLineup]).toEqual([
    [20 + 30 / 5, 0, 40],
    [0, 8, 0, 0, 0],
  ]);
  // The combo counts pets that the role once had.
  await ask('FREE', { petId: 9 });
  expect(gained()[2]).toBe(40);
  withRole(server, client.roleId, turn => {
    expect(players.fight(turn, client.roleId)?.battlePet?.configId).toBe(2201);
    expect(players.detail(turn, client.roleId)?.helpPet).toMatchObject([{ configId: 2305 }]);
  });
});

it('a plain attribute grows with level and stars by thousandths, like the rates', () => {
  withRole(server, client.roleId, ({ role, game: { tables } }) => {
    const { owned } = petsOf(role);
    petsOf(role).battle = 4;
    Object.assign(owned[4]!, { level: 11 });
    const row = tables.row('PetCfg', 2405)!;
    const growth = { LvAttribute: `${BASE_ATTR.baseDef}:100`, LvUpAttribute: 5000, StageAttribute: 10_000 };
    vi.spyOn(tables, 'row').mockImplementation(((name: 'PetCfg', id: number) =>
      name === 'PetCfg' && id === 2405 ? { ...row, ...growth } : Tables.prototype.row.call(tables, name, id)) as never);
    expect(petAttributes(role, tables)).toContainEqual([BASE_ATTR.baseDef, 180]);
  });
});

it('three refreshes a day are free; the life card brings a mythic pet at 20 and the wished one at 6 of those', async () => {
  const free = [];
  for (let turn = 0; turn < 4; turn++) free.push(await ask('REFRESH', { style: 1 }));
  expect([free, shown().privilegeTotal, held(server, client, EItemId.petrune)]).toEqual([
    [0, 0, 0, E.ERROR_AD_CONDITION_NOT_ENOUGH],
    0,
    wallet[10],
  ]);

  withRole(
    server,
    client.roleId,
    turn => void editPurchase(turn, PayGoodsType.EPayType_MonthCard, ERechargeMonthId.LIFE),
  );
  await ask('CHOOSE', { configId: 2506 });
  const met: number[] = [];
  for (let turn = 0; turn < 40; turn++) {
    await ask('REFRESH', { style: 2 });
    met.push(...shown().refreshPet);
  }
  const mythics = met.filter(kind => kind > 2500);
  expect(met.filter((_, i) => i % 20 === 19).every(kind => kind > 2500)).toBe(true);
  expect([mythics[5], shown().total, shown().privilegeTotal]).toEqual([2506, mythics.length - 6, 0]);

  server.controls!.moveClock(86_400);
  await caughtUp(client);
  await ask('LOCK_OPT', { petId: 1 });
  expect(shown().freeRefreshCount).toBe(3);
});

it('a pet that is given while all slots are full waits in the mailbox', async () => {
  server.controls!.grant(client.roleId, [{ key: 2501, value: 1 }]);
  const { mailList } = await client.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK);
  const claim = () => client.ask(CMD.CS_MAIL_REWARD_REQ, CMD.SC_MAIL_REWARD_ACK, { mailIdList: [mailList.at(-1)!.id] });
  expect((await claim()).error).toBe(E.ERROR_DRAWSYSTEM_PET_BAG_FULL);
  await ask('POS_UNLOCK');
  await ask('POS_UNLOCK');
  expect(wallet[2] - held(server, client, EItemId.spar)).toBe(100 + 200);
  await claim();
  expect(shown().pet[7]?.configId).toBe(2501);
});

it('all pets that there is room for can be claimed at once', async () => {
  withRole(server, client.roleId, turn => void (petsOf(turn.role).boughtSlots = 30));
  const owned = Object.keys(shown().pet).length;
  server.controls!.sendMail(client.roleId, { title: '随从', items: [{ key: 2501, value: 25 }] });
  const { mailList } = await client.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK);
  await client.ask(CMD.CS_MAIL_REWARD_REQ, CMD.SC_MAIL_REWARD_ACK, { mailIdList: [mailList.at(-1)!.id] });
  expect(Object.keys(shown().pet).length).toBe(owned + 25);
});

it("a dismissed pet returns most of its worth and awakening, a partner's privilege a share of its price", async () => {
  // At this level the partner gives 10 percent. A legendary pet costs 300 soul stones and is worth 6000 potions; its
  // first five ranks cost 300 materials.
  const commands = ['addpet 2405 1 0 5', 'setpartner 104 40'];
  client = await prepareRole(server, 'friend', { unlocked: 'all', commands });
  const purse = () => [9, 10, 636].map(id => held(server, client, id));
  const before = purse();
  expect(await ask('FREE', { petId: 1 })).toBe(E.ERROR_OK);
  expect(purse().map((count, i) => count - before[i]!)).toEqual([4800, 30, 240]);
});

it('an owner of pets that have left the tables can be met and fought, and comes back without them', async () => {
  await ask('BATTLE', { petId: 1, opt: 1 });
  await ask('HELP', { petId: [5, 6, 0, 0, 0] });
  await client.close();
  const role = server.game.roles.get(client.roleId)!;
  for (const petId of [1, 5]) petsOf(role).owned[petId]!.configId = 1;
  server.game.commit(() => server.game.roles.set(role.id, role));
  expect(withWorld(server, world => players.power(world, role.id))).toBeGreaterThan(0);
  expect(withWorld(server, world => players.brief(world, role.id).curPetId)).toBe(0);
  expect(withWorld(server, world => players.detail(world, role.id).helpPet)).toMatchObject([{ petId: 6 }]);
  expect(withWorld(server, world => players.battle(world, role.id, role.id).win)).toBeTypeOf('boolean');
  client = await TestClient.enter(server.port, 'keeper');
  expect(client.last(CMD.SC_STARTUP_INFO_NTF)!.rolePet).toMatchObject({ battlePet: 0, helpLineup: [0, 6, 0, 0, 0] });
  const owned = () => Object.keys(withRole(server, role.id, turn => petsOf(turn.role).owned));
  expect(owned()).toEqual(['2', '3', '4', '6']);
  // Their kind is back.
  withRole(server, role.id, turn => {
    for (const pet of Object.values(petsOf(turn.role).away)) pet.configId = 2101;
  });
  expect(owned()).toEqual(['1', '2', '3', '4', '5', '6']);
});
