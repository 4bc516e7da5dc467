/*
 * Plays the games in their frames: the partner game "Castle of Riddles", which the app opens over
 * its pages, and the room games, which two users play in a party. Each game page talks with the
 * app around it, so the tests act on three sides: the app's page, the frame inside it and the
 * server's `world`. openBoard prepares a room with two phones, and its `start` seats the guest and
 * begins the game. The stage and its world are shared by the file, so a test first takes its users
 * out of the party that an earlier one may have left them in.
 */
import type { Frame, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { GAMES, type GameHere } from '../server/games/rules';
import { PARTY_GAMES } from '../src/data/config/parties';
import type { ke as Ke } from '../src/framework';
import { askForCode, enterCode, newPhoneNumber } from './support/login';
import { causing, openPhone, openScreen, openStage, press } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

/** The frame of the game's page, once it has loaded. */
async function frameOf(page: Page, path: string): Promise<Frame> {
  // Waits until the iframe exists. The path may also be a whole URL, as long as `src` contains it.
  const element = await page.locator(`iframe[src*="${path}"]`).elementHandle();
  const frame = await element?.contentFrame();
  if (!frame) throw new Error(`No page of ${path}`);
  // A new frame can still be at an empty page, where later queries would be lost.
  await frame.waitForURL(({ href }) => href.includes(path));
  return frame;
}

/** The app ignores a game's request for another page within this time. */
const PAGE_WINDOW_MS = 1500;
/** Sends a request from the game's page to the app. */
const ask = (frame: Frame, event: string, data: object): Promise<unknown> =>
  frame.evaluate(
    ([name, given]) =>
      (globalThis as unknown as { kema: { request(...args: unknown[]): unknown } }).kema.request(name, given),
    [event, data] as const,
  );

it('opens the partner game from the home page, then the app beside it, and returns', async () => {
  const { world } = stage.community;
  const { page, faults } = await stage.enter();
  await press(page, 'Castle of Riddles');
  const game = await frameOf(page, 'games/castle');
  // The questions differ, but the buttons begin with one of these words, so the first that fits
  // will do.
  await game
    .getByRole('button', { name: /^(Do|Is|Are) / })
    .first()
    .click();
  await game
    .getByRole('status')
    .getByText(/(Yes|No)\.$/)
    .waitFor();
  const face = game.getByRole('img', { name: world.guide.nickname });
  // naturalWidth is 0 until a picture has been loaded and decoded, so this tells a portrait from a
  // broken image.
  await expect.poll(() => face.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
  // A press on somebody who talks isn't lost.
  const pressed = await face.elementHandle();
  // Plays the app's part and reports a speaker. If the game drew its list anew for that, the
  // element held above would be cut off from the document and a press on it would go nowhere. So
  // the same element must still be connected and only the class of its parent may change.
  await game.evaluate((userId) => {
    const { kema } = globalThis as unknown as { kema: { ntBridge: { receive(news: object): void } } };
    kema.ntBridge.receive({ type: 'notify', event: 'volChat_onSpeakersChanged', data: { members: [{ userId }] } });
  }, world.guide.id);
  expect(await pressed?.evaluate((one) => [one.isConnected, one.parentElement?.className])).toEqual([true, 'speaks']);

  // Takes the number itself, so it keeps the balance from before the purchase.
  const { dmd } = world.guide.wallet;
  const confirm = page.getByRole('button', { name: 'Confirm purchase' });
  // The game's request is settled only after the confirmation, so it has to be sent before the
  // button is pressed. The result is 1 and the price is 10: a balance of 500 would have to be 490
  // afterwards.
  const bought = await causing(() => confirm.click(), ask(game, 'pay', { id: 1, orderNo: 'first' }));
  expect([bought, world.guide.wallet.dmd]).toEqual([1, dmd - 10]);

  // A page covers the game and its open panel. The back key closes the page first.
  const declined = ask(game, 'pay', { id: 1, orderNo: 'second' }).catch(() => 'declined');
  const buy = page.getByRole('button', { name: 'Confirm purchase' });
  await buy.waitFor();
  await ask(game, 'openUrl', { url: `${stage.url}/pages/agreement`, closeable: true });
  const agreement = page.frameLocator('iframe[src*="agreement"]').getByText('Be kind');
  await agreement.waitFor();
  // Going back in the browser takes the place of the phone's back key.
  await page.goBack();
  await agreement.waitFor({ state: 'detached' });
  // A trial checks that the button could be pressed and isn't covered, but doesn't press it, so
  // nothing is bought.
  await buy.click({ trial: true });
  await page.goBack();
  // Closing the panel makes the request fail. The catch was attached when it was sent, so the
  // failure arrives here as a value.
  expect(await declined).toBe('declined');
  await game
    .getByRole('button', { name: /^(Do|Is|Are) / })
    .first()
    .click();

  await game.getByRole('button', { name: 'Report' }).click();
  const report = page.getByText('What happened?');
  await report.waitFor();
  await page.goBack();
  await report.waitFor({ state: 'detached' });

  // Beside a circle the game is minimised to a ball, but continues. It can open pages only one after the other.
  await page.waitForTimeout(PAGE_WINDOW_MS);
  await game.getByRole('button', { name: 'Circle' }).click();
  // The entry on the home page has the same name, and the ball comes after it in the document.
  const ball = page.getByRole('button', { name: 'Castle of Riddles', exact: true }).last();
  await page.waitForFunction(() => G.isMiniAppFloating === 1);
  const front = () => page.evaluate(() => G.moduleMgr.activeScreenName);
  // Links can be opened and closed beside it as usual.
  await page.evaluate(
    (url) => G.moduleMgr.navigate('CommonWebView', { param: { url } }),
    `${stage.url}/pages/agreement`,
  );
  await page.frameLocator('iframe[src*="agreement"]').getByText('Be kind').waitFor();
  // Gives a screen that wrongly pushes itself to the front the time to do so before the check.
  await page.waitForTimeout(1500);
  expect(await front()).toBe('CommonWebView');
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect.poll(front).toBe('CircleDetail');
  // But nobody can host a party while they play.
  await press(page, 'Party');
  await press(page, 'Host a Party');
  await page.getByText('Unable to perform this operation while in game').waitFor();
  await press(page, 'Back');
  await expect.poll(front).toBe('CircleDetail');
  await press(page, 'Search');
  await expect.poll(front).toBe('Search');
  // A user who may not play now stays on the page.
  await page.evaluate(() => {
    const { getAntiAddictionTime } = G;
    Object.assign(G, { getAntiAddictionTime: () => Object.assign(G, { getAntiAddictionTime }) });
  });
  await ball.click();
  await page.waitForTimeout(1500);
  expect([await front(), await page.evaluate(() => G.isMiniAppFloating)]).toEqual(['Search', 1]);
  await ball.click();
  await expect.poll(front).toBe('MyHome');
  // Two questions have been asked by now, so the number shows that the game went on instead of
  // beginning anew.
  await game.getByText(/[34] questions left/).waitFor();

  // Nor can they enter one from the list of parties: they would be in two rooms at once.
  await game.getByRole('button', { name: 'Circle' }).click();
  await page.waitForFunction(() => G.isMiniAppFloating === 1);
  // Leaves the circle for the home page while the game is still a ball.
  await page.goBack();
  await expect.poll(front).toBe('MyHome');
  await page.getByRole('tab', { name: 'Party', exact: true }).last().click();
  await page.getByText('Sing one for me').last().click();
  await page.getByText('Unable to perform this operation while in game').waitFor();
  expect(await front()).toBe('MyHome');
  // The exit button belongs to the open game, so the ball has to be opened before `exit` is
  // called.
  await ball.click();

  const exit = async () => {
    await page.getByRole('button', { name: 'Exit', exact: true }).click();
    await page.getByText('Exit the game?').waitFor();
    await page.getByText('Confirm', { exact: true }).click();
    await page.locator('iframe').waitFor({ state: 'detached' });
    // The frame disappearing isn't enough: the app's own state has to be reset too, or the next
    // opening would meet a game that counts as open.
    await page.waitForFunction(() => !G.isMiniAppOpen && G.moduleMgr.activeScreenName === 'MyHome');
  };
  await exit();
  // Banners open it as a page.
  await openScreen(page, 'CPage_CMiniApp_139');
  await exit();
  expect(faults).toEqual([]);
});

it('leads a new user, whom an advertisement has sent into the partner game, on to the profile if the game is unreachable', async () => {
  // The user has no account yet, so this opens a bare phone and goes through the login itself.
  const { page, context } = await openPhone(stage.browser, stage.url);
  const code = await askForCode(page, newPhoneNumber());
  // The object has to exist before its functions can be replaced.
  await page.waitForFunction(() => G.UserAcquisitionUtil);
  // Makes the app believe that a game advertisement has brought the user. This and the failing
  // page must be in place before the code is entered, as the login then leads on to the game.
  await page.evaluate(() =>
    Object.assign(G.UserAcquisitionUtil, { isGameUserAcquisition: () => true, getFlowType: () => 'E' }),
  );
  await page.route('**/games/castle*', (route) => route.fulfill({ status: 500 }));
  await enterCode(page, code);
  await page.getByText('Game loading failed').waitFor();
  await page.getByPlaceholder('Please enter the nickname').waitFor();
  await context.close();
});

it('lets a player back into the castle after a lost connection, although their place was given away', async () => {
  const { world } = stage.community;
  const { castle } = world.games;
  const { page } = await stage.enter();
  await press(page, 'Castle of Riddles');
  const game = await frameOf(page, 'games/castle');
  await game.getByRole('button', { name: 'Invite' }).waitFor();
  // The place is given away first and the connection cut after that, so the player comes back to a
  // hall in which they no longer have a place.
  castle.leave(world.guide.id);
  stage.cutLines();
  await game.getByText('The door is stuck').waitFor();
  // Asks the server and not the screen: the player must have been given a place in a hall again.
  // Reconnecting may take a while, hence the longer time.
  await expect.poll(() => castle.hallOf(world.guide.id), { timeout: 30_000 }).toBeDefined();
  await game.getByText('The door is stuck').waitFor({ state: 'detached' });
});

it("leads an invited friend into the player's hall", async () => {
  const { world } = stage.community;
  const friend = [...world.accounts.values()][6]!;
  // A guest who is still in a party would be led back there on entering.
  world.parties.leave(friend.id);
  const host = await stage.enter();
  await press(host.page, 'Castle of Riddles');
  const hall = await frameOf(host.page, 'games/castle');
  // The host must be in the hall before the guest arrives, or there would be nobody to join.
  await hall.getByRole('button', { name: 'Invite' }).waitFor();

  const guest = await stage.enter(friend);
  await guest.page.getByRole('tab', { name: 'Messages' }).waitFor();
  // The conversation is opened first so that it lies under the game. The check of the unread
  // message below depends on that.
  await guest.page.evaluate((uid) => G.openChat(uid), world.guide.uid);
  await guest.page.getByPlaceholder('Write a message').waitFor();
  // The host's id is sent as text in joinValue and decides which hall the guest enters.
  await guest.page.evaluate(
    (joinValue) => G.enter139Game({ appId: '139' }, { joinType: '1', joinValue }),
    `${world.guide.id}`,
  );
  const visit = await frameOf(guest.page, 'games/castle');
  await visit.getByRole('button', { name: world.guide.nickname }).waitFor();
  const question = visit.getByRole('button', { name: /^(Do|Is|Are) / }).first();
  // The words are read before the press, because the list of questions may change with it.
  const asked = await question.innerText();
  await question.click();
  // The question asked on one phone appears on the other under the guest's name, so both are in
  // the same hall.
  await hall.getByRole('status').getByText(`${friend.nickname}: ${asked}`).waitFor();
  // The game covers the conversation, so the guest hasn't read this.
  world.talks.write(world.guide, friend, 'TEXT', 'Ask about the hat!');
  await guest.page.waitForFunction(() => G.redDotMgr.getCtrl('chat')?.data.count === 1);

  await hall.getByRole('button', { name: friend.nickname }).click();
  await host.page.getByText('Wealth Level').waitFor();
  expect([host.faults, guest.faults]).toEqual([[], []]);
});

/** Not a new user who has no profile yet. */
const someGuest = () => [...stage.community.world.accounts.values()].filter(({ sex }) => sex).at(-1)!;
/** The guide's next phone would lead back to the party of the last one. */
function endParty(): void {
  const { parties, guide } = stage.community.world;
  parties.leave(guide.id);
}
/** The guide's room with this game, by default five in a row, and a guest in it. */
async function openBoard(gameType = 4) {
  const { world } = stage.community;
  const guest = someGuest();
  // Both users leave their old parties before the room is opened. Otherwise their phones could end
  // up in another room.
  world.parties.leave(guest.id);
  endParty();
  const room = world.parties.open(world.guide, { name: 'Shall we play?', gameType });
  const enter = async (who: typeof guest) => {
    const phone = await stage.enter(who);
    await phone.page.getByRole('tab', { name: 'Messages' }).waitFor();
    // The answer about the microphone has to be set before the party is entered, because it can be
    // asked for from then on.
    await phone.page.evaluate((id) => {
      if (device) device.answers.requestAudioReject = { audioState: '1' };
      G.enterParty(id);
    }, room.id);
    // Adds the game's frame to the phone, so that a test can act on the app through `page` and on
    // the game through `board`.
    return { ...phone, board: await frameOf(phone.page, 'games/room') };
  };
  const host = await enter(world.guide);
  const other = await enter(guest);
  // The guest takes a seat and reports ready, and only then can the host begin. It can be called
  // again after a game, provided that the guest has lost their seat, as it starts with "Join".
  const start = async () => {
    await press(other.page, 'Join');
    await press(other.page, 'Ready');
    await host.board.getByText('Everybody is ready').waitFor();
    // The host has the first seat without having pressed "Join", the guest the second.
    expect(room.seats.slice(0, 2)).toEqual([world.guide.id, guest.id]);
    await press(host.page, 'Start the game');
    // At first the board ignores presses, as they could be the second of a double press.
    await host.board.locator('.playing').waitFor();
    await host.page.waitForTimeout(600);
  };
  return { room, guest, host, other, start };
}

it.each(Object.keys(GAMES) as GameHere[])('explains %s in Chinese, and begins it with the robot', async (game) => {
  const { type, id, chinese } = PARTY_GAMES[game];
  const { world } = stage.community;
  endParty();
  const room = world.parties.open(world.guide, { name: 'Shall we play?', gameType: type });
  // The code logs the page in without the app around it.
  const code = world.games.admit(world.logins.start(world.guide, 'community'));
  const query = new URLSearchParams({ lang: 'zh', gameId: id, roomId: `${room.id}`, code });
  // Opens the game's page directly and not in a frame, so the test itself has to send what the app
  // would.
  const { page, context, faults } = await openPhone(stage.browser, `${stage.url}/pages/games/room?${query}`);
  // Messages from the app arrive as one JSON text with the name in `API`.
  const call = (API: string, data: object = {}) =>
    page.evaluate((text) => Reflect.get(window, 'receiveMessageFromRN')(text), JSON.stringify({ API, data }));
  const title = page.getByRole('heading', { name: chinese });
  await title.waitFor();
  // The messages follow the course of a real game: enter, lead, be ready, play, end. The page
  // shows the board only once it has been told that the game is being played.
  await call('selfIn', { isIn: true });
  await call('selfCaptain');
  // Games for two or more need the robot as a partner before the player can be ready. Where one is
  // enough, this step is left out.
  if (GAMES[game].fewest > 1) await page.getByRole('button', { name: '和机器人玩' }).click();
  await call('selfReady', { isReady: true });
  await call('selfPlaying', { isPlaying: true });
  await page.locator('.playing').waitFor();
  await call('selfEnd');
  // After the end the page must be back at its explanation, ready for another game.
  await title.waitFor();
  expect(faults).toEqual([]);
  await context.close();
});

it('lets two users of a room play on one board', async () => {
  const { room, guest, host, other, start } = await openBoard();
  await start();

  await host.board.getByText('Your turn').waitFor();
  // Measured once on the host's phone and used for both, which holds as long as the two screens
  // have the same size.
  const { x, y, width } = (await host.board.getByRole('grid').boundingBox())!;
  /** The stone stands where the finger leaves the board, not where it came down. */
  const put = async ({ page, board }: typeof host, column: number, row: number) => {
    await board.getByText('Your turn').waitFor();
    // The middle of a cell on a board of 13 by 13. Cell 6 gives 6.5 / 13, exactly half of the
    // width.
    const placeOf = (at: number) => ((at + 0.5) / 13) * width;
    // Comes down two columns to the right and one row below the goal. For column 6 in row 6 that
    // is column 8 in row 7, so a stone placed at the first touch would spoil the row.
    await page.mouse.move(x + placeOf(column + 2), y + placeOf(row + 1));
    await page.mouse.down();
    await page.mouse.move(x + placeOf(column), y + placeOf(row));
    await page.mouse.up();
  };
  await press(host.page, 'Game play');
  const dice = host.page.getByText('Roll the dice');
  await dice.waitFor();
  // Each player places four stones, the host in row 6 and the guest in row 7, from column 3 to 6.
  // `put` waits for its player's turn, which keeps the two in step.
  for (const column of [3, 4, 5, 6]) {
    await put(host, column, 6);
    // A touch on the board closes the menu, too.
    await dice.waitFor({ state: 'detached' });
    await put(other, column, 7);
  }
  // A short interruption of the connection doesn't end the game.
  await host.page.evaluate(() => G.imMgr?.ws.close());
  await host.page.waitForFunction(() => G.imMgr?.ws.connected);
  // Leaves time for the game to be ended by the interruption, if it were.
  await host.page.waitForTimeout(1500);
  // The last stone is placed with the keyboard, which starts in the middle.
  await host.board.getByText('Your turn').waitFor();
  // From the middle, column 6 in row 6, one step to the right is column 7. With columns 3 to 6
  // that makes five in a row.
  await host.board.getByRole('grid').press('ArrowRight');
  await host.board.getByRole('grid').press('Enter');
  // The result has to appear twice, on the guest's board and among the messages of the room.
  await other.board.getByText('林小满 wins!').waitFor();
  await other.page.getByText('林小满 has won the game!').waitFor();
  // While the players are still looking at the result, others can already join.
  await expect.poll(() => room.gameTypeStatus).toBe(1);
  await host.board.getByRole('button', { name: 'Play again' }).click();
  await other.board.getByRole('button', { name: 'Play again' }).click();
  await host.page.getByRole('button', { name: 'Start the game' }).waitFor();

  // After a change of the game everybody has to take a seat again.
  await press(host.page, 'Switch Party Gameplay');
  await host.page.getByRole('radio', { name: 'Draw & Guess' }).click();
  // Seeing "Join" again shows that the guest has lost the seat from the last game.
  await other.page.getByRole('button', { name: 'Join', exact: true }).waitFor();
  // Somebody takes the same seat at that moment, so the player gets the next one.
  room.seats[1] = 10005;
  await press(other.page, 'Join');
  await other.page.getByRole('button', { name: 'Ready', exact: true }).waitFor();
  // Seats 1 and 2: the newcomer keeps the one they took, and the guest has moved on to the next.
  expect(room.seats.slice(1, 3)).toEqual([10005, guest.id]);
  expect([...host.faults, ...other.faults]).toEqual([]);
});

it('opens games whose pages are on another host than the app', async () => {
  // Both names lead to the same server, but for the browser they are different origins, so the app
  // can't reach into the game's page directly.
  const elsewhere = stage.url.replace('localhost', '127.0.0.1');
  endParty();
  const { page, faults } = await stage.enter();
  // Only the address of the game is rewritten. The app itself stays where it was.
  await page.route('**/game/ma/findByAppId', async (route) => {
    const reply = await route.fetch();
    await route.fulfill({ body: (await reply.text()).replaceAll(stage.url, elsewhere) });
  });
  await press(page, 'Castle of Riddles');
  const hall = await frameOf(page, `${elsewhere}/pages/games/castle`);
  const question = hall.getByRole('button', { name: /^(Do|Is|Are) / });
  await question.first().click();
  const answer = hall.getByRole('status').getByText(/(Yes|No)\.$/);
  await answer.waitFor();
  await page.getByRole('button', { name: 'Exit', exact: true }).click();
  await page.getByText('Confirm', { exact: true }).click();
  await page.locator('iframe').waitFor({ state: 'detached' });

  // The games of a party take their address from this setting and not from the answer changed
  // above, so it has to be moved as well, before the room is entered.
  await page.evaluate(
    (pages) => {
      const { ke } = globalThis as unknown as { ke: typeof Ke };
      Object.assign(ke.host().deployment.servers, { pages });
    },
    `${new URL(elsewhere).host}/pages`,
  );
  const { parties, guide } = stage.community.world;
  const room = parties.open(guide, { name: 'Shall we play?', gameType: 4 });
  // A page that says nothing is no game.
  await page.route('**/games/room?*', (route) => route.fulfill({ contentType: 'text/html', body: 'Hello' }));
  await page.evaluate((id) => G.enterParty(id), room.id);
  await page.getByText('The game could not be loaded').waitFor();
  // From here on the real page can be loaded again, but the app has no reason yet to try.
  await page.unrouteAll();
  // News that the network is back makes the app load the game again, without the user leaving the
  // party.
  await page.evaluate(() => (globalThis as unknown as { ke: typeof Ke }).ke.send('NETWORK_CHANGE', true));
  await page.getByRole('button', { name: 'Start the game' }).waitFor();
  expect(faults).toEqual([]);
});

it('keeps a player in the game who moves while offline, and loads the game again when it is reachable', async () => {
  const { room, host, other, start } = await openBoard();
  await start();
  // A click hits the middle of the grid, which is a free cell on a new board.
  const move = () => host.board.getByRole('grid').click();
  await host.board.getByText('Your turn').waitFor();
  await host.context.setOffline(true);
  await move();
  // The connection stays away long enough for the move to be tried and to fail.
  await host.page.waitForTimeout(1000);
  await host.context.setOffline(false);
  // The stone arrives later.
  await other.board.getByText('Your turn').waitFor();

  // A lost answer to the game's login alone isn't noticed.
  await other.page.route('**/sudInfo/login', (route) => route.abort(), { times: 1 });
  // The page of the game is blocked as well, so that the failure shows.
  await other.page.route('**/games/room?*', (route) => route.abort());
  await press(other.page, 'Back');
  // The party was only minimised, so a press on its name leads back into it.
  await other.page.getByRole('button', { name: room.name, exact: true }).last().click();
  await other.page.getByText('The game could not be loaded').waitFor();
  // The blocks must be gone before the connection is closed, since the app loads the game again on
  // reconnecting.
  await other.page.unrouteAll();
  await other.page.evaluate(() => G.imMgr?.ws.close());
  // It is still the guest's turn, so the game went on and their place was kept.
  await (await frameOf(other.page, 'games/room')).getByText('Your turn').waitFor();
});

it('keeps what has been drawn when its drawer chooses another colour, until they clear it', async () => {
  const { room, guest, host, other, start } = await openBoard(2);
  await start();
  const canvas = host.board.locator('canvas');
  const { x, y } = (await canvas.boundingBox())!;
  const paint = async () => {
    await host.page.mouse.move(x + 50, y + 50);
    await host.page.mouse.down();
    await host.page.mouse.move(x + 150, y + 50, { steps: 5 });
    await host.page.mouse.up();
  };
  await paint();
  // A pixel has four bytes, red, green, blue and alpha, so bytes 3, 7, 11 and so on hold the
  // alpha. Counting those above 0 gives the number of painted pixels, whatever their colour.
  const countInk = ({ board }: typeof host) =>
    board.locator('canvas').evaluate((view: HTMLCanvasElement) => {
      const { data } = view.getContext('2d')!.getImageData(0, 0, view.width, view.height);
      return data.filter((value, at) => at % 4 === 3 && value > 0).length;
    });
  await expect.poll(() => countInk(other)).toBeGreaterThan(0);
  // Kept as the measure for the line that is drawn with two fingers below.
  const inkOfLine = await countInk(other);
  await host.board.getByRole('button', { name: 'Red' }).click();
  // Read once without polling: the drawing must not vanish even for a moment on the drawer's own
  // canvas.
  expect(await countInk(host)).toBeGreaterThan(0);
  // The whole button can be pressed, although the banner is near its lower edge.
  const clear = (await host.board.getByRole('button', { name: 'Clear' }).boundingBox())!;
  // Four pixels above the lower edge, where a banner lying over the button would catch the tap.
  await host.page.touchscreen.tap(clear.x + clear.width / 2, clear.y + clear.height - 4);
  await expect.poll(() => countInk(other)).toBe(0);

  // A thumb that rests on the canvas draws only a dot, and a line counts also when a call takes the finger away.
  const hand = await host.context.newCDPSession(host.page);
  // Each event lists the fingers that are on the screen, and the position in the list becomes the
  // finger's id. So the thumb has to stay first for as long as it rests.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchCancel', ...points: [number, number][]) =>
    hand.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: points.map(([right, down], id) => ({ x: x + right, y: y + down, id })),
    });
  await touch('touchStart', [20, 200]);
  await touch('touchStart', [20, 200], [50, 50]);
  // The thumb trembles between 20 and 21 while the other finger goes from 50 to 150, the same way
  // as in `paint`.
  for (const step of [1, 2, 3, 4, 5]) await touch('touchMove', [20 + (step % 2), 200], [50 + 20 * step, 50]);
  await touch('touchCancel');
  // The other phone must show nearly the whole line, at least nine tenths of its ink. The upper
  // limit leaves room for the thumb's dot, but not for a second line from the thumb to the finger.
  await expect.poll(() => countInk(other)).toBeGreaterThan(0.9 * inkOfLine);
  expect(await countInk(other)).toBeLessThan(1.5 * inkOfLine);
  await host.board.getByRole('button', { name: 'Clear' }).click();
  await expect.poll(() => countInk(other)).toBe(0);

  // What is drawn while offline arrives later.
  await host.context.setOffline(true);
  await paint();
  await host.context.setOffline(false);
  await expect.poll(() => countInk(other)).toBeGreaterThan(0);

  // Whoever leaves with more points doesn't stand above the winner, whose crown covers no words.
  await other.board.getByPlaceholder('What is it?').fill((await host.board.locator('#said mark').textContent())!);
  // The word came from the host's own board, so the guess is right and earns the guest points
  // before they leave.
  await other.board.getByRole('button', { name: 'Send' }).click();
  const { parties } = stage.community.world;
  // Standing up ends the game. The change is made directly in the world, so the phones have to be
  // told of it with announceState.
  parties.standUp(room, guest.id);
  parties.announceState(room);
  const winner = other.board.locator('.place1');
  // While the steps are still moving, the measured boxes would be wrong.
  await winner.evaluate((step) => Promise.all(step.getAnimations().map(({ finished }) => finished)));
  const crown = (await winner.locator('.crown').boundingBox())!;
  const words = (await other.board.getByText(/ wins!$/).boundingBox())!;
  // The crown has to begin below the words, with three pixels of tolerance: if these end at 100,
  // it must start beyond 97.
  expect(crown.y).toBeGreaterThan(words.y + words.height - 3);
});

