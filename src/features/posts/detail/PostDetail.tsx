import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import {
  CAccountHead_001,
  CBtnShell,
  transformSize as du,
  Failed,
  getBottomSpace,
  NavHeader,
  PagedList,
  type PagedListHandle,
  type ShownUser,
  Waiting,
} from '../../../ui';
import { GROUND, HAZE, TEXT } from '../../../ui/colours';
import { openOperations } from '../card/Header';
import { openGifts } from '../card/Menu';
import { CPost } from '../card/PostCard';
import { tell } from '../changes';
import { CommentItem } from '../comments/CommentItem';
import { CommentModal, type CommentModalHandle } from '../comments/CommentModal';
import { CommentSortSwitch } from '../comments/CommentSortSwitch';
import {
  COMMENTS_PAGE,
  type Comment,
  CommentSortType,
  fetchComments,
  type Target,
  without,
} from '../comments/comments';
import { authorOf, type Post, type PostRecord, placeOf } from '../post';
import { RewardRankingStrip } from '../reward/RewardRankingStrip';
import { usePost } from './usePost';

interface Params {
  data: PostRecord & { contentId?: Id };
  /** `data` is an advertisement for the post. */
  isActivity?: boolean;
  /** What `data` says of the post may be old. */
  needReload?: boolean;
  /** One comment that the reader came for. */
  commentId?: Id;
  isScrollToComment?: boolean;
  showTranslate?: boolean;
}

/** One post with what people say to it. */
export default function PostDetail({ route, navigation }: ScreenProps<Params>): ReactNode {
  const { data, isActivity, needReload, ...wish } = route.params;
  const id = ((isActivity ? data.contentId : data.id) ?? '') as Id;
  const { post, ...loading } = usePost(id, needReload || isActivity ? undefined : data);
  return (
    <View style={{ flex: 1, backgroundColor: HAZE }}>
      <NavHeader
        navigation={navigation}
        center={G.LANG.trend_detail}
        titleStyle={{ fontWeight: 'bold' }}
        right={post && <MoreButton post={post} leave={() => navigation.goBack()} />}
      />
      {post ? <Discussion post={post} wish={wish} /> : loading.hasFailed ? <Failed {...loading} /> : <Waiting />}
    </View>
  );
}

const GONE = ['del', 'shield', 'personalShield'];

function MoreButton({ post, leave }: { post: Post; leave: () => void }): ReactNode {
  const { isCircleManage, isCircleBespoke } = (post.circleAuthorityVo ?? {}) as Record<string, unknown>;
  const circle = { isMine: isCircleManage ? 1 : 0, type: isCircleBespoke ? 0 : 1 };
  const change = (operation: string): void => {
    if (operation === 'top') ke.emit('UPDATE_CIRCLE_Top');
    if (!GONE.includes(operation)) return;
    ke.emit('PUBLISH_SUCCESS');
    if (operation === 'personalShield') tell(operation, { id: 0 });
    leave();
  };
  return (
    <CBtnShell
      aria-label={G.LANG.more}
      style={{ padding: du(20) }}
      onPress={() => openOperations(post, { from: 'Detail', circle, change })}
    >
      <Image source="more_operation" resizeMode="contain" tintColor={TEXT} style={{ width: du(36), height: du(36) }} />
    </CBtnShell>
  );
}

const ABOVE_COMMENTS = du(20);

