import type { ReactNode } from 'react';
import { Keyboard } from 'react-native';
import { G } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import { ButtonShell, du, sizeValue } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { centred } from '../../../ui/layout';
import type { Completion } from './Completion';

/** The user's avatar, or a placeholder. */
export function Avatar({ page }: { page: Completion }): ReactNode {
  useData(G.accCtrl, ['headImage', 'newHeadImage']);
  const { headImage, newHeadImage } = G.accCtrl.data;
  const choose = () => {
    Keyboard.dismiss();
    page.choosePicture(sizeValue.fullWidth);
  };
  return (
    <ButtonShell
      aria-label={G.LANG.upload_avatar_2}
      style={{ alignSelf: 'center', marginTop: du(104) }}
      onPress={choose}
    >
      <View style={{ width: SIDE, height: SIDE, alignSelf: 'center' }}>
        {page.hasPicture ? (
          <>
            <Image
              source={{ uri: G.ImagePathUtil.getRealImagePath(newHeadImage || headImage) ?? '' }}
              resizeMode="cover"
              style={ROUND}
            />
            <Image source="zlws_xj" style={BADGE} />
          </>
        ) : (
          <Image source="zlws_xj" style={ROUND} />
        )}
        {!!newHeadImage && (
          <View style={[ROUND, COVER]}>
            <Text style={{ color: '#FFF', fontSize: du(26) }}>{G.LANG.in_review}</Text>
          </View>
        )}
      </View>
      <Text style={CAPTION}>{G.LANG.upload_avatar_2}</Text>
    </ButtonShell>
  );
}

const SIDE = du(200);
const ROUND = { width: SIDE, height: SIDE, borderRadius: SIDE / 2 };
const BADGE = {
  position: 'absolute',
  right: 0,
  bottom: 0,
  width: du(56),
  height: du(56),
  borderRadius: du(28),
  borderWidth: 2,
  borderColor: '#FFF',
} as const;
const COVER = {
  position: 'absolute',
  ...centred,
  backgroundColor: 'rgba(0,0,0,0.4)',
} as const;
const CAPTION = { marginTop: du(20), fontSize: du(26), color: GREY_550, textAlign: 'center' } as const;
