import { CFG_ID } from '../../src/data/messages';
import { FILE_PAGES, TRANSCODER } from '../../src/data/requests/community';
import type { Sender } from '../community/uploads';
import { type Call, Refusal, type Router } from '../router';

const { FORMAT_NOT_SUPPORTED } = CFG_ID.c_msgCode;

interface Announced {
  fileName?: string;
  wide?: number;
  high?: number;
}

/** Some requests contain no form at all. */
const fileIn = (body: FormData, name: string) => (body instanceof FormData ? body.get(name) : null);

const permit = ({ world, body, headers }: Call<Announced>) => {
  const { key, signature } = world.uploads.permit(body.fileName ?? '', body.wide, body.high);
  const host = `http://${headers.host}/files/store?signature=${signature}`;
  const form = { host, accessid: 'local', policy: '', signature, key, success_action_status: 200 };
  return { ...form, awsS3FilePreUrl: host, fileDownUrl: key };
};
const senderOf = ({ address, me }: Call<FormData>): Sender => ({ address, accountId: me?.id });
const image = async (call: Call<FormData>) => {
  const filePath = await call.world.uploads.take(fileIn(call.body, 'file'), senderOf(call));
  if (!filePath) throw new Refusal(FORMAT_NOT_SUPPORTED);
  return { filePath };
};

/** Uploads: announced first and then sent to the file server, or sent to the server that converts them. */
export function uploads(router: Router): void {
  router.on(FILE_PAGES.aliyunFilePreUrl, permit);
  router.on<{ awsS3FileDtoList?: Announced[] }>(FILE_PAGES.aliyunFilesUrl, (call) =>
    (call.body.awsS3FileDtoList ?? []).map((body) => permit({ ...call, body })),
  );
  router.on(FILE_PAGES.awsFilePreUrl, permit);

  const { picture, pictureOverseas, sound, soundOverseas } = TRANSCODER;
  for (const request of [picture, pictureOverseas, sound, soundOverseas]) {
    // Files are uploaded without a login.
    router.open<FormData>(request, async (call) => {
      const stored = await call.world.uploads.take(fileIn(call.body, 'files'), senderOf(call));
      if (!stored) throw new Refusal(FORMAT_NOT_SUPPORTED);
      return stored;
    });
  }
  router.on<FormData>(TRANSCODER.video, async ({ world, body }) => {
    // Some apps send the full address.
    const videoUrl = String(fileIn(body, 'videoUrl')).replace(/^https?:\/\/[^/]+\/(files\/)?/, '');
    return { taskId: `task-${world.now()}`, videoUrl, coverPhotoUrl: await world.uploads.coverOf(videoUrl) };
  });

  router.on<FormData>(FILE_PAGES.aliyunUploadChatFileUrl, async (call) => {
    const stored = await call.world.uploads.take(fileIn(call.body, 'file'), senderOf(call), 'chatImage');
    if (!stored) throw new Refusal(FORMAT_NOT_SUPPORTED);
    return { fileUrl: `/${stored}` };
  });
  router.on(FILE_PAGES.uploadPostImage, image);
  router.open('account', '/user/image/upload', image);
}
