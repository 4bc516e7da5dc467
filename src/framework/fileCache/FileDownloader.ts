import { AB, Emitter, host, isError, LOG, SYS } from '../core';
import { TaskMgr } from './TaskMgr';

const CONNECT_TIMEOUT_MS = 30_000;
const AT_A_TIME = 20;
const LATER = { code: 99999, msg: 'use single task to download' };

interface DownloadOptions {
  url: string;
  path: string;
  connectTimeout?: number;
}

const log = LOG.create('ke.CACHE');

/** Downloads files to the device, with the phone's own downloader where it has one. */
export class FileDownloader extends Emitter {
  static override __className = 'ke.CACHE.FileDownloader';
  taskMgr!: TaskMgr;
  /** Old Android builds have no native downloader; the platform's HTTP client is used instead. */
  canBlobModeWhenAndroid!: boolean;
  private background!: TaskMgr;

  override ctor_b(): void {
    super.ctor_b();
    this.taskMgr = new TaskMgr(AT_A_TIME);
    this.background = new TaskMgr(1);
    this.canBlobModeWhenAndroid = false;
  }

  download(options: DownloadOptions, done: (error: unknown, path?: string) => void): void {
    this.fetch(options).then(
      (path) => done(null, path),
      (error: unknown) => done(error),
    );
  }

  /** Resolves with the file's path once it is downloaded. */
  fetch({ connectTimeout = CONNECT_TIMEOUT_MS, ...options }: DownloadOptions): Promise<string> {
    const task = { ...options, connectTimeout };
    return this.taskMgr.run(task.path, async () => {
      if (SYS.isIOS || this.canBlobModeWhenAndroid) await throughClient(task);
      else if (AB.mgr.getPlugin('file').has('download')) await throughPhone(task);
      else {
        this.background.run(task.path, () => throughClient(task)).catch((error) => log.warn(task.url, error));
        throw LATER;
      }
      return task.path;
    });
  }
}

const throughClient = ({ url, path, connectTimeout }: Required<DownloadOptions>): Promise<void> =>
  host().files.download(url, path, { timeoutMs: connectTimeout });

const throughPhone = (task: Required<DownloadOptions>): Promise<void> =>
  new Promise((resolve, reject) => {
    AB.mgr.getPlugin('file').run(null, 'download', task, (error) => (isError(error) ? reject(error) : resolve()));
  });
