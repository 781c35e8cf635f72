import { describe, expect, it, onTestFinished, vi } from 'vitest';
import type { TestClient } from '../../../server/testing/TestClient';
import { EChatChannel, EChatContentType } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { ForbiddenWordCfg } from '../../data/words/ForbiddenWordCfg';
import { EditBox, fonts, Label, RichText } from '../../engine';
import {
  enterText,
  opened,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  tapAt,
  text,
  texts,
  tipped,
  until,
} from '../../game/testing/play';
import { CMD, serverproto } from '../../net/schema';
import { G_GuildData } from '../guild/GuildData';
import { G_ChatData } from './ChatData';

const { WORLD, GUILD } = EChatChannel;
const { NORMAL, EMOJI, PET_SHARE } = EChatContentType;
const { ErrorCode } = serverproto;
const setup = { level: 30, unlocked: ['pets', 'guild', 'chat'] } as const;

/** Gives the error code. */
async function say(who: TestClient, message: string, style: number = NORMAL, channel: number = WORLD): Promise<number> {
  const said = { channel, message: { style, message } };
  const { error } = await who.ask(CMD.CS_SEND_CHAT_MESSAGE_REQ, CMD.SC_SEND_CHAT_MESSAGE_ACK, said);
  await pass(0.3);
  return error;
}

const lastHeard = (who: TestClient) => who.last(CMD.SC_CHAT_MESSAGE_NTF)?.message?.info?.message;
const typed = () => part('UI_Chat', 'editbox_content')!.get(EditBox)!.text;

async function openChat(): Promise<void> {
  await tap('UI_Main', 'btn_entrace');
  await opened('UI_Chat');
}

async function write(words: string): Promise<void> {
  await enterText('UI_Chat', 'editbox_content', words);
  await tap('UI_Chat', 'btn_send');
}

