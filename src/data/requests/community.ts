import { AUTHORS } from './posts';
import { ask, type Id, to } from './request';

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
  login: to('/user/user/sdk/login/test'),
  register: to('/user/user/sdk/register/test'),
  enter: to('/user/login/sdk'),
};

export const COMMUNITY_PAGES = {
  queryPackage: to('/community/common/query/package'),
  queryCommonConfig: to('/community/common/query/common/config'),
  checkRNVersion: to('/community/common/rnVersion'),
  getSystemTime: to('/systemTime'),
  biInfoUpload: to('/community/bi/commonBiInfoUpload'),
  errorLog: to('/user/report/error/log'),
  partyIMLog: to('/user/report/normal/log'),
  appAdvertis: to('/post/appAdvertis/search'),
  translate: to('/community/common/translate'),
  verifySensitiveWord: to('/user/valid/sensitive/word'),
  queryForumLinkParam: to('/kesu/api/query_forumLinkParam'),
};

export const FILE_PAGES = {
  awsFilePreUrl: to('/community/file/v2/awsS3FilePreUrl'),
  aliyunFilePreUrl: to('/community/file/aliyun/oss/policy'),
  aliyunFilesUrl: to('/community/file/aliyun/oss/listPolicy'),
  aliyunUploadChatFileUrl: to('/community/filePrivate/aliyun/fileUpLoad'),
  aliyunDownloadChatFileUrl: to('/community/filePrivate/aliyun/fileDownLoad'),
  chatVideoFileUrl: to('/community/filePrivate/aliyun/fileDownLoad/show'),
  getSignatureUrl: to('/community/filePrivate/aliyun/fileDownLoad/getSignatureUrl'),
  uploadPostImage: to('/post/image/upload'),
};
/** The server converts files to the formats that the app shows. */
export const TRANSCODER = {
  picture: to('/video/video/frame/thumbnails/format'),
  pictureOverseas: to('/video/video/frame/uploadFileOverseas'),
  sound: to('/video/video/frame/music/format'),
  soundOverseas: to('/video/video/frame/music/formatOverseas'),
  video: to('/video/video/frame/video/format'),
};
