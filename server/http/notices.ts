/** What the game tells all players, as the notice window reads it. */
export const notices = [
  {
    title: '欢迎来到星野冒险',
    beginTime: '2026-01-01 00:00:00',
    top: 100,
    text: '远方的旅人，你好！<br/>拿起木剑，带上伙伴，星野的草原、湖畔与山谷都在等你。<br/>离开的时候，<color=#00AB65>体力</color>也会慢慢积攒，不必着急。',
  },
  {
    title: '兑换码',
    beginTime: '2026-01-01 00:00:00',
    top: 50,
    text: '在“设置”里选择“兑换码”，输入<color=#FAAC3D>XINGYE666</color>，领取旅人的见面礼。每个角色可领取一次。',
  },
  {
    title: '健康游戏',
    beginTime: '2026-01-01 00:00:00',
    top: 10,
    text: '抵制不良游戏，拒绝盗版游戏。<br/>注意自我保护，谨防受骗上当。<br/>适度游戏益脑，沉迷游戏伤身。<br/>合理安排时间，享受健康生活。',
  },
];
