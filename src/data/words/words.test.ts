import { expect, it } from 'vitest';
import { buildTables } from '../../../content';
import { ForbiddenWordCfg, spellingsOf } from './ForbiddenWordCfg';
import { buildTrie, ForbiddenWordUtil } from './ForbiddenWordUtil';

const refused = (texts: readonly string[]) => texts.filter(text => ForbiddenWordUtil.findWords(text));

it.each([
  ['a word that begins inside a broken-off longer one', ['abcd', 'bc'], 'abce', true],
  ['a word after its own first letter', ['ab'], 'aab', true],
  ['capital letters', ['Bad'], 'so BAD', true],
  ['signs as they are', ['a.b'], 'axb', false],
  ['a single character', ['毒'], '中毒了', true],
  ['only a part of a word', ['abcd'], 'abc', false],
])('finds %s', (_, words, text, found) => expect(buildTrie(words).search(text)).toBe(found));

it('lets pass what players say to each other', () => {
  const said = `
    大家好，新人报到|有人一起打魔王吗|今晚一起吃鸡吧|生日你妈妈来吗|热情色彩|接收号码|羊毛片|我代替考虑一下|买点消毒品回来|遇到大麻烦了|这个角色情况如何|角色图鉴在哪看
    这几把剑哪把好|一次性交完任务|回春药水好用吗|去星野种菜|烤鸭店开门了|现代充电桩|支援交给我|路口交给你们|预约炮塔位置|节约炮弹|面包夜宵都有|做爱吃的菜|童话里恋童话|上传销售记录
    走私服装的商人|海盗号角响了|吹响号角|牲畜生病了|混杂种植|电脑残留文件|智力障碍题|亲自慰问伤员|生活情趣|抽卡就像赌博一样|这游戏没有外挂吧|举报那个开外挂的|系统公告说几点维护|我问过官方客服了
    老虎机关好难过|打飞机游戏|快去刷晶石副本|哪里免费领晶石|怎么刷金币最快|晶石不够了|低级装备卖掉吗|卖掉还是分解|代表公会出战|代练度不够|这把武器加攻强|加油加油|加我好友吧|加入我们公会吧
    加个公会行吗|公会收人，加一下|求加公会|微信登录不了|用微信能登录吗|微信区和手机区互通吗|扫码登录失败|充值没到账怎么办|首充送什么|月卡划算吗|打折什么时候有|礼包值得买吗|账号怎么换区
    账号忘记密码了|换手机账号还在吗|USB线坏了|冰毒双修流派|毒系和冰系哪个强|中毒掉血太快|我被毒死了|杀了那条龙|一刀砍死他|炸弹人来了|枪手职业强吗|手枪还是弓箭|这boss打死我了|弄死那只狼
    谁能救救我|打不过啊，太难了|我好菜啊|你好厉害|大佬带带我|求包养|太坑了吧|运气真差|什么破概率|策划出来挨打|气死我了|笑死我了|累死了先睡了|晚安各位|早上好|吃饭去了|妈妈喊我吃饭|你妈妈真好
    我爸也在玩|他妈妈做的饭|骑马去草原|草原上有小马|操作有点难|操场见|体操冠军|日常做完了|日子过得真快|干活去了|干得漂亮|滚石怎么躲|鸡蛋怎么获得|母鸡下蛋了|小鸡好可爱|狗狗随从萌|我家的狗叫豆豆
    猪猪侠|龟速升级中|王八池里钓到乌龟|钓鱼钓到水草|鱼饵在哪买|黄金鱼竿|黄色装备好看|黄片糖|红色有角三倍速|橙色装备爆率|美女英雄好看|小姐姐声音好听|小哥哥带我|裸装也能打过|性价比高吗|一次性服务
    个性爱好|女性角色|感性一点|射手好强|高潮部分|深入洞穴|奶妈职业|奶子弹|喝奶茶吗|胸甲掉了|骚操作|爆发好高|爆率公示|竞技场第几了|服务器炸了|网络卡顿|网上说这个阵容强|平台活动|直播看了吗
    彩票中了五块|彩虹坐骑|开奖了吗|翻倍收益|下注哪边赢|稳赢了|贷款买坐骑哈哈|兼职上班没空|工作室加油|高价收购材料|出售和分解哪个好|交易行在哪|办证处的叔叔|发票抬头|银行排队
    你妈比你厉害|你妈批评你了吗|他妈得了奖|想约跑步的来|想约泡温泉|大家微信登录正常吗|苹果+微信区能一起玩吗|用微信号登录的|时时采集资源|去打鸡吧|谁来带打加我好友|求带练加我|找我带冲级
    换装13级就行|这是啥bug|打他几巴掌|绿茶表白了|外卖送菜今天到|东邪西毒吗|添加证件照|提高利润|做爱心早餐|我马没了|草地上操练|java资源|卖力输出的枪手|全家都在玩|全家桶真香|打死肥猪掉什么|小狗崽子好可爱|大家我微信掉线了|官网扫码领取礼包
    +v+攻击|v5威武|vip几级了|qq区的朋友|3.5万战力|100-50=50|666|hello everyone|good game|nice to meet you|let us assess it|this class is fun
    this habit|a bit chilly|this lute|USB接口|vip群在哪|QQ区人多吗|卧槽，你妈来了|吐槽你妈妈做的菜|别找代练会封号|我不卖号|外挂举报在哪|私聊怎么关|废物利用|人工智障|挂件卖吗|做完爱心任务
    12月5日你妈妈来吗|饼干你妈妈吃吗|做爱喝的奶茶|渡口交战中|增援交给我|有毒品质吗|你废物利用得好|今日逼近第一|早操逼我早起|V信号不好|长沙比武汉热`;
  expect(refused(said.trim().split(/\s*[|\n]\s*/))).toEqual([]);
});

