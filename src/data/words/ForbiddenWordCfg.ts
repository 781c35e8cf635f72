const listed = (text: string): string[] => text.trim().split(/\s+/);

/**
 * What players may not write for others to read, as it is spelled properly. Only what is never meant otherwise belongs
 * here. Where it can be cut out of two words of a sentence, as 毒品 out of 消毒品, one of these belongs to `harmless`.
 */
const words = {
  insults: `
    傻逼 傻叉 傻吊 傻屌 狗逼 逼崽子 脑残货 人渣败类 畜生不如 老畜生 小畜生 小杂种 小野种 贱人 贱货 贱种 婊子 臭婊 王八蛋 王八羔子 龟儿子 龟孙子 狗娘养 狗日的 狗东西 死全家 全家死光 全家死绝 你全家死
    你妈死了 你妈炸了 你妈没了 你爹死了 死妈玩意 死妈东西 没妈的东西 孤儿玩意 死爹死妈 你妈逼 妈了个逼 妈卖批 他妈的 他妈逼 操你妈 草你妈 操你娘 操你爹 操你全家 操你大爷 操你祖宗 日你老母
    日你全家 日你祖宗 日你妈逼 我日你妈 干你娘 干你老母 干你全家 草泥马 去你妈的 去你妈逼 你他妈 日你妈的 干你妈的 我操你妈的 我操你大爷 我操你祖宗 我操你全家 滚你妈 叼你老母 丢你老母 屌你老母 屌丝逼 傻狗玩意 丑八怪滚 猪狗不如 贱骨头 死贱人 骚婊子 绿茶婊 心机婊
    死变态滚 死残废 断子绝孙 你全家死光 你全家暴毙 你爸死了 你爹没了 你妈骨灰 骨灰扬了 坟头蹦迪 司马东西 司马玩意 你司马了 操死你 草死你 操你奶奶 日你奶奶 日你大爷 日你仙人 日你先人 吃屎去吧
    吃屎长大 滚你妈逼 妈了巴子 妈拉个巴子 臭不要脸的货 日你妈 干你妈 操逼 草逼 日逼 你算个几把 你妈必死 死妈仔 没娘养的 傻缺 鸡掰 屌毛 妈的智障 你个孤儿`,
  violence: `
    杀你全家 杀了你全家 弄死你全家 砍死你全家 开盒人肉 买凶杀人 雇凶杀人 雇佣杀手 枪支出售 出售枪支 买卖枪支 手枪出售 出售手枪 仿真枪出售 弹药出售 出售弹药 炸药配方 炸弹配方 自制炸药 自制炸弹
    雷管出售 人体炸弹 恐怖袭击 自杀方法 自杀教程 相约自杀 自残教程 割腕教程 管制刀具出售 灭你全家 捅死你全家 气枪出售 猎枪出售 枪支弹药出售 枪支改装 土制炸弹 炸药制作 炸弹制作 自杀约伴 网上约死
    替人报仇 专业打手 雇人打断腿`,
  sex: `
    做爱视频 和我做爱 跟我做爱 来做爱吧 性交视频 口交视频 帮你口交 给我口交 肛交 手淫 自慰视频 看我自慰 自慰棒 自慰器 约炮友 约炮群 约炮吗 想约炮 来约炮 找约炮 同城约炮 附近约炮 一夜情 找炮友
    裸聊 裸照 裸体视频 成人视频 成人电影 成人网站 成人小说 黄色网站 黄色视频 黄色电影 黄色小说 看黄片 发黄片 色情片 色情网 色情视频 色情小说 情色片 情色视频 三级片资源 看毛片 淫荡 淫秽 淫乱
    淫水 淫娃 阴茎 阴蒂 鸡巴 大鸡吧 舔鸡吧 龟头 大奶子 摸奶子 巨乳 爆乳 骚货 骚逼 骚穴 援交妹 找援交 学生援交 包夜服务 包夜多少钱 上门按摩 小姐上门 美女上门 卖淫 嫖娼 嫖妓 妓女 性奴
    性爱视频 提供性服务 迷奸 强奸 轮奸 乱伦 恋童癖 幼女资源 萝莉资源 偷拍资源 外围模特 外围女 情趣用品批发 约妹服务 同城约妹 附近约妹 同城上门 莞式服务 学生妹服务 嫩模外围 寂寞少妇 空虚少妇
    裸体直播 色情直播 黄色直播 成人直播 成人影片 成人漫画 成人图片 陪睡服务 有偿陪睡 富婆包养 重金求子 原味内衣 原味丝袜 换妻俱乐部 夫妻交换 偷拍视频 走光视频 露点视频 调教母狗 母狗调教 颜射
    约炮 做爱 性交 口交 援交 无码视频 高清无码 日本无码 欧美无码 番号资源 黄色网址 色情网址 黄片资源 美女裸聊 同城裸聊`,
  drugs: `
    贩毒 卖毒品 买毒品 吸毒品 毒品出售 毒品交易 卖冰毒 买冰毒 吸冰毒 溜冰毒 冰毒出售 卖海洛因 海洛因 吸大麻 抽大麻 卖大麻 买大麻 飞大麻 大麻叶子 可卡因 摇头丸 卖麻古 吸麻古 吸食冰毒 卖迷魂药
    卖迷药 买迷药 迷药出售 迷奸药 听话水 蒙汗药出售 催情药 催情水 催情粉 卖春药 买春药 春药出售 上头电子烟 笑气出售 卖笑气 冰毒货源 制作冰毒 冰毒制作 制毒技术 三唑仑 氯胺酮 乖乖水出售 失身水
    迷幻药出售 止咳水出售 聪明药出售 大麻出售 出售大麻 大麻种子出售 毒品货源 毒品`,
  gambling: `
    网上赌博 网络赌博 赌博网站 赌博平台 赌博群 线上赌场 澳门赌场 网上赌场 真人赌场 赌钱群 博彩平台 博彩网站 博彩公司 百家乐 六合彩 时时彩 北京赛车计划 快三计划 网上老虎机 老虎机平台 真人荷官
    性感荷官 美女荷官 赌球平台 赌球群 外围赌球 外围赌博 棋牌下分 上分下分 真钱棋牌 现金棋牌 真金棋牌 彩票内幕 彩票计划群 彩票带单 注册送彩金 送彩金 下注平台 跟单包赢 稳赚不赔 赌钱平台 网赌平台
    网赌回血 购彩平台 代买彩票 彩票平台 彩票导师 导师带单 必中计划 分分彩 极速赛车计划 飞艇计划 幸运飞艇 牛牛平台 炸金花平台 炸金花群 斗牛群 捕鱼上分 捕鱼下分 捕鱼提现 电子游艺 体育投注 足球投注
    投注平台 投注网站 开户送钱 注册送钱 存款送彩金 澳门博彩 澳门新葡京 线上博彩 正规博彩 老虎机提现 棋牌提现 棋牌上分 在线赌博 手机赌博 赌博网址 赌博软件 赌博代理 博彩代理 赌博游戏平台 真钱赌博 赌场代理`,
  fraud: `
    高利贷 裸贷 套路贷 无抵押贷款 无抵押放款 秒批贷款 信用卡套现 花呗套现 白条套现 洗钱平台 跑分平台 跑分兼职 刷单兼职 兼职刷单 刷单返现 刷单赚钱 淘宝刷单 日赚千元 日赚百元 日入千元 日入过万 日结兼职
    扫码领取现金 扫码领钱 点击链接领 免费领皮肤 免费送皮肤 办假证 假证件 代开发票 出售发票 学历代办 学历办理 身份证出售 出售身份证 银行卡出售 收购银行卡 高价收银行卡 手机卡出售 窃听器 找代考
    枪手代考 论文代写 盗号软件 盗号教程 代盗号 网贷口子 贷款口子 黑户贷款 不看征信 征信修复 强制下款 信用卡代还 信用卡提额 炒币群 荐股群 股票推荐群 牛股推荐 拉人头赚钱 拉人头返利 躺赚项目
    零投资赚钱 手机赚钱项目 宝妈兼职 打字兼职 点赞兼职 关注返现 中奖领取链接 假币出售 出售假币 假钞出售 高仿手表 高仿包包 代办驾照 驾照代考 驾照代扣分 毕业证办理 文凭办理 刻章办证 办证刻章
    套牌车出售 黑卡出售 实名卡出售 短信轰炸 查开房记录 查通话记录 个人信息出售 手机定位找人 银行卡四件套 出租银行卡 出租微信号 收购微信号 实名认证代过 人脸代过 无视征信贷款`,
  trade: `
    加微信 加我微信 加个微信 加你微信 微信联系 加扣扣 加我扣扣 加企鹅号 加我企鹅 卖外挂 买外挂 外挂出售 出售外挂 外挂下载 出售脚本 脚本出售 卖脚本 辅助出售 出售辅助 变态私服 私服网站 私服链接
    开私服 破解版下载 内购破解 无限晶石版 低价晶石 便宜晶石 出售晶石 代刷晶石 晶石代充 代充晶石 游戏代充 折扣代充 代充折扣 找我代充 低价代充 折代充 低价充值 折扣充值 内部充值 内部折扣号 首充号 出售账号
    账号出售 账号交易 账号买卖 买卖账号 收购账号 求购账号 高价收号 低价出号 本号出售 出售本号 金币出售 出售金币 低价金币 线下交易 私下交易 游戏币交易 工作室收号 工作室收金币 代练接单 接代练 专业代练 低价代练
    代练平台 初始号出售 卖初始号 成品号出售 卖成品号 自抽号出售 出租游戏号 充值返利群 内部福利群 领礼包加群 修改器下载 修改器出售 刷晶石软件 刷金币软件 刷晶石外挂 挂机脚本出售 打金脚本 打金工作室
    搬砖脚本 自动脚本出售 群控脚本 内部号出售 内部福利号 托号出售 内玩号 低价首充 首充折扣 折扣平台充值 低价买晶石 低价卖晶石 外挂代理 外挂软件出售 出售私服 私服代理 微信号出售 出售微信号 批发账号
    账号批发 低价账号 微信转账交易 加微信交易 加微信购买 低价出售账号 工作室收装备`,
};

