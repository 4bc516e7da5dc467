import { afterAll, beforeAll, expect, it } from 'vitest';
import { reachTabs } from './support/login';
import { openPhone, openStage, type Phone } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
let phone: Phone;

beforeAll(async () => {
  stage = await openStage();
  const { world } = stage.community;
  const anna = world.createAccount({ nickname: 'Anna', sex: 2 });
  phone = await openPhone(stage.browser, stage.url, world.startSession(anna, 'account'));
  await reachTabs(phone.page);
});
afterAll(() => stage.close());

it('leads from the first tab to a person, whom one can follow and write to', async () => {
  const { page, faults } = phone;
  const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
  const [leo] = [...stage.community.world.accounts.values()].filter(({ nickname }) => nickname === 'Leo');
  await page.getByRole('button', { name: 'Leo', exact: true }).first().click();
  await page.getByRole('heading', { name: 'Leo' }).last().waitFor();
  await button('Follow').click();
  await button('Followed').waitFor();
  expect(stage.community.world.follows.fansOf(leo?.id ?? 0).length).toBeGreaterThan(0);
  await button('Chat').click();
  await page.getByPlaceholder('Write a message').waitFor();
  await button('Back').click();
  await button('Back').click();
  await page.getByText('Join in').first().waitFor();
  expect(faults).toEqual([]);
});

it('finds somebody to talk to, and opens the conversation', async () => {
  const { page } = phone;
  await page.getByRole('button', { name: 'Chatting Match' }).click();
  await page.getByText('Matching...').waitFor();
  await page.getByText('Souls match').waitFor();
  await page.getByPlaceholder('Write a message').waitFor();
  expect(await page.getByText('Souls match').count()).toBe(0);
});
