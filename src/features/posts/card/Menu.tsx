import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import { ButtonShell, du, Loop } from '../../../ui';
import { GREY_550, GREY_700, PALE_BLUE } from '../../../ui/colours';
import { likeOf, openGifts, openRanking, showLike } from '../actions';
import { openPost, type Post, reportClick, tipsOf } from '../post';
import type { Translation } from '../text/useTranslation';
import { heardCount, LikeButton } from './LikeButton';

const ONE_PRESS_MS = 1000;
/** The colour of completed actions. */
export const LIKED = '#F4436C';

const POP = [{ scale: 0.6 }, { scale: 1.28 }, { scale: 0.94 }, { scale: 1 }];
const POP_MS = 380;
/** Jumps when the user switches it on, not when it is shown like that. */
export function Pop({ isOn, children }: { isOn: boolean; children: ReactNode }): ReactNode {
  const [wasOff, setWasOff] = useState(!isOn);
  if (!isOn && !wasOff) setWasOff(true);
  if (!isOn || !wasOff) return children;
  return (
    <Loop isEased poses={POP} ms={POP_MS} rounds={1}>
      {children}
    </Loop>
  );
}

interface MenuItemProps {
  picture: string;
  count?: number;
  /** The label while the count is 0. */
  word: string;
  isOn?: boolean;
}
export const MenuItem = ({ picture, count = 0, word, isOn }: MenuItemProps): ReactNode => (
  <>
    <Pop isOn={!!isOn}>
      <Image source={picture} resizeMode="contain" tintColor={isOn ? LIKED : undefined} style={ICON} />
    </Pop>
    <Text style={[COUNT, { color: isOn ? LIKED : count > 0 ? GREY_700 : GREY_550 }]}>
      {count > 0 ? G.convertNum(count) : word}
    </Text>
  </>
);

interface MenuProps {
  data: Post;
  channelType?: string;
  translation?: Translation;
  onComment?: () => void;
}

/** The buttons for liking, commenting, forwarding and giving. */
export function PostMenu({
  data: post,
  channelType,
  translation,
  onComment = () => openPost(post, { isScrollToComment: true, showTranslate: translation?.data.isTranslate }),
}: MenuProps): ReactNode {
  useData(post, ['isLike', 'postLikeCount', 'commentCount', 'tipListVo']);
  const { isLike } = post;
  const { candyNumber, wasTip } = tipsOf(post);
  const comment = (): void => {
    onComment();
    reportClick(post, '评论', channelType);
  };
  return (
    <View style={ROW}>
      <LikeButton
        likeParams={likeOf(post)}
        isLiked={!!isLike}
        count={post.postLikeCount}
        show={(isLiked) => showLike(post, isLiked)}
        onLikeEnd={() => reportClick(post, '点赞', channelType)}
        style={COUNTED}
      >
        <MenuItem
          picture={isLike ? 'square_liked' : 'square_like'}
          count={post.postLikeCount}
          word={G.LANG.like}
          isOn={!!isLike}
        />
      </LikeButton>
      <ButtonShell
        aria-label={G.LANG.comment}
        aria-valuetext={heardCount(post.commentCount)}
        duration={ONE_PRESS_MS}
        style={COUNTED}
        onPress={comment}
      >
        <MenuItem picture="square_comment" count={post.commentCount} word={G.LANG.comment} />
      </ButtonShell>
      <View style={{ flex: 1 }} />
      <Givers data={post} />
      <ButtonShell
        aria-label={G.LANG.gift_give}
        aria-valuetext={heardCount(candyNumber)}
        style={ITEM}
        onPress={() => openGifts(post, '1')}
      >
        <MenuItem
          picture={wasTip ? 'square_gift_y' : 'square_gift_n'}
          count={candyNumber}
          word={G.LANG.gift_give}
          isOn={!!wasTip}
        />
      </ButtonShell>
    </View>
  );
}

const SHOWN_GIVERS = 3;
/** The first givers for a post; a press opens the full list. */
export function Givers({ data: post }: { data: Post }): ReactNode {
  const givers = (tipsOf(post).userInfoVos ?? []).slice(0, SHOWN_GIVERS);
  if (!givers.length) return null;
  return (
    <ButtonShell aria-label={G.LANG.gift_rank_name} style={GIVERS} onPress={() => openRanking(post)}>
      {givers.map(({ accountId, headImage }, at) => (
        <Image
          key={accountId}
          source={{ uri: G.ImagePathUtil.getRealImagePath(headImage) }}
          resizeMode="cover"
          style={[FACE, { marginLeft: at ? du(-14) : 0, zIndex: SHOWN_GIVERS - at }]}
        />
      ))}
    </ButtonShell>
  );
}

const ICON = { width: du(48), height: du(48) };
const COUNT = { fontSize: du(26), fontWeight: '500' } as const;
/** The first icon, not the space in its picture, lines up with the text above. */
const ROW = { flexDirection: 'row', alignItems: 'center', marginTop: du(14), marginLeft: du(-4) } as const;
const ITEM = { flexDirection: 'row', alignItems: 'center', gap: du(8), height: du(68) } as const;
/** Keeps the next button in place, however long the count is. */
const COUNTED = { ...ITEM, minWidth: du(160) } as const;
const GIVERS = { flexDirection: 'row', alignItems: 'center', marginRight: du(10) } as const;
const FACE = {
  width: du(42),
  height: du(42),
  borderRadius: du(21),
  borderWidth: 1.5,
  borderColor: '#FFF',
  backgroundColor: PALE_BLUE,
} as const;
