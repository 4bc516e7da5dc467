/*
 * Shows songs with their lyrics as cards and hands one or several of them to onNext. The search
 * text drives everything: a new keyword makes a new load function, which makes the effect run and
 * replace the shown lyrics. The choice is kept apart from the search results, so songs from
 * different searches can be handed over together. The random button skips the choice and passes on
 * a single song from the current results.
 */
import { type ReactNode, useCallback, useEffect, useState } from 'react';
import { type NavigationState, type Route, TabView } from 'react-native-tab-view';
import { worded } from '../../../../data';
import type { SongWithLyric } from '../../../../data/requests/music';
import { G } from '../../../../framework';
import { Image, ScrollView, screen, Text, View } from '../../../../framework/rx';
import { isSame } from '../../../../model/ids';
import { searchMusicBgm } from '../../../../model/rest/services';
import { Button, ButtonShell, du, Failed, leaveToPage, SearchBar, SquareTabBar } from '../../../../ui';
import { GREY_550, GREY_800, LILAC_BACKGROUND } from '../../../../ui/colours';
import { spread } from '../../../../ui/layout';
import { SheetHeader } from '../../topics/SheetHeader';
import { singersOf } from '../SongRow';

interface PickerProps {
  onBack: () => void;
  /** Called with the songs that become topics. */
  onNext?: (lyrics: readonly SongWithLyric[]) => void;
}

/**
 * Each search asks for the first page, and its answer replaces the shown lyrics instead of being
 * added to them.
 */
const PAGE = { currentPage: 1, pageSize: 15 };
const CATEGORIES: Route[] = [
  { key: 'Recommend', title: '全部' },
  { key: 'Hot', title: '经典' },
  { key: 'HotCircle', title: '怀旧' },
  { key: 'Video', title: '电音' },
  { key: 'New', title: '个人电台' },
];

interface TabBarProps {
  tabProps: { navigationState: NavigationState<Route>; jumpTo: (key: string) => void };
}
const LyricCategoryTabBar = ({ tabProps }: TabBarProps): ReactNode => <SquareTabBar isParty tabProps={tabProps} />;

