/*
 * Tests the party games and the castle, mostly by sending the same acts as their pages and
 * comparing the states that come back. Some tests drive a table, a drawing or a hall directly with
 * made-up ids; others build a whole world, because they need logins, parties, friends or blocked
 * players. States are pushed to a callback, so the tests keep the latest one in a variable and
 * read it after an act. Tests that depend on time or chance replace the timers or Math.random and
 * restore them at their end, since the tests after them run in the same process.
 */
import { createCipheriv, createHash } from 'node:crypto';
import { EventEmitter } from 'node:events';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import { expect, it, vi } from 'vitest';
import { PARTY_GAMES } from '../../src/data/config/parties';
import { ownProfile } from '../community/accountRecords';
import { EVERYBODY } from '../community/reader';
import type { Words } from '../community/words';
import { type Account, World } from '../community/world';
import { Drawing } from './drawing/rules';
import { SIZE } from './fiveInARow/rules';
import { Hall } from './Hall';
import { GAMES, type GameHere } from './rules';
import { REFUSED, Table } from './Table';

const [ANNA, BEN] = [1, 2];
/**
 * Covers just the fields that these tests read. States are cast to it, so the compiler does not
 * notice when a table sends something else.
 */
interface State {
  me: number;
  seats: { id: number }[];
  winners?: number[];
  game?: { stones: number[]; turn: number; word: Words<string>; drawer: number; points: Record<string, number> };
}

/** A table with two people, both ready. */
function sitDown(game: GameHere) {
  const table = new Table(game);
  const seen = new Map<number, State>();
  const act = (id: number, action: string, data = {}) => table.act(id, `Player ${id}`, { act: action, ...data });
  for (const id of [ANNA, BEN]) {
    // Each message is laid over the earlier ones, so a message with part of the state keeps the
    // rest. A field that is sent as undefined does overwrite the old value.
    table.watch(id, (state) => seen.set(id, { ...seen.get(id), ...(state as State) }));
    // This takes a seat and no more. Tests that need a running game still send 'ready' for both
    // and then 'start'.
    act(id, 'in', { isOn: true });
  }
  return { table, act, see: (id = ANNA) => seen.get(id) as State };
}

/** What the page of a game reports. */
async function actOn(games: World['games'], act: object): Promise<void> {
  // Stands in for the server's response. writeHead returns the object itself so that calls can be
  // chained, and the answer is thrown away, so a refused act shows only in what the game does
  // afterwards.
  const answer = { req: { headers: {} }, removeHeader() {}, writeHead: () => answer, end() {} };
  await games.serve(
    'room/act',
    new URL('http://games'),
    Readable.from([Buffer.from(JSON.stringify(act))]) as never,
    answer as never,
  );
}

// The cases come from GAMES itself, so a game that is added there is checked without a change
// here.
it.each(Object.keys(GAMES))('%s has a page, and all its words in both languages', async (game) => {
  const missing = ['page.js', 'words.js'].filter((file) => !existsSync(join(import.meta.dirname, game, file)));
  expect(missing, `The page in server/games/${game} needs these files`).toEqual([]);
  const { WORDS } = await import(`./${game}/words.js`);
  const page = readFileSync(join(import.meta.dirname, game, 'page.js'), 'utf8');
  // Collects the names that the page reads from its words. The lookbehind skips a path:
  // "words.start" yields "start", but "./words.js" does not yield "js".
  const said = [...page.matchAll(/(?<!\/)\bwords\.(\w+)/g)].map(([, name = '']) => name);
  // Joins the names used by the page with the keys of both languages. A word that exists in
  // English alone is thus reported as lacking in "zh", even if the page never uses it.
  const names = new Set(['rules', ...said, ...['en', 'zh'].flatMap((language) => Object.keys(WORDS[language] ?? {}))]);
  const unsaid = ['en', 'zh'].flatMap((language) =>
    [...names].filter((name) => !WORDS[language]?.[name]).map((name) => `${name} (${language})`),
  );
  expect(unsaid, `server/games/${game}/words.js lacks`).toEqual([]);
});
it('tells all games apart', () => {
  const games = Object.values(PARTY_GAMES);
  // A set drops equal values, so it is smaller than the list of games as soon as two rows share a
  // value in that field.
  const same = (['type', 'id', 'pictures'] as const).filter(
    (field) => new Set(games.map((game) => game[field])).size < games.length,
  );
  expect(same, 'Two rows of PARTY_GAMES share this').toEqual([]);
});

