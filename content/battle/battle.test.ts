import { basename } from 'node:path';
import { expect, it } from 'vitest';
import {
  type BattleSide,
  BattleTables,
  E_SKILL_FUNC,
  levelOpponent,
  seededRandom,
  simulate,
  type TableReader,
  talentSkills,
} from '../../src/battle/sim';
import { BASE_ATTR } from '../../src/core/Enums';
import { filesBelow } from '../../tools/files';
import { buildTables } from '..';
import { levelId } from './packs';
import { callPet } from './recipes';
import { talents } from './talents';
import { typicalPlayer } from './typicalPlayer';

const bodies = buildTables();
const problems: string[] = [];
const tables = new BattleTables((table => Object.values(bodies[table])) as TableReader, problem =>
  problems.push(problem),
);

it('every fighter, skill and buff refers to rows that exist', () => {
  for (const { Id } of bodies.SkillCfg) tables.skill(Id);
  for (const { Id } of bodies.BuffCfg) tables.buff(Id);
  for (const { Id, FuncType, FuncParam } of bodies.FunctionCfg) {
    const replacements = tables.func(Id)?.markMapping?.marks.values() ?? [];
    for (const id of [...replacements].flat()) tables.func(id);
    if (FuncType === 5) tables.buff(Number(FuncParam));
  }
  for (const { Id, AttackCombo } of bodies.NpcCfg) {
    const { normalAttackId, mappingAttackId, skillId } = tables.npc(Id)!;
    const shown = AttackCombo.split(':').map(Number);
    for (const id of [normalAttackId, mappingAttackId, skillId, ...shown]) if (id) tables.skill(id);
  }
  expect(problems).toEqual([]);
});

it('every projectile and effect that a function names has its layout', () => {
  const layouts = new Set(filesBelow('src').map(file => basename(file, '.prefab.tsx')));
  const shown: number[] = [E_SKILL_FUNC.BULLET, E_SKILL_FUNC.BULLET_AIR, E_SKILL_FUNC.PLAY_EFFECT];
  const named = bodies.FunctionCfg.flatMap(({ FuncType, FuncParam, BeHitEffect }) =>
    shown.includes(FuncType) ? FuncParam.split(':')[0]! : BeHitEffect || [],
  );
  expect([...new Set(named)].filter(path => !layouts.has(basename(path)))).toEqual([]);
});

it('each blow of a skill has a function of its own, by which the replay times it', () => {
  const repeating = bodies.SkillCfg.filter(({ Id }) => {
    const blows = tables.skill(Id)!.functions.filter(({ funcType }) => funcType === E_SKILL_FUNC.HURT);
    return new Set(blows).size < blows.length;
  });
  expect(repeating.map(({ Name }) => Name)).toEqual([]);
});

it('the next level of a skill offers more than the present one', () => {
  const same = bodies.SkillCfg.filter(({ Desc, NextLvDesc }) => NextLvDesc && NextLvDesc === Desc);
  expect(same.map(({ Name, SkillLV }) => `${Name} ${SkillLV}`)).toEqual([]);
});

it('a typical player wins most levels and has to try for the bosses', () => {
  const wins = (step: number) => {
    const random = seededRandom(step);
    const sides = { self: typicalPlayer(step), target: levelOpponent(tables, levelId(step)) };
    return Array.from({ length: 500 }, () => simulate({ tables, random, ...sides }).win).filter(Boolean).length / 5;
  };
  for (let chapter = 0; chapter < 10; chapter++) {
    const [level, boss] = [wins(10 * chapter + 2), wins(10 * chapter + 10)];
    expect(level, `level 2 of chapter ${chapter + 1}`).toBeGreaterThan(70);
    expect(boss, `boss of chapter ${chapter + 1}`).toBeGreaterThan(30);
    expect(boss, `boss of chapter ${chapter + 1}`).toBeLessThan(level);
  }
});

it('the leaders and bosses of the chapters have more of what their tags say than the enemy before them', () => {
  const rates = ['vampRate', 'critRate', 'avoidRate', 'comboRate', 'counterRate', 'stunRate'] as const;
  const packs = new Map(bodies.AttributePackCfg.map(pack => [pack.Id, pack]));
  const untrue = bodies.LevelCfg.flatMap(({ Id, label, AttributePackID }, index, levels) => {
    const [pack, before] = [AttributePackID, levels[index - 1]?.AttributePackID ?? 0].map(id => packs.get(id));
    const named = label ? String(label).split(':') : [];
    return named
      .map(tag => rates[Number(tag) - 1]!)
      .flatMap(rate => (pack![rate] < 1.25 * before![rate] ? [[Id, rate]] : []));
  });
  expect(untrue).toEqual([]);
});