/** Lets the user choose song lines as the party's topic. */
export function LyricCardPicker({ onBack, onNext }: PickerProps): ReactNode {
  const [index, setIndex] = useState(0);
  // Translated in an initializer, so it happens once and the tab view gets the same array on each
  // render.
  const [routes] = useState(() => CATEGORIES.map(({ key, title = '' }) => ({ key, title: worded(title) })));
  const [keyword, setKeyword] = useState('');
  const [lyrics, setLyrics] = useState<readonly SongWithLyric[]>([]);
  // Holds whole songs and not just their ids, because a chosen song may no longer be among the
  // lyrics after another search. The order is that in which they were pressed.
  const [chosen, choose] = useState<readonly SongWithLyric[]>([]);
  const [failure, setFailure] = useState<number | string>();
  // Used by both the effect and the retry button. The function it returns serves as the effect's
  // cleanup, so React calls it before loading for a new keyword and when the picker closes.
  const load = useCallback(() => {
    // Belongs to this one request. If the user types on while "lo" is loading, its late answer is
    // ignored and can't replace the songs found for "love".
    let isWanted = true;
    setFailure(undefined);
    const search = { ...PAGE, keyword, roomId: G.roomDetailMgr.getCurRoomCtrl()?.id };
    searchMusicBgm(search).then(
      (found) => isWanted && setLyrics(found),
      (error) => {
        // Called even for an outdated search; only showing the code depends on whether the answer
        // is still wanted.
        const code = leaveToPage(error);
        if (isWanted) setFailure(code);
      },
    );
    return () => {
      isWanted = false;
    };
  }, [keyword]);
  useEffect(load, [load]);
  // Compares ids, since another search brings new objects for the same songs.
  const isChosen = ({ musicId }: SongWithLyric): boolean => chosen.some((other) => isSame(other.musicId, musicId));
  // Builds a new array in both cases: React would skip the render if the old one were changed in
  // place.
  const toggle = (lyric: SongWithLyric): void =>
    choose(isChosen(lyric) ? chosen.filter(({ musicId }) => !isSame(musicId, lyric.musicId)) : [...chosen, lyric]);
  const pickAny = (): void => {
    // Math.random stays below 1, so with 15 songs the index runs from 0 to 14. An empty list gives
    // undefined, and then nothing is passed on.
    const any = lyrics[Math.floor(Math.random() * lyrics.length)];
    if (any) onNext?.([any]);
  };
  return (
    <View style={SHEET}>
      <SheetHeader title={G.LANG.topic_card} onBack={onBack} />
      <SearchBar
        placeholder={worded('搜索歌词')}
        onTextChange={setKeyword}
        style={{ width: screen.width - 2 * SIDE, alignSelf: 'center' }}
      />
      <TabView
        lazy
        navigationState={{ index, routes }}
        initialLayout={{ width: screen.width }}
        onIndexChange={setIndex}
        renderTabBar={(tabProps) => <LyricCategoryTabBar tabProps={tabProps} />}
        renderScene={() => (
          <ScrollView contentContainerStyle={{ paddingHorizontal: SIDE, gap: du(20) }}>
            {failure !== undefined ? (
              <Failed code={failure} retry={load} />
            ) : (
              lyrics.map((lyric) => (
                <Card key={lyric.musicId} lyric={lyric} isChosen={isChosen(lyric)} onPress={() => toggle(lyric)} />
              ))
            )}
          </ScrollView>
        )}
      />
      <View style={{ flexDirection: 'row', gap: du(20), padding: SIDE }}>
        <Button title={worded('随机话题卡')} disabled={!lyrics.length} style={BUTTON} onPress={pickAny} />
        <Button
          title={worded('选择话题卡')}
          disabled={!chosen.length}
          style={BUTTON}
          onPress={() => onNext?.(chosen)}
        />
      </View>
    </View>
  );
}

/**
 * Keeps no state of its own: the picker tells it whether it is chosen, so the cards in each tab
 * show the same choice.
 */
const Card = ({
  lyric,
  isChosen,
  onPress,
}: {
  lyric: SongWithLyric;
  isChosen: boolean;
  onPress: () => void;
}): ReactNode => (
  <ButtonShell role="checkbox" aria-checked={isChosen} aria-label={lyric.name} onPress={onPress} style={CARD}>
    <View style={spread}>
      <Text style={{ fontSize: du(30), fontWeight: '600', color: GREY_800 }}>{lyric.name}</Text>
      {isChosen ? <Image source="party_checked" style={TICK} /> : <View style={[TICK, RING]} />}
    </View>
    <Text style={{ fontSize: du(26), lineHeight: du(40), color: GREY_550 }}>{lyric.lyric}</Text>
    <Text style={{ fontSize: du(24), color: GREY_550, textAlign: 'right' }}>
      {worded('来自')} {singersOf(lyric)}
    </Text>
  </ButtonShell>
);

/**
 * These constants may stand below the components that use them, because they are read only at
 * render, after the module has loaded. SIDE must come before any constant that is built from it.
 */
const SIDE = du(32);
const SHEET = {
  height: screen.height * 0.8,
  borderTopLeftRadius: du(32),
  borderTopRightRadius: du(32),
  backgroundColor: 'white',
} as const;
const CARD = { padding: du(28), gap: du(12), borderRadius: du(24), backgroundColor: LILAC_BACKGROUND } as const;
/**
 * Sizes both the tick and the empty ring, so the title doesn't move when a card is chosen.
 */
const TICK = { width: du(36), height: du(36), borderRadius: du(18) };
const RING = { borderWidth: du(3), borderColor: '#C9C6EE' };
const BUTTON = { flex: 1, height: du(86), borderRadius: du(43) } as const;
