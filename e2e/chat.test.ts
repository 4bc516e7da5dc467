import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { Person } from '../server/community/world';
import { drag, repeatUntil } from './support/hand';
import { reachTabs } from './support/login';
import { causing, openStage, type Phone, press, resting } from './support/phone';
import { typeInto } from './support/typing';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

/** Two users who follow each other but have never written to each other. */
function strangers(): [Person, Person] {
  const { world } = stage.community;
  const [one, other] = ['Anna', 'Bruno'].map((nickname) => world.createAccount({ nickname, sex: 2 }));
  if (!one || !other) throw new Error('nobody came');
  world.follows.set(one.id, other.id, true);
  world.follows.set(other.id, one.id, true);
  return [one, other];
}
async function comeIn(account: Person): Promise<Phone> {
  const phone = await stage.enter(account);
  await reachTabs(phone.page);
  return phone;
}
/** Being offline is expected here, although browsers log it as an error. */
const faultsOf = (...phones: Phone[]): string[] =>
  phones.flatMap(({ faults }) => faults).filter((fault) => !/ERR_INTERNET_DISCONNECTED/.test(fault));
/** Unread counts and connections can take some seconds. */
const SOON = { timeout: 30_000 };
/** After this time the app has marked visible messages as read. */
const DRAWN_MS = 500;
/** Holds with a finger: when it is lifted, the browser sends a click, which must not close the menu that has opened. */
async function hold(page: Page, target: ReturnType<Page['locator']>) {
  // Waits until the message has stopped moving.
  await target.click({ trial: true });
  const box = await target.boundingBox();
  if (!box) throw new Error('Nothing there to hold');
  const point = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  await holdAt(page, point);
  return point;
}
async function holdAt(page: Page, point: { x: number; y: number }): Promise<void> {
  const touch = await page.context().newCDPSession(page);
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [point] });
  await page.waitForTimeout(800);
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}
const openMessages = (page: Page) => page.getByRole('tab', { name: 'Messages' }).click();
/** A conversation in the list; the button with its name lies behind its content. */
const row = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).locator('..');
const badge = (page: Page) => page.getByRole('tab', { name: 'Messages' }).innerText();

async function write(page: Page, texts: readonly string[]): Promise<void> {
  // The last field belongs to the visible conversation; others may be open below it.
  const field = page.getByPlaceholder('Write a message').last();
  for (const text of texts) {
    await typeInto(field, text);
    await field.press('Enter');
  }
}
/** The messages from top to bottom; the list may keep its elements in another order. */
const read = (page: Page): Promise<(string | null)[]> =>
  page.getByRole('article').evaluateAll((bubbles) =>
    bubbles
      .map((bubble) => ({ top: bubble.getBoundingClientRect().top, text: bubble.textContent }))
      .sort((a, b) => a.top - b.top)
      .map(({ text }) => text),
  );
const shows = (page: Page, texts: readonly string[]) => expect.poll(() => read(page), SOON).toEqual(texts);
const numbered = (count: number, word: string) => Array.from({ length: count }, (_, at) => `${word} ${at + 1}`);

it('delivers every message once and in order, also to somebody who was offline', async () => {
  const [anna, bruno] = strangers();
  const one = await comeIn(anna);
  await openMessages(one.page);
  await one.page.getByRole('button', { name: 'Create Chat' }).click();
  await one.page.getByText('Create Chat').last().click();
  await one.page.getByText('Bruno').click();
  const first = ['Hello', 'How are you?'];
  await write(one.page, first);

  const two = await comeIn(bruno);
  await openMessages(two.page);
  await row(two.page, 'Anna').getByText('How are you?').waitFor();
  await expect.poll(() => badge(two.page), SOON).toContain('2');
  await row(two.page, 'Anna').click();
  await shows(two.page, first);
  await write(two.page, ['Fine!']);
  await shows(one.page, [...first, 'Fine!']);

  await two.page.getByRole('button', { name: 'Back' }).click();
  await expect.poll(() => badge(two.page), SOON).not.toMatch(/\d/);
  const room = `1:${[anna.uid, bruno.uid].sort().join(',')}`;
  await expect.poll(() => stage.community.world.messages.isInside(bruno.uid, room), SOON).toBe(false);
  await two.context.setOffline(true);
  const missed = numbered(25, 'news');
  await write(one.page, missed);
  await shows(one.page, [...first, 'Fine!', ...missed]);
  await two.context.setOffline(false);
  await expect.poll(() => badge(two.page), SOON).toContain('25');
  await row(two.page, 'Anna').click();
  await two.page.getByRole('article').getByText('news 25').waitFor();
  await two.page.mouse.move(200, 400);
  // Scrolling up loads older messages.
  await expect
    .poll(async () => {
      await two.page.mouse.wheel(0, -1500);
      return read(two.page);
    }, SOON)
    .toEqual([...first, 'Fine!', ...missed]);

  await Promise.all([one, two].map(({ context }) => context.close()));
  expect(faultsOf(one, two)).toEqual([]);
});

