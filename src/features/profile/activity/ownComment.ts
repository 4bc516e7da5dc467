import type { RecordOf } from '../../../data/records';
import type { Id } from '../../../model/ids';

export interface Mention {
  accountId: Id;
  nickname: string;
}
type PostFields = 'id' | 'title' | 'content' | 'photo' | 'createAccountId';

/** Something that the user wrote under a post, with the post, or with the comment that it answers. */
export interface OwnComment extends Pick<RecordOf<'IPostInfoItem'>, PostFields> {
  cid: Id;
  commentContent?: string;
  commentInviteAccountInfos?: readonly Mention[];
  commentPhoto?: string;
  commentCreateTime?: number;
  /** 2 means that the post is gone. */
  postStatus?: number;
  /** The post's author. */
  nickname?: string;
  inviteAccountInfos?: readonly Mention[];
  video?: { videoUrl?: string; coverPhotoUrl?: string };
  voice?: { timeLength?: number };
  replyCommentVo?: {
    acccountId?: Id;
    accountId?: Id;
    nickname?: string;
    content?: string;
    photo?: string;
    inviteAccountInfos?: readonly Mention[];
  };
}

const DELETED = 2;
export const isGone = ({ postStatus }: OwnComment): boolean => postStatus === DELETED;

/** What a comment speaks about: a comment of somebody else, or a post. */
export interface Subject {
  author: Id | undefined;
  nickname: string;
  text: string;
  mentions: readonly Mention[];
  picture?: string;
  isVideo?: boolean;
  /** Of a voice, in seconds. */
  seconds?: number;
}
export function subjectOf(row: OwnComment, emptyPost: string): Subject {
  const { replyCommentVo: reply, video, voice } = row;
  if (reply) {
    return {
      author: reply.acccountId ?? reply.accountId,
      nickname: reply.nickname ?? '',
      text: reply.content ?? '',
      mentions: reply.inviteAccountInfos ?? [],
      picture: reply.photo,
    };
  }
  const [photo] = (row.photo ?? '').split(',');
  return {
    author: row.createAccountId,
    nickname: row.nickname ?? '',
    text: row.title || row.content || emptyPost,
    mentions: row.inviteAccountInfos ?? [],
    picture: video?.coverPhotoUrl ?? photo,
    isVideo: !!video?.videoUrl,
    seconds: video?.videoUrl || photo ? undefined : voice?.timeLength,
  };
}

export interface Piece {
  text: string;
  mention?: Mention;
}

/** Cuts a text where people are named; each entry of the list stands for one place. */
export function piecesOf(content: string, mentions: readonly Mention[] = []): Piece[] {
  const text = content.replace(/\n/g, '');
  const places: { at: number; end: number; mention: Mention }[] = [];
  for (const mention of mentions) {
    const name = `@${mention.nickname}`;
    let at = text.indexOf(name);
    while (places.some((place) => at < place.end && at + name.length > place.at && at >= 0)) {
      at = text.indexOf(name, at + 1);
    }
    if (at >= 0) places.push({ at, end: at + name.length, mention });
  }
  places.sort((one, other) => one.at - other.at);
  const pieces: Piece[] = [];
  let from = 0;
  for (const { at, end, mention } of places) {
    pieces.push({ text: text.slice(from, at) }, { text: text.slice(at, end), mention });
    from = end;
  }
  pieces.push({ text: text.slice(from) });
  return pieces.filter((piece) => piece.text);
}
