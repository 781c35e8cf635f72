import type { Sample } from '../../gallery/sample';
import { HelpLayer } from './HelpLayer';
import type { HelpService } from './service';

const titles = ['换了手机，角色还在吗？', '体力用完了怎么办？', '怎样得到更好的装备？', '兑换码在哪里使用？'];
const classes = [
  ['账号与登录', '登录、服务器与角色'],
  ['冒险与成长', '体力、装备与关卡'],
  ['设置与礼包', '兑换码、改名与声音'],
  ['社交与公会', '好友、聊天与公会'],
  ['安全与举报', '外挂、诈骗与骚扰'],
] as const;

const answers: Record<string, object> = {
  getHelpcenterMainLayout: {
    hot_questions: titles.map((title, id) => ({ id, title })),
    classes: classes.map(([name, description], id) => ({ id, name, description, icon_url: '' })),
  },
  getInfo: { nickname: '星野的小旅人', avatarurl: '' },
};

const service = new Proxy({} as HelpService, {
  get: (_, name: string) => async (callbacks: { complete(result: object): void }) =>
    callbacks.complete({ code: 0, msg: '', data: answers[name] ?? {} }),
});

export default {
  after: node => node.get(HelpLayer)!.init({ isVertical: true, channelSDK: service }),
} satisfies Sample;
