import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, type StyleInput, View } from '../../../framework/rx';
import { ButtonShell, du, Icon } from '../../../ui';
import { getFileExtFromUri } from '../../../ui/texts/shorten';
import { GifTag } from '../card/GifTag';
import { type Attached, isSticker } from './attached';

interface AddSingleImageItemProps {
  photo: Attached;
  onDelete: () => void;
  style?: StyleInput;
}
const isMoving = (photo: Attached): boolean => isSticker(photo) || getFileExtFromUri(photo.uri) === 'gif';

/** The picture attached to a text, with a button to remove it. */
export const AddSingleImageItem = ({ photo, onDelete, style }: AddSingleImageItemProps): ReactNode => (
  <View style={[BOX, style]}>
    <Image
      source={isSticker(photo) ? photo.resource : { uri: photo.uri }}
      resizeMode={isSticker(photo) ? 'contain' : 'cover'}
      aria-label={G.LANG.image}
      style={{ width: '100%', height: '100%' }}
    />
    {isMoving(photo) && <GifTag side="left" />}
    <ButtonShell aria-label={G.LANG.common_btn_del} hitSlop={du(12)} style={CROSS} onPress={onDelete}>
      <Icon source="common_close" size={du(20)} color="#FFF" />
    </ButtonShell>
  </View>
);
const BOX = { width: du(150), height: du(150), borderRadius: du(16), overflow: 'hidden' } as const;
const CROSS = {
  position: 'absolute',
  top: du(8),
  right: du(8),
  width: du(38),
  height: du(38),
  borderRadius: du(19),
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: 'rgba(0,0,0,0.5)',
} as const;