it('refuses insults and offers, however they are written', () => {
  const written = `
    你是sb吧|傻b|傻 逼|傻*逼|煞笔玩意|大傻Ｂ|草你吗的|操你妈|c艹尼玛|草泥马|caonima|NMSL|你妈死了|尼玛死了|死全家|全家死光|王八蛋|wang八蛋|狗日的|婊子|女表子|贱人|jian人|脑残玩意|fuck you|狗娘养
    杀你全家|出售枪支|出售木仓支|自制炸弹|自制zha弹|雇凶杀人|买凶沙人|约炮吗|同城约火包|同城约pao|裸聊加我|罗聊加我|成人视频|成人视pin|看黄片|卖淫|卖yin|上门按摩|小姐上门|富婆重金求子|色情片|瑟情视频
    卖冰毒|卖bing毒|出售大麻|卖迷药|催情药|摇头丸|k粉出售吗卖k粉|网上赌博|网上du博|网上贝者博|澳门赌场|百家乐|六合彩|六合cai|线上博彩|注册送彩金|棋牌上分|棋牌下分
    无抵押贷款|无抵押代款|信用卡套现|刷单兼职|刷dan兼职|日赚千元|代开发票|代开发piao|办假证|盗号软件|高利贷
    加微信|加wei信|加薇信|加 微 信|加v信 abc123|加Ｖ信|加vx|+vx 123|加我威信|加扣扣|加q群|加君羊|卖外挂|出售外挂|晶石代充|晶石dai充|低价晶石|低价充值|代练加我|高价收号|出售账号|出售帐号|私服网站|si服网站|賣外掛
    sb|ｓｂ|s b|s.b|sbsb|cnm|c n m|CNM!|woshishabi|you bitch|youfuckingidiot|f**k|卧槽你妈的|你个废物|死zhi障|加Ｖ卖号|ＱＱ代练|代练 私聊|收号QQ|出号加v|进群送晶石|代冲晶石加q|vx:abc
    日你妈|干你妈|你智障吧|你脑残|你真是废物|傻×|fvck you|傻，逼|傻、逼|操！你！妈|约炮|做爱|操逼|来口交|买毒品|找援交|加我vx12345|加V信|王8蛋`;
  const lines = written.trim().split(/\s*[|\n]\s*/);
  expect(lines.filter(line => !ForbiddenWordUtil.findWords(line))).toEqual([]);
});

it('lets all texts of the game pass', () => {
  const texts: string[] = [];
  const collect = (value: unknown): void => {
    if (typeof value === 'string') texts.push(value);
    else if (value && typeof value === 'object') Object.values(value).forEach(collect);
  };
  collect(buildTables());
  expect(texts.length).toBeGreaterThan(5000);
  expect(refused([...new Set(texts)])).toEqual([]);
});

it('knows some ten thousand spellings, each in small letters and without white space', () => {
  const spellings = new Set(ForbiddenWordCfg.flatMap(spellingsOf));
  expect(spellings.size).toBeGreaterThan(31_000);
  expect(
    [...spellings].filter(word => !word || word !== word.normalize('NFKC').replace(/\s/g, '').toLowerCase()),
  ).toEqual([]);
});
