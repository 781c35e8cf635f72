/** The mailbox. The texts of the mails themselves are rows of `MailCfg`. */
export const mail: Record<string, string> = {
  txt_mail_box: '我的邮箱',
  txt_mail_title: '邮件',
  txt_mail_count: '邮件数量',
  txt_mail_claim_all: '一键领取',
  txt_mail_pet: '随从位已满，新随从在邮箱里等你',
  txt_mail_delete: '删除已读',
  txt_mail_read: '已读',
  txt_mail_validity: '有效期：{time}',
  txt_mail_greeting: '亲爱的勇士',
  txt_mail_attachments: '附件',
  txt_mail_empty: '邮箱里还没有邮件',
  txt_mail_tips_01: '没有可领取的附件',
};
