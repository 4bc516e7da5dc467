import { createElement, type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../framework';
import { Boundary, CDrawerTray, CMsgDlgTray, CTray, LoadingTray, overlayFaults, useHear } from '../../framework/rx';

/** What features keep above every screen, from the lowest to the highest. */
const FLOATING = ['CMiniContainer', 'CFloatVoicePlayer', 'CPartyFloatBtn', 'CMiniFloat'] as const;
const LAST = ['CShareDrawer', 'CSoundHandle', 'CDraSoulMeetCard'] as const;

const QUIET_MS = 5000;

const Published = ({ names }: { names: readonly (typeof FLOATING | typeof LAST)[number][] }): ReactNode =>
  names.map((name) => {
    const Overlay = G[name];
    return (
      Overlay && (
        <Boundary key={name} onFault={overlayFaults.tell}>
          {createElement(Overlay)}
        </Boundary>
      )
    );
  });

/** Everything that can appear over any screen. */
export function Overlays(): ReactNode {
  const isQuiet = useQuietStart();
  // What floats follows the records of one login.
  const [login, setLogin] = useState(0);
  useHear({ initGMgr: () => setLogin((last) => last + 1) });
  return (
    <>
      <Published key={login} names={FLOATING} />
      <G.ModalHost />
      <CDrawerTray />
      <CTray />
      <CMsgDlgTray />
      {!isQuiet && <LoadingTray />}
      <Published names={LAST} />
    </>
  );
}

/** Nobody needs to see that a login is on its way behind the home page, unless it takes long. */
function useQuietStart(): boolean {
  const isEarly = G.useIsEarly();
  const [isOver, end] = useState(false);
  useEffect(() => {
    if (!isEarly) return;
    const timer = ke.setTimeout(() => end(true), QUIET_MS);
    return () => ke.clearTimeout(timer);
  }, [isEarly]);
  return isEarly && !isOver;
}
