import type { ReactNode } from 'react';
import { isShortLang } from '../../../data/locale/LangAdapter';
import { G } from '../../../framework';
import { LinearGradient, Text } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model';
import { ButtonShell, du } from '../../../ui';
import { centred } from '../../../ui/layout';
import { showChooseRelationDialog } from '../invite/choose';
import { IntimacyInviteSendPosition } from '../pair/kinds';

/** A floating button on the profile of a user without a relation to the reader. */
export function BecomeCloseFriends({ personalInfoCtrl }: { personalInfoCtrl: PersonalInfoCtrl }): ReactNode {
  const { accountInfoCtrl: other } = personalInfoCtrl;
  const invite = () =>
    void showChooseRelationDialog({
      otherAccountInfoCtrl: other,
      intimacyInviteSendPosition: IntimacyInviteSendPosition.OtherHome,
      onInviteSuccess: () => G.openChat(other.data.uid ?? '', { payload: 'INVITE_IMATE' }),
    });
  const text = { maxWidth: du(isShortLang() ? 60 : 88), fontSize: du(isShortLang(['en']) ? 28 : 20) };
  return (
    <ButtonShell aria-label={G.LANG.intimacy_become_close_friend} style={PLACE} onPress={invite}>
      <LinearGradient angle={150} colors={['#EA6350', '#D9456B']} style={ROUND}>
        <Text style={[{ fontWeight: 'bold', color: '#FFF', textAlign: 'center' }, text]}>
          {G.LANG.intimacy_become_close_friend}
        </Text>
      </LinearGradient>
    </ButtonShell>
  );
}
const PLACE = { position: 'absolute', right: du(28), bottom: du(338), zIndex: 999 } as const;
const ROUND = {
  width: du(120),
  height: du(120),
  borderRadius: du(60),
  ...centred,
  boxShadow: '0 6px 18px rgba(217,69,107,0.35)',
} as const;
