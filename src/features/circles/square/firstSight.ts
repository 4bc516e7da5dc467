import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { getHotSearch } from '../../../model/rest/services';
import { AD_PLACE } from '../../../model/shared/AdInfoMgr';

export interface HotTopic {
  /** 0 a topic, anything else a circle. */
  type: number;
  relId: Id;
  topSearchName: string;
  gambitTypeName?: string;
}

/** Asks for the posts that the server recommends. */
export const RECOMMENDED = { orderType: 3 };
const FIRST_PAGE = { currentPage: 1, pageSize: 10 };

let hot: readonly HotTopic[] = [];
/** What people talked about when the phone asked last. */
export const knownTopics = (): readonly HotTopic[] => hot;

export async function askHotTopics(): Promise<readonly HotTopic[]> {
  hot = (await getHotSearch<HotTopic[] | undefined>()) ?? [];
  return hot;
}

/** Asks for what Discover shows first, before anybody opens it; what doesn't come it asks for itself. */
export function fetchDiscover(): void {
  G.postListMgr.sync(
    { ...RECOMMENDED, ...FIRST_PAGE, time: Date.now() },
    G.PostListType.Square,
    (posts) => {
      for (const post of posts) post.setData({ recommendTime: Date.now() });
    },
    undefined,
    ke.quietly,
  );
  G.adInfoMgr.getList({ type: AD_PLACE.square }, undefined, ke.quietly);
  askHotTopics().catch(ke.quietly);
}
