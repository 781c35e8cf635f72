import { describe, expect, it, vi } from 'vitest';
import { amounts } from '../../../server/features/items';
import type { Letter } from '../../../server/features/mail';
import { TableHelper } from '../../core/TableHelper';
import {
  closed,
  crystals,
  dismiss,
  opened,
  page,
  part,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  tipped,
  tips,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { G_PetData } from '../../pet/PetData';
import { MailData } from './MailData';
import { MailState, mailsToClaim, PET_MAIL } from './mailRules';
import { sampleMail } from './sampleMails';

const day = 86_400;
const badge = () => part('UI_Main', 'mailBtn/item_redpoint') !== undefined;
/** The title of the welcome mail (1) or of the arena's (2). */
const titleOf = (id: 1 | 2) => TableHelper.getConfig('MailCfg', id)!.Title;
const titles = () => texts('UI_Mail', 'desLbl');

describe('the mailbox', () => {
  const play = startPlay();

  /** Every role has the welcome mail with 50 crystals; these come after it, a second apart. */
  async function openMailbox(...letters: Letter[]): Promise<void> {
    await play.newPlayer({ unlocked: ['mail'] });
    for (const letter of letters) {
      play.controls.sendMail(play.roleId, letter);
      await pass(1);
    }
    await tap('UI_Main', 'mailBtn');
    await opened('UI_Mail');
  }

  it('shows a badge for a new mail, which opens, pays once and then reads "已读"', async () => {
    await openMailbox();
    const before = crystals();
    expect([badge(), text('UI_Mail', 'countLbl')]).toEqual([true, '1/50']);

    await tap('UI_Mail', 'item_mail');
    await shows('UI_MailAward', TableHelper.getConfig('MailCfg', 1)!.Text.split('\n')[0]!);
    // Read, but its reward still waits.
    expect([play.sent(CMD.CS_MAIL_READ_REQ), badge()]).toEqual([1, true]);
    await tap('UI_MailAward', 'receiveBtn');
    await dismiss('UI_GetItem');
    await shows('UI_Mail', '已读');
    expect([badge(), crystals()]).toEqual([false, before + 50]);

    await tap('UI_Mail', 'item_mail');
    await shows('UI_MailAward', '附件');
    expect(part('UI_MailAward', 'receiveBtn')).toBeUndefined();
    expect(play.sent(CMD.CS_MAIL_READ_REQ)).toBe(1);
  });

  it('holds a pet for which there is no slot, and says so instead of claiming it', async () => {
    await openMailbox();
    await tap('UI_Mail', 'btn_receive');
    await dismiss('UI_GetItem');
    await play.grant({ 2401: G_PetData.getPetGridEmptyLeft() + 1 });
    await tipped('新随从在邮箱里等你');
    await shows('UI_Mail', '随从邮件补发');
    await pass(4);
    await tap('UI_Mail', 'btn_receive');
    await tipped('随从位已满');
    await pass(4);
    await tap('UI_Mail', 'item_mail');
    await tap('UI_MailAward', 'receiveBtn');
    await tipped('随从位已满');
    expect([page('UI_MailAward') !== undefined, play.sent(CMD.CS_MAIL_REWARD_REQ), badge()]).toEqual([true, 1, false]);
  });

  it('pays the next mail, too, while the answer to the last claim is still on its way', async () => {
    await openMailbox({ template: 2, items: amounts('2:100') });
    const before = crystals();
    play.line.silence(3);
    for (const title of [titleOf(2), titleOf(1)]) {
      await tap('UI_Mail', `=${title}`);
      await tap('UI_MailAward', 'receiveBtn');
    }
    await pass(5);
    expect(crystals() - before).toBe(150);
  });

  it('keeps unclaimed rewards when read mails are deleted, and claims all in one popup', async () => {
    await openMailbox({ template: 2, items: amounts('2:100;1:700') }, { title: '公告', content: '今晚维护' });
    // The second one is read before the server has answered for the first.
    play.line.silence(3);
    for (const title of [titleOf(2), '公告']) {
      await tap('UI_Mail', `=${title}`);
      await tap('UI_MailAward', 'btn_close');
      await closed('UI_MailAward');
    }
    await pass(4);
    expect(titles()).toEqual([titleOf(1), '公告', titleOf(2)]);
    await tap('UI_Mail', '=删除已读');
    await shows('UI_Mail', '2/50');
    expect(titles()).toEqual([titleOf(1), titleOf(2)]);

    await tap('UI_Mail', '=一键领取');
    await shows('UI_GetItem', '150');
    expect(texts('UI_GetItem', 'num').sort()).toEqual(['1', '150', '30', '700']);
    await dismiss('UI_GetItem');
    await tap('UI_Mail', '=一键领取');
    await tipped('没有可领取的附件');

    await tap('UI_Mail', '=删除已读');
    await shows('UI_Mail', '0/50');
    await tap('UI_Mail', '=删除已读');
    await tipped('邮箱里还没有邮件');
    expect([play.sent(CMD.CS_MAIL_REWARD_REQ), play.sent(CMD.CS_MAIL_DEL_READ_REQ)]).toEqual([1, 2]);
  });

  it('counts a mail down and loses it on its day; a claim that comes too late pays nothing', async () => {
    await openMailbox({ title: '公告' });
    // The game's clock is late by what the line takes.
    await pass(1);
    expect(texts('UI_Mail', 'timeLbl')).toEqual(['有效期：29天23小时', '有效期：04天23小时']);
    const before = crystals();
    await tap('UI_Mail', `=${titleOf(1)}`);
    await pass(1);
    await pass(5 * day - 50);
    expect([text('UI_MailAward', 'timeLbl'), titles().length]).toEqual(['有效期：即将过期', 2]);
    await pass(60);
    expect(titles()).toEqual(['公告']);

    await tap('UI_MailAward', 'receiveBtn');
    await pass(1);
    expect(play.sent(CMD.CS_MAIL_REWARD_REQ)).toBe(1);
    expect([page('UI_MailAward'), page('UI_GetItem'), tips(), crystals()]).toEqual([undefined, undefined, [], before]);
  });

  it('is right again, and its buttons work, after a claim whose answers were lost', async () => {
    await openMailbox();
    const before = crystals();
    play.controls.swallow('SC_MAIL_CHANGE_NTF');
    play.controls.swallow('SC_MAIL_REWARD_ACK');
    await tap('UI_Mail', '=一键领取');
    await tap('UI_Mail', '=一键领取');
    await play.reconnected();
    await dismiss('UI_GetItem');
    await shows('UI_Mail', '已读');
    await tap('UI_Mail', '=一键领取');
    await tipped('没有可领取的附件');
    expect([play.sent(CMD.CS_MAIL_REWARD_REQ), crystals()]).toEqual([1, before + 50]);
  });

  it('fills each placeholder once, with the name for a season', async () => {
    await play.newPlayer();
    const getConfig = TableHelper.getConfig.bind(TableHelper);
    const spy = vi
      .spyOn(TableHelper, 'getConfig')
      .mockImplementation((table, id) => (table === 'SeasonCfg' ? { Name: '星火' } : getConfig(table, id)) as never);
    const content = (configId: number, own: string, ...paramList: string[]) =>
      MailData.Instance.getMailContent(Object.assign(sampleMail(1, configId, 0), { content: own, paramList }));
    expect(content(17, '', '3', '12')).toContain('您在“星火”中取得了第12名');
    expect(content(0, '{0}{0}{1}', '$&')).toBe('$&{0}{1}');
    spy.mockRestore();
  });
});

it.each([
  [0, [4]],
  [1, [4, 1]],
  [2, [4, 1, 3]],
  [4, [4, 1, 2]],
])('with %i free pet slots "claim all" takes the mails %j', (slots, ids) => {
  const mails = [
    sampleMail(3, PET_MAIL, 1, '9001:1'),
    sampleMail(2, PET_MAIL, 2, '9001:2;9002:1'),
    sampleMail(1, PET_MAIL, 3, '9001:1'),
    sampleMail(4, 2, 1, '2:10', MailState.read),
    sampleMail(5, 2, 1, '2:10', MailState.claimed),
    sampleMail(6, 2, 1),
  ];
  expect(mailsToClaim(mails, slots).map(({ id }) => id)).toEqual(ids);
});
