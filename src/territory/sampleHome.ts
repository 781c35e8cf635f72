import { TableHelper } from '../core/TableHelper';
import { serverproto } from '../net/schema';
import { leadingSide } from './raceRules';
import { now } from './records';
import { TerritoryData } from './TerritoryData';

const ME = '1200000000000001';
const ROBOT = '1003';
const names = ['晚风里拾荒者', '北岛的猫', '橘子汽水', '山有木兮'];

const headId = (i: number) => TableHelper.getAllRows('HeadCfg')[i]!.config.Id;
const person = (i: number) => ({
  homeId: `120000000000010${i}`,
  name: names[i]!,
  get headId() {
    return headId(i + 1);
  },
  headFrameId: 0,
});
const me = {
  homeId: ME,
  name: '星野的小旅人',
  get headId() {
    return headId(0);
  },
  headFrameId: 0,
};

type Crew = [who: { homeId: string }, workers: number] | undefined;

/** A cart that has done this share of its way. */
function cart(itemId: number, owner?: Crew, visitor?: Crew, done = 0): serverproto.HomeRes {
  const win = leadingSide(owner?.[1] ?? 0, visitor?.[1] ?? 0);
  const gather = [owner, visitor].map(
    crew => new serverproto.HomeGatherInfo(crew && { ...crew[0], gatherCount: crew[1] }),
  );
  const start = now() - Math.round(900 * done);
  const race = win < 0 ? {} : { gatherStart: start, gatherEnd: start + 900 };
  return new serverproto.HomeRes({ resId: itemId, itemId, gather, win, positionPer: 1, ...race });
}

/** Fills the data object with a home in full swing, for the pictures of the territory's windows. */
export function sampleHome(): void {
  const data = TerritoryData.Instance;
  const special = Object.assign(cart(2005), { onlyOwner: true, validTime: now() + 95 });
  const homeRes = [
    cart(1003, [me, 2], undefined, 0.85),
    cart(5002),
    cart(6004, [me, 1], [person(0), 3], 0.8),
    special,
    cart(3001, [me, 2], [person(1), 1], 0.2),
  ];
  const abroad = cart(4003, undefined, [me, 1], 0.4);
  data.homeInfo = data.nowHomeInfo = new serverproto.SCRoleHomeInfoAck({
    homeId: ME,
    homeBase: new serverproto.HomeBase({
      level: 7,
      gatherCount: 8,
      idleGatherCount: 2,
      totalGatherCount: 71,
      upgradeItem: 236,
      specialRefresh: 2,
    }),
    homeRes,
    gatherAction: [
      new serverproto.GatherAction({ ...me, homeRes: homeRes[2] }),
      new serverproto.GatherAction({ homeId: ROBOT, homeRes: abroad }),
      new serverproto.GatherAction({ ...me, homeRes: homeRes[0] }),
      new serverproto.GatherAction({ ...me, homeRes: homeRes[4] }),
    ],
  });
  data.roleHome = new serverproto.RoleHome({ point: 120 });

  const carts = (shift: number) =>
    [0, 1, 2, 3, 4].map(i => cart((((i + shift) % 6) + 1) * 1000 + ((i * 3 + shift) % 5) + 1));
  const explored = (i: number, list = carts(i)) =>
    new serverproto.HomeExploreInfo({ ...person(i), homeName: names[i], homeRes: list });
  data.exploreInfo = new serverproto.SCRoleHomeExploreAck({
    nearby: [
      explored(2),
      new serverproto.HomeExploreInfo({ homeId: ROBOT, robot: true, homeRes: [abroad, ...carts(4).slice(1)] }),
      explored(3, [...carts(3).slice(1), cart(2007, undefined, [person(1), 2])]),
    ],
    att: [explored(0), explored(1)],
  });

  const entry = (gatherer: typeof me, owner: Partial<typeof me>, itemId: number, hours: number) =>
    new serverproto.HomeGatherRecord({
      gatherId: gatherer.homeId,
      gatherName: gatherer.name,
      resOwnId: owner.homeId,
      resOwnName: owner.name,
      resOwnHeadId: owner.headId,
      itemId,
      time: now() - hours * 3600,
    });
  data.log = new serverproto.SCRoleHomeGatherRecordAck({
    data: [
      entry(me, me, 1003, 0),
      entry(person(0), me, 2004, 1),
      entry(me, { homeId: ROBOT }, 6002, 3),
      entry(me, person(2), 4005, 9),
      entry(person(1), me, 5003, 30),
      entry(me, me, 3001, 52),
      entry(me, person(3), 1002, 80),
    ],
  });
}
