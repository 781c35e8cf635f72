import type { Sample } from '../../gallery/sample';
import type { Notice } from './notices';

const notices: Notice[] = [
  {
    title: '夏日星野祭',
    beginTime: '2026-07-01 00:00:00',
    top: 90,
    text: '萤火亮起来的时候，<color=#00AB65>星野祭</color>就开始了！<br/>活动期间登录可领取<color=#D9731F>星光灯笼</color>，击败魔王还会额外掉落烟花。<br/>活动时间：7月1日至7月14日',
  },
  { title: '兑换码', beginTime: '2026-06-20 10:00:00', top: 50, text: '在“设置”里选择“兑换码”，领取旅人的见面礼。' },
  { title: '版本更新说明', beginTime: '2026-06-18 08:00:00', top: 40, text: '新增坐骑“风铃鹿”，优化了战斗速度。' },
  { title: '健康游戏忠告', beginTime: '2026-01-01 00:00:00', top: 10, text: '适度游戏益脑，沉迷游戏伤身。' },
];

export default { args: [notices], backdrop: 'start/scene' } satisfies Sample;
