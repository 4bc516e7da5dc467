import type { RecordOf, SyncData } from '../records';
import { AUTHORS } from './posts';
import { ask, type Id, type Loose, to } from './request';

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
export const ADVERTISEMENT_LIST = to<{ type?: number }>('/post/appAdvertis/search/common');

/** The user has seen the guide to the circles. */
export const GUIDE_SEEN = to<{ type?: Id }>('/user/saveFrontGuide');
export interface Text {
  content: string;
  sign?: string;
  [where: string]: unknown;
}
export const CHECKS = {
  words: to<Text>('/user/valid/sensitive/word/common'),
  partyWords: to<Text>('/user/party/valid/sensitive/word'),
  /** Whether the user has been in parties long enough for the day's task. */
  browseTime: to('/game/user/check/room/browse/time/common'),
};

interface Developer {
  name?: string;
  pwd?: string;
}
interface PlatformLogin {
  data?: unknown;
  [field: string]: unknown;
}
/** The operations of the game platform's protocol, by the paths of this community. */
export const PLATFORM = {
  login: to<Developer, PlatformLogin>('/user/user/sdk/login/test'),
  register: to<Developer, PlatformLogin>('/user/user/sdk/register/test'),
  /** With the server's time, as the phone's own clock may be wrong. */
  enter: to<{ params?: { token?: string; open_id?: string } }, SyncData & { $other?: { ms: number } }>(
    '/user/login/sdk',
  ),
};

export interface Advertisement extends RecordOf<'IAdInfo'> {
  id: Id;
}
export const COMMUNITY_PAGES = {
  /** A newer version of the app, as JSON text. */
  queryPackage: to<object, { config?: string }>('/community/common/query/package'),
  /** As JSON text. */
  queryCommonConfig: ask<string>('/community/common/query/common/config'),
  checkRNVersion: ask<unknown>('/community/common/rnVersion'),
  getSystemTime: ask<number | string>('/systemTime'),
  biInfoUpload: to<object, unknown>('/community/bi/commonBiInfoUpload'),
  errorLog: to<object, unknown>('/user/report/error/log'),
  partyIMLog: to<object, unknown>('/user/report/normal/log'),
  /** The parameter is misspelt on the server. */
  appAdvertis: to<{ plateParma?: Id }, readonly Advertisement[]>('/post/appAdvertis/search'),
  /** 0 if the text was translated. */
  translate: to<
    Loose & { messageContent: string; targetLanguage?: string },
    { status?: number; data?: string } | undefined
  >('/community/common/translate'),
  /** 1 if the text contains no rude words. */
  verifySensitiveWord: to<Text, { status?: number; msg?: { code?: number } }>('/user/valid/sensitive/word'),
  // For code outside this repository
  queryForumLinkParam: ask<unknown>('/kesu/api/query_forumLinkParam'),
};

/** A file that is to be uploaded. */
export interface AnnouncedFile {
  fileName: string;
  modelType: 'post_image_model' | 'post_video_model';
  wide?: number;
  high?: number;
  type?: number;
  filePath?: string;
}
/** Permission to store one file: by a form in China, elsewhere by a signed address. */
export interface UploadPolicy {
  host: string;
  accessid: string;
  policy: string;
  signature: string;
  key: string;
  success_action_status: string | number;
  awsS3FilePreUrl: string;
  fileDownUrl: string;
}
export const FILE_PAGES = {
  awsFilePreUrl: to<AnnouncedFile, UploadPolicy>('/community/file/v2/awsS3FilePreUrl'),
  aliyunFilePreUrl: to<AnnouncedFile, UploadPolicy>('/community/file/aliyun/oss/policy'),
  aliyunFilesUrl: to<{ awsS3FileDtoList: readonly AnnouncedFile[] }, readonly UploadPolicy[]>(
    '/community/file/aliyun/oss/listPolicy',
  ),
  aliyunUploadChatFileUrl: to<FormData, { fileUrl?: string } | undefined>('/community/filePrivate/aliyun/fileUpLoad'),
  getSignatureUrl: to<{ fileUrl?: string }, string>('/community/filePrivate/aliyun/fileDownLoad/getSignatureUrl'),
  uploadPostImage: to<FormData, { filePath: string }>('/post/image/upload'),
  // The files themselves
  aliyunDownloadChatFileUrl: to<object, unknown>('/community/filePrivate/aliyun/fileDownLoad'),
  chatVideoFileUrl: to<object, unknown>('/community/filePrivate/aliyun/fileDownLoad/show'),
};
/** A film that the server has stored, with its cover; smaller versions follow. */
export interface VideoMade {
  taskId?: string;
  videoUrl?: string;
  coverPhotoUrl?: string;
}
/** The server converts files to the formats that the app shows. */
export const TRANSCODER = {
  picture: to<FormData, string>('/video/video/frame/thumbnails/format'),
  pictureOverseas: to<FormData, string>('/video/video/frame/uploadFileOverseas'),
  sound: to<FormData, string>('/video/video/frame/music/format'),
  soundOverseas: to<FormData, string>('/video/video/frame/music/formatOverseas'),
  video: to<FormData, VideoMade>('/video/video/frame/video/format'),
};