it("keeps the scroll position when somebody else writes, and scrolls down to the user's own messages", async () => {
  const [anna, bruno] = strangers();
  const { talks } = stage.community.world;
  // The first message is alone on the last page.
  for (const text of numbered(78, 'old')) talks.write(bruno, anna, 'TEXT', text);
  const phone = await comeIn(anna);
  const { page, context } = phone;
  await page.evaluate((peer) => G.openChat(peer), bruno.uid);
  const message = (text: string) => page.getByRole('article').getByText(text, { exact: true });
  await message('old 78').waitFor();
  await page.mouse.move(200, 400);
  await expect
    .poll(async () => {
      await page.mouse.wheel(0, -1500);
      return message('old 1').isVisible();
    }, SOON)
    .toBe(true);
  const place = async (text: string) => (await message(text).boundingBox())?.y ?? Number.POSITIVE_INFINITY;
  const before = await resting(() => place('old 1'));
  talks.write(bruno, anna, 'TEXT', 'Are you reading?');
  expect(await resting(() => place('old 1'))).toBeCloseTo(before, -1);
  talks.write(anna, bruno, 'TEXT', 'Yes, I answer on my other phone');
  expect(await resting(() => place('old 1'))).toBeCloseTo(before, -1);
  await context.setOffline(true);
  for (const text of numbered(70, 'missed')) talks.write(bruno, anna, 'TEXT', text);
  await context.setOffline(false);
  const listed = () => page.evaluate((peer) => G.imMgr?.gocCtrl(1, peer).data.msgIdList?.length, bruno.uid);
  await expect.poll(listed, SOON).toBe(150);
  expect(await resting(() => place('old 1'))).toBeCloseTo(before, -1);
  await write(page, ['I am']);
  await expect.poll(() => place('I am'), SOON).toBeLessThan(page.viewportSize()?.height ?? 0);
  await context.close();
  expect(faultsOf(phone)).toEqual([]);
});

it('keeps a held message in place until its menu is closed, and opens nothing when a touch closes the keyboard', async () => {
  const [anna, bruno] = strangers();
  const { talks } = stage.community.world;
  for (const text of numbered(20, 'line')) talks.write(bruno, anna, 'TEXT', text);
  const { page, context, faults } = await comeIn(anna);
  await page.evaluate((peer) => G.openChat(peer), bruno.uid);
  const message = (text: string) => page.getByRole('article').getByText(text, { exact: true });
  const place = async (text: string) => (await message(text).boundingBox())?.y;
  await message('line 20').waitFor();
  await page.getByRole('button', { name: 'Stickers' }).click();
  await page.getByRole('tab').last().waitFor();
  const before = await resting(async () => (await place('line 18')) ?? 0);
  await hold(page, message('line 18'));
  const remove = page.getByRole('button', { name: 'Delete', exact: true });
  await remove.waitFor();
  talks.write(bruno, anna, 'TEXT', 'Meanwhile');
  await page.waitForTimeout(2 * DRAWN_MS);
  expect(await place('line 18')).toBe(before);
  await remove.click();
  await message('Meanwhile').waitFor();
  await message('line 18').waitFor({ state: 'detached' });

  // The keyboard of a phone covers a part of the page.
  const cover = (covered: number) =>
    page.evaluate((height) => {
      Object.defineProperty(visualViewport, 'height', { value: innerHeight - height, configurable: true });
      visualViewport?.dispatchEvent(new Event('resize'));
    }, covered);
  const spot = await hold(page, message('line 16'));
  await remove.waitFor();
  await page.keyboard.press('Escape');
  await remove.waitFor({ state: 'detached' });
  await cover(300);
  await holdAt(page, spot);
  await page.waitForTimeout(DRAWN_MS);
  expect(await remove.isVisible()).toBe(false);
  await context.close();
  expect(faults).toEqual([]);
});

