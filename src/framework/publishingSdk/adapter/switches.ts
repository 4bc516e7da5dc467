/** Options that enable an operation, where their name differs from the operation's. */
export const SWITCH_NAMES: Readonly<Record<string, string>> = {
  csInfo: 'csinfo',
  userCenter: 'ksuc',
  exitApp: 'ksea',
  vipPackage: 'package',
  vipPrivilege: 'privilege',
  petExpress: 'pet',
  logout: 'kslg',
  reLogin: 'ksrl',
  send_msg: 'smsg',
  sendMsg: 'newSmsg',
  sendMessage: 'smsg',
  bindPhone: 'binding',
  apkDownLoad: 'is_need_apk',
  preventAddiction: 'enthrallment',
  playVideo: 'video',
  setLanguage: 'setLang',
  openCustService: 'custService',
  openCreatRole: 'create',
  showNotifyAuth: 'notifyAuth',
  openThirdPayPage: 'thirdPay',
  startVoiceTranslating: 'voiceTranslation',
  stopVoiceTranslating: 'voiceTranslation',
};

/** Operations that are enabled in every game. */
export const ALWAYS_ON: ReadonlySet<string> = new Set(
  `init login tryLogin loginByKesuAccount bindAccount4SingleGame logout pay competition getUserInfo isAPK isOpenAPK
  apkUrl getBanner postChannelData getChannelData setRoleVip recordItems tag setRoleLevel reportGameData sendBI
  reportActivity accountCreate accountLogin roleCreate roleLogin enterGame tagEventData tagErr tagEvent
  tagCustEvent frameCount setClipboardData showMessage setFuncStatus skipMiniGameCenter resetSession1 enterByAPK
  funcStatus apkInstall showPayPage showVipPage sendEmail sendEmailTag enterByWYW rankList totalPay
  enterByMiniProgram accountBound qrCode preRegistrationUser enterByNewPackage networkType useCoupon payMethods
  orderInfo setOrderConfig jumpToAppStore recognition thirdPartyAccVerify getAttributionDataList`.split(/\s+/),
);

/** The phone's name for an operation, and the plugin that provides it. */
export const NATIVE: Readonly<Record<string, { name: string; plugin?: string }>> = {
  evaluate: { name: 'storeReview' },
  jumpToAppStore: { name: 'jumpToAppStore', plugin: 'basic' },
  jumpToApp: { name: 'jumpToApp', plugin: 'basic' },
  loadingPage: { name: 'loadingPage', plugin: 'basic' },
  pay: { name: 'pay', plugin: 'pay' },
  recognition: { name: 'recognition', plugin: 'face_recognition' },
  simpleOAuth: { name: 'simpleOAuth', plugin: 'oauth' },
  startVoiceTranslating: { name: 'start', plugin: 'voice_translation' },
  stopVoiceTranslating: { name: 'stop', plugin: 'voice_translation' },
  loadVideo: { name: 'load', plugin: 'reward_video' },
  playVideo: { name: 'play', plugin: 'reward_video' },
};
