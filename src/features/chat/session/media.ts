import { LIMITS } from '../../../data/config/limits';
import { G, ke } from '../../../framework';
import type { Video } from '../messaging/unsentFiles';
import type { Conversation } from './Conversation';
import type { LocalFile } from './Outbox';

const { seconds: LONGEST_S, megabytes: MOST_MEGABYTES } = LIMITS.chatVideo;
/** Allows one video, from the library or newly recorded. */
const ONE_VIDEO = {
  isSentAtOnce: true,
  videoCount: 1,
  isCamera: true,
  quality: 1,
  videoMaximumDuration: LONGEST_S,
  MaxSecond: 3000,
  MinSecond: 0,
  recordVideoSecond: LONGEST_S,
  maxSize: 4,
};
/** The default size for a picture without one. */
export const UNKNOWN = { width: 150, height: 150 };

/**
 * While the picker covers the app, the conversation must stay connected. The system's questions before it cover the app, too,
 * and the return from them ends this.
 */
const setPicking = (isPicking: boolean): void =>
  void G.bizInfoCtrl.setData({ onChatSlectPhotoOrVideo: Number(isPicking) });
const onOpen = () => setPicking(true);

export function sendPicture({ outbox }: Conversation): void {
  if (!outbox.mayWrite()) return;
  setPicking(true);
  G.ImagePickerUtil.openPicker(
    { imageCount: 1, freeStyleCropEnabled: true, isSentAtOnce: true },
    (error, [file] = []) => {
      setPicking(false);
      if (ke.isError(error) || !file) return;
      const { width, height } = { ...UNKNOWN, ...file };
      outbox.sendFile({ kind: 'IMAGE', value: file.uri, size: { width, height } });
    },
    onOpen,
  );
}

export function sendVideo({ outbox }: Conversation): void {
  if (!outbox.mayWrite()) return;
  setPicking(true);
  G.ImagePickerUtil.openVideoPicker(
    ONE_VIDEO,
    (error, [file] = []) => {
      setPicking(false);
      if (ke.isError(error) || !file) return;
      if ((file.size ?? 0) >= MOST_MEGABYTES * 1024 * 1024) {
        return void ke.MSG.show(ke.STR.placeholder(G.LANG.video_size_limit_tips, { size: `${MOST_MEGABYTES}M` }));
      }
      const { coverUri = '', duration, width = UNKNOWN.width, height = UNKNOWN.height } = file;
      const value = JSON.stringify({ uri: file.uri, coverImage: coverUri, duration } satisfies Video);
      outbox.sendFile({ kind: 'VIDEO', value, size: { width, height } });
    },
    onOpen,
  );
}

/** Uploads the files of a message, and resolves with the message's final content. */
export async function upload({ kind, value, size }: LocalFile): Promise<string> {
  const { Chat_Image } = G.UPLOAD.ENUM_SCENE;
  if (kind !== 'VIDEO') return G.ImagePickerUtil.uploadImage({ uri: value, ...size }, Chat_Image);
  const video = JSON.parse(value) as Video;
  const cover = { uri: video.coverImage, ...size };
  let uri: string | undefined;
  try {
    const coverImage = cover.uri && (await G.ImagePickerUtil.uploadImage(cover, Chat_Image));
    uri = await G.ImagePickerUtil._uploadChatVideo(video);
    if (!uri) throw new Error('The server has not stored the video');
    return JSON.stringify({ ...video, uri, coverImage } satisfies Video);
  } finally {
    G.biCommunity.event('chat_send_video', { is_success: !!uri });
  }
}
