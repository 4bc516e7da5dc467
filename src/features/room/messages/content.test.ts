import { expect, it } from 'vitest';
import { ke } from '../../../framework';
import type { Host } from '../../../host/contract';
import { parseContent } from './content';

it('shows only pictures of the community in a party, and names those from elsewhere', () => {
  ke.setHost({ deployment: { keys: {} } } as Host);
  Object.assign(ke.PROJ, { fileHost: 'https://files.vimbo.test', cdnUrl: '', host: 'vimbo.test' });
  const shown = (message: object) => parseContent(JSON.stringify({ message }))?.message;
  const own = { image: 'custom/a.png', attach: { uri: 'https://files.vimbo.test/custom/a.png' } };
  const foreign = 'https://else.test/a.png';

  expect(shown(own)).toEqual(own);
  expect(shown({ image: 'localGif:a', attach: {} })).toEqual({ image: 'localGif:a', attach: {} });
  expect(shown({ image: foreign })).toEqual({ text: foreign });
  expect(shown({ ...own, text: 'Look', attach: { uri: foreign } })).toEqual({ text: 'Look' });
});
