import { expect, it, vi } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { visitAppSettings } from './permissions';

it.each([
  ['calls back when the user returns from the settings', async () => {}, 1],
  ['waits for no return where no settings have opened, as in a browser', () => Promise.reject(new Error('none')), 0],
])('%s', async (_what, request, times) => {
  ke.setHost({ launch: { platform: 'android' }, request } as never);
  ke.MSG.show = vi.fn() as never;
  fillG({ LANG: {} });
  const onReturn = vi.fn();
  visitAppSettings(onReturn);
  await new Promise((done) => setTimeout(done));
  for (const isFront of [false, true, false, true]) ke.send('APP_STATE_FRONT', isFront);
  expect(onReturn).toHaveBeenCalledTimes(times);
});
