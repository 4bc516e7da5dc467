import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { useData, View } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isFollowing } from '../../../model/account/follows';
import { Button, FOOT_BUTTON, PageFoot } from '../../../ui';
import { reportNewChat } from '../../../ui/community/reportNewChat';
import { atFoot } from '../../../ui/layout';
import { followLabel, toggleFollow } from '../../../ui/people/follow';

function changeFollow({ data: { followStatus }, accountInfoCtrl: account }: PersonalInfoCtrl): void {
  toggleFollow(account.data.accountId ?? '', followStatus, () =>
    G.biCommunity.event('follow', { follow_type: isFollowing(followStatus) ? 0 : 1 }),
  );
}

function chat({ accountInfoCtrl }: PersonalInfoCtrl): void {
  const { uid, accountId } = accountInfoCtrl.data;
  if (!uid) return;
  reportNewChat('profile', accountId, uid);
  void G.openChat(uid, { user: accountInfoCtrl.data });
}

/** The visitor's buttons: follow, and send a message. */
export function VisitorActions({ personalInfoCtrl: person }: { personalInfoCtrl: PersonalInfoCtrl }): ReactNode {
  useData(person, ['followStatus']);
  const label = followLabel(person.data.followStatus);
  const follows = isFollowing(person.data.followStatus);
  return (
    <View style={BAR}>
      <PageFoot>
        {label && (
          <Button
            look={follows ? 'done' : 'warm'}
            title={label}
            style={[FOOT_BUTTON, { flex: 2 }]}
            onPress={() => changeFollow(person)}
          />
        )}
        <Button
          look="answer"
          title={G.LANG.have_a_chat}
          style={[FOOT_BUTTON, { flex: 3 }]}
          onPress={() => chat(person)}
        />
      </PageFoot>
    </View>
  );
}
/** On small phones the page's tabs are behind its transparent part. */
const BAR = { ...atFoot, pointerEvents: 'box-none' } as const;
