import { type ReactNode, useEffect, useRef } from 'react';
import { ActivityIndicator } from 'react-native';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Text, useData, View } from '../../../framework/rx';
import { gameMap, gameName } from '../../../model/rooms/miniGames';
import { du, Loop, turn } from '../../../ui';
import { DIVIDER } from '../../../ui/colours';
import { GameIcon } from '../../../ui/community/GameIcon';

const PATIENCE_MS = 15_000;
const TURN_MS = 1400;
const { GAME_FAILED_LOAD } = CFG_ID.c_msgCode;

function reportVisit(appId: string, visit_source: string | undefined, is_success: boolean): void {
  const { deviceId = '' } = G.appInfo;
  const sign = ke.MD5.encode(ke.MD5.encode(deviceId.toLowerCase())).toUpperCase();
  const info = { game_name_id: appId, visit_source, game_name: gameName(appId), is_success };
  G.APIClient.biInfoUpload({ deviceId, sign, event: 'visit_game', info }).catch(ke.quietly);
}

/** Covers a game while it is loading; closes the game if it can't be loaded or takes too long. */
export function LoadingCover({ miniApp, from }: { miniApp: ke.MA.MiniApp; from?: string }): ReactNode {
  useData(miniApp, ['loading', 'failed', 'bootMs']);
  const { loading, failed, bootMs } = miniApp.data;
  const state = failed ? 'failed' : loading ? 'loading' : 'ready';
  const { appId } = miniApp;
  // Returning from the floating ball doesn't count as loading.
  const source = useRef(from);
  if (loading) source.current = from;
  useEffect(() => {
    if (!bootMs) return;
    if (state === 'ready') return reportVisit(appId, source.current, true);
    const giveUp = (): void => {
      reportVisit(appId, source.current, false);
      ke.MSG.show(GAME_FAILED_LOAD);
      ke.send('show_mini_container', { show: false, appId });
    };
    if (state === 'failed') return giveUp();
    const timer = ke.setTimeout(giveUp, PATIENCE_MS);
    return () => ke.clearTimeout(timer);
  }, [state, bootMs, appId]);
  if (state === 'ready') return null;
  return (
    <View style={['CMiniApp_loading', { backgroundColor: 'white' }]}>
      {gameMap[appId] ? (
        <>
          <Ring />
          <GameIcon appId={appId} size={140} />
          <Text style="CMiniApp_loading_tit">{gameName(appId)}</Text>
        </>
      ) : (
        <ActivityIndicator size="large" color="#926BFF" />
      )}
    </View>
  );
}

const Ring = (): ReactNode => (
  <Loop poses={turn()} ms={TURN_MS} style={RING}>
    <View style="CMiniApp_loading_dot" />
  </Loop>
);
const RING = {
  position: 'absolute',
  width: du(180),
  height: du(180),
  borderRadius: du(90),
  borderWidth: 2,
  borderColor: DIVIDER,
  alignItems: 'center',
} as const;
