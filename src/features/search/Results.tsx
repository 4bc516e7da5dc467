import { type ReactElement, type ReactNode, useRef, useState } from 'react';
import { G, ke } from '../../framework';
import { Image, Text, View } from '../../framework/rx';
import { followTopic, searchCommon } from '../../model/rest/services';
import { CacheImage, CBtnShell, transformSize as du, type FetchPage, KeComps, PagedList } from '../../ui';
import { DUSK, FAINT, GROUND, HAZE, INK, MUTED, PALE, SLATE, VIOLET } from '../../ui/colours';
import { centred, row, spread } from '../../ui/layout';
import { type Circle, type Found, type Person, postOf, type Rows, type Topic } from './found';

const PAGE = 10;
const FROM = { everything: 3, circles: 6 };

/** The text with what was searched for in colour. */
export function Marked({ text, word }: { text: string; word: string }): ReactNode {
  const at = word ? text.toLowerCase().indexOf(word.trim().toLowerCase()) : -1;
  if (at < 0) return <Text style={NAME}>{text}</Text>;
  const end = at + word.trim().length;
  return (
    <Text numberOfLines={1} style={NAME}>
      {text.slice(0, at)}
      <Text style={{ color: VIOLET }}>{text.slice(at, end)}</Text>
      {text.slice(end)}
    </Text>
  );
}

interface RowProps {
  name: string;
  word: string;
  line?: string;
  picture: ReactNode;
  /** The button's text; the button is gone where there is nothing to do. */
  action?: string;
  isDone?: boolean;
  onAction: () => void;
  onPress: () => void;
}
const Row = ({ name, word, line, picture, action, isDone, onAction, onPress }: RowProps): ReactNode => (
  <View style={ROW}>
    <View style={{ flex: 1 }}>
      <CBtnShell aria-label={name} onPress={onPress} style={MAIN}>
        {picture}
        <View style={{ flex: 1 }}>
          <Marked text={name} word={word} />
          {!!line && (
            <Text numberOfLines={1} style={LINE}>
              {line}
            </Text>
          )}
        </View>
      </CBtnShell>
    </View>
    {!!action && (
      <CBtnShell aria-label={action} onPress={onAction} style={[BUTTON, isDone && DONE]}>
        <Text style={[BUTTON_TEXT, isDone && { color: PALE }]}>{action}</Text>
      </CBtnShell>
    )}
  </View>
);

interface CircleRowProps {
  circle: Circle;
  word: string;
  /** The page, as the statistics number it. */
  from: number;
}
function CircleRow({ circle, word, from }: CircleRowProps): ReactNode {
  const { circleId, name, icon, title, hot = 0 } = circle;
  const [isIn, setIn] = useState(!!circle.isFollow);
  const open = () => G.moduleMgr.push('CircleDetail', { param: { circleId } });
  const join = async (): Promise<void> => {
    if (isIn) open();
    else if (await G.joinCircle(circle, from)) setIn(true);
  };
  return (
    <Row
      {...{ name, word, onPress: open, onAction: () => void join(), isDone: isIn }}
      line={title || `${G.convertNum(hot)} ${G.LANG.hot_degree}`}
      picture={<CacheImage source={{ uri: icon }} resizeMode="cover" style={SQUARE} />}
      action={isIn ? G.LANG.look_circle : G.LANG.join}
    />
  );
}

function TopicRow({ topic, word }: { topic: Topic; word: string }): ReactNode {
  const { gambitId, gambitName: name, discussCount = 0 } = topic;
  const [isFollowed, setFollowed] = useState(!!topic.isFollow);
  const follow = () => {
    followTopic(gambitId).then(
      () => setFollowed(!isFollowed),
      () => {},
    );
  };
  return (
    <Row
      {...{ name, word, onAction: follow, isDone: isFollowed }}
      line={`${G.LANG.discuss}: ${G.convertNum(discussCount)}`}
      picture={<Image source="topic_logo" style={SQUARE} />}
      action={isFollowed ? G.LANG.followed : G.LANG.follow}
      onPress={() => G.moduleMgr.push('TopicDetail', { param: { gambitId } })}
    />
  );
}

