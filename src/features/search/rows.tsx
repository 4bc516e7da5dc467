import type { ReactNode } from 'react';
import type { CircleInfo } from '../../data/requests/circles';
import type { FoundPerson } from '../../data/requests/search';
import { G } from '../../framework';
import { type FollowChange, follow, isFollowing, RELATION_TEXTS, relationAfter } from '../../model/account/follows';
import { isSame } from '../../model/ids';
import { ActionRow, CacheImage, openUser, ROW_PICTURE, RowButton } from '../../ui';
import { Tools } from '../../ui/dialogs/tools';
import { disc } from '../../ui/layout';

/** The row after the user has joined or left a circle. */
export const afterJoining = (row: CircleInfo, { circleId, isLogin }: CircleInfo): CircleInfo =>
  isSame(row.circleId, circleId) ? { ...row, isFollow: isLogin } : row;
/** The row after the user has followed somebody or stopped. */
export const afterFollowing = (row: FoundPerson, change: FollowChange): FoundPerson =>
  isSame(row.accountId, change.accountId) ? { ...row, isFollow: relationAfter(row.isFollow, change) } : row;

export const openCircle = ({ circleId }: CircleInfo): void => G.moduleMgr.push('CircleDetail', { param: { circleId } });

/** Joins a circle, or opens it if the user is already a member; `from` is the page's number in the statistics. */
export const enter = (circle: CircleInfo, from: number) =>
  circle.isFollow ? openCircle(circle) : G.joinCircle(circle, from);

export const heatOf = ({ hot = 0 }: CircleInfo): string => `${G.LANG.hot_degree}${G.convertNum(hot)}`;

export const CircleRow = ({ circle, from }: { circle: CircleInfo; from: number }): ReactNode => (
  <ActionRow
    name={circle.name}
    note={heatOf(circle)}
    picture={<CacheImage source={{ uri: circle.icon }} resizeMode="cover" style={ROW_PICTURE} />}
    button={
      <RowButton
        title={circle.isFollow ? G.LANG.look_circle : G.LANG.join}
        isDone={!!circle.isFollow}
        onPress={() => enter(circle, from)}
      />
    }
    onPress={() => openCircle(circle)}
  />
);

export function PersonRow({ person }: { person: FoundPerson }): ReactNode {
  const { accountId, nickname = '', signature, headImage, isLogin, isFollow: relation = 0 } = person;
  const follows = isFollowing(relation);
  const askToUnfollow = (): void => {
    const unfollow = () => G.unFollowOwnerWrapper({ followedUserId: accountId });
    const { tips: title, cancel_follow_alert_content: content, confirm: yesText, cancel: noText } = G.LANG;
    Tools.KeAlert({ title, content, yesText, noText, confirm: unfollow });
  };
  return (
    <ActionRow
      name={nickname}
      note={signature}
      picture={<CacheImage source={{ uri: headImage }} resizeMode="cover" style={disc(96)} />}
      button={
        !isLogin && (
          <RowButton
            title={G.LANG[RELATION_TEXTS[relation] ?? 'follow']}
            isDone={follows}
            onPress={follows ? askToUnfollow : () => follow(accountId, { follow_type: 4 })}
          />
        )
      }
      onPress={() => openUser({ accountId })}
    />
  );
}
