import { type ReactNode, useRef } from 'react';
import type { View as Box } from 'react-native';
import { isLong } from '../../../../data/config/posts';
import { formatSeconds } from '../../../../data/locale/times';
import type { RecordOf } from '../../../../data/records';
import { G, ke } from '../../../../framework';
import { Image, LinearGradient, Text, View } from '../../../../framework/rx';
import {
  Avatar,
  ButtonShell,
  du,
  ENUM_IMG_SCENE,
  getSizeFromImgUrlByPattern,
  LABELS,
  ThumbnailImage,
} from '../../../../ui';
import { CardShell } from '../../../../ui/buttons/CardShell';
import { showPhotos } from '../../../../ui/media/showPhotos';
import { openSharedPost } from '../../messaging/share';
import { textOf } from '../../notices/pages/html';
import { type BubbleProps, holding } from './bubble';
import type { Post } from './postText';

interface SharedPost extends Post, Pick<RecordOf<'IAccountInfo'>, 'nickname' | 'headImage'> {
  /** Text that the sharing page has added below the title. */
  showText?: string;
}

const TILES = 3;
/** Not published yet, deleted or hidden: the post's own page explains this. */
const GONE: readonly unknown[] = [0, 2, 3];

/** Opens a part of a post, unless the post has been deleted. */
async function whileThere(post: Post, look: () => void): Promise<void> {
  const status = await ke.whileWanted(G.APIClient.postCheckStatus({ postId: post.id })).catch(ke.quietly);
  if (status === undefined) return;
  if (GONE.includes(status)) openSharedPost(post);
  else look();
}

function Pictures({ post, ...props }: BubbleProps & { post: Post }): ReactNode {
  const pictures = G.picturesOf(post);
  const boxes = useRef<(Box | null)[]>([]);
  const [first = ''] = pictures;
  if (!first) return null;
  const known = getSizeFromImgUrlByPattern(first);
  const isWide = !!known && known.width > known.height;
  const single = isWide ? { width: du(300), height: du(172) } : { width: du(156), height: du(244) };
  const tile = { width: du(132), height: du(132) };
  const size = pictures.length === 1 ? single : tile;
  const look = (index: number) =>
    void whileThere(post, () => {
      const postId = post.isActivity ? post.contentId : post.id;
      showPhotos(pictures, { index, postId, scene: ENUM_IMG_SCENE.POST_LIST, entryContainerListRef: boxes });
    });
  return (
    <View style="CBubble_PostShare_Image_Root">
      {pictures.slice(0, TILES).map((path, index) => (
        <ButtonShell key={path} {...holding(props)} aria-label={G.LANG.look_picture} onPress={() => look(index)}>
          <View
            ref={(box) => {
              boxes.current[index] = box;
            }}
            collapsable={false}
          >
            <ThumbnailImage source={path} resizeMode="cover" style={{ ...size, borderRadius: du(20) }} />
            {index === TILES - 1 && pictures.length > TILES && (
              <View style="CPostShare_Image_Muti_More">
                <Text style="CPostShare_Image_Muti_More_Text">{`+${pictures.length - TILES}`}</Text>
              </View>
            )}
          </View>
        </ButtonShell>
      ))}
    </View>
  );
}

function Film({ post, ...props }: BubbleProps & { post: Post }): ReactNode {
  const { coverPhotoUrl, timeLength } = post.video ?? {};
  const open = () => void whileThere(post, () => G.moduleMgr.push('VideoDetail', { param: { data: post } }));
  return (
    <ButtonShell {...holding(props)} aria-label={LABELS.play} style="CBubble_PostShare_Video_CoverImage" onPress={open}>
      <ThumbnailImage source={coverPhotoUrl} resizeMode="cover" style={{ width: '100%', height: '100%' }} />
      <Image source="share_video" resizeMode="contain" style="CBubble_PostShare_Video_PlayImage" />
      {!!timeLength && (
        <LinearGradient angle={180} colors={['rgba(0,0,0,0)', 'rgba(0,0,0,0.5)']} style="CBubble_PostShare_Video_LG">
          <Text style="CBubble_PostShare_Video_TimeText">{formatSeconds(Math.round(Number(timeLength)))}</Text>
        </LinearGradient>
      )}
    </ButtonShell>
  );
}

const VOICE = { width: du(416), height: du(76) };

/** A shared post. */
export function PostBubble(props: BubbleProps): ReactNode {
  const post = props.message.record as SharedPost;
  const { createAccountId, nickname, headImage, title, showText, content } = post;
  // A repost shows what the original contains.
  const source = (post.isForward && post.originPost) || post;
  const text = title || showText || (isLong(post) ? textOf(content) : content);
  const words = GONE.includes(post.status) ? G.LANG.post_invisible : text;
  return (
    <CardShell
      {...holding(props)}
      aria-label={props.message.text}
      activeOpacity={0.95}
      style="CBubble_PostShare_Inner_Root"
      onPress={() => openSharedPost(post)}
    >
      {!!nickname && (
        <View style="CBubble_PostShare_User">
          <Avatar size={44} data={{ accountId: createAccountId, headImage, nickname }} />
          <Text numberOfLines={1} style="CBubble_PostShare_User_Nickname">
            {nickname}
          </Text>
        </View>
      )}
      <Pictures {...props} post={source} />
      {!!source.video && <Film {...props} post={source} />}
      {!!source.voice && <G.VoiceButton voice={source.voice} postId={source.id} entrance="CHAT" customStyle={VOICE} />}
      {!!words && <G.CommentRichText numberOfLines={2} content={words} style="CBubble_PostShare_Title" />}
    </CardShell>
  );
}
