import { memo, type ReactNode } from 'react';
import { formatSeconds } from '../../../data/locale/times';
import { G } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import { du, NamedAvatar, ThumbnailImage } from '../../../ui';
import { CardShell } from '../../../ui/buttons/CardShell';
import { GREY_850, GREY_900, LILAC_BACKGROUND, PALE_BLUE, VIOLET_TEXT } from '../../../ui/colours';
import { pill, row, spread } from '../../../ui/layout';
import {
  authorOf,
  isHidden,
  mentionsOf,
  openPost,
  originOf,
  type PostRecord,
  picturesOf,
  videoOf,
  voiceOf,
} from '../post';
import { PostRichText } from '../text/PostRichText';
import { addressOfVideo, VideoTile } from '../video/VideoTile';
import { MoreButton } from './Header';
import type { PostCardProps } from './PostCard';
import { summaryOf } from './summary';

const WATCHED = ['createTime', 'content', 'title', 'photo', 'video', 'voice', 'originPost'] as const;

export type CompactPostProps = Pick<PostCardProps, 'data' | 'pageName' | 'circle' | 'change'>;

/** A post in a few lines, with one small picture beside them. */
export const CompactPost = memo(function CompactPost(props: CompactPostProps): ReactNode {
  const { data: post } = props;
  useData(post, WATCHED);
  const origin = originOf(post);
  const title = origin ? undefined : post.title;
  const words = summaryOf(post);
  return (
    <CardShell aria-label={title || words} activeOpacity={1} style={CARD} onPress={() => openPost(post)}>
      <View style={spread}>
        <NamedAvatar data={authorOf(post)} size={60} ms={Number(post.createTime)} />
        <MoreButton {...props} />
      </View>
      <View style={BODY}>
        <View style={{ flex: 1 }}>
          {!!title && (
            <Text numberOfLines={1} style={TITLE}>
              {title}
            </Text>
          )}
          {!!words && (
            <PostRichText
              content={words}
              inviteAccountInfos={mentionsOf(post)}
              numberOfLines={origin ? 3 : 2}
              style={WORDS}
            />
          )}
        </View>
        <Thumbnail post={origin ?? post} />
      </View>
    </CardShell>
  );
});

function Thumbnail({ post }: { post: PostRecord }): ReactNode {
  const video = videoOf(post);
  const voice = voiceOf(post);
  const [picture] = picturesOf(post);
  if (isHidden(post)) return null;
  if (video) {
    return (
      <VideoTile
        source={{ uri: addressOfVideo(video) }}
        cover={video.coverPhotoUrl}
        playBtnSize={du(48)}
        style={PICTURE}
        onCoverClick={() => G.moduleMgr.push('VideoDetail', { param: { data: post } })}
      />
    );
  }
  if (picture) return <ThumbnailImage source={picture} resizeMode="cover" style={PICTURE} />;
  return (
    voice && (
      <View style={VOICE}>
        <Image source="voice_icon" style={{ width: du(20), height: du(22) }} />
        <Text style={{ fontSize: du(24), color: VIOLET_TEXT }}>{formatSeconds(voice.timeLength)}</Text>
      </View>
    )
  );
}

const CARD = { padding: 15, borderBottomWidth: 8, borderColor: LILAC_BACKGROUND, backgroundColor: '#FFF' };
const BODY = { flexDirection: 'row', alignItems: 'flex-start', gap: du(20), marginTop: du(20) } as const;
const TITLE = { fontSize: du(30), lineHeight: du(30) + 8, fontWeight: 'bold', color: GREY_900 } as const;
const WORDS = { fontSize: du(28), lineHeight: du(28) + 8, color: GREY_850 };
const PICTURE = { width: du(134), height: du(100), borderRadius: du(14), overflow: 'hidden' } as const;
const VOICE = { ...row, ...pill(50), width: du(120), gap: du(8), backgroundColor: PALE_BLUE };
