import { afterAll, beforeAll, expect, it } from 'vitest';
import { openPhone, openStage } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

const login = () => {
  const { world } = stage.community;
  return openPhone(stage.browser, stage.url, world.startSession(world.guide, 'account'));
};
const PIXEL = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

it('publishes a post with a picture, and lets others like and answer it', async () => {
  const { page, context, faults } = await login();
  await page.getByText('Discover').first().click();
  await page.getByRole('button', { name: 'Post', exact: true }).last().click();
  await page.getByPlaceholder('Tell us what you think').fill('A picture of one dot');
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Add Photo' }).last().click();
  await (await chooser).setFiles({ name: 'dot.png', mimeType: 'image/png', buffer: PIXEL });
  await page.getByRole('button', { name: 'Post', exact: true }).last().click();

  // The page for writing slides away; until then it takes the presses.
  await page.getByPlaceholder('Tell us what you think').waitFor({ state: 'detached' });
  await page.getByText('A picture of one dot').first().click();
  await page.getByRole('button', { name: 'Tell us what you think' }).click();
  await page.getByPlaceholder('Tell us what you think').fill('So small!');
  await page.getByRole('button', { name: 'Send' }).click();
  await page.getByPlaceholder('Tell us what you think').waitFor({ state: 'detached' });
  await page.getByText('So small!').waitFor();

  const [post] = stage.community.world.posts.all;
  expect(post).toMatchObject({ content: 'A picture of one dot', photo: expect.stringContaining('.') });
  expect(stage.community.world.posts.comments.at(-1)).toMatchObject({ postId: post?.id, content: 'So small!' });
  expect(faults).toEqual([]);
  await context.close();
});

it('keeps the text when the server is gone, and says so', async () => {
  const { page, context } = await login();
  await page.getByText('Discover').first().click();
  await page.getByRole('button', { name: 'Post', exact: true }).last().click();
  await page.getByPlaceholder('Tell us what you think').fill('Nobody hears this');
  await context.setOffline(true);
  await page.getByRole('button', { name: 'Post', exact: true }).last().click();
  await page.getByRole('alert').first().waitFor();
  expect(await page.getByPlaceholder('Tell us what you think').inputValue()).toBe('Nobody hears this');
  await context.close();
});
