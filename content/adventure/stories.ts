import type { Content, ContentRow } from '../content';
import { introductionStories } from './introductions';
import { gold, type Line, speakers } from './speech';

/** Dialogues by their id: 100001 and on for the guide, 200000 and on for scenes, 300001 and on for levels. */
const stories: Record<number, Line[]> = {
  100001: [
    ['ling', '别怕，星野的魔物们最爱和旅人切磋，输了还会大方地送出装备。'],
    ['ling', `来，先和面前的魔物${gold('切磋')}一下吧！`],
  ],
  100002: [['ling', `掉落装备了！快${gold('穿上')}它，你会变得更强。`]],
  100003: [['ling', `完成任务就能领取奖励，${gold('点一下')}这里试试。`]],
  100004: [
    ['hero', '原来如此，这样我很快就能去找那条黑龙了！'],
    ['ling', '别急别急，冒险要一步一步来。我会一直陪着你的！'],
  ],
  ...introductionStories,
  200000: [
    ['hero', '这里就是传说中的星野草原吗？连风里都有星星的味道。'],
    ['hero', '咦，那边好像有一个宝箱！'],
  ],
  200001: [
    ['dragon', '站住！那是我的点心箱！'],
    ['hero', '点……点心箱？'],
    ['dragon', '谁碰我的点心，谁就要尝尝我的厉害！'],
  ],
  200002: [
    ['ling', '哎呀，又一个被黑龙吓晕的旅人……'],
    ['ling', '别担心，星光会治好你的。黑龙，你也别太过分啦！'],
    ['dragon', '哼，想尝我的点心？变强了再来！'],
  ],
  200003: [
    ['ling', '好了，已经没事了。我是星灵小铃，守护着这片草原。'],
    ['ling', `想赢下那箱点心，就先和这里的魔物${gold('切磋')}，把自己变强吧！`],
  ],
  200004: [['ling', '黑龙又在附近转悠了，准备好了就去会会它吧！']],
  300001: [
    ['ling', '这里就是蘑菇森林，住在这里的家伙们有些调皮。'],
    ['hero', '正好，让我看看自己变强了多少！'],
  ],
  300002: [['ling', '做得好！照这样下去，大家很快都会知道你的名字。']],
  300003: [
    ['king', '咕噜噜……是谁在我的森林里跑来跑去？'],
    ['hero', '打扰了！我想从这里借过一下。'],
    ['king', '想借过？先陪我玩一场！'],
  ],
  300004: [
    ['king', '哈哈哈，好久没有这么痛快了！过去吧，小旅人。'],
    ['ling', '森林的尽头是野猪出没的丘陵，小心别被撞飞哦。'],
  ],
  300005: [['ling', '前面的野猪群可不会让路，那就让它们绕着你走！']],
  300006: [['fu', '身手不错嘛！累了就来我的营地，管饱！']],
  400001: [
    ['fu', '我看你天天和魔物切磋，饭量一定不小吧？'],
    ['fu', `村里开了${gold('切磋基金')}，铁砧越好，领得越多！`],
  ],
};

export const StoryCfg: ContentRow<'StoryCfg'>[] = Object.entries(stories).flatMap(([story, lines]) =>
  lines.map(([who, SpeakContent], index) => {
    const [Name, Img, SpeakSite] = speakers[who];
    return {
      Id: Number(story) * 10 + index + 1,
      StoryId: Number(story),
      Act: 'speaking',
      Name,
      Img,
      SpeakSite,
      SpeakSpeed: 20,
      SpeakContent,
    };
  }),
);

const show = (objName: string, position?: string, more: object = {}) => ({
  action: 'Show',
  params: { objName, ...(position ? { position } : {}), ...more },
});
const hide = (objName: string) => ({ action: 'Hide', params: { objName } });
const delay = (milliseconds: string) => ({ action: 'Delay', params: { delay: milliseconds } });
const dialog = (id: number) => ({ action: 'Dialog', params: { id } });
const move = (objName: string, end: string, dura: number) => ({ action: 'Move', params: { objName, end, dura } });
const sound = (path: string, wait: number) => ({ action: 'PlaySound', params: { path, delay: wait } });
const spine = (objName: string, aniName: string, loop: boolean, more: object = {}) => ({
  action: 'PlaySpine',
  params: { objName, aniName, loop, ...more },
});

