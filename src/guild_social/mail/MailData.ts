import { DAY_MS } from '../../core/common/durations';
import { registerData } from '../../core/DataMgr';
import { EGlobalId, MAIL_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import { request } from '../../net/request';
import { CMD, type serverproto } from '../../net/schema';
import { G_PetData } from '../../pet/PetData';
import { showTips } from '../../ui/feedback/tips';
import { openWindow } from '../../ui/neighbours';
import {
  canClaim,
  listOrder,
  type Mail,
  MailState,
  mailsToClaim,
  PET_MAIL,
  petsIn,
  SEASON_RANK_MAIL,
} from './mailRules';

/** The player's mails. The list is fetched on entering the game; from then on only the server's notices change it. */
export class MailData {
  static readonly Instance = new MailData();

  /** In the order in which the mailbox shows them. */
  items: Mail[] = [];
  /** The server's own count. */
  mailCount = 0;
  /** The size of the mailbox. */
  max = 100;
  /** The list has come. */
  isKnown = false;

  init(): void {
    this.clear();
    this.max = Number(TableHelper.getGlobalValue(EGlobalId.mailboxSize)) || 100;
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_MAIL_CHANGE_NTF, this.onMailChange, this);
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.items = [];
    this.mailCount = 0;
    this.isKnown = false;
  }

  // Queries

  getAllMailInfo(): Mail[] {
    this.sortAndShowRedPoint();
    return this.items;
  }

  /** A letter that was only read still holds its reward, which goes with it when it expires. */
  judgeShowRedPoint(): boolean {
    return this.items.some(mail => mail.state === MailState.unread) || this.mailsToClaim().length > 0;
  }

  private mailsToClaim(): Mail[] {
    return mailsToClaim(this.items, G_PetData.getPetGridEmptyLeft());
  }

  /** False for a mail with more pets than there are free slots. */
  checkMailRewardEnable(mail: Mail, showTip = false): boolean {
    if (petsIn(mail) <= G_PetData.getPetGridEmptyLeft()) return true;
    if (showTip) void showTips('Pet_Tips06');
    return false;
  }

  getMailTitle(mail: Mail): string {
    return templateOf(mail)?.Title || mail.title;
  }

  getMailContent(mail: Mail): string {
    const values = [...mail.paramList];
    const season = mail.configId === SEASON_RANK_MAIL && TableHelper.getConfig('SeasonCfg', Number(values[0]));
    if (season) values[0] = season.Name;
    const text = templateOf(mail)?.Text || mail.content;
    return values.reduce((filled, value, i) => filled.replace(`{${i}}`, () => value), text);
  }

  /** The lifetime in days. */
  getMailTime(mail: Mail): number {
    return templateOf(mail)?.Time || Number(TableHelper.getGlobalValue(EGlobalId.mailExpiryDays));
  }

  /** Server milliseconds at which the server removes the mail. */
  getMailExpiry(mail: Mail): number {
    return Number(mail.beginTime) + this.getMailTime(mail) * DAY_MS;
  }

  getMailState(mail: Mail): MailState {
    return mail.state;
  }

  // Requests: each rejects with a `Refusal`, and what it changes arrives in a notice.

  async initMail(): Promise<serverproto.SCMailListAck> {
    const reply = await request('MAIL_LIST');
    this.isKnown = true;
    this.items = [];
    this.mailCount = reply.totalMailCount;
    this.add(reply.mailList);
    this.changed();
    return reply;
  }

  readMail(mailIdList: number[]): Promise<serverproto.SCMailReadAck> {
    return request('MAIL_READ', { mailIdList });
  }

  getAllMailReward(mailIdList: number[]): Promise<serverproto.SCMailRewardAck> {
    return request('MAIL_REWARD', { mailIdList });
  }

  /** Claims all that can be claimed. When that is nothing, a tip says why and there is no reply. */
  async getAllRewardMail(): Promise<serverproto.SCMailRewardAck | undefined> {
    const mails = this.mailsToClaim();
    if (mails.length) return this.getAllMailReward(mails.map(({ id }) => id));
    // Whatever is left to claim are pets without room.
    void showTips(this.items.some(canClaim) ? 'Pet_Tips06' : 'txt_mail_tips_01');
    return undefined;
  }

  /** The server decides which mails go. */
  deleteMailOfRead(): Promise<serverproto.SCMailDelReadAck> {
    return request('MAIL_DEL_READ');
  }

  // Notices

  /** The role comes again after a lost connection, which may have taken notices with it. */
  private onStartup(): void {
    if (this.isKnown) this.initMail().catch(error => logger.warn('The mails were not fetched again', error));
  }

  private onMailChange({ addMailList, delMailList, mailStateList, totalMailCount }: serverproto.SCMailChangeNtf): void {
    this.add(addMailList);
    this.items = this.items.filter(({ id }) => !delMailList.includes(id));
    for (const { key, value } of mailStateList) {
      const mail = this.items.find(({ id }) => id === key);
      if (mail) mail.state = Number(value);
    }
    this.mailCount = totalMailCount;
    this.changed();
    // The reward popup shows a pet for which there was no slot, and the player would look for it among the others.
    if (addMailList.some(({ configId }) => configId === PET_MAIL)) void showTips('txt_mail_pet');
  }

  private add(mails: readonly Mail[]): void {
    for (const mail of mails) if (!this.items.some(({ id }) => id === mail.id)) this.items.push(mail);
  }

  private changed(): void {
    this.sortAndShowRedPoint();
    EventMgr.Instance.GameEvent.Dispatch(MAIL_MSG.MAIL_CHANGE);
  }

  private sortAndShowRedPoint(): void {
    this.items.sort(listOrder);
    openWindow('UI_Main')?.showMailRedPoint();
  }
}

function templateOf({ configId }: Mail) {
  return configId ? TableHelper.getConfig('MailCfg', configId) : undefined;
}

registerData('MailData', () => MailData.Instance);
