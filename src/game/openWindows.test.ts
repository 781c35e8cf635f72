import { expect, it } from 'vitest';
import { showBase } from '../../server/features/base';
import { growth } from '../../server/features/growth';
import { guilds } from '../../server/features/guild';
import { give, holding, pay } from '../../server/features/items';
import type { Turn } from '../../server/game/Turn';
import { withRole } from '../../server/testing/work';
import { EGuildJob, EItemId, EItemType } from '../core/Enums';
import { Button, type Node, ScrollView, Sprite, TextBase } from '../engine';
import type { Sample } from '../gallery/sample';
import { openUI } from '../ui/page/opening';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import { page, pass, startPlay } from './testing/play';

const play = startPlay({ quickLine: true });

const samples = import.meta.glob<{ default: Sample }>('../**/UI_*.sample.{ts,tsx}', { eager: true });

/**
 * They show something else at each opening, or for a moment, or points that only a debug command gives without a notice
 * of their own. The debug window makes room for what is gained.
 */
const exceptions = [
  'UI_FunUnlock',
  'UI_ValuePack_Gift',
  'UI_PetAwakenAttributeChoose',
  'UI_Main',
  'UI_Fish',
  'UI_ActivityPvpArenaBattle',
  'UI_GM',
];

/** Windows that need nothing but numbers to open, such as the id of some goods. */
const windows = Object.entries(samples).flatMap(([file, { default: sample }]) => {
  const name = /([^/]+)\.sample/.exec(file)![1]!;
  const args = Object.getOwnPropertyDescriptor(sample, 'args') ?? { value: [] };
  const plain = Array.isArray(args.value) && args.value.every(arg => typeof arg === 'number');
  return plain && !exceptions.includes(name) ? [{ name: name as PageName, args: args.value as number[] }] : [];
});

/** The texts of a window with their colours, and the buttons: which answer, which are grey, and their tones. */
function look(node: Node | undefined, path = ''): string[] {
  if (!node?.active || !node.opacity) return [];
  const where = `${path}/${node.name}`;
  const text = node.get(TextBase) as (TextBase & { text?: string }) | null;
  const words = text?.text?.replace(/\d+:\d\d(:\d\d)?|\d+(天|小时|分钟|分|秒)/g, '#');
  const button = node.get(Button);
  const face = button && node.children[0]?.get(Sprite);
  return [
    ...(words ? [`${where} "${words}" ${text!.color}`] : []),
    ...(button ? [`${where} ${button.interactable ? 'on' : 'off'} ${face?.path} ${face?.grey ? 'grey' : ''}`] : []),
    ...node.children.flatMap(child => look(child, where)),
  ].sort();
}

it('open windows follow the level and what the player has', async () => {
  const level = 60;
  await play.newPlayer({ level, unlocked: 'all', commands: ['joinguild 1'] });
  // A player who loses an office loses its windows.
  withRole(play.server, play.roleId, turn => {
    guilds.own(turn).members.find(({ uid }) => uid === play.roleId)!.title = EGuildJob.VICE_LEADER;
  });
  // Supplies only: what players own for good, such as a head, is never taken from them. With baits comes the record of
  // the pond, after which its windows look again in any case.
  const items = play.server.game.tables
    .rows('ItemCfg')
    .filter(({ Id, ResType }) => Id !== EItemId.exp && Id < 200 && ResType !== EItemType.fish_food);
  const change = (work: (turn: Turn) => void) =>
    withRole(play.server, play.roleId, turn => {
      for (const { Id } of items) pay(turn, [{ key: Id, value: holding(turn, Id) }]);
      work(turn);
    });
  // No more than a role has use for: an open shop would go on calling the rest sold out once they are gone.
  const fill = (turn: Turn) => {
    for (const { Id } of items) give(turn, [{ key: Id, value: 150 }]);
    Object.assign(growth(turn.role), { level, exp: 0 });
    showBase(turn);
  };
  const levelUp = (turn: Turn) =>
    give(turn, [{ key: EItemId.exp, value: turn.game.tables.row('RoleLvCfg', level)!.Exp }]);
  const open = async ({ name, args }: (typeof windows)[number]) => {
    void (openUI as (name: PageName, ...args: unknown[]) => Promise<unknown>)(name, ...args);
    await pass(1);
    return look(page(name));
  };
  const close = async () => {
    UIFramework.instance.closeAllPop();
    await pass(0.3);
  };

  const wrong: unknown[] = [];
  let changed = 0;
  for (const window of windows) {
    change(fill);
    const before = await open(window);
    // It needs more than that to open.
    if (play.takeErrors().length) {
      await close();
      continue;
    }
    change(levelUp);
    await pass(0.5);
    const shown = look(page(window.name));
    await close();
    const real = await open(window);
    await close();
    if (String(before) !== String(real)) changed++;
    const old = shown.filter(line => !real.includes(line));
    const missing = real.filter(line => !shown.includes(line));
    if (old.length || missing.length) wrong.push({ window: window.name, old, missing });
  }
  expect(wrong).toEqual([]);
  expect(changed).toBeGreaterThan(30);
}, 600_000);

it.each(['UI_FearlessRoad', 'UI_Privacy', 'UI_Tower'] as const)(
  '%s begins at its top when it is opened again',
  async name => {
    await play.newPlayer({ level: 60, unlocked: 'all' });
    const open = async () => {
      void openUI(name);
      await pass(1);
      return page(name)!.first(ScrollView)!;
    };
    const view = await open();
    const way = ({ offset: { x, y } }: ScrollView) => x + y;
    view.scrollTo(view.maxOffset);
    expect(way(view)).toBeGreaterThan(0);
    UIFramework.instance.getOpen(name)!.close();
    await pass(1);
    expect(way(await open())).toBe(0);
  },
);

it('a log stays where the player reads when its lines arrive', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all', commands: ['joinguild 1'] });
  void openUI('UI_GuildLog');
  await pass(1);
  const view = page('UI_GuildLog')!.first(ScrollView)!;
  view.scrollToBottom();
  const { y } = view.offset;
  expect(y).toBeGreaterThan(0);
  UIFramework.instance.getOpen('UI_GuildLog')!.init();
  await pass(1);
  expect(view.offset.y).toBe(y);
});
