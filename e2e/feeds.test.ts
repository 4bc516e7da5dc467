/*
 * Checks posts, comments, likes and circles in the app, with the server's `world` as the second
 * party that writes, likes or follows meanwhile. The stage is shared by the whole file. A test
 * prepares posts in the world, enters with one or two phones and often holds back, drops or
 * repeats an answer to see whether the screen and the world still agree. Without an account,
 * stage.enter logs in as the guide, which is why the guide's posts and likes are the ones
 * compared. The last test looks at what the requests of the others have left in the shared stage.
 */
import type { Locator, Page, Route } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { PostType } from '../src/data/config/posts';
import { reachTabs } from './support/login';
import { causing, openStage, PATIENCE_MS, type Phone, press } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

/**
 * Reads the world only when called, since the stage doesn't exist before beforeAll has run.
 */
const ofGuide = (words: string) => {
  const { posts, guide } = stage.community.world;
  return posts.add(guide, { content: words });
};
/**
 * Puts the post's page on top of the current one. The page below stays in the document, so the
 * tests look for `.last()` when a text may be on both.
 */
const read = (page: Page, postId: number) =>
  page.evaluate((id) => G.moduleMgr.push('PostDetail', { param: { data: { id } } }), postId);
/** The server carries out the request, but its answer is lost. */
async function loseAnswer(route: Route): Promise<void> {
  // The order matters: aborting first would mean that the server never sees the request.
  await route.fetch();
  await route.abort();
}
/** Scrolls down until the element is visible. */
async function scrollTo(page: Page, wanted: Locator): Promise<void> {
  // The wheel acts on whatever is under the mouse, so it is moved over the list first.
  await page.mouse.move(200, 500);
  const scroll = async (): Promise<boolean> => {
    await page.mouse.wheel(0, 3000);
    return wanted.isVisible();
  };
  // isVisible answers at once without waiting, so scrolling is repeated until the element has been
  // loaded and is in view.
  await expect.poll(scroll, { interval: 500, timeout: PATIENCE_MS }).toBe(true);
}

it('opens the comment on a repost from its notice, in its thread', async () => {
  const { posts, guide, accounts } = stage.community.world;
  // The accounts come in the order in which they were created. The first is skipped.
  const [, leo, mika] = [...accounts.values()];
  const repost = posts.forward(guide, posts.all[0]?.id, { content: 'Look at this' });
  // A like and several replies give the guide two kinds of notices, so that the filter has
  // something to remove.
  posts.like(repost, mika!);
  const { id: parentId } = posts.comments.publish(guide, { postId: repost.id, content: 'What do you think?' });
  for (const content of ['Fine.', 'Very fine.'])
    posts.comments.publish(mika!, { postId: repost.id, parentId, content });
  posts.comments.publish(leo!, { postId: repost.id, parentId, content: 'I have been there!' });
  const { page, context, faults } = await stage.enter();
  await reachTabs(page);
  await page.evaluate(() => G.moduleMgr.push('Comments'));
  const like = page.getByText('liked your post').first();
  await like.waitFor();
  // "All" opens the choice of kinds, "Comment" picks one. The like must be gone before the test
  // goes on, or the filter would remain unproved.
  await press(page, 'All');
  await press(page, 'Comment');
  await like.waitFor({ state: 'detached' });
  await page.getByText('I have been there!').click();
  await page.getByText('Look at this').last().waitFor();
  await page.getByRole('button', { name: 'Reply', exact: true }).last().waitFor();
  // The words alone could also come from a page below, so the name of the front screen is checked
  // too.
  expect(await page.evaluate(() => G.moduleMgr.activeScreenName)).toBe('PostDetail');
  expect(faults).toEqual([]);
  await context.close();
});

