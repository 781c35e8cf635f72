import type protobuf from 'protobufjs';
import { loadSchema } from '../../tools/build/schema';
import { seededRandom } from '../battle/sim/random';
import { CMD, classById, readFrame, serverproto, writeFrame } from './schema';
import './schema/generated/classes';
import { randomRecord } from './schema/fuzz';

/** The start-up notice of a player who has been around for a while. */
function fullNotice(type: protobuf.Type): Record<string, unknown> {
  const random = seededRandom(3);
  const many = <T>(count: number, one: (index: number) => T) => Array.from({ length: count }, (_, i) => one(i + 1));
  const of = (name: string) => randomRecord(type.parent!.get(name) as protobuf.Type, random);
  return {
    ...randomRecord(type, random),
    serverTime: '1700000000000',
    roleBag: { itemList: many(200, id => ({ id, configId: 100 + id, num: id * 7 })) },
    roleTask: { taskList: many(250, taskId => ({ taskId, taskType: 1, taskEvent: 3, progress: [{ value: taskId }] })) },
    rolePet: { battlePet: 1, pet: Object.fromEntries(many(80, id => [id, { ...of('PetData'), petId: id }])) },
    roleHero: { heroData: Object.fromEntries(many(30, id => [id, of('HeroData')])) },
    roleTalent: { talentBookList: Object.fromEntries(many(72, id => [id, of('TalentBook')])) },
    roleChest: { chestKey: 100, dropArea: many(10, () => of('EquipData')) },
  };
}

/** Seconds for each of the two, taken in turns so that both meet the same machine; the best of all rounds. */
function race(first: () => void, second: () => void): [number, number] {
  const time = (run: () => void) => {
    const begun = performance.now();
    for (let i = 0; i < 50; i++) run();
    return performance.now() - begun;
  };
  let best: [number, number] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY];
  for (let round = 0; round < 80; round++) best = [Math.min(best[0], time(first)), Math.min(best[1], time(second))];
  return best;
}

export default async function bench() {
  const type = (await loadSchema('proto')).lookupType('SCStartupInfoNtf');
  const notice = fullNotice(type);
  const ours = serverproto.SCStartupInfoNtf.create(notice);
  const theirs = type.fromObject(notice);
  const id = CMD.SC_STARTUP_INFO_NTF;
  const [here, alone] = race(
    () => {
      const frame = readFrame(writeFrame(id, 1, ours))!;
      classById(frame.id)!.decode(frame.body);
    },
    () => void type.decode(type.encode(theirs).finish()),
  );
  return [{ name: 'codec_ratio', value: here / alone, unit: 'of the time of protobufjs alone' }];
}
