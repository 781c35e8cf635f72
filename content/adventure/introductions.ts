import { EUnlockId } from '../../src/core/Enums';
import { gold, type Line } from './speech';

/** What is said when a function opens: before the first step of its guide, and before the last one. */
interface Introduction {
  first: Line[];
  last?: Line[];
}

// biome-ignore format: one line of dialogue a line
const introductions: Record<number, Introduction> = {
  [EUnlockId.chapters]: { first: [['ling', `装备攒得差不多了，该出发${gold('冒险')}了！每过一关，挂机的收获也会变多。`]] },
  [EUnlockId.arena]: {
    first: [
      ['fu', `听说了吗？旅人们都在${gold('竞技场')}里比谁更厉害呢。`],
      ['hero', '赢了有奖励吗？'],
      ['fu', '那当然，名次越高，奖励越多！'],
    ],
    last: [['ling', '进去以后，先挑一位战力和你差不多的对手吧。']],
  },
  [EUnlockId.mounts]: {
    first: [
      ['hero', '走了这么远，腿都酸了……'],
      ['ling', `那就找一匹${gold('坐骑')}吧！骑着它战斗也更有力气。`],
    ],
    last: [['ling', `常来升级${gold('骑术')}，你的属性也会跟着提升。马厩里还有一匹小马在等你！`]],
  },
  [EUnlockId.territory]: {
    first: [
      ['fu', `营地后面有块空地，以后就是你的${gold('领地')}了。`],
      ['hero', '我可不会种地呀。'],
      ['fu', '不用你动手，派苦工把物资拉回来就行！'],
    ],
    last: [['fu', '动作快些，别的旅人也盯着这些物资呢。']],
  },
  [EUnlockId.bossChallenge]: {
    first: [
      ['king', `咕噜噜！各地的${gold('首领')}都听说了你，排着队想和你过招呢。`],
      ['ling', '打败首领以后，每天还能回去扫荡，第一次是免费的。'],
    ],
  },
  [EUnlockId.partners]: {
    first: [
      ['fu', '一个人赶路多冷清，算我一个怎么样？'],
      ['hero', '太好了，以后有热饭吃了！'],
      ['ling', `那就组建一个${gold('伙伴团')}吧，每位伙伴都有自己的本领。`],
    ],
    last: [['ling', `邀请伙伴以后，送${gold('礼物')}可以提升好感度。`]],
  },
  [EUnlockId.worldBoss]: {
    first: [
      ['ling', `${gold('龙巢')}的首领厉害得很，一个人可打不倒！`],
      ['hero', '那就叫上大家一起去！'],
    ],
    last: [['ling', '撑不住也没关系，造成的伤害越高，奖励就越多。']],
  },
  [EUnlockId.pets]: {
    first: [
      ['hero', '草丛里好像有什么一直跟着我。'],
      ['ling', `它想做你的${gold('随从')}呢！随从会和你一起战斗。`],
    ],
    last: [['ling', `去${gold('召唤')}一位吧，别忘了让它上阵。`]],
  },
  [EUnlockId.guild]: {
    first: [
      ['fu', `出门靠朋友，加入一个${gold('公会')}吧！`],
      ['hero', '要是没有合适的呢？'],
      ['fu', '那就自己当会长呗！'],
    ],
  },
  [EUnlockId.cards]: {
    first: [
      ['hero', '这块石板在发光！'],
      ['ling', `是祈愿石板！它能唤来${gold('符文卡')}，在战斗中替你施展法术。`],
    ],
    last: [['ling', '许个愿吧！来的也可能是碎片，集齐20个就能激活。']],
  },
  [EUnlockId.fishing]: {
    first: [
      ['fu', `星光湖的鱼正肥，陪我去${gold('钓鱼')}吧？`],
      ['hero', '钓鱼也能变强吗？'],
      ['fu', '湖里的鱼可都沾着星光呢，试试就知道！'],
    ],
    last: [['fu', '挂好鱼饵，抛竿！']],
  },
  [EUnlockId.tower]: {
    first: [
      ['hero', '那座塔好高，都看不见顶。'],
      ['ling', `那是${gold('试炼塔')}，每登上一层都有奖励。`],
    ],
    last: [['ling', '路上得到的加成要好好挑选，越往上越用得着。']],
  },
  [EUnlockId.automaticFight]: { first: [['ling', `手点累了吧？打开${gold('自动切磋')}，遇到好装备时再叫你。`]] },
  [EUnlockId.bossSummon]: {
    first: [
      ['dragon', '哼，小家伙，听说你长本事了？'],
      ['hero', '我是来赢点心箱的！'],
      ['ling', `切磋消耗的体力会积攒成挑战次数，攒够了就能召唤${gold('魔王')}！`],
    ],
  },
  [EUnlockId.heroSummon]: {
    first: [
      ['fu', `酒馆里来了几位了不起的${gold('英雄')}，去打个招呼吧。`],
      ['hero', '他们愿意帮我吗？'],
      ['fu', '带上招募券，一切都好说！'],
    ],
    last: [['ling', '每位英雄的招式都不一样，打不过的关卡可以换人试试。']],
  },
  [EUnlockId.partnerFeast]: {
    first: [
      ['fu', `大家都饿了，办一场${gold('盛宴')}吧，我来掌勺！`],
      ['ling', '一起吃过饭，伙伴们会和你更亲近哦。'],
    ],
  },
  [EUnlockId.jobTransfer]: {
    first: [
      ['ling', `想走得更远，就要${gold('晋升')}职阶。`],
      ['ling', '完成晋升任务，等级上限和属性都会提高。'],
    ],
  },
  [EUnlockId.mine]: {
    first: [
      ['king', `咕噜！${gold('风暴战场')}的遗迹里全是宝贝，大家都抢疯啦！`],
      ['hero', '这种热闹可不能错过。'],
    ],
    last: [['ling', `${gold('占领')}得越久，收获越多。这里没人会赶你走，塔上可就不一定啦！`]],
  },
  [EUnlockId.anvil]: {
    first: [
      ['hero', '掉落的装备怎么总是差不多？'],
      ['ling', `试试升级${gold('铁砧')}吧，等级越高，越容易出好装备。`],
    ],
  },
  [EUnlockId.talents]: {
    first: [
      ['ling', `你的身手已经很熟练了，是时候钻研${gold('专精')}了。`],
      ['hero', '原来变强还要读书啊……'],
    ],
    last: [['ling', `让它${gold('出战')}，战斗时就会生效。`]],
  },
};

/** The dialogues of the first minute come before these. */
const firstId = 100005;

const dialogues = Object.values(introductions).flatMap(({ first, last }) => (last ? [first, last] : [first]));

export const introductionStories: Record<number, Line[]> = Object.fromEntries(
  dialogues.map((lines, index) => [firstId + index, lines]),
);

/** The ids of a function's two dialogues, 0 for none. */
export function storiesOf(unlockId: number): { first: number; last: number } {
  const idOf = (lines?: Line[]) => (lines ? firstId + dialogues.indexOf(lines) : 0);
  return { first: idOf(introductions[unlockId]?.first), last: idOf(introductions[unlockId]?.last) };
}

/** Tasks lead the same ways again and again, so a way with its dialogues is a guide group of its own. */
export const introductionGroup = (unlockId: number): number => 200 + unlockId;
