/*
 * Reaches the phone's storage, file and photo abilities through native plugins, and asks for the
 * storage permission first where a call needs it. The STORAGE and FILE calls go through
 * commonHandle, which runs preHandle, then checks that the adapter serves the api, then runs it.
 * openPhotos takes only the permission step from here and leaves the rest to BASIC. Results come
 * back through the callback, error first.
 */
import { AB, isError } from '../core';
import { type AnswerDone, BASIC, type Options, PERMISSION } from './abilities';
import { ERR_CODE } from './state';
import { isAndroid } from './tool';

const DEFAULT = 'default';
const WRITE = 'WRITE_EXTERNAL_STORAGE';
const READ = 'READ_EXTERNAL_STORAGE';
/** The permission needed before accessing anything outside the app's own folder. */
const NEEDS: Readonly<Record<string, string>> = {
  setItem: WRITE,
  removeItem: WRITE,
  clear: WRITE,
  openPhotos: WRITE,
  getItem: READ,
};
/**
 * Mixes adapter and api names, as preHandle looks up both: getItem with adapter "file" needs READ,
 * with "default" it passes unasked.
 */
const OUTSIDE = ['file', 'openPhotos'];
const { no_permission, missing_permission } = ERR_CODE.PERMISSION;

function preHandle(adapter: string, api: string, done: AnswerDone): void {
  if (!OUTSIDE.includes(adapter) && !OUTSIDE.includes(api)) return done(undefined, {});
  // An outside api without an entry in NEEDS is refused at once, without asking the user.
  const need = NEEDS[api];
  if (!need) return done({ code: no_permission, msg: '无权访问' });
  const fullName = (name: string) => `${isAndroid() ? 'android' : 'ios'}.permission.${name}`;
  PERMISSION.check(fullName(need), (error) => {
    if (!isError(error)) return done(undefined, {});
    PERMISSION.request([WRITE, READ].map(fullName), (refused) =>
      done(isError(refused) ? { code: missing_permission, msg: '缺少权限' } : undefined, {}),
    );
  });
}

function commonHandle(api: string, data: object, done: AnswerDone, adapter = DEFAULT, plugin = 'storage'): void {
  preHandle(adapter, api, (refused) => {
    // Never undefined, even for a plugin the phone lacks; that case ends below as "not support".
    const ability = AB.mgr.getPlugin(plugin);
    if (isError(refused)) done({ msg: 'no permission' }, {});
    else if (!ability.isAdapterEnabled(adapter, api)) done({ msg: `not support ${api}` }, {});
    else ability.run(adapter, api, data, done as (error?: unknown, result?: unknown) => void);
  });
}

/** Storage on the native side, available also while the app's own store is not running; values are JSON text. */
export const STORAGE = {
  preHandle,
  commonHandle,
  // Text is quoted too, so "a" is stored with its quotes; getItem hands the result on unparsed.
  setItem: (key: string, value: unknown, done: AnswerDone = () => {}, adapter?: string): void =>
    commonHandle('setItem', { key, value: JSON.stringify(value) }, done, adapter),
  getItem: (key: string, done: AnswerDone, adapter?: string): void => commonHandle('getItem', { key }, done, adapter),
  removeItem: (key: string, done: AnswerDone = () => {}, adapter?: string): void =>
    commonHandle('removeItem', { key }, done, adapter),
  clear: (done: AnswerDone = () => {}, adapter?: string): void => commonHandle('clear', {}, done, adapter),
};

export const FILE = {
  download: (options: { url: string; checkExists?: boolean }, done: AnswerDone, adapter?: string): void =>
    commonHandle('download', options, done, adapter, 'file'),
};

/** The phone itself decides what to show to a user who denies the permission. */
export const openPhotos = (options: Options, done: AnswerDone, adapter = DEFAULT): void =>
  preHandle(adapter, 'openPhotos', () => BASIC.openPhotos(options, done, adapter));
