import type { ReactNode } from 'react';
import { View } from '../../framework/rx';
import { ButtonShell, LABELS, usePull } from '../../ui';

/** Closes a drawer by a press or a pull down. */
export const DrawerHandle = ({ close }: { close: () => void }): ReactNode => (
  <View {...usePull('down', close)}>
    <ButtonShell aria-label={LABELS.close} style={{ alignItems: 'center' }} onPress={close}>
      <View style="CDraPhotoAlbum-Line-Container">
        <View style="CDraPhotoAlbum-Line" />
      </View>
    </ButtonShell>
  </View>
);
