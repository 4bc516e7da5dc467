import { type ReactNode, useEffect, useRef, useState } from 'react';
import { G, ke } from '../../../framework';
import { Text, useHear, View } from '../../../framework/rx';
import { runningGame } from '../../../model/rooms/RunningGame';
import { WebFrame } from '../../../ui/web/WebFrame';
import { SILENT, type WebPage } from '../../../ui/webPage';

/** The page of a room's game, or a message while offline. */
export function GameWebView({ url }: { url: string }): ReactNode {
  const [isOnline, setOnline] = useState(() => !!G.NetInfoUtil.state.isConnected);
  const [isSilent, setSilent] = useState(false);
  const page = useRef<WebPage>(null);
  useHear({
    NETWORK_CHANGE: (isConnected) => {
      if (!isOnline) setOnline(!!isConnected);
      // Another page may have answered in its place.
      if (isConnected) setSilent(false);
    },
    IM_CONNECT_EVENT: (state) => {
      if (state === 'CONNECTED') setOnline(true);
    },
  });
  useEffect(() => {
    // Commands go to the latest page, as it is replaced after an interruption.
    runningGame.webview = { call: (name, value) => page.current?.call(name, value) };
  }, []);
  if (!isOnline || isSilent) {
    return (
      <View style="CWG_Network_Not_Available_Container">
        <Text style="CWG_Network_Not_Available_Title">{G.LANG.party_type_game_load_err_1}</Text>
      </View>
    );
  }
  return (
    <WebFrame
      ref={page}
      url={/^www\./i.test(url) ? `http://${url}` : url}
      headers={NO_CACHE}
      title={G.LANG.party_type_game_input_hint}
      isTalking
      isStill
      onMessage={(text) => runningGame.hear(text)}
      onTouch={closeMenus}
      onError={({ code }) => (code === SILENT ? setSilent(true) : setOnline(false))}
    />
  );
}
/** As everywhere in the room, a touch closes what is open above it. */
function closeMenus(): void {
  ke.send('CLOSE_PARTY_MORE_GAMES_DLG');
  ke.send('CLOSE_POP_OVER');
}
const NO_CACHE = { 'Cache-Control': 'no-cache' };
