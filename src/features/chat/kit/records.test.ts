import { beforeEach, expect, it } from 'vitest';
import { LANG } from '../../../data';
import { fillG } from '../../../framework/testing';
import { shownMessages } from '../session/shown';
import { messageOf, type ViewRecord } from './records';

beforeEach(() => fillG({ LANG, accCtrl: { data: { id: 1, uid: 'me' } } }));

it.each<[string, Omit<ViewRecord, '_id'>, object]>([
  ['a refused text', { text: 'Hi', user: { _id: 'me', messageFooter: 0 } }, { kind: 'TEXT', isOwn: true, status: 0 }],
  ['a text on its way', { text: 'Hi', user: { _id: 'me', needResend: true } }, { state: 'failed' }],
  [
    'an unopened gift with a caption',
    { text: 'Hi', giftItem: '{"itemId":7}', user: { _id: 'you', msgStatus: 0 } },
    { kind: 'GIFT', record: { itemId: 7 }, mark: '0' },
  ],
  ['a post that can not be read', { post: '{', user: { _id: 'you' } }, { kind: 'TEXT', isTooNew: true }],
  ['a greeting', { image: 'hi.png', user: { _id: 'you', messageType: 'QUICK_HELLO' } }, { picture: 'hi.png' }],
])('shows the record of %s as the conversation would', (_what, record, shown) =>
  expect(shownMessages([messageOf({ _id: 5, createdAt: 9, ...record })], () => false)).toMatchObject([
    { id: '5', time: 9, ...shown },
  ]),
);
