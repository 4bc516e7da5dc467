import { type ReactNode, useRef } from 'react';
import type { Insets } from 'react-native';
import { G, ke } from '../../../framework';
import { type StyleInput, TouchableOpacity } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { transformTopics } from '../post';

export interface LikeParams {
  postId?: Id;
  likedAccountId?: Id;
  /** Empty if the post itself is liked. */
  commentId: Id;
  /** 1 a post, 2 a comment. */
  likeType: 1 | 2;
  circleId?: Id;
  gambitIdList?: readonly Id[];
}

const SETTLE_MS = 200;

interface LikeButtonProps {
  likeParams: LikeParams;
  isLiked: boolean;
  /** How many people like it. */
  count?: number;
  /** Shows the new state at once, and the old one again if the request fails. */
  show: (isLiked: boolean) => void;
  onLikeEnd?: () => void;
  label?: string;
  hitSlop?: Insets;
  style?: StyleInput;
  children: ReactNode;
}

interface Pending {
  timer?: ke.Timer;
  isSending?: boolean;
  /** The state on the server, while a request is running. */
  held?: boolean;
  wanted: boolean;
}

/** A button's label hides the number in it from screen readers. */
export const heardCount = (count = 0): string | undefined => (count > 0 ? G.convertNum(count) : undefined);

/**
 * Sends the like when the user has stopped pressing, one request at a time, even if the button has been removed by
 * then.
 */
export function LikeButton(props: LikeButtonProps): ReactNode {
  const { likeParams, isLiked, count, show, onLikeEnd, label, hitSlop, style, children } = props;
  const pending = useRef<Pending>({ wanted: isLiked });
  /** The component may have rendered again before the answer, so the latest props are needed to undo the change. */
  const latest = useRef(show);
  latest.current = show;

  const settle = (): void => {
    ke.clearTimeout(pending.current.timer);
    pending.current.timer = ke.setTimeout(send, SETTLE_MS);
  };
  function send(): void {
    const now = pending.current;
    if (now.isSending) return settle();
    const { wanted, held } = now;
    const end = (holds = wanted): void => {
      now.isSending = false;
      now.held = now.wanted === holds ? undefined : holds;
    };
    // The last answer may have brought what is wanted now.
    if (held === undefined || wanted === held) return end();
    now.isSending = true;
    G.postListMgr.postLike(
      { ...likeParams, status: Number(wanted) },
      () => {
        end();
        onLikeEnd?.();
        const { likeType: praise_type, postId: post_id = '', likedAccountId: account_id, gambitIdList } = likeParams;
        const where = { circle_id: likeParams.circleId ?? '', ...transformTopics(gambitIdList) };
        G.biCommunity.event('praise', { praise_type, post_id, account_id, ...where });
      },
      () => {
        // The heart must show the state on the server.
        now.wanted = !!held;
        latest.current(now.wanted);
        end(held);
      },
    );
  }
  const press = (): void => {
    pending.current.held ??= isLiked;
    pending.current.wanted = !isLiked;
    show(!isLiked);
    settle();
  };
  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-label={label ?? G.LANG.praise}
      aria-pressed={isLiked}
      aria-valuetext={heardCount(count)}
      hitSlop={hitSlop}
      style={style}
      onPress={press}
    >
      {children}
    </TouchableOpacity>
  );
}
