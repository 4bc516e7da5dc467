import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { G, ke } from '../../../framework';
import { getSharedContent } from '../../../model/rest/services';

/** Opens what a shared link leads to, by its type. */
const SHARED: Readonly<Record<number, (id: string | number) => void>> = {
  0: (id) => G.moduleMgr.push('PostDetail', { param: { data: { id } } }),
  1: (id) => G.enterParty?.(id),
  2: (id) => G.enter139Game?.({ appId: PARTNER_GAME, from: '分享页' }, { shareArg: id ? { roomId: id } : null }),
};

/** Links to shared posts, parties and games open these; all others open a page that says where it comes from. */
export function openLink(url: string): void {
  const { shareHost } = ke.host().deployment.keys;
  const [, address = ''] = url.split('://');
  // A host name that only begins the same is another host.
  if (!shareHost || !address.startsWith(shareHost) || !['/', '?'].includes(address.charAt(shareHost.length))) {
    return G.moduleMgr.push('CommonWebView', { param: { url, isUserLink: true } });
  }
  const param = url.slice(url.indexOf('?') + 1);
  getSharedContent({ param }).then(
    ({ type = -1, id } = {}) => id !== undefined && SHARED[type]?.(id),
    () => {},
  );
}