it('continues a list after a page has failed to load, and shows each comment once while others write', async () => {
  const { posts, accounts } = stage.community.world;
  const { id: postId } = ofGuide('Count with me');
  const [, leo] = [...accounts.values()];
  const say = (at: number) => posts.comments.add(leo!, { postId, content: `No. ${at}.` });
  for (let at = 1; at <= 25; at++) say(at);
  const { page, context } = await stage.enter();
  await reachTabs(page);
  await read(page, postId);
  // With the newest first, No. 25 is at the top and No. 1 at the very end.
  await page.getByRole('radio', { name: 'Latest' }).last().click();
  await page.getByText('No. 25.').waitFor();
  // The new comment moves all others down by one. If ten come at a time, the first page held 25 to
  // 16, and a second page counted from the new top would begin with 16 again. That is why No. 16
  // is counted below.
  say(26);
  await page.route('**/comment/by/postId', (route) => route.abort());
  await scrollTo(page, page.getByRole('button', { name: 'Try Again' }));
  // The block has to go before the press, or the new attempt would fail as well.
  await page.unroute('**/comment/by/postId');
  await press(page, 'Try Again');
  // No. 1 is the oldest, so by now the pages between have been loaded and a double No. 16 would be
  // there.
  await scrollTo(page, page.getByText('No. 1.'));
  expect(await page.getByText(/^No\. 16\.$/).count()).toBe(1);
  await context.close();
});

it('keeps a like whose answer was lost, and one that was given on another phone', async () => {
  const { guide } = stage.community.world;
  const post = ofGuide('Twice is once');
  const [first, second] = [await stage.enter(), await stage.enter()];
  // Both phones load the post before either likes it, so the second one later acts on an outdated
  // state.
  for (const { page } of [first, second]) {
    await reachTabs(page);
    await read(page, post.id);
    await page.getByText('Twice is once').last().waitFor();
  }
  const heart = (page: Page, pressed: boolean) => page.getByRole('button', { name: 'Like', pressed }).last().waitFor();
  await first.page.route('**/post/like/common', loseAnswer, { times: 1 });
  // The wait for the answer is an argument and so begins before the press, which means that a
  // quick answer can't be missed. A dropped answer doesn't count as a response, so on the first
  // phone the wait ends only when the like has been sent again.
  const like = ({ page }: Phone) => causing(() => press(page, 'Like'), page.waitForResponse('**/post/like/common'));
  await like(first);
  await heart(first.page, true);
  // The second phone doesn't know of the like, so its press gives it once more and it must stay.
  // The first phone shows it as given, so its press takes it back.
  for (const [phone, isLiked] of [
    [second, true],
    [first, false],
  ] as const) {
    await like(phone);
    await heart(phone.page, isLiked);
    expect(post.likes.has(guide.id)).toBe(isLiked);
  }
  for (const { context } of [first, second]) await context.close();
});

it('shows new users the posts of people whom they have just followed', async () => {
  const { world } = stage.community;
  const newcomer = world.createAccount({ nickname: 'Nell', sex: 2, birthday: '2000-02-02' });
  const friend = world.createAccount({ nickname: 'Sam', sex: 1 });
  const { page, context } = await stage.enter(newcomer);
  await reachTabs(page);
  await page.getByText('Discover').first().click();
  await page.getByRole('tab', { name: 'Following' }).click();
  await page.getByText('Posts of people you follow show up here').last().waitFor();
  // As Sam has no posts, the suggestions stay.
  const sam = page.getByText('Sam', { exact: true }).last().locator('..');
  // The button is looked for in the parent of Sam's name, so that no other suggestion is followed
  // by mistake.
  await sam.getByRole('button', { name: 'Follow', exact: true }).click();
  await sam.getByText('Followed').waitFor();
  await page.getByRole('tab', { name: 'Discover' }).first().click();
  // The anchors keep "Following" and "Followed" from matching.
  await press(page, /^Follow$/);
  await page.getByRole('tab', { name: 'Following' }).click();
  await page.getByRole('article').last().waitFor();
  // A red dot tells of a new post while the page is open; pressing its title again loads the post.
  world.posts.publish(friend, { content: 'My first post' });
  const findNew = async () => {
    await page.getByRole('tab', { name: 'Following' }).click();
    // count doesn't wait, so it may still see the list from the press before. The poll makes up
    // for that.
    return page.getByText('My first post').count();
  };
  // Each press begins to load anew, so a late answer needs a pause.
  await expect.poll(findNew, { interval: 3000, timeout: 60_000 }).toBeGreaterThan(0);
  await context.close();
});

