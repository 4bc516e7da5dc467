/** What a phone shows otherwise than a browser, or doesn't let its users reach. */
import type { Size } from './geometry';
import { type Box, contentOf, inside } from './Layout';
import { nameOf, pressedBy, type Screen, wordsOf } from './Screen';
import { addressOf, isPage, isScroller } from './view';

const round = ({ width, height }: Size): string => `${Math.round(width)} x ${Math.round(height)}`;

/** Grounds whose size is in per cent: React Native counts only what the padding of their parent leaves. */
function shrunkIn(screen: Screen, box: Box): string[] {
  const { view, parent } = box;
  const { position, width, height } = view.props;
  if (!parent || position !== 'absolute') return [];
  const room = inside(parent);
  const isNarrow = String(width).endsWith('%') && room.width < parent.width - 0.5;
  const isLow = String(height).endsWith('%') && room.height < parent.height - 0.5;
  if ((!isNarrow && !isLow) || !screen.partInSight(box)) return [];
  const picture = addressOf(view.props)?.split('/').at(-1) ?? 'The ground';
  return [`${picture} of ${nameOf(parent)} is smaller than in a browser: ${round(box)} of ${round(parent)}`];
}

const isWithin = (box: Box | undefined, outer: Box): boolean => !!box && (box === outer || isWithin(box.parent, outer));

function listAround({ parent }: Box): Box | undefined {
  if (!parent || !isScroller(parent.view)) return parent && listAround(parent);
  const { width, height } = contentOf(parent);
  return width > parent.width || height > parent.height ? parent : listAround(parent);
}

/** Dialogs and whatever else fills the window cover the page on purpose. */
function isBelowLayer(size: Size, box: Box, above: Box): boolean {
  if (isWithin(box, above)) return false;
  // Places are less precise than the size of the window.
  const isLayer = above.width > size.width - 0.5 && above.height > size.height - 0.5;
  return isLayer || (!!above.parent && isBelowLayer(size, box, above.parent));
}

/** Buttons of the page in front that a finger on their middle doesn't reach. */
function coveredIn(screen: Screen, box: Box): string[] {
  const place = screen.partInSight(box);
  // The ground that closes a panel has no name.
  if (!box.view.props.onClick || !wordsOf(box)) return [];
  if (!place) return box.width && box.height ? [] : [`${nameOf(box)} has no size to press`];
  const touched = screen.touched(place.x + place.width / 2, place.y + place.height / 2);
  if (touched && isBelowLayer(screen.device, box, touched.box)) return [];
  const pressed = touched && pressedBy(touched);
  // A card that is pressed itself may contain a button of the same name for screen readers.
  if (pressed && (isWithin(pressed.box, box) || isWithin(box, pressed.box))) return [];
  // Lists can be scrolled until nothing floats above the button.
  const list = listAround(box);
  if (list && (!screen.isInSight(box) || !isWithin(touched?.box, list))) return [];
  return [`${nameOf(box)} is covered by ${touched ? nameOf(touched.box) : 'nothing'}`];
}

/** The outermost page around a view. */
function pageOf(box: Box): Box | undefined {
  return (box.parent && pageOf(box.parent)) ?? (isPage(box.view) ? box : undefined);
}
export function flawsOf(screen: Screen): string[] {
  const boxes = screen.shown();
  const page = boxes.map(pageOf).findLast(Boolean);
  return boxes
    .filter((box) => pageOf(box) === page)
    .flatMap((box) => [...shrunkIn(screen, box), ...coveredIn(screen, box)]);
}
