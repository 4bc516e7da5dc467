import { type AnnouncedFile, FILE_PAGES, TRANSCODER, type UploadPolicy } from '../../data/requests/community';
import { G, ke } from '../../framework';
import { post, type Refusal } from './client';
import { Api, getApi } from './endpoints';
import { posting } from './requests';
import { getFileExtFromUri, getFileNameFromPath } from './StringUtil';
import { formPart, wholeFile } from './sentFile';

/** The purpose of an upload; the server processes each differently. */
export enum ENUM_SCENE {
  Dynamic_Image = 1,
  Dynamic_Voice,
  Dynamic_Video,
  Forward_Image,
  Post_Image,
  Comment_Image,
  Header_Image,
  PersonalHomePage_Background,
  PersonalHomePage_Voice,
  Chat_Image,
  Chat_Video,
  Party_Image,
  Party_Way_Card_Background,
  Circle_Cover,
}

const VOICES: readonly ENUM_SCENE[] = [ENUM_SCENE.Dynamic_Voice, ENUM_SCENE.PersonalHomePage_Voice];
const VIDEOS: readonly ENUM_SCENE[] = [ENUM_SCENE.Dynamic_Video, ENUM_SCENE.Chat_Video];
const TRANSFER_TIMEOUT_MS = 600_000;

export type UploadRecord = AnnouncedFile;
/** A running upload; cancelling makes it fail. */
export interface UploadTask {
  cancel(done?: () => void): void;
}
type OnTask = (task: UploadTask) => void;

/** Signed addresses include this header in their signature. */
const SIGNED = { headers: { 'Content-Type': 'multipart/form-data' } };

/** Uploads don't go through the usual client, as the file host must not get the token or other headers. */
function transfer(
  url: string,
  body: FormData | Blob | ke.StoredFile,
  method: 'POST' | 'PUT',
  onTask?: OnTask,
): Promise<string> {
  return new Promise((resolve, reject) => {
    const settings = { method, timeout: TRANSFER_TIMEOUT_MS, ...(method === 'PUT' && SIGNED) };
    const cancel = ke.NET.requestHttp(url, settings, body, (error, text = '') => {
      if (error) reject(error);
      else resolve(text);
    });
    onTask?.({
      cancel(done) {
        cancel();
        done?.();
      },
    });
  });
}

async function formOf(fields: Readonly<Record<string, unknown>>, field: string, path: string, name: string) {
  const form = new FormData();
  for (const [key, value] of Object.entries(fields)) form.append(key, String(value));
  form.append(field, await formPart(path, name), name);
  return form;
}

async function store(given: UploadRecord, path: string, onTask?: OnTask): Promise<UploadPolicy> {
  const { isCN } = G.appInfo;
  const policy = await posting(isCN ? FILE_PAGES.aliyunFilePreUrl : FILE_PAGES.awsFilePreUrl)(given);
  if (isCN) {
    const { host, accessid: OSSAccessKeyId, signature, key, success_action_status } = policy;
    const fields = { OSSAccessKeyId, policy: policy.policy, signature, key, success_action_status };
    await transfer(host, await formOf(fields, 'file', path, getFileNameFromPath(path) ?? ''), 'POST', onTask);
  } else await transfer(policy.awsS3FilePreUrl, await wholeFile(path), 'PUT', onTask);
  return policy;
}

/** Anything else in a reply describes an error, whatever its status. */
const isPath = (data: unknown): data is string => typeof data === 'string' && /^\S*[./]\S*$/.test(data);

/** The server converts pictures and sounds to the formats that the app shows. */
async function transcode(path: string, scene: ENUM_SCENE, onTask?: OnTask): Promise<string> {
  const { isCN } = G.appInfo;
  const isVoice = VOICES.includes(scene);
  const sound = isCN ? TRANSCODER.sound : TRANSCODER.soundOverseas;
  const picture = isCN ? TRANSCODER.picture : TRANSCODER.pictureOverseas;
  const form = await formOf({ type: scene }, 'files', path, path.slice(path.lastIndexOf('/') + 1));
  const text = await transfer(getApi((isVoice ? sound : picture).path), form, 'POST', onTask);
  const { status, msg, data } = JSON.parse(text) as {
    status?: number | string;
    msg?: { code?: number };
    data?: unknown;
  };
  if (Number(status) === 0 || !isPath(data)) throw { status: msg?.code, data } satisfies Refusal;
  return data;
}

/** A video is stored first; then the server creates its cover and its smaller versions. */
function formatVideo({ fileDownUrl }: UploadPolicy): Promise<unknown> {
  const form = new FormData();
  form.append('videoUrl', G.isZirvol && !G.appInfo.isCN ? `${ke.PROJ.fileHost}/${fileDownUrl}` : fileDownUrl);
  form.append('type', String(ENUM_SCENE.Dynamic_Video));
  return post(getApi(TRANSCODER.video.path), form);
}

async function upload(given: UploadRecord, path: string, scene: ENUM_SCENE, onTask?: OnTask): Promise<unknown> {
  if (VIDEOS.includes(scene)) {
    const policy = await store(given, path, onTask);
    return scene === ENUM_SCENE.Chat_Video ? policy.fileDownUrl : formatVideo(policy);
  }
  if (getFileExtFromUri(path) === 'gif') {
    const policy = await store(given, path, onTask);
    return G.appInfo.isCN ? policy.key : policy.fileDownUrl;
  }
  return transcode(path, scene, onTask);
}

/**
 * An upload ends with its login: the promise then never settles, as what follows would happen in the next user's name, who
 * would get the last one's picture.
 */
function untilLogout<Answer>(upload: Promise<Answer>): Promise<Answer> {
  const login = ke.getGMgr();
  const isOver = (): boolean => ke.getGMgr() !== login;
  return new Promise((resolve, reject) => {
    upload.then(
      (answer) => isOver() || resolve(answer),
      (error) => isOver() || reject(error),
    );
  });
}

async function postImage<Data>(url: string, { uri }: { uri: string }, loading: boolean): Promise<Data> {
  const form = await formOf({}, 'file', uri, `image.${getFileExtFromUri(uri)}`);
  return untilLogout(post<Data>(url, form, loading));
}

export const uploads = {
  /** Resolves with what the feature stores about the file: a path, or the record of a post's video. */
  async uploadFile<Key = string>(
    given: UploadRecord,
    path: string,
    scene: ENUM_SCENE,
    loading = false,
    onTask?: OnTask,
  ): Promise<{ key: Key }> {
    const hideLoading = loading ? ke.showOptionalLoading() : undefined;
    const key = await untilLogout(upload(given, path, scene, onTask).finally(() => hideLoading?.()));
    return { key: key as Key };
  },
  uploadChatFile: async (form: FormData): Promise<string> =>
    (await posting(FILE_PAGES.aliyunUploadChatFileUrl)(form))?.fileUrl ?? '',
  uploadUserImage: <Data = { filePath: string }>(image: { uri: string }, loading = true) =>
    postImage<Data>(Api.uploadUserImage(), image, loading),
  uploadPostImage: <Data = { filePath: string }>(image: { uri: string }, loading = true) =>
    postImage<Data>(Api.uploadPostImage, image, loading),
  uploadListFile: (awsS3FileDtoList: readonly UploadRecord[]) =>
    posting(FILE_PAGES.aliyunFilesUrl)({ awsS3FileDtoList }),
};
