import { createElement, type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../framework';
import { Boundary, CDrawerTray, CMsgDlgTray, CTray, LoadingTray, overlayFaults, useHear } from '../../framework/rx';

/** Overlays of features above all screens, from bottom to top. */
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

/** Everything that can appear above any screen. */
export function Overlays(): ReactNode {
  const isQuiet = useQuietStart();
  // Overlays show records of one login and are mounted again for the next.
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

/** Hides the loading indicator while a login runs behind the cached home page, unless it takes long. */
function useQuietStart(): boolean {
  const isEarly = G.useIsLoggingIn();
  const [isOver, end] = useState(false);
  useEffect(() => {
    if (!isEarly) return;
    const timer = ke.setTimeout(() => end(true), QUIET_MS);
    return () => ke.clearTimeout(timer);
  }, [isEarly]);
  return isEarly && !isOver;
}
