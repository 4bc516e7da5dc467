import { type ReactNode, useRef } from 'react';
import { FOLLOW_LISTS, type FollowList } from '../../../data/config/follows';
import { worded } from '../../../data/lang/wording';
import type { ListedPerson } from '../../../data/requests/friends';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import {
  Avatar,
  ButtonShell,
  du,
  Empty,
  Icon,
  NavHeader,
  Page,
  PagedList,
  type PagedListHandle,
  Tabs,
} from '../../../ui';
import { GREY_550, GREY_900, LILAC_BACKGROUND } from '../../../ui/colours';
import { reportNewChat } from '../../../ui/community/reportNewChat';
import { UNDERLINED } from '../../../ui/headers/TabMark';
import { useReturn } from '../../../ui/pages/useReturn';
import { nameOf } from '../../../ui/people/user';
import type { ScreenProps } from '../../../ui/screen';
import { openChat } from '../messaging/openChat';

const PAGE_SIZE = 10;
const MUTUAL = 3;

function startChat(person: ListedPerson): void {
  const { followedUserId: accountId, uid } = person;
  reportNewChat('people', accountId, uid);
  openChat(uid, { user: { ...person, accountId } });
}

const PersonRow = ({ person }: { person: ListedPerson }): ReactNode => (
  <ButtonShell style={ROW} onPress={() => startChat(person)}>
    <View>
      <Avatar data={{ ...person, accountId: person.followedUserId }} size={96} disableOnPress />
      {person.followStatus === MUTUAL && (
        <View style={BADGE}>
          <Icon source="message_fans" size={du(28)} />
        </View>
      )}
    </View>
    <View style={{ flex: 1, gap: du(6) }}>
      <Text numberOfLines={1} style={{ fontSize: du(30), fontWeight: '600', color: GREY_900 }}>
        {nameOf(person)}
      </Text>
      {!!person.signature && (
        <Text numberOfLines={1} style={{ fontSize: du(24), color: GREY_550 }}>
          {person.signature}
        </Text>
      )}
    </View>
    <Icon source="message_talvine_chat" size={du(44)} />
  </ButtonShell>
);
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  height: du(144),
  paddingHorizontal: du(24),
} as const;
const BADGE = {
  position: 'absolute',
  right: du(-6),
  bottom: du(-4),
  padding: du(6),
  borderRadius: du(20),
  backgroundColor: '#FFF',
} as const;

function People({ list }: { list: FollowList }): ReactNode {
  const people = useRef<PagedListHandle<ListedPerson>>(null);
  useReturn(() => people.current?.renew());
  return (
    <PagedList<ListedPerson>
      ref={people}
      isCard
      firstShowSpinner={false}
      idOf={({ uid }) => uid}
      onFetch={(currentPage, take, fail) => {
        G.APIClient[FOLLOW_LISTS[list].ask]({
          userId: G.accCtrl.data.id,
          currentPage,
          pageSize: PAGE_SIZE,
        }).then((found) => take(found ?? [], PAGE_SIZE), fail);
      }}
      emptyView={() => (
        <Empty
          text={G.LANG[FOLLOW_LISTS[list].nobody]}
          action={{ title: worded('去认识新朋友'), onPress: () => G.moduleMgr.push('AddFriend') }}
        />
      )}
      renderItem={({ item }) => <PersonRow person={item} />}
    />
  );
}

/** Chooses a user for a chat: those whom the user follows, and followers. */
export default function StartChat({ navigation }: ScreenProps): ReactNode {
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={navigation} center={G.LANG.create_chat} />
      <Tabs
        lazy
        routes={[
          { key: 'follows', title: G.LANG.personal_homepage_following },
          { key: 'fans', title: G.LANG.fans },
        ]}
        tabBarStyle={{ alignSelf: 'center' }}
        tabItemStyle={{ paddingHorizontal: du(40) }}
        {...UNDERLINED}
        renderScene={({ route }) => <People list={route.key as FollowList} />}
      />
    </Page>
  );
}
