import { type ReactNode, useState } from 'react';
import { G, ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isFollowing } from '../../../model/account/follows';
import type { RoomUserFollowCtrl } from '../../../model/rooms/details';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { isOwner } from '../../../model/rooms/roles';
import { FollowButton } from '../../../ui';
import { partyMgr } from '../entry/PartyMgr';
import { followPerson } from './followPerson';

interface Props {
  accountInfoCtrl: AccountInfoCtrl;
  roomDetailCtrl: RoomDetailCtrl;
  roomUserFollowCtrl: RoomUserFollowCtrl;
}
/** Follows the member; a new follower of the owner is announced in the room. */
export function FollowPill({ accountInfoCtrl: { accountId = '' }, roomDetailCtrl: room, ...props }: Props): ReactNode {
  const { roomUserFollowCtrl } = props;
  const [isFollowed, setFollowed] = useState(isFollowing(roomUserFollowCtrl.followStatus));
  const isOfRoom = isOwner(room, accountId);
  const followed = (isAwaited: boolean) => {
    setFollowed(true);
    if (isOfRoom && isAwaited) partyMgr.Im.send_follow_owner_msg(room);
    const { roomId: chatroom_id } = roomUserFollowCtrl.data;
    G.biCommunity.event('chatroom_follow', { follow_entrance: '语音房头像详情', chatroom_id });
  };
  const given = { followedUserId: accountId, sceneType: 1, status: 0 };
  const unfollow = () =>
    G.unFollowOwnerWrapper(given, () => {
      setFollowed(false);
      ke.MSG.show(G.LANG.unfollowed);
    });
  return (
    <FollowButton isFollowing={isFollowed} onPress={isFollowed ? unfollow : () => followPerson(accountId, followed)} />
  );
}
