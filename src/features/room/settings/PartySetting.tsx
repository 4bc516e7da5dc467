import { type ReactNode, useEffect, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, ScrollView, Text, TextInput, useData, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { CBtnShell, CCacheImage, CSvg, transformSize as du, getBottomSpace, getStatusBarHeight } from '../../../ui';
import { VIVID } from '../../../ui/colours';
import { centred, fill, row, spread } from '../../../ui/layout';
import { askOnceForMicrophone } from '../../../ui/permissions';
import { GLASS, SIDE, SOFT, text, WHITE } from '../screen/look';
import { Backgrounds } from './Backgrounds';
import { CPartySetting_ListHeader_PartyType } from './CPartySetting_ListHeader_PartyType';
import { PartySettings } from './PartySettings';

const LONGEST_NAME = 50;
const COVER_SIDE = du(750);
/** The screen is seen before the phone asks for the microphone. */
const ASKS_AFTER_MS = 1000;

/** Opens a party, or changes the one that is open. */
export default function PartySetting({ route, navigation }: ScreenProps): ReactNode {
  const { isOpenParty = true, roomDetailCtrl } = route.params as {
    isOpenParty?: boolean;
    roomDetailCtrl?: RoomDetailCtrl;
  };
  const room = isOpenParty ? undefined : roomDetailCtrl;
  const [settings] = useState(() => new PartySettings());
  useData(settings);
  useEffect(() => {
    void settings.open(room);
    return () => settings.destroy();
  }, [settings, room]);
  useEffect(() => {
    const timer = ke.setTimeout(() => void askOnceForMicrophone(), ASKS_AFTER_MS);
    return () => ke.clearTimeout(timer);
  }, []);
  const { partyName = '' } = settings.data;
  return (
    <View style={{ flex: 1, backgroundColor: '#1E1840' }}>
      <LinearGradient colors={['#3A2C78', '#1E1840']} angle={180} style={fill} />
      <View style={HEAD}>
        <CBtnShell aria-label={G.LANG.back} onPress={navigation.goBack} style={{ padding: du(16) }}>
          <CSvg source="common_close_white" size={du(30)} />
        </CBtnShell>
        <Text style={text(34, WHITE, '600')}>{room ? G.LANG.room_setting : G.LANG.party_start}</Text>
        <View style={{ width: du(62) }} />
      </View>
      <ScrollView contentContainerStyle={{ paddingHorizontal: SIDE, paddingBottom: du(40) }}>
        <View style={{ flexDirection: 'row', gap: du(24), alignItems: 'center' }}>
          <CBtnShell aria-label={G.LANG.party_cover} onPress={() => settings.changeCover(COVER_SIDE)}>
            <CCacheImage source={settings.cover} resizeMode="cover" style={COVER} />
            <View style={CHANGE}>
              <Text style={text(20)}>
                {G.roomImageAudCtrl.newUrl ? G.LANG.in_review : G.LANG.chat_gift_information_btn_change}
              </Text>
            </View>
          </CBtnShell>
          <TextInput
            value={partyName}
            maxLength={LONGEST_NAME}
            placeholder={G.LANG.enter_party_name}
            placeholderTextColor={SOFT}
            onChangeText={(name: string) => settings.setData({ partyName: name })}
            style={NAME}
          />
        </View>
        {!room && <CPartySetting_ListHeader_PartyType settingOperCtrl={settings} />}
        <Title>{G.LANG.party_background}</Title>
        <Backgrounds settings={settings} />
      </ScrollView>
      <View style={{ paddingHorizontal: SIDE, paddingBottom: du(30) + getBottomSpace() }}>
        <CBtnShell
          aria-label={room ? G.LANG.party_btn_save : G.LANG.mic_open}
          disabled={!partyName}
          onPress={() => settings.save()}
          style={[START, !partyName && { opacity: 0.4 }]}
        >
          <LinearGradient colors={VIVID} angle={90} style={fill} />
          <Text style={text(32, WHITE, '600')}>{room ? G.LANG.party_btn_save : G.LANG.mic_open}</Text>
        </CBtnShell>
        {!room && <Agreement settings={settings} />}
      </View>
    </View>
  );
}

const Title = ({ children }: { children: string }): ReactNode => (
  <Text style={{ ...text(28, WHITE, '600'), marginTop: du(44), marginBottom: du(20) }}>{children}</Text>
);

function Agreement({ settings }: { settings: PartySettings }): ReactNode {
  const { partyProtocolIsSelect: isAccepted = false } = settings.data;
  const read = () => G.moduleMgr.push('RechargeAgreement', { param: { type: 'voice_room_user_norm' } });
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'center', alignItems: 'center', marginTop: du(22) }}>
      <CBtnShell
        role="checkbox"
        aria-checked={isAccepted}
        aria-label={G.LANG.party_statement}
        onPress={() => settings.setData({ partyProtocolIsSelect: !isAccepted })}
        style={row}
      >
        {isAccepted ? <Image source="party_checked" style={[BOX, TICKED]} /> : <View style={BOX} />}
        <Text style={text(22, SOFT)}>{G.LANG.party_statement}</Text>
      </CBtnShell>
      <Text onPress={read} style={text(22, '#CDB4FF')}>
        《{G.LANG.party_use_protocol}》
      </Text>
    </View>
  );
}

const HEAD = {
  ...spread,
  marginTop: getStatusBarHeight() + du(16),
  paddingHorizontal: SIDE - du(10),
  marginBottom: du(24),
} as const;
const COVER = { width: du(168), height: du(168), borderRadius: du(28) };
const CHANGE = {
  position: 'absolute',
  left: 0,
  right: 0,
  bottom: 0,
  height: du(44),
  borderBottomLeftRadius: du(28),
  borderBottomRightRadius: du(28),
  backgroundColor: 'rgba(10,8,30,0.55)',
  ...centred,
} as const;
const NAME = {
  ...text(30),
  flex: 1,
  height: du(92),
  borderRadius: du(28),
  backgroundColor: GLASS,
  paddingHorizontal: du(28),
} as const;
const START = {
  height: du(92),
  borderRadius: du(46),
  overflow: 'hidden',
  ...centred,
} as const;
const BOX = {
  width: du(32),
  height: du(32),
  borderRadius: du(16),
  borderWidth: du(2),
  borderColor: SOFT,
  marginRight: du(12),
} as const;
const TICKED = { borderColor: WHITE, backgroundColor: WHITE } as const;
