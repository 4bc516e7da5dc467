import { beforeEach, expect, it, vi } from 'vitest';
import { registerTables } from '../../data/tables';
import { ke } from '../../framework';
import type { AskedWith } from '../../host/requests';
import { withPrepared } from './preparedPicture';

registerTables();
const MB = 1024 * 1024;
const copies: AskedWith<'copyAlbumItem'>[] = [];
const removed: string[] = [];
let canCopy: boolean;
beforeEach(() => {
  copies.length = removed.length = 0;
  canCopy = true;
  ke.setHost({
    async request(_name: string, copy: AskedWith<'copyAlbumItem'>) {
      if (!canCopy) throw { code: 'not_supported' };
      copies.push(copy);
    },
    files: { remove: async (path: string) => void removed.push(path) },
  } as never);
});
const send = vi.fn(async (path: string) => path.replace(/\d{10,}/, 'now'));
const IN_LIBRARY = { isInLibrary: true };

it.each([
  // A square box, as phones disagree about the sides of a turned photograph.
  ['a photograph', 'file:///a.jpg', [4032, 3024, 4 * MB], {}, 'jpg', { width: 1920, height: 1920, compress: 0.75 }],
  ['a long screenshot keeps its width', 'file:///a.jpg', [1080, 9000, MB], {}, 'jpg', { width: 9000, compress: 0.75 }],
  ['a panorama', 'file:///a.jpg', [16_000, 2000, 9 * MB], {}, 'jpg', { width: 9798 }],
  ['a small picture', 'file:///a.jpg', [800, 600, 90_000], {}, undefined, undefined],
  ['one for a long text', 'file:///a.jpg', [1600, 1200, 900_000], { isInText: true }, undefined, undefined],
  ['a transparent one', 'file:///a.png', [3000, 3000, 2 * MB], {}, 'png', { width: 1440 }],
  ['a moving one', 'file:///a.gif', [640, 640, 3 * MB], {}, undefined, undefined],
  ['a line of pixels', 'file:///a.png', [1, 3000, 150], {}, undefined, undefined],
  ['one that few can show', 'file:///a.avif', [800, 600, 90_000], {}, 'jpg', {}],
  ["an iPhone's photograph", 'ph://1', [4284, 5712, 3 * MB], IN_LIBRARY, 'jpg', { width: 1920, compress: 0.75 }],
  ['a small one in the library', 'content://1', [800, 600, 90_000], IN_LIBRARY, 'jpg', {}],
] as const)('prepares %s', async (_case, uri, [width, height, size], how, type, copy) => {
  const filename = uri.startsWith('file') ? 'a b' : 'a b.HEIC';
  const sent = await withPrepared({ uri, filename, width, height, size }, send, how);
  expect(sent).toBe(type ? `cache/publish/now_a_b.${type}` : uri);
  expect(copies).toMatchObject(copy ? [{ uri, ...copy }] : []);
  expect(removed).toEqual(copies.map(({ path }) => path));
});

it('sends a picked file as it is where the phone has no copies; one in the library is out of reach there', async () => {
  canCopy = false;
  const photo = { width: 4032, height: 3024, size: 4 * MB };
  expect(await withPrepared({ uri: 'file:///a.jpg', ...photo }, send)).toBe('file:///a.jpg');
  await expect(withPrepared({ uri: 'ph://1', ...photo }, send, IN_LIBRARY)).rejects.toEqual({ code: 'not_supported' });
});
