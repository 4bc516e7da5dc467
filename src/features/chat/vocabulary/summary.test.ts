import { beforeEach, expect, it } from 'vitest';
import { LANG } from '../../../data';
import { fillG } from '../../../framework/testing';
import { gameMap } from '../../../model/rooms/miniGames';
import { messageSummary } from './kinds';
import type { Content } from './summary';
import { parseRelationNotice } from './systemTexts';

Object.assign(gameMap, { 7: { name: 'Chess' } });
beforeEach(() =>
  fillG({
    LANG,
    accCtrl: { data: { id: 1, uid: 'u1' } },
    dataInfoCtrl: { data: { gameTypeList: [{ id: 2, partyTypeName: 'Karaoke' }] } },
  }),
);

const of = (type: string, value: unknown, message: object = {}) => messageSummary([{ type, value }], message);

it.each<[string, string, unknown, object, string]>([
  ['an old text with coded signs', 'TEXT', 'a%u4F60%21', {}, 'a你!'],
  ['a text with a link', 'TEXT', '100%certain: /%E4%BD%A0', {}, '100%certain: /%E4%BD%A0'],
  ['a text that looks like a marker', 'TEXT', 'APPLY: now, subType', {}, 'APPLY: now, subType'],
  ['the first greeting', 'TEXT', 'KESU_SAY_HELLO_MESSAGE', {}, LANG.new_friend_chat_hello],
  ['a refusal that the reader gets', 'SYSTEM_Msg', 'REJECTED:u1', {}, LANG.star_reject_public_identity],
  ['a refusal that the reader gave', 'SYSTEM_Msg', 'REJECTED:u2', {}, LANG.star_reject_public_identity1],
  [
    'that a guest with another language has come',
    'SYSTEM_Msg',
    '对方已加入你的派对',
    { ext: { senAccountId: 2 } },
    LANG.chat_party_share_entered,
  ],
  [
    'a party that a friend with another language has shared',
    'VOICE_ROOM_INVITE',
    { description: 'K歌中', origin_json_data: { gameType: '2' } },
    {},
    'Karaoke now, come join us quickly!',
  ],
  ['a notice that is no JSON', 'SYSTEM_Msg', 'subType?', {}, 'subType?'],
  [
    'a locked answer of the reader',
    'ANSWER_SWAP',
    { SendAccountid: 1 },
    { param: { otherStatus: '100' } },
    LANG.exchange_answers_message_copy_1,
  ],
  ['an invitation without a state', 'RelationInvitation', { relationType: '1' }, { param: {} }, ''],
  [
    'a game',
    'GAME_ROOM_INVITE',
    '{"appId":7,"id":"gameroom"}',
    {},
    `[${LANG.game_invitation}] Come and play with me: Chess`,
  ],
  ['a game that is gone', 'GAME_ROOM_INVITE', '{"appId":8}', {}, `[${LANG.game_sharing}]`],
  ['a party by its kind', 'VOICE_GAME_ROOM_INVITE', { gameType: '2' }, {}, 'Karaoke now, come join us quickly!'],
  [
    'a post with everything',
    'SHARE_POST',
    '{"title":"T","content":"C","video":1,"photo":"p"}',
    {},
    `${LANG.post_sharing}T[${LANG.video}][${LANG.image}]`,
  ],
  ['a post that can not be read', 'SHARE_POST', 'no JSON', {}, ''],
  ['a gift from the reader', 'GIFT', { sendUser: { accountId: '1' } }, {}, LANG.gift_giver],
  ['a kind without words', 'ENTER_PARTY_ROOM', 'x', {}, ''],
  ['a kind that every object has', 'constructor', {}, {}, ''],
  ['a notice that every object has', 'SYSTEM_Msg', '{"subType":"constructor"}', {}, '{"subType":"constructor"}'],
  [
    'a relation that every object has',
    'SYSTEM_Msg',
    '{"subType":"INTIMACY_RELATION_UPDATE","relType":"constructor","type":1}',
    {},
    '{"subType":"INTIMACY_RELATION_UPDATE","relType":"constructor","type":1}',
  ],
])('summarises in one line: %s', (_what, type, value, message, line) => expect(of(type, value, message)).toBe(line));

it('returns an empty summary for an empty message', () => {
  const none: Content[] = [];
  expect([messageSummary(none), messageSummary(undefined)]).toEqual(['', '']);
});

it('colours the name of a relation, also if it contains special characters', () => {
  fillG({ LANG: { ...LANG, intimacy_cp: 'CP (+)' }, accCtrl: { data: { id: 1 } } });
  const notice = parseRelationNotice(JSON.stringify({ subType: 'INTIMACY_UPGRADE', relType: '1', level: 3 }));
  expect(notice.content).toBe('Congrats, your CP (+) level has reached Lv.3');
  expect(notice.parse.map(({ pattern, style }) => [pattern.exec(notice.content)?.[0], style.color])).toEqual([
    ['CP (+)', '#FF6F8E'],
  ]);
});
