import { expect, it } from 'vitest';
import { withBenchPage } from './benchPage';

it('ends a measurement at once when its page throws', async () => {
  const figures = withBenchPage('throws', `throw new Error('nothing to measure')`, page =>
    page.waitForFunction(() => false, null, { timeout: 0 }),
  );
  await expect(figures).rejects.toThrow('nothing to measure');
});
