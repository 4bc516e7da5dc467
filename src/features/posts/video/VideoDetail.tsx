import { type ReactNode, useEffect, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { SECOND_MS } from '../../../data/durations';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { FlatList, screen, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { STORAGE_KEY } from '../../../model/storage/keys';
import { BackButton, getStatusBarHeight, LoadAgain, Waiting } from '../../../ui';
import { DarkPage } from '../../../ui/device/DarkPage';
import { useIsLandscape } from '../../../ui/device/useIsLandscape';
import { heightIn } from '../../../ui/pages/heightIn';
import { modal } from '../../../ui/panels/modal';
import type { ScreenProps } from '../../../ui/screen';
import { usePost } from '../detail/usePost';
import { type Post, type PostRecord, placeOf, videoOf } from '../post';
import { CommentDialog } from './CommentDialog';
import { ShortVideo } from './ShortVideo';
import { useDataSaving } from './useDataSaving';
import { useVideoFeed } from './useVideoFeed';

const GUIDE = STORAGE_KEY.video_swipe_guide;
const LANDSCAPE_TOP = 20;

/** The app's other pages are made for portrait orientation. */
const turnUpright = (): void => G.NativeUtil.callNative('lockToPortrait');

async function showGuide(): Promise<void> {
  if ((await G.LocalStorage.getItem(GUIDE)) === '1') return;
  await G.LocalStorage.setItem(GUIDE, '1');
  modal.show('videoSwipe');
}

interface Params {
  data: PostRecord & { contentId?: Id };
  /** `data` is an advertisement for the post. */
  isActivity?: boolean;
  /** The first video's text is shown translated. */
  showTranslate?: boolean;
}

/** The video feed in full screen. */
export default function VideoDetail({ route, navigation }: ScreenProps<Params>): ReactNode {
  const { data, isActivity, showTranslate } = route.params;
  const { post, isConfirmed, ...loading } = usePost((isActivity ? data.contentId : data.id) ?? '', data);
  // Not for a deleted video, whose page closes again.
  useEffect(() => {
    if (isConfirmed) void showGuide();
  }, [isConfirmed]);
  const isLandscape = useIsLandscape();
  useEffect(() => turnUpright, []);
  return (
    <View style={{ flex: 1, justifyContent: 'center', backgroundColor: '#000' }}>
      <DarkPage />
      {post ? (
        <Videos key={post.id} first={post} isTranslated={showTranslate} />
      ) : loading.code !== undefined ? (
        <LoadAgain {...loading} />
      ) : (
        <Waiting color="#FFF" />
      )}
      <View style={{ position: 'absolute', top: isLandscape ? LANDSCAPE_TOP : getStatusBarHeight(), left: 0 }}>
        <BackButton icoColor="#FFF" onPress={isLandscape ? turnUpright : () => navigation.goBack()} />
      </View>
    </View>
  );
}

/** From now on, without the time in other apps. The returned function ends the count and answers with it, in ms. */
function countTimeInFront(): () => number {
  let counted = 0;
  let since = performance.now();
  let isFront = true;
  const pause = (): void => {
    if (isFront) counted += performance.now() - since;
  };
  const stop = ke.hear({
    APP_STATE_FRONT(front) {
      pause();
      isFront = front;
      since = performance.now();
    },
  });
  return () => {
    stop();
    pause();
    return counted;
  };
}

/** Reports to the statistics which videos are watched, and for how long. */
function useReports(post: Post, index: number): void {
  useEffect(() => {
    const watchedMs = countTimeInFront();
    const { id: post_id } = post;
    const { timeLength: video_time_all } = videoOf(post) ?? {};
    const where = { post_id, ...placeOf(post) };
    // The first one was already reported when it was loaded.
    if (index) G.biCommunity.event('post_browsed', where);
    if (!index && G.NetInfoUtil.autoPlay) G.biCommunity.event('post_play_video', where);
    return () => {
      const video_time = Math.floor(watchedMs() / SECOND_MS);
      G.biCommunity.event('video_browsed', { video_time, page_videonum: index + 1, post_id, video_time_all });
    };
  }, [post, index]);
}

/** Lists may be old: a video that was deleted since then leaves the feed, with the reason, as soon as it is reached. */
function useCheck({ id: postId }: Post, index: number): void {
  useEffect(() => {
    if (!index) return;
    G.postListMgr.postDetail({ postId }, undefined, (error) => {
      if (error.code !== CFG_ID.c_msgCode.POST_NOT_EXIST) ke.quietly(error);
    });
  }, [postId, index]);
}

function Videos({ first, isTranslated }: { first: Post; isTranslated?: boolean }): ReactNode {
  const { posts, reach } = useVideoFeed(first);
  const mayPlay = useDataSaving();
  const [height, setHeight] = useState(screen.height);
  const [index, setIndex] = useState(0);
  const [isTalking, talk] = useState(false);
  const isFocused = G.useNavState();
  const post = posts[index] ?? first;
  useReports(post, index);
  useCheck(post, index);
  const scrolled = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void => {
    const now = Math.round(nativeEvent.contentOffset.y / height);
    if (now === index || !posts[now]) return;
    setIndex(now);
    reach(now);
  };
  return (
    <View style={{ flex: 1 }} onLayout={(event) => setHeight(heightIn(event))}>
      <FlatList<Post>
        pagingEnabled
        data={posts}
        extraData={[index, height, mayPlay]}
        keyExtractor={({ id }) => String(id)}
        initialNumToRender={1}
        windowSize={3}
        showsVerticalScrollIndicator={false}
        getItemLayout={(_, at) => ({ length: height, offset: height * at, index: at })}
        scrollEventThrottle={16}
        onScroll={scrolled}
        // The hint over the first video lets touches through.
        onTouchStart={() => modal.close()}
        // Without this, readers whose line was bad would stay at the last video: it can't be scrolled on.
        onTouchEnd={() => reach(index)}
        onScrollEndDrag={() => reach(index)}
        renderItem={({ item, index: at }) => (
          <View style={{ height }}>
            <ShortVideo
              post={item}
              isTranslated={isTranslated && !at}
              isShown={at === index}
              mayPlay={mayPlay}
              onTalk={() => talk(true)}
            />
          </View>
        )}
      />
      {/* Hidden while another page is in front; it reopens on return. */}
      <CommentDialog post={post} isOpen={isTalking && isFocused} close={() => talk(false)} />
    </View>
  );
}
