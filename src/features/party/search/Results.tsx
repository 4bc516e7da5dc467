import type { ReactNode } from 'react';
import type { FoundRoom } from '../../../data/requests/parties';
import { G, ke } from '../../../framework';
import { FlatList, Text, View } from '../../../framework/rx';
import { Button, CacheImage, CardRow, du, Empty, SexBadge, Tabs } from '../../../ui';
import { CardShell } from '../../../ui/buttons/CardShell';
import { GREY_550, GREY_850, RED } from '../../../ui/colours';
import { showsGames } from '../../../ui/community/showsGames';
import { UNDERLINED } from '../../../ui/headers/TabMark';
import { row } from '../../../ui/layout';
import { Marked } from '../../../ui/texts/Marked';
import { shortenText } from '../../../ui/texts/shorten';
import { ActivitySign, MoodChip, shortMood } from '../cover';
import { GameLevel, GameRoomKind, InGame, WAITING } from '../gameRoom';
import { enterFound, playFound } from './rooms';

const PARTY = 0;
const GAME = 1;
const LONGEST_NAME = 7;

/** A name with the search word highlighted. */
function Name({ room: { name, highLightName }, isGame }: { room: FoundRoom; isGame: boolean }): ReactNode {
  if (isGame) {
    const nickname = shortenText(name, LONGEST_NAME);
    return (
      <Text numberOfLines={1} style={NAME}>
        {ke.STR.placeholder(G.LANG.whose_party, { nickname })}
      </Text>
    );
  }
  return <Marked text={name} word={highLightName} markStyle={FOUND} numberOfLines={1} style={NAME} />;
}

function peopleIn({ roomUserNum: num = 0 }: FoundRoom): string {
  const { party_search_one, party_search_num_people } = G.LANG;
  return Number(num) === 1 ? party_search_one : ke.STR.placeholder(party_search_num_people, { num });
}

interface RowProps {
  room: FoundRoom;
  onOpen: () => void;
}
function Row({ room, onOpen }: RowProps): ReactNode {
  const isGame = room.roomType === GAME;
  const open = (): void => {
    if (isGame) playFound(room);
    else enterFound(room, '搜索结果页');
    onOpen();
  };
  return (
    <CardShell aria-label={room.name} style={ROW} onPress={open}>
      <View>
        <CacheImage source={{ uri: room.cover || room.headImage }} resizeMode="cover" style={COVER} />
        {!!room.sex && <SexBadge sex={room.sex} size={32} />}
      </View>
      <View style={{ flex: 1, gap: du(8) }}>
        <Name room={room} isGame={isGame} />
        {isGame ? (
          <>
            <GameLevel level={room.gameLvl} />
            <GameRoomKind type={room.type} status={room.status} now={room.roomUserNum} most={room.maxUserCount} />
          </>
        ) : (
          <>
            <MoodChip
              sign={<ActivitySign gameType={room.gameType} />}
              text={shortMood(room.classificationName ?? G.LANG.party_play_customize)}
              style={{ alignSelf: 'flex-start' }}
            />
            <Text numberOfLines={1} style={NOTE}>
              {room.nickname}
            </Text>
          </>
        )}
      </View>
      {!isGame && <Text style={NOTE}>{peopleIn(room)}</Text>}
      {isGame && room.status === WAITING && (
        <Button title={G.LANG.join_the_game} style={{ height: du(56), paddingHorizontal: du(20) }} onPress={open} />
      )}
      {isGame && room.status !== WAITING && <InGame />}
    </CardShell>
  );
}

const Rooms = ({ rooms, onOpen }: { rooms: readonly FoundRoom[]; onOpen: () => void }): ReactNode => (
  <FlatList
    data={rooms}
    keyExtractor={({ id }) => String(id)}
    renderItem={({ item, index }) => (
      <CardRow index={index} count={rooms.length}>
        <Row room={item} onOpen={onOpen} />
      </CardRow>
    )}
    ListEmptyComponent={<Empty text={G.LANG.no_party} />}
  />
);

interface ResultProps {
  data: readonly FoundRoom[];
  /** Called when a result is opened: only successful searches are remembered. */
  onOpen: () => void;
}
export default function PartySearchResult({ data, onOpen }: ResultProps): ReactNode {
  const parties = data.filter(({ roomType }) => roomType === PARTY);
  const games = data.filter(({ roomType }) => roomType === GAME);
  const routes = [
    { key: 'party', title: G.LANG.party, rooms: parties },
    ...(showsGames() ? [{ key: 'reportVardo', title: G.LANG.report_vardo, rooms: games }] : []),
  ];
  return (
    <Tabs
      lazy
      tabBarStyle={{ backgroundColor: 'transparent' }}
      firstTabItemStyle={{ marginLeft: du(16) }}
      {...UNDERLINED}
      routes={routes}
      customizeIndex={routes.length > 1 && !parties.length && games.length ? 1 : 0}
      renderScene={({ route }) => <Rooms rooms={route.rooms} onOpen={onOpen} />}
    />
  );
}

const ROW = { ...row, gap: du(22), height: du(164), paddingHorizontal: du(24) } as const;
const COVER = { width: du(120), height: du(120), borderRadius: du(20), overflow: 'hidden' } as const;
const NAME = { fontSize: du(29), lineHeight: du(40), fontWeight: '600', color: GREY_850 } as const;
const FOUND = { color: RED, fontWeight: '700' } as const;
const NOTE = { fontSize: du(24), color: GREY_550 };
