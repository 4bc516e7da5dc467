import { ke } from '../framework';
import { installMessages, registerJuHuaComp } from '../framework/rx';
import { CPagLoading } from './CPagLoading';
import { registerPictures } from './pictures';

export {
  Image,
  ImageBackground,
  LinearGradient,
  navParamsStore,
  resolutionInfo,
  ScrollView,
  scaleSize,
  styleMgr,
  Text,
  TextInput,
  TouchableOpacity,
  useData,
  useEvents,
  useListener,
  View,
} from '../framework/rx';
export * from './buttons';
export { CInput, type CInputProps, type CInputProxy } from './CInput';
export { CPagLoading } from './CPagLoading';
export { CSvg, getSvgData, type IconName, SVG } from './CSvg';
export { CVerifyCode_input, CVerifyCodeBtn } from './CVerifyCodeBtn';
export { commonStyle, sizeValue, styleValue, transformSize } from './design';
export { CPageHaeder_001 } from './headers';
export { getBottomSpace, getStatusBarHeight, isIphoneX } from './insets';
export { Pag } from './Pag';
export { initDyResManifest, initUiResManifest, UI_K } from './pictures';
export { BtnShell, CBtnShell } from './press';
export { CSTYLE, STYLE, sheets } from './sheets';

export function install(): void {
  installMessages();
  registerPictures();
  registerJuHuaComp('res', CPagLoading);
}

export const createEmitter = <Data extends object>(data: Data): ke.Emitter<Data> => {
  const emitter = new ke.Emitter<Data>();
  emitter.setData(data);
  return emitter;
};
export function createCtrl<Ctrl extends ke.Emitter<never>>(CtrlClass: new () => Ctrl, data?: object): Ctrl {
  const ctrl = new CtrlClass();
  if (data) ctrl.setData(data as never);
  return ctrl;
}