describe('the chat', () => {
  const play = startPlay();

  it('carries text and emoji between two players, as text and never as markup, one message in five seconds', async () => {
    await play.newPlayer(setup);
    const other = await play.otherPlayer('other', setup);
    await say(await play.otherPlayer('third', setup), '我先说');
    await say(other, '<b>你好</b>');
    await shows('UI_Main', '我先说');
    await pass(3);
    expect(texts('UI_Main', 'chat_autopop_item')).toEqual([expect.stringContaining('&lt;b&gt;你好')]);
    expect(part('UI_Main', 'btn_entrace/item_redpoint')).toBeDefined();

    await openChat();
    await shows('UI_Chat', '你好');
    expect(parts('UI_Chat', 'txt_content').map(node => node.get(Label)!.text)).toContain('<b>你好</b>');
    await write(' 大家 好 ');
    await tipped('发送成功');
    expect([text('UI_Chat', 'root_right/txt_content'), typed()]).toEqual(['大家好', '']);
    await until(() => lastHeard(other) === '大家好');
    await write('再说一句');
    await tipped('发言频率过快');
    expect([play.sent(CMD.CS_SEND_CHAT_MESSAGE_REQ), typed()]).toEqual([3, '再说一句']);
    expect(text('UI_Chat', 'txt_send')).toMatch(/^发送\(\d\)$/);

    await pass(5);
    await tap('UI_Chat', 'btn_emoji');
    await tap('UI_Chat', 'btn_emoji_choose[2]');
    await until(() => part('UI_Chat', 'root_right/sp_emoji'), 'the emoji');
    expect(part('UI_Chat', 'root_emoji_list')).toBeUndefined();
    await until(() => lastHeard(other) === '3');

    await tap('UI_Chat', 'btn_setting_auto_pop_off');
    await tap('UI_Chat', 'btn_close');
    await say(other, '还在吗');
    await pass(2);
    expect(parts('UI_Main', 'chat_autopop_item')).toEqual([]);
  });

  it('sends with the enter key what the send button would, and nothing from a line in which nothing shows', async () => {
    await play.newPlayer(setup);
    await openChat();
    const pressEnter = () => part('UI_Chat', 'editbox_content')!.get(EditBox)!.pressEnter();
    pressEnter();
    await pass(1);
    await enterText('UI_Chat', 'editbox_content', '\u200b \u2800\u200b');
    pressEnter();
    await tipped('不可发送空消息');
    expect(play.sent(CMD.CS_SEND_CHAT_MESSAGE_REQ)).toBe(0);
    await enterText('UI_Chat', 'editbox_content', '键盘真好用');
    pressEnter();
    await tipped('发送成功');
    expect([text('UI_Chat', 'root_right/txt_content'), typed()]).toEqual(['键盘真好用', '']);
  });

  it('keeps what the player writes while the last message is still on its way', async () => {
    await play.newPlayer(setup);
    await openChat();
    const box = part('UI_Chat', 'editbox_content')!.get(EditBox)!;
    box.enter('先发一句');
    box.pressEnter();
    box.enter('再写一句');
    await tipped('发送成功');
    expect(typed()).toBe('再写一句');
  });

  it("keeps a guild's channel to its members, and brings its history to a player who joins", async () => {
    await play.newPlayer(setup);
    const member = await play.otherPlayer('member', { ...setup, items: { spar: 100 } });
    const guild = { guildName: '星火', banner: 1, slogan: '来', joinType: 2, joinLevel: 1 };
    await member.ask(CMD.CS_CREATE_GUILD_REQ, CMD.SC_CREATE_GUILD_ACK, guild);
    await say(member, '自己人', NORMAL, GUILD);
    await openChat();
    await tap('UI_Chat', 'chat_channel_guild/btn_tab');
    await tipped('还未加入公会');
    expect([text('UI_Chat', 'txt_title'), G_ChatData.getChatData(GUILD)]).toEqual(['世界', []]);

    void G_GuildData.requestGuildJoinApply('1200007');
    await pass(6);
    await say(member, '欢迎', NORMAL, GUILD);
    expect(part('UI_Chat', 'chat_channel_guild/item_redpoint')).toBeDefined();
    await tap('UI_Chat', 'chat_channel_guild/btn_tab');
    await pass(0.5);
    expect(texts('UI_Chat', 'txt_content')).toEqual(['自己人', '欢迎']);
    expect(part('UI_Chat', 'chat_channel_guild/item_redpoint')).toBeUndefined();

    // Both channels are fetched again after a break, and the first reply is lost.
    await say(member, '大家好');
    await tap('UI_Chat', 'chat_channel_world/btn_tab');
    play.controls.swallow('SC_CHAT_MESSAGE_LIST_ACK');
    play.controls.cut();
    for (const seconds of [3, 20]) {
      await pass(seconds);
      expect(texts('UI_Chat', 'txt_content')).toContain('大家好');
    }
  });

  it('shows a shared pet as the server knows it, and its link opens the pet', async () => {
    await play.newPlayer(setup);
    const { Id, Name } = TableHelper.getAllRows('PetCfg')[0]!.config;
    const owner = await play.otherPlayer('owner', { ...setup, commands: [`addpet ${Id} 7`] });
    const petId = Number(Object.keys(owner.last(CMD.SC_PET_CHANGE_NTF)!.data!.pet).at(-1));
    const forged = { id: petId, rolePet: { pet: { [petId]: { configId: Id, level: 999, note: "'><img src='x'/>" } } } };
    await say(owner, JSON.stringify(forged), PET_SHARE);
    expect(G_ChatData.getLastChatData(WORLD)!.petShare!.rolePet.pet![petId]).toMatchObject({ level: 7 });

    await openChat();
    await shows('UI_Chat', Name);
    await pass(1);
    const line = part('UI_Chat', 'rtxt_content')!;
    expect(line.get(RichText)!.text).not.toContain('configId');
    const link = line.toWorld(60, -line.height / 4);
    await tapAt(link.x, link.y);
    await shows('UI_RolePet', Name);
    await tap('UI_RolePet', 'btn_pet_help');
    await shows('UI_RolePetHelp', '400级解锁');

    await play.command(`addpet ${Id}`);
    void G_ChatData.sharePet(1);
    await tipped('分享成功');
    for (const broken of ['{', '{"id":1}', '{"id":1,"rolePet":{"pet":{"1":{"configId":-1}}}}']) {
      const detail = serverproto.ChatMessageDetail.create({ info: { style: PET_SHARE, message: broken } });
      expect(G_ChatData.setChatData(WORLD, detail)).toBeUndefined();
    }
  });

  it('is checked by the server, whatever a client sends, and keeps fifty messages', async () => {
    await play.newPlayer(setup);
    const [other, newcomer] = [await play.otherPlayer('other', setup), await play.otherPlayer('newcomer')];
    const cases: [message: string, style: number, channel: number, refusal: number][] = [
      ['长'.repeat(41), NORMAL, WORLD, ErrorCode.ERROR_CHAT_MSG_CONTENT_LIMIT],
      [ForbiddenWordCfg[0]!, NORMAL, WORLD, ErrorCode.ERROR_GUILD_NAME_SENSITIVE],
      [' ', NORMAL, WORLD, ErrorCode.ERROR_FAIL],
      ['\u200b\u200b', NORMAL, WORLD, ErrorCode.ERROR_FAIL],
      ['33', EMOJI, WORLD, ErrorCode.ERROR_FAIL],
      ['{"id":5}', PET_SHARE, WORLD, ErrorCode.ERROR_FAIL],
      ['hi', 101, WORLD, ErrorCode.ERROR_FAIL],
      ['hi', NORMAL, 3, ErrorCode.ERROR_FAIL],
      ['hi', NORMAL, GUILD, ErrorCode.ERROR_GUILD_NOT_IN_GUILD],
      ['hi', NORMAL, WORLD, 0],
      ['1', EMOJI, WORLD, ErrorCode.ERROR_CHAT_MSG_INTER_TIME_LIMIT],
    ];
    for (const [message, style, channel, refusal] of cases) {
      expect([message, await say(other, message, style, channel)]).toEqual([message, refusal]);
    }
    expect(await say(newcomer, '1', EMOJI)).toBe(ErrorCode.ERROR_CHAT_WORLD_ROLE_LEVEL_LIMIT);

    // Residents talk.
    await pass(86_400);
    expect(G_ChatData.getChatData(WORLD)).toHaveLength(50);
    void G_ChatData.requestChatMessages(WORLD);
    await pass(1);
    expect(G_ChatData.getChatData(WORLD)).toHaveLength(50);
  });

  it('fits its bubbles to the texts again when the font arrives late', async () => {
    await play.newPlayer(setup);
    await say(await play.otherPlayer('other', setup), '终于打过这一关了，差一点就翻车');
    await openChat();
    await shows('UI_Chat', '差一点就翻车');
    const measures = () => {
      const line = parts('UI_Chat', 'txt_content').find(node => node.get(Label)!.text.endsWith('翻车'))!;
      const bubble = line.parent!;
      return { lines: line.get(Label)!.lineCount, height: bubble.height, room: bubble.width - line.width };
    };
    const before = measures();
    const narrower = vi.spyOn(fonts, 'width').mockReturnValue(0.9);
    onTestFinished(() => {
      narrower.mockRestore();
      fonts.renew();
    });
    fonts.renew();
    await pass(0.5);
    const after = measures();
    expect([before.lines, after.lines, after.room]).toEqual([2, 1, before.room]);
    expect(after.height).toBeLessThan(before.height);
  });

  it('shows a message whose notice and reply were lost, once', async () => {
    await play.newPlayer(setup);
    await openChat();
    play.controls.swallow('SC_SEND_CHAT_MESSAGE_ACK');
    play.controls.swallow('SC_CHAT_MESSAGE_NTF');
    await write('有人吗');
    await tipped('发送成功', 30);
    await until(() => text('UI_Chat', 'root_right/txt_content') === '有人吗', 'the message');
    expect([typed(), texts('UI_Chat', 'root_right/txt_content')]).toEqual(['', ['有人吗']]);
  });
});
