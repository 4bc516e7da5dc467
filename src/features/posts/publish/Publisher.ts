import { LABELS } from '../../../data/lang/labels';
import { G, ke } from '../../../framework';
import type { UploadTask } from '../../../model/rest/uploads';
import { appStores } from '../../../model/shared/appStores';
import type { ChosenItem } from '../../../ui/media/album';
import { isUploadOld } from '../../../ui/media/uploadAge';
import { isUnusableFile, showUploadFailure } from '../../../ui/media/uploadFailure';
import { withSources } from '../text/html';
import { announcePost } from './announcePost';
import { drafts } from './drafts';
import { isGone, isInLibrary, withFile } from './libraryFiles';
import { isVideoItem, type Kind, requestOf, type TextPicture, type Written } from './request';
import { forgetPictures, storePhotos, withPictures } from './storedPictures';
import { throughTunnels } from './throughTunnels';

/** A post whose files are being uploaded. */
export interface Job {
  written: Written;
  /** The page from which the composer was opened. */
  from?: string;
  /** The addresses of uploaded files, by their local address. */
  arrived: Readonly<Record<string, string>>;
  /** When the first of them arrived. */
  arrivedAt?: number;
  /** The phone had no space to store the post, so its draft stays until it is published. */
  isStillDraft?: boolean;
  /** Undefined until the upload has started. */
  status?: 'uploading' | 'fail';
}

/** One attempt to publish the job. */
interface Run {
  /** Until then a lost connection doesn't end it. */
  patientUntil: number;
}

/** The server's versions of a video. */
interface VideoMade {
  taskId?: string;
  videoUrl?: string;
  coverPhotoUrl?: string;
}

/** The server can't use one of the pictures. Its author has to know which. */
class UnusablePicture extends Error {
  constructor(readonly place: number) {
    super('A picture is unusable');
  }
}

const PICTURES_MS = 120_000;
const VIDEO_MS = 300_000;
const UPLOADING = 1;

const storage = (): string => `publish_${G.accCtrl.data.accountId}`;

/**
 * Uploads posts with pictures, a video or a voice in the background. The job is also kept on the phone, so it survives
 * lost connections and restarts.
 */
export class Publisher extends ke.Emitter<{ job: Job | null }> {
  static override __className = 'G.Publisher';
  /** Identifies the current attempt; results of earlier ones are ignored. */
  private current?: Run;
  private task?: UploadTask;
  private startedAt?: number;

  connect(): void {
    const { state } = appStores.edit;
    state.on(ke.Emitter.ON_DATA, () => this.followJob(state.data.editData.draftData as Job | null));
    // The next user must not see the job. On the phone it is kept until its author logs in again.
    ke.hear({
      ON_BEFORE_LOGOUT: () => this.setJob(null),
      // The upload begins again there.
      OTHER_NETWORK: () => this.task?.cancel(),
    });
  }

  get job(): Job | null {
    return this.data.job ?? null;
  }
  /** Code outside this repository knows the job as `draftData`, and may start one there. */
  private setJob(job: Job | null): void {
    appStores.edit.actions.setDraft(job as Record<string, unknown> | null);
  }
  private change(fields: Partial<Job>): void {
    if (!this.job) return;
    this.setJob({ ...this.job, ...fields });
    void G.LocalStorage.setItem(storage(), JSON.stringify(this.job));
  }

  /** Whether no post is being uploaded; otherwise the user is told to wait. */
  isFree(): boolean {
    const isFree = !this.job || this.job.status === 'fail';
    if (!isFree) ke.MSG.show(G.LANG.publish_not_done_tips);
    return isFree;
  }
  /**
   * Starts uploading a post, which is no longer the draft of its type. An earlier post that has failed becomes a draft.
   * Resolves with whether it has started; otherwise the user has been told why not.
   */
  async start(written: Written, from?: string): Promise<boolean> {
    // The earlier post may have failed before the app was closed.
    await this.restore();
    if (!this.isFree()) return false;
    const failed = this.job?.written.kind;
    if (failed && !(await this.saveAsDraft(written.kind))) return false;
    const job: Job = { written: { onceId: ke.genUk(), ...storePhotos(written) }, from, arrived: {} };
    const text = JSON.stringify(job);
    await G.LocalStorage.setItem(storage(), text);
    // A phone without space posts it all the same.
    const isStored = (await G.LocalStorage.getItem(storage())) === text;
    if (isStored && failed !== written.kind) void drafts.forget(written.kind);
    this.setJob(isStored ? job : { ...job, isStillDraft: true });
    return true;
  }
  private followJob(job: Job | null): void {
    this.setData({ job });
    if (job && !job.status) void this.run();
    // Logging out removes the job.
    if (!job && this.current) this.stop();
  }
  private stop(): void {
    this.current = undefined;
    this.task?.cancel();
    this.task = undefined;
  }

