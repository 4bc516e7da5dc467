import { expect, it } from 'vitest';
import { photosOf } from './comments';

it('shows the picture and the sticker of a comment, but no flood of thousands', () => {
  expect(photosOf({ photo: 'custom/a.png,localGif:b' })).toEqual(['custom/a.png', 'localGif:b']);
  expect(photosOf({ photo: 'custom/a.png,'.repeat(3000) }).length).toBeLessThan(10);
});