/** How the acts run: their actions all at once, one after the other, or until the first has ended. */
const PARALLEL = 0;
const SEQUENCE = 1;
const RACE = 2;

const blow = 'Effect/Fight/fight_hit_2';

/** The opening scene: a traveller, a chest and the dragon that owns it. */
export const Drama: NonNullable<Content['Drama']> = [
  {
    id: 1001,
    name: '剧情1',
    resources: [
      ['long', 'long'],
      ['angle', 'angle'],
      ['chest', 'chest'],
      ['btnDragon', 'btnDragon'],
      ['UI_Preview', 'UI_FunPreview_Boss'],
      ['hurt', 'hurt_fire'],
      ['hurt2', 'hurt_fire_2'],
    ].map(([name, prefab]) => ({ name: name!, path: `Drama/1001/${prefab}` })),
    scripts: [
      {
        name: '初始化',
        execMode: PARALLEL,
        actions: [dialog(200000), delay('1000'), show('HERO', '200,650'), delay('1000')],
      },
      { name: '出现宝箱', execMode: PARALLEL, actions: [show('chest', '450,700'), delay('500')] },
      {
        name: 'HERO移动',
        execMode: RACE,
        actions: [
          { action: 'MoveTo', params: { objName: 'HERO', targetName: 'chest', offset: '-160, -50', dura: 0.8 } },
          spine('HERO', 'run', true),
          delay('1000'),
        ],
      },
      { name: '黑龙出现', execMode: PARALLEL, actions: [show('long', '1000,650'), move('long', '700,650', 0.8)] },
      { name: '黑龙妹妹对话', execMode: PARALLEL, actions: [dialog(200001), delay('500')] },
      {
        name: '黑龙攻击2',
        execMode: PARALLEL,
        actions: [
          spine('long', 'attack', false),
          { action: 'ShakeScreen', params: { objName: 'HERO', setting: '20:20:1000:3', delay: 900 } },
          sound(blow, 400),
          show('hurt2', '300,650', { delay: 400, hideDelay: 100 }),
          spine('HERO', 'hurt', false, { autoIdle: false, delay: 400 }),
          sound(blow, 500),
          show('hurt2', '300,650', { delay: 500, hideDelay: 100 }),
          spine('HERO', 'hurt', false, { autoIdle: false, delay: 500 }),
          sound(blow, 900),
          spine('HERO', 'die', false, { autoIdle: false, delay: 900 }),
          show('hurt', '300,650', { delay: 900, hideDelay: 200 }),
        ],
      },
      { name: 'HERO死亡出现天使，黑龙退场1', execMode: SEQUENCE, actions: [show('angle', '255,730')] },
      {
        name: 'HERO死亡出现天使，黑龙退场2',
        execMode: PARALLEL,
        // The dragon has the last word, and must not leave before it.
        actions: [spine('angle', 'idle', true), dialog(200002)],
      },
      {
        name: 'HERO死亡出现天使，黑龙退场3',
        execMode: SEQUENCE,
        actions: [delay('1000'), move('long', '2000, 522', 0.8), hide('chest'), delay('500')],
      },
      {
        name: '黑龙图标',
        execMode: SEQUENCE,
        actions: [
          show('UI_Preview'),
          sound('Effect/UI/ui_getitem', 100),
          show('btnDragon', '375,800'),
          { action: 'Click', params: { objName: 'UI_Preview' } },
          hide('UI_Preview'),
          delay('500'),
          { action: 'MoveTo', params: { objName: 'btnDragon', targetName: 'summonButton', dura: 1.4 } },
          hide('btnDragon'),
        ],
      },
      {
        name: 'HERO复活',
        execMode: PARALLEL,
        actions: [show('HERO', '210,635'), spine('HERO', 'idle', true), dialog(200003)],
      },
      { name: '天使退场', execMode: SEQUENCE, actions: [hide('angle')] },
    ],
  },
];
