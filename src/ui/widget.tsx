import { type ComponentType, lazy, type ReactNode, useEffect, useState } from 'react';
import { ke } from '../framework';

const AGAIN_MS = 3000;
type AnyComponent = ComponentType<Record<string, unknown>>;

interface Late {
  bring: () => Promise<AnyComponent>;
  Comp?: AnyComponent;
}
/** Stands for a component whose code did not come: the screen around it shows without it until it does. */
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

const standIn =
  (late: Late): AnyComponent =>
  (given) => <LateComer late={late} given={given} />;

/** A component for whoever shows it elsewhere: its code comes when it first appears, not with the app. */
export const widget = <Module extends object, Name extends keyof Module>(
  load: () => Promise<Module>,
  name: Name,
): Module[Name] => {
  const bring = async () => (await load())[name] as AnyComponent;
  return lazy(async () => ({
    default: await bring().catch(() => standIn({ bring })),
  })) as Module[Name];
};
