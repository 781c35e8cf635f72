import { expect, it } from 'vitest';
import { opened, parts, pass, startPlay, tap } from '../../game/testing/play';
import { RoleData } from '../../hero/RoleData';

const WINDOW = 'UI_LootDropBossSummon';
const play = startPlay();

it('shows the chosen boss whole, from the newest at the opening down to the first', async () => {
  await play.newPlayer({ level: 300, unlocked: 'all' });
  RoleData.Instance.roleChest.bossChallengeList = [1];
  await tap('UI_Main', 'btn_dragon_summon');
  const list = (await opened(WINDOW)).find('root_boss_choose_list')!;
  const shown = () => {
    const view = list.worldRect();
    const cells = parts(WINDOW, 'lootdrop_choose_item').map(cell => cell.worldRect());
    return cells.map(({ x, width }) => x >= view.x - 1 && x + width <= view.x + view.width + 1);
  };
  await pass(1);
  expect(shown().at(-1)).toBe(true);
  await tap(WINDOW, 'btn_switch_choose_left');
  await pass(1);
  expect(shown()[1]).toBe(true);
  await tap(WINDOW, 'btn_switch_choose_left');
  await pass(1);
  expect(shown()[0]).toBe(true);
});