it('lets two people play five in a row, taking turns', () => {
  const { act, see } = sitDown('fiveInARow');
  act(ANNA, 'captain');
  // Ben is refused because Anna is the captain, and Anna because nobody is ready yet. An act that
  // succeeds returns undefined, as the next start shows.
  expect([act(BEN, 'start'), act(ANNA, 'start')]).toEqual([REFUSED.notCaptain, REFUSED.unready]);
  for (const id of [ANNA, BEN]) act(id, 'ready', { isOn: true });
  expect(act(ANNA, 'start')).toBeUndefined();

  // The board is one list, row after row: column 3 of row 1 is the cell SIZE + 3.
  const put = (id: number, x: number, y: number) => act(id, 'move', { at: y * SIZE + x });
  // Anna has the first turn, so this stone of Ben's must be ignored and the board stay empty.
  put(BEN, 0, 0);
  expect(see().game?.stones.every((stone) => !stone)).toBe(true);
  // A row must not continue at the other edge of the board.
  for (const [x, y] of [
    [SIZE - 2, 0],
    [SIZE - 1, 0],
    [0, 1],
    [1, 1],
    [2, 1],
  ] as const) {
    // Anna's cells are SIZE - 2 to SIZE + 2, five neighbours in the list that lie on two rows. A
    // search that compared cell numbers alone would see a win here. Ben's stones repeat the
    // pattern five rows below.
    put(ANNA, x, y);
    put(BEN, x, y + 5);
  }
  expect(see().winners).toBeUndefined();
  // Together with columns 0 to 2 of row 1, columns 3 and 4 make a real row of five. Ben's stone at
  // 9, 9 just uses up his turn in between.
  put(ANNA, 3, 1);
  put(BEN, 9, 9);
  put(ANNA, 4, 1);
  expect(see(BEN).winners).toEqual([ANNA]);
});

it('starts by itself once everybody is ready if its host is gone, and lets the other player begin', () => {
  let isHosted = true;
  // Without robots, calls or an end callback; Anna owns the room. The table asks the last function
  // whether the host is there, so the test can change the answer later through the variable.
  const table = new Table('fiveInARow', [], undefined, undefined, ANNA, () => isHosted);
  let state: State | undefined;
  table.watch(ANNA, (news) => (state = news as State));
  const all = (act: string) => [ANNA, BEN].map((id) => table.act(id, '', { act, isOn: true }));
  all('in');
  all('ready');
  expect(state?.game).toBeUndefined();
  isHosted = false;
  // Changing the variable tells the table nothing. goOn makes it look again, and as both players
  // are ready, the game starts without a 'start'.
  table.goOn();
  expect(state?.game?.turn).toBe(ANNA);
  table.act(ANNA, '', { act: 'end' });
  table.close();
  all('ready');
  // Anna began the first game, so the second one begins with Ben.
  expect(state?.game?.turn).toBe(BEN);
});

it('gives nobody the win for removing the other player, but for waiting until their time is up', () => {
  vi.useFakeTimers();
  const { table, act, see } = sitDown('fiveInARow');
  const start = () => {
    // Ben has lost his seat before the second start, so both sit down and report ready again.
    for (const id of [ANNA, BEN]) act(id, 'in', { isOn: true });
    for (const id of [ANNA, BEN]) act(id, 'ready', { isOn: true });
    act(ANNA, 'start');
  };
  start();
  // With true, Ben is taken out by somebody else. The game then ends without winners, unlike when
  // a player leaves by choice.
  table.leave(BEN, true);
  expect(see()).toMatchObject({ game: undefined, winners: undefined, removed: [BEN] });
  start();
  const idle = see().game?.turn;
  // A turn lasts one minute: after 59 seconds nothing is decided, and one second later the player
  // who did not move has lost.
  vi.advanceTimersByTime(59_000);
  expect(see().winners).toBeUndefined();
  vi.advanceTimersByTime(1000);
  expect(see().winners).toEqual([ANNA, BEN].filter((id) => id !== idle));
  // A timer that is left over could still act on a game that has ended.
  expect(vi.getTimerCount()).toBe(0);
  vi.useRealTimers();
});

it("notifies players who aren't watching that it is their turn", () => {
  const called: number[] = [];
  const table = new Table('fiveInARow', [], (id) => called.push(id));
  table.watch(ANNA, () => {});
  const look = () => table.watch(BEN, () => {});
  // Watching returns the function that stops it, and calling that is how Ben looks away.
  const lookAway = look();
  for (const act of ['in', 'ready']) for (const id of [ANNA, BEN]) table.act(id, '', { act, isOn: true });
  table.act(ANNA, '', { act: 'start' });
  const put = (id: number, at: number) => table.act(id, '', { act: 'move', at } as object);
  lookAway();
  put(ANNA, 0);
  look();
  put(BEN, 1);
  put(ANNA, 2);
  // Anna's first stone makes it Ben's turn while he looks away, which is the one call. Ben's stone
  // passes the turn to Anna, who watches, and her second stone finds Ben watching again.
  expect(called).toEqual([BEN]);
});

