import { CommonActions, NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { type ComponentType, lazy, type ReactNode, Suspense, useMemo } from 'react';
import { CNavPageShell, navParamsStore } from '../../framework/rx';
import { loadChunk } from '../../host/loadChunk';
import { startAnewFor } from '../../ui/missingCode';
import type { Screen, ScreenProps } from '../../ui/screen';
import type { ScreenRecord } from './ModuleMgr';
import { ScreenBoundary } from './ScreenBoundary';
import { SlideIn } from './SlideIn';
import { slide, timing } from './slide';
import { Unbuilt } from './Unbuilt';

const Stack = createStackNavigator();
export const UNBUILT = 'Unbuilt';

const waiting = new WeakMap<ScreenRecord, Screen>();

/** Screens are usually loaded before they open; one that opens by itself is loaded here. */
function screenOf(record: ScreenRecord): Screen {
  // A visible screen must keep the same component.
  const known = waiting.get(record) ?? record.comp;
  if (known) return known;
  const later = lazy(() =>
    loadChunk(record.load).catch((error: unknown) => {
      waiting.delete(record);
      startAnewFor(record, error);
      throw error;
    }),
  );
  waiting.set(record, later);
  return later;
}

type Navigation = NavigationProp<ParamListBase>;

/** Lets a page close only itself: when a late answer closes it, the user may have left it or opened another. */
const ownNavigation = (navigation: Navigation): Navigation => ({
  ...navigation,
  goBack: () => navigation.dispatch(({ key: target }) => ({ ...CommonActions.goBack(), target })),
});

interface ScreenFrameProps {
  record: ScreenRecord;
  route: ScreenProps['route'];
  navigation: Navigation;
}
/** Pages with an animation of their own don't slide. */
const slidesIn = ({ routeOptions }: ScreenRecord): boolean => !routeOptions?.animation;

function ScreenFrame({ record, route, navigation }: ScreenFrameProps): ReactNode {
  const own = useMemo(() => ownNavigation(navigation), [navigation]);
  const page = (
    <NavigationContext value={own}>
      <ScreenBoundary onLeave={own.goBack}>
        <Suspense fallback={null}>
          <CNavPageShell Screen={screenOf(record) as ComponentType<ScreenProps>} route={route} navigation={own} />
        </Suspense>
      </ScreenBoundary>
    </NavigationContext>
  );
  return slidesIn(record) ? <SlideIn>{page}</SlideIn> : page;
}

interface ScreenStackProps {
  records: readonly ScreenRecord[];
  first: string;
  firstParams?: object;
}

/** All registered screens as a stack of pages that slide in from the side. */
export function ScreenStack({ records, first, firstParams }: ScreenStackProps): ReactNode {
  return (
    <Stack.Navigator
      initialRouteName={first}
      screenOptions={{
        headerShown: false,
        ...timing,
        // Otherwise pages in phone browsers would grow with their content, and their lists would never scroll.
        cardStyle: { flex: 1 },
      }}
    >
      {records.map((record) => (
        <Stack.Screen
          key={record.name}
          name={record.name}
          options={slidesIn(record) ? { ...slide, ...record.routeOptions } : record.routeOptions}
          initialParams={record.name === first ? firstParams : undefined}
          getId={record.idOf && (({ params }) => record.idOf?.(navParamsStore.resolve({ ...params })))}
        >
          {({ route, navigation }) => (
            <ScreenFrame record={record} route={route as ScreenProps['route']} navigation={navigation} />
          )}
        </Stack.Screen>
      ))}
      <Stack.Screen name={UNBUILT} component={Unbuilt as ComponentType} />
    </Stack.Navigator>
  );
}
