import { beforeEach, expect, it, vi } from 'vitest';
import { fillG } from '../../framework/testing';
import { getTranslateObjAsync, getTranslateResult, hideNames } from './translation';

const translate = vi.fn();
beforeEach(() => {
  translate.mockReset();
  fillG({
    APIClient: { translate },
    sdkCfg: { appConfigData: { rnLang: 'en' } },
    biCommunity: { event: () => {} },
    StickerManagerSmall: { isSticker: (token: string) => token === '[ccut]' },
  } as unknown as Parameters<typeof fillG>[0]);
});
const translated = (text: string) => new Promise((done) => getTranslateResult(text, done));

it('keeps stickers and line breaks in translations, and requests each text once', async () => {
  translate.mockResolvedValue({ status: 0, data: 'Hi % # 1 [box]<br>a &amp;lt; b %#2' });
  expect(await translated('你好 [box] [ccut]\na < b [ccut]')).toBe('Hi [ccut] [box]\na < b [ccut]');
  expect(translate.mock.calls[0]?.[0]).toMatchObject({ messageContent: '你好 [box] %#1<br>a < b %#2' });
  await translated('你好 [box] [ccut]\na < b [ccut]');
  expect(translate).toHaveBeenCalledTimes(1);
});

it('never shows an error as a translation', async () => {
  translate.mockResolvedValueOnce({ status: 3, data: 'busy' }).mockRejectedValueOnce(new Error('away'));
  expect([await translated('再见'), await translated('再见')]).toEqual([null, null]);
  translate.mockResolvedValueOnce({ status: 3 }).mockResolvedValueOnce({ status: 0, data: 'Bye' });
  const comment = { content: '再见' };
  expect({ ...(await getTranslateObjAsync(comment, 'content')) }).toEqual({ content: '再见' });
  expect(await getTranslateObjAsync(comment, 'content')).toEqual({ content: '再见', translateResult: 'Bye' });
});

it("doesn't translate names of users", () => {
  const { hidden, show } = hideNames('@Rose and @Will, see @Rose', [
    { accountId: 1, nickname: 'Will' },
    { accountId: 2, nickname: 'Rose' },
  ]);
  expect(hidden).toBe('@^#1 and @^#0, see @^#1');
  expect(show('@^#1 und @ ^ # 0, seht @^#1 und @^#7')).toBe('@Rose und @Will, seht @Rose und @^#7');
});