it('lets the remaining player win when the other leaves', () => {
  const { table, act, see } = sitDown('fiveInARow');
  for (const id of [ANNA, BEN]) act(id, 'ready', { isOn: true });
  act(ANNA, 'start');
  table.leave(ANNA);
  expect(see(BEN).winners).toEqual([BEN]);
});

// The columns are the case, whether the phone connects again in time, and whether the player's
// page was closed before the connection was lost.
it.each([
  ['keeps the place of a player who is back', true, false],
  ['lets the other one win if a player is not back', false, false],
  ['keeps the place of a player who had put the party away and is back', true, true],
  ['lets the other one win if a player who had put the party away is not back', false, true],
])('%s half a minute after their network was gone, which no page tells', async (_case, isBack, wasAway) => {
  vi.useFakeTimers();
  const world = new World();
  const { games, logins, parties } = world;
  const [anna, ben] = ['Anna', 'Ben'].map((nickname) => world.createAccount({ nickname }));
  const party = parties.open(anna!, { gameType: PARTY_GAMES.fiveInARow.type });
  parties.enter(party.id, ben!);
  const connected = new Set<string>();
  // Replaces the world's own check, so that the test decides which phones are connected by filling
  // and emptying the set.
  world.isConnected = (_id, login = '') => connected.has(login);
  const sitDownWith = async (player: Account) => {
    const login = logins.start(player, 'community');
    connected.add(login);
    parties.noteVisit(party, player, login);
    const given = { code: games.admit(login), roomId: String(party.id) };
    // A page that can be closed. Like a real response it emits 'close' when destroyed, and that
    // event makes the games stop watching and begin the time to come back.
    const page = Object.assign(new EventEmitter(), { writeHead() {}, write() {}, destroy: () => page.emit('close') });
    const url = new URL(`http://games/?${new URLSearchParams(given)}`);
    await games.serve('room/live', url, {} as never, page as never);
    return { login, page, act: (act: object) => actOn(games, { ...given, ...act }) };
  };
  const [one, two] = [await sitDownWith(anna!), await sitDownWith(ben!)];
  for (const { act } of [one, two]) for (const name of ['in', 'ready']) await act({ act: name, isOn: true });
  await one.act({ act: 'start' });
  if (wasAway) two.page.destroy();
  // If Ben has put the party away, his closed page gives him until second 30. The connection is
  // lost at second 25, which starts another 30 seconds that end at second 55.
  vi.advanceTimersByTime(25_000);
  connected.delete(two.login);
  games.miss(two.login, false);
  vi.advanceTimersByTime(20_000);
  // This is second 45. The time of the closed page is over, but the place is kept because the
  // phone is still awaited.
  expect(games.isPlaying(party)).toBe(true);
  if (isBack) connected.add(two.login);
  // This goes to second 56, past the check at second 55. A connected phone changes nothing there.
  // Otherwise an open page is destroyed and the place freed by a timer without delay, for which
  // the last second leaves room; a player without a page is released directly.
  vi.advanceTimersByTime(11_000);
  expect(games.isPlaying(party)).toBe(isBack);
  vi.useRealTimers();
});

it('lets the remaining player win when the one with more points leaves', () => {
  const { table, act, see } = sitDown('drawing');
  for (const id of [ANNA, BEN]) act(id, 'ready', { isOn: true });
  act(ANNA, 'start');
  // Anna draws first and so sees the word; the test reads it from her state to let Ben guess
  // right.
  act(BEN, 'move', { guess: see(ANNA).game?.word.en });
  // Ben has 10 points and Anna 5. His points go with him when he leaves by choice, so he cannot
  // win from outside.
  table.leave(BEN);
  expect(see(ANNA).winners).toEqual([ANNA]);
  expect(see(ANNA).game?.points).toEqual({ [ANNA]: 5 });
});

it('lets a guest take the place of the robot that stands in for them', () => {
  const { act, see } = sitDown('fiveInARow');
  act(BEN, 'in', { isOn: false });
  act(ANNA, 'robot');
  expect(see().seats).toHaveLength(2);
  // The robot gives up its seat, so there are still two seats taken and Ben is not refused.
  expect(act(BEN, 'in', { isOn: true })).toBeUndefined();
  expect(see().seats.map(({ id }) => id)).toEqual([ANNA, BEN]);
});

