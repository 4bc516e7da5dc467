import { type ReactNode, useEffect, useRef } from 'react';
import type { RecordOf } from '../../../data/records';
import { G } from '../../../framework';
import { AccountInfoCtrl } from '../../../model';
import { PostInfoItemCtrl } from '../../../model/posts/PostListCtrl';
import { type FetchPage, PagedList, type PagedListHandle } from '../../../ui';
import { Gap } from './MyCommentList';

type Saved = RecordOf<'IPostInfoItem'> &
  Pick<RecordOf<'IAccountInfo'>, 'nickname' | 'headImage' | 'sex' | 'accountType'>;
const PAGE_SIZE = 10;

/** The post as the feeds know it, or a new one: a like here shows there. */
function postOf({ nickname, headImage, sex, accountType, ...record }: Saved): PostInfoItemCtrl {
  const post = G.postListMgr.getPostInfoItemCtrl(record.id ?? '') ?? new PostInfoItemCtrl();
  post.setData(record);
  if (!post.accountInfoCtrl) {
    const { createAccountId: accountId } = record;
    post.accountInfoCtrl = new AccountInfoCtrl();
    post.accountInfoCtrl.setData({ accountId, nickname, headImage, sex, accountType });
  }
  return post;
}

/** The posts that the user wants to find again. */
export function CollectPostList(): ReactNode {
  const list = useRef<PagedListHandle<PostInfoItemCtrl>>(null);
  const startedAt = useRef(0);
  const fetch: FetchPage<PostInfoItemCtrl> = (currentPage, take, fail) => {
    // All pages of a run speak of the same moment.
    if (currentPage === 1) startedAt.current = Date.now();
    const { accountId } = G.accCtrl.data;
    const request = { accountId, currentPage, pageSize: PAGE_SIZE, time: startedAt.current };
    G.APIClient.collectList<Saved[]>(request).then(
      (posts) => take((posts ?? []).map(postOf), PAGE_SIZE),
      () => fail(),
    );
  };
  // A post has turned out to be gone, or is no bookmark any more.
  useEffect(() => {
    const reload = () => list.current?.refreshWithOutAnimate();
    G.emitter.on('event_refresh', reload);
    return () => G.emitter.off('event_refresh', reload);
  }, []);
  return (
    <PagedList<PostInfoItemCtrl>
      ref={list}
      firstShowSpinner={false}
      onFetch={fetch}
      separatorView={Gap}
      renderItem={({ item }) => (
        <G.CPost data={item} pageName="Person" subName="Collect" change={() => list.current?.refreshWithOutAnimate()} />
      )}
    />
  );
}