it('shows no red dot on "Following" for an answer from before the visit', async () => {
  const { page, context } = await stage.enter();
  await reachTabs(page);
  await page.getByText('Discover').first().click();
  const tab = page.getByRole('tab', { name: 'Following' });
  const dot = tab.locator('div:empty');
  await dot.waitFor();
  // The handler is the promise's own resolve function, so the request is caught and stays
  // unanswered until the test fulfils it.
  const held = new Promise<Route>((hold) => void page.route('**/circleUpdateRemind', hold, { times: 1 }));
  // This event makes the app ask again whether there is something new.
  await page.evaluate(() => ke.send('WS_RECOONTED'));
  // The request must be under way before the visit, otherwise its answer wouldn't be outdated.
  const late = await held;
  await tab.click();
  await dot.waitFor({ state: 'detached' });
  // The answer says that there is news, but it was asked for before the tab was opened and so
  // mustn't bring the dot back.
  await late.fulfill({ json: { status: 1, data: true } });
  // There is no event to wait for when nothing should happen, hence a fixed pause.
  await page.waitForTimeout(500);
  expect(await dot.count()).toBe(0);
  await context.close();
});

it('shows the first post of a circle when its owner comes back to the empty page', async () => {
  const { posts, circles, guide } = stage.community.world;
  // Needs at least one circle in the world without a post.
  const { circleId } = circles.circles.find((circle) => !posts.all.some((post) => post.circleId === circle.circleId))!;
  const { page, context } = await stage.enter();
  await reachTabs(page);
  await page.evaluate((id) => G.moduleMgr.push('CircleDetail', { param: { circleId: id } }), circleId);
  await page.getByText('The first post here could be yours').last().waitFor();
  await page.evaluate(() => G.moduleMgr.push('About'));
  // The post may be added only when the other screen is in front. Then the circle's page can learn
  // of it only by coming back.
  await page.waitForFunction(() => G.moduleMgr.activeScreenName === 'About');
  posts.add(guide, { content: 'Is anybody here?', circleId });
  await page.evaluate(() => G.moduleMgr.goBack());
  await page.getByText('Is anybody here?').last().waitFor();
  await context.close();
});

it('translates the title and the text of a long post, in the feed too', async () => {
  const { posts, accounts } = stage.community.world;
  const content = '<div>火烧云！快看窗外！</div>';
  // The text is markup and the title is plain, and a single press has to translate both.
  posts.add(accounts.get(10002)!, { type: PostType.long, title: '今天的晚霞，分你一半。', content });
  const { page, context } = await stage.enter(undefined, '?packageName=com.vimbo.app');
  await reachTabs(page);
  await page.getByText('Discover').first().click();
  await page.getByRole('tab', { name: 'Latest' }).click();
  const post = page.getByRole('article').filter({ hasText: '今天的晚霞' }).last();
  await post.getByText('See translation').click();
  for (const words of ['Half of tonight’s sunset is yours.', 'The clouds are on fire! Look out of the window!']) {
    await page.getByText(words).last().waitFor();
  }
  await context.close();
});

it('sends no field that the server ignores', () => {
  // The list belongs to the shared stage and fills up with the requests of the tests above, so
  // this check has to stay at the end. Run alone it would have next to nothing to look at.
  expect(stage.community.ignoredFields.list()).toEqual({});
});
