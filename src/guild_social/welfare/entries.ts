import { serverproto } from '../../net/schema';

const { WelfareType } = serverproto;

/** The hub's banners from top to bottom. */
export const entries = [
  {
    banner: 'img_fl_banner_yxq',
    name: '游戏圈',
    note: '和冒险者们聊攻略、领礼包',
    kind: WelfareType.WelfareTypeGameCircle,
    page: 'UI_GameHub',
  },
  {
    banner: 'img_fl_banner_gzh',
    name: '公众号',
    note: '关注即可领取专属礼包',
    kind: WelfareType.WelfareTypeOfficialAccounts,
    page: 'UI_OfficialAccount',
  },
  {
    banner: 'img_fl_banner_zm',
    name: '添加到桌面',
    note: '一键进入游戏，还有好礼',
    kind: WelfareType.WelfareTypeDesktop,
    page: 'UI_AddToDesktop',
  },
  {
    banner: 'img_fl_banner_hy',
    name: '邀请好友',
    note: '结伴冒险，晶石送不停',
    kind: WelfareType.WelfareTypeSubscribe,
    page: 'UI_InviteFriend',
  },
  {
    banner: 'img_fl_banner_fxq',
    name: '分享到群',
    note: '把快乐分享给大家',
    kind: WelfareType.WelfareTypeShareToGroup,
    page: 'UI_ShareToGroup',
  },
] as const;

export type WelfareEntry = (typeof entries)[number];
