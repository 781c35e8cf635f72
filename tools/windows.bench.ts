import type { CDPSession, Page } from 'playwright-core';
import type { PageTour } from '../src/gallery/pageTour';
import type { Figure } from './bench';
import { withBenchPage } from './browser/benchPage';

const ROUNDS = 10;
/** Milliseconds that opening a page may take. */
const BUDGET = 50;

type Step = 'start' | 'prepare' | 'open' | 'close' | 'rest';

const median = (values: number[]) => [...values].sort((a, b) => a - b)[values.length >> 1]!;

/** The tour in its page, seen through the browser's debugging protocol. */
class Tour {
  constructor(private readonly cdp: CDPSession) {}

  async do<Name extends Step>(
    step: Name,
    ...args: Parameters<PageTour[Name]>
  ): Promise<Awaited<ReturnType<PageTour[Name]>>> {
    const expression = `tour.${step}(${args.map(arg => JSON.stringify(arg)).join()})`;
    const answer = await this.cdp.send('Runtime.evaluate', { expression, awaitPromise: true, returnByValue: true });
    if (answer.exceptionDetails) throw new Error(`${expression}: ${answer.exceptionDetails.exception?.description}`);
    return answer.result.value;
  }

  /** Milliseconds that the page's thread has worked. Unlike the clock, this stands still while others have the CPU. */
  async cpuTime(): Promise<number> {
    const { metrics } = await this.cdp.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'ThreadTime')!.value * 1000;
  }

  /** Nodes that survive a garbage collection: also destroyed ones that a listener, timer or list still holds. */
  async countNodes(): Promise<number> {
    const { cdp } = this;
    const objectGroup = 'nodes';
    const prototype = await cdp.send('Runtime.evaluate', { expression: 'tour.nodePrototype', objectGroup });
    const prototypeObjectId = prototype.result.objectId!;
    const { objects } = await cdp.send('Runtime.queryObjects', { prototypeObjectId, objectGroup });
    const functionDeclaration = 'function () { return this.length; }';
    const length = await cdp.send('Runtime.callFunctionOn', { objectId: objects.objectId!, functionDeclaration });
    await cdp.send('Runtime.releaseObjectGroup', { objectGroup });
    return length.result.value;
  }
}

function slowest(name: string, times: Map<string, number[]>, pick: (times: number[]) => number): Figure[] {
  const ranked = [...times].map(([page, all]) => ({ page, time: pick(all) })).sort((a, b) => b.time - a.time);
  const [first, ...next] = ranked.slice(0, 4);
  const followers = next.map(({ page, time }) => `${page} ${time.toFixed(0)}`).join(', ');
  const over = ranked.filter(({ time }) => time >= BUDGET).length;
  return [
    { name: `${name}_slowest_ms`, value: first!.time, unit: `ms (${first!.page}; then ${followers})`, limit: BUDGET },
    { name: `${name}_median_ms`, value: median(ranked.map(({ time }) => time)), unit: 'ms' },
    { name: `${name}_over_budget`, value: over, unit: `of ${ranked.length} pages take ${BUDGET} ms or more` },
  ];
}

async function measure(page: Page): Promise<Figure[]> {
  const cdp = await page.context().newCDPSession(page);
  await cdp.send('Performance.enable', { timeDomain: 'threadTicks' });
  const tour = new Tour(cdp);
  const times = new Map((await tour.do('start', 'single')).map(name => [name, [] as number[]]));
  const left: { nodes: number; textures: number }[] = [];
  for (let round = 1; round <= ROUNDS; round++) {
    for (const [name, taken] of times) {
      await tour.do('prepare', name);
      const before = await tour.cpuTime();
      await tour.do('open', name);
      taken.push((await tour.cpuTime()) - before);
      await tour.do('close', name);
    }
    await tour.do('rest');
    if (round > 1 && round < ROUNDS) continue;
    left.push({ nodes: await tour.countNodes(), textures: await page.evaluate<number>('tour.textures.count') });
  }
  const more = (kind: 'nodes' | 'textures'): Figure => ({
    name: `pages_left_${kind}`,
    value: left[1]![kind] - left[0]![kind],
    unit: `more after ${ROUNDS} rounds than the ${left[0]![kind]} after one`,
    limit: 0,
  });
  return [
    ...slowest('page_first_open', times, ([first]) => first!),
    ...slowest('page_open', times, median),
    more('nodes'),
    more('textures'),
  ];
}

/**
 * Opens every page ten times, each time from scratch, with its code fetched and the content of its sample. Gives the
 * CPU time of the first opening and the median of all, and what the last round leaves behind beyond the first.
 */
export default () => withBenchPage('windows', `import '/src/gallery/pageTour.ts';`, measure);
