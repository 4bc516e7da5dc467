import { memo, type ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { Image, Text, TouchableOpacity, useData, View } from '../../../framework/rx';
import { ButtonShell, du } from '../../../ui';
import { BRIGHT_VIOLET } from '../../../ui/colours';
import { PartnerGameEntrance } from '../../../ui/community/PartnerGameEntrance';
import { isInGame } from '../../../ui/community/showsGames';
import type { DayHead } from '../feed/feeds';
import { ForwardOriginPost } from '../forward/ForwardOriginPost';
import { hasWords, openPost, originOf, type Post, reportClick } from '../post';
import { type Translation, useTranslation } from '../text/useTranslation';
import { DayLine, HEAD_GAP, HEAD_SIZE, Header, PartyLine } from './Header';
import { Media } from './Media';
import { PostMenu } from './Menu';
import { Tags } from './Tags';
import { PostWords } from './Words';

export interface PostCardProps {
  data: Post;
  isDetailPage?: boolean;
  /** "PERSONAL_PAGE" hides the author. */
  entrance?: string;
  /** The date above the post, on a profile. */
  dayHead?: DayHead;
  pageName?: string;
  subName?: string;
  /** The feed's name in the statistics; without it, presses aren't reported. */
  channelType?: string;
  /** The feed's circle, with the user's rights there. */
  circle?: object;
  /** Shows the time of the latest comment instead of the post's own. */
  isShowUpdateTime?: boolean;
  isShowFollow?: boolean;
  isShowBtnChat?: boolean;
  /** Starts with the translated text. */
  isTranslated?: boolean;
  /** Shared by all parts of the card. */
  translation?: Translation;
  change?: (operation: string, value?: unknown) => void;
  onPress_BtnComment?: () => void;
}

/** Whether its content is as wide as the card; elsewhere it stands beside the author's head. */
const isFull = ({ isDetailPage, entrance }: PostCardProps): boolean => !!isDetailPage || entrance === 'PERSONAL_PAGE';

const WATCHED = [
  'isForward',
  'content',
  'title',
  'photo',
  'video',
  'voice',
  'isTop',
  'isEssence',
  'status',
  'originPost',
] as const;

/** A post in a list. */
export const PostCard = memo(function PostCard(props: PostCardProps): ReactNode {
  const { data: post, isDetailPage, entrance, channelType, dayHead, onPress_BtnComment } = props;
  const isPersonal = entrance === 'PERSONAL_PAGE';
  const translation = useTranslation(post, props.isTranslated);
  const body = (
    <View style={!isFull(props) && BESIDE_HEAD}>
      <Content {...props} translation={translation} />
      <PostMenu data={post} channelType={channelType} translation={translation} onComment={onPress_BtnComment} />
    </View>
  );
  if (isDetailPage) {
    return (
      <View role="article" style={CARD}>
        <View style={HEAD}>
          {!!post.isForward && <PartyLine data={post} />}
          <Header {...props} />
        </View>
        {body}
      </View>
    );
  }
  return (
    // Keyboards and screen readers use the text as the link: if the whole card were one button, it would hide the
    // others.
    <ButtonShell
      role="article"
      accessible={false}
      focusable={false}
      activeOpacity={1}
      style={CARD}
      onPress={() => read(post, channelType, translation)}
    >
      <View style={HEAD}>
        {!isPersonal && <AuthorState data={post} />}
        {dayHead ? <DayLine dayHead={dayHead} /> : <Header {...props} />}
      </View>
      {body}
    </ButtonShell>
  );
});

/** Whoever reads the translation goes on reading it on the post's page. */
function read(post: Post, channelType?: string, translation?: Translation): void {
  if (!post.isForward) reportClick(post, '帖子文字', channelType);
  openPost(post, { showTranslate: translation?.data.isTranslate });
}

/** What the author is doing now. */
export function AuthorState({ data: post }: { data: Post }): ReactNode {
  useData(post, ['isForward', 'gameUserBehaviorVo']);
  const { gameUserBehaviorVo } = post;
  if (post.isForward || !isInGame(gameUserBehaviorVo)) return <PartyLine data={post} />;
  return <PartnerGameEntrance type={3} gameUserBehaviorVo={gameUserBehaviorVo} />;
}

/** The text and media of a post. Not watched: formattedAddress and globalCityAdr, which it keeps. */
export function Content(props: PostCardProps): ReactNode {
  const { data: post, isDetailPage, channelType, pageName, translation } = props;
  useData(post, WATCHED);
  return (
    <View style={{ gap: du(22) }}>
      {hasWords(post) &&
        (isDetailPage ? (
          <PostWords {...props} />
        ) : (
          <TouchableOpacity
            accessibilityRole="link"
            activeOpacity={1}
            onPress={() => read(post, channelType, translation)}
          >
            <PostWords {...props} />
          </TouchableOpacity>
        ))}
      {post.isForward ? (
        <Origin data={post} isFull={isFull(props)} />
      ) : (
        <>
          <Media
            data={post}
            isDetailPage={isDetailPage}
            column={isFull(props) ? 'full' : 'usual'}
            channelType={channelType}
            translation={translation}
          />
          <Tags data={post} channelType={channelType} />
        </>
      )}
      <Place data={post} pageName={pageName} />
    </View>
  );
}

/** The original of a forwarded post. */
export const Origin = ({ data: post, isFull }: { data: Post; isFull?: boolean }): ReactNode => {
  const origin = originOf(post);
  return origin && <ForwardOriginPost data={origin} isFull={isFull} />;
};

/** The place where it was written. */
export function Place({ data: post, pageName }: Pick<PostCardProps, 'data' | 'pageName'>): ReactNode {
  const { formattedAddress, globalCityAdr = '' } = post;
  if (!formattedAddress) return null;
  const open = (): void => {
    // The page of this place is already open, so it only reloads.
    if (pageName === 'Position') return void ke.send('FORCE_REFRESH_POST_LIST');
    const param = { globalCityAdr, formattedAddress: globalCityAdr.split('-').at(-1) };
    G.moduleMgr.push('Position', { param });
  };
  return (
    <ButtonShell aria-label={formattedAddress} style={PLACE} onPress={open}>
      <Image source="square_position" resizeMode="contain" style={{ width: du(26), height: du(26) }} />
      <Text numberOfLines={1} style={{ fontSize: du(24), color: BRIGHT_VIOLET, flexShrink: 1 }}>
        {formattedAddress}
      </Text>
      <Image source="square_arrow" resizeMode="contain" style={{ width: du(20), height: du(20) }} />
    </ButtonShell>
  );
}

const CARD = { backgroundColor: '#FFF', padding: du(32), paddingBottom: du(16) };
const HEAD = { gap: du(18) };
/** Aligned with the author's name. */
const BESIDE_HEAD = { marginLeft: du(HEAD_SIZE) + HEAD_GAP };
const PLACE = {
  flexDirection: 'row',
  alignItems: 'center',
  alignSelf: 'flex-start',
  maxWidth: '100%',
  gap: du(8),
} as const;
