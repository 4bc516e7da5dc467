import { type ReactNode, useEffect } from 'react';
import { TALKING } from '../../../data/config/rooms';
import { SCENE } from '../../../data/config/scenes';
import { G, ke } from '../../../framework';
import { ImageBackground, ScrollView, Text, useData, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import { ButtonShell, createEmitter, du, Icon, SinkingShell } from '../../../ui';
import { GREY_900, VIOLET_BACKGROUND, VIOLET_TEXT } from '../../../ui/colours';
import { askPlayer } from '../../../ui/community/askPlayer';
import { returnToOwnParty } from '../../../ui/community/ownParty';
import { row } from '../../../ui/layout';
import { Later } from '../../../ui/pages/Later';
import { useIsLoggingIn } from '../early/useIsLoggingIn';
import { SECTION } from './look';
import { visitRoom } from './visits';

const NO_ROOM_TO_JOIN = 999998;

type Game = NonNullable<typeof G.dataInfoCtrl.data.gameTypeList>[number];

const isOffered = ({ id, status, recommend }: Game): boolean =>
  Number(id) !== TALKING && Number(status) === 1 && Number(recommend) === 1;

/** The settings of the user's last party; by default it is named after the user. */
async function nextParty() {
  const { partyName, partyBackGround } = await G.partyMgr.lastSettings();
  if (partyName) return { partyName, partyBackGround, partyCover: G.roomImageAudCtrl.url ?? '' };
  return {
    partyName: ke.leftToRight(ke.STR.placeholder(G.LANG.party_title, { nickname: G.accCtrl.data.nickname })),
    partyCover: '',
  };
}

async function openOwn(partyType: Game['id']): Promise<void> {
  if (!G.CheckRealNameAuthentication(SCENE.openParty, '开启派对')) return;
  const settings = { ...(await nextParty()), partyType, partyProtocolIsSelect: true, topPage: true };
  G.partyMgr.createRoom(createEmitter(settings));
}

/** Joins a room with this game; if there is none, the user can create one. */
async function play({ id: gameType }: Game): Promise<void> {
  const { partyName: name } = await nextParty();
  const accountId = Number(G.accCtrl.data.id);
  const enter = (): void => {
    const room = G.roomDetailMgr.getCurRoomCtrl();
    if (isSame(room?.ownerId, accountId)) {
      const result = { party_game_match_result: '3', party_type: String(gameType) };
      G.biCommunity.event('main_tab_party_game_match', result);
    }
    visitRoom(room?.id);
  };
  const match = { name, gameType: Number(gameType), countries: 'CN', accountId };
  const search = (): void => {
    const hideLoading = ke.showLoading();
    const matched = (): void => {
      hideLoading();
      enter();
    };
    G.roomDetailMgr.partyMatch(match, matched, (error) => {
      hideLoading();
      if (Number(error.code) !== NO_ROOM_TO_JOIN) return;
      ke.quietly(error);
      void openOwn(gameType);
    });
  };
  const explain = (): void => {
    const isPlayedThere = String(G.roomDetailMgr.getCurRoomCtrl()?.gameType) === String(gameType);
    if (!isPlayedThere) ke.MSG.show(G.LANG.party_own_is_open);
  };
  returnToOwnParty(() => askPlayer(search), explain, true);
}

function openParty(): void {
  G.createPartyRoom?.();
  G.biCommunity.event('party_game_match_start');
}

/** Games for voice rooms; a press joins a room where the game is played. */
export function PartyGames(): ReactNode {
  useData(G.dataInfoCtrl, ['gameTypeList']);
  const isEarly = useIsLoggingIn();
  useEffect(() => {
    if (!isEarly && !G.dataInfoCtrl.data.gameTypeList) G.dataInfoCtrl.getGameTypeList(undefined, ke.quietly);
  }, [isEarly]);
  const games = (G.dataInfoCtrl.data.gameTypeList ?? []).filter(isOffered);
  if (!games.length) return null;
  return (
    <>
      <View style={HEAD}>
        <Text style={TITLE}>{G.LANG.party_type_game_match}</Text>
        <ButtonShell aria-label={G.LANG.create_party} onPress={openParty} style={CREATE}>
          <Icon source="home_create" size={du(28)} />
          <Text style={CREATE_TEXT}>{G.LANG.create_party}</Text>
        </ButtonShell>
      </View>
      <Later>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={STRIP}>
          {games.map((game) => (
            <SinkingShell key={game.id} aria-label={game.partyTypeName} onPress={() => play(game)}>
              <ImageBackground
                source={`dy/web_game/${game.webGameUiLocation}/home_entrance.png`}
                resizeMode="cover"
                style={[TILE, { width: games.length > 2 ? du(300) : HALF }]}
              >
                <Text numberOfLines={2} style={NAME}>
                  {game.partyTypeName}
                </Text>
              </ImageBackground>
            </SinkingShell>
          ))}
        </ScrollView>
      </Later>
    </>
  );
}

const HEAD = { ...row, paddingHorizontal: du(32), marginTop: du(44) } as const;
const TITLE = { ...SECTION, flex: 1 } as const;
const CREATE = { ...row, gap: du(8) } as const;
const CREATE_TEXT = { fontSize: du(26), color: VIOLET_TEXT, fontWeight: '600' } as const;
const STRIP = { paddingHorizontal: du(32), gap: du(20), marginTop: du(20) };
/** For two games per row. */
const HALF = du(333);
const TILE = {
  height: du(136),
  justifyContent: 'center',
  paddingLeft: du(28),
  paddingRight: du(166),
  borderRadius: du(40),
  overflow: 'hidden',
  backgroundColor: VIOLET_BACKGROUND,
} as const;
const NAME = { fontSize: du(29), lineHeight: du(36), letterSpacing: -0.2, fontWeight: '700', color: GREY_900 } as const;
