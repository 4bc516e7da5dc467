import { G, ke } from '../../framework';
import { openAppSettings } from '../device/permissions';

/** Without the permission: explains how to allow the microphone, and opens the settings. */
export function askForMicrophone(onLeave?: () => void): void {
  const { LANG } = G;
  const { isIOS } = ke.SYS;
  G.Tools.KeAlert({
    title: LANG.audio_permission_request_title,
    content: isIOS ? LANG.audio_permission_request_Content : LANG.audio_permission_request_Content_android,
    noText: LANG.cancel,
    yesText: LANG.audio_permission_request_confirm,
    titleStyle: { fontWeight: 'bold' },
    contentStyle: { textAlign: 'center', paddingVertical: 10, fontSize: isIOS ? 16 : 13 },
    confirm: () => {
      openAppSettings();
      onLeave?.();
      return true;
    },
  });
}
