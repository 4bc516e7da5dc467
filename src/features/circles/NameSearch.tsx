import { type ReactNode, useState } from 'react';
import { G } from '../../framework';
import { KeyboardAvoidingView, ScrollView, Text } from '../../framework/rx';
import { Card, du, getBottomSpace, Page, PagedList, pagesOf, SearchHeader, SkeletonRows, useAnswer } from '../../ui';
import { GREY_900, LILAC_BACKGROUND } from '../../ui/colours';

interface NameSearchProps<Found> {
  placeholder: string;
  emptyText: string;
  /** Returns whether the text can be a name; otherwise tells the user why not, and known results stay. */
  accepts?: (word: string) => boolean;
  popular: () => Promise<readonly Found[]>;
  find: (word: string) => Promise<readonly Found[]>;
  /** `word` is absent for popular entries. */
  line: (found: Found, word?: string) => ReactNode;
}
/** A search by name; without input it shows popular entries. */
export function NameSearch<Found>({ placeholder, emptyText, accepts, ...props }: NameSearchProps<Found>): ReactNode {
  const [word, setWord] = useState('');
  const { data: popular, pending } = useAnswer(props.popular, {
    skeleton: <SkeletonRows isCard />,
  });
  const type = (text: string): void => {
    const next = text.trim();
    if (!accepts || accepts(next) || !word) setWord(next);
  };
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <SearchHeader placeholder={placeholder} onTextChange={type} />
      {word ? (
        <KeyboardAvoidingView behavior="padding" style={{ flex: 1 }}>
          <PagedList<Found>
            key={word}
            onFetch={pagesOf(() => props.find(word))}
            isCard
            allowLoadMore={false}
            emptyText={emptyText}
            renderItem={({ item }) => <>{props.line(item, word)}</>}
          />
        </KeyboardAvoidingView>
      ) : (
        (pending ?? (
          <ScrollView contentContainerStyle={{ paddingBottom: getBottomSpace() }}>
            <Text style={TITLE}>{G.LANG.hot}</Text>
            <Card>{popular?.map((found) => props.line(found))}</Card>
          </ScrollView>
        ))
      )}
    </Page>
  );
}
const TITLE = {
  fontSize: du(36),
  fontWeight: '700',
  color: GREY_900,
  marginTop: du(24),
  marginHorizontal: du(32),
} as const;
