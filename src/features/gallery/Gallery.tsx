import type { ReactNode } from 'react';
import { View } from '../../framework/rx';
import { CTab, NavHeader } from '../../ui';
import { Buttons } from './Buttons';
import { Inputs } from './Inputs';
import { Animations, Icons, Pages, Pictures, Rows } from './lists';
import { Panels } from './Panels';
import { People } from './People';

const PAGES = {
  Buttons,
  Inputs,
  Panels,
  Rows,
  Pages,
  People,
  Icons,
  Pictures,
  Animations,
};
type Page = { key: keyof typeof PAGES; title: string };
const ROUTES = Object.keys(PAGES).map((key) => ({ key, title: key })) as Page[];

export default function Gallery({ navigation }: { navigation: { goBack(): void } }): ReactNode {
  return (
    <View style={{ flex: 1, backgroundColor: '#F6F5FD' }}>
      <NavHeader navigation={navigation} center="Gallery" />
      <CTab
        routes={ROUTES}
        renderScene={({ route }) => {
          const Page = PAGES[route.key];
          return <Page />;
        }}
      />
    </View>
  );
}
