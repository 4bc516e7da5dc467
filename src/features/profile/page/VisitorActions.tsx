import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { LinearGradient, useData } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { Button, transformSize as du, getBottomSpace } from '../../../ui';
import { PINK } from '../../../ui/colours';
import { tellChatBegun } from '../../../ui/community/tellChatBegun';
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
  const follows = isFollowing(person.data.followStatus);
  return (
    <LinearGradient colors={['rgba(255,255,255,0)', '#FFF']} angle={180} style={BAR}>
      {label && (
        <Button
          look={follows ? 'outlined' : 'main'}
          colors={follows ? undefined : [PINK]}
          title={label}
          style={[FOLLOW, follows && OVER_POSTS]}
          onPress={() => changeFollow(person)}
        />
      )}
      <Button look="answer" title={G.LANG.have_a_chat} style={CHAT} onPress={() => chat(person)} />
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
const FOLLOW = { flex: 2, height: du(92) };
const OVER_POSTS = { backgroundColor: '#FFF' };
const CHAT = { flex: 3, height: du(92) };
