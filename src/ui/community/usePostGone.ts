import { useHear } from '../../framework/rx';
import type { Id } from '../../model/ids';
import { isEnd } from '../../model/posts/deletedPosts';

/** For lists of posts: calls back when one is deleted here, or turns out to be gone. */
export function usePostGone(drop: (postId: Id | undefined) => void): void {
  useHear({
    POST_GONE: drop,
    UPDATE_POST_LIST_ITEM: ({ operation, item }) => {
      if (isEnd(operation)) drop(item.id);
    },
  });
}
