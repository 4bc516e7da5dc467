import { beforeEach, expect, it, vi } from 'vitest';
import { G, ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { appStores } from '../../../model/shared/appStores';
import { Composer } from './Composer';
import { publisher } from './Publisher';
import type { Kind } from './request';

// The components need a phone or a browser.
vi.mock('../../../ui', () => import('../../../ui/media/SoundNote'));

const VOICE = { path: 'documents/post_audio_1.aac', duration: 3 };
const store = new Map<string, string>();
const removed: string[] = [];
/** Ends the upload that is waiting. */
let sendVoice: (() => void) | undefined;

const open = async (kind: Kind): Promise<Composer> => {
  const composer = new Composer();
  await composer.open({ type: kind });
  return composer;
};

beforeEach(() => {
  store.clear();
  removed.length = 0;
  sendVoice = undefined;
  ke.setHost({
    files: {
      url: async (path: string) => path,
      exists: async (path: string) => !removed.includes(path),
      remove: async (path: string) => void removed.push(path),
    },
  } as never);
  fillG({
    LANG: {},
    moduleMgr: new ke.Emitter(),
    appStores,
    appInfo: {},
    log: { warn: () => {}, info: () => {} },
    accCtrl: { data: { accountId: 7 } },
    bizInfoCtrl: { data: {}, setData: () => true },
    biCommunity: { event: () => {} },
    CFG_ID: { c_msgCode: {} },
    UPLOAD: { ENUM_SCENE: {} },
    NetInfoUtil: { state: { type: 'wifi', isConnected: true } },
    LocalStorage: {
      getItem: async (key: string) => store.get(key) ?? null,
      setItem: async (key: string, text: string) => void store.set(key, text),
      keep: async (key: string, text: string) => !!store.set(key, text),
      removeItem: async (key: string) => void store.delete(key),
    },
    APIClient: {
      uploadFile: () =>
        new Promise((done) => {
          sendVoice = () => {
            sendVoice = undefined;
            done({ key: 'there' });
          };
        }),
      postCreate: async () => ({}),
      userInfoExt: async () => ({}),
    },
  } as never);
  appStores.edit.actions.setDraft(null);
});

it("keeps a draft's voice recording out of other posts, and from the next user", async () => {
  const first = await open('image');
  first.clip.voice = VOICE;
  first.saveDraft();
  (await open('post')).discard();
  expect(removed).toEqual([]);
  expect((await open('image')).voice).toEqual(VOICE);
});

it('keeps a post as a draft when a notice leads away from it, unless it was discarded', async () => {
  const first = await open('image');
  first.writing.begin('Half a thought');
  first.leave();
  const again = await open('image');
  expect(again.writing.text).toBe('Half a thought');
  again.discard();
  again.leave();
  expect((await open('image')).writing.text).toBe('');
});

it('keeps a post for its author when their login ends', async () => {
  const post = await open('image');
  post.writing.begin('Half a thought');
  const next = async (accountId?: number) => {
    G.accCtrl.data.accountId = accountId;
    return (await open('image')).writing.text;
  };
  G.accCtrl.data.accountId = undefined;
  post.leave();
  expect([await next(8), await next(7)]).toEqual(['', 'Half a thought']);
});

it('continues a draft as it is, whatever page opens it', async () => {
  const [lake, hills] = [{ circleId: 1 }, { circleId: 2 }];
  const [night, snow] = [
    { gambitId: 1, gambitName: 'Night' },
    { gambitId: 2, gambitName: 'Snow' },
  ];
  const first = new Composer();
  await first.open({ topic: night, circle: lake });
  first.writing.begin('Half a thought');
  first.setData({ category: { id: 5, name: 'Questions' } });
  first.saveDraft();
  const { topics, circle, category } = (await open('image')).written;
  expect([topics, circle, category?.id]).toEqual([[night], lake, 5]);

  const again = new Composer();
  await again.open({ topic: snow, circle: hills });
  expect(again.written).toMatchObject({
    content: 'Half a thought',
    topics: [night],
    circle: lake,
    category: { id: 5 },
  });
});

it('takes what it lacks from the circle or topic that leads back to it', async () => {
  const [lake, hills] = [{ circleId: 1 }, { circleId: 2 }];
  const snow = { gambitId: 2, gambitName: 'Snow' };
  const post = await open('image');
  post.returnFrom({ topic: snow });
  post.returnFrom({ circle: lake });
  post.returnFrom({ circle: hills, topic: { gambitId: 1, gambitName: 'Night' } });
  expect(post.written).toMatchObject({ topics: [snow], circle: lake });
});

it('continues a draft without a recording that is no longer on the phone', async () => {
  const first = await open('image');
  first.writing.begin('Half a thought');
  first.clip.voice = VOICE;
  await first.saveDraft();
  expect((await open('image')).voice).toEqual(VOICE);
  removed.push(VOICE.path);
  expect((await open('image')).written).toMatchObject({ content: 'Half a thought', voice: null });
});

it('separates a post that is being sent from the next one of the same type', async () => {
  publisher.connect();
  const first = await open('image');
  first.writing.begin('First');
  first.saveDraft();
  const again = await open('image');
  again.clip.voice = VOICE;
  await again.publish();

  const next = await open('image');
  expect([next.writing.text, next.voice]).toEqual(['', null]);
  next.discard();
  expect(removed).toEqual([]);
  next.writing.begin('Second');
  next.saveDraft();
  sendVoice?.();
  await expect.poll(() => publisher.job).toBeNull();
  expect((await open('image')).writing.text).toBe('Second');
});

it.each([
  ['a text', (post: Composer) => post.writing.begin('Two skies')],
  ['a voice', (post: Composer) => post.clip.resume(VOICE)],
])('posts %s from a phone without space, and says nothing of it', async (_what, fill) => {
  const tell = vi.fn(async () => false);
  Object.assign(G.LocalStorage, { setItem: async () => {}, keep: tell });
  publisher.connect();
  const post = await open('image');
  fill(post);
  expect([await post.publish(), tell.mock.calls]).toEqual([true, []]);
});

it('publishes a restored draft once, although the answer was lost', async () => {
  const ids: unknown[] = [];
  G.APIClient.postCreate = async (post) => {
    ids.push((post as { onceId?: string }).onceId);
    throw new Error('lost');
  };
  publisher.connect();
  const first = await open('image');
  first.clip.voice = VOICE;
  await first.publish();
  for (const _try of 'ab') {
    await expect.poll(() => sendVoice).toBeDefined();
    sendVoice?.();
    await expect.poll(() => publisher.job?.status).toBe('fail');
    await publisher.saveAsDraft();
    await (await open('image')).publish();
  }
  appStores.edit.actions.setDraft(null);

  const words = await open('post');
  words.setData({ title: 'Heard?' });
  await words.publish();
  // The app ends here, before it has saved what was written last.
  const again = await open('post');
  await again.publish();
  again.setData({ title: 'Heard it?' });
  await again.publish();
  const [voice, sameVoice, text, sameText, changed] = ids;
  expect([sameVoice, sameText, new Set(ids).size]).toEqual([voice, text, 3]);
  expect(changed).toEqual(expect.any(String));
});
