import { type ReactNode, useEffect } from 'react';
import { G } from '../../../framework';
import { ScrollView, Text, useData, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { Avatar, ButtonShell, Card, du, Empty, NavHeader, Page } from '../../../ui';
import { GREY_850, LILAC_BACKGROUND, VIOLET, VIOLET_TEXT } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import type { ScreenProps } from '../../../ui/screen';
import { setAdmin } from '../members/memberActions';
import { text } from '../screen/look';

interface Params {
  roomDetailCtrl?: RoomDetailCtrl;
}

/** The administrators of the room. */
export default function PartyManagerList({ route, navigation }: ScreenProps<Params>): ReactNode {
  useEffect(() => {
    G.biCommunity.event('chatroom_click', { click_type: '管理员列表查看', is_creator: true, is_admin: false });
  }, []);
  const { roomDetailCtrl } = route.params;
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={navigation} center={G.LANG.party_admin} />
      {roomDetailCtrl && <Admins room={roomDetailCtrl} />}
    </Page>
  );
}

function Admins({ room }: { room: RoomDetailCtrl }): ReactNode {
  useData(room, ['admins']);
  const admins = (room.admins ?? []).flatMap((id) => room.getAccountInfoCtrl(id) ?? []);
  if (!admins.length) return <Empty picture="party_manage_null" text={G.LANG.no_admin} />;
  return (
    <ScrollView contentContainerStyle={{ paddingBottom: du(100) }}>
      <Card>
        {admins.map((user) => (
          <PersonRow
            key={user.accountId}
            face={<Avatar data={user} size={96} disShowVoiceRoomState />}
            name={user.nickname}
            release={G.LANG.remove_admin}
            onRelease={() => setAdmin(room, user, false)}
          />
        ))}
      </Card>
    </ScrollView>
  );
}

interface RowProps {
  face: ReactNode;
  name?: string;
  release?: string;
  onRelease: () => void;
}
/** A user with a role in the room, and a button that removes the role. */
export const PersonRow = ({ face, name, release = G.LANG.relieve, onRelease }: RowProps): ReactNode => (
  <View style={ROW}>
    {face}
    <Text numberOfLines={1} style={{ ...text(30, GREY_850, '500'), flex: 1, marginHorizontal: du(20) }}>
      {name}
    </Text>
    <ButtonShell aria-label={`${release} ${name}`} onPress={onRelease} style={RELEASE}>
      <Text style={text(26, VIOLET_TEXT, '500')}>{release}</Text>
    </ButtonShell>
  </View>
);

const ROW = { ...row, height: du(144), paddingHorizontal: du(24) } as const;
const RELEASE = {
  height: du(58),
  paddingHorizontal: du(26),
  borderRadius: du(29),
  borderWidth: 1,
  borderColor: VIOLET,
  justifyContent: 'center',
} as const;
