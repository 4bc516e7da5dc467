import type { ReactNode } from 'react';
import { G } from '../../framework';
import { Image } from '../../framework/rx';
import { VIOLET_TEXT } from '../colours';
import { du } from '../design';
import { Button, type ButtonProps } from './Button';

interface FollowButtonProps extends Pick<ButtonProps, 'disabled' | 'onPress' | 'style'> {
  isFollowing?: boolean;
  /** Follows a topic, in front of its dark picture. */
  isOnPicture?: boolean;
}
/** Follows a person or a topic; quiet beside their posts. */
export const FollowButton = ({ isFollowing, isOnPicture, style, ...props }: FollowButtonProps): ReactNode => (
  <Button
    {...props}
    title={isFollowing ? G.LANG.followed : G.LANG.follow}
    look={isFollowing ? (isOnPicture ? 'doneOnPicture' : 'done') : 'quiet'}
    style={[SIZE, style]}
  >
    {!isFollowing && !isOnPicture && <Image source="hp_gz" resizeMode="contain" tintColor={VIOLET_TEXT} style={SIGN} />}
  </Button>
);

interface RowButtonProps extends Pick<ButtonProps, 'title' | 'onPress'> {
  /** The action has been taken: the button tells the state, and may undo it. */
  isDone?: boolean;
}
/** Follows or joins what a row or card of a list shows, where that is the main thing to do. */
export const RowButton = ({ isDone, onPress, ...props }: RowButtonProps): ReactNode => (
  <Button {...props} look={isDone ? 'done' : 'row'} disabled={!onPress} style={ROW_SIZE} onPress={onPress} />
);

const SIZE = { height: du(56), minWidth: du(144), gap: du(6), paddingHorizontal: du(20) } as const;
const ROW_SIZE = { height: du(60), minWidth: du(136), paddingHorizontal: du(16) } as const;
const SIGN = { width: du(32), height: du(32) };
