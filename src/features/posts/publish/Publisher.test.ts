import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { DAY_MS, MINUTE_MS } from '../../../data/durations';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { getFileExtFromUri } from '../../../model/rest/StringUtil';
import { appStores } from '../../../model/shared/appStores';
import { drafts } from './drafts';
import { deleteLeftFiles } from './leftFiles';
import { type Job, Publisher } from './Publisher';
import { addressOf, requestOf, type Written } from './request';

const WRITTEN: Written = {
  kind: 'image',
  title: '',
  content: ' Two skies ',
  mentions: [],
  topics: [],
  media: [],
  textPictures: [],
};
const picture = (uri: string) => ({ type: 'image/png', image: { uri, filename: uri } }) as Written['media'][number];

const store = new Map<string, string>();
/** Whether the phone has no space left. */
let isFull: boolean;
let isConnected: boolean;
let uploads: string[];
let created: Record<string, unknown>[];
/** Whether the server refuses a request or a file of that name. */
let refuses: (what: string) => boolean;

beforeEach(() => {
  store.clear();
  [isFull, isConnected, uploads, created] = [false, true, [], []];
  refuses = () => false;
  fillG({
    LANG: {},
    StringUtil: { getFileExtFromUri },
    appStores,
    appInfo: {},
    log: { warn: () => {}, info: () => {} },
    accCtrl: { data: { accountId: 7 } },
    bizInfoCtrl: { setData: () => true },
    biCommunity: { event: () => {} },
    CFG_ID: { c_msgCode: {} },
    UPLOAD: { ENUM_SCENE: {} },
    NetInfoUtil: {
      get state() {
        return { type: 'wifi' as const, isConnected };
      },
    },
    LocalStorage: {
      getItem: async (key) => store.get(key) ?? null,
      setItem: async (key, text) => void (isFull || store.set(key, text)),
      keep: async (key, text) => !isFull && !!store.set(key, text),
      removeItem: async (key) => void store.delete(key),
    },
    ImagePickerUtil: {
      uploadImage: async ({ uri }) => {
        uploads.push(uri);
        if (refuses(uri)) throw new Error('gone');
        return `there/${uri}`;
      },
    },
    APIClient: {
      postCreate: async (request) => {
        if (refuses('post')) throw new Error('refused');
        created.push(request as Record<string, unknown>);
        return {} as never;
      },
      userInfoExt: async () => ({}) as never,
    },
  });
  appStores.edit.actions.setDraft(null);
});
const job = () => appStores.edit.state.data.editData.draftData as Job | null;

it('continues after a failure on request, without uploading a file twice', async () => {
  const publisher = new Publisher();
  publisher.connect();
  refuses = (what) => what === 'b';
  isConnected = false;
  publisher.start({ ...WRITTEN, media: [picture('a'), picture('b')] });
  await expect.poll(() => job()?.status).toBe('fail');

  refuses = () => false;
  isConnected = true;
  void publisher.run();
  await expect.poll(() => job()).toBeNull();
  expect(uploads).toEqual(['a', 'b', 'b']);
  expect(created).toMatchObject([{ photo: 'there/a,there/b', content: 'Two skies' }]);
  expect(store.has('publish_7')).toBe(false);
});

it('goes on after a tunnel, without a press and without uploading a file twice', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'performance'] });
  onTestFinished(() => void vi.useRealTimers());
  const upload = G.ImagePickerUtil.uploadImage;
  G.ImagePickerUtil.uploadImage = async (file, scene, options) => {
    const path = await upload(file, scene, options);
    if (file.uri === 'b' && uploads.length === 2) isConnected = false;
    if (!isConnected) throw { code: ke.NO_ANSWER, mayPass: true };
    return path;
  };
  const publisher = new Publisher();
  publisher.connect();
  void publisher.start({ ...WRITTEN, media: [picture('a'), picture('b')] });
  await vi.advanceTimersByTimeAsync(MINUTE_MS);
  expect([uploads, job()?.status]).toEqual([['a', 'b'], 'uploading']);
  isConnected = true;
  await vi.advanceTimersByTimeAsync(MINUTE_MS / 4);
  expect([uploads, created]).toMatchObject([['a', 'b', 'b'], [{ photo: 'there/a,there/b' }]]);
});

it('uploads files again on the next day, as the server may have deleted what no post has named', async () => {
  const publisher = new Publisher();
  publisher.connect();
  refuses = (what) => what === 'post';
  publisher.start({ ...WRITTEN, media: [picture('a')] });
  await expect.poll(() => job()?.status).toBe('fail');
  refuses = () => false;
  const now = Date.now();
  const clock = vi.spyOn(Date, 'now').mockImplementation(() => now + DAY_MS);
  await publisher.run();
  clock.mockRestore();
  expect([uploads, created.length]).toEqual([['a', 'a'], 1]);
});

