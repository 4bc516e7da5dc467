import { memo, type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { Image, LinearGradient, Text, TouchableOpacity, View } from '../../../framework/rx';
import { ButtonShell, du, Icon, sizeValue } from '../../../ui';
import { BACKGROUND, GREY_550 } from '../../../ui/colours';
import { full } from '../../../ui/layout';
import type { AlbumItem } from '../../../ui/media/album';
import { getFileExtFromUri } from '../../../ui/texts/shorten';
import { awaitCopy, isVideo, pictureOf } from './library';

export const CELL = sizeValue.fullWidth / 4;
const PREVIEW_WINDOW_MS = 1500;

interface SourceCellProps {
  icon: string;
  name: string;
  disabled?: boolean;
  onPress: () => void;
}
const SourceCell = ({ icon, name, disabled, onPress }: SourceCellProps): ReactNode => (
  <ButtonShell
    disabled={disabled}
    style={[FRAME, { backgroundColor: BACKGROUND, gap: du(10) }, disabled && { opacity: 0.4 }]}
    onPress={onPress}
  >
    <Icon source={icon} size={du(56)} color={GREY_550} />
    <Text style={{ fontSize: du(22), color: GREY_550 }}>{name}</Text>
  </ButtonShell>
);
export const CameraCell = ({ onPress }: { onPress: () => void }): ReactNode => (
  <SourceCell icon="common_camera" name={G.LANG.photograph} onPress={onPress} />
);
/** Opens the system's picker. */
export const PickerCell = ({ onPress }: { onPress: () => void }): ReactNode => (
  <SourceCell icon="common_add_images" name={G.LANG.add_image} onPress={onPress} />
);
export const VideoPickerCell = (props: Pick<SourceCellProps, 'disabled' | 'onPress'>): ReactNode => (
  <SourceCell icon="message_picture_video_option" name={G.LANG.select_video} {...props} />
);
export const EmptyCell = (): ReactNode => <View style={[FRAME, { backgroundColor: BACKGROUND }]} />;

interface AlbumCellProps {
  item: AlbumItem;
  index: number;
  /** Its position in the selection, from 1; 0 if it isn't selected. */
  number: number;
  isVeiled: boolean;
  onChoose: (item: AlbumItem, index: number) => void;
  onPreview: (item: AlbumItem, index: number) => void;
}

export const AlbumCell = memo(({ item, index, number, isVeiled, onChoose, onPreview }: AlbumCellProps) => {
  const badge = badgeOf(item);
  const [later, setLater] = useState<string>();
  useEffect(() => awaitCopy(item, setLater), [item]);
  return (
    <View style={FRAME}>
      <ButtonShell
        aria-label={item.image.filename}
        activeOpacity={1}
        duration={PREVIEW_WINDOW_MS}
        style={full}
        onPress={() => onPreview(item, index)}
      >
        <Image source={{ uri: later ?? pictureOf(item) }} resizeMode="cover" style={full} />
      </ButtonShell>
      {!!badge && (
        <View style={['CPhotoAlbum-ListItem-Duration-Container', { pointerEvents: 'none' }]}>
          <LinearGradient angle={180} colors={SHADE} style="CPhotoAlbum-ListItem-Duration-Container_Bg" />
          <Text style="CPhotoAlbum-ListItem-Duration-Text">{badge}</Text>
        </View>
      )}
      {isVeiled && <View style={['CPhotoAlbum-ListItem-Cover', { pointerEvents: 'none' }]} />}
      <TouchableOpacity
        role="checkbox"
        aria-label={item.image.filename}
        aria-checked={number > 0}
        activeOpacity={0.8}
        style="CPhotoAlbum-ListItem-Circle-Container"
        onPress={() => onChoose(item, index)}
      >
        <View style={['CPhotoAlbum-ListItem-Circle-default', number > 0 && 'CPhotoAlbum-ListItem-Circle-selected']}>
          {number > 0 && <Text style="CPhotoAlbum-ListItem-Circle-Text-num">{number}</Text>}
        </View>
      </TouchableOpacity>
    </View>
  );
});

function badgeOf(item: AlbumItem): string {
  const { playableDuration = 0, filename } = item.image;
  if (!isVideo(item)) return getFileExtFromUri(filename) === 'gif' ? 'GIF' : '';
  const seconds = Math.round(playableDuration);
  const parts = [Math.floor(seconds / 60) % 60, seconds % 60];
  const hours = Math.floor(seconds / 3600);
  return (hours ? [hours, ...parts] : parts).map((part) => String(part).padStart(2, '0')).join(':');
}

const SHADE = ['rgba(0,0,0,0)', 'rgba(0,0,0,0.55)'];
const FRAME = {
  width: CELL,
  height: CELL,
  alignItems: 'center',
  justifyContent: 'center',
  borderWidth: 1,
  borderColor: '#FFF',
  overflow: 'hidden',
} as const;
