import { createElement, type ReactNode, useState } from 'react';
import { G } from '../../framework';
import { Boundary, CDrawerTray, CMsgDlgTray, CTray, LoadingTray, overlayFaults, useHear } from '../../framework/rx';

/** Overlays of features above all screens, from bottom to top. */
const FLOATING = ['CMiniContainer', 'CFloatVoicePlayer', 'CPartyFloatBtn', 'CMiniFloat'] as const;
const LAST = ['CShareDrawer', 'CSoundHandle', 'CDraSoulMeetCard'] as const;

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
  // A login behind the cached home page leaves it usable.
  const isEarly = G.useIsLoggingIn();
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
      {!isEarly && <LoadingTray />}
      <Published names={LAST} />
    </>
  );
}
