import { type ReactNode, useEffect } from 'react';
import { Boundary, overlayFaults } from './Boundary';
import { useData, useHear } from './hooks';
import { dlgTray, drawerTray, type Panel } from './panels';
import type { Tray } from './Tray';

interface TrayProps {
  tray?: Tray<Panel>;
  /** Draws only the newest panel. */
  singleMode?: boolean;
}

/** Draws a tray's panels over the content before it. */
export function CTray({ tray = dlgTray, singleMode }: TrayProps): ReactNode {
  useData(tray, ['panels']);
  // Panels close together with the screen that opened them.
  useEffect(
    () => () => {
      for (const panel of tray.panels) panel.destroy();
    },
    [tray],
  );
  // They would cover the page that a notice opens, or take its back key.
  useHear({
    UNCOVER_PAGE: () => {
      for (const panel of tray.panels) panel.close();
    },
  });
  const shown = singleMode ? tray.panels.slice(-1) : tray.panels;
  return shown.map((panel) => (
    <Boundary
      key={panel.id}
      onFault={(error) => {
        panel.close();
        overlayFaults.tell(error);
      }}
    >
      {panel.render()}
    </Boundary>
  ));
}

export const CDrawerTray = (props: TrayProps): ReactNode => <CTray tray={drawerTray} {...props} />;
