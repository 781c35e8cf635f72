import { E_FISH_TYPE, E_Rod_Animaions } from '../../src/fish/fishRules';
import type { ContentRow } from '../content';
import { give, range } from '../write';

type Kind = readonly [breed: number, picture: string, name: string, desc: string];

/**
 * The breeds of each type, the commonest first. What players have caught is kept by the breed's number, which therefore
 * never changes: a new one takes a new number, wherever it stands.
 */
const small: Kind[] = [
  [1, 'minnow', '银鲦', '成群掠过浅滩，像撒了一把碎银'],
  [2, 'guppy', '孔雀鱼', '尾巴比身子还要抢眼'],
  [3, 'goldfish', '金鱼', '据说是从谁家的鱼缸里溜出来的'],
  [4, 'neon', '霓虹灯鱼', '夜里会在水下亮起一道蓝光'],
  [5, 'clownfish', '小丑鱼', '总是一副迷了路的样子'],
  [6, 'butterfly', '蝴蝶鱼', '游起来像在花丛里飞'],
  [7, 'loach', '泥鳅', '滑溜溜的，抓住了也别高兴太早'],
  [8, 'bitterling', '彩石鱼', '鳞片会映出彩虹的颜色'],
  [9, 'zebra', '斑马鱼', '身上的条纹没有两条是一样的'],
  [10, 'betta', '斗鱼', '连自己的倒影也不肯放过'],
  [11, 'mint', '薄荷鱼', '摸起来凉丝丝的'],
  [12, 'starlet', '星屑鱼', '吞下过落进湖里的流星'],
];
const medium: Kind[] = [
  [13, 'carp', '鲤鱼', '星光湖里最老实的住户'],
  [14, 'perch', '河鲈', '躲在芦苇后面等着开饭'],
  [15, 'trout', '虹鳟', '只肯住在最清凉的水里'],
  [16, 'koi', '锦鲤', '见到它的人都会交上好运'],
  [17, 'angelfish', '神仙鱼', '从来不着急，也从来不迟到'],
  [18, 'puffer', '河豚', '一生气就圆了'],
  [19, 'bream', '红鲷', '庆典餐桌上的常客'],
  [20, 'salmon', '鲑鱼', '每年都要回一趟老家'],
  [21, 'mackerel', '青花鱼', '背上画着海浪的花纹'],
  [22, 'mandarin', '鳜鱼', '桃花开的时候最肥'],
  [23, 'parrot', '鹦嘴鱼', '可惜一句话也学不会'],
  [24, 'moonfish', '月光鱼', '只在满月倒映湖心时浮上来'],
];
const large: Kind[] = [
  [25, 'tuna', '金枪鱼', '一辈子都没有停下来过'],
  [26, 'swordfish', '剑鱼', '湖里公认的剑术大师'],
  [27, 'shark', '灰鲨', '牙齿很多，朋友很少'],
  [28, 'sturgeon', '鲟鱼', '披着祖传的铠甲'],
  [29, 'manta', '蝠鲼', '把湖水当成天空来飞'],
  [30, 'catfish', '巨鲶', '翻个身，栈桥都要晃一晃'],
  [31, 'grouper', '石斑鱼', '常被当成一块长了苔的石头'],
  [32, 'sunfish', '翻车鱼', '最大的爱好是躺着晒太阳'],
  [33, 'sailfish', '赤旗鱼', '扬起背鳍时比帆船还快'],
  [34, 'tiger_shark', '虎鲨', '什么都想先咬一口尝尝'],
  [35, 'dragonfish', '金龙鱼', '再跃过一道门就能成龙'],
  [36, 'whale', '星湖鲸', '没人知道它是怎么游进湖里的'],
];
const aquatic: Kind[] = [
  [37, 'shrimp', '河虾', '遇到麻烦就倒着走'],
  [38, 'crab', '红钳蟹', '是它夹住了鱼钩，不是鱼钩钓到了它'],
  [39, 'shell', '海螺', '贴在耳边能听见潮声'],
  [40, 'frog', '青蛙', '荷叶音乐会的主唱'],
  [41, 'oyster', '珍珠贝', '嘴很严，藏得住宝贝'],
  [42, 'jellyfish', '水母', '没有心事，也没有心'],
  [43, 'squid', '鱿鱼', '肚子里有不少墨水'],
  [44, 'octopus', '章鱼', '能同时偷走八份鱼饵'],
  [45, 'lobster', '龙虾', '全副武装的湖底骑士'],
  [46, 'turtle', '老湖龟', '比村长的爷爷还要年长'],
  [47, 'coral', '珊瑚', '一座小小的水下城堡'],
  [48, 'seal', '小海豹', '只是想上来打个招呼'],
];
const sundries: Kind[] = [
  [49, 'boot', '旧靴子', '另一只大概还在湖底'],
  [50, 'can', '空罐头', '里面曾经也住着鱼'],
  [51, 'weed', '水草', '拉上来之前还以为是条大鱼'],
  [52, 'log', '浮木', '漂了很远的路'],
  [53, 'bottle', '漂流瓶', '里面的信已经看不清了'],
  [54, 'tyre', '车轮', '马车是怎么开进湖里的？'],
  [55, 'bone', '骨头', '某只小狗的珍藏'],
  [56, 'umbrella', '破雨伞', '在水里也没能挡住水'],
  [57, 'sock', '湿袜子', '总算找到失踪的那一只了'],
  [58, 'glove', '手套', '还保持着打招呼的姿势'],
  [59, 'cap', '鸭舌帽', '被风从栈桥上吹走的'],
  [60, 'rock', '鹅卵石', '很适合拿来打水漂'],
  [61, 'feather', '水鸟羽毛', '它的主人也是来抓鱼的'],
  [62, 'bucket', '水桶', '上一位钓客空手而归的证据'],
  [63, 'broom', '扫帚', '见习魔女的飞行事故'],
  [64, 'newspaper', '旧报纸', '头条：湖里有大鱼'],
  [65, 'spoon', '汤勺', '有人想尝尝湖水的咸淡'],
  [66, 'ball', '皮球', '孩子们找了它一整个夏天'],
  [67, 'glasses', '眼镜', '难怪那条鱼总能看穿鱼钩'],
  [68, 'teapot', '茶壶', '泡了一整湖的茶'],
  [69, 'teddy', '玩具熊', '晒干以后还是很可爱'],
  [70, 'bell', '铜铃', '摇起来只有咕噜声'],
  [71, 'key', '生锈的钥匙', '不知道能打开哪扇门'],
  [72, 'watch', '手表', '停在了落水的那一刻'],
  [73, 'anchor', '小船锚', '差点把鱼竿拉断'],
  [74, 'jar', '古陶罐', '章鱼刚刚搬走'],
  [75, 'compass', '罗盘', '指针固执地指着湖心'],
  [76, 'map', '藏宝图', '画叉的地方正是这座栈桥'],
  [77, 'ring', '戒指', '背后一定有段故事'],
  [78, 'crown', '褪色的王冠', '湖底王国的遗物'],
];

