import { createContext, type ReactNode, useContext } from 'react';
import { G, type ke } from '../../../framework';
import { useData } from '../../../framework/rx';
import { appStores } from '../../../model/shared/appStores';

const { user, circle, edit, voice } = appStores;

const merged = (given: object) => ({
  ...given,
  ...user.state.data,
  ...user.actions,
  ...(G.messageStore && { ...G.messageStore.state.data, ...G.messageStore.actions }),
  ...circle.state.data,
  ...circle.actions,
  ...edit.state.data,
  ...edit.actions,
  ...voice.state.data,
  ...voice.actions,
});
type AppData = ReturnType<typeof merged>;

const AppContext = createContext<AppData | undefined>(undefined);

/**
 * All shared state in one object, for screens from outside the app's code. They render again after every change; the
 * app's own screens use only the store that they need (`appStores`).
 */
export function AppContextProvider({ value, children }: { value: object; children: ReactNode }): ReactNode {
  useData(user.state);
  useData(G.messageStore?.state as ke.Emitter | undefined);
  useData(circle.state);
  useData(edit.state);
  useData(voice.state);
  return <AppContext value={merged(value)}>{children}</AppContext>;
}

export const useAppContext = (): AppData => useContext(AppContext) ?? merged({});
