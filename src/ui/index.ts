import { ke } from '../framework';
import { installMessages, registerLoading } from '../framework/rx';
import { audioFocus } from './media/audioFocus';
import { LoadingIndicator } from './motion/LoadingIndicator';
import { registerPictures } from './pictures/manifest';

export { LABELS } from '../data/lang/labels';
export {
  FastImage,
  FlatList,
  Image,
  ImageBackground,
  LinearGradient,
  navParamsStore,
  resolutionInfo,
  ScrollView,
  SectionList,
  styleMgr,
  Text,
  TextInput,
  TouchableOpacity,
  useData,
  useEvents,
  useListener,
  View,
} from '../framework/rx';
export * from './banners';
export * from './buttons';
export {
  BalanceCard,
  Balances,
  BeanBalance,
  Currency,
  DiamondBalance,
  GoldBalance,
  type WalletChipProps,
} from './community/Balances';
export { canPayDiamonds } from './community/diamonds';
export { TopicTag, topicSign } from './community/TopicTag';
export * from './console';
export { commonStyle, du, sizeValue, styleValue } from './design';
export { getBottomSpace, getFootSpace, getStatusBarHeight, isIphoneX } from './device/insets';
export { mayRecord, offerMicrophoneSettings, openAppSettings, openNoticeSettings } from './device/permissions';
export { useIsTyping } from './device/useIsTyping';
export * from './headers';
export * as RnRenderHtml from './html/RenderHTML';
export * from './inputPanel';
export * from './inputs';
export * from './keyboard';
export * from './kit';
export * from './lists';
export * from './media';
export { AnimationAdapter } from './motion/AnimationAdapter';
export { AnimationFrame } from './motion/AnimationFrame';
export { HidesOnScroll } from './motion/HidesOnScroll';
export { LoadingIndicator } from './motion/LoadingIndicator';
export { Loop } from './motion/Loop';
export { turn } from './motion/poses';
export { betweenBars, useDrag } from './motion/useDrag';
export { usePull } from './motion/usePull';
export { LeftMenuLayout } from './pages/LeftMenuLayout';
export { FOOT_BUTTON, PAGE_FOOT, PageFoot } from './pages/PageFoot';
export { useAnswer } from './pages/useAnswer';
export { useSending } from './pages/useSending';
export { useThisPage } from './pages/useThisPage';
export {
  ActionSheet,
  type ActionSheetProps,
  GroupedActionSheet,
  type SheetAction,
  TallActionSheet,
} from './panels/ActionSheet';
export { LoadingToast, type LoadingToastHandle, type LoadingToastProps } from './panels/LoadingToast';
export { PopoverBubble, type PopoverBubbleProps } from './panels/PopoverBubble';
export * from './people';
export { CircleProgress, type CircleProgressProps } from './pictures/CircleProgress';
export { CONST, getSvgData, Icon, type IconName, SVG } from './pictures/Icon';
export { ImageNames } from './pictures/ImageNames';
export { fiveDigits, giftPicture, itemPicture } from './pictures/items';
export { initDyResManifest, initUiResManifest, UI_K } from './pictures/manifest';
export { RoundPicture, type RoundPictureProps } from './pictures/RoundPicture';
export { CSTYLE, STYLE, sheet, sheets } from './sheets';
export { copyText } from './texts/copyText';
export { LinkedText } from './texts/LinkedText';
export { Marked } from './texts/Marked';
export { TimeAgo } from './texts/TimeAgo';
export { Translated } from './texts/Translated';
export { useOwnLanguage } from './texts/useOwnLanguage';
export { WordChips } from './texts/WordChips';
export * from './toolkit';
export { loadWidget, widget } from './widget';

export function install(): void {
  audioFocus.connect();
  installMessages();
  registerPictures();
  registerLoading('res', LoadingIndicator);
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
