import type { ReactNode } from 'react';
import { LABELS } from '../../data/lang/labels';
import { G } from '../../framework';
import { View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { du } from '../design';
import { AuthorInfo, type AuthorInfoProps, NameInfo, type NameInfoProps } from './beside';
import { HeadFrame, VoiceRoomRing } from './frames';
import { HeadBadge, HeadImage, type HeadImageProps } from './HeadImage';
import { openUser } from './openUser';
import { headSizeIn } from './rules';
import { nameOf, type ShownUser } from './user';

export interface AvatarProps extends HeadImageProps {
  /** Replaces the default action of a press. */
  onPress?: () => void;
  /** Runs before that action. */
  onPressCallback?: () => void;
  /** 2 opens the voice room that the user is in. */
  onPressType?: number;
  disableOnPress?: boolean;
  disShowHeadFrame?: boolean;
  disShowVoiceRoomState?: boolean;
  ignoreVoiceRoomBeHave?: boolean;
}

const ONE_PRESS_MS = 1000;
const TO_ROOM = 2;

/** The default action of a press on a user. */
const pressUser = ({ data, onPress, onPressCallback, onPressType }: AvatarProps): void => {
  const { roomId } = data.voiceRoomBehave ?? {};
  onPressCallback?.();
  if (onPress) onPress();
  else if (roomId && onPressType === TO_ROOM) G.enterParty?.(roomId);
  else openUser(data);
};

function Press({ children, ...props }: AvatarProps & { children: ReactNode }): ReactNode {
  // Inside another button the avatar isn't a button itself, as nested buttons don't work.
  if (props.disableOnPress) return <View>{children}</View>;
  return (
    <ButtonShell
      aria-label={nameOf(props.data) || LABELS.person}
      duration={ONE_PRESS_MS}
      activeOpacity={1}
      onPress={() => pressUser(props)}
    >
      {children}
    </ButtonShell>
  );
}
/** Its own stacking context, so that layers below the picture stay above the page's background. */
const box = (size = 76) => ({ width: du(size), height: du(size), position: 'relative', zIndex: 0 }) as const;

/** Only the picture. */
export const Avatar = (props: AvatarProps): ReactNode => (
  <Press {...props} onPressCallback={undefined}>
    <HeadImage defaultStyle={1} {...props} />
  </Press>
);

/** The picture with the user's avatar frame and the ring of a voice room. */
export function FramedAvatar(props: AvatarProps): ReactNode {
  return (
    <Press {...props}>
      <View style={box(props.size)}>
        <VoiceRoomRing {...props} />
        <HeadImage defaultStyle={1} {...props} isBare />
        <HeadFrame {...props} />
        <HeadBadge defaultStyle={1} {...props} />
      </View>
    </Press>
  );
}

interface FrameOnFaceProps {
  frame?: number | string;
  /** The size of the frame's picture. */
  size: number;
  /** By default the user of this phone. */
  user?: ShownUser;
  /** Lets the frame stand out. */
  isFaint?: boolean;
}
/** An avatar frame to look at. It is a thin ring, so it is shown around a face. */
export const FrameOnFace = ({
  frame,
  size,
  user = G.accCtrl.data as ShownUser,
  isFaint,
}: FrameOnFaceProps): ReactNode => (
  <FramedAvatar
    data={{ accountId: user.accountId, sex: user.sex, headImage: user.headImage, headFrame: frame }}
    size={headSizeIn(size)}
    avatarStyle={isFaint && { opacity: 0.3 }}
    disableOnPress
    disShowVoiceRoomState
  />
);

/** The picture with the user's name and a time. */
export const NamedAvatar = (props: AvatarProps & NameInfoProps): ReactNode => (
  <View style="com_row">
    <FramedAvatar {...props} />
    <NameInfo {...props} />
  </View>
);

interface MaskProps {
  maskColor?: string;
  disShowMask?: boolean;
}
/** A blurred picture. */
export const VeiledAvatar = ({
  maskColor = 'rgba(128,128,128,0.5)',
  disShowMask,
  ...props
}: AvatarProps & MaskProps): ReactNode => (
  <Press {...props}>
    <View style={box(props.size)}>
      <VoiceRoomRing {...props} />
      <HeadImage defaultStyle={1} {...props} />
      {!disShowMask && (
        <View style={[box(props.size), { position: 'absolute', borderRadius: 999, backgroundColor: maskColor }]} />
      )}
      <HeadFrame {...props} />
    </View>
  </Press>
);

/** The picture with the author's data of a post. */
export const AuthorAvatar = (props: AvatarProps & AuthorInfoProps): ReactNode => (
  <View style="com_row">
    <FramedAvatar {...props} />
    <AuthorInfo {...props} openAuthor={() => pressUser(props)} />
  </View>
);