it('keeps the points of a player who was removed from the party, so that their remover does not win', () => {
  const { table, act, see } = sitDown('drawing');
  const CLEO = 3;
  act(CLEO, 'in', { isOn: true });
  for (const id of [ANNA, BEN, CLEO]) act(id, 'ready', { isOn: true });
  // The timers are replaced before the start, so that those of the game itself follow the test's
  // clock.
  vi.useFakeTimers();
  act(ANNA, 'start');
  act(BEN, 'move', { guess: see().game?.word.en });
  table.leave(BEN, true);
  // Long enough for the remaining turns to run out without another guess. Ben's 10 points stay the
  // highest, although he is gone.
  vi.advanceTimersByTime(10 * 60_000);
  expect(see().winners).toEqual([BEN]);
  vi.useRealTimers();
});

// For each word, the first list must be accepted and the second refused. Plurals, spaces, dots and
// whole sentences are fine, but not a longer word that contains the right one: "cats" counts for
// "cat", while "catch" and "熊猫" do not.
it.each([
  ['key', ['Keys?'], ['monkey']],
  ['snowman', ['two snow men'], ['snow', 'a man']],
  ['flower', ['是花吗？', '一朵花', 'f l o w e r'], ['我花了三块钱']],
  ['cat', ['猫', '是只猫', 'cats', 'c.a.t'], ['熊猫', 'catch']],
  ['whale', ['一头鲸鱼', 'whale'], ['鱼']],
  ['fish', ['小鱼'], ['章鱼', '鲸鱼']],
] as const)('tells guesses of "%s" from other words, also when they arrive together', (thing, right, wrong) => {
  /** Chance chooses what is drawn. */
  const begin = (): Drawing => {
    const game = new Drawing(
      [ANNA, BEN].map((id) => ({ id, name: '', isReady: true })),
      () => {},
    );
    // Anna draws, so her view holds the real word. With another word the game is left and a new
    // one begun, until chance brings the wanted one.
    if ((game.view(ANNA) as NonNullable<State['game']>).word.en === thing) return game;
    game.leave(BEN);
    return begin();
  };
  for (const guess of right) {
    const game = begin();
    // The wrong guesses go first, in the same game and without a pause, so they must neither count
    // nor keep the right one from counting.
    const isRight = [...wrong, guess].map((text) => game.move(BEN, { guess: text }));
    expect(isRight, guess).toEqual([...wrong.map(() => false), true]);
    game.leave(BEN);
  }
});

it('shows the word only to the player who draws it, until it is guessed', () => {
  const { table, act, see } = sitDown('drawing');
  for (const id of [ANNA, BEN]) act(id, 'ready', { isOn: true });
  act(ANNA, 'start');
  const word = see(ANNA).game?.word ?? { en: '', zh: '' };
  // The places of the letters are still shown: "cat" becomes three underscores and "猫" one.
  expect(see(BEN).game?.word).toEqual({ en: '_'.repeat(word.en.length), zh: '_'.repeat(word.zh.length) });
  // The one who draws names the word, which must earn nothing; the points at the end show this.
  act(ANNA, 'move', { guess: word.en });
  const guess = `Is it a ${word.en.toUpperCase()}?`;
  // Moves each letter to its full-width form, as Chinese keyboards can type it: "a" is 0x61 and
  // becomes 0xff41.
  const wide = [...word.en].map((letter) => String.fromCharCode(letter.charCodeAt(0) + 0xfee0)).join('');
  // The guess is hidden from the chat as well.
  expect([guess, wide, 'Is it a thing?'].map((text) => table.isTold(text))).toEqual([true, true, false]);
  act(BEN, 'move', { guess });
  // Ben was the last who had to guess, so the same sentence gives nothing away any more.
  expect(table.isTold(guess)).toBe(false);
  expect(see(BEN).game).toMatchObject({ word, points: { [ANNA]: 5, [BEN]: 10 } });
});

it('tells nobody the whole drawing again for a wrong guess or a line too many', () => {
  const { table, act } = sitDown('drawing');
  for (const id of [ANNA, BEN]) act(id, 'ready', { isOn: true });
  act(ANNA, 'start');
  const told: object[] = [];
  table.watch(ANNA, (state) => told.push(state));
  const stroke = ['#262238', ...Array(398).fill(1)];
  for (let count = 0; count < 110; count++) act(ANNA, 'move', { stroke });
  act(BEN, 'move', { guess: 'nothing' });
  // One state on watching and one for each of the first 100 lines. The ten lines beyond that and
  // the wrong guess send nothing to Anna.
  expect(told).toHaveLength(101);
});

