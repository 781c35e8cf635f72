import { afterEach, beforeEach, expect, it } from 'vitest';
import { Button, game, headlessHost, type Node, setHost } from '../../engine';
import { HelpLayer } from './HelpLayer';
import layout from './HelpLayer.prefab';
import type { HelpService } from './service';

type Callback = { complete(result: object): void };

const classes = ['账号', '冒险', '设置', '社交', '安全'].map((name, id) => ({
  id,
  name,
  description: '',
  icon_url: '',
}));
const layouts: Record<string, object> = {
  getHelpcenterMainLayout: { hot_questions: [{ id: 7, title: '体力石用完了怎么办？' }], classes },
  getInfo: { nickname: '星野旅人', avatarurl: '' },
  getHelpcenterQuestionLayout: { class: classes[0], questions: [{ id: 8, title: '角色还在吗？' }] },
  getHelpcenterInfoLayout: { info: { title: '？', answer: '在的' }, class: classes[0] },
};

let online: boolean;
let calls: [string, unknown?][];
let help: HelpLayer;

const service = new Proxy({} as HelpService, {
  get:
    (_, name: string) =>
    async (...args: [Callback] | [object, Callback]) => {
      calls.push(args.length > 1 || name === 'helpcenterResolution' ? [name, args[0]] : [name]);
      const done = args.at(-1) as Partial<Callback>;
      done.complete?.(online ? { code: 0, msg: '', data: layouts[name] } : { code: 1131, msg: 'timeout', data: {} });
    },
});

async function settle(): Promise<void> {
  for (let i = 0; i < 20; i++) await Promise.resolve();
  game.step(0.02);
}

async function open(): Promise<void> {
  const node = layout.create();
  help = node.get(HelpLayer)!;
  help.init({ isVertical: true, channelSDK: service });
  game.root.addChild(node);
  await settle();
  await settle();
}

async function tap(name: string | Node): Promise<void> {
  const node = typeof name === 'string' ? shown().find(name)! : name;
  node.first(Button)!.click(null);
  await settle();
}

const view = () => help.node.child('contentView')!;
const shown = () => view().children.find(page => page.active)!;
const items = (list: string) =>
  shown()
    .find(list)!
    .children.filter(item => item.active);

beforeEach(() => {
  setHost(headlessHost());
  online = true;
  calls = [];
});

afterEach(() => help.node.destroy());

it('without an answer it offers to try again, once at a time', async () => {
  online = false;
  await open();
  const retry = help.node.find('reButton')!;
  expect([view().active, help.node.child('noDataView')!.active]).toEqual([false, true]);
  online = true;
  calls = [];
  retry.get(Button)!.click(null);
  retry.get(Button)!.click(null);
  await settle();
  expect(calls.filter(([name]) => name === 'getHelpcenterMainLayout')).toHaveLength(1);
  expect([view().active, items('classesView').length]).toEqual([true, 5]);
});

it('three classes share a row', async () => {
  await open();
  const width = shown().find('classesView')!.width / 3 - 1;
  const tiles = items('classesView');
  expect(tiles.map(tile => tile.width)).toEqual(classes.map(() => width));
  expect(new Set(tiles.map(({ y }) => y)).size).toBe(2);
});

it('back leads to where an answer was opened, home to the first page', async () => {
  await open();
  await tap(items('hotQuestionsView')[0]!);
  expect([shown().name, calls.at(-1)]).toEqual(['ServerDetailsLayer', ['getHelpcenterInfoLayout', { id: 7 }]]);
  await tap('backButton');
  expect(shown().name).toBe('ServerListLayer');

  await tap(items('classesView')[0]!);
  expect(shown().name).toBe('ServerSubListLayer');
  await tap(items('hotQuestionsView')[0]!);
  await tap('zanButton');
  expect(calls.at(-1)).toEqual(['helpcenterResolution', { id: 8, status: true }]);
  expect([shown().find('btnNode')!.active, shown().find('hasClickNode')!.active]).toEqual([false, true]);
  await tap('backButton');
  expect(shown().name).toBe('ServerSubListLayer');
  await tap(items('hotQuestionsView')[0]!);
  expect(shown().find('btnNode')!.active).toBe(true);
  await tap('goHomeButton');
  expect(shown().name).toBe('ServerListLayer');
});

it('an answer that cannot be had leads back to the first page', async () => {
  await open();
  online = false;
  await tap(items('hotQuestionsView')[0]!);
  expect(shown().name).toBe('ServerListLayer');
});
