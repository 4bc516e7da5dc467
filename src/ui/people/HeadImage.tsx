import { type ReactNode, useState } from 'react';
import { G, ke } from '../../framework';
import { FastImage, Image, type Source, type StyleInput, View } from '../../framework/rx';
import { PALE_BLUE } from '../colours';
import { du } from '../design';
import { useBackOnline } from '../device/useBackOnline';
import { buildScale } from '../media/processing';
import { ENUM_IMG_SCENE, MEDIA } from '../media/variants';
import { headWidth, VERIFIED } from './rules';
import { isWoman, type ShownUser, useUser } from './user';

const PLACEHOLDER = 'common_avatar';
const NO_PICTURE = '/default-headimg/def_hp.png';

export interface HeadImageProps {
  data: ShownUser;
  /** In design units. */
  size?: number;
  /** 1 draws a circle. */
  defaultStyle?: number;
  /** Hides who the user is. */
  blur?: boolean;
  showMask?: boolean;
  scene?: ENUM_IMG_SCENE;
  /** Shown if no picture loads. */
  placeHolder?: Source;
  avatarStyle?: StyleInput;
  flagStyle?: StyleInput;
  /** Adds a white border. */
  isBorderRadius?: boolean;
  isCard?: boolean;
  /** Hides the badge: beside messages, or where the page shows its own. */
  isBare?: boolean;
}

/** The user's pictures in the order in which they are tried. */
function picturesOf(user: ShownUser, size: number, scene: ENUM_IMG_SCENE): Source[] {
  const own = G.ImagePathUtil.getRealImagePath(user.headImage);
  const whole = own ?? `${ke.PROJ.fileHost}/default-headimg/def_${isWoman(user) ? 'woman' : 'man'}_01.png`;
  if (whole.includes(NO_PICTURE)) return [];
  const isScaled = /headImage\/x|pictureLength_/.test(whole);
  // Only the file host in China resizes pictures on request.
  const service = G.appInfo.isCN && whole.startsWith(ke.PROJ.fileHost) ? 'ali' : undefined;
  const fitting = isScaled ? whole : buildScale(whole, service, { width: headWidth(size) });
  return [{ uri: MEDIA.getMediaRealPath(fitting, scene) }, { uri: whole }];
}

/** A user's picture with their badge. */
export function HeadImage({
  data: user,
  size = 76,
  defaultStyle,
  blur,
  scene = ENUM_IMG_SCENE.AVATAR,
  placeHolder = PLACEHOLDER,
  ...props
}: HeadImageProps): ReactNode {
  useUser(user, ['headImage', 'sex', 'headFrame']);
  const stranger = `home_star_anonymous_${isWoman(user) ? 'girl' : 'boy'}`;
  const pictures = blur ? [stranger] : picturesOf(user, size, scene);
  const side = du(size);
  const round = defaultStyle === 1 && { borderRadius: side / 2 };
  const border = props.isBorderRadius && { borderWidth: du(2), borderColor: 'white' };
  const mask = side + (user.headFrame ? 1 : -2);
  return (
    <View style={{ width: side, height: side }}>
      <Tried
        // A different user starts with the first address again.
        key={JSON.stringify(pictures)}
        pictures={[...pictures, placeHolder]}
        style={[{ width: side, height: side, backgroundColor: PALE_BLUE }, props.avatarStyle, round, border]}
      />
      {props.showMask && <View style={[MASK, { width: mask, height: mask, borderRadius: mask / 2 }]} />}
      <HeadBadge data={user} size={size} defaultStyle={defaultStyle} blur={blur} {...props} />
    </View>
  );
}

/** The signs on the edge of a picture: at the right verified or else online, at the left online if both hold. */
export function HeadBadge({
  data: user,
  size = 76,
  defaultStyle,
  blur,
  isBare,
  isCard,
  flagStyle,
}: HeadImageProps): ReactNode {
  useUser(user, ['accountType', 'isOnline']);
  if (isBare) return null;
  const badge = !blur && VERIFIED[user.accountType ?? 0];
  const dot = defaultStyle === 1 && onRim(size);
  return (
    <>
      {badge && <Image source={badge} resizeMode="contain" style={[FLAG, badgeOn(size), flagStyle]} />}
      {user.data?.isOnline === 1 && (
        <View style={['showOnline', ABOVE_FRAME, dot, !!isCard && 'expandedCardOnlineStyle', !!badge && atLeft(dot)]} />
      )}
    </>
  );
}
/** Puts the dot on the edge of a round picture, whatever its size. */
function onRim(size: number) {
  const [corner, halfDot] = [(size / 2) * (1 - Math.SQRT1_2), 9];
  const inset = du(Math.max(0, corner - halfDot));
  return { right: inset, bottom: inset };
}
const atLeft = (dot: false | { right: number }) => ({ right: 'auto', left: dot ? dot.right : 0 }) as const;
const MASK = { position: 'absolute', backgroundColor: 'rgba(0,0,0,0.6)' } as const;
const ABOVE_FRAME = { zIndex: 800 } as const;
const FLAG = { ...ABOVE_FRAME, position: 'absolute', right: 0, bottom: 3 } as const;
/** Smaller on small pictures, so that it does not cover the face. */
function badgeOn(size: number) {
  const side = du(Math.min(36, size * 0.36));
  return { width: side, height: side };
}

/** Shows the first picture that loads; retries when the phone is online again. */
function Tried({ pictures, style }: { pictures: readonly Source[]; style: StyleInput }): ReactNode {
  const [at, setAt] = useState(0);
  useBackOnline(() => setAt(0));
  return <FastImage source={pictures[at]} style={style} onError={() => setAt(Math.min(at + 1, pictures.length - 1))} />;
}
