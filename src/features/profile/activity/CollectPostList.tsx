import { type ComponentRef, type ReactNode, useRef } from 'react';
import { G } from '../../../framework';
import { useHear } from '../../../framework/rx';
import { Empty } from '../../../ui';

/** The posts that the user has saved. */
export function CollectPostList(): ReactNode {
  const list = useRef<ComponentRef<typeof G.PostListView>>(null);
  // The user has tried to open a post that was deleted.
  useHear({ POST_GONE: () => list.current?.refreshWithOutAnimate() });
  return (
    <G.PostListView
      ref={list}
      pageName="Collect"
      subName="Collect"
      getData={(page) => G.APIClient.collectList({ ...page, accountId: G.accCtrl.data.accountId })}
      emptyView={() => <Empty picture="empty_posts" text={G.LANG.no_bookmarks} />}
    />
  );
}
