import {
  CommonActions,
  createNavigationContainerRef,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import type { Params } from '../../ui/screen';

/** Handed to whichever navigation container is on screen; the driver does nothing while there is none. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

const single = (name: string, params?: Params) => CommonActions.reset({ index: 0, routes: [{ name, params }] });

/** Moves the one navigation container of the app, from anywhere. */
export const Nav = {
  reset: (name: string, params?: Params) => dispatch(single(name, params)),
  replace: (name: string, params?: Params) => dispatch(StackActions.replace(name, params)),
  push: (name: string, params?: Params) => dispatch(StackActions.push(name, params)),
  /** Back to the open screen of that name, else to a new one; also reaches tabs of nested navigators. */
  navigate: (name: string, params?: Params) => dispatch(CommonActions.navigate(name, params, { pop: true })),
  pop: (_count?: number) => dispatch(CommonActions.goBack()),
  goBack: (count?: number) => dispatch(StackActions.pop(count)),
};

/** The keys of the open screens, the one in front last. */
export const openScreens = (): string[] => navigationRef.getRootState()?.routes.map(({ key }) => key) ?? [];

export type Driver = typeof Nav;
type Action = Parameters<typeof navigationRef.dispatch>[0];

function dispatch(action: Action): void {
  if (navigationRef.isReady()) navigationRef.dispatch(action);
}

/** A navigation object of one screen, as far as the app moves it. */
export interface Dispatching {
  dispatch(action: Action): void;
}

export const navPush = (navigation: Dispatching | undefined, name: string, params?: Params): void =>
  navigation?.dispatch(StackActions.push(name, params));
export const navReplace = (navigation: Dispatching | undefined, name: string, params?: Params): void =>
  navigation?.dispatch(StackActions.replace(name, params));
export const navReset = (navigation: Dispatching | undefined, name: string, params?: Params): void =>
  navigation?.dispatch(single(name, params));

/** The same operations on one screen's own navigation object. */
export function driverOf(navigation: Dispatching): Driver {
  return {
    reset: (name, params) => navReset(navigation, name, params),
    replace: (name, params) => navReplace(navigation, name, params),
    push: (name, params) => navPush(navigation, name, params),
    navigate: (name, params) => navigation.dispatch(CommonActions.navigate(name, params, { pop: true })),
    pop: () => navigation.dispatch(CommonActions.goBack()),
    goBack: () => navigation.dispatch(StackActions.pop()),
  };
}
