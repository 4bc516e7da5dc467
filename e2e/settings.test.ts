import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { reachTabs } from './support/login';
import { openPhone, openStage } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

/** A password as the server keeps it. */
const sealed = (password: string) => stage.community.world.seal(Buffer.from(password).toString('base64'));

/** A user of their own, so that no test meets what another has changed. */
async function enter() {
  const { world } = stage.community;
  const password = sealed('old-secret');
  const user = world.createAccount({ username: `user${world.accounts.size}`, nickname: 'Mia', sex: 2, password });
  const phone = await openPhone(stage.browser, stage.url, world.startSession(user, 'account'));
  phone.page.setDefaultTimeout(10_000);
  await reachTabs(phone.page);
  await phone.page.getByRole('tab', { name: 'Me', exact: true }).click();
  return { ...phone, user };
}
const press = (page: Page, name: string) => page.getByRole('button', { name }).last().click();

it('keeps a setting over a reload, and a logout too', async () => {
  const { page, faults } = await enter();
  await press(page, 'Settings');
  await press(page, 'Privacy');
  const age = page.getByRole('switch', { name: 'Show my age' });
  expect(await age.isChecked()).toBe(true);
  await age.click();
  await expect.poll(() => age.isChecked()).toBe(false);

  await page.reload();
  await reachTabs(page);
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await press(page, 'Settings');
  await press(page, 'Privacy');
  await age.waitFor();
  expect(await age.isChecked()).toBe(false);
  await page.getByRole('button', { name: 'Back' }).last().click();

  await press(page, 'Log out');
  await press(page, 'Log out');
  await page.getByPlaceholder('Enter your phone number').waitFor();
  await page.reload();
  await page.getByPlaceholder('Enter your phone number').waitFor();
  expect(faults).toEqual([]);
});

it('changes a password only for who knows the old one, and asks for the new one', async () => {
  const { page, user } = await enter();
  await press(page, 'Security');
  await press(page, 'Change or reset password');
  const submit = async (old: string) => {
    await page.getByPlaceholder('Old password').fill(old);
    await page.getByPlaceholder('New password').fill('new-secret');
    await page.getByPlaceholder('Enter the password again').fill('new-secret');
    await press(page, 'Reset');
  };
  await submit('a guess');
  await page.getByText('Your old password is incorrect').waitFor();
  expect(user.password).toBe(sealed('old-secret'));
  await page.waitForTimeout(400);
  await submit('old-secret');
  await page.getByPlaceholder('Enter your phone number').waitFor();
  expect(user.password).toBe(sealed('new-secret'));
});

it('keeps an account in the hands of a teenager until the guardian says otherwise', async () => {
  const { page } = await enter();
  await press(page, 'Settings');
  await press(page, '青少年模式');
  await press(page, '开启青少年模式');
  for (const title of ['设置密码', '确认密码']) {
    await page.getByLabel(title).last().fill('2468');
    await press(page, '下一步');
  }
  await page.getByText('How bees find their way home').waitFor();

  await page.reload();
  await page.getByText('How bees find their way home').click();
  await page.getByText('They remember landmarks').waitFor();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await press(page, 'Exit');
  await press(page, '关闭青少年模式');
  const password = page.getByLabel('关闭青少年模式').last();
  await password.fill('1111');
  await press(page, '下一步');
  await page.getByText('密码错误').waitFor();
  await page.waitForTimeout(400);
  await password.fill('2468');
  await press(page, '下一步');
  await reachTabs(page);
});
