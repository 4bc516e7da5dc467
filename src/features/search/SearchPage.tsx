import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, type TextStyle } from 'react-native';
import type { HotTopic } from '../../data/requests/search';
import { G } from '../../framework';
import { Image, LinearGradient, ScrollView, Text, useData, View } from '../../framework/rx';
import type { Id } from '../../model/ids';
import { getHot2Search } from '../../model/rest/services';
import {
  ButtonShell,
  du,
  Empty,
  getBottomSpace,
  getStatusBarHeight,
  Icon,
  Marked,
  SearchField,
  Tabs,
  useAnswer,
  WordChips,
} from '../../ui';
import { DIVIDER, GREY_550, GREY_600, GREY_900, LILAC_BACKGROUND } from '../../ui/colours';
import { Tools } from '../../ui/dialogs/tools';
import { BAR_GROUND } from '../../ui/headers/bar';
import { TabMark, UNDERLINED } from '../../ui/headers/TabMark';
import { centred, fill, row, spread } from '../../ui/layout';
import type { ScreenProps } from '../../ui/screen';
import { Everything } from './Everything';
import { Circles, People, Topics } from './FoundList';
import { Posts } from './Posts';
import { SearchState } from './SearchState';

const SHOWN_WORDS = 20;
const RANKS = ['#FF6751', '#FF864A', '#FFBD55'];
const OTHER_RANKS = '#D0B097';
const HEATS = ['ic_hot_1', 'ic_hot_2', 'ic_hot_3'];

interface PartProps {
  state: SearchState;
}

function Field({ state, isInCircle }: PartProps & { isInCircle: boolean }): ReactNode {
  useData(state, ['keyword', 'view']);
  const { keyword = '', view } = state.data;
  const { LANG } = G;
  return (
    <View style={[HEADER, view !== 'start' && BAR_GROUND]}>
      <SearchField
        text={keyword}
        placeholder={isInCircle ? LANG.search_circle_content : LANG.search_circle_post_gambit_user}
        onType={(text) => void state.type(text, isInCircle)}
        onSubmit={() => state.search(keyword)}
        onClear={() => void state.type('', isInCircle)}
        style={FIELD}
      />
      <ButtonShell hitSlop={du(12)} onPress={() => G.moduleMgr.goBack()}>
        <Text style={LEAVE}>{keyword ? LANG.back : LANG.cancel}</Text>
      </ButtonShell>
    </View>
  );
}

function Past({ state, isInCircle }: PartProps & { isInCircle: boolean }): ReactNode {
  useData(state, ['history']);
  const { history = [] } = state.data;
  if (!history.length) return isInCircle ? <Empty isSmall text={G.LANG.searched_nothing} /> : null;
  const { tip_delete_all_history: content, confirm: yesText, cancel: noText } = G.LANG;
  const clear = () => Tools.KeAlert({ content, yesText, noText, confirm: () => state.forget() });
  return (
    <View style={{ marginBottom: du(40) }}>
      <View style={spread}>
        <Text style={TITLE}>{G.LANG.history_search}</Text>
        <ButtonShell aria-label={G.LANG.common_btn_del} hitSlop={du(16)} onPress={clear}>
          <Icon source="common_delete_purple" size={du(36)} />
        </ButtonShell>
      </View>
      <View style={{ marginTop: du(24) }}>
        <WordChips words={history.slice(0, SHOWN_WORDS)} onPress={(word) => start(state, word)} />
      </View>
    </View>
  );
}

function start(state: SearchState, word: string, tab?: string): void {
  Keyboard.dismiss();
  state.search(word, tab);
}

function Popular({ state, hot }: PartProps & { hot: readonly HotTopic[] }): ReactNode {
  if (!hot.length) return null;
  return (
    <View style={PANEL}>
      <Image source="bg_hot_search" resizeMode="cover" style={PANEL_TOP} />
      <Text style={TITLE}>{G.LANG.popular_searches}</Text>
      {hot.map(({ topSearchName, hot: heat }, index) => (
        <ButtonShell
          key={topSearchName}
          aria-label={topSearchName}
          style={[HOT, index > 0 && APART]}
          onPress={() => start(state, topSearchName)}
        >
          <View style={[RANK, { backgroundColor: RANKS[index] ?? OTHER_RANKS }]}>
            <Text style={RANK_TEXT}>{index + 1}</Text>
          </View>
          <Text numberOfLines={1} style={HOT_TEXT}>
            {topSearchName}
          </Text>
          <Image source={HEATS[index] ?? 'ic_hot_4'} style={{ width: du(28), height: du(28) }} />
          <Text style={HEAT}>{G.convertNum(heat)}</Text>
        </ButtonShell>
      ))}
    </View>
  );
}

function Suggestions({ state }: PartProps): ReactNode {
  useData(state, ['suggestions', 'keyword']);
  const { suggestions = [], keyword = '' } = state.data;
  return (
    <ScrollView contentContainerStyle={LIST}>
      <View style={[PANEL, { paddingTop: du(8), paddingBottom: du(8) }]}>
        {suggestions.map(({ name, tab }, index) => (
          <ButtonShell
            key={`${tab} ${name}`}
            aria-label={name}
            style={[HOT, index > 0 && APART]}
            onPress={() => start(state, name, tab)}
          >
            <Image
              source={tab === 'circle' ? 'circle_icon2' : 'topic_icon2'}
              style={{ width: du(36), height: du(36) }}
            />
            <Marked text={name} word={keyword} numberOfLines={1} style={HOT_TEXT} />
          </ButtonShell>
        ))}
      </View>
    </ScrollView>
  );
}

