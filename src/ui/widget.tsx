import { type ComponentType, lazy, type ReactNode, useEffect, useState } from 'react';
import { ke } from '../framework';
import { loadChunk } from '../host/loadChunk';
import { ReplacedCode } from '../host/ReplacedCode';
import { hasJustRestarted } from './device/restart';
import { explainMissingCode, startAnewFor } from './missingCode';

const AGAIN_MS = 3000;
type AnyComponent = ComponentType<Record<string, unknown>>;

interface Late {
  bring: () => Promise<AnyComponent>;
  Comp?: AnyComponent;
  /** Shown with the same properties while the code can't be loaded. */
  Instead?: AnyComponent;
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
    const miss = async (error: unknown): Promise<void> => {
      // Other errors pass, and the screen works meanwhile if something is shown instead.
      if (error instanceof ReplacedCode && !late.Instead && !(await hasJustRestarted())) startAnewFor(late, error);
    };
    const clock = ke.setInterval(() => void late.bring().then(take, miss), AGAIN_MS);
    return () => ke.clearInterval(clock);
  }, [late, Comp]);
  const Shown = Comp ?? late.Instead;
  return Shown ? <Shown {...given} /> : null;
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

const known = new WeakMap<object, Late>();

/** A component whose code is loaded when it is first rendered, not at the start. */
export const widget = <Module extends object, Name extends keyof Module>(
  load: () => Promise<Module>,
  name: Name,
  Instead?: Module[Name],
): Module[Name] => {
  const late: Late = {
    Instead: Instead as AnyComponent | undefined,
    async bring() {
      late.Comp = (await loadChunk(load))[name] as AnyComponent;
      return late.Comp;
    },
  };
  const Comp = drawn(
    late,
    lazy(async () => ({ default: await late.bring().catch(() => placeholder(late)) })),
  );
  known.set(Comp, late);
  return Comp as Module[Name];
};

/** Loads the code of a widget in advance, so that its first appearance isn't delayed. */
export const loadWidget = (given: object | undefined): void => {
  if (given)
    known
      .get(given)
      ?.bring()
      .catch(() => {});
};

/** Opens something that consists of one component; if that is a widget, its code is loaded before. */
export function whenLoaded(Comp: object | undefined, open: () => void): void {
  const late = Comp && known.get(Comp);
  if (!late || late.Comp) return open();
  ke.waitToSee<unknown>(
    (...answered) => void late.bring().then(...answered),
    open,
    (error) => explainMissingCode(late, error),
  );
}
