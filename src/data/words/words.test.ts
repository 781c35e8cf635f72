import { expect, it } from 'vitest';
import { buildTrie, ForbiddenWordUtil } from './ForbiddenWordUtil';

it.each([
  ['a word that begins inside a broken-off longer one', ['abcd', 'bc'], 'abce', true],
  ['a word after its own first letter', ['ab'], 'aab', true],
  ['capital letters', ['Bad'], 'so BAD', true],
  ['signs as they are', ['a.b'], 'axb', false],
  ['a single character', ['毒'], '中毒了', true],
  ['only a part of a word', ['abcd'], 'abc', false],
])('finds %s', (_, words, text, found) => expect(buildTrie(words).search(text)).toBe(found));

it('sees through white space', () => {
  expect(ForbiddenWordUtil.findWords('来加\n微　信吧')).toBe(true);
  expect(ForbiddenWordUtil.findWords('今天一起去星野钓鱼吗？')).toBe(false);
  expect(ForbiddenWordUtil.findWords(' ')).toBe(false);
});

it.each([
  '遇到大麻烦了',
  '这个角色情况如何',
  '角色图鉴',
  '这几把剑',
  '一次性交完任务',
  '回春药水',
  '去星野种菜',
  '烤鸭店',
])('lets "%s" pass', text => expect(ForbiddenWordUtil.findWords(text)).toBe(false));
