import { expect, it } from 'vitest';
import { BASE_ATTR } from '../../core/Enums';
import { BattleContext } from './context';
import { E_FUNC_RESULT_TYPE, MAX_MP, MAX_ROUNDS } from './definitions';
import { type FixtureRows, fixtureTables } from './fixture';
import { hitPointsAfter, type JsonBattle, recordedResults } from './json';
import { seededRandom } from './random';
import { type BattleSide, simulate } from './simulate';
import type { BattleTables } from './tables';

/** Tables with random skills, buffs and marks of every kind, most of them senseless. */
function randomRows(random: () => number): FixtureRows {
  const pick = (from: number, to: number) => from + Math.floor(random() * (to - from + 1));
  const one = <T>(list: readonly T[]): T => list[pick(0, list.length - 1)]!;
  const ids = Array.from({ length: 30 }, (_, index) => 200 + index);
  const params: Record<number, () => string> = {
    1: () => `${pick(1, 2)}:${pick(1, 3)}:${one([0.02, 0.4, 1.5])}:${pick(0, 200)}:1`,
    2: () => `1:${pick(1, 2)}:${one([0.05, 0.5])}:${pick(0, 200)}`,
    3: () => `${pick(0, 2)}`,
    4: () => `${pick(0, 2)}`,
    5: () => `${pick(10, 19)}:${pick(-1, 3)}`,
    6: () => '',
    8: () => {
      const attr = one([1, 2, 3, 4, 6, 7, 101, 102, 103, 104, 105, 106, 301, 302, 303]);
      return `${pick(1, 3)}:${pick(1, 2)}:${attr}:${one(['0.2', '-0.3', '0.1_0.1'])}:${pick(-100, 100)}`;
    },
    9: () => `${pick(500, 519)}`,
    10: () => '0.5',
    14: () => `${pick(1, 2)}:${pick(1, 2)}:0.03:${pick(0, 100)}:0`,
    100: () => '',
  };
  return {
    FunctionCfg: ids.map(Id => {
      const FuncType = Number(one(Object.keys(params)));
      return {
        Id,
        FuncType,
        TargetType: one([1, 1, 2, 2, 2, 3, 4]),
        Probability: one([30, 100]),
        FuncParam: params[FuncType]!(),
        FuncTrigger: one(['', '', '', `${pick(1, 6)}:${pick(0, 3)}:50`]),
        Mark: one(['', '', `${pick(1, 2)}:${pick(1, 2)}:${pick(-1, 2)}`]),
        MappingMark: one(['', '', '', `${pick(1, 2)}:${pick(1, 2)}`]),
        MappingFunc: `1:${one(ids)};3:${one(ids)}:${one(ids)}`,
      };
    }),
    BuffCfg: [100, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19].map(Id => ({
      Id,
      Function: one(['', `${one(ids)}`, `${one(ids)};${one(ids)}`]),
      Group: pick(0, 2),
      Turns: pick(0, 3),
      MaxNum: pick(1, 3),
      BuffType: pick(1, 2),
      TurnType: pick(0, 5),
      ClearType: pick(1, 5),
    })),
    SkillCfg: [
      { Id: 2001, SourceVal: `${pick(0, 6000)}:0:300`, Function: `0:${one(ids)};1:${one(ids)}`, Interval: pick(0, 1) },
      { Id: 3001, SourceVal: '0:0:0', Function: `0:1;0:${one(ids)}`, Interval: pick(0, 2) },
      ...Array.from({ length: 20 }, (_, index) => ({
        Id: 500 + index,
        UsedType: 2,
        PassiveTriggerPer: one([20, 100]),
        PassiveTrigger: `${pick(1, 22)}:${pick(20, 80)}:${one(ids)};${pick(1, 22)}:50:${one(ids)}_${one(ids)}`,
        PassiveTurns: pick(0, 3),
      })),
    ],
  };
}

function randomSide(npcId: number, random: () => number): BattleSide {
  const upTo = (max: number) => Math.floor(random() * max);
  const attributes = [
    { key: BASE_ATTR.maxHp, value: 500 + upTo(5000) },
    { key: BASE_ATTR.atk, value: 100 + upTo(400) },
    { key: BASE_ATTR.def, value: upTo(100) },
    { key: BASE_ATTR.agi, value: upTo(3) },
    ...[101, 102, 103, 104, 105, 106, 121, 122, 125, 127].map(key => ({ key, value: upTo(400) })),
  ];
  const heroSkills = Array.from({ length: upTo(6) }, () => 500 + upTo(20));
  return { npcId, attributes, skills: { heroSkills }, pet: random() < 0.5 ? { configId: 50, level: 1 } : undefined };
}

/** Plays the recorded results on actors rebuilt from the record's text, as a replay without figures does. */
function replayedHitPoints(tables: BattleTables, text: string, hitPoints: number[]): JsonBattle['result']['resultHp'] {
  const record = JSON.parse(text) as JsonBattle;
  const after = hitPointsAfter(record, hitPoints);
  const context = new BattleContext({ tables });
  context.FromJson(record.context);
  for (const entry of recordedResults(record)) {
    const { props } = context.FindPlayer(entry.target)!;
    if (entry.type === E_FUNC_RESULT_TYPE.HURT) props.setPropVal(BASE_ATTR.hp, after.get(entry)!);
    if (entry.type === E_FUNC_RESULT_TYPE.CHANGE_ATTR_VAL) props.setPropVal(entry.attrId!, entry.value!);
  }
  return { self: context.self.getPropVal(BASE_ATTR.hp), target: context.target.getPropVal(BASE_ATTR.hp) };
}

it('ten thousand random battles end in time, keep their bounds and replay to their simulated hit points', () => {
  const random = seededRandom(20);
  for (let table = 0; table < 100; table++) {
    const tables = fixtureTables(randomRows(random));
    for (let battle = 0; battle < 100; battle++) {
      const place = `tables ${table}, battle ${battle}`;
      const self = randomSide(3, random);
      const target = randomSide(3, random);
      const { rounds, resultHp, record, hitPoints } = simulate({ tables, random, self, target, record: true });
      expect(rounds, place).toBeLessThanOrEqual(MAX_ROUNDS);
      const { selfActor, targetActor } = record!.context;
      const most = Math.max(
        ...[...selfActor.props, ...targetActor.props].map(p => (p.key === BASE_ATTR.hp ? p.value : 0)),
      );
      if (hitPoints!.some(left => left < 0 || left > most)) expect.fail(`${place}: hit points out of bounds`);
      for (const { type, attrId, value } of recordedResults(record!)) {
        if (type !== E_FUNC_RESULT_TYPE.CHANGE_ATTR_VAL || attrId !== BASE_ATTR.mp) continue;
        if (value! < 0 || value! > MAX_MP) expect.fail(`${place}: ${value} mana`);
      }
      expect(replayedHitPoints(tables, JSON.stringify(record), hitPoints!), place).toEqual(resultHp);
    }
  }
});
