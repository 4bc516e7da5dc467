import { type ReactNode, useEffect, useRef } from 'react';
import { G } from '../../../framework';
import { useData, useHear, View } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import { Empty, type FetchPage, PagedList, type PagedListHandle } from '../../../ui';
import { tell } from '../changes';
import { type Post, placeOf } from '../post';
import { CommentBar, type CommentBarHandle } from './CommentBar';
import { CommentItem } from './CommentItem';
import { CommentSortSwitch } from './CommentSortSwitch';
import {
  COMMENTS_PAGE,
  type Comment,
  CommentSortType,
  CommentType,
  fetchComments,
  withLike,
  without,
} from './comments';
import { useStartAtComments } from './useStartAtComments';

interface DiscussionProps {
  post: Post;
  /** Content above the comments that scrolls with them; it gets the function that opens the comment field. */
  above?: (write: () => void) => ReactNode;
  /** A comment that the reader came for. */
  commentId?: Id;
  /** Scrolls to the comments at first. */
  beginsAtComments?: boolean;
  /** Called when the comments are reloaded, as the content above may be outdated too. */
  onReload?: () => void;
}

/** The comments on a post, with the field for new ones. */
export function Discussion({ post, above, commentId, beginsAtComments, onReload }: DiscussionProps): ReactNode {
  useData(post, ['commentCount']);
  const { id: postId = '' } = post;
  const list = useRef<PagedListHandle<Comment>>(null);
  const bar = useRef<CommentBarHandle>(null);
  /** The parameters of the next request; the wanted comment is first until all are requested. */
  const query = useRef({ sort: CommentSortType.RECOMMEND, commentId });
  /** The number of comments according to this list. */
  const known = useRef<number>(undefined);
  /** The comment that the user has answered, until the answer appears. */
  const answered = useRef<Id>(undefined);
  const place = useStartAtComments(list, !!beginsAtComments || !!commentId, known);

  const reload = (): void => list.current?.refreshWithOutAnimate();
  const renew = (): void => list.current?.renew();
  useHear({
    COMMENTS_CHANGED: (changed) => {
      if (!changed || isSame(changed, postId)) renew();
    },
    CChat_page_Remark: renew,
    PERSON_CHANGED({ accountId, nickname, headImage }) {
      const shown = list.current?.getData().flatMap((comment) => [comment, ...(comment.replyVoList ?? [])]);
      if ((nickname || headImage) && shown?.some((comment) => isSame(comment.accountId, accountId))) renew();
    },
    // Another list of the same comments may be open above this one; each reports its own count.
    UPDATE_POST_LIST_ITEM: ({ operation, item }) => {
      if (operation === 'comment' && isSame(item.id, postId) && item.commentCount !== known.current) renew();
    },
  });

  // The answer to a like also tells of new comments; those that somebody reads don't move for it.
  const { commentCount: told } = post;
  // biome-ignore lint/correctness/useExhaustiveDependencies: looks only when the number changes.
  useEffect(() => {
    const isEmpty = known.current === 0 && !list.current?.getData().length;
    if (isEmpty && told) renew();
  }, [told]);

  const count = (commentCount: number): void => {
    known.current = commentCount;
    tell('comment', { id: postId, commentCount });
  };
  const fetch: FetchPage<Comment> = (currentPage, ok, fail) => {
    if (currentPage === 1 && known.current !== undefined) onReload?.();
    fetchComments({ postId, currentPage, ...query.current }).then(({ list: rows, commentCount }) => {
      ok(rows, COMMENTS_PAGE);
      if (commentCount !== undefined) count(commentCount);
    }, fail);
  };
  const remove = (comment: Comment): void => {
    const rows = list.current?.getData() ?? [];
    const isThread = comment.type === CommentType.toPost;
    const thread = isThread ? comment : rows.find(({ id }) => isSame(id, comment.commentId));
    const comment_count = thread?.replyVoList?.length ?? 0;
    list.current?.change((comments) => without(comments, comment));
    count(Math.max(0, (post.commentCount ?? 0) - 1 - (isThread ? comment_count : 0)));
    const comment_type = isThread ? 1 : 2;
    G.biCommunity.event('comment_delete', { comment_type, comment_count, post_id: postId, ...placeOf(post) });
  };
  const order = (
    <CommentSortSwitch
      count={post.commentCount}
      isNeedScroll={!!commentId}
      onSortChange={(sort) => {
        // Reloads even if the order is unchanged, as the last answer may have been lost.
        query.current.sort = sort;
        if (!above) list.current?.scrollToOffset({ offset: 0, animated: false });
        reload();
      }}
      refresh={() => {
        query.current.commentId = undefined;
        reload();
      }}
    />
  );
  return (
    <>
      {/* Otherwise it scrolls with the post. */}
      {!above && order}
      <PagedList<Comment>
        ref={list}
        firstShowSpinner={false}
        onFetch={fetch}
        {...place.ofList}
        header={
          above && (
            <View style={{ marginBottom: 1, backgroundColor: '#FFF' }}>
              <View onLayout={place.measureAbove}>{above(() => bar.current?.write())}</View>
              {order}
            </View>
          )
        }
        emptyView={() => <Empty isSmall={!!above} text={G.LANG.comment_list_empty} />}
        renderItem={({ item }) => (
          <CommentItem
            data={item}
            wantedId={commentId}
            onReply={(to) => bar.current?.write(to)}
            onGrow={(thread) => {
              if (![item, ...(item.replyVoList ?? [])].some(({ id }) => isSame(id, answered.current))) return;
              answered.current = undefined;
              list.current?.scrollToEndOf(thread);
            }}
            onLike={(comment) => list.current?.change((comments) => withLike(comments, comment))}
            onDelete={remove}
          />
        )}
      />
      <CommentBar
        ref={bar}
        post={post}
        onSent={(target) => {
          // The page may be closed by now, and no new list tells the number.
          count((post.commentCount ?? 0) + 1);
          answered.current = target?.id;
          // The user's own comment is at the top; answers appear where the reader is.
          if (!target) list.current?.scrollToOffset({ offset: place.offset(), animated: true });
        }}
      />
    </>
  );
}