it('turns a post into a draft if one of its photos was deleted from the phone', async () => {
  const request = async (_copy: string, { uri }: { uri: string }) => {
    if (uri === 'ph://2') throw new Error('missing');
  };
  vi.stubGlobal('fetch', async () => new Response('photo'));
  onTestFinished(() => void vi.unstubAllGlobals());
  ke.setHost({ request, files: { remove: async () => {}, url: async (path: string) => path } } as never);
  const publisher = new Publisher();
  publisher.connect();
  refuses = (what) => what === 'ph://2';
  await publisher.start({ ...WRITTEN, media: [picture('ph://1'), picture('ph://2')] });
  await expect.poll(() => store.has('post_draft_image_7')).toBe(true);
  await expect.poll(() => job()).toBeNull();
  expect(created).toEqual([]);
});

it('keeps a photo that was taken for a draft after a restart', async () => {
  const files = new Map<string, Blob>();
  ke.setHost({
    files: {
      write: async (path: string, data: Blob) => void files.set(path, data),
      url: async (path: string) => `blob:after-restart-${files.has(path)}`,
    },
  } as never);
  const taken = picture(`${URL.createObjectURL(new Blob(['photo']))}#file.png`);
  const fromCamera = { ...taken, image: { ...taken.image, isPicked: true } };
  await drafts.save({ ...WRITTEN, content: '<img src="a">', media: [picture('a'), fromCamera] });
  await expect.poll(() => files.size).toBe(1);
  const { content, media = [] } = (await drafts.read('image')) ?? {};
  expect(media.map(({ image }) => image.uri)).toEqual(['a', 'blob:after-restart-true#file.png']);
  expect(content).toBe('<img src="a">');
});

it('keeps a refused post after a restart', async () => {
  const before = new Publisher();
  before.connect();
  refuses = (what) => what === 'post';
  before.start({ ...WRITTEN, media: [picture('a')] });
  await expect.poll(() => job()?.status).toBe('fail');

  const kept = new Map(store);
  appStores.edit.actions.setDraft(null);
  for (const [key, text] of kept) store.set(key, text);
  const after = new Publisher();
  await after.restore();
  expect(job()).toMatchObject({ status: 'fail', arrived: { a: 'there/a' }, written: { content: ' Two skies ' } });
});

it.each([
  ['text', {}, 1],
  ['a film among the moments', { media: [{ ...picture('a'), type: 'video/mp4' }] }, 5],
  ['a voice', { voice: { path: 'v', duration: 2 } }, 6],
  ['a voice below pictures', { voice: { path: 'v', duration: 2 }, media: [picture('a')] }, 1],
  ['a film that was taken out again', { kind: 'video' }, 1],
  ['a question', { kind: 'ask', title: 'Why?' }, 4],
] as const)('detects the type of a post with %s', (_case, fields, type) => {
  expect(requestOf({ ...WRITTEN, ...fields } as Written, 7).type).toBe(type);
});

it('shows the city before a place, except abroad or when they are the same', () => {
  const place = { name: 'Lake', city: 'Hangzhou' };
  const places = [place, { ...place, isAbroad: true }, { name: 'Hangzhou', city: 'Hangzhou' }];
  expect(places.map(addressOf)).toEqual(['Hangzhou·Lake', 'Lake', 'Hangzhou']);
});

it('hides a waiting post from the next user, and returns it to its author', async () => {
  const publisher = new Publisher();
  publisher.connect();
  refuses = () => true;
  publisher.start({ ...WRITTEN, media: [picture('a')] });
  await expect.poll(() => job()?.status).toBe('fail');
  ke.send('ON_BEFORE_LOGOUT');
  expect(job()).toBeNull();
  await publisher.restore();
  expect(job()).toMatchObject({ status: 'fail', written: { content: ' Two skies ' } });
});

it('lets a post go on when the time of one that a logout has ended is over', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const cancel = vi.fn();
  const uploadImage = vi.fn<typeof G.ImagePickerUtil.uploadImage>((_file, _scene, { onTask } = {}) => {
    onTask?.({ cancel });
    return new Promise(() => {});
  });
  G.ImagePickerUtil.uploadImage = uploadImage;
  const publisher = new Publisher();
  publisher.connect();
  void publisher.start({ ...WRITTEN, media: [picture('a')] });
  await expect.poll(() => uploadImage.mock.calls.length).toBe(1);
  ke.send('ON_BEFORE_LOGOUT');
  cancel.mockClear();
  vi.advanceTimersByTime(MINUTE_MS);
  void publisher.start({ ...WRITTEN, media: [picture('b')] });
  await expect.poll(() => uploadImage.mock.calls.length).toBe(2);
  vi.advanceTimersByTime(MINUTE_MS);
  expect([cancel.mock.calls.length, job()?.status]).toEqual([0, 'uploading']);
  vi.advanceTimersByTime(MINUTE_MS);
  await expect.poll(() => job()?.status).toBe('fail');
});

