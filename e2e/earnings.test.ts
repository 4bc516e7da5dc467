import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { freshNumber, reachTabs } from './support/login';
import { openPhone, openStage } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

const CAKE = 10007;
/** A press right after the last one would count as the same. */
const PRESS_WINDOW_MS = 400;
async function press(page: Page, name: string): Promise<void> {
  await page.waitForTimeout(PRESS_WINDOW_MS);
  await page.getByRole('button', { name, exact: true }).last().click();
}
const face = (page: Page, token: string) =>
  page.evaluate((answer) => {
    if (device) device.answers['face_recognition.wangyi.recognition'] = { status: 1, token: answer };
  }, token);

it('pays earnings out to who has shown their card and face, and bound an account', async () => {
  const { world } = stage.community;
  const user = world.createAccount({ nickname: 'Mia', sex: 2, phone: freshNumber() });
  world.gifts.remember(world.guide, user, CAKE, 10, 1);
  const { page, context, faults } = await openPhone(stage.browser, stage.url, world.startSession(user, 'account'));
  page.setDefaultTimeout(10_000);
  await context.grantPermissions(['camera']);
  await reachTabs(page);
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await press(page, '我的收益');
  await page.getByText('赠送的 Birthday Cake x10').waitFor();
  await press(page, '收益提现');

  await face(page, 'failed-3');
  await press(page, '立即提现');
  await press(page, '去实名');
  await press(page, '下一步');
  await page.getByText('请填写姓名').waitFor();
  await page.getByPlaceholder('请输入真实姓名').fill('王小明');
  await page.getByPlaceholder('请输入本人的证件号码').fill('11010119900307123X');
  await press(page, '下一步');
  await press(page, 'Agree');
  await page.getByText('姓名身份证号不匹配，请检查后重试').waitFor();
  expect(user.card).toBeUndefined();
  await face(page, 'passed');
  await press(page, '下一步');
  await press(page, 'Agree');
  await page.getByText('身份证号：110101******123X').waitFor();
  await press(page, 'Complete');

  await press(page, '立即提现');
  await page.getByPlaceholder('请输入支付宝账户绑定的手机号或邮箱').fill('13800138000');
  await press(page, 'Bind');
  await page.getByText('支付宝138****8000').waitFor();
  await press(page, '立即提现');
  await press(page, '确认提现');
  await page.getByText('提现详情').waitFor();
  const [withdrawal] = world.payouts.of(user);
  await page.getByText(`¥ ${withdrawal?.money}`).last().waitFor();
  await press(page, 'Back');
  await press(page, '提现记录');
  await page.getByText('审核中').waitFor();
  await press(page, 'Back');
  await press(page, '立即提现');
  await page.getByText('本周提现机会已用完').waitFor();
  expect(faults).toEqual([]);
});