const TABS = [
  { key: 'all', title: 'comprehensive', List: Everything },
  { key: 'post', title: 'trend', List: Posts },
  { key: 'circle', title: 'circle', List: Circles },
  { key: 'gambit', title: 'gambit', List: Topics },
  { key: 'user', title: 'user', List: People },
] as const;
const ORDERS = [
  { key: 'Default', title: 'default_1' },
  { key: 'Hotest', title: 'most_hot' },
  { key: 'Newest', title: 'newest' },
] as const;

function Results({ state, circleId }: PartProps & { circleId?: Id }): ReactNode {
  // Not watched: tab, which the tabs below change by themselves.
  useData(state, ['searched']);
  const { searched = '', tab } = state.data;
  const routes = (circleId ? ORDERS : TABS).map(({ key, title }) => ({ key: key as string, title: G.LANG[title] }));
  return (
    <Tabs
      key={searched}
      lazy
      firstTabItemStyle={{ marginLeft: du(16) }}
      tabBarStyle={{ backgroundColor: 'transparent' }}
      {...UNDERLINED}
      renderIndicator={(isActive) => isActive && <TabMark colors={['#75BDFF', '#FFA8EE']} />}
      routes={routes}
      customizeIndex={Math.max(
        0,
        routes.findIndex(({ key }) => key === tab),
      )}
      renderOnpress={(all, index) => state.setData({ tab: all[index]?.key })}
      renderScene={({ route, jumpTo }) => {
        if (circleId) {
          const sortType = routes.findIndex(({ key }) => key === route.key);
          return <Posts keyword={searched} sortType={sortType} circleId={circleId} />;
        }
        const List = TABS.find(({ key }) => key === route.key)?.List ?? Everything;
        return <List keyword={searched} onMoreCircle={() => jumpTo('circle')} />;
      }}
    />
  );
}

interface Params {
  type?: 'circle';
  circleId?: Id;
}
/** Searches posts, circles, topics and users, or only the posts of one circle. */
export default function SearchPage({ route }: ScreenProps<Params>): ReactNode {
  const { type, circleId } = route.params;
  const isInCircle = type === 'circle';
  const [state] = useState(() => new SearchState());
  useEffect(() => void state.open(isInCircle), [state, isInCircle]);
  const { data: hot } = useAnswer(async () => (isInCircle ? [] : getHot2Search({})));
  useData(state, ['view']);
  const { view } = state.data;
  return (
    <View style={{ flex: 1, backgroundColor: LILAC_BACKGROUND }}>
      {view === 'start' && <LinearGradient colors={DAWN} angle={180} style={fill} />}
      <Field state={state} isInCircle={isInCircle} />
      {view === 'results' && <Results state={state} circleId={isInCircle ? circleId : undefined} />}
      {view === 'suggestions' && <Suggestions state={state} />}
      {view === 'start' && (
        <ScrollView contentContainerStyle={LIST}>
          <Past state={state} isInCircle={isInCircle} />
          <Popular state={state} hot={hot ?? []} />
        </ScrollView>
      )}
    </View>
  );
}

const DAWN = ['#E4DEFF', '#F6F2FF', '#ECE7FF'];
const LIST = { padding: du(32), paddingBottom: du(32) + getBottomSpace() };
const HEADER = {
  ...row,
  gap: du(24),
  paddingTop: getStatusBarHeight() + du(12),
  paddingHorizontal: du(32),
  paddingBottom: du(12),
} as const;
const FIELD = { flex: 1, backgroundColor: '#FFF' };
const LEAVE = { fontSize: du(28), color: GREY_600 };
const TITLE = { fontSize: du(32), fontWeight: '700', color: GREY_900 } as const;
const PANEL = {
  padding: du(32),
  paddingBottom: du(16),
  borderRadius: du(32),
  overflow: 'hidden',
  backgroundColor: '#FFF',
  boxShadow: '0 6px 24px rgba(90,79,192,0.12)',
} as const;
const PANEL_TOP = { position: 'absolute', top: 0, left: 0, right: 0, height: du(88) } as const;
const HOT = { ...row, gap: du(20), height: du(98) } as const;
const APART = { borderTopWidth: 1, borderTopColor: DIVIDER };
const RANK = {
  width: du(40),
  height: du(40),
  borderRadius: du(12),
  ...centred,
} as const;
/** A thin edge lifts the white digits off the pale colours. */
const RANK_TEXT = {
  color: '#FFF',
  fontSize: du(26),
  fontWeight: '700',
  textShadowColor: '#5A2E0C',
  textShadowOffset: { width: 0, height: 0 },
  textShadowRadius: 1,
} as const;
const HOT_TEXT = { flex: 1, fontSize: du(30), fontWeight: '500', color: GREY_900 } as const;
/** As wide for all, so that the flames before them stand in one column. */
const HEAT = {
  minWidth: du(44),
  textAlign: 'right',
  fontSize: du(24),
  fontVariant: ['tabular-nums'],
  color: GREY_550,
} satisfies TextStyle;
