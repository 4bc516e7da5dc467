import { CFG_ID } from '../../src/data/messages';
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
  const store = `http://${headers.host}/files/store`;
  const form = { host: store, accessid: 'local', policy: '', signature, key, success_action_status: 200 };
  return { ...form, awsS3FilePreUrl: `${store}?signature=${signature}`, fileDownUrl: key };
};
const image = async ({ world, body }: Call<FormData>) => {
  const filePath = await world.uploads.take(fileIn(body, 'file'));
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
    router.open<FormData>('community', `/video/video/frame/${path}`, async ({ world, body }) => {
      const stored = await world.uploads.take(fileIn(body, 'files'));
      if (!stored || stored.endsWith('.bin')) throw new Refusal(FORMAT_NOT_SUPPORTED);
      return stored;
    });
  }
  router.on<FormData>('community', '/video/video/frame/video/format', ({ world, body }) => {
    // Some apps send the full address.
    const videoUrl = String(fileIn(body, 'videoUrl')).replace(/^https?:\/\/[^/]+\/(files\/)?/, '');
    return { taskId: `task-${world.now()}`, videoUrl, coverPhotoUrl: world.uploads.coverOf(videoUrl) };
  });

  router.on<FormData>('community', '/community/filePrivate/aliyun/fileUpLoad', async ({ world, body }) => ({
    fileUrl: `/${(await world.uploads.take(fileIn(body, 'file'), 'chatImage')) ?? ''}`,
  }));
  router.on('community', '/post/image/upload', image);
  router.open('account', '/user/image/upload', image);
}
