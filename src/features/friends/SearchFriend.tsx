import { type ReactNode, useRef, useState } from 'react';
import { G, ke } from '../../framework';
import { KeyboardAvoidingView } from '../../framework/rx';
import { searchFriend } from '../../model/rest/services';
import { Page, PagedList, type PagedListHandle, pagesOf, SearchHeader, useFollowedRows } from '../../ui';
import { LILAC_BACKGROUND } from '../../ui/colours';
import { FollowUserItem } from '../../ui/people/FollowUserItem';
import type { Person } from './people';

const PAGE_SIZE = 10;
const MOST_LETTERS = 60;

async function find(searchCriteria: string, currentPage: number): Promise<readonly Person[]> {
  const found = await searchFriend({ pageSize: PAGE_SIZE, currentPage, searchCriteria });
  return found.map((person) => ({ ...person, id: person.accountId }));
}

/** Searches users by name or number. */
export default function SearchFriend(): ReactNode {
  const [text, setText] = useState('');
  const list = useRef<PagedListHandle<Person>>(null);
  const type = (typed: string): void => {
    if (typed.length <= MOST_LETTERS) setText(typed.trim());
    else ke.MSG.show(ke.STR.placeholder(G.LANG.search_too_long, { num: MOST_LETTERS }));
  };
  useFollowedRows(list, ({ accountId }) => accountId, 'followStatus');
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <SearchHeader placeholder={G.LANG.search_friend_placeholder} onTextChange={type} />
      {!!text && (
        <KeyboardAvoidingView behavior="padding" style={{ flex: 1 }}>
          <PagedList<Person>
            key={text}
            ref={list}
            idOf={({ accountId }) => accountId}
            onFetch={pagesOf((page) => find(text, page), PAGE_SIZE)}
            isCard
            firstShowSpinner={false}
            emptyText={G.LANG.not_found_search}
            renderItem={({ item }) => <FollowUserItem data={item} scene="SearchFriend" />}
          />
        </KeyboardAvoidingView>
      )}
    </Page>
  );
}
