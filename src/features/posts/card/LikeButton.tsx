import { type ReactNode, useRef } from 'react';
import { G, ke } from '../../../framework';
import { type StyleInput, TouchableOpacity } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { transformTopics } from '../post';

export interface LikeParams {
  postId?: Id;
  likedAccountId?: Id;
  /** Empty for a like of the post itself. */
  commentId: Id;
  /** 1 a post, 2 a comment. */
  likeType: 1 | 2;
  circleId?: Id;
  gambitIdList?: readonly Id[];
}

const SETTLE_MS = 200;

interface LikeButtonProps {
  likeParams: LikeParams;
  /** Shows the change at once. */
  onPress: () => void;
  onLikeEnd?: () => void;
  label?: string;
  style?: StyleInput;
  children: ReactNode;
}

/**
 * Sends a like once the presses have settled, one at a time, even if the button is gone by then. An even number of
 * presses changes nothing.
 */
export function LikeButton({ likeParams, onPress, onLikeEnd, label, style, children }: LikeButtonProps): ReactNode {
  const state = useRef<{ timer?: ke.Timer; presses: number; isSending: boolean }>({ presses: 0, isSending: false });
  /** The answer comes after other drawings: what is taken back is what shows then. */
  const flip = useRef(onPress);
  flip.current = onPress;

  const settle = (): void => {
    ke.clearTimeout(state.current.timer);
    state.current.timer = ke.setTimeout(send, SETTLE_MS);
  };
  function send(): void {
    const now = state.current;
    if (now.isSending) return settle();
    const isChanged = now.presses % 2 === 1;
    now.presses = 0;
    if (!isChanged) return;
    now.isSending = true;
    const done = (): void => {
      now.isSending = false;
    };
    G.postListMgr.postLike(
      likeParams,
      () => {
        done();
        onLikeEnd?.();
        const { likeType: praise_type, postId: post_id = '', likedAccountId: account_id, gambitIdList } = likeParams;
        const where = { circle_id: likeParams.circleId ?? '', ...transformTopics(gambitIdList) };
        G.biCommunity.event('praise', { praise_type, post_id, account_id, ...where });
      },
      () => {
        done();
        // The heart must not say what the server doesn't know.
        flip.current();
      },
    );
  }
  const press = (): void => {
    onPress();
    state.current.presses++;
    settle();
  };
  return (
    <TouchableOpacity accessibilityRole="button" aria-label={label ?? G.LANG.praise} style={style} onPress={press}>
      {children}
    </TouchableOpacity>
  );
}
