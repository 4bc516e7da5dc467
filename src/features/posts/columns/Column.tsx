import { type ReactElement, type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import type { ColumnFilter, ColumnPost } from '../../../data/requests/posts';
import { G, ke } from '../../../framework';
import { ScrollView, Text, useHear } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { ButtonShell, du, NavHeader, Page, PagedList, type PagedListHandle } from '../../../ui';
import { GREY_550, LILAC_BACKGROUND, VIOLET_TEXT } from '../../../ui/colours';
import { useBackOnline } from '../../../ui/device/useBackOnline';
import type { ScreenProps } from '../../../ui/screen';

/** The parameters with which a circle's page opens a column. */
export interface ColumnParams {
  circleId?: Id;
  columnId?: Id;
  categoryId?: Id;
  type?: number;
  title?: string;
}
interface Child {
  id: Id | null;
  name: string;
}
type Column = Pick<ScreenProps<ColumnParams>, 'route' | 'navigation'>;

/** A column's page: its name, its categories if there are any, and its posts. */
export function Column({
  route,
  navigation,
  hasCategories,
  renderList,
}: Column & { hasCategories?: boolean; renderList: (request: ColumnFilter) => ReactElement }): ReactNode {
  const { circleId = '', columnId, categoryId, type, title = '' } = route.params;
  const [children, setChildren] = useState<readonly Child[] | undefined>(hasCategories ? undefined : []);
  const [chosen, choose] = useState<Id | null>(null);
  const loadCategories = useCallback(() => {
    if (!hasCategories) return;
    G.APIClient.getChildCategories({ categoryId }).then(
      (found) => setChildren(found.length ? [{ id: null, name: G.LANG.all }, ...found] : []),
      (error) => {
        // All posts can be read without the categories.
        ke.quietly(error);
        setChildren([]);
      },
    );
  }, [hasCategories, categoryId]);
  useEffect(loadCategories, [loadCategories]);
  useBackOnline(() => {
    if (!children?.length) loadCategories();
  });
  const request = { columnId, circleId: String(circleId), type, ...(hasCategories && { childCategoryId: chosen }) };
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={navigation} center={title} />
      {!!children?.length && (
        <ScrollView
          horizontal
          role="radiogroup"
          showsHorizontalScrollIndicator={false}
          style={{ flexGrow: 0 }}
          contentContainerStyle={{ gap: du(16), paddingHorizontal: du(32), paddingVertical: du(24) }}
        >
          {children.map(({ id, name }) => {
            const isOn = String(id) === String(chosen);
            return (
              <ButtonShell
                key={id}
                role="radio"
                aria-checked={isOn}
                style={[CHIP, isOn && { backgroundColor: VIOLET_TEXT }]}
                onPress={() => choose(id)}
              >
                <Text style={{ fontSize: du(26), color: isOn ? '#FFF' : GREY_550 }}>{name}</Text>
              </ButtonShell>
            );
          })}
        </ScrollView>
      )}
      {children && renderList(request)}
    </Page>
  );
}

const PAGE_SIZE = 100;

export const fetchColumn = (request: ColumnFilter) =>
  G.APIClient.customList(request).then((reply) => reply?.data ?? []);

/** Posts in short rows, latest first. */
export const ColumnList = ({
  request,
  renderRow,
}: {
  request: ColumnFilter;
  renderRow: (post: ColumnPost) => ReactNode;
}): ReactElement => {
  const list = useRef<PagedListHandle<ColumnPost>>(null);
  const renew = (): void => list.current?.renew();
  // Whoever comes back from a post has commented on it, or found it gone.
  useHear({ UPDATE_POST_LIST_ITEM: renew, POST_GONE: renew });
  return (
    <PagedList<ColumnPost>
      ref={list}
      key={request.childCategoryId}
      firstShowSpinner={false}
      onFetch={(currentPage, ok, fail) => {
        fetchColumn({ ...request, currentPage, pageSize: PAGE_SIZE }).then(
          (posts) =>
            ok(
              [...posts].sort((a, b) => Number(b.createTime) - Number(a.createTime)),
              PAGE_SIZE,
            ),
          fail,
        );
      }}
      renderItem={({ item }) => (
        <ButtonShell
          role="link"
          style={ROW}
          onPress={() => G.moduleMgr.push('PostDetail', { param: { data: item, needReload: true } })}
        >
          {renderRow(item)}
        </ButtonShell>
      )}
    />
  );
};

const CHIP = {
  height: du(56),
  justifyContent: 'center',
  paddingHorizontal: du(28),
  borderRadius: du(28),
  backgroundColor: '#FFF',
} as const;
const ROW = {
  marginHorizontal: du(32),
  marginTop: du(20),
  padding: du(24),
  borderRadius: du(24),
  backgroundColor: '#FFF',
} as const;
