/** What a phone makes of the views: it creates only those that draw something or hear touches. */
import type { Platform } from '../../../scripts/phoneBundle';
import type { Box } from './Layout';
import type { Screen } from './Screen';
import { BORDERS } from './styles';
import { isAway, isModal, isPage, isPager, isText, isVisible, type View } from './view';

/** A created view. The children of those that aren't created move up. */
export interface Created {
  box: Box;
  /** In the created parent. */
  x: number;
  y: number;
  kids: Created[];
}

const EVENTS =
  `Click ClickCapture MoveShouldSetResponder MoveShouldSetResponderCapture PointerDown PointerEnter PointerLeave
  PointerMove PointerOut PointerOver PointerUp ResponderEnd ResponderGrant ResponderMove ResponderReject ResponderRelease
  ResponderStart ResponderTerminate ResponderTerminationRequest ShouldBlockNativeResponder StartShouldSetResponder
  StartShouldSetResponderCapture TouchCancel TouchEnd TouchMove TouchStart`
    .split(/\s+/)
    .map((name) => `on${name}`);
const isFull = (list: unknown): boolean => Array.isArray(list) && list.length > 0;

/** Whether a view is created, and whether it also keeps its children (components/view/ViewShadowNode.cpp). */
function rankOf(view: View, platform: Platform): 'none' | 'ground' | 'parent' {
  const { name, props } = view;
  const isAndroid = platform === 'android';
  // Android's texts hold no views, and cut off none of those among their words (components/text/ParagraphShadowNode.h).
  if (isAndroid && isText(view)) return 'ground';
  const isParent =
    name !== 'RCTView' ||
    props.collapsable === false ||
    ['none', 'box-only'].includes(String(props.pointerEvents)) ||
    (props.opacity ?? 1) !== 1 ||
    isFull(props.transform) ||
    (typeof props.zIndex === 'number' && props.position !== 'static') ||
    props.display === 'none' ||
    !['visible', undefined, null].includes(props.overflow as string) ||
    !['auto', undefined, null].includes(props.importantForAccessibility as string) ||
    isVisible(props.shadowColor) ||
    isFull(props.filter) ||
    !!(props.nativeID || props.accessible || props.accessibilityElementsHidden || props.accessibilityViewIsModal) ||
    !!(props.removeClippedSubviews || props.mixBlendMode || props.isolation === 'isolate') ||
    (isAndroid && !!props.elevation) ||
    EVENTS.some((event) => props[event]);
  if (isParent) return 'parent';
  const isGround =
    isVisible(props.backgroundColor) ||
    BORDERS.some((border) => typeof props[border] === 'number') ||
    isFull(props.boxShadow) ||
    isFull(props.experimental_backgroundImage) ||
    !!props.testID ||
    Number(props.outlineWidth) > 0 ||
    (isAndroid && !!(props.nativeBackgroundAndroid || props.nativeForegroundAndroid || props.focusable));
  return isGround ? 'ground' : 'none';
}

/** The created views of each window, lowest first: the app's, and those of its modals. */
export function windowsOf({ root, device, propsOf }: Screen): Created[][] {
  const modals: Box[] = [];
  /** In the order of React Native's mounting/internal/sliceChildShadowNodeViewPairs.cpp. */
  const createIn = (parent: Box): Created[] => {
    const list: (Created & { order: number })[] = [];
    const add = (box: Box, left: number, top: number, start: { at: number }): void => {
      for (const [index, kid] of box.kids.entries()) {
        const { view } = kid;
        const { props } = view;
        if (isModal(view)) modals.push(kid);
        if (isModal(view) || (isPage(view) && isAway(view, propsOf(kid))) || props.display === 'none') continue;
        if (isPager(box.view) && index !== box.page) continue;
        const [x, y] = [left + kid.x, top + kid.y];
        const rank = rankOf(view, device.platform);
        const isStatic = props.position === 'static';
        if (rank !== 'none') {
          const order = isStatic ? 0 : Number(props.zIndex ?? 0);
          const created = { box: kid, x, y, order, kids: rank === 'parent' ? createIn(kid) : [] };
          if (isStatic) list.splice(start.at++, 0, created);
          else list.push(created);
        }
        if (rank !== 'parent') add(kid, x, y, isStatic ? start : { at: list.length });
      }
    };
    add(parent, 0, 0, { at: 0 });
    return list.sort((one, other) => one.order - other.order);
  };
  const windows = [createIn(root)];
  // Modals within modals join the list meanwhile.
  for (const modal of modals) windows.push(createIn(modal));
  return windows;
}
