import { UIManager } from 'react-native-web';

type Take = (x: number, y: number, width: number, height: number, left: number, top: number) => void;

let told: (() => void)[] = [];
function notifyAll(): void {
  const due = told;
  told = [];
  for (const tell of due) tell();
}

/** Relative to the app, which has margins in a wide window. */
function placeOf(node: HTMLElement): { left: number; top: number } {
  const { left, top } = node.getBoundingClientRect();
  return { left: left - document.body.getBoundingClientRect().left, top };
}

/**
 * Reports the sizes of all views that were measured in one turn together in the next. The toolkit measures and reports
 * one by one: every state change in between would cause another layout of the whole page.
 */
function measure(node: HTMLElement, take: Take): void {
  const parent = node.parentElement;
  // Covered pages have no size in a browser. Phones don't report that; if it were reported here, every page would
  // render again when it is covered and when it returns.
  if (!parent || !node.getClientRects().length) return;
  const { left, top } = placeOf(node);
  const { offsetWidth, offsetHeight } = node;
  const x = node.offsetLeft + parent.clientLeft - parent.scrollLeft;
  const y = node.offsetTop + parent.clientTop - parent.scrollTop;
  if (!told.length) setTimeout(notifyAll);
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