/** Harmless by themselves, and insults where somebody is called so. */
const names = listed('废物 白痴 智障 脑残 脑瘫 弱智 畜生 杂种 人渣 贱种');
const called = (name: string): string[] => [
  `你个${name}`,
  `你这${name}`,
  `你是${name}`,
  `你${name}`,
  `你真是${name}`,
  `你就是${name}`,
  `这群${name}`,
  `${name}吧你`,
  `死${name}`,
  `狗${name}`,
  `${name}玩意`,
  `${name}东西`,
];

/** What may be spoken of, but not offered beside a way to reach somebody outside the game. */
const offers = listed(`
    代练 代打 代充 代刷 卖号 收号 出号 买号 租号 卖金币 收金币 出金币 卖晶石 收晶石 出晶石 送晶石 免费晶石 低价晶石 充值打折 内部号 卖挂 出挂 外挂 脚本 私服 买枪 卖枪 弩箭出售 账号转让 约炮 约妹
    裸聊 文爱 看片 福利视频 学生妹 上门服务 全套服务 特殊服务 美女交友 同城交友 附近交友 赌钱 赌博 赌球 网赌 贷款 网贷 信用贷 刷单 兼职日结 办证 开发票 代考 领奖 退款 冰毒`);
const contacts = listed('加我 私聊 私我 加微 加扣 加群 进群 qq vx');

