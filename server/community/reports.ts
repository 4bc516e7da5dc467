import { conversationOf } from './parties';
import { enteredIn } from './posts';
import type { Account, World } from './world';

const MOST_LINES = 50;

export interface Report {
  [field: string]: unknown;
  uuId?: number | string;
  reportSource?: string;
  /** The reason's position in the report panel, from 0. */
  reportType: number;
  /** Paths of uploaded pictures. */
  pics: readonly string[];
  desc: string;
}

/** What was said there, and by whom: they may delete it before anybody reads the report, and a party's chat ends with it. */
export function saidIn(
  { posts, stars, parties, messages, accounts }: World,
  reader: Account,
  { reportSource, uuId }: Pick<Report, 'reportSource' | 'uuId'>,
): object | undefined {
  if (reportSource === 'voice_room_user') {
    const party = parties.withUser(reader.id);
    const { id, uid } = accounts.get(Number(uuId)) ?? {};
    if (!party || !uid) return undefined;
    const lines = messages.history(reader.uid, conversationOf(party)).filter(({ from }) => from === uid);
    return { accountId: id, lines: lines.slice(-MOST_LINES).map(({ data }) => data) };
  }
  if (reportSource === 'post_comment') {
    const { accountId, content, photo } = posts.comments.find(uuId) ?? {};
    return accountId ? { accountId, content, photo } : undefined;
  }
  if (reportSource === 'post') {
    const post = posts.find(uuId);
    return post && { accountId: post.createAccountId, ...enteredIn(post) };
  }
  const star = reportSource === 'note' ? stars.all.find(({ id }) => id === Number(uuId)) : undefined;
  return star && { accountId: star.from, content: star.content };
}
