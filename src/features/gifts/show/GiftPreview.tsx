import { type ReactNode, useRef, useState } from 'react';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, Modal, screen, Text, View } from '../../../framework/rx';
import { ButtonShell, du, getStatusBarHeight, LABELS, LoadingToast, type LoadingToastHandle } from '../../../ui';
import { DarkBars } from '../../../ui/device/DarkPage';
import { centred } from '../../../ui/layout';
import { countOf, type GiftSummary, isFrame } from '../summary';
import { wearFrame } from '../wear';
import { GiftAnimation, WornFrame } from './GiftAnimation';
import { HintBar } from './HintBar';

interface GiftPreviewProps {
  visible?: boolean;
  onClose: () => void;
  /** What is shown: a gift, a gift that closes by itself, or a frame that can be put on. */
  actionType: 'SHOWPRE' | 'SHOWREWARDPRE' | 'WEAR_AVATAR';
  giftItem: GiftSummary;
}

const GUARD_MS = 1000;
/** Leaves time to read the confirmation. */
const LEAVE_MS = 600;
const TOAST_MS = 1000;

/** A gift in full screen, after giving or opening it. */
export function GiftPreview({ visible = false, onClose, actionType, giftItem: gift }: GiftPreviewProps): ReactNode {
  const [isWearing, setWearing] = useState(false);
  const receivers = gift.recipientUsersArr ?? [];
  const toast = useRef<LoadingToastHandle>(null);
  const wear = () => {
    setWearing(true);
    wearFrame(gift, true, (error) => {
      toast.current?.show(error ?? G.LANG.have_been_worn);
      if (error) return setWearing(false);
      ke.setTimeout(onClose, LEAVE_MS);
    });
  };
  return (
    <Modal transparent statusBarTranslucent animationType="fade" visible={visible} onRequestClose={onClose}>
      <View style={PAGE}>
        <DarkBars />
        {isFrame(gift) ? (
          <WornFrame gift={gift} receiver={receivers[0]} size={du(410)} />
        ) : (
          <GiftAnimation currentGiftItem={gift} giftPlayCount={countOf(gift)} showPagAnimal close={onClose} />
        )}
        {actionType === 'WEAR_AVATAR' ? (
          <ButtonShell aria-label={G.LANG.party_btn_wear} duration={GUARD_MS} disabled={isWearing} onPress={wear}>
            <LinearGradient colors={['#93E67A', '#5EDEB8']} angle={90} style={WEAR}>
              <Text style={{ color: 'white', fontSize: 16 }}>{G.LANG.party_btn_wear}</Text>
            </LinearGradient>
          </ButtonShell>
        ) : (
          <HintBar gift={gift} receivers={receivers} top={getStatusBarHeight() + du(130)} />
        )}
        {actionType !== 'SHOWREWARDPRE' && (
          <ButtonShell aria-label={LABELS.close} onPress={onClose} style={CLOSE}>
            <Image
              source="icon_close"
              style={{
                width: du(40),
                height: du(40),
                tintColor: 'rgba(255,255,255,0.8)',
              }}
            />
          </ButtonShell>
        )}
        <LoadingToast ref={toast} durationTime={TOAST_MS} position={screen.height / 1.6} />
      </View>
    </Modal>
  );
}

const PAGE = {
  flex: 1,
  ...centred,
  // The light text needs a dark background on any page.
  backgroundColor: 'rgba(0,0,0,0.45)',
} as const;
const WEAR = {
  minWidth: du(180),
  height: du(70),
  marginTop: du(50),
  borderRadius: du(35),
  ...centred,
} as const;
const CLOSE = {
  position: 'absolute',
  top: getStatusBarHeight() + du(60),
  right: du(28),
  padding: du(10),
} as const;
