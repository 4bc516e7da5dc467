import { G, ke } from '../../framework';
import { Api, getApi } from './endpoints';
import { asLoaded } from './ownHosts';
import { getFileExtFromUri } from './StringUtil';

/** Older systems can't show WebP; for each such picture there is a JPEG version. */
const FIRST_IOS_WITH_WEBP = 14;

const onFileHost = (path: string): string => `${ke.PROJ.fileHost}/${path}`;

/** A step up between slashes: the path would leave the folder of the files and could request anything of its server. */
const STEP_UP = /(?:^|[\\/])\s*(?:\.|%2e){2}\s*(?:[\\/?#]|$)/i;

/** Private pictures are loaded through the community's server, which checks the user's rights. */
function privateAddress(path: string): string {
  const fileUrl = path.split('/').map(encodeURIComponent).join('/');
  return path.includes('/chatImage/')
    ? `${getApi(Api.aliyunDownloadChatFileUrl)}?fileUrl=${fileUrl}&dumpThumbnail=1`
    : `${getApi(Api.chatVideoFileUrl)}?fileUrl=${fileUrl}&dumpThumbnail=1`;
}

function drawable(path: string): string {
  const system = Number.parseInt(G.globalSysVersion, 10);
  const isOld = ke.SYS.isIOS && !G.appInfo.isCN && system < FIRST_IOS_WITH_WEBP;
  if (!isOld || getFileExtFromUri(path) !== 'webp') return path;
  return path.replace('picture_webp', 'picture_src').replace('.webp', '.jpg');
}

const mediaPath = (path?: string): string | undefined => {
  if (!path || STEP_UP.test(asLoaded(path))) return undefined;
  return path.startsWith('http') ? path : onFileHost(path);
};

/** Converts the paths of stored media to addresses that views can load. */
export const ImagePathUtil = {
  getRealImagePath(path?: string): string | undefined {
    if (!path || STEP_UP.test(asLoaded(path))) return undefined;
    // The host of pictures before they moved to the file host; old records still contain it.
    const former = `${G.httpScheme}://${ke.host().deployment.keys.formerFileHost}`;
    if (path.startsWith(former)) return ke.PROJ.fileHost + path.slice(former.length);
    if (/^(http|file:\/\/)/.test(path) || path.includes('/headImage/')) return path;
    if (path.includes('/chatImage/') || path.includes('/chatVideo/')) {
      return path.includes('dumpThumbnail') ? path : privateAddress(path);
    }
    return onFileHost(drawable(path));
  },
  getRealVideoPath: mediaPath,
  getRealMusicPath: mediaPath,
  /** The full picture instead of its thumbnail. */
  getRealBigChat: (url: string): string => url.replace('dumpThumbnail=1', 'dumpThumbnail=0'),
};
