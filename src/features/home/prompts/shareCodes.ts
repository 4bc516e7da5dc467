import { inAllLanguages, inEnglish } from '../../../data';
import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { type Arrival, DeeplinkUtil, isPlaying } from '../arrivals/DeeplinkUtil';

/** The sentence in shared invitations to a voice room, followed by the room's id. */
const ROOM_SENTENCE = '【晴果APP】快来和我们一起语音派对，嗨趣无限！';
const ROOM_SENTENCES = [ROOM_SENTENCE, inEnglish(ROOM_SENTENCE)];

/** Recognises one type of copied text and returns how to open it. */
type Reader = (text: string) => (() => void) | undefined;

/** Parses the code from a share page; undefined if it is invalid. */
const codeOf = <Code>(text: string, prefix: string): Partial<Code> | undefined =>
  text.startsWith(prefix) ? ke.fromJson(text.slice(prefix.length).trim() || '{}') : undefined;

const hasOneOf = (text: string, sentences: readonly string[]): boolean =>
  sentences.some((sentence) => text.includes(sentence));
/** The ids between "%" in a shared text; undefined if the text lacks its typical sentence. */
function idsOf(text: string, sentences: readonly string[]): string[] | undefined {
  if (!hasOneOf(text, sentences)) return undefined;
  const parts = text.split('%');
  return parts.length < 3 ? [] : parts.slice(1);
}
/** Users who share something have the text on their own clipboard too. */
const isOwn = (id: Id): boolean =>
  String((G.bizInfoCtrl.data.systemShareData as { id?: Id } | null)?.id) === String(id);

function openSharedPost(id: Id | undefined): void {
  if (!id) return;
  ke.send('UNCOVER_PAGE');
  G.moduleMgr.push('PostDetail', { param: { data: { id } } });
}
function openRoom(roomId: Id | undefined, ownerId: Id = ''): void {
  if (!roomId) return;
  ke.send('UNCOVER_PAGE');
  G.enterParty?.(roomId, ownerId);
}

const readPost: Reader = (text) => {
  const code = codeOf<{ postId: Id }>(text, 'H5OpneAPP:');
  if (code) return () => openSharedPost(code.postId);
  const closing = G.isZirvol ? 'post_shareType_copy_tip_two_zirvol' : 'post_shareType_copy_tip_two';
  const ids = idsOf(text, inAllLanguages(closing));
  return ids && (() => !isOwn(ids[0] ?? '') && openSharedPost(ids[0]));
};

const readRoom: Reader = (text) => {
  const code = codeOf<{ roomId: Id }>(text, 'H5JoinRoom:');
  if (code) return () => openRoom(code.roomId);
  const ids = idsOf(text, ROOM_SENTENCES);
  return ids && (() => !isOwn(ids[0] ?? '') && openRoom(ids[0], ids[1]));
};

const readGame: Reader = (text) => {
  const code = codeOf<{ appId: Id; param: unknown; ext: string }>(text, 'H5JoinGame:');
  const isInvitation = (['external_sharing_game_2', 'external_sharing_game_3'] as const).some((sentence) =>
    hasOneOf(text, inAllLanguages(sentence)),
  );
  if (!code && !isInvitation) return undefined;
  return () => {
    if (isPlaying()) return;
    ke.send('UNCOVER_PAGE');
    if (!code?.param) return G.enter139Game?.({ appId: PARTNER_GAME, from: '分享口令' });
    G.enter139Game?.({ appId: code.appId, from: '分享页' }, { shareArg: ke.fromJson(code.ext) ?? null });
  };
};

const readNotice: Reader = (text) => {
  const arrival = codeOf<Arrival>(text, 'pushNotiOpenApp:');
  return arrival && (() => void DeeplinkUtil.deeplink(arrival));
};

/** Invitation pages start their text on the clipboard with this mark. */
const INVITATION = /^H5\w+:/;
/**
 * Whether the app or one of its pages has put the text on the clipboard. Any other text is private and may be a
 * password.
 */
export const isShareText = (text: string): boolean =>
  INVITATION.test(text) || [readPost, readRoom, readGame, readNotice].some((read) => read(text));

/** Opens the destination of a copied text once, and clears the clipboard. */
export function followShareCodes(text: string, isStart: boolean): void {
  const readers = [...(isPlaying() ? [] : [readPost, readRoom]), readGame, ...(isStart ? [readNotice] : [])];
  const found = readers.flatMap((read) => read(text) ?? []);
  if (!found.length) return;
  G.Clipboard.setString('');
  ke.allowAnywhere();
  for (const open of found) open();
}
