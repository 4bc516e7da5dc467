import { type ReactNode, useRef } from 'react';
import { ActivityIndicator, type View as Box } from 'react-native';
import { G } from '../../../../framework';
import { Image, Text, View } from '../../../../framework/rx';
import {
  ButtonShell,
  transformSize as du,
  ENUM_IMG_SCENE,
  getSizeFromImgUrlByPattern,
  LABELS,
  ThumbnailImage,
} from '../../../../ui';
import type { Shown } from '../shown';
import { type BubbleProps, holding, isRefused } from './bubble';
import { standardSize } from './size';

/** In points. */
const STICKER_SIDE = 100;
const UNKNOWN = { width: 150, height: 150 };
/** Moving pictures stand a little larger. */
const VIDEO_SCALE = 1.25;

const PHOTO = 1;

/** A file of this phone, shown until the server has it. */
const isHere = (address: string): boolean => /^(blob|file|content|ph):/.test(address);
const Loading = (): ReactNode => (
  <View style={[OVER, { backgroundColor: 'rgba(0,0,0,0.25)' }]}>
    <ActivityIndicator color="#FFF" />
  </View>
);
const isOnItsWay = ({ state }: Shown, address: string): boolean => state === 'sending' && isHere(address);

/** A picture; a press shows it whole. */
export function PictureBubble(props: BubbleProps): ReactNode {
  const { message, chat } = props;
  const { picture = '', text, id } = message;
  const place = useRef<Box>(null);
  const isSticker = message.kind !== 'IMAGE';
  const known = chat.outbox.sizeOf(id) ?? getSizeFromImgUrlByPattern(picture) ?? UNKNOWN;
  const size = isSticker ? { width: STICKER_SIDE, height: STICKER_SIDE } : standardSize(known.width, known.height);
  const open = () => {
    const param = {
      selfiePhotoVideoList: [{ photo: picture, type: PHOTO }],
      scene: ENUM_IMG_SCENE.CHAT_MESSAGE,
      isShowBtnSeeBig: true,
    };
    G.CDraPreviewPhotoAndVideo.show({ param, entryContainerRef: place });
  };
  return (
    <ButtonShell
      {...holding(props)}
      aria-label={text}
      activeOpacity={0.95}
      onPress={isHere(picture) || isRefused(message) ? undefined : open}
    >
      <View ref={place} collapsable={false} style={[size, !isSticker && FRAME]}>
        <ThumbnailImage
          isLocalAlbum={isHere(picture)}
          resizeMode={isSticker ? 'contain' : 'cover'}
          source={{ uri: picture }}
          style={size}
        />
        {isOnItsWay(message, picture) && <Loading />}
      </View>
    </ButtonShell>
  );
}

export interface Video {
  uri: string;
  coverImage: string;
  /** In seconds. */
  duration?: number;
}
/** The first picture of a video; a press plays it. */
export function VideoBubble(props: BubbleProps): ReactNode {
  const { message, chat } = props;
  const { uri, coverImage, duration = 0 } = message.record as Video;
  const known = chat.outbox.sizeOf(message.id) ?? getSizeFromImgUrlByPattern(coverImage) ?? UNKNOWN;
  const fit = standardSize(known.width, known.height);
  const size = { width: fit.width * VIDEO_SCALE, height: fit.height * VIDEO_SCALE };
  const isLoading = isOnItsWay(message, uri);
  const open = () => {
    const data = { videoUrl: uri, coverPhotoUrl: coverImage, timeLength: duration };
    G.moduleMgr.push('VideoDetailForChat', { param: { data } });
  };
  return (
    <ButtonShell
      {...holding(props)}
      aria-label={LABELS.play}
      activeOpacity={0.95}
      onPress={isHere(uri) || isRefused(message) ? undefined : open}
    >
      <View style={[size, FRAME, { backgroundColor: '#3C3A52' }]}>
        {!!coverImage && (
          <ThumbnailImage
            isLocalAlbum={isHere(coverImage)}
            resizeMode="cover"
            source={{ uri: coverImage }}
            style={size}
          />
        )}
        {isLoading ? (
          <Loading />
        ) : (
          <View style={OVER}>
            <View style={DISC}>
              <Image source="play" tintColor="#FFF" style={{ width: du(44), height: du(44) }} />
            </View>
          </View>
        )}
        {duration > 0 && <Text style={LENGTH}>{G.formatSeconds(Math.round(duration))}</Text>}
      </View>
    </ButtonShell>
  );
}

const FRAME = { borderRadius: du(28), overflow: 'hidden', backgroundColor: '#E8E9F0' } as const;
const OVER = {
  position: 'absolute',
  width: '100%',
  height: '100%',
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const DISC = {
  width: du(84),
  height: du(84),
  borderRadius: du(42),
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: 'rgba(0,0,0,0.42)',
} as const;
const LENGTH = {
  position: 'absolute',
  right: du(14),
  bottom: du(12),
  paddingHorizontal: du(12),
  paddingVertical: du(2),
  borderRadius: du(16),
  fontSize: du(22),
  color: '#FFF',
  backgroundColor: 'rgba(0,0,0,0.5)',
} as const;
