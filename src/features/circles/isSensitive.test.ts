import { expect, it, vi } from 'vitest';
import { verifySensitiveWord } from '../../model/rest/services';
import { isSensitive } from './isSensitive';

vi.mock('../../model/rest/services', () => ({ verifySensitiveWord: vi.fn() }));

it.each([
  ['accepts', false, { status: 1 }],
  ['refuses', true, { status: 0, msg: { code: 12 } }],
  ["couldn't check", undefined, { status: 0, msg: { code: 500 } }],
])('knows that the server %s a text', async (_what, isRefused, verdict) => {
  vi.mocked(verifySensitiveWord).mockResolvedValueOnce(verdict);
  expect(await isSensitive('Cloud Watchers')).toBe(isRefused);
});
