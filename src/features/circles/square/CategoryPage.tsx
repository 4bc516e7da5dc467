import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { ButtonShell, du, Icon, LeftMenuLayout, NavHeader, Page, SkeletonRows, useAnswer } from '../../../ui';
import { GREY_800, LILAC_BACKGROUND } from '../../../ui/colours';

interface CategoryPageProps<Category> {
  title: string;
  /** The screen that searches all entries. */
  search: 'CircleSearch' | 'TopicSearch';
  ask: () => Promise<readonly Category[]>;
  /** Returns the position of the category that is open at first; an invalid one opens the first. */
  firstOf: (categories: readonly Category[]) => number;
  nameOf: (category: Category) => string;
  children: (category: Category) => ReactNode;
}
/** All entries by category: the categories on the left, the entries beside them. */
export function CategoryPage<Category>({
  title,
  search,
  ask,
  firstOf,
  ...menu
}: CategoryPageProps<Category>): ReactNode {
  const { data: categories, pending } = useAnswer(ask, {
    skeleton: <SkeletonRows isCard />,
  });
  const first = categories ? firstOf(categories) : 0;
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader
        navigation={G.moduleMgr}
        center={title}
        right={
          <ButtonShell
            aria-label={G.LANG.search}
            style={{ padding: du(16) }}
            onPress={() => G.moduleMgr.navigate(search, { param: {} })}
          >
            <Icon source="common_search" size={du(38)} color={GREY_800} />
          </ButtonShell>
        }
      />
      {pending}
      {categories && (
        <LeftMenuLayout
          data={categories}
          initIndex={categories[first] ? first : 0}
          convertMenuTitle={menu.nameOf}
          renderRight={menu.children}
        />
      )}
    </Page>
  );
}
