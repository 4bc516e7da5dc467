import { ke } from '../framework';
import { installMessages, registerLoading } from '../framework/rx';
import { LoadingIndicator } from './motion/LoadingIndicator';
import { registerPictures } from './pictures/manifest';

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
export { ActionRow, Note, ROW_PICTURE } from './ActionRow';
export { ActionSheet, type ActionSheetProps, GroupedActionSheet, type SheetAction } from './ActionSheet';
export * from './banners';
export * from './buttons';
export { CircleProgress, type CircleProgressProps } from './CircleProgress';
export * from './console';
export { copyText } from './copyText';
export { commonStyle, sizeValue, styleValue, transformSize } from './design';
export { canPayDiamonds } from './diamonds';
export * from './headers';
export * as RnRenderHtml from './html/RenderHTML';
export * from './inputPanel';
export * from './inputs';
export { getBottomSpace, getStatusBarHeight, isIphoneX } from './insets';
export * from './keyboard';
export * from './kit';
export { LeftMenuLayout } from './LeftMenuLayout';
export { LinkedText } from './LinkedText';
export { LoadingToast, type LoadingToastHandle, type LoadingToastProps } from './LoadingToast';
export { LABELS } from './labels';
export * from './lists';
export { Marked } from './Marked';
export * from './media';
export { AnimationAdapter } from './motion/AnimationAdapter';
export { AnimationFrame } from './motion/AnimationFrame';
export { LoadingIndicator } from './motion/LoadingIndicator';
export { Loop } from './motion/Loop';
export { turn } from './motion/poses';
export { Pages } from './Pages';
export { PhotoViewer } from './PhotoViewer';
export { PopoverBubble, type PopoverBubbleProps } from './PopoverBubble';
export * from './people';
export { leadToMicrophone, mayRecord, openAppSettings } from './permissions';
export { CONST, getSvgData, Icon, type IconName, SVG } from './pictures/Icon';
export { ImageNames } from './pictures/ImageNames';
export { fiveDigits, giftPicture, itemPicture } from './pictures/items';
export { initDyResManifest, initUiResManifest, UI_K } from './pictures/manifest';
export { SearchBar, type SearchBarProps, SearchHeader } from './SearchBar';
export { CSTYLE, installSheets, registerStyles, STYLE, type StyleTable, sheets } from './sheets';
export {
  EmptyRanking,
  type EmptyRankingProps,
  NoConnection,
  RoundPicture,
  type RoundPictureProps,
  SyncingMessages,
} from './states';
export { TopicTag } from './TopicTag';
export { Translated } from './Translated';
export * from './toolkit';
export { isUnfit, tellUploadFailure } from './uploadFailure';
export { useAnswer } from './useAnswer';
export { useDrag } from './useDrag';
export { useHere } from './useHere';
export { useOwnLanguage } from './useOwnLanguage';
export { useSending } from './useSending';
export { WordChips } from './WordChips';
export { Balances, BeanBalance, Currency, DiamondBalance, GoldBalance, type WalletChipProps } from './wallet';
export { bringWidget, widget } from './widget';

export function install(): void {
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
