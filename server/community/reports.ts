import { enteredIn } from './posts';
import type { World } from './world';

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

/** What was said there, and by whom: they may delete it before anybody reads the report. */
export function saidIn(
  { posts, stars }: World,
  { reportSource, uuId }: Pick<Report, 'reportSource' | 'uuId'>,
): object | undefined {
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
