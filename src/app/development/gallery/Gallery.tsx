/*
 * Shows the sample pages as tabs under one header and opens the tab named by the route's page
 * parameter. PAGES is the single source: its keys give the tab titles, the route keys and the
 * accepted parameter values.
 */
import type { ReactNode } from 'react';
import { View } from '../../../framework/rx';
import { NavHeader, Tabs } from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import { Buttons } from './Buttons';
import { Headers } from './Headers';
import { Inputs } from './Inputs';
import { Animations, Header, Icons, Pages, Pictures, Rows } from './lists';
import { Panels } from './Panels';
import { People } from './People';
import { Pieces } from './Pieces';
import { Posts } from './Posts';
import { Voices } from './Voices';

/**
 * The order here is the order of the tabs. Renaming a key also changes the parameter value that
 * opens its page.
 */
const PAGES = {
  Buttons,
  Inputs,
  Panels,
  Rows,
  Pages,
  Header,
  People,
  Headers,
  Pieces,
  Posts,
  Voices,
  Icons,
  Pictures,
  Animations,
};
type Page = { key: keyof typeof PAGES; title: string };
/**
 * Object.keys is typed as plain strings, so the cast restores the key type that the lookup in
 * PAGES needs.
 */
const ROUTES = Object.keys(PAGES).map((key) => ({ key, title: key })) as Page[];

interface GalleryProps {
  navigation: { goBack(): void };
  route: { params?: { page?: string } };
}
export default function Gallery({ navigation, route }: GalleryProps): ReactNode {
  // The page "Rows" gives 3. A missing or unknown name gives -1, which Math.max below turns into
  // 0, the Buttons tab.
  const first = ROUTES.findIndex(({ key }) => key === route.params?.page);
  return (
    <View style={{ flex: 1, backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={navigation} center="Gallery" />
      <Tabs
        lazy
        routes={ROUTES}
        customizeIndex={Math.max(first, 0)}
        renderScene={({ route }) => {
          // This route is the tab's and hides the screen's route of the same name. The capital
          // letter makes JSX treat the constant as a component and not as an HTML-like tag.
          const Page = PAGES[route.key];
          return <Page />;
        }}
      />
    </View>
  );
}
