import { type ReactNode, useState } from 'react';
import { timeFormat } from '../../../data/locale/times';
import type { GameNews } from '../../../data/requests/notices';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { ButtonShell, du, NavHeader, Page, PagedList, type PagedListProps } from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';
import { UnreadBadge } from '../list/parts';
import { NoneYet } from '../notices/pages/NoticesPage';
import { GameIcon, gameOf } from './GameNotice';

const PAGE_SIZE = 10;

type Game = GameNews & { unreadNum?: number };

const Row = ({ game, onRead }: { game: Game; onRead: () => void }): ReactNode => {
  const { appId, title, createTime, unreadNum = 0 } = game;
  const open = () => {
    onRead();
    G.moduleMgr.push('Offical_SubView_NotifactionList', { param: { appId } });
  };
  return (
    <ButtonShell activeOpacity={1} style={['CChat_CMessage_List_Item', IN_CARD]} onPress={open}>
      <GameIcon appId={appId} size={84} />
      <View style="CChat_CMeesage_itemWrapper">
        <Text numberOfLines={1} style="CChat_Message_Contacts_Name">
          {gameOf(appId).name}
        </Text>
        <Text numberOfLines={1} style="CChat_Message_news">
          {title}
        </Text>
      </View>
      <View style="CChat_Message_Item_Time_RedDot_Container">
        <Text style="CChat_Message_time">{createTime ? timeFormat(createTime) : ''}</Text>
        <UnreadBadge count={unreadNum} />
      </View>
    </ButtonShell>
  );
};

/** The card has rounded corners, and its own colour. */
const IN_CARD = { paddingHorizontal: du(28), backgroundColor: 'transparent' } as const;

/** Games that send messages to the user, each with its latest one. */
export default function AllGames({ navigation }: ScreenProps): ReactNode {
  const [read, setRead] = useState<readonly unknown[]>([]);
  const fetch: PagedListProps<Game>['onFetch'] = (currentPage, take, fail) => {
    G.APIClient.getGameHelperGameList({ currentPage, pageSize: PAGE_SIZE }).then(
      (games) => take(games, PAGE_SIZE),
      fail,
    );
  };
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={navigation} center={G.LANG.game_assistant} />
      <PagedList<Game>
        isCard
        firstShowSpinner={false}
        emptyView={() => <NoneYet category="sysGameHelper" />}
        extraData={read}
        idOf={({ appId }) => appId}
        onFetch={fetch}
        renderItem={({ item }) => (
          <Row
            game={read.includes(item.appId) ? { ...item, unreadNum: 0 } : item}
            onRead={() => setRead([...read, item.appId])}
          />
        )}
      />
    </Page>
  );
}
