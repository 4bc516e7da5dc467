import { inAllLanguages } from '../../../data';
import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { gameMap } from '../../../model/rooms/miniGames';
import { runningGame } from '../../../model/rooms/RunningGame';
import { HELLO, MsgStatus } from '../../../model/social/chatKinds';
import { relationNames } from '../../../model/social/relations';
import { isOwn, parseRelationNotice } from './systemTexts';

export interface Content {
  type?: string;
  value?: unknown;
}
export interface Message {
  ext?: { senAccountId?: unknown; recAccountId?: unknown };
  param?: { otherStatus?: unknown } | null;
}
type Fields = Record<string, unknown>;

const { placeholder } = ke.STR;
export const marked = (text: string): string => `[${text}]`;

/** Some values are records, others are JSON text, in which other phones may have written null for none. */
export function recordIn(value: unknown): Fields {
  return ke.nullsToUndefined((typeof value === 'string' ? JSON.parse(value) : value) as Fields);
}

/** Older versions encoded texts with %XX and %uXXXX. With %XX alone it is a link, or somebody is "100%certain". */
export function decodeLegacy(text: string): string {
  if (!/%u[\da-f]{4}/i.test(text)) return text;
  return text.replace(/%u([\da-f]{4})|%([\da-f]{2})/gi, (_all, wide: string, narrow: string) =>
    String.fromCharCode(Number.parseInt(wide ?? narrow, 16)),
  );
}

export const getGameInfo = (gameType: unknown): { partyTypeName?: string } | undefined =>
  runningGame.typeOf(gameType as Id);

/** What is played in a party that a friend has shared, in the reader's language; the friend's app added it in theirs. */
export function partyDescription(value: unknown): string {
  const { description, origin_json_data } = recordIn(value);
  const partytype = getGameInfo((origin_json_data as Fields | undefined)?.gameType)?.partyTypeName;
  return partytype ? placeholder(G.LANG.party_share_join_us, { partytype }) : String(description ?? '');
}

export const plainText = (value: unknown): string =>
  value === HELLO ? G.LANG.new_friend_chat_hello : decodeLegacy(String(value));

/** Only system messages contain markers; text that a user has typed is left unchanged. */
export function systemText(value: unknown, { ext }: Message): string {
  const text = plainText(value);
  const isAboutMe = text.includes(String(G.accCtrl.data.uid));
  if (text.includes('REJECTED:')) {
    return isAboutMe ? G.LANG.star_reject_public_identity : G.LANG.star_reject_public_identity1;
  }
  if (text.includes('APPLY:')) return isAboutMe ? G.LANG.star_ask_public_identity : G.LANG.star_send_application;
  // The guest's app writes it, in the guest's language.
  if (inAllLanguages('chat_party_share_entered').includes(text)) {
    return isOwn(ext?.senAccountId) ? G.LANG.chat_party_share_entered_1 : G.LANG.chat_party_share_entered;
  }
  return parseRelationNotice(text).content;
}

export function answerSwap(value: unknown, { param }: Message): string {
  const isLocked = String(param?.otherStatus) === MsgStatus.AnswerLocked;
  const { LANG } = G;
  if (isOwn(recordIn(value).SendAccountid)) {
    return isLocked ? LANG.exchange_answers_message_copy_1 : LANG.exchange_answers_message_copy_4;
  }
  return isLocked ? LANG.exchange_answers_message_copy_3 : LANG.exchange_answers_message_copy_2;
}

export function invitation(value: unknown, { param }: Message): string {
  if (!param?.otherStatus) return '';
  const relation = relationNames[String(recordIn(value).relationType)];
  const { LANG } = G;
  const wording: Readonly<Record<string, string>> = {
    [MsgStatus.InviteWaitConfirm]: LANG.intimacy_relation_can_invitation,
    [MsgStatus.InviteAgree]: LANG.intimacy_invitation_would_like,
    [MsgStatus.InviteRefuse]: LANG.intimacy_invitation_so_sorry,
  };
  const text = wording[String(param.otherStatus)] ?? LANG.intimacy_invitation_fail;
  return placeholder(text, { relation, relation_name: relation });
}

export function gameInvitation(value: unknown): string {
  const { appId, id } = recordIn(value);
  const kind = marked(id === 'gameroom' ? G.LANG.game_invitation : G.LANG.game_sharing);
  const game = gameMap[String(appId)];
  return game ? `${kind} ${placeholder(G.LANG.external_sharing_game_4, { gamename: game.name })}` : kind;
}

export function sharedPost(value: unknown): string {
  const { title, content, video, voice, photo } = recordIn(value);
  const { LANG } = G;
  const media = [...(video ? [LANG.video] : []), ...(voice ? [LANG.audio] : []), ...(photo ? [LANG.image] : [])];
  return `${LANG.post_sharing}${title || content || ''}${media.map(marked).join('')}`;
}

const gift = (isFromMe: boolean): string => (isFromMe ? G.LANG.gift_giver : G.LANG.chat_gift_information_remind);
/** In anonymous chats the text contains no names. */
export const givenGift = (value: unknown, { ext }: Message): string =>
  gift(isOwn((recordIn(value).sendUser as Fields | undefined)?.accountId ?? ext?.senAccountId));
export const openedGift = (_value: unknown, { ext }: Message): string => gift(isOwn(ext?.recAccountId));

export function partyInvitation(value: unknown): string {
  const partytype = getGameInfo(recordIn(value).gameType)?.partyTypeName;
  return partytype ? placeholder(G.LANG.party_share_join_us, { partytype }) : '';
}
