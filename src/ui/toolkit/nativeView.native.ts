import { type HostComponent, NativeComponentRegistry, type ViewProps } from 'react-native';
import type { NativeViews } from '../../host/nativeSide';

/** A native view; React needs the description of its attributes from here. */
export function nativeView<Name extends keyof NativeViews>(
  name: Name,
  attributes: readonly (keyof NativeViews[Name] & string)[],
  /** The names of its event handlers. */
  events: readonly (keyof NativeViews[Name] & string)[] = [],
): HostComponent<NativeViews[Name] & ViewProps> {
  const valid = Object.fromEntries([...attributes, ...events].map((attribute) => [attribute, true as const]));
  return NativeComponentRegistry.get<NativeViews[Name] & ViewProps>(name, () => ({
    uiViewClassName: name,
    validAttributes: valid,
    directEventTypes: Object.fromEntries(
      events.map((event) => [event.replace(/^on/, 'top'), { registrationName: event }]),
    ),
  }));
}