const each = (beginnings: string, end: string): string[] => [...beginnings].map(beginning => beginning + end);

/** Words of everyday sentences in which a blocked one can begin or end without being meant. */
export const harmless: readonly string[] = [
  ...each('今昨明每周假节末平次当生落烈往近元旧整终抗0123456789一二三四五六七八九十', '日'),
  ...each('饼若能树骨相烘晒吹擦风晾肉果萄豆鱼', '干'),
  ...each('路人门出入进窗渡谷港洞井关海山接胃伤一', '口'),
  ...listed(`
    交给 交代 交战 交易 交流 交换 交通 交接 交互 交任务 交完 交货 交手 交汇 交界 交叉 交出 交付 交钱 交作业 交友 交往 交朋友 一次性
    爱吃 爱喝 爱心 爱做 爱玩 爱好 爱情 爱豆 预约 节约 大约 特约 签约 违约 炮塔 炮弹 炮台 炮火 炮灰 炮兵 炮手 炮仗 炮轰 炮竹
    支援 增援 求援 救援 后援 消毒 病毒 中毒 解毒 剧毒 有毒 品质 品级 品种 品阶 品牌 品尝 品味
    长沙 风沙 流沙 金沙 体操 早操 逼近 逼真 逼格 逼迫 去死亡 废物利用 信号 信封 信使 信物 信任`),
];