function Discussion({ post, wish }: { post: Post; wish: Omit<Params, 'data'> }): ReactNode {
  useData(post, ['commentCount']);
  const id = post.id as Id;
  const list = useRef<PagedListHandle<Comment>>(null);
  const input = useRef<CommentModalHandle>(null);
  const [target, setTarget] = useState<Target>();
  const sort = useRef(CommentSortType.RECOMMEND);
  /** Until all comments are asked for, the wanted one comes first. */
  const wanted = useRef(wish.commentId);
  const postHeight = useRef(0);
  const mayScroll = useRef(!!wish.isScrollToComment || !!wish.commentId);

  const reload = (): void => list.current?.refreshWithOutAnimate();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list is the same for as long as the page.
  useEffect(() => {
    const onChange = ({ operation, item }: { operation: string; item: PostRecord }) => {
      // Somebody has written over the post's video.
      if (operation === 'comment' && G.moduleMgr.activeScreenName === 'VideoDetail' && item.id === id) reload();
    };
    const orders = [ke.listener('forceRefresh', reload), ke.listener('UPDATE_POST_LIST_ITEM', onChange)];
    ke.emitter.on('CChat_page_Remark', reload);
    return () => {
      for (const order of orders) order.remove();
      ke.emitter.off('CChat_page_Remark', reload);
    };
  }, []);

  const answer = (to?: Target): void => {
    setTarget(to);
    input.current?.show();
  };
  const remove = (comment: Comment): void => {
    const rows = list.current?.getData() ?? [];
    list.current?.updateData(without(rows, comment));
    const count = 1 + (comment.replyVoList?.length ?? 0);
    tell('comment', { id, commentCount: Math.max(0, (post.commentCount ?? 0) - count) });
    const told = { comment_type: comment.type === 1 ? 1 : 2, post_id: id, ...placeOf(post) };
    G.biCommunity.event('comment_delete', told);
  };
  const toComments = (): void => {
    if (!mayScroll.current || !postHeight.current) return;
    mayScroll.current = false;
    list.current?.scrollToOffset({ offset: Math.max(0, postHeight.current - ABOVE_COMMENTS), animated: true });
  };
  const param = {
    ...{ postId: id, circleId: post.circleId as Id, gambitIdList: post.gambitIdList as Id[] },
    ...{ id: target?.id ?? id, type: target?.type ?? 1, accountId: target?.accountId ?? (post.createAccountId as Id) },
  };
  return (
    <>
      <PagedList<Comment>
        ref={list}
        firstShowSpinner={false}
        onFetch={(page, ok, fail) => {
          fetchComments(id, page, sort.current, wanted.current).then(
            ({ list: rows, commentCount }) => {
              ok(rows, COMMENTS_PAGE);
              if (commentCount !== undefined) tell('comment', { id, commentCount });
              requestAnimationFrame(toComments);
            },
            (error: { code?: number } | undefined) => fail(error?.code),
          );
        }}
        header={
          <View style={{ marginBottom: 1, backgroundColor: '#FFF' }}>
            <View
              onLayout={({ nativeEvent }) => {
                postHeight.current = nativeEvent.layout.height;
              }}
            >
              <CPost
                isDetailPage
                isShowBtnChat
                data={post}
                pageName="Detail"
                entrance="POST_DETAIL"
                isTranslated={wish.showTranslate}
                onPress_BtnComment={answer}
              />
              <RewardRankingStrip post={post} onGive={() => openGifts(post, '3')} />
              <View style={{ height: du(16), marginTop: du(28), backgroundColor: HAZE }} />
            </View>
            <CommentSortSwitch
              count={post.commentCount}
              isNeedScroll={!!wish.commentId}
              onSortChange={(next) => {
                if (next === sort.current) return;
                sort.current = next;
                reload();
              }}
              refresh={() => {
                wanted.current = undefined;
                reload();
              }}
            />
          </View>
        }
        emptyView={NoComments}
        renderItem={({ item }) => <CommentItem data={item} onReply={answer} onDelete={remove} />}
      />
      <CommentPill onPress={() => answer()} />
      <CommentModal
        ref={input}
        isReply={!!target}
        replayName={target?.name ?? authorOf(post).nickname}
        commentParam={param}
        onCommentEnd={() => setTarget(undefined)}
      />
    </>
  );
}

/** The way to a comment, always in reach. */
export const CommentPill = ({ onPress }: { onPress: () => void }): ReactNode => (
  <View style={BAR}>
    <CAccountHead_001 data={G.accCtrl.accountInfoCtrl as ShownUser} size={64} disableOnPress />
    <CBtnShell aria-label={G.LANG.comment_v2} style={PILL} onPress={onPress}>
      <Text style={{ fontSize: du(28), color: '#A6A6B8' }}>{G.LANG.comment_v2}</Text>
    </CBtnShell>
  </View>
);

export const NoComments = () => (
  <View style={{ flexGrow: 1, alignItems: 'center', paddingVertical: du(50), gap: du(20), backgroundColor: '#FFF' }}>
    <Image source="list_no_data" resizeMode="contain" style={{ width: du(240), height: du(208) }} />
    <Text style={{ fontSize: du(26), color: '#A6A6B8' }}>{G.LANG.comment_list_empty}</Text>
  </View>
);

const BAR = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  paddingHorizontal: du(28),
  paddingTop: du(16),
  paddingBottom: getBottomSpace() + du(16),
  backgroundColor: '#FFF',
  borderTopWidth: 0.5,
  borderTopColor: '#EBEBF2',
} as const;
const PILL = {
  flex: 1,
  height: du(76),
  justifyContent: 'center',
  paddingHorizontal: du(30),
  borderRadius: du(38),
  backgroundColor: GROUND,
} as const;