const RELATIONS = ['follow', 'followed', 'fans_other_too', 'follow_each'] as const;
const FOLLOWING = 1;

function PersonRow({ person, word }: { person: Person; word: string }): ReactNode {
  const { accountId, nickname = '', signature, headImage, isLogin } = person;
  const [relation, setRelation] = useState(person.isFollow ?? 0);
  const isFollowing = (relation & FOLLOWING) === FOLLOWING;
  const toggle = (): void => {
    const follow = { followedUserId: accountId, status: isFollowing ? 0 : 1, sceneType: 0 };
    const done = (): void => {
      setRelation(relation ^ FOLLOWING);
      if (!isFollowing) G.biCommunity.event('follow', { follow_type: 4 });
    };
    if (!isFollowing) return G.accCtrl.followOwner(follow, done);
    const { tips: title, cancel_follow_alert_content: content, confirm: yesText, cancel: noText } = G.LANG;
    G.Tools.KeAlert({ title, content, yesText, noText, comfirm: () => G.unFollowOwnerWrapper(follow, done) });
  };
  const open = () =>
    G.accCtrl.getUserInfo(accountId, 'normal', (ctrl) =>
      G.moduleMgr.push('CPersonalPage', { param: { userId: accountId, ctrl } }),
    );
  return (
    <Row
      {...{ name: nickname, word, line: signature, onPress: open, onAction: toggle, isDone: isFollowing }}
      picture={<CacheImage source={{ uri: headImage }} resizeMode="cover" style={[SQUARE, ROUND]} />}
      action={isLogin ? undefined : G.LANG[RELATIONS[relation] ?? 'follow']}
    />
  );
}

interface ListProps {
  keyword: string;
}
interface Kind<Item> {
  type: number;
  rows: (found: Found) => Rows<Item> | undefined;
  count: 'ref_circle_count' | 'ref_gambit_count' | 'ref_user_count';
  draw: (item: Item, word: string) => ReactElement;
}

/** One kind of things that were found, with how many there are. */
function FoundList<Item>({ keyword, kind }: ListProps & { kind: Kind<Item> }): ReactNode {
  const [total, setTotal] = useState<number>();
  const fetch: FetchPage<Item> = (currentPage, ok, fail) => {
    searchCommon<Found>({ keyword, type: kind.type, currentPage, pageSize: PAGE }).then(
      (found) => {
        const { totalCount = 0, data = [] } = kind.rows(found) ?? {};
        setTotal(totalCount);
        ok(data, PAGE);
      },
      (error: { code?: number } | undefined) => fail(error?.code),
    );
  };
  return (
    <PagedList<Item>
      onFetch={fetch}
      firstShowSpinner={false}
      header={total ? <Text style={COUNT}>{`${G.LANG.found}${total}${G.LANG[kind.count]}`}</Text> : undefined}
      emptyText={G.LANG.not_found_search}
      renderItem={({ item }) => kind.draw(item, keyword)}
    />
  );
}

