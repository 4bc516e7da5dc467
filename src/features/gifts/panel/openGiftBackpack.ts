import { G } from '../../../framework';
import { offerUpdate } from '../../../ui/community/offerUpdate';
import { GiftPanel } from './GiftPanel';
import type { GiftPanelProps, Tab } from './Giving';

const TABS: readonly Tab[] = ['gift', 'dressup', 'backpack'];

/** The props of the gift panel as a named modal, which differ from those of the component. */
interface GiftBackpackProps extends Pick<GiftPanelProps, 'receiptID' | 'postData' | 'biType' | 'chatType'> {
  sendGiftType?: string;
  roleId?: GiftPanelProps['receiptID'];
  /** The tab that is open at first. */
  packageType?: number;
  visitListData?: GiftPanelProps['visitors'];
  isSendDesignator?: boolean;
  selectedGiftUsers?: GiftPanelProps['selectedAccountIdList'];
  ownerId?: GiftPanelProps['roomOwnerId'];
  onSelectGiftUsers?: GiftPanelProps['onSelectGiftUsers'];
  sendGiftSuccess?: GiftPanelProps['onGiven'];
  onRewardSuccess?: (callNumber: number) => void;
  wearOrRemoveAvatar?: GiftPanelProps['wearOrTakeOffAction'];
  onClose?: () => void;
}

export function openGiftBackpack(props: GiftBackpackProps = {}): void {
  if (!G.VerCompatibilityUtil.checkPayEnable()) return offerUpdate('playPag');
  const { sendGiftType: ownerSys = 'voice_room', receiptID, postData, biType, chatType, packageType = 0 } = props;
  GiftPanel.show({
    ownerSys,
    receiptID: receiptID ?? props.roleId,
    postData,
    biType,
    chatType,
    initTab: TABS[packageType],
    visitors: props.visitListData,
    isAppointAcc: props.isSendDesignator,
    selectedAccountIdList: props.selectedGiftUsers,
    roomOwnerId: props.ownerId,
    onGiven: props.sendGiftSuccess,
    onTipped: () => props.onRewardSuccess?.(G.dataInfoCtrl.data.callNumber ?? 0),
    wearOrTakeOffAction: props.wearOrRemoveAvatar,
    onSelectGiftUsers(accountIds) {
      props.onSelectGiftUsers?.(accountIds);
      props.onClose?.();
    },
  });
}
