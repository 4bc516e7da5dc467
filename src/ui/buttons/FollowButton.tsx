import type { ReactNode } from 'react';
import { G } from '../../framework';
import { Image } from '../../framework/rx';
import { VIOLET_TEXT } from '../colours';
import { du } from '../design';
import { Button, type ButtonProps } from './Button';

interface FollowButtonProps extends Pick<ButtonProps, 'disabled' | 'onPress' | 'style'> {
  isFollowing?: boolean;
  /** For lists of people to follow, where it is the main thing to do. */
  isMain?: boolean;
  /** In front of a dark picture. */
  isOnPicture?: boolean;
}
/** Follows a person or a topic; quiet beside their posts. */
export const FollowButton = ({ isFollowing, isMain, isOnPicture, style, ...props }: FollowButtonProps): ReactNode => (
  <Button
    {...props}
    title={isFollowing ? G.LANG.followed : G.LANG.follow}
    look={isFollowing ? (isOnPicture ? 'doneOnPicture' : 'done') : isMain ? 'row' : 'quiet'}
    style={[SIZE, style]}
  >
    {!isFollowing && (
      <Image source="hp_gz" resizeMode="contain" tintColor={isMain ? '#FFF' : VIOLET_TEXT} style={SIGN} />
    )}
  </Button>
);

const SIZE = { height: du(56), minWidth: du(144), gap: du(6), paddingHorizontal: du(20) } as const;
const SIGN = { width: du(26), height: du(26) };
