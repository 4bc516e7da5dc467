import { PARTNER_GAME } from '../src/data/config/partnerGame';

export const INVITED_TO = { post: 0, party: 1, game: 2 } as const;

/** Leads into a hall of the partner game if the link names one. */
function gameCode(hall: number): string {
  const ext = JSON.stringify({ roomId: hall });
  return `H5JoinGame:${JSON.stringify(hall ? { appId: PARTNER_GAME, param: ext, ext } : {})}`;
}

/** What a shared link can lead to, by its type, with the code that tells the app to open it. */
const INVITATIONS: Record<string, [title: string, code: (id: number) => string]> = {
  [INVITED_TO.post]: ['A post is shared with you', (postId) => `H5OpneAPP:${JSON.stringify({ postId })}`],
  [INVITED_TO.party]: ['You are invited to a party', (roomId) => `H5JoinRoom:${JSON.stringify({ roomId })}`],
  [INVITED_TO.game]: ['You are invited to a game', gameCode],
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
export function invitation(query: URLSearchParams): [title: string, content: string] | undefined {
  const type = query.get('type') ?? String(INVITED_TO.post);
  const [title, code] = (Object.hasOwn(INVITATIONS, type) && INVITATIONS[type]) || [];
  if (!title || !code) return undefined;
  const open = `sessionStorage.setItem('invitation', this.value); location.assign('/')`;
  return [title, `<p><button value='${code(Number(query.get('id')))}' onclick="${open}">Open the app</button></p>`];
}
