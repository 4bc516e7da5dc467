import type { Page } from 'playwright-core';

const LOGIN_MS = 20_000;
/** The screens around the login close immediately, and the development page needs a running game. */
const SKIPPED = ['RootView', 'LoginPre', 'LoginPhone', 'MyHome', 'CPageDEMO'];

/** After a login: the names of all screens that can be opened individually. */
export async function screensOf(page: Page): Promise<string[]> {
  // A returning user's home appears before the login has finished, and screens would open without the user's data.
  const isLoggedIn = () => globalThis.G?.moduleMgr.activeScreenName === 'MyHome' && !G.lastHome.state.data.isEarly;
  await page.waitForFunction(isLoggedIn, null, { timeout: LOGIN_MS });
  const all = await page.evaluate(() => [...G.moduleMgr.moduleItemMap.keys()]);
  return all.filter((name) => !SKIPPED.includes(name));
}

/** Opens a screen, runs `look`, and returns to the home page. */
export async function visit(page: Page, name: string, look: () => Promise<void>): Promise<void> {
  await page.evaluate((screen) => {
    G.moduleMgr.open('navigate', screen, { param: G.moduleMgr.moduleItemMap.get(screen)?.sample?.() });
  }, name);
  await look();
  await page.evaluate(() => G.moduleMgr.reset('MyHome'));
}
