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
 * The pages of the tabs over their bar. A page is drawn while the phone is idle, but does nothing before the first visit;
 * then it stays, and a change of tab draws none of them again.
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

/** The tab in front, and how to bring another one there: its page first, for the whole app is drawn again when it moves. */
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
        // A link may have led elsewhere meanwhile.
        if (last !== press || latest.current.state.index !== state.index) return;
        latest.current.navigation.dispatch({ ...TabActions.jumpTo(name), target: state.key });
      };
      // The page's own parts come first. Whatever is opened over them meanwhile stays, for a jump closes nothing.
      ke.whenPainted(() => ke.whenIdle(move));
    };
  });
  // Whatever has moved it since counts for more.
  return { front: state.routes[pressed.state === state ? pressed.index : state.index], open };
}

export const createTabNavigator = createNavigatorFactory(Navigator) as () => TypedNavigator<Kind>;

const ROOT = { flex: 1 } as const;
