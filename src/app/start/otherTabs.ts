import { G } from '../../framework';

/**
 * All tabs of a browser share its storage. When a logout in another tab removes the login token, this one starts again,
 * with whatever login there is by then.
 */
export function followOtherTabs(): void {
  window.addEventListener('storage', ({ key, newValue }) => {
    if (key?.endsWith(G.CommCacheKey.TOKEN) && newValue === null) location.reload();
  });
}
