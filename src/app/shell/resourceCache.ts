import { ke } from '../../framework';
import { downloadResource } from './downloadResource';

/** Stores resources that the framework loads on the device. */
export function registerResourceCache(): void {
  ke.handlerMgr.register(
    ke.HANDLER_TYPE.R_fetch,
    (_reference: string, _item: unknown, remoteUrl: string, done: ke.Done) =>
      downloadResource(remoteUrl).then((realPath) => done(null, { realPath }), done),
  );
}

/** Downloads run in parallel, except on hosts without a native downloader, where only one at a time works. */
export function setDownloadLimits(): void {
  const { file } = ke.AB.PLUGIN;
  const { fileDownloader } = ke.CACHE;
  const isSingle = !ke.SYS.isIOS && !ke.AB.mgr.getPlugin(file).has(ke.AB.API.file.download);
  fileDownloader.canBlobModeWhenAndroid = isSingle;
  fileDownloader.taskMgr.limit = isSingle ? 1 : 0;
}
