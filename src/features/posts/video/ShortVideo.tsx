import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, LinearGradient, Text, useData, View } from '../../../framework/rx';
import { isFollowing } from '../../../model/account/follows';
import { ButtonShell, du, FollowButton, FramedAvatar, openUser } from '../../../ui';
import { useIsLandscape } from '../../../ui/device/useIsLandscape';
import { useClip } from '../../../ui/media/useClip';
import { followAuthor, openGifts } from '../actions';
import { Tags } from '../card/Tags';
import { TranslateButton } from '../card/Words';
import { tell } from '../changes';
import { CommentBar } from '../comments/CommentBar';
import { authorNameOf, authorOf, isOwn, mentionsOf, openPost, type Post, videoOf } from '../post';
import { FoldedText } from '../text/FoldedText';
import { useTranslated, useTranslation } from '../text/useTranslation';
import { VideoActions } from './VideoActions';
import { addressOfVideo } from './VideoTile';
import { VideoWithControls } from './VideoWithControls';

/** The page's number in the statistics. */
const FROM_A_VIDEO = 8;
/** A translation of a longer text is shown on the post's own page, where there is room for it. */
const MOST_LETTERS = 50;

/** Until the user has started a video, a stray touch must not start one that would use mobile data. */
let hasStarted = false;

interface ShortVideoProps {
  post: Post;
  /** Starts with the translated text. */
  isTranslated?: boolean;
  isShown: boolean;
  mayPlay?: boolean;
  onTalk: () => void;
}

/** One page of the video feed: the video, its author and the buttons. */
export function ShortVideo({ post, isTranslated, isShown, mayPlay, onTalk }: ShortVideoProps): ReactNode {
  const video = videoOf(post) ?? {};
  const clip = useClip({ isShown, autoPlay: mayPlay, length: video.timeLength });
  const toggle = (): void => {
    hasStarted ||= !clip.isPlaying;
    clip.toggle();
  };
  // In landscape orientation only the video is shown.
  const isAlone = useIsLandscape();
  return (
    <View style={{ flex: 1 }}>
      <View style={{ flex: 1 }}>
        <VideoWithControls
          clip={{ ...clip, toggle }}
          source={addressOfVideo(video)}
          cover={video.coverPhotoUrl}
          startsBySign={!mayPlay && !hasStarted}
        >
          {!isAlone && (
            <>
              <LinearGradient angle={180} colors={['rgba(0,0,0,0)', 'rgba(0,0,0,0.55)']} style={SHADE} />
              <View style={{ flexDirection: 'row', alignItems: 'flex-end', paddingHorizontal: du(32), gap: du(24) }}>
                <About post={post} isTranslated={isTranslated} />
                <VideoActions post={post} onTalk={onTalk} />
              </View>
            </>
          )}
        </VideoWithControls>
      </View>
      {!isAlone && (
        <CommentBar
          isDark
          post={post}
          onSent={() => tell('comment', { id: post.id, commentCount: (post.commentCount ?? 0) + 1 })}
        >
          <ButtonShell aria-label={G.LANG.gift_give} hitSlop={du(16)} onPress={() => openGifts(post, '5')}>
            <Image source="ic_gift_selected" resizeMode="contain" style={{ width: du(64), height: du(64) }} />
          </ButtonShell>
        </CommentBar>
      )}
    </View>
  );
}

/** The author and the text of a video. */
function About({ post, isTranslated }: Pick<ShortVideoProps, 'post' | 'isTranslated'>): ReactNode {
  useData(post, ['isFollow', 'content', 'title']);
  const author = authorOf(post);
  const translation = useTranslation(post, isTranslated);
  const translated = useTranslated(translation);
  const { content = post.content } = translated ?? {};
  const isForItsPage = !translated && (post.content ?? '').length > MOST_LETTERS;
  return (
    <View style={{ flex: 1, gap: du(18), paddingBottom: du(12) }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(18) }}>
        <FramedAvatar data={author} size={72} />
        <ButtonShell style={{ flexShrink: 1 }} hitSlop={du(16)} onPress={() => openUser(author)}>
          <Text numberOfLines={1} style={{ fontSize: du(31), fontWeight: 'bold', color: '#FFF' }}>
            {authorNameOf(post)}
          </Text>
        </ButtonShell>
        {!isOwn(post) && !post.isFollow && !isFollowing(author.followStatus) && (
          <FollowButton onPress={() => followAuthor(post, FROM_A_VIDEO)} />
        )}
      </View>
      {!!content && (
        <ButtonShell
          role="link"
          activeOpacity={0.8}
          onPress={() => openPost(post, { showTranslate: translation.data.isTranslate })}
        >
          <FoldedText
            isOnPicture
            content={content}
            inviteAccountInfos={mentionsOf(post)}
            numberOfLines={3}
            look={{ fontSize: du(28), lineHeight: du(42), color: '#FFF' }}
          />
        </ButtonShell>
      )}
      <TranslateButton
        data={post}
        translation={translation}
        color="rgba(255,255,255,0.75)"
        onPress={isForItsPage ? () => openPost(post, { showTranslate: true }) : undefined}
      />
      <Tags isGray data={post} />
    </View>
  );
}

const SHADE = { position: 'absolute', left: 0, right: 0, bottom: 0, height: '100%', pointerEvents: 'none' } as const;