it('continues when all remaining players have guessed, and gives more points for a fast guess', () => {
  vi.useFakeTimers();
  const { table, act, see } = sitDown('drawing');
  const [CLEO, DAN] = [3, 4];
  for (const id of [CLEO, DAN]) act(id, 'in', { isOn: true });
  for (const id of [ANNA, BEN, CLEO, DAN]) act(id, 'ready', { isOn: true });
  act(ANNA, 'start');
  const word = see(ANNA).game?.word;
  act(BEN, 'move', { guess: word?.en });
  vi.advanceTimersByTime(60_000);
  // A right guess within a Chinese sentence, a minute after Ben's. It brings 4 points instead of
  // 10, and the turn goes on because Dan has not guessed.
  act(CLEO, 'move', { guess: `是${word?.zh}吗？` });
  expect(see().game).toMatchObject({ points: { [BEN]: 10, [CLEO]: 4 }, isPause: false });
  // Dan was the last one still guessing, so his leaving must end the turn as a right guess would.
  table.leave(DAN);
  expect(see().game).toMatchObject({ isPause: true });

  // The next one to draw is Ben. A guess that comes right after another is worth less.
  vi.advanceTimersByTime(5000);
  const next = see(BEN).game?.word.en;
  for (const id of [ANNA, CLEO]) act(id, 'move', { guess: next });
  // Anna has 5 points for each of the two guesses of her drawing and 10 for being first now, which
  // makes 20. Cleo had 4 and gets 9 as the second, which makes 13.
  expect(see().game).toMatchObject({ points: { [ANNA]: 20, [CLEO]: 13 } });
  vi.advanceTimersByTime(5000);
  // Cleo leaves while she is drawing, and nobody else is shown as the one who draws.
  expect(see().game?.drawer).toBe(CLEO);
  table.leave(CLEO);
  expect(see().game?.drawer).toBeUndefined();
  vi.useRealTimers();
});

it('lets simulated players play with a guest who is alone', () => {
  vi.useFakeTimers();
  const random = vi.spyOn(Math, 'random').mockReturnValue(0.9);
  // Two robots and no owner, as for a party whose owner is simulated. The game then begins as soon
  // as Anna is ready, without a 'start'.
  const table = new Table('drawing', [
    { id: 7, name: 'Mia' },
    { id: 8, name: 'Leo' },
  ]);
  let state = {} as State;
  table.watch(ANNA, (now) => {
    state = { ...state, ...now };
  });
  const act = (action: string, data = {}) => table.act(ANNA, 'Anna', { act: action, ...data });
  act('in', { isOn: true });
  act('ready', { isOn: true });
  expect(state.game?.drawer).toBe(7);
  vi.advanceTimersByTime(10_000);
  expect(state).toHaveProperty('change.stroke');

  // Both robots have drawn; they can also guess what the guest draws.
  vi.advanceTimersByTime(150_000);
  expect(state.game?.drawer).toBe(ANNA);
  // Chance now gives its lowest value, with which four lines and two seconds are enough for robot
  // 7 to guess right.
  random.mockReturnValue(0);
  for (let line = 0; line < 4; line++) act('move', { stroke: ['#262238', 1, 1, line, 9] });
  vi.advanceTimersByTime(2000);
  expect(state.game?.points).toHaveProperty('7', 10);

  table.leave(ANNA);
  act('in', { isOn: true });
  act('ready', { isOn: true });
  // The points of the game that Anna left must not carry over into the new one.
  expect(state.game?.points).toEqual({});
  table.leave(ANNA);
  // Without a guest the robots must stop, or their timers would run on at an empty table.
  expect(vi.getTimerCount()).toBe(0);
  random.mockRestore();
  vi.useRealTimers();
});

it('lets the robot guess a simple drawing in the end', () => {
  vi.useFakeTimers();
  const random = vi.spyOn(Math, 'random').mockReturnValue(0);
  const table = new Table('drawing');
  let state = {} as State;
  table.watch(ANNA, (now) => {
    state = { ...state, ...now };
  });
  const act = (name: string, data = {}) => table.act(ANNA, 'Anna', { act: name, isOn: true, ...data });
  for (const name of ['in', 'robot', 'ready', 'start']) act(name);
  act('move', { stroke: ['#262238', 1, 1, 300, 9] });
  // A single line is little to go by, so after 30 seconds the robot has not guessed. Ten seconds
  // later it has, and Anna gets the 5 points of the one who draws.
  vi.advanceTimersByTime(30_000);
  expect(state.game?.points).toEqual({});
  vi.advanceTimersByTime(10_000);
  expect(state.game?.points).toHaveProperty(`${ANNA}`, 5);
  // Otherwise the robot would go on drawing in the next game.
  for (const name of ['captain', 'end']) act(name);
  expect([state.game, vi.getTimerCount()]).toEqual([undefined, 0]);
  random.mockRestore();
  vi.useRealTimers();
});

