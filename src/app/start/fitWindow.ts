import { screen } from '../../framework/rx';

/**
 * Lengths are worked out once, as the app starts, for a phone that stands upright. In a window that is narrower by now,
 * or lies on its side, everything is drawn smaller; in a wide one the app keeps its width.
 */
export function fitWindow(): void {
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]');
  const upright = viewport?.content ?? '';
  const isColumn = screen.width < Math.min(innerWidth, innerHeight);
  const draw = (): void => {
    // A keyboard makes a window lower, but not wider.
    const isWide = innerWidth > screen.width && (isColumn || innerWidth > innerHeight);
    // A phone lays its page out as wide as this says, and touches fit to it. Other windows don't know it: they zoom.
    if (viewport)
      viewport.content = isWide ? `width=${Math.round((screen.height * innerWidth) / innerHeight)}` : upright;
    // What is fixed stays in it, too.
    Object.assign(
      document.body.style,
      isWide ? { width: `${screen.width}px`, contain: 'layout' } : { width: '', contain: '' },
    );
    const scale = isWide ? innerHeight / screen.height : innerWidth / screen.width;
    document.documentElement.style.zoom = scale < 0.99 ? String(scale) : '';
  };
  addEventListener('resize', draw);
  // An upright phone starts without it: the browser would lay the page out once more.
  if (innerWidth > screen.width) draw();
}
