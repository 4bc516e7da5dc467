import { AB, isError } from '../core';
import { type AnswerDone, PERMISSION } from './abilities';
import { isAndroid } from './tool';

const WRITE = 'WRITE_EXTERNAL_STORAGE';
const READ = 'READ_EXTERNAL_STORAGE';
/** What the user must have allowed before something outside the app's own folder is touched. */
const NEEDS: Readonly<Record<string, string>> = {
  setItem: WRITE,
  removeItem: WRITE,
  clear: WRITE,
  openPhotos: WRITE,
  getItem: READ,
};
const OUTSIDE = ['file', 'openPhotos'];
const NO_PERMISSION = { msg: 'no permission' };

function withConsent(adapter: string, api: string, go: (error?: unknown) => void): void {
  if (!OUTSIDE.includes(adapter) && !OUTSIDE.includes(api)) return go();
  const need = NEEDS[api];
  if (!need) return go(NO_PERMISSION);
  const fullName = (name: string) => `${isAndroid() ? 'android' : 'ios'}.permission.${name}`;
  PERMISSION.check(fullName(need), (error) => {
    if (!isError(error)) return go();
    PERMISSION.request([WRITE, READ].map(fullName), (refused) => go(isError(refused) ? NO_PERMISSION : undefined));
  });
}

function run(plugin: string, adapter: string, api: string, data: object, done: AnswerDone): void {
  withConsent(adapter, api, (refused) => {
    const ability = AB.mgr.getPlugin(plugin);
    if (refused) done(refused, {});
    else if (!ability.isAdapterEnabled(adapter, api)) done({ msg: `not support ${api}` }, {});
    else ability.run(adapter, api, data, done as (error?: unknown, result?: unknown) => void);
  });
}

/** What the native side keeps for the app, also while the app's own store does not run; values are kept as JSON text. */
export const STORAGE = {
  setItem: (key: string, value: unknown, done: AnswerDone = () => {}, adapter = 'default'): void =>
    run('storage', adapter, 'setItem', { key, value: JSON.stringify(value) }, done),
  getItem: (key: string, done: AnswerDone, adapter = 'default'): void =>
    run('storage', adapter, 'getItem', { key }, done),
  removeItem: (key: string, done: AnswerDone = () => {}, adapter = 'default'): void =>
    run('storage', adapter, 'removeItem', { key }, done),
  clear: (done: AnswerDone = () => {}, adapter = 'default'): void => run('storage', adapter, 'clear', {}, done),
};

export const FILE = {
  download: (options: { url: string; checkExists?: boolean }, done: AnswerDone, adapter = 'default'): void =>
    run('file', adapter, 'download', options, done),
};