/** Words in letters, signs and mixtures that no rule below makes. */
const abbreviations = `
  sb sbsb dsb cnm tmd rnm qnmd nmsl cnmb wcnm cnmd nmlgb 傻13
  屄 肏 王8蛋 biaozi caobi 傻b 煞b 沙b 煞笔 煞比 傻比 傻笔 傻批 沙比 沙笔 二逼 二b货 二比货 装逼 装b犯 傻x 傻× 傻币玩意 shabi caonima nimabi nimasile ganniniang caonidaye wangbadan 你ma死 尼玛死 尼玛炸 草拟吗 草尼玛 曹尼玛 槽尼玛 操尼玛 日尼玛 艹尼玛 泥马死
  fuck fucking fvck fxxk f*ck f**k motherfucker fck fukyou bitch asshole bastard dickhead nigger faggot slut pussy pornhub pornvideo blowjob
  加v 加我v 加vx 加我vx 加我wx v信 加wx 加微❤ 加薇❤ 加威❤ 加徽信 徽信号 +我v +vx +wx +薇信 +扣扣 +我微信 +我qq 微信号: vx: wx: v❤ 卫星号 加我卫星 加我微  微信号是 加q 加我q 加qq 加我qq 加君羊 扣扣群号 vx号 威信号 薇信号 ✚v ➕v ➕微 ➕q ➕薇 ➕扣
  婊孑 賣外掛 约泡吗 约泡友 约泡群 六合采 你妈b 尼玛b 尼玛逼 草泥妈 艹尼妈 表子养 biao子 妓钕 做爱吗
  卖k粉 吸k粉 买k粉 av资源 av网站 看av片 约p 磕炮 日赚1000 日入1000`;

/**
 * The sounds of characters, in letters, with those that are written for each other: traditional ones, and a few that
 * sound alike. 比 is none of them, since 你妈比 begins many a harmless sentence.
 */
const sounds = listed(`
  ai爱愛艾 an按安 ba八 ba吧巴扒 bang帮幫邦 bao包 bei呗贝 bi逼 biao婊 bing冰 bo博搏 bu部 cai彩 cao操草艹曹 chang娼 chang场場 cheng成 cheng程 chong充冲 chu出
  chu处處 chun春椿 da大 dai代 dai贷貸 dan弹彈 dan单單 dang荡蕩 de的 di低 dian电電 diao屌吊叼 die爹 du毒 du赌賭 er儿兒 fa发發 fan贩販 fei费費 fen粉 fu服 fu付 fu福 gan干赣幹
  gao高 gou狗苟 gou购購 gua挂掛 guan官 gui龟龜 gun滚滾 hao号號 he荷 he合 hu虎 hua花 huang黄黃 huo货貨 ji鸡雞 ji机機 ji妓 jia加 jia价價 jia假 jian奸姦 jian贱賤 jian兼 jiao交 jin金
  jing晶精 ka卡 kou扣口叩 kou口 kuai快 kuan款欵 lao老 li利 lian恋戀 lian练練 liao聊 liu六 luan乱亂 lun轮輪 lun伦倫 luo裸 ma妈媽马馬玛吗嗎 mai卖賣买買 mei妹 mei美 mi迷 mian免 ni你尼泥拟妳
  niang娘 nv女 pai牌 pao炮 pian片 piao票 piao嫖 pin频頻 pin品 ping平 qi棋 qi企 qian钱錢 qiang枪槍 qiang强強 qing情 qiu球 qu去 quan全 qun群 ren人 ri日曰 sao骚騷 se色 sha傻 sha杀殺 shi视視
  shi时時 shou售 shou收 shou手 shua刷 shui水 si死 si私 song送 sun孙孫 tai台臺 tao套 wai外 wan玩 wang王 wang网網 wei微威薇徽 wo我 xi吸 xian现現 xian线線 xiao小 xin信芯 xing性 xue穴 yao药藥
  yi易 yin淫 yin阴陰 yin银銀 ying赢贏 yuan援 yuan元 yue约約 za杂雜 zha炸 zhan站 zhang账帐賬 zhao找 zhe折 zhen真 zheng证證 zhi智 zhi职職 zhi值 zhong种種 zhuan赚賺 zhuang装裝 zi自 zi资資 zuo做作
  bang邦 bao爆抱 cai采菜 cao槽 dan蛋 fa罚 fu付府 gao搞糕 guan关 hao浩 hua画 huang皇 jia佳嘉 jian件 jiao教 jin今 kuai块 lao捞 li理 liao料 liu溜六 luo罗 mei没 mi谜 mian勉 pai派 pao泡 pian骗 ping苹
  qian前 qiang抢 qing晴 qiu求 quan泉 qun裙 se涩瑟 sha煞沙 shi食石 shua唰 shui氺 si似丝 song宋 tao逃淘 wai歪 wan万 wei维唯 wo窝卧 xi西 xian限 xiao晓 xing姓型 xue血 yao要 yi意 yin音 yuan圆 yue月 za砸 zhan战 zhang障
  zhao照 zhe哲 zhen珍 zheng正 zhi支 zhong重 zhuan转 zhuang庄`).map(text => ({
  letters: text.replace(/[^a-z]/g, ''),
  alike: text.replace(/[a-z]/g, ''),
}));

