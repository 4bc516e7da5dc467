import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { getHotSearch } from '../../../model/rest/services';

export interface HotTopic {
  /** 0 a topic, anything else a circle. */
  type: number;
  relId: Id;
  topSearchName: string;
  gambitTypeName?: string;
}

/** What the server recommends, as its list and as its banners. */
export const SQUARE = 2;
const FIRST_POSTS = { orderType: 3, currentPage: 1, pageSize: 10 };

let hot: readonly HotTopic[] = [];
/** What people talked about when the phone asked last. */
export const knownTopics = (): readonly HotTopic[] => hot;

export async function askHotTopics(): Promise<readonly HotTopic[]> {
  hot = (await getHotSearch<HotTopic[] | undefined>()) ?? [];
  return hot;
}

/** Asks for what Discover shows first, before anybody opens it; what doesn't come it asks for itself. */
export function fetchDiscover(): void {
  const tellTime = (): void => {
    const posts = G.postListMgr.getMb(G.postListMgr.getListName(SQUARE))?.getItemCtrlList() ?? [];
    for (const post of posts) post.setData({ recommendTime: Date.now() });
  };
  G.postListMgr.sync({ ...FIRST_POSTS, time: Date.now() }, SQUARE, tellTime, undefined, ke.quietly);
  G.adInfoMgr.getList({ type: SQUARE }, undefined, ke.quietly);
  askHotTopics().catch(ke.quietly);
}
