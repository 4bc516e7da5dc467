import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type NavigationHelpers,
  type NavigationProp,
  type ParamListBase,
  type TabActionHelpers,
  TabActions,
  type TabNavigationState,
  TabRouter,
  type TabRouterOptions,
  type TypedNavigator,
  useNavigationBuilder,
} from '@react-navigation/native';
import { Activity, type ReactNode, Suspense, useRef, useState } from 'react';
import { View } from 'react-native';
import { ke } from '../../../framework';
import { DrawnAhead } from '../../../ui/pages/Later';
import { Scene, Scenes } from './Scenes';
import { TabBar } from './TabBar';
import { useDrawnAhead } from './useDrawnAhead';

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

/**
 * The pages of the tabs above their bar. A page is rendered while the phone is idle, but stays inactive until its first
 * visit; after that it stays mounted, and changing the tab doesn't render it again.
 */
function Navigator(options: Options): ReactNode {
  const { state, navigation, descriptors, render } = useNavigationBuilder<
    State,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    object,
    Events
  >(TabRouter, options);
  const { front, open } = useFront(state, navigation);
  const [touched, touch] = useState<string>();
  const [visited, setVisited] = useState<readonly string[]>([]);
  if (front && !visited.includes(front.key)) setVisited([...visited, front.key]);
  const pages = state.routes.map(({ key }) => key);
  const ahead = useDrawnAhead(pages, visited);
  return render(
    <View style={ROOT}>
      <Scenes>
        {state.routes.map(({ key, name }) => {
          const isOpen = visited.includes(key);
          return (
            (isOpen || ahead.includes(key)) && (
              <Scene key={key} isInFront={key === front?.key} isTouched={name === touched} isOpen={isOpen}>
                <Activity mode={isOpen ? 'visible' : 'hidden'}>
                  <DrawnAhead value={!isOpen}>
                    <Suspense fallback={null}>{descriptors[key]?.render()}</Suspense>
                  </DrawnAhead>
                </Activity>
              </Scene>
            )
          );
        })}
      </Scenes>
      <TabBar front={front?.name} open={open} touch={touch} />
    </View>,
  );
}

/**
 * The visible tab, and a function to change it. The page appears first, because updating the navigation state renders
 * the whole app.
 */
function useFront(state: State, navigation: Pick<NavigationHelpers<ParamListBase>, 'dispatch'>) {
  const [pressed, setPressed] = useState({ state, index: state.index });
  const latest = useRef({ state, navigation });
  latest.current = { state, navigation };
  const [open] = useState(() => {
    let last = pressed;
    return (name: string): void => {
      const { state } = latest.current;
      const press = { state, index: state.routes.findIndex((route) => route.name === name) };
      last = press;
      setPressed(press);
      const move = () => {
        // A link may have changed the tab meanwhile.
        if (last !== press || latest.current.state.index !== state.index) return;
        latest.current.navigation.dispatch({ ...TabActions.jumpTo(name), target: state.key });
      };
      // The page's own content is rendered first. Screens opened above it meanwhile stay open, as a jump between tabs
      // closes nothing.
      ke.whenPainted(() => ke.whenIdle(move));
    };
  });
  // Later changes of the navigation state take precedence.
  return { front: state.routes[pressed.state === state ? pressed.index : state.index], open };
}

export const createTabNavigator = createNavigatorFactory(Navigator) as () => TypedNavigator<Kind>;

const ROOT = { flex: 1 } as const;
