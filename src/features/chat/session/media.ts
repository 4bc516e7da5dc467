import { G, ke } from '../../../framework';
import type { Video } from './bubbles/MediaBubbles';
import type { Conversation } from './Conversation';

const LONGEST_S = 300;
const MOST_BYTES = 100 * 1024 * 1024;
/** One video, from the phone or made now. */
const ONE_VIDEO = {
  videoCount: 1,
  isCamera: true,
  quality: 1,
  videoMaximumDuration: LONGEST_S,
  MaxSecond: 3000,
  MinSecond: 0,
  recordVideoSecond: LONGEST_S,
  maxSize: 4,
};
const UNKNOWN = { width: 150, height: 150 };

/** The picker covers the app; the conversation stays connected meanwhile. */
const setPicking = (isPicking: boolean): void =>
  void G.bizInfoCtrl.setData({ onChatSlectPhotoOrVideo: Number(isPicking) });

export function sendPicture({ outbox }: Conversation): void {
  if (!outbox.mayWrite()) return;
  setPicking(true);
  G.ImagePickerUtil.openPicker({ imageCount: 1, freeStyleCropEnabled: true }, (error, [file] = []) => {
    setPicking(false);
    if (ke.isError(error) || !file) return;
    const { width, height } = { ...UNKNOWN, ...file };
    outbox.load({
      preview: { kind: 'IMAGE', value: file.uri },
      size: { width, height },
      bring: () => G.ImagePickerUtil._uploadImage(file, G.UPLOAD.ENUM_SCENE.Chat_Image),
    });
  });
}

export function sendVideo({ outbox }: Conversation): void {
  if (!outbox.mayWrite()) return;
  setPicking(true);
  G.ImagePickerUtil.openVideoPicker(ONE_VIDEO, (error, [file] = []) => {
    setPicking(false);
    if (ke.isError(error) || !file) return;
    if ((file.size ?? 0) >= MOST_BYTES) {
      return void ke.MSG.show(ke.STR.placeholder(G.LANG.video_size_limit_tips, { size: '100M' }));
    }
    const { coverUri = '', duration, width = UNKNOWN.width, height = UNKNOWN.height } = file;
    const asText = (video: Video): string => JSON.stringify(video);
    outbox.load({
      preview: { kind: 'VIDEO', value: asText({ uri: file.uri, coverImage: coverUri, duration }) },
      size: { width, height },
      async bring() {
        let uri: string | undefined;
        try {
          const cover = { uri: coverUri, width, height };
          const coverImage = coverUri && (await G.ImagePickerUtil._uploadImage(cover, G.UPLOAD.ENUM_SCENE.Chat_Image));
          uri = await G.ImagePickerUtil._uploadChatVideo(file);
          if (!uri) throw new Error('The server kept no video');
          return asText({ uri, coverImage, duration });
        } finally {
          G.biCommunity.event('chat_send_video', { is_success: !!uri });
        }
      },
    });
  });
}
