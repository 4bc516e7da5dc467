import { expect, it, vi } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { tellIfTooLarge } from './pictureSize';

it.each([
  [5 * 1024 * 1024, []],
  [5 * 1024 * 1024 + 1, [['at most 5M']]],
])('answers a picture of %i bytes with %j', (size, told) => {
  const show = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  fillG({ LANG: { image_size_more_than_5m: 'at most ${size}' } });
  expect(tellIfTooLarge({ uri: '', size })).toBe(told.length > 0);
  expect(show.mock.calls).toEqual(told);
  show.mockRestore();
});
