import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { ScrollView, Text, useData, View } from '../../../framework/rx';
import type { AccountInfoCtrl, PersonalInfoCtrl } from '../../../model';
import { IMChatType } from '../../../model/social/chatKinds';
import { hasShielded } from '../../../model/social/shields';
import { ButtonShell, du, FramedAvatar, Group, Icon, openUser, SlotHeader } from '../../../ui';
import { GREY_550, GREY_900, LILAC_BACKGROUND } from '../../../ui/colours';
import { AccountRow } from '../../../ui/kit/AccountRow';
import type { ScreenProps } from '../../../ui/screen';
import { pinChat } from '../conversations/pin';
import { reportUser } from './reportUser';
import { toggleShield } from './shield';

interface Params {
  accountInfoCtrl: AccountInfoCtrl;
  chatMsgCtrl: ke.Emitter<{ shieldStatus: number }>;
  chatType: number;
}

function Person({ account }: { account: AccountInfoCtrl }): ReactNode {
  const { accountId, remarkName, nickname } = account.data;
  return (
    <ButtonShell style={PERSON} onPress={() => openUser({ accountId })}>
      <FramedAvatar data={account} size={84} disableOnPress disShowVoiceRoomState />
      <View style={{ flex: 1, gap: du(6) }}>
        <Text numberOfLines={1} style={{ fontSize: du(32), fontWeight: '600', color: GREY_900 }}>
          {remarkName || nickname}
        </Text>
        {!!remarkName && (
          <Text numberOfLines={1} style={{ fontSize: du(26), color: GREY_550 }}>
            {nickname}
          </Text>
        )}
      </View>
      <Icon source="common_next" size={du(28)} color="#C8C8D4" />
    </ButtonShell>
  );
}
const PERSON = {
  flexDirection: 'row',
  alignItems: 'center',
  // Frames are wider than the picture.
  gap: du(40),
  padding: du(32),
} as const;

/** Settings for one conversation and the other user. */
export default function ChatSettings({ route }: ScreenProps<Params>): ReactNode {
  const { accountInfoCtrl: account, chatMsgCtrl: chat, chatType } = route.params;
  const isAnonymous = Number(chatType) === IMChatType.Hide;
  useData(account, ['remarkName', 'nickname', 'isTop']);
  useData(chat, ['shieldStatus']);
  const [isPinned, setPinned] = useState(account.data.isTop === 1);
  const { accountId } = account.data;
  useEffect(() => {
    if (accountId === undefined || isAnonymous) return;
    const take = ({ accountInfoCtrl: { data } }: PersonalInfoCtrl) => account.setData({ remarkName: data.remarkName });
    G.accCtrl.getUserInfo(accountId, 'normal', take, ke.quietly);
  }, [account, accountId, isAnonymous]);

  const pin = async () => {
    setPinned(!isPinned);
    if (!(await pinChat(account, !isPinned, '私聊更多'))) setPinned(account.data.isTop === 1);
  };
  const { remarkName } = account.data;
  const { LANG } = G;
  const editRemark = () =>
    G.moduleMgr.push('Session_chirldView_Remark', { param: { accountInfoCtrl: account, remarkName, position: '1' } });
  return (
    <View style={{ flex: 1, backgroundColor: LILAC_BACKGROUND }}>
      <SlotHeader center={LANG.chat_setting} />
      <ScrollView>
        {!isAnonymous && (
          <Group>
            <Person account={account} />
          </Group>
        )}
        <Group>
          {!isAnonymous && <AccountRow title={LANG.set_notes} content={remarkName} onPress={editRemark} />}
          {!isAnonymous && (
            <AccountRow title={LANG.sticky_chat} isSwitch switchValue={isPinned} onChange={() => void pin()} />
          )}
          <AccountRow
            title={LANG.shield}
            isSwitch
            switchValue={hasShielded(chat.data.shieldStatus)}
            onChange={() => void toggleShield(chat, account.data.accountId, isAnonymous)}
          />
          <AccountRow title={LANG.report} onPress={() => reportUser(account.data, isAnonymous)} />
        </Group>
      </ScrollView>
    </View>
  );
}
