import { POSTS_PER_PAGE } from '../../../data/config/posts';
import type { HotTopic } from '../../../data/requests/search';
import { G, ke } from '../../../framework';
import { getHotSearch } from '../../../model/rest/services';
import { preloadPictures } from '../../../ui/media/preloadPictures';

/** Requests the server's recommendations. */
export const RECOMMENDED = { orderType: 3 };
/** On the buttons of the posts. */
const FOLLOW_SIGN = 'hp_gz';
const FIRST_PAGE = { currentPage: 1, pageSize: POSTS_PER_PAGE };

let hot: readonly HotTopic[] = [];
/** The popular topics from the last request. */
export const knownTopics = (): readonly HotTopic[] => hot;

export async function askHotTopics(): Promise<readonly HotTopic[]> {
  hot = await getHotSearch();
  return hot;
}

/** Preloads the first content of the Discover tab; the page requests whatever fails. */
export function fetchDiscover(): void {
  preloadPictures(() => [FOLLOW_SIGN]);
  G.postListMgr.sync(
    { ...RECOMMENDED, ...FIRST_PAGE, time: ke.DATE.now() },
    G.PostListType.Square,
    (posts) => {
      for (const post of posts) post.setData({ recommendTime: ke.DATE.now() });
    },
    undefined,
    ke.quietly,
  );
  askHotTopics().catch(ke.quietly);
}
