import { PARTNER_GAME } from '../src/data/config/partnerGame';
import type { Reader } from './community/reader';
import { inLanguageOf, type Words } from './community/words';

const OPEN = { en: 'Open the app', zh: '打开应用' };

export const INVITED_TO = { post: 0, party: 1, game: 2 } as const;

/** Leads into a hall of the partner game if the link names one. */
function gameCode(hall: number): string {
  const ext = JSON.stringify({ roomId: hall });
  return `H5JoinGame:${JSON.stringify(hall ? { appId: PARTNER_GAME, param: ext, ext } : {})}`;
}

/** What a shared link can lead to, by its type, with the code that tells the app to open it. */
const INVITATIONS: Record<string, [title: Words<string>, code: (id: number) => string]> = {
  [INVITED_TO.post]: [
    { en: 'Somebody shared a post with you', zh: '有人给你分享了一条动态' },
    (postId) => `H5OpneAPP:${JSON.stringify({ postId })}`,
  ],
  [INVITED_TO.party]: [
    { en: 'You are invited to a party', zh: '邀请你参加派对' },
    (roomId) => `H5JoinRoom:${JSON.stringify({ roomId })}`,
  ],
  [INVITED_TO.game]: [{ en: 'You are invited to a game', zh: '邀请你一起玩游戏' }, gameCode],
};

/** The part of a shared link behind its question mark. */
export const invitationQuery = (id: unknown, type = 0): string => `id=${id}${type ? `&type=${type}` : ''}`;

/** What the app asks about a shared link that is pressed inside it. */
export function invitedTo(param: unknown): { type: number; id: number } {
  const query = new URLSearchParams(typeof param === 'string' ? param : '');
  return { type: Number(query.get('type') ?? 0), id: Number(query.get('id')) };
}

/**
 * The title and content of the page behind a shared link. On phones such pages copy the code for the app; browsers let
 * the app read the clipboard only after a question, so here it is left in the storage of the visit.
 */
export function invitation(query: URLSearchParams, reader: Reader): [title: string, content: string] | undefined {
  const type = query.get('type') ?? String(INVITED_TO.post);
  const [title, code] = (Object.hasOwn(INVITATIONS, type) && INVITATIONS[type]) || [];
  if (!title || !code) return undefined;
  const open = `sessionStorage.setItem('invitation', this.value); location.assign('/')`;
  const press = `<button value='${code(Number(query.get('id')))}' onclick="${open}">${inLanguageOf(reader, OPEN)}</button>`;
  return [inLanguageOf(reader, title), `<p>${press}</p>`];
}