/** A castle, and the app's data about a player who wants to join. */
function openCastle() {
  const world = new World();
  const { castle } = world.games;
  const logins = new Map<number, string>();
  const loginOf = (id: number) => {
    // Each player keeps one login through a test, because keys and tickets belong to it. An id
    // without an account gets the login of the guide, so that a proof can be made for it too.
    const login = logins.get(id) ?? world.logins.start(world.accounts.get(id) ?? world.guide, 'community');
    logins.set(id, login);
    return login;
  };
  /** With the keys of another user, or a guessed one. */
  const prove = (id: number, ms = Date.now(), keeper = id, guess?: string) => {
    // The keys of the keeper encrypt the id and sign the result. A guess replaces the key in the
    // signature alone, so the content can still be read and just the signature is wrong.
    const { appKey, appEncryptKey } = castle.keysFor(loginOf(keeper));
    // This mode takes no initialisation vector, hence null.
    const cipher = createCipheriv('aes-128-ecb', appEncryptKey, null);
    const content = cipher.update(JSON.stringify({ id: `${id}` }), 'utf8', 'base64') + cipher.final('base64');
    const sign = createHash('md5')
      .update(`139|${guess ?? appKey}|content=${content}&ms=${ms}`)
      .digest('hex');
    return { content, ms, sign };
  };
  return { world, castle, prove };
}

it('opens the castle only for players whom the app confirms', () => {
  const { world, castle, prove } = openCastle();
  const { accountId: id, nickname } = world.faceFor(EVERYBODY, world.guide);
  expect(castle.enter(prove(id)).nick).toBe(nickname);
  const [, other] = world.accounts.keys();
  // A signature with a guessed key, a proof made with the keys of another player, and a proper one
  // that is an hour old.
  const wrong = [prove(id, Date.now(), id, 'guessed'), prove(id, Date.now(), other), prove(id, Date.now() - 3_600_000)];
  for (const proof of [...wrong, prove(1)]) expect(() => castle.enter(proof)).toThrow();
});

it('leads each player to the hall that they have asked for', () => {
  const { world, castle, prove } = openCastle();
  const [guide = 0, friend = 0, stranger = 0, invited = 0] = world.accounts.keys();
  const enter = (id: number, wish = {}) => castle.enter({ ...prove(id), wish });
  const { hall, ticket } = enter(guide, { jumpType: '2' });
  expect(enter(friend, { joinType: '1', joinValue: `${guide}` })).toMatchObject({ hall });
  expect(enter(stranger, { shareArg: { roomId: hall } })).toMatchObject({ hall });
  const room = () => castle.rooms(world.guide).find(({ id }) => id === hall);
  expect(room()).toMatchObject({ curUserCount: 3, ownerId: guide });
  castle.noteInvitation(world.guide, world.accounts.get(invited)!);
  // This player states no wish; the invitation alone leads to the hall.
  expect(enter(invited)).toMatchObject({ hall });

  const busy = castle.move({ ticket, wish: { jumpType: '1' } });
  // Moving takes the guide out of the old hall at once, and the ticket stays valid for further
  // moves.
  expect([busy.hall === hall, castle.hallOf(guide)?.id]).toEqual([false, busy.hall]);
  // The list no longer offers to play with somebody who has left.
  expect(room()).toMatchObject({ curUserCount: 3, ownerId: friend });
  for (const id of [friend, stranger, invited]) castle.leave(id);
  expect(castle.move({ ticket, wish: { joinType: '2', joinValue: `${hall}` } })).toMatchObject({ missed: 'gone' });
});

