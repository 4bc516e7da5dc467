import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { FlatList, Image, Text, View } from '../../../framework/rx';
import { CacheImage, CBtnShell, CTab, transformSize as du, Empty, KeComps } from '../../../ui';
import { DUSK, FAINT, PALE, RED } from '../../../ui/colours';
import { showsGames } from '../../../ui/showsGames';
import { enterFound, type FoundRoom, playFound } from './rooms';

const PARTY = 0;
const GAME = 1;
const VOICE = 2;
const WAITING = 0;
const LONGEST_NAME = 7;

/** A name with what was searched for in it. */
function Name({ room: { name, highLightName }, isGame }: { room: FoundRoom; isGame: boolean }): ReactNode {
  if (isGame) {
    const nickname = G.shortenText(name, LONGEST_NAME);
    return (
      <Text numberOfLines={1} style={NAME}>
        {ke.STR.placeholder(G.LANG.whose_party, { nickname })}
      </Text>
    );
  }
  const at = highLightName ? name.toLowerCase().indexOf(highLightName.toLowerCase()) : -1;
  const end = at + (highLightName?.length ?? 0);
  return (
    <Text numberOfLines={1} style={NAME}>
      {at < 0 ? name : name.slice(0, at)}
      {at >= 0 && <Text style={{ color: RED, fontWeight: '700' }}>{name.slice(at, end)}</Text>}
      {at >= 0 && name.slice(end)}
    </Text>
  );
}

function GameState({ room }: { room: FoundRoom }): ReactNode {
  const { type, roomUserNum = 0, maxUserCount, status } = room;
  const people =
    roomUserNum === maxUserCount
      ? G.LANG.number_of_people_full
      : ke.STR.placeholder(G.LANG.number_of_people, { num1: roomUserNum, num2: maxUserCount ?? 0 });
  const kind = type === VOICE ? G.LANG.game_num : G.LANG.game_num_1;
  return <Text style={[NOTE, status === 1 && { color: PALE }]}>{`${kind} ${people}`}</Text>;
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
    <CBtnShell aria-label={room.name} style={ROW} onPress={open}>
      <View>
        <CacheImage source={{ uri: room.cover || room.headImage }} resizeMode="cover" style={COVER} />
        {!!room.sex && <Image source={room.sex === 1 ? 'ic_sex_male' : 'ic_sex_female'} style={SEX} />}
      </View>
      <View style={{ flex: 1, gap: du(8) }}>
        <Name room={room} isGame={isGame} />
        {isGame ? (
          <GameState room={room} />
        ) : (
          <Text numberOfLines={1} style={NOTE}>
            {`${room.classificationName ?? G.LANG.party_play_customize} · ${room.nickname ?? ''}`}
          </Text>
        )}
      </View>
      {!isGame && (
        <Text style={NOTE}>{ke.STR.placeholder(G.LANG.party_search_num_people, { num: room.roomUserNum ?? 0 })}</Text>
      )}
      {isGame && room.status === WAITING && (
        <KeComps.GradientBtn
          title={G.LANG.join_the_game}
          titleStyle={{ color: '#FFF', fontSize: du(24) }}
          style={{ height: du(56), paddingHorizontal: du(20) }}
          onPress={open}
        />
      )}
      {isGame && room.status !== WAITING && <Text style={NOTE}>{G.LANG.in_the_game}</Text>}
    </CBtnShell>
  );
}

const Rooms = ({ rooms, onOpen }: { rooms: readonly FoundRoom[]; onOpen: () => void }): ReactNode => (
  <FlatList
    data={rooms}
    keyExtractor={({ id }) => String(id)}
    keyboardShouldPersistTaps="handled"
    renderItem={({ item }) => <Row room={item} onOpen={onOpen} />}
    ListEmptyComponent={<Empty text={G.LANG.no_party} />}
  />
);

interface ResultProps {
  data: readonly FoundRoom[];
  /** Only what led somewhere is worth remembering. */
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
    <CTab
      lazy
      routes={routes}
      customizeIndex={routes.length > 1 && !parties.length && games.length ? 1 : 0}
      renderScene={({ route }) => <Rooms rooms={route.rooms} onOpen={onOpen} />}
    />
  );
}

const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(22),
  height: du(164),
  paddingHorizontal: du(30),
} as const;
const COVER = { width: du(120), height: du(120), borderRadius: du(20), overflow: 'hidden' } as const;
const SEX = { position: 'absolute', right: du(-6), bottom: du(-6), width: du(32), height: du(32) } as const;
const NAME = { fontSize: du(29), lineHeight: du(40), fontWeight: '600', color: DUSK } as const;
const NOTE = { fontSize: du(24), color: FAINT };