  /** Restores the job that was running when the app was closed. */
  async restore(): Promise<void> {
    if (this.job) return;
    const job = ke.fromJson<Partial<Job>>(await G.LocalStorage.getItem(storage()));
    if (!job?.written) return;
    const written = await withPictures(job.written);
    if (this.job) return;
    G.bizInfoCtrl.setData({ isUploading: UPLOADING });
    this.setJob({ ...(job as Job), written, status: 'fail' });
  }

  async run(): Promise<void> {
    if (this.current || !this.job) return;
    const { media, voice } = this.job.written;
    const limit = media.some(isVideoItem) ? VIDEO_MS : PICTURES_MS;
    // Whoever has no network when they post is told so at once.
    const run: Run = { patientUntil: G.NetInfoUtil.state.isConnected ? performance.now() + limit : 0 };
    this.current = run;
    this.startedAt = performance.now();
    G.bizInfoCtrl.setData({ isUploading: UPLOADING });
    this.change({ status: 'uploading' });
    let clock: ke.Timer | undefined;
    const timeOut = new Promise<never>((_done, end) => {
      // A recording without pictures has no timeout.
      if (voice && !media.length) return;
      clock = ke.setTimeout(() => {
        // An upload that a logout has ended never settles, and the next login's may be under way.
        if (this.current !== run) return;
        this.task?.cancel();
        end(new Error('The upload took too long'));
      }, limit);
    });
    try {
      const request = await Promise.race([this.prepare(this.job, run), timeOut]);
      const { onceId } = this.job?.written ?? {};
      if (this.current === run) await G.APIClient.postCreate({ ...request, onceId }, false);
      if (this.current === run) this.finish();
    } catch (error) {
      if (this.current === run) await this.fail(error);
    } finally {
      ke.clearTimeout(clock);
    }
  }

  /** Builds the request after uploading all files. */
  private async prepare({ written }: Job, run: Run): Promise<Record<string, unknown>> {
    const { media, voice, textPictures } = written;
    const request = requestOf(written, G.accCtrl.data.accountId ?? '');
    const video = media.find(isVideoItem);
    const isWanted = async () =>
      this.current === run && performance.now() < run.patientUntil && !(await this.hasLostFile());
    const arriving = <Answer>(upload: () => Promise<Answer>) => throughTunnels(upload, isWanted);
    if (video) return { ...request, ...(await arriving(() => this.sendVideo(video))) };
    if (voice && !media.length) return { ...request, voice: await arriving(() => this.sendVoice(voice)) };
    const { Dynamic_Image, Post_Image } = G.UPLOAD.ENUM_SCENE;
    const isLong = textPictures.length > 0;
    const pictures: readonly TextPicture[] = isLong
      ? textPictures
      : media.map(({ image }) => ({ ...image, size: image.fileSize }));
    if (isUploadOld(this.job?.arrivedAt)) this.change({ arrived: {}, arrivedAt: undefined });
    for (const [index, picture] of pictures.entries()) {
      // Files that were already uploaded are skipped.
      if (this.job?.arrived[picture.uri] || this.current !== run) continue;
      const options = { onTask: this.follow, isInLibrary: isInLibrary(picture.uri) };
      const upload = () => G.ImagePickerUtil.uploadImage(picture, isLong ? Post_Image : Dynamic_Image, options);
      const path = await arriving(upload).catch((error: unknown) => {
        throw isUnusableFile(error) ? new UnusablePicture(index + 1) : error;
      });
      const { arrived, arrivedAt = ke.DATE.now() } = this.job ?? {};
      this.change({ arrived: { ...arrived, [picture.uri]: path }, arrivedAt });
    }
    const arrived = this.job?.arrived ?? {};
    const photo = pictures.map(({ uri }) => arrived[uri]).join(',');
    if (!isLong) return { ...request, photo };
    return { ...request, photo, content: withSources(String(request.content), (source) => arrived[source] ?? source) };
  }
  private readonly follow = (task: UploadTask): void => {
    this.task = task;
    G.bizInfoCtrl.setData({ curUploadTask: task });
  };

