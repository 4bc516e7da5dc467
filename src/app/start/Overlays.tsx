import { createElement, type ReactNode } from 'react';
import { G } from '../../framework';
import { CDrawerTray, CMsgDlgTray, CTray, LoadingTray, OverlayBoundary, overlayFaults } from '../../framework/rx';

/** What features keep above every screen, from the lowest to the highest. */
const FLOATING = ['CMiniContainer', 'CFloatVoicePlayer', 'CPartyFloatBtn', 'CMiniFloat'] as const;
const LAST = ['CShareDrawer', 'CSoundHandle', 'CDraSoulMeetCard'] as const;

const Published = ({ names }: { names: readonly (typeof FLOATING | typeof LAST)[number][] }): ReactNode =>
  names.map((name) => {
    const Overlay = G[name];
    return (
      Overlay && (
        <OverlayBoundary key={name} onFault={overlayFaults.tell}>
          {createElement(Overlay)}
        </OverlayBoundary>
      )
    );
  });

/** Everything that can appear over any screen. */
export const Overlays = (): ReactNode => (
  <>
    <Published names={FLOATING} />
    <G.ModalHost />
    <CDrawerTray />
    <CTray />
    <CMsgDlgTray />
    <LoadingTray />
    <Published names={LAST} />
  </>
);
