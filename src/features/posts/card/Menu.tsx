import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { CBtnShell, transformSize as du } from '../../../ui';
import { openPost, type Post } from '../post';
import { PraiseBtn } from './PraiseBtn';

const ONE_PRESS_MS = 2000;
const ICON = { width: du(42), height: du(42) };

const Count = ({ value = 0, color = '#8A8A9E' }: { value?: number; color?: string }): ReactNode => (
  <Text style={{ fontSize: du(26), color, minWidth: du(60) }}>{value > 0 ? G.convertNum(value) : ''}</Text>
);

export function toggleLike(post: Post): void {
  const isLike = post.isLike ? 0 : 1;
  post.setData({ isLike, postLikeCount: Math.max(0, (post.postLikeCount ?? 0) + (isLike ? 1 : -1)) });
}

interface MenuProps {
  post: Post;
  onComment?: () => void;
}

/** What one can do with a post at once. */
export function PostMenu({
  post,
  onComment = () => openPost(post, { isScrollToComment: true }),
}: MenuProps): ReactNode {
  const { id: postId, circleId, isLike } = post;
  const gambitIdList = (post.gambitIdList ?? []) as (number | string)[];
  const likedAccountId = G.accCtrl.data.accountId;
  return (
    <View style={ROW}>
      <PraiseBtn
        likeParams={{ postId, likedAccountId, commentId: '', likeType: 1, circleId, gambitIdList }}
        onPress={() => toggleLike(post)}
        style={ITEM}
      >
        <Image source={isLike ? 'square_liked' : 'square_like'} style={ICON} />
        <Count value={post.postLikeCount} color={isLike ? '#FF758F' : undefined} />
      </PraiseBtn>
      <CBtnShell aria-label={G.LANG.comment} duration={ONE_PRESS_MS} style={ITEM} onPress={onComment}>
        <Image source="post_discuss" style={ICON} />
        <Count value={post.commentCount} />
      </CBtnShell>
      <CBtnShell
        aria-label={G.LANG.share}
        duration={ONE_PRESS_MS}
        style={ITEM}
        onPress={() => G.modal.show('shareType', { shareInfo: post, navigation: G.moduleMgr })}
      >
        <Image source="post_forward" style={ICON} />
        <Count value={post.forwardCount} />
      </CBtnShell>
    </View>
  );
}
const ROW = { flexDirection: 'row', alignItems: 'center', marginTop: du(20) } as const;
const ITEM = { flexDirection: 'row', alignItems: 'center', gap: du(8), height: du(60), marginRight: du(36) } as const;
