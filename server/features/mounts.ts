import { EItemId, EUnlockId } from '../../src/core/Enums';
import type { RawCells } from '../../src/data/store/cells';
import { ILLUSION, RidingStyle, unlockCondition } from '../../src/mount_card/mount/mountRules';
import { CMD, type Properties, serverproto } from '../../src/net/schema';
import { pick, randomInt } from '../game/chance';
import { happen } from '../game/events';
import type { Feature } from '../game/Feature';
import { part, type Role } from '../game/Role';
import { refuse, request } from '../game/requests';
import { numberGroups, type Tables } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { showBase } from './base';
import { type Amount, amounts, lacking, owned, pay, summed } from './items';
import { mailEarned } from './mail';

const { TaskEvent } = serverproto;
const { ERROR_RIDING_NOT_GET, ERROR_RIDING_ALREADY_GET, ERROR_RIDING_ITEM_NOT_ENOUGH, ERROR_RIDING_CONFIG_ERR } =
  serverproto.ErrorCode;

/** The role level at which residents begin to ride. */
const FIRST_RIDE = 14;

/** Manuals and credentials, which only training takes. */
const trainingItems: readonly number[] = [EItemId.mountManual, EItemId.ridingCredential];

/** Crystals for an item that unlocks nothing any more: what the grocer takes for one. */
const SPARE_WORTH = 2400;

const ridingOf = part('riding', () => ({
  level: 1,
  /** Manuals put into the current level. */
  manuals: 0,
  unlocked: [] as number[],
  battle: 0,
  illusion: 0,
}));

const levelRow = (tables: Tables, role: Role) => tables.levelRow('RidingCfg', ridingOf(role).level);

const seenMount = (role: Role) => ridingOf(role).illusion || ridingOf(role).battle;

function record(role: Role, tables: Tables): Properties<serverproto.RoleRiding> {
  const { manuals, unlocked, battle, illusion } = ridingOf(role);
  const { Id, Stage } = levelRow(tables, role);
  return {
    id: Id,
    curStageLv: Stage,
    levelItem: manuals,
    unlockMount: unlocked,
    curMount: battle,
    curMagicalId: illusion,
  };
}

function show(turn: Turn): undefined {
  showBase(turn);
  turn.changed(CMD.SC_ROLE_RIDING_CHANGE_NTF, () => ({ data: record(turn.role, turn.game.tables) }));
}

/** The riding level, every unlocked mount, and the battle mount's special attribute at the current stage. */
function attributesOf(role: Role, tables: Tables): Amount[] {
  const { unlocked, battle } = ridingOf(role);
  const { LvUpAttr, StageUpAttr, Stage } = levelRow(tables, role);
  const cells = [LvUpAttr, StageUpAttr, ...unlocked.map(id => tables.row('MountCfg', id)?.UnlockAttr ?? '')];
  const special = numberGroups(tables.row('MountCfg', battle)?.StageUpAttr ?? '')
    .filter(([stage]) => stage === Stage)
    .map(([, key = 0, value = 0]) => ({ key, value }));
  return summed([...cells.flatMap(amounts), ...special]);
}

const costOf = ({ IsAdvance, StageUpCost, LvUpCost }: RawCells<'RidingCfg'>) =>
  amounts(IsAdvance ? StageUpCost : LvUpCost)[0];

function train(turn: Turn, count: number, style: number): void {
  const { tables } = turn.game;
  const riding = ridingOf(turn.role);
  const row = levelRow(tables, turn.role);
  if (!tables.row('RidingCfg', riding.level + 1)) refuse(ERROR_RIDING_CONFIG_ERR);
  if (style !== (row.IsAdvance ? RidingStyle.advance : RidingStyle.fill)) refuse();
  const cost = costOf(row) ?? refuse(ERROR_RIDING_CONFIG_ERR);
  const missing = cost.value - riding.manuals;
  // Credentials are paid all at once.
  if (count < (row.IsAdvance ? missing : 1) || count > missing) refuse();
  pay(turn, [{ key: cost.key, value: count }], ERROR_RIDING_ITEM_NOT_ENOUGH);
  riding.manuals += count;
  if (count === missing) Object.assign(riding, { level: riding.level + 1, manuals: 0 });
  happen(turn, TaskEvent.Mount_Upgrade, row.IsAdvance ? 1 : count);
}

/** How many more of an item the role has use for: of manuals and credentials what the riding levels ahead still take. */
export function usefulTraining(turn: Turn, itemId: number): number {
  if (!trainingItems.includes(itemId)) return Number.POSITIVE_INFINITY;
  const { level, manuals } = ridingOf(turn.role);
  const ahead = turn.game.tables.rows('RidingCfg').slice(level - 1, -1);
  const costs = ahead.flatMap(row => costOf(row) ?? []);
  return lacking(turn, itemId, [...costs, { key: EItemId.mountManual, value: -manuals }]);
}

/** The illusion that an item unlocks. */
function illusionOf(tables: Tables, itemId: number) {
  return tables.rows('MountCfg').find(({ Type, UnlockType }) => {
    const condition = Type === ILLUSION && unlockCondition(UnlockType);
    return condition && 'item' in condition && condition.item === itemId;
  });
}

