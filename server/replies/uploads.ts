import { CFG_ID } from '../../src/data/messages';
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
  router.on('community', '/community/file/aliyun/oss/policy', permit);
  router.on<{ awsS3FileDtoList?: Announced[] }>('community', '/community/file/aliyun/oss/listPolicy', (call) =>
    (call.body.awsS3FileDtoList ?? []).map((body) => permit({ ...call, body })),
  );
  router.on('community', '/community/file/v2/awsS3FilePreUrl', permit);

  for (const path of ['thumbnails/format', 'uploadFileOverseas', 'music/format', 'music/formatOverseas']) {
    // Files are uploaded without a login.
    router.open<FormData>('community', `/video/video/frame/${path}`, async (call) => {
      const stored = await call.world.uploads.take(fileIn(call.body, 'files'), senderOf(call));
      if (!stored) throw new Refusal(FORMAT_NOT_SUPPORTED);
      return stored;
    });
  }
  router.on<FormData>('community', '/video/video/frame/video/format', async ({ world, body }) => {
    // Some apps send the full address.
    const videoUrl = String(fileIn(body, 'videoUrl')).replace(/^https?:\/\/[^/]+\/(files\/)?/, '');
    return { taskId: `task-${world.now()}`, videoUrl, coverPhotoUrl: await world.uploads.coverOf(videoUrl) };
  });

  router.on<FormData>('community', '/community/filePrivate/aliyun/fileUpLoad', async (call) => {
    const stored = await call.world.uploads.take(fileIn(call.body, 'file'), senderOf(call), 'chatImage');
    if (!stored) throw new Refusal(FORMAT_NOT_SUPPORTED);
    return { fileUrl: `/${stored}` };
  });
  router.on('community', '/post/image/upload', image);
  router.open('account', '/user/image/upload', image);
}
