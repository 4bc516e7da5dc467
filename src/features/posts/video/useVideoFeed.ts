import { useEffect, useRef, useState } from 'react';
import { ke } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import { getVideoPostList } from '../../../model/rest/services';
import { usePostGone } from '../../../ui/community/usePostGone';
import { postOf } from '../feed/postOf';
import type { Post } from '../post';

const PAGE_SIZE = 20;
/** How many videos before the last one the next page is loaded. */
const AHEAD = 5;

/** The video feed: first the opened video, then the community's recommendations. */
export function useVideoFeed(first: Post): { posts: readonly Post[]; reach: (index: number) => void } {
  const [posts, setPosts] = useState<readonly Post[]>([first]);
  const next = useRef({ currentPage: 1, startTime: ke.DATE.now(), isAsking: false, isAll: false });
  const ask = (): void => {
    const { current: page } = next;
    if (page.isAsking || page.isAll) return;
    page.isAsking = true;
    const { currentPage, startTime } = page;
    const question = ke.noteQuestion();
    getVideoPostList({ currentPage, pageSize: PAGE_SIZE, startTime })
      .then(
        (reply) => {
          const found = ke.applyVersion(undefined, () => (reply?.postListVoList ?? []).map(postOf), question);
          Object.assign(page, { currentPage: currentPage + 1, startTime: reply?.startTime ?? startTime });
          page.isAll = !found.length;
          setPosts((known) => [...known, ...found.filter(({ id }) => !known.some((post) => isSame(post.id, id)))]);
        },
        // The next swipe asks again.
        ke.quietly,
      )
      .finally(() => {
        page.isAsking = false;
      });
  };
  useEffect(ask, []);
  const drop = (gone?: Id): void =>
    setPosts((known) => known.filter((post) => post === first || !isSame(post.id, gone)));
  usePostGone(drop);
  return { posts, reach: (index) => index >= posts.length - AHEAD && ask() };
}
