import { type ReactNode, type Ref, type RefObject, useMemo, useRef } from 'react';
import type { StyleProp, TextStyle, ViewProps } from 'react-native-web';
import StyleSheet from 'react-native-web/dist/exports/StyleSheet';
import AccessibilityUtil from 'react-native-web/dist/modules/AccessibilityUtil';
import createDOMProps from 'react-native-web/dist/modules/createDOMProps';
import * as forwarded from 'react-native-web/dist/modules/forwardedProps';
import mergeRefs from 'react-native-web/dist/modules/mergeRefs';
import useElementLayout from 'react-native-web/dist/modules/useElementLayout';
import usePlatformMethods from 'react-native-web/dist/modules/usePlatformMethods';
import useResponderEvents from 'react-native-web/dist/modules/useResponderEvents';

type Look = ReturnType<typeof StyleSheet>;
/** The styles of the toolkit under the element's own; the same list each time, since looks are kept by it. */
export type Ground = readonly (object | undefined)[];

const { passing } = StyleSheet.create({ passing: { pointerEvents: 'box-none' } });
function resolve(ground: Ground, style: unknown): Look {
  const own = [...ground, style as object];
  const look = StyleSheet(own) as [string, { pointerEvents?: string }?];
  // A browser has no word for "touches beside my children reach what lies below"; the style sheet has a rule.
  return look[1]?.pointerEvents === 'box-none' ? StyleSheet([...own, passing]) : look;
}

const looks = new WeakMap<Ground, WeakMap<object, Look>>();
/** Most styles are constants: each is worked out once. */
function lookOf(ground: Ground, style: unknown): Look {
  if (!style || typeof style !== 'object' || Array.isArray(style)) return resolve(ground, style);
  let known = looks.get(ground);
  if (!known) {
    known = new WeakMap();
    looks.set(ground, known);
  }
  let look = known.get(style);
  if (!look) {
    look = resolve(ground, style);
    known.set(style, look);
  }
  return look;
}

type Props = Record<string, unknown>;
type Names = Readonly<Record<string, true>>;
const named = (names: readonly string[]): Names => Object.fromEntries(names.map((name) => [name, true]));

/** Properties that reach the element, each in its own way. */
const PASSED: Names = Object.assign(named(['onScroll', 'onWheel', 'pointerEvents']), ...Object.values(forwarded));
const KINDS = ['Move', 'Scroll', 'SelectionChange', 'Start'].map((kind) => `on${kind}ShouldSetResponder`);
const STEPS = ['End', 'Grant', 'Move', 'Reject', 'Release', 'Start', 'Terminate', 'TerminationRequest'];
const GESTURES = named([
  ...KINDS,
  ...KINDS.map((kind) => `${kind}Capture`),
  ...STEPS.map((step) => `onResponder${step}`),
]);

function pick(props: Props, names: Names): Props | undefined {
  let picked: Props | undefined;
  for (const name in props) {
    if (!names[name] || props[name] === undefined) continue;
    picked ??= {};
    picked[name] = props[name];
  }
  return picked;
}

type Host = RefObject<HTMLElement | null>;
function Measured({ host, onLayout }: { host: Host; onLayout: ViewProps['onLayout'] }): null {
  useElementLayout(host, onLayout);
  return null;
}
function Touched({ host, gestures }: { host: Host; gestures: Props }): null {
  useResponderEvents(host, gestures);
  return null;
}

export interface ElementProps {
  ref?: Ref<unknown>;
  style?: StyleProp<TextStyle>;
  children?: ReactNode;
  onLayout?: ViewProps['onLayout'];
  dir?: 'auto';
}

/**
 * The element of a view or a text. A page is made of hundreds. The toolkit prepares each for being measured, touched and
 * described; here only one that asks for it pays for it.
 */
export function useElement(
  kind: 'div' | 'span',
  ground: Ground,
  { ref, style, children, onLayout, dir, ...props }: ElementProps,
): ReactNode {
  const host = useRef<HTMLElement>(null);
  const measures = usePlatformMethods({});
  const hold = useMemo(() => (ref ? mergeRefs(host, measures, ref) : host) as Ref<never>, [ref, measures]);
  const passed = pick(props as Props, PASSED);
  const gestures = pick(props as Props, GESTURES);

  const Element = (passed && AccessibilityUtil.propsToAccessibilityComponent(passed)) ?? kind;
  const [look, own] = lookOf(ground, style);
  const given = passed && createDOMProps(Element, passed);
  const className = given?.className ? `${look} ${given.className}` : look;
  const element = (
    <Element {...given} ref={hold} dir={dir} className={className} style={own}>
      {children}
    </Element>
  );
  if (!onLayout && !gestures) return element;
  return (
    <>
      {element}
      {onLayout && <Measured host={host} onLayout={onLayout} />}
      {gestures && <Touched host={host} gestures={gestures} />}
    </>
  );
}
