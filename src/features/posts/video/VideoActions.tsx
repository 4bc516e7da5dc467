import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import { editCollectPost } from '../../../model/rest/services';
import { ButtonShell, du } from '../../../ui';
import { likeOf, share, showLike } from '../actions';
import { heardCount, LikeButton } from '../card/LikeButton';
import { tell } from '../changes';
import type { Post } from '../post';

interface ActionButtonProps {
  picture: string;
  count?: number;
  word: string;
  /** The colour of a completed action. */
  color?: string;
}
const ActionButton = ({ picture, count = 0, word, color = '#FFF' }: ActionButtonProps): ReactNode => (
  <>
    <Image source={picture} resizeMode="contain" tintColor={color} style={{ width: du(62), height: du(62) }} />
    <Text style={{ fontSize: du(23), color: '#FFF' }}>{count > 0 ? G.convertNum(count) : word}</Text>
  </>
);

async function collect(post: Post): Promise<void> {
  const { id: postId = '', isCollection = 0, collectionCount = 0 } = post;
  const next = isCollection ? 0 : 1;
  const wanted = { isCollection: next, collectionCount: Math.max(0, collectionCount + (next || -1)) };
  // Shown at once, so that nobody presses again while the line is slow.
  post.setData(wanted);
  try {
    await editCollectPost(postId, next);
  } catch {
    // The user has already been told the reason.
    post.setData({ isCollection, collectionCount });
    return;
  }
  ke.MSG.show(next ? G.LANG.collect_success : G.LANG.cancel_collect_success);
  tell('collect', { id: postId, ...wanted });
  if (next) G.biCommunity.event('post_collect');
}

/** The buttons beside a video. */
export function VideoActions({ post, onTalk }: { post: Post; onTalk: () => void }): ReactNode {
  useData(post, ['isLike', 'postLikeCount', 'commentCount', 'isCollection', 'collectionCount', 'forwardCount']);
  const { LANG } = G;
  const { isLike, isCollection } = post;
  return (
    <View style={{ gap: du(36), alignItems: 'center', paddingBottom: du(12) }}>
      <LikeButton
        likeParams={likeOf(post)}
        isLiked={!!isLike}
        count={post.postLikeCount}
        style={DEED}
        show={(isLiked) => showLike(post, isLiked)}
      >
        <ActionButton
          picture={isLike ? 'square_liked' : 'square_like'}
          color={isLike ? '#FF5C7C' : undefined}
          count={post.postLikeCount}
          word={LANG.like}
        />
      </LikeButton>
      <ButtonShell
        aria-label={LANG.comment}
        aria-valuetext={heardCount(post.commentCount)}
        style={DEED}
        onPress={onTalk}
      >
        <ActionButton picture="icon_comment" count={post.commentCount} word={LANG.comment} />
      </ButtonShell>
      <ButtonShell
        aria-label={LANG.collect}
        aria-valuetext={heardCount(post.collectionCount)}
        aria-pressed={!!isCollection}
        style={DEED}
        onPress={() => collect(post)}
      >
        <ActionButton
          picture={isCollection ? 'start_collect' : 'start_not_collect'}
          color={isCollection ? '#FFC94D' : undefined}
          count={post.collectionCount}
          word={LANG.collect}
        />
      </ButtonShell>
      <ButtonShell
        aria-label={LANG.share}
        aria-valuetext={heardCount(post.forwardCount)}
        style={DEED}
        onPress={() => share(post)}
      >
        <ActionButton picture="icon_share" count={post.forwardCount} word={LANG.share} />
      </ButtonShell>
    </View>
  );
}
const DEED = { alignItems: 'center', gap: du(8) } as const;
