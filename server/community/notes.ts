import type { Comment } from './comments';
import type { Account, World } from './world';

/** What people are told of, each kind with a list and a count of its own. */
const NOTE_CODES = {
  fan: 'fan_notice',
  interactive: 'interactive_notice',
  system: 'system_notice',
  activity: 'qgactive_note',
  helper: 'qghepler_note',
  game: 'qggame_hepler_note',
} as const;
export type NoteKind = keyof typeof NOTE_CODES;

/** What somebody did to a post or a comment, by the app's numbers. */
export const DEED = {
  likePost: 0,
  likeComment: 1,
  likeReply: 2,
  comment: 3,
  reply: 4,
  forward: 7,
  mention: 9,
  mentionInComment: 10,
  gift: 11,
} as const;

export interface Note {
  time: number;
  /** Who did it; absent where the community itself speaks. */
  from?: number;
  status?: number;
  postId?: number;
  comment?: Comment;
  itemId?: number;
  count?: number;
  /** What only one kind of note says. */
  more?: object;
}

type Listener = (accountId: number, data: { code: string; data?: unknown }) => void;

/** Everybody's notes, and the wire on which they are told at once. */
export class Notes {
  private readonly lists = new Map<string, { notes: Note[]; unread: number }>();
  private readonly listeners = new Set<Listener>();
  constructor(private readonly world: World) {}

  private list(accountId: number, kind: NoteKind) {
    const key = `${accountId} ${kind}`;
    const list = this.lists.get(key) ?? { notes: [], unread: 0 };
    this.lists.set(key, list);
    return list;
  }

  /** Nobody is told what they did themselves. */
  add(to: number, kind: NoteKind, note: Omit<Note, 'time'>): void {
    const reader = this.world.accounts.get(to);
    if (!reader || note.from === to) return;
    const list = this.list(to, kind);
    list.notes.unshift({ ...note, time: this.world.now() });
    list.unread++;
    this.tell(to, NOTE_CODES[kind], this.newest(reader, kind));
  }
  tell(accountId: number, code: string, data?: unknown): void {
    for (const listener of this.listeners) listener(accountId, { code, data });
  }
  onTell(listener: Listener): void {
    this.listeners.add(listener);
  }

  /** The newest first. */
  of(reader: Account, kind: NoteKind): readonly Note[] {
    return this.list(reader.id, kind).notes;
  }
  read(reader: Account, kind: NoteKind): void {
    const list = this.list(reader.id, kind);
    if (!list.unread) return;
    list.unread = 0;
    // The reader's other phones count them too.
    this.tell(reader.id, 'chat_list_change');
  }
  newest(reader: Account, kind: NoteKind): object | undefined {
    const { notes, unread } = this.list(reader.id, kind);
    return notes[0] && { ...this.record(notes[0], reader), unreadNum: unread };
  }

  /** As its reader is told of it. */
  record({ time, from, status, postId, comment, more, ...gift }: Note, reader: Account): object {
    const sender = this.world.accounts.get(from ?? 0);
    const { posts, follows } = this.world;
    const post = posts.find(postId);
    return {
      date: time,
      createTime: time,
      status,
      ...gift,
      ...more,
      ...(sender && {
        anotherId: sender.id,
        anotherName: sender.nickname,
        headImage: sender.headImage,
        remarkName: reader.remarks[sender.id],
        followStatus: follows.relation(reader.id, sender.id),
      }),
      ...(postId && { postId, postStatus: posts.statusOf(postId) }),
      ...(post && { ...posts.record(post, reader), id: undefined, status, postId, date: time }),
      ...(comment && { commentId: comment.id, comment: posts.comments.inNote(comment) }),
    };
  }
}
