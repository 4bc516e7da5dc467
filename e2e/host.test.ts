/*
 * Runs the browser host in a real Chromium, with its source served by a Vite dev server. The
 * server and one browser start once and are shared by the tests, while openHost gives a page whose
 * global `phone` is a newly created host. Test code then runs inside that page through
 * `page.evaluate`, so callbacks can't use variables of the Node side, and arguments and results
 * must be serializable. Storage belongs to a browser context: a new context starts empty, whereas
 * a reload or a second page of the same context finds what was kept.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { Host } from '../src/host/contract';
import { findChromium } from './support/chromium';
import { PATIENCE_MS } from './support/phone';
import { isStored } from './support/storedTexts';

declare global {
  // Set by the script in PAGE, so it exists in the page and not in Node. The declaration lets the
  // callbacks of `evaluate` be type-checked.
  var phone: Host;
}

/**
 * A cache folder of its own keeps Vite from sharing the project's cache with a dev server that may
 * be running.
 */
const cacheDir = mkdtempSync(join(tmpdir(), 'host-test-'));
let server: ViteDevServer;
let browser: Browser;

/**
 * The fake device supplies a synthetic camera and microphone, so media requests work on machines
 * without either. Further flags can be added per launch, as the permission test does.
 */
const launch = (...args: string[]): Promise<Browser> =>
  chromium.launch({ executablePath: findChromium(), args: ['--use-fake-device-for-media-stream', ...args] });

beforeAll(async () => {
  // Port 0 lets the system pick a free port, so the address is known only after `listen`. Without
  // dependency discovery and hot reloading, Vite has no reason to reload a page in the middle of a
  // test.
  server = await createServer({
    cacheDir,
    logLevel: 'error',
    optimizeDeps: { noDiscovery: true },
    server: { port: 0, host: '127.0.0.1', hmr: false },
  });
  await server.listen();
  browser = await launch();
});
// The reverse of the start: the browser goes first, so that no page still asks the server for
// modules, and the cache folder goes when the server has stopped using it.
afterAll(async () => {
  await browser.close();
  await server.close();
  rmSync(cacheDir, { recursive: true, force: true });
});

const PAGE = `<title>host</title>
<script type="module">import { createHost } from '/src/host/host.ts'; globalThis.phone = createHost();</script>`;

/**
 * The route and the init script must be in place before `goto`. `goto` waits for the load event,
 * which comes after the module script has run, so `phone` is ready when the page is returned.
 */
async function openHost(context: BrowserContext, before?: () => void): Promise<Page> {
  const page = await context.newPage();
  page.setDefaultTimeout(PATIENCE_MS);
  await page.route('**/host-page', (route) => route.fulfill({ contentType: 'text/html', body: PAGE }));
  // Playwright sends this function to the page as text and runs it before the page's own scripts
  // on each navigation, so it can't refer to outer variables.
  if (before) await page.addInitScript(before);
  // The resolved address already ends with a slash. A loopback address counts as a secure context,
  // which the browser's private file system requires.
  await page.goto(`${server.resolvedUrls?.local[0]}host-page`);
  return page;
}

const countRows = (page: Page) =>
  page.evaluate(async () => {
    const database = await phone.openDatabase('test.db');
    const [row] = await database.execute('SELECT count(*) AS count FROM message');
    return row?.count;
  });

it('replaces a damaged database by an empty one', async () => {
  const page = await openHost(await browser.newContext());
  const found = await page.evaluate(async () => {
    const database = await phone.openDatabase('test.db');
    // With a writable schema, the table's root page can be pointed at page 9999, far beyond the
    // end of this tiny file.
    const damage = ['CREATE TABLE message (id INTEGER)', 'PRAGMA writable_schema = ON'];
    for (const sql of [...damage, 'UPDATE sqlite_master SET rootpage = 9999']) await database.execute(sql);
    // Closing makes the next statement open the file and read the damaged schema afresh. The test
    // expects that statement to fail, and the same object to go on with an empty database:
    // creating `message` again would fail if the old table were still there.
    await database.close();
    const failure = await database.execute('SELECT * FROM message').catch(String);
    await database.execute('CREATE TABLE message (id INTEGER)');
    await database.execute('INSERT INTO message VALUES (7)');
    return [failure, await database.execute('SELECT * FROM message')];
  });
  expect(found).toEqual([expect.stringContaining('SQLITE_CORRUPT'), [{ id: 7 }]]);
});

it('leaves nothing of deleted messages in the files of the browser', async () => {
  const page = await openHost(await browser.newContext());
  const isInFiles = () => isStored(page, 'between us');
  const execute = (sql: string) =>
    page.evaluate(async (text) => void (await (await phone.openDatabase('test.db')).execute(text)), sql);
  await execute('CREATE TABLE message (id INTEGER, words VARCHAR)');
  await execute("INSERT INTO message VALUES (1, 'between us'), (2, 'hello')");
  // Shows that the search does find the text while the row exists. Otherwise the later `false`
  // would prove nothing.
  expect(await isInFiles()).toBe(true);
  await execute('DELETE FROM message WHERE id = 1');
  // Polled, because the bytes need not have left the files at the moment DELETE resolves.
  await expect.poll(isInFiles).toBe(false);
});