it('leads nobody into the hall of a player who has blocked them, whichever way they ask', () => {
  const { world, castle, prove } = openCastle();
  const [host = 0, guest = 0] = world.accounts.keys();
  const { hall } = castle.enter({ ...prove(host), wish: { jumpType: '2' } });
  const wishes = [{ joinType: '1', joinValue: `${host}` }, { shareArg: { roomId: hall } }, { jumpType: '1' }];
  const areLed = () =>
    wishes.map((wish) => {
      // Each wish has to be tried from outside, or the guest would still be in the hall from the
      // wish before.
      castle.leave(guest);
      return castle.enter({ ...prove(guest), wish }).hall === hall;
    });
  const seen = () => castle.rooms(world.accounts.get(guest)!).some(({ id }) => id === hall);
  // With the other halls gone, a player who asks for just any hall can be led to this one or to a
  // new one, which makes the third result certain.
  for (const id of castle.halls.keys()) if (id !== hall) castle.halls.delete(id);
  expect([seen(), ...areLed()]).toEqual([true, true, true, true]);
  world.talks.shield(host, guest, false, true);
  expect([seen(), ...areLed()]).toEqual([false, false, false, false]);
  // Minors play with grown-ups whom they don't know only if they have asked for it.
  world.talks.shield(host, guest, false, false);
  // The guest is no longer blocked, but the host does not follow them either, so the two count as
  // strangers.
  world.follows.set(host, guest, false);
  ownProfile(world.accounts.get(guest)!).birthday = `${new Date().getFullYear() - 15}-01-01`;
  // At 15 the guest may still follow a certain player or a shared link, but is not led to a
  // stranger by chance.
  expect(areLed()).toEqual([true, true, false]);
});

it('keeps the night of a lone player who has no connection for a while', () => {
  vi.useFakeTimers();
  const { world, castle, prove } = openCastle();
  const { id } = world.guide;
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const { hall, ticket } = castle.enter({ ...prove(id), wish: { jumpType: '2' } });
  let night = 0;
  const watch = (by: string) => castle.watch(by, (state) => ({ night } = state as { night: number }));
  const stop = watch(ticket);
  // The first accusation solves the first night, and 'next' begins the second.
  for (const act of ['accuse', 'next']) castle.act({ ticket, act, guest: 0 });
  stop();
  const comeBack = () => castle.enter({ ...prove(id), wish: { joinType: '2', joinValue: `${hall}` } });
  vi.advanceTimersByTime(5 * 60_000);
  // After five minutes the player no longer counts as present, yet the hall still exists and can
  // be entered by its number.
  expect(castle.hallOf(id)).toBeUndefined();
  expect(comeBack()).toMatchObject({ hall });
  // Watches and stops at once. The state arrives during the call, and a hall that had begun anew
  // would report night 1.
  watch(ticket)();
  expect(night).toBe(2);
  vi.advanceTimersByTime(60 * 60_000);
  expect(comeBack()).toMatchObject({ missed: 'gone' });
  vi.restoreAllMocks();
  vi.useRealTimers();
});

it('goes on for a player who closes the game on another phone', () => {
  const { world, castle, prove } = openCastle();
  const { id } = world.guide;
  const { hall, ticket } = castle.enter({ ...prove(id), wish: { jumpType: '2' } });
  const stop = castle.watch(ticket, () => {});
  // A second login of the same player, as from another phone. It is not the one that plays, so its
  // leaving changes nothing.
  castle.leave(id, world.logins.start(world.guide, 'community'));
  expect(castle.hallOf(id)?.id).toBe(hall);
  castle.leave(id, castle.loginOf(ticket));
  expect(castle.hallOf(id)).toBeUndefined();
  stop();
});

it('answers a question that was paid for at once, after the next night has begun or when the player is back', () => {
  const { world, castle, prove } = openCastle();
  const { id } = world.guide;
  const visit = () => castle.enter({ ...prove(id), wish: { jumpType: '2' } });
  let state: { left?: number; thief?: number } = {};
  const play = () => {
    const { ticket } = visit();
    castle.watch(ticket, (news) => (state = news));
    return ticket;
  };
  const ticket = play();
  const { left: before = 0 } = state;
  castle.notePayment(id);
  // During a night the question is added at once.
  expect(state.left).toBe(before + 1);

  castle.act({ ticket, act: 'accuse', guest: 0 });
  // The thief is known by now, so this question is kept for the next night, and paying must not
  // hide the result.
  castle.notePayment(id);
  expect(state.thief).toBeDefined();
  castle.act({ ticket, act: 'next' });
  // Nobody has asked the first one either.
  expect(state.left).toBe(before + 2);

  castle.leave(id);
  // Nobody is in a hall to receive this one. It waits for the next visit, which therefore begins
  // with one question more than usual.
  castle.notePayment(id);
  play();
  expect(state.left).toBe(before + 1);
});

