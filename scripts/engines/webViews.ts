import { FEATURES, lateIn, partsOf } from './features';

/** The oldest web views of phones in which the app's pages have to work. */
export const WEB_VIEWS = { webview_android: 80, webview_ios: 15.1 };

/** A script that takes away from a newer browser what these lack. */
export function growOld(): string {
  const late = [FEATURES.api, FEATURES.javascript.builtins].flatMap(partsOf).flatMap(([type, owner]) => {
    if (lateIn(WEB_VIEWS, owner)) return [[type]];
    return partsOf(owner).flatMap(([name, feature]) =>
      lateIn(WEB_VIEWS, feature) ? [[type, ...name.split('_')]] : [],
    );
  });
  return `for (const [type, name, isStatic] of ${JSON.stringify(late)}) {
    const owner = globalThis[type];
    if (!name) delete globalThis[type];
    if (!isStatic) delete owner?.prototype?.[name];
    delete owner?.[name];
  }`;
}
