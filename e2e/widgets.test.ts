import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { ScreenName } from '../src/app/screens';
import { reachTabs } from './support/login';
import { causing, openScreen, openStage, press } from './support/phone';
import { typeInto } from './support/typing';

const SAME_SUBMIT_MS = 1500;

let stage: Awaited<ReturnType<typeof openStage>>;
let page: Page;

beforeAll(async () => {
  stage = await openStage();
  ({ page } = await stage.enter());
  await reachTabs(page);
});
afterAll(() => stage.close());

const open = (name: ScreenName) => openScreen(page, name);

it('pauses animations while another screen covers them', async () => {
  await open('Recharge');
  await page.getByRole('tab', { name: 'Redeem' }).click();
  // These are animations of the browser, which skips invisible ones.
  const isMoving = () =>
    page.evaluate(() =>
      document.getAnimations().some(({ playState, effect }) => {
        const { target } = effect as KeyframeEffect;
        return playState === 'running' && target?.checkVisibility({ contentVisibilityAuto: true });
      }),
    );
  await expect.poll(isMoving).toBe(true);
  await open('Setting');
  await expect.poll(isMoving).toBe(false);
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect.poll(isMoving).toBe(true);
});

it('keeps a message that the server has refused, and sends it later', async () => {
  const [room] = stage.community.world.parties.rooms.values();
  await page.evaluate((id) => G.enterParty(id), String(room?.id));
  await press(page, 'Say something~');
  const field = page.getByRole('textbox');
  const send = page.getByRole('button', { name: 'Send' }).last();
  await typeInto(field, 'fuck this');
  await causing(() => send.click(), page.waitForResponse(/sensitive\/word/));
  await expect.poll(() => send.isEnabled()).toBe(true);
  expect(await field.inputValue()).toContain('fuck this');
  await typeInto(field, 'well done');
  // A second message within this time is taken for a double press.
  await page.waitForTimeout(SAME_SUBMIT_MS);
  await press(page, 'Send');
  await field.waitFor({ state: 'detached' });
  await page.getByText('well done').first().waitFor();
});

it('closes the menu of a message with any touch, which still has its own effect', async () => {
  await page.getByText('well done').last().click({ delay: 800 });
  const copy = page.getByRole('button', { name: 'Copy', exact: true });
  await copy.waitFor();
  await press(page, 'Say something~');
  await page.getByRole('textbox').waitFor();
  await copy.waitFor({ state: 'detached' });
});

it('shows the new name of a party whose last one was so long that it moved', async () => {
  const rename = (to: string) => page.evaluate((name) => G.roomDetailMgr.getCurRoomCtrl()?.setData({ name }), to);
  await rename('A name that is too long for the small place where it stands');
  const move = () =>
    page.evaluate(() => {
      const moving = document.getAnimations().find(({ effect }) => {
        const { target } = effect as KeyframeEffect;
        return target?.textContent?.startsWith('A name that is too long');
      });
      if (moving) moving.currentTime = 9000;
      return !!moving;
    });
  await expect.poll(move).toBe(true);
  await rename('Tea');
  const [name, back] = [page.getByText('Tea', { exact: true }), page.getByRole('button', { name: 'Back' }).last()];
  await expect.poll(async () => (await name.boundingBox())?.x).toBeGreaterThan((await back.boundingBox())?.x ?? 0);
});

it('sends no field that the server ignores', () => {
  expect(stage.community.ignoredFields.list()).toEqual({});
});
