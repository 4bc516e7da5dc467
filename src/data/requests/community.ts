import { AUTHORS } from './posts';
import { ask, type Id, older, to } from './request';

export const DATA_INFO = {
  getSysTime: ask('/encourage/task/getNowTime'),
  getGameTypeList: ask('/game/sud/getGameTypeList'),
  getNicknameRemark: ask('/user/nicknameRemark/getNicknameRemark'),
  teenagerSwitch: to<{ type: number }>('/user/teenager/check/switch'),
  blindBoxSwitchCheck: to('/mall/sendGift/blindBoxSwitchCheck'),
  withdrawalsSwitchCheck: to<{ grade?: number; orgId?: Id }>('/mall/withdrawals/withdrawalsSwitchCheck'),
};
export const COMMON = {
  roomBrowseTime: ask('/game/user/room/browse/time'),
  messageSwitch: to<{ isOpen: number }>('/user/message/switch/common'),
  // For code outside this repository
  removeHiddenRel: AUTHORS.show,
};
export const ADVERTISEMENTS = {
  giftClick: to<{ type: number; adId: (number | string)[] }>('/mall/advertise/giftClick'),
};
export const ADVERTISEMENT_LIST = to('/post/appAdvertis/search/common');

/** The user has seen the guide to the circles. */
export const GUIDE_SEEN = to('/user/saveFrontGuide');
export const CHECKS = {
  words: to('/user/valid/sensitive/word/common'),
  partyWords: to('/user/party/valid/sensitive/word'),
  /** Whether the user has been in parties long enough for the day's task. */
  browseTime: to('/game/user/check/room/browse/time/common'),
};

/** The operations of the game platform's protocol, by the paths of this community. */
export const PLATFORM = {
  login: older('/user/user/sdk/login/test'),
  register: older('/user/user/sdk/register/test'),
  enter: older('/user/login/sdk'),
};

export const COMMUNITY_PAGES = {
  queryPackage: older('/community/common/query/package'),
  queryCommonConfig: older('/community/common/query/common/config'),
  checkRNVersion: older('/community/common/rnVersion'),
  getSystemTime: older('/systemTime'),
  biInfoUpload: older('/community/bi/commonBiInfoUpload'),
  errorLog: older('/user/report/error/log'),
  partyIMLog: older('/user/report/normal/log'),
  appAdvertis: older('/post/appAdvertis/search'),
  translate: older('/community/common/translate'),
  verifySensitiveWord: older('/user/valid/sensitive/word'),
  queryForumLinkParam: older('/kesu/api/query_forumLinkParam'),
};

export const FILE_PAGES = {
  awsFilePreUrl: older('/community/file/v2/awsS3FilePreUrl'),
  aliyunFilePreUrl: older('/community/file/aliyun/oss/policy'),
  aliyunFilesUrl: older('/community/file/aliyun/oss/listPolicy'),
  aliyunUploadChatFileUrl: older('/community/filePrivate/aliyun/fileUpLoad'),
  aliyunDownloadChatFileUrl: older('/community/filePrivate/aliyun/fileDownLoad'),
  chatVideoFileUrl: older('/community/filePrivate/aliyun/fileDownLoad/show'),
  getSignatureUrl: older('/community/filePrivate/aliyun/fileDownLoad/getSignatureUrl'),
  uploadPostImage: older('/post/image/upload'),
};
/** The server converts files to the formats that the app shows. */
export const TRANSCODER = {
  picture: older('/video/video/frame/thumbnails/format'),
  pictureOverseas: older('/video/video/frame/uploadFileOverseas'),
  sound: older('/video/video/frame/music/format'),
  soundOverseas: older('/video/video/frame/music/formatOverseas'),
  video: older('/video/video/frame/video/format'),
};
