import { type ReactNode, useEffect } from 'react';
import { DAY_MS } from '../../../data/durations';
import { G, ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { IMChatType } from '../../../model/social/chatKinds';
import { ButtonShell, du, Icon, openNoticeSettings } from '../../../ui';
import { GREY_550, VIOLET_BACKGROUND } from '../../../ui/colours';
import { usePushAuth } from '../../../ui/device/usePushAuth';

const OFFER_MS = 800;
const OFFERED_AT = 'Notify_time';
const PAUSE_MS = 2 * DAY_MS;
const BY_NAME = 1;
const IN_GENERAL = 2;
const SHOWN = 1;

/** Names the latest sender whose message is unread, as a reason to enable notifications. */
function whoWaits(): string {
  const list = G.chatListMgr;
  for (const id of list?.getRoomIdList() ?? []) {
    const item = list?.getMsgByRoomId(id);
    if (item && 'chatType' in item && Number(item.chatType) === IMChatType.Private && item.redCount)
      return item.name ?? '';
  }
  return '';
}

async function offerNotices(): Promise<void> {
  const last = Number(await G.LocalStorage.getItem(OFFERED_AT));
  if (Math.abs(ke.DATE.now() - last) < PAUSE_MS) return;
  await G.LocalStorage.setItem(OFFERED_AT, String(ke.DATE.now()));
  const nickname = whoWaits();
  G.biCommunity.event('push_permission_popup', { popup_type: nickname ? BY_NAME : IN_GENERAL });
  G.biCommunity.event('push_permission_popup', { behavior_type: SHOWN });
  ke.MSG.show({ type: 'NotifyDlg' }, { nickname });
}

interface Props {
  isOffering: boolean;
  hasLine: boolean;
}
/** If notifications are disabled: an occasional dialog, and a line that the user can close for the day. */
export function PushHint({ isOffering, hasLine }: Props): ReactNode {
  const { pushAuth, isShowOpen, hideHint } = usePushAuth();
  useEffect(() => {
    G.commonCtrl.messageSwitch({ isOpen: Number(pushAuth) }, undefined, ke.quietly);
  }, [pushAuth]);
  useEffect(() => {
    if (pushAuth || !isOffering) return;
    const offer = ke.setTimeout(() => void offerNotices(), OFFER_MS);
    return () => ke.clearTimeout(offer);
  }, [pushAuth, isOffering]);
  if (pushAuth || !isShowOpen || !hasLine) return null;
  return (
    <View style={BAR}>
      <Text style={{ flex: 1, fontSize: du(24), lineHeight: du(34), color: GREY_550 }}>{G.LANG.open_notify_tips}</Text>
      <ButtonShell onPress={() => openNoticeSettings()}>
        <Text style={{ fontSize: du(24), color: '#7F6BFF' }}>{G.LANG.goto_open}</Text>
      </ButtonShell>
      <ButtonShell aria-label={G.LANG.next_time} onPress={hideHint} style={{ padding: du(8) }}>
        <Icon source="common_close" size={du(26)} color={GREY_550} />
      </ButtonShell>
    </View>
  );
}

const BAR = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(16),
  paddingVertical: du(14),
  paddingHorizontal: du(30),
  backgroundColor: VIOLET_BACKGROUND,
} as const;
