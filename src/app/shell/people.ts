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

/** Unfollows somebody; chat and screens are updated only after the server has confirmed. */
export function unFollowOwnerWrapper(follow: { followedUserId: number | string }, done?: () => void): void {
  G.accCtrl.unFollowOwner(follow, () => {
    const ball = {
      accountId: Number(G.accCtrl.accountId),
      recAccountId: Number(follow.followedUserId),
      ballShow: 1,
      chatType: PRIVATE_CHAT,
    };
    G.APIClient.updateImInfoBallShow(ball).then(
      () => {
        ke.send('MANUALLY_UNFOLLOW_USER', follow);
        done?.();
      },
      (error: unknown) => G.log.warn('The intimacy of an unfollowed user stays as it was', error),
    );
  });
}
