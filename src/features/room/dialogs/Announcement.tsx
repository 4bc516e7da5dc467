import { type ReactNode, useEffect } from 'react';
import { Keyboard } from 'react-native';
import { G } from '../../../framework';
import { Image, MsgDlg, ScrollView, Text, useData, useHear, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { ButtonShell, du, LABELS } from '../../../ui';
import { GREY_700, GREY_850 } from '../../../ui/colours';
import { DialogShell } from '../../../ui/dialogs/shells';

/** Shows a room's announcement. */
export class AnnouncementDialog extends MsgDlg {
  static __className = 'G.MsgDlg_Party_Announcement';
  private readonly leave = () => {
    Keyboard.dismiss();
    this.close();
  };
  override _render(): ReactNode {
    return <Announcement room={this.msg.param?.roomDetailCtrl as RoomDetailCtrl} close={this.leave} />;
  }
}

function Announcement({ room, close }: { room: RoomDetailCtrl; close: () => void }): ReactNode {
  useData(room, ['announce']);
  // The room has been closed.
  useHear({ close_party_announcement: close });
  const { msg = '', showFlag } = room.data.announce ?? {};
  const isHidden = !msg.trim() || !showFlag;
  useEffect(() => {
    if (isHidden) close();
  }, [isHidden, close]);
  return (
    <DialogShell
      label={G.LANG.room_announcement}
      bgColor="transparent"
      subStyle={{ alignItems: 'center' }}
      close={close}
      back={close}
    >
      <View style={CARD}>
        <Image source="party_announcement" resizeMode="contain" style={SIGN} />
        <Text role="heading" style={TITLE}>
          {G.LANG.room_announcement}
        </Text>
        <ScrollView style={{ maxHeight: du(520) }} showsVerticalScrollIndicator={false}>
          <Text selectable style={{ fontSize: du(26), lineHeight: du(40), color: GREY_700 }}>
            {msg}
          </Text>
        </ScrollView>
      </View>
      <ButtonShell aria-label={LABELS.close} style={{ marginTop: du(32), padding: du(4) }} onPress={close}>
        <Image source="party_end" style={{ width: du(56), height: du(56) }} />
      </ButtonShell>
    </DialogShell>
  );
}

const CARD = {
  width: '100%',
  paddingHorizontal: du(56),
  paddingBottom: du(64),
  borderRadius: du(32),
  backgroundColor: '#FFF',
  overflow: 'hidden',
} as const;
const SIGN = { alignSelf: 'center', width: du(110), height: du(110), marginTop: du(48) } as const;
const TITLE = {
  fontSize: du(34),
  fontWeight: 'bold',
  color: GREY_850,
  textAlign: 'center',
  marginTop: du(16),
  marginBottom: du(28),
} as const;
