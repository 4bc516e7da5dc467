/*
 * Lists the users banned from a party, page by page, and lets each be released. PagedList asks
 * load for its rows, and a row's button calls release. That shows a message whose callback sends
 * the request; after it succeeds, the row is taken out of the list through the ref, so the pages
 * needn't be loaded again.
 */
import { type ReactNode, useRef } from 'react';
import { CFG_ID } from '../../../data/messages';
import type { Barred } from '../../../data/requests/parties';
import { G, ke } from '../../../framework';
import { isSame } from '../../../model/ids';
import { getPartyBlackList, updatePartyBlack } from '../../../model/rest/services';
import { du, NavHeader, Page, PagedList, type PagedListHandle, ThumbnailImage } from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import type { FetchPage } from '../../../ui/lists/Paging';
import type { ScreenProps } from '../../../ui/screen';
import { PersonRow } from './PartyManagerList';

const PAGE_SIZE = 20;
const { UNBLOCK_PARTYUSER } = CFG_ID.c_msgCode;
const REMOVE = 0;

/** Users who are banned from the party; the owner can unban them. */
export default function PartyBlacklistPage({
  route,
  navigation,
}: ScreenProps<{ roomId?: number | string }>): ReactNode {
  const { roomId } = route.params;
  const list = useRef<PagedListHandle<Barred>>(null);
  const load: FetchPage<Barred> = (currentPage, take, fail) => {
    // Without a party there is nothing to ask for, so the list gets an empty page and shows its
    // empty text.
    if (!roomId) return take([], PAGE_SIZE);
    // fail is the second argument of then, so it hears only a failed request and not an error
    // thrown while the rows are taken in.
    getPartyBlackList({ roomId, currentPage, pageSize: PAGE_SIZE }).then((rows) => take(rows, PAGE_SIZE), fail);
  };
  const release = ({ accountId, nickname }: Barred) => {
    // The request carries the id as a number, while the rows keep it as it came; that is why they
    // are compared with isSame below.
    const request = { type: REMOVE, roomId, targetAccountId: Number(accountId) };
    const done = () => {
      // Works on the rows that change hands in and not on a copy from when the button was pressed,
      // as the list may have grown since then.
      list.current?.change((rows) => rows.filter((row) => !isSame(row.accountId, accountId)));
      ke.MSG.show(G.LANG.removed_from_blacklist);
    };
    // Nothing is sent until the message calls back. waitFor supplies the callbacks that go
    // straight into then, and done is its handler for success.
    ke.MSG.show(UNBLOCK_PARTYUSER, { nickname }, () =>
      ke.waitFor<unknown>((...answered) => void updatePartyBlack(request).then(...answered), done),
    );
  };
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={navigation} center={G.LANG.blacklist} />
      <PagedList<Barred>
        ref={list}
        isCard
        idOf={({ accountId }) => accountId}
        onFetch={load}
        renderItem={({ item }) => (
          <PersonRow
            face={<ThumbnailImage source={item.headImage} resizeMode="cover" style={FACE} />}
            name={item.nickname}
            onRelease={() => release(item)}
          />
        )}
        emptyText={G.LANG.blacklist_relieve_default}
      />
    </Page>
  );
}
const FACE = { width: du(96), height: du(96), borderRadius: du(48) };
