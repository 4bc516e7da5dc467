/*
 * Shows a selected picture and lays its upload state over it: a spinner while it runs, a retry
 * button after a failure, and nothing once it is stored. The component keeps no state of its own;
 * the owner of the picture handles both callbacks and passes the changed picture back in. The
 * delete button is rendered last, so it lies above the cover and can be pressed in each state.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator } from 'react-native';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { ButtonShell, du, Icon, styleValue } from '../../../ui';
import type { UploadingPicture } from './UploadingPictures';

interface UploadThumbnailProps {
  picture: UploadingPicture;
  onDelete: () => void;
  onRetry: () => void;
}

/** A selected picture with its upload progress; pressing a failed one retries. */
export const UploadThumbnail = ({ picture, onDelete, onRetry }: UploadThumbnailProps): ReactNode => (
  <View style={THUMBNAIL}>
    <Image source={{ uri: picture.file.uri }} resizeMode="cover" aria-label={G.LANG.image} style={FILL} />
    {picture.state === 'running' && (
      <View style={[FILL, COVER]}>
        <ActivityIndicator color={styleValue.white} />
      </View>
    )}
    {picture.state === 'failed' && (
      <ButtonShell style={[FILL, COVER]} onPress={onRetry}>
        <Text style={{ color: '#FFF', fontSize: du(24), textAlign: 'center' }}>{G.LANG.upload_fail}</Text>
      </ButtonShell>
    )}
    <ButtonShell aria-label={G.LANG.common_btn_del} style={DELETE} hitSlop={du(12)} onPress={onDelete}>
      <Icon source="common_close" size={du(20)} color="#FFF" />
    </ButtonShell>
  </View>
);

const THUMBNAIL = { width: du(190), height: du(190), borderRadius: du(16), overflow: 'hidden' } as const;
/**
 * Absolute, so that the cover lies on the picture instead of following it in the layout.
 */
const FILL = { position: 'absolute', width: '100%', height: '100%' } as const;
const COVER = { backgroundColor: 'rgba(0,0,0,0.5)', alignItems: 'center', justifyContent: 'center' } as const;
/**
 * The radius is half the side, which makes the button a circle.
 */
const DELETE = {
  position: 'absolute',
  top: du(8),
  right: du(8),
  width: du(40),
  height: du(40),
  borderRadius: du(20),
  backgroundColor: 'rgba(0,0,0,0.5)',
  alignItems: 'center',
  justifyContent: 'center',
} as const;
