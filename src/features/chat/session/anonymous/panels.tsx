import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { G, ke } from '../../../../framework';
import { Image, LinearGradient, Modal, Text, useData, View } from '../../../../framework/rx';
import { debounce } from '../../../../model/debounce';
import { ChatRouteType, IMChatType } from '../../../../model/social/chatKinds';
import { Button, ButtonShell, du } from '../../../../ui';
import { DarkBars } from '../../../../ui/device/DarkPage';
import { useInFront } from '../../../../ui/motion/useInFront';
import type { ChatParams } from '../../messaging/chatParams';
import { openChat } from '../../messaging/openChat';
import type { Conversation } from '../Conversation';
import { HideState } from './Reveal';

const ONE_ANSWER_MS = 5000;

/** The other user asks to reveal both identities. */
export function Request({ reveal }: Pick<Conversation, 'reveal'>): ReactNode {
  const { star_ask_public_identity, reject, star_agree } = G.LANG;
  // Only the first press counts.
  const [answer] = useState(() => debounce((isAgreed: boolean) => reveal.answer(isAgreed), ONE_ANSWER_MS));
  return (
    <LinearGradient angle={110} colors={['#5E55C8', '#9A55C0']} style="CToast_Chat_RequestRevealID_Container">
      <Text style="CToast_Chat_RequestRevealID_Title">{star_ask_public_identity}</Text>
      <ButtonShell style="CToast_Chat_RequestRevealID_RejectBtn" onPress={() => answer(false)}>
        <Text style="CToast_Chat_RequestRevealID_RejectBtn_Text">{reject}</Text>
      </ButtonShell>
      <ButtonShell style="CToast_Chat_RequestRevealID_AgreeBtn" onPress={() => answer(true)}>
        <Text style="CToast_Chat_RequestRevealID_AgreeBtn_Text">{star_agree}</Text>
      </ButtonShell>
    </LinearGradient>
  );
}

/** Closes the list of anonymous conversations too, which may be empty now. */
function returnToSky(): void {
  const [home] = G.moduleMgr.openScreens();
  G.moduleMgr.backTo(home);
  G.moduleMgr.push('CStar');
  G.biCommunity.event('page_visit', { page_name: '星空秘密首页', page_from: '引导弹窗' });
}

/** Replaces the anonymous conversation and the list of them, which may be empty now. */
function openFriend(uid: string): void {
  const show = (param: ChatParams): void => {
    const screens = G.moduleMgr.openScreens();
    const list = screens.findIndex((key) => key.startsWith('StarMsgList'));
    if (list < 0) return G.moduleMgr.replace('Chat', { param });
    ke.allowAnywhere();
    G.moduleMgr.backTo(screens[list - 1]);
    G.moduleMgr.push('Chat', { param });
  };
  openChat(uid, { chatType: IMChatType.Private, payload: 'NOBACK', cb: show });
}

/** Both identities are revealed: the users can continue as friends or end the conversation. */
export function Friends({ chat }: { chat: Conversation }): ReactNode {
  const { star_make_friends, star_secret_space_disappears, return_to_the_sky, keep_talking } = G.LANG;
  const { room, user, reveal } = chat;
  // On iPhones it would cover the buttons.
  useEffect(() => Keyboard.dismiss(), []);
  const leave = (go: () => void) => () => {
    G.chatListMgr?.delListCtrl(room.roomId);
    go();
  };
  const talk = () => openFriend(reveal.data.uid ?? room.rid);
  return (
    <Modal transparent visible animationType="fade" onRequestClose={() => {}}>
      <View style="CDraChat_MakeFriend__Container">
        <DarkBars />
        <View role="dialog" style="CDraChat_MakeFriend_Contents">
          <Image source="message_star_windowbg" resizeMode="cover" style="CDraChat_MakeFriend_Picture" />
          <Image source="message_star_window_light" style={{ width: du(140), height: du(140), marginTop: -du(110) }} />
          <Text style="CDraChat_MakeFriend_Title">{star_make_friends}</Text>
          <Text style="CDraChat_MakeFriend_Desc">{star_secret_space_disappears}</Text>
          <View style="CDraChat_MakeFriend_Btns">
            {user.routeType === ChatRouteType.STAR && (
              <Button
                look="outlined"
                title={return_to_the_sky}
                style="CDraChat_MakeFriend_ReturnStarSky_Btn"
                onPress={leave(returnToSky)}
              />
            )}
            <Button
              look="answer"
              title={keep_talking}
              style="CDraChat_MakeFriend_ContinueChat_Btn"
              onPress={leave(talk)}
            />
          </View>
        </View>
      </View>
    </Modal>
  );
}

/** The panels about revealing identities, over the conversation. */
export function RevealPanels({ chat }: { chat: Conversation }): ReactNode {
  useData(chat.reveal, ['state']);
  const isInFront = useInFront();
  const { state } = chat.reveal.data;
  if (state === HideState.APPLIED) return <Request reveal={chat.reveal} />;
  // Hidden behind other pages, where its buttons would navigate away from the wrong page.
  return state === HideState.PUBLIC && isInFront ? <Friends chat={chat} /> : null;
}
