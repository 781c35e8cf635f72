import { expect, it } from 'vitest';
import { arrangeNow, game, Sprite } from '../../engine';
import { EquipData } from '../../equip/EquipData';
import { answered, openPages, page, part, pass, screen, startPlay, tapAt, text, texts } from '../../game/testing/play';
import { G_PetData } from '../../pet/PetData';
import type { PageName } from '../../ui/page/pageTable';
import { UIFramework } from '../../ui/page/UIFramework';
import { TaskData } from '../TaskData';
import { GuideData } from './GuideData';
import { UI_guide } from './UI_guide';

const play = startPlay();

const tasksToDo = 24;
/** Seconds between two taps, and the most that a task may take. */
const thinking = 0.4;
const patience = 300;

/** Taps a part of a page if a finger can reach it now. */
async function press(of: PageName, path: string): Promise<boolean> {
  const node = part(of, path);
  if (!node || screen.obstacle(node)) return false;
  const { x, y } = screen.centre(node);
  await tapAt(x, y);
  return true;
}

/** A dialogue about a button must not cover it. */
function expectTopicInSight(): void {
  arrangeNow();
  const topic = GuideData.Instance.topic?.worldRect();
  const panel = page('UI_Story') && part('UI_Story', 'panel')?.worldRect();
  if (!topic || !panel) return;
  const covers = topic.y < panel.y + panel.height && panel.y < topic.y + topic.height;
  expect(covers, `"${texts('UI_Story')}" hides ${GuideData.Instance.nowStepKey}`).toBe(false);
}

/** One look at the screen by a newcomer, who does what the finger says and otherwise takes the obvious way out. */
async function act(): Promise<unknown> {
  const { hand, targetNode } = UI_guide.Instance!;
  const top = UIFramework.getTop()!.config.name as PageName;
  expectTopicInSight();
  if (page('UI_Story') || page('UI_Drama')) return tapAt(game.visibleSize.width / 2, 40);
  const fighting = EquipData.Instance.autoModeStart && targetNode?.name === 'Btn_Stake';
  if (hand.active && hand.opacity && !fighting) {
    expect(targetNode?.first(Sprite)?.grey, `the finger points at ${targetNode?.name}, which is grey`).toBeFalsy();
    await tapAt(hand.worldPosition.x, hand.worldPosition.y);
    // A player who closed the window meanwhile would get no fight.
    return answered();
  }
  switch (top) {
    case 'UI_Main':
      return press(top, 'item_task');
    case 'UI_Battle':
      return undefined;
    case 'UI_AutoMode':
      return press(top, 'btn_start');
    case 'UI_Accelerte':
      return press(top, '=加速');
    case 'UI_PetSummon':
      return press(top, G_PetData.getOwnsPetIds().length ? 'btn_close' : 'pet_summon_info/btn_buy');
    case 'UI_Equip_Wear': {
      if (await press(top, 'Btn_wear')) return undefined;
      return press(top, /^\+[1-9]/.test(text(top, 'powerNum') ?? '') ? 'Btn_confirm' : 'Btn_cancel');
    }
    default:
      return (await press(top, 'btn_close')) || tapAt(8, 8);
  }
}

it('a newcomer who follows the finger gets from the drama through the first tasks without a defeat', async () => {
  await play.signIn();
  const tasks = TaskData.Instance;
  const begin = game.time;
  let [done, since] = [0, begin];
  while (done < tasksToDo) {
    await act();
    await pass(thinking);
    const where = () =>
      `at "${tasks.getNowMainTask()?.title}" with ${openPages()}: ${texts(UIFramework.getTop()!.config.name as PageName)}`;
    if (page('UI_Lost')) expect.fail(`lost ${where()}`);
    if (game.time - since > patience * 1000) expect.fail(`stuck ${where()}`);
    if (tasks.getMainTaskCompleteNum() > done) {
      [done, since] = [tasks.getMainTaskCompleteNum(), game.time];
    }
  }
}, 240_000);
