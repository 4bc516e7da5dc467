import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, Text, useData, View } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { CAccountHead_002, CacheImage, CBtnShell, CSvg, transformSize as du, type ShownUser } from '../../../ui';

export const CARD_HEIGHT = du(760);
const MAN = 1;
const PHOTO = 1;

interface CardProps {
  person: PersonalInfoCtrl;
  isMine: boolean;
}

function copyId(id: unknown): void {
  if (!id) return;
  G.Clipboard.setString(String(id));
  ke.MSG.show(G.LANG.copy_successfully);
}

/** The owner sees a new background while it is still under review. */
function Background({ person, isMine }: CardProps): ReactNode {
  const account = person.accountInfoCtrl;
  useData(account, ['background']);
  useData(G.accCtrl, ['newBackground']);
  const path = (isMine && G.accCtrl.data.newBackground) || account.data.background;
  return (
    <View style={GROUND}>
      <Image source="user_bg_2" resizeMode="cover" style={FILL} />
      {!!path && <CacheImage source={{ uri: path }} resizeMode="cover" style={FILL} />}
      <LinearGradient colors={['rgba(20,16,60,0.12)', 'rgba(20,16,60,0.55)']} angle={180} style={FILL} />
    </View>
  );
}

/** Where the person talks now; a press goes there. */
function InRoom({ person, isMine }: CardProps): ReactNode {
  useData(person.accountInfoCtrl, ['voiceRoomBehave']);
  const { roomId, roomName, gameType } = person.accountInfoCtrl.data.voiceRoomBehave ?? {};
  if (!roomName || !roomId) return null;
  const join = (): void => {
    const entrance = '个人主页派对在线浮窗';
    G.biCommunity.event('chatroom_access', { chatroom_id: roomId, entrance, party_type: gameType });
    G.handleToVoiceRoomActivity?.(roomId);
  };
  return (
    <CBtnShell aria-label={roomName} style={ROOM} onPress={join}>
      <G.AnimationAdapter source="dy/animation/homepage/hp_online.pag" style={{ width: du(36), height: du(36) }} />
      <Text numberOfLines={1} style={ROOM_NAME}>
        {roomName}
      </Text>
      <Text style={JOIN}>{isMine ? G.LANG.enter_party : G.LANG.enter_he_party}</Text>
    </CBtnShell>
  );
}

function showHead(photo: string | undefined): void {
  if (!photo) return;
  const param = { selfiePhotoVideoList: [{ type: PHOTO, photo }], index: 0, scene: G.ENUM_IMG_SCENE.AVATAR };
  G.CDraPreviewPhotoAndVideo.show({ param });
}

/** Face, name and a few words, over the person's own background. */
export function PersonCard({ person, isMine }: CardProps): ReactNode {
  const account = person.accountInfoCtrl;
  useData(account, ['nickname', 'remarkName', 'headImage', 'signature', 'sex']);
  useData(person, ['fansCount', 'followCount']);
  const { nickname, remarkName, headImage, signature, sex, vostaId, ipCity } = account.data;
  const { LANG } = G;
  const numbers = [
    [person.data.followCount, LANG.personal_homepage_following],
    [person.data.fansCount, LANG.fans],
  ] as const;
  const idLabel = G.appInfo.isCN ? LANG.zirvol_id : LANG.zirvol_id_1;
  return (
    <View style={CARD}>
      <Background person={person} isMine={isMine} />
      <View style={{ flex: 1 }} />
      <InRoom person={person} isMine={isMine} />
      <View style={TOP}>
        <CAccountHead_002
          data={account as ShownUser}
          size={146}
          disShowVoiceRoomState
          onPress={() => showHead(headImage)}
        />
        <View style={NUMBERS}>
          {numbers.map(([count = 0, label]) => (
            <View key={label} style={{ alignItems: 'center' }}>
              <Text style={COUNT}>{count}</Text>
              <Text style={SMALL}>{label}</Text>
            </View>
          ))}
        </View>
      </View>
      <View style={[LINE, INSET, { marginTop: du(16) }]}>
        <Text role="heading" numberOfLines={1} style={NAME}>
          {remarkName || nickname}
        </Text>
        <CSvg source={sex === MAN ? 'common_blue_boy' : 'common_pink_girl'} size={du(34)} />
      </View>
      <View style={[LINE, INSET, { gap: du(32) }]}>
        <CBtnShell aria-label={LANG.copy} style={LINE} onPress={() => copyId(vostaId)}>
          <Text style={SMALL}>{`${idLabel}: ${vostaId ?? ''}`}</Text>
          <CSvg source="mine_copy" size={du(24)} color="#fff" />
        </CBtnShell>
        {!G.isZirvol && <Text style={SMALL}>{`${LANG.ip_property}: ${ipCity || LANG.ip_unknown}`}</Text>}
      </View>
      <View style={WORDS}>
        <Text numberOfLines={2} style={SIGNATURE}>
          {signature?.trim() || LANG.no_signature_tips}
        </Text>
      </View>
    </View>
  );
}

const FILL = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' } as const;
const GROUND = {
  position: 'absolute',
  top: 0,
  left: 0,
  right: 0,
  bottom: du(100),
  backgroundColor: '#A29FF0',
} as const;
const CARD = { height: CARD_HEIGHT, backgroundColor: '#fff' } as const;
const TOP = { flexDirection: 'row', alignItems: 'center', paddingHorizontal: du(32) } as const;
const NUMBERS = { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: du(56) } as const;
const COUNT = { color: '#fff', fontSize: du(36), fontWeight: '700' } as const;
const LINE = { flexDirection: 'row', alignItems: 'center', gap: du(12) } as const;
const INSET = { marginHorizontal: du(32) };
const NAME = { color: '#fff', fontSize: du(40), lineHeight: du(56), fontWeight: '700', flexShrink: 1 } as const;
const SMALL = { color: 'rgba(255,255,255,0.86)', fontSize: du(24), lineHeight: du(36) };
const WORDS = {
  height: du(130),
  marginTop: du(24),
  paddingHorizontal: du(32),
  justifyContent: 'center',
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  backgroundColor: '#fff',
} as const;
const SIGNATURE = { color: '#4A4A5E', fontSize: du(28), lineHeight: du(40) };
const ROOM = {
  flexDirection: 'row',
  alignItems: 'center',
  alignSelf: 'flex-start',
  maxWidth: '80%',
  gap: du(12),
  height: du(64),
  paddingHorizontal: du(24),
  marginLeft: du(32),
  marginBottom: du(24),
  borderRadius: du(32),
  backgroundColor: 'rgba(255,255,255,0.92)',
} as const;
const ROOM_NAME = { flexShrink: 1, color: '#222', fontSize: du(26) } as const;
const JOIN = { color: '#7F76E2', fontSize: du(26), fontWeight: '600' } as const;
