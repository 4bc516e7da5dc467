import type { ReactElement } from 'react';
import { worded } from '../../../data/lang/wording';
import { G } from '../../../framework';
import { View } from '../../../framework/rx';
import { du, Empty } from '../../../ui';

/** Suggests users to follow when the user's friends have no posts. */
export const NobodyFollowed = (): ReactElement => (
  <View style={{ flexGrow: 1, paddingBottom: du(60) }}>
    <Empty
      picture="empty_following"
      text={worded('你关注的人发布的内容会出现在这里')}
      action={{ title: worded('去认识新朋友'), onPress: () => G.moduleMgr.push('AddFriend') }}
    />
    <G.PeopleToFollow />
  </View>
);
