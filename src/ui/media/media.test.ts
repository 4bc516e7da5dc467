import { beforeEach, expect, it } from 'vitest';
import { registerTables } from '../../data/tables';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import type { Host } from '../../host/contract';
import { buildScale } from './processing';
import { getThumbnailPhoto } from './thumbnails';
import { ENUM_IMG_POSITION, ENUM_IMG_SCENE, MEDIA } from './variants';

registerTables();
const SETTINGS = {
  fileHost: 'https://files',
  postThumbnailMode: 'size',
  postThumbnailQuality: 50,
  postThumbnailWidth0: 300,
  postThumbnailWidth1: 600,
} as const;
function live(where: { isCN: boolean }, platform: 'android' | 'ios' = 'android'): void {
  Object.assign(ke.PROJ, SETTINGS);
  ke.setHost({ launch: { platform } } as Host);
  fillG({
    appInfo: where,
    globalSysVersion: platform === 'ios' ? '13.2' : '',
    isZirvol: false,
    getFileExtFromUri: (path = '') => path.split('.').at(-1) ?? '',
    log: { warn: () => {} },
  });
}
beforeEach(() => live({ isCN: true }));

const PROCESS = '?x-oss-process=image';
it.each([
  ['a portrait', 'custom/a/1080x1920/p.jpg', `${PROCESS}/resize,w_300/quality,q_50`],
  ['a landscape', 'custom/a/1920x1080/p.jpg', `${PROCESS}/resize,w_600/quality,q_50`],
  ['a small photo keeps its size and format', 'custom/a/400x300/p.jpg', `${PROCESS}/quality,q_50`],
  ['a small moving picture goes on moving', 'x/custom/a/400x300/p.gif', `${PROCESS}/format,gif/quality,q_50`],
  ['one that is a thumbnail already', 'x/custom/a?dumpThumbnail=1', ''],
  ['one that is not of a user', 'other/p.jpg', ''],
])('requests the thumbnail in China: %s', (_case, path, suffix) => {
  expect(getThumbnailPhoto(path)).toBe(path + suffix);
});

it('requests still pictures in lists, and extends existing parameters of an address', () => {
  expect(getThumbnailPhoto('custom/100x100/p.gif', true)).toContain('/format,jpg/');
  const begun = `custom/1080x1920/p.jpg${PROCESS}/format,jpg`;
  expect(getThumbnailPhoto(begun)).toBe(`${begun}/resize,w_300/quality,q_50`);
});

it('requests the stored copy outside China', () => {
  live({ isCN: false });
  expect(getThumbnailPhoto('x/custom/a/custom/b.jpg')).toBe('x/resized-custom/a/custom/b.jpg');
  expect(getThumbnailPhoto('custom/b.jpg')).toBe('custom/b.jpg');
});

it.each([
  ['ali', { width: 100 }, `${PROCESS}/resize,m_lfit,w_100`],
  ['ali', { width: 100, height: 100 }, `${PROCESS}/resize,m_fixed,w_100,h_100`],
  ['ali', { width: '50%' }, `${PROCESS}/resize,p_50`],
  ['tencent', { width: 200 }, '?imageMogr2/thumbnail/200x'],
  ['tencent', { width: '50%', height: '50%' }, '?imageMogr2/thumbnail/!50p'],
  ['tencent', { width: '50%', height: '60%' }, '?imageMogr2/thumbnail/!50px60p'],
  ['tencent', { width: '50%' }, ''],
  ['ws', { width: 100 }, ''],
  ['ali', { width: 'abc' }, ''],
])('%s scales to %o', (service, size, suffix) => {
  expect(buildScale('x/a.png', service, size)).toBe(`x/a.png${suffix}`);
  expect(buildScale('x/a.png?v=1', service, size)).toBe('x/a.png?v=1');
});

it("requests JPEG where the system doesn't support WebP", () => {
  live({ isCN: true }, 'ios');
  expect(buildScale('x/a.webp', 'ali', { width: 100 })).toBe(`x/a.webp${PROCESS}/format,jpg/resize,m_lfit,w_100`);
  expect(MEDIA.getMediaRealPath('https://cdn/a.webp', POST_LIST)).toBe(`https://cdn/a.webp${PROCESS}/format,jpg`);
});

const { POST_LIST, POST_LONG_DETAIL, PERSONAL_HOME_BACKGROUND, POST_DYNAMIC_PUBLISH } = ENUM_IMG_SCENE;
const { COVER, BIG_IMAGE, BIG_GIF } = ENUM_IMG_POSITION;
it.each([
  [POST_LIST, COVER, 400, 'cover_img003'],
  [POST_LIST, COVER, 800, 'cover_img004'],
  [POST_LIST, BIG_IMAGE, 400, 'static_img002'],
  [POST_LIST, BIG_IMAGE, 800, 'static_img007'],
  [POST_LIST, BIG_GIF, 400, 'static_gif001'],
  [POST_LIST, BIG_GIF, 800, undefined],
  [POST_LONG_DETAIL, COVER, 800, 'cover_img008'],
  [PERSONAL_HOME_BACKGROUND, BIG_IMAGE, 400, undefined],
])('scene %i at position %i shows a picture of length %i as %s', (scene, position, length, variant) => {
  const path = `x/picture_webp/a/pictureLength_${length}/p.webp`;
  const expected = variant ? `x/picture_${variant}/a/p.webp` : path;
  expect(MEDIA.getMediaInfoParams(scene, position, 0, path)).toBe(expected);
});

it('finds every stored picture on the file server, also animated ones', () => {
  expect(MEDIA.getMediaRealPath('other/p.jpg', POST_LIST)).toBe('https://files/other/p.jpg');
  expect(MEDIA.getMediaRealPath('other/p.gif', POST_LIST, COVER)).toBe('https://files/other/p.gif');
  expect(MEDIA.getMediaRealPath('https://cdn/p.jpg', POST_LIST, COVER)).toBe('https://cdn/p.jpg');
  expect(MEDIA.getMediaRealPath('other/p.gif', POST_LIST, BIG_GIF)).toBe('other/p.gif');
});

it('prepares large files differently from small ones', () => {
  const planOf = (bytes: number) => MEDIA.getCMediaParameterByPublish(POST_DYNAMIC_PUBLISH, bytes).planname;
  expect([planOf(307_200), planOf(307_201)]).toEqual(['img011', 'img010']);
});
