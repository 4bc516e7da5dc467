import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type NavigationProp,
  type ParamListBase,
  type TabActionHelpers,
  type TabNavigationState,
  TabRouter,
  type TabRouterOptions,
  type TypedNavigator,
  useNavigationBuilder,
} from '@react-navigation/native';
import { type ReactNode, Suspense, useState } from 'react';
import { View } from 'react-native';
import { Scene, Scenes } from './Scenes';
import { TabBar } from './TabBar';

type State = TabNavigationState<ParamListBase>;
type Events = Record<string, { data?: undefined }>;
type Options = DefaultNavigatorOptions<ParamListBase, undefined, State, object, Events, unknown> & TabRouterOptions;
interface Kind {
  ParamList: ParamListBase;
  NavigatorID: undefined;
  State: State;
  ScreenOptions: object;
  EventMap: Events;
  NavigationList: Record<string, NavigationProp<ParamListBase>>;
  Navigator: typeof Navigator;
}

/** The pages of the tabs over their bar. A page comes with the first visit and stays; a change of tab draws none of them again. */
function Navigator(options: Options): ReactNode {
  const { state, navigation, descriptors, render } = useNavigationBuilder<
    State,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    object,
    Events
  >(TabRouter, options);
  const front = state.routes[state.index];
  const [visited, setVisited] = useState<readonly (string | undefined)[]>([]);
  if (!visited.includes(front?.key)) setVisited([...visited, front?.key]);
  return render(
    <View style={ROOT}>
      <Scenes>
        {state.routes.map(
          ({ key }) =>
            visited.includes(key) && (
              <Scene key={key} isInFront={key === front?.key}>
                <Suspense fallback={null}>{descriptors[key]?.render()}</Suspense>
              </Scene>
            ),
        )}
      </Scenes>
      <TabBar front={front?.name} navigation={navigation} />
    </View>,
  );
}

export const createTabNavigator = createNavigatorFactory(Navigator) as () => TypedNavigator<Kind>;

const ROOT = { flex: 1 } as const;
