/*
 * Lets the user mark one circle and hands it to the callback in the route's parameters. Catalogues
 * load first and fill the menu on the left; the selected one gets its own paged list of circles.
 * Pressing a row changes nothing but the local state, which reaches the caller on confirmation. A
 * circle found by search skips that state and goes straight to the callback.
 */
import { type ReactNode, useState } from 'react';
import { G, ke } from '../../../../framework';
import { isSame } from '../../../../model/ids';
import { obtainCatelogList, obtainCircleCatelogList } from '../../../../model/rest/services';
import { LeftMenuLayout, SkeletonRows } from '../../../../ui';
import { useAnswer } from '../../../../ui/pages/useAnswer';
import type { ScreenProps } from '../../../../ui/screen';
import type { Circle } from '../request';
import { Choice, Page, PickerPage, SearchEntry } from './PickerPage';

/** Selects one circle for a post, from the catalogue or by search. */
export default function CircleSelect({
  route,
  navigation,
}: ScreenProps<{ circle?: Circle | null; callback: (circle: Circle | null) => void }>): ReactNode {
  const { circle, callback } = route.params;
  // The parameter is just the starting value. A missing circle becomes null, the value that also
  // stands for "none" in the callback.
  const [chosen, choose] = useState(circle ?? null);
  const { data: catalogs, pending } = useAnswer(() => obtainCatelogList({ currentPage: 1, pageSize: 1 }), {
    skeleton: <SkeletonRows isCard />,
  });
  /** After a search, the selection is final. */
  const take = (found: Circle): void => {
    callback(found);
    navigation.goBack();
  };
  const row = (one: Circle) => {
    // Compared by id, as the circle from the parameters is another object than the row loaded from
    // the server.
    const isOn = isSame(one.circleId, chosen?.circleId);
    return (
      <Choice
        title={one.name ?? ''}
        note={`${G.LANG.hot_degree}${G.convertNum(one.hot ?? 0)}`}
        picture={{ uri: G.ImagePathUtil.getRealImagePath(one.icon) }}
        isOn={isOn}
        onPress={() => choose(isOn ? null : one)}
      />
    );
  };
  return (
    <PickerPage
      title={G.LANG.select_circle}
      hint={ke.STR.placeholder(G.LANG.max_circle_add_num_tips, { num: 1 })}
      leave={() => navigation.goBack()}
      onConfirm={() => {
        // Null if the user has pressed the chosen row again, so the caller must take it as "no
        // circle". Leaving through the header doesn't call back.
        callback(chosen);
        navigation.goBack();
      }}
    >
      <SearchEntry
        placeholder={G.LANG.search_circle}
        open={() => G.moduleMgr.push('CircleSearch', { param: { callback: take } })}
      />
      {pending ?? (
        <LeftMenuLayout
          data={catalogs ?? []}
          convertMenuTitle={({ name }) => name}
          renderRight={({ id }) => (
            <Page
              key={id}
              ask={(page) => obtainCircleCatelogList({ ...page, catalogId: String(id) })}
              idOf={({ circleId }) => circleId}
              renderItem={row}
            />
          )}
        />
      )}
    </PickerPage>
  );
}
