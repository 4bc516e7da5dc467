import { UIManager } from 'react-native-web';

type Take = (x: number, y: number, width: number, height: number, left: number, top: number) => void;

let told: (() => void)[] = [];
function tellAll(): void {
  const due = told;
  told = [];
  for (const tell of due) tell();
}

/** In the app, which in a wide window has room at its sides. */
function placeOf(node: HTMLElement): { left: number; top: number } {
  const { left, top } = node.getBoundingClientRect();
  return { left: left - document.body.getBoundingClientRect().left, top };
}

/**
 * All views that are measured within one turn hear their sizes together, in the next. The toolkit measures and tells one
 * after the other: each that draws something upon it would have the whole page laid out anew for the next.
 */
function measure(node: HTMLElement, take: Take): void {
  const parent = node.parentElement;
  // A page behind another one has no size in a browser. Phones tell nobody of that: else every page would draw itself
  // anew as it is covered, and once more as it comes back.
  if (!parent || !node.getClientRects().length) return;
  const { left, top } = placeOf(node);
  const { offsetWidth, offsetHeight } = node;
  const x = node.offsetLeft + parent.clientLeft - parent.scrollLeft;
  const y = node.offsetTop + parent.clientTop - parent.scrollTop;
  if (!told.length) setTimeout(tellAll);
  told.push(() => {
    if (node.isConnected) take(x, y, offsetWidth, offsetHeight, left, top);
  });
}

function measureInWindow(node: HTMLElement, take: (left: number, top: number, width: number, height: number) => void) {
  const { left, top } = placeOf(node);
  const { offsetWidth, offsetHeight } = node;
  setTimeout(() => take(left, top, offsetWidth, offsetHeight));
}
Object.assign(UIManager, { measure, measureInWindow });
