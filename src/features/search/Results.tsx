import { type ReactElement, type ReactNode, useState } from 'react';
import { G, ke } from '../../framework';
import { Image, Text, View } from '../../framework/rx';
import { followTopic, joinCircle, searchCommon } from '../../model/rest/services';
import { CacheImage, CBtnShell, transformSize as du, type FetchPage, PagedList } from '../../ui';
import { type Circle, type Found, type Person, postOf, type Rows, type Topic } from './found';

const PAGE = 10;

/** The text with what was searched for in colour. */
export function Marked({ text, word }: { text: string; word: string }): ReactNode {
  const at = word ? text.toLowerCase().indexOf(word.trim().toLowerCase()) : -1;
  if (at < 0) return <Text style={NAME}>{text}</Text>;
  const end = at + word.trim().length;
  return (
    <Text numberOfLines={1} style={NAME}>
      {text.slice(0, at)}
      <Text style={{ color: '#7F76E2' }}>{text.slice(at, end)}</Text>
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
        <Text style={[BUTTON_TEXT, isDone && { color: '#B8B8C6' }]}>{action}</Text>
      </CBtnShell>
    )}
  </View>
);

function CircleRow({ circle, word }: { circle: Circle; word: string }): ReactNode {
  const { circleId, name, icon, title, hot = 0 } = circle;
  const [isIn, setIn] = useState(!!circle.isFollow);
  const open = () => G.moduleMgr.push('CircleDetail', { param: { circleId } });
  const join = (): void => {
    if (isIn) return open();
    joinCircle(circleId).then(
      () => {
        setIn(true);
        ke.MSG.show(G.LANG.join_sucess);
        G.biCommunity.event('join_circle', { join_circle_type: 3, circle_name: name, circle_id: circleId });
      },
      () => {},
    );
  };
  return (
    <Row
      {...{ name, word, onPress: open, onAction: join, isDone: isIn }}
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
  draw: (circle, word) => <CircleRow circle={circle} word={word} />,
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
  type?: number;
  sortType?: number;
  circleId?: number | string;
}
const ALL = 0;
const POSTS = 1;
const FIRST_CIRCLES = 3;

/** Found posts; among everything, the circles that go with the text stand first. */
export function Posts({ keyword, type = POSTS, sortType = 0, circleId }: PostsProps): ReactNode {
  const [circles, setCircles] = useState<readonly Circle[]>([]);
  const fetch: FetchPage<ReturnType<typeof postOf>> = (currentPage, ok, fail) => {
    const request = { keyword, type, sortType, circleId, currentPage, pageSize: PAGE, time: Date.now() };
    searchCommon<Found>(request).then(
      ({ postList = [], circleList }) => {
        if (type === ALL && currentPage === 1) setCircles((circleList?.data ?? []).slice(0, FIRST_CIRCLES));
        ok(postList.map(postOf), PAGE);
      },
      (error: { code?: number } | undefined) => fail(error?.code),
    );
  };
  const header = circles.length ? (
    <View style={{ marginBottom: du(16) }}>
      {circles.map((circle) => (
        <CircleRow key={circle.circleId} circle={circle} word={keyword} />
      ))}
    </View>
  ) : undefined;
  return (
    <PagedList
      onFetch={fetch}
      firstShowSpinner={false}
      header={header}
      emptyText={circles.length ? '' : G.LANG.not_found_search}
      style={{ backgroundColor: '#F6F5FD' }}
      separatorView={Gap}
      renderItem={({ item }) => <G.CPost data={item} pageName="Search" />}
    />
  );
}
export const Everything = (props: ListProps): ReactNode => <Posts {...props} type={ALL} />;
const Gap = (): ReactNode => <View style={{ height: du(16) }} />;

const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  paddingHorizontal: du(32),
  paddingVertical: du(20),
  backgroundColor: '#fff',
} as const;
const MAIN = { flexDirection: 'row', alignItems: 'center', gap: du(20) } as const;
const NAME = { fontSize: du(30), lineHeight: du(42), color: '#222', fontWeight: '600' } as const;
const LINE = { fontSize: du(24), lineHeight: du(34), color: '#8A8A9E' };
const SQUARE = {
  width: du(96),
  height: du(96),
  borderRadius: du(20),
  overflow: 'hidden',
  backgroundColor: '#F4F4F8',
} as const;
const ROUND = { borderRadius: du(48) };
const BUTTON = {
  height: du(56),
  minWidth: du(120),
  borderRadius: du(28),
  paddingHorizontal: du(24),
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: '#F1EFFF',
} as const;
const DONE = { backgroundColor: '#F4F4F8' };
const BUTTON_TEXT = { fontSize: du(24), fontWeight: '600', color: '#7F76E2' } as const;
const COUNT = { fontSize: du(26), color: '#8A8A9E', marginHorizontal: du(32), marginVertical: du(20) };