/** Whether an item can only unlock an illusion that the role has, or can unlock already. */
export function isSpareIllusion({ game: { tables }, role }: Turn, itemId: number): boolean {
  const mount = illusionOf(tables, itemId);
  return mount !== undefined && (ridingOf(role).unlocked.includes(mount.Id) || owned(tables, role, itemId) > 0);
}

/** Changes all but the one item that a locked illusion needs into crystals, which come with a letter that says why. */
function tradeSpares(turn: Turn, itemId: number): void {
  const mount = illusionOf(turn.game.tables, itemId);
  if (!mount) return;
  const needed = ridingOf(turn.role).unlocked.includes(mount.Id) ? 0 : 1;
  const value = owned(turn.game.tables, turn.role, itemId) - needed;
  if (value <= 0) return;
  pay(turn, [{ key: itemId, value }]);
  mailEarned(turn, [{ key: EItemId.spar, value: value * SPARE_WORTH }], {
    title: '多余的幻化',
    content: `您已拥有“${mount.Name}”的幻化，多余的幻化道具已为您换成晶石，请查收！`,
  });
}

/** Refuses unless the role has unlocked this mount and it is of the wanted kind. */
function checkOwned({ game, role }: Turn, mountId: number, illusion: boolean): void {
  const row = game.tables.row('MountCfg', mountId);
  if (!row || (row.Type === ILLUSION) !== illusion) refuse(ERROR_RIDING_CONFIG_ERR);
  if (!ridingOf(role).unlocked.includes(mountId)) refuse(ERROR_RIDING_NOT_GET);
}

/** The riding level and the stable. */
export const mounts: Feature = {
  unlock: EUnlockId.mounts,

  requests: [
    request(CMD.CS_ROLE_RIDING_UP_REQ, CMD.SC_ROLE_RIDING_UP_ACK, (turn, { itemCount, style }) => {
      train(turn, itemCount, style);
      return show(turn);
    }),

    request(CMD.CS_ROLE_MOUNT_LOCK_REQ, CMD.SC_ROLE_MOUNT_LOC_ACK, (turn, { mountId }) => {
      const riding = ridingOf(turn.role);
      const row = turn.game.tables.row('MountCfg', mountId) ?? refuse(ERROR_RIDING_CONFIG_ERR);
      if (riding.unlocked.includes(mountId)) refuse(ERROR_RIDING_ALREADY_GET);
      const condition = unlockCondition(row.UnlockType);
      if ('item' in condition)
        pay(turn, [{ key: condition.item, value: condition.count }], ERROR_RIDING_ITEM_NOT_ENOUGH);
      else if (riding.level < condition.level) refuse();
      riding.unlocked.push(mountId);
      return show(turn);
    }),

    request(CMD.CS_ROLE_MOUNT_BATTLE_REQ, CMD.SC_ROLE_MOUNT_BATTLE_ACK, (turn, { mountId }) => {
      checkOwned(turn, mountId, false);
      ridingOf(turn.role).battle = mountId;
      return show(turn);
    }),

    request(CMD.CS_ROLE_MAGICAL_REQ, CMD.SC_ROLE_MAGICAL_ACK, (turn, { mountId }) => {
      if (mountId) checkOwned(turn, mountId, true);
      ridingOf(turn.role).illusion = mountId;
      return show(turn);
    }),
  ],

  commands: {
    setriding(turn, [level = 1]) {
      if (!turn.game.tables.row('RidingCfg', level)) refuse(ERROR_RIDING_CONFIG_ERR);
      Object.assign(ridingOf(turn.role), { level, manuals: 0 });
      show(turn);
    },
  },

  startup: ({ role, game }) => ({ roleRiding: record(role, game.tables) }),

  attributes: (role, tables) => attributesOf(role, tables).map(({ key, value }) => [key, value] as const),

  on: { gained: tradeSpares },

  /** Also for what lies in the bag already. */
  newDay(turn) {
    for (const { UnlockType } of turn.game.tables.rows('MountCfg')) {
      const condition = unlockCondition(UnlockType);
      if ('item' in condition) tradeSpares(turn, condition.item);
    }
  },

  measures: { [TaskEvent.Mount_Level_Count]: role => ridingOf(role).level },

  brief: role => ({ curMountId: seenMount(role) }),

  detail: (role, { game }) => ({
    curMount: seenMount(role),
    ridingId: levelRow(game.tables, role).Id,
    mountAttr: attributesOf(role, game.tables),
  }),

  resident(role, { tables, level, random }) {
    if (level < FIRST_RIDE) return;
    const rows = tables.rows('MountCfg');
    const riding = ridingOf(role);
    const trained = Math.round((level - FIRST_RIDE) * (0.6 + 0.4 * random()));
    riding.level = Math.min(tables.rows('RidingCfg').length, 1 + trained);
    const normal = rows.filter(({ Type }) => Type !== ILLUSION);
    riding.unlocked = normal.slice(0, randomInt(random, 1, 1 + Math.floor(level / 10))).map(({ Id }) => Id);
    riding.battle = pick(random, riding.unlocked) ?? 0;
    const illusions = rows.filter(({ Type }) => Type === ILLUSION);
    if (random() < level / 300) riding.illusion = pick(random, illusions)?.Id ?? 0;
    if (riding.illusion) riding.unlocked.push(riding.illusion);
  },
};
