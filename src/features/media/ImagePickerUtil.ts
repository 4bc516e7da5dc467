import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import { formPart } from '../../model/rest/sentFile';
import type { ENUM_SCENE, UploadRecord, UploadTask } from '../../model/rest/uploads';
import { offerSettings } from '../../ui/device/permissions';
import type { PickedFile } from '../../ui/media/pickedFile';
import { isOverSize } from '../../ui/media/pictureSize';
import { type Preparation, withPrepared } from '../../ui/media/preparedPicture';
import { showUploadFailure } from '../../ui/media/uploadFailure';
import { openHostPicker } from './hostPicker';

export interface PickerOptions {
  imageCount?: number;
  videoCount?: number;
  isGif?: boolean;
  isCrop?: boolean;
  /** In points; the picture is cropped to this ratio. */
  CropW?: number;
  CropH?: number;
  freeStyleCropEnabled?: boolean;
  /** In percent. */
  quality?: number;
  enableBase64?: boolean;
  isCamera?: boolean;
  /** What is chosen is sent or published by itself, so going back while it is copied counts as "Cancel". */
  isSentAtOnce?: boolean;
  [setting: string]: unknown;
}
interface UploadOptions extends Pick<UploadRecord, 'type' | 'filePath'>, Pick<Preparation, 'isInLibrary'> {
  /** Blocks the screen until the picture has arrived. */
  loading?: boolean;
  onTask?: (task: UploadTask) => void;
}
type OnPicked = (error?: unknown, files?: PickedFile[]) => void;
export type Source = 'pictures' | 'camera' | 'videos';

const { FORMAT_NOT_SUPPORTED } = CFG_ID.c_msgCode;
/** From this Android version on there is a separate permission for pictures. */
const PICTURES_APART = 13;

/** The phone's answer if the user doesn't allow the camera or the album. */
const REFUSED = 'refused';

const USUAL: PickerOptions = {
  imageCount: 6,
  isCamera: true,
  isCrop: false,
  isGif: false,
  quality: 90,
  enableBase64: false,
  showCropFrame: true,
  rotateEnabled: true,
  scaleEnabled: true,
  compress: true,
  minimumCompressSize: 100,
  videoMaximumDuration: 600,
  sortAscendingByModificationDate: true,
};
const VIDEOS: PickerOptions = {
  isCamera: false,
  allowPickingGif: false,
  allowPickingVideo: true,
  allowPickingImage: false,
  allowTakeVideo: true,
  videoMaximumDuration: 20,
  MaxSecond: 60,
  MinSecond: 0,
  recordVideoSecond: 60,
};
const SQUARE = { imageCount: 1, isCrop: true, freeStyleCropEnabled: false, isWeChatStyle: true, quality: 30 };

/** Whoever only takes a picture needs no access to the others. */
export function permissionsFor(systemVersion: string, source: Source): string[] {
  if (source === 'camera') return ['CAMERA'];
  const pictures =
    Number.parseInt(systemVersion, 10) < PICTURES_APART
      ? 'WRITE_EXTERNAL_STORAGE'
      : 'android.permission.READ_MEDIA_IMAGES';
  return ['CAMERA', pictures];
}

/** iOS asks by itself, and the picker says if the user has refused; on Android the picker opens after the user has granted both permissions. */
function whenAllowed(source: Source, open: () => void, refuse: (error: unknown) => void): void {
  if (ke.SYS.isIOS) return open();
  const permissions = permissionsFor(G.appInfo.sysVersion ?? '', source);
  ke.AC.PLUGIN.PERMISSION.request(permissions, (error) => (ke.isError(error) ? refuse(error) : open()));
}

