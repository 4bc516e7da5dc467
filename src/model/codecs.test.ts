import { expect, it } from 'vitest';
import { ke } from '../framework';
import { B64, ENCODE } from './codecs';

it('signs the fields in order, without empty and excluded ones', () => {
  const record = { b: { c: 1 }, a: 'x', sign: 'old', none: null, other: 2 };
  const parts = ['__appId=app', '__key=key', 'a=x', 'b={"c":1}'];
  expect(ENCODE.getSign(record, 'app', 'key', ['other'])).toBe(ke.MD5.encode(parts.join('&')));
  expect(ENCODE.getSign(record, 'app', 'key', ['other'], true)).toBe(ke.MD5.encode(parts.reverse().join('&')));
});

it('encodes and decodes Base64 for any text, ignoring line breaks', () => {
  for (const text of ['Olá 你好 €', 'a😀b', '', 'one\ntwo']) expect(B64.decode(B64.encode(text))).toBe(text);
  expect(B64.encode('a\r\nb')).toBe(B64.encode('a\nb'));
  expect(B64.decode('5L2g\n 5aW9')).toBe('你好');
  expect(['YWJjZ', 'YQ==Yg=='].map(B64.decode)).toEqual(['abc', 'ab']);
  expect(B64.atob('YW*Jj*')).toBe('abc');
  expect(() => B64.btoa('你')).toThrow(expect.objectContaining({ name: 'InvalidCharacterError' }));
  expect(() => B64.atob('YWJjZ')).toThrow(expect.objectContaining({ name: 'InvalidCharacterError' }));
});
