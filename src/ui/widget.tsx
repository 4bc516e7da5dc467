import { type ComponentType, lazy, type ReactNode, useEffect, useState } from 'react';
import { ke } from '../framework';
import { loadChunk } from './loadChunk';

const AGAIN_MS = 3000;
type AnyComponent = ComponentType<Record<string, unknown>>;

interface Late {
  bring: () => Promise<AnyComponent>;
  Comp?: AnyComponent;
}
/** Stands for a component whose code failed to load: the screen works without it until a retry succeeds. */
function LateComer({ late, given }: { late: Late; given: object }): ReactNode {
  const [Comp, show] = useState(() => late.Comp);
  useEffect(() => {
    if (Comp) return;
    const take = (come: AnyComponent): void => {
      late.Comp = come;
      show(() => come);
    };
    const clock = ke.setInterval(() => void late.bring().then(take, () => {}), AGAIN_MS);
    return () => ke.clearInterval(clock);
  }, [late, Comp]);
  return Comp ? <Comp {...given} /> : null;
}

const placeholder =
  (late: Late): AnyComponent =>
  (given) => <LateComer late={late} given={given} />;

/** Renders at once if the code is already loaded; otherwise the screen around it waits. */
function Widget({ late, Coming, given }: { late: Late; Coming: AnyComponent; given: object }): ReactNode {
  const [Comp] = useState(() => late.Comp ?? Coming);
  return <Comp {...given} />;
}
const drawn =
  (late: Late, Coming: AnyComponent): AnyComponent =>
  (given) => <Widget late={late} Coming={Coming} given={given} />;

const known = new WeakMap<object, () => Promise<unknown>>();

/** Exports a component to other features: its code is loaded when it is first rendered, not at the start. */
export const widget = <Module extends object, Name extends keyof Module>(
  load: () => Promise<Module>,
  name: Name,
): Module[Name] => {
  const late: Late = {
    async bring() {
      late.Comp = (await loadChunk(load))[name] as AnyComponent;
      return late.Comp;
    },
  };
  const Comp = drawn(
    late,
    lazy(async () => ({ default: await late.bring().catch(() => placeholder(late)) })),
  );
  known.set(Comp, late.bring);
  return Comp as Module[Name];
};

/** Loads the code of a widget in advance, so that its first appearance isn't delayed. */
export const loadWidget = (given: object | undefined): void => {
  if (given)
    known
      .get(given)?.()
      .catch(() => {});
};
