/**
 * Refuses what the oldest web views of phones lack in the pages that the app opens there: those of games, of the editor for
 * long posts, of customer service and all others.
 */

import { pageIn, writtenPages } from './engines/pages';
import { lateInScripts } from './engines/scripts';
import { lateInStyles } from './engines/styles';

const OLDEST = { webview_android: 80, webview_ios: 15.1 };

const pages = [pageIn('server/games'), ...writtenPages('server'), ...writtenPages('src')];
const late = pages.flatMap(({ scripts, styles }) => [
  ...lateInScripts(OLDEST, scripts),
  ...styles.flatMap((style) => lateInStyles(OLDEST, style)),
]);
if (late.length) {
  console.error(late.join('\n'));
  process.exit(1);
}
