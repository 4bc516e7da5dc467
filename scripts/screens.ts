import type { Page } from 'playwright-core';

const LOGIN_MS = 20_000;
/** The road to the login and its end lead away at once; the page for trying out calls needs a game that runs. */
const SKIPPED = ['RootView', 'LoginPre', 'LoginPhone', 'MyHome', 'CPageDEMO'];

/** Once its user is in: the names of all screens that can be opened one by one. */
export async function screensOf(page: Page): Promise<string[]> {
  await page.waitForFunction(() => globalThis.G?.moduleMgr.activeScreenName === 'MyHome', null, { timeout: LOGIN_MS });
  const all = await page.evaluate(() => [...G.moduleMgr.moduleItemMap.keys()]);
  return all.filter((name) => !SKIPPED.includes(name));
}

/** Opens a screen for as long as somebody looks at it, and goes home again. */
export async function visit(page: Page, name: string, look: () => Promise<void>): Promise<void> {
  await page.evaluate((screen) => {
    G.moduleMgr.open('navigate', screen, { param: G.moduleMgr.moduleItemMap.get(screen)?.sample?.() });
  }, name);
  await look();
  await page.evaluate(() => G.moduleMgr.reset('MyHome'));
}