/** `onOpen` is called when nothing but the picker is left: the system's questions come before. */
function open(source: Source, options: PickerOptions, done: OnPicked, onOpen?: () => void): void {
  const refuse = (error: unknown): void => {
    offerSettings(G.LANG.photo_permission_request_alert);
    done(error);
  };
  const fail = (error: unknown): void => {
    if (ke.OBJ.getValue(error, 'code') === REFUSED) return refuse(error);
    showUploadFailure(error);
    done(error ?? true);
  };
  const ask = () => {
    onOpen?.();
    openHostPicker(source, options).then((files) => done(undefined, files), fail);
  };
  whenAllowed(source, ask, refuse);
}

const localPath = ({ uri }: PickedFile): string => (ke.SYS.isIOS ? uri.replace('file://', '') : uri);

/** Lets the user choose pictures and videos, and uploads them. */
export const ImagePickerUtil = {
  openPicker(options: PickerOptions, done: OnPicked, onOpen?: () => void): void {
    open('pictures', { ...USUAL, isGif: true, doneBtnTitleStr: G.LANG.complete, ...options }, done, onOpen);
  },
  openPickerWithoutGif(options: PickerOptions, done: OnPicked): void {
    open('pictures', { ...USUAL, isGif: false, doneBtnTitleStr: G.LANG.complete, ...options }, done);
  },
  openCropPicker(done: OnPicked): void {
    const side = G.sizeValue.fullWidth;
    ImagePickerUtil.openPicker({ ...SQUARE, CropW: side, CropH: side }, done);
  },
  openCropPickerWithoutGif(CropH: number, done: OnPicked, options?: PickerOptions): void {
    ImagePickerUtil.openPickerWithoutGif({ ...SQUARE, CropW: G.sizeValue.fullWidth, CropH, ...options }, done);
  },
  openCamera: (done: OnPicked): void => open('camera', USUAL, done),
  openVideoPicker(options: PickerOptions, done: OnPicked, onOpen?: () => void): void {
    const imageCount = options.videoCount ?? 1;
    const several = { allowPickingMultipleVideo: imageCount > 1 };
    open('videos', { ...USUAL, ...VIDEOS, ...several, ...options, imageCount }, done, onOpen);
  },

  /** Resolves with the picture's key on the server. */
  async uploadImage(file: PickedFile, scene: ENUM_SCENE, options: UploadOptions = {}): Promise<string> {
    const { uri, width: wide, height: high } = file;
    const { loading, type, filePath, onTask, isInLibrary = /^(ph|content|assets)/.test(uri) } = options;
    if (uri.startsWith('http') && !isInLibrary) return uri;
    const send = async (path: string): Promise<string> => {
      const record: UploadRecord = {
        fileName: `image.${G.StringUtil.getFileExtFromUri(path)}`,
        modelType: 'post_image_model',
        wide,
        high,
        ...(type !== undefined && { type }),
        ...(filePath && { filePath }),
      };
      const { key } = await G.APIClient.uploadFile(record, path, scene, loading, onTask);
      if (!key) throw { status: FORMAT_NOT_SUPPORTED };
      return key;
    };
    return withPrepared(file, send, { isInLibrary, isInText: scene === G.UPLOAD.ENUM_SCENE.Post_Image });
  },

  async _uploadChatImage(file: PickedFile): Promise<string> {
    const name = `image.${G.StringUtil.getFileExtFromUri(file.uri)}`;
    const form = new FormData();
    form.append('type', String(G.UPLOAD.ENUM_SCENE.Chat_Image));
    form.append('file', await formPart(localPath(file), name), name);
    return G.APIClient.uploadChatFile(form);
  },
  async _uploadChatVideo(file: PickedFile): Promise<string> {
    const record: UploadRecord = { fileName: ImagePickerUtil.getFileName(file.uri), modelType: 'post_video_model' };
    return (await G.APIClient.uploadFile(record, localPath(file), G.UPLOAD.ENUM_SCENE.Chat_Video)).key;
  },

  getFileName: (path: string): string => path.slice(Math.max(path.lastIndexOf('/'), path.lastIndexOf('\\')) + 1),
  isOverSize,
  clearCache(): void {
    G.NativeUtil.callNative('clearPickerCache');
  },
};
