import { G, ke } from '../../framework';
import { openAppSettings } from '../device/permissions';

/** The microphone is forbidden: explains where to allow it, and leads there. */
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
    comfirm: () => {
      openAppSettings();
      onLeave?.();
      return true;
    },
  });
}
