import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { View } from '../../../framework/rx';
import { du, getSizeFromImgUrlByPattern } from '../../../ui';
import { isLong, type PostRecord, picturesOf, reportClick, videoOf, voiceOf } from '../post';
import type { Translation } from '../text/useTranslation';
import { addressOfVideo, VideoTile } from '../video/VideoTile';
import { VoiceButton } from '../voice/VoiceButton';
import { CORNER, type Column, singleSize } from './layout';
import { Pictures } from './Pictures';

interface MediaProps {
  data: PostRecord;
  isDetailPage?: boolean;
  column?: Column;
  channelType?: string;
  translation?: Translation;
}

/** The pictures, video or voice of a post. */
export function Media(props: MediaProps): ReactNode {
  const { data: post, isDetailPage } = props;
  // Long posts contain their pictures in the text.
  const hasPictures = !(isDetailPage && isLong(post)) && picturesOf(post).length > 0;
  if (!videoOf(post) && !hasPictures && !voiceOf(post)) return null;
  return (
    <View style={{ gap: du(20) }}>
      {hasPictures && <Pictures {...props} />}
      <Video {...props} isPlay={isDetailPage} />
      <Voice {...props} />
    </View>
  );
}

/** The voice of a post. */
export function Voice({ data: post, channelType }: MediaProps): ReactNode {
  const voice = voiceOf(post);
  return (
    voice && (
      <VoiceButton
        voice={voice}
        postId={post.id}
        isLike={post.isLike}
        onClick={() => reportClick(post, '帖子音频', channelType)}
      />
    )
  );
}

interface VideoProps extends MediaProps {
  isPlay?: boolean;
}
/** The video of a post. */
export function Video({ data: post, isPlay, column, channelType, translation }: VideoProps): ReactNode {
  const video = videoOf(post);
  if (!video) return null;
  // A server that makes no cover has still named the size.
  const { coverPhotoUrl = '', videoUrl = '' } = video;
  const { width, height } = singleSize(getSizeFromImgUrlByPattern(coverPhotoUrl || videoUrl), column);
  return (
    <VideoTile
      source={{ uri: addressOfVideo(video) }}
      cover={coverPhotoUrl}
      isPlay={isPlay}
      style={{ width: du(width), height: du(height), borderRadius: du(CORNER), overflow: 'hidden' }}
      onCoverClick={() => {
        reportClick(post, '帖子视频', channelType);
        G.moduleMgr.push('VideoDetail', { param: { data: post, showTranslate: translation?.data.isTranslate } });
      }}
    />
  );
}
