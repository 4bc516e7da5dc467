import { type ReactNode, useState } from 'react';
import { G, ke } from '../../../framework';
import { useListener, View } from '../../../framework/rx';
import { tellFailure } from '../../../model/failures';
import { PARTNER_GAME } from '../games';
import { CMiniApp_Yywz } from './CMiniApp_Yywz';

interface Visit {
  appId?: string;
  from?: string;
}
/** Hidden games go on: only what closes them takes them away. */
type State = 'closed' | 'shown' | 'hidden';

const STAR_CARD_MS = 500;

/** Keeps the partner game over every screen, so that it goes on while the user looks at a few of them. */
export function CMiniContainer(): ReactNode {
  const [state, setState] = useState<State>('closed');
  const [visit, setVisit] = useState<Visit>({});
  useListener(ke.emitter, ['show_mini_container'], ({ show, appId, from }: Visit & { show: boolean }) => {
    if (!show) return setState('closed');
    setVisit((last) => ({ appId: appId === undefined ? last.appId : String(appId), from: from ?? last.from }));
    const open = () => setState('shown');
    // A game that only waits behind a page comes back without a connection, too.
    const fail: ke.OnError = (error) => (G.CMiniApp_isOnline ? open() : tellFailure(error));
    G.maMgr.receiveList({ appId: PARTNER_GAME }, open, fail);
    ke.setTimeout(() => ke.emitter.emit('ON_STARCARD_CLOSE'), STAR_CARD_MS);
  });
  const hide = () => setState((now) => (now === 'closed' ? now : 'hidden'));
  useListener(ke.emitter, ['mini_mini_container', 'hide_mini_container'], hide);
  if (state === 'closed') return null;
  return (
    <View style={[LAYER, state === 'hidden' && HIDDEN]}>
      <CMiniApp_Yywz route={{ params: { appId: visit.appId ?? PARTNER_GAME, from: visit.from } }} />
    </View>
  );
}

const LAYER = { position: 'absolute', bottom: 0, width: '100%', height: '99.9%' } as const;
const HIDDEN = { opacity: 0, transform: [{ scale: 0.01 }], pointerEvents: 'none' } as const;
