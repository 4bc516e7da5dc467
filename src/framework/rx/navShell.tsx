import { type ComponentType, type ReactNode, useEffect } from 'react';

type Params = Record<string, unknown>;
const kept = new Map<number, Params>();
let lastId = 0;

/** Parameters that can't travel in the navigation state: functions, controllers. */
export const navParamsStore = {
  add(params: Params): number {
    kept.set(++lastId, params);
    return lastId;
  },
  /** What was stored, where the parameters only name it. */
  resolve: (params: Params = {}): Params => kept.get(Number(params.$paramsId)) ?? params,
};

interface ScreenProps {
  route: { name: string; params?: Params };
}

/** Puts the stored parameters in the place of their id, and forgets them with the screen. */
export function CNavPageShell<Props extends ScreenProps>({
  Screen,
  ...props
}: { Screen: ComponentType<Props> } & Props): ReactNode {
  const { route } = props;
  const id = Number(route.params?.$paramsId);
  useEffect(() => () => void kept.delete(id), [id]);
  const Page = Screen as ComponentType<ScreenProps>;
  return <Page {...props} route={{ ...route, params: navParamsStore.resolve(route.params) }} />;
}
