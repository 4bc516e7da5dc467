import { Api } from './endpoints';

const NAMES = [
  ...(['postCreate', 'postReport', 'postTop', 'postEssence', 'postRecommend', 'postDeleteRecover'] as const),
  ...(['postShield', 'editCollectPost', 'followTopic', 'joinCircle', 'quitCircle', 'createCircle'] as const),
  ...(['editCircle', 'updateCircleApply', 'removeFan', 'editMyCircleListSort', 'getExchangeCode'] as const),
  ...(['setShowRoleInfo', 'unBindExchangeCode', 'pokeFriend', 'updateBlack', 'updateConfigPrivacy'] as const),
  ...(['createCircleThreshold', 'checkNickName'] as const),
];
const DEEDS: ReadonlySet<unknown> = new Set(NAMES.map((name) => Api[name]));

/** What a press asks for: no page shows that it came to nothing, so the request itself tells. */
export const isDeed = (path: string): boolean => DEEDS.has(path);
