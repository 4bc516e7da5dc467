import { type MouseEvent, type ReactNode, type Ref, useContext, useMemo } from 'react';
import * as toolkit from 'react-native-web';
import createHost from 'react-native-web/dist/exports/createElement';
import InText from 'react-native-web/dist/exports/Text/TextAncestorContext';
import * as forwarded from 'react-native-web/dist/modules/forwardedProps';
import useElementLayout from 'react-native-web/dist/modules/useElementLayout';
import useResponderEvents from 'react-native-web/dist/modules/useResponderEvents';
import { baseStyles as base } from './baseStyles';
import { wholeDot, wholeLine } from './wholePoints';

/**
 * Most views and texts are static. The toolkit gives every one of them touch handling, measurement and methods, by a
 * dozen hooks and up to three more elements, which made pages a fifth slower on slow phones. Here only components that
 * use these features get them.
 */

type Props = Readonly<Record<string, unknown>>;
type Node = HTMLElement & Partial<Pick<toolkit.HostInstance, 'measure' | 'measureLayout' | 'measureInWindow'>>;

/** Props of a view that are passed to its element. */
const FORWARDED: Props = Object.assign(
  { onScroll: true, onWheel: true, pointerEvents: true },
  ...Object.values(forwarded),
);
const IS_TOUCH = /Responder/;

/** The element of a view that has touch handlers, is measured or has a ref. */
class Host {
  current: Node | null = null;
  constructor(private readonly ref: Ref<Node>) {}
  readonly attach = (node: Node | null): void => {
    this.current = node;
    if (node) addMethods(node);
    if (typeof this.ref === 'function') this.ref(node);
    else if (this.ref) this.ref.current = node;
  };
}
function addMethods(node: Node): void {
  const { UIManager } = toolkit as unknown as { UIManager: Record<string, (...args: unknown[]) => void> };
  node.measure = (take) => UIManager.measure?.(node, take);
  node.measureInWindow = (take) => UIManager.measureInWindow?.(node, take);
  node.measureLayout = (other, take, fail) => UIManager.measureLayout?.(node, other, fail, take);
}
/** Renders nothing: as a separate component it can add and remove listeners without replacing the element. */
function Attached({ host, onLayout, touches }: { host: Host; onLayout: unknown; touches: Props }): null {
  useElementLayout(host, onLayout);
  useResponderEvents(host, touches);
  return null;
}

const NONE: Props = {};
function useElement(tag: string, { onLayout, ...props }: Props, ref: Ref<Node>, style: unknown): ReactNode {
  const own: Record<string, unknown> = {};
  let touches: Props | undefined;
  for (const name in props) {
    if (FORWARDED[name]) own[name] = props[name];
    else if (props[name] && IS_TOUCH.test(name)) touches = { ...touches, [name]: props[name] };
  }
  const isAttached = !!onLayout || !!touches;
  const host = useMemo(() => (isAttached || ref ? new Host(ref) : undefined), [isAttached, ref]);
  Object.assign(own, { style, ref: host?.attach });
  let element = createHost<{ style?: { pointerEvents?: string } }>(tag, own);
  // CSS has no "box-none" (touches beside the children reach what lies below); the toolkit's style sheet has a rule for
  // it.
  if (element.props.style?.pointerEvents === 'box-none')
    element = createHost(tag, { ...own, pointerEvents: 'box-none' });
  if (!host || !isAttached) return element;
  return (
    <>
      {element}
      <Attached host={host} onLayout={onLayout} touches={touches ?? NONE} />
    </>
  );
}

function View(props: Props, ref: Ref<Node>): ReactNode {
  return useElement('div', props, ref, [
    base.view$raw,
    useContext(InText) && base.viewInText,
    props.style,
    wholeDot(props.style),
  ]);
}

const isPlain = (child: unknown): boolean => (Array.isArray(child) ? child.every(isPlain) : typeof child !== 'object');

function Text({ numberOfLines: lines, selectable, onPress, children, ...props }: Props, ref: Ref<Node>): ReactNode {
  const isInText = useContext(InText);
  const style = [
    isInText ? base.textInText$raw : base.text$raw,
    lines === 1 && base.oneLine,
    Number(lines) > 1 && [base.fewLines, { WebkitLineClamp: lines }],
    props.style,
    wholeLine(props.style),
    selectable !== undefined && (selectable ? base.selectable : base.notSelectable),
    !!onPress && base.pressable,
  ];
  const press = (event: MouseEvent): void => {
    event.stopPropagation();
    (onPress as (event: MouseEvent) => void)(event);
  };
  const own = {
    ...(onPress ? { onClick: press } : {}),
    ...props,
    children: isInText || isPlain(children) ? children : <InText value={true}>{children as ReactNode}</InText>,
  };
  return useElement(isInText ? 'span' : 'div', own, ref, style);
}

Object.assign(toolkit.View, { render: View });
Object.assign(toolkit.Text, { render: Text });
