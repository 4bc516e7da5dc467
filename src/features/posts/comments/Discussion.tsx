import { type ReactNode, useRef } from 'react';
import { G } from '../../../framework';
import { useData, useHear, View } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import { du, type FetchPage, PagedList, type PagedListHandle } from '../../../ui';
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

interface DiscussionProps {
  post: Post;
  /** What stands above the comments and scrolls with them; it is given the way to write one. */
  above?: (write: () => void) => ReactNode;
  /** One comment that the reader came for. */
  commentId?: Id;
  /** Leads past what stands above. */
  beginsAtComments?: boolean;
  /** The comments are asked for once more: what stands above them may be old, too. */
  onReload?: () => void;
}

const ABOVE_COMMENTS = du(20);

/** What people say to a post, and the way to answer. */
export function Discussion({ post, above, commentId, beginsAtComments, onReload }: DiscussionProps): ReactNode {
  useData(post, ['commentCount']);
  const { id: postId = '' } = post;
  const list = useRef<PagedListHandle<Comment>>(null);
  const bar = useRef<CommentBarHandle>(null);
  /** Until all comments are asked for, the wanted one comes first. */
  const wish = useRef({ sort: CommentSortType.RECOMMEND, commentId });
  /** How many comments this list knows of. */
  const known = useRef<number>(undefined);
  const heights = useRef({ above: 0, view: 0 });
  const mayScroll = useRef(!!beginsAtComments || !!commentId);

  const reload = (): void => list.current?.refreshWithOutAnimate();
  const renew = (): void => list.current?.renew();
  useHear({
    forceRefresh: renew,
    CChat_page_Remark: renew,
    // Another list of the same comments may lie above this one; each tells what it has counted.
    UPDATE_POST_LIST_ITEM: ({ operation, item }) => {
      if (operation === 'comment' && isSame(item.id, postId) && item.commentCount !== known.current) renew();
    },
  });

  const count = (commentCount: number): void => {
    known.current = commentCount;
    tell('comment', { id: postId, commentCount });
  };
  const commentsAt = (): number => Math.max(0, heights.current.above - ABOVE_COMMENTS);
  /** Rows come bit by bit: the list can't go all the way before there are enough of them. */
  const toComments = (_width: number, height: number): void => {
    const { above, view } = heights.current;
    if (!mayScroll.current || !above || known.current === undefined) return;
    const offset = commentsAt();
    list.current?.scrollToOffset({ offset, animated: false });
    mayScroll.current = height < offset + view;
  };
  const fetch: FetchPage<Comment> = (currentPage, ok, fail) => {
    if (currentPage === 1 && known.current !== undefined) onReload?.();
    fetchComments({ postId, currentPage, ...wish.current }).then(({ list: rows, commentCount }) => {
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
  return (
    <>
      <PagedList<Comment>
        ref={list}
        firstShowSpinner={false}
        onFetch={fetch}
        onLayout={({ nativeEvent }) => {
          heights.current.view = nativeEvent.layout.height;
        }}
        onContentSizeChange={toComments}
        onScrollBeginDrag={() => {
          mayScroll.current = false;
        }}
        header={
          <View style={{ marginBottom: 1, backgroundColor: '#FFF' }}>
            {above && (
              <View
                onLayout={({ nativeEvent }) => {
                  heights.current.above = nativeEvent.layout.height;
                }}
              >
                {above(() => bar.current?.write())}
              </View>
            )}
            <CommentSortSwitch
              count={post.commentCount}
              isNeedScroll={!!commentId}
              onSortChange={(sort) => {
                // Also when it is chosen already: the last answer may have been lost.
                wish.current.sort = sort;
                reload();
              }}
              refresh={() => {
                wish.current.commentId = undefined;
                reload();
              }}
            />
          </View>
        }
        emptyText={G.LANG.comment_list_empty}
        renderItem={({ item }) => (
          <CommentItem
            data={item}
            wantedId={commentId}
            onReply={(to) => bar.current?.write(to)}
            onLike={(comment) => list.current?.change((comments) => withLike(comments, comment))}
            onDelete={remove}
          />
        )}
      />
      <CommentBar
        ref={bar}
        post={post}
        onSent={(answered) => {
          // The own words come first; answers stand where the reader is.
          if (!answered) list.current?.scrollToOffset({ offset: commentsAt(), animated: true });
        }}
      />
    </>
  );
}
