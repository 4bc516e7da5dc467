import type { Dlg, Panel, Tray } from '../../../framework/rx';
import { widget } from '../../../ui';
import { openDialog } from '../../../ui/panels';
import type { PreviewParams, ViewRef } from './pages';

export interface PreviewProps {
  param: PreviewParams;
  tray?: Tray<Panel>;
  /** The pressed thumbnail, from which the picture opens. */
  entryContainerRef?: ViewRef;
  /** The thumbnails of all pages. */
  entryContainerListRef?: { current: readonly ViewRef[] | null } | readonly ViewRef[];
}

const Preview = widget(() => import('./Preview'), 'default');

/** Photos, videos and voice recordings in full screen; the code is loaded when it is first used. */
export const PreviewPanel = {
  show(props: PreviewProps): Dlg {
    const look = { shadeDisabled: true, hidesPage: true, aniDuration: 0 };
    return openDialog(Preview, props, { ...look, tray: props.tray, isOnce: true });
  },
};
