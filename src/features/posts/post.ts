import type { RecordOf } from '../../data/records';
import { G } from '../../framework';
import type { PostInfoItemCtrl } from '../../model/posts/PostListCtrl';

/** A post as the feeds hold it: one for all lists, which says when it changes. */
export type Post = PostInfoItemCtrl;

export interface Topic {
  gambitId: number | string;
  gambitName: string;
}
export const topicsOf = (post: Post): readonly Topic[] => (post.gambitDtoList ?? []) as readonly Topic[];

/** Pictures of a post; the app's own ones are decoration. */
export const picturesOf = ({ photo }: Pick<RecordOf<'IPostInfoItem'>, 'photo'>): string[] =>
  (photo ?? '').split(',').filter((path) => path && !path.includes('resource/ui'));

export const isOwn = (post: Post): boolean => String(post.createAccountId) === String(G.accCtrl.data.accountId);

export const openPost = (post: Post, options: object = {}): void =>
  G.moduleMgr.push('PostDetail', { param: { data: post, ...options } });

/** The first three topics as analytics want them. */
export function transformTopics(ids: readonly (number | string)[] = []): Record<string, number | string> {
  const names = ['topic_id_a', 'topic_id_b', 'topic_id_c'];
  return Object.fromEntries(ids.slice(0, names.length).map((id, index) => [names[index] ?? '', id]));
}
