import { type ReactNode, useState } from 'react';
import { G, ke } from '../../framework';
import { Image, Text, View } from '../../framework/rx';
import type { Id } from '../../model/ids';
import { searchCommon } from '../../model/rest/services';
import { ButtonShell, du, EntryMenu, LABELS, NothingFound } from '../../ui';
import { GREY_550, GREY_850, PALE_BLUE } from '../../ui/colours';
import { pill, row, spread } from '../../ui/layout';

const ORDERS = ['default_1', 'most_hot', 'newest'] as const;
/** The games by which circles can be filtered, by the server's numbers. */
const GAMES = [
  { title: undefined, value: -1 },
  { title: 'game_dpn', value: 0 },
  { title: 'game_tqrlb', value: 1 },
  { title: 'game_chgy2', value: 2 },
] as const;
const nameOf = ({ title }: (typeof GAMES)[number]): string => (title ? G.LANG[title] : LABELS.allGames);

interface Choice {
  sortType: number;
  circleClassify: number;
}
function Filters({ choice, choose }: { choice: Choice; choose: (choice: Choice) => void }): ReactNode {
  const game = GAMES.find(({ value }) => value === choice.circleClassify) ?? GAMES[0];
  const games = GAMES.map((each) => ({
    title: nameOf(each),
    isChosen: each === game,
    onPress: () => choose({ ...choice, circleClassify: each.value }),
  }));
  return (
    <View style={FILTERS}>
      <EntryMenu width={du(360)} entries={games}>
        <View style={GAME}>
          <Text style={{ fontSize: du(24), color: GREY_850 }}>{nameOf(game)}</Text>
          <Image source="icon_filter" style={{ width: du(28), height: du(28) }} />
        </View>
      </EntryMenu>
      <View role="radiogroup" style={SWITCH}>
        {ORDERS.map((title, sortType) => {
          const isOn = sortType === choice.sortType;
          return (
            <ButtonShell
              key={title}
              role="radio"
              aria-checked={isOn}
              style={[CHIP, isOn && { backgroundColor: '#FFF' }]}
              onPress={() => choose({ ...choice, sortType })}
            >
              <Text style={{ fontSize: du(24), color: isOn ? GREY_850 : GREY_550 }}>{G.LANG[title]}</Text>
            </ButtonShell>
          );
        })}
      </View>
    </View>
  );
}

interface PostsProps {
  keyword: string;
  sortType?: number;
  circleId?: Id;
}
const POSTS = 1;
/** Found posts; within a circle each order has its own tab, elsewhere there is a filter. */
export function Posts({ keyword, sortType = 0, circleId }: PostsProps): ReactNode {
  const [choice, setChoice] = useState<Choice>({ sortType, circleClassify: -1 });
  const [round, setRound] = useState(0);
  // Choosing the same again loads the posts again.
  const choose = (next: Choice) => {
    setChoice(next);
    setRound(round + 1);
  };
  return (
    <G.PostListView
      key={round}
      pageName="Search"
      getData={async (page) => {
        const { postList } = await searchCommon({ ...page, ...choice, keyword, type: POSTS, circleId });
        return postList ?? [];
      }}
      header={circleId ? undefined : <Filters choice={choice} choose={choose} />}
      refreshEnd={() => ke.send('REFRESH_HOTSEARCH')}
      emptyView={NothingFound}
    />
  );
}

const FILTERS = { ...spread, paddingHorizontal: du(32), paddingVertical: du(20) } as const;
const GAME = {
  ...pill(56),
  flexDirection: 'row',
  gap: du(10),
  paddingHorizontal: du(22),
  backgroundColor: '#FFF',
} as const;
const SWITCH = { ...row, padding: du(4), borderRadius: du(30), backgroundColor: PALE_BLUE } as const;
const CHIP = { ...pill(50), paddingHorizontal: du(22) } as const;
