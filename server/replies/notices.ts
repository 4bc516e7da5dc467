/*
 * Serves the notices of a user by category, the newest one of each category, and the messages from
 * games. A single loop registers the list requests, since they differ only in their category.
 * Reading has a side effect: opening a first page marks the notices as read. All state is in
 * `world.notes` and `world.gameMessages`.
 */
import { INTERACTION, NOTICE_CATEGORIES, type NoticeCategory, type NoticeCounts } from '../../src/data/config/notices';
import { type Interaction, NOTICE_PAGES } from '../../src/data/requests/notices';
import type { Page, RequestWith } from '../../src/data/requests/request';
import type { Note } from '../community/notes';
import type { Router } from '../router';
import { pageOf } from './lists';

type NoticeList = RequestWith<Page & { type?: number }, readonly Interaction[]>;
/**
 * A further category with a plain list needs only a row here.
 */
const LISTS: readonly (readonly [NoticeList, NoticeCategory])[] = [
  [NOTICE_PAGES.newFan, 'fan'],
  [NOTICE_PAGES.interactiveMsg, 'interaction'],
  [NOTICE_PAGES.systemMsg, 'sys'],
  [NOTICE_PAGES.qgActiveMsg, 'sysQgActive'],
  [NOTICE_PAGES.qgHelperMsg, 'sysQgHelper'],
  [NOTICE_PAGES.qgGameHelperMsg, 'sysGameHelper'],
];
/** Filters for the list of interactions: likes, comments, mentions. */
const FILTERS: Readonly<Record<number, readonly number[]>> = {
  1: [INTERACTION.likePost, INTERACTION.likeComment, INTERACTION.likeReply],
  2: [INTERACTION.comment, INTERACTION.reply],
  3: [INTERACTION.mention, INTERACTION.mentionInForward, INTERACTION.mentionInComment],
};

/** Notices: their lists, and the latest of each category with the number of unread ones. */
export function notices(router: Router): void {
  const { on, reads } = router.community();

  for (const [request, category] of LISTS) {
    reads(request, (call) => {
      const { world, me, body } = call;
      const { currentPage = 1, type = 0 } = body;
      // A type without an entry in `FILTERS`, such as the default 0, lets every note through.
      const isShown = ({ status = 0 }: Note) => FILTERS[type]?.includes(status) ?? true;
      // Opening the first page marks everything as read.
      if (currentPage === 1) world.notes.read(me, category);
      // This category also covers the messages of the games, which are kept apart from the notes
      // and have to be marked separately.
      if (currentPage === 1 && category === 'sysGameHelper') world.gameMessages.readAll(me);
      const notes = world.notes.of(me, category).filter(isShown);
      // The page is cut first and only its notes are turned into records. The filter has run
      // before, so pages are filled with matching notes only.
      return pageOf(call, notes, (note) => note).map((note) => world.notes.record(note, me));
    });
  }
  reads(NOTICE_PAGES.messageCount, ({ world: { notes }, me }) => {
    // The reply is keyed by each category's `counts` name, not by the category itself.
    // `Object.entries` widens the keys to plain strings, hence the casts.
    const all = Object.entries(NOTICE_CATEGORIES).map(
      ([category, { counts }]) => [counts, notes.newest(me, category as NoticeCategory)] as const,
    );
    return Object.fromEntries(all) as Record<NoticeCounts, Interaction | undefined>;
  });
  on(NOTICE_PAGES.updatePushUnread, () => ({}));

  // Messages from games, each of which can be muted
  reads(NOTICE_PAGES.gameHelperGameList, ({ world, me }) => world.gameMessages.games(me));
  reads(NOTICE_PAGES.gameHelperGameListDetail, (call) => {
    const { gameMessages } = call.world;
    const { appId = '' } = call.body;
    const isReceive = Number(gameMessages.isHeard(call.me, appId));
    const news = gameMessages.of(call.me, appId);
    // Unlike the lists above, this one marks nothing as read.
    return { isReceive, sysGameHelperVoList: pageOf(call, news, (one) => one) };
  });
  on(NOTICE_PAGES.gameNoticeConfig, ({ world, me, body: { appId = '', isReceive, templates } }) => {
    // Saved independently of the muting below, so one request can change either or both.
    if (templates) world.games.castle.news.choose(me.id, templates);
    // A missing value means that the request was only about templates. Without this exit,
    // `!!undefined` would mute the game.
    if (isReceive === undefined) return undefined;
    world.gameMessages.hear(me, appId, !!isReceive);
    // Returned just as it was sent, while the stored setting is a boolean.
    return isReceive;
  });
}
