/** Texts that players may not write for others to read: insults, obscenity, drugs, gambling, fraud, impersonation. */
export const ForbiddenWordCfg: readonly string[] = [
  // Insults and threats
  ...'傻逼 傻比 傻屄 煞笔 沙雕玩意 脑残 弱智 智障 白痴玩意 废物东西 垃圾人 人渣 畜生 畜牲 杂种 小野种 贱人 贱货 贱种'.split(
    ' ',
  ),
  ...'婊子 臭婊 狗杂种 狗娘养 狗日的 狗东西 王八蛋 王八羔子 龟儿子 龟孙子 死全家 全家死光 你妈死了 你妈逼 尼玛逼 妈逼 妈了个逼'.split(
    ' ',
  ),
  ...'他妈的 他妈逼 特么的 操你 草你妈 艹你妈 肏你 日你妈 干你娘 草泥马 去你妈 滚你妈 叼你老母 丢你老母 屌你 傻叉 二逼 装逼 逼崽子'.split(
    ' ',
  ),
  ...'死爹 死妈 孤儿玩意 砍死你 弄死你 杀了你全家 人肉你 去死吧你'.split(' '),
  ...'nmsl cnmb wcnm caonima shabi fuck motherfucker bitch asshole bastard dickhead cunt nigger faggot slut'.split(' '),
  // Obscenity
  ...'做爱 性交视频 口交视频 肛交 手淫 自慰 打飞机 约炮 一夜情 裸聊 裸照 裸体视频 成人视频 成人电影 成人网站 黄色网站 黄片 看黄图 发黄图 色情片 色情网 色情视频 看色图 发色图'.split(
    ' ',
  ),
  ...'三级片 毛片 情色 淫荡 淫秽 淫乱 淫水 阴茎 阴道 阴蒂 鸡巴 鸡吧 屌丝逼 舔龟头 奶子 巨乳 爆乳 骚货 骚逼 援交 包夜服务 上门服务 卖淫 嫖娼'.split(
    ' ',
  ),
  ...'嫖妓 妓女 性奴 迷奸 强奸 轮奸 乱伦 恋童 幼女资源 萝莉资源 偷拍资源 porn pornhub hentai blowjob'.split(' '),
  // Drugs, weapons and violence
  ...'吸毒 贩毒 毒品 冰毒 海洛因 大麻叶 吸大麻 可卡因 摇头丸 麻古 迷魂药 迷药 蒙汗药 催情药 卖春药 枪支 手枪出售 仿真枪 弹药出售'.split(
    ' ',
  ),
  ...'炸药配方 自制炸弹 雷管 恐怖袭击 自杀方法 自残教程 割腕教程 买凶 雇凶 人体炸弹'.split(' '),
  // Gambling and loans
  ...'赌博 赌场 赌钱 博彩 百家乐 六合彩 时时彩 北京赛车 快三计划 老虎机 真人荷官 网上赌 彩票内幕 赌球 外围赌 棋牌下分 上分下分'.split(
    ' ',
  ),
  ...'高利贷 裸贷 套路贷 无抵押贷款 秒批贷款 信用卡套现 花呗套现 刷信用 洗钱 跑分平台'.split(' '),
  // Fraud and trade outside the game
  ...'外挂 私服 破解版 辅助脚本 变速器 内购破解 刷晶石 刷元宝 代充 低价充值 折扣充值 首充号 出售账号 账号交易 买号 卖号 收号 盗号'.split(
    ' ',
  ),
  ...'加微信 加我微信 加薇信 加v信 加vx 加威信 加扣扣 加qq群 加q群 扫码领取 点击链接领 免费领皮肤 刷单兼职 日赚千元 日结兼职 淘宝刷'.split(
    ' ',
  ),
  ...'办证 假证件 代开发票 开发票 学历代办 身份证出售 银行卡出售 手机卡出售 窃听器 找代考 替考 枪手代写'.split(' '),
  // Impersonation
  ...'官方客服 官方管理员 系统管理员 游戏管理员 系统公告 系统消息 官方人员 运营官方 客服专员 gamemaster'.split(' '),
];