const { end1, end2, end3 } = E_Rod_Animaions;
const { type_1, type_2, type_3, type_4, type_5 } = E_FISH_TYPE;

/** For each type: the least and the greatest size of its first breed, and how it comes out of the water. */
const types = [
  { type: type_1, kinds: small, size: [2, 6], reel: end1, splash: 1, tank: '放入水族箱可提升生命' },
  { type: type_2, kinds: medium, size: [8, 18], reel: end2, splash: 2, tank: '放入水族箱可提升护甲' },
  { type: type_3, kinds: large, size: [30, 70], reel: end3, splash: 3, tank: '放入水族箱可提升攻强' },
  { type: type_4, kinds: aquatic, size: [3, 12], reel: end2, splash: 2, tank: '放入水族箱可随机提升一项基础属性' },
  {
    type: type_5,
    kinds: sundries,
    size: [0, 0],
    reel: end1,
    splash: 1,
    tank: '无法放入水族箱，分解可获得钓鱼经验和黑铁',
  },
] as const;

const qualityNames = ['普通', '优秀', '精良', '史诗', '传说', '神话', '完美', '勇者', '传承'];

export const breeds = types.flatMap(({ kinds, ...type }) =>
  kinds.map(([breed, picture, Name, Desc], rarity) => ({ ...type, breed, picture, Name, Desc, rarity })),
);

/** The number of a breed by its picture. */
export const breedOf = (picture: string): number => breeds.find(kind => kind.picture === picture)!.breed;

const fishId = (breed: number, quality: number) => 500000 + breed * 100 + quality;

/** A row for each breed and quality; sundries have only the first quality. */
export const FishItemCfg: ContentRow<'FishItemCfg'>[] = breeds.flatMap(
  ({ type, size, reel, splash, tank, rarity, breed, picture, Name, Desc }) =>
    range(1, type === type_5 ? 1 : qualityNames.length).map(Quality => ({
      Id: fishId(breed, Quality),
      Breed: breed,
      QualityName: type === type_5 ? '' : `[${qualityNames[Quality - 1]}]`,
      Name,
      Quality,
      Type: type,
      Icon: picture,
      Desc,
      BoxDesc: tank,
      Resolve:
        type === type_5
          ? give({ fishPondExp: 30, iron: 1 })
          : give({ fishPondExp: 30 + 20 * Quality, fishingcoin: Quality }),
      Size: size.map(inches => Math.round(inches * (1 + rarity * 0.08) * (0.9 + Quality * 0.1))).join(':'),
      FishAnim: reel,
      WaterAnim: `shuihua0${splash}`,
      BiteIcon: picture,
      BiteSpine: picture,
    })),
);

/** The drop group of the sundries; that of the fish of a quality is this plus the quality. */
export const SUNDRIES_DROP = 1100;

export const fishDrops: ContentRow<'DropCfg'>[] = range(0, qualityNames.length).map(quality => ({
  Id: SUNDRIES_DROP + quality,
  Drop1: breeds
    .flatMap(({ type, rarity, breed }) =>
      (type === type_5) === (quality === 0)
        ? `${Math.round(600 / (3 + rarity))}:${fishId(breed, quality || 1)}:1:1`
        : [],
    )
    .join(';'),
}));
