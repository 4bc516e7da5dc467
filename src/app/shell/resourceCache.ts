import { ke } from '../../framework';
import { bringResource } from './bringResource';

/** Resources that the framework fetches stay on the device. */
export function registerResourceCache(): void {
  ke.handlerMgr.register(
    ke.HANDLER_TYPE.R_fetch,
    (_reference: string, _item: unknown, remoteUrl: string, done: ke.Done) =>
      bringResource(remoteUrl).then((realPath) => done(null, { realPath }), done),
  );
}

/** Downloads run all at once, except on hosts whose only way is the platform's client: it takes one at a time. */
export function setDownloadLimits(): void {
  const { file } = ke.AB.PLUGIN;
  const { fileDownloader } = ke.CACHE;
  const isSingle = !ke.SYS.isIOS && !ke.AB.mgr.getPlugin(file).has(ke.AB.API.file.download);
  fileDownloader.canBlobModeWhenAndroid = isSingle;
  fileDownloader.taskMgr.limit = isSingle ? 1 : 0;
}
