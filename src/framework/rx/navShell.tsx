import { type ComponentType, type ReactNode, useEffect } from 'react';
import { OwnLayers } from './ground';

type Params = Record<string, unknown>;
const kept = new Map<number, Params>();
let lastId = 0;

/** Parameters that can't be part of the navigation state: functions, controllers. */
export const navParamsStore = {
  add(params: Params): number {
    kept.set(++lastId, params);
    return lastId;
  },
  /** The stored parameters, if the given ones only refer to them. */
  resolve: (params: Params = {}): Params => kept.get(Number(params.$paramsId)) ?? params,
};

interface ScreenProps {
  route: { name: string; params?: Params };
}

/** Replaces the id by the stored parameters, and removes them when the screen closes. */
export function CNavPageShell<Props extends ScreenProps>({
  Screen,
  ...props
}: { Screen: ComponentType<Props> } & Props): ReactNode {
  const { route } = props;
  const id = Number(route.params?.$paramsId);
  useEffect(() => () => void kept.delete(id), [id]);
  const Page = Screen as ComponentType<ScreenProps>;
  return (
    <OwnLayers>
      <Page {...props} route={{ ...route, params: navParamsStore.resolve(route.params) }} />
    </OwnLayers>
  );
}
