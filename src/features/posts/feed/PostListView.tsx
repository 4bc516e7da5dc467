import { type ReactElement, type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { G, ke } from '../../../framework';
import { View } from '../../../framework/rx';
import { type FetchPage, PagedList, type PagedListHandle } from '../../../ui';
import { CPost } from '../card/PostCard';
import type { Post } from '../post';
import { type Feed, hearsOfNewPosts, suffixOf, typeOf } from './feeds';

const PAGE_SIZE = 10;
const TOLD = { operation: 'personalShield', item: { id: 0 } };

export interface PostListHandle {
  onRefresh(): void;
  refreshWithOutAnimate(): void;
  scrollToTop(): void;
}

interface PostListProps extends Feed {
  ref?: Ref<PostListHandle>;
  header?: ReactElement;
  /** Room below the last post, for what lies over the list. */
  footer?: ReactElement;
  emptyText?: string;
  channelType?: string;
  refreshEnd?: () => void;
}

/** One feed of posts. The posts themselves belong to the data model: what changes in one list shows in all. */
export function PostListView({
  ref,
  header,
  footer,
  emptyText,
  channelType,
  refreshEnd,
  ...feed
}: PostListProps): ReactNode {
  const list = useRef<PagedListHandle<Post>>(null);
  const run = useRef({ time: 0, shown: 0 });
  const { pageName, subName } = feed;

  const fetch: FetchPage<Post> = (page, ok, fail) => {
    const type = typeOf(feed);
    const suffix = suffixOf(type, feed.postParams);
    // All pages of a run speak of the same moment, or posts would move from one page to the next.
    if (page === 1) run.current = { time: Date.now(), shown: 0 };
    const request = { ...feed.postParams, time: run.current.time, currentPage: page, pageSize: PAGE_SIZE };
    const take = (): void => {
      const name = G.postListMgr.getListName(type, suffix);
      const all = G.postListMgr.getMb(name)?.getItemCtrlList() ?? [];
      ok(all.slice(run.current.shown), PAGE_SIZE);
      run.current.shown = all.length;
      if (page === 1) refreshEnd?.();
    };
    G.postListMgr.sync(request, type, take, suffix, (error) => {
      fail(error.code);
      if (page === 1) refreshEnd?.();
    });
  };

  const toTop = () => list.current?.scrollToOffset({ offset: 0, animated: true });
  const reload = () => {
    list.current?.refreshWithOutAnimate();
    toTop();
  };
  useImperativeHandle(ref, () => ({
    onRefresh: () => list.current?.onRefresh(),
    refreshWithOutAnimate: () => list.current?.refreshWithOutAnimate(),
    scrollToTop: toTop,
  }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: what the handlers read stays the same for as long as the list.
  useEffect(() => {
    const onPublished = ({ isForward = false }: { isForward?: boolean } = {}) => {
      if (hearsOfNewPosts(feed, isForward)) reload();
    };
    const onChanged = ({ operation }: { operation?: string } = {}) => {
      if (operation === 'personalShield') list.current?.onRefresh();
    };
    const stops = [ke.listener('PUBLISH_SUCCESS', onPublished), ke.listener('UPDATE_POST_LIST_ITEM', onChanged)];
    ke.emitter.on('FORCE_REFRESH_POST_LIST', reload);
    return () => {
      for (const stop of stops) stop.remove();
      ke.emitter.off('FORCE_REFRESH_POST_LIST', reload);
    };
  }, []);

  return (
    <PagedList<Post>
      ref={list}
      pageName={pageName}
      onFetch={fetch}
      header={header}
      bottomFooterComponent={footer}
      emptyText={emptyText}
      style={{ backgroundColor: '#F6F5FD' }}
      separatorView={Gap}
      renderItem={({ item }) => (
        <CPost
          data={item}
          pageName={pageName}
          subName={subName}
          channelType={channelType}
          change={(operation) => {
            if (['personalShield', 'del'].includes(operation)) ke.emit('UPDATE_POST_LIST_ITEM', TOLD);
          }}
        />
      )}
    />
  );
}
const Gap = (): ReactNode => <View style={{ height: 8 }} />;
