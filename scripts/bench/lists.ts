import { build } from 'vite';
import { openPhone, openStage } from '../../e2e/support/phone';
import type { Ratio } from './records';

const SMOOTH_MS = 50;
/** Other load can only make a run slower, so the best one counts. */
const RUNS = 3;

/** Runs in the page: scrolls the row's list to its end, and returns the longest task in ms. */
async function scrollThrough(row: Element): Promise<number> {
  const STEP = 4000;
  const STEP_MS = 60;
  let list = row.parentElement;
  while (list && !/auto|scroll/.test(getComputedStyle(list).overflowY)) list = list.parentElement;
  if (!list) throw new Error('The row stands in no list');
  let longest = 0;
  new PerformanceObserver((seen) => {
    for (const { duration } of seen.getEntries()) longest = Math.max(longest, duration);
  }).observe({ entryTypes: ['longtask'] });
  while (!list.textContent?.includes('Row 5000')) {
    list.scrollTop += STEP;
    await new Promise((done) => setTimeout(done, STEP_MS));
  }
  return longest;
}

const GALLERY = 'src/app/development/gallery/index.html';
const BUILT = 'dist/gallery';

/** Scrolls through 5,000 mixed rows. */
export async function longList(): Promise<Ratio[]> {
  await build({ logLevel: 'error', build: { outDir: BUILT, rolldownOptions: { input: GALLERY } } });
  const stage = await openStage(BUILT);
  try {
    const longest: number[] = [];
    for (let run = 0; run < RUNS; run++) {
      const { page, context } = await openPhone(stage.browser, `${stage.url}/${GALLERY}?page=Rows`);
      await page.waitForTimeout(2000);
      longest.push(await page.getByText('Row 1', { exact: true }).evaluate(scrollThrough));
      await context.close();
    }
    return [['ms in the longest task while 5,000 mixed rows scroll by', Math.min(...longest), SMOOTH_MS]];
  } finally {
    await stage.close();
  }
}
