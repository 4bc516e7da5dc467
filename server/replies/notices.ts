import { DEED, type Note, type NoteKind } from '../community/notes';
import type { Call, Router } from '../router';

interface Body {
  currentPage?: number;
  pageSize?: number;
  type?: number;
  appId?: number | string;
  isReceive?: number;
  templates?: { templateId: number; status: number }[];
}

const LISTS: Readonly<Record<string, NoteKind>> = {
  'fan/list': 'fan',
  'interactive/list': 'interactive',
  'system/list': 'system',
  'qgActive/list': 'activity',
  'qgHelper/list': 'helper',
  'gameHelper/list': 'game',
};
/** What the list of interactions can be narrowed to: likes, comments, mentions. */
const FILTERS: Readonly<Record<number, readonly number[]>> = {
  1: [DEED.likePost, DEED.likeComment, DEED.likeReply],
  2: [DEED.comment, DEED.reply],
  3: [DEED.mention, DEED.mentionInComment],
};

/** What people are told: lists to read, and the newest of each with how many are unread. */
export function notices(router: Router): void {
  const on = (path: string, run: (call: Call<Body>) => unknown) => router.on<Body>('community', `/user/${path}`, run);

  for (const [path, kind] of Object.entries(LISTS)) {
    on(path, ({ world, me, body }) => {
      const { currentPage = 1, pageSize = 10, type = 0 } = body;
      const isShown = ({ status = 0 }: Note) => FILTERS[type]?.includes(status) ?? true;
      return world.notes.page(me, kind, currentPage, pageSize, isShown);
    });
  }
  on('chat/list', ({ world: { notes }, me }) => ({
    fan: notes.newest(me, 'fan'),
    interactive: notes.newest(me, 'interactive'),
    systemListVo: notes.newest(me, 'system'),
    sysQgActiveVo: notes.newest(me, 'activity'),
    sysQgHelperVo: notes.newest(me, 'helper'),
    sysGameHelperVo: notes.newest(me, 'game'),
  }));
  on('push/updateUserMessageUnreadNumber', () => ({}));

  // News of games, each of which can be silenced
  on('gameHelper/gameHelperGameList', ({ world, me }) => world.gameMessages.games(me));
  on('gameHelper/gameHelperGameDetail', ({ world: { gameMessages }, me, body }) => {
    const { currentPage, pageSize, appId = '' } = body;
    const isReceive = Number(gameMessages.isHeard(me, appId));
    return { isReceive, sysGameHelperVoList: gameMessages.of(me, appId, currentPage, pageSize) };
  });
  on('gameHelper/saveGameMsgConfig', ({ world, me, body: { appId = '', isReceive, templates } }) => {
    if (templates) world.games.castle.news.choose(me.id, templates);
    if (isReceive === undefined) return {};
    world.gameMessages.hear(me, appId, !!isReceive);
    return isReceive;
  });
}
