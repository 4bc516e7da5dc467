import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ActivityIndicator, type View as Box } from 'react-native';
import { G } from '../../../../framework';
import { type StyleInput, Text, View } from '../../../../framework/rx';
import { addressOf } from '../../../../model/rest/localFile';
import { ButtonShell, du, ENUM_IMG_SCENE, getSizeFromImgUrlByPattern, LABELS, ThumbnailImage } from '../../../../ui';
import { GREY_550 } from '../../../../ui/colours';
import { centred, fill } from '../../../../ui/layout';
import { PlayLength, PlaySign } from '../../../../ui/media/PlaySign';
import { showPhotos } from '../../../../ui/media/showPhotos';
import { stickerAt } from '../../../../ui/media/stickerNames';
import { isCopy, isHere, type Video } from '../../messaging/unsentFiles';
import { UNKNOWN } from '../media';
import type { Shown } from '../shown';
import { type BubbleProps, holding, isRefused } from './bubble';
import { photoSize, standardSize } from './size';

/** In points. */
const BUILT_IN = { width: 100, height: 100 };
/** Videos are slightly larger. */
const VIDEO_SCALE = 1.25;

/** The address of a file: undefined while a local copy is being looked up, null if it no longer exists. */
function useAddress(path: string, { state }: Shown): string | undefined | null {
  const [found, setFound] = useState<string | null>();
  useEffect(() => {
    // While its message is being sent, the copy may not be complete yet.
    if (isCopy(path)) addressOf(path).then(setFound, () => setFound(state === 'sending' ? undefined : null));
  }, [path, state]);
  return isCopy(path) ? found : path;
}
const Gone = (): ReactNode => (
  <View style={[FRAME, GONE]}>
    <Text style={{ fontSize: du(26), lineHeight: du(36), color: GREY_550 }}>{LABELS.fileGone}</Text>
  </View>
);
const Loading = (): ReactNode => (
  <View style={[OVER, { backgroundColor: 'rgba(0,0,0,0.25)' }]}>
    <ActivityIndicator color="#FFF" />
  </View>
);
const isOnItsWay = ({ state }: Shown, address: string): boolean => state === 'sending' && isHere(address);

/** A picture; a press opens it in full size. */
export function PictureBubble({ imageProps, ...props }: BubbleProps & { imageProps?: { style?: StyleInput } }) {
  const { message, chat } = props;
  const { picture = '', text, id } = message;
  const place = useRef<Box>(null);
  const address = useAddress(picture, message);
  const isSticker = message.kind !== 'IMAGE';
  const known = chat.outbox.sizeOf(id) ?? getSizeFromImgUrlByPattern(picture) ?? UNKNOWN;
  const photo = isSticker ? standardSize(known.width, known.height) : photoSize(known);
  const size = stickerAt(picture) !== undefined ? BUILT_IN : photo;
  const open = () =>
    showPhotos([picture], { scene: ENUM_IMG_SCENE.CHAT_MESSAGE, isShowBtnSeeBig: true, entryContainerRef: place });
  return (
    <ButtonShell
      {...holding(props)}
      aria-label={text}
      activeOpacity={0.95}
      onPress={isHere(picture) || isRefused(message) ? undefined : open}
    >
      {address === null ? (
        <Gone />
      ) : (
        <View ref={place} collapsable={false} style={[size, !isSticker && FRAME]}>
          <ThumbnailImage
            isLocalAlbum={isHere(picture)}
            resizeMode={isSticker ? 'contain' : 'cover'}
            source={{ uri: address }}
            {...imageProps}
            style={[size, imageProps?.style]}
          />
          {isOnItsWay(message, picture) && <Loading />}
        </View>
      )}
    </ButtonShell>
  );
}

/** A video's cover; a press plays it. */
export function VideoBubble(props: BubbleProps): ReactNode {
  const { message, chat } = props;
  const { uri, coverImage, duration = 0 } = message.record as Video;
  const known = chat.outbox.sizeOf(message.id) ?? getSizeFromImgUrlByPattern(coverImage) ?? UNKNOWN;
  const fit = photoSize(known);
  const size = { width: fit.width * VIDEO_SCALE, height: fit.height * VIDEO_SCALE };
  const isLoading = isOnItsWay(message, uri);
  const cover = useAddress(coverImage, message);
  const isGone = useAddress(uri, message) === null;
  const open = () => {
    const data = { videoUrl: uri, coverPhotoUrl: coverImage, timeLength: duration };
    G.moduleMgr.push('VideoDetailForChat', { param: { data } });
  };
  if (isGone) {
    return (
      <ButtonShell {...holding(props)} activeOpacity={0.95}>
        <Gone />
      </ButtonShell>
    );
  }
  return (
    <ButtonShell
      {...holding(props)}
      aria-label={LABELS.play}
      activeOpacity={0.95}
      onPress={isHere(uri) || isRefused(message) ? undefined : open}
    >
      <View style={[size, FRAME, { backgroundColor: '#3C3A52' }]}>
        {!!cover && (
          <ThumbnailImage isLocalAlbum={isHere(coverImage)} resizeMode="cover" source={{ uri: cover }} style={size} />
        )}
        {isLoading ? (
          <Loading />
        ) : (
          <View style={OVER}>
            <PlaySign size={du(84)} />
          </View>
        )}
        {duration > 0 && <PlayLength seconds={duration} />}
      </View>
    </ButtonShell>
  );
}

const FRAME = { borderRadius: du(28), overflow: 'hidden', backgroundColor: '#E8E9F0' } as const;
const GONE = { width: du(304), padding: du(24) } as const;
const OVER = { ...fill, ...centred } as const;
