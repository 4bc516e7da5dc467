import { type ReactNode, useEffect } from 'react';
import { G, ke } from '../../../framework';
import { Image, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { isEnd } from '../../../model/posts/deletedPosts';
import { ButtonShell, du, Failed, NavHeader, SkeletonPost } from '../../../ui';
import { GREY_800, LILAC_BACKGROUND } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';
import { HIDE_AUTHOR, openGifts, openOperations } from '../actions';
import { PostCard } from '../card/PostCard';
import { Discussion } from '../comments/Discussion';
import { isLong, type Post, type PostRecord } from '../post';
import { RewardRankingStrip } from '../reward/RewardRankingStrip';
import { voicePlayer } from '../voice/VoicePlayer';
import { usePost } from './usePost';

interface Params {
  /** The post as far as the caller knows it; its id is enough. */
  data: PostRecord & { contentId?: Id };
  /** `data` is an advertisement for the post; only callers outside this repository pass it. */
  isActivity?: boolean;
  /** `data` is outdated or incomplete, so the page waits for the server. */
  needReload?: boolean;
  /** A comment that the reader came for. */
  commentId?: Id;
  isScrollToComment?: boolean;
  showTranslate?: boolean;
}

/** A post with its comments. */
export default function PostDetail({ route, navigation }: ScreenProps<Params>): ReactNode {
  const { data, isActivity, needReload, commentId, isScrollToComment, showTranslate } = route.params;
  const id = (isActivity ? data.contentId : data.id) ?? '';
  const { post, ...loading } = usePost(id, needReload || isActivity ? undefined : data);
  const isFocused = G.useNavState();
  useEffect(() => {
    if (isFocused) voicePlayer.openPost = id;
  }, [isFocused, id]);
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      <NavHeader
        navigation={navigation}
        center={post && isLong(post) ? G.LANG.post_detail : G.LANG.trend_detail}
        right={post && <MoreButton post={post} leave={() => navigation.goBack()} />}
      />
      {post ? (
        <Discussion
          key={post.id}
          post={post}
          commentId={commentId}
          beginsAtComments={isScrollToComment}
          onReload={loading.retry}
          above={(write) => (
            <>
              <PostCard
                isDetailPage
                isShowBtnChat
                data={post}
                pageName="Detail"
                entrance="POST_DETAIL"
                isTranslated={showTranslate}
                onPress_BtnComment={write}
              />
              <RewardRankingStrip post={post} onGive={() => openGifts(post, '3')} />
              <View style={{ height: du(16), marginTop: du(28), backgroundColor: LILAC_BACKGROUND }} />
            </>
          )}
        />
      ) : loading.code !== undefined ? (
        <Failed {...loading} />
      ) : (
        <SkeletonPost isFull />
      )}
    </View>
  );
}

function MoreButton({ post, leave }: { post: Post; leave: () => void }): ReactNode {
  const { isCircleManage, isCircleBespoke } = post.circleAuthorityVo ?? {};
  const circle = { isMine: isCircleManage ? 1 : 0, type: isCircleBespoke ? 0 : 1 };
  const change = (operation: string): void => {
    if (isEnd(operation)) ke.send('PUBLISH_SUCCESS');
    if (operation === HIDE_AUTHOR) leave();
  };
  return (
    <ButtonShell
      aria-label={G.LANG.more}
      // Not wider than the back button, which would push the title aside.
      style={{ padding: du(12) }}
      hitSlop={du(16)}
      onPress={() => openOperations(post, { from: 'Detail', circle, change })}
    >
      <Image
        source="more_operation"
        resizeMode="contain"
        tintColor={GREY_800}
        style={{ width: du(36), height: du(36) }}
      />
    </ButtonShell>
  );
}
