import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { LinearGradient, Text, useData, View } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { ButtonShell, transformSize as du, getBottomSpace } from '../../../ui';
import { PINK } from '../../../ui/colours';
import { tellChatBegun } from '../../../ui/community/tellChatBegun';
import { centred } from '../../../ui/layout';
import { followLabel, isFollowing, toggleFollow } from '../follows/follow';

function changeFollow({ data: { followStatus }, accountInfoCtrl: account }: PersonalInfoCtrl): void {
  toggleFollow(account.data.accountId ?? '', followStatus, () =>
    G.biCommunity.event('follow', { follow_type: isFollowing(followStatus) ? 0 : 1 }),
  );
}

function chat({ accountInfoCtrl }: PersonalInfoCtrl): void {
  const { uid, accountId } = accountInfoCtrl.data;
  if (!uid) return;
  tellChatBegun('profile', accountId, uid);
  void G.CIM_GoChatRoom(uid);
}

/** What a visitor can do: follow the person, or write to them. */
export function VisitorActions({ personalInfoCtrl: person }: { personalInfoCtrl: PersonalInfoCtrl }): ReactNode {
  useData(person, ['followStatus']);
  const label = followLabel(person.data.followStatus);
  return (
    <LinearGradient colors={['rgba(255,255,255,0)', '#FFF']} angle={180} style={BAR}>
      {label && (
        <ButtonShell aria-label={label} style={FOLLOW} onPress={() => changeFollow(person)}>
          <Text style={TEXT}>{label}</Text>
        </ButtonShell>
      )}
      <View style={{ flex: 3 }}>
        <ButtonShell aria-label={G.LANG.have_a_chat} onPress={() => chat(person)}>
          <LinearGradient colors={['#DB8DFF', '#8894FF']} angle={90} style={CHAT}>
            <Text style={TEXT}>{G.LANG.have_a_chat}</Text>
          </LinearGradient>
        </ButtonShell>
      </View>
    </LinearGradient>
  );
}

/** On small phones the tabs of the page lie behind its clear part. */
const BAR = {
  pointerEvents: 'box-none',
  position: 'absolute',
  left: 0,
  right: 0,
  bottom: 0,
  flexDirection: 'row',
  gap: du(24),
  paddingHorizontal: du(32),
  paddingTop: du(70),
  paddingBottom: du(36) + getBottomSpace(),
} as const;
const BUTTON = { height: du(92), borderRadius: du(46), ...centred } as const;
const FOLLOW = { ...BUTTON, flex: 2, backgroundColor: PINK };
const CHAT = { ...BUTTON, width: '100%' } as const;
const TEXT = { color: '#FFF', fontSize: du(30), fontWeight: '600' } as const;