it('marks messages that could not be sent, and sends them once: after reconnecting, or when the user retries', async () => {
  const [anna, bruno] = strangers();
  const [one, two] = [await comeIn(anna), await comeIn(bruno)];
  for (const [{ page }, { uid }] of [
    [one, bruno],
    [two, anna],
  ] as const) {
    await page.evaluate((peer) => G.openChat(peer), uid);
  }
  await write(one.page, ['Are you there?']);
  await shows(two.page, ['Are you there?']);

  await two.context.setOffline(true);
  const tryAgain = two.page.getByRole('button', { name: 'Try Again' });
  // What the user deletes before it could be sent is never sent.
  await write(two.page, ['Who is asking?']);
  await tryAgain.waitFor();
  await hold(two.page, two.page.getByRole('article').getByText('Who is asking?'));
  await two.page.getByRole('button', { name: 'Delete', exact: true }).click();
  await tryAgain.waitFor({ state: 'detached' });
  await write(two.page, ['Yes!']);
  await tryAgain.waitFor();
  await two.context.setOffline(false);
  await shows(one.page, ['Are you there?', 'Yes!']);

  // All connections break, and then the text check is unreachable.
  const next = two.page.waitForEvent('websocket', (line) => line.url().endsWith('/im'));
  stage.community.im.closeAll();
  await next;
  await two.page.waitForFunction(() => G.imMgr?.ws.connected);
  const moderation = '**/user/chat/valid/sensitive/word';
  await two.page.route(moderation, (route) => route.fulfill({ status: 500 }));
  await write(two.page, ['Where are you?']);
  await tryAgain.waitFor();
  await two.page.unroute(moderation);
  // The conversation may reconnect just now and send the message before the press.
  await tryAgain.click({ timeout: 3000 }).catch(() => {});
  await shows(one.page, ['Are you there?', 'Yes!', 'Where are you?']);
  await write(one.page, ['Good.']);
  await shows(two.page, ['Are you there?', 'Yes!', 'Where are you?', 'Good.']);

  await two.page.reload();
  await reachTabs(two.page);
  await openMessages(two.page);
  await row(two.page, 'Anna').getByText('Good.').waitFor();
  await two.page.waitForLoadState('networkidle');
  // Stored messages can be read offline.
  await two.context.setOffline(true);
  await row(two.page, 'Anna').click();
  await shows(two.page, ['Are you there?', 'Yes!', 'Where are you?', 'Good.']);

  // A list that failed to load is loaded again after reconnecting, without a press.
  await two.context.setOffline(false);
  const fans = '**/user/fan/list';
  await two.page.route(fans, (route) => route.abort());
  await two.page.evaluate(() => G.moduleMgr.push('NewFans'));
  await tryAgain.waitFor();
  await two.page.unroute(fans);
  await two.context.setOffline(true);
  await two.context.setOffline(false);
  await two.page.getByText('New followers show up here').last().waitFor();
  await Promise.all([one, two].map(({ context }) => context.close()));
});

it('sends unsent messages once, after the app was closed or the conversation was left', async () => {
  const [anna, bruno] = strangers();
  const { page, context } = await comeIn(anna);
  const { messages } = stage.community.world;
  const room = `1:${[anna.uid, bruno.uid].sort().join(',')}`;
  const arrived = () =>
    messages.history(bruno.uid, room, [[1, 99]]).map(({ data }) => {
      const [content] = (data as { contents: { value: string }[] }).contents;
      return content?.value;
    });
  const open = () => page.evaluate((peer) => G.openChat(peer), bruno.uid);
  await open();
  const moderation = '**/user/chat/valid/sensitive/word';
  await page.route(moderation, () => {});
  await page.getByPlaceholder('Write a message').waitFor();
  // The app is closed before the messages have been stored.
  await page.evaluate(() => Object.assign(Worker.prototype, { postMessage: () => {} }));
  await write(page, ['One', 'Two']);
  await page.evaluate(() => G.moduleMgr.goBack());
  await openMessages(page);
  await row(page, 'Bruno').getByText('Two').waitFor();
  await page.reload();
  await page.unroute(moderation);
  await expect.poll(arrived, SOON).toEqual(['One', 'Two']);

  // The server has received it, but its answer was lost.
  await reachTabs(page);
  await open();
  const { post } = messages;
  messages.post = (...given) => {
    messages.post = post;
    stage.community.im.closeAll();
    return messages.post(...given);
  };
  await write(page, ['Three']);
  await page.getByRole('article').getByText('Three').waitFor();
  await page.reload();
  await reachTabs(page);
  await open();
  await expect.poll(arrived, SOON).toEqual(['One', 'Two', 'Three']);
  const tryAgain = page.getByRole('button', { name: 'Try Again' });
  await expect.poll(() => tryAgain.count(), SOON).toBe(0);
  await shows(page, ['One', 'Two', 'Three']);

  await context.setOffline(true);
  const late = numbered(25, 'late');
  await write(page, late);
  await tryAgain.first().waitFor();
  await page.evaluate(() => G.moduleMgr.goBack());
  await context.setOffline(false);
  await expect.poll(arrived, SOON).toEqual(['One', 'Two', 'Three', ...late]);
  await context.close();
});

