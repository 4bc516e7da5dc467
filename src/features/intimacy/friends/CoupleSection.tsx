import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, ImageBackground, LinearGradient, Text, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { ButtonShell, du, FramedAvatar, openUser } from '../../../ui';
import { centred } from '../../../ui/layout';
import { isCouple, nameOfKind } from '../pair/kinds';
import type { PairRecord } from '../pair/records';
import { showIntimacyRelation } from '../space/open';
import { nameOf, openInvitations, sceneOf } from './people';
import type { FriendsProps } from './relations';
import { Together } from './Together';

const HEAD = 132;

interface PersonProps {
  user: AccountInfoCtrl;
  name: string;
  /** Absent if nothing can be opened. */
  open?: () => void;
}
const Person = ({ user, name, open }: PersonProps): ReactNode => (
  <ButtonShell aria-label={name} disabled={!open} style={PERSON} onPress={open}>
    <View style={RING}>
      <FramedAvatar data={user} size={HEAD} disableOnPress disShowHeadFrame disShowVoiceRoomState />
    </View>
    <Text numberOfLines={1} style={NAME}>
      {name}
    </Text>
  </ButtonShell>
);

const Scene = ({ relation }: { relation: PairRecord }): ReactNode => (
  <>
    <Image source={sceneOf(relation)} resizeMode="contain" style={{ width: du(230), height: du(230) }} />
    <ImageBackground source="hp_level_bg" resizeMode="stretch" style={LEVEL}>
      <Text style={{ fontSize: du(22), fontWeight: '600', color: '#FFF' }}>
        {`Lv.${relation.intimacyLvl ?? 0} ${nameOfKind(relation.intimacyType)}`}
      </Text>
    </ImageBackground>
    <Together
      days={relation.establishDayCount}
      style={{ marginTop: du(12), fontSize: du(24), color: '#8A4A66' }}
      markStyle={{ fontWeight: 'bold', color: '#EC5E83' }}
    />
  </>
);

/** The couple relation, of which a user can have only one. Visitors see it only if it exists. */
export function CoupleSection({ personalInfoCtrl, isMine, operCtrl }: FriendsProps): ReactNode {
  const { list = [], withFriendCtrl = {} } = operCtrl.data;
  const relation = list.findLast(({ intimacyType }) => isCouple(intimacyType));
  if (!relation && !isMine) return null;
  const person = personalInfoCtrl.accountInfoCtrl;
  const partnerId = relation?.accountId ?? '';
  const partner = relation && G.intimacyRelationMgr.getAccCtrl(partnerId);
  const openSpace = (intimacyInfo: PairRecord, otherAccountInfoCtrl?: AccountInfoCtrl) => () =>
    void showIntimacyRelation({ intimacyInfo, otherAccountInfoCtrl });
  const openOwn = isMine && relation ? openSpace(relation, partner) : undefined;
  const openWithPerson = withFriendCtrl.intimacyType ? openSpace(withFriendCtrl, person) : undefined;
  return (
    <ImageBackground source="hp_cp_establish_bg" resizeMode="cover" style={SECTION}>
      {relation && (
        <ImageBackground source="hp_cp_empty" resizeMode="contain" style={HOME}>
          <ButtonShell aria-label={G.LANG.close_friend_space_3} disabled={!openOwn} style={CENTRE} onPress={openOwn}>
            <Scene relation={relation} />
          </ButtonShell>
        </ImageBackground>
      )}
      <View style={PEOPLE}>
        <Person
          user={isMine ? G.accCtrl.accountInfoCtrl : person}
          name={nameOf(isMine ? G.accCtrl.accountInfoCtrl : person)}
          open={isMine ? openOwn : openWithPerson}
        />
        {!relation && <Image source="hp_cp_establish" resizeMode="contain" style={LETTER} />}
        {partner ? (
          <Person user={partner} name={nameOf(partner)} open={() => openUser({ accountId: partnerId })} />
        ) : (
          <ButtonShell aria-label={G.LANG.intimacy_invite_close_friends} style={PERSON} onPress={openInvitations}>
            <LinearGradient angle={140} colors={['#FFC8ED', '#EAC9FF']} style={INVITE}>
              <View style={[BAR, { width: du(48), height: du(8) }]} />
              <View style={[BAR, { width: du(8), height: du(48) }]} />
            </LinearGradient>
            <Text numberOfLines={1} style={NAME}>
              {G.LANG.intimacy_invite_close_friends}
            </Text>
          </ButtonShell>
        )}
      </View>
    </ImageBackground>
  );
}

const SECTION = {
  width: du(628),
  paddingTop: du(36),
  paddingBottom: du(36),
  borderRadius: du(32),
  alignItems: 'center',
  overflow: 'hidden',
} as const;
const HOME = { width: du(452), height: du(372), ...centred } as const;
/** The picture between the two avatars, until the relation has a scene. */
const LETTER = { width: du(200), height: du(165) };
const CENTRE = { alignItems: 'center' } as const;
const LEVEL = {
  minWidth: du(168),
  height: du(40),
  paddingHorizontal: du(20),
  ...centred,
} as const;
const PEOPLE = { flexDirection: 'row', justifyContent: 'space-around', width: '100%', marginTop: du(24) } as const;
const PERSON = { width: du(220), alignItems: 'center', gap: du(12) } as const;
const RING = { padding: du(6), borderRadius: du(HEAD), backgroundColor: '#FFF' } as const;
const NAME = { fontSize: du(26), fontWeight: '600', color: '#8A4A66' } as const;
const INVITE = {
  width: du(HEAD + 12),
  height: du(HEAD + 12),
  borderRadius: du(HEAD),
  borderWidth: du(6),
  borderColor: '#FFF',
  ...centred,
} as const;
const BAR = { position: 'absolute', borderRadius: du(4), backgroundColor: '#FFF' } as const;