it('replaces only the question that was asked, and leaves its place empty when there are no others', () => {
  const hall = new Hall(1);
  hall.enter({ id: ANNA, name: 'Anna' });
  let offered: number[] = [];
  hall.watch(ANNA, (state) => ({ offered } = state as { offered: number[] }));
  const [first, asked, last] = offered;
  hall.act(ANNA, { act: 'ask', trait: asked });
  // The new question takes the place of the old one, so the other two do not move under the
  // player's finger.
  expect(offered).toEqual([first, expect.any(Number), last]);
  expect(offered).not.toContain(asked);
  // Three of the six traits are offered and three are in reserve. The first question and two of
  // these use up the reserve, and the last one leaves the place empty.
  for (let more = 0; more < 3; more++) hall.act(ANNA, { act: 'ask', trait: offered[1] });
  expect(offered).toEqual([first, null, last]);
  hall.close();
});

it('ignores the accusation of a guest whom an answer has ruled out', () => {
  const hall = new Hall(1);
  hall.enter({ id: ANNA, name: 'Anna' });
  let state: { offered: number[]; out: number[]; thief?: number } = { offered: [], out: [] };
  hall.watch(ANNA, (news) => (state = news as typeof state));
  hall.act(ANNA, { act: 'ask', trait: state.offered[0] });
  // The thief is told once an accusation counts, so the state without one shows that this was
  // ignored and the night goes on.
  hall.act(ANNA, { act: 'accuse', guest: state.out[0] });
  expect(state.thief).toBeUndefined();
  // Finds the first of the six guests whom the answer has not ruled out. Right or wrong, accusing
  // that one ends the night.
  const suspect = [0, 1, 2, 3, 4, 5].find((guest) => !state.out.includes(guest));
  hall.act(ANNA, { act: 'accuse', guest: suspect });
  expect(state.thief).toBeDefined();
  hall.close();
});

it('tells friends how far a player has come: once, when the player leaves, and not if they have blocked them', () => {
  const { world, castle, prove } = openCastle();
  const { guide } = world;
  const [reader, blocker] = world.whoOf(world.follows.friendsOf(guide.id)) as [Account, Account];
  for (const friend of [reader, blocker]) world.logins.start(friend, 'account');
  world.talks.shield(blocker.id, guide.id, false, true);
  // The first guest is always the thief.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const { ticket } = castle.enter({ ...prove(guide.id), wish: { jumpType: '2' } });
  for (const act of ['accuse', 'next', 'accuse']) castle.act({ ticket, act, guest: 0 });
  vi.restoreAllMocks();
  const heard = (by = reader) => world.gameMessages.games(by);
  expect(heard()).toEqual([]);
  // The news waits for this moment, so that two nights make one message and not two. The friend
  // who has blocked the guide gets none.
  castle.leave(guide.id);
  expect(heard()).toMatchObject([{ unreadNum: 1, expandData: expect.stringContaining('"3"') }]);
  expect(heard(blocker)).toEqual([]);
  world.gameMessages.readAll(reader);
  // Reading sets the count to zero but keeps the entry.
  expect(heard()).toMatchObject([{ unreadNum: 0 }]);
});

it('ranks a player by the nights that they have won', () => {
  const { world, castle, prove } = openCastle();
  const { id } = world.guide;
  world.logins.start(world.guide, 'account');
  const result = () => world.plays.best(0).find(({ accountId }) => accountId === id);
  expect(result()).toBeUndefined();
  // The first guest is always the thief.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const { ticket } = castle.enter({ ...prove(id), wish: { jumpType: '2' } });
  // Guest 0 is right in the first night and guest 1 is wrong in the second, where the correct
  // answer comes too late. One of two nights is won, hence 50.
  for (const guest of [0, 1]) {
    // A second answer in the same night doesn't count.
    for (const answer of [guest, 0]) castle.act({ ticket, act: 'accuse', guest: answer });
    castle.act({ ticket, act: 'next' });
  }
  vi.restoreAllMocks();
  expect(result()).toMatchObject({ value: 20, winRate: 50 });
});

it('lets simulated players ask by themselves until they play on a phone', () => {
  vi.useFakeTimers();
  const player = { id: ANNA, name: 'Anna' };
  const hall = new Hall(1);
  let left = 0;
  hall.enter({ ...player, isRobot: true });
  // Ben watches without entering, so the hall has no player but the robot.
  hall.watch(BEN, (state) => ({ left } = state as { left: number }));
  vi.advanceTimersByTime(10_000);
  expect(left).toBe(4);
  // The same id without isRobot takes over from the robot. In the next minute no question may be
  // used up, as a person now decides.
  hall.enter(player);
  vi.advanceTimersByTime(60_000);
  expect(left).toBe(4);
  hall.close();
  vi.useRealTimers();
});
