import { afterEach, expect, it, vi } from 'vitest';
import { logger } from '../../core/Logger';
import { Refusal } from '../../net/Refusal';
import { Tip } from '../feedback/Tip';
import { type AskOptions, RequestGuard } from './ask';

afterEach(() => vi.restoreAllMocks());

function watch(gone = false) {
  const shown: unknown[] = [];
  RequestGuard.showFailure = error => shown.push(error instanceof Refusal ? error.code : (error as Error).message);
  const logged = vi.spyOn(logger, 'error').mockImplementation(() => {});
  return { guard: new RequestGuard(() => !gone), shown, logged };
}

it('a second tap waits for nothing and sends nothing; another key is not blocked', async () => {
  const { guard, shown } = watch();
  const work = vi.fn(async () => 'reply');
  const taps = [guard.run(work), guard.run(work, { busy: 'wait' }), guard.run(work, { key: 'list' })];
  expect(await Promise.all(taps)).toEqual(['reply', undefined, 'reply']);
  expect([work.mock.calls.length, shown]).toEqual([2, ['wait']]);
});

it('the last choice counts, even when it is the first one again', async () => {
  const { guard } = watch();
  const sent: string[] = [];
  const choose = (choice: string) => guard.run(async () => sent.push(choice), { choice });
  expect(await Promise.all(['A', 'A', 'B', 'A'].map(choose))).toEqual([undefined, undefined, undefined, 3]);
  expect([sent, guard.busy]).toEqual([['A', 'B', 'A'], false]);
});

it.each<[string, unknown, AskOptions, boolean, unknown[], number]>([
  ['a refusal is shown', new Refusal(505), {}, false, [505], 0],
  ['unless it is to be quiet', new Refusal(505), { refused: 'quiet' }, false, [], 0],
  ['or the window is gone', new Refusal(505), {}, true, [], 0],
  ['a tip is shown in any case', new Tip('full'), { refused: 'quiet' }, false, ['full'], 0],
  ['a missing answer is told in any case', new Refusal(0), { refused: 'quiet' }, true, [0], 0],
  ['but not of what only reads', new Refusal(0), { reads: true }, false, [], 0],
  ['a programming error is logged and never shown', new TypeError('x'), {}, false, [], 1],
  ['also when the window is gone', new TypeError('x'), { refused: 'quiet' }, true, [], 1],
])('%s, and the guard is released', async (_, error, options, gone, tips, errors) => {
  const { guard, shown, logged } = watch(gone);
  expect(await guard.run(() => Promise.reject(error), options)).toBeUndefined();
  expect([shown, logged.mock.calls.length, guard.busy]).toEqual([tips, errors, false]);
});

it('a window that is gone gets no reply, nor does its next opening', async () => {
  expect(await watch(true).guard.run(async () => 'reply')).toBeUndefined();
  let opening = 1;
  expect(await new RequestGuard(() => opening).run(async () => opening++)).toBeUndefined();
});

it('the next opening asks anew for what it only reads; what may cost something is under way only once', async () => {
  let opening = 1;
  const guard = new RequestGuard(() => opening);
  const ask = () => [guard.run(async () => 'bought'), guard.run(async () => 'read', { reads: true })];
  const early = ask();
  opening++;
  expect(await Promise.all([...early, ...ask()])).toEqual([undefined, undefined, undefined, 'read']);
});
