import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { LIMITS } from '../../../data/config/limits';
import { cited } from '../../../data/lang/wording';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, TextInput, useBackPress, useData, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { Button, ButtonShell, du, getBottomSpace, NavHeader, ThumbnailImage } from '../../../ui';
import { BRIGHT_VIOLET, GREY_600, GREY_800, LILAC_BACKGROUND } from '../../../ui/colours';
import { askOnceForMicrophone } from '../../../ui/device/permissions';
import { AboveKeyboard } from '../../../ui/kit/AboveKeyboard';
import { PaleGround, paleBelowHeader } from '../../../ui/kit/PaleGround';
import { FOOT_FADE, SoftEdge } from '../../../ui/kit/SoftEdge';
import { centred, row } from '../../../ui/layout';
import { askToDiscard } from '../../../ui/panels';
import type { ScreenProps } from '../../../ui/screen';
import { text } from '../screen/look';
import { Backgrounds, EDGE } from './Backgrounds';
import { PartySettings } from './PartySettings';
import { PartyTypes } from './PartyTypes';

const COVER_SIDE = du(750);
/** The screen is shown before the phone asks for the microphone. */
const ASKS_AFTER_MS = 1000;

interface Params {
  isOpenParty?: boolean;
  roomDetailCtrl?: RoomDetailCtrl;
}
/** Creates a party, or changes the settings of the current one. */
export default function PartySetting({ route, navigation }: ScreenProps<Params>): ReactNode {
  const { isOpenParty = true, roomDetailCtrl } = route.params;
  const room = isOpenParty ? undefined : roomDetailCtrl;
  const [settings] = useState(() => new PartySettings());
  useData(settings);
  useData(G.roomImageAudCtrl, ['newUrl']);
  useData(room, ['cover']);
  useEffect(() => {
    void settings.open(room);
    return () => settings.destroy();
  }, [settings, room]);
  useEffect(() => {
    const timer = ke.setTimeout(() => void askOnceForMicrophone(), ASKS_AFTER_MS);
    return () => ke.clearTimeout(timer);
  }, []);
  const { partyName = '' } = settings.data;
  const leave = () => (settings.isEdited ? askToDiscard(navigation.goBack) : navigation.goBack());
  useBackPress(leave);
  return (
    <AboveKeyboard style={{ flex: 1 }}>
      <PaleGround />
      <NavHeader
        navigation={{ goBack: leave }}
        bgColor="transparent"
        center={room ? G.LANG.room_setting : G.LANG.party_start}
      />
      <View style={{ flex: 1 }}>
        <ScrollView contentContainerStyle={{ paddingHorizontal: EDGE, paddingBottom: FOOT_FADE }}>
          <Title>{G.LANG.party_iam_name}</Title>
          <TextInput
            aria-label={G.LANG.party_iam_name}
            value={partyName}
            maxLength={LIMITS.texts.partyName.later}
            placeholder={G.LANG.enter_party_name}
            onChangeText={(name: string) => settings.setData({ partyName: name })}
            style={NAME}
          />
          {!room && <PartyTypes settingOperCtrl={settings} />}
          <Title>{G.LANG.party_cover}</Title>
          <ButtonShell
            aria-label={G.LANG.party_cover}
            onPress={() => settings.changeCover(COVER_SIDE)}
            style={{ alignSelf: 'flex-start' }}
          >
            <ThumbnailImage source={settings.cover} resizeMode="cover" style={COVER} />
            <View style={CHANGE}>
              <Text style={text(24)}>
                {G.roomImageAudCtrl.newUrl ? G.LANG.in_review : G.LANG.chat_gift_information_btn_change}
              </Text>
            </View>
          </ButtonShell>
          <Title>{G.LANG.party_background}</Title>
          <Backgrounds settings={settings} />
        </ScrollView>
        <SoftEdge ground={paleBelowHeader()} />
        <SoftEdge at="bottom" ground={LILAC_BACKGROUND} height={FOOT_FADE} />
      </View>
      <View style={FOOT}>
        <Button
          title={room ? G.LANG.party_btn_save : G.LANG.mic_open}
          look="vivid"
          angle={90}
          disabled={!partyName}
          onPress={() => {
            Keyboard.dismiss();
            settings.save();
          }}
        />
        {!room && <Agreement settings={settings} />}
      </View>
    </AboveKeyboard>
  );
}

const Title = ({ children }: { children: string }): ReactNode => (
  <Text style={{ ...text(32, GREY_800, '600'), marginTop: du(36), marginBottom: du(20) }}>{children}</Text>
);

function Agreement({ settings }: { settings: PartySettings }): ReactNode {
  const { partyProtocolIsSelect: isAccepted = false } = settings.data;
  const read = () => G.moduleMgr.push('RechargeAgreement', { param: { type: 'voice_room_user_norm' } });
  return (
    <View style={{ flexDirection: 'row', ...centred, gap: du(6), marginTop: du(22) }}>
      <ButtonShell
        role="checkbox"
        aria-checked={isAccepted}
        aria-label={G.LANG.party_statement}
        onPress={() => settings.setData({ partyProtocolIsSelect: !isAccepted })}
        style={row}
      >
        {isAccepted ? <Image source="party_checked" style={[BOX, TICKED]} /> : <View style={BOX} />}
        <Text style={text(26, GREY_600)}>{G.LANG.party_statement}</Text>
      </ButtonShell>
      <Text onPress={read} style={text(26, BRIGHT_VIOLET)}>
        {cited(G.LANG.party_use_protocol)}
      </Text>
    </View>
  );
}

const FOOT = { paddingHorizontal: EDGE, paddingTop: du(20), paddingBottom: du(30) + getBottomSpace() };
const COVER = { width: du(210), height: du(210), borderRadius: du(16) };
const CHANGE = {
  position: 'absolute',
  left: 0,
  right: 0,
  bottom: 0,
  height: du(44),
  borderBottomLeftRadius: du(16),
  borderBottomRightRadius: du(16),
  backgroundColor: 'rgba(10,8,30,0.55)',
  ...centred,
} as const;
const NAME = {
  ...text(30, GREY_800),
  height: du(84),
  borderRadius: du(24),
  backgroundColor: '#FFF',
  paddingHorizontal: du(24),
} as const;
const BOX = {
  width: du(32),
  height: du(32),
  borderRadius: du(16),
  borderWidth: du(2),
  borderColor: '#D2D2DC',
  marginRight: du(12),
} as const;
const TICKED = { borderWidth: 0 } as const;
