import type { Locator, Route } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { photo } from '../server/prints/addresses';
import { printOf } from '../server/prints/print';
import { drag, repeatUntil, type Spot, touchOn } from './support/hand';
import { UNUSABLE, USABLE } from './support/oddPictures';
import { openStage, type Phone, press, resting } from './support/phone';
import { typeInto } from './support/typing';

interface App {
  moduleMgr: { activeScreenName: string; goBack(): void; navigate(name: string, options: object): void };
  openChat(uid: string): void;
  PreviewPanel: { show(props: object): void };
  PhotoAlbumDrawer: { show(props: object): void };
}
declare const G: App;

let stage: Awaited<ReturnType<typeof openStage>>;
let phone: Phone;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());
beforeEach(async () => {
  phone = await stage.enter();
  await phone.page.getByRole('tab', { name: 'Messages' }).waitFor();
  return () => phone.context.close();
});

it('sends a report with complete pictures in the chosen order', async () => {
  const { page } = phone;
  const { album, world } = stage.community;
  const chosen = await Promise.all(
    [album.items[0], album.items[1], album.items[3]].map(async (item) => ({
      name: item?.name ?? '',
      mimeType: item?.type ?? '',
      buffer: Buffer.from((await item?.data()) ?? []),
    })),
  );
  // The first picture arrives last.
  let uploads = 0;
  await page.route('**/video/video/frame/**', async (route) => {
    if (uploads++ === 0) await new Promise((next) => setTimeout(next, 1500));
    await route.continue();
  });
  await page.evaluate(() => {
    const params = { uuId: 10002, reportSource: 'user_center', nickname: 'Leo', reportType: '0' };
    G.moduleMgr.navigate('Report', { param: { params } });
  });
  const photos = page.getByRole('button', { name: 'Photos' });
  const [files] = await Promise.all([page.waitForEvent('filechooser'), photos.click()]);
  await files.setFiles(chosen);
  await page.getByRole('radio', { name: 'Fraud' }).click();
  await typeInto(page.getByPlaceholder('Tell us more'), '  Asks everybody for money  ');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect.poll(() => world.reports.length).toBe(1);

  const [report] = world.reports;
  expect(report).toMatchObject({ uuId: 10002, reportType: 3, desc: 'Asks everybody for money' });
  const arrived = report?.pics.map((path) => world.uploads.find(path)?.data);
  expect(arrived?.map((data, index) => data?.equals(chosen[index]?.buffer ?? Buffer.alloc(0)))).toEqual([
    true,
    true,
    true,
  ]);
  await page.getByRole('radio', { name: 'Fraud' }).waitFor({ state: 'detached' });
});

