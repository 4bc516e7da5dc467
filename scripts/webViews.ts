/**
 * Refuses what the oldest web views of phones lack in the pages that the app opens there: those of games, of the editor for
 * long posts, of customer service and all others.
 */

import { pageIn, writtenPages } from './engines/pages';
import { lateInScripts } from './engines/scripts';
import { lateInStyles } from './engines/styles';
import { WEB_VIEWS } from './engines/webViews';

const pages = [pageIn('server/games'), ...writtenPages('server'), ...writtenPages('src')];
const late = pages.flatMap(({ scripts, styles }) => [
  ...lateInScripts(WEB_VIEWS, scripts),
  ...styles.flatMap((style) => lateInStyles(WEB_VIEWS, style)),
]);
if (late.length) {
  console.error(late.join('\n'));
  process.exit(1);
}
