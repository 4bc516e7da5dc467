import type { ReactNode } from 'react';
import { ImageBackground, type StyleInput, Text, View } from '../../../framework/rx';
import { CSTYLE, du } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { DialogShell } from '../../../ui/dialogs/shells';
import { Cross } from '../Cross';

/** The props that every modal gets from the host. */
export interface Notice {
  visible?: boolean;
  onClose: () => void;
}

/** A card that only its own buttons close, and the back key where it goes `back`. */
export function Card({
  visible,
  back,
  width,
  style,
  label,
  children,
}: {
  visible?: boolean;
  back?: () => void;
  width: number;
  style?: StyleInput;
  label: string;
  children: ReactNode;
}): ReactNode {
  if (!visible) return null;
  return (
    <DialogShell label={label} back={back} subStyle={[{ width: du(width) }, style]}>
      {children}
    </DialogShell>
  );
}

interface PictureCardProps extends Notice {
  title: string;
  children: ReactNode;
}

/** A card below a picture, with a close button in its corner. */
export const PictureCard = ({ visible, onClose, title, children }: PictureCardProps): ReactNode => (
  <Card visible={visible} back={onClose} width={567} label={title}>
    <ImageBackground source="modal_common" resizeMode="cover" style={{ width: '100%' }} imageStyle={ROUND}>
      <View style={{ alignSelf: 'flex-end' }}>
        <Cross ico="img_icon_purple_close" color={GREY_550} size={du(32)} onPress={onClose} />
      </View>
      <Text style={[CSTYLE.FS_36, ...TITLE]}>{title}</Text>
      {children}
    </ImageBackground>
  </Card>
);

export const ROUND = { borderRadius: 15 };
export const TITLE = [CSTYLE.C_222, { fontWeight: 'bold', textAlign: 'center' }] as const;
/** The animation for celebrations. */
export const POPPER = 'dy/animation/gift/pagsmall/10032.pag';
/** A ribbon with a white title, on a picture. */
export const RIBBON = {
  fontWeight: 'bold',
  textAlign: 'center',
  paddingHorizontal: du(36),
  paddingVertical: du(6),
  borderRadius: du(36),
  backgroundColor: 'rgba(84,66,168,0.75)',
  overflow: 'hidden',
} as const;
export const BOTTOM = { padding: du(48), paddingTop: du(36), alignItems: 'center' } as const;
