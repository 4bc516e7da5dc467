import {
  CommonActions,
  createNavigationContainerRef,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import { ke } from '../../framework';
import type { Params } from '../../ui/screen';

/** Attached to the visible navigation container; without one, the driver does nothing. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

function single(name: string, params?: Params): Action {
  ke.forgetPages();
  return CommonActions.reset({ index: 0, routes: [{ name, params }] });
}

ke.readPageInFront(() => openScreens().at(-1));

/** Controls the app's navigation container from anywhere. */
export const Nav = {
  reset: (name: string, params?: Params) => dispatch(single(name, params)),
  replace: (name: string, params?: Params) => dispatch(StackActions.replace(name, params)),
  push: (name: string, params?: Params) => dispatch(StackActions.push(name, params)),
  /** Returns to the open screen of that name, or opens a new one; works for tabs of nested navigators too. */
  navigate: (name: string, params?: Params) => dispatch(CommonActions.navigate(name, params, { pop: true })),
  pop: (_count?: number) => dispatch(CommonActions.goBack()),
  goBack: (count?: number) => dispatch(StackActions.pop(count)),
};

/** The keys of the open screens; the last one is visible. */
export const openScreens = (): string[] =>
  (navigationRef.isReady() && navigationRef.getRootState()?.routes.map(({ key }) => key)) || [];

export type Driver = typeof Nav;
type Action = Parameters<typeof navigationRef.dispatch>[0];

/** The part of a screen's navigation object that is used here. */
export interface Dispatching {
  dispatch(action: Action): void;
}

function move(navigation: Dispatching | undefined, action: Action): void {
  navigation?.dispatch(action);
  ke.send('PAGE_CHANGED');
}

function dispatch(action: Action): void {
  if (navigationRef.isReady()) move(navigationRef, action);
  ke.followUser();
}

export const navPush = (navigation: Dispatching | undefined, name: string, params?: Params): void =>
  move(navigation, StackActions.push(name, params));
export const navReplace = (navigation: Dispatching | undefined, name: string, params?: Params): void =>
  move(navigation, StackActions.replace(name, params));
export const navReset = (navigation: Dispatching | undefined, name: string, params?: Params): void =>
  move(navigation, single(name, params));

/** The same operations on a single screen's navigation object. */
export function driverOf(navigation: Dispatching): Driver {
  return {
    reset: (name, params) => navReset(navigation, name, params),
    replace: (name, params) => navReplace(navigation, name, params),
    push: (name, params) => navPush(navigation, name, params),
    navigate: (name, params) => move(navigation, CommonActions.navigate(name, params, { pop: true })),
    pop: () => move(navigation, CommonActions.goBack()),
    goBack: () => move(navigation, StackActions.pop()),
  };
}
