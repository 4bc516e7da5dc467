import type { ReactNode } from 'react';
import { Keyboard } from 'react-native';
import { SCENE } from '../../../../data/config/scenes';
import { CFG_ID } from '../../../../data/messages';
import { G, ke } from '../../../../framework';
import { Image, View } from '../../../../framework/rx';
import { isShielded } from '../../../../model/social/shields';
import { ButtonShell, du, Icon, LABELS } from '../../../../ui';
import { VIOLET } from '../../../../ui/colours';
import type { Conversation } from '../Conversation';
import { giveGift } from '../giveGift';
import { sendPicture, sendVideo } from '../media';

/** The panel in place of the keyboard. */
export type PanelName = 'stickers' | 'games' | 'more';

interface ToolProps {
  icon: ReactNode;
  label: string;
  isOn?: boolean;
  onPress: () => void;
}
const Tool = ({ icon, label, isOn, onPress }: ToolProps): ReactNode => (
  <ButtonShell aria-label={label} aria-expanded={isOn} style="CChat_InputTool_Btn" onPress={onPress}>
    {icon}
  </ButtonShell>
);

/** Violet tells which panel is open. */
const CLOSED = '#4A4F5E';

interface ToolsProps {
  chat: Conversation;
  open?: PanelName;
  toggle: (panel: PanelName) => void;
}
/** Buttons for sending anything other than text. */
export function Tools({ chat, open, toggle }: ToolsProps): ReactNode {
  const { LANG } = G;
  const { isCN } = G.appInfo;
  /** Disabled while the user has to wait for an answer. */
  const mayReply = () => {
    if (!chat.mayWrite) ke.MSG.show(LANG.star_waiting_reply);
    return chat.mayWrite;
  };
  const openMore = () => {
    if (!mayReply()) return;
    if (G.CheckRealNameAuthentication(SCENE.speak, '私聊发送')) return toggle('more');
    Keyboard.dismiss();
    G.biCommunity.event('trigger_authentication', { trigger_path: '私信加按钮' });
  };
  const openGames = () => {
    if (G.isMiniAppOpen) ke.MSG.show(CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT);
    else if (chat.isAnonymous) ke.MSG.show(LANG.star_need_public_identity);
    else if (isShielded(chat.data.shieldStatus)) ke.MSG.show(LANG.shield_cant_send_msg_tips);
    else toggle('games');
  };
  const svg = (source: string, name?: PanelName) => (
    <Icon source={source} size={du(48)} color={name && open === name ? VIOLET : CLOSED} />
  );
  return (
    <View style="CChat_InputTool_Wrappper">
      <Tool icon={svg('message_picture')} label={LANG.image} onPress={() => sendPicture(chat)} />
      {isCN ? (
        <Tool
          icon={svg('message_party_game', 'games')}
          label={LANG.party_friend_title}
          isOn={open === 'games'}
          onPress={openGames}
        />
      ) : (
        <Tool icon={svg('message_picture_video_option')} label={LANG.video} onPress={() => sendVideo(chat)} />
      )}
      <Tool
        icon={
          // Its picture has a margin, unlike the icons beside it.
          <Image source="yyxx_lw" resizeMode="contain" tintColor={CLOSED} style={{ width: du(52), height: du(52) }} />
        }
        label={LANG.give_gift}
        onPress={() => giveGift(chat)}
      />
      <Tool
        icon={svg(open === 'stickers' ? 'message_expression_switch' : 'message_expression', 'stickers')}
        label={LABELS.stickers}
        isOn={open === 'stickers'}
        onPress={() => mayReply() && toggle('stickers')}
      />
      <Tool
        icon={svg(open === 'more' ? 'message_more_shut' : 'message_more', 'more')}
        label={LANG.party_more}
        isOn={open === 'more'}
        onPress={openMore}
      />
    </View>
  );
}