it('takes pictures of every kind for a face, a long text and a chat, or says why not, and shows each at a size to press', async () => {
  const { page } = phone;
  const { world } = stage.community;
  const choose = async (button: string, names: readonly string[]) => {
    const wanted = page.getByRole('button', { name: button, exact: true }).last();
    const [files] = await Promise.all([page.waitForEvent('filechooser'), wanted.click()]);
    const fileOf = (name: string) => ({ name, mimeType: '', buffer: UNUSABLE[name] ?? USABLE[name]?.[0] });
    await files.setFiles(names.map(fileOf) as never);
  };
  const refused = page.getByText('This image format is not supported');

  await page.evaluate(() => G.moduleMgr.navigate('Publish', { param: { type: 'post' } }));
  await typeInto(page.getByPlaceholder('Title'), 'All kinds');
  await choose('Add Photo', [...Object.keys(UNUSABLE), ...Object.keys(USABLE)]);
  await refused.waitFor();
  const written = page.frameLocator('iframe').locator('img');
  await expect.poll(() => written.count()).toBe(Object.keys(USABLE).length);
  await press(page, 'Post');
  await expect.poll(() => world.posts.all[0]?.title, { timeout: 20_000 }).toBe('All kinds');
  const photos = world.posts.all[0]?.photo.split(',') ?? [];
  const sizes = photos.map((path) => /(\d+)x(\d+)/.exec(path)?.slice(1).map(Number));
  expect(sizes).toEqual(Object.values(USABLE).map(([, ...size]) => size));

  const friend = world.createAccount({ nickname: 'Mia', sex: 2 });
  const { id: postId } = world.posts.add(friend, { content: 'Show me yours' });
  for (const photo of photos) {
    world.posts.comments.add(friend, { postId, content: '', photo });
    world.talks.write(friend, world.guide, 'IMAGE', `/${photo}`);
  }
  const boxes = (pictures: Locator) =>
    pictures.evaluateAll((all) =>
      all
        .map((each) => each.getBoundingClientRect())
        .filter(({ width }) => width)
        .map(({ width, height }) => Math.min(width, height) >= 40 && Math.max(width, height) <= 260),
    );
  await page.evaluate((id) => G.moduleMgr.navigate('PostDetail', { param: { data: { id } } }), postId);
  await expect.poll(() => boxes(page.getByRole('button', { name: 'View Photo' }))).toEqual(photos.map(() => true));
  await page.evaluate((peer) => G.openChat(peer), friend.uid);
  await expect.poll(() => boxes(page.getByRole('button', { name: '[Photo]' }))).toEqual(photos.map(() => true));

  await page.evaluate(() => G.moduleMgr.navigate('InfoEdit', {}));
  const before = world.guide.headImage;
  await choose('Change photo', ['cut.jpg']);
  await expect.poll(() => world.guide.headImage).not.toBe(before);
});

it('shows the whole picture where the server has no small copy', async () => {
  const { page } = phone;
  const { world } = stage.community;
  await page.route('**/resized-custom/**', (route) => route.fulfill({ status: 404 }));
  const { id } = world.posts.add(world.guide, { content: 'Where was that?' });
  world.posts.comments.add(world.guide, { postId: id, content: '', photo: photo('lane') });
  await page.evaluate((post) => G.moduleMgr.navigate('PostDetail', { param: { data: { id: post } } }), id);
  const picture = page.getByRole('button', { name: 'View Photo' }).locator('img');
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
});

it('keeps a report that the server has refused, even if something else is reported before it is sent again', async () => {
  const { page } = phone;
  const { accounts, guide, posts, reports } = stage.community.world;
  const details = page.getByPlaceholder('Tell us more');
  const fill = async (words: string) => {
    await page.getByRole('radio', { name: 'Fraud' }).click();
    await typeInto(details.last(), words);
  };
  await page.evaluate(() => G.moduleMgr.navigate('Report', { param: { params: { uuId: 7, reportSource: 'wall' } } }));
  await fill('Written with care');
  await page.route('**/post/report', (route) => route.fulfill({ status: 500 }));
  await press(page, 'Submit');
  await page.getByRole('alert').first().waitFor();
  await page.unroute('**/post/report');
  const { id } = posts.add(accounts.get(10002) ?? guide, { content: 'Send me a red envelope first' });
  await page.evaluate((postId) => G.moduleMgr.navigate('PostDetail', { param: { data: { id: postId } } }), id);
  await press(page, 'More');
  await page.getByText('Report', { exact: true }).filter({ visible: true }).click();
  await fill('Asks everybody for money');
  await press(page, 'Submit');
  await expect.poll(() => details.count()).toBe(1);
  expect(reports.at(-1)).toMatchObject({ uuId: id, reportSource: 'post' });
  await page.evaluate(() => G.moduleMgr.goBack());
  expect(await details.inputValue()).toBe('Written with care');
  await press(page, 'Submit');
  await page.getByRole('radio', { name: 'Fraud' }).waitFor({ state: 'detached' });
});

