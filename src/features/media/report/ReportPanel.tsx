/*
 * Docks the report page at the bottom edge of a full-size container and opens it as a dialog over
 * a dimmed background. The page closes the dialog through the same panel object that the component
 * receives.
 */
import type { ReactNode } from 'react';
import { type Dlg, type Panel, type Tray, View } from '../../../framework/rx';
import { PaleFoot } from '../../../ui/device/DarkPage';
import { openDialog } from '../../../ui/panels';
import { ReportPage } from './ReportPage';

/** The report form above a running mini-app. */
export const ReportPanel = Object.assign(
  ({ panel }: { panel: Dlg }): ReactNode => (
    <View style={{ width: '100%', height: '100%', justifyContent: 'flex-end' }}>
      <View role="dialog" style={['CDraReport_box', { overflow: 'hidden' }]}>
        <ReportPage isDrawer close={() => panel.close()} />
      </View>
    </View>
  ),
  {
    // The component itself reads only panel; the tray takes effect through the options passed to
    // openDialog.
    show(props: { tray?: Tray<Panel> } = {}): Dlg {
      const look = { bgColor: 'rgba(0,0,0,0.46)', Before: PaleFoot };
      return openDialog(ReportPanel, props, { ...look, tray: props.tray, isOnce: true });
    },
  },
);
