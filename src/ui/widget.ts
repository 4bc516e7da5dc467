import { type ComponentType, lazy } from 'react';

/** A component for whoever shows it elsewhere: its code comes when it first appears, not with the app. */
export const widget = <Module extends object, Name extends keyof Module>(
  load: () => Promise<Module>,
  name: Name,
): Module[Name] => lazy(async () => ({ default: (await load())[name] as ComponentType })) as Module[Name];
