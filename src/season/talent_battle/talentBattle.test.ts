import { describe, expect, it } from 'vitest';
import { buildTables } from '../../../content';
import {
  dismiss,
  opened,
  page,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  tipped,
  until,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { openSeason } from '../testing/openSeason';
import { G_Season6Data as data } from './Season6Data';

const WINDOW = 'UI_Season_Talent';
const POOL = 'UI_Season_Talent_Preview';

const books = buildTables().TalentCfg.slice(0, 8);
const commands = books.map(({ Id }, i) => `settalent ${Id} ${i + 1}`);
const totalAttack = () => data.talentList().reduce((sum, { seasonAttack }) => sum + seasonAttack, 0);

describe('the talent battle', () => {
  const play = startPlay();

  it('fires a ball for each talent used, and scores what the pool promised', async () => {
    await openSeason(play, 6, WINDOW, { commands });
    expect(part(WINDOW, 'tab_0')).toBeUndefined();
    const promised = totalAttack();

    await tap(WINDOW, 'B_attack');
    await until(() => parts(WINDOW, 'item_ball_effect').length, 'a ball');
    const used = books.length - data.canUseTalentNum();
    expect([part(WINDOW, 'balls')!.children.length, page('UI_GetItem')]).toEqual([used, undefined]);
    await dismiss('UI_GetItem');
    expect(text(WINDOW, 'score')).toBe(String(promised - totalAttack()));

    await tap(WINDOW, 'B_preview');
    await opened(POOL);
    await pass(0.5);
    expect(texts(POOL, 'attack').filter(attack => attack === '0')).toHaveLength(used);
    await tap(POOL, 'btn_close');

    await tap(WINDOW, 'B_Jump');
    while (data.canUseTalentNum()) {
      await tap(WINDOW, 'B_attack');
      await dismiss('UI_GetItem');
    }
    const attacks = play.sent(CMD.CS_CARD_VERSUS_FIGHT_REQ);
    await tap(WINDOW, 'B_attack');
    await tipped('没有可以攻击的专精');
    expect([data.getScore(), play.sent(CMD.CS_CARD_VERSUS_FIGHT_REQ)]).toEqual([promised, attacks]);
  });

  it('opens type 7 on its rewards, and shows no refusal as a success, and a success whose reply was lost', async () => {
    await openSeason(play, 7, WINDOW, { commands });
    await shows(WINDOW, '积分:1000');
    await tap(WINDOW, 'tab_1');
    play.controls.refuse('CS_CARD_VERSUS_FIGHT_REQ');
    await tap(WINDOW, 'B_attack');
    await tipped('攻击失败');

    play.controls.swallow('SC_CARD_VERSUS_FIGHT_ACK');
    await tap(WINDOW, 'B_attack');
    await play.reconnected();
    await opened('UI_GetItem');
  });
});
