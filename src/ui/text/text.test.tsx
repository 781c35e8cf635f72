import { beforeEach, expect, it } from 'vitest';
import { setTables, type TableReader } from '../../core/tables';
import { build, game, Label } from '../../engine';
import { RichText, Text } from '../kit';
import { levelOrder } from './batching';
import { i18nRichText } from './i18nRichText';

const texts: Record<string, string> = {
  txt_go: '出发',
  txt_agree: "<on click='onClicked' param='privacy'>《隐私政策》</on>",
};

function load(): void {
  const getTableRow = (table: string, key: unknown) =>
    table === 'LanguageCfg' && texts[String(key)] ? { config: { Des: texts[String(key)] } } : undefined;
  setTables({ getTableRow } as unknown as TableReader);
}

beforeEach(() => {
  game.root.clear();
  setTables(undefined);
});

it('a layout built before the tables came shows its texts once it appears, but not over what a window wrote', () => {
  const [node, written, missing] = ['txt_go', 'txt_go', 'txt_lost'].map(key => build(<Text text={key} />).get(Label)!);
  written!.text = '停';
  load();
  for (const label of [node, written, missing]) game.root.addChild(label!.node);
  expect([node!.text, written!.text, missing!.text]).toEqual(['出发', '停', 'txt_lost']);
});

it('a tap on a marked place of a text calls the handler with its parameter', () => {
  load();
  const node = build(<RichText text="txt_agree" x={300} y={300} />);
  const heard: string[] = [];
  node.get(i18nRichText)!.setClickHandler(param => heard.push(param));
  game.root.addChild(node);
  game.touch.start(1, 300, 300);
  game.touch.end(1, 300, 300);
  expect(heard).toEqual(['privacy']);
});

it('the level order puts equal parts of equal items together, hidden ones included', () => {
  const item = (id: number, middle = true) =>
    build(
      <node name={`root${id}`}>
        <node name={`back${id}`} active={middle}>
          <node name={`label${id}`} />
        </node>
        <node name={`icon${id}`} />
      </node>,
    );
  const order = levelOrder([item(1), item(2, false)]).map(node => node.name);
  expect(order.join(' ')).toBe('root1 root2 back1 back2 label1 label2 icon1 icon2');
});
