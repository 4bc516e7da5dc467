import { expect, it, vi } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { shareLink } from './share';
import type { Subject } from './subjects';

it.each([
  ['has copied its link', true, true],
  ['could not copy its link', true, false],
  ['got no link', false, false],
])('a game learns that the user %s', async (_case, hasLink, isCopied) => {
  fillG({
    LANG: {},
    accCtrl: { id: 7 },
    biCommunity: { event: () => {} },
    bizInfoCtrl: { setData: () => true },
    LocalStorage: { setItem: async () => {} },
    Clipboard: { setString: async () => isCopied },
    APIClient: {
      postShareCreate: async () => {
        if (!hasLink) throw new Error('offline');
        return { url: 'https://a.example', key: 'k' };
      },
    },
  });
  vi.spyOn(ke.MSG, 'show').mockReturnValue(undefined as never);
  const shareState = vi.fn();
  await shareLink({ copy: (address: string) => address, shareState } as unknown as Subject, 'copy');
  expect(shareState.mock.calls).toEqual([[isCopied]]);
});
