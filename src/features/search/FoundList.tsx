import { type ReactElement, type ReactNode, useState } from 'react';
import { G } from '../../framework';
import { Text } from '../../framework/rx';
import { searchCommon } from '../../model/rest/services';
import { transformSize as du, PagedList, pagesOf } from '../../ui';
import { FAINT } from '../../ui/colours';
import type { Circle, Found, Person, Rows, Topic } from './found';
import { CircleRow, PersonRow, TopicRow } from './rows';

const PAGE_SIZE = 10;
const FROM_CIRCLES = 6;

interface Kind<Item> {
  type: number;
  rows: (found: Found) => Rows<Item> | undefined;
  count: 'ref_circle_count' | 'ref_gambit_count' | 'ref_user_count';
  draw: (item: Item, word: string) => ReactElement;
}
const CIRCLES: Kind<Circle> = {
  type: 2,
  rows: ({ circleList }) => circleList,
  count: 'ref_circle_count',
  draw: (circle, word) => <CircleRow circle={circle} word={word} from={FROM_CIRCLES} />,
};
const TOPICS: Kind<Topic> = {
  type: 3,
  rows: ({ gambitList }) => gambitList,
  count: 'ref_gambit_count',
  draw: (topic, word) => <TopicRow topic={topic} word={word} />,
};
const PEOPLE: Kind<Person> = {
  type: 4,
  rows: ({ userList }) => userList,
  count: 'ref_user_count',
  draw: (person, word) => <PersonRow person={person} word={word} />,
};

interface ListProps {
  keyword: string;
}
/** One kind of things that were found, with how many there are. */
function FoundList<Item>({ keyword, kind }: ListProps & { kind: Kind<Item> }): ReactNode {
  const [total, setTotal] = useState<number>();
  const ask = async (currentPage: number): Promise<readonly Item[] | undefined> => {
    const found = await searchCommon<Found>({ keyword, type: kind.type, currentPage, pageSize: PAGE_SIZE });
    const { totalCount, data } = kind.rows(found) ?? {};
    setTotal(totalCount);
    return data;
  };
  return (
    <PagedList<Item>
      onFetch={pagesOf(ask, PAGE_SIZE)}
      firstShowSpinner={false}
      header={total ? <Text style={COUNT}>{`${G.LANG.found}${total}${G.LANG[kind.count]}`}</Text> : undefined}
      emptyText={G.LANG.not_found_search}
      renderItem={({ item }) => kind.draw(item, keyword)}
    />
  );
}
export const Circles = (props: ListProps): ReactNode => <FoundList kind={CIRCLES} {...props} />;
export const Topics = (props: ListProps): ReactNode => <FoundList kind={TOPICS} {...props} />;
export const People = (props: ListProps): ReactNode => <FoundList kind={PEOPLE} {...props} />;

const COUNT = { fontSize: du(26), color: FAINT, marginHorizontal: du(28), marginVertical: du(20) };
