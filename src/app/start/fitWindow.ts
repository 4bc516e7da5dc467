import { screen } from '../../framework/rx';

/** Lengths are worked out once, as the app starts: in a window that is narrower by now everything is drawn smaller. */
export function fitWindow(): void {
  addEventListener('resize', () => {
    const scale = innerWidth / screen.width;
    document.documentElement.style.zoom = scale < 1 ? String(scale) : '';
  });
}
