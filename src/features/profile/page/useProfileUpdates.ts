import { G, ke } from '../../../framework';
import { useHear } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { type FollowChange, isFollowing, relationAfter } from '../../../model/account/follows';
import { isOwnId } from '../../../model/account/own';
import { type Id, isSame } from '../../../model/ids';
import { useReturn } from '../../../ui/pages/useReturn';

function load(person: PersonalInfoCtrl): void {
  const { accountInfoCtrl: account } = person;
  const take = ({ data, accountInfoCtrl: now }: PersonalInfoCtrl): void => {
    person.setData(data);
    // The user's own record is already up to date; of others, these two may have gone.
    if (now !== account) account.setData({ remarkName: undefined, voiceRoomBehave: undefined, ...now.data });
  };
  G.accCtrl.getUserInfo(person.data.id ?? '', 'normal', take, ke.quietly);
}

/** Updates the relation to the profile's owner, and their number of followers. */
function applyFollow(person: PersonalInfoCtrl, change: FollowChange): void {
  const { followStatus = 0 } = person.data;
  const { accountInfoCtrl: account } = person;
  const after = relationAfter(followStatus, change);
  person.setData({ followStatus: after });
  const fans = Number(isFollowing(after)) - Number(isFollowing(followStatus));
  account.setData({ fansCount: Math.max(0, (account.data.fansCount ?? 0) + fans) });
}

/**
 * Loads the profile again when the page returns to the front, when its owner changes or follows the user, and when the
 * user renames them. Returns a function that does so.
 */
export function useProfileUpdates(person: PersonalInfoCtrl): () => void {
  const renew = (): void => load(person);
  const renewFor = (id: Id | undefined): void => {
    if (isSame(id, person.data.id)) renew();
  };
  const renewOf = ({ accountId }: { accountId?: Id }): void => renewFor(accountId);
  useReturn(renew);
  G.useAppFront(renew);
  useHear({
    CChat_page_Remark: renewFor,
    FOLLOW_NOTE: renewOf,
    PERSON_CHANGED: renewOf,
    FOLLOW_CHANGED(change) {
      // The numbers on the user's own profile change with every follow.
      if (isOwnId(person.data.id)) renew();
      else if (isSame(change.accountId, person.data.id)) applyFollow(person, change);
    },
  });
  return renew;
}