it('resumes uploads of pictures and videos after a restart, and says when a file no longer exists', async () => {
  const [anna, bruno] = strangers();
  const { page, context } = await comeIn(anna);
  const room = `1:${[anna.uid, bruno.uid].sort().join(',')}`;
  const arrived = () =>
    stage.community.world.messages.history(bruno.uid, room, [[1, 99]]).map(({ data }) => {
      const [content] = (data as { contents: { type: string; value: string }[] }).contents;
      return `${content?.type} ${/blob:|documents/.test(content?.value ?? '')}`;
    });
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
  const choose = async (name: string, file: string) => {
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), tap(name)]);
    await chooser.setFiles(join(ALBUM, file));
  };
  const messages = page.getByRole('article');
  const start = async (answer = async () => {}) => {
    await page.reload();
    await answer();
    await reachTabs(page);
    await page.evaluate((peer) => G.openChat(peer), bruno.uid);
  };
  const storedFiles = () =>
    page.evaluate(async () => {
      const complete: string[] = [];
      const visit = async (folder: FileSystemDirectoryHandle): Promise<void> => {
        for await (const entry of folder.values()) {
          if (entry instanceof FileSystemDirectoryHandle) await visit(entry);
          else if ((await (entry as FileSystemFileHandle).getFile()).size)
            complete.push(entry.name.split('.')[0] ?? '');
        }
      };
      const files = await (await navigator.storage.getDirectory()).getDirectoryHandle('files');
      // The folder comes with the first file.
      const unsent = await files
        .getDirectoryHandle('documents')
        .then((documents) => documents.getDirectoryHandle('unsent'))
        .catch(() => undefined);
      if (unsent) await visit(unsent);
      return complete.sort();
    });
  const store = '**/oss/policy';
  await page.route(store, () => {});
  await start();
  await choose('Photo', 'skies.gif');
  await messages.first().waitFor();
  await tap('More');
  await choose('Clips', 'fire.webm');
  await messages.nth(1).waitFor();
  await expect.poll(storedFiles, SOON).toEqual(['cover', 'film', 'picture']);
  await start();
  await messages.nth(1).locator('[style*="blob:"], img[src^="blob:"]').first().waitFor();
  expect(arrived()).toEqual([]);

  await page.unroute(store);
  await start();
  await expect.poll(() => arrived().sort(), SOON).toEqual(['IMAGE false', 'VIDEO false']);
  await expect.poll(() => page.getByRole('button', { name: 'Try Again' }).count(), SOON).toBe(0);
  expect(await messages.count()).toBe(2);
  await expect.poll(storedFiles, SOON).toEqual([]);

  // A picture that was uploaded but not sent is uploaded again, as the server may have deleted it meanwhile.
  const { uploads, messages: all } = stage.community.world;
  const checks = '**/chat/valid/sensitive/word*';
  const before = uploads.files.size;
  await page.route(checks, () => {});
  await choose('Photo', 'skies.gif');
  await expect.poll(() => uploads.files.size, SOON).toBe(before + 1);
  await messages.nth(2).waitFor();
  const [deleted = ''] = [...uploads.files.keys()].slice(-1);
  uploads.files.delete(deleted);
  await start(() => page.unroute(checks));
  await expect.poll(() => arrived().length, SOON).toBe(3);
  const sent = JSON.stringify(all.history(bruno.uid, room, [[1, 99]]).at(-1)?.data);
  expect([...uploads.files.keys()].some((path) => sent.includes(path))).toBe(true);
  await expect.poll(storedFiles, SOON).toEqual([]);

  // Some browsers can't store files.
  await page.addInitScript(() => Object.assign(FileSystemFileHandle.prototype, { createWritable: undefined }));
  await page.route(store, () => {});
  await start();
  await choose('Photo', 'skies.gif');
  await messages.nth(3).waitFor();
  // The waiting messages would be sent as soon as the server answers.
  await start(() => page.unroute(store));
  await messages.getByText('no longer on this phone').waitFor();
  await context.close();
});