it('frees the place of a player who has left their seat or the room, and lets everybody start again', async () => {
  const { room, guest, host, other, start } = await openBoard();
  // The guest leaves a seat before any game has begun. On coming back they have to press "Join"
  // again, which works only if the place was freed.
  await press(other.page, 'Join');
  await other.page.getByRole('button', { name: 'Ready', exact: true }).waitFor();
  await press(other.page, 'Back');
  await press(other.page, 'Confirm');
  await press(other.page, room.name);
  await press(other.page, 'Join');
  await other.page.getByRole('button', { name: 'Ready', exact: true }).waitFor();
  // Nobody is asked twice a day, so they learn it afterwards.
  await press(other.page, 'Back');
  await other.page.getByText('You have lost your seat').waitFor();
  await press(other.page, room.name);
  await press(other.page, 'Join');
  // This time the host removes the guest. `start` then begins with "Join", so it would get stuck
  // if the seat were still taken.
  await press(host.page, 'Luna');
  await press(host.page, 'Off the seat');
  await start();
  // The same during a game, which ends without a winner.
  await press(host.page, 'Luna');
  await press(host.page, 'Off the seat');
  await host.board.getByText('Waiting for somebody to play with').waitFor();
  // The guest neither left nor lost of their own accord, so the room must report neither a
  // departure nor a winner.
  expect(await host.page.getByText(/Luna (left|has)|has won/).count()).toBe(0);
  await start();
  // Either player may begin, so both texts are accepted.
  await host.board.getByText(/Your turn|is thinking/).waitFor();
  await expect.poll(() => room.gameTypeStatus).toBe(2);

  // A player who has minimised the party finds the running game or its result when they come back.
  const comeBack = async () => {
    // The minimised party can be pressed under the room's name. The game's frame is created anew,
    // so callers must use the one returned here and not `host.board`.
    await press(host.page, room.name);
    return frameOf(host.page, 'games/room');
  };
  await press(host.page, 'Back');
  // The running game has to outlast an absence of several seconds.
  await host.page.waitForTimeout(7000);
  const board = await comeBack();
  await board.getByText(/Your turn|is thinking/).waitFor();
  await press(host.page, 'Back');
  // The old frame must be gone first, or `comeBack` could return it instead of the new one.
  await host.page.locator('iframe').waitFor({ state: 'detached' });
  // The guest leaves while the host is away, so the host learns of the victory only on return.
  stage.community.world.parties.leave(guest.id);
  const result = await comeBack();
  await result.getByText('You win!').waitFor();
  // As long as the result is open, no new game may be offered. "Close" brings the button back.
  expect(await host.page.getByRole('button', { name: 'Start the game' }).count()).toBe(0);
  await result.getByRole('button', { name: 'Close' }).click();
  await host.page.getByRole('button', { name: 'Start the game' }).waitFor();
  expect([...host.faults, ...other.faults]).toEqual([]);
});

it('seats a user who chooses a game on the home page in a party that plays it', async () => {
  const { parties } = stage.community.world;
  const user = someGuest();
  // A user who is still in a party couldn't be given a seat in another.
  parties.leave(user.id);
  const { page, faults } = await stage.enter(user);
  await page.getByRole('tab', { name: 'Home' }).waitFor();
  // Set before the press, because choosing a game leads directly into a party.
  await page.evaluate(() => {
    if (device) device.answers.requestAudioReject = { audioState: '1' };
  });
  await press(page, 'Five in a Row');
  // "Ready" without a press on "Join" before it means that the user already has a seat.
  await page.getByRole('button', { name: 'Ready', exact: true }).waitFor();
  // Exactly two seats are expected: somebody is on the first one and the user on the second. Who
  // the other is doesn't matter.
  expect(parties.withUser(user.id)).toMatchObject({ gameType: 4, seats: [expect.any(Number), user.id] });
  expect(faults).toEqual([]);
});
