import { G, ke } from '../../framework';

interface Named {
  accountId?: number | string;
  nickname?: string;
}

/** The name that this user sees for somebody: their own name, a remark, or the nickname. */
export function tryGetNickName({ accountId, nickname }: Named): string | undefined {
  if (Number(accountId) === Number(G.accCtrl.accountId)) return G.accCtrl.nickname;
  return G.dataInfoCtrl.data.remarkMap?.[String(accountId)] || nickname;
}

const PRIVATE_CHAT = 1;

/** Unfollows somebody. `done` runs once the server has confirmed that, even if their chat keeps its intimacy ball. */
export function unFollowOwnerWrapper(follow: { followedUserId: number | string }, done?: () => void): void {
  G.accCtrl.unFollowOwner(follow, () => {
    done?.();
    const ball = {
      accountId: Number(G.accCtrl.accountId),
      recAccountId: Number(follow.followedUserId),
      ballShow: 1,
      chatType: PRIVATE_CHAT,
    };
    G.APIClient.updateImInfoBallShow(ball).then(() => ke.send('MANUALLY_UNFOLLOW_USER', follow), ke.quietly);
  });
}
