import { describe, expect, it, vi } from 'vitest';
import { RichText } from '../../engine';
import { closed, opened, page, part, pass, shows, startPlay, tap, tapAt } from '../../game/testing/play';
import { RoleData } from '../../hero/RoleData';
import { Scene_main } from '../main/Scene_main';
import { StoryMgr } from './StoryMgr';

const stories = StoryMgr.Instance;
const line = () => part('UI_Story', 'richtext')!.get(RichText)!;
const tapScreen = () => tapAt(375, 900);

describe('dialogues', () => {
  const play = startPlay();

  it('type each line; one tap completes it, the next goes on, and the last ends the pause', async () => {
    await play.newPlayer();
    const ended = vi.fn();
    void stories.runStory(100004).then(ended);
    await opened('UI_Story');
    await pass(0.6);
    expect(line().shown).toBeGreaterThan(0);
    expect(line().shown).toBeLessThan(line().characterCount);
    expect([!!part('UI_Story', 'left_node'), Scene_main.Instance!.makeEquipPause]).toEqual([true, true]);
    await tapScreen();
    expect([line().shown, stories.storyList.length]).toEqual([line().characterCount, 1]);
    await tapScreen();
    expect([!!part('UI_Story', 'left_node'), !!part('UI_Story', 'right_node')]).toEqual([false, true]);
    await pass(2);
    expect(ended).not.toHaveBeenCalled();
    await tapScreen();
    await closed('UI_Story');
    expect([ended.mock.calls.length, Scene_main.Instance!.makeEquipPause]).toEqual([1, false]);
  });

  it('begin after the fight power has risen, also for a player who goes on tapping meanwhile', async () => {
    await play.newPlayer();
    RoleData.Instance.showPowerChange = false;
    void stories.runStory(100004);
    await tap('UI_Main', 'Btn_Stake');
    expect([page('UI_Story'), Scene_main.Instance!.makeEquipPause]).toEqual([undefined, true]);
    RoleData.Instance.showPowerChange = true;
    await opened('UI_Story');
  });

  it('follow each other, and all end when they are closed from outside', async () => {
    await play.newPlayer();
    const ended = vi.fn();
    for (const id of [100002, 100003, 100004]) void stories.runStory(id).then(() => ended(id));
    await pass(2);
    await tapScreen();
    await shows('UI_Story', '完成任务');
    expect(ended.mock.calls).toEqual([[100002]]);
    stories.closeStory();
    await pass(1);
    expect([ended.mock.calls.length, page('UI_Story'), Scene_main.Instance!.makeEquipPause]).toEqual([
      3,
      undefined,
      false,
    ]);
  });

  it('that the table lacks end at once', async () => {
    await play.newPlayer();
    await stories.runStory(7);
    expect(play.takeErrors()).toEqual([expect.stringContaining('有个剧情没配置')]);
  });
});
