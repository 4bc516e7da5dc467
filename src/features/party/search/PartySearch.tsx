import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { FoundRoom } from '../../../data/requests/parties';
import { G, ke } from '../../../framework';
import { ScrollView, Text, useHear, View } from '../../../framework/rx';
import { ButtonShell, du, Failed, getBottomSpace, Icon, leaveToPage, Page, SearchHeader, WordChips } from '../../../ui';
import { GREY_850, LILAC_BACKGROUND } from '../../../ui/colours';
import { Tools } from '../../../ui/dialogs/tools';
import PartySearchRecommend from './Recommended';
import PartySearchResult from './Results';
import { clearSearchWords, readWords, storeSearchWord } from './words';

const PAGE = { currentPage: 1, pageSize: 10 };

/** Searches parties by name or number; before that, shows recent searches and open parties. */
export default function PartySearch(): ReactNode {
  const [words, setWords] = useState<readonly string[]>([]);
  const [found, setFound] = useState<readonly FoundRoom[]>();
  const [failure, setFailure] = useState<number | string>();
  const word = useRef('');
  useEffect(() => void readWords().then(setWords), []);

  const search = (value: string): void => {
    const wanted = value.trim();
    word.current = wanted;
    setFailure(undefined);
    if (!wanted) return setFound(undefined);
    // A late answer belongs to an earlier search.
    const show = (rooms: readonly FoundRoom[]) => word.current === wanted && setFound(rooms ?? []);
    const fail = (error: unknown) => (word.current === wanted ? setFailure(leaveToPage(error)) : ke.quietly(error));
    G.APIClient.gameSearch({ ...PAGE, value: wanted }).then(show, fail);
  };
  // A party may have ended while the user was in it, or before they have tried to enter it.
  G.usePageFocus(() => search(word.current));
  useHear({ PARTY_CLOSED: () => search(word.current) });
  const again = (earlier: string): void => {
    ke.send('CHANGE_SEARCH_HISTORY', earlier);
    search(earlier);
  };
  const forget = (): void => {
    const { tip_delete_all_history: content, confirm: yesText, cancel: noText } = G.LANG;
    const clear = async (): Promise<void> => {
      await clearSearchWords();
      setWords([]);
      ke.MSG.show(G.LANG.delete_success);
    };
    Tools.KeAlert({ content, yesText, noText, confirm: () => void clear() });
  };
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <SearchHeader placeholder={G.LANG.search_party_name} onTextChange={search} />
      {failure !== undefined ? (
        <Failed code={failure} retry={() => search(word.current)} />
      ) : found ? (
        <PartySearchResult
          key={word.current}
          data={found}
          onOpen={() => void storeSearchWord(word.current).then(setWords)}
        />
      ) : (
        <ScrollView contentContainerStyle={{ padding: du(30), paddingBottom: du(30) + getBottomSpace() }}>
          {words.length > 0 && (
            <View style={{ gap: du(24), marginBottom: du(44) }}>
              <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
                <Text style={TITLE}>{G.LANG.history_search}</Text>
                <ButtonShell aria-label={G.LANG.common_btn_del} hitSlop={du(16)} onPress={forget}>
                  <Icon source="common_delete_purple" size={du(36)} />
                </ButtonShell>
              </View>
              <WordChips words={words} onPress={again} />
            </View>
          )}
          <Text style={TITLE}>{G.LANG.recommended_party}</Text>
          <PartySearchRecommend />
        </ScrollView>
      )}
    </Page>
  );
}
const TITLE = { fontSize: du(30), fontWeight: '700', color: GREY_850 } as const;
