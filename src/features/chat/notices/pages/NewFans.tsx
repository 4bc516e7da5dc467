import { type ReactNode, useRef } from 'react';
import { G } from '../../../../framework';
import { getNewFan } from '../../../../model/rest/services';
import { type PagedListHandle, useFollowedRows } from '../../../../ui';
import { LILAC_BACKGROUND } from '../../../../ui/colours';
import { FollowUserItem } from '../../../../ui/people/FollowUserItem';
import type { ScreenProps } from '../../../../ui/screen';
import { NoticesPage } from './NoticesPage';

interface Fan {
  anotherId?: number | string;
  followStatus?: number;
}

/** New followers of the user or of their party. */
export default function NewFans({ navigation }: ScreenProps): ReactNode {
  const list = useRef<PagedListHandle<Fan>>(null);
  useFollowedRows(list, ({ anotherId }) => anotherId, 'followStatus');
  return (
    <NoticesPage<Fan>
      ref={list}
      navigation={navigation}
      title={G.LANG.new_fans}
      category="fan"
      event="WS_FAN_MSG"
      visit="click_follow_new"
      ask={getNewFan}
      isCard
      style={{ backgroundColor: LILAC_BACKGROUND }}
      renderItem={({ item }) => <FollowUserItem data={item} scene="NewFans" />}
    />
  );
}