it('the skill of every card acts in battle, at its first stage and at its last', () => {
  const random = seededRandom(1);
  const side = typicalPlayer(40);
  const target = { ...side, skills: {} };
  const acts = ({ CardID: key, StageLv: val, Skill }: (typeof bodies.CardStageCfg)[number]) => {
    const self = { ...side, skills: { cards: [{ key, val }] } };
    // A function's id is that of its skill with one more digit.
    const record = () => JSON.stringify(simulate({ tables, random, self, target, record: true }).record);
    return Array.from({ length: 60 }).some(() => record().includes(`"funcId":${Skill}`));
  };
  const stages = bodies.CardStageCfg.filter(({ StageLv, Cost }) => StageLv === 1 || !Cost);
  expect(stages.filter(stage => !acts(stage)).map(({ Id }) => Id)).toEqual([]);
});

it('the skill of every talent book acts in battle, also for an opponent, and leaves mana for the hero’s own', () => {
  const random = seededRandom(1);
  const side = typicalPlayer(40);
  const plain = { ...side, skills: {} };
  // Calling the pet leaves no result of its own in the record.
  const callsPet = (skill: number) =>
    bodies.FunctionCfg.find(({ Id }) => Id === skill * 10)?.FuncType === callPet.FuncType;
  const silent = bodies.TalentLvCfg.filter(({ Level, Skill }) => Level === 1 && !callsPet(Skill)).filter(
    ({ TalentId: key, Skill }) => {
      const target = { ...side, skills: talentSkills(tables, [{ key, value: 1 }]) };
      const record = () => JSON.stringify(simulate({ tables, random, self: plain, target, record: true }).record);
      return !Array.from({ length: 60 }).some(() => record().includes(`"funcId":${Skill}`));
    },
  );
  expect(silent.map(({ TalentId }) => TalentId)).toEqual([]);

  const self = { ...side, skills: talentSkills(tables, [{ key: 700100, value: 1 }]) };
  const skillsUsed = (one: typeof side) => {
    const records = Array.from(
      { length: 20 },
      () => simulate({ tables, random, self: one, target: one, record: true }).record,
    );
    return new Set(JSON.stringify(records).match(/"skillId":\d+/g));
  };
  expect(skillsUsed(self)).toEqual(new Set([...skillsUsed(plain), '"skillId":700101']));
});

it('no talent book wins nearly every fight with an equal who has none', () => {
  const random = seededRandom(1);
  const plain = { ...typicalPlayer(80), skills: {} };
  const wins = (key: number) => {
    const self = { ...plain, skills: talentSkills(tables, [{ key, value: 25 }]) };
    return Array.from({ length: 100 }).filter(() => simulate({ tables, random, self, target: plain }).win).length;
  };
  const all = talents.map(({ id, name }) => [name, wins(id)] as const);
  expect(all.filter(([, won]) => won > 80)).toEqual([]);
});

it.each([706700, 707000])('the talent book %i makes the pet act more often', key => {
  const random = seededRandom(1);
  // One of the two waits for critical hits.
  const { maxHp, atk, maxMp, critRate } = BASE_ATTR;
  const values = { [maxHp]: 10_000, [atk]: 500, [maxMp]: 1, [critRate]: 1000 };
  const attributes = Object.entries(values).map(([id, value]) => ({ key: Number(id), value }));
  const side = { ...typicalPlayer(40), attributes, skills: {} };
  const alone = { ...side, pet: undefined };
  const casts = (self: BattleSide): string[] => {
    const fight = () => simulate({ tables, random, self, target: alone, record: true }).record;
    return JSON.stringify(Array.from({ length: 200 }, fight)).match(/"skillId":\d+/g)!;
  };
  const ofHeroes = new Set(casts(alone));
  const petShare = (self: BattleSide) => {
    const all = casts(self);
    return all.filter(cast => !ofHeroes.has(cast)).length / all.length;
  };
  const trained = { ...side, skills: talentSkills(tables, [{ key, value: 25 }]) };
  expect(petShare(trained)).toBeGreaterThan(1.05 * petShare(side));
});

it('every skill of a pet, awakened or not, is the one that it casts, and every effect of a suit acts', () => {
  const random = seededRandom(1);
  const plain = { ...typicalPlayer(40), skills: {}, pet: undefined };
  const appears = (side: Partial<BattleSide>, entry: string) => {
    const record = () => simulate({ tables, random, self: { ...plain, ...side }, target: plain, record: true }).record;
    return Array.from({ length: 200 }).some(() => JSON.stringify(record()).includes(entry));
  };
  const silentPets = bodies.PetSkillCfg.flatMap(({ PetID: configId, PetLv: level, Skill, Awakeskill }) => {
    const awakened = Awakeskill ? Awakeskill.split(';').map(entry => Number(entry.split(':')[1])) : [];
    // The ranks 5, 15, 25 and 35 bring a skill each.
    return [Skill, ...awakened].filter(
      (skill, step) => !appears({ pet: { configId, level, wakeLv: Math.max(0, 10 * step - 5) } }, `"skillId":${skill}`),
    );
  });
  const silentSuits = bodies.SuitCfg.map(({ SuitSkill }) => Number(SuitSkill)).filter(
    skill => !appears({ skills: { suitSkills: [skill] } }, `"funcId":${skill}`),
  );
  expect([...silentPets, ...silentSuits]).toEqual([]);
});
