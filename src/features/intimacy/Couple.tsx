import type { ReactNode } from 'react';
import { G } from '../../framework';
import { type StyleInput, View } from '../../framework/rx';
import type { AccountInfoCtrl } from '../../model';
import { du, FramedAvatar } from '../../ui';
import { centred } from '../../ui/layout';

interface CoupleProps {
  other: AccountInfoCtrl;
  /** The size of each avatar, in design units. */
  size: number;
  ring?: StyleInput;
}
const RING = 6;

/** Two avatars side by side, with the other user's in front. */
export function Couple({ other, size, ring }: CoupleProps): ReactNode {
  const side = du(size + 2 * RING);
  const frame = {
    width: side,
    height: side,
    borderRadius: side / 2,
    borderWidth: du(3),
    borderColor: '#FFF',
    backgroundColor: '#FFF',
    ...centred,
  } as const;
  return (
    <View style={{ flexDirection: 'row' }}>
      {[other, G.accCtrl.accountInfoCtrl].map((user, index) => (
        <View key={index ? 'own' : 'other'} style={[frame, ring, index ? { marginLeft: -side / 5 } : { zIndex: 1 }]}>
          <FramedAvatar data={user} size={size} disableOnPress disShowHeadFrame disShowVoiceRoomState />
        </View>
      ))}
    </View>
  );
}
