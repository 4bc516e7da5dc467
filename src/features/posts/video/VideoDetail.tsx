import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G } from '../../../framework';
import { FlatList, Image, LinearGradient, screen, Text, useData, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { editCollectPost, getVideoPostList } from '../../../model/rest/services';
import {
  CAccountHead_002,
  CBtn_back,
  CBtnShell,
  transformSize as du,
  Failed,
  getBottomSpace,
  getStatusBarHeight,
  Waiting,
} from '../../../ui';
import { openGifts, toggleLike } from '../card/Menu';
import { PraiseBtn } from '../card/PraiseBtn';
import { Tags } from '../card/Tags';
import { tell } from '../changes';
import { CommentModal, type CommentModalHandle } from '../comments/CommentModal';
import { usePost } from '../detail/usePost';
import { postOf } from '../feed/postOf';
import { nameOf } from '../forward/ForwardOriginPost';
import { authorOf, isOwn, mentionsOf, openPost, type Post, type PostRecord, placeOf, videoOf } from '../post';
import { PostRichText } from '../text/PostRichText';
import { CommentDialog } from './CommentDialog';
import { useDataSaving } from './useDataSaving';
import { useVideo } from './useVideo';
import { addressOfVideo } from './VideoPreview';
import { VideoStage } from './VideoStage';

const PAGE_SIZE = 20;
/** So many videos before the last the next ones are asked for. */
const AHEAD = 5;
const GUIDE = 'video_swipe_guide';
const GUIDE_MS = 3000;

interface Page {
  postListVoList?: readonly PostRecord[];
  startTime?: number;
}

/** One video after the other: the one that was opened, then whatever the community recommends. */
function useVideos(first: Post): { posts: readonly Post[]; reach: (index: number) => void } {
  const [posts, setPosts] = useState<readonly Post[]>([first]);
  const next = useRef({ currentPage: 1, startTime: Date.now(), isAsking: false, isAll: false });
  const ask = (): void => {
    const { current: page } = next;
    if (page.isAsking || page.isAll) return;
    page.isAsking = true;
    const { currentPage, startTime } = page;
    getVideoPostList<Page | undefined>({ currentPage, pageSize: PAGE_SIZE, startTime })
      .then(
        (reply) => {
          const found = (reply?.postListVoList ?? []).map(postOf);
          Object.assign(page, { currentPage: currentPage + 1, startTime: reply?.startTime ?? startTime });
          page.isAll = !found.length;
          setPosts((known) => [...known, ...found.filter(({ id }) => !known.some((post) => post.id === id))]);
        },
        () => {},
      )
      .finally(() => {
        page.isAsking = false;
      });
  };
  useEffect(ask, []);
  return { posts, reach: (index) => index >= posts.length - AHEAD && ask() };
}

async function showGuide(): Promise<void> {
  if ((await G.LocalStorage.getItem(GUIDE)) === '1') return;
  await G.LocalStorage.setItem(GUIDE, '1');
  G.modal.show('videoSwipe', { type: 1, onClick: () => G.modal.close() });
  setTimeout(() => G.modal.close(), GUIDE_MS);
}

/** Videos over the whole screen. */
export default function VideoDetail({
  route,
  navigation,
}: ScreenProps<{ data: PostRecord & { contentId?: Id }; isActivity?: boolean }>): ReactNode {
  const { data, isActivity } = route.params;
  const { post, ...loading } = usePost(((isActivity ? data.contentId : data.id) ?? '') as Id, data);
  return (
    <View style={{ flex: 1, backgroundColor: '#000' }}>
      {post ? <Videos key={post.id} first={post} /> : loading.hasFailed ? <Failed {...loading} /> : <Waiting />}
      <View style={{ position: 'absolute', top: getStatusBarHeight(), left: du(10) }}>
        <CBtn_back icoColor="#FFF" onPress={() => navigation.goBack()} />
      </View>
    </View>
  );
}

function Videos({ first }: { first: Post }): ReactNode {
  const { posts, reach } = useVideos(first);
  const mayPlay = useDataSaving();
  const [height, setHeight] = useState(screen.height);
  const [index, setIndex] = useState(0);
  const [isTalking, talk] = useState(false);
  const isFocused = G.useNavState();
  const post = posts[index] ?? first;
  useEffect(() => void showGuide(), []);
  useEffect(() => {
    const start = Date.now();
    const { timeLength } = videoOf(post) ?? {};
    G.biCommunity.event('post_play_video', { post_id: post.id, ...placeOf(post) });
    return () => {
      const video_time = Math.floor((Date.now() - start) / 1000);
      const told = { video_time, page_videonum: index + 1, post_id: post.id, video_time_all: timeLength };
      G.biCommunity.event('video_browsed', told);
    };
  }, [post, index]);
  const scrolled = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void => {
    const now = Math.round(nativeEvent.contentOffset.y / height);
    if (now === index || !posts[now]) return;
    setIndex(now);
    reach(now);
  };
  return (
    <View style={{ flex: 1 }} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      <FlatList<Post>
        pagingEnabled
        data={posts}
        extraData={[index, height, mayPlay]}
        keyExtractor={({ id }) => String(id)}
        initialNumToRender={1}
        windowSize={3}
        showsVerticalScrollIndicator={false}
        getItemLayout={(_, at) => ({ length: height, offset: height * at, index: at })}
        scrollEventThrottle={32}
        onScroll={scrolled}
        renderItem={({ item, index: at }) => (
          <View style={{ height }}>
            <ShortVideoItem post={item} isShown={at === index} mayPlay={mayPlay} onTalk={() => talk(true)} />
          </View>
        )}
      />
      {/* Not over the page of somebody who commented; back here it opens again. */}
      <CommentDialog post={post} isOpen={isTalking && isFocused} close={() => talk(false)} />
    </View>
  );
}

interface ItemProps {
  post: Post;
  isShown: boolean;
  mayPlay: boolean;
  onTalk: () => void;
}
function ShortVideoItem({ post, isShown, mayPlay, onTalk }: ItemProps): ReactNode {
  const video = videoOf(post) ?? {};
  const clip = useVideo(isShown, mayPlay, video.timeLength);
  const input = useRef<CommentModalHandle>(null);
  const id = post.id as Id;
  return (
    <View style={{ flex: 1 }}>
      <View style={{ flex: 1 }}>
        <VideoStage clip={clip} source={addressOfVideo(video)} cover={video.coverPhotoUrl}>
          <LinearGradient angle={180} colors={['rgba(0,0,0,0)', 'rgba(0,0,0,0.55)']} style={SHADE} />
          <View style={{ flexDirection: 'row', alignItems: 'flex-end', paddingHorizontal: du(32), gap: du(24) }}>
            <About post={post} />
            <Side post={post} onTalk={onTalk} />
          </View>
        </VideoStage>
      </View>
      <View style={BAR}>
        <CBtnShell aria-label={G.LANG.comment_input_placeholder} style={PILL} onPress={() => input.current?.show()}>
          <Text style={{ fontSize: du(27), color: 'rgba(255,255,255,0.6)' }}>{G.LANG.comment_input_placeholder}</Text>
        </CBtnShell>
        <CBtnShell aria-label={G.LANG.gift_give} hitSlop={du(16)} onPress={() => openGifts(post, '5')}>
          <Image source="ic_gift_selected" resizeMode="contain" style={{ width: du(64), height: du(64) }} />
        </CBtnShell>
      </View>
      <CommentModal
        ref={input}
        replayName={authorOf(post).nickname}
        commentParam={{
          ...{ postId: id, id, type: 1, accountId: post.createAccountId as Id, circleId: post.circleId as Id },
          gambitIdList: post.gambitIdList as Id[],
        }}
        onCommentEnd={() => tell('comment', { id, commentCount: (post.commentCount ?? 0) + 1 })}
      />
    </View>
  );
}

/** Whose video it is, and what they say of it. */
function About({ post }: { post: Post }): ReactNode {
  useData(post, ['isFollow', 'content']);
  const author = authorOf(post);
  const { createAccountId: followedUserId = '' } = post;
  const follow = (): void =>
    G.accCtrl.followOwner({ followedUserId, status: 1, sceneType: 0 }, () => {
      G.biCommunity.event('follow', { follow_type: 8 });
      tell('follow', { createAccountId: followedUserId, isFollow: 1 });
    });
  return (
    <View style={{ flex: 1, gap: du(18), paddingBottom: du(12) }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(18) }}>
        <CAccountHead_002 data={author} size={72} onPressType={2} />
        <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: du(31), fontWeight: 'bold', color: '#FFF' }}>
          {nameOf(post)}
        </Text>
        {!isOwn(post) && !post.isFollow && author.followStatus !== 1 && (
          <CBtnShell aria-label={G.LANG.follow} onPress={follow}>
            <LinearGradient angle={90} colors={['#8894FF', '#DB8DFF']} style={FOLLOW}>
              <Text style={{ fontSize: du(24), color: '#FFF' }}>{G.LANG.follow}</Text>
            </LinearGradient>
          </CBtnShell>
        )}
      </View>
      {!!post.content && (
        <CBtnShell role="link" aria-label={G.LANG.all_text} activeOpacity={0.8} onPress={() => openPost(post)}>
          <PostRichText
            content={post.content}
            inviteAccountInfos={mentionsOf(post)}
            numberOfLines={3}
            style={{ fontSize: du(28), lineHeight: du(42), color: '#FFF' }}
          />
        </CBtnShell>
      )}
      <Tags isGray data={post} />
    </View>
  );
}