it('lets the user zoom, move, save and close pictures with their fingers', async () => {
  const { page } = phone;
  const pages = (['dusk', 'noodles', 'lane'] as const).map((name) => ({ type: 1, photo: photo(name) }));
  await page.evaluate((selfiePhotoVideoList) => {
    G.PreviewPanel.show({ param: { selfiePhotoVideoList, index: 1 } });
  }, pages);
  await page.getByText('2 / 3').waitFor();
  const picture = page.locator('img[src*="/noodles.jpg"]').last();
  const width = async () => (await picture.boundingBox())?.width ?? 0;
  await picture.waitFor();
  const whole = await resting(width);
  const zoom = async () => Number(((await resting(width)) / whole).toFixed(1));
  const fingers = await touchOn(page);
  const swipe = (from: Spot, to: Spot, state: 'visible' | 'detached') =>
    repeatUntil(() => drag(page, from, to), page.getByText('3 / 3'), state);

  await fingers.move(
    [
      [150, 420],
      [240, 420],
    ],
    [
      [60, 420],
      [330, 420],
    ],
  );
  await expect.poll(() => zoom()).toBeGreaterThan(1.5);
  await fingers.release();
  await fingers.doubleTap([200, 420]);
  await expect.poll(() => zoom()).toBe(1);
  await fingers.doubleTap([200, 420]);
  await expect.poll(() => zoom()).toBe(2);
  await fingers.doubleTap([200, 420]);
  await expect.poll(() => zoom()).toBe(1);

  await swipe([370, 420], [20, 424], 'visible');

  // First behind the sign-in page of a hotel's network.
  const signIn = (route: Route) =>
    route.request().resourceType() === 'fetch' ? route.fulfill({ body: '<!DOCTYPE html>Welcome!' }) : route.fallback();
  await page.route(/\.(jpe?g|png|webp)/, signIn);
  await press(page, 'Save');
  await page.getByText('Save failed').waitFor();
  await page.unroute(/\.(jpe?g|png|webp)/, signIn);
  await press(page, 'Save');
  await page.getByText('Saved to gallery').waitFor();
  const [saved] = stage.community.album.items;
  const original = (await printOf('800x600', 'lane')) ?? [];
  expect(Buffer.from((await saved?.data()) ?? []).equals(Buffer.from(original))).toBe(true);

  await swipe([200, 300], [215, 600], 'detached');
});

it('opens a picture after its viewer could not be loaded, and asks again for one that the server has refused', async () => {
  const { page, context } = phone;
  const look = () =>
    page.evaluate(() => {
      const photo = 'custom/scene/800x600/dusk.jpg';
      G.PreviewPanel.show({ param: { selfiePhotoVideoList: [{ type: 1, photo }] } });
    });
  await context.setOffline(true);
  await look();
  await page.getByText('The Internet connection is poor').waitFor();
  await page.getByRole('tab', { name: 'Messages' }).click();
  await context.setOffline(false);
  await page.waitForFunction(() => navigator.onLine);
  await page.route('**/800x600/dusk.jpg*', (route) => route.abort());
  page.once('load', () => expect.unreachable('The app has started anew'));
  await look();
  await page.getByText('This picture could not be loaded').waitFor();
  await page.unroute('**/800x600/dusk.jpg*');
  await page.getByText('This picture could not be loaded').waitFor({ state: 'detached' });
  await page.getByText('1 / 1').waitFor();
});

it('opens the album as soon as the user allows access', async () => {
  const { page } = phone;
  await page.evaluate(() => {
    if (device) device.answers.requestAlbumReject = { albumState: '0' };
    const nothing = { recentAlbumList: [], selectList: [], albumCoverList: [] };
    G.PhotoAlbumDrawer.show({ ...nothing, onSelectedFinish: () => {} });
  });
  await page.getByText('Allow access to your photos').waitFor();
  await page.getByRole('button', { name: 'Go to Settings' }).click();
  expect(await page.getByRole('checkbox').count()).toBe(0);
  await page.evaluate(() => {
    if (device) device.answers.requestAlbumReject = { albumState: '1' };
  });
  await press(page, 'Go to Settings');
  await page.getByRole('checkbox').first().click();
  await page.getByText('Complete (1)').waitFor();
});

it('sends no field that the server ignores', () => {
  expect(stage.community.ignoredFields.list()).toEqual({});
});
