import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { reconnectChat } from '../../../model/rest/reconnect';
import { AnimationAdapter, du } from '../../../ui';
import { row } from '../../../ui/layout';
import { text } from '../screen/look';

const AWAY_MS = 30_000;

/** Shows that messages are waiting for the connection, after a short delay. */
export function Connection({ onAway }: { onAway: (isAway: boolean) => void }): ReactNode {
  const [isAway, setAway] = useState(false);
  useEffect(() => {
    let timer: ke.Timer | undefined;
    const isThere = () => !!G.imMgr?.ws.connected;
    const show = (away: boolean) => {
      setAway(away);
      onAway(away);
    };
    const check = () => {
      ke.clearTimeout(timer);
      if (isThere()) return show(false);
      reconnectChat();
      timer = ke.setTimeout(() => isThere() || show(true), AWAY_MS);
    };
    const follow = ({ status }: { status: string }) => {
      ke.clearTimeout(timer);
      show(false);
      if (status === 'alive') check();
    };
    check();
    const stop = ke.hear({ IM_CONNECT_EVENT: check, WS_RECOONTED: check, APP_STATE_CHANGED: follow });
    return () => {
      ke.clearTimeout(timer);
      stop();
    };
  }, [onAway]);
  if (!isAway) return null;
  return (
    <View role="status" style={AWAY}>
      <Text style={text(25)}>{G.LANG.connect_chat_service}</Text>
      <AnimationAdapter
        source="dy/animation/party_new/party_loading.pag"
        repeatCount={-1}
        style={{ width: du(44), height: du(44) }}
      />
    </View>
  );
}

const AWAY = { ...row, justifyContent: 'center', gap: du(12) } as const;
