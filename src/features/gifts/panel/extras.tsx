import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { View } from '../../../framework/rx';
import { du, FramedAvatar, TextTicker } from '../../../ui';
import { RED } from '../../../ui/colours';
import { BLIND_BOX } from '../places';
import { isFrame, type Receiver } from '../summary';
import type { Giving } from './Giving';

const PASS_MS = 3000;
const FACE = 196;

/** Marks surprise boxes. */
export const GiftTags = ({ giftType }: { giftType?: number }): ReactNode =>
  giftType === BLIND_BOX && (
    <View style={TAG}>
      <TextTicker duration={PASS_MS} repeatSpacer={16} marqueeDelay={0} style={TAG_TEXT}>
        {G.LANG.blind_box}
      </TextTicker>
    </View>
  );

/** Shows the selected wearable item on the first receiver, or on the user. */
export function WornPreview({ ctrl: giving }: { ctrl: Giving }): ReactNode {
  const { item } = giving.data;
  if (!item || !isFrame(item)) return null;
  const { accountId, headImage, sex, isStranger }: Receiver =
    (!giving.isToWear && giving.targets[0]) || (G.accCtrl.data as Receiver);
  return (
    <View style={PREVIEW} aria-hidden>
      <FramedAvatar
        key={String(item.itemId)}
        data={{ accountId, headImage, sex, headFrame: String(item.itemId) }}
        size={FACE}
        blur={isStranger}
        disableOnPress
        disShowVoiceRoomState
      />
    </View>
  );
}

const TAG = {
  position: 'absolute',
  top: 0,
  right: 0,
  width: du(95),
  paddingHorizontal: du(6),
  borderRadius: du(14),
  backgroundColor: RED,
  overflow: 'hidden',
  alignItems: 'center',
} as const;
const TAG_TEXT = { color: '#FFF', fontSize: du(18), lineHeight: du(28) };
const PREVIEW = { alignSelf: 'center', marginBottom: du(70), pointerEvents: 'none' } as const;
