import { type HostComponent, NativeComponentRegistry } from 'react-native';

/** A view that the phone's own application draws; its attributes stand here, since nobody else describes them to React. */
export function nativeView<Props extends object>(
  name: string,
  attributes: readonly (keyof Props & string)[],
  /** What it tells, by the properties that hear it. */
  events: readonly (keyof Props & string)[] = [],
): HostComponent<Props> {
  const valid = Object.fromEntries([...attributes, ...events].map((attribute) => [attribute, true as const]));
  return NativeComponentRegistry.get<Props>(name, () => ({
    uiViewClassName: name,
    validAttributes: valid,
    directEventTypes: Object.fromEntries(
      events.map((event) => [event.replace(/^on/, 'top'), { registrationName: event }]),
    ),
  }));
}
