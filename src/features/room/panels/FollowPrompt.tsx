import { type ReactNode, useEffect } from 'react';
import { Pressable } from 'react-native';
import { G, ke } from '../../../framework';
import { type Drawer, LinearGradient, type Panel, Text, type Tray, useData, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { Button, du, FramedAvatar } from '../../../ui';
import { NIGHT } from '../../../ui/colours';
import { darkenNavigationBar } from '../../../ui/device/systemBars';
import { fill } from '../../../ui/layout';
import { openDrawer } from '../../../ui/panels';
import { partyMgr } from '../entry/PartyMgr';
import { ownerFollow } from '../screen/ownerFollow';
import { usePartyPanel } from './ActionSheet';
import { Sex } from './Sex';

interface Props {
  roomCtrl: RoomDetailCtrl;
  drawerTray?: Tray<Panel>;
}
const SHOWN_MS = 5000;
const PROMPTED = 24;

/** Asks users who have listened for a while whether they want to follow the owner. */
function Prompt({ roomCtrl: room, drawer }: Props & { drawer: Drawer }): ReactNode {
  const close = () => drawer.close();
  usePartyPanel(close);
  useEffect(darkenNavigationBar, []);
  useData(ownerFollow, ['followStatic']);
  useEffect(() => {
    G.biCommunity.event('follow_popup', { chatroom_id: room.chatRoomId });
    const timer = ke.setTimeout(() => drawer.close(), SHOWN_MS);
    return () => ke.clearTimeout(timer);
  }, [room, drawer]);
  const owner = room.getAccountInfoCtrl(room.ownerId);
  const isFollowing = ownerFollow.data.followStatic !== 0;
  const { LANG } = G;
  const told = () => {
    G.biCommunity.event('follow', { follow_type: PROMPTED });
    partyMgr.Im.send_follow_owner_msg(room);
    close();
  };
  const follow = () => ownerFollow.follow(room, told, '关注房主弹窗');
  return (
    <View role="dialog" style="CPartyDrawerAttention_Root">
      <LinearGradient angle={0} colors={[NIGHT, NIGHT, `${NIGHT}00`]} style="CPartyDrawerAttention_Ground" />
      <Pressable aria-hidden tabIndex={-1} style={fill} onPress={close} />
      <View style="CPartyDrawerAttention_Inner_Root">
        <View style="CPartyDrawerAttention_Inner_Container">
          <LinearGradient
            angle={180}
            colors={['#E6E3FF', '#FFF']}
            style="CPartyDrawerAttention_Inner_Container_Image"
          />
          <View style="CPartyDrawerAttention_Inner_Container_Info">
            <Text numberOfLines={1} style="CPartyDrawerAttention_Info_Name">
              {owner?.nickname}
            </Text>
            <Sex sex={owner?.sex} />
          </View>
          <Text style="CPartyDrawerAttention_Desc_Text">{LANG.followed_homeowner}</Text>
          <View style="CPartyDrawerAttention_Inner_Container_Follow">
            <Button
              title={isFollowing ? LANG.followed : LANG.follow}
              disabled={isFollowing}
              style={{ width: '100%', height: du(88) }}
              onPress={follow}
            />
          </View>
        </View>
        <View style="CPartyDrawerAttention_Inner_AccountHead">
          <View style="CPartyDrawerAttention_Inner_AccountHead_Bord">
            <FramedAvatar data={owner ?? {}} size={176} disableOnPress disShowVoiceRoomState />
          </View>
        </View>
      </View>
    </View>
  );
}

export const FollowPrompt = Object.assign(Prompt, {
  show(props: Props): Drawer {
    return openDrawer(Prompt, props, { tray: props.drawerTray });
  },
});