/** Swipes a row to the left. */
async function swipe(page: Page, name: string): Promise<void> {
  const { x, y, width, height } = (await row(page, name).boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  const middle = y + height / 2;
  await drag(page, [x + width * 0.9, middle], [x + width * 0.18, middle]);
}

it('deletes a conversation permanently, and starts a new one with the next message', async () => {
  const [anna, bruno] = strangers();
  const [one, two] = [await comeIn(anna), await comeIn(bruno)];
  await one.page.evaluate((peer) => G.openChat(peer), bruno.uid);
  await write(one.page, ['Old words']);
  await openMessages(two.page);
  await row(two.page, 'Anna').getByText('Old words').waitFor();

  const remove = two.page.getByRole('button', { name: 'Delete' });
  const confirm = two.page.getByRole('button', { name: 'Confirm' });
  const choose = async () => {
    await repeatUntil(() => swipe(two.page, 'Anna'), remove);
    await remove.click();
  };
  // Offline, the deletion is only stored, and the conversation must not come back.
  await two.context.setOffline(true);
  await two.page.waitForFunction(() => !G.imMgr?.ws.connected);
  await choose();
  await confirm.click();
  await two.page.getByText('Please check your network settings').last().waitFor();
  await row(two.page, 'Anna').getByText('Old words').waitFor();
  await two.context.setOffline(false);
  await two.page.waitForFunction(() => G.imMgr?.ws.connected);
  await choose();
  // The deletion reaches the server a moment later, in two requests.
  await causing(() => confirm.click(), two.page.waitForResponse('**/user/userIm/updataImInfo/new'));
  await row(two.page, 'Anna').waitFor({ state: 'detached' });
  await expect.poll(() => stage.community.world.messages.of(bruno.uid), SOON).toEqual([]);
  await two.page.reload();
  await reachTabs(two.page);
  await openMessages(two.page);
  await two.page.getByText('System messages').waitFor();
  await expect.poll(() => row(two.page, 'Anna').count()).toBe(0);

  await write(one.page, ['New words']);
  await row(two.page, 'Anna').getByText('New words').click();
  await shows(two.page, ['New words']);
  await Promise.all([one, two].map(({ context }) => context.close()));
  expect(faultsOf(one, two)).toEqual([]);
});

it("lists the user's conversations, pinned ones first, without the deleted ones", async () => {
  const [anna, bruno] = strangers();
  const { talks, invitations, bonds, createAccount } = stage.community.world;
  const clara = createAccount.call(stage.community.world, { nickname: 'Clara', sex: 2 });
  const ANONYMOUS = 7;
  talks.write(clara, anna, 'TEXT', 'Who am I?', ANONYMOUS);
  const { page, context, faults } = await comeIn(anna);
  await openMessages(page);
  await page.getByText('Who am I?').click();
  const stranger = row(page, 'Mystery person');
  // Waits until the page has stopped moving.
  await stranger.click({ trial: true });
  await repeatUntil(() => swipe(page, 'Mystery person'), page.getByRole('button', { name: 'Delete' }));
  await page.getByRole('button', { name: 'Delete' }).click();
  const confirm = page.getByRole('button', { name: 'Confirm' });
  await causing(() => confirm.click(), page.waitForResponse('**/user/userIm/updataImInfo/new'));
  await stranger.waitFor({ state: 'detached' });
  await page.reload();
  await reachTabs(page);
  await openMessages(page);

  // The server writes the invitation in the user's name.
  bonds.remember(anna, bruno, 900);
  invitations.send(anna, bruno, 2, { seat: true });
  await row(page, 'Bruno').waitFor();
  expect(talks.of(anna).map(({ peer }) => peer.id)).toEqual([bruno.id]);

  // The settings of a conversation that was not in the list when it was opened.
  await page.evaluate((peer) => G.openChat(peer), clara.uid);
  await write(page, ['Hello']);
  await shows(page, ['Hello']);
  const openSettings = () => page.getByRole('button', { name: 'More', exact: true }).first().click();
  await openSettings();
  await page.getByRole('switch', { name: 'Pin to top' }).click();
  const isBlocked = () => talks.shieldStatus(anna.id, clara.id, false) > 0;
  await page.getByRole('switch', { name: 'Block', exact: true }).click();
  await expect.poll(isBlocked).toBe(true);
  await page.evaluate(() => G.moduleMgr.goBack());
  await page.getByRole('button', { name: 'Unblock' }).click();
  await expect.poll(isBlocked).toBe(false);
  await openSettings();
  await page.getByText('Nickname for them').click();
  await typeInto(page.getByRole('textbox', { name: 'Nickname for them' }), 'Clarissa');
  await page.getByText('Save', { exact: true }).click();
  await page.getByRole('textbox', { name: 'Nickname for them' }).waitFor({ state: 'detached' });
  talks.write(bruno, anna, 'TEXT', 'The newest');
  await page.evaluate(() => G.moduleMgr.navigate('message'));
  await row(page, 'Bruno').getByText('The newest').waitFor();
  const topOf = async (name: string) => (await row(page, name).boundingBox())?.y ?? 0;
  expect(await topOf('Clarissa')).toBeLessThan(await topOf('Bruno'));
  await context.close();
  expect(faults).toEqual([]);
});

const ALBUM = join(import.meta.dirname, '../server/album');

it('delivers videos, wrapped gifts and exchanged answers, and removes deleted messages', async () => {
  const [anna, bruno] = strangers();
  const [one, two] = [await comeIn(anna), await comeIn(bruno)];
  await one.page.evaluate((peer) => G.openChat(peer), bruno.uid);
  await two.page.evaluate((peer) => G.openChat(peer), anna.uid);
  const tap = ({ page }: Phone, name: string) => page.getByRole('button', { name, exact: true }).last().click();

  const [pictures] = await Promise.all([one.page.waitForEvent('filechooser'), tap(one, 'Photo')]);
  await pictures.setFiles({ name: 'notes.png', mimeType: 'image/png', buffer: Buffer.from('no picture') });
  await one.page.getByText('This image format is not supported').waitFor();

  await tap(one, 'More');
  const [chooser] = await Promise.all([one.page.waitForEvent('filechooser'), tap(one, 'Clips')]);
  let look = () => {};
  const isLookedAt = new Promise<void>((done) => {
    look = done;
  });
  await one.page.route('**/user/chat/valid/sensitive/word', (route) => isLookedAt.then(() => route.continue()));
  const asked = one.page.waitForRequest('**/user/chat/valid/sensitive/word');
  await causing(() => chooser.setFiles(join(ALBUM, 'fire.webm')), asked);
  // The video is reviewed before it is sent. The sender can leave, and finds it still being sent when they come back.
  await tap(one, 'Back');
  await one.page.getByPlaceholder('Write a message').waitFor({ state: 'detached' });
  await one.page.evaluate((peer) => G.openChat(peer), bruno.uid);
  await one.page.getByRole('button', { name: 'Play' }).waitFor();
  expect(await one.page.getByRole('button', { name: 'Try Again' }).count()).toBe(0);
  await tap(one, 'Back');
  look();
  await two.page.getByRole('button', { name: 'Play' }).getByText('00:05').waitFor();
  await one.page.evaluate((peer) => G.openChat(peer), bruno.uid);
  await one.page.getByRole('button', { name: 'Play' }).waitFor();
  await tap(one, 'More');

  await tap(one, 'Gift');
  await one.page.getByText('Candy').click();
  await tap(one, 'Gift');
  await two.page.getByText('Open', { exact: true }).click();
  await tap(two, 'Close');
  await two.page.getByText('Gave you 1 × Candy').waitFor();
  await one.page.getByText('Someone has claimed your gift Candy').waitFor();

  const answer = async ({ page }: Phone, text: string) => {
    await typeInto(page.getByPlaceholder('Answer first, then you see what they answered'), text);
    await page.getByRole('button', { name: 'Send', exact: true }).last().click();
  };
  await tap(one, 'Exchange answers');
  await answer(one, 'The sea');
  await two.page.getByRole('article').getByText('Answer first, then you see what they answered').click();
  expect(await two.page.getByText('The sea', { exact: true }).count()).toBe(0);
  await answer(two, 'The mountains');
  for (const { page } of [one, two]) {
    for (const text of ['The sea', 'The mountains']) await page.getByRole('article').getByText(text).waitFor();
  }

  await write(one.page, ['Forget this']);
  const words = two.page.getByRole('article').getByText('Forget this');
  await hold(two.page, words);
  await tap(two, 'Delete');
  await words.waitFor({ state: 'detached' });
  expect(await one.page.getByText('Forget this').count()).toBe(1);
  await Promise.all([one, two].map(({ context }) => context.close()));
  expect([...one.faults, ...two.faults]).toEqual([]);
});

it('limits a chat between strangers until both reveal their identity, and then continues it as a normal chat', async () => {
  const [anna, bruno] = strangers();
  const { talks, masks } = stage.community.world;
  const ANONYMOUS = 7;
  talks.write(bruno, anna, 'STAR_MSG', 'I would love to see the sea again.', ANONYMOUS);
  const room = `${ANONYMOUS}:${[anna.uid, bruno.uid].sort().join(',')}`;
  const openStar = async (page: Page, user: Person) => {
    await page.evaluate((id) => G.openChat(id, { routeType: 'STAR' }), masks.hide(user, room));
    await page.getByRole('group').getByText('see the sea again').waitFor();
  };
  const [one, two] = [await comeIn(anna), await comeIn(bruno)];
  for (const [{ page }, user] of [
    [one, anna],
    [two, bruno],
  ] as const) {
    await page.evaluate(() => G.moduleMgr.push('StarMsgList', { param: { isStarMsgList: true } }));
    await page.getByRole('heading', { name: 'Starlight messages' }).waitFor();
    await openStar(page, user);
  }
  // Whoever has answered a star has to wait for its author.
  await write(two.page, numbered(4, 'wave'));
  const refusal = two.page.getByText('You can send messages after they have replied.');
  await refusal.waitFor();
  await shows(one.page, numbered(3, 'wave'));
  await refusal.waitFor({ state: 'detached' });
  // Deleting one that has arrived makes no room for another.
  const forget = async (text: string) => {
    await hold(two.page, two.page.getByRole('article').getByText(text));
    await two.page.getByRole('button', { name: 'Delete', exact: true }).click();
  };
  await forget('wave 2');
  await write(two.page, ['wave 5']);
  await refusal.waitFor();
  // Whoever was answered goes on writing, also after they have deleted the answer and left.
  await write(one.page, ['Which sea?']);
  await forget('Which sea?');
  await two.page.evaluate(() => G.moduleMgr.goBack());
  await openStar(two.page, bruno);
  await write(two.page, ['The cold one']);
  await one.page.getByRole('group').getByText('The cold one').waitFor();

  const reveal = one.page.getByRole('button', { name: 'Reveal' });
  await reveal.click();
  await one.page.getByText('Talk a little longer').waitFor();
  for (let round = 0; round < 10; round++) {
    await write(one.page, [`ebb ${round}`]);
    await two.page.getByRole('group').getByText(`ebb ${round}`).waitFor();
    await write(two.page, [`flood ${round}`]);
    await one.page.getByRole('group').getByText(`flood ${round}`).waitFor();
  }
  const question = { Quesstion: 'Sea or mountains?', Answer: 'Sea', SendAccountid: bruno.id };
  talks.write(bruno, anna, 'ANSWER_SWAP', question, ANONYMOUS, { otherStatus: '100' });
  for (const { page } of [one, two]) expect(await page.getByText(/Anna|Bruno/).count()).toBe(0);
  await reveal.click();
  await two.page.getByRole('button', { name: 'Agree' }).click();
  await one.page.getByRole('button', { name: 'Keep talking' }).click();
  await one.page.getByRole('heading', { name: 'Bruno' }).waitFor();
  // The way back no longer leads to the anonymous conversations.
  expect(await one.page.evaluate(() => G.moduleMgr.openScreens())).toHaveLength(2);
  await expect.poll(() => one.page.getByPlaceholder('Write a message').count()).toBe(1);
  await write(one.page, ['So it is you!']);
  await two.page.getByRole('button', { name: 'Keep talking' }).click();
  await two.page.getByRole('group').getByText('So it is you!').waitFor();
  // The anonymous chat has ended: it can be read, but no longer answered.
  await one.page.getByRole('button', { name: 'Anonymous message' }).click();
  await one.page.getByText(question.Quesstion).last().click();
  await one.page.waitForTimeout(DRAWN_MS);
  expect(await one.page.getByText('Answer first').count()).toBe(0);
  await Promise.all([one, two].map(({ context }) => context.close()));
  expect([...one.faults, ...two.faults]).toEqual([]);
});

it('sends nothing to somebody who has blocked the user during a lost connection, and tells the user', async () => {
  const [anna, bruno] = strangers();
  const { talks, messages } = stage.community.world;
  talks.write(bruno, anna, 'TEXT', 'Hello!');
  const phone = await comeIn(anna);
  const { page, context } = phone;
  await page.evaluate((uid) => G.openChat(uid), bruno.uid);
  await page.getByRole('group').getByText('Hello!').waitFor();
  await context.setOffline(true);
  await write(page, ['From a tunnel']);
  await page.getByRole('button', { name: 'Try Again' }).waitFor();
  talks.shield(bruno.id, anna.id, false, true);
  const asked = page.waitForResponse('**/shield/status');
  await context.setOffline(false);
  await asked;
  await write(page, ['Are you there?']);
  await page.getByText('You have been blocked and cannot send messages.').waitFor();

  talks.shield(bruno.id, anna.id, false, false);
  stage.community.im.closeAll();
  await expect.poll(() => JSON.stringify(messages.of(bruno.uid)), SOON).toContain('From a tunnel');
  await context.close();
  expect(faultsOf(phone)).toEqual([]);
});

it('continues behind a sticker that was put into the middle of a message', async () => {
  const [anna, bruno] = strangers();
  const { page, context, faults } = await comeIn(anna);
  await page.evaluate((peer) => G.openChat(peer), bruno.uid);
  const field = page.getByPlaceholder('Write a message');
  await typeInto(field, 'Hello world');
  for (const _letter of 'world') await page.keyboard.press('ArrowLeft');
  for (const name of ['Stickers', 'Smile', 'Stickers']) await press(page, name);
  await page.keyboard.type(' big ');
  await expect.poll(() => field.inputValue()).toMatch(/^Hello \[\w+\] big world$/);
  await context.close();
  expect(faults).toEqual([]);
});

it('writes to the person on the visible page, and shows what has changed on other pages', async () => {
  const [anna, bruno] = strangers();
  const { world } = stage.community;
  const clara = world.createAccount({ nickname: 'Clara', sex: 2 });
  world.talks.write(clara, anna, 'TEXT', 'I am new here');
  const { page, context, faults } = await comeIn(anna);
  const follow = page.getByRole('button', { name: 'Follow', exact: true });
  const room = ({ uid }: Person) => `1:${[anna.uid, uid].sort().join(',')}`;
  const lastIn = (id: string) => world.messages.of(anna.uid).find((talk) => talk.id === id)?.lastMsg?.data;

  for (const { uid, nickname } of [clara, bruno]) {
    await page.evaluate((peer) => G.openChat(peer), uid);
    await page.getByRole('heading', { name: nickname }).last().waitFor();
  }
  // From another user's page back to the conversation below it.
  await page.evaluate((peer) => G.openChat(peer), clara.uid);
  await follow.waitFor();
  // The other page is still closing.
  await expect.poll(() => page.getByText('View profile').count(), SOON).toBe(1);
  await page.getByText('View profile').click();
  const screen = () => page.evaluate(() => G.moduleMgr.activeScreenName);
  await expect.poll(screen, SOON).toBe('CPersonalPage');
  world.follow(anna, clara, true);
  await page.evaluate(() => G.moduleMgr.goBack());
  await follow.waitFor({ state: 'detached' });
  await page.evaluate((peer) => G.openChat(peer), bruno.uid);
  await page.getByRole('heading', { name: 'Bruno' }).last().waitFor();
  await write(page, ['Only for you']);
  await expect.poll(() => JSON.stringify(lastIn(room(bruno)) ?? ''), SOON).toContain('Only for you');
  expect(JSON.stringify(lastIn(room(clara)))).toContain('I am new here');

  // The list shows who is in a party, also when that changes while the list is covered.
  const [party] = world.parties.rooms.values();
  if (!party) throw new Error('nobody celebrates');
  await page.evaluate(() => G.moduleMgr.navigate('message'));
  world.parties.enter(party.id, clara);
  await openMessages(page);
  await row(page, 'Clara').getByText('Chatting').waitFor();
  world.parties.leave(clara.id, party);
  await openMessages(page);
  await row(page, 'Clara').getByText('Chatting').waitFor({ state: 'detached' });
  await context.close();
  expect(faults).toEqual([]);
});

it('offers a gift in return, and the question to two strangers, only in the visible conversation', async () => {
  const [anna, bruno] = strangers();
  const { world } = stage.community;
  const { talks } = world;
  const [clara, dana] = ['Clara', 'Dana'].map((nickname) => world.createAccount({ nickname, sex: 2 }));
  if (!clara || !dana) throw new Error('nobody came');
  const ANONYMOUS = 7;
  talks.write(bruno, anna, 'STAR_MSG', 'I would love to see the sea again.', ANONYMOUS);
  const candy = { itemId: 10015, name: 'Candy', giftCount: 1, sendGiftType: 'chat' };
  talks.write(clara, anna, 'GIFT', JSON.stringify(candy), 1, { giftStatus: 1 });
  const { page, context, faults } = await comeIn(anna);
  const secret = world.masks.hide(anna, `${ANONYMOUS}:${anna.uid},${bruno.uid}`);
  for (const [id, shown] of [
    [secret, 'see the sea again'],
    [dana.uid, 'Dana'],
    [clara.uid, 'Gave you 1 × Candy'],
  ] as const) {
    await page.evaluate((chat) => G.openChat(chat), id);
    await page.getByText(shown).last().waitFor();
  }

  await page.getByText('Gift back').click();
  const choice = page.getByRole('radio', { name: 'Candy' });
  await choice.last().click();
  expect(await choice.count()).toBe(1);
  await page.getByRole('button', { name: 'Gift', exact: true }).last().click();
  const gifted = ({ uid }: Person, type = 1) => {
    const room = world.messages.of(uid).find(({ id }) => id === `${type}:${[anna.uid, uid].sort().join(',')}`);
    return room?.lastMsg?.id?.startsWith(`${type}:${anna.uid}`) ?? false;
  };
  await expect.poll(() => gifted(clara), SOON).toBe(true);
  expect([gifted(dana), gifted(bruno, ANONYMOUS)]).toEqual([false, false]);
  await choice.waitFor({ state: 'detached' });

  // Both reveal their identity while one of them is in another conversation.
  const asked = page.waitForResponse('**/user/chat/info');
  talks.reveal(anna.id, bruno.id, 1);
  talks.reveal(bruno.id, anna.id, 1);
  world.notes.tell(anna.id, 'update_chat_pass', {});
  await (await asked).finished();
  await page.waitForTimeout(DRAWN_MS);
  const goOn = page.getByRole('button', { name: 'Keep talking' });
  expect(await goOn.count()).toBe(0);
  await page.evaluate((chat) => G.openChat(chat), secret);
  await goOn.waitFor();
  await context.close();
  expect(faults).toEqual([]);
});

it('counts messages that arrive after a quick reply, and keeps a conversation open that another page still shows', async () => {
  const [anna, bruno] = strangers();
  const { talks } = stage.community.world;
  const { page, context, faults } = await comeIn(anna);
  await page.evaluate(() => {
    G.starrySkyCtrl.setData({ pickStarCount: 0 });
    G.moduleMgr.push('CStar', { param: {} });
  });
  await page.getByRole('button', { name: 'Pick starlight' }).click();
  await typeInto(page.getByPlaceholder('Write an answer...'), 'Me too!');
  await page.getByRole('button', { name: 'Reply', exact: true }).click();
  const written = () => talks.of(anna).find(({ roomId }) => lastIn(roomId).includes('Me too!'));
  const lastIn = (room: string) =>
    JSON.stringify(stage.community.world.messages.of(anna.uid).find(({ id }) => id === room)?.lastMsg?.data ?? '');
  await expect.poll(written, SOON).toBeTruthy();
  await page.getByRole('button', { name: 'Back' }).click();
  const stranger = written()?.peer;
  if (stranger) talks.write(stranger, anna, 'TEXT', 'Then we are two.', 7);
  await expect.poll(() => badge(page), SOON).toContain('1');

  for (const text of numbered(3, 'line')) talks.write(bruno, anna, 'TEXT', text);
  await page.evaluate((peer) => G.openChat(peer), bruno.uid);
  await shows(page, numbered(3, 'line'));
  await page.evaluate((peer) => G.openChat(peer, { cb: (param) => void G.SessionDrawer.show({ param }) }), bruno.uid);
  const drawer = page.getByRole('dialog');
  await drawer.getByText('line 3').waitFor();
  await page.getByLabel('Cancel').click();
  await drawer.waitFor({ state: 'detached' });
  talks.write(bruno, anna, 'TEXT', 'line 4');
  await shows(page, numbered(4, 'line'));
  await context.close();
  expect(faults).toEqual([]);
});

it('closes a conversation over a game when it opens a page, which it would cover', async () => {
  const [anna, bruno] = strangers();
  const { page, context, faults } = await comeIn(anna);
  await page.evaluate((peer) => G.openChat(peer, { cb: (param) => void G.SessionDrawer.show({ param }) }), bruno.uid);
  const drawer = page.getByRole('dialog');
  await drawer.getByRole('button', { name: 'Bruno', exact: true }).click();
  await drawer.waitFor({ state: 'detached' });
  await context.close();
  expect(faults).toEqual([]);
});

it('sends no field that the server ignores', () => {
  expect(stage.community.ignoredFields.list()).toEqual({});
});
