import { type ReactNode, useRef, useState } from 'react';
import { G, ke } from '../../framework';
import { searchFriend } from '../../model/rest/services';
import { type FetchPage, KePage, PagedList, type PagedListHandle, SearchHeader } from '../../ui';
import { type Person, withChanged } from './people';

const PAGE_SIZE = 10;
const MOST_LETTERS = 60;

/** Finds people by name or number. */
export default function SearchFriend(): ReactNode {
  const [isShown, setShown] = useState(false);
  const text = useRef('');
  const list = useRef<PagedListHandle<Person>>(null);
  const search = (typed: string): void => {
    if (typed.length > MOST_LETTERS) {
      return G.Tools.KeMsg(ke.STR.placeholder(G.LANG.topic_name_max_length_tips, { num: MOST_LETTERS }));
    }
    text.current = typed;
    list.current?.onRefresh();
    setShown(!!typed);
  };
  const fetch: FetchPage<Person> = (currentPage, take) => {
    searchFriend<Person[]>({ pageSize: PAGE_SIZE, currentPage, searchCriteria: text.current }).then(
      (people = []) =>
        take(
          people.map((person) => ({ ...person, id: person.accountId })),
          PAGE_SIZE,
        ),
      () => take([], PAGE_SIZE),
    );
  };
  const change = (id: number | string): void => {
    const { current } = list;
    current?.updateData(withChanged(current.getData(), id));
  };
  return (
    <KePage>
      <SearchHeader placeholder={G.LANG.search_friend_placeholder} onTextChange={search} />
      {isShown && (
        <PagedList<Person>
          ref={list}
          onFetch={fetch}
          emptyText={G.LANG.not_found_search}
          renderItem={({ item }) => <G.FollowUserItem data={item} scene="SearchFriend" changeStatus={change} />}
        />
      )}
    </KePage>
  );
}
