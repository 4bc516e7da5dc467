import { getSeatsOfBoth } from '../pair/records';
import { type InvitationTo, RelationChooser } from './Chooser';
import { canInvite } from './send';

/** Loads the free slots of both users, then lets the user select a type of relation. */
export async function showChooseRelationDialog(invitation: InvitationTo): Promise<void> {
  const { accountId = '' } = invitation.otherAccountInfoCtrl.data;
  if (!(await canInvite(accountId))) return;
  const [myIntimacySeatInfo, otherIntimacySeatInfo] = await getSeatsOfBoth(accountId);
  RelationChooser.show({ ...invitation, myIntimacySeatInfo, otherIntimacySeatInfo });
}
