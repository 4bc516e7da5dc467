import { type ReactNode, useRef } from 'react';
import type { ScreenProps } from '../../../../app/navigation/ModuleMgr';
import { G } from '../../../../framework';
import { getNewFan } from '../../../../model/rest/services';
import type { PagedListHandle } from '../../../../ui';
import { NoticesPage } from './NoticesPage';

interface Fan {
  anotherId?: number | string;
  followStatus?: number;
}

/** Neither follows, only the user, only the other, both: what a press on the button makes of it. */
const TOGGLED = [1, 0, 3, 2];

/** Who has begun to follow the user, or their party. */
export default function NewFans({ navigation }: ScreenProps): ReactNode {
  const list = useRef<PagedListHandle<Fan>>(null);
  const toggle = (accountId: unknown) =>
    list.current?.updateData(
      list.current
        .getData()
        .map((fan) =>
          String(fan.anotherId) === String(accountId) ? { ...fan, followStatus: TOGGLED[fan.followStatus ?? 0] } : fan,
        ),
    );
  return (
    <NoticesPage<Fan>
      ref={list}
      navigation={navigation}
      title={G.LANG.new_fans}
      kind="fan"
      event="WS_FAN_MSG"
      visit="click_follow_new"
      ask={getNewFan}
      renderItem={({ item }) => <G.FollowUserItem data={item} scene="NewFans" changeStatus={toggle} />}
    />
  );
}
