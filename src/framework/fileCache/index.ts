import { host, LOG, NET, R, SYS } from '../core';
import { type Answer, settle } from './answer';
import { crc32 } from './crc32';
import { FileDownloader } from './FileDownloader';
import { $buildCachePath, folderOf, isAbsolute, type Mode, washByCdnList } from './paths';
import { TaskMgr } from './TaskMgr';

export { FileDownloader } from './FileDownloader';
export { $buildCachePath, getCacheMode, isInCdnList, MATCHER_TYPE, matcher, washByCdnList } from './paths';
export * from './tables/CacheMgr';
export { QueryBuilder } from './tables/QueryBuilder';
export { TableBuilder } from './tables/TableBuilder';

const log = LOG.create('ke.CACHE');

export const fileDownloader = new FileDownloader();
const loads = new TaskMgr(0);
let passes = 1;

/** How many times the whole list of servers is tried for one file. */
export function setConfig({ totalLoop = 1 }: { totalLoop?: number }): void {
  passes = totalLoop;
}

export interface CachedFile {
  /** An address that a view or a player can use directly. */
  filePath: string;
  /** Absent for files that are not in the cache. */
  mode?: Mode;
}

/** Resources are named by the checksum of their content. */
const RESOURCE = /\/resource\/.*\/([\da-f]{1,8})\.\w+$/;
/** A proxy may have answered with a page of its own, or with half of the file; neither must stay for good. */
async function verify(downloadPath: string, localPath: string): Promise<void> {
  const checksum = RESOURCE.exec(localPath)?.[1];
  const file = await host().files.read(downloadPath);
  const isRight = checksum ? crc32(file) === Number.parseInt(checksum, 16) : !NET.isWebPage(file);
  if (!isRight) throw new Error('The content is not that of the file');
}

async function load(url: string): Promise<CachedFile> {
  const { localPath, downloadPath, mode } = $buildCachePath(url);
  const { files } = host();
  return loads.run(localPath, async () => {
    if (!(await files.exists(localPath).catch(() => false))) {
      await files.remove(downloadPath).catch(() => {});
      await fileDownloader.fetch({ url, path: downloadPath });
      await verify(downloadPath, localPath);
      await files.move(downloadPath, localPath);
    }
    return { filePath: await files.url(localPath), mode };
  });
}

/** Every server of the content network has all files, so the first successful download is used. */
async function loadFromNetwork(path: string): Promise<CachedFile> {
  let failure: unknown = new Error('There is no server for resources');
  for (let pass = 0; pass < passes; pass++) {
    for (const base of R.cdnList) {
      try {
        return await load(NET.joinUrl(base, path));
      } catch (error) {
        failure = error;
      }
    }
  }
  throw failure;
}

/** Downloads each file of the content network once. Names depend on the content, so cached files never expire. */
export const FILE = {
  /** Only files of the content network are cached; other addresses are left alone. */
  staticResOnly: true,

  /** Never fails: for a file that can't be cached the result is its own address. */
  cache({ remoteUrl }: { remoteUrl: string; expire?: number }, done: Answer<CachedFile>): void {
    const path = washByCdnList(remoteUrl);
    const asset = R.assetMap[path];
    if (isAbsolute(path) && FILE.staticResOnly) return done(null, { filePath: remoteUrl });
    if (asset) return done(null, { filePath: SYS.isIOS ? `assets/${asset}` : `asset:///${asset}` });
    (isAbsolute(path) ? load(remoteUrl) : loadFromNetwork(path)).then(
      (file) => done(null, file),
      (error: unknown) => {
        log.warn(`${remoteUrl} is not cached`, error);
        done(null, { filePath: remoteUrl });
      },
    );
  },

  /** The local address of a file that has been cached before; otherwise its own. */
  async find(remoteUrl: string): Promise<string> {
    try {
      const { files } = host();
      const { localPath } = $buildCachePath(remoteUrl);
      return (await files.exists(localPath)) ? await files.url(localPath) : remoteUrl;
    } catch {
      return remoteUrl;
    }
  },
  isExist: (localPath: string, done: Answer<boolean>): void => settle(host().files.exists(localPath), done),
  isExistByRemoteUrl: (url: string, done: Answer<boolean>): void => FILE.isExist($buildCachePath(url).localPath, done),
  del(localPaths: readonly string[], done?: Answer<boolean>): void {
    for (const path of localPaths)
      settle(
        host()
          .files.remove(path)
          .then(() => true),
        done,
      );
  },
  delByRemoteUrl: (urls: readonly string[]): void => FILE.del(urls.map((url) => $buildCachePath(url).localPath)),

  /** Removes resources whose content isn't theirs, so that they are downloaded again. */
  async dropWrong(): Promise<void> {
    const { files } = host();
    for (const { path } of await files.list(folderOf('DOC'))) {
      if (RESOURCE.test(path)) await verify(path, path).catch(() => files.remove(path));
    }
  },

  /** Lists the names in one folder of the cache. */
  listDir({ mode, path }: { mode: Mode; path: string }, done: Answer<string[]>): void {
    const folder = NET.joinUrl(folderOf(mode), path).replace(/\/$/, '');
    const names = async () => {
      const files = await host().files.list(folder);
      return [...new Set(files.map((file) => file.path.slice(folder.length + 1).split('/')[0] ?? ''))];
    };
    settle(names(), done);
  },
};
