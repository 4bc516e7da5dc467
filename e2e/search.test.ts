/*
 * Drives one phone against a stage of its own, first searching for a circle, joining and leaving
 * it, then looking at the search history and finding people. The tests share that phone and the
 * stage's world, so they depend on their order: the second one searches where the first has
 * already done so. The last test reads the list of ignored fields and has to follow the requests
 * that it judges.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { reachTabs } from './support/login';
import { openStage, type Phone } from './support/phone';
import { typeInto } from './support/typing';

let stage: Awaited<ReturnType<typeof openStage>>;
let phone: Phone;

beforeAll(async () => {
  stage = await openStage();
  phone = await stage.enter();
  await reachTabs(phone.page);
});
afterAll(() => stage.close());

it('finds a circle by name, and lets the user join and leave', async () => {
  const { page, faults } = phone;
  const { world } = stage.community;
  // Joining needs a circle that the phone's user, the guide, is not yet a fan of.
  const circle = world.circles.circles.find(({ fans }) => !fans.has(world.guide.id));
  if (!circle) throw new Error('the guide is everywhere');
  // Screens beneath the current one stay in the page, so a name can match several buttons, and
  // Playwright refuses to click an ambiguous match.
  const last = (name: string) => page.getByRole('button', { name, exact: true }).last();

  await page.getByRole('button', { name: 'Search' }).click();
  await typeInto(page.getByPlaceholder('Circles, posts'), circle.name.slice(0, 3));
  await last(circle.name).click();
  await page.getByText('related Circle').waitFor();
  await last(circle.name).click();
  await last('+ Join').click();
  await expect.poll(() => circle.fans.has(world.guide.id)).toBe(true);
  // Joining for the first time opens a congratulation.
  await last('Hooray!').click();
  await last('Hooray!').waitFor({ state: 'hidden' });

  // The search results below show the change too.
  await page.goBack();
  await last('View').click();
  await page.getByRole('heading', { name: circle.name }).last().click();
  await last('Leave circle').click();
  await page.getByText('Leave the circle', { exact: true }).click();
  await page.getByRole('button', { name: 'View', exact: true, includeHidden: true }).waitFor({ state: 'detached' });

  // Joined from the overview, it is hotter by one member.
  await page.goBack();
  await last('+ Join').waitFor();
  await page.goBack();
  await page.getByRole('tab', { name: 'All' }).click();
  const heat = page.getByRole('button', { name: circle.name }).getByText(/^Hot /);
  // "Hot 12" becomes 12, so after joining the text must be "Hot 13".
  const before = Number((await heat.textContent())?.slice('Hot '.length));
  await last('+ Join').click();
  await expect.poll(() => heat.textContent()).toBe(`Hot ${before + 1}`);
  expect(faults).toEqual([]);
});

it('remembers previous searches, and finds people', async () => {
  const { page } = phone;
  await page.reload();
  await reachTabs(page);
  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByText('Search history').waitFor();
  // No circle is called so; the people found while typing don't take the keyboard away.
  const users = page.getByRole('tab', { name: 'Users' });
  await page.keyboard.type('mom');
  await users.waitFor();
  // These keys go to whatever has the focus, not to a chosen field, so "momo" is complete only if
  // the field kept it.
  await page.keyboard.type('o');
  expect(await page.getByPlaceholder('Circles, posts').inputValue()).toBe('momo');
  await page.keyboard.press('Enter');
  await users.click();
  await page.getByText('Found 1 related User').waitFor();
});

it('sends no field that the server ignores', () => {
  expect(stage.community.ignoredFields.list()).toEqual({});
});
