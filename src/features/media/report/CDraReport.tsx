import type { ReactNode } from 'react';
import { Dlg, type Panel, type Tray, View } from '../../../framework/rx';
import { CReport } from './CReport';

/** The report panel over a running mini-app. */
export const CDraReport = Object.assign(
  ({ panel }: { panel: Dlg }): ReactNode => (
    <View style={{ width: '100%', height: '100%', justifyContent: 'flex-end' }}>
      <View role="dialog" style={['CDraReport_box', { overflow: 'hidden' }]}>
        <CReport isDrawer close={() => panel.close()} />
      </View>
    </View>
  ),
  {
    show(props: { tray?: Tray<Panel> } = {}): Dlg {
      const panel = new Dlg();
      Object.assign(panel, { Comp: CDraReport, props, bgColor: 'rgba(0,0,0,0.46)' });
      panel.setTray(props.tray);
      return panel.show();
    },
  },
);