const CIRCLES: Kind<Circle> = {
  type: 2,
  rows: ({ circleList }) => circleList,
  count: 'ref_circle_count',
  draw: (circle, word) => <CircleRow circle={circle} word={word} from={FROM.circles} />,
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
export const Circles = (props: ListProps): ReactNode => <FoundList kind={CIRCLES} {...props} />;
export const Topics = (props: ListProps): ReactNode => <FoundList kind={TOPICS} {...props} />;
export const People = (props: ListProps): ReactNode => <FoundList kind={PEOPLE} {...props} />;

interface PostsProps extends ListProps {
  sortType?: number;
  circleId?: number | string;
}
const ALL = 0;
const POSTS = 1;
const FIRST_CIRCLES = 5;
type Post = ReturnType<typeof postOf>;
type Ask = (page: number) => Promise<readonly Post[]>;

const FoundPosts = ({ ask, header }: { ask: Ask; header?: ReactElement }): ReactNode => (
  <PagedList<Post>
    onFetch={(page, ok, fail) => {
      ask(page).then(
        (posts) => ok(posts, PAGE),
        (error: { code?: number } | undefined) => fail(error?.code),
      );
    }}
    firstShowSpinner={false}
    header={header}
    emptyText={G.LANG.not_found_search}
    style={{ backgroundColor: HAZE }}
    separatorView={Gap}
    renderItem={({ item }) => <G.CPost data={item} pageName="Search" />}
  />
);

const ORDERS = ['default_1', 'most_hot', 'newest'] as const;
/** Circles of one game, by the server's numbers. */
const GAMES = [
  { title: 'all', value: -1 },
  { title: 'game_dpn', value: 0 },
  { title: 'game_tqrlb', value: 1 },
  { title: 'game_chgy2', value: 2 },
] as const;

interface Choice {
  sortType: number;
  circleClassify: number;
}
function Filters({ choice, choose }: { choice: Choice; choose: (choice: Choice) => void }): ReactNode {
  const [isOpen, setOpen] = useState(false);
  const game = GAMES.find(({ value }) => value === choice.circleClassify) ?? GAMES[0];
  const content = GAMES.map(({ title, value }) => (
    <CBtnShell
      key={title}
      style={{ height: du(84), justifyContent: 'center' }}
      onPress={() => {
        setOpen(false);
        choose({ ...choice, circleClassify: value });
      }}
    >
      <Text style={{ fontSize: du(27), color: value === game.value ? VIOLET : SLATE }}>{G.LANG[title]}</Text>
    </CBtnShell>
  ));
  return (
    <View style={FILTERS}>
      <KeComps.KePopover visible={isOpen} onVisibleChange={setOpen} width={du(360)} content={content}>
        <View style={GAME}>
          <Text style={{ fontSize: du(24), color: DUSK }}>{G.LANG[game.title]}</Text>
          <Image source="icon_filter" style={{ width: du(28), height: du(28) }} />
        </View>
      </KeComps.KePopover>
      <View
        role="radiogroup"
        style={{ flexDirection: 'row', padding: du(4), borderRadius: du(30), backgroundColor: '#ECEBF5' }}
      >
        {ORDERS.map((title, sortType) => {
          const isOn = sortType === choice.sortType;
          return (
            <CBtnShell
              key={title}
              role="radio"
              aria-checked={isOn}
              style={[CHIP, isOn && { backgroundColor: '#FFF' }]}
              onPress={() => choose({ ...choice, sortType })}
            >
              <Text style={{ fontSize: du(24), color: isOn ? DUSK : FAINT }}>{G.LANG[title]}</Text>
            </CBtnShell>
          );
        })}
      </View>
    </View>
  );
}

/** Found posts; in a circle each order has a tab of its own, elsewhere a bar chooses. */
export function Posts({ keyword, sortType = 0, circleId }: PostsProps): ReactNode {
  const [choice, setChoice] = useState<Choice>({ sortType, circleClassify: -1 });
  const time = useRef(0);
  const ask: Ask = async (currentPage) => {
    if (currentPage === 1) time.current = Date.now();
    const page = { currentPage, pageSize: PAGE, time: time.current };
    const { postList = [] } = await searchCommon<Found>({ keyword, type: POSTS, ...choice, circleId, ...page });
    return postList.map(postOf);
  };
  const header = circleId ? undefined : <Filters choice={choice} choose={setChoice} />;
  return <FoundPosts key={JSON.stringify(choice)} ask={ask} header={header} />;
}

interface EverythingProps extends ListProps {
  onMoreCircle?: () => void;
}
/** Circles that go with the text, posts with it, and others worth reading. */
export function Everything({ keyword, onMoreCircle }: EverythingProps): ReactNode {
  const [circles, setCircles] = useState<readonly Circle[]>();
  const [isFound, setFound] = useState(true);
  const time = useRef(0);
  const ask: Ask = async (currentPage) => {
    if (currentPage === 1) time.current = Date.now();
    const page = { currentPage, pageSize: PAGE, time: time.current };
    const reply = await searchCommon<Found>({ keyword, type: ALL, sortType: 0, ...page });
    if (currentPage === 1) {
      setCircles(reply.circleList?.data ?? []);
      setFound(!reply.isEmpty);
      ke.emit('REFRESH_HOTSEARCH');
    }
    return [...(reply.postList ?? []), ...(reply.recommendPostList ?? [])].map(postOf);
  };
  const missing = (what: string) => (
    <Text style={{ flex: 1, fontSize: du(27), lineHeight: du(40), color: MUTED }}>
      {`${G.LANG.not_found}"`}
      <Text style={{ color: '#FF3F26' }}>{G.shortenText(keyword, LONGEST_WORD)}</Text>
      {`"${what}`}
    </Text>
  );
  const header = circles && (
    <View style={{ marginBottom: du(16), backgroundColor: '#FFF' }}>
      {!isFound && <View style={MISSING}>{missing(G.LANG.ref_content)}</View>}
      {isFound && !circles.length && (
        <View style={MISSING}>
          {missing(` ${G.LANG.circle}`)}
          <CBtnShell style={CREATE} onPress={() => G.moduleMgr.navigate('CreateCircle')}>
            <Text style={{ fontSize: du(25), color: VIOLET }}>{`+ ${G.LANG.create_circle}`}</Text>
          </CBtnShell>
        </View>
      )}
      {circles.slice(0, FIRST_CIRCLES).map((circle) => (
        <CircleRow key={circle.circleId} circle={circle} word={keyword} from={FROM.everything} />
      ))}
      {circles.length > FIRST_CIRCLES && (
        <CBtnShell style={{ alignItems: 'center', padding: du(20) }} onPress={onMoreCircle}>
          <Text style={{ fontSize: du(26), color: VIOLET }}>{`${G.LANG.more} >`}</Text>
        </CBtnShell>
      )}
    </View>
  );
  return <FoundPosts ask={ask} header={header} />;
}
const LONGEST_WORD = 10;
const Gap = (): ReactNode => <View style={{ height: du(16) }} />;

const ROW = {
  ...row,
  gap: du(20),
  paddingHorizontal: du(32),
  paddingVertical: du(20),
  backgroundColor: '#FFF',
} as const;
const MAIN = { ...row, gap: du(20) } as const;
const NAME = { fontSize: du(30), lineHeight: du(42), color: INK, fontWeight: '600' } as const;
const LINE = { fontSize: du(24), lineHeight: du(34), color: FAINT };
const SQUARE = {
  width: du(96),
  height: du(96),
  borderRadius: du(20),
  overflow: 'hidden',
  backgroundColor: GROUND,
} as const;
const ROUND = { borderRadius: du(48) };
const BUTTON = {
  height: du(56),
  minWidth: du(120),
  borderRadius: du(28),
  paddingHorizontal: du(24),
  ...centred,
  backgroundColor: '#F1EFFF',
} as const;
const DONE = { backgroundColor: GROUND };
const BUTTON_TEXT = { fontSize: du(24), fontWeight: '600', color: VIOLET } as const;
const COUNT = { fontSize: du(26), color: FAINT, marginHorizontal: du(32), marginVertical: du(20) };
const FILTERS = {
  ...spread,
  paddingHorizontal: du(28),
  paddingVertical: du(20),
} as const;
const GAME = {
  ...row,
  gap: du(10),
  height: du(56),
  paddingHorizontal: du(22),
  borderRadius: du(28),
  backgroundColor: '#FFF',
} as const;
const CHIP = { height: du(50), justifyContent: 'center', paddingHorizontal: du(22), borderRadius: du(25) } as const;
const MISSING = { ...row, gap: du(20), padding: du(32) } as const;
const CREATE = {
  height: du(60),
  justifyContent: 'center',
  paddingHorizontal: du(24),
  borderRadius: du(30),
  backgroundColor: '#EFEDFF',
} as const;
