import { crc32 } from 'node:zlib';
import { beforeEach, expect, it } from 'vitest';
import type { FileStore, Host } from '../../host/contract';
import { R, setHost } from '../core';
import { FILE, fileDownloader } from '.';

const FIRST = 'https://a.example/';
const SECOND = 'https://b.example/';
/** What the network has, what the phone holds, every download that began, and the most that ran at the same time. */
let network: Record<string, string>;
let held: Map<string, string>;
let downloads: string[];
let most: number;

const files: Partial<FileStore> = {
  exists: async (path) => held.has(path),
  remove: async (path) => void held.delete(path),
  async move(from, to) {
    held.set(to, held.get(from) ?? '');
    held.delete(from);
  },
  read: async (path) => Buffer.from(held.get(path) ?? ''),
  list: async (folder) =>
    [...held.keys()].filter((path) => path.startsWith(folder)).map((path) => ({ path, size: 1, modified: 1 })),
  url: async (path) => `file:///${path}`,
  async download(url, path) {
    downloads.push(url);
    held.set(path, 'half');
    most = Math.max(most, [...held.values()].filter((content) => content === 'half').length);
    await new Promise((later) => setTimeout(later, 5));
    const content = network[url];
    if (!content) throw { originCode: 404 };
    held.set(path, content);
  },
};
const cache = (remoteUrl: string) =>
  new Promise<string | undefined>((done) => FILE.cache({ remoteUrl }, (_error, file) => done(file?.filePath)));

beforeEach(() => {
  [network, held, downloads, most] = [{}, new Map(), [], 0];
  R.cdnList = [FIRST, SECOND];
  fileDownloader.canBlobModeWhenAndroid = true;
  fileDownloader.taskMgr.limit = 20;
  setHost({ launch: { platform: 'android' }, files, plugin: () => undefined } as unknown as Host);
});

const CHECKSUM = crc32('picture').toString(16);

it('downloads a file once for all callers', async () => {
  const name = `resource/ui/${CHECKSUM}.png`;
  network[FIRST + name] = 'picture';
  const asked = [FIRST + name, SECOND + name, `/${name}`];
  const answers = await Promise.all([...asked, ...asked, ...asked].map(cache));
  const path = `documents/kecache/${name}`;
  expect(new Set(answers)).toEqual(new Set([`file:///${path}`]));
  await cache(asked[0] ?? '');
  expect([[...held], downloads.length]).toEqual([[[path, 'picture']], 1]);
});

it('tries the next server after a failure, and repeats an interrupted download', async () => {
  network = { [`${FIRST}img/a.png`]: '<!DOCTYPE html>Please sign in', [`${SECOND}img/a.png`]: 'whole' };
  held.set('cache/kecache/img/a.png.kedownload', 'broken');
  expect(await cache('/img/a.png')).toBe('file:///cache/kecache/img/a.png');
  expect([...held.values()]).toEqual(['whole']);
});

it.each([
  ['the sign-in page of a hotel', '<html>Welcome</html>'],
  ['half of the file', 'pict'],
])('stores no %s as a resource', async (_what, content) => {
  const path = `resource/dy/${CHECKSUM}.pag`;
  network = { [FIRST + path]: content, [SECOND + path]: content };
  expect(await cache(`/${path}`)).toBe(`/${path}`);
  network[SECOND + path] = 'picture';
  expect(await cache(`/${path}`)).toBe(`file:///documents/kecache/${path}`);
  expect([...held.values()]).toEqual(['picture']);
});

it('removes wrong pages that an earlier version has stored as resources, and nothing else', async () => {
  const folder = 'documents/kecache';
  const right = [`resource/ui/${CHECKSUM}.png`, 'resource/list.json', 'tezi/a.png'].map((path) => `${folder}/${path}`);
  held = new Map(right.map((path) => [path, 'picture']));
  held.set(`${folder}/resource/dy/item/1a2b3c.pag`, '<html>Welcome</html>');
  await FILE.dropWrong();
  expect([...held.keys()]).toEqual(right);
});

it.each([
  ['https://elsewhere.example/a.png'],
  [`${FIRST}missing.png`],
  [`${FIRST}../../documents/secret`],
  ['/..\\..\\secret'],
])("returns an address unchanged that it doesn't cache: %s", async (url) => {
  expect(await cache(url)).toBe(url);
  expect([...held.keys()].filter((path) => !path.endsWith('.kedownload'))).toEqual([]);
  expect(downloads.filter((asked) => asked.includes('..'))).toEqual([]);
});

it('limits the number of simultaneous downloads', async () => {
  fileDownloader.taskMgr.limit = 2;
  const names = Array.from({ length: 9 }, (_, index) => `/n/${index}.png`);
  for (const name of names) network[FIRST + name.slice(1)] = 'x';
  await Promise.all(names.map(cache));
  expect([most, held.size]).toEqual([2, 9]);
});
