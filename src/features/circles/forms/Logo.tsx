import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import { ButtonShell, CacheImage, du, Icon, LABELS, showUploadFailure, tellIfTooLarge } from '../../../ui';
import { GREY_550, LILAC_BACKGROUND } from '../../../ui/colours';
import { centred, disc } from '../../../ui/layout';
import type { CircleDraft } from './draft';
import { Section } from './Section';

function chooseLogo(draft: CircleDraft): void {
  G.ImagePickerUtil.openCropPicker((error, [picture] = []) => {
    if (error || !picture || tellIfTooLarge(picture)) return;
    G.ImagePickerUtil.uploadImage(picture, G.UPLOAD.ENUM_SCENE.Circle_Cover, { loading: true }).then(
      (icon) => icon && draft.setData({ icon }),
      showUploadFailure,
    );
  });
}
export function Logo({ draft }: { draft: CircleDraft }): ReactNode {
  useData(draft, ['icon']);
  const { icon } = draft.data;
  return (
    <Section title={G.LANG.circle_logo} hint={G.LANG.circle_logo_desc}>
      {icon ? (
        <View style={{ alignSelf: 'flex-start' }}>
          <CacheImage source={{ uri: icon }} resizeMode="cover" style={TILE} />
          <ButtonShell aria-label={LABELS.remove} style={REMOVE} onPress={() => draft.setData({ icon: '' })}>
            <Icon source="common_close" size={du(18)} color="#FFF" />
          </ButtonShell>
        </View>
      ) : (
        <ButtonShell aria-label={G.LANG.add_image} style={TILE} onPress={() => chooseLogo(draft)}>
          <Image source="icon_camera" style={{ width: du(56), height: du(56) }} />
          <Text style={{ fontSize: du(23), color: GREY_550 }}>{G.LANG.add_image}</Text>
        </ButtonShell>
      )}
    </Section>
  );
}

const TILE = {
  ...centred,
  width: du(190),
  height: du(190),
  borderRadius: du(28),
  gap: du(10),
  overflow: 'hidden',
  backgroundColor: LILAC_BACKGROUND,
} as const;
const REMOVE = {
  ...disc(40),
  ...centred,
  position: 'absolute',
  top: du(-12),
  right: du(-12),
  backgroundColor: 'rgba(40,36,70,0.7)',
} as const;
