import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { CBtnShell, CCacheImage, transformSize as du, getSizeFromImgUrlByPattern } from '../../../ui';
import { isLong, type PostRecord, picturesOf, reportClick, videoOf, voiceOf } from '../post';
import { PlayedVideo } from '../video/PlayedVideo';
import { VoicePlayBtn } from '../voice/VoicePlayBtn';
import { singleSize } from './layout';
import { CPostImage } from './Pictures';

interface MediaProps {
  post: PostRecord;
  isDetailPage?: boolean;
  /** Inside another post. */
  isSmall?: boolean;
  channelType?: string;
}

/** What there is to see and to hear in a post. */
export function Media({ post, isDetailPage, isSmall, channelType }: MediaProps): ReactNode {
  const voice = voiceOf(post);
  const hasVideo = !!videoOf(post);
  // The pictures of a long post stand in its text.
  const hasPictures = !hasVideo && !(isDetailPage && isLong(post)) && picturesOf(post).length > 0;
  if (!hasVideo && !hasPictures && !voice) return null;
  return (
    <View style={{ marginTop: du(20), gap: du(20) }}>
      {hasPictures && <CPostImage post={post} isSmall={isSmall} channelType={channelType} />}
      {hasVideo && <CPostVideo post={post} isPlay={isDetailPage} isSmall={isSmall} channelType={channelType} />}
      {voice && (
        <VoicePlayBtn
          voice={voice}
          postId={post.id}
          isLike={post.isLike}
          onClick={() => reportClick(post, '帖子音频', channelType)}
        />
      )}
    </View>
  );
}

interface CPostVideoProps extends MediaProps {
  /** Here, instead of a cover that leads to it. */
  isPlay?: boolean;
}
/** The video of a post; a press opens it over the whole screen. */
export function CPostVideo({ post, isPlay, isSmall, channelType }: CPostVideoProps): ReactNode {
  const video = videoOf(post);
  if (!video) return null;
  const { coverPhotoUrl = '', timeLength } = video;
  const { width, height } = singleSize(getSizeFromImgUrlByPattern(coverPhotoUrl), isSmall);
  const size = { width: du(width), height: du(height), borderRadius: du(20), overflow: 'hidden' } as const;
  const open = (): void => {
    reportClick(post, '帖子视频', channelType);
    G.moduleMgr.push('VideoDetail', { param: { data: post } });
  };
  if (isPlay) return <PlayedVideo video={video} style={size} onOpen={open} />;
  return (
    <CBtnShell aria-label={G.LANG.continue_play_video} activeOpacity={0.95} style={size} onPress={open}>
      <CCacheImage source={coverPhotoUrl} resizeMode="cover" style={size} />
      <View style={SIGN}>
        <View style={DISC}>
          <Image source="play" tintColor="#fff" style={{ width: du(48), height: du(48) }} />
        </View>
      </View>
      {!!timeLength && <Text style={LENGTH}>{G.formatSeconds(Math.round(timeLength))}</Text>}
    </CBtnShell>
  );
}

const SIGN = {
  position: 'absolute',
  width: '100%',
  height: '100%',
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: 'rgba(0,0,0,0.1)',
} as const;
const DISC = {
  width: du(100),
  height: du(100),
  borderRadius: du(50),
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: 'rgba(0,0,0,0.42)',
} as const;
const LENGTH = {
  position: 'absolute',
  right: du(16),
  bottom: du(14),
  paddingHorizontal: du(12),
  paddingVertical: du(4),
  borderRadius: du(16),
  fontSize: du(22),
  color: '#fff',
  backgroundColor: 'rgba(0,0,0,0.5)',
} as const;