it('replaces no newer draft, and keeps a post that the phone has no space to save', async () => {
  const publisher = new Publisher();
  publisher.connect();
  refuses = () => true;
  publisher.start({ ...WRITTEN, media: [picture('a')] });
  await expect.poll(() => job()?.status).toBe('fail');
  await drafts.save({ ...WRITTEN, content: 'Newer' });
  await publisher.saveAsDraft();
  expect([job()?.status, await drafts.read('image')]).toMatchObject(['fail', { content: 'Newer' }]);
  await drafts.forget('image');
  isFull = true;
  await publisher.saveAsDraft();
  expect(job()?.status).toBe('fail');
  isFull = false;
  await publisher.saveAsDraft();
  expect([job(), await drafts.read('image')]).toMatchObject([null, { content: ' Two skies ' }]);
});

it('keeps the draft of a post that a full phone cannot store, until the post is published', async () => {
  const written = { ...WRITTEN, media: [picture('a')] };
  await drafts.save(written);
  isFull = true;
  refuses = () => true;
  const publisher = new Publisher();
  publisher.connect();
  await publisher.start(written);
  await expect.poll(() => job()?.status).toBe('fail');
  expect([...store.keys()]).toEqual(['post_draft_image_7']);
  refuses = () => false;
  await publisher.run();
  await expect.poll(() => store.size).toBe(0);
  expect(created).toHaveLength(1);
});

it('says which picture the server refuses, and lets its author replace it', async () => {
  const told: unknown[] = [];
  vi.spyOn(ke.MSG, 'show').mockImplementation((text) => void told.push(text) as never);
  onTestFinished(() => void vi.restoreAllMocks());
  G.ImagePickerUtil.uploadImage = async ({ uri }) => {
    if (uri === 'b') throw { status: CFG_ID.c_msgCode.FORMAT_NOT_SUPPORTED };
    return uri;
  };
  const publisher = new Publisher();
  publisher.connect();
  await publisher.start({ ...WRITTEN, media: [picture('a'), picture('b')] });
  await expect.poll(() => told).toEqual([expect.stringContaining('photo 2 ')]);
  expect([job(), (await drafts.read('image'))?.media]).toMatchObject([null, { length: 2 }]);
});

it('deletes recordings and pictures that no draft or waiting post names, unless the storage is unreadable', async () => {
  const files = new Set([
    'documents/post_audio/1.m4a',
    'documents/post_pictures/2.jpg',
    'documents/post_pictures/3.jpg',
  ]);
  const requests: string[] = [];
  let canRead = false;
  ke.setHost({
    request: async (name: string) => void requests.push(name),
    storage: {
      getAllKeys: async () => [...store.keys()],
      getItem: (key: string) => (canRead ? Promise.resolve(store.get(key)) : Promise.reject(new Error('unreadable'))),
    },
    files: {
      list: async (folder: string) => [...files].filter((path) => path.startsWith(folder)).map((path) => ({ path })),
      remove: async (path: string) => void files.delete(path),
    },
  } as never);
  store.set(
    'publish_8',
    JSON.stringify({ written: { media: [{ image: { path: 'documents/post_pictures/3.jpg' } }] } }),
  );
  await expect(deleteLeftFiles()).rejects.toThrow('unreadable');
  expect(files.size).toBe(3);
  canRead = true;
  await deleteLeftFiles();
  expect([[...files], requests]).toEqual([['documents/post_pictures/3.jpg'], ['clearPickerCache']]);
});

it('keeps a post that has failed before a restart as the draft when the next one is posted', async () => {
  const [yesterday, today] = ['Yesterday', 'Today'].map((content) => ({ ...WRITTEN, content, media: [picture('a')] }));
  store.set('publish_7', JSON.stringify({ written: yesterday, arrived: {}, status: 'uploading' }));
  await drafts.save({ ...WRITTEN, content: 'Today' });
  const publisher = new Publisher();
  publisher.connect();
  expect(await publisher.start(today as Written)).toBe(true);
  await expect.poll(() => created).toMatchObject([{ content: 'Today' }]);
  expect([job(), await drafts.read('image')]).toMatchObject([null, { content: 'Yesterday' }]);
});
