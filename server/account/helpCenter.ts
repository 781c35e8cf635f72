export interface Question {
  id: number;
  classId: number;
  title: string;
  /** Rich text. */
  answer: string;
  /** Shown on the first page. */
  hot?: boolean;
}

export const questionClasses = [
  { id: 1, name: '账号与登录', description: '登录、服务器与角色', icon_url: '' },
  { id: 2, name: '冒险与成长', description: '体力、装备与关卡', icon_url: '' },
  { id: 3, name: '设置与礼包', description: '兑换码、改名与声音', icon_url: '' },
];

export const questions: Question[] = [
  {
    id: 101,
    classId: 1,
    title: '换了手机，角色还在吗？',
    answer: '在的。角色保存在服务器上，用同一个账号登录，并选择原来的服务器，就能继续冒险。',
    hot: true,
  },
  {
    id: 102,
    classId: 1,
    title: '提示“账号已在其他设备登陆”怎么办？',
    answer: '同一个角色同时只能在一台设备上游戏。如果不是你本人在登录，请尽快联系客服。',
  },
  {
    id: 103,
    classId: 1,
    title: '为什么有的服务器进不去？',
    answer: '维护中的服务器暂时无法进入；爆满的服务器不再接受新角色，已有角色仍可登录。',
  },
  {
    id: 201,
    classId: 2,
    title: '体力用完了怎么办？',
    answer: '完成任务和领取挂机奖励都能获得体力。离开游戏后，挂机奖励最多累计24小时。',
    hot: true,
  },
  {
    id: 202,
    classId: 2,
    title: '怎样得到更好的装备？',
    answer: '提升铁砧等级，魔物就会掉落品质更高的装备。换下来的旧装备可以分解成金币和经验。',
    hot: true,
  },
  {
    id: 203,
    classId: 2,
    title: '关卡打不过怎么办？',
    answer: '先看看推荐战力，再更换装备、提升英雄。带上本关加成的英雄会轻松许多。',
  },
  {
    id: 301,
    classId: 3,
    title: '兑换码在哪里使用？',
    answer: '点击主界面左上角的头像打开设置，选择“兑换码”，输入后点击“领取”。',
    hot: true,
  },
  {
    id: 302,
    classId: 3,
    title: '怎样修改昵称？',
    answer: '在设置中点击昵称旁的铅笔。每次改名需要一张改名卡。',
  },
];
