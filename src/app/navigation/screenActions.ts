import { useNavigation } from '@react-navigation/native';
import { useMemo } from 'react';
import { G } from '../../framework';
import { type Dispatching, driverOf } from './driver';
import type { ModuleMgr, NavigationOptions } from './ModuleMgr';

type Open = ModuleMgr['push'];
export interface ModuleAction extends Record<'show' | 'replace' | 'push' | 'navigate' | 'reset', Open> {
  pop(): void;
  goBack(): void;
}

/** The registry's operations on a screen's own navigation object, which may belong to a nested navigator. */
function createAction(navigation: Dispatching): ModuleAction {
  const driver = driverOf(navigation);
  const open =
    (move: 'replace' | 'push' | 'navigate' | 'reset'): Open =>
    (name, ...[options]) =>
      G.moduleMgr.open(move, name, options as NavigationOptions, driver);
  return {
    show: open('replace'),
    replace: open('replace'),
    push: open('push'),
    navigate: open('navigate'),
    reset: open('reset'),
    pop: driver.pop,
    goBack: driver.goBack,
  };
}

export function useAction(): ModuleAction {
  const navigation = useNavigation();
  return useMemo(() => createAction(navigation as unknown as Dispatching), [navigation]);
}
export const useGoBack = (): (() => void) => useNavigation().goBack;
