import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ke } from '../../../framework';
import { screen, useData, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { transformSize as du, KeDrawer, PagedList, type PagedListHandle } from '../../../ui';
import { tell } from '../changes';
import { CommentItem } from '../comments/CommentItem';
import { CommentModal, type CommentModalHandle } from '../comments/CommentModal';
import { CommentSortSwitch } from '../comments/CommentSortSwitch';
import { COMMENTS_PAGE, type Comment, CommentSortType, fetchComments, type Target } from '../comments/comments';
import { CommentPill, NoComments } from '../detail/PostDetail';
import { authorOf, type Post } from '../post';

interface CommentDialogProps {
  post: Post;
  isOpen: boolean;
  close: () => void;
}
const HEIGHT = screen.height * 0.64;

/** What people say to a video, over its lower part. */
export function CommentDialog({ post, isOpen, close }: CommentDialogProps): ReactNode {
  return (
    <KeDrawer open={isOpen} close={close} type="vertical" height={HEIGHT} boxStyle={BOX}>
      {isOpen && <Comments post={post} />}
    </KeDrawer>
  );
}

function Comments({ post }: { post: Post }): ReactNode {
  useData(post, ['commentCount']);
  const id = post.id as Id;
  const list = useRef<PagedListHandle<Comment>>(null);
  const input = useRef<CommentModalHandle>(null);
  const sort = useRef(CommentSortType.RECOMMEND);
  const [target, setTarget] = useState<Target>();
  useEffect(() => {
    const order = ke.listener('forceRefresh', () => list.current?.refreshWithOutAnimate());
    return () => order.remove();
  }, []);
  const answer = (to?: Target): void => {
    setTarget(to);
    input.current?.show();
  };
  return (
    <View style={{ width: '100%', height: HEIGHT }}>
      <CommentSortSwitch
        count={post.commentCount}
        onSortChange={(next) => {
          sort.current = next;
          list.current?.refreshWithOutAnimate();
        }}
      />
      <PagedList<Comment>
        ref={list}
        firstShowSpinner={false}
        onFetch={(page, ok, fail) => {
          fetchComments(id, page, sort.current).then(
            ({ list: rows, commentCount }) => {
              ok(rows, COMMENTS_PAGE);
              if (commentCount !== undefined) tell('comment', { id, commentCount });
            },
            (error: { code?: number } | undefined) => fail(error?.code),
          );
        }}
        emptyView={NoComments}
        renderItem={({ item }) => (
          <CommentItem data={item} onReply={answer} onDelete={() => list.current?.refreshWithOutAnimate()} />
        )}
      />
      <CommentPill onPress={() => answer()} />
      <CommentModal
        ref={input}
        isReply={!!target}
        replayName={target?.name ?? authorOf(post).nickname}
        commentParam={{
          ...{ postId: id, circleId: post.circleId as Id, gambitIdList: post.gambitIdList as Id[] },
          ...{
            id: target?.id ?? id,
            type: target?.type ?? 1,
            accountId: target?.accountId ?? (post.createAccountId as Id),
          },
        }}
        onCommentEnd={() => setTarget(undefined)}
      />
    </View>
  );
}
const BOX = { borderTopLeftRadius: du(28), borderTopRightRadius: du(28), overflow: 'hidden' } as const;
