import { ke } from '../../framework';

const { fileDownloader, FILE } = ke.CACHE;

/** Resources that the framework fetches go through the file cache; its path is an address that views take. */
export function registerResourceCache(): void {
  ke.handlerMgr.register(
    ke.HANDLER_TYPE.R_fetch,
    (_reference: string, _item: unknown, remoteUrl: string, done: ke.Done) =>
      FILE.cache({ remoteUrl }, (error, file) => done(error, file ? { realPath: file.filePath } : {})),
  );
}

/** Downloads run all at once, except on hosts whose only way is the platform's client: it takes one at a time. */
export function setDownloadLimits(): void {
  const { file } = ke.AB.PLUGIN;
  const isSingle = !ke.SYS.isIOS && !ke.AB.mgr.getPlugin(file).has(ke.AB.API.file.download);
  fileDownloader.canBlobModeWhenAndroid = isSingle;
  fileDownloader.taskMgr.limit = isSingle ? 1 : 0;
}
