/*
 * Pins the messaging code's formats and paging arithmetic to fixed results. Signature, encoding
 * and ids are compared with literal strings, so a change that alters them fails here even if
 * encoder and decoder still fit each other. The section functions run through tables of cases. A
 * host with a payload key is set once, before the tests.
 */
import { beforeAll, expect, it, vi } from 'vitest';
import type { Host } from '../../host/contract';
import { setHost } from '../core';
import { getDecoder, getEncoder, getPackSign } from './crypto';
import { genMsgId, genRoomId, getReceiverIdFromRoomId, getRoomId, getSenderId } from './ids';
import { mergeSections, missingIn, splitToSections } from './sections';

beforeAll(() => setHost({ deployment: { keys: { imPayloadKey: '0123456789abcdefghijklmn' } } } as unknown as Host));

it('signs and encodes like the server', async () => {
  const pack = {
    type: '5',
    cms: 1700000000000,
    encodeType: '1',
    version: '1.1.1',
    token: 'T',
    appId: 'A',
    __uk__: 'u1',
  };
  expect(getPackSign(pack)).toBe('cdc21d72e0e92f9d848a177dcbc5c84c');
  // An old signature in the pack and a field that is undefined must not change the result.
  expect(getPackSign({ ...pack, sign: 'old', id: undefined })).toBe('cdc21d72e0e92f9d848a177dcbc5c84c');

  const answers: unknown[] = [];
  const answer = (error: unknown, text?: string) => answers.push(error ? 'error' : text);
  getEncoder('1')?.('{"pong":"pong"}', answer);
  getDecoder('1')?.('UToemEFjz7Z52roCPqVlMA==', answer);
  const text = `你好 ${'🙂'.repeat(5000)}`;
  for (const broken of ['%%%', 'AAAA', 'UToemEFjz7Z52roCPqVlMQ==']) getDecoder('1')?.(broken, answer);
  getEncoder('1')?.(text, (_error, code = '') => getDecoder('1')?.(code, answer));
  const all = ['UToemEFjz7Z52roCPqVlMA==', '{"pong":"pong"}', 'error', 'error', 'error', text];
  // Answers may come later, so this polls; comparing the whole list also fixes their order.
  await vi.waitFor(() => expect(answers).toEqual(all));
  expect(getDecoder('9')).toBeNull();
});

it('gives a conversation the same name on both sides', () => {
  // The two users are ordered as text, not as numbers: '100' comes before '20', and '10' before
  // '9'.
  expect([genRoomId(1, 20, 100), genRoomId('7', '9', '10'), genRoomId('2', '1', '555')]).toEqual([
    '1:100,20',
    '7:10,9',
    '2:555',
  ]);
  const id = genMsgId('1', '20', '100');
  expect([getSenderId(id), getRoomId(id), getRoomId('2:555:key:more')]).toEqual(['20', '1:100,20', '2:555']);
  for (const broken of ['', 'null:1,2', '1:null', '1']) expect(getRoomId(broken)).toBeNull();
  expect(['20', '30'].map((user) => getReceiverIdFromRoomId('1:100,20', user))).toEqual(['100', null]);
  expect(getReceiverIdFromRoomId('2:555', '20')).toBe('555');
});

it('divides existing messages into pages, without deleted ones', () => {
  // Each case holds a list, the ranges to add and their union. Neighbours join, so 8, 9 and [10,
  // 12] become [8, 12]. An end of 0 counts as absent: [7, 0] is just 7, while [0] vanishes.
  const merges: [number[][], number[][], number[][]][] = [
    [[[5], [10, 12]], [[8]], [[5], [8], [10, 12]]],
    [[[5], [8], [10, 12]], [[9]], [[5], [8, 12]]],
    [
      [
        [1, 5],
        [10, 20],
        [30, 40],
      ],
      [[3, 35]],
      [[1, 40]],
    ],
    [[[1, 5]], [[6, 9]], [[1, 9]]],
    [[[5]], [[0], [0, 0], [7, 0]], [[5], [7]]],
  ];
  for (const [list, ranges, union] of merges) expect(mergeSections(list, ranges)).toEqual(union);

  // In the second case 36 to 40 give 5 indexes below the cursor, so 15 more are taken below the
  // deleted 35: 20 to 34.
  const pages: [sections: number[][], deleted: number[][], cursor: number, count: number, page: number[][]][] = [
    [[[1, 100]], [], 100, 20, [[81, 100]]],
    [
      [[1, 100]],
      [[35], [50]],
      40,
      20,
      [
        [20, 34],
        [36, 40],
      ],
    ],
    [
      [
        [1, 10],
        [20, 30],
      ],
      [],
      25,
      10,
      [
        [7, 10],
        [20, 25],
      ],
    ],
    [[[1, 100]], [[0, 90]], 100, 20, [[91, 100]]],
    [[[1, 100]], [[0, 100]], 100, 20, []],
    [[[1, 100]], [], 100, 0, []],
  ];
  for (const [sections, deleted, cursor, count, page] of pages) {
    expect(splitToSections(sections, deleted, cursor, count)).toEqual(page);
  }
  expect(missingIn([[81, 100]], new Set([90, 91, 92, 95, 100]))).toEqual([
    [81, 89],
    [93, 94],
    [96, 99],
  ]);
});