/** Runs code in the database worker; its `files` are those that are open, and `lose` is called on request. */
async function openWithLoss(lose: string): Promise<Page> {
  const page = await openHost(await browser.newContext());
  // The patched `write` notes each handle that is written to. A refused handle reports 0 bytes
  // written instead of throwing. Refusal is tied to the handle object, so a handle opened later on
  // the same file can write again.
  const code = `
    const files = new Set();
    const refused = new WeakSet();
    const { write } = FileSystemSyncAccessHandle.prototype;
    FileSystemSyncAccessHandle.prototype.write = function (...given) {
      files.add(this);
      return refused.has(this) ? 0 : write.apply(this, given);
    };
    const channel = new BroadcastChannel('loss');
    channel.onmessage = async () => {
      ${lose}
      channel.postMessage('lost');
    };`;
  // The route has to exist before the worker is requested, so callers open their database after
  // this function returns. The final `*` also matches a query string behind the file name.
  await page.route('**/sqliteWorker.ts*', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: `${await response.text()}\n${code}` });
  });
  return page;
}
/** Deleted files are still listed until somebody tries to open them. */
const DELETED = `
  for (const file of files) file.close();
  const root = await navigator.storage.getDirectory();
  const folder = await (await root.getDirectoryHandle('.vimbo')).getDirectoryHandle('.opaque');
  const deleted = new Set();
  for await (const name of folder.keys()) deleted.add(name);
  const { createSyncAccessHandle } = FileSystemFileHandle.prototype;
  FileSystemFileHandle.prototype.createSyncAccessHandle = async function () {
    if (!deleted.delete(this.name)) return createSyncAccessHandle.call(this);
    await folder.removeEntry(this.name);
    throw new DOMException('', 'NotFoundError');
  };`;

// When writes are refused, row 7 is already stored and must survive, giving 7 and 8. When the
// files are deleted, the first attempt to open each listed name removes it and throws
// NotFoundError, and a later attempt goes through; the table is lost, so 8 remains alone.
it.each([
  ['refuses writes to its open files', 'for (const file of files) refused.add(file);', [{ id: 7 }, { id: 8 }]],
  ['has deleted its files', DELETED, [{ id: 8 }]],
])('stores on when the browser %s', async (_name, lose, expected) => {
  const page = await openWithLoss(lose);
  const rows = await page.evaluate(async () => {
    const database = await phone.openDatabase('test.db');
    const make = () => database.execute('CREATE TABLE message (id INTEGER)');
    await make();
    await database.execute('INSERT INTO message VALUES (7)');
    const channel = new BroadcastChannel('loss');
    // Waits for the worker's reply, so that the loss is complete before the next insert. A channel
    // doesn't receive its own messages, so 'now' can't be mistaken for the answer.
    await new Promise((lost) => {
      channel.onmessage = lost;
      channel.postMessage('now');
    });
    const insert = () => database.execute('INSERT INTO message VALUES (8)');
    // The fallback helps when the table is gone. If the table still exists, creating it again
    // fails, so in the case of refused writes the first insert has to succeed by itself.
    await insert().catch(() => make().then(insert));
    return database.execute('SELECT * FROM message');
  });
  expect(rows).toEqual(expected);
});

it('keeps databases, files and values after a reload', async () => {
  const page = await openHost(await browser.newContext());
  await page.evaluate(async () => {
    const database = await phone.openDatabase('test.db');
    await database.execute('CREATE TABLE message (id INTEGER PRIMARY KEY, text TEXT)');
    const rows = Array.from({ length: 10_000 }, (_, id) => ({
      sql: 'INSERT INTO message VALUES (?, ?)',
      values: [id, `it's "${id}"`],
    }));
    await database.transaction(rows);
    // The first statement is valid and the second names a missing table. Row -1 must be rolled
    // back with it, or the count after the reload would be 10,001.
    await database
      .transaction([{ sql: "INSERT INTO message VALUES (-1, 'half')" }, { sql: 'INSERT INTO nowhere VALUES (1)' }])
      .catch(() => {});
    await phone.files.write('documents/a/b.txt', new TextEncoder().encode('kept'));
    // As in older versions of Safari.
    Reflect.deleteProperty(FileSystemFileHandle.prototype, 'createWritable');
    await phone.files.write('documents/a/c.txt', new TextEncoder().encode('longer'));
    // Overwrites 6 bytes with 5. The listed size of 5 shows that no tail of the longer text is
    // left behind.
    await phone.files.write('documents/a/c.txt', new TextEncoder().encode('short'));
    await phone.storage.setItem('token', 'kept');
  });
  await page.reload();
  expect(await countRows(page)).toBe(10_000);
  expect(
    await page.evaluate(async () => [
      new TextDecoder().decode(await phone.files.read('documents/a/b.txt')),
      await (await fetch(await phone.files.url('documents/a/b.txt'))).text(),
      (await phone.files.list('documents')).map(({ path, size }) => `${path} ${size}`).sort(),
      await phone.storage.getItem('token'),
    ]),
  ).toEqual(['kept', 'kept', ['documents/a/b.txt 4', 'documents/a/c.txt 5'], 'kept']);
});

