import { screen } from '../../framework/rx';

/** The minimum height at which the app is laid out: lower windows are scaled down. */
const LOWEST = 620;

/** The distance between the left edges of the window and the app. */
let edge = 0;

/** Makes touch positions relative to the app, which knows nothing of the margins beside it. */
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
 * Sizes are calculated once at the start, for an upright phone. In a window that has become narrower or is in
 * landscape, everything is scaled down; in a wide one the app keeps its width and is centred.
 */
export function fitWindow(): void {
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]');
  const upright = viewport?.content ?? '';
  const isColumn = screen.width < Math.min(innerWidth, innerHeight);
  const draw = (): void => {
    // An on-screen keyboard makes a window lower, but not wider.
    const isWide = innerWidth > screen.width && (isColumn || innerWidth > innerHeight);
    const height = Math.min(screen.height, Math.max(LOWEST, innerHeight));
    // Phones lay out the page at the width in this tag, and touches match it. Other browsers ignore it, so they use
    // zoom.
    if (viewport) viewport.content = isWide ? `width=${Math.round((height * innerWidth) / innerHeight)}` : upright;
    // Makes fixed elements relative to the app as well.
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
  // Skipped on an upright phone, where it would cause a second layout.
  if (innerWidth > screen.width) draw();
}