interface ActionProps {
  picture: string;
  count?: number;
  word: string;
  /** Of what has been done. */
  color?: string;
}
const Action = ({ picture, count = 0, word, color = '#FFF' }: ActionProps): ReactNode => (
  <>
    <Image source={picture} resizeMode="contain" tintColor={color} style={{ width: du(62), height: du(62) }} />
    <Text style={{ fontSize: du(23), color: '#FFF' }}>{count > 0 ? G.convertNum(count) : word}</Text>
  </>
);

function Side({ post, onTalk }: { post: Post; onTalk: () => void }): ReactNode {
  useData(post, ['isLike', 'postLikeCount', 'commentCount', 'isCollection', 'collectionCount', 'forwardCount']);
  const { LANG } = G;
  const { id: postId, circleId, isLike, isCollection, collectionCount = 0 } = post;
  const collect = async (): Promise<void> => {
    const next = isCollection ? 0 : 1;
    try {
      await editCollectPost(postId as Id, next);
    } catch {
      // The request has told why.
      return;
    }
    G.Tools.KeMsg(next ? LANG.collect_success : LANG.cancel_collect_success);
    tell('collect', { id: postId, isCollection: next, collectionCount: Math.max(0, collectionCount + (next || -1)) });
    if (next) G.biCommunity.event('post_collect');
  };
  return (
    <View style={{ gap: du(36), alignItems: 'center', paddingBottom: du(12) }}>
      <PraiseBtn
        likeParams={{
          ...{ postId: postId as Id, likedAccountId: G.accCtrl.data.accountId, commentId: '', likeType: 1 },
          ...{ circleId: circleId as Id, gambitIdList: post.gambitIdList as Id[] },
        }}
        style={ACTION}
        onPress={() => toggleLike(post)}
      >
        <Action
          picture={isLike ? 'square_liked' : 'square_like'}
          color={isLike ? '#FF5C7C' : undefined}
          count={post.postLikeCount}
          word={LANG.like}
        />
      </PraiseBtn>
      <CBtnShell aria-label={LANG.comment} style={ACTION} onPress={onTalk}>
        <Action picture="icon_comment" count={post.commentCount} word={LANG.comment} />
      </CBtnShell>
      <CBtnShell aria-label={LANG.collect} aria-pressed={!!isCollection} style={ACTION} onPress={() => void collect()}>
        <Action
          picture={isCollection ? 'start_collect' : 'start_not_collect'}
          color={isCollection ? '#FFC94D' : undefined}
          count={collectionCount}
          word={LANG.collect}
        />
      </CBtnShell>
      <CBtnShell
        aria-label={LANG.share}
        style={ACTION}
        onPress={() => G.modal.show('shareType', { shareInfo: post, navigation: G.moduleMgr })}
      >
        <Action picture="icon_share" count={post.forwardCount} word={LANG.share} />
      </CBtnShell>
    </View>
  );
}

const SHADE = { position: 'absolute', left: 0, right: 0, bottom: 0, height: '100%', pointerEvents: 'none' } as const;
const FOLLOW = { height: du(50), paddingHorizontal: du(22), borderRadius: du(25), justifyContent: 'center' } as const;
const ACTION = { alignItems: 'center', gap: du(8) } as const;
const BAR = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(28),
  paddingHorizontal: du(32),
  paddingTop: du(16),
  paddingBottom: getBottomSpace() + du(20),
  backgroundColor: '#000',
} as const;
const PILL = {
  flex: 1,
  height: du(76),
  justifyContent: 'center',
  paddingHorizontal: du(30),
  borderRadius: du(38),
  backgroundColor: 'rgba(255,255,255,0.16)',
} as const;
