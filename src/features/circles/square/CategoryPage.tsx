import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { CBtnShell, CSvg, transformSize as du, KePage, LeftMenuLayout, NavHeader } from '../../../ui';
import { TEXT } from '../../../ui/colours';

interface CategoryPageProps<Category> {
  title: string;
  /** The screen that searches all of them. */
  search: 'CircleSearch' | 'TopicSearch';
  categories: readonly Category[];
  first: number;
  nameOf: (category: Category) => string;
  children: (category: Category) => ReactNode;
}
/** Everything there is, by category: these at the left, what is in one beside them. */
export const CategoryPage = <Category,>(props: CategoryPageProps<Category>): ReactNode => (
  <KePage style={{ backgroundColor: '#FFF' }}>
    <NavHeader
      navigation={G.moduleMgr}
      center={props.title}
      right={
        <CBtnShell
          aria-label={G.LANG.search}
          style={{ padding: du(16) }}
          onPress={() => G.moduleMgr.navigate(props.search, { param: {} })}
        >
          <CSvg source="common_search" size={du(38)} color={TEXT} />
        </CBtnShell>
      }
    />
    {props.categories.length > 0 && (
      <LeftMenuLayout
        data={props.categories}
        initIndex={props.first}
        convertMenuTitle={props.nameOf}
        renderRight={props.children}
      />
    )}
  </KePage>
);
