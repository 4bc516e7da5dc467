import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { Account } from '../server/router';
import { freshNumber, reachTabs } from './support/login';
import { openStage, press } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

const CAKE = 10007;
const face = (page: Page, token: string) =>
  page.evaluate((answer) => {
    if (device) device.answers['face_recognition.wangyi.recognition'] = { status: 1, token: answer };
  }, token);

async function openEarnings(user: Account, query = '') {
  const phone = await stage.enter(user, query);
  await reachTabs(phone.page);
  await phone.page.getByRole('tab', { name: 'Me', exact: true }).click();
  await press(phone.page, '我的收益');
  return phone;
}

it('pays earnings out to who has shown their card and face, and bound an account', async () => {
  const { world } = stage.community;
  const user = world.createAccount({ nickname: 'Mia', sex: 2, phone: freshNumber() });
  world.gifts.remember(world.guide, user, CAKE, 10, 1);
  const { page, context, faults } = await openEarnings(user);
  await context.grantPermissions(['camera']);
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

it('binds only an account that the payment platform knows as the own, and releases it for the own card', async () => {
  const card = { realName: '王小明', credentialsNumber: '11010119900307123X', isRealName: '1' };
  const user = stage.community.world.createAccount({ nickname: 'Leo', sex: 1, phone: freshNumber(), card });
  const { page } = await openEarnings(user, '/?platform=android');
  const authorize = (auth_code: string) =>
    page.evaluate((code) => {
      const mMap = { result_code: 'SUCCESS', auth_code: code, authStatus: '1' };
      if (device) device.answers['oauth.zhifubao.simpleOAuth'] = { data: { mMap } };
    }, auth_code);
  await face(page, 'passed');
  await press(page, '收益提现');
  await press(page, '去绑定');
  await page.getByPlaceholder('请输入支付宝账户绑定的手机号或邮箱').fill('leo1234567@home.example');
  await authorize('of somebody else');
  await press(page, 'Bind');
  await page.getByText('绑定失败，请重试').waitFor();
  expect(user.payoutAccount).toBeUndefined();
  await authorize('passed');
  await press(page, 'Bind');
  await page.getByText('支付宝leo123****@home.example').waitFor();

  await press(page, '去解绑');
  const number = page.getByPlaceholder('请填写身份证号');
  await number.fill('11010119900307123x');
  await press(page, '解绑');
  await page.getByText('请输入本人的证件号码').waitFor();
  expect(user.payoutAccount).toBe('leo1234567@home.example');
  await number.fill('11010119900307123X');
  await press(page, '解绑');
  await page.getByText('您还未绑定支付宝账号').waitFor();
  expect(user.payoutAccount).toBeUndefined();
});
