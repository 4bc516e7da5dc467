import { screen } from '../../framework/rx';

/** As much of its height as the app needs: on a phone on its side its letters would else be too small to read. */
const LOWEST = 620;

/** How far from the window's left edge the app begins. */
let edge = 0;

/** The app knows nothing of the room beside it: for it a touch is as far right as it is in the app. */
function countFromEdge({ prototype }: { prototype: object }): void {
  const pageX = Object.getOwnPropertyDescriptor(prototype, 'pageX')?.get;
  if (!pageX) return;
  Object.defineProperty(prototype, 'pageX', {
    get(this: object) {
      return pageX.call(this) - edge;
    },
  });
}

/**
 * Lengths are worked out once, as the app starts, for a phone that stands upright. In a window that is narrower by now,
 * or lies on its side, everything is drawn smaller; in a wide one the app keeps its width, and stands in the middle.
 */
export function fitWindow(): void {
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]');
  const upright = viewport?.content ?? '';
  const isColumn = screen.width < Math.min(innerWidth, innerHeight);
  const draw = (): void => {
    // A keyboard makes a window lower, but not wider.
    const isWide = innerWidth > screen.width && (isColumn || innerWidth > innerHeight);
    const height = Math.min(screen.height, Math.max(LOWEST, innerHeight));
    // A phone lays its page out as wide as this says, and touches fit to it. Other windows don't know it: they zoom.
    if (viewport) viewport.content = isWide ? `width=${Math.round((height * innerWidth) / innerHeight)}` : upright;
    // What is fixed stays in it, too.
    Object.assign(
      document.body.style,
      isWide
        ? { width: `${screen.width}px`, margin: '0 auto', contain: 'layout' }
        : { width: '', margin: '', contain: '' },
    );
    const scale = isWide ? innerHeight / height : innerWidth / screen.width;
    document.documentElement.style.zoom = scale < 0.99 ? String(scale) : '';
    edge = document.body.getBoundingClientRect().left;
  };
  countFromEdge(MouseEvent);
  if (typeof Touch !== 'undefined') countFromEdge(Touch);
  addEventListener('resize', draw);
  // An upright phone starts without it: the browser would lay the page out once more.
  if (innerWidth > screen.width) draw();
}