it('works without permanent storage, and logs one warning', async () => {
  const context = await browser.newContext();
  const first = await openHost(context);
  await first.evaluate(async () => {
    // Written past the host, under the prefixed key that the host reads as `draft`.
    localStorage.setItem('vimbo:draft', 'old');
    await (await phone.openDatabase('test.db')).execute('CREATE TABLE message (id INTEGER)');
  });
  // For the second page the databases are in use, and the other storage is blocked.
  const warnings: string[] = [];
  // Listens to both pages of the context, but starts after the first has opened its database, so
  // earlier warnings don't count.
  context.on('console', (message) => message.type() === 'warning' && warnings.push(message.text()));
  const page = await openHost(context, () => {
    Object.defineProperty(globalThis, 'localStorage', {
      get: () => {
        throw new DOMException('blocked', 'SecurityError');
      },
    });
    // This replaces the function in the page and not in workers, which have a `navigator` of their
    // own.
    navigator.storage.getDirectory = () => Promise.reject(new DOMException('blocked', 'SecurityError'));
  });
  const seen = await page.evaluate(async () => {
    const database = await phone.openDatabase('test.db');
    // Succeeds although the first page has a table of this name, so the second page must be
    // working on a separate database.
    await database.execute('CREATE TABLE message (id INTEGER)');
    await database.execute('INSERT INTO message VALUES (7)');
    await phone.storage.setItem('draft', 'new');
    await phone.files.write('cache/picture', new Uint8Array([1, 2, 3]));
    return [
      await database.execute('SELECT id FROM message'),
      await phone.storage.getItem('draft'),
      [...(await phone.files.read('cache/picture'))],
    ];
  });
  expect(seen).toEqual([[{ id: 7 }], 'new', [1, 2, 3]]);
  // Databases, values and files each had to do without permanent storage, yet together they may
  // cause one warning.
  expect(warnings).toHaveLength(1);
  expect(await first.evaluate(() => phone.storage.getItem('draft'))).toBe('old');
});

it('reports the permissions that the user has given and the abilities that a script has added, and refuses the rest', async () => {
  // A new context per call keeps the permissions of one run out of the next.
  const outcomes = async (asked: Browser, permissions: string[]) => {
    const page = await openHost(await asked.newContext({ permissions }));
    return page.evaluate(async () => {
      const reports: unknown[] = [];
      phone.on('callRn', (report) => reports.push(report));
      await phone.request('requestAudioReject');
      const camera = phone.plugin('permission');
      const request = await camera?.run('default', 'request', { permissions: ['ios.permission.camera'] });
      const check = await camera?.run('default', 'check', { permission: 'ios.permission.camera' });
      return [reports, request, check];
    });
  };
  const report = (audioState: string) => [{ event: 'requestAudioReject', data: { audioState } }];
  // A user who allows everything.
  const willing = await launch('--use-fake-ui-for-media-stream');
  // Permission given: audio state '1', grant result 0 and check result 3. The refusal below gives
  // '0', -1 and 2.
  expect(await outcomes(willing, ['microphone', 'camera'])).toMatchObject([
    report('1'),
    { data: { grantResults: [0] } },
    { data: 3 },
  ]);
  await willing.close();
  expect(await outcomes(browser, [])).toMatchObject([report('0'), { data: { grantResults: [-1] } }, { data: 2 }]);

  const page = await openHost(await browser.newContext());
  const seen = await page.evaluate(async () => {
    const before = phone.plugin('login')?.has('wx', 'login') ?? false;
    // The cast gets an unknown name past the type check, to see how the host rejects it at run
    // time.
    const refused = await phone.request('selfDestruct' as 'restartApp').catch((error) => error.code);
    if (!device) throw new Error('no script');
    // The key joins plugin, module and method. Adding it makes `has` true for `wx` while `qq`
    // stays false, and the argument 7 comes back as `{ data: 7 }`.
    device.answers['login.wx.login'] = (data: unknown) => ({ data });
    const login = phone.plugin('login');
    return [before, refused, login?.has('wx', 'login'), login?.has('qq', 'login'), await login?.run('wx', 'login', 7)];
  });
  expect(seen).toEqual([false, 'not_supported', true, false, { data: 7 }]);
});

it('has an id and can copy texts on pages without HTTPS, where browsers offer less', async () => {
  // Loopback pages do have these two functions, so they are deleted before the host is loaded.
  const page = await openHost(await browser.newContext(), () => {
    Reflect.deleteProperty(Navigator.prototype, 'clipboard');
    Reflect.deleteProperty(Crypto.prototype, 'randomUUID');
  });
  const copied = await page.evaluate(async () => {
    // Listens before the write, because the selection is read while the copy event is being
    // dispatched. The two spaces reveal whether whitespace is collapsed on the way.
    const heard = new Promise<string>((done) => addEventListener('copy', () => done(String(getSelection()))));
    await phone.clipboard.write('two  words');
    return heard;
  });
  expect(copied).toBe('two  words');
});
