import { type ReactNode, useEffect } from 'react';
import { GAME } from '../../../data/config/parties';
import { G, ke } from '../../../framework';
import { ScrollView, Text, View } from '../../../framework/rx';
import { runningGame } from '../../../model/rooms/RunningGame';
import { ButtonShell, du } from '../../../ui';
import { PALE_BLUE } from '../../../ui/colours';
import { GameWebView } from './GameWebView';

const CALLS: Readonly<Record<string, () => object | null>> = {
  selfIn: () => ({ isIn: true }),
  selfReady: () => ({ isReady: true }),
  selfCaptain: () => ({ curCaptainUID: String(G.accCtrl.id) }),
  selfKick: () => ({ uid: String(G.accCtrl.id) }),
  selfTextHitState: () => ({ isHit: false, keyWord: '', text: 'cat', wordType: 0, keyWordList: [], numberList: [] }),
  selfPlaying: () => ({ isPlaying: true, reportGameInfoExtras: '' }),
  selfEnd: () => null,
  selfReconnect: () => null,
  addAI: () => null,
};
const EVENTS = `on_operation_error on_game_start_loading on_game_started on_player_in on_player_ready on_player_captain
  on_player_playing on_player_painting on_player_DG_selecting on_player_microphone on_player_click_avatar
  on_player_change_seat on_game_key_word_to_hit on_game_public_message on_game_settle on_player_click_settle_close
  on_player_click_settle_again`.split(/\s+/);

/** Sends commands to a game's page manually, for development. */
export default function Demo(): ReactNode {
  useEffect(() => {
    const stops = EVENTS.map((event) =>
      runningGame.on(event, (data) => ke.MSG.show(`${event} ${JSON.stringify(data)}`)),
    );
    return () => {
      for (const stop of stops) stop();
    };
  }, []);
  const { isHttps, servers } = ke.host().deployment;
  return (
    <View style={{ flex: 1, paddingTop: du(100) }}>
      <ScrollView horizontal style={{ flexGrow: 0 }}>
        {Object.entries(CALLS).map(([name, data]) => (
          <ButtonShell key={name} aria-label={name} style={BUTTON} onPress={() => runningGame.notify(name, data())}>
            <Text>{name}</Text>
          </ButtonShell>
        ))}
      </ScrollView>
      <GameWebView url={`${isHttps ? 'https' : 'http'}://${servers.pages}/games/room?gameId=${GAME.drawing}`} />
    </View>
  );
}
const BUTTON = { padding: du(20), margin: du(8), borderRadius: du(12), backgroundColor: PALE_BLUE };
