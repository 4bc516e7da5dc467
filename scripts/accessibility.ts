import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type * as Axe from 'axe-core';
import type { Page } from 'playwright-core';

const CHECKER = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');
const LONGEST = 160;

/** What keeps people with a keyboard or a screen reader from using the page, one line for each place. */
export async function barriersOn(page: Page): Promise<string[]> {
  // Frames are checked too, by the checker in each of them.
  for (const frame of page.frames()) await frame.evaluate(CHECKER).catch(() => {});
  const violations = await page.evaluate(async () => {
    const { axe } = globalThis as unknown as { axe: typeof Axe };
    const found = await axe.run({ runOnly: ['wcag2a', 'wcag2aa'], resultTypes: ['violations'] });
    return found.violations;
  });
  return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, LONGEST)}`));
}
