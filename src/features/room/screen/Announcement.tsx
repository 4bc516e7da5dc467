import { type ReactNode, useState } from 'react';
import { G, ke } from '../../../framework';
import { Drawer, Text, TextInput, useData, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { CBtnShell, transformSize as du, getBottomSpace } from '../../../ui';
import { isOwner } from '../roles';
import { GLASS, SIDE, text, WHITE } from './look';

const LONGEST = 500;

interface Announced {
  msg?: string;
  showFlag?: number;
}
const announcementOf = (room: RoomDetailCtrl): Announced => (room.data.announce ?? {}) as Announced;

/** What the owner has to say to everybody; they write it here, the others read it. */
export function AnnouncementEntry({ room }: { room: RoomDetailCtrl }): ReactNode {
  useData(room, ['announce']);
  const { msg = '', showFlag } = announcementOf(room);
  if (!isOwner(room) && (!msg.trim() || !showFlag)) return null;
  const open = () => {
    const drawer = new Drawer();
    Object.assign(drawer, { Comp: isOwner(room) ? Editor : Reader, props: { room } });
    drawer.show();
  };
  return (
    <CBtnShell aria-label={G.LANG.room_announcement} onPress={open} style={ENTRY}>
      <Text style={text(22)}>{G.LANG.room_announcement}</Text>
    </CBtnShell>
  );
}

const Reader = ({ room }: { room: RoomDetailCtrl }): ReactNode => (
  <View style={SHEET}>
    <Text style={text(32, '#2E2E40', '600')}>{G.LANG.party_announcement}</Text>
    <Text selectable style={{ ...text(28, '#4A4A5E'), lineHeight: du(44), marginTop: du(24) }}>
      {announcementOf(room).msg}
    </Text>
  </View>
);

function Editor({ room, drawer }: { room: RoomDetailCtrl; drawer: Drawer }): ReactNode {
  const last = announcementOf(room);
  const [msg, setMsg] = useState(last.msg ?? '');
  const [isHidden, setHidden] = useState(!!last.msg && !last.showFlag);
  const save = () => {
    if (!msg.trim()) return void ke.MSG.show(G.LANG.party_announcement_is_empty);
    room.updateRoomAnnounce({ msg: msg.trim(), showFlag: isHidden ? 0 : 1 }, () => {
      ke.MSG.show(G.LANG.saved_successfully);
      drawer.close();
    });
  };
  return (
    <View style={SHEET}>
      <Text style={text(32, '#2E2E40', '600')}>{G.LANG.party_announcement}</Text>
      <TextInput
        multiline
        value={msg}
        maxLength={LONGEST}
        placeholder={G.LANG.add_party_announcement}
        placeholderTextColor="#B7B7C8"
        onChangeText={setMsg}
        style={FIELD}
      />
      <CBtnShell
        role="switch"
        aria-checked={isHidden}
        aria-label={G.LANG.hide_announcement}
        onPress={() => setHidden(!isHidden)}
        style={{ flexDirection: 'row', alignItems: 'center', height: du(80) }}
      >
        <View style={[BOX, isHidden && { backgroundColor: '#A29FF0', borderColor: '#A29FF0' }]} />
        <Text style={text(26, '#4A4A5E')}>{G.LANG.hide_announcement}</Text>
      </CBtnShell>
      <CBtnShell aria-label={G.LANG.party_btn_save} onPress={save} style={SAVE}>
        <Text style={text(30, WHITE, '600')}>{G.LANG.party_btn_save}</Text>
      </CBtnShell>
    </View>
  );
}

const ENTRY = {
  alignSelf: 'flex-start',
  height: du(46),
  marginLeft: SIDE,
  marginTop: du(16),
  paddingHorizontal: du(20),
  borderRadius: du(23),
  backgroundColor: GLASS,
  justifyContent: 'center',
} as const;
const SHEET = {
  backgroundColor: WHITE,
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  padding: du(36),
  paddingBottom: du(36) + getBottomSpace(),
} as const;
const FIELD = {
  ...text(28, '#2E2E40'),
  height: du(260),
  marginTop: du(26),
  padding: du(24),
  borderRadius: du(24),
  backgroundColor: '#F5F5FB',
  textAlignVertical: 'top',
} as const;
const BOX = {
  width: du(32),
  height: du(32),
  borderRadius: du(10),
  borderWidth: du(2),
  borderColor: '#C9C9D8',
  marginRight: du(16),
} as const;
const SAVE = {
  height: du(88),
  borderRadius: du(44),
  backgroundColor: '#A29FF0',
  alignItems: 'center',
  justifyContent: 'center',
} as const;
