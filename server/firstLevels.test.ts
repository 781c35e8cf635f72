import { afterAll, beforeAll, expect, it } from 'vitest';
import { buildTables } from '../content';
import { BattleTables, levelOpponent, seededRandom, simulate, type TableReader } from '../src/battle/sim';
import { CMD, serverproto } from '../src/net/schema';
import { piecesOf } from './features/pieces';
import { TestClient } from './testing/TestClient';
import { type TestServer, testServer } from './testing/testServer';

const { TaskEvent, TaskType } = serverproto;
/** Task events. */
const ANVIL = 6;
const PETS = [TaskEvent.Pet_Battle, TaskEvent.Summon_Pet_Count, TaskEvent.Pet_Upgrade_Count];
const JOB_STAGE = 8;
const content = buildTables();
const tables = new BattleTables((table => Object.values(content[table])) as TableReader);

let server: TestServer;
beforeAll(async () => {
  server = await testServer({ tables: content, random: seededRandom(7) });
});
afterAll(() => server.stop());

/** A new player who does only what the main task asks for, and wears a piece whose slot is empty or worse. */
class Newcomer {
  constructor(private readonly client: TestClient) {}

  get roleBase() {
    return (this.client.last(CMD.SC_ROLE_BASE_INFO_NTF) ?? this.client.last(CMD.SC_STARTUP_INFO_NTF))!.roleBase!;
  }

  async claim(taskId: number): Promise<boolean> {
    const message = { taskIds: [taskId], taskType: TaskType.Main };
    return !(await this.client.ask(CMD.CS_GET_TASK_REWARD_REQ, CMD.SC_GET_TASK_REWARD_ACK, message)).error;
  }

  async openChest(): Promise<void> {
    const { client } = this;
    const { error, equip } = await client.ask(CMD.CS_OPEN_CHEST_REQ, CMD.SC_OPEN_CHEST_ACK, { style: 1, count: 1 });
    expect(error, 'a chest that the stones do not pay for').toBe(0);
    for (const { id: equipId, equipType, attrList } of equip) {
      const worn = piecesOf(server.game.roles.get(client.roleId)!).worn[equipType];
      const sum = (list: readonly { value: unknown }[]) => list.reduce((total, { value }) => total + Number(value), 0);
      if (!worn) await client.ask(CMD.CS_EQUIP_UP_REQ, CMD.SC_EQUIP_UP_ACK, { equipId });
      else if (sum(attrList) > sum(worn.attrList)) {
        await client.ask(CMD.CS_EQUIP_UP_REQ, CMD.SC_EQUIP_DECOMPOSE_ACK, { equipId, autoDecompo: true });
      } else await client.ask(CMD.CS_EQUIP_DECOMPOSE_REQ, CMD.SC_EQUIP_DECOMPOSE_ACK, { equipId });
    }
  }

  /** The share of a hundred battles that the player's real attributes win. */
  chance(levelId: number): number {
    const attributes = this.roleBase.battleAttrList.map(({ key, value }) => ({ key, value: Number(value) }));
    const sides = { self: { npcId: 110001, attributes }, target: levelOpponent(tables, levelId) };
    const random = seededRandom(levelId);
    return Array.from({ length: 100 }, () => simulate({ tables, random, ...sides }).win).filter(Boolean).length / 100;
  }

  async pass(levelId: number): Promise<void> {
    await this.client.ask(CMD.CS_RISK_BAT_START_REQ, CMD.SC_RISK_BAT_START_ACK, { levelId });
    await this.client.ask(CMD.CS_RISK_BAT_LEVEL_REW_REQ, CMD.SC_RISK_BAT_LEVEL_REW_ACK, { levelId });
  }
}

it.each(['ann', 'bo', 'cy'])('newcomer %s wins the first levels when the main task asks for them', async name => {
  const client = await TestClient.enter(server.port, name);
  const player = new Newcomer(client);
  let next = 10001;
  for (const step of content.MainTaskCfg) {
    const [event, goal = 0] = content.TaskCfg.find(({ Id }) => Id === step.TaskId)!
      .TaskCondition.split(':')
      .map(Number);
    // Beyond the first job stage's levels comes the chapter's boss, who may take several tries.
    if (event === TaskEvent.Base_Level && goal > 10) break;
    for (; event === TaskEvent.Risk_Battle_Level && next <= goal; next++) {
      expect(player.chance(next), `level ${next}`).toBeGreaterThan(0.9);
      await player.pass(next);
      // The first victory must not do the tasks that ask for role levels.
      if (next === 10001) expect(player.roleBase.baseLevel).toBeLessThan(3);
    }
    // Newcomers do without the anvil, the job stage and pets, which would only make them stronger.
    if ([ANVIL, JOB_STAGE, ...PETS].includes(event!)) client.command(`setmtask ${step.FollowTask}`);
    else while (!(await player.claim(step.TaskId))) await player.openChest();
  }
  expect(next).toBeGreaterThan(10005);
});
