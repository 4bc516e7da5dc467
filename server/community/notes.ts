import { INTERACTION, NOTICE_CATEGORIES, type NoticeCategory, SYSTEM_NOTICE } from '../../src/data/config/notices';
import type { SyncData } from '../../src/data/records';
import type { GameNews, Interaction, NoticeData } from '../../src/data/requests/notices';
import type { Exactly } from '../rowTypes';
import type { Comment } from './comments';
import { speakingTo } from './reader';
import type { Account, World } from './world';

export interface Note {
  time: number;
  /** The user who caused it; absent for messages from the community itself. */
  from?: number;
  status?: number;
  postId?: number;
  comment?: Comment;
  itemId?: number;
  count?: number;
  /** Fields of some notices only. */
  more?: Interaction | GameNews;
}

/** What moderators do to a user's posts and comments. The user learns of it even if they have blocked the moderator. */
const MODERATION: readonly unknown[] = [
  SYSTEM_NOTICE.postRecommended,
  SYSTEM_NOTICE.postHighlighted,
  SYSTEM_NOTICE.postDeleted,
  SYSTEM_NOTICE.commentDeleted,
];

/** What users can take back and do again. The other is told once. */
const REPEATABLE: readonly unknown[] = [INTERACTION.likePost, INTERACTION.likeComment, INTERACTION.likeReply];
const REPEATABLE_IN_CIRCLES: readonly unknown[] = [
  SYSTEM_NOTICE.newFanOfCircle,
  SYSTEM_NOTICE.postRecommended,
  SYSTEM_NOTICE.postHighlighted,
];
const isRepeatable = (category: NoticeCategory, status: unknown): boolean =>
  category === 'fan' ||
  (category === 'interaction' && REPEATABLE.includes(status)) ||
  (category === 'sys' && REPEATABLE_IN_CIRCLES.includes(status));
/** What only says that somebody is there now, or has written: after they have deleted their account it leads nowhere. */
const isAboutSomebody = (category: NoticeCategory, status: unknown): boolean =>
  category === 'fan' ||
  category === 'sysQgActive' ||
  (category === 'sys' && (status === SYSTEM_NOTICE.newFanOfCircle || status === SYSTEM_NOTICE.newPostInCircle));
/** Who has done what to which thing. */
const deedOf = ({ from, status, postId, comment, more }: Omit<Note, 'time'>): string =>
  [from, status, postId, comment?.id, (more as Interaction | undefined)?.relId].join();

/** What notices bring: of their own, record changes, or a number. */
type Told = Interaction | NoticeData | SyncData | number;
type Listener = (accountId: number, data: { code: string; data?: unknown }) => void;

/** All notifications, and the connection that delivers them immediately. */
export class Notes {
  private readonly lists = new Map<string, { notes: Note[]; unread: number }>();
  private readonly listeners = new Set<Listener>();
  constructor(private readonly world: World) {}

  private list(accountId: number, category: NoticeCategory) {
    const key = `${accountId} ${category}`;
    const list = this.lists.get(key) ?? { notes: [], unread: 0 };
    this.lists.set(key, list);
    return list;
  }

  /** Whether somebody wants to hear that: not from those whom they have blocked. */
  private isWanted(by: number, category: NoticeCategory, { from, status }: Pick<Note, 'from' | 'status'>): boolean {
    const isModeration = category === 'sys' && MODERATION.includes(status);
    return !from || isModeration || !this.world.talks.hasBlocked(by, from);
  }
  /** The same as its reader sees it. */
  private shown({ id }: Account, category: NoticeCategory) {
    const { notes, unread } = this.list(id, category);
    const isShown = (note: Note) =>
      this.isWanted(id, category, note) &&
      (!note.from || !isAboutSomebody(category, note.status) || this.world.whoOf([note.from]).length > 0);
    return { notes: notes.filter(isShown), unread: notes.slice(0, unread).filter(isShown).length };
  }

  /** Users are not notified of their own actions, nor of those of somebody whom they have blocked. */
  add<More extends NonNullable<Note['more']>>(
    to: number,
    category: NoticeCategory,
    note: Omit<Note, 'time' | 'more'> & { time?: number; more?: More & Exactly<More, NonNullable<Note['more']>> },
  ): void {
    const reader = this.world.accounts.get(to);
    if (!reader || note.from === to || !this.isWanted(to, category, note)) return;
    const list = this.list(to, category);
    const isKnown = isRepeatable(category, note.status) && list.notes.some((known) => deedOf(known) === deedOf(note));
    if (isKnown) return;
    // A host's new party takes the place of the last one.
    const last = category === 'sysQgActive' && note.from ? list.notes.findIndex(({ from }) => from === note.from) : -1;
    if (last >= 0) list.notes.splice(last, 1);
    if (last >= 0 && last < list.unread) list.unread--;
    list.notes.unshift({ ...note, time: note.time ?? this.world.now() });
    list.unread++;
    speakingTo(reader, () => this.tell(to, NOTICE_CATEGORIES[category].code, this.newest(reader, category)));
  }
  tell<Given extends Told>(accountId: number, code: string, data?: Given & Exactly<Given, Told>): void {
    for (const listener of this.listeners) listener(accountId, { code, data });
  }
  onTell(listener: Listener): void {
    this.listeners.add(listener);
  }

  /** Newest first. */
  of(reader: Account, category: NoticeCategory): readonly Note[] {
    return this.shown(reader, category).notes;
  }
  read(reader: Account, category: NoticeCategory): void {
    const list = this.list(reader.id, category);
    if (!list.unread) return;
    list.unread = 0;
    // The user's other phones have to update their counters.
    this.tell(reader.id, 'chat_list_change');
  }
  newest(reader: Account, category: NoticeCategory): Interaction | undefined {
    const { notes, unread } = this.shown(reader, category);
    return notes[0] && { ...this.record(notes[0], reader), unreadNum: unread };
  }

  /** A notification in the format of the app. */
  record({ time, from, status, postId, comment, more, ...gift }: Note, reader: Account) {
    const sender = from && this.world.faceFor(reader, from);
    const { posts, follows } = this.world;
    const post = posts.find(postId);
    const isOpen = !!post && posts.isOpenTo(reader, post);
    return {
      date: time,
      createTime: time,
      status,
      ...gift,
      ...(more as Interaction | undefined),
      ...(sender && {
        anotherId: from,
        anotherName: sender.nickname,
        headImage: sender.headImage,
        remarkName: reader.remarks[from],
        followStatus: follows.relation(reader.id, from),
      }),
      ...(postId && { postId, postStatus: posts.statusFor(reader, postId) }),
      ...(isOpen && {
        ...posts.record(post, reader),
        id: undefined,
        createTime: post.createTime,
        status,
        postId,
        date: time,
      }),
      ...(comment && { commentId: comment.id, comment: posts.comments.inNote(comment) }),
    };
  }
}