  private async sendVideo({ image }: ChosenItem): Promise<Record<string, unknown>> {
    const { videoUri, uri, filename, playableDuration: timeLength, width: wide, height: high } = image;
    const record = { fileName: filename, modelType: 'post_video_model', wide, high } as const;
    const { Dynamic_Video } = G.UPLOAD.ENUM_SCENE;
    const { key } = await withFile({ uri: videoUri ?? uri, filename }, (path) =>
      G.APIClient.uploadFile<VideoMade>(record, path, Dynamic_Video, false, this.follow),
    );
    if (!key?.taskId) throw new Error('The server has not processed the video');
    const { taskId, videoUrl, coverPhotoUrl } = key;
    return { taskId, video: { videoUrl, coverPhotoUrl, timeLength } };
  }
  private async sendVoice({ path, duration: timeLength }: NonNullable<Written['voice']>): Promise<object> {
    const record = { fileName: 'audio.m4a', modelType: 'post_video_model' } as const;
    const { Dynamic_Voice } = G.UPLOAD.ENUM_SCENE;
    const { key: voiceUrl } = await G.APIClient.uploadFile(record, path, Dynamic_Voice, false, this.follow);
    return { voiceUrl, timeLength };
  }

  private async fail(error: unknown): Promise<void> {
    this.stop();
    G.log.warn('The post was not published', error);
    G.biCommunity.event('publish_fail', { publish_type: 3 });
    this.change({ status: 'fail' });
    if (error instanceof UnusablePicture) {
      // Retries would fail for ever, but the author can choose another picture.
      const text = (await this.keepAsDraft()) ? LABELS.draftWithUnusable : LABELS.unusablePhoto;
      return void ke.MSG.show(ke.STR.placeholder(text, { num: error.place }));
    }
    // A refusal by the server has already been shown to the user.
    if (ke.OBJ.getValue(error, 'status') !== undefined && !isUnusableFile(error)) return;
    if (!G.NetInfoUtil.state.isConnected) return showUploadFailure(error, G.LANG.publish_fail_network);
    if (!(await this.hasLostFile())) return showUploadFailure(error, G.LANG.publish_fail);
    showUploadFailure(error, (await this.keepAsDraft()) ? LABELS.draftLacksFile : LABELS.fileGone);
  }
  private async hasLostFile(): Promise<boolean> {
    const { written, arrived = {} } = this.job ?? {};
    const files = [
      ...(written?.media ?? []).map((item) => ({ file: item.image, isVideo: isVideoItem(item) })),
      ...(written?.textPictures ?? []).map((file) => ({ file, isVideo: false })),
    ];
    for (const { file, isVideo } of files) if (!arrived[file.uri] && (await isGone(file, isVideo))) return true;
    return !!written?.voice && !(await ke.host().files.exists(written.voice.path));
  }
  private finish(): void {
    const { written, from, isStillDraft } = this.job ?? {};
    this.end();
    if (!written) return;
    if (isStillDraft) void drafts.forgetIfSame(written);
    forgetPictures(written);
    if (written.voice) {
      ke.host()
        .files.remove(written.voice.path)
        .catch(() => {});
    }
    announcePost(written, from, this.startedAt);
  }
  /** Deletes the job, also on the phone. */
  private end(): void {
    this.current = undefined;
    this.task = undefined;
    G.bizInfoCtrl.setData({ isUploading: 0 });
    void G.LocalStorage.removeItem(storage());
    this.setJob(null);
  }

  /**
   * Saves a failed post as a draft, unless there is another one of its type. The draft of the type `posted` is being
   * posted, so it can be replaced.
   */
  async saveAsDraft(posted?: Kind): Promise<boolean> {
    const isSaved = await this.keepAsDraft(posted);
    if (isSaved) ke.MSG.show(G.LANG.drafts_saved);
    return isSaved;
  }
  private async keepAsDraft(posted?: Kind): Promise<boolean> {
    const { written } = this.job ?? {};
    if (!written) return false;
    if (written.kind !== posted && (await drafts.read(written.kind))) {
      ke.MSG.show(LABELS.draftWaits);
      return false;
    }
    if (!(await drafts.save(written))) return false;
    this.end();
    return true;
  }
}

export const publisher = new Publisher();
