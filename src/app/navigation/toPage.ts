import { G, ke } from '../../framework';
import { openUser } from '../../ui';
import type { Events } from '../events';
import { Nav } from './driver';

interface PageData {
  accountId?: number | string;
  tab?: Events['SQUARE_TAB'];
  gambitList?: unknown;
  shareTitle?: string;
  shareImage?: string;
  shareURL?: string;
  [field: string]: unknown;
}

/** Pages that need more than a name when a web page opens them. */
const PAGES: Readonly<Record<string, (data: PageData) => void>> = {
  Visitor: (data) => openUser(data),
  Square(data) {
    ke.send('SQUARE_TAB', data.tab);
    Nav.navigate('Square', data);
  },
  Publish: ({ gambitList }) =>
    Nav.navigate('Publish', { type: 'image', content: '', resumeData: { topic: gambitList }, from: 'Tab' }),
  Share({ shareTitle, shareImage, shareURL }) {
    // Or it would count for the post whose link was copied last.
    G.bizInfoCtrl.setData({ systemShareData: null });
    G.SystemShareUtil.open({ shareTitle, shareImage, shareURL });
  },
};

/** Opens a page for a task on a web page. The component that shows the web page checks whether it may do so. */
export function toPage(name: string, data: PageData = {}): void {
  const open = Object.hasOwn(PAGES, name) ? PAGES[name] : undefined;
  if (open) open(data);
  else Nav.navigate(name, data);
}
