import { type ReactNode, useRef } from 'react';
import type { Fan } from '../../data/requests/circles';
import { G } from '../../framework';
import { View } from '../../framework/rx';
import { isOwnId } from '../../model/account/own';
import { type Id, isSame } from '../../model/ids';
import { obtainCircleFansList } from '../../model/rest/services';
import { du, NavHeader, Page, PagedList, type PagedListHandle, pagesOf } from '../../ui';
import { LILAC_BACKGROUND } from '../../ui/colours';
import type { ScreenProps } from '../../ui/screen';
import { askToRemove, Person } from './fans';

const PAGE_SIZE = 10;
interface Params {
  circleId: Id;
  name?: string;
  callback?: (removed: readonly Fan[]) => void;
}
/** All members of a circle, for its owner. */
export default function CircleFansPage({ route }: ScreenProps<Params>): ReactNode {
  const { circleId, name, callback } = route.params;
  const list = useRef<PagedListHandle<Fan>>(null);
  const remove = (fan: Fan): void => {
    const onGone = (): void => {
      list.current?.change((fans) => fans.filter(({ accountId }) => !isSame(accountId, fan.accountId)));
      callback?.([fan]);
    };
    askToRemove({ circleId, name, fan, onGone, onLate: () => list.current?.refreshWithOutAnimate() });
  };
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={G.moduleMgr} center={G.LANG.fans_manage} />
      <PagedList<Fan>
        ref={list}
        idOf={({ accountId }) => accountId}
        onFetch={pagesOf((page) => obtainCircleFansList(circleId, page, PAGE_SIZE), PAGE_SIZE)}
        isCard
        firstShowSpinner={false}
        renderItem={({ item }) => (
          <View style={{ paddingHorizontal: du(24) }}>
            <Person {...item} onRemove={isOwnId(item.accountId) ? undefined : () => remove(item)} />
          </View>
        )}
      />
    </Page>
  );
}