type Sound = (typeof sounds)[number];

/** Characters that are written in parts. */
const parts: Record<string, string> = {
  炮: '火包',
  炸: '火乍',
  钱: '钅戋',
  枪: '木仓',
  强: '弓虽',
  赌: '贝者',
  购: '贝勾',
  贱: '贝戋',
  婊: '女表',
  妓: '女支',
  奸: '女干',
  奴: '女又',
  娼: '女昌',
  嫖: '女票',
  妈: '女马',
  你: '亻尔',
  他: '亻也',
  信: '亻言',
  代: '亻弋',
  群: '君羊',
  骚: '马蚤',
  鸡: '又鸟',
  吧: '口巴',
  加: '力口',
  聊: '耳卯',
  裸: '衤果',
  性: '忄生',
  淫: '氵壬',
  狗: '犭句',
  彩: '采彡',
  号: '口丂',
  找: '扌戈',
  操: '扌喿',
  草: '艹早',
  药: '艹约',
  卡: '上卜',
};

/** Signs that are put between the characters of a word. */
const signs = [...'*.-_/|+~·,、。!?:;#=@&^'];

const soundOf = new Map<string, Sound>();
const byLetters = new Map<string, string>();
for (const sound of sounds) {
  for (const character of sound.alike) soundOf.set(character, sound);
  byLetters.set(sound.letters, (byLetters.get(sound.letters) ?? '') + sound.alike);
}

/**
 * What is written for a character: others that sound alike, its sound in letters, and its parts. The longer the word,
 * the more can stand for its characters, since many short ones that sound alike are words of their own.
 */
function respelled(character: string, length: number): string[] {
  const { letters = '', alike = '' } = soundOf.get(character) ?? {};
  const others = length < 3 ? '' : length === 3 ? alike : byLetters.get(letters);
  return [...(others ?? ''), letters, parts[character] ?? ''].filter(other => other && other !== character);
}

/** A word with one or two of its characters spelled otherwise. One always stays. */
function disguised(word: string): string[] {
  const ways = [...word].map(character => respelled(character, word.length));
  const made = [word];
  for (const [first, others] of ways.entries()) {
    for (const other of others) {
      const start = word.slice(0, first) + other;
      made.push(start + word.slice(first + 1));
      for (let second = first + 1; word.length > 2 && second < word.length; second++) {
        const between = start + word.slice(first + 1, second);
        const end = word.slice(second + 1);
        for (const another of ways[second]!) {
          if (word.length > 3 || other.length > 1 || another.length > 1) made.push(between + another + end);
        }
      }
    }
  }
  return made;
}

/** All of a word in letters, if it is long enough to be told from others. */
function inLetters(word: string): string[] {
  const letters = [...word].map(character => soundOf.get(character)?.letters);
  return word.length > 2 && letters.every(Boolean) ? [letters.join('')] : [];
}

const properWords = [
  ...Object.values(words).flatMap(listed),
  ...names.flatMap(called),
  ...offers.flatMap(offer => contacts.flatMap(contact => [offer + contact, contact + offer])),
];
const proper = new Set(properWords);

/** The blocked words: each as it is spelled properly, in letters, and in the usual short forms. */
export const ForbiddenWordCfg: readonly string[] = [
  ...properWords,
  ...properWords.flatMap(inLetters),
  ...listed(abbreviations),
];

/** A blocked word in the ways in which people write it: tens of thousands for all words together. */
export function spellingsOf(word: string): string[] {
  return [...(proper.has(word) ? disguised(word) : [word]), ...signs.map(sign => [...word].join(sign))];
}

/** Whether the text can hold a spelling of the word: at most two characters are changed, and at least one is kept. */
export function canBeIn(text: string, word: string): boolean {
  let kept = 0;
  for (const character of word) if (text.includes(character)) kept++;
  return kept >= Math.max(1, word.length - 2);
}
