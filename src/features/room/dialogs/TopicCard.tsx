import { type ReactNode, useEffect } from 'react';
import { G } from '../../../framework';
import { Image, ImageBackground, MsgDlg, ScrollView, Text, useData, View } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { ButtonShell, du, Icon, LABELS } from '../../../ui';
import { LILAC } from '../../../ui/colours';
import { DialogShell } from '../../../ui/dialogs/shells';
import { fill, row, spread } from '../../../ui/layout';
import { editPlayWay } from '../topics/topic';

interface PlayWay {
  id?: number | string;
  name?: string;
  bg?: string;
  desc?: string;
}

/** A room's game or topic; the owner can change it. */
export class TopicCardDialog extends MsgDlg {
  static __className = 'G.MsgDlg_Party_Play';
  private readonly leave = () => this.close();
  override _render(): ReactNode {
    const { roomDetailCtrl, roomOperCtrl } = this.msg.param ?? {};
    const isOwner = !!(roomOperCtrl as { data?: { isOwner?: boolean } } | undefined)?.data?.isOwner;
    return <TopicCard room={roomDetailCtrl as RoomDetailCtrl} isOwner={isOwner} close={this.leave} />;
  }
}

interface TopicCardProps {
  room: RoomDetailCtrl;
  isOwner: boolean;
  close: () => void;
}
function TopicCard({ room, isOwner, close }: TopicCardProps): ReactNode {
  useData(room, ['playWay', 'gameType']);
  useData(G.roomImageAudCtrl, ['newBg']);
  useEffect(() => {
    room.setData({ playWayVisible: 1 });
    return () => void room.setData({ playWayVisible: 0 });
  }, [room]);
  if (G.isPartyGameModule()) return null;
  const { bg, desc } = (room.data.playWay ?? {}) as PlayWay;
  const { newBg } = G.roomImageAudCtrl.data;
  const uri = G.ImagePathUtil.getRealImagePath((isOwner && newBg) || bg);
  return (
    <DialogShell back={close} label={G.LANG.topic_card} bgColor="transparent">
      <ImageBackground source={{ uri }} resizeMode="cover" imageStyle={{ borderRadius: 18 }} style={CARD}>
        <View style={SHADE} />
        <View style={spread}>
          <ButtonShell aria-label={G.LANG.back} hitSlop={du(20)} onPress={close}>
            <Icon source="common_back" size={du(36)} color="#FFF" />
          </ButtonShell>
          <Text role="heading" style={{ color: '#FFF', fontSize: du(34), fontWeight: 'bold' }}>
            {G.LANG.topic_card}
          </Text>
          <ButtonShell aria-label={LABELS.close} hitSlop={du(20)} onPress={close}>
            <Image source="party_end" style={{ width: du(34), height: du(34) }} />
          </ButtonShell>
        </View>
        <ScrollView style={{ flex: 1, marginVertical: du(24) }} showsVerticalScrollIndicator={false}>
          <Text style={{ color: '#FFF', fontSize: du(28), lineHeight: du(44) }}>{desc}</Text>
        </ScrollView>
        <View style={spread}>
          {newBg ? (
            <View style={[BADGE, { backgroundColor: 'rgba(0,0,0,0.35)' }]}>
              <Image source="party_prompt" style={{ width: du(24), height: du(24) }} />
              <Text style={{ color: '#FFF', fontSize: du(22) }}>{G.LANG.in_review}..</Text>
            </View>
          ) : (
            <View />
          )}
          {isOwnId(room.data.ownerId) && (
            <ButtonShell style={[BADGE, { backgroundColor: LILAC }]} onPress={() => editPlayWay(room)}>
              <Text style={{ color: '#FFF', fontSize: du(26) }}>{G.LANG.party_play_title}</Text>
            </ButtonShell>
          )}
        </View>
      </ImageBackground>
    </DialogShell>
  );
}

const CARD = {
  height: du(720),
  paddingHorizontal: du(35),
  paddingVertical: du(32),
  borderRadius: 18,
  backgroundColor: '#5B4B8A',
} as const;
/** Keeps white text readable on any picture. */
const SHADE = {
  ...fill,
  borderRadius: 18,
  backgroundColor: 'rgba(0,0,0,0.35)',
} as const;
const BADGE = {
  ...row,
  gap: du(8),
  height: du(60),
  paddingHorizontal: du(28),
  borderRadius: du(30),
} as const;
